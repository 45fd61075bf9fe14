import {
  Component,
  element,
  escapeMarkup,
  NineSlice,
  prefab,
  Sprite,
  trustMarkup,
  type Label,
  type Node,
  type RichText,
  type Size,
} from '@/engine';
import { EquipStatus, ItemQuality, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { isItemType, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, colored } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import { Amount, Body, FlagView, grid, HEAVY_OUTLINE, Night, Pressable, RichBody, Sign, type Flag } from '@/ui/kit';
import { addEffect, loadEffect, UIEffect } from '@/ui/UIEffect';
import { WidgetText } from '@/ui/WidgetText';
import { CommonGoodsOfHero, HeroFace } from './CommonGoodsOfHero';
import { equipTypeFrame, goodsLook } from './goodsLook';
import { ownedCount } from './prices';

const PICTURE_SHARE = 0.74;
const ENOUGH_COLOR = '#33c1ef';

const PLAIN = { ground: '', badge: '', effect: UIEffect.QualityWhite };

const lookOf = (quality: ItemQuality, effect: UIEffect) => ({
  ground: `Kit/cell-${quality}`,
  badge: `Common/Common_ui_qianghua_shuzhi0${quality}`,
  effect,
});

const QUALITIES: Partial<Record<number, typeof PLAIN>> = {
  [ItemQuality.NORMAL]: lookOf(ItemQuality.NORMAL, UIEffect.QualityWhite),
  [ItemQuality.RARE]: lookOf(ItemQuality.RARE, UIEffect.QualityBlue),
  [ItemQuality.EPIC]: lookOf(ItemQuality.EPIC, UIEffect.QualityPurple),
  [ItemQuality.LEGEND]: lookOf(ItemQuality.LEGEND, UIEffect.QualityGold),
};

/** Shows any reward or possession. Its flags and effects stay from one record to the next: the host sets them again. */
export class CommonGoods extends Component {
  NormalPart!: Node;
  btn!: Pressable;
  qualityBg!: NineSlice;
  icon!: Sprite;
  num!: RichText;
  strengthenBg!: Sprite;
  strengthenLv!: Label;
  equipTypeIcon!: Sprite;
  stateFlag!: Node;
  HeroPart!: Node;
  ImgGet!: Node;
  FirstKill!: Flag;
  effect!: Node;
  LabName!: Label;
  private goods: CommonGoodsInfo | null = null;

  /** The side of the square. */
  set size(size: number) {
    this.setGoodsSize({ width: size, height: size });
  }

  set showName(shown: boolean) {
    this.setShowGoodsName(shown);
  }

  set showTips(on: boolean) {
    this.setShowTipsState(on);
  }

  /** Made with the first hero: most icons never show one. */
  get CommonGoodsOfHero(): CommonGoodsOfHero {
    if (this.HeroPart.children.length === 0) this.HeroPart.addChild(<HeroFace fill />);
    return this.HeroPart.requireComponent(CommonGoodsOfHero);
  }

  protected override onAttach(): void {
    this.node.on('resize', () => this.fitParts());
    this.fitParts();
  }

  refreshGoods(goods: CommonGoodsInfo): void {
    const isHero = goods.type === RewardType.HERO;
    const { name, nameColor } = goodsLook(goods);
    this.goods = goods;
    this.LabName.text = name;
    this.LabName.color = nameColor;
    const showsHero = isHero && name !== '';
    this.NormalPart.active = !showsHero;
    this.HeroPart.active = showsHero;
    if (showsHero) this.CommonGoodsOfHero.load(goods.id);
    else this.drawNormalFace(goods);
  }

  /** As the row of a list. */
  setData(goods: CommonGoodsInfo): void {
    this.refreshGoods(goods);
  }

  /** Shows "owned/required" in place of the count, and tells whether the player has enough. */
  refreshNumWithColor(required: number): boolean {
    const owned = this.goods ? ownedCount(this.goods) : 0;
    const isEnough = owned >= required;
    this.num.text = trustMarkup(`${isEnough ? colored(String(owned), ENOUGH_COLOR) : owned}/${required}`);
    return isEnough;
  }

  showEffectByQuality(quality: number): void {
    for (const effect of [(QUALITIES[quality] ?? PLAIN).effect, UIEffect.RewardBurst]) {
      loadEffect(effect, (source) => {
        if (!source || !this.isValid) return;
        const animation = addEffect(source, this.effect);
        // The burst ends on a frame with sparks in it.
        animation.play(undefined, () => (animation.node.active = false));
      });
    }
  }

  setGoodsSize({ width, height }: Size): void {
    this.node.setSize(width, height);
  }

  /** Switched off, the icon leaves its touches to what lies beneath, such as the cell that holds it. */
  setShowTipsState(on: boolean): void {
    this.btn.enabled = on;
  }

  setShowFirstKill(shown: boolean): void {
    this.FirstKill.text = shown ? caption(WidgetText.FirstKill) : '';
  }

  setShowImgGet(shown: boolean): void {
    this.ImgGet.active = shown;
  }

  setShowGoodsName(shown: boolean): void {
    this.LabName.node.active = shown;
  }

  onclickGoods(): void {
    if (!this.goods || this.icon.frame === '') return;
    const { node } = this;
    SoundManager.playEffectByID(EffectType.tips_on);
    EventMgr.emit(CustomEvents.ShowCommonTips, {
      data: this.goods,
      worldPos: node.toWorld(),
      size: node.height * node.scaleY,
    });
  }

  private drawNormalFace(goods: CommonGoodsInfo): void {
    const { frame, quality } = goodsLook(goods);
    const look = QUALITIES[quality] ?? PLAIN;
    const isItem = isItemType(goods.type);
    const isKnown = frame !== '';
    const piece = isKnown && !isItem ? ResTableMgr.row(ResTableNames.equipCfg, goods.id) : undefined;
    this.qualityBg.frame = isKnown ? look.ground : 'Kit/cell-empty';
    this.icon.frame = frame;
    this.num.text = escapeMarkup(isKnown && isItem && goods.num !== 0 ? Util.getPropertyFormatString(goods.num) : '');
    this.strengthenLv.text = Util.getEquipStrengthenLvStr(piece && goods.strengthenLevel);
    this.strengthenBg.node.active = this.strengthenLv.text !== '';
    this.strengthenBg.frame = look.badge;
    this.equipTypeIcon.frame = piece ? equipTypeFrame(piece.equipType) : '';
    this.stateFlag.active = piece !== undefined && goods.status === EquipStatus.ORIGINAL;
    this.icon.node.opacity = this.stateFlag.active ? 110 : 255;
  }

  private fitParts(): void {
    const { width, height } = this.node;
    this.icon.node.setSize(width * PICTURE_SHARE, height * PICTURE_SHARE);
    this.effect.scale = width / grid.cell;
    this.LabName.maxWidth = width + grid.gap;
  }
}

export const commonGoodsPrefab = prefab(CommonGoods, (goods) => (
  <node width={grid.cell} height={grid.cell}>
    <Pressable
      ref={(btn) => ((goods.btn = btn), (goods.NormalPart = btn.node))}
      name="NormalPart"
      fill
      sound={EffectType.None}
      onClick={() => goods.onclickGoods()}
    >
      <NineSlice ref={(ground) => (goods.qualityBg = ground)} frame="Kit/cell-empty" fill />
      <Sprite ref={(icon) => (goods.icon = icon)} fit="contain" />
      <Amount ref={(mark) => (goods.stateFlag = mark.node)} text="?" size={44} active={false} />
      <Sprite ref={(icon) => (goods.equipTypeIcon = icon)} width={26} height={26} left={5} bottom={7} fit="contain" />
      <Sprite ref={(badge) => (goods.strengthenBg = badge)} width={44} height={26} left={0} top={0} active={false}>
        <Body ref={(label) => (goods.strengthenLv = label)} size={20} bold x={-2} />
      </Sprite>
      <RichBody ref={(text) => (goods.num = text)} size={20} bold outline={HEAVY_OUTLINE} right={6} bottom={4} />
    </Pressable>
    <node ref={(part) => (goods.HeroPart = part)} fill active={false} />
    <node ref={(mark) => (goods.ImgGet = mark)} fill active={false}>
      <Night share={0.6} />
      <Sign sign="check" size={52} tone="good" />
    </node>
    <FlagView ref={(flag) => (goods.FirstKill = flag)} kind="alert" />
    <node ref={(node) => (goods.effect = node)} />
    <Body ref={(label) => (goods.LabName = label)} size={20} overflow="shrink" bottom={-32} active={false} />
  </node>
));

export const GoodsIcon = element(commonGoodsPrefab);
