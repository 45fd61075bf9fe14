/*
 * Stages the full-screen entrance of a recruited hero. A clip on the root starts on load and
 * drives the nodes below by name, so the track targets such as Beam, Flash or Words must stay
 * equal to the node names. The panel receives the labels, the figure and the light sprites through
 * refs and fills them, and the confirm button calls back into it. A covering touch area holds off
 * taps until the clip has finished.
 */
import { DetailText } from '@/crew/detail/DetailText';
import { HeroFigureView } from '@/ui/hero/HeroFigure';
import { RecruitText } from '@/crew/recruit/RecruitText';
import { RecruitHeroShowPanel } from '@/crew/recruit/result/RecruitHeroShowPanel';
import { Sparks } from '@/crew/recruit/result/Sparks';
import { Animation, component, ease, prefab, Solid, Sprite, TouchArea, trackClip, type Clip } from '@/engine';
import { caption } from '@/runtime/text';
import {
  Backdrop,
  Caption,
  Column,
  Divider,
  EventTitle,
  grid,
  Heading,
  Name,
  Night,
  palette,
  Paragraph,
  PrimaryButton,
  RichParagraph,
  Row,
  Shade,
} from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * Serves both the text column and the space kept free for it: the hero's area ends TEXT_WIDTH +
 * SIDE = 576 from the right edge.
 */
const TEXT_WIDTH = 520;
/**
 * Distance of the text column from the right edge; the hero's area is inset by it too, so the two
 * stay side by side.
 */
const SIDE = 56;
/** When the light breaks open: with the chord of `recruit_senior`. */
const BREAK = 0.72;

/** A line of light widens in the dark and breaks open; the hero stands in it, and then his name comes. */
// prettier-ignore
const REVEALING = trackClip('reveal', [
  { target: 'Room', property: 'opacity', keys: [[0, 0], [0.2, 255]] },
  { target: 'Beam', property: 'scaleX', keys: [[0, 0.02], [BREAK, 1]], easing: ease.cubicIn },
  { target: 'Beam', property: 'opacity', keys: [[BREAK, 255], [BREAK + 0.8, 130]] },
  { target: 'Gathering', property: 'scale', keys: [[0, 2.2], [BREAK, 0.05]], easing: ease.cubicIn },
  { target: 'Gathering', property: 'opacity', keys: [[0, 0], [BREAK - 0.05, 255], [BREAK, 0]] },
  { target: 'Flash', property: 'opacity', keys: [[BREAK - 0.08, 0], [BREAK, 210], [BREAK + 0.4, 0]] },
  { target: 'Wave', property: 'scale', keys: [[BREAK, 0.2], [BREAK + 0.8, 2.6]], easing: ease.cubicOut },
  { target: 'Wave', property: 'opacity', keys: [[BREAK - 0.01, 0], [BREAK, 255], [BREAK + 0.8, 0]] },
  { target: 'Aura', property: 'opacity', keys: [[0.3, 0], [BREAK, 90], [BREAK + 0.1, 255]] },
  { target: 'Hero', property: 'opacity', keys: [[BREAK - 0.04, 0], [BREAK + 0.08, 255]] },
  { target: 'Hero', property: 'scale', keys: [[BREAK, 1.14], [BREAK + 0.7, 1]], easing: ease.cubicOut },
  { target: 'Words', property: 'opacity', keys: [[BREAK + 0.15, 0], [BREAK + 0.5, 255]] },
  { target: 'Words', property: 'x', keys: [[BREAK + 0.15, 60], [BREAK + 0.6, 0]], easing: ease.cubicOut },
]);

// prettier-ignore
const TURNING = trackClip('turn', [{ property: 'angle', keys: [[0, 0], [60, -360]] }], { loop: true });

/**
 * Makes an Animation component that starts by itself with a single clip. The callback is optional:
 * the reveal uses it to clear the touch cover, while the turning halo loops and passes none. The
 * turn ends at -360, the same angle as 0, so the loop closes without a jump.
 */
const playing = (clip: Clip, finished?: () => void) =>
  component(Animation, { clips: [clip], playOnLoad: true, finished });

