import * as v from 'valibot';
import { Phase, phaseOf } from '@/activity/tournament/rules/course';
import { TournamentStageType as Stage } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Dice } from '@/runtime/rules/Dice';
import { paresGameGoods } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import { feature, handle, integer, refuse, type PlayerStep } from '@server/core';
import { takePrice } from '@server/features/player/goods';
import { CROWD, fighterNamed, ownTournament, type Bout, type Tournament } from './bouts';
import { TournamentError } from './TournamentError';
import { boutFor, showTournament } from './views';

/** So many bots support a fighter before each fight, more of them the stronger he looks. */
const CHEERS = { least: 2, most: 20 };

/** The bots back whoever has more troops, though never all of them. */
export function cheer(tournament: Tournament, bout: Bout): void {
  const dice = new Dice(tournament.endTime / 1000 + bout.place);
  const troops = bout.uids.map((uid) => fighterNamed(tournament, uid).troops);
  const [left = 0, right = 0] = troops.map((own) => {
    const share = own / Math.max(...troops);
    return Math.round(CHEERS.least + (CHEERS.most - CHEERS.least) * share ** 2 * dice.next());
  });
  const [before, after] = bout.supports[CROWD] ?? [0, 0];
  bout.supports[CROWD] = [before + left, after + right];
}

/** Takes sides in the bout that he is shown. */
function support(ctx: PlayerStep, uid: number): void {
  const { player, tables } = ctx;
  const tournament = ownTournament(ctx);
  const { stage, detailStage } = tournament;
  if (stage === Stage.AUDITION || phaseOf(detailStage) !== Phase.Ready) refuse(TournamentError.NoSupportNow);
  const bout = boutFor(tournament, player.uid);
  if (!bout?.uids.includes(uid) || bout.winnerUid !== undefined) refuse(TournamentError.NoSupportNow);
  if (bout.uids.includes(player.uid)) refuse(TournamentError.OwnBout);
  if (bout.uids.some((each) => fighterNamed(tournament, each).holdsBack)) refuse(TournamentError.HeldBack);
  const given = (bout.supports[player.uid] ??= [0, 0]);
  const side = uid === bout.uids[0] ? 0 : 1;
  const { cost } = tables.tournamentSupportCfg[given[side] + 1] ?? refuse(TournamentError.FullySupported);
  const price = paresGameGoods(cost);
  takePrice(ctx, price);
  given[side]++;
  const stakes = ((bout.stakes ??= {})[player.uid] ??= [0, 0]);
  stakes[side] += sumOf(price, ({ num }) => num);
  showTournament(ctx.step, tournament, bout);
}

export default feature({
  routes: [handle(RoutoType.TournamentSupport, v.object({ Value: integer }), (ctx, { Value }) => support(ctx, Value))],
});
