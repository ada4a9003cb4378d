import { ByteBuffer } from '#engine/io/ByteBuffer';
import { inflate } from '#engine/io/zlib';
import { commandIdOf } from './codec.ts';

/** Length (4 bytes), frame word (2), module (1), method (2). The length counts what follows it. */
const headerSize = 9;
const lengthSize = 4;
/** What the length counts of the header itself. */
export const countedHeaderSize = headerSize - lengthSize;
/** A bit of the frame word. */
export const compressedFlag = 0x8000;

/** Far above the longest fight record, packed or not. */
const maxSize = 16 * 1024 * 1024;

/** One command of the server, its payload still as it came. */
export class Frame {
  readonly commandId: number;
  private readonly bytes: Uint8Array<ArrayBuffer>;
  private readonly isCompressed: boolean;

  constructor(commandId: number, bytes: Uint8Array<ArrayBuffer>, isCompressed: boolean) {
    this.commandId = commandId;
    this.bytes = bytes;
    this.isCompressed = isCompressed;
  }

  /** Fails on a broken stream or one that unpacks without end. */
  payload(): ByteBuffer {
    if (!this.isCompressed || this.bytes.length === 0) return new ByteBuffer(this.bytes);
    return new ByteBuffer(inflate(this.bytes, maxSize));
  }
}

/** The length field can't be true: nobody can tell where the next frame begins. */
export class LostStreamError extends Error {
  override name = 'LostStreamError';
}

/**
 * Cuts the server's stream of bytes into frames. They follow one another without regard to the messages that
 * carry them: one message may hold several frames, and a frame may come in many pieces.
 */
export class FrameReader {
  private readonly stream = new ByteBuffer();

  add(data: ArrayBuffer): void {
    const { stream } = this;
    if (stream.pos > 0) this.forgetRead();
    stream.pos = stream.length;
    stream.writeBytes(data);
    stream.pos = 0;
  }

  /** The next frame, valid until more bytes are added, or null while it isn't complete. */
  next(): Frame | null {
    const { stream } = this;
    if (stream.bytesAvailable < headerSize) return null;
    const start = stream.pos;
    const size = stream.readInt32();
    if (size < countedHeaderSize || size > maxSize) {
      throw new LostStreamError(`lost the place in the stream: a frame of ${size} bytes`);
    }
    if (stream.bytesAvailable < size) {
      stream.pos = start;
      return null;
    }
    const isCompressed = (stream.readUint16() & compressedFlag) !== 0;
    const commandId = commandIdOf(stream.readUint8(), stream.readUint16());
    return new Frame(commandId, stream.readBytes(start + lengthSize + size - stream.pos), isCompressed);
  }

  clear(): void {
    this.stream.clear();
  }

  private forgetRead(): void {
    const unread = this.stream.readBytes(this.stream.bytesAvailable);
    this.stream.clear();
    this.stream.writeBytes(unread);
  }
}
