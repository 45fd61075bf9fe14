/*
 * Provides the board that shows both camps of a team battle, and the component behind either side
 * of it. The prefab's refs fill the fields of TeamSide when a side is built, and TeamBoard in turn
 * hands the two sides to the HUD as left and right. The HUD then writes names and bars through
 * them, so the board has to be built before the HUD draws.
 */
import { BattleText } from '@/battle/BattleText';
import type { TeamCampInfo } from '@/battle/team/messages';
import { Component, element, prefab, Sprite, type Label, type ProgressBar } from '@/engine';
import { PropType } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import { caption } from '@/runtime/text';
import { Bar, Caption, Column, grid, Name, Plate, Row } from '@/ui/kit';
import type { TeamHudPanel } from './TeamHudPanel';

/** One camp on the board of a team battle. */
export class TeamSide extends Component {
  icon!: Sprite;
  nameLabel!: Label;
  membersLabel!: Label;
  troopsLabel!: Label;
  bar!: ProgressBar;

  /**
   * An empty frame hides the icon. It is built inactive too, so a camp that never gets a frame
   * shows no gap filled by a blank sprite.
   */
  showIcon(frame: string): void {
    this.icon.frame = frame;
    this.icon.node.active = frame !== '';
  }

  showMembers(count: number, most: number): void {
    this.membersLabel.text = `${caption(BattleText.Members)}${count}/${most}`;
  }

  /** The bar tells how the battle stands: the share of its troops that the camp has left. */
  showStrength({ battleMembers }: TeamCampInfo): void {
    // Troops are summed over the units of all members before dividing, so large units weigh more:
    // 50 of 100 and 50 of 300 give 100 / 400 = 0.25, not the average of the two shares.
    const units = battleMembers.flatMap((member) => member.spriteInfoList);
    this.bar.progress =
      sumOf(units, (unit) => unit[PropType.TROOPS]) / sumOf(units, (unit) => unit[PropType.TROOPS_MAX]);
  }
}

/**
 * The tone colours the name and picks the kind of bar, and is all that differs between the sides.
 * Long names shrink to fit 180, the width of the bar below.
 */
const sideOf = (tone: 'light' | 'enemy') =>
  element(
    prefab(TeamSide, (side) => (
      <node width={340} height={62}>
        <Row left={0} top={0}>
          <Sprite ref={(sprite) => (side.icon = sprite)} width={32} height={32} fit="contain" active={false} />
          <Name ref={(label) => (side.nameLabel = label)} tone={tone} maxWidth={180} overflow="shrink" bold />
        </Row>
        <Caption ref={(label) => (side.membersLabel = label)} tone="text" right={0} top={4} />
        <Bar ref={(bar) => (side.bar = bar)} kind={tone} left={0} width={180} bottom={8} />
        <Caption
          ref={(label) => (side.troopsLabel = label)}
          tone="soft"
          maxWidth={152}
          overflow="shrink"
          right={0}
          bottom={0}
        />
      </node>
    )),
  );

/**
 * Created once at module level, so that TeamBoard reuses the same two elements whenever it is
 * rendered.
 */
const [LeftSide, RightSide] = [sideOf('light'), sideOf('enemy')];

/** Both camps, in the corner that neither queue needs. */
export const TeamBoard = ({ hud }: { hud: TeamHudPanel }) => (
  <Column left={grid.gap} top={12} paddingX={20} paddingY={12}>
    <Plate fill />
    <LeftSide name="LeftCamp" ref={(side) => (hud.left = side)} />
    <RightSide name="RightCamp" ref={(side) => (hud.right = side)} />
  </Column>
);
