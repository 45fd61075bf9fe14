import { Button, component, Label, Solid, type Node } from '@/engine';
import { RuntimeText } from '@/runtime/RuntimeText';
import { caption } from '@/runtime/text';

/** It comes with the page instead of as a prefab: a game often ends because the server is away. */
export const endScreen = (onPlayAgain: () => void): Node => (
  <Solid name="EndScreen" fill color="#04101a">
    <Label y={50} size={30} color="#d0eef3" text={caption(RuntimeText.GameEnded)} />
    <Solid y={-60} width={240} height={64} color="#12384a" with={component(Button, { onClick: onPlayAgain })}>
      <Label size={26} bold text={caption(RuntimeText.PlayAgain)} />
    </Solid>
  </Solid>
);
