/*
 * Holds what the cards of both tournament parts share: a component that draws a fighter, and the
 * layout that gives it its nodes. `FighterFace` writes the figure, the head and the name into the
 * card it is given, and `drawWho` works on those three. A subclass chooses the fighter and puts
 * its own parts in through `line` and `children`.
 */
import { Component, type Children, type RichText } from '@/engine';
import type { TournamentPlayerInfo } from '@/activity/tournament/messages';
import { HeroFigureView, type HeroFigure } from '@/ui/hero/HeroFigure';
import { grid, OUTLINE, RichBody } from '@/ui/kit';
import { convertToCommonFrameString, PlayerHead, type CommonHead } from '@/ui/player';

const CARD_WIDTH = 388;

const FIGURE_HEIGHT = 440;
const HEAD = { width: 84, height: 88 };
/**
 * What the head leaves of the card: 388 - 84 = 304, less one gap.
 */
const WORDS_WIDTH = CARD_WIDTH - HEAD.width - grid.gap;

type Fighter = Pick<TournamentPlayerInfo, 'name' | 'codeName' | 'headId' | 'militaryRankId'>;

/** One side of a bout: the officer whom the fighter shows to the world, over his name. */
export abstract class FighterCard extends Component {
  figure!: HeroFigure;
  head!: CommonHead;
  nameText!: RichText;

  /**
   * A missing fighter still goes through all three parts, with 0 for both ids of the head, because
   * a card is drawn again and again and would otherwise keep the last fighter.
   */
  protected drawWho(fighter: Fighter | undefined): void {
    this.figure.show(fighter?.headId);
    this.head.load({ HeadID: fighter?.headId ?? 0, MilitaryRankID: fighter?.militaryRankId ?? 0 });
    this.nameText.text = convertToCommonFrameString(fighter?.name, fighter?.codeName);
  }
}

interface FaceProps {
  card: FighterCard;
  side: 'left' | 'right';
  /** Beneath the name. */
  line?: Children;
  /** Over the figure. */
  children?: Children;
}

/** The right side is the left one mirrored. */
export const FighterFace = ({ card, side, line, children }: FaceProps) => {
  // One sign serves both the shift and the flip: the left figure moves by 96 and the right one by
  // -96, each towards the middle, and a `scaleX` of -1 mirrors the right one.
  const inwards = side === 'left' ? 1 : -1;
  return (
    <node width={CARD_WIDTH} top={0} bottom={0} {...{ [side]: 0 }}>
      <HeroFigureView
        ref={(figure) => (card.figure = figure)}
        width={CARD_WIDTH}
        height={FIGURE_HEIGHT}
        bottom={0}
        x={96 * inwards}
        scaleX={inwards}
      />
      {children}
      <PlayerHead ref={(head) => (card.head = head)} {...HEAD} bottom={0} {...{ [side]: 0 }} />
      <node width={WORDS_WIDTH} height={HEAD.height} bottom={0} {...{ [side]: HEAD.width + grid.gap }}>
        <RichBody
          ref={(text) => (card.nameText = text)}
          size={24}
          bold
          outline={OUTLINE}
          maxWidth={WORDS_WIDTH}
          overflow="shrink"
          y={line ? 18 : 0}
          {...{ [side]: 0 }}
        />
        {line}
      </node>
    </node>
  );
};
