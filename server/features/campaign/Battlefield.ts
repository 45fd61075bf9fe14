/*
 * Runs the rules of one campaign instance, a map of blocks where attacks cost actions and troops
 * while counters tick. A caller opens a field or wraps a stored expedition, then attacks,
 * supplies, uses tactics or chooses which to keep; refusals come before any change, and changes
 * are made in place. An attack hands an Assault to a callback, and the Toll that comes back
 * decides whether the block holds out, revives, plays dead or is destroyed. Then the round passes
 * for blocks, buffs and rewards, and the derived parts of the instance are worked out anew.
 */
import type { CampaignBuffInfo, CampaignInstance, CroplandInfo } from '@/campaign/messages';
import { comradesOf, nameOfComrade } from '@/campaign/rules/comrades';
import {
  blockLocations,
  FALLEN_PER_TACTIC,
  FULL,
  MAX_TACTICS,
  RAID,
  SACRIFICE,
  starsAfter,
  SUPPLY,
  TREATMENT,
  WEAR,
} from '@/campaign/rules/field';
import type { CampaignNpcRow, CampaignRow, CampaignTacticRow, CampaignUnitRow } from '@/campaign/tables';
import { BuffType, CroplandType, InstanceType, SpecialType, TacticType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { pickOne, sumOf } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import { GeneralError, refuse } from '@server/core';
import { CampaignError } from './CampaignError';

/** Blocks that lie no farther apart touch. */
const REACH = 220;

const { STRONG, LATER_BORN, LATER_REBIRTH, CLEAN_TACTIC, EXPENSIVE, BOMB, REBIRTH, MEMORY, RAGE } = SpecialType;
/** Their counters run from the start. */
const TIMED = [LATER_BORN, CLEAN_TACTIC, RAGE];
/**
 * Stored in a block's `time` once its revival is used up. It makes `power` return 0, and since it
 * is neither 0 nor positive, no counter or raid starts from it.
 */
const SPENT = -1;

/** An instance, and what only the server knows of it. */
export interface Expedition {
  instance: CampaignInstance;
  /** The units destroyed. */
  fallen: number;
  /**
   * Raised before each use, so the first tactic gets uid 1 and a uid is not given out twice in one
   * expedition.
   */
  lastTacticUid: number;
}

/** What the field asks of a battle. Troops are in percent. */
export interface Assault {
  unit: CampaignUnitRow;
  ownTroop: number;
  enemyTroop: number;
  /** The enemy's size against that of its row, in percent. */
  enemySize: number;
  /** The percent of the own losses that stay away. */
  wear: number;
  buffIds: number[];
}

/** The shares of each side's troops that are gone for good, from 0 to 1. */
export interface Toll {
  won: boolean;
  /**
   * A share of the troops sent, not of a full army: with 50 percent sent, 0.5 costs 25.
   */
  own: number;
  enemy: number;
}

const emptyBlock = (id: number): CroplandInfo => ({
  id,
  type: CroplandType.EMPTY,
  unitId: 0,
  troop: 0,
  time: 0,
  specialId: 0,
});

/** The rules of an instance. It changes the expedition in place, and knows neither players nor battles. */
export class Battlefield {
  /**
   * The same object as `expedition.instance`, so whoever holds the expedition sees each change at
   * once.
   */
  readonly instance: CampaignInstance;
  readonly row: CampaignRow;

  constructor(
    private readonly tables: AllTables,
    readonly expedition: Expedition,
    private readonly random: () => number,
  ) {
    this.instance = expedition.instance;
    this.row = required(tables.campaignListCfg[this.instance.id], `campaign ${this.instance.id}`);
  }

  static open(tables: AllTables, row: CampaignRow, now: number, random: () => number): Battlefield {
    const instance: CampaignInstance = {
      id: row.id,
      type: InstanceType.OPEN,
      endTime: now + row.timeLimit * 1000,
      star: starsAfter(row, 0),
      actionTime: 0,
      maxActionTime: row.actionLimit,
      troop: FULL,
      tacticList: [],
      buffList: [],
      croplandList: blockLocations(tables).map(({ num }) => emptyBlock(num)),
      supplyedTimes: 0,
      suicide: false,
    };
    const field = new Battlefield(tables, { instance, fallen: 0, lastTacticUid: 0 }, random);
    // Blocks without a row in the campaign's starting group stay empty.
    for (const block of instance.croplandList) field.settle(block, field.firstUnitOn(block));
    for (const id of row.initialTactic) field.receive(id, required(tables.campaignNpcCfg[row.npcMentor], 'mentor'));
    // Comes last because it marks the starting tactics as usable and lists the burdens of the
    // units just placed.
    field.takeStock();
    return field;
  }

  get monsters(): CroplandInfo[] {
    return this.instance.croplandList.filter(({ type }) => type === CroplandType.MONSTER);
  }

  /**
   * Corpses do not count, so a field can be won while one still waits to rise.
   */
  get isWon(): boolean {
    return this.monsters.length === 0;
  }

  /** Nothing that the player holds would allow another attack. */
  get isLost(): boolean {
    const { troop, actionTime, maxActionTime, tacticList } = this.instance;
    // Looks at tactics in hand, not at running ones; a running free action already shows in
    // `costOf`.
    const holds = (...types: TacticType[]) => tacticList.some(({ id }) => types.includes(this.tactic(id).tacticType));
    const canAct =
      this.monsters.some((block) => actionTime + this.costOf(block) <= maxActionTime) ||
      holds(TacticType.FREE_ACTION, TacticType.LOWER_REQUIRE);
    // Actions and troops are both needed, but either may still come from something held. With no
    // troops, a supply or a treating tactic keeps the field open only if an attack can also be
    // paid for.
    return !this.isWon && !(canAct && (troop > 0 || this.suppliesLeft > 0 || holds(TacticType.TREAT)));
  }

  get suppliesLeft(): number {
    return this.row.supplyTimes - this.instance.supplyedTimes;
  }

  /** In actions. */
  costOf(block: CroplandInfo): number {
    // A block's own characteristic does not make it dearer, since `neighbours` leaves the block
    // itself out. If a neighbour adds 1, the attack costs 2.
    return this.running(TacticType.FREE_ACTION).length > 0 ? 0 : 1 + this.fromNeighbours(block, EXPENSIVE);
  }

  /** With `suicide` set, no battle is fought. */
  attack(blockId: number, fight: (assault: Assault) => Toll): void {
    const { instance, expedition } = this;
    if (instance.tacticList.length > MAX_TACTICS) refuse(CampaignError.ChooseFirst);
    const block = this.monsters.find(({ id }) => id === blockId) ?? refuse(CampaignError.NoTarget);
    const cost = this.costOf(block);
    if (instance.actionTime + cost > instance.maxActionTime) refuse(CampaignError.TooFewActions);
    if (instance.troop === 0) refuse(CampaignError.NoTroops);

    const earned = () => Math.floor(expedition.fallen / FALLEN_PER_TACTIC);
    // Compared after the attack, because a chain of blasts can pass several thresholds at once. At
    // three fallen per tactic, going from 2 to 6 earns two.
    const earnedBefore = earned();
    // Taken before the fight, so a larva laid on ground that was empty until then does not tick in
    // the round of its birth.
    const counting = instance.croplandList.filter((other) => other.type !== CroplandType.EMPTY);
    instance.actionTime += cost;
    if (instance.suicide) this.strike(block);
    else this.assault(block, fight);
    if (!this.isWon) {
      // One that has only just lain down is given its whole time.
      const hasLainDown = (other: CroplandInfo) => other === block && block.type === CroplandType.CORPSE;
      // A free attack lets no counter run and provokes no raid.
      if (cost > 0) for (const other of counting) if (!hasLainDown(other)) this.passRound(other);
      // Runs after free attacks too, or a free action would never end. Special buffs stand at 0
      // and drop out here; `takeStock` puts them back.
      instance.buffList = instance.buffList.filter((buff) => --buff.time > 0);
      // Follows the passing of the round, so a tactic earned now cannot be the one that a block's
      // counter has just removed.
      for (let count = earnedBefore; count < earned(); count++) this.receiveAny();
    }
    this.takeStock();
  }

  /**
   * `restore` refuses when troops are full, before the supply is counted as used.
   */
  supply(): void {
    if (this.suppliesLeft <= 0) refuse(CampaignError.NoSupplyLeft);
    this.restore(SUPPLY);
    this.instance.supplyedTimes++;
  }

  useTactic(uid: number): void {
    const { instance } = this;
    if (instance.tacticList.length > MAX_TACTICS) refuse(CampaignError.ChooseFirst);
    const held = instance.tacticList.find((each) => each.uid === uid) ?? refuse(CampaignError.NoSuchTactic);
    const { id, tacticType, tacticParameter, rounds } = this.tactic(held.id);
    // A second tactic with the same id lengthens the running buff instead of adding another beside
    // it.
    const same = instance.buffList.find((buff) => buff.buffType === BuffType.TACTIC && buff.id === id);
    if (tacticType === TacticType.TREAT) this.restore(TREATMENT);
    else if (tacticType === TacticType.LOWER_REQUIRE) this.gainTime(tacticParameter);
    else if (same) same.time += rounds;
    else instance.buffList.push({ buffType: BuffType.TACTIC, id, time: rounds });
    // Removed only after it has worked: a treatment refused at full troops stays in hand.
    instance.tacticList = instance.tacticList.filter((each) => each !== held);
    this.takeStock();
  }

  keepTactics(uids: readonly number[]): void {
    const { instance } = this;
    const kept = instance.tacticList.filter(({ uid }) => uids.includes(uid));
    // Both lengths matter. The uids 1, 1, 2 match only two tactics, while 1, 1, 2, 3 match three
    // but name four.
    if (kept.length !== MAX_TACTICS || uids.length !== MAX_TACTICS) refuse(GeneralError.NotAllowed);
    instance.tacticList = kept;
    this.takeStock();
  }

  /**
   * The enemy's size adds the strongest swelling neighbour and its own growth to 100 percent. A
   * unit that gains 6 a round and has seen three rounds fights at 118.
   */
  private assault(block: CroplandInfo, fight: (assault: Assault) => Toll): void {
    const { instance } = this;
    const { won, own, enemy } = fight({
      unit: this.unit(block.unitId),
      ownTroop: instance.troop,
      enemyTroop: block.troop,
      enemySize: FULL + this.fromNeighbours(block, STRONG) + this.power(block, MEMORY) * block.time,
      wear: this.running(TacticType.IMMUNE).length > 0 ? 0 : WEAR,
      buffIds: this.running(TacticType.DAMAGE_HEIGHTEN).map(({ tacticParameter }) => tacticParameter),
    });
    // Rounded up, so any loss costs at least one percent: 50 at a share of 0.25 loses 13.
    this.lose(Math.ceil(instance.troop * own));
    const [revival, sleep] = [this.power(block, REBIRTH), this.power(block, LATER_REBIRTH)];
    // A repulsed attack leaves the enemy at least 1 percent, so that a block is taken only by a
    // victory, a strike or a blast. A unit that revives does so at once and is marked spent, and
    // its next defeat destroys it. One that plays dead keeps its `specialId` while `time` counts
    // down to its return.
    if (!won) block.troop = Math.max(1, Math.round(block.troop * (1 - enemy)));
    else if (revival) Object.assign(block, { troop: revival, time: SPENT });
    else if (sleep)
      Object.assign(block, { type: CroplandType.CORPSE, unitId: this.row.corpseUnit, troop: 0, time: sleep });
    else this.destroy(block);
  }

  /**
   * Goes straight to `destroy`, past both kinds of revival.
   */
  private strike(block: CroplandInfo): void {
    this.lose(SACRIFICE);
    this.destroy(block);
  }

  private destroy(block: CroplandInfo): void {
    // Must be read before the block is emptied, which also clears its `specialId`.
    const blast = this.power(block, BOMB);
    Object.assign(block, emptyBlock(block.id));
    this.expedition.fallen++;
    for (const other of blast ? this.neighbours(block) : []) {
      // Each block is emptied before its blast spreads, so a chain cannot come back to it and ends
      // when no monster falls. Survivors keep the damage, and whoever falls does not revive.
      if (other.type === CroplandType.MONSTER && (other.troop -= blast) <= 0) this.destroy(other);
    }
  }

  private passRound(block: CroplandInfo): void {
    // Here `time` counts rounds upwards and feeds the unit's size; for the other characteristics
    // it counts down.
    if (this.power(block, MEMORY)) block.time++;
    else if (this.isRaging(block)) this.lose(RAID);
    else if (block.time > 0 && --block.time === 0) this.timeIsUp(block);
  }

  private timeIsUp(block: CroplandInfo): void {
    const { instance } = this;
    if (block.type === CroplandType.CORPSE) {
      this.settle(block, this.firstUnitOn(block));
      // Overwrites the counter that `settle` has just set, so the risen unit, back with its
      // initial troops, cannot play dead again.
      block.time = SPENT;
    } else if (this.power(block, LATER_BORN)) {
      const nest = this.neighbours(block).find(({ type }) => type === CroplandType.EMPTY);
      if (nest) this.settle(nest, this.row.larvaUnit);
      // Starts again even if no neighbouring block was free; the missed birth is not made up for.
      block.time = this.power(block, LATER_BORN);
    } else if (this.power(block, CLEAN_TACTIC)) {
      // New tactics are added at the end, so the first is the oldest. An empty list stays empty.
      instance.tacticList.shift();
      instance.buffList = [];
      block.time = this.power(block, CLEAN_TACTIC);
    }
  }

  private gainTime(rounds: number): void {
    this.instance.maxActionTime += rounds;
    // Counters at 0 or spent stay as they are, so a raging unit goes on raging. Those that count
    // upwards are left out, because more time would make the unit larger.
    for (const block of this.instance.croplandList)
      if (block.time > 0 && !this.power(block, MEMORY)) block.time += rounds;
  }

  private restore(percent: number): void {
    if (this.instance.troop === FULL) refuse(CampaignError.TroopsFull);
    this.instance.troop = Math.min(FULL, this.instance.troop + percent);
  }

  private lose(percent: number): void {
    // An immune player loses nothing here, whether to a battle, a raid or a strike.
    if (this.running(TacticType.IMMUNE).length === 0) this.instance.troop = Math.max(0, this.instance.troop - percent);
  }

  private settle(block: CroplandInfo, unitId: number | undefined): void {
    // Without a unit the block is left as it is.
    if (!unitId) return;
    const { initialTroop: troop, unitCharacteristic: specialId } = this.unit(unitId);
    Object.assign(block, { type: CroplandType.MONSTER, unitId, troop, specialId, time: 0 });
    // Needs the assignment above, since `power` reads the new `specialId` and a `time` that is not
    // spent. A unit has one characteristic, so at most one term of the sum is not 0.
    block.time = sumOf(TIMED, (type) => this.power(block, type));
  }

  private receiveAny(): void {
    // The tactic is drawn before the comrade; swapping them would change what a seeded `random`
    // yields.
    const { tables, random } = this;
    this.receive(
      pickOne(Object.values(tables.campaignTacticCfg), random).id,
      pickOne(comradesOf(tables, this.row.npcGroup), random),
    );
  }

  private receive(id: number, from: CampaignNpcRow): void {
    const uid = ++this.expedition.lastTacticUid;
    this.instance.tacticList.push({ uid, id, using: false, ...nameOfComrade(this.tables, from) });
  }

  /** Works out what follows from the rest of the instance. */
  private takeStock(): void {
    // To be called after anything that touches tactics, tactic buffs, actions or monsters.
    // `supply` can do without it because nothing here depends on troops.
    const { instance } = this;
    const burdens = this.monsters.filter((block) => this.power(block, EXPENSIVE) || this.isRaging(block));
    instance.buffList = [
      ...instance.buffList.filter(({ buffType }) => buffType === BuffType.TACTIC),
      ...[...new Set(burdens.map(({ specialId }) => specialId))].map((id): CampaignBuffInfo => ({
        buffType: BuffType.SPECIAL,
        id,
        time: 0,
      })),
    ];
    // Follows the running buffs, so the flag falls by itself when the last such tactic runs out.
    instance.suicide = this.running(TacticType.SUICIDE).length > 0;
    instance.star = starsAfter(this.row, instance.actionTime);
    // With too many in hand the flags stay untouched, which leaves the newest unmarked until the
    // player has chosen.
    if (instance.tacticList.length <= MAX_TACTICS) for (const tactic of instance.tacticList) tactic.using = true;
  }

  private isRaging(block: CroplandInfo): boolean {
    return this.power(block, RAGE) > 0 && block.time === 0;
  }

  /** The parameter of the block's characteristic if it is of this type and not spent; otherwise 0. */
  private power({ specialId, time }: CroplandInfo, type: SpecialType): number {
    // An empty block has `specialId` 0; where no row is found, the result is 0.
    const row = this.tables.campaignCharacteristicCfg[specialId];
    return row?.characteristicType === type && time !== SPENT ? row.characteristicParameter : 0;
  }

  /** Several of a kind do no more than one. */
  private fromNeighbours(block: CroplandInfo, type: SpecialType): number {
    // The leading 0 covers a block without neighbours, for which `Math.max` would give minus
    // infinity.
    return Math.max(0, ...this.neighbours(block).map((other) => this.power(other, type)));
  }

  private neighbours(block: CroplandInfo): CroplandInfo[] {
    // Distance is measured in a straight line between the places in the tables, not by block
    // numbers.
    const places = blockLocations(this.tables);
    const placeOf = ({ id }: CroplandInfo) => places.find(({ num }) => num === id)?.location.map(Number) ?? [];
    const [x = 0, y = 0] = placeOf(block);
    return this.instance.croplandList.filter((other) => {
      const [otherX = 0, otherY = 0] = placeOf(other);
      return other !== block && Math.hypot(otherX - x, otherY - y) <= REACH;
    });
  }

  private running(type: TacticType): CampaignTacticRow[] {
    return this.instance.buffList
      .filter(({ buffType }) => buffType === BuffType.TACTIC)
      .map(({ id }) => this.tactic(id))
      .filter(({ tacticType }) => tacticType === type);
  }

  /**
   * Also tells a corpse which unit to rise as, since its own `unitId` has been replaced.
   */
  private firstUnitOn({ id }: CroplandInfo): number | undefined {
    return Object.values(this.tables.campaignBlockCfg).find(
      ({ group, sequenceNumber }) => group === this.row.initialBlockGroup && sequenceNumber === id,
    )?.unitId;
  }

  private tactic(id: number): CampaignTacticRow {
    return required(this.tables.campaignTacticCfg[id], `tactic ${id}`);
  }

  private unit(id: number): CampaignUnitRow {
    return required(this.tables.campaignUnitCfg[id], `campaign unit ${id}`);
  }
}
