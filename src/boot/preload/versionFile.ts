import { GlobalConfig } from '#core/GlobalConfig';
import { PUrlConfig } from '#core/PUrlConfig';
import { engine } from '#engine/Engine';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { urls } from '#engine/io/urls';
import { deflate, inflate } from '#engine/io/zlib';
import { host } from '#engine/platform/host';

/** Versions of files, by folder. */
type FileVersions = ReadonlyMap<string, ReadonlyMap<string, string>>;

/** Gives every listed file its version, so that only changed ones are fetched anew. Fails on bytes it can't read. */
export function applyVersionFile(body: Uint8Array): void {
  const buffer = new ByteBuffer(inflate(body));
  buffer.readUint32();
  const tailLength = buffer.readUint32();
  const now = String(engine.clock.now());
  while (buffer.bytesAvailable > tailLength) {
    const folder = buffer.readUTFString();
    for (let left = buffer.readUint16(); left > 0; left--) {
      const path = `${folder}/${buffer.readUTFString()}`;
      const version = buffer.readUTFString();
      // Developers never want a file from a cache.
      urls.versions.set(path, GlobalConfig.IsUserMode ? version : now);
    }
  }
  if (!GlobalConfig.IsUserMode) urls.versions.set(PUrlConfig.LOGIN_BG_URL, '2');
  // Pages show it before they know any version: under another address it would come twice.
  else if (!host.isMiniGame) urls.versions.delete(PUrlConfig.LOGIN_BG_URL);
  // Both come with the package.
  if (host.isWeixinMiniGame) for (const path of [PUrlConfig.UI_URL, PUrlConfig.WAITING_URL]) urls.versions.delete(path);
}

/** What lies on the content server. */
export function encodeVersionFile(folders: FileVersions): Uint8Array {
  const buffer = new ByteBuffer();
  buffer.writeUint32(1);
  buffer.writeUint32(0); // nothing follows the folders
  for (const [folder, versions] of folders) {
    buffer.writeUTFString(folder);
    buffer.writeUint16(versions.size);
    for (const [name, version] of versions) {
      buffer.writeUTFString(name);
      buffer.writeUTFString(version);
    }
  }
  return deflate(buffer.toBytes());
}
