import { Sprite, type NodeProps, type Ref } from '@/engine';
import { Well } from '@/ui/kit';

/** A plain head for a row; `ref` gets the sprite of its picture. */
export const ActorHead = ({ ref, ...props }: NodeProps & Ref<Sprite>) => (
  <Well width={56} height={56} {...props}>
    <Sprite ref={ref} fill />
  </Well>
);
