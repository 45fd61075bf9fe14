import { prefab } from '@/engine';
import { CollectWordGivePanel } from '@/activity/words/CollectWordGivePanel';
import { ReceiverView } from '@/activity/words/CollectWordReceiverItem';
import { WORD_SIZE, wordItemPrefab } from '@/activity/words/WordItem';
import { WordText } from '@/activity/words/WordText';
import { caption } from '@/runtime/text';
import {
  Body,
  grid,
  Heading,
  HoverFrame,
  PrimaryButton,
  QuietButton,
  RedPointView,
  SecondaryButton,
  Well,
} from '@/ui/kit';
import { ScrollList } from '@/ui/list';

/** Around the words, for the frame of the chosen one. */
const FRAME = 4;
const WORDS_WIDTH = 3 * WORD_SIZE.width + 2 * 8 + 2 * FRAME;
const RECEIVER = { left: grid.padding + WORDS_WIDTH + grid.margin, right: grid.padding };

export default prefab(CollectWordGivePanel, (panel) => (
  <HoverFrame width={960} height={624} title={caption(WordText.Give)} onClose={() => panel.close()}>
    <Heading text={caption(WordText.WordsToGive)} tone="soft" left={grid.padding} top={grid.popupHead} />
    <ScrollList
      ref={(list) => (panel.list = list)}
      name="Words"
      row={wordItemPrefab}
      emptyText={caption(WordText.NothingToGive)}
      multiLine={3}
      multiLineFront={FRAME}
      multiLineSpace={8}
      front={FRAME}
      space={8}
      left={grid.padding - FRAME}
      width={WORDS_WIDTH}
      top={128}
      bottom={grid.margin}
    />
    <Heading text={caption(WordText.Receiver)} tone="soft" left={RECEIVER.left} top={grid.popupHead} />
    <Well {...RECEIVER} top={132} height={104}>
      <Body ref={(mark) => (panel.noReceiver = mark.node)} text={caption(WordText.NoReceiver)} tone="muted" />
      <ReceiverView ref={(item) => (panel.receiverItem = item)} left={0} right={0} active={false} />
    </Well>
    <SecondaryButton
      name="BtnReceiver"
      text={caption(WordText.ChooseReceiver)}
      {...RECEIVER}
      top={252}
      onClick={() => panel.onBtnEventReceiver()}
    />
    <QuietButton
      name="BtnRecord"
      text={caption(WordText.GivingHistory)}
      {...RECEIVER}
      bottom={grid.margin + grid.keyHeight + grid.gap}
      onClick={() => panel.onBtnEventRecord()}
    >
      <RedPointView ref={(point) => (panel.historyPoint = point)} />
    </QuietButton>
    <PrimaryButton
      ref={(key) => (panel.giveKey = key)}
      name="BtnConfirmGive"
      irrevocable
      text={caption(WordText.Give)}
      {...RECEIVER}
      bottom={grid.margin}
      onClick={() => panel.onBtnEventGive()}
    />
  </HoverFrame>
));
