import { Component, element, prefab, Sprite, type Size } from '@/engine';
import { setHeroIconAddress } from '@/ui/hero/HeroUtil';
import { Pressable } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

const SIZE = { width: 108, height: 113 };
const WITHOUT_RANK = { ground: 'HeadFrame/HeadFrame_bg_01', frame: 'Kit/head' };

export interface CommonHeadData {
  /** The hero whose head is the avatar. */
  HeadID: number;
  MilitaryRankID: number;
}

/** A player's avatar, framed by his rank. */
export class CommonHead extends Component {
  ImgBg!: Sprite;
  ImgHead!: Sprite;
  ImgFrame!: Sprite;
  BtnClick!: Pressable;
  private clicked: (() => void) | null = null;

  load(data?: CommonHeadData): void {
    if (!data) return;
    this.ImgBg.frame = frames.getSpriteFrameOfMilitaryRankHeadFrameBg(data.MilitaryRankID) || WITHOUT_RANK.ground;
    this.ImgFrame.frame = frames.getSpriteFrameOfMilitaryRankHeadFrame(data.MilitaryRankID) || WITHOUT_RANK.frame;
    setHeroIconAddress(data.HeadID, this.ImgHead);
  }

  setHeadSize({ width, height }: Size = SIZE): void {
    this.node.setSize(width, height);
  }

  setHeadScale(factor: number): void {
    this.setHeadSize({ width: SIZE.width * factor, height: SIZE.height * factor });
  }

  /** Until this is called, the head leaves its touches to the row that holds it. */
  setClickEvent(callback: () => void): void {
    this.clicked = callback;
    this.BtnClick.enabled = true;
  }

  onBtnEventClick(): void {
    this.clicked?.();
  }
}

export const commonHeadPrefab = prefab(CommonHead, (head) => (
  <Pressable
    ref={(button) => (head.BtnClick = button)}
    {...SIZE}
    enabled={false}
    onClick={() => head.onBtnEventClick()}
  >
    <Sprite ref={(ground) => (head.ImgBg = ground)} frame={WITHOUT_RANK.ground} fill />
    <Sprite ref={(avatar) => (head.ImgHead = avatar)} fill top={4} fit="contain" />
    <Sprite ref={(frame) => (head.ImgFrame = frame)} frame={WITHOUT_RANK.frame} fill />
  </Pressable>
));

export const PlayerHead = element(commonHeadPrefab);
