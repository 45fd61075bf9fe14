/*
 * Extends the common fighter card for the knock-out with troops, wins, heroes and a mark for the
 * result. `cardOn` builds one prefab for each side, whose refs fill the fields, and `refreshItem`
 * writes a fighter into them. The marks depend on the phase as well as on the fighter, so the
 * caller passes the time type along.
 */
import { element, prefab, trustMarkup, type Label, type Node, type RichText } from '@/engine';
import { OutcomeMark } from '@/activity/tournament/fights/OutcomeMark';
import type { TournamentPlayerInfo } from '@/activity/tournament/messages';
import { Phase, phaseOf } from '@/activity/tournament/rules/course';
import { TournamentText } from '@/activity/tournament/TournamentText';
import type { TournamentTimeType } from '@/runtime/config/CommonEnum';
import { caption, colored } from '@/runtime/text';
import { smallHeroHeadPrefab } from '@/ui/hero/ArmyHeadItem';
import { Body, OUTLINE, RichBody, Row } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { FighterCard, FighterFace } from './FighterCard';

const TROOPS_COLOR = '#b3f0ff';
/**
 * Both marks share this place and start hidden; `refreshItem` shows at most one of them.
 */
const MARK = { size: 108, bottom: 104, active: false };
/** The last of these is the end of the tournament. */
const SETTLED: readonly number[] = [Phase.End, Phase.Wait, 0];

/** A fighter of the knock-out, with his troops, his wins and his heroes. */
export class PersonalCompetitionRisePlayerItem extends FighterCard {
  troops!: RichText;
  wins!: Label;
  winMark!: Node;
  failMark!: Node;
  heroes!: TemplateList<TournamentPlayerInfo['list'][number]>;

  /**
   * Without a fighter the troops are emptied, the wins read 0, the heroes are cleared and neither
   * mark shows.
   */
  refreshItem(fighter: TournamentPlayerInfo | undefined, detailStage: TournamentTimeType): void {
    this.drawWho(fighter);
    this.troops.text = trustMarkup(
      fighter ? colored(caption(TournamentText.Troops), TROOPS_COLOR) + String(fighter.troops) : '',
    );
    this.wins.text = `${fighter?.winCount ?? 0}${caption(TournamentText.Wins)}`;
    // The phase is the last digit of the time type: 23 is a fight and shows no mark, while 24, 25
    // and any multiple of ten show the win or the fail mark.
    const isSettled = fighter !== undefined && SETTLED.includes(phaseOf(detailStage));
    this.winMark.active = isSettled && fighter.win;
    this.failMark.active = isSettled && !fighter.win;
    this.heroes.fill(fighter?.list ?? []);
  }
}

/**
 * `side` is the edge of the screen that the card keeps to, and `inner` the edge towards the
 * opponent. Head, words and heroes go to the first and the result marks to the second, so the two
 * arguments must be opposites.
 */
const cardOn = (side: 'left' | 'right', inner: 'left' | 'right') =>
  element(
    prefab(PersonalCompetitionRisePlayerItem, (card) => (
      <FighterFace
        card={card}
        side={side}
        line={
          <Row y={-20} gap={16} {...{ [side]: 0 }}>
            <RichBody ref={(text) => (card.troops = text)} outline={OUTLINE} />
            <Body ref={(label) => (card.wins = label)} tone="light" bold outline={OUTLINE} />
          </Row>
        }
      >
        <PlainList
          ref={(list) => (card.heroes = list)}
          row={smallHeroHeadPrefab}
          direction="grid"
          width={188}
          gap={4}
          lineGap={4}
          bottom={104}
          {...{ [side]: 0 }}
        />
        <OutcomeMark ref={(mark) => (card.winMark = mark)} outcome="win" {...MARK} {...{ [inner]: 0 }} />
        <OutcomeMark ref={(mark) => (card.failMark = mark)} outcome="fail" {...MARK} {...{ [inner]: 0 }} />
      </FighterFace>
    )),
  );

export const LeftRiseCard = cardOn('left', 'right');
export const RightRiseCard = cardOn('right', 'left');
