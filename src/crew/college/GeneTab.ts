import type { HeroFigure } from '@/ui/hero/HeroFigure';
import { moveBy, stopTweens, tween, type Label, type Point, type Sprite } from '@/engine';
import type { HeroInfo } from '@/player/messages';
import { HeroSortViewType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { levelText, showTip } from '@/runtime/text';
import { onEvent, whileEnabled } from '@/runtime/wiring';
import type { EffectHolder } from '@/ui/EffectHolder';
import { goodsLook, ownedCount } from '@/ui/goods';
import { getHeroSortViewParam, heroLook, type HeroSortView } from '@/ui/hero';
import type { Key } from '@/ui/kit';
import type { TemplateList } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { frames } from '@/ui/tools/frames';
import { loadEffect, UIEffect } from '@/ui/UIEffect';
import { CollegeText } from './CollegeText';

const SWEEP = { seconds: 0.3, way: { x: 180, y: 0 } };

/** What the two tabs of the genes share: a strip of heroes, the one chosen in it, and a key that costs materials. */
export abstract class GeneTab extends Piece {
  strip!: HeroSortView;
  figure!: HeroFigure;
  heroName!: Label;
  heroLevel!: Label;
  typeGround!: Sprite;
  typeIcon!: Sprite;
  consumption!: TemplateList<CommonGoodsInfo>;
  actionKey!: Key;
  numbersEffect!: EffectHolder;

  protected override readonly refreshOn = [
    CustomEvents.HeroInfoChanged,
    CustomEvents.MCEventOptimizationNorAttr,
    CustomEvents.RoleDataTaken,
  ];
  protected heroId = 0;
  private lacking: CommonGoodsInfo[] = [];

  protected abstract drawHero(hero: HeroInfo): void;

  protected override onLoad(): void {
    whileEnabled(
      this,
      onEvent(CustomEvents.ArmyHeadClickArmy, ([, heroId]) => this.choose(heroId)),
      onEvent(CustomEvents.BackpackRedpointChanged, () => this.draw()),
    );
    this.strip.init();
    // The first sweep would be over before they had arrived.
    for (const effect of [UIEffect.NumbersRise, UIEffect.ValuesRisen, UIEffect.Optimise]) loadEffect(effect, () => {});
  }

  protected override refresh(): void {
    const heroes = Object.values(ModelMgr.PlayerModel.getHeroData());
    this.strip.refreshWithOutData(getHeroSortViewParam(HeroSortViewType.Science, heroes));
    // The strip announces nobody while its filter holds everybody back.
    this.draw();
  }

  protected get hero(): HeroInfo | undefined {
    return ModelMgr.PlayerModel.getHeroById(this.heroId);
  }

  protected draw(): void {
    const { hero } = this;
    if (!hero) return;
    const { name, nameColor, quality, troopSign } = heroLook(hero.heroId);
    const ground = ModelMgr.MilitaryCcollegeModel.getHeroTypeBgIcon(quality);
    this.figure.show(hero.heroId);
    this.heroName.text = name;
    this.heroName.color = nameColor;
    this.heroLevel.text = levelText(hero.level);
    this.typeGround.frame = frames.getSpriteFrameOfCommonUIAtlas(ground);
    this.typeIcon.frame = troopSign;
    this.drawHero(hero);
  }

  protected drawPrice(price: readonly CommonGoodsInfo[]): void {
    this.lacking = price.filter((goods) => ownedCount(goods) < goods.num);
    this.consumption.fill(price);
    this.actionKey.node.gray = this.lacking.length > 0;
  }

  /** Names what is short of the price last drawn, and tells whether anything is. */
  protected tellOfLack(): boolean {
    if (this.lacking.length === 0) return false;
    showTip(CollegeText.MaterialsShort, this.lacking.map((goods) => goodsLook(goods).name).join(','));
    SoundManager.playEffectByID(EffectType.fail_tip);
    return true;
  }

  /** Light sweeps over the numbers, and climbs through the hero's head in the strip. */
  protected showRise(heroId: number, from: Point): void {
    const { node } = this.numbersEffect;
    EventMgr.emit(CustomEvents.ArmyHeadPropUp, heroId);
    this.numbersEffect.play(UIEffect.NumbersRise);
    stopTweens(node);
    node.setPosition(from.x, from.y);
    tween(node, moveBy(SWEEP.seconds, SWEEP.way));
  }

  private choose(heroId: number): void {
    this.heroId = heroId;
    this.draw();
  }
}
