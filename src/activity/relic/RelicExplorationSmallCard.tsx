import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { STAR_FRAMES } from '@/ui/controls';
import { setHeroIconAddress } from '@/ui/hero';
import { Amount, Row } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { cardFace } from './cardFace';

/** An exploration card's picture and its stars. */
export class RelicExplorationSmallCard extends Component {
  ground!: Sprite;
  picture!: Sprite;
  frame!: Sprite;
  starGround!: Sprite;
  stars!: Label;
  private cardId = 0;

  load(cardId: number): void {
    const face = cardFace(cardId, 'xiao');
    if (!face || cardId === this.cardId) return;
    const { card, stars, starGround } = face;
    this.cardId = cardId;
    this.stars.text = stars;
    this.starGround.frame = starGround;
    this.frame.frame = frames.getSpriteFrameOfCommonUIAtlas(`Common_bg_xunbao_kuang0${card.quality}`);
    this.ground.frame = frames.getSpriteFrameOfHeroHeadBg(card.quality);
    setHeroIconAddress(card.draw, this.picture);
  }
}

export const SMALL_CARD = { width: 76, height: 97 };

export const SmallExplorationCard = element(
  prefab(RelicExplorationSmallCard, (card) => (
    <node {...SMALL_CARD}>
      <Sprite ref={(ground) => (card.ground = ground)} fill />
      <Sprite ref={(picture) => (card.picture = picture)} left={0} right={0} top={0} height={SMALL_CARD.width} />
      <Sprite ref={(frame) => (card.frame = frame)} fill />
      <Sprite ref={(ground) => (card.starGround = ground)} width={64} height={26} left={0} bottom={0}>
        <Row gap={3}>
          <Sprite frame={STAR_FRAMES.lit} width={18} height={18} fit="contain" />
          <Amount ref={(label) => (card.stars = label)} />
        </Row>
      </Sprite>
    </node>
  )),
);
