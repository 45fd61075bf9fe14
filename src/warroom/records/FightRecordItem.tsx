/*
 * Draws one victory as a list row and reports presses on its two buttons. setData fills the row
 * and keeps the record, which the button handlers and the listeners of both events then read from
 * the item. IsOpen is only read here: a press on the handle changes nothing in the row itself, so
 * its listener has to change the record and have the row drawn again.
 */
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, levelText } from '@/runtime/text';
import { setHeroIconAddress } from '@/ui/hero/HeroUtil';
import { InlineFlag, ListRow, Name, Pressable, Row, SecondaryButton, Sign } from '@/ui/kit';
import { ActorHead } from '@/ui/player';
import { frames } from '@/ui/tools/frames';
import { UIText } from '@/ui/UIText';
import type { DungeonHistoryInfo } from '@/warroom/messages';
import { WarRoomText } from '@/warroom/WarRoomText';

export interface FightRecord {
  ServerData: DungeonHistoryInfo;
  /** The place in the list, from 1. */
  Ranking: number;
  /** A team's fight. */
  IsMultiple: boolean;
  /** Its members are spread beneath it. */
  IsOpen: boolean;
}

/**
 * Both events carry the item and not the record, so a listener gets the node as well. It should
 * read `record` at once, since the item may be filled with another one later.
 */
declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ClickFightRecordItemBtnCheck: FightRecordItem;
    ClickFightRecordItemBtnHandle: FightRecordItem;
  }
}

const OWN_COLOR = '#f5e531';
const NORMAL_COLOR = '#e9f6f9';

/** From the left edge of a row. */
export const COLUMNS = { place: 20, player: 112, level: 540, report: 680 };

/** One victory, under the name of its fighter or its team's leader. */
export class FightRecordItem extends Component {
  ground!: ListRow;
  ImgMedal!: Sprite;
  LabRanking!: Label;
  ImgHead!: Sprite;
  LabName!: Label;
  LabLevel!: Label;
  captainMark!: Node;
  firstMark!: Node;
  BtnHandle!: Node;
  arrow!: Node;
  /**
   * Null until the first setData.
   */
  record: FightRecord | null = null;

  setData(record: FightRecord, index: number): void {
    const { ServerData, Ranking, IsMultiple, IsOpen } = record;
    const { actors, leaderUid, first } = ServerData;
    // Falls back to the first actor when none has the leader's uid. With no actors at all, leader
    // is undefined, and the row shows an empty name and level.
    const leader = actors.find(({ uid }) => uid === leaderUid) ?? actors[0];
    // A team's fight never counts as the player's own, even with the player in the team: a fight
    // of the player and 904 keeps the normal colour, one of the player alone gets the own colour
    // and ground.
    const own = !IsMultiple && actors.some(({ uid }) => ModelMgr.PlayerModel.isMe(uid));
    const medal = frames.getSpriteFrameOfMedal(Ranking);
    this.record = record;
    this.node.dataId = ServerData.videoId;
    this.ground.draw(index, { own, chosen: IsOpen });
    this.ImgMedal.frame = medal;
    // The medal takes the place of the number. Places 1 to 3 have a medal frame and an empty
    // label; place 4 has an empty frame, so the label shows 4.
    this.LabRanking.text = medal ? '' : String(Ranking);
    setHeroIconAddress(leader?.headId ?? 0, this.ImgHead);
    this.LabName.text = leader?.name ?? '';
    this.LabLevel.text = leader ? levelText(leader.level) : '';
    this.LabName.color = this.LabLevel.color = own ? OWN_COLOR : NORMAL_COLOR;
    this.firstMark.active = first;
    // Only a team has members to spread, so a single fight shows neither the captain's mark nor
    // the handle.
    this.captainMark.active = this.BtnHandle.active = IsMultiple;
    this.arrow.angle = IsOpen ? -90 : 90;
  }

  /**
   * The replay is requested before the event goes out, so the request doesn't depend on what
   * listeners do with the panel or this item. Without a record nothing is requested, but the event
   * is still emitted.
   */
  onBtnEventCheck(): void {
    if (this.record) ModelMgr.DungeonModel.reqGetVideo(this.record.ServerData.videoId);
    EventMgr.emit(CustomEvents.ClickFightRecordItemBtnCheck, this);
  }

  onBtnEventHandle(): void {
    EventMgr.emit(CustomEvents.ClickFightRecordItemBtnHandle, this);
  }
}

export const fightRecordItemPrefab = prefab(FightRecordItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <Sprite ref={(medal) => (item.ImgMedal = medal)} width={48} height={48} left={COLUMNS.place - 4}>
      <Name ref={(label) => (item.LabRanking = label)} tone="soft" bold />
    </Sprite>
    <Row left={COLUMNS.player} gap={12}>
      <ActorHead ref={(head) => (item.ImgHead = head)} />
      <Name ref={(label) => (item.LabName = label)} maxWidth={216} overflow="shrink" />
      <InlineFlag ref={(mark) => (item.captainMark = mark.node)} kind="dark" text={caption(UIText.Captain)} />
      <InlineFlag ref={(mark) => (item.firstMark = mark.node)} kind="light" text={caption(WarRoomText.FirstClear)} />
    </Row>
    <Name ref={(label) => (item.LabLevel = label)} left={COLUMNS.level} />
    <SecondaryButton
      name="BtnCheck"
      sign="play"
      text={caption(WarRoomText.Watch)}
      textSize={22}
      width={136}
      height={56}
      left={COLUMNS.report}
      onClick={() => item.onBtnEventCheck()}
    />
    <Pressable
      ref={(button) => (item.BtnHandle = button.node)}
      name="BtnHandle"
      width={64}
      height={64}
      right={8}
      onClick={() => item.onBtnEventHandle()}
    >
      <node ref={(arrow) => (item.arrow = arrow)}>
        <Sign sign="next" size={40} scaleX={-1} />
      </node>
    </Pressable>
  </ListRow>
));