/**
 * The reveal writes this column's own x, from 60 at 0.87 to 0 at 1.32 (BREAK + 0.15 and BREAK +
 * 0.6). Its place on the screen therefore has to come from the wrapper node that holds it; an
 * offset set on the column itself would be overwritten. The box around the button is 12 higher
 * than grid.keyHeight, with the button at its bottom, which sets it off from the story.
 */
const Words = ({ panel }: { panel: RecruitHeroShowPanel }) => (
  <Column name="Words" width={TEXT_WIDTH} gap={grid.gap} align="start">
    <Heading text={caption(RecruitText.NewAboard)} tone="warm" />
    <Row gap={20}>
      <EventTitle ref={(label) => (panel.nickname = label)} size={96} />
      <Sprite ref={(tag) => (panel.qualityTag = tag)} width={56} height={56} fit="contain" />
    </Row>
    <Row>
      <Name ref={(label) => (panel.trueName = label)} />
      <node width={grid.gap} />
      <Sprite ref={(sign) => (panel.troopSign = sign)} width={28} height={28} fit="contain" />
      <Name ref={(label) => (panel.troopName = label)} tone="soft" />
    </Row>
    <Paragraph ref={(label) => (panel.word = label)} width={TEXT_WIDTH} size={26} tone="glow" />
    <Divider width={TEXT_WIDTH} />
    <Caption text={caption(DetailText.ProfileTab)} tone="soft" />
    <RichParagraph ref={(text) => (panel.story = text)} width={TEXT_WIDTH} />
    <node width={TEXT_WIDTH} height={grid.keyHeight + 12}>
      <PrimaryButton
        text={caption(UIText.Confirm)}
        width={264}
        right={0}
        bottom={0}
        onClick={() => panel.onBtnEventConfirm()}
      />
    </node>
  </Column>
);

/**
 * The light callback gathers every additive sprite and the sparks in panel.lights, so the panel
 * can treat them as one group; the array has to exist before the layout is built. The flash is
 * created ahead of the tree because the finished callback needs a reference to it.
 */
export default prefab(RecruitHeroShowPanel, (panel) => {
  const light = (sprite: Sprite) => panel.lights.push(sprite);
  // It also keeps a second tap on the pull from confirming a hero whom nobody has seen.
  const flash = (
    <TouchArea name="Flash" fill>
      <Solid color={palette.text} fill />
    </TouchArea>
  );
  // The hero fades in from 0.68 to 0.80, while the flash, which peaks at 0.72, still hides the
  // change. The flash is invisible again at 1.12, but its node keeps taking taps until the last
  // keys at 1.52 have played and the callback turns it off. It has to stand last in the tree to
  // cover the confirm button, and without the callback that button would stay out of reach. Aura
  // is a wrapper so that one track fades both lights while the glow keeps its own opacity of 215.
  return (
    <TouchArea fill with={playing(REVEALING, () => (flash.active = false))}>
      <node name="Room" fill>
        <Night />
        <Backdrop picture="Places/room-sleepers" />
        <Night share={0.66} />
      </node>
      <node fill right={TEXT_WIDTH + SIDE}>
        <node name="Aura" y={60}>
          <Sprite ref={light} frame="Lights/glow" width={1300} height={1400} opacity={215} blend="add" />
          <Sprite ref={light} frame="Lights/halo" width={720} height={720} blend="add" with={playing(TURNING)} />
        </node>
        <Sprite ref={light} name="Beam" frame="Lights/beam" width={900} height={1500} blend="add" />
        <Sprite ref={light} name="Gathering" frame="Lights/ring" width={640} height={640} y={60} blend="add" />
        <Sprite ref={light} name="Wave" frame="Lights/ring" width={640} height={640} y={60} blend="add" />
        <node name="Hero" fill>
          <HeroFigureView ref={(figure) => (panel.figure = figure)} fill bottom={-grid.margin} />
          <Sparks sparkRef={light} />
        </node>
      </node>
      <Shade side="right" width={TEXT_WIDTH + 240} right={0} top={0} bottom={0} />
      <node width={TEXT_WIDTH} right={SIDE}>
        <Words panel={panel} />
      </node>
      {flash}
    </TouchArea>
  );
});
