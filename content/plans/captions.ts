import { PlanText as T } from '@/plans/PlanText';
import { constants, texts } from '@content/define';

export default [
  constants({ DailyPlanRefreshGemCost: '[1,2,20]' }),
  texts({
    [T.Achieved]: '计划“{0}”已达成',
    [T.AskToBuy]: {
      title: '增加次数',
      text: '花费 <color=#17d7f4>{1}</color> {0}，今天多完成一项军务？\n还可增加 <color=#17d7f4>{2}</color> 次。',
    },
    [T.AskToSwap]: { title: '更换军务', text: '这是最高品质的军务，奖励最丰厚。\n确定换掉？' },
    [T.NoSuchPanel]: '无法打开界面：',
    [T.Progress]: '进度 ',
    [T.Target]: '目标：',
    [T.ForYou]: '，以下军务等你定夺',
    [T.AllDone]: '全部计划均已完成',
    [T.ChapterRewards]: '阶段奖励',
    [T.ChapterHint]: '完成本阶段全部计划后领取',
    [T.MainPlans]: '主线计划',
    [T.SecondaryPlans]: '支线计划',
    [T.Title]: '任务',
    [T.CompletionsLeft]: '今日剩余次数 ',
    [T.Swap]: '更换',
    [T.StartsHere]: '入口就在主界面上',
    [T.AskToDropReward]: {
      title: '更换军务',
      text: '这项军务已经完成，奖励还没有领取。\n换掉它，奖励也就没有了。确定？',
    },
  }),
];
