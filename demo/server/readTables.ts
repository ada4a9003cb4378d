import { ConfigManager } from '#core/config/ConfigManager';
import type { EncodedTable } from '#core/config/encodePack';
import { TableReader } from '#core/config/TableReader';
import { forgetRows, type Table } from '#core/config/table';
import { ByteBuffer } from '#engine/io/ByteBuffer';

const tables = ConfigManager as unknown as Readonly<Record<string, Table>>;

/** Fills the table caches of this process, as the demo world reads its tables like the client does. */
export function readTables(encoded: readonly EncodedTable[]): void {
  for (const { name, body } of encoded) {
    forgetRows(tables[name]);
    const buffer = new ByteBuffer(body.slice());
    buffer.readFloat64();
    buffer.readUTFString();
    new TableReader(tables[name], buffer, body.length).next(Number.POSITIVE_INFINITY);
  }
}
