/*
 * Writes the in-game help for the world map, the lodes and the fortress cores. Limits come from
 * the assembled map tables and durations from the rules for holdings, so the numbers in the text
 * follow the values they describe.
 */
import { numberOf } from '@/runtime/rules/lookUps';
import { HOUR } from '@/runtime/rules/time';
import { COUNTERATTACK, LODE_TENURE, MENDING, PROTECTION, REBUILDING } from '@/world/rules/holdings';
import { WorldText } from '@/world/WorldText';
import { texts, titled } from '@content/define';
import { Help } from '@content/help/Help';
import { entry, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import map from './map';

/**
 * Assembles only the map content, so `constant` can quote just the keys defined there, such as
 * `SignNumMax`.
 */
const tables = assemble({ map });
const constant = (key: string) => strong(numberOf(tables, key));
/**
 * Durations are kept in seconds; one that is no whole number of hours would show a fraction.
 */
const hours = (seconds: number) => `${strong(seconds / HOUR)} 小时`;

/**
 * These paragraphs appear twice, in the help entry and in the titled text `AboutLodes`, so an edit
 * here changes both. `CORES` is shared in the same way.
 */
const LODES = [
  '矿脉属于军团。占领期间，每位成员的合金或能源产量都会提高，军团还能得到资金。',
  '要夺取矿脉，须由军团长宣战；军团等级要够，附近的要塞也要有一座在人类手中。',
  `每次占领持续 ${hours(LODE_TENURE)}，头 ${hours(PROTECTION.lode)}受到保护。一个军团至多同时占领 ${constant('LodeMaxNumForLegion')} 处。`,
];

const CORES = [
  '打空核心的耐久，要塞就归你的军团：成员的要塞加成翻倍，军团还能得到资金。',
  `军团长可以花费军团资金，向与自己所在要塞相邻的要塞宣战。同一座要塞至多有 ${constant('FortressWarNumMax')} 个军团同时宣战。`,
  `核心 ${hours(MENDING)}没有再受损就会修复。易主的要塞受保护 ${hours(PROTECTION.fortress)}，核心在 ${hours(REBUILDING)}后重建完成。`,
];

export default [
  entry(
    Help.WorldMap,
    '世界地图',
    '拖动地图巡视战区：人类据守西方，虫族盘踞东方。星舰等级越高，开放的星域越多。插着旗帜的，是你所在的要塞。',
    `领航员画惯了星图，把地面上的据点也画进了星空：要塞是行星，${link(Help.Lodes, '矿脉')}是小行星，哨站是空间站。`,
    `要塞可以居住、采集和狩猎；哨站要靠${link(Help.CampWars, '阵营战争')}收复，${hours(COUNTERATTACK)}后又会被虫族的援军夺走。`,
    '点一个地点，查看它的归属和状态。罩着护盾的地方不能进攻，挂着双剑的地方正在交战。',
    `常去的地点可以标记下来，至多 ${constant('SignNumMax')} 个，再从右侧的“标记”一键前往。`,
  ),
  entry(Help.Lodes, '矿脉', ...LODES, `怎样作战，见${link(Help.LegionWars, '军团战争')}。`),
  entry(Help.FortressCores, '要塞核心', ...CORES, `怎样作战，见${link(Help.LegionWars, '军团战争')}。`),
  texts({
    [WorldText.AboutLodes]: titled('矿脉', ...LODES),
    [WorldText.AboutCores]: titled('要塞核心', ...CORES),
  }),
].flat();
