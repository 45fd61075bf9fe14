import { escapeMarkup, trustMarkup, type Markup } from '@/engine';
import { CustomEvents } from './config/CustomEvents';
import { EventMgr } from './EventMgr';
import { ResTableMgr } from './ResTableMgr';
import { fillPlaceholders, format, type FormatArgs } from './rules/format';

declare module './config/CustomEvents' {
  interface Events {
    ShowSystemTips: Markup | { content: Markup };
  }
}

/** A caption with its values filled in, for a label. Empty without an id, as for the name of a missing row. */
export const caption = (id: number | undefined, ...values: FormatArgs): string =>
  format(ResTableMgr.GetTextById(id), ...values);

export const captionTitle = (id: number | undefined, ...values: FormatArgs): string =>
  format(ResTableMgr.GetTitleById(id), ...values);

/** A caption for rich text: its own tags work, those in its values show as text. */
export const richCaption = (id: number, ...values: FormatArgs): Markup =>
  trustMarkup(fillPlaceholders(ResTableMgr.GetTextById(id), values, escapeMarkup));

/** For values that carry tags of their own: `fillMarkup(richCaption(id), colored(name, color))`. */
export const fillMarkup = (markup: Markup, ...values: Markup[]): Markup => trustMarkup(format(markup, ...values));

export const colored = (text: string | number, color: string): Markup =>
  trustMarkup(`<color=${color}>${escapeMarkup(text)}</color>`);

export const levelText = (level: number): string => `Lv.${level}`;

/** A legion's code in its brackets; nothing without a code. */
export const codeText = (code = ''): string => code && `[${code}]`;

export function showTip(id: number, ...values: FormatArgs): void {
  EventMgr.emit(CustomEvents.ShowSystemTips, richCaption(id, ...values));
}

/** Shows text that is not ours, such as a server's message, exactly as it stands. */
export function showPlainTip(text: string): void {
  EventMgr.emit(CustomEvents.ShowSystemTips, escapeMarkup(text));
}
