/*
 * Draws one place of the monster area, occupied or empty, and opens the fitting panel on a click.
 * refreshItem keeps the monster and the fortress id, and onclickItem reads them back to build the
 * panel's arguments. Whether the place counts as occupied is decided by groupOf in both methods,
 * so the drawing and the click agree.
 */
import { Component, prefab, trustMarkup, type Label, type NineSlice, type RichText, type Sprite } from '@/engine';
import { CellBody, CellTime, dress, type CellClock } from '@/fortress/cells';
import { WHITE } from '@/fortress/details';
import { FortressText } from '@/fortress/FortressText';
import type { MonsterInfo } from '@/fortress/messages';
import { TeamType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption, colored } from '@/runtime/text';
import { OUTLINE, RichBody } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { GradeBadgeView, gradeOf, groupOf, isForTeams, monsterName, monsterPicture, type GradeBadge } from './grades';

/** A place of the monster area. */
export class FortressMonsterItem extends Component {
  pad!: Sprite;
  icon!: Sprite;
  nameBar!: NineSlice;
  nameLabel!: Label;
  badge!: GradeBadge;
  attacksLeft!: RichText;
  clock!: CellClock;
  private fortressId = 0;
  private monster: MonsterInfo | null = null;

  refreshItem(monster: MonsterInfo | null, fortressId: number): void {
    const group = groupOf(monster);
    this.monster = monster;
    this.fortressId = fortressId;
    dress(this, gradeOf(group).style);
    this.badge.show(group);
    // These are switched before the early return below, so an emptied place hides its old picture,
    // name and count, though their contents are left as they were.
    this.icon.node.active = this.nameBar.node.active = this.attacksLeft.node.active = group !== undefined;
    // An occupied place counts down to the monster's leaving, an empty one to the next arrival.
    // With a group, disappearTime 9000 and refreshTime 5000 give 9000; without one, 5000. A null
    // monster gives 0.
    this.clock.countTo((group ? monster?.disappearTime : monster?.refreshTime) ?? 0);
    if (!monster || !group) return;
    this.icon.picture = monsterPicture(group);
    this.nameLabel.text = monsterName(group);
    // The first number is what this monster has left, the second the full number from its table
    // row: 3 of 5 reads "3/5" after the caption, with the 3 in its own colour.
    this.attacksLeft.text = trustMarkup(
      colored(caption(FortressText.AttacksLeft), WHITE) +
        colored(monster.attackableCount, '#6df8fb') +
        colored(`/${group.attackableCount}`, WHITE),
    );
  }

  onclickItem(): void {
    const { monster, fortressId } = this;
    const group = groupOf(monster);
    if (!monster || !group) return;
    const { page, index } = monster;
    // The team list takes the place under other key names than the attack panel does. Its
    // monsterForcesId is the group's monsterArmyId, the same id by which monsterName finds the
    // forces row.
    if (isForTeams(group)) {
      UIManager.showHoverPanel(UIPanelType.TeamListPanel, {
        teamType: TeamType.FORTRESS_TEAM,
        teamTypeValue: { fortressId, fortressPage: page, fortressIndex: index, monsterForcesId: group.monsterArmyId },
      });
    } else {
      const prey = { fortressMonsterGroupCfg: group, fortressId, page, index };
      UIManager.showHoverPanel(UIPanelType.FortressAttackMonsterPanel, prey);
    }
  }
}

export const monsterItemPrefab = prefab(FortressMonsterItem, (cell) => (
  <CellBody cell={cell}>
    <GradeBadgeView ref={(badge) => (cell.badge = badge)} x={-66} y={44} />
    <RichBody ref={(text) => (cell.attacksLeft = text)} size={20} outline={OUTLINE} y={-88} />
    <CellTime ref={(clock) => (cell.clock = clock)} y={-30} />
  </CellBody>
));
