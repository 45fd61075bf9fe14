import { Component, prefab, Sprite, type Label, type Node, type ProgressBar } from '@/engine';
import { MapItemState, MapItemType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Bar, ListRow, Name, palette, Pressable, Row, Sign } from '@/ui/kit';
import { CountdownView, type CountdownLabel } from '@/ui/time';
import { frames } from '@/ui/tools/frames';
import { UIManager } from '@/ui/UIManager';

const STATES: Partial<Record<MapItemState, { icon: string; color: string }>> = {
  [MapItemState.PROTECT]: { icon: 'WorldMap/WorldMap_icon_baohu', color: '#41f32b' },
  [MapItemState.UNPROTECT]: { icon: 'WorldMap/WorldMap_icon_weibaohu', color: '#c5835e' },
  [MapItemState.BATTLEING]: { icon: 'WorldMap/WorldMap_icon_jiaozhan', color: '#ef3349' },
};

/** A holding: a fortress with its state, or a lode with what is left of its tenure. It leads to the map. */
class LegionTerritoryItem extends Component {
  ground!: ListRow;
  ImgView!: Sprite;
  LabName!: Label;
  StatePart!: Node;
  ImgState!: Sprite;
  ProgressBar!: ProgressBar;
  time!: CountdownLabel;
  private tenure = 1;
  private itemId = 0;

  setData(itemId: number, index: number): void {
    const item = ModelMgr.WorldModel.getMapItemDataByID(itemId);
    if (!item) return;
    const { state, stateEndTime, affiliationStartTime, affiliationEndTime } = item.ServerData;
    const isLode = item.Config.type === MapItemType.MAP_LODE;
    const look = isLode ? undefined : STATES[state];
    this.itemId = this.node.dataId = itemId;
    this.ground.draw(index);
    this.ImgView.frame = frames.getSpriteFrameOfWorldMapItem(itemId);
    this.LabName.text = caption(ModelMgr.WorldModel.getMapItemConfigByID(itemId)?.name);
    this.StatePart.active = isLode || look !== undefined;
    this.ProgressBar.node.active = isLode;
    this.ImgState.frame = look?.icon ?? '';
    this.time.color = look?.color ?? palette.light;
    this.tenure = (affiliationEndTime - affiliationStartTime) / 1000;
    this.time.countTo(isLode ? affiliationEndTime : stateEndTime);
  }

  onBtnEventGotoTheMapItem(): void {
    const { itemId } = this;
    UIManager.toHomePanel();
    EventMgr.emit(CustomEvents.GotoTheMapItem, itemId);
  }

  drawBar(secondsLeft: number): void {
    this.ProgressBar.progress = secondsLeft / this.tenure;
  }
}

export const legionTerritoryItemPrefab = prefab(LegionTerritoryItem, (item) => (
  <Pressable height={96} onClick={() => item.onBtnEventGotoTheMapItem()}>
    <ListRow ref={(ground) => (item.ground = ground)} fill height={96} />
    <Sprite ref={(picture) => (item.ImgView = picture)} width={104} height={92} left={12} fit="contain" />
    <Name ref={(label) => (item.LabName = label)} left={128} />
    <Row ref={(part) => (item.StatePart = part)} right={60} gap={10}>
      <Bar ref={(bar) => (item.ProgressBar = bar)} width={110} height={6} />
      <Sprite ref={(icon) => (item.ImgState = icon)} height={32} />
      <CountdownView ref={(time) => (item.time = time)} onTick={(seconds) => item.drawBar(seconds)} />
    </Row>
    <Sign sign="world" size={28} tone="soft" right={16} />
  </Pressable>
));
