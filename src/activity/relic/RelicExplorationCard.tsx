import { call, changeTo, Component, ease, element, prefab, Sprite, stopTweens, tween, type Label } from '@/engine';
import { HeroQuality } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { getHeroNameColor } from '@/runtime/looks';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { STAR_FRAMES } from '@/ui/controls';
import { EffectView, type EffectHolder } from '@/ui/EffectHolder';
import { setHeroCardAddress } from '@/ui/hero';
import { Amount, Heading, OUTLINE, Paragraph, Row, Shade } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { UIEffect } from '@/ui/UIEffect';
import { cardFace } from './cardFace';

const SIZE = { width: 300, height: 435 };
const TURN_SECONDS = 0.16;

/** An exploration card with all that it says. */
export class RelicExplorationCard extends Component {
  ground!: Sprite;
  picture!: Sprite;
  frame!: Sprite;
  starGround!: Sprite;
  stars!: Label;
  cardName!: Label;
  effect!: Label;
  burst!: EffectHolder;
  private cardId = 0;

  load(cardId: number): void {
    const face = cardFace(cardId, 'da');
    if (!face || cardId === this.cardId) return;
    const { card, stars, starGround } = face;
    this.cardId = cardId;
    this.cardName.text = caption(card.name);
    this.cardName.color = getHeroNameColor(card.quality);
    this.effect.text = caption(card.description);
    this.stars.text = stars;
    this.starGround.frame = starGround;
    this.ground.frame = frames.getSpriteFrameOfHeroHalfBodyBg(card.quality);
    this.frame.picture = `Atlas/BigTextures/BigTexture_DailyActivity_xunbaoka_0${card.quality}`;
    setHeroCardAddress(card.draw, this.picture);
  }

  /** Turns the card over, and the new one comes up. */
  turnTo(cardId: number): void {
    const isRare = (cardFace(cardId, 'da')?.card.quality ?? 0) >= HeroQuality.EPIC;
    SoundManager.playEffectByID(isRare ? EffectType.recruit_senior : EffectType.recruit_normal);
    stopTweens(this.node);
    tween(
      this.node,
      changeTo('scaleX', TURN_SECONDS, 0, ease.cubicIn),
      call(() => this.load(cardId)),
      changeTo('scaleX', TURN_SECONDS, 1, ease.cubicOut),
      call(() => isRare && this.burst.play(UIEffect.RewardBurst)),
    );
  }
}

export const ExplorationCard = element(
  prefab(RelicExplorationCard, (card) => (
    <node {...SIZE}>
      <Sprite ref={(ground) => (card.ground = ground)} fill />
      <Sprite ref={(picture) => (card.picture = picture)} fill />
      <Shade side="bottom" left={0} right={0} bottom={0} height={280} />
      <Sprite ref={(frame) => (card.frame = frame)} fill />
      <Sprite ref={(ground) => (card.starGround = ground)} width={110} height={45} left={0} top={0}>
        <Row gap={6}>
          <Sprite frame={STAR_FRAMES.lit} width={28} height={28} fit="contain" />
          <Amount ref={(label) => (card.stars = label)} size={24} />
        </Row>
      </Sprite>
      <Heading ref={(label) => (card.cardName = label)} left={20} bottom={104} outline={OUTLINE} />
      <Paragraph
        ref={(label) => (card.effect = label)}
        left={20}
        top={336}
        width={264}
        size={20}
        lineHeight={1.35}
        tone="text"
      />
      <EffectView ref={(effect) => (card.burst = effect)} scale={2} />
    </node>
  )),
);
