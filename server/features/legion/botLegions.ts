/*
 * Founds the legions led by bots and gives them levels, funds, members and a short log, so that
 * they look lived in. The bots are put in order and split into crews, with the first ones as
 * leaders, and the place of a crew then decides its banner, level, badge and way of joining. The
 * random values come from one dice with a fixed seed, passed along from step to step. A check of
 * the legions' id counter makes repeated calls harmless.
 */
import type { LegionTrackInfo } from '@/legion/messages';
import { LegionJoinType, LegionPositionType, LegionTrackType } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { pickOne } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { DAY_MS, feature, type Step } from '@server/core';
import { botCards } from '@server/features/people/bots';
import type { Card } from '@server/features/people/people';
import { LEGION_IDS, newLegion, openingLevel, seat, type Legion } from './Legion';

/** The strongest first. */
// prettier-ignore
const BANNERS: [code: string, name: string, slogan: string, notice: string][] = [
  ['DWN', 'Dawn Patrol', '我们负责把天叫亮。', '集结的时候，频道里会喊三遍。\n喊到第三遍还没来的，请全团吃早饭。'],
  ['ANV', 'Iron Anvil', '虫群是锤，我们是砧。看谁先裂。', '军团战术由军团长选，个人战术自己挑，别空着。\n打输了先看回放，不许先吵架。'],
  ['LTH', 'Lighthouse', '迷航的船，朝有光的地方来。', '新人别怕问，老人别嫌烦。\n迷路了就在频道里报个坐标，有人去接。'],
  ['NOV', 'Nova Guard', '要么不出手，出手就照亮半个星系。', '只打硬仗，不打嘴仗。\n宣战之后早点加入，名单满了就等下一场。'],
  ['7TH', 'Seventh Fleet', '前六支舰队没回来，我们替他们走完。', '每晚点名，先点前六支舰队，再点我们自己。\n缺席的补一句理由，“困”也算。'],
  ['TEA', 'Tea at Dusk', '仗要打，茶也要趁热喝。', '下午四点一壶，晚上八点一壶，等水开的时候做军团任务。\n茶杯自带，饼干管够。'],
  ['ORE', 'Deep Miners', '矿脉在哪，家就在哪。', '矿脉有期限，到期那天请醒着。\n贡献攒够了就去商店，每周一补货。'],
  ['WLF', 'Grey Wolves', '从不单独狩猎。', '虫巢只组队打，落单的不许逞能。\n有人喊集合，看见的先应一声。'],
  ['ARK', 'Last Ark', '船上的每个人都要到岸。', '仗可以输，人要一起回来。\n船漏了先修船，军团任务明天还有。'],
  ['EMB', 'Embers', '只要还剩一点火星。', '人不多，所以每一个都要紧。\n想歇几天就说一声，位置给你留着。'],
  ['CAT', 'Ship Cats', '九条命，够用到天亮。', '开会时间：没有。\n午睡时间：正午到日落。有急事请摇罐头。'],
  ['PLR', 'Polaris', '方向对了，慢一点没关系。', '资金先研究科技，下一项研究什么，周一在频道里商量。\n走得慢的不催，走错方向的会喊。'],
  ['RST', 'Rust and Glory', '船是旧的，炮是热的。', '不比谁的船新，只比谁的船还在飞。\n掉了漆的地方别补，那是履历。'],
  ['OWL', 'Night Owls', '夜班专用军团，白天请留言。', '活动时间：晚十点到凌晨两点。\n白天进门请轻一点，军团长在补觉。'],
  ['TID', 'Red Tide', '一浪不够，就再来一浪。', '每天把“狩猎”和“出击”的分数打满，其余随意。\n下一个阶段，也许就差你那一份。'],
  ['SKY', 'Far Sky', '总得有人去看看那边有什么。', '每搬进一座新要塞，记得讲讲那边的天是什么颜色。\n没人去过的地方，谁先到谁起外号。'],
  ['HEX', 'Hive Breakers', '专业拆巢，不留后患。', '承接：虫巢、首领、居住区的不速之客。\n不承接：你家厨房的蟑螂。'],
  ['BRD', 'Homing Birds', '飞得再远，也记得回来的路。', '出远门的说去哪儿，回来的报平安。\n周日晚上一起吃饭，人不到，打个招呼也行。'],
  ['ZEN', 'Quiet Orbit', '不催不卷，上线随缘。', '不打卡，不排名，不问“在吗”。\n上线了就做两项任务，忘了也没关系。'],
  ['FOX', 'Snow Fox', '打得过就打，打不过就绕到后面打。', '正面打不过的，把战报发到频道，一起想歪主意。\n主意够歪的，升精英。'],
  ['404', 'Signal Lost', '联系不上我们的时候，我们多半在赢。', '公告已送达。\n没有看到这条公告的，请回复“没有看到”。'],
  ['POT', 'Hot Pot', '没有什么是一顿火锅解决不了的。', '入团第一件事：报忌口。\n第二件事：军团任务。第三件事：抢毛肚。'],
  ['ECO', 'Echo Company', '你喊一声，总有人应。', '探索缺支援就喊，精英以上都能搭把手。\n没人应就再喊一声，我们可能在戴耳机。'],
  ['BLT', 'Loose Bolts', '少几颗螺丝，照样能飞。', '捡到螺丝请交给轮机舱，不要自己装回去。\n上次装回去的那颗，到现在还在响。'],
  ['MTH', 'Moths', '哪里有火光，就往哪里去。', '哪里起火，就在频道里喊哪里。\n围观的请顺手带一支部队。'],
  ['SLT', 'Salt Fish', '咸鱼也有翻身的一天。', '征兵和采集，躺着也能得分。\n翻身定在周末：双倍采集，记得起来。'],
  ['KIT', 'Paper Kites', '线的那头是地球。', '每人写一句给地球的话，月底抄进航海日志。\n不知道写什么，就写今天吃了什么。'],
  ['LMP', 'Lamplighters', '一盏一盏，把长夜点完。', '每打通一章，在频道里说一声“亮了”。\n已经亮了很多盏，欢迎来添一盏。'],
  ['NEW', 'First Voyage', '都是新手，一起慢慢来。', '没有笨问题，只有没问出口的问题。\n先升星舰，别的边打边学。'],
  ['DST', 'Stardust', '我们很小，但到处都是。', '来的欢迎，走的不拦。\n贡献带得走，商店带不走，走之前记得花。'],
];

