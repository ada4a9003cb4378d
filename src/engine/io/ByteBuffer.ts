import { decodeUtf8, encodeUtf8 } from './utf8.ts';

/** A read that would go past the end of the data. */
export class EndOfBufferError extends RangeError {
  override name = 'EndOfBufferError';
}

/**
 * A growing run of bytes with one position for reading and writing, big-endian unless told otherwise.
 * Writing in the middle keeps the length.
 */
export class ByteBuffer {
  pos = 0;
  littleEndian = false;
  private bytes: Uint8Array<ArrayBuffer>;
  private view: DataView<ArrayBuffer>;
  private end: number;

  /** Given bytes are read in place, not copied. */
  constructor(source?: ArrayBuffer | Uint8Array<ArrayBuffer>) {
    this.bytes = source instanceof Uint8Array ? source : new Uint8Array(source ?? new ArrayBuffer(64));
    this.view = new DataView(this.bytes.buffer, this.bytes.byteOffset, this.bytes.byteLength);
    this.end = source ? this.bytes.byteLength : 0;
  }

  get length(): number {
    return this.end;
  }

  get bytesAvailable(): number {
    return this.end - this.pos;
  }

  /** Forgets the content and keeps the memory for the next one. */
  clear(): void {
    this.pos = 0;
    this.end = 0;
  }

  /** The used bytes, in place: copy them to keep them beyond the next write. */
  toBytes(): Uint8Array<ArrayBuffer> {
    return this.bytes.subarray(0, this.end);
  }

  readByte(): number {
    return this.view.getInt8(this.take(1));
  }

  readUint8(): number {
    return this.view.getUint8(this.take(1));
  }

  readBoolean(): boolean {
    return this.view.getUint8(this.take(1)) !== 0;
  }

  readInt16(): number {
    return this.view.getInt16(this.take(2), this.littleEndian);
  }

  readUint16(): number {
    return this.view.getUint16(this.take(2), this.littleEndian);
  }

  readInt32(): number {
    return this.view.getInt32(this.take(4), this.littleEndian);
  }

  readUint32(): number {
    return this.view.getUint32(this.take(4), this.littleEndian);
  }

  readFloat32(): number {
    return this.view.getFloat32(this.take(4), this.littleEndian);
  }

  readFloat64(): number {
    return this.view.getFloat64(this.take(8), this.littleEndian);
  }

  /** A text with its count of UTF-8 bytes in front. */
  readUTFString(): string {
    return this.readUTFBytes(this.readUint16());
  }

  readUTFBytes(count: number): string {
    const start = this.take(count);
    return decodeUtf8(this.bytes, start, start + count);
  }

  /** The next bytes, in place: copy them to keep them beyond the next write. */
  readBytes(count: number): Uint8Array<ArrayBuffer> {
    const start = this.take(count);
    return this.bytes.subarray(start, start + count);
  }

  writeByte(value: number): void {
    const start = this.reserve(1);
    this.view.setInt8(start, value);
  }

  writeUint8(value: number): void {
    const start = this.reserve(1);
    this.view.setUint8(start, value);
  }

  writeBoolean(value: boolean): void {
    const start = this.reserve(1);
    this.view.setUint8(start, value ? 1 : 0);
  }

  writeInt16(value: number): void {
    const start = this.reserve(2);
    this.view.setInt16(start, value, this.littleEndian);
  }

  writeUint16(value: number): void {
    const start = this.reserve(2);
    this.view.setUint16(start, value, this.littleEndian);
  }

  writeInt32(value: number): void {
    const start = this.reserve(4);
    this.view.setInt32(start, value, this.littleEndian);
  }

  writeUint32(value: number): void {
    const start = this.reserve(4);
    this.view.setUint32(start, value, this.littleEndian);
  }

  writeFloat32(value: number): void {
    const start = this.reserve(4);
    this.view.setFloat32(start, value, this.littleEndian);
  }

  writeFloat64(value: number): void {
    const start = this.reserve(8);
    this.view.setFloat64(start, value, this.littleEndian);
  }

  /** A text with its count of UTF-8 bytes in front. */
  writeUTFString(value: string): void {
    const start = this.reserve(2);
    const count = this.writeUTFBytes(value);
    if (count > 0xffff) {
      this.pos = start;
      throw new RangeError(`a text of ${count} bytes is too long to send: "${value.slice(0, 20)}…"`);
    }
    this.view.setUint16(start, count, this.littleEndian);
  }

  /** Returns how many bytes the text took. */
  writeUTFBytes(value: string): number {
    const start = this.pos;
    this.makeRoom(start + value.length * 3);
    this.pos = encodeUtf8(value, this.bytes, start);
    this.end = Math.max(this.end, this.pos);
    return this.pos - start;
  }

  writeBytes(source: Uint8Array | ArrayBuffer): void {
    const bytes = source instanceof Uint8Array ? source : new Uint8Array(source);
    const start = this.reserve(bytes.length);
    this.bytes.set(bytes, start);
  }

  /** Moves on by `count` and returns where reading starts. */
  private take(count: number): number {
    const start = this.pos;
    const next = start + count;
    if (next > this.end) throw new EndOfBufferError(`${count} bytes wanted, ${this.end - start} left`);
    this.pos = next;
    return start;
  }

  /** Moves on by `count` and returns where writing starts. Growing replaces the view, so ask for it afterwards. */
  private reserve(count: number): number {
    const start = this.pos;
    const next = start + count;
    if (next > this.end) {
      this.makeRoom(next);
      this.end = next;
    }
    this.pos = next;
    return start;
  }

  private makeRoom(size: number): void {
    if (size <= this.bytes.length) return;
    const bytes = new Uint8Array(Math.max(size, this.bytes.length * 2));
    bytes.set(this.bytes.subarray(0, this.end));
    this.bytes = bytes;
    this.view = new DataView(bytes.buffer);
  }
}
