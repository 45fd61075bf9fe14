import type { Children, Label, Node, Props, Ref, RichText } from '@/engine';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { caption } from '@/runtime/text';
import {
  Column,
  EventTitle,
  grid,
  HEAVY_OUTLINE,
  Paragraph,
  OUTLINE,
  Plate,
  RichBody,
  type TextProps,
  type BoxProps,
} from '@/ui/kit';

/** The height of the keys beneath the fighters, with their gap. */
export const FOOT = grid.keyHeight + grid.gap;

/** What stands between the two fighters. */
export const Between = ({ versusRef, children }: { versusRef?: Ref<Node>['ref']; children: Children }) => (
  <Column gap={4}>
    {children}
    <EventTitle
      ref={(label) => versusRef?.(label.node)}
      text={caption(TournamentText.Versus)}
      tone="enemy"
      outline={HEAVY_OUTLINE}
    />
  </Column>
);

/** How it has ended for the player: in the place of the keys, which have gone by then. */
export const Verdict = (props: TextProps<Label>) => (
  <EventTitle size={56} bottom={4 - FOOT} outline={HEAVY_OUTLINE} active={false} {...props} />
);

export const PartCountdown = (props: Props<RichText>) => (
  <RichBody size={24} bold outline={OUTLINE} bottom={20} {...props} />
);

/** Stands where an opponent would. */
export const OpponentNote = ({ tips, children, ...props }: BoxProps & { tips: TournamentText }) => (
  <Column width={400} right={grid.margin} gap={12} paddingY={grid.margin} {...props}>
    <Plate fill />
    {children}
    <Paragraph text={caption(tips)} tone="text" width={352} align="center" />
  </Column>
);
