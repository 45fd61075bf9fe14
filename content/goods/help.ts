import { ItemQuality } from '@/runtime/config/CommonEnum';
import { Help } from '@content/help/Help';
import { amountIn, entry, known, link, notYet, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import equipment from './equipment';
import items from './items';

const JAW = 1101;

const tables = assemble({ equipment, items });
const jaw = known(tables.itemCfg[JAW]);

function secondaryProps(quality: ItemQuality): string {
  const pieces = Object.values(tables.equipCfg).filter((piece) => piece.quality === quality);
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
    `稀有及以上品质的装备藏有附加属性，要在${link(Help.Backpack, '背包')}里花${link(Help.Stores, '能源')}鉴定才会揭晓，每件只鉴定一次。`,
    `附加属性是随机的：稀有 ${secondaryProps(ItemQuality.RARE)}，史诗 ${secondaryProps(ItemQuality.EPIC)}，传奇 ${secondaryProps(ItemQuality.LEGEND)}。`,
    notYet('穿戴和强化装备'),
  ),
].flat();
