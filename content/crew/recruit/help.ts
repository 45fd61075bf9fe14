/*
 * Writes the help entries on random, rank and limited recruiting. Prices, odds, waits and limits
 * are read from the assembled offer and counter tables, so the prose follows the content when it
 * changes. Some of these lookups go by position and rely on the order in which offers.ts lists its
 * rows.
 */
import { ActorCountType, HeroQuality, RecruitType, RewardType } from '@/runtime/config/CommonEnum';
import { paresGameGoods } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import { DAY, HOUR } from '@/runtime/rules/time';
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import counters from '@content/player/counters';
import offers from './offers';
import { BY_RANK, castMember } from './pools';

const { recruitCfg, recruitPoolCfg, actorCountCfg, constValueCfg } = assemble({ offers, counters });
/**
 * Relies on offers.ts listing the single pull before all other offers.
 */
const single = known(recruitCfg[0]);
const limited = recruitCfg.filter(({ recruitType }) => recruitType === RecruitType.PROMPT);
/**
 * The first limited offer is a squad and the last a visitor, because offers.ts spreads squads
 * before visitors. One of each can speak for its kind, since all squads share their terms and so
 * do all visitors.
 */
const [squad, visitor] = [known(limited[0]), known(limited.at(-1))];
/**
 * Only the ordinary pool counts here; the guarantee pools and the first pull's pool are left out
 * of the odds.
 */
const lots = recruitPoolCfg.filter(({ poolId }) => poolId === single.recruitPoolId);

const counter = (type: ActorCountType) => known(actorCountCfg[type]);

/**
 * Divides the weight of the lots holding a hero of this quality by the weight of the whole pool,
 * goods included. With 30 out of 600 it would print 5.0%.
 */
function odds(quality: HeroQuality): string {
  const hits = lots.filter(({ reward }) =>
    paresGameGoods(reward).some(({ type, id }) => type === RewardType.HERO && castMember(id).quality === quality),
  );
  const share = sumOf(hits, ({ weight }) => weight) / sumOf(lots, ({ weight }) => weight);
  return strong(`${(share * 100).toFixed(1)}%`);
}

/**
 * The stored discount of 50 is divided by 10 to read as 5折, half price. The free pulls of a squad
 * are its listed prices less the last one: four prices make three free pulls.
 */
export default [
  jumps({ 1501: Help.Recruiting }),
  entry(
    Help.Recruiting,
    '随机招募',
    `唤醒休眠舱，得到新${link(Help.Crew, '船员')}或物资。每次 ${strong(amountIn(single.cost))} ${link(Help.Gems, '蓝晶')}；单次招募先免费一次，再 ${strong(single.discount / 10)} 折一次，两者都在用掉 ${strong(counter(ActorCountType.RECRUIT_SINGLE_PUMPING_FREE_COUNT).recoveryTime / HOUR)} 小时后恢复。`,
    `S级船员 ${odds(HeroQuality.LEGEND)}，A级 ${odds(HeroQuality.EPIC)}，B级 ${odds(HeroQuality.RARE)}，C级 ${odds(HeroQuality.NORMAL)}，其余是物资。`,
    `连续 ${strong(counter(ActorCountType.NOT_HIT_AS_HERO_COUNT).maxCount)} 次没有A级或S级船员，下一次必有；连续 ${strong(counter(ActorCountType.NOT_HIT_S_HERO_COUNT).maxCount)} 次没有S级，下一次必是S级。`,
    `已在舰上的船员会转化为 ${strong(amountIn(constValueCfg.HeroDoubleGoods?.value))} 份同品质的基因液。`,
    `另外还有${link(Help.FixedRecruiting, '军衔招募')}和${link(Help.LimitedRecruiting, '限时招募')}。`,
  ),
  entry(
    Help.FixedRecruiting,
    '军衔招募',
    `有 ${strong(BY_RANK.length)} 名A级和S级船员只为军衔而来，别处招募不到。`,
    '军衔达到要求后随时可以招募，每人一次，不会过期。',
  ),
  entry(
    Help.LimitedRecruiting,
    '限时招募',
    `打赢${link(Help.WarRoom, '作战室')}的某些关卡后，会有一支小队前来联络，停留 ${strong(squad.timeLimit / HOUR)} 小时。每次必得其中一人，前 ${strong(paresGameGoods(squad.cost).length - 1)} 次免费，最多 ${strong(squad.limit)} 次。`,
    `${link(Help.Starship, '星舰')}升到某些等级时，会有船员独自请求登舰，不收蓝晶，等你 ${strong(visitor.timeLimit / DAY)} 天。`,
    '每次限时招募只来一回，过时不候。',
  ),
].flat();
