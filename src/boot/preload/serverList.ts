import { GlobalConfig } from '#core/GlobalConfig';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { deflate, inflate } from '#engine/io/zlib';
import type { ServerRecord } from '#modules/start/login/LoginRecord';

interface ServerList {
  list: ServerRecord[];
  /** Shown to players of a server that is closed; empty for the usual words. */
  maintenance: string;
  /** 1: the account has never played. */
  accountType: number;
  /** New players are led to one of these, by chance. */
  recommend?: Record<string, Recommendation>;
  /** The name of the server for all others. */
  default?: string;
}

/** Its part of all chances goes from `min` to `max`. */
interface Recommendation {
  name: string;
  rate: number;
  min: number;
  max: number;
}

/** The body travels in four slices; this is the order in which they are sent. */
const sentOrder = [2, 0, 3, 1] as const;

/** Reads the game servers to choose from. Sets what the list says of maintenance and of the account. */
export function parseServerList(body: Uint8Array): ServerList | null {
  try {
    const list = readServerList(inflate(fromSent(body)));
    GlobalConfig.server_maintain_str = list.maintenance;
    GlobalConfig.loginAccountType = list.accountType;
    return list;
  } catch (error) {
    console.error('解析选服文件：错误', error);
    return null;
  }
}

function readServerList(bytes: Uint8Array<ArrayBuffer>): ServerList {
  const buffer = new ByteBuffer(bytes);
  const text = () => buffer.readUTFString();
  const recommend: Record<string, Recommendation> = {};
  let min = 0;
  for (let left = buffer.readUint16(); left > 0; left--) {
    const name = text();
    const rate = Number(text());
    recommend[name] = { name, rate, min, max: min + rate };
    min += rate;
  }
  const usual = text();
  const count = buffer.readUint16();
  const maintenance = text();
  const list = Array.from({ length: count }, () => {
    const [name, serverId, ip, port, status, time, clientver] = Array.from({ length: 8 }, text) as string[];
    const server = { name, serverId: Number(serverId), ip, port, status: Number(status), time, clientver };
    return { ...server, openTime: Number(time) * 1000 } as ServerRecord;
  });
  return { list, maintenance, accountType: buffer.readUint16(), recommend, default: usual };
}

/** What the update server sends. */
export function encodeServerList({ list, maintenance, accountType, ...advice }: ServerList): Uint8Array {
  const buffer = new ByteBuffer();
  const recommended = Object.values(advice.recommend ?? {});
  buffer.writeUint16(recommended.length);
  for (const { name, rate } of recommended) for (const text of [name, String(rate)]) buffer.writeUTFString(text);
  buffer.writeUTFString(advice.default ?? '');
  buffer.writeUint16(list.length);
  buffer.writeUTFString(maintenance);
  for (const { name, serverId, ip, port, status, time, clientver } of list) {
    for (const text of [name, serverId, ip, port, status, time, clientver, '']) buffer.writeUTFString(String(text));
  }
  buffer.writeUint16(accountType);
  return toSent(deflate(buffer.toBytes()));
}

/** Where each slice lies in the body as it was packed. */
function slicesOf(length: number): [start: number, end: number][] {
  const size = Math.ceil(length / sentOrder.length);
  return sentOrder.map((_, slice) => [Math.min(slice * size, length), Math.min((slice + 1) * size, length)]);
}

function toSent(body: Uint8Array): Uint8Array {
  const slices = slicesOf(body.length);
  const sent = new Uint8Array(body.length);
  let at = 0;
  for (const slice of sentOrder) {
    const part = body.subarray(...slices[slice]);
    sent.set(part, at);
    at += part.length;
  }
  return sent;
}

function fromSent(sent: Uint8Array): Uint8Array {
  const slices = slicesOf(sent.length);
  const body = new Uint8Array(sent.length);
  let at = 0;
  for (const slice of sentOrder) {
    const [start, end] = slices[slice];
    body.set(sent.subarray(at, at + end - start), start);
    at += end - start;
  }
  return body;
}
