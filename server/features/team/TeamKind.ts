import { numberOf } from '@/runtime/rules/lookUps';
import { refuse, type PlayerStep, type Step } from '@server/core';
import type { Records } from '@server/core/registries';
import { botCards } from '@server/features/people/bots';
import type { Card } from '@server/features/people/people';
import { isOnline } from '@server/features/people/presence';
import { TeamError } from './TeamError';

/** What every team has, whatever it is after. */
export interface AnyTeam {
  teamId: number;
  leaderUid: number;
  /** In the order of its queue. */
  uids: number[];
  /** Bots who were sent away, and don't come back. */
  dismissed: number[];
}

type Collection = { [Name in keyof Records]: Records[Name] extends AnyTeam ? Name : never }[keyof Records];

/** The teams that are after the same sort of thing. Nobody is in two of them. */
export class TeamKind<Name extends Collection> {
  constructor(
    private readonly name: Name,
    private readonly seats: 'OrganizeTeamMaxMember' | 'ExpeditionActorMaxNum',
    /** Frees his seat and tells the others. A team doesn't outlast its leader. */
    private readonly leave: (step: Step, team: Records[Name], uid: number) => void,
  ) {}

  seatsOf({ tables }: Step): number {
    return numberOf(tables, this.seats);
  }

  isFull(step: Step, { uids }: AnyTeam): boolean {
    return uids.length >= this.seatsOf(step);
  }

  all(step: Step): Records[Name][] {
    return step.records(this.name).all();
  }

  /** The team in which somebody is. */
  of(step: Step, uid: number): Records[Name] | undefined {
    return this.all(step).find(({ uids }) => uids.includes(uid));
  }

  named(step: Step, teamId: number): Records[Name] {
    return step.records(this.name).get(teamId) ?? refuse(TeamError.Gone);
  }

  own({ step, player }: PlayerStep): Records[Name] {
    return this.of(step, player.uid) ?? refuse(TeamError.NotInTeam);
  }

  led(ctx: PlayerStep): Records[Name] {
    const team = this.own(ctx);
    return team.leaderUid === ctx.player.uid ? team : refuse(TeamError.NotLeader);
  }

  /** The player's, if he may send this member away. */
  ledOver(ctx: PlayerStep, uid: number): Records[Name] {
    const team = this.led(ctx);
    return uid !== team.leaderUid && team.uids.includes(uid) ? team : refuse(TeamError.NoSuchMember);
  }

  requireFree({ step, player }: PlayerStep): void {
    if (this.of(step, player.uid)) refuse(TeamError.AlreadyInTeam);
  }

  /** Those first who are near `level`, in the game, and no `misfit` otherwise. */
  freeBots(step: Step, level: number, misfit: (card: Card) => number = () => 0): Card[] {
    const busy = new Set(this.all(step).flatMap(({ uids }) => uids));
    const distance = (card: Card) =>
      Math.abs(card.level - level) + misfit(card) + (isOnline(step, card.uid) ? 0 : 2) + 2 * step.random();
    return botCards(step)
      .filter(({ uid }) => !busy.has(uid))
      .map((card) => ({ card, distance: distance(card) }))
      .sort((a, b) => a.distance - b.distance)
      .map(({ card }) => card);
  }

  /** The first of them leads. */
  muster(step: Step, uids: number[]): AnyTeam {
    const [leaderUid = 0] = uids;
    return { teamId: step.nextId(this.name), leaderUid, uids, dismissed: [] };
  }

  giveUpOn(step: Step, uid: number): void {
    const team = this.of(step, uid);
    if (team) this.leave(step, team, uid);
  }
}
