import { Component, element, prefab, Sprite, type Label } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Stars, type StarRow } from '@/ui/controls';
import { Column, Name } from '@/ui/kit';

declare module '@/runtime/config/Tables' {
  interface Tables {
    arenaCfg: { titleUnderName: number; nextTitleStar: number; titleIcon: string };
  }
}

/** The player's standing in the arena. */
export class ArenaTitle extends Component {
  icon!: Sprite;
  title!: Label;
  stars!: StarRow;

  show(): void {
    const standing = ModelMgr.ArenaModel?.ArenaPlayerInfo;
    const row = ResTableMgr.row(ResTableNames.arenaCfg, standing?.titleId);
    if (!standing || !row) return;
    this.node.active = true;
    this.icon.frame = `arena/${row.titleIcon}`;
    this.title.text = caption(row.titleUnderName);
    this.stars.show(standing.star, row.nextTitleStar);
  }
}

export const ArenaTitleView = element(
  prefab(ArenaTitle, (view) => (
    <Column active={false}>
      <Sprite ref={(sprite) => (view.icon = sprite)} width={120} height={120} fit="contain" />
      <Name ref={(label) => (view.title = label)} />
      <Stars ref={(stars) => (view.stars = stars)} />
    </Column>
  )),
);
