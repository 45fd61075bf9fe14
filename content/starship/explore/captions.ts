/*
 * Supplies the wording of the exploration screens and the messages for refused requests. Limits
 * and rates quoted in the text come from EXPLORING, the same object that tasks.ts writes out as
 * game constants, so the two agree after a balance change.
 */
import { DiscoveryText } from '@/starship/explore/DiscoveryText';
import { errorCodes, texts } from '@content/define';
import { ExploreError } from '@server/features/starship/ExploreError';
import { EXPLORING } from './tasks';

/**
 * Used both as a caption and as the message of the error code, and with the present queue limit it
 * speaks of 2 explorations.
 */
const TOO_MANY_RUNNING = `机库只能同时引导${EXPLORING.ExploreTaskQueueMax}项探索，请等其中一项结束`;

/**
 * A drone's rate of 500 is divided by 100 to be read as 5%. Not every figure is filled in this
 * way: NoTasks says in plain words that a signal turns up hourly, which matches ExploreTaskTime
 * and must be reworded if that changes.
 */
export default [
  texts({
    [DiscoveryText.BackIn]: '剩余时间',
    [DiscoveryText.GoneIn]: '信号消失',
    [DiscoveryText.ChanceAdded]: '成功率 +',
    [DiscoveryText.Task]: '目标：{0}',
    [DiscoveryText.DronesSent]: '派出无人机：{0} 架',
    [DiscoveryText.SupportedBy]: '支援者：{0}',
    [DiscoveryText.Unsupported]: '支援者：无',
    [DiscoveryText.PickerTitle]: '选择支援者',
    [DiscoveryText.AboutLegionHelp]: '职位越高，成功率加得越多',
    [DiscoveryText.Danger]: '危险',
    [DiscoveryText.Explore]: '派遣',
    [DiscoveryText.Exploring]: '探索中',
    [DiscoveryText.Drones]: '待命无人机',
    [DiscoveryText.RefilledIn]: '距离补满',
    [DiscoveryText.DronesToSend]: '派出数量',
    [DiscoveryText.Supporter]: '支援者',
    [DiscoveryText.NoSupporter]: '请人支援，更有把握',
    [DiscoveryText.ChooseSupporter]: '选择',
    [DiscoveryText.NoTasks]: '暂时没有可疑的信号，雷达每小时会发现一处新的',
    [DiscoveryText.Chance]: '成功率',
    [DiscoveryText.LegionTab]: '军团 ',
    [DiscoveryText.FriendTab]: '好友 ',
    [DiscoveryText.NotInLegion]: '你还没有加入军团',
    [DiscoveryText.NoOfficers]: '军团里暂时没有能来支援的军官',
    [DiscoveryText.NoFriends]: '暂时没有能来支援的好友',
    [DiscoveryText.FriendHelpsLeft]: '今日剩余支援 {0}/{1}',
    [DiscoveryText.AboutFriendHelp]: {
      title: '好友支援',
      text: `好友的探索机库等级越高，成功率加得越多。每天可以请好友支援 ${EXPLORING.ExploreDailyFriendHelpMax} 次。`,
    },
    [DiscoveryText.TooManyRunning]: TOO_MANY_RUNNING,
    [DiscoveryText.AtOnce]: '同时探索',
    [DiscoveryText.AboutDrones]: `每架提高 ${EXPLORING.ExploreDroneSuccessRate / 100}%，派出后不再归队，机库每天补满`,
  }),
  ...errorCodes({
    [ExploreError.NotOffered]: '这处信号已经消失了',
    [ExploreError.AlreadyUnderWay]: '无人机已经在那里了',
    [ExploreError.TooManyRunning]: TOO_MANY_RUNNING,
    [ExploreError.NoCandidate]: '对方现在无法支援你',
    [ExploreError.NoFriendHelpLeft]: '今天的好友支援已用完',
  }),
];
