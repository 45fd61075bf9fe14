import type { LegionTrackInfo } from '@/legion/messages';
import { LegionJoinType, LegionPositionType, LegionTrackType } from '@/runtime/config/CommonEnum';
import { pickOne } from '@/runtime/rules/lists';
import { Dice } from '@server/battle/Dice';
import { required } from '@server/battle/Rulebook';
import { DAY_MS, feature, type Step } from '@server/core';
import { botCards } from '@server/features/people/bots';
import type { Card } from '@server/features/people/people';
import { LEGION_IDS, newLegion, openingLevel, seat, type Legion } from './Legion';

/** The strongest first. */
const BANNERS: [code: string, name: string, slogan: string][] = [
  ['DWN', 'Dawn Patrol', '我们负责把天叫亮。'],
  ['ANV', 'Iron Anvil', '虫群是锤，我们是砧。看谁先裂。'],
  ['LTH', 'Lighthouse', '迷航的船，朝有光的地方来。'],
  ['NOV', 'Nova Guard', '要么不出手，出手就照亮半个星系。'],
  ['7TH', 'Seventh Fleet', '前六支舰队没回来，我们替他们走完。'],
  ['TEA', 'Tea at Dusk', '仗要打，茶也要趁热喝。'],
  ['ORE', 'Deep Miners', '矿脉在哪，家就在哪。'],
  ['WLF', 'Grey Wolves', '从不单独狩猎。'],
  ['ARK', 'Last Ark', '船上的每个人都要到岸。'],
  ['EMB', 'Embers', '只要还剩一点火星。'],
  ['CAT', 'Ship Cats', '九条命，够用到天亮。'],
  ['PLR', 'Polaris', '方向对了，慢一点没关系。'],
  ['RST', 'Rust and Glory', '船是旧的，炮是热的。'],
  ['OWL', 'Night Owls', '夜班专用军团，白天请留言。'],
  ['TID', 'Red Tide', '一浪不够，就再来一浪。'],
  ['SKY', 'Far Sky', '总得有人去看看那边有什么。'],
  ['HEX', 'Hive Breakers', '专业拆巢，不留后患。'],
  ['BRD', 'Homing Birds', '飞得再远，也记得回来的路。'],
  ['ZEN', 'Quiet Orbit', '不催不卷，上线随缘。'],
  ['FOX', 'Snow Fox', '打得过就打，打不过就绕到后面打。'],
  ['404', 'Signal Lost', '联系不上我们的时候，我们多半在赢。'],
  ['POT', 'Hot Pot', '没有什么是一顿火锅解决不了的。'],
  ['ECO', 'Echo Company', '你喊一声，总有人应。'],
  ['BLT', 'Loose Bolts', '少几颗螺丝，照样能飞。'],
  ['MTH', 'Moths', '哪里有火光，就往哪里去。'],
  ['SLT', 'Salt Fish', '咸鱼也有翻身的一天。'],
  ['KIT', 'Paper Kites', '线的那头是地球。'],
  ['LMP', 'Lamplighters', '一盏一盏，把长夜点完。'],
  ['NEW', 'First Voyage', '都是新手，一起慢慢来。'],
  ['DST', 'Stardust', '我们很小，但到处都是。'],
];

const NOTICES = [
  '每天记得做军团任务，阶段奖励人人有份。\n开战时间看军团频道。',
  '新来的先在频道里打个招呼。\n探索缺人支援，尽管叫上军官。',
  '资金优先研究科技，矿脉到期前半小时集合。',
  '没有硬性要求，上线了就顺手打两场。\n要离开几天的，说一声就好。',
];

const { LEADER, DEPUTY, COMMANDER, ELITE, MEMBER } = LegionPositionType;
const POSITIONS_BY_STRENGTH = [LEADER, DEPUTY, COMMANDER, ELITE, ELITE];
const PLAYERS_BADGES = 10;
const [TOP_LEVEL, LEGIONS_PER_LEVEL] = [6, 5];
/** Every fourth bot stays free, for the legions that people found. */
const FREE_EVERY = 4;
/** The best of those that review their applicants take veterans only. */
const CHOOSY = { legions: 6, level: 20 };

/**
 * Once, with dice of its own. Whoever looks a legion up calls it, since another feature's seed may ask before ours
 * has run.
 */
export function foundBotLegions(step: Step): void {
  if (step.records('counters').get(LEGION_IDS)) return;
  const dice = new Dice(BANNERS.length);
  const random = () => dice.next();
  const least = openingLevel(step);
  const joiners = botCards(step)
    .filter(({ level }, index) => level >= least && index % FREE_EVERY !== 0)
    .reverse();
  const crews = joiners.slice(0, BANNERS.length).map((leader) => [leader]);
  // The better a legion, the more come to it.
  for (const card of joiners.slice(BANNERS.length)) pickOne(crews, () => random() ** 1.4).push(card);
  for (const [place, crew] of crews.entries()) writeHistory(step, raiseBanner(step, place, crew, random), crew, random);
}

function raiseBanner(step: Step, place: number, crew: readonly Card[], random: () => number): Legion {
  const [codeName, name, declaration] = required(BANNERS[place], `banner ${place}`);
  const joinType = place % 3 === 2 || place % 5 === 1 ? LegionJoinType.AUTO_JOIN : LegionJoinType.APPLY;
  const founding = { codeName, name, declaration, joinType, badgeId: 1 + ((place * 3) % PLAYERS_BADGES) };
  const legion = newLegion(step, founding, required(crew[0], 'leader').uid);
  const isChoosy = place < CHOOSY.legions && joinType === LegionJoinType.APPLY;
  legion.level = TOP_LEVEL - Math.floor(place / LEGIONS_PER_LEVEL);
  const { exp } = required(step.tables.legionLevelCfg[legion.level], `legion level ${legion.level}`);
  legion.exp = Math.floor(
    (exp * (LEGIONS_PER_LEVEL - (place % LEGIONS_PER_LEVEL) - random())) / (LEGIONS_PER_LEVEL + 1),
  );
  legion.fund = Math.round(legion.level * 4000 * (1 + random()));
  legion.leastLevel = isChoosy ? CHOOSY.level : 0;
  legion.notice = (isChoosy ? `只收星舰 ${CHOOSY.level} 级以上的指挥官。\n` : '') + pickOne(NOTICES, random);
  for (const [index, { uid }] of crew.entries())
    seat(step, legion, uid, POSITIONS_BY_STRENGTH[index] ?? MEMBER).activity = 10 * Math.floor(10 + 200 * random());
  return legion;
}

/** The founding and the latest arrivals. */
function writeHistory(step: Step, { legionId, level }: Legion, crew: readonly Card[], random: () => number): void {
  const [leader, ...others] = crew.map(({ name }) => name);
  const entries: Omit<LegionTrackInfo, 'time'>[] = [
    { trackId: LegionTrackType.CREATE, args: [leader ?? ''] },
    ...others.slice(-2).map((name) => ({ trackId: LegionTrackType.MEMBER_JOIN, args: [name] })),
  ];
  for (const [index, entry] of entries.entries()) {
    const daysAgo = index === 0 ? 12 * level : entries.length - index - random();
    step
      .records('legionTracks')
      .set(`${legionId}/${index + 1}`, { ...entry, time: Math.floor(step.now - daysAgo * DAY_MS) });
  }
}

export default feature({ world: { seed: { botLegions: foundBotLegions } } });
