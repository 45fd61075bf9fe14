import { component, Layout, type Props, type Ref } from '@/engine';
import { paresGameGoods, type CommonGoodsInfo, type GoodsTriple } from '@/runtime/rules/goods';
import { grid, popIn } from '@/ui/kit';
import { TemplateList } from '@/ui/list';
import { CommonGoods, commonGoodsPrefab } from './CommonGoods';
import { goodsOfDrop } from './goodsLook';

const NAME_ROOM = 36;
const STAGGER_SECONDS = 0.06;

/** Goods icons side by side, from records (`fill`), a goods text or a drop. */
export class GoodsRow extends TemplateList<CommonGoodsInfo> {
  /** The icons on show, for a host that marks them. */
  get icons(): CommonGoods[] {
    return this.node.getComponentsInChildren(CommonGoods).filter(({ node }) => node.active);
  }

  showText(text: GoodsTriple): void {
    this.fill(paresGameGoods(text));
  }

  showDrop(dropId: number): void {
    this.fill(goodsOfDrop(dropId));
  }

  revealInTurn(): void {
    this.icons.forEach(({ node }, index) => popIn(node, index * STAGGER_SECONDS));
  }
}

type GoodsRowProps = Omit<Props<Layout>, 'ref'> & Ref<GoodsRow> & { size?: number; showName?: boolean };

/** With `direction="grid"` and a width, the row breaks into lines. */
export const GoodsRowView = ({ ref, size = 88, showName = false, with: others = [], ...props }: GoodsRowProps) => (
  <Layout
    gap={showName ? grid.margin : 12}
    lineGap={12 + (showName ? NAME_ROOM : 0)}
    with={[component(GoodsRow, { ref, kind: commonGoodsPrefab.with({ size, showName }) }), others].flat()}
    {...props}
  />
);
