import { SettingText } from '@/login/settings/SettingText';
import { GemCostTipType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';

const QUESTIONS: [GemCostTipType, text: number, caption: string][] = [
  [GemCostTipType.FACILITY_TECHNOLOGY_UPGRADE, 2700001, '立即完成升级、研究与训练'],
  [GemCostTipType.EXTRA_FACILITY_QUEUE, 2700002, '开启额外的建造队列'],
  [GemCostTipType.RECRUIT_SOLDIER, 2700003, '双倍经验的集训'],
  [GemCostTipType.MILITARY_BUY, 2700004, '购买体力与军令'],
  [GemCostTipType.CREATE_MULTI_BATTLE_WAR, 2700006, '为矿脉宣战、进攻哨站'],
  [GemCostTipType.ARENA_CHALLENGE, 2700007, '竞技场挑战'],
];

export default [
  keyed(
    ResTableNames.gemstoneRemindCfg,
    'id',
    QUESTIONS.map(([id, text], index) => ({ id, position: index + 1, text })),
  ),
  references(ResTableNames.gemstoneRemindCfg, { text: to.text }),
  texts(Object.fromEntries(QUESTIONS.map(([, text, caption]) => [text, caption]))),
  texts({
    [SettingText.Title]: '设置',
    [SettingText.Player]: '账号信息',
    [SettingText.PlayerHint]: '服务器、实名认证、切换账号',
    [SettingText.Uid]: '编号',
    [SettingText.Server]: '服务器',
    [SettingText.NotCertified]: '未认证',
    [SettingText.Certified]: '已认证',
    [SettingText.ChangeAccountQuestion]: { title: '切换账号', text: '要回到登录界面吗？当前进度已经保存。' },
    [SettingText.Sound]: '声音',
    [SettingText.SoundHint]: '音乐与音效的开关和音量',
    [SettingText.Music]: '音乐',
    [SettingText.Effects]: '音效',
    [SettingText.GemTips]: '消费确认',
    [SettingText.GemTipsHint]: '花费蓝晶之前，要不要先问你',
    [SettingText.AboutGemTips]: '开启的项目，会在花费蓝晶之前请你确认。',
    [SettingText.Help]: '帮助',
    [SettingText.HelpHint]: '玩法与规则，都可以在这里查到',
    [SettingText.Search]: '搜索',
    [SettingText.SearchResult]: '找到 {0} 条：{1}',
    [SettingText.TryAnotherWord]: '换个词试试',
  }),
];
