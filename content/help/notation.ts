import { ResTableNames } from '@/runtime/config/ResTableNames';
import { paresGameGoods } from '@/runtime/rules/goods';
import { keyed, texts, type Rows } from '@content/define';
import { Help } from './Help';

const ENTRY_TEXTS = 9600000;
const SUBCLASS_OF_ENTRY_0 = 808;

/** First what the thing is good for, then how it is done; a line each. */
export function entry(id: Help, title: string, ...lines: string[]): Rows[] {
  const subclassId = id === Help.UsingHelp ? SUBCLASS_OF_ENTRY_0 : Math.floor(id / 100);
  const text = ENTRY_TEXTS + id;
  return [
    keyed(ResTableNames.helpEntryCfg, 'id', [{ id, subclassId, text, tag: [subclassId] }]),
    texts({ [text]: { title, text: lines.join('\n') } }),
  ];
}

/** As `entry`, and the same words behind the screen's own help button. */
export const told = (id: Help, textId: number, title: string, ...lines: string[]): Rows[] => [
  ...entry(id, title, ...lines),
  texts({ [textId]: { title, text: lines.join('\n') } }),
];

/** The entries behind help buttons, by jump id. */
export const jumps = (entries: Record<number, Help>): Rows =>
  keyed(
    ResTableNames.helpJumpCfg,
    'id',
    Object.entries(entries).map(([id, target]) => ({ id: Number(id), entry: target })),
  );

export const link = (id: Help, words: string): string =>
  `<on click='handler' param='${id}'><color=#17d7f4><u>${words}</u></color></on>`;

/** A number or a term that stands out of the running text. */
export const strong = (value: number | string): string => `<color=#eaf4f4><b>${value}</b></color>`;

export const percent = (share: number): string => strong(`${Math.round(share * 100)}%`);

/** An entry that tells of something which the tables have lost stops the build. */
export function known<T>(value: T | undefined): T {
  if (value === undefined) throw new Error('The help tells of something that is not in the tables');
  return value;
}

export const amountIn = (goodsText?: string): number => known(paresGameGoods(goodsText)[0]).num;
