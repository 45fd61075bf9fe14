/*
 * Shows one record of the giving history: when, with whom, which word, and whether it is still
 * unread. The prefab fills the refs while it builds the row, and setData relies on them, so it can
 * run only on a built row.
 */
import { Component, prefab, type Label, type RichText } from '@/engine';
import { formatDate } from '@/runtime/rules/time';
import { fillMarkup, richCaption } from '@/runtime/text';
import { Caption, ListRow, RedPointView, RichBody, type RedPoint } from '@/ui/kit';
import { convertToCommonFrameString } from '@/ui/player';
import type { WordGivingRecord } from './messages';
import { WordView, type WordItem } from './WordItem';
import { WordText } from './WordText';

/** A word that the player gave or got. */
class CollectWordGiveRecordItem extends Component {
  ground!: ListRow;
  time!: Label;
  about!: RichText;
  word!: WordItem;
  redPoint!: RedPoint;

  setData({ time, basicInfo, ifReceiver, ifRead, itemId }: WordGivingRecord, index: number): void {
    const name = convertToCommonFrameString(basicInfo.name, basicInfo.legionCodeName);
    this.ground.draw(index);
    // The time goes into Date as it is, so a number counts as milliseconds.
    this.time.text = formatDate(new Date(time), 'yy/MM/dd hh:mm');
    // The name is that of the other player; ifReceiver decides whether the word came from him or
    // went to him.
    this.about.text = fillMarkup(richCaption(ifReceiver ? WordText.GotFrom : WordText.GivenTo), name);
    this.word.setData({ id: itemId });
    // An unread record gives a count of 1, a read one 0.
    this.redPoint.count = Number(!ifRead);
  }
}

export const giveRecordPrefab = prefab(CollectWordGiveRecordItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={112}>
    <Caption ref={(label) => (item.time = label)} left={24} />
    <RichBody ref={(text) => (item.about = text)} left={224} />
    <WordView ref={(word) => (item.word = word)} right={24} />
    <RedPointView ref={(point) => (item.redPoint = point)} plain right={8} top={4} />
  </ListRow>
));
