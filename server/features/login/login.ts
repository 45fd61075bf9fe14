import * as v from 'valibot';
import type { ActorId } from '@/login/messages';
import type { PlayerData } from '@/player/messages';
import { AccountStageType, KickOffType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { AccountError } from '@server/account/AccountError';
import { accountOf, accountOfSession, isOutrun } from '@server/account/accounts';
import { certify } from '@server/account/certify';
import { refuseUnlessOpen } from '@server/account/gameServers';
import {
  emptyBody,
  feature,
  GeneralError,
  handleLink,
  integer,
  noBody,
  refuse,
  shortText,
  valueBody,
} from '@server/core';
import type { PlayerStep } from '@server/core';
import { claimName, randomName } from './names';

declare module '@server/core/registries' {
  interface Player {
    /** Of the last login; 0 before the first. */
    loginTime: number;
  }
  interface Happenings {
    firstHeroChosen: number;
  }
}

function actorId(ctx: PlayerStep | undefined): ActorId {
  return { uid: ctx?.player.uid ?? 0, heroNum: Object.keys(ctx?.player.heroInfos ?? {}).length };
}

/** The login reply as it would be now, put together from the fields of all features. */
export function playerData(ctx: PlayerStep): PlayerData {
  return Object.assign({}, ...ctx.step.world.features.map((feature) => feature.loginData?.(ctx)));
}

export default feature({
  defaults: () => ({ loginTime: 0 }),
  loginData: ({ player, now }) => ({ uid: player.uid, serverTime: now }),

  routes: [
    handleLink(RoutoType.Heartbeat, emptyBody, (step) => ({ value: step.now })),

    handleLink(RoutoType.AccountLogin, v.object({ uid: integer, token: shortText }), (step, link, { uid, token }) => {
      // A tab that wakes with a dead link comes back by itself, and must not end the game on the phone in his hand.
      const playing = step.world.linkOf(uid);
      if (playing && playing !== link && isOutrun(accountOf(step, uid), token, playing.token))
        return step.afterCommit(() => link.kick(KickOffType.KICK_BY_LOGIN));
      const account = accountOfSession(step, token);
      if (account.uid !== uid || account.serverIds.length === 0) refuse(AccountError.BadSession);
      // Or a team would wait for ever for one whose link now plays another.
      if (link.inGame) step.player(link.uid).emit('left');
      step.afterCommit(() => link.signIn(uid, token));
    }),

    handleLink(RoutoType.GetActorId, noBody, (step, { uid }) => actorId(step.findPlayer(uid))),

    handleLink(RoutoType.GetRandomNickname, valueBody, (step) => ({ value: randomName(step) })),

    handleLink(RoutoType.ActorCreate, v.object({ actorName: shortText, serverId: integer }), (step, { uid }, body) => {
      refuseUnlessOpen(body.serverId);
      if (!step.findPlayer(uid)) step.createPlayer(uid, claimName(step, body.actorName, uid));
    }),

    handleLink(RoutoType.SelectHero, v.object({ Value: integer }), (step, { uid }, { Value: heroId }) => {
      const ctx = step.player(uid);
      const offered = Object.values(step.tables.initialHeroCfg).some((row) => row.heroId === heroId);
      if (!offered) refuse(AccountError.NotAFirstHero);
      if (actorId(ctx).heroNum === 0) ctx.emit('firstHeroChosen', heroId);
      return actorId(ctx);
    }),

    handleLink(RoutoType.ActorLogin, valueBody, (step, link, { value: uid }) => {
      if (uid !== link.uid) refuse(GeneralError.NotAllowed);
      const ctx = step.player(uid);
      if (actorId(ctx).heroNum === 0) refuse(AccountError.NotAFirstHero);
      ctx.player.loginTime = step.now;
      step.letIn(link);
      ctx.emit('login');
      return playerData(ctx);
    }),

    handleLink(RoutoType.Certification, v.object({ realName: shortText, idCard: shortText }), (step, link, form) => {
      const account = accountOf(step, link.uid);
      const passed = certify(account, form.realName, form.idCard, step.now);
      return { value: passed ? account.stage : AccountStageType.DEFAULT };
    }),
  ],
});
