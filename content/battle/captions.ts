import { texts } from '@content/define';
import { BattleText } from '@/battle/BattleText';

export default [
  texts({
    [BattleText.FacilityLocked]: { title: '设施尚未建成', text: '需要先修复「{0}」，现在前往？' },
    [BattleText.Round]: '回合',
    [BattleText.Skip]: '跳过',
    [BattleText.Replay]: '回放',
    [BattleText.Rewards]: '战利品',
    [BattleText.ToEquipmentRoom]: '强化装备',
    [BattleText.ToOptimisation]: '优化基因',
    [BattleText.ToTraining]: '训练船员',
    [BattleText.Victory]: '胜利',
    [BattleText.Defeat]: '失败',
    [BattleText.Draw]: '平局',
    [BattleText.GrowStronger]: '调整站位、补满兵力，或让部队变得更强',
    [BattleText.Experience]: '船员经验',
  }),
];
