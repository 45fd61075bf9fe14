import { assets, Component, component, TiledMap } from '@/engine';
import type { BoxProps } from '@/ui/kit';

const SIZE = { width: 5400, height: 2000 };

/** Fetches the map when it is first shown. One that fails to load leaves the ground empty. */
class GroundLoader extends Component {
  protected override onEnable(): void {
    assets.tiledMap.load('TiledMap/ChapterMap/worldMap', (_error, map) => {
      if (map && this.isValid) this.node.requireComponent(TiledMap).map = map;
    });
  }
}

/** The picture of the world. Its children stand at the map's pixels, counted from the lower left corner. */
export const WorldGround = (props: BoxProps) => (
  <node anchorX={0} anchorY={0} {...SIZE} with={[component(TiledMap), component(GroundLoader)]} {...props} />
);
