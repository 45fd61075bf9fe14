import {
  Component,
  component,
  element,
  NineSlice,
  prefab,
  Sprite,
  trustMarkup,
  type Label,
  type Node,
  type RichText,
} from '@/engine';
import { fortressFrame } from '@/fortress/cells';
import { Deadline } from '@/fortress/Deadline';
import { WHITE } from '@/fortress/details';
import { FortressText } from '@/fortress/FortressText';
import type { FortressDetailInfo, FortressStatistics } from '@/fortress/messages';
import { MapAffiliationType, MapItemState } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored } from '@/runtime/text';
import { Body, QuietButton, RichBody, Row, Tag } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { stateLook } from '@/ui/world/fortressLook';
import { followState } from './stateText';

const BOXES: Partial<Record<MapItemState, { frame: string; color: string }>> = {
  [MapItemState.PROTECT]: { frame: 'ui_zhuangtaikuang01_1', color: '#62d955' },
  [MapItemState.UNPROTECT]: { frame: 'ui_zhuangtaikuang03_1', color: '#e6bc9b' },
  [MapItemState.BATTLEING]: { frame: 'ui_zhuangtaikuang02_1', color: '#ef3349' },
};

/** Whether the fortress is at peace, who may move in, and how far it is cleared of insects. */
export class FortressStateView extends Component {
  box!: NineSlice;
  icon!: Sprite;
  stateLabel!: Label;
  clock!: Deadline;
  entryPart!: Node;
  entryLabel!: Label;
  statisticsPart!: Node;
  statisticsLine!: RichText;
  private statistics: FortressStatistics | null = null;

  refrshStateView({ state, stateEndTime, affiliationType }: FortressDetailInfo, entryLevel: number): void {
    const [box, look] = [BOXES[state], stateLook(state)];
    this.entryPart.active = ModelMgr.PlayerModel.getPlayerLevel() < entryLevel;
    this.entryLabel.text = caption(FortressText.EntryLevel, entryLevel);
    this.statisticsPart.active = affiliationType === MapAffiliationType.MONSTER;
    if (!box || !look) return;
    this.box.frame = fortressFrame(box.frame);
    this.icon.frame = look.icon;
    this.stateLabel.color = box.color;
    followState(this.clock, look.text, stateEndTime, (words) => (this.stateLabel.text = words));
  }

  refreshStatisticsContext(statistics: FortressStatistics): void {
    const { cleard, total } = (this.statistics = statistics);
    const title = colored(caption(FortressText.ClearedIs), WHITE);
    this.statisticsLine.text = trustMarkup(title + colored(cleard, '#6cf7fa') + colored(`/${total}`, WHITE));
  }

  onclickBtnStatistics(): void {
    if (this.statistics) UIManager.showHoverPanel(UIPanelType.FortressStatisticsPanel, this.statistics);
  }
}

const HEIGHT = 52;
const SNUG = { height: HEIGHT, paddingX: 20 };

export const StateBox = element(
  prefab(FortressStateView, (view) => (
    <Row gap={12} with={component(Deadline, { ref: (clock) => (view.clock = clock) })}>
      <Row ref={(node) => (view.entryPart = node)} {...SNUG} active={false}>
        <Tag fill />
        <Body ref={(label) => (view.entryLabel = label)} tone="warm" />
      </Row>
      <Row ref={(node) => (view.statisticsPart = node)} gap={4} active={false}>
        <Row {...SNUG}>
          <Tag fill />
          <RichBody ref={(text) => (view.statisticsLine = text)} />
        </Row>
        <QuietButton
          text={caption(FortressText.StatisticsKey)}
          textSize={22}
          width={96}
          height={HEIGHT}
          minTouchSize={64}
          onClick={() => view.onclickBtnStatistics()}
        />
      </Row>
      <Row {...SNUG}>
        <NineSlice ref={(box) => (view.box = box)} fill />
        <Sprite ref={(icon) => (view.icon = icon)} width={32} height={32} />
        <Body ref={(label) => (view.stateLabel = label)} />
      </Row>
    </Row>
  )),
);
