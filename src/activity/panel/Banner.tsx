import { Sprite, type Ref } from '@/engine';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { grid, Shade } from '@/ui/kit';
import { TAB_WIDTH } from './CommonToggleTitle';

export class Banner extends Sprite {
  /** A `resourceCfg` id. */
  set image(image: number) {
    this.picture = ResTableMgr.GetResourceNameByID(image);
  }
}

/** From a view of the activities' panel to the edges of the screen, beneath the tabs and the head. */
export const WHOLE_SCREEN = {
  left: -(grid.margin + TAB_WIDTH + grid.gap),
  right: -grid.margin,
  top: -grid.head,
  bottom: -grid.margin,
};

/**
 * The picture of an activity, as the first child of its view. Its subject stands in the upper right; titles and lists
 * lie on the calm rest.
 */
export const BannerView = (props: Ref<Banner>) => (
  <Banner fit="cover" {...WHOLE_SCREEN} {...props}>
    <Shade side="top" left={0} right={0} top={0} height={grid.head} />
    <Shade side="left" left={0} top={0} bottom={0} width={1200} />
    <Shade side="bottom" left={0} right={0} bottom={0} height={460} />
  </Banner>
);
