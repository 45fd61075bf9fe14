/*
 * Turns one track record into a line of the log: the sentence comes from the text that the track
 * table names for its trackId, filled with the record's args, and beside it stands how long ago it
 * happened.
 */
import { Component, prefab, type Label, type RichText } from '@/engine';
import type { LegionTrackInfo } from '@/legion/messages';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { richCaption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Caption, Divider, RichBody } from '@/ui/kit';

/** A line of the activity log. */
class LegionRecordItem extends Component {
  sentence!: RichText;
  age!: Label;

  setData({ trackId, args, time }: LegionTrackInfo): void {
    const textId = Number(ResTableMgr.row(ResTableNames.legionTrackCfg, trackId)?.textFormat);
    this.sentence.text = richCaption(textId, args);
    // The record counts in milliseconds and the helper in seconds, so a time of 120000 is passed
    // as 120. The words are set here once and do not age by themselves.
    this.age.text = TimeMgr.getPastTimesStr(time / 1000);
  }
}

export const legionRecordItemPrefab = prefab(LegionRecordItem, (item) => (
  <node left={0} right={0} height={52}>
    <RichBody
      ref={(text) => (item.sentence = text)}
      size={20}
      lineHeight={1.15}
      tone="soft"
      align="left"
      left={0}
      right={112}
    />
    <Caption ref={(label) => (item.age = label)} right={12} />
    <Divider left={0} right={0} bottom={0} opacity={90} />
  </node>
));
