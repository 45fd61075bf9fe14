/*
 * Draws one reward as a card and plays its show. `load` fills the face and colours the lights,
 * then chooses the clips: a new reward arrives face down and is turned between two clips, while a
 * double returns face up in one. Both ways end in `finishWith`, whose event makes
 * RecruitGetCrewPanel go on to the next index. The prefab at the end builds the nodes, and the
 * names it gives them are the targets that the clips look for.
 */
import {
  Animation,
  Component,
  component,
  ease,
  NineSlice,
  prefab,
  Sprite,
  trackClip,
  type Clip,
  type Node,
} from '@/engine';
import type { HeroRecruitInfo, RewardInfo } from '@/goods/messages';
import { HeroCardFlagType } from '@/runtime/config/ClientEnum';
import { RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import {
  GoodsIcon,
  GoodsIconAndNum,
  goodsLook,
  goodsOfReward,
  type CommonGoods,
  type CommonGoodsIconAndNum,
} from '@/ui/goods';
import { HeroCard, type ArmyItem } from '@/ui/hero';
import { Night, Shade } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { qualityLight } from './qualityLight';

/**
 * RecruitGetCrewPanel also computes the width of its card box from this, so both change together.
 */
export const SMALL_CARD = { width: 192, height: 288 };

/**
 * Divides the card's width to scale the hero card: 192 / 156 is about 1.23.
 */
const HERO_CARD_WIDTH = 156;

/**
 * Shared by both ways of appearing. The card drops from 90 to 0 within 0.2 and is fully opaque at
 * 0.12, before it has landed.
 */
const FALL = [
  {
    target: 'Card',
    property: 'y',
    keys: [
      [0, 90],
      [0.2, 0],
    ],
    easing: ease.cubicOut,
  },
  {
    target: 'Card',
    property: 'opacity',
    keys: [
      [0, 0],
      [0.12, 255],
    ],
  },
] as const;

/** Face down it falls into place, its quality shines out behind it, and it turns on its edge. */
// prettier-ignore
const ARRIVING = trackClip('arrive', [
  ...FALL,
  { target: 'Card', property: 'scaleX', keys: [[0.28, 1], [0.44, 0]], easing: ease.cubicIn },
  { target: 'Card', property: 'scaleY', keys: [[0.28, 1], [0.44, 1.1]] },
  { target: 'Glow', property: 'opacity', keys: [[0.1, 0], [0.44, 255]] },
  { target: 'Beam', property: 'opacity', keys: [[0.2, 0], [0.44, 255]] },
  { target: 'Beam', property: 'scaleX', keys: [[0.2, 0.2], [0.44, 1]] },
  { target: 'Ring', property: 'opacity', keys: [[0, 0]] },
  { target: 'Flash', property: 'opacity', keys: [[0, 0]] },
]);

// prettier-ignore
const OPENING = trackClip('open', [
  { target: 'Card', property: 'scaleX', keys: [[0, 0], [0.2, 1]], easing: ease.cubicOut },
  { target: 'Card', property: 'scaleY', keys: [[0, 1.1], [0.3, 1]], easing: ease.cubicOut },
  { target: 'Flash', property: 'opacity', keys: [[0, 255], [0.3, 0]] },
  { target: 'Ring', property: 'opacity', keys: [[0, 255], [0.34, 0]] },
  { target: 'Ring', property: 'scale', keys: [[0, 0.4], [0.34, 1.3]], easing: ease.cubicOut },
  { target: 'Glow', property: 'opacity', keys: [[0, 255], [0.34, 190]] },
  { target: 'Beam', property: 'opacity', keys: [[0, 255], [0.34, 70]] },
]);

/** Face up, since a tip names the double as his card appears. */
// prettier-ignore
const RETURNING = trackClip('return', [
  ...FALL,
  { target: 'Card', property: 'scale', keys: [[0, 1]] },
  { target: 'Glow', property: 'opacity', keys: [[0.1, 0], [0.5, 190]] },
  { target: 'Beam', property: 'opacity', keys: [[0.1, 0], [0.5, 70]] },
  { target: 'Ring', property: 'opacity', keys: [[0, 0]] },
  { target: 'Flash', property: 'opacity', keys: [[0, 0]] },
]);

/** One card of a result: a hero, or goods. It announces the end of its show. */
export class RecruitSmallCardItem extends Component {
  animation!: Animation;
  /**
   * Beam, Glow and Ring, which take the colour of the quality. Flash is left out and keeps its
   * own.
   */
  readonly lights: Sprite[] = [];
  back!: Node;
  face!: Node;
  hero!: ArmyItem;
  goodsGround!: Sprite;
  goodsFrame!: NineSlice;
  goods!: CommonGoods;
  /** What a double was turned into. */
  material!: CommonGoodsIconAndNum;

  /**
   * A card can be loaded again for a later result, so every part is set both ways, shown or
   * hidden, and nothing of the former reward remains. `decompose` marks the hero as converted,
   * while the first entry of `decomposeRewards` decides on the material and the clip.
   */
  load({ reward, decompose, decomposeRewards: [material] = [] }: HeroRecruitInfo): void {
    const isHero = reward.type === RewardType.HERO;
    const { quality } = goodsLook(reward);
    this.hero.node.active = isHero;
    this.goodsGround.node.active = !isHero;
    if (isHero) this.drawHero(reward.id, decompose);
    else this.drawGoods(reward, quality);
    this.material.node.active = material !== undefined;
    if (material) this.material.refresh(goodsOfReward(material));
    // Quality 4 picks the fourth colour; a number outside 1 to 4 falls back to the first.
    for (const light of this.lights) light.color = qualityLight(quality);
    // Has to match the clip chosen below: RETURNING never turns the card, whereas ARRIVING starts
    // with its back.
    this.turnUp(material !== undefined);
    SoundManager.playEffectByID(EffectType.recruit_normal);
    if (material) this.finishWith(RETURNING);
    else this.animation.play(ARRIVING.name, () => this._onAnimEventShowGoods());
  }

  /**
   * ARRIVING ends with the card at `scaleX` 0, so the sides are swapped while it is seen edge-on.
   * OPENING takes over from that 0 and from `scaleY` 1.1; changing the end of one clip without the
   * start of the other makes the card jump.
   */
  private _onAnimEventShowGoods(): void {
    this.turnUp(true);
    this.finishWith(OPENING);
  }

  /**
   * The event goes out only when the clip has ended. It names no card, so the listener counts on
   * one card playing at a time.
   */
  private finishWith({ name }: Clip): void {
    this.animation.play(name, () => EventMgr.emit(CustomEvents.RecruitSmallCardAnimFinished));
  }

  private turnUp(isUp: boolean): void {
    this.face.active = isUp;
    this.back.active = !isUp;
  }

  private drawHero(heroId: number, isConverted: boolean): void {
    // A double is already owned, so it gets the conversion mark and not the flag for new heroes.
    this.hero.load({ HeroID: heroId, Flag: isConverted ? HeroCardFlagType.None : HeroCardFlagType.New });
    this.hero.ConversionPart.active = isConverted;
  }

  private drawGoods(reward: RewardInfo, quality: number): void {
    this.goodsGround.frame = frames.getSpriteFrameOfHeroHalfBodyBg(quality);
    // The quality is part of the frame's name: 3 gives `Kit/card-3`.
    this.goodsFrame.frame = `Kit/card-${quality}`;
    this.goods.refreshGoods(goodsOfReward(reward));
  }
}

export const smallCardPrefab = prefab(RecruitSmallCardItem, (card) => {
  // Collects each sprite that uses it as `ref`, so a further light needs no change in `load`.
  const light = (sprite: Sprite) => card.lights.push(sprite);
  return (
    <node
      {...SMALL_CARD}
      with={component(Animation, {
        ref: (animation) => (card.animation = animation),
        clips: [ARRIVING, OPENING, RETURNING],
      })}
    >
      <Sprite ref={light} name="Beam" frame="Lights/beam" width={280} height={760} blend="add" />
      <Sprite ref={light} name="Glow" frame="Lights/glow" width={440} height={580} blend="add" />
      <node name="Card" {...SMALL_CARD}>
        <Sprite ref={(back) => (card.back = back.node)} frame="Recruit/back" fill />
        <node ref={(face) => (card.face = face)} fill>
          <Night />
          <HeroCard ref={(hero) => (card.hero = hero)} scale={SMALL_CARD.width / HERO_CARD_WIDTH} />
          <Sprite ref={(ground) => (card.goodsGround = ground)} fill>
            <Shade side="bottom" left={0} right={0} bottom={0} height={240} />
            <NineSlice ref={(frame) => (card.goodsFrame = frame)} fill />
            <GoodsIcon ref={(goods) => (card.goods = goods)} size={128} y={24} showName />
          </Sprite>
          <GoodsIconAndNum ref={(material) => (card.material = material)} bottom={-80} />
        </node>
        <Sprite name="Flash" frame="Recruit/flash" fill blend="add" />
      </node>
      <Sprite ref={light} name="Ring" frame="Lights/ring" width={420} height={420} blend="add" />
    </node>
  );
});
