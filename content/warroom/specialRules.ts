/*
 * Defines the special rules that change a battle from its start, each as a buff for the server and
 * a text for the player. rulesOf picks them by rank, chapter, land and the enemy's main kind of
 * troops. The texts of all rules are exported once, however many dungeons use them.
 */
import { describeFieldBuff, FieldBuff } from '@content/battle/fieldBuffs';
import { texts } from '@content/define';
import { BattleCamp, SoldierType } from '@/runtime/config/CommonEnum';
import type { OpeningBuff } from '@server/battle/Battle';
import { answerTo, mainKindOf, type Kind } from './armies';
import type { Land } from './atlas';
import type { Stop } from './stops';

const { LEFT, RIGHT } = BattleCamp;
const { ARMORED_TROOPS, ASSAULT_TROOPS, FIREPOWER_TROOPS } = SoldierType;

const TROOP_NAMES: Record<Kind, string> = {
  [ARMORED_TROOPS]: '装甲部队',
  [ASSAULT_TROOPS]: '突击部队',
  [FIREPOWER_TROOPS]: '火力部队',
};

/**
 * Buff and text come from the same arguments, so the player reads what the battle applies. Without
 * troops the rule holds for the whole side.
 */
function rule(textId: number, name: string, camp: BattleCamp, buffId: FieldBuff, troops?: Kind) {
  const whom = (camp === LEFT ? '我方' : '敌方') + (troops ? TROOP_NAMES[troops] : '全体');
  const buff: OpeningBuff = { camp, buffId, troops };
  return { textId, buff, text: `<color=#ffad4d>${name}</color>\n${whom}${describeFieldBuff(buffId)}` };
}

const LAIR = rule(630001, '巢穴主场', RIGHT, FieldBuff.Harden);
const SCRAMBLE = rule(9008102, '护食', RIGHT, FieldBuff.Frenzy);

/**
 * Desert, jungle and ice weaken one kind of the player's troops; city and hive strengthen the
 * whole enemy side.
 */
const HAZARDS: Record<Land, ReturnType<typeof rule>> = {
  desert: rule(9008103, '沙尘蔽目', LEFT, FieldBuff.AttackDown, FIREPOWER_TROOPS),
  city: rule(9008104, '残垣掩体', RIGHT, FieldBuff.Harden),
  jungle: rule(9008105, '酸雾侵甲', LEFT, FieldBuff.Acid, ARMORED_TROOPS),
  ice: rule(9008106, '冰面难行', LEFT, FieldBuff.DefenceDown, ASSAULT_TROOPS),
  hive: rule(9008107, '护巢狂热', RIGHT, FieldBuff.Frenzy),
};

const BOONS: Record<Kind, ReturnType<typeof rule>> = {
  [ARMORED_TROOPS]: rule(9008108, '扼守隘口', LEFT, FieldBuff.DefenceUp, ARMORED_TROOPS),
  [ASSAULT_TROOPS]: rule(9008109, '侧翼奇袭', LEFT, FieldBuff.AttackUp, ASSAULT_TROOPS),
  [FIREPOWER_TROOPS]: rule(9008110, '居高临下', LEFT, FieldBuff.AttackUp, FIREPOWER_TROOPS),
};

/** A boon favours the troops that answer the enemy's, so the first chapter teaches with them; hazards come later. */
export function rulesOf(stop: Stop) {
  const boon = BOONS[answerTo(mainKindOf(stop))];
  // In chapter 1 both elites and the boss carry a boon alone. From chapter 2 elites carry the
  // hazard of the land, and the boss has hazard and boon together.
  const hazards = stop.chapter > 1 ? [HAZARDS[stop.land]] : [];
  return {
    normal: [],
    timed: [SCRAMBLE],
    team: [LAIR],
    elite: stop.chapter > 1 ? hazards : [boon],
    boss: [...hazards, boon],
  }[stop.rank];
}

/**
 * A rule missing from this list would still act in battle, but its text would not be exported.
 */
const ALL = [LAIR, SCRAMBLE, ...Object.values(HAZARDS), ...Object.values(BOONS)];

export default [texts(Object.fromEntries(ALL.map(({ textId, text }) => [textId, text])))];
