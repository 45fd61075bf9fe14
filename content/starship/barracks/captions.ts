/*
 * Supplies the barracks' wording in two forms: captions through texts, and messages for refused
 * requests through errorCodes. Plain strings serve as labels, while entries with a title and a
 * text are written for dialogs. The refund percentage is worked out from BUILD_REFUND as the
 * module loads, so the cancel dialog follows the upgrade rules.
 */
import { BarracksText } from '@/starship/barracks/BarracksText';
import { BUILD_REFUND } from '@/starship/rules/upgrades';
import { errorCodes, texts } from '@content/define';
import { BarracksError } from '@server/features/starship/BarracksError';

/**
 * Shared by a caption and an error code, as is the next string, so the player reads the same words
 * whichever of the two reports it.
 */
const NO_BATCH_LEFT = '今天的志愿兵已全部入伍';
const NOT_YET = '下一批志愿兵还在路上';

export default [
  texts({
    [BarracksText.Reserve]: '预备队',
    [BarracksText.FreeTroopsTaken]: '{0}名志愿兵已入伍',
    [BarracksText.Started]: '开始征兵',
    [BarracksText.AskToFinish]: {
      title: '立即完成',
      text: '花费 <color=#17d7f4>{0}</color> 蓝晶，让这批新兵立即入伍？',
    },
    [BarracksText.AskToCancel]: {
      title: '取消征兵',
      text: `取消后只返还 <color=#17d7f4>${BUILD_REFUND * 100}%</color> 的合金与能源，确定取消？`,
    },
    [BarracksText.NoBatchLeft]: NO_BATCH_LEFT,
    [BarracksText.NotYet]: NOT_YET,
    [BarracksText.Finished]: '征兵完成，新兵已入伍',
    [BarracksText.Conscript]: '开始征兵',
    [BarracksText.Amount]: '征兵数量',
    [BarracksText.FreeTroops]: '志愿兵',
    [BarracksText.Cost]: '消耗',
    [BarracksText.Duration]: '耗时',
    [BarracksText.Conscripting]: '征兵中',
    [BarracksText.Full]: '预备队已满\n升级军营可以驻扎更多士兵',
    [BarracksText.Take]: '免费领取',
    [BarracksText.Title]: '征兵',
    [BarracksText.Purpose]: '预备队驻扎在军营，随时补上船员麾下阵亡的空缺。',
    [BarracksText.DailyTotal]: '每日总数',
    [BarracksText.Batch]: '每批人数',
    [BarracksText.BatchesLeft]: '剩余批次',
  }),
  ...errorCodes({
    [BarracksError.NotBuilt]: '请先建成军营',
    [BarracksError.Busy]: '上一批新兵还在训练',
    [BarracksError.NoRoom]: '军营住不下这么多士兵',
    [BarracksError.NoBatchLeft]: NO_BATCH_LEFT,
    [BarracksError.NotYet]: NOT_YET,
  }),
];
