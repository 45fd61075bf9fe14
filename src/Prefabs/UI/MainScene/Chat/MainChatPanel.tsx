/*
 * Builds the chat drawer on the left edge of the screen. Side tabs, one per entry of CHANNELS,
 * report their index to panel.onToggleEventSwitchTab. The conversation view sends through
 * panel.send, and two tips cover the cases of no legion and no team. The drawer closes through
 * panel.showChatPanel(false), from the veil or from the tag on its edge.
 */
import { component, prefab } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { CHANNEL_LOOKS } from '@/social/chat/channelLooks';
import { ChatText } from '@/social/chat/ChatText';
import { MainChatPanel } from '@/social/chat/MainChatPanel';
import { CHANNELS } from '@/social/chat/rules/talk';
import { ConversationView } from '@/social/chat/talk/Conversation';
import {
  Column,
  DialogTitle,
  EmptyHint,
  Fact,
  grid,
  HelpButtonView,
  Popup,
  Pressable,
  PrimaryButton,
  RichBody,
  Row,
  SideTab,
  Sign,
  Tabs,
  Tag,
  Veil,
} from '@/ui/kit';
import { HoldsNews } from '@/ui/tips/HoldsNews';

const HELP = 9770001;
/**
 * Area shared by the conversation and the tips, so a tip takes the conversation's place. Its top
 * of 84 leaves 8 below the title row, which spans 12 to 76; the tabs begin at 92.
 */
const CONTENT = { left: 216, right: grid.margin, top: 84, bottom: grid.margin };

/**
 * The root starts inactive. The veil's handler closes the chat when the touch ended outside
 * panel.body, and the || skips the call when it ended inside. The close tag is 52 wide with a
 * right inset of -52, so it hangs just outside the body.
 */
export default prefab(MainChatPanel, (panel) => (
  <node fill active={false} with={component(HoldsNews)}>
    <Veil opacity={150} onTouchEnd={(touch) => touch.isInside(panel.body) || panel.showChatPanel(false)} />
    <Popup ref={(body) => (panel.body = body)} width={840} left={0} top={0} bottom={0}>
      <Row left={grid.padding} top={12} height={64} gap={0}>
        <DialogTitle text={caption(ChatText.Title)} />
        <HelpButtonView jumpId={HELP} />
      </Row>
      <Tabs
        ref={(tabs) => (panel.tabs = tabs)}
        name="Channels"
        side
        left={grid.margin}
        top={CONTENT.top + 8}
        onSelect={(index) => panel.onToggleEventSwitchTab(index)}
      >
        {CHANNELS.map((channel) => (
          <SideTab text={caption(CHANNEL_LOOKS[channel]?.text)} />
        ))}
      </Tabs>
      <Fact
        ref={(line) => (panel.leftLine = line)}
        name="MessagesLeft"
        right={grid.padding}
        top={30}
        text={caption(ChatText.MessagesLeft)}
      >
        <RichBody ref={(text) => (panel.leftCount = text)} bold />
      </Fact>
      <ConversationView
        ref={(talk) => (panel.talk = talk)}
        send={(kind, content) => panel.send(kind, content)}
        {...CONTENT}
      />
      <node {...CONTENT}>
        <Column ref={(tip) => (panel.noLegionTip = tip)} gap={grid.padding}>
          <EmptyHint text={caption(ChatText.NoLegion)} />
          <PrimaryButton text={caption(ChatText.ApplyToLegion)} onClick={() => panel.onBtnEventApplyLegion()} />
        </Column>
        <EmptyHint ref={(tip) => (panel.noTeamTip = tip)} text={caption(ChatText.NoTeam)} />
      </node>
      <Pressable
        name="BtnCloseChat"
        width={52}
        height={120}
        right={-52}
        sound={EffectType.None}
        onClick={() => panel.showChatPanel(false)}
      >
        <Tag fill />
        <Sign sign="next" size={40} scaleX={-1} />
      </Pressable>
    </Popup>
  </node>
));
