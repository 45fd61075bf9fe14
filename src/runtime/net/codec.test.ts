import { deflateSync } from 'fflate';
import { describe, expect, it } from 'vitest';
import { ByteBuffer } from './ByteBuffer';
import { Decode, Encode, MAX_MESSAGE_BYTES } from './codec';

const bytesOf = (text: string) => new TextEncoder().encode(text);

function handmade(flags: number, payload: Uint8Array) {
  const frame = new ByteBuffer(14 + payload.length);
  frame.writeUint8Array([flags, 1, 0, 'r'.charCodeAt(0), 0, 0, 0, 0, 0, 0]);
  frame.writeUint32(payload.length);
  frame.appendUint8Array(payload);
  return frame.buffer;
}

describe('the codec', () => {
  it.each([[undefined], [{}], [[]], [0], [{ 7: true }], [{ value: '舰桥🚀' }]])('carries the body %j', (body) => {
    expect(Decode(Encode('r', body))).toStrictEqual({ routeName: 'r', statusCode: 0, ok: true, body });
  });

  it('carries a refusal with its parameters', () => {
    const message = Decode(Encode('r', undefined, 1501, ['合金', 3]).buffer);
    expect(message).toMatchObject({ statusCode: 1501, ok: false, errorCodeParams: ['合金', 3] });
  });

  it('deflates a body longer than any string of the buffer', () => {
    const body = Array.from({ length: 9000 }, (_, id) => ({ id, name: `船员${id}` }));
    const frame = Encode('r', body);
    expect(frame.length).toBeLessThan(JSON.stringify(body).length / 3);
    expect(Decode(frame).body).toEqual(body);
  });

  it('refuses to write a body beyond the limit', () => {
    expect(() => Encode('r', 'x'.repeat(MAX_MESSAGE_BYTES))).toThrow(/limited/);
  });

  it.each([
    ['a cut frame', Encode('r', { value: 1 }).slice(0, -1), /outside/],
    ['bytes after the body', Uint8Array.of(...Encode('r'), 0), /follow/],
    ['unknown flags', handmade(2, bytesOf('{}')), /flags/],
    ['a body that is not JSON', handmade(0, bytesOf('{oops')), /JSON/],
    ['an oversized frame', handmade(0, new Uint8Array(MAX_MESSAGE_BYTES)), /limited/],
    ['a body that inflates beyond the limit', handmade(1, deflateSync(new Uint8Array(5_000_000))), /limited/],
  ])('throws on %s', (_, frame, reason) => {
    expect(() => Decode(frame)).toThrow(reason);
  });
});
