import { NineSlice, type EditBox, type Props } from '@/engine';
import { caption } from '@/runtime/text';
import { Input, QuietButton, Row, SecondaryButton, type BoxProps } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

const KEY = { width: 64, height: 64 };
const FIELD = { width: 128, height: 64 };

interface CountKeysProps extends BoxProps {
  onStep: (direction: 1 | -1) => void;
  /** Without it there is no key for the most. */
  onMost?: () => void;
  mostText?: string;
}

/** Minus and plus on either side of its child, which shows the number. */
export const CountKeys = ({ onStep, onMost, mostText = caption(UIText.Most), children, ...props }: CountKeysProps) => (
  <Row {...props}>
    <SecondaryButton name="BtnMinus" sign="remove" {...KEY} onClick={() => onStep(-1)} />
    {children}
    <SecondaryButton name="BtnPlus" sign="add" {...KEY} onClick={() => onStep(1)} />
    {onMost && <QuietButton name="BtnAll" text={mostText} textSize={22} {...KEY} width={96} onClick={onMost} />}
  </Row>
);

/** The ground of a number that cannot be typed. */
export const CountField = (props: Props<NineSlice>) => <NineSlice frame="Kit/input" {...FIELD} {...props} />;

/** A number to type. `onEnd` is the end of an edit, however it ends. */
export const NumberInput = ({ onEnd, ...props }: Props<EditBox> & { onEnd?: () => void }) => (
  <Input
    kind="number"
    align="center"
    size={26}
    padding={4}
    maxLength={9}
    {...FIELD}
    onFocus={(focused) => focused || onEnd?.()}
    {...props}
  />
);
