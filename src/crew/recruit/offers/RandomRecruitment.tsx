/*
 * Lays out the random tab: three hero figures in the light, the promise of sure hits, a key to the
 * pool and the pull keys. The heroes come from a constant in the tables and the numbers of the
 * promise from the counters' rows, so both change with the config. The pulls themselves are left
 * to `RandomPullsView`.
 */
import { HeroFigureView, type HeroFigure } from '@/ui/hero/HeroFigure';
import { RandomPullsView } from '@/crew/recruit/RandomPulls';
import { RecruitText } from '@/crew/recruit/RecruitText';
import { Component, element, prefab, Sprite } from '@/engine';
import { ActorCountType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { parseList } from '@/runtime/rules/goods';
import { caption, richCaption } from '@/runtime/text';
import { Column, EventTitle, grid, palette, Paragraph, QuietButton, RichParagraph, Shade } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';

/**
 * Shared by the column of text, the shade behind it and the room left for the figures, which have
 * to change together.
 */
const TEXT_WIDTH = 368;

/** Where the three heroes stand. The last one stands in front. */
const PLACES = [
  { x: -228, height: 520 },
  { x: 228, height: 520 },
  { x: 0, height: 640 },
];

/** The number of cards among which the hit is sure. */
const sureWithin = (drought: ActorCountType) =>
  (ResTableMgr.row(ResTableNames.actorCountCfg, drought)?.maxCount ?? 0) + 1;

/** The random tab: three legends of the pool, what a pull promises, and its two keys. */
class RandomRecruitment extends Component {
  /**
   * Filled by the refs in the order of `PLACES`, so an index here is also a place on the stage.
   */
  readonly figures: HeroFigure[] = [];

  /**
   * Pairs the ids with the places by index: the first goes left, the second right, the third to
   * the middle in front. If the constant lists fewer than three, the remaining figures get
   * `undefined`; further ids are not used.
   */
  protected override onLoad(): void {
    const heroIds = parseList(ResTableMgr.GetConstValueByKey('RecruitShownHeroes')).map(Number);
    this.figures.forEach((figure, index) => figure.show(heroIds[index]));
  }

  onBtnEventCrewList(): void {
    UIManager.showHoverPanel(UIPanelType.RandomRecruitBrowsePanel);
  }
}

/**
 * The guarantee adds one to the number of misses allowed: a `maxCount` of 9 promises a hit within
 * 10 cards. A counter without a row would read as 1. The epic number goes first and the legend
 * second, as the text expects them.
 */
export const RandomTab = element(
  prefab(RandomRecruitment, (view) => (
    <node>
      <node left={-48} right={TEXT_WIDTH + grid.padding} height={680}>
        <Sprite frame="Lights/glow" width={1100} height={900} y={40} color={palette.warm} opacity={110} blend="add" />
        {PLACES.map((place) => (
          <HeroFigureView ref={(figure) => view.figures.push(figure)} {...place} width={480} bottom={0} />
        ))}
      </node>
      <Shade side="right" width={TEXT_WIDTH + 200} right={-grid.margin} top={-grid.head} bottom={-grid.margin} />
      <Shade side="bottom" left={-216} right={-grid.margin} bottom={-grid.margin} height={280} />
      <Column right={0} top={grid.margin} width={TEXT_WIDTH} gap={20} align="start">
        <EventTitle text={caption(RecruitText.RandomTitle)} />
        <Paragraph text={caption(RecruitText.AboutRandom)} width={TEXT_WIDTH} />
        <RichParagraph
          text={richCaption(
            RecruitText.Guarantee,
            sureWithin(ActorCountType.NOT_HIT_AS_HERO_COUNT),
            sureWithin(ActorCountType.NOT_HIT_S_HERO_COUNT),
          )}
          tone="text"
          width={TEXT_WIDTH}
        />
        <QuietButton sign="troops" text={caption(RecruitText.CrewList)} onClick={() => view.onBtnEventCrewList()} />
      </Column>
      <RandomPullsView right={0} bottom={0} />
    </node>
  )),
);
