/*
 * Draws one legion of the record: its badge, and beside it a single rich text of two lines, with
 * code and name above and contribution below. The index affects only the ground. `HALF` is
 * exported because the figures next to the list use the same width.
 */
import { CampaignText } from '@/campaign/CampaignText';
import type { LegionStatistic } from '@/campaign/messages';
import { Component, prefab, Sprite, trustMarkup, type RichText } from '@/engine';
import { caption, codeText, colored } from '@/runtime/text';
import { ListRow, RichBody } from '@/ui/kit';
import { frames } from '@/ui/tools/frames';

/** Of the record's width. */
export const HALF = 440;

/** What one legion has done. */
class CampaignRecordCampItem extends Component {
  ground!: ListRow;
  badge!: Sprite;
  line!: RichText;

  setData({ badgeId, codeName, name, contribution }: LegionStatistic, index: number): void {
    this.ground.draw(index);
    this.badge.frame = frames.getSpriteFrameOfLegionBadge(badgeId);
    // Only the number gets the colour; the unit after it keeps the tone of the text field.
    const deeds = colored(contribution, '#dfb25f') + caption(CampaignText.ContributionUnit);
    this.line.text = trustMarkup(`${colored(codeText(codeName) + name, '#ffc96b')}\n${deeds}`);
  }
}

export const campItemPrefab = prefab(CampaignRecordCampItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} width={HALF} height={108}>
    <Sprite ref={(badge) => (item.badge = badge)} width={80} height={80} fit="contain" left={16} />
    <RichBody ref={(text) => (item.line = text)} tone="soft" align="left" lineHeight={1.5} left={112} />
  </ListRow>
));
