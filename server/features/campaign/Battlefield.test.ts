import { describe, expect, it } from 'vitest';
import { FULL, RAID, SACRIFICE, SUPPLY, WEAR } from '@/campaign/rules/field';
import { BuffType, CroplandType, SpecialType } from '@/runtime/config/CommonEnum';
import { required } from '@/runtime/rules/records';
import { FieldBuff } from '@content/battle/fieldBuffs';
import { characteristicId } from '@content/campaign/characteristics';
import { Tactic } from '@content/campaign/tactics';
import { KINDS, type Letter } from '@content/campaign/units';
import { loadContent } from '@content/load';
import { GeneralError } from '@server/core';
import { walkover } from '@testing/features/campaign';
import { Battlefield, type Assault, type Toll } from './Battlefield';
import { CampaignError } from './CampaignError';

const content = await loadContent();
const LETTERS = Object.keys(KINDS).filter((letter): letter is Letter => letter in KINDS);
const unitOf = (letter: string) =>
  Object.values(content.campaignUnitCfg).find(
    ({ id }) => id % 100 === LETTERS.findIndex((each) => each === letter) + 1,
  );
const refusal = (statusCode: number) => expect.objectContaining({ statusCode });

/** A field of a letter or a dot for each block, with these tactics in hand. What it is sent later is `Tactic.Aid`. */
function fieldOf(units: string, initialTactic: Tactic[] = [], actionLimit = 20) {
  const blocks = units.split('').flatMap((letter, index) => {
    const unit = letter === '.' ? undefined : unitOf(letter);
    return unit ? [[index, { id: index, group: 1, sequenceNumber: index + 1, unitId: unit.id }]] : [];
  });
  const row = { ...required(content.campaignListCfg[1], 'campaign'), initialTactic, actionLimit };
  const tables = { ...content, campaignBlockCfg: Object.fromEntries(blocks), campaignListCfg: { 1: row } };
  const field = Battlefield.open(tables, row, 0, () => 0);
  const assaults: Assault[] = [];
  const { instance } = field;
  return {
    field,
    instance,
    assaults,
    block: (id: number) => instance.croplandList[id - 1],
    use: (id: Tactic) => field.useTactic(instance.tacticList.find((held) => held.id === id)?.uid ?? 0),
    attack(blockIds: number[], toll?: Toll) {
      for (const id of blockIds) field.attack(id, (assault) => (assaults.push(assault), toll ?? walkover(assault)));
    },
    /** The field in letters; a corpse is an underscore. */
    drawn: () =>
      instance.croplandList
        .map(({ type, unitId }) => (type === CroplandType.CORPSE ? '_' : (LETTERS[(unitId % 100) - 1] ?? '.')))
        .join(''),
  };
}

const REPULSED = { won: false, own: 0, enemy: 0 };

describe('characteristics', () => {
  it.each([
    ['a blast kills its weak neighbours alone', 'wllB.......l', [4], 'w..........l', 1],
    ['two blasts kill the strong, for good', 'B.RB........', [1, 4], '............', 2],
    ['a blast sets off a battered bomb', 'B.BB..l.....', [1, 4], '............', 2],
    ['a mire taxes its neighbours, but not itself', 'Mww........w', [2, 12, 1, 3], '............', 5],
    ['a hatchery fills the first free neighbour in its third round', 'Hww......www', [10, 11, 2], 'Hlw........w', 3],
    ['a regenerator falls at the second time', 'RR..........', [1, 2, 1], '.R..........', 3],
    ['a feigner lies for three rounds', 'Fwww.......w', [1, 2, 3], '_..w.......w', 3],
    ['and then rises', 'Fwww.......w', [1, 2, 3, 4], 'F..........w', 4],
    ['but only once', 'Fwww.......w', [1, 2, 3, 4, 1], '...........w', 5],
  ])('%s', (_, units, order, after, actions) => {
    const { attack, drawn, instance } = fieldOf(units);
    attack(order);
    expect([drawn(), instance.actionTime]).toEqual([after, actions]);
  });

  it('a corpse cannot be attacked, and does not stand in the way of victory', () => {
    const { attack, field } = fieldOf('Fw..........');
    attack([1]);
    expect(() => attack([1])).toThrow(refusal(CampaignError.NoTarget));
    attack([2]);
    expect(field.isWon).toBe(true);
  });

  it('a guard swells its neighbours while it lives, and a watcher grows with every round', () => {
    const { attack, assaults } = fieldOf('Gww........L');
    attack([2, 1, 3, 12]);
    expect(assaults.map(({ enemySize }) => enemySize)).toEqual([135, 100, 100, 118]);
  });

  it('a rager raids from its fourth round until it dies, and shows among the buffs', () => {
    const { attack, instance } = fieldOf('Aw..........');
    attack([2, 2, 2], REPULSED);
    expect([instance.troop, instance.buffList]).toEqual([
      FULL,
      [{ buffType: BuffType.SPECIAL, id: characteristicId(SpecialType.RAGE), time: 0 }],
    ]);
    attack([2, 2], REPULSED);
    attack([1]);
    expect([instance.troop, instance.buffList]).toEqual([FULL - 2 * RAID, []]);
  });

  it('a jammer ruins the oldest tactic and the running ones', () => {
    const { attack, use, instance } = fieldOf('Jw..........', [Tactic.Wall, Tactic.Salvo, Tactic.Blink]);
    use(Tactic.Wall);
    attack([2, 2], REPULSED);
    expect([instance.tacticList.map(({ id }) => id), instance.buffList]).toEqual([[Tactic.Blink], []]);
  });
});

