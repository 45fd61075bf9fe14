import { Component, trustMarkup, type Label, type Node, type ProgressBar, type RichText, type Sprite } from '@/engine';
import type { FortressViewType } from '@/runtime/config/ClientEnum';
import { LegionAuthType, MapCampType, MapItemState, MapItemType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, codeText, colored, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onAnyEvent, onEvent, whileAlive } from '@/runtime/wiring';
import { askToConfirm } from '@/ui/dialog/confirm';
import { popIn, type Key } from '@/ui/kit';
import type { CountdownComponent } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { stateLook } from '@/ui/world/fortressLook';
import { drawTimeLeft } from '@/world/drawTimeLeft';
import { EnumPanelType } from '@/world/lode/LodeDetailPanel';
import type { MapItemInfo } from '@/world/messages';
import { hourlyYield } from '@/world/rules/holdings';
import type { MapLodeRow, MapPostRow } from '@/world/tables';
import type { MapItemData } from '@/world/WorldModel';
import { WorldText } from '@/world/WorldText';

const STATES: Partial<Record<MapItemState, { icon: string; color: string }>> = {
  [MapItemState.PROTECT]: { icon: 'baohu', color: '#41f32b' },
  [MapItemState.UNPROTECT]: { icon: 'weibaohu', color: '#c5835e' },
  [MapItemState.BATTLEING]: { icon: 'jiaozhan', color: '#ef3349' },
};

const CAMP_NAMES = { [MapCampType.HUMEN]: UIText.HumanCamp, [MapCampType.MONSTE]: UIText.InsectCamp };

const isHuman = (id: number) =>
  ModelMgr.WorldModel.getMapItemDataByID(id)?.ServerData.mapCampType === MapCampType.HUMEN;

/** From the popup's place to the foot of the facts. */
const FACTS_Y = 84;

/** What stands around the selected map item: who holds it and how, and what can be done there. */
export class SelectedUI extends Component {
  facts!: Node;
  btnMark!: Node;
  RTOwner!: RichText;
  SelectedIcon!: Node;
  StatePart!: Node;
  ImgState!: Sprite;
  stateName!: Label;
  LabState!: Label;
  stateCountdown!: CountdownComponent;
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

  private item: MapItemData | null = null;
  private awaitsCore = false;

  protected override onAttach(): void {
    whileAlive(
      this,
      onAnyEvent([CustomEvents.WorldAddMapTag, CustomEvents.WorldRemoveMapTag], () => this.drawMark()),
      onEvent(CustomEvents.GotProtressInfo, (detail) => {
        if (this.awaitsCore) UIManager.showHoverPanel(UIPanelType.FortressCorePanel, detail);
        this.awaitsCore = false;
      }),
    );
  }

  protected override onEnable(): void {
    this.awaitsCore = false;
    popIn(this.node);
  }

  private get itemId(): number {
    return this.item?.Config.id ?? 0;
  }

  load(id: number): void {
    const row = ModelMgr.WorldModel.getMapItemConfigByID(id);
    this.reset();
    this.item = ModelMgr.WorldModel.getMapItemDataByID(id) ?? null;
    if (!this.item || !row) return;
    const info = this.item.ServerData;
    this.RTOwner.text = trustMarkup(
      colored(codeText(info.codeName), '#17d7f4') + colored(info.affiliationLegionName, '#d0eef3'),
    );
    this.drawState(info);
    this.drawMark();
    if (row.type === MapItemType.MAP_FORTRESS) this.drawFortress(info);
    else if (row.type === MapItemType.MAP_LODE) this.drawLode(info, row);
    else this.drawPost(info, row);
  }

  /** How far above its place the facts end. */
  get reach(): number {
    return FACTS_Y + this.facts.height;
  }

  /** Where there is less room, the facts come down over the item. */
  fitInto(room: number): void {
    this.facts.y = FACTS_Y - Math.max(0, this.reach - room);
  }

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

  onBtnEventCentreArea(): void {
    this.awaitsCore = true;
    ModelMgr.FortressModel.reqFortressInfo(this.itemId);
  }

  private reset(): void {
    const keys = [this.BtnCheck, this.BtnOccupy, this.BtnResidentialArea, this.BtnMonsterArea, this.BtnCentreArea];
    const parts = [this.SelectedIcon, this.StatePart, this.ResourcesPart, this.HPPart, this.LabReliefTroops.node];
    for (const node of [...keys.map((key) => key.node), ...parts]) node.active = false;
    this.BtnOccupy.closed = false;
    this.reliefCountdown.reset();
  }

  private drawState({ state, stateEndTime }: MapItemInfo): void {
    const look = STATES[state];
    if (!look) return;
    this.StatePart.active = true;
    this.ImgState.frame = `WorldMap/WorldMap_icon_${look.icon}`;
    this.stateName.text = caption(stateLook(state)?.text, '').trim();
    this.stateName.color = this.LabState.color = look.color;
    drawTimeLeft(this.LabState, this.stateCountdown, stateEndTime);
  }

  private drawMark(): void {
    this.SelectedIcon.active = ModelMgr.WorldModel.checkMapItemMark(this.itemId);
    this.btnMark.dataId = ModelMgr.WorldModel.getMapItemMarkData(this.itemId)?.tagId ?? null;
  }

  private drawFortress({ mapCampType }: MapItemInfo): void {
    this.BtnResidentialArea.node.active = this.BtnCentreArea.node.active = true;
    this.BtnMonsterArea.node.active = mapCampType === MapCampType.HUMEN;
  }

  private drawLode({ affiliationLegionId }: MapItemInfo, lode: MapLodeRow): void {
    const legion = ModelMgr.LegionModel;
    this.BtnCheck.node.active = this.ResourcesPart.active = true;
    this.LabYieldTitle.text = caption(
      lode.resourceId === ResourceId.ENERGY ? WorldText.EnergyYield : WorldText.AlloyYield,
    );
    this.LabYield.text = `${hourlyYield(lode, false)}/h`;
    this.BtnOccupy.node.active =
      !legion.isMyLegion(affiliationLegionId) &&
      lode.fortressId.some(isHuman) &&
      legion.getMyAuthByType(LegionAuthType.CREATE_LEGION_BATTLE);
  }

  private drawPost({ mapCampType, state, durability, reinforcementsArriveTime }: MapItemInfo, post: MapPostRow): void {
    this.RTOwner.text = colored(caption(CAMP_NAMES[mapCampType]), '#d0eff2');
    this.BtnOccupy.node.active = this.HPPart.active = true;
    this.BtnOccupy.closed = state === MapItemState.PROTECT;
    this.LabHP.text = `${durability}/${post.durability}`;
    this.PBHP.progress = durability / post.durability;

    const relief = this.LabReliefTroops;
    const hide = () => (relief.node.active = false);
    const draw = (seconds: number) => {
      relief.node.active = true;
      relief.text = caption(WorldText.ReinforcementsIn, TimeMgr.getTimedurationStr(Math.ceil(seconds)));
    };
    this.reliefCountdown.drawUntil(reinforcementsArriveTime, draw, { ClosedHandle: hide, FinishedHandle: hide });
  }
}
