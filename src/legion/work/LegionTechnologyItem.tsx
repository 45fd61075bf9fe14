import { Component, prefab, Sprite, type Label, type Node, type ProgressBar } from '@/engine';
import type { LegionTechnologyData } from '@/legion/model/LegionState';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { caption } from '@/runtime/text';
import { Bar, Caption, Chosen, FlagView, Name, palette, Plate, Pressable, Sign, type Flag } from '@/ui/kit';
import { frameOf, stateOf, type TechnologyState } from './technologyState';
import { WorkText } from './WorkText';

export type TechnologyRow = LegionTechnologyData & { IsSelected: boolean };

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ClickLegionTechnology: number;
  }
}

const FLAGS: Partial<Record<TechnologyState, WorkText>> = { upgradable: WorkText.Upgradable, full: WorkText.Full };

/** A technology's card: how far it has come, and whether it can go on. */
class LegionTechnologyItem extends Component {
  selected!: Node;
  picture!: Sprite;
  nameLabel!: Label;
  progress!: Node;
  bar!: ProgressBar;
  levels!: Label;
  lock!: Node;
  lockLabel!: Label;
  flag!: Flag;
  private technologyId = 0;

  setData(row: TechnologyRow): void {
    const { technologyId, level } = row.ServerData;
    const { name, maxLv } = row.LegionTechCfg;
    const state = stateOf(row);
    this.technologyId = technologyId;
    this.selected.active = row.IsSelected;
    this.picture.frame = frameOf(row);
    this.picture.color = level > 0 ? palette.light : palette.soft;
    this.nameLabel.text = caption(name);
    this.nameLabel.color = state === 'locked' ? palette.muted : palette.text;
    this.progress.active = state !== 'locked';
    this.bar.progress = level / maxLv;
    this.levels.text = `${level}/${maxLv}`;
    this.lock.active = state === 'locked' || state === 'limited';
    this.lockLabel.text =
      state === 'locked' ? caption(WorkText.OpensAtLevel, row.LegionTechUpCfg.nextLevelNeedLegionLevel) : '';
    this.flag.kind = state === 'full' ? 'dark' : 'light';
    this.flag.text = caption(FLAGS[state]);
  }

  onBtnEventClick(): void {
    EventMgr.emit(CustomEvents.ClickLegionTechnology, this.technologyId);
  }
}

/** The least: the grid stretches its cards. */
export const TECHNOLOGY_CARD = { width: 264, height: 144 };
const TEXT_LEFT = 112;

export const legionTechnologyItemPrefab = prefab(LegionTechnologyItem, (item) => (
  <Pressable {...TECHNOLOGY_CARD} onClick={() => item.onBtnEventClick()}>
    <Plate fill />
    <Sprite ref={(picture) => (item.picture = picture)} width={80} height={80} left={16} y={-4} />
    <Name ref={(label) => (item.nameLabel = label)} bold left={TEXT_LEFT} y={26} />
    <node ref={(part) => (item.progress = part)} left={TEXT_LEFT} right={20} height={48} y={-22}>
      <Caption ref={(label) => (item.levels = label)} tone="soft" left={0} top={0} />
      <Bar ref={(bar) => (item.bar = bar)} left={0} right={0} bottom={4} height={6} />
    </node>
    <Caption ref={(label) => (item.lockLabel = label)} left={TEXT_LEFT} y={-14} />
    <Sign ref={(sign) => (item.lock = sign.node)} sign="lock" size={24} tone="muted" right={10} top={10} />
    <FlagView ref={(flag) => (item.flag = flag)} />
    <Chosen ref={(light) => (item.selected = light.node)} />
  </Pressable>
));
