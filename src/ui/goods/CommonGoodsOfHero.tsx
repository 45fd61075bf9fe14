import { Component, element, prefab, type Node } from '@/engine';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { HeroPortraitView, type HeroPortrait } from '@/ui/hero/HeroPortrait';
import { getHeroDetailPanelParam } from '@/ui/hero/HeroUtil';
import { Amount, Night, Pressable } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { WidgetText } from '@/ui/WidgetText';

/** The face of a goods icon that shows a hero. A touch opens his details. */
export class CommonGoodsOfHero extends Component {
  portrait!: HeroPortrait;
  ConversionPart!: Node;
  private heroId = 0;

  load(heroId: number): void {
    this.heroId = heroId;
    this.portrait.show(heroId);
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
      <HeroPortraitView ref={(portrait) => (face.portrait = portrait)} fill />
      <node ref={(mark) => (face.ConversionPart = mark)} fill active={false}>
        <Night share={0.6} />
        <Amount text={caption(WidgetText.HeroConverted)} />
      </node>
    </Pressable>
  )),
);
