import { buffRows, describeBuff, toSkillIcon, type BuffName } from '@content/battle/buffs';
import { listed, texts } from '@content/define';
import { references, to } from '@content/references';
import type { OutBattleSkillRow } from '@/player/tables';
import { OutBattleSkillType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo } from '@/runtime/rules/lists';

const { LEGION_WAR, LEGION_WAR_ACTOR, CAMP_WAR_ACTOR } = OutBattleSkillType;

/** Of names, descriptions and buffs alike. */
const IDS = 9848000;

export const SKILL_COST = '[[1,2,10]]';

/** In percent, by the level to reach. */
export const CHANCES = [100, 90, 85, 80, 70, 65, 60, 50, 45, 40];

/** A skill's id is its place here, from 1. `step` is what each level adds. */
const SKILLS: [OutBattleSkillType, name: string, icon: number, BuffName, step: number][] = [
  [LEGION_WAR, '全军突击', 2, 'attackUp', 0.02],
  [LEGION_WAR, '钢铁阵线', 1, 'defenceUp', 0.03],
  [LEGION_WAR_ACTOR, '火力全开', 5, 'attackUp', 0.03],
  [LEGION_WAR_ACTOR, '规避机动', 3, 'defenceUp', 0.04],
  [LEGION_WAR_ACTOR, '偏转力场', 4, 'shield', 0.02],
  [CAMP_WAR_ACTOR, '精确制导', 6, 'attackUp', 0.03],
  [CAMP_WAR_ACTOR, '以逸待劳', 7, 'defenceUp', 0.04],
  [CAMP_WAR_ACTOR, '众志成城', 8, 'shield', 0.02],
];

const rows = SKILLS.flatMap(([type, name, icon, buff, step], index) => {
  const id = index + 1;
  const nameId = IDS + 100 * id;
  const levels = oneTo(CHANCES.length).flatMap((level) => {
    const spec = { name: buff, amount: step * level, turns: 0 };
    const row: OutBattleSkillRow = {
      type,
      id,
      level,
      name: nameId,
      desc: nameId + level,
      icon: `skill_command_0${icon}`,
      buffId: nameId + level,
      cost: SKILL_COST,
      probability: [String(CHANCES[level - 1]), '100'],
    };
    return [
      listed(ResTableNames.outBattleSkillCfg, [row]),
      listed(ResTableNames.buffCfg, buffRows(row.buffId, spec)),
      texts({ [row.desc]: `每场对决中，${type === LEGION_WAR ? '全体成员' : ''}${describeBuff(spec)}` }),
    ];
  });
  return [texts({ [nameId]: name }), ...levels];
});

export default [
  ...rows,
  references(ResTableNames.outBattleSkillCfg, {
    name: to.text,
    desc: to.text,
    icon: toSkillIcon,
    buffId: to.row(ResTableNames.buffCfg, 'buffId'),
    cost: to.goods,
  }),
];
