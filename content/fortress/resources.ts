/*
 * Lays out the alloy and energy sites of the fortresses and the effects that can be chosen for a
 * collection. Three grades set the guards, cost, yield and extra finds; resourceRows applies them
 * to both ores and places the results on the sixteen cells. The two ores share one set of guards
 * per fortress. Set ids come from insideOf, so the fortress's own row and these tables agree.
 */
import { keyed, listed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';
import { enemyRows } from '@content/warroom/armies';
import { bounty } from '@content/warroom/curves';
import { heroExpOf } from '@content/warroom/rewards';
import { FORTRESSES } from '@content/world/atlas';
import type { FortressResourceRow, ResourceReserveRow } from '@/fortress/tables';
import { ActorStaticsType, FortressResBuffType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { HOUR, HOUR_MS, MINUTE } from '@/runtime/rules/time';
import { FIGHT_POINTERS, Find, foeOf, type Odds } from './fights';
import { insideOf, numberOf, sceneOf, type Fortress } from './inside';

/**
 * The help text quotes this too. Yield per minute is divided by it, so a longer collection brings
 * about the same total, only more slowly.
 */
export const COLLECT_HOURS = 4;
/**
 * Site names must stay below GUARDS_NAME, ten ids further on.
 */
const NAME_TEXTS = 9820020;
const GUARDS_NAME = 9820030;

/** `worth` is a whole collection, in bounties of a victory over its guards. */
// prettier-ignore
const GRADES: { stay: number; worth: number; orders: number; finds: Odds }[] = [
  { stay: 0.1, worth: 3, orders: 1, finds: [[Find.Claw, 60], [Find.Patch, 25], [Find.Sting, 15]] },
  { stay: 0.4, worth: 4, orders: 2, finds: [[Find.Sting, 40], [Find.GeneMaps, 35], [Find.Egg, 25]] },
  { stay: 0.8, worth: 5, orders: 3, finds: [[Find.Particles, 45], [Find.Egg, 45], [Find.Amber, 10]] },
];

/** By place: the richest lie in the middle. */
const GRADE_AT = [0, 1, 1, 0, 0, 1, 2, 2, 1, 0, 0, 0, 1, 1, 0, 0];

/**
 * `set` names the field of insideOf that holds the ore's set id, `art` goes into the picture's
 * name and `share` scales the yield. `names` runs parallel to GRADES, so a new grade needs a name
 * here for both ores.
 */
const ORES = [
  {
    lodeType: ActorStaticsType.ENERGY_COLLECT,
    set: 'energySet',
    art: 'energy',
    share: 0.6,
    names: ['能源晶苗', '能源晶簇', '能源晶塔'],
  },
  {
    lodeType: ActorStaticsType.ALLOY_COLLECT,
    set: 'alloySet',
    art: 'alloy',
    share: 1,
    names: ['合金矿苗', '合金矿层', '合金富矿'],
  },
] as const;

/**
 * A lode type owns three consecutive ids, one per grade. They do not depend on the fortress, so
 * the name texts are written once.
 */
const nameOf = (lodeType: number, grade: number) => NAME_TEXTS + GRADES.length * lodeType + grade;

function resourceRows(fortress: Fortress) {
  const number = numberOf(fortress);
  // Guards take serials 1 to 3 of the fortress's hundred, below the hunting groups, which start at
  // 10.
  const grades = GRADES.map((terms, grade) => ({ ...terms, guards: foeOf(fortress, 1 + grade, 'normal', terms.stay) }));
  const ores = ORES.flatMap(({ lodeType, set, art, share }) => {
    const setId = insideOf(fortress)[set];
    // Set 31 has sites 311 to 313. One digit is left for the grade, so ten grades would spill into
    // the next set.
    const idOf = (grade: number) => 10 * setId + grade + 1;
    // `amount` is the yield per minute: for a bounty of 1000, an alloy site of worth 4 gives 4000
    // over 240 minutes, rounded to 17. The rounding makes the whole collection 4080.
    const rows = grades.map(({ guards, worth, orders, finds }, grade): FortressResourceRow => ({
      id: idOf(grade),
      name: nameOf(lodeType, grade),
      level: number + grade,
      lodeType,
      amount: Math.round((bounty(guards.mile) * worth * share * MINUTE) / (COLLECT_HOURS * HOUR)),
      maxTime: COLLECT_HOURS * HOUR_MS,
      picture: `Fortress_res_${art}_0${grade + 1}`,
      monsterArmyId: guards.dungeonId,
      costMilitaryOrders: orders,
      scene: sceneOf(fortress),
      heroExp: heroExpOf(guards),
      dropRandom: JSON.stringify(finds),
    }));
    // GRADE_AT has one entry for each of the sixteen CELL_PLACES, in the same order, so cells 7
    // and 8 hold the richest sites. Change both lists together.
    const places = GRADE_AT.map((grade, place) => ({ id: setId, index: place + 1, mapLodeId: idOf(grade) }));
    return [keyed(ResTableNames.fortressResourceCfg, 'id', rows), listed(ResTableNames.resourceSetCfg, places)];
  });
  // The armies are added here, outside the loop over ores, since both ores point to the same
  // guards and would otherwise write them twice.
  return [...grades.flatMap(({ guards }) => enemyRows(guards, GUARDS_NAME)), ...ores];
}

/**
 * Texts and icon sit at fixed distances from the effect's id: id 1 means name 598001, icon 22001,
 * task text 9820901, description 598022 and calculation text 598028. The pictures and texts
 * exported below must keep to these distances.
 */
const effect = (id: FortressResBuffType, param: number): ResourceReserveRow => ({
  id,
  name: 598000 + id,
  param,
  iconid: 22000 + id,
  textidTask: 9820900 + id,
  textidDscr: 598021 + id,
  textidCalcu: 598027 + id,
});

/**
 * The calculation texts for speed and yield carry the slots {0} and {1}, a multiple and a
 * resulting figure; the shield's text has none. Keep slots and colour tags when rewording.
 */
export default [
  ...FORTRESSES.flatMap(resourceRows),
  ...ORES.flatMap(({ lodeType, names }) => names.map((name, grade) => texts({ [nameOf(lodeType, grade)]: name }))),
  keyed(ResTableNames.resourceReserveCfg, 'id', [
    effect(FortressResBuffType.SPEED_PROMOTE, 5000),
    effect(FortressResBuffType.REWARD_PROMOTE, 10000),
    effect(FortressResBuffType.PROTECT, 10000),
  ]),
  pictures({
    22001: 'DailyActivity_icon_yejinrunhua',
    22002: 'DailyActivity_icon_danshitance',
    22003: 'DailyActivity_icon_gongchenghudun',
  }),
  texts({
    [GUARDS_NAME]: '盘踞的虫群',
    598001: '液晶润滑',
    598002: '氮石探测',
    598003: '工程护盾',
    598022: '钻机全速运转，采集时间减半，收获不变。',
    598023: '探明更深的矿层，这次采集的产量翻倍。',
    598024: '在矿点上空张开护盾，别人无法抢夺。',
    9820901: '采集时间减半',
    9820902: '采集产量翻倍',
    9820903: '采集期间不会被人抢走',
    598028: '采集速度变为 <color=#17d7f4>{0}</color> 倍，还需 <color=#17d7f4>{1}</color> 即可完成。确定选择？',
    598029: '产量变为 <color=#17d7f4>{0}</color> 倍，达到 <color=#17d7f4>{1}</color>。确定选择？',
    598030: '采集结束之前，其他指挥官都不能攻击这处矿点。确定选择？',
  }),
  references(ResTableNames.resourceSetCfg, { mapLodeId: to.row(ResTableNames.fortressResourceCfg) }),
  references(ResTableNames.fortressResourceCfg, {
    ...FIGHT_POINTERS,
    name: to.text,
    picture: to.frame('Atlas/FortressItem'),
  }),
  references(ResTableNames.resourceReserveCfg, {
    name: to.text,
    iconid: to.pictureOf(to.frame('Atlas/DailyActivity')),
    textidTask: to.text,
    textidDscr: to.text,
    textidCalcu: to.text,
  }),
];
