/*
 * Runs whole battles through `generateBattle` and checks the reports they give. `rules` builds
 * small tables, `fighter` and `dummy` build uniform units, and `fight` joins them with a seed.
 * `skillsOf`, `flatten` and `hitsOf` then pick the blows out of the nested report. Because a blow
 * varies with the seed, `meanChange` averages one turn over many seeds and `expectNear` compares
 * the mean within a tolerance. The last two groups work on larger samples: even armies with plain
 * values, and squads drawn from the loaded content, whose outcomes are worked out once and shared
 * by all the tests of that group.
 */
import { describe, expect, it } from 'vitest';
import { Dice } from '@/runtime/rules/Dice';
import { required } from '@/runtime/rules/records';
import { loadContent } from '@content/load';
import type { ActionRecord, BattleReport, EffectRecord, HitRecord } from '@/battle/messages';
import { EffectFlyType } from '@/battle/rules/effectKinds';
import type { BuffRow, SkillRow } from '@/battle/tables';
import { heroProps } from '@/crew/rules/heroProps';
import type { PropMap } from '@/player/messages';
import { BuffShowAttrType } from '@/runtime/config/ClientEnum';
import {
  ActionType,
  BattleCamp,
  BattleType,
  BattlEffectType,
  HurtType,
  PropType,
  SoldierType,
  SpriteType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { oneTo, sumOf } from '@/runtime/rules/lists';
import type { Army, Fighter } from './armies';
import { generateBattle, type BattleSetup } from './generateBattle';
import { type RuleTables } from './Rulebook';

const content = await loadContent();
const { TROOPS, TROOPS_MAX } = PropType;
const { KINETIC, ENERGY, PSIONIC, ASSIST } = HurtType;
/**
 * Skill and buff ids live in separate tables, so ATTACK and BUFF can both be 1.
 */
const [ATTACK, CAST, OPENING, BUFF] = [1, 2, 3, 1];
const SAMPLES = 50;

/** Tables with a plain attack, a cast, an opening skill and one buff, each changed as a test needs it. */
function rules(changes: { cast?: Partial<SkillRow>; opening?: Partial<SkillRow>; buffs?: Partial<BuffRow>[] } = {}) {
  // The first rows of the content serve as templates for fields that the tests don't care about.
  // They are spread into new objects on every call, so a test may change its tables without
  // touching `content` or another test.
  const effect = { ...required(Object.values(content.effectCfg)[0], 'effect'), impactEffectId: 0 };
  const { effectId } = effect;
  const anySkill = required(Object.values(content.skillCfg)[0], 'skill');
  const anyBuff = required(content.buffCfg[0], 'buff');
  // `more` comes last and so wins over the plain defaults: one target, one blow, no extras. All
  // effects point to the single row in `effectCfg`, which keeps every id resolvable.
  const skill = (skillId: number, power: number, more?: Partial<SkillRow>): SkillRow => ({
    ...anySkill,
    skillId,
    power,
    reach: 'single',
    blows: 1,
    extras: [],
    preludeEffectId: 0,
    hitEffectId: effectId,
    healEffectId: effectId,
    ...more,
  });
  // The entries of `changes.buffs` become successive levels of the same buff: two entries give
  // BUFF at levels 1 and 2. Without any, the buff table is empty.
  return {
    armsRestrainCfg: content.armsRestrainCfg,
    effectCfg: { [effectId]: effect },
    skillCfg: {
      [ATTACK]: skill(ATTACK, 1),
      [CAST]: skill(CAST, 1.5, changes.cast),
      [OPENING]: skill(OPENING, 0, changes.opening),
    },
    buffCfg: (changes.buffs ?? []).map((buff, index) => ({
      ...anyBuff,
      buffId: BUFF,
      level: index + 1,
      cycleEffectId: effectId,
      ...buff,
    })),
  } satisfies RuleTables;
}

interface Traits {
  atkType?: HurtType;
  type?: SoldierType;
  troops?: number;
  props?: PropMap;
  opens?: true;
}

/** A thousand troops that always hit, never critically, and take 250 from their like in the first round. */
function fighter(cell: number, { atkType = KINETIC, type, troops, props, opens }: Traits = {}): Fighter {
  // `props` is spread last, so a test overrides single values and keeps the rest. Troops follow a
  // given maximum unless set themselves: a maximum of 100,000 alone gives 100,000 troops, while
  // `troops: 200` alone gives a unit at a fifth of its strength. A `skillId2` of 0 means no
  // opening skill.
  return {
    spriteType: SpriteType.ARMY,
    cell,
    hero: { heroId: cell, atkType, atkSkillId: ATTACK, skillId1: CAST, skillId2: opens ? OPENING : 0 },
    soldier: { soldierId: 1, type: type ?? SoldierType.LOGISTIC_TROOPS },
    level: 1,
    troops: troops ?? props?.[TROOPS_MAX] ?? 1000,
    props: {
      [TROOPS_MAX]: 1000,
      [PropType.ENERGY_MAX]: 100,
      [PropType.ENERGY_RECOVERY]: 50,
      [PropType.KINETIC_HIT]: 10_000,
      [PropType.KINETIC_CRIT]: 0,
      ...strengths(100),
      ...props,
    },
  };
}

function strengths(value: number): PropMap {
  const { KINETIC_ATTACK, KINETIC_DEFENSE, ENERGY_ATTACK, ENERGY_DEFENCE, PSIONIC_ATTACK } = PropType;
  const types = [KINETIC_ATTACK, KINETIC_DEFENSE, ENERGY_ATTACK, ENERGY_DEFENCE, PSIONIC_ATTACK];
  return Object.fromEntries(types.map((type) => [type, value]));
}

/** Takes blows for twenty rounds and deals none. */
const dummy = (cell: number, { props, ...traits }: Traits = {}) =>
  fighter(cell, { ...traits, props: { [TROOPS_MAX]: 100_000, [PropType.KINETIC_HIT]: 0, ...props } });

/**
 * With the default `deadRate` of 0 all losses count as wounded.
 */
const army = (fighters: Fighter[], deadRate = 0): Army => ({
  owner: { uid: 1, name: '甲', level: 1 },
  fighters,
  deadRate,
});

/**
 * `more` is spread last, so it can replace the seed and even a whole army, as the test of the
 * stars does to set a death rate.
 */
const fight = (left: Fighter[], right: Fighter[], tables: RuleTables = rules(), more: Partial<BattleSetup> = {}) =>
  generateBattle(tables, { left: army(left), right: army(right), battleType: BattleType.DONGEON, seed: 1, ...more });

/**
 * Ids in the report are the cell plus 100 for the left camp or 200 for the right, so 203 is the
 * right unit in cell 3.
 */
const leftId = (cell: number) => 100 + cell;
const rightId = (cell: number) => 200 + cell;
const actionsOf = (report: BattleReport) => [...report.beforeList, ...report.roundList.flatMap((r) => r.actionList)];
const skillsOf = (report: BattleReport, spriteId: number) =>
  actionsOf(report)
    .filter((action) => action.actionType === ActionType.SKILL_EFFECT)
    .filter((action) => action.spriteId === spriteId);
/**
 * Walks depth first and puts an effect before those nested in it: a[b, c], d becomes a, b, c, d.
 * Tests that look at the last effect or compare sequences rely on this order.
 */
const flatten = (list: EffectRecord[] = []): EffectRecord[] => list.flatMap((e) => [e, ...flatten(e.effectList)]);
/**
 * Keeps effects that can change values, healing included, and drops buff records. A missing action
 * gives an empty list, so a turn that didn't happen yields no hits.
 */
const hitsOf = (action?: ActionRecord) =>
  flatten(action?.effectList).filter((effect) => effect.battleffectType === BattlEffectType.COMMON_EFFECT);
const changeOf = (hit?: HitRecord) => hit?.effectValueMap?.[TROOPS] ?? 0;

/** The mean change of troops that the left unit in cell 1 causes in one of its turns. */
function meanChange(left: Fighter[], right: Fighter[], tables?: RuleTables, turn = 0): number {
  // `turn` counts the skill actions of the unit from 0, not the rounds. With the default energy,
  // turn 0 is a plain attack, turn 1 a cast and turn 2 an attack again.
  const changes = oneTo(SAMPLES).flatMap((seed) =>
    hitsOf(skillsOf(fight(left, right, tables, { seed }).battleReport, leftId(1))[turn]).map(changeOf),
  );
  // Divides by the number of battles, not of hits, so the hits of a cast on several targets add up
  // to its total. `reduce` has no start value: if no battle reaches the turn it throws, instead of
  // passing off a mean of 0.
  return changes.reduce((sum, change) => sum + change) / SAMPLES;
}

/**
 * Allows 2.5 percent either way, so 250 accepts 243.75 to 256.25. For an expected 0 the margin is
 * 0 too, which makes the cases of dodging and immunity exact.
 */
const expectNear = (actual: number, expected: number) =>
  expect(Math.abs(actual - expected)).toBeLessThanOrEqual(Math.abs(expected) * 0.025);

describe('a blow', () => {
  const { ARMORED_TROOPS, ASSAULT_TROOPS } = SoldierType;
  const { KINETIC_ARMOR, KINETIC_PIERCE_ARMOR } = PropType;

  // The losses fit 250 * 2a / (a + d), with a for attack and d for defence: 300 against 100 gives
  // 375, and 100 against 300 gives 125. Psionics are weighed against the target's own psionic
  // attack, so 100 against 400 gives 100. With both at 0 the result is that of equals. The energy
  // case also gives its target kinetic armour and expects no armour flag, and a healer without
  // patients strikes against kinetic defence.
  it.each<[string, Traits, Traits, number, Partial<HitRecord>]>([
    ['between equals', {}, {}, 250, {}],
    ['of a battered unit', { troops: 200 }, {}, 150, {}],
    ['of three times the attack', { props: { [PropType.KINETIC_ATTACK]: 300 } }, {}, 375, {}],
    ['of energy', { atkType: ENERGY }, { props: { [PropType.ENERGY_DEFENCE]: 300, [KINETIC_ARMOR]: 1 } }, 125, {}],
    ['of psionics', { atkType: PSIONIC }, { props: { [PropType.PSIONIC_ATTACK]: 400 } }, 100, {}],
    ['of a healer with nobody to heal', { atkType: ASSIST }, { props: { [PropType.KINETIC_DEFENSE]: 400 } }, 100, {}],
    ['without attack or defence', { props: strengths(0) }, { props: strengths(0) }, 250, {}],
    ['against the troops it beats', { type: ARMORED_TROOPS }, { type: ASSAULT_TROOPS }, 287.5, {}],
    ['against the troops that beat it', { type: ASSAULT_TROOPS }, { type: ARMORED_TROOPS }, 212.5, {}],
    ['that is critical', { props: { [PropType.KINETIC_CRIT]: 10_000 } }, {}, 375, { isCrit: true }],
    ['on armour', { props: { [KINETIC_PIERCE_ARMOR]: 1 } }, { props: { [KINETIC_ARMOR]: 2 } }, 200, { isArmor: true }],
    [
      'through armour',
      { props: { [KINETIC_PIERCE_ARMOR]: 2 } },
      { props: { [KINETIC_ARMOR]: 2 } },
      250,
      { isNoArmor: true },
    ],
    ['that is dodged', {}, { props: { [PropType.KINETIC_DODGE]: 10_000 } }, 0, { isDodge: true }],
    [
      'that the mind resists',
      { atkType: PSIONIC },
      { props: { [PropType.PSIONIC_DEFENCE_RATIO]: 10_000 } },
      0,
      { isPsionicDef: true },
    ],
  ])('%s', (_, striker, target, loss, flags) => {
    // The target is a dummy with 100,000 troops, so no blow is cut short by its death, and it
    // never hits back and weakens the striker.
    const armies: [Fighter[], Fighter[]] = [[fighter(1, striker)], [dummy(1, target)]];
    expectNear(-meanChange(...armies), loss);
    // Compares all flags of the first hit, so a flag too many fails as well as a missing one.
    const [hit = {}] = hitsOf(skillsOf(fight(...armies).battleReport, leftId(1))[0]);
    expect(Object.fromEntries(Object.entries(hit).filter(([key]) => key.startsWith('is')))).toEqual(flags);
  });

  // Each round adds a fifth of the base: 1.2 in the second and 1.4 in the third. The second turn
  // is a cast with power 1.5, hence 250 * 1.2 * 1.5 = 450.
  it.each([
    [1, 250 * 1.2 * 1.5],
    [2, 250 * 1.4],
  ])('grows with the rounds and with a cast: turn %i', (turn, loss) => {
    expectNear(-meanChange([fighter(1)], [dummy(1)], rules(), turn), loss);
  });

  // Cells run down the columns: 1, 2, 3 are the front column, and 2, 5, 8 form one row. From cell
  // 2 the front unit of its own row is 5, though 1 stands further forward. From cell 1, row 2 is
  // nearer than row 3, so 8 comes before 3. From cell 5, rows 1 and 3 are equally near, and 3
  // stands in front of 4.
  it.each([
    ['the front of its row', 2, [1, 5, 8], 5],
    ['the nearest row before a nearer column', 1, [3, 8], 8],
    ['the foremost of two rows equally near', 5, [4, 3], 3],
  ])('falls on %s', (_, cell, enemies, target) => {
    const { battleReport } = fight(
      [fighter(cell)],
      enemies.map((enemy) => dummy(enemy)),
    );
    expect(skillsOf(battleReport, leftId(cell))[0]?.targetSpriteId).toBe(rightId(target));
  });

  it.each([
    ['row', [1, 4]],
    ['column', [1, 2]],
    ['camp', [1, 2, 4]],
  ] as const)('is shared by a %s', (reach, cells) => {
    const [left, right, tables] = [
      [fighter(1)],
      [1, 2, 4].map((cell) => dummy(cell)),
      rules({ cast: { reach, blows: 2 } }),
    ];
    const cast = skillsOf(fight(left, right, tables).battleReport, leftId(1))[1];
    // Both blows on one target come before those on the next: a row gives 201, 201, 204, 204.
    expect(hitsOf(cast).map((hit) => hit.targeterId)).toEqual(cells.flatMap((cell) => [rightId(cell), rightId(cell)]));
    // The reach and the number of blows spread the damage without adding to it. A camp of three
    // struck twice takes six hits of about 75, still 450 in all.
    expectNear(-meanChange(left, right, tables, 1), 450);
  });
});

describe('a healer', () => {
  const healer = fighter(1, { atkType: ASSIST });

  it('heals the smallest share of troops, not the smallest number', () => {
    // Cell 3 has 20,000 of 100,000 troops, a fifth, and cell 2 has 500 of 1000, a half. Picking by
    // number would choose cell 2.
    const allies = [healer, fighter(2, { troops: 500 }), dummy(3, { troops: 20_000 })];
    expect(skillsOf(fight(allies, [dummy(1)]).battleReport, leftId(1))[0]?.targetSpriteId).toBe(leftId(3));
    expectNear(meanChange(allies, [dummy(1)]), 250);
  });

  it('stops at full strength', () => {
    // Only 10 troops are missing, far fewer than the usual 250, so every seed gives exactly 10 and
    // no tolerance is needed.
    expect(meanChange([healer, fighter(2, { troops: 990 })], [dummy(1)])).toBe(10);
  });
});

describe('the rounds', () => {
  // The unit of 300 survives the attack of about 250 and falls to the cast in round 2. The extra
  // action must then choose a new target, 202, or not happen when no enemy is left.
  it.each([
    [
      'the next enemy',
      [fighter(1, { troops: 300 }), dummy(2)],
      [
        [ATTACK, 201],
        [CAST, 201],
        [ATTACK, 202],
      ],
    ],
    [
      'nobody after the last',
      [fighter(1, { troops: 300 })],
      [
        [ATTACK, 201],
        [CAST, 201],
      ],
    ],
  ])('let a unit that acts again after its cast strike %s', (_, enemies, blows) => {
    const { effectId } = required(Object.values(rules().effectCfg)[0], 'effect');
    const tables = rules({ cast: { extras: [{ to: 'self', kind: 'again', effectId }] } });
    // The striker dodges everything, so its own losses can't weaken the blows that have to kill on
    // schedule.
    const striker = fighter(1, { props: { [PropType.KINETIC_DODGE]: 10_000 } });
    const { battleReport } = fight([striker], enemies, tables);
    const actions = skillsOf({ ...battleReport, roundList: battleReport.roundList.slice(0, 2) }, leftId(1));
    expect(actions.map(({ skillId, targetSpriteId }) => [skillId, targetSpriteId])).toEqual(blows);
  });

  it('go through the cells, and either camp may begin', () => {
    const orders = oneTo(20).map((seed) => {
      // The fighters are listed with the higher cell first, which shows that the order comes from
      // the cells and not from the list. Cell 2 is held on both sides, so the camp that begins
      // decides between 102 and 202. Twenty seeds must produce both orders and no third one.
      const { roundList } = fight([dummy(7), dummy(2)], [dummy(2), dummy(1)], rules(), { seed }).battleReport;
      return roundList[0]?.actionList
        .slice(0, 4)
        .map((action) => action.spriteId)
        .join();
    });
    expect(new Set(orders)).toEqual(new Set(['201,102,202,107', '201,202,102,107']));
  });

  it('fill energy for a cast, told once when it is full', () => {
    // At 40 a turn the energy goes 40, 80, then 120 cut to the maximum of 100, so the third turn
    // is the cast and the count starts again.
    const slow = dummy(1, { props: { [PropType.ENERGY_RECOVERY]: 40 } });
    // The opponent recovers no energy, so a third action in a round, after the turns of the two
    // units, can only tell of the left one.
    const { battleReport } = fight([slow], [dummy(1, { props: { [PropType.ENERGY_RECOVERY]: 0 } })]);
    const skills = skillsOf(battleReport, leftId(1)).map((action) => action.skillId);
    expect(skills.slice(0, 6)).toEqual([ATTACK, ATTACK, CAST, ATTACK, ATTACK, CAST]);
    const recoveries = battleReport.roundList.map(({ actionList }) => actionList[2]?.effectList);
    expect(recoveries.slice(0, 3)).toMatchObject([
      undefined,
      [{ spriteId: leftId(1), effectValueMap: { [PropType.ENERGY]: 100 }, spriteKeyMap: { [PropType.ENERGY]: 10 } }],
      undefined,
    ]);
  });

  // The unit with a single trooper stands in cell 2, so the one in cell 1 acts first and ends the
  // battle in round 1. Two dummies never hurt each other and stop at the limit of 20 rounds.
  // Without defenders the attacker wins before any round is played.
  it.each([
    ['both stand', [dummy(1)], [dummy(1)], WinLevel.DRAW, 20, 0],
    ['the defender falls', [fighter(1)], [fighter(2, { troops: 1 })], WinLevel.LEFT_VICTORY, 1, 5],
    ['the attacker falls', [fighter(2, { troops: 1 })], [fighter(1)], WinLevel.LEFT_FAIL, 1, 0],
    ['nobody defends', [fighter(1)], [], WinLevel.LEFT_VICTORY, 0, 5],
  ])('end when %s', (_, left, right, result, rounds, starCount) => {
    const { battleReport } = fight(left, right);
    expect(battleReport).toMatchObject({ result, starCount });
    expect(battleReport.roundList).toHaveLength(rounds);
  });

  it('give stars by the troops left, and part the losses into wounded and dead', () => {
    // The enemy in cell 1 acts first and wipes out the unit in cell 2, then falls to cell 3. Of
    // 200 troops 100 remain, which gives 1 + floor(5 * 100 / 200) = 3 stars, and the 100 lost part
    // into 30 dead and 70 wounded.
    const left = army([fighter(2, { troops: 100 }), fighter(3, { troops: 100 })], 0.3);
    const outcome = fight([], [fighter(1, { troops: 1 })], rules(), { left });
    expect(outcome.battleReport.starCount).toBe(3);
    expect(outcome.atkTroopsResult).toEqual({ totalSoldier: 200, hurtSoldier: 70, deadSoldier: 30 });
    expect(outcome.casualties[BattleCamp.LEFT].map((each) => each.deadSoldier)).toEqual([30, 0]);
  });
});

describe('a buff', () => {
  // The opening skill gives the buff before round 1, so it is in force from the first turn.
  const opensWith = (to: 'self' | 'enemies', buff: Partial<BuffRow>, cast?: Partial<SkillRow>) =>
    rules({ opening: { extras: [{ to, kind: 'buff', buffId: BUFF }] }, buffs: [buff], cast });
  const opener = [fighter(1, { opens: true })];
  // Keeps one entry for each round, undefined where no buff acted, so that an index is a round.
  const cyclesOf = (report: BattleReport) =>
    report.roundList.map(({ actionList }) => actionList.find((action) => action.actionType === ActionType.BUFF_CYCLE));

  // An amount of 2 triples the attack to 300, which makes 375. It has run out by the second turn,
  // where the usual cast deals 450. An amount of -0.75 leaves a defence of 25, for 250 * 200 / 125
  // = 400, and it still holds for the cast: 400 * 1.2 * 1.5 = 720.
  it.each<[string, 'self' | 'enemies', Partial<BuffRow>, number[]]>([
    ['raises attack for its turns', 'self', { rule: 'attack', amount: 2, cycleCount: 1 }, [375, 450]],
    ['lowers defence for the whole battle', 'enemies', { rule: 'defence', amount: -0.75, cycleCount: 0 }, [400, 720]],
    ['makes immune', 'enemies', { rule: 'immune', cycleCount: 0 }, [0, 0]],
  ])('%s', (_, to, buff, losses) => {
    losses.forEach((loss, turn) => expectNear(-meanChange(opener, [dummy(2)], opensWith(to, buff), turn), loss));
  });

  it('harms its owner before each of its turns, then ends', () => {
    const { battleReport } = fight(
      [dummy(1, { opens: true })],
      [dummy(2)],
      opensWith('enemies', { rule: 'harm', amount: 0.01, cycleCount: 2 }),
    );
    const cycles = cyclesOf(battleReport);
    // One percent of 100,000 is 1000, and the second cycle takes the same 1000, so the harm does
    // not shrink with the troops left. The third cycle only removes the buff and has no hit, which
    // `changeOf` reads as 0.
    expect(cycles.slice(0, 3).map((cycle) => changeOf(hitsOf(cycle)[0]))).toEqual([-1000, -1000, 0]);
    expect(cycles[2]?.effectList).toMatchObject([{ battleffectType: BattlEffectType.REMOVE_BUFF_EFFECT }]);
    expect(cycles[3]).toBeUndefined();
  });

  it('lets nobody act who has died of it', () => {
    const tables = opensWith('enemies', { rule: 'harm', amount: 1, cycleCount: 1 });
    // The victim stands in cell 1 and would act first. Its buff kills it before its turn, and
    // since it was the last of its camp the other side doesn't act either.
    const { battleReport } = fight([fighter(2, { opens: true })], [fighter(1)], tables);
    expect(battleReport.roundList[0]?.actionList.map((action) => action.actionType)).toEqual([ActionType.BUFF_CYCLE]);
  });

  it('stuns for a turn', () => {
    const { battleReport } = fight(opener, [dummy(2)], opensWith('enemies', { rule: 'stun', cycleCount: 1 }));
    // A stunned unit still gets its action in the report, marked as failed and without effects.
    expect(skillsOf(battleReport, rightId(2)).slice(0, 2)).toMatchObject([
      { success: false, effectList: [] },
      { success: true },
    ]);
  });

  it('isolates: no healer chooses the unit or reaches it, until the buff has ended', () => {
    const tables = opensWith('self', { rule: 'isolate', cycleCount: 2 });
    // The third skill of the healer is a plain attack again, but the second is a cast. Reaching
    // the whole camp, it shows that isolation also holds where no single target is chosen.
    required(tables.skillCfg[CAST], 'cast').reach = 'camp';
    const allies = [dummy(1, { opens: true, troops: 100 }), dummy(2, { troops: 500 }), fighter(3, { atkType: ASSIST })];
    const healings = skillsOf(fight(allies, [dummy(1)], tables).battleReport, leftId(3)).slice(0, 3);
    // Unit 101 has the smallest share of troops, 100 of 100,000, and would be healed first. It is
    // passed over for two rounds. In the third its own turn, which ends the buff, comes before
    // that of the healer in cell 3.
    expect(healings.map((action) => hitsOf(action).map((hit) => hit.targeterId))).toEqual([[102], [102], [101]]);
  });

  it('shields until it is used up', () => {
    const tables = opensWith('enemies', { rule: 'shield', amount: 0.004, cycleCount: 0 });
    const [first, second] = skillsOf(fight(opener, [dummy(2)], tables).battleReport, leftId(1));
    const absorbed = (action?: ActionRecord) =>
      hitsOf(action)[0]?.effectValueMap?.[PropType.ENERGY_HURT_SHIED_VALUE] ?? 0;
    // The shield holds 0.004 * 100,000 = 400. The first blow of about 250 is absorbed whole, while
    // the cast of about 450 uses up the rest and goes through. The split varies with the seed, but
    // the sum must be 400.
    expect(changeOf(hitsOf(first)[0])).toBe(0);
    expect(changeOf(hitsOf(second)[0])).toBeLessThan(0);
    expect(absorbed(first) + absorbed(second)).toBe(400);
    expect(flatten(second?.effectList).at(-1)?.battleffectType).toBe(BattlEffectType.REMOVE_BUFF_EFFECT);
  });

  it('rises to its top level when given again, and is renewed from then on', () => {
    // Casts come every second turn and the buff lasts three, so it is still there when given
    // again. With two levels in the table, the second gift raises it and the third can only renew
    // it. The amount of 0 keeps the fight itself unchanged.
    const level: Partial<BuffRow> = { rule: 'attack', amount: 0, cycleCount: 3 };
    const tables = rules({ cast: { extras: [{ to: 'self', kind: 'buff', buffId: BUFF }] }, buffs: [level, level] });
    const given = skillsOf(fight([dummy(1)], [dummy(1)], tables).battleReport, leftId(1))
      .flatMap((action) => flatten(action.effectList))
      .flatMap((effect) => ('buff' in effect ? [[effect.battleffectType, effect.buff.buffLevel]] : []));
    expect(given.slice(0, 3)).toEqual([
      [BattlEffectType.ADD_BUFF_EFFECT, 1],
      [BattlEffectType.BUFF_LEVEL_UP_EFFECT, 2],
      [BattlEffectType.BUFF_OVERRIDE_EFFECT, 2],
    ]);
  });

  // Dispelling takes positive buffs and cleansing negative ones. A buff with 0 turns lasts the
  // whole battle and can't be dispelled. Nine turns are long enough that the buff can't have
  // expired by itself when the cast comes in the second turn.
  it.each([
    ['dispel', BuffShowAttrType.Positive, 9, true],
    ['dispel', BuffShowAttrType.Negative, 9, false],
    ['dispel', BuffShowAttrType.Positive, 0, false],
    ['cleanse', BuffShowAttrType.Negative, 9, true],
  ] as const)('after a %s, with sign %i and %i turns, is gone: %s', (kind, buffShowAttrType, cycleCount, gone) => {
    const cast = { extras: [{ to: 'struck', kind, effectId: 1 }] } as const;
    const tables = opensWith('enemies', { rule: 'attack', buffShowAttrType, cycleCount }, cast);
    const effects = flatten(skillsOf(fight(opener, [dummy(2)], tables).battleReport, leftId(1))[1]?.effectList);
    expect(effects.some((effect) => effect.battleffectType === BattlEffectType.REMOVE_BUFF_EFFECT)).toBe(gone);
  });

  it('of the place goes to the camp and the troops that its rule names', () => {
    const troops = SoldierType.ARMORED_TROOPS;
    const camp = [dummy(1), dummy(2, { type: troops })];
    const openingBuffs = [{ camp: BattleCamp.RIGHT, buffId: BUFF, troops }];
    // Both camps have the same units, so only the camp and the troops named in the opening buff
    // can single out 202. `toMatchObject` also compares the lengths of the arrays, so a second
    // receiver would fail.
    const { beforeList } = fight(camp, camp, rules({ buffs: [{}] }), { openingBuffs }).battleReport;
    expect(beforeList).toMatchObject([{ effectList: [{ buff: { ownerSpriteId: rightId(2) } }] }]);
  });
});

describe('with plain values over 300 seeds', () => {
  // The factor scales strengths and troops together: 1.1 gives strengths of 110 and 1100 troops.
  // Healers take the last cells, so two of them stand in 4 and 5. `KINETIC_CRIT: undefined`
  // overwrites the 0 set by `fighter`, which leaving the key out would not do.
  const five = (factor: number, healers = 0) =>
    [1, 2, 3, 4, 5].map((cell) =>
      fighter(cell, {
        atkType: cell > 5 - healers ? ASSIST : KINETIC,
        props: {
          ...strengths(100 * factor),
          [TROOPS_MAX]: Math.round(1000 * factor),
          [PropType.KINETIC_HIT]: 9500,
          [PropType.KINETIC_CRIT]: undefined,
        },
      }),
    );
  const reports = (left: Fighter[], right: Fighter[]) =>
    oneTo(300).map((seed) => fight(left, right, rules(), { seed }).battleReport);
  // Draws count as battles not won.
  const winRate = (list: BattleReport[]) =>
    list.filter((report) => report.result === WinLevel.LEFT_VICTORY).length / list.length;

  it.each([
    [0, 9, 0],
    [2, 12, 3],
  ])('equal armies with %i healers each win half, within %i rounds but for %i battles', (healers, most, longer) => {
    const list = reports(five(1, healers), five(1, healers));
    const lengths = list.map((report) => report.roundList.length);
    expect(Math.min(...lengths)).toBeGreaterThanOrEqual(3);
    expect(lengths.filter((length) => length > most).length).toBeLessThanOrEqual(longer);
    expect(Math.abs(winRate(list) - 0.5)).toBeLessThan(0.08);
  });

  it('an army a tenth better wins nine times in ten', () => {
    expect(winRate(reports(five(1.1), five(1)))).toBeGreaterThanOrEqual(0.88);
  });
});

describe("battles of the game's heroes against its monsters", () => {
  const heroes = Object.values(content.heroCfg).map((hero) => ({
    hero,
    soldier: required(content.soldiersCfg[hero.soldierId], 'soldier'),
  }));
  const monsters = Object.values(content.monsterHeroCfg).map((hero) => ({
    hero,
    soldier: required(
      Object.values(content.monsterSoldierCfg).find((row) => row.atkType === hero.atkType),
      'soldier',
    ),
  }));
  // The seed of a setup draws both squads and later drives the battle. The heroes are drawn before
  // the monsters from the same dice, so swapping the two or adding a draw changes every sample
  // below.
  const setups = oneTo(150).map((seed): BattleSetup => {
    const dice = new Dice(seed);
    const draw = (pool: typeof heroes | typeof monsters) =>
      oneTo(9).map((cell): Fighter => {
        const squad = { ...required(pool[Math.floor(dice.next() * pool.length)], 'squad'), level: 10 };
        const props = heroProps(squad, '19');
        return { ...squad, spriteType: SpriteType.ARMY, cell, props, troops: props[TROOPS_MAX] };
      });
    return { left: army(draw(heroes)), right: army(draw(monsters)), battleType: BattleType.DONGEON, seed };
  });
  const outcomes = setups.map((setup) => generateBattle(content, setup));
  const actions = outcomes.flatMap(({ battleReport }) => actionsOf(battleReport));
  const effects = actions.flatMap((action) => flatten(action.effectList));

  // Effects name their unit in three ways: by target for hits, by owner for buffs, and by sprite
  // for the rest.
  function unitOf(effect: EffectRecord): number {
    if ('targeterId' in effect) return effect.targeterId;
    return 'buff' in effect ? effect.buff.ownerSpriteId : effect.spriteId;
  }

  it('come out the same, byte for byte, for the same seed only', () => {
    const setup = required(setups[0], 'setup');
    expect(JSON.stringify(generateBattle(content, setup))).toBe(JSON.stringify(outcomes[0]));
    const other = generateBattle(content, { ...setup, seed: 2 }).battleReport;
    // Compares only the rounds, because the seed is also the `battleUuid` and whole reports would
    // differ in any case.
    expect(other.roundList).not.toEqual(outcomes[0]?.battleReport.roundList);
  });

  it('show every kind of effect, every way to fly and every flag', () => {
    expect(new Set(effects.map((effect) => effect.battleffectType)).size).toBe(7);
    expect(new Set(actions.flatMap(hitsOf).map((hit) => content.effectCfg[hit.effectId]?.effectFlyType)).size).toBe(6);
    const flags = effects.flatMap((effect) => Object.keys(effect).filter((key) => key.startsWith('is')));
    expect(new Set(flags)).toEqual(new Set(['isDodge', 'isPsionicDef', 'isImmune', 'isCrit', 'isArmor', 'isNoArmor']));
    // Every effect used must have a row in the content, buff records included.
    expect(effects.filter((effect) => !content.effectCfg[effect.effectId])).toEqual([]);
  });

  it('call out every word for what changes no value', () => {
    const types = actions.flatMap(hitsOf).map((hit) => required(content.effectCfg[hit.effectId], 'effect').effectType);
    expect(Object.values(content.effectShowCfg).filter((row) => !types.includes(row.effectTypeId))).toEqual([]);
  });

  it('never let older values land after newer ones', () => {
    const lists = [...actions, ...effects].map(({ effectList = [] }) => effectList);
    // Lists the units of each branch once and joins the lists. A unit nested twice in one branch
    // counts once, but the same unit in two sibling branches appears twice and is caught: branches
    // for units 201 and 202 pass, while 201 and 201 do not.
    const unitsOfBranches = (list: EffectRecord[]) => list.flatMap((top) => [...new Set(flatten([top]).map(unitOf))]);
    expect(lists.map(unitsOfBranches).filter((units) => new Set(units).size < units.length)).toEqual([]);

    // The other half of the rule lies in the tables: a row may not delay its values, and one with
    // an animation must fly in a way that lands at once.
    const landAtOnce = [EffectFlyType.Bomb, EffectFlyType.Water, EffectFlyType.CampBomb];
    const overtaken = Object.values(content.effectCfg).filter(
      (row) => row.delayCalculate > 0 || (row.animationTime > 0 && !landAtOnce.includes(row.effectFlyType)),
    );
    expect(overtaken).toEqual([]);
  });

  it('add up: played back, the changes lead to the values and to the result, and the dead stay out', () => {
    for (const { battleReport, atkTroopsResult } of outcomes) {
      const [left, right] = [battleReport.campInfos[0].spriteInfoList, battleReport.campInfos[1].spriteInfoList];
      const troops = new Map([...left, ...right].map((unit) => [unit[PropType.SPRITE_ID], unit[TROOPS]]));
      const faults: object[] = [];
      for (const action of actionsOf(battleReport)) {
        // A unit without troops, or one that isn't in the camps, may not act.
        if (!troops.get(action.spriteId)) faults.push(action);
        for (const hit of hitsOf(action).filter((each) => each.targetPropMap)) {
          const before = troops.get(hit.targeterId) ?? 0;
          const after = before + changeOf(hit);
          // A hit must find its target alive, may not take more than is left, and must report the
          // same troops that the running count gives.
          if (before === 0 || after < 0 || after !== hit.targetPropMap?.[TROOPS]) faults.push(hit);
          troops.set(hit.targeterId, after);
        }
      }
      const standing = sumOf(left, (unit) => troops.get(unit[PropType.SPRITE_ID]) ?? 0);
      expect(faults).toEqual([]);
      // The armies here have a `deadRate` of 0, so the wounded are all the losses and the dead
      // need not be subtracted.
      expect(standing).toBe(atkTroopsResult.totalSoldier - atkTroopsResult.hurtSoldier);
      expect(standing === 0).toBe(battleReport.result === WinLevel.LEFT_FAIL);
    }
  });
});
