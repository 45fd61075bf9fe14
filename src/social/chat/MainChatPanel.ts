import type { Node, RichText, ToggleGroup } from '@/engine';
import { ChatChannelType, FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { UNLIMITED } from '@/runtime/rules/counters';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, colored } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { ChatDrawer, type SharedMessage } from '@/ui/home/HomePlaces';
import { palette, slideFromLeft, Tab } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { ChatText } from './ChatText';
import type { ChatMsgInfo, TalkContent, TalkKind } from './messages';
import { CHANNELS, DAILY_COUNTERS } from './rules/talk';
import type { Conversation } from './talk/Conversation';

const { WORLD, LEGION, TEAM, SYSTEM } = ChatChannelType;

const model = () => ModelMgr.MainChatModel;

/** The drawer with the five channels. While it is closed it follows no talk. */
export class MainChatPanel extends ChatDrawer {
  body!: Node;
  tabs!: ToggleGroup;
  talk!: Conversation;
  noLegionTip!: Node;
  noTeamTip!: Node;
  leftLine!: Node;
  leftCount!: RichText;
  /** After these, the channel on show may hold other messages, or have opened or closed to the player. */
  protected override readonly refreshOn = [
    CustomEvents.GetMainChatHistoryList,
    CustomEvents.ChatChannelEmptied,
    CustomEvents.LegionPushJoinLegion,
    CustomEvents.WarRoomCreateTeam,
    CustomEvents.WarRoomJoin,
    CustomEvents.WarRoomPushDestoryTeam,
    CustomEvents.WarRoomPushActorTeamInfo,
  ];
  protected override readonly wiring = [
    onEvent(CustomEvents.PushMainChatMsg, (message) => this.onMessage(message)),
    onEvent(CustomEvents.PushActorCountChange, () => this.refreshMessagesLeft()),
  ];
  private channel: ChatChannelType = WORLD;

  showChatPanel(open: boolean): void {
    if (open === this.node.active) return;
    this.node.active = open;
    SoundManager.playEffectByID(open ? EffectType.open_2 : EffectType.close_2);
    if (!open) return;
    this.talk.jumpToEnd();
    slideFromLeft(this.body);
  }

  showShareMessage({ ShareData, Channel }: SharedMessage): void {
    this.switchTab(Channel);
    this.showChatPanel(true);
    this.talk.input.attach(ShareData);
  }

  switchTab(channel: ChatChannelType): void {
    if (channel === this.channel) return;
    this.channel = channel;
    this.redraw();
  }

  onToggleEventSwitchTab(index: number): void {
    this.switchTab(CHANNELS[index] ?? WORLD);
  }

  send(kind: TalkKind, content: TalkContent): boolean {
    return model().onReqMsgSendMainChatMsg(this.channel, kind, content);
  }

  onBtnEventApplyLegion(): void {
    if (UIManager.isPanelLocking(FunctionUnlockType.LEGION)) return;
    this.showChatPanel(false);
    UIManager.showPanel(UIPanelType.LegionPanel);
  }

  protected override onEnable(): void {
    super.onEnable();
    EventMgr.emit(CustomEvents.ChatDrawerMoved, true);
  }

  protected override onDisable(): void {
    EventMgr.emit(CustomEvents.ChatDrawerMoved, false);
  }

  protected override refresh(): void {
    const { channel, talk } = this;
    this.tabs.selectedIndex = CHANNELS.findIndex((each) => each === channel);
    this.noLegionTip.active = channel === LEGION && ModelMgr.LegionModel.ActorLegionInfo.legionId === 0;
    this.noTeamTip.active = channel === TEAM && !ModelMgr.TeamModel.MyTeamInfo;
    talk.node.active = !this.noLegionTip.active && !this.noTeamTip.active;
    talk.input.node.active = channel !== SYSTEM;
    talk.input.writeOn(model().draftFor(channel));
    const whenEmpty = channel === SYSTEM ? ChatText.NothingAnnounced : ChatText.NothingSaid;
    talk.show(model().getChatMsgByChannel(channel), caption(whenEmpty));
    this.refreshRedPoints();
    this.refreshMessagesLeft();
  }

  private onMessage(message: ChatMsgInfo): void {
    if (message.channelType === this.channel) this.talk.append(message, model().getMaxCount());
    this.refreshRedPoints();
  }

  private refreshRedPoints(): void {
    model().cleanRedPointDataByChannelType(this.channel);
    for (const [index, tab] of this.tabs.node.getComponentsInChildren(Tab).entries()) {
      tab.redPoint.count = model().getRedPointData()[CHANNELS[index] ?? WORLD] ?? 0;
    }
  }

  private refreshMessagesLeft(): void {
    const type = DAILY_COUNTERS[this.channel];
    const counter = type && ModelMgr.PlayerModel.getActorCountInfo(type);
    this.leftLine.active = Boolean(counter);
    if (!counter) return;
    const left = counter.maxCount === UNLIMITED ? '∞' : Math.max(0, counter.maxCount - counter.count);
    this.leftCount.text = colored(left, palette.light);
  }
}
