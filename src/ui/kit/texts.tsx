import { Label, RichText, type Props, type TextView } from '@/engine';
import { palette, type Tone } from './palette';

export type TextProps<T extends TextView = Label> = Props<T> & { tone?: Tone };

/** For words that stand on a picture. */
export const OUTLINE = { color: palette.night, width: 2 };
export const HEAVY_OUTLINE = { ...OUTLINE, width: 3 };

const READING = { align: 'left', lineHeight: 1.55 } as const;

const style = (defaults: TextProps) => (given: TextProps) => {
  const { tone = 'text', ...props } = { ...defaults, ...given };
  return <Label color={palette[tone]} {...props} />;
};

/** Victory, a new chapter. */
export const EventTitle = style({ typeface: 'title', size: 72 });
export const Title = style({ typeface: 'title', size: 40 });
export const DialogTitle = style({ typeface: 'title', size: 34 });
export const HeroName = style({ size: 52, bold: true });
export const Value = style({ size: 32, bold: true });
export const Heading = style({ size: 26, bold: true });
/** The text of a key, the question of a dialog. */
export const Lead = style({ size: 26 });
export const Name = style({ size: 24 });
export const Body = style({ size: 22 });
/** Running text. Give it a width. */
export const Paragraph = style({ size: 22, tone: 'soft', ...READING });
export const Caption = style({ size: 20, tone: 'muted' });
export const TimeLeft = style({ size: 22, tone: 'light', bold: true });
/** A number or a word on a picture. */
export const Amount = style({ size: 20, bold: true, outline: OUTLINE });

export const RichBody = ({ tone = 'text', ...props }: TextProps<RichText>) => (
  <RichText size={22} color={palette[tone]} {...props} />
);

export const RichParagraph = (props: TextProps<RichText>) => <RichBody tone="soft" {...READING} {...props} />;
