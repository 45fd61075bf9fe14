import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, type PlayerStep, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { isOnline, nextTurnOf, onlineUids } from '@server/features/people/presence';
import { bookOf, contactOf, statusOf } from './contacts';

declare module '@server/core/registries' {
  interface Dues {
    /** The uid of a bot among the contacts. It is followed only while the player is online. */
    botComesOrGoes: number;
  }
}

function tell(step: Step, owner: number, uid: number): void {
  const contact = contactOf(step, owner, uid);
  if (!contact) return;
  step.pushTo([owner], RoutoType.FriendPushFriendStatus, { friendType: contact.type, friendInfo: statusOf(step, uid) });
}

function tellEverybody(step: Step, uid: number): void {
  for (const owner of onlineUids(step)) tell(step, owner, uid);
}

/** The turns that fall into a standstill are passed over. */
function follow(ctx: PlayerStep, uid: number): void {
  if (isBot(uid)) ctx.schedule(Math.max(nextTurnOf(ctx.step, uid), ctx.step.horizon), 'botComesOrGoes', uid);
}

/** Tells a player when one of his contacts comes or leaves, or is promoted, or in another legion. */
export default feature({
  on: {
    login(ctx) {
      tellEverybody(ctx.step, ctx.player.uid);
      for (const { uid } of bookOf(ctx.step, ctx.player.uid).contacts) follow(ctx, uid);
    },
    left: ({ step, player }) => tellEverybody(step, player.uid),
  },
  due: {
    botComesOrGoes(ctx, uid) {
      const { step, player } = ctx;
      if (!isOnline(step, player.uid) || !contactOf(step, player.uid, uid)) return;
      tell(step, player.uid, uid);
      follow(ctx, uid);
    },
  },
  world: {
    on: {
      cardChanged: (step, { uid }) => tellEverybody(step, uid),
      contactAdded(step, { owner, uid }) {
        if (!isBot(owner)) follow(step.player(owner), uid);
      },
    },
  },
});
