import { Component, element, prefab, type Node } from '@/engine';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ConvertedMark } from '@/ui/hero/ConvertedMark';
import { HeroPortraitView, type HeroPortrait } from '@/ui/hero/HeroPortrait';
import { getHeroDetailPanelParam } from '@/ui/hero/HeroUtil';
import { Pressable } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';

/** The face of a goods icon that shows a hero. A touch opens his details. */
export class CommonGoodsOfHero extends Component {
  portrait!: HeroPortrait;
  ConversionPart!: Node;
  private heroId = 0;

  load(heroId: number): void {
    this.heroId = heroId;
    this.portrait.show(heroId);
  }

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
      <HeroPortraitView ref={(portrait) => (face.portrait = portrait)} fill />
      <ConvertedMark ref={(mark) => (face.ConversionPart = mark)} />
    </Pressable>
  )),
);
