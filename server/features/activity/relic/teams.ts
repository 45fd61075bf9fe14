import type { ExpeditionMemberInfo, ExpeditionTeamInfo } from '@/activity/relic/messages';
import type { ExpeditionCardRow } from '@/activity/relic/tables';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import { required } from '@/runtime/rules/records';
import { TeamText } from '@/team/TeamText';
import type { Step } from '@server/core';
import { drawByWeight } from '@server/features/goods/drawByWeight';
import { isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { tip } from '@server/features/social/notices/notices';
import { TeamKind, type AnyTeam } from '@server/features/team/TeamKind';

export interface RelicTeam extends AnyTeam {
  /** When bots who lead it set out again, after an exploration. */
  restsUntil?: number;
}

declare module '@server/core/registries' {
  interface Records {
    relicTeams: RelicTeam;
  }
  interface WorldHappenings {
    /** A team is new, or somebody has come or gone. */
    relicTeamChanged: RelicTeam;
  }
}

/** So many must be there to set out. */
export const leastCrew = ({ tables }: Step): number => numberOf(tables, 'ExpeditionActorMinNum');

export const relicTeams = new TeamKind('relicTeams', 'ExpeditionActorMaxNum', leave);

/** A bot has one for life. */
function relicCardOf(step: Step, uid: number): ExpeditionCardRow {
  const cards = step.tables.expeditionCardCfg;
  if (!isBot(uid)) return required(cards[step.player(uid).player.relics.cardId], `the relic card of ${uid}`);
  const lots = Object.values(cards).map((card) => [card, card.weight] as const);
  return drawByWeight(lots, () => (uid * Math.SQRT2) % 1);
}

/** The members' cards without those that a better one of their kind, or as good a one before them, makes useless. */
export function cardsInEffect(step: Step, { uids }: RelicTeam): Map<number, ExpeditionCardRow> {
  const best = new Map<number, [uid: number, card: ExpeditionCardRow]>();
  for (const uid of uids) {
    const card = relicCardOf(step, uid);
    if (card.quality > (best.get(card.skillType)?.[1].quality ?? 0)) best.set(card.skillType, [uid, card]);
  }
  return new Map(best.values());
}

export function membersOf(step: Step, team: RelicTeam): ExpeditionMemberInfo[] {
  const inEffect = cardsInEffect(step, team);
  return team.uids.map((uid) => ({
    uid,
    name: cardOf(step, uid).name,
    cardId: relicCardOf(step, uid).id,
    hasEffect: inEffect.has(uid),
  }));
}

/** Without a team it is the record of one who has none. */
export const infoOf = (step: Step, team?: RelicTeam): ExpeditionTeamInfo => ({
  teamId: team?.teamId ?? 0,
  leaderUid: team?.leaderUid ?? 0,
  memberMax: relicTeams.seatsOf(step),
  memberInfos: team ? membersOf(step, team) : [],
});

export function foundTeam(step: Step, uids: number[]): RelicTeam {
  const crew = relicTeams.muster(step, uids);
  const team = step.records('relicTeams').set(crew.teamId, crew);
  step.emit('relicTeamChanged', team);
  return team;
}

export function admit(step: Step, team: RelicTeam, uid: number): void {
  const others = team.uids;
  team.uids = [...others, uid];
  step.pushTo(others, RoutoType.ExpeditionPushJoinTeam, membersOf(step, team));
  step.emit('relicTeamChanged', team);
}

/** Whoever leaves is told by the caller. */
export function leave(step: Step, team: RelicTeam, uid: number): void {
  team.uids = team.uids.filter((member) => member !== uid);
  if (uid === team.leaderUid) {
    step.records('relicTeams').delete(team.teamId);
    step.pushTo(team.uids, RoutoType.ExpeditionPushTeamDestroy, infoOf(step));
    return tip(step, team.uids, TeamText.Dissolved);
  }
  step.pushTo(team.uids, RoutoType.ExpeditionPushExitTeam, membersOf(step, team));
  step.emit('relicTeamChanged', team);
}

export function dismiss(step: Step, team: RelicTeam, uid: number): void {
  if (isBot(uid)) team.dismissed.push(uid);
  step.pushTo([uid], RoutoType.ExpeditionPushKickOff, infoOf(step));
  tip(step, [uid], TeamText.SentAway);
  leave(step, team, uid);
}
