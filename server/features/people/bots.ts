import { allShares, byScience } from '@/crew/rules/heroProps';
import { NO_LEGION } from '@/player/rules/wholeness';
import type { AllTables } from '@/runtime/config/Tables';
import { Dice } from '@/runtime/rules/Dice';
import { oneTo } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { heroAt, playerArmy, type Army } from '@server/battle/armies';
import { feature, fillMissing, type Step } from '@server/core';
import { claimName, isTaken } from '@server/features/login/names';
import { drawNickname } from './nicknames';
import type { Card } from './people';

/** A commander whom the server plays, so that nobody is alone on it. */
interface Bot {
  card: Card;
  /** In the order in which they join the lineup. */
  crew: number[];
  /** How he stands among those of his level, from 0 to 1. */
  form: number;
}

/** What a bot brings to a battle. */
export interface Crew {
  size: number;
  heroLevel: number;
  /** Its genes, equipment, research and rank, as the ship levels that a person takes to gather them. */
  grooming: number;
}

declare module '@server/core/registries' {
  interface Records {
    bots: Bot;
  }
}

const FIRST_UID = 900_000_001;
// Stored worlds keep their bots: with more, hardly anybody could log in, and with fewer no arena season would end.
const TOP_LEVEL = 60;
const BOTS_PER_LEVEL = 5;
const UIDS = oneTo(TOP_LEVEL * BOTS_PER_LEVEL).map((number) => FIRST_UID + number - 1);
/** In the order in which heroes take them. */
export const LINEUP_CELLS = [2, 1, 3, 5, 4, 6, 8, 7, 9];
/** Points on each science, and ten-thousandths on attack, defence and troops. */
const PER_GROOMING = { science: 2.5, share: 100 };

const RIVAL_CREWS = [
  { name: '夜航西飞', crew: [1018, 1008, 1001, 1022, 1024] },
  { name: '老沃的扳手', crew: [1023, 1026, 1022, 1004, 1012] },
  { name: '甜点信徒', crew: [1005, 1019, 1042, 1013, 1030] },
  { name: '第七舱的猫', crew: [1029, 1036, 1010, 1038, 1027] },
];

/** The newcomers who take the war room's road beside the players. */
export const RIVALS: readonly number[] = UIDS.slice(0, RIVAL_CREWS.length);

/** The n-th of a level's bots, counted from 0 and from the weakest. */
export const botAt = (level: number, nth: number): number => FIRST_UID + (level - 1) * BOTS_PER_LEVEL + nth;

export const isBot = (uid: number): boolean => uid >= FIRST_UID && uid < FIRST_UID + UIDS.length;

export const peopleOf = ({ uids }: { uids: readonly number[] }): number[] => uids.filter((uid) => !isBot(uid));

/** A card that is changed in place is stored. */
export const botCard = (step: Step, uid: number): Card => botOf(step, uid).card;

/** The lowest level first. */
export const botCards = (step: Step): Card[] => UIDS.map((uid) => botCard(step, uid));

/** At full strength. */
export function botArmy(step: Step, card: Card, { size, heroLevel, grooming }: Crew = usualCrew(step, card)): Army {
  const { tables } = step;
  const fielded = botOf(step, card.uid).crew.slice(0, size);
  const bonuses = {
    ...byScience(() => Math.round(PER_GROOMING.science * grooming)),
    ...allShares(Math.round(PER_GROOMING.share * grooming)),
  };
  const cells = Object.fromEntries(fielded.map((heroId, index) => [LINEUP_CELLS[index], heroId]));
  const heroes = Object.fromEntries(fielded.map((heroId) => [heroId, heroAt(tables, heroId, heroLevel, bonuses)]));
  return playerArmy(tables, card, cells, heroes);
}

/** About what a person has at the bot's level: less if its form is poor, a little more if it is good. */
export function usualCrew(step: Step, { uid, level }: Card): Crew {
  const { starshipLvCfg, militaryCollegeCfg, geneLevelCfg } = step.tables;
  const { geneLevelLimit } = required(militaryCollegeCfg[level], `college level ${level}`);
  const { heroLevelLimit } = required(geneLevelCfg[geneLevelLimit], `gene level ${geneLevelLimit}`);
  const share = 0.75 + 0.35 * botOf(step, uid).form;
  return {
    size: required(starshipLvCfg[level], `starship level ${level}`).maxLineupHeros,
    heroLevel: Math.min(heroLevelLimit, Math.round(usualHeroLevel(level) * share)),
    grooming: (level - 1) * share,
  };
}

const usualHeroLevel = (shipLevel: number) => 8 + 0.75 * shipLevel;

/** Another feature's seed may ask before ours has run. */
function botOf(step: Step, uid: number): Bot {
  foundRoster(step);
  return required(step.records('bots').get(uid), `bot ${uid}`);
}

/** With dice of its own: every server has the same roster, and no player's luck hangs on it. */
function foundRoster(step: Step): void {
  const bots = step.records('bots');
  if (bots.get(FIRST_UID)) return;
  const dice = new Dice(FIRST_UID);
  const random = () => dice.next();
  for (const [index, uid] of UIDS.entries()) {
    const level = 1 + Math.floor(index / BOTS_PER_LEVEL);
    const form = (index % BOTS_PER_LEVEL) / (BOTS_PER_LEVEL - 1);
    const crew = RIVAL_CREWS[index]?.crew ?? drawCrew(step.tables, level, form, random);
    let name = RIVAL_CREWS[index]?.name ?? drawNickname(random);
    while (isTaken(step, name)) name = drawNickname(random);
    // The strongest bots have much the same crews, so each shows another of its officers.
    const headId = crew[RIVAL_CREWS[index] ? 0 : index % crew.length] ?? 0;
    const card = { uid, name: claimName(step, name, uid), headId, level, militaryRank: 1, ...NO_LEGION };
    bots.set(uid, { card, crew, form });
  }
}

/** The higher the level and the better the form, the rarer the officers. */
function drawCrew({ heroCfg }: AllTables, level: number, form: number, random: () => number): number[] {
  const usualQuality = 1.5 + (1.7 * level) / TOP_LEVEL + 0.8 * form;
  return Object.values(heroCfg)
    .map(({ heroId, quality }) => ({ heroId, misfit: Math.abs(quality - usualQuality) + 3 * random() }))
    .sort((a, b) => a.misfit - b.misfit)
    .slice(0, LINEUP_CELLS.length)
    .map(({ heroId }) => heroId);
}

export default feature({
  records: { bots: ({ card }) => fillMissing(card, NO_LEGION) },
  world: { seed: { bots: foundRoster } },
});
