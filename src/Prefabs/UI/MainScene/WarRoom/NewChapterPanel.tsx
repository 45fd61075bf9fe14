/*
 * Builds the announcement of a new chapter: a veil, a chapter card with a title and a confirm
 * button, and a wing of animated chevrons on either side. The root starts inactive, and refs give
 * the panel the box, the card and both animations.
 */
import { Animation, component, ease, element, prefab, trackClip, type Ref } from '@/engine';
import { caption } from '@/runtime/text';
import { EventTitle, Night, PrimaryButton, SheetEffect, Sign, Title, Veil } from '@/ui/kit';
import { HoldsNews } from '@/ui/tips/HoldsNews';
import { UIText } from '@/ui/UIText';
import { chapterItemPrefab } from '@/warroom/chapters/ChapterListItem';
import { NewChapterPanel } from '@/warroom/chapters/NewChapterPanel';
import { WarRoomText } from '@/warroom/WarRoomText';

const ChapterCard = element(chapterItemPrefab(720, Title));
const CHEVRONS = [0, 1, 2];

/** Three chevrons that close in on the picture, one after the other. */
function Wing({ ref, side }: Ref<Animation> & { side: 1 | -1 }) {
  // Created once and used twice: as targets of the tracks and as children of the animation.
  // Building separate signs for the children would leave the tracks moving nodes that aren't
  // displayed.
  const chevrons = CHEVRONS.map(() => <Sign sign="next" size={120} tone="light" />);
  const tracks = chevrons.flatMap((target, index) => {
    // Each chevron starts 0.12 later, rests 48 further out and ends 90 fainter than the one
    // before. For index 2 the keys run from 0.34 to 0.84, x goes from -336 to -96, and opacity
    // ends at 75. A fourth chevron would get 255 - 270, which is below zero.
    const [from, to, x] = [0.1 + 0.12 * index, 0.6 + 0.12 * index, -48 * index];
    // prettier-ignore
    return [
      { target, property: 'x', keys: [[from, x - 240], [to, x]], easing: ease.cubicOut },
      { target, property: 'opacity', keys: [[from, 0], [to, 255 - 90 * index]] },
    ] as const;
  });
  // The tracks are written for the left wing, moving right towards the centre. Side -1 gives x
  // -416 and scale 1; side 1 gives x 416 and scale -1, which mirrors signs and movement together.
  return (
    <Animation ref={ref} clips={[trackClip('closeIn', tracks)]} x={side * 416} scaleX={-side}>
      {chevrons}
    </Animation>
  );
}

export default prefab(NewChapterPanel, (panel) => (
  <node fill active={false} with={component(HoldsNews)}>
    <Veil />
    <Night share={0.5} />
    <node ref={(node) => (panel.box = node)}>
      <SheetEffect sheet="rewardRays" y={256} scale={2.6} />
      <EventTitle text={caption(WarRoomText.NewChapter)} y={256} />
      <ChapterCard ref={(item) => (panel.item = item)} IsClickEnable={false} />
      <PrimaryButton
        name="BtnConfirm"
        text={caption(UIText.Ok)}
        width={280}
        y={-264}
        onClick={() => panel.onBtnEventConfirm()}
      />
    </node>
    <Wing ref={(wing) => (panel.AnimLeft = wing)} side={-1} />
    <Wing ref={(wing) => (panel.AnimRight = wing)} side={1} />
  </node>
));
