/*
 * Turns two lists of bonuses, the daily ones and the novice privileges, into property rows with
 * captions. Both go through bonusRows, which numbers them by their position from a first id. The
 * daily buffs then get rows of their own that point back to those properties by the same position,
 * and the privileges are published as a constant listing their property ids. Reordering either
 * list therefore changes which id stands for which bonus.
 */
import type { ActivityBuffRow } from '@/activity/buff/tables';
import type { PropertyRow } from '@/player/tables';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { InteriorType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { constants, keyed, texts, type Rows } from '@content/define';
import { buffIcon } from '@content/player/properties';
import { references, to } from '@content/references';

/**
 * These are the text ids of two activity names in activities.ts, reused as the names of the
 * properties each activity grants.
 */
const [NOVICE_PRIVILEGES, DAILY_BUFF] = [592001, 592015];
const POINTS = 9004100;
/**
 * Captions are numbered from here. The task texts in plans.ts count up from 9861000, so the two
 * ranges stay apart while plan ids remain below 501.
 */
const WORDS = 9861500;
const [DAILY, NOVICE] = [500001, 500101];

const { SingleNumber, ExtremeRatio } = PropValueShowType;
const I = InteriorType;

/** What it raises and by how much, its icon, and its name in a few words. */
type Bonus = readonly [prop: InteriorType, valueType: PropValueShowType, value: number, icon: number, words: string];

// prettier-ignore
const BUFFS: { bonus: Bonus; before: string; now: string }[] = [
  {
    bonus: [I.ALLOY_OUT_PUT_SPEED, ExtremeRatio, 3000, 14, '合金产量'],
    before: '轮机组正在给熔炉换衬里。等炉温升上来，今天的合金会比平时多出一截。',
    now: '熔炉开到了最大，合金正一炉接一炉地出。趁今天把仓库填满，大工程就等得起。',
  },
  {
    bonus: [I.ENERGY_OUT_PUT_SPEED, ExtremeRatio, 3000, 4, '能源产量'],
    before: '反应堆正在预热，工程师们已经戴上了护目镜。今天的能源管够。',
    now: '反应堆满功率运转，全舰灯火通明。训练、征兵、研究，今天都不必省着来。',
  },
  {
    bonus: [I.DEVELOPMENT_SPEED, ExtremeRatio, 2000, 17, '研究速度'],
    before: '科研中心在调校仪器，走廊里贴着“请勿喧哗”。灵感很快就到。',
    now: '实验室整夜亮着灯，今天开始的研究都会提前得出结论。',
  },
  {
    bonus: [I.BUILD_SPEED, ExtremeRatio, 2000, 16, '建造速度'],
    before: '船坞的龙门架正在就位，工程队两班并作一班。今天动工最划算。',
    now: '工程队全员上岗，今天开工的设施都完工得更早。先把最费时的那座排上。',
  },
  {
    bonus: [I.EQUIP_STRENGTHEN_SUCCESS_UP, ExtremeRatio, 500, 1, '强化成功率'],
    before: '装备舱的老师傅今天当班，正在一把一把地挑锤子。想强化的装备先备好。',
    now: '老师傅说今天手感好，锤锤到位。强化装备比平时更容易成功。',
  },
];

// prettier-ignore
const PRIVILEGES: Bonus[] = [
  [I.BUILD_SPEED, ExtremeRatio, 2000, 16, '建造速度'],
  [I.DEVELOPMENT_SPEED, ExtremeRatio, 2000, 17, '研究速度'],
  [I.RESOURCES_OUT_PUT, ExtremeRatio, 2000, 18, '合金与能源产量'],
  [I.PHYSICAL_MAX, SingleNumber, 20, 3, '体力上限'],
];

/**
 * Returns one table part with all the property rows, followed by one text part for each caption.
 * Only SingleNumber values get a unit; ratios carry 0.
 */
function bonusRows(bonuses: readonly Bonus[], name: number, firstId: number): Rows[] {
  const rows = bonuses.map(([propId, valueType, value, icon, words], index) => {
    // The last three digits of firstId keep the two lists apart: the daily captions start at
    // 9861500 + 1 = 9861501, the privileges' at 9861500 + 101 = 9861601.
    const [id, desc] = [firstId + index, WORDS + (firstId % 1000) + index];
    const row: PropertyRow = {
      id,
      propId,
      valueType,
      value,
      icon: buffIcon(icon),
      name,
      desc,
      unit: valueType === SingleNumber ? POINTS : 0,
    };
    return { row, caption: texts({ [desc]: words }) };
  });
  return [
    keyed(
      ResTableNames.propertyCfg,
      'id',
      rows.map(({ row }) => row),
    ),
    ...rows.map(({ caption }) => caption),
  ];
}

const buffs = BUFFS.map(({ before, now }, index) => {
  const activityBuffId = index + 1;
  // Five buffs fill 594001 to 594005 and 594006 to 594010 exactly. A sixth would take 594006 for
  // its description, which already belongs to the first buff's foreshow, so the second base must
  // move first.
  const [description, foreshow] = [594000 + activityBuffId, 594005 + activityBuffId];
  const row: ActivityBuffRow = {
    activityBuffId,
    propertyId: [DAILY + index],
    description,
    foreshow,
    image: 17009 + activityBuffId,
  };
  return { row, captions: texts({ [description]: before, [foreshow]: now }) };
});

/**
 * The daily bonuses must be passed in the order of BUFFS with DAILY as first id, since each buff
 * row refers to DAILY + index. The constant NovicePrivileges becomes the string
 * "[500101,500102,500103,500104]".
 */
export default [
  ...bonusRows(
    BUFFS.map(({ bonus }) => bonus),
    DAILY_BUFF,
    DAILY,
  ),
  ...bonusRows(PRIVILEGES, NOVICE_PRIVILEGES, NOVICE),
  constants({ NovicePrivileges: JSON.stringify(PRIVILEGES.map((_, index) => NOVICE + index)) }),
  keyed(
    ResTableNames.activityBuffCfg,
    'activityBuffId',
    buffs.map(({ row }) => row),
  ),
  ...buffs.map(({ captions }) => captions),
  references(ResTableNames.activityBuffCfg, {
    propertyId: to.row(ResTableNames.propertyCfg),
    description: to.text,
    foreshow: to.text,
    image: to.pictureOf(to.asset()),
  }),
];
