/**
 * The frames of the game link, the same in both directions:
 *
 *     uint8 flags · string route · int32 status · string error parameters (JSON) · uint32 length · body (JSON)
 *
 * An empty text stands for "no parameters" and a length of 0 for "no body", which `{}` is not.
 */
import { deflateSync, Inflate } from 'fflate';
import { ByteBuffer } from './ByteBuffer';
import type { Route, ServerBody } from './Messages';

/** Holds for a frame as it travels and for its body once inflated. */
export const MAX_MESSAGE_BYTES = 4 * 1024 * 1024;

const DEFLATE_ABOVE_BYTES = 1024;
/** Of a text that says nothing new. */
const BEST_DEFLATION = 1032;
const FIXED_FIELD_BYTES = 1 + 2 + 4 + 2 + 4;
const FLAG_DEFLATED = 1;

type FrameBytes = ArrayBuffer | Uint8Array<ArrayBuffer>;

/** Values for the placeholders of an error text: a list fills "{0}", "{1}"…, a record fills them by name. */
export type ErrorCodeParams = (string | number)[] | Record<string, string | number>;

/** A decoded frame of any route. A request carries its number where a reply carries its status. */
export interface Frame {
  routeName: string;
  statusCode: number;
  errorCodeParams?: ErrorCodeParams;
  /** Whether `statusCode` is 0. */
  ok: boolean;
  body: unknown;
}

/** What a route's callback receives. Testing `ok` tells the compiler whether there is a body. */
export type ServerMessage<R extends Route = Route> = {
  routeName: R;
  statusCode: number;
  errorCodeParams?: ErrorCodeParams;
} & ({ ok: true; body: ServerBody<R> } | { ok: false; body: undefined });

export function Encode(
  route: string,
  body?: unknown,
  statusCode = 0,
  errorCodeParams?: ErrorCodeParams,
): Uint8Array<ArrayBuffer> {
  const params = JSON.stringify(errorCodeParams) ?? '';
  const json = new TextEncoder().encode(JSON.stringify(body) ?? '');
  assertWithinLimit(json.length);
  const deflated = json.length > DEFLATE_ABOVE_BYTES;
  const payload = deflated ? deflateSync(json) : json;

  const textBytes = ByteBuffer.UTF8Length(route) + ByteBuffer.UTF8Length(params);
  const frame = new ByteBuffer(FIXED_FIELD_BYTES + textBytes + payload.length);
  frame.writeUint8(deflated ? FLAG_DEFLATED : 0);
  frame.writeString(route);
  frame.writeInt32(statusCode);
  frame.writeString(params);
  frame.writeUint32(payload.length);
  frame.appendUint8Array(payload);
  return frame.buffer;
}

function openFrame(bytes: FrameBytes) {
  const frame = new ByteBuffer(0);
  frame.setBufferData(bytes);
  const flags = frame.readUint8();
  if (flags > FLAG_DEFLATED) throw new Error(`Unknown frame flags ${flags}`);
  return { frame, flags, routeName: frame.readString() };
}

/** For whoever first wants to know whether the rest is worth reading. */
export const routeOf = (bytes: FrameBytes): string => openFrame(bytes).routeName;

/** Throws on anything that `Encode` cannot have made, or that has more than `most` bytes. */
export function Decode(bytes: FrameBytes, most = MAX_MESSAGE_BYTES): Frame {
  assertWithinLimit(bytes.byteLength, most);
  const { frame, flags, routeName } = openFrame(bytes);
  const statusCode = frame.readInt32();
  const params = frame.readString();
  const payload = frame.readUint8Array(frame.readUint32());
  if (frame.offset !== bytes.byteLength) throw new Error('Bytes follow the body');

  const json = flags === FLAG_DEFLATED ? inflate(payload, most) : ByteBuffer.parseUTF8(payload, 0, payload.length);
  return {
    routeName,
    statusCode,
    ...(params && { errorCodeParams: JSON.parse(params) }),
    ok: statusCode === 0,
    body: json ? JSON.parse(json) : undefined,
  };
}

/** In steps so small that none can unfold far beyond the limit. */
function inflate(payload: Uint8Array, most: number): string {
  const step = Math.ceil(most / BEST_DEFLATION);
  const decoder = new TextDecoder('utf-8', { fatal: true });
  let text = '';
  let size = 0;
  const inflater = new Inflate((chunk, final) => {
    assertWithinLimit((size += chunk.length), most);
    text += decoder.decode(chunk, { stream: !final });
  });
  for (let start = 0; start < payload.length; start += step) {
    const end = start + step;
    inflater.push(payload.subarray(start, end), end >= payload.length);
  }
  return text;
}

function assertWithinLimit(size: number, most = MAX_MESSAGE_BYTES): void {
  if (size > most) throw new RangeError(`A message is limited to ${most} bytes`);
}
