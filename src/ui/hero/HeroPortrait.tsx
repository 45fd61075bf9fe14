/*
 * Draws a hero's head from two sources: `heroLook` names the frames, which are set at once, while
 * `setHeroIconAddress` gets the sprite to put the face in. The root sets no size, so whoever
 * places the portrait gives it one.
 */
import { Component, element, NineSlice, prefab, Sprite } from '@/engine';
import { Shade } from '@/ui/kit';
import { heroLook } from './heroLook';
import { setHeroIconAddress } from './HeroUtil';

/** A hero's face in the frame of his quality, with his troops' sign and his letter. It takes any size. */
export class HeroPortrait extends Component {
  ground!: Sprite;
  face!: Sprite;
  frame!: NineSlice;
  troopSign!: Sprite;
  letter!: Sprite;

  /**
   * No hero id is remembered, so every call sets all the pictures again, even for the same hero.
   * The old face is not cleared here, unlike on the card in `ArmyItem`.
   */
  show(heroId: number): void {
    const look = heroLook(heroId);
    this.ground.frame = look.headGround;
    this.frame.frame = look.headFrame;
    this.troopSign.frame = look.troopSign;
    this.letter.frame = look.letter;
    setHeroIconAddress(heroId, this.face);
  }
}

export const HeroPortraitView = element(
  prefab(HeroPortrait, (portrait) => (
    <node>
      <Sprite ref={(ground) => (portrait.ground = ground)} fill />
      <Sprite ref={(face) => (portrait.face = face)} fill fit="contain" />
      <Shade side="bottom" left={0} right={0} bottom={0} height={40} />
      <NineSlice ref={(frame) => (portrait.frame = frame)} fill />
      <Sprite ref={(sign) => (portrait.troopSign = sign)} width={22} height={22} left={3} bottom={5} fit="contain" />
      <Sprite ref={(letter) => (portrait.letter = letter)} width={24} height={24} right={1} bottom={1} fit="contain" />
    </node>
  )),
);
