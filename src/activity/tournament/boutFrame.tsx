import type { Children, Label, Node, Props, Ref, RichText } from '@/engine';
import { caption } from '@/runtime/text';
import { Column, EventTitle, grid, HEAVY_OUTLINE, OUTLINE, RichBody, type TextProps } from '@/ui/kit';
import { TournamentText } from './TournamentText';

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

/** How it has ended for the player, across the field. */
export const Verdict = (props: TextProps<Label>) => (
  <EventTitle size={64} y={-96} outline={HEAVY_OUTLINE} active={false} {...props} />
);

export const PartCountdown = (props: Props<RichText>) => (
  <RichBody size={24} bold outline={OUTLINE} bottom={20} {...props} />
);
