import type { Audience, Reach, SkillExtra } from '@/battle/tables';
import { HeroQuality } from '@/runtime/config/CommonEnum';
import { describeBuff, type BuffName, type BuffSpec } from './buffs';
import { Effect } from './effects';

/** What a skill does besides its blows, and to whom. How strong it is follows from the hero and the audience. */
export type Perk = readonly [Audience, BuffName | 'charge' | 'drain' | 'dispel' | 'cleanse' | 'again'];

export interface PerkContext {
  quality: HeroQuality;
  /** The reach of the skill's blows; none for a skill that works when the battle opens. */
  reach?: Reach;
}

/** A round's recovery: anything less would not bring a cast forward. */
const ENERGY_STEP = 50;

const BY_QUALITY: Record<HeroQuality, number> = {
  [HeroQuality.NORMAL]: 1,
  [HeroQuality.RARE]: 1.2,
  [HeroQuality.EPIC]: 1.45,
  [HeroQuality.LEGEND]: 1.75,
};

/** The more units get a buff, the less each gets. */
const BY_REACH: Record<Reach, number> = { single: 1, row: 0.65, column: 0.65, camp: 0.45 };
const OPENING_SHARE = 0.6;

/** For one unit and a hero of normal quality: the amount and the turns when cast, and the turns from the opening. */
const BUFFS: Record<BuffName, [amount: number, turns: number, openingTurns: number]> = {
  attackUp: [0.4, 2, 0],
  frenzy: [0.4, 2, 0],
  defenceUp: [0.4, 2, 0],
  harden: [0.4, 2, 0],
  attackDown: [0.3, 2, 0],
  defenceDown: [0.3, 2, 0],
  burn: [0.04, 3, 3],
  corrode: [0.04, 3, 3],
  shield: [0.14, 2, 0],
  stun: [0, 1, 1],
  sleep: [0, 1, 1],
  confuse: [0, 1, 1],
  immune: [0, 1, 1],
  isolate: [0, 2, 2],
};

const AUDIENCES: Record<Audience, [name: string, reach?: Reach]> = {
  struck: ['命中的敌军'],
  healed: ['受治疗的友军'],
  self: ['自身', 'single'],
  row: ['同一行的己方部队', 'row'],
  column: ['同一排的己方部队', 'column'],
  allies: ['己方全体', 'camp'],
  enemies: ['敌方全体', 'camp'],
};

function buffOf(name: BuffName, to: Audience, { quality, reach }: PerkContext): BuffSpec {
  const [base, turns, openingTurns] = BUFFS[name];
  const exact = base * BY_QUALITY[quality] * BY_REACH[AUDIENCES[to][1] ?? reach ?? 'single'];
  const percent = 100 * exact * (reach ? 1 : OPENING_SHARE);
  const step = percent > 12 ? 5 : 1;
  return { name, amount: (Math.round(percent / step) * step) / 100, turns: reach ? turns : openingTurns };
}

/** A perk as the server reads it and as the player does; `buffId` is used where it needs a buff. */
export function workOut(
  [to, what]: Perk,
  context: PerkContext,
  buffId: number,
): { extra: SkillExtra; says: string; buff?: BuffSpec } {
  const [who] = AUDIENCES[to];
  switch (what) {
    case 'charge':
      return {
        extra: { to, kind: 'energy', effectId: Effect.EnergyFull, amount: ENERGY_STEP },
        says: `${who}获得${ENERGY_STEP}点蓄能`,
      };
    case 'drain':
      return {
        extra: { to, kind: 'energy', effectId: Effect.Weaken, amount: -ENERGY_STEP },
        says: `${who}失去${ENERGY_STEP}点蓄能`,
      };
    case 'dispel':
      return { extra: { to, kind: what, effectId: Effect.Dispel }, says: `驱散${who}身上的限时增益` };
    case 'cleanse':
      return { extra: { to, kind: what, effectId: Effect.Cleanse }, says: `清除${who}身上的限时减益` };
    case 'again':
      return { extra: { to, kind: what, effectId: Effect.Again }, says: '随即再次行动，发动一次普通攻击' };
    default: {
      const buff = buffOf(what, to, context);
      return { extra: { to, kind: 'buff', buffId }, says: who + describeBuff(buff), buff };
    }
  }
}
