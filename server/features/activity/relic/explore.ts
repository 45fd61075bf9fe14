import type { ExpeditionReport, ExpeditionRound } from '@/activity/relic/messages';
import type { ExpeditionCardRow, ExpeditionEventRow } from '@/activity/relic/tables';
import { ExpeditionCardSkillType as Skill, ExpeditionEventType } from '@/runtime/config/CommonEnum';
import { sumOf } from '@/runtime/rules/lists';
import type { Step } from '@server/core';
import { drawByWeight } from '@server/features/goods/drawByWeight';
import { drawDrop, times } from '@server/features/goods/rewards';

const { TREASURE_BOX, SURPRISE_BOX, BOSS, REST } = ExpeditionEventType;

const ROUNDS = 10;
/** From here on it is dark, and the brave grow braver. */
const DEEP = 4;

type Luck = Pick<Step, 'tables' | 'random'>;

/** The more stars an event gives or costs, the deeper it lies. Nobody rests at the gate. */
const isMetAt = ({ eventType, starGot, starCost }: ExpeditionEventRow, depth: number) =>
  depth === 0 ? eventType === TREASURE_BOX && starGot === 1 : depth >= 2 * (starGot + starCost) - 3;

class Exploration {
  readonly rounds: ExpeditionRound[] = [];
  private star: number;
  private readonly uses = new Map<Skill, number>();

  constructor(
    private readonly luck: Luck,
    private readonly cards: readonly ExpeditionCardRow[],
  ) {
    this.star = sumOf(cards, ({ initStar }) => initStar);
  }

  run(): ExpeditionReport {
    while (this.star > 0 && this.rounds.length < ROUNDS) this.meet(this.nextEvent());
    return { rounds: this.rounds };
  }

  private get depth(): number {
    return this.rounds.length;
  }

  /** Nothing is met twice, and the last one is a boss. */
  private nextEvent(): ExpeditionEventRow {
    const met = new Set(this.rounds.map(({ eventId }) => eventId));
    const isLast = this.depth === ROUNDS - 1;
    const lots = Object.values(this.luck.tables.expeditionEventCfg)
      .filter((event) => (event.eventType === BOSS) === isLast && (isLast || isMetAt(event, this.depth)))
      .filter(({ eventId }) => !met.has(eventId))
      .map((event) => [event, this.weightOf(event)] as const);
    return drawByWeight(lots, this.luck.random);
  }

  private weightOf({ eventType, weight }: ExpeditionEventRow): number {
    const scout = this.cardWith(Skill.ADD_ENCOUNTER_TREASURE_BOX_EVENT_PROBABILITY);
    return eventType === TREASURE_BOX && scout ? weight * (1 + scout.parameter[1] / 100) : weight;
  }

  private meet(event: ExpeditionEventRow): void {
    const starChanged = event.starCost > 0 ? this.helpInFight(event.starCost) : this.helpWithGain(event);
    this.star = Math.max(0, this.star + event.starGot - event.starCost + starChanged);
    this.rounds.push({ eventId: event.eventId, starChanged, star: this.star, rewards: this.findsOf(event) });
  }

  private helpInFight(cost: number): number {
    const isSpared = this.play(Skill.NOT_REDUCE_STAR_WHEN_ATTACK) > 0;
    const saved = isSpared
      ? cost
      : Math.min(cost, this.upTo(this.play(Skill.RANDOM_ANTI_REDUCE_STAR_WHEN_ENCOUNTER_MONSTER)));
    const courage = this.depth >= DEEP ? this.play(Skill.ADD_ROUND_STAR_WHEN_ENCOUNTER_MONSTER) : 0;
    const isWon = this.star - cost + saved + courage > 0;
    return saved + courage + (isWon ? this.play(Skill.ADD_STAR_WHEN_ATTACK_SUCCESS) : 0);
  }

  private helpWithGain({ eventType }: ExpeditionEventRow): number {
    const atRest = eventType === REST ? this.upTo(this.play(Skill.RANDOM_ADD_STAR_WHEN_ENCOUNTER_REST)) : 0;
    return atRest + this.play(Skill.PROB_ADD_STAR_WHEN_GOT_STAR);
  }

  /** A boss guards his hoard until he is beaten. */
  private findsOf({ eventType, drop }: ExpeditionEventRow): ExpeditionRound['rewards'] {
    if (eventType === BOSS && this.star === 0) return [];
    const finds = drawDrop(this.luck, drop);
    const isBox = eventType === TREASURE_BOX || eventType === SURPRISE_BOX;
    return isBox && this.play(Skill.IMPACT_EVENT_EFFECT) > 0 ? times(finds, 2) : finds;
  }

  /** The strength of that card, if there is one and its skill works this time; otherwise 0. */
  private play(skill: Skill): number {
    const card = this.cardWith(skill);
    const uses = this.uses.get(skill) ?? 0;
    if (!card || (card.maxNum > 0 && uses >= card.maxNum)) return 0;
    const [chance, strength] = card.parameter;
    if (100 * this.luck.random() >= chance) return 0;
    this.uses.set(skill, uses + 1);
    return strength;
  }

  private cardWith(skill: Skill): ExpeditionCardRow | undefined {
    return this.cards.find(({ skillType }) => skillType === skill);
  }

  private upTo(most: number): number {
    return most > 0 ? 1 + Math.floor(most * this.luck.random()) : 0;
  }
}

/** Sends out the bearers of these cards, of which no two are of one kind. */
export const explore = (luck: Luck, cards: readonly ExpeditionCardRow[]): ExpeditionReport =>
  new Exploration(luck, cards).run();
