/*
 * Checks `generateTeamBattle`, in which teams send members into duels on lines until a side runs
 * out. `armyOf` makes armies whose troops settle each duel, and `course` condenses a report into a
 * short string, so whole battles can be compared with one line of text. Other tests play a report
 * back duel by duel to see that ids, losses and results agree, or check the balance and a stored
 * sample from the content.
 */
import { expect, test } from 'vitest';
import { uidOf } from '@/battle/rules/teams';
import type { TeamBattleReport } from '@/battle/team/messages';
import { BattleCamp, BattleType, HurtType, PropType, WinLevel } from '@/runtime/config/CommonEnum';
import { oneTo, sumOf } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { loadContent } from '@content/load';
import { monsterArmy, monsterTeam, plainArmy, type Army } from './armies';
import type { OpeningBuff } from './Battle';
import { generateTeamBattle } from './generateTeamBattle';

const tables = await loadContent();
const { LEFT_VICTORY, LEFT_FAIL, DRAW } = WinLevel;

/**
 * Factors on the usual troops. An idle army is as large as a weak one but never hits, and an
 * absent one has no hero at all.
 */
const SIZES = { giant: 1000, strong: 3, weak: 1, idle: 1, absent: 0 };
type Kind = keyof typeof SIZES;

/** One hero, whose troops decide every duel. An idle one never hits. */
function armyOf(kind: Kind, uid: number): Army {
  const army = plainArmy(tables, { uid, name: kind, level: 10 }, kind === 'absent' ? [] : [1005]);
  for (const fighter of army.fighters) {
    // With both skills at 0 the hero only has its plain attack. The maximum set below grows with
    // the troops, so every army starts at full strength.
    fighter.hero = { ...fighter.hero, atkType: HurtType.KINETIC, skillId1: 0, skillId2: 0 };
    fighter.troops *= SIZES[kind];
    fighter.props[PropType.TROOPS_MAX] = fighter.troops;
    fighter.props[PropType.KINETIC_HIT] = kind === 'idle' ? 0 : 20_000;
  }
  return army;
}

const fight = (left: Army[], right: Army[], seed = 1, openingBuffs?: OpeningBuff[]) =>
  generateTeamBattle(tables, {
    battleType: BattleType.DUNGEON_TEAM,
    seed,
    openingBuffs,
    left: { name: '左', armies: left },
    right: { name: '右', armies: right },
  }).battleReport;

/** Line, left uid, right uid; then the winner's streak, and whether he goes back (<) or leaves for good (!). */
const course = ({ battles }: TeamBattleReport) =>
  battles.map(({ battlePair: { battleLine, leftUid, rightUid }, winCount, backSpriteId, winCampOutStage }) => {
    const leaving = winCampOutStage ? '!' : backSpriteId ? '<' : '';
    return `${battleLine}:${leftUid}-${rightUid} ${winCount}${leaving}`;
  });

const weak = (count: number) => oneTo(count).map((): Kind => 'weak');

test.each<[string, Kind[], Kind[], WinLevel, string]>([
  ['a winner stays while opponents wait', ['giant'], weak(3), LEFT_VICTORY, '1:1-11 1, 1:1-12 2, 1:1-13 3<'],
  ['the lines take turns', ['giant', 'giant'], weak(3), LEFT_VICTORY, '1:1-11 1, 2:2-12 1, 1:1-13 2<'],
  ['the two winners meet', ['giant', 'weak'], ['weak', 'strong'], LEFT_VICTORY, '1:1-11 1, 2:2-12 1<, 1:1-12 2<'],
  ['the cap ends a streak', ['giant'], weak(6), LEFT_FAIL, '1:1-11 1, 1:1-12 2, 1:1-13 3, 1:1-14 4, 1:1-15 5!'],
  [
    'the last enemy falls at the cap',
    ['giant'],
    weak(5),
    LEFT_VICTORY,
    '1:1-11 1, 1:1-12 2, 1:1-13 3, 1:1-14 4, 1:1-15 5!',
  ],
  ['a draw puts both out', ['idle'], ['idle', 'weak'], LEFT_FAIL, '1:1-11 0'],
  ['nobody is left', ['idle'], ['idle'], DRAW, '1:1-11 0'],
  ['a member without troops is never sent', ['absent', 'weak'], ['giant'], LEFT_FAIL, '1:2-11 1<'],
  ['nobody comes', [], [], DRAW, ''],
])('%s', (_, left, right, result, duels) => {
  // Left uids count from 1 and right ones from 11, so 1-13 is the first attacker against the third
  // defender. An absent member keeps its uid, which is why that case starts with 2-11.
  const team = (kinds: Kind[], first: number) => kinds.map((kind, index) => armyOf(kind, first + index));
  const report = fight(team(left, 1), team(right, 11));
  expect([report.result, course(report).join(', ')]).toEqual([result, duels]);
});

