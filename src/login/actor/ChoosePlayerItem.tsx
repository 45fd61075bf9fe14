import type { InitialHeroRow } from '@/crew/tables';
import { NineSlice, prefab, Solid, Sprite, type Label, type Node } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Choice, Chosen, Name, palette } from '@/ui/kit';

class ChoosePlayerItem extends Choice {
  icon!: Sprite;
  heroName!: Label;
  light!: Node;

  setData({ heroId, head }: InitialHeroRow): void {
    this.icon.picture = ResTableMgr.row(ResTableNames.resourceCfg, head)?.pic ?? '';
    this.heroName.text = caption(ResTableMgr.row(ResTableNames.heroCfg, heroId)?.name);
  }

  protected override onAttach(): void {
    super.onAttach();
    this.onLook.add((checked) => {
      this.light.active = this.heroName.bold = checked;
      this.heroName.color = checked ? palette.text : palette.soft;
    });
  }
}

export const choosePlayerItem = prefab(ChoosePlayerItem, (item) => (
  <NineSlice frame="Kit/key" width={176} height={164}>
    <Sprite ref={(icon) => (item.icon = icon)} width={172} height={124} top={2} />
    <Solid color={palette.night} left={0} right={0} bottom={0} height={38} />
    <Name ref={(label) => (item.heroName = label)} bottom={4} maxWidth={152} overflow="shrink" />
    <Chosen ref={({ node }) => (item.light = node)} />
  </NineSlice>
));
