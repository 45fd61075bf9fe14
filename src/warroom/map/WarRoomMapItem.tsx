import {
  changeTo,
  Component,
  component,
  ease,
  fadeIn,
  NineSlice,
  parallel,
  prefab,
  Sprite,
  stopTweens,
  tween,
  type Label,
  type Node,
} from '@/engine';
import { DungeonDifficultyType, DungeonStateType, DungeonType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Body, Caption, OUTLINE, Pressable, Row, SheetEffect, Sign, Tag, TimeLeft } from '@/ui/kit';
import { CountdownComponent } from '@/ui/time';
import { enemyPictureOf, placeOf } from '@/warroom/dungeonLooks';
import { DUNGEON_SPOT } from '@/warroom/rules/chapterPage';
import type { DungeonData } from '@/warroom/WarRoomModel';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /** The dungeon's id. */
    SelectedWarRoomMapItem: number;
  }
}

const frameOf = (name: string) => `CommandRoom/CommandRoom_${name}`;

const LOCKED = { bars: '03', name: '#eaf4ff', number: '#4a4747' };
const LOOKS: Partial<Record<DungeonStateType, typeof LOCKED>> = {
  [DungeonStateType.Unlock]: { bars: '01', name: '#ffffff', number: '#07584e' },
  [DungeonStateType.Complete]: { bars: '02', name: '#dffcff', number: '#ffffff' },
};

const BADGES: Partial<Record<DungeonDifficultyType, string>> = {
  [DungeonDifficultyType.Elite]: 'ui_jingying',
  [DungeonDifficultyType.Boss]: 'ui_boss',
};

/** A beaten enemy steps back, so that its flag and the next enemy lead. */
const BEATEN = '#b8b8b8';
const FLAG_RISE = { way: 44, seconds: 0.5 };

/** The ground under the enemy, from the dungeon's place. */
export const GROUND_Y = -6;

const model = () => ModelMgr.WarRoomModel;

/** A dungeon on the map. The same node shows one of every chapter, so `load` leaves nothing of the one before. */
export class WarRoomMapItem extends Component {
  ImgView!: Sprite;
  ImgInfoBar!: NineSlice;
  ImgNumberBar!: NineSlice;
  ImgType!: Sprite;
  ImgFlag!: Sprite;
  AnimComplete!: Node;
  AnimDao!: Node;
  LabNumber!: Label;
  LabName!: Label;
  TimePart!: Node;
  LabTime!: Label;
  countdown!: CountdownComponent;
  private data: DungeonData | null = null;

  getData(): DungeonData | null {
    return this.data;
  }

  load(data: DungeonData): void {
    const { Config, State } = data;
    const isTimed = Config.type === DungeonType.Dynamic;
    const isComplete = State === DungeonStateType.Complete;
    const isCurrent = !isComplete && Config.dungeonId === model().getDungeonProgress().Dungeon;
    this.data = data;
    this.node.dataId = Config.dungeonId;
    this.reset();
    this.node.position = placeOf(data);
    this.node.active = true;
    this.ImgView.picture = enemyPictureOf(data);
    this.ImgView.color = isComplete ? BEATEN : '#ffffff';
    this.drawName(data, isTimed && isComplete ? DungeonStateType.Lock : State, isCurrent);
    if (isComplete) this.showFlag(Config.dungeonId, isTimed ? 'icon_qizi02' : 'icon_qizi');
    this.AnimDao.active = isCurrent;
    if (isTimed) this.countDown(Config.dungeonId);
  }

  onBtnEventSelected(): void {
    if (this.data) EventMgr.emit(CustomEvents.SelectedWarRoomMapItem, this.data.Config.dungeonId);
  }

  raiseFlag(): void {
    const flag = this.ImgFlag.node;
    this.AnimComplete.active = false;
    flag.active = true;
    flag.y = -FLAG_RISE.way;
    flag.opacity = 0;
    tween(flag, parallel(changeTo('y', FLAG_RISE.seconds, 0, ease.cubicOut), fadeIn(FLAG_RISE.seconds / 2)));
  }

