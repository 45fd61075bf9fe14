import { texts } from '@content/define';
import { BattleText } from '@/battle/BattleText';

export default [
  texts({
    [BattleText.FacilityLocked]: { title: '设施尚未建成', text: '需要先建成「{0}」，现在前往？' },
    [BattleText.Round]: '回合',
    [BattleText.Skip]: '跳过',
    [BattleText.Rewards]: '战利品',
    [BattleText.ToEquipmentRoom]: '强化装备',
    [BattleText.ToTraining]: '训练船员',
    [BattleText.Victory]: '胜利',
    [BattleText.Defeat]: '失败',
    [BattleText.Draw]: '平局',
    [BattleText.GrowStronger]: '在“布阵”里换人换位，对上自己克制的兵种；或重打旧关卡，给船员升级',
    [BattleText.FieldTheBench]: '还有船员没上阵！返回后点“布阵”，再点“编辑”，把船员拖进格子',
    [BattleText.HeroJoined]: '新船员{0}登舰！下次出战前，可在“布阵”里安排上阵',
    [BattleText.Experience]: '船员经验',
    [BattleText.WaysToGrow]: '提升战力',
  }),
];
