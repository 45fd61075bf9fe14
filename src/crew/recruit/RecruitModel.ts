/*
 * Keeps the recruit offers from the tables together with the player's own state, and sends the
 * pulls. onInit groups offers by type and pool items by pool, while info arrives with the role
 * data and is then changed in place by server messages. A pull goes out through pull and
 * onReqMsgRecruitCrew; its result comes back through the wiring, where markTaken records it and
 * play opens the playback. Red points and lists are worked out from this state on demand, so they
 * need no updating of their own.
 */
import type { HeroRow } from '@/crew/tables';
import type { UnlockRow } from '@/player/tables';
import { FacilityType, RecruitType, UnlockConditionType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import type { ServerBody } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { hasUsesLeft } from '@/runtime/rules/counters';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { groupBy, removeFirst, ResetObjAll, type Frozen } from '@/runtime/rules/records';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { onEvent, onMessage, onRoute } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { homeRedPoint } from '@/ui/home/HomePlaces';
import { checkUnlockByUnlockID } from '@/ui/tools/unlocks';
import { UIManager } from '@/ui/UIManager';
import type { GrantedHero, PromptRecruitInfo, RecruitInfo, RecruitResult } from './messages';
import { RecruitText } from './RecruitText';
import { PULL_COUNTERS } from './rules/pulls';
import type { RecruitPoolRow, RecruitRow } from './tables';

export type Offer = Omit<RecruitRow, 'cost'> & { cost: readonly CommonGoodsInfo[] };

export type PoolItem = Omit<RecruitPoolRow, 'reward'> & { reward: CommonGoodsInfo };

/**
 * One fixed offer joined with its first pool item, hero and unlock row. Unlock and IsRecruit are
 * worked out when the entry is built, so fetch a new list after a change instead of keeping old
 * entries.
 */
export interface FixedRecruitEntry {
  RecruitCfg: Offer;
  PoolItemCfg: PoolItem;
  HeroCfg: Frozen<HeroRow>;
  UnlockCfg: Frozen<UnlockRow> | undefined;
  Unlock: boolean;
  IsRecruit: boolean;
}

declare module '@/runtime/Models' {
  interface Models {
    RecruitModel: RecruitModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    RecruitCrew: RecruitResult;
  }
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.RecruitPanel]: RecruitType | undefined;
    [UIPanelType.RecruitGetCrewPanel]: RecruitResult | GrantedHero;
  }
}

const { PushPromptRecruitOpen, PushPromptRecruitClose, pushPromptRecruitChange } = CustomEvents;

/** After each of these the list of limited offers may be another. */
export const LIMITED_EVENTS = [PushPromptRecruitOpen, PushPromptRecruitClose, pushPromptRecruitChange];

/**
 * A function and not a constant, because the handlers push into these arrays and write into
 * fixRecruit. A shared object would carry one state over into the next.
 */
const nothingTaken = (): RecruitInfo => ({ fixRecruit: {}, promptRecruitInfos: [], promptClosed: [] });

const isReady = ({ Unlock, IsRecruit }: FixedRecruitEntry) => Unlock && !IsRecruit;

/**
 * Sorts the array it is given, so callers must pass one of their own, such as the result of a
 * filter.
 */
const bestFirst = (entries: FixedRecruitEntry[]) => entries.sort((a, b) => b.HeroCfg.quality - a.HeroCfg.quality);

/** Where the player stands, by the kind of condition. */
const PROGRESS: Partial<Record<UnlockConditionType, () => string>> = {
  // The entries are functions so that the models are read when the text is wanted, not while this
  // module loads.
  [UnlockConditionType.DUNGEON_PASS]() {
    const warRoom = ModelMgr.WarRoomModel;
    return caption(warRoom.getDungeonDataByDungeonID(warRoom.getDungeonProgress().Dungeon)?.Config.name);
  },
  [UnlockConditionType.FACILITY_LEVEL]: () =>
    String(ModelMgr.ConsoleModel.getFacilityDataByID(FacilityType.STAR_SHIP)?.ServerData.level ?? ''),
  [UnlockConditionType.MILITARY_RANK]() {
    const ranks = ModelMgr.MilitaryRankModel;
    return ranks.getMilitaryRankName(ranks.getMilitaryRankLevel());
  },
  [UnlockConditionType.STRATEGY_CLOSED]() {
    const strategy = ModelMgr.StrategyModel;
    const eventId = strategy.getNowEventID(strategy.getNowStageID());
    return caption(ResTableMgr.row(ResTableNames.strategyEventCfg, eventId)?.eventName);
  },
};

