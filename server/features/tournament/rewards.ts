import { BattleType, MailTemplateId, ResourceId, TournamentStageType as Stage } from '@/runtime/config/CommonEnum';
import { paresGameGoods } from '@/runtime/rules/goods';
import { textOf } from '@/runtime/rules/lookUps';
import { required } from '@/runtime/rules/records';
import type { Step } from '@server/core';
import { goodsOfDrop } from '@server/features/goods/rewards';
import { isBot, peopleOf } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { sendLetter } from '@server/features/social/mail/letters';
import { armyAt } from './armies';
import { boutsOf, winnerOf, type Bout, type Tournament } from './bouts';

/** Whoever backs a winner gets his gems back so many times. */
const ODDS = 2;

const rivalOf = ({ uids: [left, right] }: Bout, uid: number): number => (uid === left ? right : left);

/** The points of the stage for the people who have reached it, and word of whom they will meet. */
export function welcomeTo(step: Step, tournament: Tournament, stage: Stage): void {
  const { integral, mailId } = required(step.tables.tournamentCfg[stage], `tournament stage ${stage}`);
  for (const bout of boutsOf(tournament, stage)) {
    for (const uid of peopleOf(bout)) {
      giveGoods(step.player(uid), paresGameGoods(integral));
      sendLetter(step, uid, mailId, { params: [cardOf(step, rivalOf(bout, uid)).name] });
    }
  }
}

/** The latest fight counts as a deed, now that its outcome is out. */
export function honourFight(step: Step, tournament: Tournament, bout: Bout): void {
  const last = required(bout.fights.at(-1), 'a fight that is over');
  for (const uid of peopleOf(bout)) {
    step.player(uid).emit('deed', {
      kind: 'fought',
      battleType: BattleType.TOURNAMENT,
      won: winnerOf(bout, last) === uid,
      enemy: armyAt(step, tournament, rivalOf(bout, uid)),
      troopsLost: 0,
      kills: last.kills[uid === bout.uids[0] ? 0 : 1],
    });
  }
}

function payPlace(step: Step, uid: number, place: number): void {
  if (isBot(uid)) return;
  const { tables } = step;
  const row = Object.values(tables.tournamentRewardsCfg).find(
    ({ startRanking, destinationRanking }) => startRanking <= place && place <= destinationRanking,
  );
  if (!row) return;
  sendLetter(step, uid, MailTemplateId.TOURNAMENT_RANK_REWARD, {
    params: [textOf(tables, row.rankingName)],
    goods: goodsOfDrop(step.player(uid), row.rankingReward),
  });
}

/**
 * Settles the stakes of one fight. They stand for no other: who leads in a bout is likely to win it, and whoever backed
 * him then would gain without a risk.
 */
export function paySupporters(step: Step, bout: Bout, winnerUid: number): void {
  const side = bout.uids.indexOf(winnerUid);
  for (const [uid, stakes] of Object.entries(bout.stakes ?? {})) {
    const stake = stakes[side] ?? 0;
    if (stake === 0) continue;
    sendLetter(step, Number(uid), MailTemplateId.TOURNAMENT_SUPPORT_REWARD, {
      params: [cardOf(step, winnerUid).name],
      goods: [resourceGoods(ResourceId.BLUE_GEM, ODDS * stake)],
    });
  }
  delete bout.stakes;
}

/** The loser has found his place, in the final both have. */
export function payBout(step: Step, bout: Bout): void {
  const winnerUid = required(bout.winnerUid, 'the winner of a bout that is over');
  const winners = step.tables.tournamentCfg[bout.stage + 1]?.maxMember ?? 1;
  payPlace(step, rivalOf(bout, winnerUid), winners + 1);
  if (bout.stage === Stage.FNL) payPlace(step, winnerUid, 1);
}
