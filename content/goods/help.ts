/*
 * Writes the help entries on the backpack and on using, recycling, identifying, wearing and
 * strengthening what is in it. Many of their figures are read from tables assembled here out of
 * the equipment and item content, so they follow the balance without being edited. The lookups run
 * once, when the module loads.
 */
import { ItemQuality } from '@/runtime/config/CommonEnum';
import { paresGameGoods } from '@/runtime/rules/goods';
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, percent, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import equipment from './equipment';
import items from './items';

const JAW = 1101;

const tables = assemble({ equipment, items });
const jaw = known(tables.itemCfg[JAW]);
/**
 * All tiers share the same ratios and chances, so any tier's top level would do: 30000 and 3000
 * per ten thousand come to 300% and 30%.
 */
const lastStep = known(tables.equipStrengthenCfg.at(-1));
/**
 * Steps without risk have an empty protectCost, so the first match is level 6 of tier 1, shown as
 * +6.
 */
const firstRiskyStep = known(tables.equipStrengthenCfg.find(({ protectCost }) => protectCost !== ''));
const protection = known(tables.itemCfg[known(paresGameGoods(firstRiskyStep.protectCost)[0]).id]);
const protectionName = known(tables.textCfg[protection.name]).text;

function secondaryProps(quality: ItemQuality): string {
  const pieces = Object.values(tables.equipCfg).filter((piece) => piece.quality === quality);
  // The keys of extraPropNum are the possible counts and its values mere weights, so only the keys
  // matter here: epic pieces, with 1, 2 and 3, read as 1 to 3.
  const counts = pieces.flatMap(({ extraPropNum }) => Object.keys(extraPropNum).map(Number));
  return `${strong(Math.min(...counts))} 至 ${strong(Math.max(...counts))} 条`;
}

export default [
  entry(
    Help.Backpack,
    '背包',
    `得到的东西都收在背包里，分成三页：${link(Help.UsingItems, '物品')}、${link(Help.Recycling, '材料')}和${link(Help.Identifying, '装备')}。`,
    '点一件东西，右边会显示它的用途，以及现在能对它做什么。',
  ),
  entry(
    Help.UsingItems,
    '使用物品',
    `物品能换来资源、装备或${link(Help.Buffs, '增益')}。选中后点“使用”，数量多时可以“批量使用”；有些物品要达到一定等级才能用。`,
    '可以自选奖励的物品会整叠一次用完，每件都换成你选的那一项。',
  ),
  entry(
    Help.Recycling,
    '回收',
    `用不上的东西可以换成资源，比如一个${known(tables.textCfg[jaw.name]).text}能换 ${strong(amountIn(jaw.recoveryRewards))} 合金。`,
    '选中后点“回收”，定好数量再确认。回收之后不能撤销。',
  ),
  entry(
    Help.Identifying,
    '鉴定装备',
    `装备名字的颜色就是品质：白是C级，蓝是B级，紫是A级，金是S级。`,
    `B级及以上的装备藏有附加属性，要在${link(Help.Backpack, '背包')}里花${link(Help.Stores, '能源')}鉴定才会揭晓，每件只鉴定一次。`,
    `附加属性是随机的：B级 ${secondaryProps(ItemQuality.RARE)}，A级 ${secondaryProps(ItemQuality.EPIC)}，S级 ${secondaryProps(ItemQuality.LEGEND)}。`,
    `鉴定过的装备才能${link(Help.Equipment, '穿戴')}和${link(Help.Strengthening, '强化')}。`,
  ),
  entry(
    Help.Equipment,
    '穿戴装备',
    `装备的属性直接加在${link(Help.Crew, '船员')}身上。每人可以穿戴武器、防御、工程模组各一件，等级够了才穿得上。`,
    '在船员详情的“装备”页点一件闲置装备，再点身上的那件，就能并排比较。',
    '“交换”让两名船员一次互换全部装备，新人上阵时最省事。',
  ),
  entry(
    Help.Strengthening,
    '装备强化',
    `在装备舱花${link(Help.Stores, '合金和能源')}强化武器和防御模组，主属性最多提高 ${percent(lastStep.strengthenRatio / 10_000)}。强化等级不能超过装备舱的等级。`,
    `第一级必定成功，之后越来越难，最后一级的成功率是 ${percent(Number(lastStep.strengthenProbability[0]) / 10_000)}。失败也会消耗资源。`,
    `从 ${strong(`+${firstRiskyStep.strengthenLevel}`)} 起，失败还可能降低一级。勾选“强化保护”并付出${protectionName}，就不会降级。`,
  ),
  jumps({ 601: Help.Strengthening }),
].flat();
