/*
 * Draws one line of the ranking by person, either as a row of the list through `setData` or as the
 * player's own line through `showOwn`. Each of them chooses the ground and the medal, and `write`
 * fills in what both have in common.
 */
import type { ActorStatistic, OwnStatistic } from '@/campaign/messages';
import { Component, element, prefab, Sprite, type Label, type RichText } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { ListRow, Name, RichBody } from '@/ui/kit';
import { convertToCommonFrameString } from '@/ui/player';
import { frames } from '@/ui/tools/frames';
import { UIText } from '@/ui/UIText';

/**
 * The captions above the list use the same values, so a change here moves heading and column
 * together.
 */
export const COLUMNS = {
  rank: { left: 16, width: 88 },
  name: { left: 136 },
  blocks: { right: 200 },
  contribution: { right: 32 },
};

/** One place of the ranking by person. */
export class CampaignRecordPersonalItem extends Component {
  ground!: ListRow;
  medal!: Sprite;
  rank!: Label;
  holder!: RichText;
  blocks!: Label;
  contribution!: Label;

  setData(line: ActorStatistic, index: number): void {
    this.ground.draw(index, { own: ModelMgr.PlayerModel.isMe(line.uid) });
    // The medal follows `rank` and not the row's index, because the two can differ: a ranking of
    // invented comrades may skip a place.
    this.write(line, frames.getSpriteFrameOfMedal(line.rank));
  }

  /** As the player's own line beneath the list. */
  showOwn(line: OwnStatistic): void {
    // An own line carries no `uid` to compare, so it is marked as the player's outright.
    this.ground.draw(0, { own: true });
    // Without a medal frame the rank is written as a number, even for the first places.
    this.write(line, '');
  }

  private write(line: OwnStatistic, medal: string): void {
    this.medal.frame = medal;
    // Three cases in this order: a rank of -1 reads as not listed, a rank with a medal leaves the
    // text empty because the medal takes the same spot, and any other, such as 7 without a medal,
    // is written out.
    this.rank.text = line.rank < 0 ? caption(UIText.NotListed) : medal ? '' : String(line.rank);
    this.holder.text = convertToCommonFrameString(line.name, line.codeName);
    this.blocks.text = String(line.occupyNum);
    this.contribution.text = String(line.contribution);
  }
}

export const personalItemPrefab = prefab(CampaignRecordPersonalItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={64}>
    <node {...COLUMNS.rank}>
      <Sprite ref={(medal) => (item.medal = medal)} width={48} height={48} />
      <Name ref={(label) => (item.rank = label)} tone="soft" bold />
    </node>
    <RichBody ref={(text) => (item.holder = text)} size={24} {...COLUMNS.name} />
    <Name ref={(label) => (item.blocks = label)} {...COLUMNS.blocks} />
    <Name ref={(label) => (item.contribution = label)} tone="light" bold {...COLUMNS.contribution} />
  </ListRow>
));

/**
 * The same prefab as an element, for placing a single line outside a list.
 */
export const PersonalLine = element(personalItemPrefab);
