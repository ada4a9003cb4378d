import type { Columns, Table } from '#core/config/table';
import { Connection } from '#core/net/Connection';
import { m_gmcmd_battle_edit_tos } from '../makersToolsMessages.ts';

type Rows<Row> = ReadonlyMap<number, Row>;
export type Cell = number | string | boolean;

const cellsOf = (row: object) => row as Record<string, Cell>;

/**
 * Changes to a table that is in use: fights show them at once. It keeps the rows as they were loaded and as the server
 * was last told of them, to go back to either.
 */
export class TableEdits<Row extends object> {
  private readonly table: Table<Row, Columns>;
  private readonly live: Map<number, Row>;
  private readonly messageType: number;
  private readonly loaded: Rows<Row>;
  private committed: Map<number, Row>;

  constructor(table: Table<Row, Columns>, live: Map<number, Row>, messageType: number) {
    this.table = table;
    this.live = live;
    this.messageType = messageType;
    this.loaded = this.copyOf(live);
    this.committed = this.copyOf(live);
  }

  private copyOf(rows: Rows<Row>): Map<number, Row> {
    return new Map([...rows].map(([id, row]) => [id, this.copyRow(row)]));
  }

  private copyRow(row: Row): Row {
    return Object.assign(new this.table(), row);
  }

  /** The names of the columns in their order. */
  get columns(): string[] {
    return Object.keys(this.table.columns);
  }

  /** Whether a row, or one of its columns, differs from what was committed last. All of a new row does. */
  isChanged(id: number, column?: string): boolean {
    const now = this.live.get(id);
    const before = this.committed.get(id);
    if (!now || !before) return now !== before;
    const columns = column ? [column] : this.columns;
    return columns.some((name) => cellsOf(now)[name] !== cellsOf(before)[name]);
  }

  /** Stores what was typed. A column of numbers takes nothing else; an empty text counts as 0. */
  type(row: Row, column: string, text: string): void {
    const cells = cellsOf(row);
    if (typeof cells[column] !== 'number') cells[column] = text;
    else if (Number.isFinite(Number(text))) cells[column] = Number(text);
  }

  revert(to: 'loaded' | 'committed'): void {
    const rows = this.copyOf(this[to]);
    this.live.clear();
    for (const [id, row] of rows) this.live.set(id, row);
  }

  /** Sends the changed rows. Returns how many there were, or -1 when the line is down: then they stay changed. */
  commit(): number {
    const changed = [...this.live].filter(([id]) => this.isChanged(id));
    if (changed.length === 0) return 0;
    const lineOf = (row: Row) => this.columns.map((name) => cellsOf(row)[name]).join('\t');
    const request = new m_gmcmd_battle_edit_tos({
      type: this.messageType,
      update_list: changed.map(([, row]) => lineOf(row)),
    });
    if (!Connection.instance.sendMessage(request)) return -1;
    for (const [id, row] of changed) this.committed.set(id, this.copyRow(row));
    return changed.length;
  }
}
