import * as v from 'valibot';
import { ChatMsgType, MailListType } from '@/runtime/config/CommonEnum';
import { feature, integer, refuse } from '@server/core';
import { findMail } from './mailbox';
import { MailError } from './MailError';

declare module '@server/core/registries' {
  interface Records {
    /** One log: the battles of the latest shared reports, which outlive their mails. */
    sharedVideos: number;
  }
}

const SHARED_VIDEOS_KEPT = 300;

const reportContent = v.object({ mailId: integer });

export default feature({
  videos: (step) => step.records('sharedVideos').all(),
  talkKinds: {
    [ChatMsgType.BATTLE_REPORT]({ step, player }, content) {
      const { mailId } = v.parse(reportContent, content);
      const [info] = [MailListType.BATTLE, MailListType.COLLECT].flatMap(
        (mailListType) => findMail(step, player.uid, { mailListType, mailId }) ?? [],
      );
      if (!info?.report) refuse(MailError.Gone);
      step.records('sharedVideos').append('all', info.report.videoId, SHARED_VIDEOS_KEPT);
      return { info };
    },
  },
});
