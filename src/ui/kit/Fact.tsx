import type { Label, Layout, Ref } from '@/engine';
import type { Tone } from './palette';
import { Column, Row, type BoxProps } from './surfaces';
import { Body, Caption } from './texts';

interface FactProps extends BoxProps {
  text?: string;
  textRef?: Ref<Label>['ref'];
  /** Gives the values of several lines one left edge. */
  textWidth?: number;
  valueRef?: Ref<Label>['ref'];
  tone?: Tone;
  /** Of the value. */
  size?: number;
  /** A longer value shrinks. */
  maxWidth?: number;
  /** The caption stands above a big value, not before it. */
  above?: boolean;
  align?: Layout['align'];
  /** For a fact that stands on a picture. */
  outline?: Label['outline'];
}

/** A caption with its value: a plain text by `valueRef`, anything else as children. */
export const Fact = ({
  text,
  textRef,
  textWidth,
  valueRef,
  tone,
  maxWidth,
  above = false,
  size = above ? 32 : 22,
  align,
  outline,
  children,
  ...props
}: FactProps) => {
  const Line = above ? Column : Row;
  // A wide colon brings its own gap.
  const gap = above || text?.endsWith('：') ? 0 : 8;
  return (
    <Line gap={gap} align={align ?? (above ? 'start' : 'center')} {...props}>
      <Caption ref={textRef} text={text} width={textWidth} align="left" outline={outline} />
      {valueRef && (
        <Body
          ref={valueRef}
          tone={tone}
          size={size}
          bold={above}
          outline={outline}
          maxWidth={maxWidth}
          overflow="shrink"
        />
      )}
      {children}
    </Line>
  );
};
