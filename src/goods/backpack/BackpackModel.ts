/*
 * Keeps the player's stacks and equipment in two records keyed by uuid, and derives from them the
 * sorted lists that screens read. The server's routes in `wiring` change the records; most
 * handlers then rebuild the lists and emit an event, while a strengthened piece is altered in
 * place. The request methods only send, and what they bring about comes back through those routes.
 * Beside this, a counter for each kind of goods feeds the red points until `clearHasNew` sets it
 * back to zero.
 */
import { director, type Node } from '@/engine';
import type { EquipInfo, ItemInfo } from '@/goods/messages';
import { ItemEffectType, ItemType, RewardType, type EquipWearType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { ask, askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { listOf, type Collection } from '@/runtime/rules/bodies';
import { sumOf } from '@/runtime/rules/lists';
import { storeRecord } from '@/runtime/rules/records';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { caption, showPlainTip, showTip } from '@/runtime/text';
import { onEvent, onRoute } from '@/runtime/wiring';
import { homeRedPoint } from '@/ui/home/HomePlaces';
import { UIManager } from '@/ui/UIManager';
import { BackpackText } from './BackpackText';
import { orderByCount, pieceOrder, plainOrder, type ItemStack } from './entries';
import { IdentifyEffect } from './IdentifyEffect';
import { RewardFeedback } from './RewardFeedback';
import { announceStrengthening, type EquipStrengthenResult } from './strengthenResult';

/** The kinds of goods that have a tab, and so a counter of new ones. */
export type BackpackKind = RewardType.ITEM | RewardType.EQUIP | RewardType.EQUIP_MATERIAL;

declare module '@/runtime/Models' {
  interface Models {
    BackpackModel: BackpackModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    EquipStrengBack: EquipStrengthenResult;
  }
}

/** Stacks of any other type are kept, but listed nowhere. */
const KIND_OF_STACK: Partial<Record<ItemType, BackpackKind>> = {
  [ItemType.RESOURCE]: RewardType.ITEM,
  [ItemType.ITEM]: RewardType.ITEM,
  [ItemType.MATERIAL]: RewardType.EQUIP_MATERIAL,
};

const itemRow = (itemId?: number) => ResTableMgr.row(ResTableNames.itemCfg, itemId);

/**
 * One item can lie in several stacks, so their counts are added: stacks of 30 and 20 give 50, and
 * stacks of other items add 0.
 */
const unitsOf = (stacks: readonly ItemStack[], itemId: number) =>
  sumOf(stacks, (stack) => (stack.itemId === itemId ? stack.num : 0));

/** The player's stacks and equipment. It credits nothing itself: what a request yields comes in the server's pushes. */
export class BackpackModel implements IModel {
  /**
   * Field initialisers run from top to bottom, so the counters and effects declared further down
   * don't exist yet while this list is built. The arrow functions put off reading them until they
   * are called.
   */
  readonly wiring = [
    homeRedPoint('BackpackRedPoint', () => this.getRedpointState(), CustomEvents.BackpackRedpointChanged),
    onEvent(CustomEvents.RunSceneOver, () => this.identifyEffect.load()),
    onEvent(CustomEvents.PanelClosed, () => director.afterNextDraw(() => this.rewardFeedback.showNextHero())),
    onRoute(RoutoType.PushRewards, (push) => this.rewardFeedback.show(push)),
    onRoute(RoutoType.PushHeroReward, (push) => this.rewardFeedback.showHero(push)),

    onRoute(RoutoType.UseItems, (stack) => this.onUsed(stack)),
    soundOnRoute(RoutoType.RecoveryItem, { accepted: EffectType.cash_arrive, refused: EffectType.fail_tip }),
    onRoute(RoutoType.RecoveryItem, (stack) => this.storeStacks([stack])),
    onRoute(RoutoType.PushItems, (stacks) => this.onStacksPushed(stacks), CustomEvents.BackpackRedpointChanged),

    soundOnRoute(RoutoType.EquipSell, { accepted: EffectType.cash_arrive, refused: EffectType.fail_tip }),
    soundOnRoute(RoutoType.EquipUnlock, { accepted: EffectType.build_expedite, refused: EffectType.fail_tip }),
    onRoute(RoutoType.EquipWear, ({ equipUuid, heroId }) => this.onWorn(equipUuid, heroId)),
    onRoute(RoutoType.EquipStrengthen, (reply) => this.onStrengthened(reply.equipUuid, reply.strengthenLevel)),
    onRoute(RoutoType.PushEquipInfo, (piece) => this.onPiecePushed(piece), CustomEvents.BackpackRedpointChanged),
    onRoute(RoutoType.PushEquipDelete, ({ value }) => this.onPieceDeleted(value)),
  ];

  /**
   * Both records are the source of the three lists below. They are the very objects handed over at
   * login, so later pushes write into those.
   */
  private stacks: Record<number, ItemInfo> = {};
  private pieces: Record<number, EquipInfo> = {};
  /**
   * `listStacks` makes new entry objects at each change. Whoever needs to follow a stack should
   * remember its uuid and not the entry.
   */
  private items: ItemStack[] = [];
  private materials: ItemStack[] = [];
  /**
   * Holds the same objects as `pieces`, so a level or hero written there shows here without a
   * rebuild.
   */
  private equipment: EquipInfo[] = [];
  /**
   * Counts stacks and pieces, not units: a new stack of 50 adds 1.
   */
  private readonly itemTypeToHasNewDict: Record<BackpackKind, number> = {
    [RewardType.ITEM]: 0,
    [RewardType.EQUIP]: 0,
    [RewardType.EQUIP_MATERIAL]: 0,
  };
  private isStrengthenProtected = false;
  private readonly identifyEffect = new IdentifyEffect();
  readonly rewardFeedback = new RewardFeedback();

  /** At every login. Nothing in it counts as new, and the counters stay. */
  initBackpackData(stacks: Record<number, ItemInfo> = {}, pieces: Record<number, EquipInfo> = {}): void {
    // Both records are replaced before either list is rebuilt, because `listStacks` emits an
    // event, and a listener that asks for a piece by uuid would otherwise still get the former
    // one.
    this.stacks = stacks;
    this.pieces = pieces;
    this.listStacks();
    this.listEquipment();
  }

  onDestroy(): void {
    this.identifyEffect.cancel();
  }

  // What the player owns

  getItemData(): readonly ItemStack[] {
    // This is the list itself, not a copy: `sortBackpackData` reorders it under whoever holds it,
    // and the next change of stacks puts another array in its place.
    return this.items;
  }

  getMaterialData(): readonly ItemStack[] {
    return this.materials;
  }

  /** Worn pieces too; the best comes last. */
  getEquipmentData(): readonly EquipInfo[] {
    return this.equipment;
  }

  getEquipInfoByUuid(equipUuid: number): EquipInfo | null {
    return this.pieces[equipUuid] ?? null;
  }

  /**
   * Any type not named here ends in the count of equipment, where each piece counts as 1, worn or
   * not. Items and materials are searched apart, so the id of a material asked for as ITEM gives
   * 0.
   */
  getTotalCount(type: RewardType, id: number): number {
    if (type === RewardType.RESOURCE) return ModelMgr.PlayerModel.getGoodsHaveCount(type, id);
    if (type === RewardType.ITEM) return unitsOf(this.items, id);
    if (type === RewardType.EQUIP_MATERIAL) return unitsOf(this.materials, id);
    return this.equipment.filter(({ equipId }) => equipId === id).length;
  }

  /**
   * NONE has no entry in `KIND_OF_STACK`, so a stack without a config row never counts as new.
   */
  getItemTypeByItemId(itemId: number): ItemType {
    return itemRow(itemId)?.type ?? ItemType.NONE;
  }

  /** 0 for an item that the player doesn't hold. */
  getItemUuidByItemId(itemId: number): number {
    // Of several stacks of one item, the first in the current order is taken, items before
    // materials. Sorting by count can therefore change the answer.
    return [...this.items, ...this.materials].find((stack) => stack.itemId === itemId)?.uuid ?? 0;
  }

  /** The order by count lasts until the stacks next change. */
  sortBackpackData(byCount = false): void {
    // Sorts in place and emits nothing, so the caller has to redraw by itself.
    for (const list of [this.items, this.materials]) list.sort(byCount ? orderByCount : plainOrder);
  }

  // New goods

  /** Without a kind, the sum of all. */
  getRedpointState(kind?: BackpackKind): number {
    const counters = this.itemTypeToHasNewDict;
    // With 2 new materials and 1 new piece, EQUIP gives 1 and no kind gives 3.
    return kind ? counters[kind] : sumOf(Object.values(counters), (count) => count);
  }

  /**
   * Unlike `clearHasNew`, this emits nothing; the two push routes that lead here name the red
   * point event in `wiring`.
   */
  addHasNew(kind: BackpackKind): void {
    this.itemTypeToHasNewDict[kind]++;
  }

  clearHasNew(kind: BackpackKind): void {
    this.itemTypeToHasNewDict[kind] = 0;
    EventMgr.emit(CustomEvents.BackpackRedpointChanged);
  }

  // Requests

  /** Each tap on its key is meant, as long as there is another to use. */
  reqUseItem({ uuid: itemUuid, num }: ItemInfo): void {
    // Each tap asks for a single unit, and `most` passes on the size of the stack as the limit:
    // five quick taps on a stack of 3 send three requests.
    ask(RoutoType.UseItems, { itemUuid, num: 1, selectIndex: 0 }, { most: num });
  }

  reqUseItems(itemUuid: number, num: number, selectIndex = 0): void {
    askOnce(RoutoType.UseItems, { itemUuid, num, selectIndex });
  }

  /**
   * Sends nothing for an item that isn't held. An omitted `selectIndex` goes on as undefined, so
   * the default 0 of `reqUseItems` applies. `num` isn't compared with the stack that was found.
   */
  reqUseItemsByItemId(itemId: number, num: number, selectIndex?: number): void {
    const itemUuid = this.getItemUuidByItemId(itemId);
    if (itemUuid !== 0) this.reqUseItems(itemUuid, num, selectIndex);
  }

  reqRecoveryItem(itemUuid: number, num: number): void {
    askOnce(RoutoType.RecoveryItem, { itemUuid, num });
  }

  reqEquipSell(equipUuid: number): void {
    askOnce(RoutoType.EquipSell, { Value: equipUuid });
  }

  reqEquipWear(equipUuid: number, heroId: number, wearType: EquipWearType): void {
    askOnce(RoutoType.EquipWear, { equipUuid, heroId, wearType });
  }

  reqEquipStrengthen(equipUuid: number): void {
    askOnce(RoutoType.EquipStrengthen, { equipUuid, safety: this.isStrengthenProtected });
  }

  /** The request leaves when the effect has played on the key that was pressed. */
  reqEquipUnlock(pressedKey: Node | null, equipUuid: number): void {
    // The effect belongs to the model and not to a panel, so the request still leaves if the
    // backpack is closed while it plays.
    this.identifyEffect.play(pressedKey, equipUuid, () => askOnce(RoutoType.EquipUnlock, { Value: equipUuid }));
  }

  getStrengthenProtectState(): boolean {
    return this.isStrengthenProtected;
  }

  setStrengthenProtectState(isProtected: boolean): void {
    this.isStrengthenProtected = isProtected;
  }

  // Stacks

  private onUsed(stack: ItemInfo): void {
    // The row is looked up before storing, because using the last unit deletes the record and its
    // item id with it.
    const row = itemRow(this.stacks[stack.uuid]?.itemId);
    if (row?.effectType === ItemEffectType.FIX_TIME_BUFF) showTip(BackpackText.BuffUsed, caption(row.name));
    this.storeStacks([stack]);
  }

  private onStacksPushed(pushed: Collection<ItemInfo>): void {
    const stacks = listOf(pushed);
    // New means a uuid that isn't stored yet, so this must run before `storeStacks`. A stack that
    // grows from 3 to 5 isn't new, nor is one that arrives with 0 units.
    for (const { uuid, itemId, num } of stacks) {
      const kind = KIND_OF_STACK[this.getItemTypeByItemId(itemId)];
      if (kind && num > 0 && !this.stacks[uuid]) this.addHasNew(kind);
    }
    this.storeStacks(stacks);
  }

  private storeStacks(stacks: readonly ItemInfo[]): void {
    for (const stack of stacks) {
      // `num` is what is left, not a difference, so 0 takes the stack out of the bag.
      if (stack.num === 0) delete this.stacks[stack.uuid];
      else storeRecord(this.stacks, stack.uuid, stack);
    }
    // Once for the whole batch: a push of 20 stacks gives one rebuild and one event.
    this.listStacks();
  }

  private listStacks(): void {
    const stacks = Object.values(this.stacks).flatMap((stack) => {
      const cfg = itemRow(stack.itemId);
      // The empty array makes `flatMap` drop a stack whose item has no config row. It stays in
      // `stacks`, but no list shows it.
      return cfg ? { ...stack, cfg } : [];
    });
    this.items = stacks.filter(({ cfg }) => KIND_OF_STACK[cfg.type] === RewardType.ITEM);
    this.materials = stacks.filter(({ cfg }) => KIND_OF_STACK[cfg.type] === RewardType.EQUIP_MATERIAL);
    this.sortBackpackData();
    EventMgr.emit(CustomEvents.BackpackChnaged);
  }

  // Equipment

  private onWorn(equipUuid: number, heroId: number): void {
    // The reply carries ids only, so the stored piece is changed in place. A `heroId` of 0 means
    // that it was taken off, which also picks the sound.
    const piece = this.pieces[equipUuid];
    if (piece) piece.heroId = heroId;
    this.listEquipment();
    SoundManager.playEffectByID(heroId === 0 ? EffectType.equipment_remove : EffectType.equipment_use);
  }

  /** The room plays the outcome before `EquipChnaged` gives it away. To whoever has left the room, it is told at once. */
  private onStrengthened(equipUuid: number, level: number): void {
    const piece = this.pieces[equipUuid];
    if (!piece) return;
    // The difference has to be taken before the new level is written, or it would be 0 each time.
    // From level 3, a reply of 5 gives 2 and a reply of 2 gives -1.
    const result = announceStrengthening(level - piece.strengthenLevel);
    EventMgr.emit(CustomEvents.EquipStrengBack, result);
    piece.strengthenLevel = level;
    if (UIManager.isTopPanel(UIPanelType.EquipmentRoomPanel)) return;
    showPlainTip(result.text);
    EventMgr.emit(CustomEvents.EquipChnaged);
  }

  private onPiecePushed(piece: EquipInfo): void {
    // Checked before storing, since afterwards the piece is known. A push that only alters a known
    // piece adds nothing to the counter.
    if (!this.pieces[piece.equipUuid]) this.addHasNew(RewardType.EQUIP);
    storeRecord(this.pieces, piece.equipUuid, piece);
    this.listEquipment();
  }

  /**
   * Sold pieces leave by this push too, as the route of EquipSell only plays a sound here.
   */
  private onPieceDeleted(equipUuid: number): void {
    delete this.pieces[equipUuid];
    this.listEquipment();
  }

  private listEquipment(): void {
    this.equipment = Object.values(this.pieces).sort(pieceOrder);
    EventMgr.emit(CustomEvents.EquipChnaged);
  }
}
