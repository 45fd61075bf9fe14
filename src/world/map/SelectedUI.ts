/*
 * Fills the popup around a selected map item and passes its keys on to panels, a question or the
 * world model. `load` looks the item up and keeps it in `item`; `draw` writes the texts and
 * returns the nodes that suit the item's type, and the other keys and parts are hidden. The key
 * handlers work from the kept `item`, so `load` has to come before them. Mark events redraw the
 * mark alone. The core area takes two steps: its key sends a request, and the answering event
 * opens the panel while `awaitsCore` is set.
 */
import { trustMarkup, type Label, type Node, type ProgressBar, type RichText, type Sprite } from '@/engine';
import type { FortressViewType } from '@/runtime/config/ClientEnum';
import { LegionAuthType, MapCampType, MapItemState, MapItemType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, codeText, colored, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { popIn, type Key } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import type { CountdownComponent, CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { stateLook } from '@/ui/world/fortressLook';
import { EnumPanelType } from '@/world/lode/LodeDetailPanel';
import type { MapItemInfo } from '@/world/messages';
import { hourlyYield } from '@/world/rules/holdings';
import type { MapItemRow, MapLodeRow, MapPostRow } from '@/world/tables';
import type { MapItemData } from '@/world/WorldModel';
import { WorldText } from '@/world/WorldText';

/**
 * A state without an entry gets no state part: `drawState` returns an empty list for it, and
 * `load` then hides the part.
 */
const STATES: Partial<Record<MapItemState, { icon: string; color: string }>> = {
  [MapItemState.PROTECT]: { icon: 'baohu', color: '#41f32b' },
  [MapItemState.UNPROTECT]: { icon: 'weibaohu', color: '#c5835e' },
  [MapItemState.BATTLEING]: { icon: 'jiaozhan', color: '#ef3349' },
};

const CAMP_NAMES = { [MapCampType.HUMEN]: UIText.HumanCamp, [MapCampType.MONSTE]: UIText.InsectCamp };

/**
 * An id that the world model has no data for counts as not human.
 */
const isHuman = (id: number) =>
  ModelMgr.WorldModel.getMapItemDataByID(id)?.ServerData.mapCampType === MapCampType.HUMEN;

/** From the popup's place to the foot of the facts. */
const FACTS_Y = 84;

/** What stands around the selected map item: who holds it and how, and what can be done there. */
export class SelectedUI extends Piece {
  facts!: Node;
  btnMark!: Node;
  RTOwner!: RichText;
  SelectedIcon!: Node;
  StatePart!: Node;
  ImgState!: Sprite;
  stateName!: Label;
  stateTime!: CountdownLabel;
  ResourcesPart!: Node;
  LabYieldTitle!: Label;
  LabYield!: Label;
  HPPart!: Node;
  LabHP!: Label;
  PBHP!: ProgressBar;
  LabReliefTroops!: Label;
  reliefCountdown!: CountdownComponent;
  BtnCheck!: Key;
  BtnOccupy!: Key;
  BtnResidentialArea!: Key;
  BtnMonsterArea!: Key;
  BtnCentreArea!: Key;

  protected override readonly refreshOn = [CustomEvents.WorldAddMapTag, CustomEvents.WorldRemoveMapTag];
  private item: MapItemData | null = null;
  private awaitsCore = false;

  protected override onAttach(): void {
    super.onAttach();
    // The core was asked for, even if the selection has ended since.
    whileAlive(
      this,
      onEvent(CustomEvents.GotProtressInfo, (detail) => {
        // The player may have left the map meanwhile.
        if (this.awaitsCore && this.node.parent?.activeInHierarchy)
          UIManager.showHoverPanel(UIPanelType.FortressCorePanel, detail);
        // Cleared even when no panel was opened, so one press opens one panel at most. An answer
        // that something else asked for finds the flag down and opens nothing here.
        this.awaitsCore = false;
      }),
    );
  }

  /**
   * Showing the popup again drops a core request that is still open, so a late answer cannot open
   * a panel over the new selection. Hiding it does not drop the request, which is why the listener
   * above looks at the parent's activity and not at the popup's own.
   */
  protected override onEnable(): void {
    super.onEnable();
    this.awaitsCore = false;
    popIn(this.node);
  }

  /** The mark alone: the rest is drawn for an item by `load`. */
  protected override refresh(): void {
    this.SelectedIcon.active = ModelMgr.WorldModel.checkMapItemMark(this.itemId);
    this.btnMark.dataId = ModelMgr.WorldModel.getMapItemMarkData(this.itemId)?.tagId ?? null;
  }

  /**
   * Falls back to 0 while no item is kept, so that callers can pass it on without a check of their
   * own.
   */
  get itemId(): number {
    return this.item?.Config.id ?? 0;
  }

  /**
   * If either the table row or the live data is missing, nothing is drawn and all keys and parts
   * go dark.
   */
  load(id: number): void {
    const row = ModelMgr.WorldModel.getMapItemConfigByID(id);
    this.item = ModelMgr.WorldModel.getMapItemDataByID(id) ?? null;
    // `drawPost` alone sets the countdown and the relief line. Without these two resets, a lode or
    // fortress chosen after a post would leave them as the post had them.
    this.reliefCountdown.reset();
    this.LabReliefTroops.node.active = false;
    // Reads `itemId`, so it has to follow the assignment of `item`.
    this.refresh();
    const shown = this.item && row ? this.draw(this.item.ServerData, row) : [];
    const keys = [this.BtnCheck, this.BtnOccupy, this.BtnResidentialArea, this.BtnMonsterArea, this.BtnCentreArea];
    // In one step: a key that is hidden in between loses the finger that lies on it.
    for (const node of [...keys.map((key) => key.node), this.StatePart, this.ResourcesPart, this.HPPart])
      node.active = shown.includes(node);
  }

  /** How far above its place the facts end. */
  get reach(): number {
    return FACTS_Y + this.facts.height;
  }

  /** Where there is less room, the facts come down over the item. */
  fitInto(room: number): void {
    // Worked out from the constant, not from the present `y`, so repeated calls do not add up.
    // With facts 200 high, `reach` is 284: a room of 250 lowers them by 34 to 50, and a room of
    // 300 leaves them at 84.
    this.facts.y = FACTS_Y - Math.max(0, this.reach - room);
  }

  /**
   * Setting a mark goes straight through, removing one waits for an answer. The question holds on
   * to the mark found at the press, so another selection made meanwhile does not change which one
   * is removed.
   */
  onBtnEventMark(): void {
    const world = ModelMgr.WorldModel;
    const mark = world.getMapItemMarkData(this.itemId);
    if (mark)
      askToConfirm({ text: WorldText.RemoveMark, onConfirm: () => world.onReqMsgWorldRemoveMapTag(mark.tagId) });
    else if (this.item) world.onReqMsgWorldAddMapTag(this.item.Config.type, this.itemId);
  }

  openLode(Type: EnumPanelType): void {
    UIManager.showHoverPanel(UIPanelType.LodeDetailPanel, { LodeID: this.itemId, Type });
  }

  onBtnEventOccupy(): void {
    if (this.item?.ServerData.state === MapItemState.PROTECT) showTip(WorldText.UnderProtection);
    if (this.item?.Config.type === MapItemType.MAP_LODE) this.openLode(EnumPanelType.Occupy);
    else UIManager.showHoverPanel(UIPanelType.OccupyPostPanel, this.itemId);
  }

  enterFortress(area: FortressViewType): void {
    UIManager.showPanel(UIPanelType.FortressPanel, { fortressId: this.itemId, area });
  }

  /**
   * The flag goes up before the request leaves, so even an answer within the same call would find
   * it.
   */
  onBtnEventCentreArea(): void {
    this.awaitsCore = true;
    ModelMgr.FortressModel.reqFortressInfo(this.itemId);
  }

  /** Returns the keys and parts that belong to the item. */
  private draw(info: MapItemInfo, row: MapItemRow): Node[] {
    this.RTOwner.text = trustMarkup(
      colored(codeText(info.codeName), '#17d7f4') + colored(info.affiliationLegionName, '#d0eef3'),
    );
    const state = this.drawState(info);
    // Written for lodes and fortresses too, or the closed key of a protected post would carry over
    // to the next lode.
    this.BtnOccupy.closed = row.type === MapItemType.MAP_LIGATURES && info.state === MapItemState.PROTECT;
    if (row.type === MapItemType.MAP_FORTRESS) return [...state, ...this.keysOfFortress(info)];
    return [...state, ...(row.type === MapItemType.MAP_LODE ? this.drawLode(info, row) : this.drawPost(info, row))];
  }

  private drawState({ state, stateEndTime }: MapItemInfo): Node[] {
    const look = STATES[state];
    if (!look) return [];
    this.ImgState.frame = `WorldMap/WorldMap_icon_${look.icon}`;
    this.stateName.text = caption(stateLook(state)?.text, '').trim();
    this.stateName.color = this.stateTime.color = look.color;
    this.stateTime.countTo(stateEndTime);
    return [this.StatePart];
  }

  /**
   * The order of the returned nodes does not matter, here or in the other draw methods: `load`
   * asks only whether a node is among them.
   */
  private keysOfFortress({ mapCampType }: MapItemInfo): Node[] {
    const keys = [this.BtnResidentialArea.node, this.BtnCentreArea.node];
    return mapCampType === MapCampType.HUMEN ? [...keys, this.BtnMonsterArea.node] : keys;
  }

  private drawLode({ affiliationLegionId }: MapItemInfo, lode: MapLodeRow): Node[] {
    const legion = ModelMgr.LegionModel;
    this.LabYieldTitle.text = caption(
      lode.resourceId === ResourceId.ENERGY ? WorldText.EnergyYield : WorldText.AlloyYield,
    );
    this.LabYield.text = `${hourlyYield(lode, false)}/h`;
    // Three things must hold: the lode is not the player's own legion's, humans hold at least one
    // of the fortresses listed for it, and the player has the right to start a legion battle. An
    // empty fortress list therefore rules it out.
    const mayOccupy =
      !legion.isMyLegion(affiliationLegionId) &&
      lode.fortressId.some(isHuman) &&
      legion.getMyAuthByType(LegionAuthType.CREATE_LEGION_BATTLE);
    return [this.BtnCheck.node, this.ResourcesPart, ...(mayOccupy ? [this.BtnOccupy.node] : [])];
  }

  private drawPost({ mapCampType, durability, reinforcementsArriveTime }: MapItemInfo, post: MapPostRow): Node[] {
    // Replaces the code and legion name that `draw` has just written: a post is shown as its
    // camp's.
    this.RTOwner.text = colored(caption(CAMP_NAMES[mapCampType]), '#d0eff2');
    this.LabHP.text = `${durability}/${post.durability}`;
    // With 75 of 100 left the label reads 75/100 and the bar stands at 0.75. The table's
    // durability is the divisor, so it must not be 0.
    this.PBHP.progress = durability / post.durability;

    const relief = this.LabReliefTroops;
    const hide = () => (relief.node.active = false);
    // Seconds are rounded up, so with 0.4 left the line still tells of 1 and not of 0.
    const draw = (seconds: number) => {
      relief.node.active = true;
      relief.text = caption(WorldText.ReinforcementsIn, TimeMgr.getTimedurationStr(Math.ceil(seconds)));
    };
    // From here on the countdown decides whether the line is seen: `draw` turns it on, and both
    // handles turn it off.
    this.reliefCountdown.drawUntil(reinforcementsArriveTime, draw, { ClosedHandle: hide, FinishedHandle: hide });
    return [this.BtnOccupy.node, this.HPPart];
  }
}
