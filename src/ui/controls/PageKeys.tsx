import type { EditBox, Label } from '@/engine';
import { caption } from '@/runtime/text';
import { Body, QuietButton, Row, type BoxProps } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import { NumberInput } from './CountKeys';

const KEY = { width: 72, height: 56, minTouchSize: 64 };

interface PageKeysProps extends BoxProps {
  boxRef: (box: EditBox) => void;
  totalRef: (label: Label) => void;
  onStep: (pages: -1 | 1) => void;
  onJump: () => void;
  onTyped?: () => void;
}

/** Back, the page's number in a box, their count, forward, and a key to go to the page that is typed. */
export const PageKeys = ({ boxRef, totalRef, onStep, onJump, onTyped, ...props }: PageKeysProps) => (
  <Row {...props}>
    <QuietButton
      ref={(key) => (key.icon.node.scaleX = -1)}
      name="BtnPrevious"
      sign="next"
      {...KEY}
      onClick={() => onStep(-1)}
    />
    <NumberInput ref={boxRef} name="Page" width={72} height={56} size={22} onEnd={() => onTyped?.()} />
    <Body ref={totalRef} tone="soft" width={48} align="left" />
    <QuietButton name="BtnNext" sign="next" {...KEY} onClick={() => onStep(1)} />
    <QuietButton text={caption(UIText.Go)} textSize={22} {...KEY} width={96} onClick={onJump} />
  </Row>
);
