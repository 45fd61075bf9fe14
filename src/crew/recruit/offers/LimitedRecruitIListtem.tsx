/*
 * Draws a limited offer, with its remaining time and its pull key at the side. `setData` looks up
 * the offer by number, reads its pool, and lets the size of that pool decide between a squad's
 * poster and a single hero's card. The pull key gets both the offer and the player's state in it,
 * while a countdown rewrites the time until the offer closes. Two prefabs share the class and the
 * layout: a plate for the list and one that fills the screen.
 */
import { LimitedPullView, type LimitedPull } from '@/crew/recruit/LimitedPull';
import type { PromptRecruitInfo } from '@/crew/recruit/messages';
import type { Offer, PoolItem } from '@/crew/recruit/RecruitModel';
import { RecruitText } from '@/crew/recruit/RecruitText';
import { Component, component, Mask, prefab, Sprite, type Children, type Label, type Node, type Props } from '@/engine';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { RecruitType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { heroRows } from '@/ui/hero';
import {
  Column,
  EventTitle,
  grid,
  HEAVY_OUTLINE,
  Paragraph,
  Plate,
  QuietButton,
  Row,
  Shade,
  Sign,
  TimeLeft,
  Title,
} from '@/ui/kit';
import { CountdownComponent } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { OfferCardView, type OfferCard } from './OfferCard';

const POSTER = { width: 800, height: 400 };
/**
 * Width of the column with the time and the keys. The single hero's text stops short of it, and
 * the shade on the full screen is twice as wide.
 */
const SIDE_WIDTH = 264;

/** A limited offer: a squad on its poster or one hero on his card, beside its time and its key. */
class LimitedRecruitIListtem extends Component {
  poster!: Sprite;
  posterName!: Label;
  squadPart!: Node;
  singlePart!: Node;
  card!: OfferCard;
  singleName!: Label;
  story!: Label;
  time!: Label;
  countdown!: CountdownComponent;
  pull!: LimitedPull;
  /**
   * Kept from `setData` for the crew list, which shows the same heroes that decided the picture.
   */
  private pool: readonly PoolItem[] = [];

  /**
   * The pool has to be read before `drawPicture`, which goes by its length. A number without an
   * offer in the tables changes nothing in the row.
   */
  setData(info: PromptRecruitInfo): void {
    const offer = ModelMgr.RecruitModel.getOffer(RecruitType.PROMPT, info.number);
    if (!offer) return;
    this.node.dataId = info.number;
    this.pool = ModelMgr.RecruitModel.getRecruitPoolConfig(offer.recruitPoolId);
    this.drawPicture(offer);
    this.pull.load(offer, info);
    // Rounds up, so that a last part of a second still counts as one: 59.2 seconds are written as
    // 60, and 0 is reached at the very end.
    const draw = (seconds: number) =>
      (this.time.text = caption(offer.prompt, TimeMgr.getTimedurationStr(Math.ceil(seconds))));
    this.countdown.drawUntil(info.closeTime, draw);
  }

  onBtnEventHelp(): void {
    UIManager.showPanel(UIPanelType.ArmyPanel, { type: AmryShowingPanelType.Recruit, data: this.pool });
  }

  /**
   * A pool of exactly one entry makes its reward the hero on the card; with two or more, or none,
   * the poster is shown. The name goes to both labels, as just one of the two parts is active. A
   * squad ends at its poster, and the card and the story are left alone because they are hidden.
   */
  private drawPicture({ bg, name }: Offer): void {
    const heroId = this.pool.length === 1 ? this.pool[0]?.reward.id : undefined;
    this.squadPart.active = heroId === undefined;
    this.singlePart.active = heroId !== undefined;
    this.posterName.text = this.singleName.text = caption(name);
    if (heroId === undefined) return void (this.poster.picture = ResTableMgr.GetResourceNameByID(bg));
    this.card.show(heroId);
    this.story.text = caption(heroRows(heroId).hero?.story);
  }
}

/**
 * Ties the sprite to its row, so that either prefab can place the poster in its own way and
 * `drawPicture` still finds it.
 */
const Poster = ({ item, ...props }: Props<Sprite> & { item: LimitedRecruitIListtem }) => (
  <Sprite ref={(poster) => (item.poster = poster)} {...props} />
);

/**
 * Builds the row for a given height, with the poster passed in as the part that differs. The card
 * takes the height inside the padding and two thirds of it as width: 300 high gives 200 wide. Both
 * parts are always built, and `drawPicture` switches between them. The countdown sits on the plate
 * itself, so it lives as long as the row.
 */
const face = (height: number, poster: (item: LimitedRecruitIListtem) => Children) => {
  const card = { width: ((height - 2 * grid.padding) * 2) / 3, height: height - 2 * grid.padding };
  return prefab(LimitedRecruitIListtem, (item) => (
    <Plate
      left={0}
      right={0}
      height={height}
      with={component(CountdownComponent, { ref: (countdown) => (item.countdown = countdown) })}
    >
      <node ref={(part) => (item.squadPart = part)} name="Poster" fill>
        {poster(item)}
        <EventTitle
          ref={(label) => (item.posterName = label)}
          outline={HEAVY_OUTLINE}
          left={grid.padding}
          bottom={16}
        />
      </node>
      <node ref={(part) => (item.singlePart = part)} fill left={grid.padding} right={SIDE_WIDTH + 2 * grid.padding}>
        <OfferCardView ref={(card) => (item.card = card)} {...card} left={0} />
        <node left={card.width + grid.padding} right={0} height={card.height}>
          <Title ref={(label) => (item.singleName = label)} left={0} top={0} />
          <Paragraph ref={(label) => (item.story = label)} left={0} right={0} top={72} />
        </node>
      </node>
      <node width={SIDE_WIDTH} right={grid.margin} top={grid.padding} bottom={grid.padding}>
        <Column top={0} gap={grid.margin}>
          <Row>
            <Sign sign="time" size={28} tone="light" />
            <TimeLeft ref={(label) => (item.time = label)} />
          </Row>
          <QuietButton
            sign="troops"
            text={caption(RecruitText.CrewList)}
            width={SIDE_WIDTH}
            onClick={() => item.onBtnEventHelp()}
          />
        </Column>
        <LimitedPullView ref={(pull) => (item.pull = pull)} bottom={0} />
      </node>
    </Plate>
  ));
};

/**
 * The poster keeps its fixed size at the left and is as high as the row, while the plate may be
 * wider.
 */
export const limitedItemPrefab = face(POSTER.height, (item) => <Poster item={item} {...POSTER} left={0} />);

/** For an offer that has the whole screen. */
export const soleOfferPrefab = face(grid.content, (item) => (
  <Mask fill>
    <Poster item={item} fill fit="cover" />
    <Shade side="right" right={0} top={0} bottom={0} width={2 * SIDE_WIDTH} />
  </Mask>
));
