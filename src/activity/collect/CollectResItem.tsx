/*
 * Draws a plate for one collection effect, with its icon on the left and its name above its
 * description. The row passed to setData supplies all three.
 */
import { Component, prefab, Sprite, type Label, type RichText } from '@/engine';
import type { ResourceReserveRow } from '@/fortress/tables';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, richCaption } from '@/runtime/text';
import { Heading, Plate, RichParagraph } from '@/ui/kit';

const EFFECT_WIDTH = 338;

/** An effect that a collection can be given. */
class CollectResItem extends Component {
  icon!: Sprite;
  nameLabel!: Label;
  desc!: RichText;

  /**
   * The icon's file is named after the resource, so the id is first turned into that name.
   */
  setData({ iconid, name, textidTask }: Readonly<ResourceReserveRow>): void {
    this.icon.frame = `DailyActivity/${ResTableMgr.GetResourceNameByID(iconid)}`;
    this.nameLabel.text = caption(name);
    this.desc.text = richCaption(textidTask);
  }
}

/**
 * The icon ends at 80 and the texts begin at 96. With 12 kept free on the right, the description
 * has 230 of the 338 to wrap in.
 */
export const collectResItemPrefab = prefab(CollectResItem, (item) => (
  <Plate width={EFFECT_WIDTH} height={120}>
    <Sprite ref={(sprite) => (item.icon = sprite)} left={16} width={64} height={64} />
    <Heading ref={(label) => (item.nameLabel = label)} left={96} top={18} />
    <RichParagraph ref={(text) => (item.desc = text)} size={20} left={96} right={12} top={54} />
  </Plate>
));
