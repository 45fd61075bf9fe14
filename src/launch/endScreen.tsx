import type { Node } from '@/engine';
import { RuntimeText } from '@/runtime/RuntimeText';
import { caption } from '@/runtime/text';
import { Lead, Night, PrimaryButton } from '@/ui/kit';

/** It comes with the page instead of as a prefab: a game often ends because the server is away. */
export const endScreen = (onPlayAgain: () => void): Node => (
  <node name="EndScreen" fill>
    <Night />
    <Lead y={50} text={caption(RuntimeText.GameEnded)} />
    <PrimaryButton y={-50} text={caption(RuntimeText.PlayAgain)} onClick={onPlayAgain} />
  </node>
);
