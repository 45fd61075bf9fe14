/**
 * Reads and writes binary messages in a byte array of fixed size. Writers and sequential readers
 * obtain their position from `advance`, which checks the bounds and moves the shared cursor, so
 * fields must be read in the order they were written. Strings travel as a 16-bit byte count
 * followed by UTF-8. The limit here is the largest signed 16-bit number, because `readString`
 * reads that count as signed.
 */
const MAX_STRING_BYTES = 0x7fff;
const utf8Encoder = new TextEncoder();
/**
 * `fatal` makes malformed bytes throw instead of turning into replacement characters; `ignoreBOM:
 * true` keeps a leading byte order mark in the text.
 */
const utf8Decoder = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true });

/** A row of `readList`: each value stands under the name of its type. */
type ListRow = Record<string, number | string>;

/** A fixed-size byte array with a cursor. Little-endian throughout; passing the end is a `RangeError`. */
export class ByteBuffer {
  /**
   * May be a view into a larger block, so its `byteOffset` need not be 0. `dataView` must cover
   * the same bytes.
   */
  buffer: Uint8Array<ArrayBuffer>;
  dataView: DataView;
  /**
   * Index of the next byte to read or write, counted from the start of `buffer`.
   */
  offset = 0;

  constructor(size: number) {
    this.buffer = new Uint8Array(size);
    this.dataView = new DataView(this.buffer.buffer);
  }

  /** Adopts a received frame as the storage, without copying it. */
  setBufferData(storage: ArrayBuffer | Uint8Array<ArrayBuffer>): DataView {
    this.buffer = ArrayBuffer.isView(storage) ? storage : new Uint8Array(storage);
    // Offset and length must be passed on: without them a view that starts at byte 1 of its block
    // would be read from byte 0.
    this.dataView = new DataView(this.buffer.buffer, this.buffer.byteOffset, this.buffer.byteLength);
    this.offset = 0;
    return this.dataView;
  }

  /** Copies `source[from, to)` to `position`; the cursor stays. */
  appendArrayBuffer(position: number, source: ArrayBuffer | Uint8Array, from: number, to: number): void {
    const bytes = ArrayBuffer.isView(source) ? source : new Uint8Array(source);
    // Not checked by `advance`; `set` itself throws a RangeError if the bytes do not fit.
    this.buffer.set(bytes.subarray(from, to), position);
  }

  appendUint8Array(bytes: ArrayLike<number>): void {
    // The cursor moves first, and `advance` returns the old position as the target.
    this.buffer.set(bytes, this.advance(bytes.length));
  }

  writeChar(text: string): number {
    // Keeps the low 8 bits of the first UTF-16 unit, so it suits single-byte characters.
    return this.writeUint8(text.charCodeAt(0));
  }

  writeHex(value: number): number {
    return this.writeUint8(value);
  }

  writeUint8(value: number): number {
    this.dataView.setUint8(this.advance(1), value);
    // The one-, two- and eight-byte writers return the cursor after the write, not the number of
    // bytes written.
    return this.offset;
  }

  writeInt8(value: number): number {
    // Signed and unsigned writes share their bits: -1 is stored as 255, and `readInt8` turns it
    // back into -1.
    return this.writeUint8(value);
  }

  writeUint8Array(values: ArrayLike<number>): number {
    this.appendUint8Array(values);
    return this.offset;
  }

  writeInt8Array(values: ArrayLike<number>): number {
    return this.writeUint8Array(values);
  }

  writeUint16(value: number): number {
    // `true` selects little-endian. Higher bits are dropped: -2 becomes 0xFFFE, stored as 254,
    // 255.
    this.dataView.setUint16(this.advance(2), value, true);
    return this.offset;
  }

  writeInt16(value: number): number {
    return this.writeUint16(value);
  }

  writeUint32(value: number): void {
    this.dataView.setUint32(this.advance(4), value, true);
  }

  writeInt32(value: number): void {
    this.writeUint32(value);
  }

  writeUint64(value: number): number {
    // `BigInt` throws on a fraction. Negative numbers wrap to 64 bits, so -1 becomes eight bytes
    // of 255.
    this.dataView.setBigUint64(this.advance(8), BigInt(value), true);
    return this.offset;
  }

  writeInt64(value: number): number {
    return this.writeUint64(value);
  }

