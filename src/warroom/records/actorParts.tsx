import { Sprite, type Node, type Ref } from '@/engine';
import { FlagView, Well, type FlagKind } from '@/ui/kit';

export const ActorHead = ({ ref }: Ref<Sprite>) => (
  <Well width={56} height={56}>
    <Sprite ref={ref} fill />
  </Well>
);

/** A flag that stands in a line of text instead of a corner. */
export function Mark({ ref, kind, text }: Ref<Node> & { kind: FlagKind; text: string }) {
  const mark = <FlagView kind={kind} text={text} />;
  mark.insets = null;
  ref?.(mark);
  return mark;
}