/** The offers of new heroes, and which of them the player has taken or has open. The server draws every card. */
export class RecruitModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ recruitInfo }) => void (this.info = { ...nothingTaken(), ...recruitInfo })),
    onRoute(RoutoType.RecruitCrew, (result) => this.markTaken(result), CustomEvents.RecruitCrew),
    onEvent(CustomEvents.RecruitCrew, (result) => this.play(result)),
    onMessage(RoutoType.RecruitCrew, ({ ok }) => ok || SoundManager.playEffectByID(EffectType.fail_tip)),
    onRoute(
      RoutoType.PushPromptRecruitOpen,
      (offer) => void this.info.promptRecruitInfos.push(offer),
      PushPromptRecruitOpen,
    ),
    onRoute(RoutoType.PushPromptRecruitClose, ({ number }) => this.closeOffer(number), PushPromptRecruitClose),
    onRoute(RoutoType.pushPromptRecruitChange, (offer) => this.replaceOffer(offer), pushPromptRecruitChange),
    homeRedPoint(
      'RecuritRedPoint',
      () => this.getTotalRedPointNum(),
      ...LIMITED_EVENTS,
      CustomEvents.PushActorCountChange,
      CustomEvents.PushMilitaryRankInfo,
    ),
  ];

  /** Once the player has looked, the limited offers have no red point until the next start. */
  IsReadLimitedRecruit = false;
  private info = nothingTaken();
  /** That of the last pull, if it was free. */
  private freeOffer: Offer | undefined;
  private offers = new Map<RecruitType, Offer[]>();
  private pools = new Map<number, PoolItem[]>();

  get RecruitInfo(): Frozen<RecruitInfo> {
    return this.info;
  }

  onInit(): void {
    const offers = ResTableMgr.rows(ResTableNames.recruitCfg).map((row) => ({
      ...row,
      cost: paresGameGoods(row.cost),
    }));
    // Just the first reward of a row is used, and a row whose reward parses to nothing is left out
    // of its pool.
    const items = ResTableMgr.rows(ResTableNames.recruitPoolCfg).flatMap((row) => {
      const [reward] = paresGameGoods(row.reward);
      return reward ? { ...row, reward } : [];
    });
    this.offers = groupBy(offers, ({ recruitType }) => recruitType);
    this.pools = groupBy(items, ({ poolId }) => poolId);
  }

  getRecruitConfig(type: RecruitType): readonly Offer[] {
    return this.offers.get(type) ?? [];
  }

  getOffer(type: RecruitType, number: number): Offer | undefined {
    // Numbers start at 1 and count positions among the rows of that type, so number 1 is index 0.
    // The table must therefore list them in number order. Number 0, or one past the end, gives
    // undefined.
    return this.getRecruitConfig(type)[number - 1];
  }

  getRecruitPoolConfig(poolId: number | undefined): readonly PoolItem[] {
    // A missing id is looked up as 0, and an unknown pool gives an empty list, so callers can
    // filter the result without a check.
    return this.pools.get(poolId ?? 0) ?? [];
  }

  /** Those ready to take, the next one to earn, then those taken. */
  getFixedRecruitList(): FixedRecruitEntry[] {
    const entries = this.getRecruitConfig(RecruitType.FIX).flatMap((offer) => this.fixedEntryOf(offer) ?? []);
    // The first locked entry in table order is the next to earn; later ones that are locked and
    // not taken stay out of the list. With A ready, B taken, and C and D locked, the result is A,
    // C, B. Should the next entry also be marked as taken, the filter below keeps it from
    // appearing twice.
    const next = entries.find(({ Unlock }) => !Unlock);
    const taken = entries.filter((entry) => entry.IsRecruit && entry !== next);
    return [...bestFirst(entries.filter(isReady)), ...(next ? [next] : []), ...bestFirst(taken)];
  }

  getHeroUnlockProgressText(kind: UnlockConditionType = UnlockConditionType.NONE): string {
    return PROGRESS[kind]?.() ?? '';
  }

  getLimitedRecruitData(number: number): Readonly<PromptRecruitInfo> | null {
    // Newly opened offers are pushed to the end, so the search from the back finds the latest one
    // with this number.
    return this.info.promptRecruitInfos.findLast((offer) => offer.number === number) ?? null;
  }

  getRandomRecruitRedPoint(): number {
    const counters = Object.values(PULL_COUNTERS).map(({ free }) => ModelMgr.PlayerModel.getActorCountInfo(free));
    // Counts the keys that have a free pull, not the pulls: three free singles and one free five
    // give 2.
    return counters.filter(hasUsesLeft).length;
  }

  getFixedRecruitRedPoint(): number {
    return this.getFixedRecruitList().filter(isReady).length;
  }

  getLimitedRecruitRedPoint(): number {
    if (this.IsReadLimitedRecruit) return 0;
    // Adds at most 1, however many limited offers still have pulls left.
    return Number(this.info.promptRecruitInfos.some(({ count, maxCount }) => count < maxCount));
  }

  getTotalRedPointNum(): number {
    return this.getRandomRecruitRedPoint() + this.getFixedRecruitRedPoint() + this.getLimitedRecruitRedPoint();
  }

  /** The key that gave free pulls asks once before it takes gems, whatever the player has switched off. */
  pull(recruitType: RecruitType, number: number, price = 0): void {
    const offer = this.getOffer(recruitType, number);
    const pull = () => {
      // Set when the request is sent, without waiting for the answer. A paid pull clears it, which
      // is what stops the question from coming back.
      this.freeOffer = price > 0 ? undefined : offer;
      this.onReqMsgRecruitCrew(recruitType, number);
    };
    // Offers are compared as objects, which works because getOffer returns the same ones from the
    // map. After a free pull of an offer, a tap at price 100 asks; once confirmed, the next tap
    // pays directly. If the player declines, freeOffer stays and the next tap asks again.
    if (price > 0 && offer === this.freeOffer)
      askToConfirm({ text: RecruitText.AskToPay, values: [price], onConfirm: pull });
    else pull();
  }

  /** A second tap on a free pull must not pay for another. */
  onReqMsgRecruitCrew(recruitType: RecruitType, number: number): void {
    askOnce(RoutoType.RecruitCrew, { recruitType, number }, { alone: true });
  }

  private fixedEntryOf(offer: Offer): FixedRecruitEntry | undefined {
    const [item] = this.getRecruitPoolConfig(offer.recruitPoolId);
    const hero = ResTableMgr.row(ResTableNames.heroCfg, item?.reward.id);
    // An offer with an empty pool or an unknown hero gives undefined, and getFixedRecruitList
    // drops it.
    if (!item || !hero) return undefined;
    // With an empty unlockId list, every returns true, so an item without conditions counts as
    // unlocked.
    return {
      RecruitCfg: offer,
      PoolItemCfg: item,
      HeroCfg: hero,
      UnlockCfg: ResTableMgr.row(ResTableNames.unlockCfg, item.unlockId[0]),
      Unlock: item.unlockId.every((id) => checkUnlockByUnlockID(id)),
      IsRecruit: this.info.fixRecruit[offer.number] === 1,
    };
  }

  private markTaken(result: ServerBody<typeof RoutoType.RecruitCrew>): RecruitResult {
    // Only fixed offers are recorded here. The spread below lets the server's fields win, and a
    // result without heroRecruitInfos gets an empty list.
    if (result.type === RecruitType.FIX) this.info.fixRecruit[result.number] = 1;
    return { heroRecruitInfos: [], ...result };
  }

  /** Wherever the player is by now: he has paid for it. An open playback takes it over itself. */
  private play(result: RecruitResult): void {
    const type = UIPanelType.RecruitGetCrewPanel;
    if (!UIManager.getPanelNodeInList(type)) UIManager.showPanel(type, result);
  }

  private closeOffer(number: number): void {
    const { promptRecruitInfos, promptClosed } = this.info;
    // This must come before the removal, because getLimitedRecruitData searches the very list that
    // the offer is removed from. A number that isn't open, or is already noted as closed, isn't
    // added.
    if (this.getLimitedRecruitData(number) && !promptClosed.includes(number)) promptClosed.push(number);
    removeFirst(promptRecruitInfos, (offer) => offer.number === number);
  }

  private replaceOffer(changed: PromptRecruitInfo): void {
    const offer = this.info.promptRecruitInfos.find(({ number }) => number === changed.number);
    // A change for a number that isn't in the list is ignored; it doesn't open an offer.
    if (offer) ResetObjAll(offer, changed);
  }
}
