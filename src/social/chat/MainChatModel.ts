import { ChatChannelType, ChatMsgType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import type { IModel } from '@/runtime/Models';
import { ask } from '@/runtime/net/askOnce';
import type { ServerBody } from '@/runtime/net/Messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { Some } from '@/runtime/rules/records';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { nothing, onAnyEvent, onEvent, onRoute } from '@/runtime/wiring';
import { homeSlot } from '@/ui/home/HomePlaces';
import { talkLook } from '@/ui/talk';
import { Draft } from './input/Draft';
import type { ChatMsgInfo, TalkContent, TalkKind } from './messages';
import { CHANNELS, MESSAGES_KEPT } from './rules/talk';
import { goodsTalkLook } from './talk/TalkGoods';
import { textLook } from './talk/TalkText';
import { unpack } from './unpack';

declare module '@/runtime/Models' {
  interface Models {
    MainChatModel: MainChatModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    PushMainChatMsg: ChatMsgInfo;
    CheckMaskWord: { words: Record<string, string> };
  }
}

type Histories = Some<ChatChannelType, { msgList: ChatMsgInfo[] }>;

const MAX_VOICE_SECONDS = 60;
const LEGION_LEFT = [CustomEvents.LegionExitLegion, CustomEvents.LegionPushLegionKick, CustomEvents.LegionPushDestory];

/** What has been said in the five channels, and how much of it the player has not read. */
export class MainChatModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, () => this.onReqMsgGetMainChatHistoryList()),
    onEvent(CustomEvents.ActorFortressIdChanged, () => this.cleanCacheChatMsgByChannelType(ChatChannelType.FORTRESS)),
    onAnyEvent(LEGION_LEFT, () => this.cleanCacheChatMsgByChannelType(ChatChannelType.LEGION)),
    onRoute(
      RoutoType.GetMainChatHistoryList,
      ({ chatHistorys }) => this.takeHistory(chatHistorys),
      CustomEvents.GetMainChatHistoryList,
    ),
    onRoute(RoutoType.PushMainChatMsg, (message) => unpack([message]).forEach((read) => this.store(read))),
    soundOnRoute(RoutoType.SendMainChatMsg, { accepted: EffectType.success_tip, refused: EffectType.fail_tip }),
    onRoute(RoutoType.SendMainChatMsg, nothing, CustomEvents.SendChatMsgSuccess),
    onRoute(RoutoType.MaskwordCheck, ({ words = {} }) => ({ words }), CustomEvents.CheckMaskWord),
    talkLook(ChatMsgType.TEXT, textLook),
    talkLook(ChatMsgType.ITEM_SHARE, goodsTalkLook),
    homeSlot('MainChatPanelBox', 'UI/MainScene/Chat/MainChatPanel'),
    homeSlot('MiniChatWindowCtrl', 'UI/MainScene/Chat/MiniChatWindowCtrl'),
  ];

  private cache: Histories = {};
  private readonly drafts: Some<ChatChannelType, Draft> = {};
  private readonly unread: Some<ChatChannelType, number> = Object.fromEntries(CHANNELS.map((channel) => [channel, 0]));

  getMaxCount(): number {
    return MESSAGES_KEPT;
  }

  getMaxVoiceTime(): number {
    return MAX_VOICE_SECONDS;
  }

  getCacheChatMsg(): Readonly<Histories> {
    return this.cache;
  }

  /** The oldest first. */
  getChatMsgByChannel(channel: ChatChannelType): readonly ChatMsgInfo[] {
    return this.cache[channel]?.msgList ?? [];
  }

  getRedPointData(): Readonly<Some<ChatChannelType, number>> {
    return this.unread;
  }

  cleanCacheChatMsgByChannelType(channel: ChatChannelType): void {
    this.cache[channel]?.msgList.splice(0);
    EventMgr.emit(CustomEvents.ChatChannelEmptied);
  }

  cleanRedPointDataByChannelType(channel: ChatChannelType): void {
    this.unread[channel] = 0;
  }

  draftFor(channel: ChatChannelType): Draft {
    return (this.drafts[channel] ??= new Draft());
  }

  /** The channel's draft leaves with it. Tells whether it went out. */
  onReqMsgSendMainChatMsg(channel: ChatChannelType, msgType: TalkKind, content: TalkContent): boolean {
    const body = { channel, msgType, content: JSON.stringify(content) };
    return this.draftFor(channel).send((onEnd) => ask(RoutoType.SendMainChatMsg, body, { onEnd }));
  }

  onReqMsgGetMainChatHistoryList(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetMainChatHistoryList);
  }

  onReqMsgMaskwordCheck(words: Record<string, string>): void {
    NetworkMgr.SendSocketMsg(RoutoType.MaskwordCheck, { words });
  }

  private takeHistory(histories: ServerBody<typeof RoutoType.GetMainChatHistoryList>['chatHistorys']): void {
    const read = Object.entries(histories).map(([channel, { msgList = [] }]) => [
      channel,
      { msgList: unpack(msgList) },
    ]);
    this.cache = Object.fromEntries(read);
  }

  private store(message: ChatMsgInfo): void {
    const channel = message.channelType;
    const { msgList } = (this.cache[channel] ??= { msgList: [] });
    if (msgList.length >= MESSAGES_KEPT) msgList.shift();
    msgList.push(message);
    if (this.unread[channel] !== undefined) this.unread[channel]++;
    EventMgr.emit(CustomEvents.PushMainChatMsg, message);
  }
}