const { LEADER, DEPUTY, COMMANDER, ELITE, MEMBER } = LegionPositionType;
/**
 * By index in the crew, whose first is the leader. From the sixth on there is no entry and the bot
 * becomes a plain MEMBER.
 */
const POSITIONS_BY_STRENGTH = [LEADER, DEPUTY, COMMANDER, ELITE, ELITE];
const PLAYERS_BADGES = 10;
/**
 * Six levels of five legions make room for exactly the 30 banners: places 0 to 4 get level 6,
 * places 25 to 29 level 1. A 31st banner would fall to level 0.
 */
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
  // Everything draws from this one sequence, so a draw added or moved changes all the values after
  // it.
  const random = () => dice.next();
  const least = openingLevel(step);
  // The index is the place in the full list, before any are left out, so bots 0, 4, 8 and so on
  // stay free. The order is then reversed, which puts the last of the list first.
  const joiners = botCards(step)
    .filter(({ level }, index) => level >= least && index % FREE_EVERY !== 0)
    .reverse();
  // The first 30 lead a crew each; with fewer bots there are fewer legions. The others are spread
  // by draws raised to 1.4, which lean towards 0: 0.5 becomes about 0.38.
  const crews = joiners.slice(0, BANNERS.length).map((leader) => [leader]);
  // The better a legion, the more come to it.
  for (const card of joiners.slice(BANNERS.length)) pickOne(crews, () => random() ** 1.4).push(card);
  for (const [place, crew] of crews.entries()) writeHistory(step, raiseBanner(step, place, crew, random), crew, random);
}

function raiseBanner(step: Step, place: number, crew: readonly Card[], random: () => number): Legion {
  const [codeName, name, declaration, notice] = required(BANNERS[place], `banner ${place}`);
  // Of the first six places, 1, 2 and 5 let anyone in, while 0, 3 and 4 ask for an application and
  // so become the choosy ones.
  const joinType = place % 3 === 2 || place % 5 === 1 ? LegionJoinType.AUTO_JOIN : LegionJoinType.APPLY;
  // Steps of 3 around 10 badges: places 0 to 4 get 1, 4, 7, 10 and 3. As 3 and 10 share no factor,
  // ten places in a row get ten different badges.
  const founding = { codeName, name, declaration, joinType, badgeId: 1 + ((place * 3) % PLAYERS_BADGES) };
  const legion = newLegion(step, founding, required(crew[0], 'leader').uid);
  const isChoosy = place < CHOOSY.legions && joinType === LegionJoinType.APPLY;
  legion.level = TOP_LEVEL - Math.floor(place / LEGIONS_PER_LEVEL);
  const { exp } = required(step.tables.legionLevelCfg[legion.level], `legion level ${legion.level}`);
  // Falls with the place inside a level and stays short of the full amount. With an exp of 6000
  // and a draw of 0.5, the first of five gets 4500 and the last 500.
  legion.exp = Math.floor(
    (exp * (LEGIONS_PER_LEVEL - (place % LEGIONS_PER_LEVEL) - random())) / (LEGIONS_PER_LEVEL + 1),
  );
  // Between 4000 and 8000 for each level, so 24000 to 48000 at level 6.
  legion.fund = Math.round(legion.level * 4000 * (1 + random()));
  legion.leastLevel = isChoosy ? CHOOSY.level : 0;
  legion.notice = (isChoosy ? `只收星舰 ${CHOOSY.level} 级以上的指挥官。\n` : '') + notice;
  // seat returns the stored member, so setting the activity on it is enough. It is a multiple of
  // ten from 100 to 2090.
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
    // The founding is 4 days back for each level, 24 at level 6. With two arrivals, the first came
    // one to two days ago and the second within the last day, so the log stays in order of time
    // even at level 1.
    const daysAgo = index === 0 ? 4 * level : entries.length - index - random();
    step
      .records('legionTracks')
      .set(`${legionId}/${index + 1}`, { ...entry, time: Math.floor(step.now - daysAgo * DAY_MS) });
  }
}

export default feature({ world: { seed: { botLegions: foundBotLegions } } });
