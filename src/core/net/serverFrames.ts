import { ByteBuffer } from '#engine/io/ByteBuffer';
import { deflate } from '#engine/io/zlib';
import { commandIdOf, type Message } from './codec.ts';
import { compressedFlag, countedHeaderSize } from './FrameReader.ts';
import { requestClass } from './messageRegistry.ts';

/** The server's half of the wire, for the stand-ins that the client is run and tested against. */

interface ReceivedRequest {
  serial: number;
  commandId: number;
  /** Null for a command that no message declares. */
  request: Message | null;
}

/** Each message of the client's socket is one whole frame. */
export function readRequest(data: ArrayBuffer | Uint8Array<ArrayBuffer>): ReceivedRequest {
  const buffer = new ByteBuffer(data);
  const size = buffer.readUint32();
  if (size !== buffer.bytesAvailable) throw new RangeError(`a frame of ${size} bytes holds ${buffer.bytesAvailable}`);
  const serial = buffer.readUint16();
  const commandId = commandIdOf(buffer.readUint8(), buffer.readUint16());
  const Request = requestClass(commandId);
  return { serial, commandId, request: Request ? new Request(buffer) : null };
}

export function frameOf(answer: Message, isCompressed = false): Uint8Array<ArrayBuffer> {
  const payload = new ByteBuffer();
  answer.pack(payload);
  const bytes = isCompressed ? deflate(payload.toBytes()) : payload.toBytes();
  const frame = new ByteBuffer();
  frame.writeInt32(countedHeaderSize + bytes.length);
  frame.writeUint16(isCompressed ? compressedFlag : 0);
  frame.writeUint8(answer.protoId());
  frame.writeUint16(answer.childProtoId());
  frame.writeBytes(bytes);
  return frame.toBytes().slice();
}
