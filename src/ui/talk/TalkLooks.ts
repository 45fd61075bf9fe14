import type { Prefab } from '@/engine';
import type { Wire } from '@/runtime/wiring';
import type { ShareData, TalkBody, TalkContent, TalkKind } from '@/social/chat/messages';
import type { TalkItem, Words } from './TalkItem';

/** How one kind of message is shown. */
export interface TalkLook<Kind extends TalkKind> {
  item: Prefab<TalkItem<TalkBody<Kind>>>;
  /** In the one line of the mini chat window. */
  inBrief(body: TalkBody<Kind>): Words;
  /** Of a share that waits over the input; nothing where the player has the thing no more. */
  attached?(content: TalkContent<Kind>): Words | undefined;
}

type Looks<Kinds extends TalkKind> = { [Kind in Kinds]?: TalkLook<Kind> };

const looks: Looks<TalkKind> = {};

/** A feature brings its kind of message by listing this in its model's `wiring`. */
export const talkLook =
  <Kind extends TalkKind>(kind: Kind, look: TalkLook<Kind>): Wire =>
  () => {
    const known: Looks<Kind> = looks;
    known[kind] = look;
    return () => delete looks[kind];
  };

export const lookOf = <Kind extends TalkKind>(kind: Kind): TalkLook<Kind> | undefined => looks[kind];

export const wordsOfShare = ({ Type, Value }: ShareData): Words | undefined => lookOf(Type)?.attached?.(Value);

/** Null for a kind without a bubble. */
export const createTalkContentItem = <Kind extends TalkKind>(kind: Kind): TalkItem<TalkBody<Kind>> | null =>
  lookOf(kind)?.item.instantiate() ?? null;
