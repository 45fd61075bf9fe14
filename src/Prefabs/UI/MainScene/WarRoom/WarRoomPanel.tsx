/*
 * Assembles the war room screen from a map layer, a chapter header, a news ticker, chat and the
 * start-fight popup. The map is a separate object with its own handlers: the header's arrows and
 * title are wired to it, while the other controls report to the WarRoomPanel instance. The panel
 * keeps refs to the map, the chat, the news view and the popup, so it can coordinate them.
 */
import { element, prefab } from '@/engine';
import chatPanel from '@/Prefabs/UI/MainScene/Chat/MainChatPanel';
import miniChatWindow from '@/Prefabs/UI/MainScene/Chat/MiniChatWindowCtrl';
import { caption, richCaption } from '@/runtime/text';
import {
  DialogTitle,
  FullFrame,
  grid,
  HelpButtonView,
  Pressable,
  Ribbon,
  RichBody,
  Row,
  SecondaryButton,
  Shade,
  Sign,
  SignButton,
} from '@/ui/kit';
import { warRoomMapLayerPrefab } from '@/warroom/map/WarRoomMapLayer';
import { WarRoomRecordView } from '@/warroom/news/WarRoomRecordPanel';
import { WarRoomPanel } from '@/warroom/WarRoomPanel';
import { WarRoomText } from '@/warroom/WarRoomText';
import startFightPanel from './StartFightPanel';

/**
 * Turns the prefab into a tag, so the popup can be nested in this screen and its ref yields the
 * StartFightPanel instance. The two chat prefabs are wrapped in the same way.
 */
const StartFightView = element(startFightPanel);
const ChatView = element(chatPanel);
const MiniChatView = element(miniChatWindow);
/**
 * The height is used twice: for the ticker itself and for the news view above it, whose bottom is
 * 52 + 12 = 64. Changing it here keeps the 12 gap.
 */
const TICKER = { width: 720, height: 52 };

export default prefab(WarRoomPanel, (panel) => {
  // The map has to exist before the tree is built, because the header's refs write BtnLast,
  // LabTitle and BtnNext into it and the stage takes its node. Panel and header must share this
  // one instance; a second one would leave the arrows driving a map that isn't on screen.
  const map = (panel.WarRoomMapLayer = warRoomMapLayerPrefab.instantiate());
  // The stage lists the map first and the shades after it, so that they darken its top and bottom
  // edges. BtnLast reuses the next sign, mirrored by a scaleX of -1. In the ticker, BtnOpen and
  // BtnClosed cover the same area, so the panel needs both refs to leave just the fitting one
  // active; their arrows differ by a half turn. The news view's own close and BtnClosed end in the
  // same handler, which keeps the two ways of closing alike.
  return (
    <FullFrame
      title={caption(WarRoomText.Title)}
      besideTitle={<HelpButtonView jumpId={2101} />}
      onBack={() => panel.onBtnEventClosed()}
      overlay={<ChatView ref={(chat) => (panel.chat = chat)} />}
      stage={[
        map.node,
        <Shade side="top" left={0} right={0} top={0} height={150} />,
        <Shade side="bottom" left={0} right={0} bottom={0} height={96} />,
      ]}
      head={[
        <Row top={12} gap={0}>
          <SignButton
            ref={(button) => (map.BtnLast = button.node)}
            name="BtnLast"
            sign="next"
            size={48}
            scaleX={-1}
            onClick={() => map.onClickBtnLastEvent()}
          />
          <DialogTitle ref={(label) => (map.LabTitle = label)} name="LabChapter" width={272} />
          <SignButton
            ref={(button) => (map.BtnNext = button.node)}
            name="BtnNext"
            sign="next"
            size={48}
            onClick={() => map.onClickBtnNextEvent()}
          />
        </Row>,
        <SecondaryButton
          name="BtnChapterList"
          sign="campaign"
          text={caption(WarRoomText.Chapters)}
          textSize={24}
          height={56}
          right={grid.margin}
          top={16}
          onClick={() => panel.onBtnEventChapterListPanel()}
        />,
      ]}
    >
      <Ribbon name="Ticker" {...TICKER} left={0} bottom={0}>
        <Sign sign="notice" size={28} tone="light" left={56} />
        <RichBody ref={(text) => (panel.RTWRRecord = text)} text={richCaption(WarRoomText.NoNews)} left={96} />
        <Pressable
          ref={(button) => (panel.BtnOpen = button.node)}
          name="BtnOpen"
          fill
          right={160}
          onClick={() => panel.onBtnEventOpenRecord()}
        >
          <Sign sign="down" size={36} angle={180} left={14} />
        </Pressable>
        <Pressable
          ref={(button) => (panel.BtnClosed = button.node)}
          name="BtnClosed"
          fill
          right={160}
          onClick={() => panel.onBtnEventClosedRecord()}
        >
          <Sign sign="down" size={36} left={14} />
        </Pressable>
      </Ribbon>
      <Pressable name="BtnChat" width={424} height={84} right={0} bottom={0} onClick={() => panel.onBtnEventChat()}>
        <MiniChatView />
      </Pressable>
      <WarRoomRecordView
        ref={(news) => (panel.WarRoomRecordPanel = news)}
        left={0}
        bottom={TICKER.height + 12}
        onClose={() => panel.onBtnEventClosedRecord()}
      />
      <StartFightView ref={(start) => (panel.StartFightPanel = start)} right={0} bottom={0} />
    </FullFrame>
  );
});
