/*
 * Builds the barracks screen. The left side shows the reserve with its bar and, below it, the free
 * troops; the details pane on the right handles conscription. That pane stacks several states in
 * one place: Idle for choosing an amount, Full for when no more fit, and Busy for a running
 * conscription with its countdown. Keys, slider and countdown report to panel methods, and the
 * panel writes back through the views it got from refs.
 */
import { prefab, Sprite } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { BarracksPanel } from '@/starship/barracks/BarracksPanel';
import { BarracksText } from '@/starship/barracks/BarracksText';
import { FreeTroopView } from '@/starship/barracks/FreeTroopPart';
import { StarshipText } from '@/starship/StarshipText';
import { CountField, CountKeys } from '@/ui/controls';
import { priceLinePrefab } from '@/ui/goods';
import {
  Bar,
  Body,
  Caption,
  Column,
  Details,
  Divider,
  FullFrame,
  grid,
  Heading,
  HelpButtonView,
  HeroName,
  Name,
  Paragraph,
  PrimaryButton,
  QuietButton,
  RichBody,
  Row,
  Sign,
  SliderBar,
  sway,
} from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { CountdownView } from '@/ui/time';
import { UIText } from '@/ui/UIText';

const HELP_JUMP = 401;
/**
 * Spread into views that should run the pane's whole width between its margins, such as the
 * divider and the conscript key.
 */
const INSIDE = { left: grid.margin, right: grid.margin };
/**
 * The width between those margins as a number, for views that need one. In the Busy part it is
 * split between two keys: Cancel takes 104 and Finish takes INNER_WIDTH - 116, which leaves 12
 * between them.
 */
const INNER_WIDTH = grid.details - 2 * grid.margin;
/**
 * Keeps the left side clear of the details pane by one gap. The reserve row also stops 192 above
 * the bottom, where the free troops sit.
 */
const BESIDE_DETAILS = { left: 0, right: grid.details + grid.gap };

/**
 * None of the states is inactive here, so visibility rests with idlePart, banPart, busyPart and
 * btnConscript. The conscript key is a sibling of the Idle node, not its child: hiding idlePart
 * leaves the key showing, and it has to be switched by itself. The amount can change three ways,
 * by step keys, by the most key and by the slider. The slider plays its click on release, so
 * dragging does not repeat the sound. The countdown calls panel.onTick with the seconds left.
 */
export default prefab(BarracksPanel, (panel) => (
  <FullFrame
    picture="Places/room-barracks"
    title={caption(BarracksText.Title)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={HELP_JUMP} />}
    head={<ResourceBar screen="BarracksPanel" />}
  >
    <Row {...BESIDE_DETAILS} top={0} bottom={192} gap={grid.margin} justify="center">
      <node width={380} height={380}>
        <Sprite
          picture="Atlas/BigTextures/BigTexture_Barracks_helmet"
          width={380}
          height={380}
          with={sway('y', 6, -4, 4)}
        />
      </node>
      <Column name="Total" width={380} gap={12} align="start">
        <Name text={caption(BarracksText.Reserve)} tone="soft" />
        <RichBody ref={(text) => (panel.total = text)} size={44} bold />
        <Bar ref={(bar) => (panel.totalBar = bar)} width={356} />
        <Paragraph text={caption(BarracksText.Purpose)} width={356} />
      </Column>
    </Row>
    <FreeTroopView ref={(part) => (panel.freeTroops = part)} {...BESIDE_DETAILS} bottom={0} />

    <Details>
      <node ref={(part) => (panel.idlePart = part)} name="Idle" fill>
        <Heading text={caption(BarracksText.Amount)} left={grid.margin} top={grid.margin} />
        <CountKeys top={84} onStep={(direction) => panel.onStep(direction)} onMost={() => panel.onBtnEvenMax()}>
          <CountField width={118}>
            <Heading ref={(label) => (panel.numberLabel = label)} name="Count" />
          </CountField>
        </CountKeys>
        <SliderBar
          ref={(slider) => (panel.slider = slider)}
          name="Slider"
          width={INNER_WIDTH - 36}
          top={164}
          onSlide={(progress) => panel.onSliderEventConscription(progress)}
          onRelease={() => SoundManager.playEffectByID(EffectType.click)}
        />
        <Divider {...INSIDE} top={252} />
        <Caption text={caption(BarracksText.Cost)} left={grid.margin} top={280} />
        <PlainList
          ref={(list) => (panel.costs = list)}
          name="Costs"
          row={priceLinePrefab}
          align="start"
          left={96}
          top={276}
          gap={12}
        />
        <Caption text={caption(BarracksText.Duration)} left={grid.margin} top={380} />
        <Row left={100} top={376} height={36} gap={12}>
          <Sign sign="time" size={28} tone="soft" />
          <Name ref={(label) => (panel.duration = label)} name="Duration" bold />
        </Row>
      </node>

      <Column ref={(part) => (panel.banPart = part)} name="Full" y={48} gap={grid.gap}>
        <Sign sign="troops" size={56} tone="muted" />
        <Body text={caption(BarracksText.Full)} tone="soft" lineHeight={1.55} />
      </Column>

      <PrimaryButton
        ref={(key) => (panel.btnConscript = key)}
        name="BtnConscript"
        text={caption(BarracksText.Conscript)}
        sound={EffectType.conscription_start}
        {...INSIDE}
        bottom={grid.margin}
        onClick={() => panel.onBtnEvenConscription()}
      />

      <node ref={(part) => (panel.busyPart = part)} name="Busy" fill>
        <Heading text={caption(BarracksText.Conscripting)} left={grid.margin} top={grid.margin} />
        <Row y={80} gap={12}>
          <Sprite frame="Common/Common_icon_bingli" width={64} height={64} />
          <HeroName ref={(label) => (panel.amount = label)} name="Amount" />
        </Row>
        <Caption text={caption(UIText.TimeLeft)} right={grid.margin} bottom={140} />
        <CountdownView
          ref={(view) => (panel.countdown = view)}
          width={INNER_WIDTH}
          bottom={138}
          onTick={(secondsLeft) => panel.onTick(secondsLeft)}
        />
        <QuietButton
          text={caption(UIText.Cancel)}
          width={104}
          left={grid.margin}
          bottom={grid.margin}
          onClick={() => panel.onBtnEventCancel()}
        />
        <PrimaryButton
          ref={(key) => (panel.btnFinish = key)}
          text={caption(StarshipText.FinishNow)}
          width={INNER_WIDTH - 116}
          right={grid.margin}
          bottom={grid.margin}
          onClick={() => panel.onBtnEventFinished()}
        />
      </node>
    </Details>
  </FullFrame>
));
