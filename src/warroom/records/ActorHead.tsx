/*
 * Puts a picture in a 56 by 56 well; the ref receives the Sprite.
 */
import { Sprite, type Ref } from '@/engine';
import { Well } from '@/ui/kit';

export const ActorHead = ({ ref }: Ref<Sprite>) => (
  <Well width={56} height={56}>
    <Sprite ref={ref} fill />
  </Well>
);
