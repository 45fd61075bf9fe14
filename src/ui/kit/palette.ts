/** The colours of the interface, by role. */
export const palette = {
  night: '#04101a',
  deep: '#0b2224',
  steel: '#0f3c41',
  edge: '#2c5f66',
  /** Own side, chosen, running, amounts. Never for large areas. */
  light: '#17d7f4',
  glow: '#a8f1fb',
  text: '#eaf4f4',
  soft: '#a3bfc2',
  muted: '#84a0a4',
  /** The next step, and what is the player's own. */
  warm: '#ffad4d',
  onWarm: '#1d1204',
  good: '#41f42e',
  alert: '#ef3349',
  enemy: '#ff6446',
} as const;

export type Tone = keyof typeof palette;

/** The measures that screens share, in design units. */
export const grid = {
  margin: 24,
  gap: 16,
  padding: 32,
  /** From the top of a full panel to its content. */
  head: 104,
  /** Of a full panel's content in the lowest window. In a higher one, a plate without keys ends here. */
  content: 622,
  details: 414,
  sideTab: 168,
  /** From the content's edge to what stands beside its side tabs. */
  besideTabs: 192,
  /** From the top of a hover panel to its content. */
  popupHead: 88,
  /** From the foot of a plate or a hover panel to what stands above its keys. */
  aboveKeys: 112,
  keyHeight: 72,
  rowHeight: 72,
  rowStep: 74,
  cell: 104,
} as const;
