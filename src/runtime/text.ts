import { CustomEvents } from './config/CustomEvents';
import { EventMgr } from './EventMgr';
import { ResTableMgr } from './ResTableMgr';
import { format, type FormatArgs } from './rules/format';

export type Markup = string & { readonly markup: true };

declare module './config/CustomEvents' {
  interface Events {
    ShowSystemTips: Markup | { content: Markup };
  }
}

/** A caption with its values filled in, for a label. */
export const caption = (id: number, ...values: FormatArgs): string => format(ResTableMgr.GetTextById(id), ...values);

export const captionTitle = (id: number, ...values: FormatArgs): string =>
  format(ResTableMgr.GetTitleById(id), ...values);

/** A caption for rich text: its own tags work, those in its values show as text. */
export const richCaption = (id: number, ...values: FormatArgs): Markup => caption(id, ...values) as Markup;

export function showTip(id: number, ...values: FormatArgs): void {
  EventMgr.emit(CustomEvents.ShowSystemTips, richCaption(id, ...values));
}

/** Shows text that is not ours, such as a server's message, exactly as it stands. */
export function showPlainTip(text: string): void {
  EventMgr.emit(CustomEvents.ShowSystemTips, text as Markup);
}
