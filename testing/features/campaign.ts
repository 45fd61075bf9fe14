/*
 * Opens campaign fields for tests and plays them without a client. playOut drives the field it is
 * given to victory, defeat or a dead end, while its caller decides how battles end (walkover or
 * battlesOf) and which block comes first (byTheBook, for one). bestLine searches instead over
 * copies of a field from openField, with walkover for every battle. Both take their targets from
 * affordable.
 */
import type { CroplandInfo } from '@/campaign/messages';
import { FULL, MAX_TACTICS, SUPPLY, TREATMENT } from '@/campaign/rules/field';
import { SpecialType, TacticType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { Dice } from '@/runtime/rules/Dice';
import { required } from '@/runtime/rules/records';
import type { Army } from '@server/battle/armies';
import { generateBattle } from '@server/battle/generateBattle';
import type { PlayerStep } from '@server/core';
import { setupOf, tollOf } from '@server/features/campaign/assaults';
import { Battlefield, type Assault, type Toll } from '@server/features/campaign/Battlefield';
import { raiseHero } from '@server/features/crew/heroes';
import { fieldCrew } from './fieldCrew';

const VETERANS_LEVEL = 60;

/** Fields a crew that wins every battle of the first campaign, though not for nothing. */
export function fieldVeterans(ctx: PlayerStep): void {
  fieldCrew(ctx);
  // Raises everyone aboard, not just the heroes that fieldCrew has put in the lineup.
  for (const hero of Object.values(ctx.player.heroInfos)) {
    hero.level = VETERANS_LEVEL;
    raiseHero(ctx, hero);
    // Comes after raiseHero, so that the troops fill the maximum that holds at the new level.
    hero.troops = hero.troopsMax;
  }
}

type Fight = (assault: Assault) => Toll;

export const walkover: Fight = () => ({ won: true, own: 0, enemy: 1 });

export function openField(tables: AllTables, campaignId: number, seed = 1): Battlefield {
  const dice = new Dice(seed);
  return Battlefield.open(tables, required(tables.campaignListCfg[campaignId], 'campaign'), 0, () => dice.next());
}

/**
 * The seed counts up with each fight: a start of 7 gives 7, 8, 9. A Fight used on a second field
 * goes on counting, so make a new one to repeat a run.
 */
export function battlesOf(tables: AllTables, army: Army, seed: number): Fight {
  return (assault) => tollOf(generateBattle(tables, { ...setupOf(tables, army, assault), seed: seed++ }));
}

/**
 * A cost may use up the limit exactly: with 18 of 20 actions spent, a block for 2 still passes.
 */
const affordable = (field: Battlefield) =>
  field.monsters.filter((block) => field.instance.actionTime + field.costOf(block) <= field.instance.maxActionTime);

/** Attacks the block that `urgency` rates highest, supplies in good time, and uses every tactic as it comes. */
export function playOut(
  tables: AllTables,
  field: Battlefield,
  fight: Fight,
  urgency: (block: CroplandInfo) => number,
): number {
  const { instance } = field;
  while (!field.isWon && !field.isLost) {
    // The newest tactics stand at the end of the list, and those are kept.
    if (instance.tacticList.length > MAX_TACTICS)
      field.keepTactics(instance.tacticList.slice(-MAX_TACTICS).map(({ uid }) => uid));
    for (const { uid, id } of instance.tacticList) {
      // A treatment waits until at least TREATMENT is missing from the troop; the other tactics go
      // at once.
      const heals = tables.campaignTacticCfg[id]?.tacticType === TacticType.TREAT;
      if (!heals || instance.troop <= FULL - TREATMENT) field.useTactic(uid);
    }
    if (instance.troop <= FULL - SUPPLY + 10 && field.suppliesLeft > 0) field.supply();
    const [target] = affordable(field).sort((a, b) => urgency(b) - urgency(a));
    // Leaves a field that can't be won any more, which scores 0 below.
    if (!target || instance.troop === 0) break;
    field.attack(target.id, fight);
  }
  return field.isWon ? instance.star : 0;
}

/** What somebody who has read the blocks attacks first; the plain ones stand at 0. */
const URGENCY: Partial<Record<SpecialType, number>> = {
  [SpecialType.EXPENSIVE]: 6,
  [SpecialType.LATER_BORN]: 5,
  [SpecialType.RAGE]: 4,
  [SpecialType.MEMORY]: 3,
  [SpecialType.BOMB]: 2,
  [SpecialType.STRONG]: 1,
  [SpecialType.LATER_REBIRTH]: -1,
};

/**
 * Blocks without a characteristic, or with one that URGENCY doesn't list, rate 0 and so come
 * before LATER_REBIRTH at -1.
 */
export const byTheBook = (tables: AllTables) => (block: CroplandInfo) => {
  const type = tables.campaignCharacteristicCfg[block.specialId]?.characteristicType;
  return (type && URGENCY[type]) ?? 0;
};

/**
 * How many fields survive each round of bestLine. A larger number searches wider and takes longer.
 */
const BEAM = 40;

/** The fewest actions found that clear a field when every battle is won and only the first tactics are used. */
export function bestLine(tables: AllTables, campaignId: number): number {
  const start = openField(tables, campaignId);
  const firstTactics = start.expedition.lastTacticUid;
  const after = (from: Battlefield, blockId: number, tacticUid?: number) => {
    // The JSON round trip gives each branch an expedition of its own, so that siblings and their
    // parent don't change one another. The constant 0 keeps chance out of the search.
    const field = new Battlefield(tables, JSON.parse(JSON.stringify(from.expedition)), () => 0);
    if (tacticUid) field.useTactic(tacticUid);
    field.attack(blockId, walkover);
    // Drops tactics gained on the way, whose uids lie above the last one handed out at the start.
    field.instance.tacticList = field.instance.tacticList.filter(({ uid }) => uid <= firstTactics);
    return field;
  };
  const savesActions = (id: number) =>
    [TacticType.FREE_ACTION, TacticType.SUICIDE, TacticType.LOWER_REQUIRE].some(
      (type) => type === tables.campaignTacticCfg[id]?.tacticType,
    );
  // A guess at the total actions, lower being better. A plain block with troop 100 adds 0.5 + 0.5
  // = 1, an EXPENSIVE one (6 - 4) / 2 = 1 more, and each tactic in hand takes off a half.
  const outlook = ({ instance, monsters }: Battlefield) =>
    instance.actionTime +
    monsters.reduce((sum, block) => sum + 0.5 + block.troop / 200 + Math.max(0, byTheBook(tables)(block) - 4) / 2, 0) -
    instance.tacticList.length / 2;

  let fewest = Infinity;
  // Each round is one attack deeper. If no field is ever cleared, the result stays Infinity.
  for (let fields = [start]; fields.length > 0;) {
    const next = fields.flatMap((field) => {
      const uids = field.instance.tacticList.filter(({ id }) => savesActions(id)).map(({ uid }) => uid);
      // The undefined stands for attacking without a tactic: 3 blocks and 2 useful tactics make 9
      // branches.
      return affordable(field).flatMap(({ id }) => [undefined, ...uids].map((uid) => after(field, id, uid)));
    });
    for (const { isWon, instance } of next) if (isWon) fewest = Math.min(fewest, instance.actionTime);
    // A field that has already spent as many actions as the best win can't beat it.
    const open = next.filter(({ isWon, instance }) => !isWon && instance.actionTime < fewest);
    // Different orders of attack can lead to the same state, which should take only one place in
    // the beam.
    const distinct = new Map(open.map((field) => [JSON.stringify(field.instance), field]));
    fields = [...distinct.values()].sort((a, b) => outlook(a) - outlook(b)).slice(0, BEAM);
  }
  return fewest;
}
