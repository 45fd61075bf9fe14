import { HeroFigureView } from '@/ui/hero/HeroFigure';
import { ArmyPanel } from '@/crew/roster/ArmyPanel';
import type { RosterRow } from '@/crew/roster/rosterRows';
import { RosterText } from '@/crew/roster/RosterText';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { armyItemPrefab, HeroListBarView, HeroText } from '@/ui/hero';
import {
  EmptyHint,
  FullFrame,
  grid,
  HelpButtonView,
  PrimaryButton,
  QuietButton,
  RedPointView,
  RichBody,
  SecondaryButton,
  Shade,
} from '@/ui/kit';
import { ScrollList, type RowKind } from '@/ui/list';
import { WidgetText } from '@/ui/WidgetText';

/** Room inside the list's mask for the light around a card. */
const GLOW = 8;
const BAR = { width: grid.details, height: grid.keyHeight, right: 0, bottom: 0 };
const KEY = { width: 200 };

const cardsOf = (panel: ArmyPanel): RowKind<RosterRow> => ({
  instantiate() {
    const card = armyItemPrefab.instantiate();
    return { node: card.node, setData: (row, index) => panel.drawCard(card, row, index) };
  },
});

export default prefab(ArmyPanel, (panel) => (
  <FullFrame
    picture="Places/room-barracks"
    titleRef={(label) => (panel.title = label)}
    onBack={() => panel.onclickBtnClose()}
    besideTitle={<HelpButtonView ref={(button) => (panel.help = button)} />}
    stage={[
      <HeroFigureView ref={(figure) => (panel.figure = figure)} width={480} right={0} top={24} bottom={0} bleeds />,
      <Shade side="bottom" left={0} right={0} bottom={0} height={240} />,
    ]}
  >
    <HeroListBarView ref={(bar) => (panel.bar = bar)} left={0} top={0} onChange={() => panel.refreshFromTop()} />
    <ScrollList
      ref={(list) => (panel.list = list)}
      name="Cards"
      row={cardsOf(panel)}
      left={-GLOW}
      right={grid.details + grid.gap}
      top={64}
      bottom={-grid.margin}
      multiLine="fit"
      multiLineFront={GLOW}
      multiLineSpace={12}
      front={GLOW}
      space={12}
      behind={grid.margin}
    />
    <Shade side="bottom" left={-grid.margin} right={-grid.margin} bottom={-grid.margin} height={40} />
    <EmptyHint ref={(hint) => (panel.emptyPart = hint)} text={caption(HeroText.NoHeroes)} />
    <node ref={(bar) => (panel.bottomBar = bar)} {...BAR}>
      <SecondaryButton
        text={caption(RosterText.Catalogue)}
        {...KEY}
        left={0}
        onClick={() => panel.onclickBtnIllustrate()}
      />
      <PrimaryButton text={caption(HeroText.Lineup)} {...KEY} right={0} onClick={() => panel.onclickBtnLineUp()}>
        <RedPointView ref={(point) => (panel.lineupPoint = point)} name="LineupPoint" plain />
      </PrimaryButton>
    </node>
    <node ref={(bar) => (panel.trainingBar = bar)} {...BAR}>
      <RichBody ref={(text) => (panel.trainingCount = text)} size={26} right={0} top={-48} />
      <QuietButton
        text={caption(WidgetText.FilterCancel)}
        {...KEY}
        left={0}
        onClick={() => panel.onBtnEventTBPartCancel()}
      />
      <PrimaryButton
        ref={(key) => (panel.trainingOK = key)}
        name="BtnOK"
        text={caption(WidgetText.FilterConfirm)}
        {...KEY}
        right={0}
        onClick={() => panel.onBtnEventTBPartOK()}
      />
    </node>
  </FullFrame>
));