describe('tactics', () => {
  it('a stronger attack and the wall last for their rounds', () => {
    const { attack, use, assaults } = fieldOf('w...........', [Tactic.Barrage, Tactic.Salvo, Tactic.Wall]);
    for (const id of [Tactic.Barrage, Tactic.Salvo, Tactic.Wall]) use(id);
    attack([1, 1, 1, 1], REPULSED);
    expect(assaults.map(({ buffIds, wear }) => [wear, ...buffIds])).toEqual([
      [0, FieldBuff.Barrage, FieldBuff.Salvo],
      [0, FieldBuff.Barrage],
      [0, FieldBuff.Barrage],
      [WEAR],
    ]);
  });

  it('a blink is free even in a mire, and a feint puts limit and counters off', () => {
    const { attack, use, instance, block } = fieldOf('Mw.........H', [Tactic.Blink, Tactic.Feint]);
    use(Tactic.Blink);
    attack([2]);
    expect([instance.actionTime, block(12)?.time]).toEqual([0, 3]);
    use(Tactic.Feint);
    expect([instance.maxActionTime, block(12)?.time, block(1)?.time]).toEqual([25, 8, 0]);
  });

  it('a strike costs troops, and needs no battle even against a regenerator', () => {
    const { attack, use, instance, assaults, drawn } = fieldOf('Rw..........', [Tactic.LastCharge]);
    use(Tactic.LastCharge);
    expect(instance.suicide).toBe(true);
    attack([1]);
    expect([drawn(), assaults, instance.troop, instance.suicide]).toEqual([
      '.w..........',
      [],
      FULL - SACRIFICE,
      false,
    ]);
  });

  it('the third unit that falls brings one, and a fourth in hand must be chosen about before all else', () => {
    const { attack, use, field, instance } = fieldOf('wwww........', [Tactic.Wall, Tactic.Salvo, Tactic.Blink]);
    attack([1, 2, 3]);
    expect(instance.tacticList.map(({ using }) => using)).toEqual([true, true, true, false]);
    expect(() => attack([4])).toThrow(refusal(CampaignError.ChooseFirst));
    expect(() => use(Tactic.Wall)).toThrow(refusal(CampaignError.ChooseFirst));
    for (const uids of [
      [1, 2],
      [1, 1, 2],
      [1, 2, 9],
      [1, 2, 3, 4],
    ])
      expect(() => field.keepTactics(uids)).toThrow(refusal(GeneralError.NotAllowed));
    field.keepTactics([1, 3, 4]);
    expect(instance.tacticList.map(({ uid, using }) => using && uid)).toEqual([1, 3, 4]);
  });
});

it('both sides keep their losses, and the field is lost with the last troops that nothing can replace', () => {
  const { attack, field, instance, assaults } = fieldOf('w...........');
  expect(() => field.supply()).toThrow(refusal(CampaignError.TroopsFull));
  attack([1], { won: false, own: 1, enemy: 0.25 });
  expect(() => attack([1])).toThrow(refusal(CampaignError.NoTroops));
  while (field.suppliesLeft > 0) {
    expect(field.isLost).toBe(false);
    field.supply();
    attack([1], { won: false, own: 1, enemy: 0 });
  }
  expect(assaults[1]).toMatchObject({ ownTroop: SUPPLY, enemyTroop: 75 });
  expect([field.isLost, instance.supplyedTimes]).toEqual([true, 3]);
});

it('it is lost with the last action, unless a tactic in hand gives another', () => {
  const { attack, use, field } = fieldOf('Mw..........', [Tactic.Blink], 1);
  expect(() => attack([2])).toThrow(refusal(CampaignError.TooFewActions));
  attack([1], REPULSED);
  use(Tactic.Blink);
  expect(field.isLost).toBe(false);
  attack([1]);
  expect(field.isLost).toBe(true);
});
