import { prefab, Sprite, type Label, type Node } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { GoodsIcon, goodsLook, type CommonGoods } from '@/ui/goods';
import { Body, Choice, Chosen, Well } from '@/ui/kit';

/** One choice of a select-reward item. A touch on its icon chooses it too, and tells about the goods. */
class ItemChooseTemplate extends Choice {
  icon!: CommonGoods;
  nameLabel!: Label;
  checkMark!: Sprite;
  light!: Node;
  override sound = EffectType.click;

  protected override onAttach(): void {
    super.onAttach();
    this.icon.btn.onClick.add(() => this.check());
    this.onLook.add((checked) => {
      this.checkMark.frame = checked ? 'Kit/check-on' : 'Kit/check';
      this.light.active = checked;
    });
  }

  setData(goods: CommonGoodsInfo): void {
    const { name, nameColor } = goodsLook(goods);
    this.icon.refreshGoods(goods);
    this.nameLabel.text = name;
    this.nameLabel.color = nameColor;
  }
}

export const itemChoicePrefab = prefab(ItemChooseTemplate, (choice) => (
  <Well width={184} height={232}>
    <Chosen ref={(light) => (choice.light = light.node)} />
    <GoodsIcon ref={(icon) => (choice.icon = icon)} top={24} />
    <Body ref={(label) => (choice.nameLabel = label)} top={140} maxWidth={168} overflow="shrink" />
    <Sprite ref={(mark) => (choice.checkMark = mark)} width={28} height={28} bottom={20} />
  </Well>
));