  private reset(): void {
    this.countdown.reset();
    stopTweens(this.ImgFlag.node);
    this.ImgFlag.node.y = 0;
    this.ImgFlag.node.opacity = 255;
    this.TimePart.active = this.ImgFlag.node.active = this.AnimComplete.active = false;
  }

  private drawName({ Config }: DungeonData, shownState: DungeonStateType, isCurrent: boolean): void {
    const look = LOOKS[shownState] ?? LOCKED;
    const badge = BADGES[Config.difficulty];
    this.node.gray = look === LOCKED;
    this.ImgInfoBar.frame = frameOf(`ui_mingzi_di${look.bars}`);
    this.LabName.text = caption(Config.name);
    this.LabName.color = look.name;
    this.LabName.outline = isCurrent ? OUTLINE : null;
    this.ImgNumberBar.node.active = Config.serialNumber !== '';
    this.ImgNumberBar.frame = frameOf(`ui_jindu_di${look.bars}`);
    this.LabNumber.text = Config.serialNumber;
    this.LabNumber.color = look.number;
    this.ImgType.node.active = badge !== undefined;
    if (badge) this.ImgType.frame = frameOf(isCurrent ? `${badge}01` : badge);
  }

  private showFlag(dungeonId: number, frame: string): void {
    const isJustTaken = model().IsNewDungeon && model().LastBattleDungeonID === dungeonId;
    this.ImgFlag.frame = frameOf(frame);
    this.AnimComplete.active = isJustTaken;
    this.ImgFlag.node.active = !isJustTaken;
  }

  private countDown(dungeonId: number): void {
    const record = model().getServerDataByDungeonID(dungeonId);
    if (!record || record.pass) return;
    const draw = (seconds: number) => (this.LabTime.text = TimeMgr.getTimedurationStr(Math.ceil(seconds)));
    const vanish = () => (this.node.active = false);
    this.TimePart.active = true;
    this.countdown.drawUntil(record.closeTime, draw, { FinishedHandle: vanish, ClosedHandle: vanish });
  }
}

export const warRoomMapItemPrefab = prefab(WarRoomMapItem, (item) => (
  <Pressable
    {...DUNGEON_SPOT}
    sound={EffectType.None}
    onClick={() => item.onBtnEventSelected()}
    with={component(CountdownComponent, { ref: (countdown) => (item.countdown = countdown) })}
  >
    <Sprite frame="Kit/shadow" width={168} height={84} y={GROUND_Y + 10} />
    <node>
      <Sprite ref={(view) => (item.ImgView = view)} width={144} height={112} y={GROUND_Y + 32} />
      <NineSlice ref={(bar) => (item.ImgInfoBar = bar)} width={180} height={32} y={-46}>
        <Body ref={(label) => (item.LabName = label)} bold y={1} />
      </NineSlice>
      <Row y={-78} gap={4}>
        <Sprite ref={(badge) => (item.ImgType = badge)} name="ImgType" width={32} height={32} />
        <NineSlice ref={(bar) => (item.ImgNumberBar = bar)} width={68} height={26}>
          <Caption ref={(label) => (item.LabNumber = label)} bold />
        </NineSlice>
        <Tag ref={(tag) => (item.TimePart = tag.node)} name="TimePart" width={128} height={30}>
          <Sign sign="time" size={22} tone="light" left={6} />
          <TimeLeft ref={(label) => (item.LabTime = label)} left={32} />
        </Tag>
      </Row>
    </node>
    <node x={24} y={50} keepsColour>
      <Sprite ref={(flag) => (item.ImgFlag = flag)} name="ImgFlag" />
    </node>
    <SheetEffect
      ref={(effect) => (item.AnimDao = effect.node)}
      name="AnimDao"
      sheet="currentDungeon"
      y={92}
      scale={1.2}
    />
    <SheetEffect
      ref={(effect) => (item.AnimComplete = effect.node)}
      name="AnimComplete"
      sheet="dungeonCleared"
      y={GROUND_Y}
      onFinished={() => item.raiseFlag()}
    />
  </Pressable>
));
