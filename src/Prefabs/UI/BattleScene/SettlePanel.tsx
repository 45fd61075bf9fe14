import { BattleText } from '@/battle/BattleText';
import { ArenaTitleView } from '@/battle/ui/ArenaTitle';
import { LeftStrength, RightStrength } from '@/battle/ui/CampStrength';
import { RECRUIT_PICTURE, RecruitNewsView } from '@/battle/ui/RecruitNews';
import { ResultKeys } from '@/battle/ui/ResultKeys';
import { SettlePanel } from '@/battle/ui/SettlePanel';
import { DESIGN_SIZE, prefab, type Children, type Label, type Node, type Ref } from '@/engine';
import { caption } from '@/runtime/text';
import { Stars } from '@/ui/controls';
import { EffectView } from '@/ui/EffectHolder';
import { GoodsRowView } from '@/ui/goods';
import { Body, Caption, Column, grid, Plate, Row, Veil } from '@/ui/kit';
import { FacilityShortcuts } from '@/ui/result/FacilityShortcuts';
import { OutcomeFlagView } from '@/ui/result/OutcomeFlag';
import { UIText } from '@/ui/UIText';

const ROOM = { width: DESIGN_SIZE.width - 2 * grid.margin, height: 368 };

const TITLE_WIDTH = 88;
const GOODS_HEIGHT = grid.cell + 36;

interface GainProps extends Ref<Node> {
  title?: number;
  titleRef?: Ref<Label>['ref'];
  height?: number;
  children: Children;
}

const Gain = ({ title, titleRef, children, ...props }: GainProps) => (
  <Row gap={grid.gap} align="start" {...props}>
    <Caption ref={titleRef} text={caption(title)} width={TITLE_WIDTH} align="left" />
    {children}
  </Row>
);

/** A recruit's picture pushes the gains aside as far as it must. */
function keepInRoom(gains: Node, panel: SettlePanel): void {
  gains.on('resize', () => {
    const taken = panel.recruitNews.node.active ? RECRUIT_PICTURE.width - grid.margin : 0;
    gains.scale = Math.min(1, (ROOM.width - taken) / gains.width, ROOM.height / gains.height);
    gains.x = Math.max(0, (gains.width * gains.scale - ROOM.width) / 2 + taken);
  });
}

export default prefab(SettlePanel, (panel) => (
  <Veil>
    <EffectView ref={(rays) => (panel.rays = rays)} y={272} scale={3} />
    <OutcomeFlagView ref={(flag) => (panel.flag = flag)} y={278} opacity={0} />
    <Row y={146} gap={32}>
      <LeftStrength name="LeftCamp" ref={(camp) => (panel.left = camp)} width={420} />
      <node ref={(node) => (panel.winPart = node)} width={328} height={64}>
        <Stars ref={(stars) => (panel.stars = stars)} name="Stars" starSize={64} />
        <EffectView ref={(burst) => (panel.starAppear = burst)} scale={0.8} />
      </node>
      <RightStrength name="RightCamp" ref={(camp) => (panel.right = camp)} width={420} />
    </Row>
    <RecruitNewsView
      ref={(news) => (panel.recruitNews = news)}
      x={(RECRUIT_PICTURE.width - DESIGN_SIZE.width) / 2}
      bottom={-grid.margin}
    />
    <Row
      ref={(row) => keepInRoom((panel.gainsPart = row), panel)}
      y={-80}
      gap={grid.padding}
      paddingX={grid.padding}
      paddingY={grid.gap}
    >
      <Plate fill />
      <ArenaTitleView ref={(title) => (panel.arenaTitle = title)} />
      <Column gap={grid.gap} align="start">
        <Body ref={(label) => (panel.advice = label)} />
        <Gain ref={(part) => (panel.heroesPart = part)} titleRef={(label) => (panel.heroesTitle = label)}>
          <Row ref={(row) => (panel.heroes = row)} />
        </Gain>
        <Gain ref={(part) => (panel.goodsPart = part)} title={BattleText.Rewards} height={GOODS_HEIGHT}>
          <GoodsRowView ref={(goods) => (panel.goods = goods)} size={grid.cell} showName />
        </Gain>
        <Gain ref={(part) => (panel.notWinPart = part)} title={UIText.WaysToGrow}>
          <FacilityShortcuts captions={[BattleText.ToEquipmentRoom, UIText.OptimizeGenes, BattleText.ToTraining]} />
        </Gain>
      </Column>
    </Row>
    <ResultKeys panel={panel} />
  </Veil>
));
