/** How far a line of rich text has been typed. */
export interface TypingData {
  /** The whole line, with its tags and its marks for a rest. */
  String: string;
  /** The tags that the part shown still has to close. */
  EndString: string;
  /** How many characters of the line are shown. */
  CurrIndex: number;
}

export const REST = '|';

const TAG = /<(\/?)(color|size|b)\b[^>]*>/y;

export const getRealContentString = (line: string): string => line.replaceAll(REST, '');

/** The part that is one letter longer, with every tag closed. `Index` is the place of that letter in the line. */
export function getNextRTContentData({ String: line, EndString, CurrIndex }: TypingData) {
  let [end, closers] = [CurrIndex, EndString];
  const takeTag = () => {
    TAG.lastIndex = end;
    const [tag, slash, name] = TAG.exec(line) ?? [];
    if (tag === undefined) return false;
    closers = slash ? closers.slice(tag.length) : `</${name}>${closers}`;
    return (end += tag.length) > 0;
  };
  while (takeTag());
  end = Math.min(end + 1, line.length);
  return { Index: end - 1, String: line.slice(0, end) + closers, EndString: closers };
}
