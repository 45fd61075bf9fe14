import type { ExpeditionReport } from '@/activity/relic/messages';
import { MailType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import type { PlayerStep, Step } from '@server/core';
import { tidy } from '@server/features/goods/rewards';
import { peopleOf } from '@server/features/people/bots';
import { enclosed } from '@server/features/social/mail/letters';
import { deliver } from '@server/features/social/mail/mailbox';
import { explore } from './explore';
import { cardsInEffect, type RelicTeam } from './teams';

declare module '@server/core/registries' {
  interface WorldHappenings {
    relicTeamReturned: RelicTeam;
  }
  interface Deeds {
    exploredRelics: { rounds: number };
  }
}

export const journeysADay = ({ tables }: Step): number => numberOf(tables, 'ExpeditionDailyExploreMaxCount');

export const hasNoneLeft = (step: Step, uid: number): boolean =>
  step.player(uid).player.relics.journeys >= journeysADay(step);

/** Every member brings home the same finds. The team stays together. */
export function setOut(step: Step, team: RelicTeam): void {
  const report = explore(step, [...cardsInEffect(step, team).values()]);
  for (const uid of peopleOf(team)) bringHome(step.player(uid), report);
  step.emit('relicTeamReturned', team);
}

function bringHome(ctx: PlayerStep, expeditionReport: ExpeditionReport): void {
  const { step, player } = ctx;
  const { rounds } = expeditionReport;
  const finds = tidy(rounds.flatMap(({ rewards = [] }) => rewards));
  ctx.push(RoutoType.ExpeditionPushExploreCount, { value: ++player.relics.journeys });
  deliver(step, player.uid, { mailType: MailType.EXPEDITION_REPORT, ...enclosed(step, finds), expeditionReport });
  ctx.push(RoutoType.ExpeditionPushExploreReport, expeditionReport);
  ctx.emit('deed', { kind: 'exploredRelics', rounds: rounds.length });
}
