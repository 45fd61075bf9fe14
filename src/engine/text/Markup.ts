declare const isMarkup: unique symbol;

/** Text that rich text may read tags from. A plain string is none, so that a forgotten escape does not compile. */
export type Markup = string & { readonly [isMarkup]: true };

/** Vouches for a text of our own, such as a caption. Never for anything that a player wrote. */
export const trustMarkup = (text: string): Markup => text as Markup;

/** Markup that shows the value exactly as it stands. */
export const escapeMarkup = (value: string | number): Markup =>
  trustMarkup(String(value).replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;'));

export const unescapeMarkup = (text: string): string =>
  text.replaceAll('&lt;', '<').replaceAll('&gt;', '>').replaceAll('&amp;', '&');
