import type { LegionTechRow, LegionTechUpRow } from '@/legion/tables';
import { InteriorType, PropType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, pictures, texts, type Rows } from '@content/define';
import { references, to } from '@content/references';

interface Bonus {
  /** The text id of its name. */
  id: number;
  name: string;
  props: (InteriorType | PropType)[];
  /** A share is held in ten-thousandths and shown in percent. */
  isShare: boolean;
  valueAt(level: number): number;
}

type Technology = [name: string, legionLevel: number, firstFund: number, about: string, Bonus];

const FIRST_ID = 1001;
const TOP_LEVEL = 10;
const FIRST = { name: 36001, about: 36101, icon: 501, bonus: 9840100 };
/** What raising each level costs, in percent of the first. */
const FUNDS = [100, 130, 169, 219, 283, 367, 476, 618, 801, 1039];
/** The legion level that raising each level asks for at least. */
const LEGION_LEVELS = [1, 1, 1, 1, 1, 5, 5, 5, 6, 6, 6];

const I = InteriorType;
const P = PropType;

const steady =
  (isShare: boolean) =>
  (id: number, name: string, step: number, ...props: Bonus['props']): Bonus => ({
    id: FIRST.bonus + id,
    name,
    props,
    isShare,
    valueAt: (level) => step * level,
  });
const [share, points] = [steady(true), steady(false)];

const MORE_TROOPS: Bonus = {
  id: 110,
  name: '兵力上限',
  props: [P.TROOPS_MAX],
  isShare: false,
  valueAt: (level) => [0, 30, 45, 60, 75, 90, 105, 120, 135, 150, 180][level] ?? 0,
};

// prettier-ignore
const TECHNOLOGIES: Technology[] = [
  ['联合征兵', 1, 10000, '各舰的新兵一起受训，一起分配。每名船员都能多带些人。', MORE_TROOPS],
  ['矿图共享', 1, 8000, '谁探到了好矿，全军团的钻头都知道该往哪儿下。', share(2, '采集速度', 200, I.RESOURCE_COLLECT_UP)],
  ['协同护盾', 2, 12000, '把各舰的护盾调到同一个频率，缝隙就不见了。', share(3, '全体防御', 60, P.KINETIC_DEFENSE_PER, P.ENERGY_DEFENSE_PER)],
  ['猎虫手册', 2, 12000, '每一页都是某位战友用伤疤换来的。', share(4, '暴击率', 40, P.KINETIC_CRIT)],
  ['统一采购', 1, 8000, '五十艘船一起去讲价，商人总得让一步。', share(5, '合金与能源产量', 150, I.RESOURCES_OUT_PUT)],
  ['工程互助', 3, 14000, '哪艘船在动工，别的船就把最好的焊工借过去。', share(6, '建造速度', 100, I.BUILD_SPEED)],
  ['军团战旗', 3, 16000, '只要还看得见那面旗，就没有人会后退。', share(7, '全体攻击', 50, P.KINETIC_ATTACK_PER, P.ENERGY_ATTACK_PER, P.PSIONIC_ATTACK_PER)],
  ['联运船队', 2, 9000, '放不下的物资，先寄存在军团的货船上。', points(8, '仓库容量', 20000, I.CAPACITY)],
  ['轮值制度', 4, 16000, '今夜有别的舰长替你盯着雷达，去睡吧。', points(9, '体力上限', 2, I.PHYSICAL_MAX)],
  ['联合实验室', 4, 16000, '同一个实验，再也不用在五十艘船上各失败一次。', share(10, '研究速度', 100, I.DEVELOPMENT_SPEED)],
  ['快速反应', 5, 20000, '出击申请不必再等舰队司令部批复。', points(11, '军令上限', 1, I.MILITARY_ORDER_MAX)],
  ['共绘星图', 5, 18000, '每一架没回来的无人机，都在图上留下了一个标记。', share(12, '探索成功率', 50, I.EXPLORE_TASK_SUCCESS_INCREASE)],
];

function rowsOf([name, legionLevel, firstFund, about, bonus]: Technology, index: number): Rows[] {
  const technologyId = FIRST_ID + index;
  const row: LegionTechRow = {
    technologyId,
    name: FIRST.name + index,
    description: FIRST.about + index,
    icon: FIRST.icon + index,
    initLevel: 0,
    maxLv: TOP_LEVEL,
  };
  const levels = LEGION_LEVELS.map((asked, level): LegionTechUpRow => {
    const value = bonus.valueAt(level);
    const fund = FUNDS[level];
    return {
      id: technologyId * 100 + level,
      technologyId,
      level,
      nextLevelNeedLegionFund: fund ? Math.round((firstFund * fund) / 10000) * 100 : -1,
      nextLevelNeedLegionLevel: Math.max(legionLevel, asked),
      basicProperty: { [bonus.id]: bonus.isShare ? `${value / 100}%` : String(value) },
      props: Object.fromEntries(bonus.props.map((prop) => [prop, value])),
    };
  });
  return [
    keyed(ResTableNames.legionTechCfg, 'technologyId', [row]),
    keyed(ResTableNames.legionTechUpCfg, 'id', levels),
    texts({ [row.name]: name, [row.description]: about, [bonus.id]: bonus.name }),
    pictures({ [row.icon]: `icon_tech_legion_${String(index + 1).padStart(2, '0')}` }),
  ];
}

export default [
  ...TECHNOLOGIES.flatMap(rowsOf),
  references(ResTableNames.legionTechCfg, {
    name: to.text,
    description: to.text,
    icon: to.pictureOf(to.frame('Atlas/Technology')),
  }),
];
