/*
 * Shows the player's arena title with its icon and stars. `show` takes the title's id and the star
 * count from the arena model and looks the rest up in the config table. The prefab starts
 * inactive, and finding a row is what makes it visible.
 */
import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { StarArc, type StarLevelShow } from '@/ui/controls';
import { Name } from '@/ui/kit';

/** The player's standing in the arena. */
export class ArenaTitle extends Component {
  icon!: Sprite;
  title!: Label;
  stars!: StarLevelShow;

  show(): void {
    const standing = ModelMgr.ArenaModel.ArenaPlayerInfo;
    const row = ResTableMgr.row(ResTableNames.arenaCfg, standing.titleId);
    // Returning here changes nothing: the view stays hidden if it has not been shown yet, and
    // keeps the earlier title if it has.
    if (!row) return;
    this.node.active = true;
    this.icon.frame = `arena/${row.titleIcon}`;
    this.title.text = caption(row.titleName) + caption(row.titleUnderName);
    this.stars.dealStarShow(row.nextTitleStar, standing.star);
  }
}

export const ArenaTitleView = element(
  prefab(ArenaTitle, (view) => (
    <node width={200} height={204} active={false}>
      <Sprite ref={(sprite) => (view.icon = sprite)} width={120} height={120} y={-4} fit="contain" />
      <Name ref={(label) => (view.title = label)} y={-82} />
      <StarArc ref={(stars) => (view.stars = stars)} y={30} />
    </node>
  )),
);