  writeString(text: string): number {
    const bytes = toUtf8(text);
    // Counts encoded bytes, not characters, and runs before anything is written, so a refused
    // string leaves the buffer untouched.
    if (bytes.length > MAX_STRING_BYTES) throw new RangeError(`A string of ${bytes.length} bytes is too long`);
    this.writeUint16(bytes.length);
    return this.writeUint8Array(bytes);
  }

  /**
   * Writes no length, so the reader must know it by other means.
   */
  stringToUTF8(text: string): void {
    this.appendUint8Array(toUtf8(text));
  }

  readUint8(): number {
    return this.dataView.getUint8(this.advance(1));
  }

  readInt8(): number {
    return this.dataView.getInt8(this.advance(1));
  }

  readUint16(): number {
    return this.dataView.getUint16(this.advance(2), true);
  }

  readInt16(): number {
    return this.dataView.getInt16(this.advance(2), true);
  }

  readUint32(): number {
    return this.dataView.getUint32(this.advance(4), true);
  }

  readInt32(): number {
    return this.dataView.getInt32(this.advance(4), true);
  }

  readInt64(): number {
    // Exact only up to 2^53 - 1 in size; larger values are rounded to the nearest double.
    return Number(this.dataView.getBigInt64(this.advance(8), true));
  }

  readFloat32(): number {
    return this.dataView.getFloat32(this.advance(4), true);
  }

  readFloat64(): number {
    return this.dataView.getFloat64(this.advance(8), true);
  }

  /** A view of the storage, not a copy. */
  readUint8Array(count: number): Uint8Array<ArrayBuffer> {
    // Arguments are evaluated from left to right, so `this.offset` is already the end: at offset
    // 2, a count of 3 gives `subarray(2, 5)`.
    return this.buffer.subarray(this.advance(count), this.offset);
  }

  readInt8Array(count: number): Int8Array {
    const bytes = this.readUint8Array(count);
    // Reinterprets the same memory, so changes to the storage show here as well.
    return new Int8Array(bytes.buffer, bytes.byteOffset, count);
  }

  readString(): string {
    // The length is read first; a negative one is refused by `advance`.
    return utf8Decoder.decode(this.readUint8Array(this.readInt16()));
  }

  readList(types: readonly string[]): ListRow[] | undefined {
    // Returns before the row count is read, so the cursor stays where it was.
    if (types.length === 0) return undefined;
    // The count is a signed 16-bit number; `Array.from` treats a negative one as 0 and gives an
    // empty list.
    return Array.from({ length: this.readInt16() }, () => {
      const row: ListRow = {};
      for (const type of types) {
        const read = LIST_READERS.get(type);
        // An unknown type name consumes no bytes and leaves no key. A repeated one is read each
        // time, and its last value stays.
        if (read) row[type] = read(this);
      }
      return row;
    });
  }

  static UTF8Length(text: string): number {
    return utf8Encoder.encode(text).length;
  }

  /** Throws on bytes that are not UTF-8, and on a character that the range cuts off. */
  static parseUTF8(bytes: Uint8Array, start: number, length: number): string {
    // `subarray` clamps a range that passes the end, so the result may cover fewer than `length`
    // bytes.
    return utf8Decoder.decode(bytes.subarray(start, start + length));
  }

  /** Inverts every bit, in place. */
  static encode(bytes: Uint8Array): Uint8Array {
    // 15 becomes 240, and a second call restores 15. The caller's own array is changed.
    bytes.forEach((byte, index) => (bytes[index] = 255 - byte));
    return bytes;
  }

  /** Moves the cursor over `count` bytes and returns where they begin. */
  private advance(count: number): number {
    const start = this.offset;
    // Checked before the cursor moves, so a refused call leaves it in place. Ending exactly at the
    // buffer's length is allowed.
    if (count < 0 || start + count > this.buffer.length) {
      throw new RangeError(`${count} bytes at ${start} lie outside a buffer of ${this.buffer.length}`);
    }
    this.offset += count;
    return start;
  }
}

/**
 * Keys are the type names that `readList` accepts. Being a Map, it finds no inherited names such
 * as 'constructor'.
 */
const LIST_READERS = new Map<string, (buffer: ByteBuffer) => number | string>([
  ['int', (buffer) => buffer.readInt32()],
  ['short', (buffer) => buffer.readInt16()],
  ['float', (buffer) => buffer.readFloat32()],
  ['double', (buffer) => buffer.readFloat64()],
  ['string', (buffer) => buffer.readString()],
]);

function toUtf8(text: string): Uint8Array {
  if (/[\ud800-\udbff]$/.test(text)) throw new Error('The text ends in half a character');
  return utf8Encoder.encode(text);
}
