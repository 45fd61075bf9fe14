/*
 * Draws a hero's card from his id: ground, portrait, frame, name, troop sign and quality letter.
 * Everything but the portrait is set at once from `heroLook`; the portrait is requested by
 * address. The sprites fill their parent, so whoever places the card decides its size.
 */
import { Component, element, NineSlice, prefab, Sprite, type Label } from '@/engine';
import { getHeroQualityResName6 } from '@/runtime/looks';
import { heroLook, setHeroCardAddress } from '@/ui/hero';
import { Amount, Shade } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

/** The hero of an offer, on a card of any size in the shape 2:3. */
export class OfferCard extends Component {
  ground!: Sprite;
  picture!: Sprite;
  frame!: NineSlice;
  nameBar!: Sprite;
  heroName!: Label;
  troopSign!: Sprite;
  qualityTag!: Sprite;
  /**
   * The hero shown last, or 0 before the first one. It tells a change of hero from a mere redraw.
   */
  private heroId = 0;

  /**
   * May be called again on the same card. For the same hero the portrait stays while it is asked
   * for again, so a refresh of the list does not make it flicker; for another hero it is emptied
   * first.
   */
  show(heroId: number): void {
    const look = heroLook(heroId);
    this.ground.frame = look.cardGround;
    this.frame.frame = look.cardFrame;
    this.nameBar.frame = frames.getSpriteFrameOfCommonUIAtlas(getHeroQualityResName6(look.quality));
    this.heroName.text = look.name;
    this.heroName.color = look.nameColor;
    this.troopSign.frame = look.troopSign;
    this.qualityTag.frame = look.letter;
    // A recycled card must not wear the last hero's face under this one's name.
    if (heroId !== this.heroId) this.picture.texture = null;
    this.heroId = heroId;
    setHeroCardAddress(heroId, this.picture);
  }
}

/**
 * The shade lies between the portrait and the frame, to keep the name readable on a bright picture
 * without darkening the frame. A long name shrinks to 96 so that it stays clear of the troop sign.
 */
export const OfferCardView = element(
  prefab(OfferCard, (card) => (
    <node>
      <Sprite ref={(ground) => (card.ground = ground)} fill />
      <Sprite ref={(picture) => (card.picture = picture)} fill />
      <Shade side="bottom" left={0} right={0} bottom={0} height={80} />
      <NineSlice ref={(frame) => (card.frame = frame)} fill />
      <Sprite ref={(bar) => (card.nameBar = bar)} left={0} right={0} bottom={8} height={34}>
        <Amount ref={(label) => (card.heroName = label)} size={22} left={10} maxWidth={96} overflow="shrink" />
        <Sprite ref={(sign) => (card.troopSign = sign)} width={26} height={26} right={8} fit="contain" />
      </Sprite>
      <Sprite ref={(tag) => (card.qualityTag = tag)} width={32} height={32} left={6} top={6} fit="contain" />
    </node>
  )),
);
