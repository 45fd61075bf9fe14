import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { friends } from '@/ui/player';
import { allWords, receiveWord, wantedWords, wordContent } from '@server/features/activity/words/words';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.ActivityCollectWordModel;

export default {
  requests: {
    'hand in the words of a task': () => model().onReqMsgCollectWordTakeTaskReward(),
    'give a word'(draw) {
      const held = Object.values(model().SubModelData.items);
      model().onReqMsgCollectWordGivingItem(friends()[0]?.uid ?? 0, held.length > 0 ? draw.pick(held).id : 0, 1);
    },
    'read who gave words': () => model().onReqMsgCollectWordGetItemGivingHistory(),
  },

  happenings: {
    'a word is found': (ctx, draw) => receiveWord(ctx, draw.pick(allWords(ctx))),
    'a task is complete': (ctx) => wantedWords(ctx).forEach((id) => receiveWord(ctx, id)),
  },

  routes: [
    RoutoType.CollectWordTakeTaskReward,
    RoutoType.CollectWordGivingItem,
    RoutoType.CollectWordGetItemGivingHistory,
    RoutoType.CollectWordPushWordCollectReset,
    RoutoType.CollectWordPushWordCollectItem,
    RoutoType.CollectWordPushGivingItemHistory,
    RoutoType.CollectWordPushActivityItems,
    RoutoType.CollectWordPushGotWordItemTip,
  ],

  mirrored: () => model().SubModelData,
  stored: (ctx) => ({ activityId: 701, ...wordContent(ctx) }),
} satisfies MirrorFeature;
