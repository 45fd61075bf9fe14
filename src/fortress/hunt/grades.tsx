/*
 * Sorts monster groups into four grades and derives their cell style, badge, name and picture.
 * Callers first turn a monster into its table row with groupOf, which yields nothing when no
 * attacks are left, and pass that row to the other functions. An absent row is accepted by gradeOf
 * and the badge, but not by the name and picture.
 */
import { Component, element, NineSlice, prefab, Sprite } from '@/engine';
import { cellStyle, fortressFrame } from '@/fortress/cells';
import type { MonsterInfo } from '@/fortress/messages';
import type { MonsterGroupRow } from '@/fortress/tables';
import { BattleParticipationType, FortressMonsterType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, levelText } from '@/runtime/text';
import { insectPicture } from '@/ui/tools/insectPicture';

/**
 * Each badge is a pair: the ground's frame, then the icon's name within Common. The constant
 * assertion keeps them as pairs, so show can read both by position.
 */
const GRADES = {
  team: { style: cellStyle('09', '08', '#f0d6ff'), badge: ['ui_dengji_di_01', 'Common_icon_duorenchongchao'] },
  boss: { style: cellStyle('09', '04', '#ffcccc'), badge: ['ui_dengji_di02', 'Common_ui_boss'] },
  elite: { style: cellStyle('09', '05', '#ffcccc'), badge: ['ui_dengji_di02', 'Common_ui_jingying'] },
  ordinary: { style: cellStyle('09', '06'), badge: null },
} as const;

/** Nothing where the place is empty. */
export const groupOf = (monster: MonsterInfo | null) =>
  monster?.attackableCount ? ResTableMgr.row(ResTableNames.fortressMonsterGroupCfg, monster.monsterId) : undefined;

export const isForTeams = ({ participation }: MonsterGroupRow): boolean =>
  participation === BattleParticipationType.TEAM;

/**
 * Being for teams is tested first, so a boss that is hunted by teams gets the team grade. No group
 * falls through to ordinary, which gives an empty place a style and no badge.
 */
export function gradeOf(group?: MonsterGroupRow) {
  if (group && isForTeams(group)) return GRADES.team;
  if (group?.monsterType === FortressMonsterType.BOSS) return GRADES.boss;
  return group?.monsterType === FortressMonsterType.ELITE ? GRADES.elite : GRADES.ordinary;
}

export function monsterName(group: MonsterGroupRow): string {
  // The same id is looked up in two tables, and isForTeams decides which row counts. Their level
  // fields differ in case, level for forces and Level for an army. If the chosen row is missing,
  // the level becomes 0.
  const army = ResTableMgr.row(ResTableNames.monsterArmyCfg, group.monsterArmyId);
  const forces = ResTableMgr.row(ResTableNames.monsterForcesCfg, group.monsterArmyId);
  const [name, level = 0] = isForTeams(group) ? [forces?.name, forces?.level] : [army?.name, army?.Level];
  return `${caption(name)} ${levelText(level)}`;
}

export const monsterPicture = ({ picture }: MonsterGroupRow): string => insectPicture(picture);

/** Hidden for an ordinary monster. */
export class GradeBadge extends Component {
  ground!: NineSlice;
  icon!: Sprite;

  show(group?: MonsterGroupRow): void {
    const { badge } = gradeOf(group);
    this.node.active = badge !== null;
    // The old frames stay in place while the badge is hidden; the next grade that has a badge
    // replaces them.
    if (!badge) return;
    this.ground.frame = fortressFrame(badge[0]);
    this.icon.frame = `Common/${badge[1]}`;
  }
}

/**
 * Starts hidden, and show turns it on only for a grade with a badge.
 */
export const GradeBadgeView = element(
  prefab(GradeBadge, (badge) => (
    <NineSlice ref={(ground) => (badge.ground = ground)} width={48} height={42} active={false}>
      <Sprite ref={(icon) => (badge.icon = icon)} width={36} height={36} />
    </NineSlice>
  )),
);
