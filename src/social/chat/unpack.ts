import { withoutNulls } from '@/runtime/rules/bodies';
import type { Packed, Unpacked } from './messages';

/** The messages with their bodies read. One whose body is no JSON record is left out. */
export function unpack<Message extends Packed>(messages: readonly Message[]): Unpacked<Message>[] {
  return messages.flatMap((message) => {
    try {
      const body = withoutNulls(JSON.parse(message.body));
      // That a body fits its kind is the server's word.
      return body instanceof Object ? [{ ...message, body } as Unpacked<Message>] : [];
    } catch {
      return [];
    }
  });
}
