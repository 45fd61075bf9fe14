import { Component, element, NineSlice, prefab, Sprite, type Node } from '@/engine';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { getHeroQualityResName2 } from '@/runtime/looks';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { getHeroDetailPanelParam, setHeroIconAddress } from '@/ui/hero/HeroUtil';
import { Amount, Night, Pressable, Shade } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';
import { UIManager } from '@/ui/UIManager';
import { WidgetText } from '@/ui/WidgetText';

/** The face of a goods icon that shows a hero. A touch opens his details. */
export class CommonGoodsOfHero extends Component {
  Bg!: Sprite;
  ImgView!: Sprite;
  ImgFrame!: NineSlice;
  ImgQuality!: Sprite;
  ImgType!: Sprite;
  ConversionPart!: Node;
  private heroId = 0;

  load(heroId: number): void {
    const hero = ResTableMgr.row(ResTableNames.heroCfg, heroId);
    const soldier = ResTableMgr.row(ResTableNames.soldiersCfg, hero?.soldierId);
    const quality = hero?.quality ?? 0;
    this.heroId = heroId;
    this.Bg.frame = frames.getSpriteFrameOfHeroHeadBg(quality);
    this.ImgFrame.frame = `Kit/head-${quality}`;
    this.ImgQuality.frame = frames.getSpriteFrameOfCommonUIAtlas(getHeroQualityResName2(quality));
    this.ImgType.frame = frames.getSpriteFrameOfCommonUIAtlas(soldier?.icon ?? '');
    setHeroIconAddress(heroId, this.ImgView);
  }

  /** Marks a hero whom the player had already, and who was turned into something else. */
  showConversionPart(shown: boolean): void {
    this.ConversionPart.active = shown;
  }

  onBtnEventClick(): void {
    UIManager.showHoverPanel(UIPanelType.HeroDetailPanel, {
      heroDatas: getHeroDetailPanelParam([this.heroId]),
      curIndex: 0,
      showingPanelType: AmryShowingPanelType.Recruit2,
    });
  }
}

export const HeroFace = element(
  prefab(CommonGoodsOfHero, (face) => (
    <Pressable onClick={() => face.onBtnEventClick()}>
      <Sprite ref={(ground) => (face.Bg = ground)} fill />
      <Sprite ref={(head) => (face.ImgView = head)} fill fit="contain" />
      <Shade side="bottom" left={0} right={0} bottom={0} height={52} />
      <NineSlice ref={(frame) => (face.ImgFrame = frame)} fill />
      <Sprite ref={(icon) => (face.ImgType = icon)} width={26} height={26} left={5} bottom={7} fit="contain" />
      <Sprite ref={(tag) => (face.ImgQuality = tag)} width={28} height={28} right={4} bottom={6} fit="contain" />
      <node ref={(mark) => (face.ConversionPart = mark)} fill active={false}>
        <Night share={0.6} />
        <Amount text={caption(WidgetText.HeroConverted)} />
      </node>
    </Pressable>
  )),
);
