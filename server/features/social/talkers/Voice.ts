/** A way of talking: what such a one says on each occasion. "{name}" is whom he speaks to. */
export interface Voice {
  /** To nobody in particular. */
  muse: string[];
  greet: string[];
  /** To a remark that he has nothing special to say to. */
  answer: string[];
  /** To a question that he cannot answer. */
  shrug: string[];
  thanked: string[];
  farewell: string[];
  /** At a piece of equipment that was shared. */
  admire: string[];
  /** At another's good news. */
  cheer: string[];
  /** At his own. */
  rejoice: string[];
  /** His first words to a new friend. */
  befriend: string[];
  /** To a friend, unasked. */
  call: string[];
}

export type Occasion = keyof Voice;
