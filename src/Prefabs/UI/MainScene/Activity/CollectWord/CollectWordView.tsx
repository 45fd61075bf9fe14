/*
 * Builds the layout of a word-collecting activity page and hands its changing parts to a
 * CollectWordView. The tree holds no state: refs store the labels, lists and nodes on the view,
 * which fills them, and clicks go straight back to the view's handlers. A page for the running
 * task and a page for a finished day are both built in the same area, so the view has to decide
 * which one is visible. Texts known beforehand are set here through caption, while labels without
 * a text stay for the view to fill.
 */
import { prefab, Sprite } from '@/engine';
import { ActivityHeadView } from '@/activity/panel/ActivityHead';
import { BannerView } from '@/activity/panel/Banner';
import { CollectWordView } from '@/activity/words/CollectWordView';
import { wordItemPrefab } from '@/activity/words/WordItem';
import { WordText } from '@/activity/words/WordText';
import { caption, richCaption } from '@/runtime/text';
import { GoodsRowView } from '@/ui/goods';
import {
  Amount,
  Body,
  Caption,
  Column,
  Fact,
  grid,
  Heading,
  LinkButton,
  OUTLINE,
  Paragraph,
  PrimaryButton,
  QuietButton,
  RedPointView,
  RichBody,
  Row,
  SecondaryButton,
  Sign,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { CountdownView } from '@/ui/time';

/** Five words to a line. */
const LINE_WIDTH = 872;
/**
 * Shared by Task and Finished, so that both start at the same height. Offsets inside them count
 * from here: the word grid at top 76 begins 192 + 76 = 268 below the top of the page.
 */
const TASK_TOP = 192;

/**
 * The stage marks are pushed rather than assigned, so the view must already hold an array when the
 * refs run, and their order matters: starting from an empty array, stage 1 lands at index 0 and
 * stage 3 at index 2. The marks get a size but no frame here.
 */
const Progress = ({ view }: { view: CollectWordView }) => (
  <Column align="end" right={0} top={0} gap={0}>
    <Row gap={8}>
      <Body text={caption(WordText.Progress)} tone="soft" outline={OUTLINE} />
      {[1, 2, 3].map((stage) => (
        <Sprite ref={(mark) => view.stageMarks.push(mark)} width={66} height={41}>
          <Amount text={String(stage)} tone="soft" />
        </Sprite>
      ))}
    </Row>
    <Row gap={8}>
      <CountdownView ref={(time) => (view.renewal = time)} outline={OUTLINE} />
      <Body text={caption(WordText.UntilRenewal)} tone="soft" outline={OUTLINE} />
      <LinkButton text={caption(WordText.Preview)} height={64} onClick={() => view.onBtnEventPreview()} />
    </Row>
  </Column>
);

/**
 * The grid wraps within LINE_WIDTH, so five words with four gaps of 8 leave (872 - 32) / 5 = 168
 * for a word; a wider word item would break the line earlier. The rewards end 216 from the right
 * because the exchange key takes 200 there, which leaves 16 between them. That key has no text
 * here, so its label must come through view.exchangeKey.
 */
const Task = ({ view }: { view: CollectWordView }) => (
  <node ref={(part) => (view.taskPart = part)} name="Task" fill top={TASK_TOP}>
    <Heading ref={(label) => (view.taskName = label)} left={0} top={0} outline={OUTLINE} />
    <Paragraph
      ref={(label) => (view.about = label)}
      tone="text"
      width={LINE_WIDTH}
      left={0}
      top={34}
      outline={OUTLINE}
    />
    <PlainList
      ref={(words) => (view.words = words)}
      name="Words"
      row={wordItemPrefab}
      direction="grid"
      gap={8}
      lineGap={8}
      width={LINE_WIDTH}
      left={0}
      top={76}
    />
    <Row right={216} bottom={0} height={grid.keyHeight} gap={12}>
      <Caption ref={(label) => (view.rewardName = label)} tone="soft" outline={OUTLINE} />
      <GoodsRowView ref={(row) => (view.rewards = row)} size={70} />
    </Row>
    <PrimaryButton
      ref={(key) => (view.exchangeKey = key)}
      name="BtnExchange"
      width={200}
      right={0}
      bottom={0}
      onClick={() => view.onBtnEventExchange()}
    />
    <Row left={0} top={308}>
      <Sign sign="info" size={24} tone="muted" />
      <Caption text={caption(WordText.Hint)} outline={OUTLINE} />
      <Caption ref={(label) => (view.hint = label)} tone="soft" outline={OUTLINE} />
    </Row>
  </node>
);

/**
 * Lies over the same area as Task, so showing both at once would mix their texts. The first total
 * takes a RichBody as its child instead of a valueRef, which lets the view give it rich text; the
 * other two totals are plain labels.
 */
const Finished = ({ view }: { view: CollectWordView }) => (
  <node ref={(part) => (view.finishedPart = part)} name="Finished" fill top={TASK_TOP}>
    <Heading text={caption(WordText.DoneToday)} left={0} top={0} outline={OUTLINE} />
    <Paragraph ref={(label) => (view.done = label)} tone="text" width={560} left={0} top={40} outline={OUTLINE} />
    <Heading text={caption(WordText.Totals)} left={0} top={224} outline={OUTLINE} />
    <Row left={0} top={268} gap={48}>
      <Fact text={caption(WordText.KindsFound)} above outline={OUTLINE}>
        <RichBody ref={(text) => (view.kinds = text)} size={32} bold outline={OUTLINE} />
      </Fact>
      <Fact text={caption(WordText.WordsFound)} above outline={OUTLINE} valueRef={(label) => (view.found = label)} />
      <Fact text={caption(WordText.WordsGiven)} above outline={OUTLINE} valueRef={(label) => (view.given = label)} />
    </Row>
  </node>
);

/**
 * The banner comes first so that the rest is drawn over it. The red point is a child of the give
 * key and therefore moves and hides with it.
 */
export default prefab(CollectWordView, (view) => (
  <node fill>
    <BannerView ref={(banner) => (view.ImgBanner = banner)} />
    <ActivityHeadView ref={(head) => (view.head = head)} />
    <RichBody text={richCaption(WordText.About)} left={0} top={148} outline={OUTLINE} />
    <Progress view={view} />
    <Task view={view} />
    <Finished view={view} />
    <Row left={0} bottom={0} gap={grid.gap}>
      <QuietButton name="BtnMyWord" text={caption(WordText.MyWords)} onClick={() => view.onBtnEventMyWord()} />
      <SecondaryButton name="BtnGive" text={caption(WordText.Give)} onClick={() => view.onBtnEventGive()}>
        <RedPointView ref={(point) => (view.givePoint = point)} />
      </SecondaryButton>
    </Row>
  </node>
));