test.each(oneTo(8))('battle %i keeps its books: ids, troops from duel to duel, order and results', (seed) => {
  const crews = oneTo(4).map((uid) =>
    plainArmy(tables, { uid, name: '', level: 8 + 3 * uid }, [1001 + seed, 1010 + uid, 1022, 1030]),
  );
  const monsters = [116, 204, 204, 110, 204, 208].map((id) => monsterArmy(tables, id));
  // A deep copy, to show that a battle leaves the armies as they were. The same input must then
  // also give the same report again.
  const before = structuredClone([crews, monsters]);
  const report = fight(crews, monsters, seed);
  expect([crews, monsters]).toEqual(before);
  expect(fight(crews, monsters, seed)).toEqual(report);

  const members = [...report.campInfos[0].battleMembers, ...report.campInfos[1].battleMembers];
  const units = members.flatMap((member) => member.spriteInfoList);
  // Runs through all the duels without a reset, since a member takes his losses into the next one.
  // Its size also proves the unit ids unique, even with monster 204 fielded three times.
  const troops = new Map(units.map((unit) => [unit[PropType.SPRITE_ID], unit[PropType.TROOPS]]));
  expect([new Set(members.map(uidOf)).size, troops.size]).toEqual([members.length, units.length]);

  const lastDuel = new Map<number, number>();
  for (const { battleUuid, battlePair, preFinishUuids, roundList } of report.battles) {
    const uids = [battlePair.leftUid, battlePair.rightUid];
    // A duel names the previous duels of its two members, left before right. A newcomer adds
    // nothing: if only the left one has fought before, in duel 1, the list is [1].
    expect(preFinishUuids).toEqual(uids.flatMap((uid) => lastDuel.get(uid) ?? []));
    for (const uid of uids) lastDuel.set(uid, battleUuid);
    for (const { hurts, spriteProps } of roundList) {
      for (const camp of [BattleCamp.LEFT, BattleCamp.RIGHT]) {
        // Key 1 holds the id of the unit and 201 its troops after the round. The losses must be
        // taken before the map is updated below.
        const losses = spriteProps[camp].map(({ 1: id, 201: now }) => required(troops.get(id), 'unit') - now);
        // Healing doesn't offset losses: a unit that loses 50 beside one that gains 20 makes 50,
        // not 30.
        expect(hurts[camp]).toBe(sumOf(losses, (loss) => Math.max(loss, 0)));
        for (const { 1: id, 201: now } of spriteProps[camp]) troops.set(id, now);
      }
    }
  }
  const kills = { ...report.campResults[0].memberKills, ...report.campResults[1].memberKills };
  for (const member of members) {
    const { totalSoldier, hurtSoldier, deadSoldier } = required(kills[uidOf(member)], 'member');
    const left = sumOf(member.spriteInfoList, (unit) => troops.get(unit[PropType.SPRITE_ID]) ?? 0);
    expect(totalSoldier - hurtSoldier - deadSoldier).toBe(left);
  }
  // A draw has no winner, so the sum also requires that none of these duels is drawn.
  expect(sumOf(Object.values(kills), ({ winCount = 0 }) => winCount)).toBe(report.battles.length);
});

test('every duel begins with the opening buffs', () => {
  const { buffId } = required(
    tables.buffCfg.find(({ rule }) => rule === 'shield'),
    'shield',
  );
  const losses = (buffs?: OpeningBuff[]) =>
    fight([armyOf('strong', 1)], [armyOf('weak', 11), armyOf('weak', 12)], 1, buffs).battles.map(({ roundList }) =>
      sumOf(roundList, ({ hurts }) => hurts[0]),
    );
  const shielded = losses([{ camp: BattleCamp.LEFT, buffId }]);
  // The loss must be smaller in both duels, so the shield is given anew for the second. A missing
  // duel falls back to `loss`, which makes the comparison false.
  expect(losses().map((loss, duel) => loss > (shielded[duel] ?? loss))).toEqual([true, true]);
});

test('the sample battle has ten duels, a streak to the cap on line 2, and a last winner who goes back', () => {
  const { battleReport } = required(tables.battleTest[1], 'sample battle');
  // Cuts out the uids and leaves line and streak: `2:1-13 5!` becomes `2:5!`.
  const duels = course(battleReport).map((duel) => duel.replace(/:.* /, ':'));
  const on = (line: string) => duels.filter((duel) => duel.startsWith(line)).join(' ');
  expect([on('1'), on('2'), duels.at(-1)]).toEqual(['1:1 1:2 1:3 1:4', '2:1 2:2 2:3 2:4 2:5! 2:1<', '2:1<']);
});

test('a team dungeon is too much for one commander of its day, and not for six', () => {
  const { monsterForcesId, level } = required(Object.values(tables.monsterForcesCfg)[1], 'forces');
  const { armies } = monsterTeam(tables, monsterForcesId);
  const party = (size: number) =>
    oneTo(size).map((uid) => plainArmy(tables, { uid, name: '', level }, [1001, 1023, 1018, 1004, 1044]));
  // Party and monsters are the same in both runs except for the number of commanders, so only size
  // can turn the result.
  expect([1, 6].map((size) => fight(party(size), armies).result)).toEqual([LEFT_FAIL, LEFT_VICTORY]);
});
