/*
 * Pins down the byte layout that ByteBuffer writes and reads, and the inputs it must refuse.
 * Layouts are compared as plain byte lists, so a change of byte order or field width shows at
 * once.
 */
import { describe, expect, it } from 'vitest';
import { ByteBuffer } from './ByteBuffer';

function holding(...bytes: number[]) {
  const buffer = new ByteBuffer(0);
  // The extra 99 puts the view at byte offset 1, so a reader that ignored `byteOffset` would fail.
  buffer.setBufferData(Uint8Array.of(99, ...bytes).subarray(1));
  return buffer;
}

describe('ByteBuffer', () => {
  it('writes the least significant byte first and reads the same back', () => {
    // Exactly full: 2 + 4 + 8 + 8 for the numbers, 2 for the length and 4 for the emoji.
    const buffer = new ByteBuffer(28);
    buffer.writeInt16(-2);
    buffer.writeUint32(0x01020304);
    buffer.writeInt64(-1);
    buffer.writeUint64(256);
    expect(buffer.writeString('🚀')).toBe(28);
    expect([...buffer.buffer.subarray(0, 16)]).toEqual([254, 255, 4, 3, 2, 1, ...Array(8).fill(255), 0, 1]);

    buffer.offset = 0;
    const values = [buffer.readInt16(), buffer.readUint32(), buffer.readInt64(), buffer.readInt64()];
    expect([...values, buffer.readString()]).toEqual([-2, 0x01020304, -1, 256, '🚀']);
  });

  it('reads list rows by type name, the later value of a type winning', () => {
    // One row: 5 is read as the first short, 'other' consumes nothing, 6 overwrites 5, and length
    // 1 with byte 65 gives 'A'.
    const rows = holding(1, 0, 5, 0, 6, 0, 1, 0, 65).readList(['short', 'other', 'short', 'string']);
    expect(rows).toEqual([{ short: 6, string: 'A' }]);
  });

  it('inverts bytes in place', () => {
    expect([...ByteBuffer.encode(Uint8Array.of(0, 15))]).toEqual([255, 240]);
  });

  // 32,768 is one byte above the limit, and 0, 0x80 reads as length -32768.
  it.each([
    ['a write past the end', () => new ByteBuffer(3).writeUint32(1)],
    ['a string longer than its length field', () => new ByteBuffer(40_000).writeString('x'.repeat(32_768))],
    ['half a character', () => new ByteBuffer(9).stringToUTF8('a\ud83d')],
    ['a string that runs past the end', () => holding(2, 0, 65).readString()],
    ['a negative string length', () => holding(0, 0x80).readString()],
    ['bytes that are not UTF-8', () => holding(1, 0, 0xf8).readString()],
  ])('throws on %s', (_, act) => {
    expect(act).toThrow();
  });
});
