/*
 * Fills one reveal from a hero id: the table rows give the texts, `heroLook` gives frames and
 * colours, and the lights take the colour of the quality. Confirming closes the panel and emits
 * `RecruitCardAnimFinished`, on which RecruitGetCrewPanel puts the waiting card on its stage. The
 * event carries no id, so that panel relies on its own index.
 */
import type { HeroFigure } from '@/ui/hero/HeroFigure';
import type { Label, RichText, Sprite } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, richCaption } from '@/runtime/text';
import { heroLook, heroRows, soldierTypeName } from '@/ui/hero';
import { UIManager } from '@/ui/UIManager';
import { PanelShowType, UIPanelBase } from '@/ui/UIPanelBase';
import { qualityLight } from './qualityLight';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The hero's id. */
    [UIPanelType.RecruitHeroShowPanel]: number;
  }
}

/** A new epic or legend hero steps out of the light of his quality. His card waits until the player has seen him. */
export class RecruitHeroShowPanel extends UIPanelBase<number> {
  readonly lights: Sprite[] = [];
  figure!: HeroFigure;
  qualityTag!: Sprite;
  nickname!: Label;
  trueName!: Label;
  troopSign!: Sprite;
  troopName!: Label;
  word!: Label;
  story!: RichText;
  override PanelShowType = PanelShowType.None;

  protected override onShow(heroId: number): void {
    const { hero, soldier } = heroRows(heroId);
    const look = heroLook(heroId);
    for (const light of this.lights) light.color = qualityLight(look.quality);
    this.figure.show(heroId);
    this.qualityTag.frame = look.letter;
    this.nickname.text = look.name;
    this.nickname.color = look.nameColor;
    this.trueName.text = caption(hero?.trueName);
    this.troopSign.frame = look.troopSign;
    // A hero without a soldier row gets a blank troop name.
    this.troopName.text = soldier ? soldierTypeName(soldier.type) : '';
    this.word.text = caption(hero?.word);
    this.story.text = richCaption(hero?.story ?? 0);
    // The tip about a card before his would lie across his name.
    UIManager.CommonTipsManager.toasts.clear();
    SoundManager.playEffectByID(EffectType.recruit_senior);
  }

  onBtnEventConfirm(): void {
    // Closed before the event goes out, because its listener starts the card's show at once. That
    // listener also clears `revealedId`, without which a later redisplay would open this reveal
    // again.
    this.close();
    EventMgr.emit(CustomEvents.RecruitCardAnimFinished);
  }
}
