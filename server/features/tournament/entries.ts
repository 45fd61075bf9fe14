import * as v from 'valibot';
import { heroIdsOf } from '@/player/rules/lineup';
import {
  ActivityAchievementType,
  LineupType,
  MailTemplateId,
  TournamentStageType as Stage,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { pickOne } from '@/runtime/rules/lists';
import { emptyBody, feature, handle, integer, integerArg, refuse, type PlayerStep } from '@server/core';
import { lineupOf } from '@server/features/crew/lineups';
import { sendLetter } from '@server/features/social/mail/letters';
import { GROUPS, openTournament, ownTournament } from './bouts';
import { TournamentError } from './TournamentError';
import { reportsFor, tableOf, tournamentFor } from './views';

declare module '@server/core/registries' {
  interface Deeds {
    enteredTournament: { groupId: number };
  }
}

const reportsBody = v.object({ type: v.enum(Stage), uid: integer });

/** Whoever has no lineup for the tournament begins with a copy of his normal one. */
function copyLineup(ctx: PlayerStep): void {
  const own = lineupOf(ctx, LineupType.TOURNAMENT);
  if (heroIdsOf(own).length > 0) return;
  own.cells = { ...lineupOf(ctx, LineupType.NORMAL).cells };
  ctx.push(RoutoType.PushUpdateLineup, own);
}

/** He gets one of the groups that fewest people are in. */
function apply(ctx: PlayerStep): { value: number } {
  const { step, player } = ctx;
  const tournament = ownTournament(ctx);
  if (tournament.stage !== Stage.APPLY) refuse(TournamentError.NoApplicationNow);
  const { fighters } = tournament;
  if (fighters[player.uid]) refuse(TournamentError.Applied);
  const sizeOf = (groupId: number) => Object.values(fighters).filter((each) => each.groupId === groupId).length;
  const least = Math.min(...GROUPS.map(sizeOf));
  const groupId = pickOne(
    GROUPS.filter((each) => sizeOf(each) === least),
    ctx.random,
  );
  fighters[player.uid] = { groupId, troops: 0 };
  copyLineup(ctx);
  sendLetter(step, player.uid, MailTemplateId.TOURNAMENT_APPLY_MAIL, { params: [groupId] });
  ctx.emit('deed', { kind: 'enteredTournament', groupId });
  return { value: groupId };
}

export default feature({
  activities: { [ActivityAchievementType.TOURNAMENT]: { content: (ctx) => tournamentFor(ctx) } },
  routes: [
    handle(RoutoType.TournamentApply, emptyBody, apply),
    handle(RoutoType.GetTournamentInfo, emptyBody, (ctx) => tournamentFor(ctx, ownTournament(ctx))),
    handle(RoutoType.TournamentReports, reportsBody, (ctx, { type, uid }) => ({
      list: reportsFor(ctx.step, ownTournament(ctx), type, uid),
    })),
    handle(RoutoType.TournamentStrongerList, emptyBody, (ctx) => ({ list: tableOf(ctx.step, ownTournament(ctx)) })),
  ],
  commands: {
    ringside: {
      about: 'show the latest fight of the bout that the player follows, as if it were live',
      run(ctx) {
        const record = ctx.step.records('battles').get(tournamentFor(ctx).videoId);
        if (!record || !('atkTroopsResult' in record)) throw new Error('There has been no fight yet');
        ctx.push(RoutoType.PushTournamentBattleReport, record);
      },
    },
  },
  install(server) {
    server.console.add('tournament', {
      usage: '[phases]',
      about: "turn the clock to where the tournament's next phase begins, or on by several",
      run({ game, switches }, phases = '1') {
        for (let left = integerArg(phases); left > 0; left--) {
          const next = game.step((step) => step.dueTime('tournamentTurns')) ?? game.now();
          switches.turnClock(Math.max(0, next - game.now()));
        }
        const { stage = Stage.NONE, detailStage = 0 } = game.step(openTournament) ?? {};
        return `stage ${Stage[stage]}, phase ${detailStage}`;
      },
    });
  },
});
