import { UIText } from '@/ui/UIText';
import { texts } from '@content/define';

export default [
  texts({
    [UIText.Certified]: '实名认证成功',
    [UIText.NotCertified]: '认证未通过，请核对姓名和身份证号',
    [UIText.ActivateSkill]: '花费 <color=#17d7f4>{0}</color> {1}，激活「{2}」？',
    [UIText.UpgradeSkill]: '花费 <color=#17d7f4>{0}</color> {1}，将「{2}」升至 {3} 级？',
    [UIText.EquipKind]: '类型',
    [UIText.LevelLimit]: '需要等级',
    [UIText.Return]: '返回',
    [UIText.DialogTitle]: '提示',
    [UIText.Owned]: '拥有',
    [UIText.UseLevel]: '使用等级',
    [UIText.Ok]: '确 定',
    [UIText.Confirm]: '确认',
    [UIText.Cancel]: '取消',
    [UIText.Troops]: '部队',
    [UIText.DontAskAgain]: '不再提示',
    [UIText.Equipment]: '装备',
    [UIText.Backpack]: '背包',
    [UIText.Go]: '前往',
    [UIText.AboutCost]: { title: '体力消耗', text: '每次出战都会消耗体力，战败也不返还。体力随时间自动恢复。' },
    [UIText.Fight]: '出战',
    [UIText.NoFightsLeft]: '该关卡的挑战次数已用完',
    [UIText.NotOpenYet]: '该功能暂未开放',
    [UIText.PanelFailed]: '界面加载失败，请检查网络后重试',
    [UIText.Idle]: '空闲',
    [UIText.ExitGame]: '退出游戏',
  }),
];
