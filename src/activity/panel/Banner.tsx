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

const { margin, head, gap } = grid;

/**
 * The picture of an activity, as the first child of its view: it reaches beneath the tabs and the head, and fills the
 * screen. Its subject stands in the upper right; titles and lists lie on the calm rest.
 */
export const BannerView = (props: Ref<Banner>) => (
  <Banner fit="cover" left={-(margin + TAB_WIDTH + gap)} right={-margin} top={-head} bottom={-margin} {...props}>
    <Shade side="top" left={0} right={0} top={0} height={head} />
    <Shade side="left" left={0} top={0} bottom={0} width={900} />
    <Shade side="bottom" left={0} right={0} bottom={0} height={460} />
  </Banner>
);
