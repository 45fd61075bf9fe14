/*
 * Writes the help pages on training, gene optimization and gene breach. It assembles the growth
 * and college tables and reads the figures from their first, second and last rows, so the text
 * follows the tables. The wording still assumes a certain shape of the data, such as a price that
 * rises once a day.
 */
import { geneBounds } from '@/crew/rules/genes';
import { SEATS, SPECIAL_TRAINING_PRICE, trainingSeconds } from '@/crew/rules/training';
import { HOUR } from '@/runtime/rules/time';
import growth from '@content/crew/growth';
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, percent, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import levels from './levels';

const tables = assemble({ growth, levels });
/**
 * Object.values lists integer keys in ascending order, so the first and last rows are the lowest
 * and the highest level.
 */
const colleges = Object.values(tables.militaryCollegeCfg);
const [first, last] = [known(colleges[0]), known(colleges.at(-1))];
/**
 * Percentages become fractions here; the page shows the smallest and the largest, now 40% and 80%.
 */
const refunds = Object.values(tables.returnProportionCfg).map((row) => row.returnProportion / 100);
/**
 * The price of each optimization of the day, in order: 5, 5, 5, 10, 10, 10. The last index of the
 * first price plus one gives the 3 cheap ones, and the final entry is the price after them. A
 * third price in between would not be mentioned.
 */
const prices = Object.values(tables.geneOptimizeCfg).map((row) => amountIn(row.cost));
const genes = Object.values(tables.geneLevelCfg);
const [firstGene, secondGene, lastGene] = [known(genes[0]), known(genes[1]), known(genes.at(-1))];
/**
 * A bound is stored for each science, but all four are the same, so the first speaks for them. At
 * level 1 the page shows -5 and 12, at level 60 a best of 200.
 */
const bound = (text: string) => strong(known(Object.values(geneBounds(text))[0]));

export default [
  jumps({ 501: Help.Training, 502: Help.GeneOptimization, 503: Help.GeneBreach }),
  entry(
    Help.Training,
    '训练',
    `训练让船员不必出战就能得到${link(Help.CrewLevel, '经验')}。军事学院有 ${strong(SEATS.length)} 个席位，训练中的船员照常上阵。`,
    `一次训练花费能源和合金，历时 ${strong(trainingSeconds(tables) / HOUR)} 小时，学院 ${strong(first.level)} 级时给 ${strong(first.heroExp)} 经验，学院越高给得越多。${strong('集训')}另花蓝晶，经验是 ${strong(first.heroExpAssemble)} 倍。`,
    `${strong('特训')}用掉 ${strong(SPECIAL_TRAINING_PRICE.num)} 枚记忆芯片，立刻得到一次常规训练的经验，不影响正在进行的训练。`,
    `等不及可以用蓝晶立即完成。取消则没有经验，花费退还 ${percent(Math.min(...refunds))} 到 ${percent(Math.max(...refunds))}，越早取消退得越多。`,
  ),
  entry(
    Help.GeneOptimization,
    '基因优化',
    `基因给船员的${link(Help.Sciences, '四门学科')}各添一份加成。每次优化随机得到新的一组，绿色是提高，红色是降低；满意就替换，不满意就保留原有的。`,
    `学院 ${strong(first.level)} 级时，加成在 ${bound(first.geneOptimizeMin)} 到 ${bound(first.geneOptimizeMax)} 之间；${strong(last.level)} 级时最高可达 ${bound(last.geneOptimizeMax)}。`,
    `每天前 ${strong(prices.lastIndexOf(known(prices[0])) + 1)} 次各用 ${strong(known(prices[0]))} 份基因图谱，之后各用 ${strong(known(prices.at(-1)))} 份。四项之和最高的一组会被记下，随时可以免费恢复。`,
  ),
  entry(
    Help.GeneBreach,
    '基因突破',
    `船员练到${link(Help.CrewLevel, '等级上限')}后，要突破才能继续成长。每次突破，上限提高 ${strong(secondGene.heroLevelLimit - firstGene.heroLevelLimit)} 级，士兵等级提高 ${strong(firstGene.soldiersLevelUp)} 级，部队的攻防随之增强。`,
    `第一次突破需要船员 ${strong(firstGene.heroLevelLimit)} 级、军事学院 ${strong(secondGene.milicollegeLimit)} 级，以及 ${strong(amountIn(secondGene.cost))} 份与船员品质相应的基因液。`,
    `基因等级最高 ${strong(lastGene.geneLevel)} 级，那时船员可以升到 ${strong(lastGene.heroLevelLimit)} 级。`,
  ),
].flat();
