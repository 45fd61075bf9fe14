import type { InitialHeroRow } from '@/crew/tables';
import { NineSlice, prefab, Sprite, type Label, type Node } from '@/engine';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Choice, Chosen, Name, palette, Shade } from '@/ui/kit';

class ChoosePlayerItem extends Choice {
  icon!: Sprite;
  heroName!: Label;
  light!: Node;

  setData({ heroId, head }: InitialHeroRow): void {
    this.icon.picture = ResTableMgr.row(ResTableNames.resourceCfg, head)?.pic ?? '';
    this.heroName.text = caption(ResTableMgr.row(ResTableNames.heroCfg, heroId)?.name ?? 0);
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
    <Sprite ref={(icon) => (item.icon = icon)} width={160} height={160} />
    <Shade side="bottom" left={2} right={2} bottom={2} height={72} />
    <Name ref={(label) => (item.heroName = label)} left={12} bottom={8} maxWidth={152} overflow="shrink" />
    <Chosen ref={({ node }) => (item.light = node)} />
  </NineSlice>
));
