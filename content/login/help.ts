import { ID_CARD_LENGTH } from '@/login/rules/limits';
import { Help } from '@content/help/Help';
import { entry, jumps, link, strong } from '@content/help/notation';

export default [
  jumps({ 1901: Help.UsingHelp, 1902: Help.UsingHelp }),
  entry(
    Help.UsingHelp,
    '怎样查帮助',
    '在左边逐级展开分类，再点一个条目；也可以输入一个词，按标题和标签搜索。',
    `带下划线的字可以点，比如${link(Help.FirstSteps, '第一步做什么')}。界面标题旁的问号会直接打开相关的条目。`,
  ),
  entry(
    Help.FirstSteps,
    '第一步做什么',
    `1. 打开${link(Help.WarRoom, '作战室')}，打下第一关，迎接新船员。`,
    `2. 把新船员${link(Help.Lineup, '编入阵容')}，再打下一关。`,
    `3. 看看${link(Help.Backpack, '背包')}，里面已经备好了补给。`,
    `4. 打不过了，就看${link(Help.AfterDefeat, '战败了怎么办')}。`,
    `5. 往后就跟着${link(Help.Plans, '主线计划')}走：主界面左下角始终写着下一步。`,
  ),
  entry(
    Help.Sound,
    '声音',
    '在“设置”的“声音”里，音乐和音效可以分别开关、分别调节音量。改动立即生效，只保存在这台设备上。',
  ),
  entry(
    Help.Confirmations,
    '消费确认',
    `为了防止误触，花费${link(Help.Gems, '蓝晶')}之前会先请你确认。`,
    '在“设置”的“消费确认”里可以逐项关闭。在确认框里勾选过不再提示的项目，也在这里重新开启。',
  ),
  entry(
    Help.Credits,
    '制作与鸣谢',
    '图画和声音都由游戏自己的脚本制作，其中用到了许多人的作品。谢谢他们。',
    '图标：Lorc、Delapouite 等作者的 game-icons.net（CC BY 3.0，有改动）；Tabler Icons © Paweł Kuna（MIT，有改动）；Material Symbols © Google（Apache 2.0）。',
    '字体（SIL OFL 1.1）：Noto Sans SC © Google；Saira Semi Condensed © The Saira Project Authors；得意黑 Smiley Sans © atelierAnchor。',
    '声音：MuseScore General HQ 音色库 © S. Christian Collins、mirabilos、Michael Cowgill 等（MIT）；Sonic Pi 的两段采样（CC0）。',
    '人物：MakeHuman 的人体素材（CC0）。',
    '程序：PixiJS、fflate、noble-hashes、Valibot。全部声明和许可证都在随游戏附上的 CREDITS.md 和 LICENSES.md 里。',
  ),
  entry(
    Help.Account,
    '账号与切换',
    '进度随时保存在服务器上。换一台设备，用同一个手机号登录就能继续；同一时间只能有一处在线。',
    '要换账号，在“设置”的“账号信息”里点“切换账号”，回到登录界面再选择。',
    '用 iPhone 时，可在 Safari 的分享菜单里选“添加到主屏幕”，从那里打开并重新登录一次：画面更大，登录也记得更久。',
  ),
  entry(
    Help.Certification,
    '实名认证',
    '认证只用来判断年龄段，姓名和号码都不会保存，请不要填写真实信息。',
    `在“设置”的“账号信息”里点“前往”，填入任意姓名和一个含有出生日期的 ${strong(ID_CARD_LENGTH)} 位号码即可。`,
  ),
].flat();
