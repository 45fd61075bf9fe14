import { Component, element, prefab, type Node } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { fadeContent } from '@/ui/kit';

const FIGURE_HEIGHT = 960;
const LARGEST_SCALE = 0.9;

/** A hero who stands on the lower edge of the node, as tall as there is room. */
export class HeroFigure extends Component {
  holder!: Node;
  private heroId = 0;

  protected override onAttach(): void {
    this.holder.on('childrenchange', () => fadeContent(this.holder));
    this.node.on('resize', () => {
      this.holder.scale = Math.min(this.node.height / FIGURE_HEIGHT, LARGEST_SCALE);
      this.holder.y = (FIGURE_HEIGHT * this.holder.scale - this.node.height) / 2;
    });
  }

  /** The hero before leaves at once, so that he never stands there under another's name. */
  show(heroId: number | undefined): void {
    this.holder.active = heroId !== undefined;
    if (heroId === undefined || (heroId === this.heroId && this.holder.children.length > 0)) return;
    this.heroId = heroId;
    this.holder.destroyChildren();
    ResCache.LoadHeroSkePrefabByHeroId(heroId, this.holder);
  }
}

export const HeroFigureView = element(
  prefab(HeroFigure, (figure) => (
    <node>
      <node ref={(holder) => (figure.holder = holder)} name="Figure" />
    </node>
  )),
);
