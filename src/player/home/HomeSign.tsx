import type { Props } from '@/engine';
import { caption } from '@/runtime/text';
import type { HomeButton } from '@/ui/home/HomePlaces';
import { NamedSignButton, type Pressable, type SignName } from '@/ui/kit';
import { pressHomeButton } from './homeButtons';
import { HomePointView, type HomePointName } from './HomePoint';

export const HOME_SIGN_SIZE = 84;

export interface HomeSignProps extends Props<Pressable> {
  name: HomeButton;
  sign: SignName;
  /** A text id. */
  text: number;
  point?: HomePointName;
}

/** A red point on the shoulder of a sign. */
export const SignPoint = ({ name }: { name: HomePointName }) => <HomePointView name={name} right={2} top={-4} />;

/** One of the buttons around the edge of the home screen. */
export const HomeSign = ({ text, point, children, ...props }: HomeSignProps) => (
  <NamedSignButton text={caption(text)} width={HOME_SIGN_SIZE} onClick={() => pressHomeButton(props.name)} {...props}>
    {children}
    {point && <SignPoint name={point} />}
  </NamedSignButton>
);
