import type { PromptRecruitInfo } from '@/crew/recruit/messages';
import type { RecruitRow } from '@/crew/recruit/tables';
import { RecruitType, UnlockConditionType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { removeFirst } from '@/runtime/rules/records';
import { feature, GeneralError, integerArg, refuse, type PlayerStep } from '@server/core';
import { meets } from '@server/features/player/conditions';
import { RecruitError } from './RecruitError';

declare module '@server/core/registries' {
  interface Dues {
    /** The offer's `number`. */
    limitedOfferCloses: number;
  }
}

const rowsOf = ({ tables }: PlayerStep) =>
  tables.recruitCfg.filter(({ recruitType }) => recruitType === RecruitType.PROMPT);

const findOpen = ({ player }: PlayerStep, number: number) =>
  player.recruitInfo.promptRecruitInfos.find((offer) => offer.number === number);

const hasClosed = ({ player }: PlayerStep, number: number) => player.recruitInfo.promptClosed.includes(number);

export const runningOffer = (ctx: PlayerStep, number: number): PromptRecruitInfo =>
  findOpen(ctx, number) ?? refuse(RecruitError.OfferClosed);

/** An offer comes only once. */
const isStillToCome = (ctx: PlayerStep, { number }: RecruitRow) => !findOpen(ctx, number) && !hasClosed(ctx, number);

function open(ctx: PlayerStep, { number, limit, timeLimit }: RecruitRow): void {
  const closeTime = ctx.now + timeLimit * 1000;
  const offer: PromptRecruitInfo = { type: RecruitType.PROMPT, number, count: 0, maxCount: limit, closeTime };
  ctx.player.recruitInfo.promptRecruitInfos.push(offer);
  ctx.schedule(closeTime, 'limitedOfferCloses', number);
  ctx.push(RoutoType.PushPromptRecruitOpen, offer);
}

export function closeOffer(ctx: PlayerStep, number: number): void {
  const { promptRecruitInfos, promptClosed } = ctx.player.recruitInfo;
  removeFirst(promptRecruitInfos, (offer) => offer.number === number);
  promptClosed.push(number);
  ctx.cancel('limitedOfferCloses', number);
  ctx.push(RoutoType.PushPromptRecruitClose, { number });
  ctx.emit('progressed');
}

/** Whatever its conditions say, unless it has come before. */
export function openOffer(ctx: PlayerStep, number: number): void {
  const row = rowsOf(ctx)[number - 1] ?? refuse(GeneralError.NotFound);
  if (isStillToCome(ctx, row)) open(ctx, row);
}

function openEarnedOffers(ctx: PlayerStep): void {
  for (const row of rowsOf(ctx)) if (isStillToCome(ctx, row) && meets(ctx, row.unlockId)) open(ctx, row);
}

export default feature({
  conditions: { [UnlockConditionType.PROMPT_RECRUIT_OVER]: hasClosed },
  on: {
    login: openEarnedOffers,
    // One that is earned while the player is away waits for his login, or it might come and go unseen.
    progressed: (ctx) => ctx.step.world.linkOf(ctx.player.uid) && openEarnedOffers(ctx),
  },
  due: { limitedOfferCloses: closeOffer },
  commands: {
    'open-limited': {
      usage: '<offer number>',
      about: 'open a limited recruitment that has not come yet, 1 to 20',
      run: (ctx, number) => openOffer(ctx, integerArg(number)),
    },
    'close-limited': {
      usage: '<offer number>',
      about: 'close a limited recruitment',
      run: (ctx, number) => closeOffer(ctx, runningOffer(ctx, integerArg(number)).number),
    },
  },
});
