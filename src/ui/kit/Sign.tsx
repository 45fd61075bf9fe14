import { Sprite, type Props } from '@/engine';
import { palette, type Tone } from './palette';

export const SIGNS = [
  'back',
  'close',
  'help',
  'info',
  'add',
  'remove',
  'check',
  'down',
  'next',
  'more',
  'filter',
  'sort',
  'search',
  'edit',
  'share',
  'lock',
  'time',
  'refresh',
  'settings',
  'sound',
  'speed',
  'skip',
  'play',
  'empty',
  'chat',
  'voice',
  'undo',
  'notice',
  'account',
  'mail',
  'friends',
  'bag',
  'ranking',
  'tasks',
  'recruit',
  'store',
  'troops',
  'legion',
  'arena',
  'explore',
  'campaign',
  'strategy',
  'rank',
  'gift',
  'world',
  'war',
  'ship',
  'collect',
  'mark',
  'delete',
] as const;

export type SignName = (typeof SIGNS)[number];

export const signFrame = (sign: SignName): string => `Kit/sign-${sign}`;

export const Sign = ({
  sign,
  size = 32,
  tone = 'text',
  ...props
}: Props<Sprite> & { sign: SignName; size?: number; tone?: Tone }) => (
  <Sprite frame={signFrame(sign)} width={size} height={size} color={palette[tone]} {...props} />
);
