import { ByteBuffer } from '#engine/io/ByteBuffer';
import { deflate, inflate } from '#engine/io/zlib';

/** One of the account's roles as the update server lists it. */
interface ListedRole {
  /** Decimal text. */
  server_id: string;
  level: number;
}

/** Two bytes come before the packed text; nobody reads them. */
const headerLength = 2;

/** Levels by server. A list that can't be read is an empty one: the player chooses a server without them. */
export function parseRoleList(body: Uint8Array): Map<string, number> {
  try {
    const buffer = new ByteBuffer(inflate(body.subarray(headerLength)));
    const text = buffer.readUTFBytes(buffer.readUint32());
    const roles: ListedRole[] = text.length > 1 ? JSON.parse(text).roles : [];
    return new Map(roles.map(({ server_id, level }) => [server_id, level]));
  } catch (error) {
    console.error('Role list: can not be read', error);
    return new Map();
  }
}

/** What the update server sends. */
export function encodeRoleList(roles: readonly ListedRole[]): Uint8Array {
  const buffer = new ByteBuffer();
  buffer.writeUint32(0);
  const length = buffer.writeUTFBytes(JSON.stringify({ roles }));
  buffer.pos = 0;
  buffer.writeUint32(length);
  const packed = deflate(buffer.toBytes());
  const body = new Uint8Array(headerLength + packed.length);
  body.set(packed, headerLength);
  return body;
}
