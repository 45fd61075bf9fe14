/*
 * Builds one slot per entry of a fixed list and keeps them all as children of the bar; choosing a
 * screen only switches slots on or off. The visible set comes from the first fitting row of a
 * config table, the amounts from the player model through each slot's own refresh. Reward events
 * find their slot by resource id and play a short effect on it. Every path shares the `slots` map,
 * so an id without an entry in the list is passed over.
 */
import { element, prefab } from '@/engine';
import { FunctionUnlockType, InteriorType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, showTip } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { flashGain, Row } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { onAddPhysicalStrength } from '@/ui/tools/spending';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { WidgetText } from '@/ui/WidgetText';
import { createSlot, type ResourceSlot, type SlotKind } from './ResourceSlot';

/**
 * Merges the payload types of these two events into the shared event map, so that the handlers
 * below receive typed arguments.
 */
declare module '@/runtime/config/CustomEvents' {
  interface Events {
    CommonGotReward: readonly { type: RewardType; id: number; num: number }[];
    ShowGetGoodsEff: { resourceIds: readonly number[] };
  }
}

const player = () => ModelMgr.PlayerModel;

function openBarracks(): void {
  if (!UIManager.isPanelLocking(FunctionUnlockType.RECRUIT_SOLDIER)) UIManager.showPanel(UIPanelType.BarracksPanel);
}

/**
 * The common part of resources with a yield of their own. The yield is a function, so the tip asks
 * for the current value each time it opens.
 */
const produced = (id: ResourceId) => ({ id, hasBar: true, income: () => player().getActorResourceYield(id) });

/**
 * The order here is the order on screen, since the slots are added as children in turn. A `column`
 * must match a column of the show table, which decides whether the slot is visible.
 */
const SLOTS: readonly SlotKind[] = [
  {
    id: ResourceId.RED_GEM,
    column: 'redGems',
    about: WidgetText.AboutRedGems,
    hasBar: false,
    add: () => showTip(WidgetText.NoRedGemsForSale, caption(UIText.NotOffered)),
  },
  {
    id: ResourceId.BLUE_GEM,
    column: 'blueGems',
    about: WidgetText.AboutBlueGems,
    hasBar: false,
    add: () => UIManager.showHoverPanel(UIPanelType.ExchangePanel),
  },
  { ...produced(ResourceId.ALLOY), column: 'alloy', about: WidgetText.AboutAlloy },
  { ...produced(ResourceId.ENERGY), column: 'energy', about: WidgetText.AboutEnergy },
  { id: ResourceId.TROOPS, column: 'troops', about: WidgetText.AboutTroops, hasBar: true, add: openBarracks },
  {
    id: ResourceId.MILITARY_ORDERS,
    column: 'militaryOrders',
    about: WidgetText.AboutMilitaryOrders,
    hasBar: true,
    income: () => player().getPropByID(InteriorType.DAILY_MILITARY_RECOVER_LIMIT),
    add: () => player().onBtnEventAddMilitaryOrders(),
  },
  {
    id: ResourceId.PHYSICAL,
    column: 'physical',
    about: WidgetText.AboutPhysical,
    hasBar: true,
    income: () => player().getPropByID(InteriorType.DAILY_PHYSICAL_RECOVERY_LIMIT),
    add: onAddPhysicalStrength,
  },
];

/**
 * Only these two pulse their icon when goods are received; other ids in that event are skipped.
 */
const GEMS: readonly number[] = [ResourceId.RED_GEM, ResourceId.BLUE_GEM];

/** The player's main resources at the top of a screen. */
export class PropertyUI extends Piece {
  // A login after a lost link replaces all amounts without a push.
  protected override readonly refreshOn = [CustomEvents.UpdateProperty, CustomEvents.RoleDataTaken];
  protected override readonly wiring = [
    onEvent(CustomEvents.CommonGotReward, (rewards) => {
      // Ids are unique only within a reward type: an item may share its number with a resource, so
      // the type is checked first.
      for (const { type, id } of rewards) if (type === RewardType.RESOURCE) this.flashAmount(id);
    }),
    onEvent(CustomEvents.ShowGetGoodsEff, ({ resourceIds }) => {
      for (const id of resourceIds) if (GEMS.includes(id)) this.slots.get(id)?.pulseIcon();
    }),
  ];
  private readonly slots: ReadonlyMap<number, ResourceSlot> = new Map(SLOTS.map((kind) => [kind.id, createSlot(kind)]));

  /** The name of a screen that has one mode. */
  set screen(name: string) {
    this.refreshItemShow(name);
  }

  /**
   * New slots are not hidden on their own. Stamina is switched off here and appears once a table
   * row asks for it, as MainUI's mode 1 does.
   */
  protected override onAttach(): void {
    super.onAttach();
    for (const slot of this.slots.values()) this.node.addChild(slot.node);
    this.setShowItemUI(ResourceId.PHYSICAL, false);
  }

  /** Shows the resources that the table gives the screen; without a row, those shown stay. */
  refreshItemShow(screen: string, mode?: number): void {
    // The first match wins, so a row with an empty `param` hides later rows of the same panel.
    // Without a mode only such rows can match, as no number equals undefined: '2' fits mode 2 but
    // not a call that leaves the mode out.
    const row = ResTableMgr.rows(ResTableNames.resourcesShowCfg).find(
      ({ panel, param }) => panel === screen && (param === '' || Number(param) === mode),
    );
    if (row) for (const { id, column } of SLOTS) this.setShowItemUI(id, row[column] === 1);
  }

  setShowItemUI(id: ResourceId, shown: boolean): void {
    const slot = this.slots.get(id);
    if (slot) slot.node.active = shown;
  }

  /**
   * Before the player's data has arrived there are no amounts to read, so the slots stay as they
   * are.
   */
  protected override refresh(): void {
    if (player().getPlayerData()) for (const slot of this.slots.values()) slot.refresh();
  }

  /**
   * An id without a slot, or a slot that is not running, gets no flash.
   */
  private flashAmount(id: number): void {
    const slot = this.slots.get(id);
    if (slot?.isRunning) flashGain(slot.amount);
  }
}

export const propertyUIPrefab = prefab(PropertyUI, () => <Row gap={20} right={16} top={8} />);

/** In the upper right corner of its parent: `head={<ResourceBar screen="BackpackPanel" />}`. */
export const ResourceBar = element(propertyUIPrefab);
