import { component, Layout, Solid, type Label, type Props, type Ref } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { KeyView, type Key } from './Key';
import { palette, type Tone } from './palette';
import { Pressable } from './Pressable';
import { Sign, type SignName } from './Sign';
import { Amount, Caption } from './texts';

/** The next step: one a screen, lower right. */
export const PrimaryButton = (props: Props<Key>) => <KeyView rank="main" {...props} />;

export const SecondaryButton = (props: Props<Key>) => <KeyView rank="second" {...props} />;

/** Cancel, filter, skip. */
export const QuietButton = (props: Props<Key>) => <KeyView rank="quiet" {...props} />;

type SignButtonProps = Props<Pressable> & { sign: SignName; size?: number; tone?: Tone };

/** A bare sign that can be pressed. */
export const SignButton = ({ sign, size, tone, children, ...props }: SignButtonProps) => (
  <Pressable width={64} height={64} {...props}>
    <Sign sign={sign} size={size} tone={tone} />
    {children}
  </Pressable>
);

interface Worded {
  text?: string;
  labelRef?: Ref<Label>['ref'];
}

/** A sign with its name beneath, standing on a picture. */
export const NamedSignButton = ({
  sign,
  text,
  labelRef,
  children,
  ...props
}: Props<Pressable> & Worded & { sign: SignName }) => (
  <Pressable width={80} height={84} {...props}>
    <Sign sign={sign} size={44} y={16} />
    <Amount ref={labelRef} text={text} tone="soft" bold={false} y={-24} />
    {children}
  </Pressable>
);

/** A few words that can be pressed, in a line of text or as the quietest way out. */
export const LinkButton = ({
  text,
  labelRef,
  underlined,
  ...props
}: Props<Pressable> & Worded & { underlined?: boolean }) => (
  <Pressable with={component(Layout)} {...props}>
    <Caption ref={labelRef} text={text} tone="light">
      {underlined && <Solid color={palette.light} left={0} right={0} bottom={0} height={1.5} />}
    </Caption>
  </Pressable>
);

// A closing panel makes its own sound.

/** In the upper right corner of its parent. */
export const CloseButton = (props: Props<Pressable>) => (
  <SignButton name="BtnClose" sign="close" tone="soft" right={8} top={8} sound={EffectType.None} {...props} />
);

/** In the upper left corner of a full panel. */
export const BackButton = (props: Props<Pressable>) => (
  <SignButton
    name="BtnBack"
    streak="back"
    sign="back"
    size={36}
    width={76}
    left={0}
    top={12}
    sound={EffectType.None}
    {...props}
  />
);
