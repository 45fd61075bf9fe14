import type { AccountPath, AccountRequests } from '@/login/messages';
import type { Messages } from '@/runtime/net/Messages';
import type { TestClient } from '@testing/TestClient';

/**
 * What another server may send differently in one area of the game: the default export of a file under `areas/`.
 * A row names a message by its key in `Messages`, or by its account-server path, and then the places in its body: fields
 * joined by dots, with a `*` for every member of a list or map, and '' for the body as a whole.
 *
 * The client must bear each of them, at the login and wherever a veteran looks. A row that fits nothing that was sent
 * fails as well. Run `npx vitest run testing/lean` after adding some.
 */
export interface LeanArea {
  /** It may be left out, or be null: `{ ActorLogin: ['technologyInfos.*.queueInfo'] }` */
  missing?: Rows;
  /** A list may come as a map, and a map as a list: `{ ActorLogin: ['technologyInfos'] }` */
  collections?: Rows;
  /** Brings the messages that neither the veteran's tour nor the steps of `testing/mirror` bring. */
  errands?: Record<string, (client: TestClient, uid: number) => unknown>;
}

export type Rows = { [Key in keyof Bodies]?: readonly ('' | PathIn<Bodies[Key]>)[] };

type Bodies = {
  [Key in keyof Messages]: Messages[Key] extends { reply: infer Body } | { push: infer Body } ? Body : never;
} & { [Path in AccountPath]: AccountRequests[Path]['data'] };

/** Checked as deep as four steps. */
type PathIn<Body, Steps extends 1[] = [1, 1, 1, 1]> = Body extends object
  ? Steps extends [1, ...infer Further extends 1[]]
    ? { [Field in FieldOf<Body>]: Field | `${Field}.${PathIn<ValueAt<Body, Field>, Further>}` }[FieldOf<Body>]
    : string
  : never;

type FieldOf<Body> = Body extends readonly unknown[] ? '*' : keyof Body extends number ? '*' : keyof Body & string;

type ValueAt<Body, Field> = Body extends readonly (infer Item)[]
  ? Item
  : Body[Field extends keyof Body ? Field : keyof Body];
