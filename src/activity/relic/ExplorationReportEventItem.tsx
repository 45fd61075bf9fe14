/*
 * Draws one round of an exploration report as a list row, with a coloured story and the number of
 * stars left. setData finds the event's table row, storyOf fills its description by event type,
 * and findsOf and stars deliver the coloured pieces. All pieces are markup, joined into one rich
 * text at the end.
 */
import { Component, prefab, trustMarkup, type Label, type Markup, type RichText } from '@/engine';
import { ExpeditionEventType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, fillMarkup, richCaption } from '@/runtime/text';
import { goodsLook } from '@/ui/goods';
import { Caption, Fact, ListRow, palette, RichParagraph } from '@/ui/kit';
import type { ExpeditionRound } from './messages';
import type { ReportLine } from './RelicExplorationReport';
import { RelicText } from './RelicText';
import type { ExpeditionEventRow } from './tables';

const GAIN_COLOR = '#FCBA0D';
const LOSS_COLOR = '#4B98E6';

/**
 * The plus is added by hand, as a number only brings its own minus: 2 becomes +2 in the gain
 * colour, -1 stays -1 in the loss colour. A 0 has no sign and takes the loss colour.
 */
const stars = (change: number) =>
  colored(`${caption(RelicText.Stars)}${change > 0 ? '+' : ''}${change}`, change > 0 ? GAIN_COLOR : LOSS_COLOR);

function findsOf({ rewards = [] }: ExpeditionRound): Markup {
  const finds = rewards.map((reward) => {
    const { name, nameColor } = goodsLook(reward);
    // A reward without a name adds nothing. The others bring their own comma, so the pieces are
    // joined with no separator.
    return name && colored(`${name}x${reward.num}，`, nameColor);
  });
  return trustMarkup(finds.join(''));
}

function storyOf(event: ExpeditionEventRow, round: ExpeditionRound): string {
  const description = richCaption(event.description);
  switch (event.eventType) {
    case ExpeditionEventType.TREASURE_BOX:
    case ExpeditionEventType.SURPRISE_BOX:
      return fillMarkup(description, findsOf(round), richCaption(event.monsterName)) + stars(event.starGot);
    case ExpeditionEventType.MONSTER:
    case ExpeditionEventType.BOSS:
      // In a fight the name is the first value and the stars the second, inside the description; a
      // box takes its finds first and has the stars appended. The cost is negated, so 2 shows as
      // -2.
      return fillMarkup(description, richCaption(event.monsterName), stars(-event.starCost));
    default:
      return description;
  }
}

/** One round of an exploration: what the team met, and the stars that it had left. */
class ExplorationReportEventItem extends Component {
  ground!: ListRow;
  content!: RichText;
  count!: Label;

  setData(round: ReportLine, index: number): void {
    // A report line can also be a plain string. This item draws rounds only, and the check narrows
    // the type for the lines below.
    if (typeof round === 'string') return;
    const event = ResTableMgr.row(ResTableNames.expeditionEventCfg, round.eventId);
    const note = round.starChanged ? `，${richCaption(RelicText.ByCards)}${stars(round.starChanged)}` : '';
    this.ground.draw(index);
    // An event without a row leaves the text empty, without the note on cards; the stars left are
    // drawn all the same.
    this.content.text = trustMarkup(event ? storyOf(event, round) + note : '');
    this.count.text = String(round.star);
    this.count.color = round.star > 0 ? GAIN_COLOR : palette.alert;
  }
}

export const eventItemPrefab = prefab(ExplorationReportEventItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <RichParagraph ref={(text) => (item.content = text)} size={20} lineHeight={1.35} left={16} right={160} />
    <Fact text={caption(RelicText.StarsLeft)} right={16}>
      <Caption ref={(label) => (item.count = label)} bold width={24} align="right" />
    </Fact>
  </ListRow>
));
