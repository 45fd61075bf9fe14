/*
 * Shows the enemy of a team's target: picture, name, level and number of armies. `show` follows a
 * chain through the tables, from the target to its forces and from there to the soldier that
 * stands for them, and the view hides itself when the chain breaks.
 */
import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { TeamType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, levelText } from '@/runtime/text';
import { Caption, Column, Heading, Name } from '@/ui/kit';
import { insectPicture } from '@/ui/tools/insectPicture';
import type { TeamListPanelParam } from './messages';
import { TeamText } from './TeamText';

/**
 * A dungeon names its forces in its table row, a fortress cell carries the id itself. Undefined
 * for a dungeon without a row.
 */
const forcesIdOf = ({ teamType, teamTypeValue }: TeamListPanelParam) =>
  teamType === TeamType.DUNGEON_TEAM
    ? ResTableMgr.row(ResTableNames.dungeonCfg, teamTypeValue.dungeonId)?.monsterArmyId
    : teamTypeValue.monsterForcesId;

/** The enemy that the teams gather against. */
export class TeamTarget extends Component {
  picture!: Sprite;
  leader!: Label;
  level!: Label;
  armies!: Label;

  show(target: TeamListPanelParam): void {
    const forces = ResTableMgr.row(ResTableNames.monsterForcesCfg, forcesIdOf(target));
    const leader = ResTableMgr.row(ResTableNames.monsterSoldierCfg, forces?.armyOutlookSoldierId);
    // Set before the return, so a view hidden by one target comes back with the next that has a
    // leader.
    this.node.active = leader !== undefined;
    if (!forces || !leader) return;
    this.picture.picture = insectPicture(leader.model);
    this.leader.text = caption(leader.name);
    this.level.text = levelText(forces.level);
    // The number of entries fills the {0} of the text: three armies give 3.
    this.armies.text = caption(TeamText.EnemyArmies, forces.armies.length);
  }
}

/**
 * The refs fill the four fields above, which `show` writes to.
 */
export const TeamTargetView = element(
  prefab(TeamTarget, (view) => (
    <node height={150}>
      <Sprite ref={(picture) => (view.picture = picture)} width={206} height={160} left={0} fit="contain" />
      <Column left={216} gap={4} align="start">
        <Heading ref={(label) => (view.leader = label)} />
        <Name ref={(label) => (view.level = label)} tone="enemy" bold />
        <Caption ref={(label) => (view.armies = label)} tone="soft" />
      </Column>
    </node>
  )),
);
