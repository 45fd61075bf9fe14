/*
 * Exercises the mailbox: the server sends a letter with goods and a battle report, and the client
 * reads, empties, collects and deletes mails. Requests choose from the lists the client shows, so
 * they depend on earlier happenings having filled them. The views join the lists in the fixed
 * order of LISTS, and within a list they rely on mails standing by rising id.
 */
import { MailListType, MailTemplateId, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { resourceGoods } from '@server/features/player/resources';
import { sendLetter } from '@server/features/social/mail/letters';
import { mailsIn } from '@server/features/social/mail/mailbox';
import { sendReport } from '@server/features/social/mail/reports';
import { sampleReport } from '@testing/features/mail';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const LISTS = [MailListType.NORMAL, MailListType.BATTLE, MailListType.SYSTEM, MailListType.COLLECT];

const model = () => ModelMgr.EmailModel;

/** Of the reports or the system's letters, with one id that nobody has. */
function someMails(draw: Draw) {
  // Leaves out the first entry, NORMAL, so the order of LISTS matters here: a list placed first
  // would no longer be drawn.
  const mailListType = draw.pick(LISTS.slice(1));
  const held = model().getSortEmailListByType(mailListType);
  // Takes a few from the head of the client's list and adds 0. If it shows 12, 11 and 10 and the
  // draw gives 2, the ids are 12, 11 and 0; with an empty list just 0 is sent.
  return { mailListType, mailIds: [...held.slice(0, draw.int(1, 3)).map(({ mailId }) => mailId), 0] };
}

export default {
  requests: {
    'read mails': (draw) => model().onReqMsgSetMailRead(someMails(draw)),
    'take attachments': (draw) => model().onReqMsgTakeMailsReward(someMails(draw)),
    'delete mails': (draw) => model().onReqMsgDeleteMails(someMails(draw)),
    'collect a mail'(draw) {
      const { mailListType, mailIds } = someMails(draw);
      // The first id is a real mail if the list has one, otherwise the trailing 0. As someMails
      // never returns an empty array, the fallback is there for the type checker.
      model().onReqMsgCollectionMail({ mailListType, mailId: mailIds[0] ?? 0 });
    },
  },

  happenings: {
    'a gift and a report come'(ctx, draw) {
      const piece = { type: RewardType.EQUIP, id: draw.pick(Object.values(ctx.tables.equipCfg)).equipId, num: 1 };
      const goods = [resourceGoods(ResourceId.ALLOY, draw.int(1, 500)), piece];
      sendLetter(ctx.step, ctx.player.uid, MailTemplateId.ARENA_SYMPATHY_REWARD, { params: [1], goods });
      sendReport(ctx.step, ctx.player.uid, sampleReport(ctx));
    },
  },

  routes: [
    RoutoType.SetMailRead,
    RoutoType.TakeMailsReward,
    RoutoType.DeleteMails,
    RoutoType.CollectionMail,
    RoutoType.PushAddMail,
  ],

  // The client's display order is replaced by rising mailId. toSorted works on a copy, so the
  // model's own list keeps its order. The server side is not sorted here, so mailsIn has to return
  // the mails in that order already.
  mirrored: () =>
    LISTS.flatMap((list) =>
      model()
        .getSortEmailListByType(list)
        .toSorted((a, b) => a.mailId - b.mailId),
    ),
  // ClientData is added to a copy of each mail, so the server's own mails stay without it.
  stored: ({ step, player }) =>
    LISTS.flatMap((TabType) =>
      mailsIn(step, player.uid, TabType).map((mail) => ({ ...mail, ClientData: { TabType } })),
    ),
} satisfies MirrorFeature;
