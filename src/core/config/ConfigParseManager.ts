import { reasonOf } from '#engine/core/faults';
import { engine } from '#engine/Engine';
import { ByteBuffer, EndOfBufferError } from '#engine/io/ByteBuffer';
import { ConfigManager } from './ConfigManager.ts';
import { TableReader } from './TableReader.ts';
import { forgetRows, type Table } from './table.ts';
import { setTablesLoaded } from './tablesLoaded.ts';

const tickDelay = 30;

/** Caches of other tables look items up while they are filled. */
const ORDER = ['cfg_item'];

/** The body of a table in the pack. */
interface Entry {
  readonly tableName: string;
  /** Behind the table's name. */
  readonly start: number;
  readonly end: number;
}

export function isTable(value: unknown): value is Table {
  return typeof value === 'function' && 'listeners' in value;
}

const tables: Readonly<Record<string, unknown>> = ConfigManager;

/** Gets how many tables have been opened, and how many there are. */
type OnProgress = (opened: number, count: number) => void;

/** Empties the caches of all tables. */
export function forgetTables(): void {
  Object.values(tables).filter(isTable).forEach(forgetRows);
}

/**
 * Reads the configuration pack into the tables' caches, in slices: the loading screen goes on moving meanwhile. It asks
 * `pecent` for its bar and waits for `ConfigManager.success`.
 */
export class ConfigParseManager {
  static readonly instance = new ConfigParseManager();

  private pack = new ByteBuffer();
  private entries: Entry[] = [];
  private opened = 0;
  private reader: TableReader | null = null;
  private budgetMs = 0;
  private rowsPerStep = 0;
  private spentMs = 0;
  private onProgress: OnProgress | null = null;
  private onFinished: (() => void) | null = null;

  /** How many of the tables have been opened, from 0 to 1. */
  get pecent(): number {
    return this.entries.length ? this.opened / this.entries.length : 0;
  }

  /** Looks up where the tables begin; false when the pack is damaged. */
  parseCCConfigFile(pack: ByteBuffer): boolean {
    this.entries = [];
    this.opened = 0;
    this.pack = pack;
    let name = '';
    try {
      pack.readUint32();
      while (pack.bytesAvailable > 0) {
        name = pack.readUTFString();
        this.entries.push(readEntry(pack));
      }
    } catch (error) {
      console.error(`解析ccconfig.cc文件：${name}错误`, error);
      this.entries = [];
      return false;
    }
    const place = ({ tableName }: Entry) => (ORDER.includes(tableName) ? ORDER.indexOf(tableName) : ORDER.length);
    this.entries.sort((a, b) => place(a) - place(b));
    return true;
  }

  /**
   * Starts reading: `budgetMs` at a time, looking at the clock after every `rowsPerStep` rows. Where a player waits
   * already, `setConfig` has allowed for more.
   */
  parseDataCC(budgetMs = 20, rowsPerStep = 800): void {
    this.setConfig(Math.max(budgetMs, this.budgetMs), Math.max(rowsPerStep, this.rowsPerStep));
    this.spentMs = 0;
    this.reader = null;
    setTablesLoaded(false);
    forgetTables();
    engine.timer.loop(tickDelay, this, this.tick);
  }

  setConfig(budgetMs = 20, rowsPerStep = 800): void {
    this.budgetMs = budgetMs;
    this.rowsPerStep = rowsPerStep;
  }

  /** Until all is read, after every step. */
  setProgessCallBack(onProgress: OnProgress, caller?: unknown): void {
    this.onProgress = onProgress.bind(caller);
  }

  /** Once, when all is read. */
  setFinishedCallBack(onFinished: () => void, caller?: unknown): void {
    this.onFinished = onFinished.bind(caller);
  }

  private tick(): void {
    const start = engine.clock.now();
    let spent: number;
    do {
      if (!this.reader || this.reader.next(this.rowsPerStep)) this.openNext();
      this.onProgress?.(this.opened, this.entries.length);
      spent = engine.clock.now() - start;
      if (!this.reader && this.opened === this.entries.length) {
        this.finish(this.spentMs + spent);
        return;
      }
    } while (spent < this.budgetMs);
    this.spentMs += spent;
  }

  private openNext(): void {
    this.reader = null;
    const entry = this.entries[this.opened];
    if (!entry) return;
    this.opened++;
    const table = tables[entry.tableName];
    if (!isTable(table)) {
      console.debug(`配置文件没有解析函数，是否已弃用?\n${entry.tableName}`);
      return;
    }
    this.pack.pos = entry.start;
    try {
      this.reader = new TableReader(table, this.pack, entry.end);
    } catch (error) {
      // The others are worth having all the same.
      console.error(`${entry.tableName}: ${reasonOf(error)}`);
    }
  }

  private finish(spentMs: number): void {
    engine.timer.clear(this, this.tick);
    console.log(`配置文件解析完成,共耗时：${spentMs}ms,约${(spentMs / 1000).toFixed(2)}s`);
    this.pack = new ByteBuffer();
    this.setConfig(0, 0);
    setTablesLoaded(true);
    const { onFinished } = this;
    this.onProgress = this.onFinished = null;
    onFinished?.();
  }
}

/** Goes past a table's body, reading no more of it than the name. */
function readEntry(pack: ByteBuffer): Entry {
  const size = pack.readUint32();
  const end = pack.pos + size;
  if (size > pack.bytesAvailable) throw new RangeError(`${size} bytes wanted, ${pack.bytesAvailable} left`);
  const { tableName, start } = readHead(pack, end);
  pack.pos = end;
  return { tableName, start, end };
}

/** Packs may also hold what is no table. It has no name, and is passed over. */
function readHead(pack: ByteBuffer, end: number): Pick<Entry, 'tableName' | 'start'> {
  try {
    pack.readFloat64(); // When the table was made.
    const tableName = pack.readUTFString();
    if (pack.pos <= end) return { tableName, start: pack.pos };
  } catch (error) {
    if (!(error instanceof EndOfBufferError)) throw error;
  }
  return { tableName: '', start: end };
}
