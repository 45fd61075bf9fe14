/*
 * Shows a hero's name above the pieces he wears, or a note where he wears none. show reads both
 * afresh for the id it is given and does not keep that id, so it has to be called again when the
 * hero or his equipment changes.
 */
import { Component, element, prefab, type Label, type Node } from '@/engine';
import { goodsOf, piecesWornBy } from '@/goods/backpack/entries';
import type { CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { commonGoodsPrefab } from '@/ui/goods';
import { heroLook } from '@/ui/hero';
import { Caption, Name, Well } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { EquipText } from './EquipText';

/** A hero's name over the pieces that he would hand over. */
export class Outfit extends Component {
  heroName!: Label;
  pieces!: TemplateList<CommonGoodsInfo>;
  emptyNote!: Node;

  show(heroId: number): void {
    const worn = piecesWornBy(heroId);
    const { name, nameColor } = heroLook(heroId);
    this.heroName.text = name;
    this.heroName.color = nameColor;
    this.pieces.fill(worn.map(goodsOf));
    // Needs a name as well as an empty list. Where heroLook yields no name the well stays blank,
    // as there is nobody to say this about.
    this.emptyNote.active = name !== '' && worn.length === 0;
  }
}

export const OutfitView = element(
  prefab(Outfit, (outfit) => (
    <Well width={280} height={140}>
      <Name ref={(label) => (outfit.heroName = label)} left={16} top={8} />
      <PlainList
        ref={(list) => (outfit.pieces = list)}
        row={commonGoodsPrefab.with({ size: 78 })}
        direction="row"
        gap={7}
        left={16}
        bottom={14}
      />
      <Caption ref={(note) => (outfit.emptyNote = note.node)} text={caption(EquipText.WearsNothing)} y={-16} />
    </Well>
  )),
);
