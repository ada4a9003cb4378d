import { guarded, reasonOf } from '../core/faults.ts';
import type { Handler } from '../core/Handler.ts';
import { engine } from '../Engine.ts';
import { NoAnswer } from '../platform/NoAnswer.ts';
import type { Resource } from '../resource/Resource.ts';
import { type ContentType, contentType, typeByEnding } from './contentTypes.ts';

/** Kinds of file that the loader reads by itself; others are added with `registerContentType`. */
export const LoadType = {
  JSON: 'json',
  TEXT: 'text',
  BUFFER: 'buffer',
  XML: 'xml',
  IMAGE: 'image',
  ATLAS: 'atlas',
  SOUND: 'sound',
} as const;

/** The priorities of `load`: what the player looks at comes first, what he may look at later comes last. */
export const Priority = { First: 0, Usual: 1, Ahead: 2 } as const;

export interface LoadItem {
  url: string;
  /** Told from the file's ending when left out. */
  type?: string;
}

interface CacheEntry {
  content: unknown;
  typeName: string;
  type: ContentType;
  group: string | null;
  /** Somebody asked for it since it came. */
  used: boolean;
}

/** A file on its way, for everyone who asked for it meanwhile. */
interface Transfer {
  url: string;
  typeName: string;
  priority: number;
  cache: boolean;
  group: string | null;
  askedAt: number;
  /** When the transfer began; null while it waits in the queue. */
  begunAt: number | null;
  /** After so long the transfer counts as lost. */
  readonly patienceMs: number;
  /** How often the line has broken on the way. */
  breaks: number;
  readonly waiting: ((content: unknown) => void)[];
}

/** Each further try gets twice as long: the line may only be slow. */
const firstPatienceMs = 60_000;
const watchMs = 10_000;
/** When a broken line is tried again: phones are without one for a moment between two networks. */
const pausesMs = [500, 2000, 6000];

/** One call of `load`. */
interface Request {
  readonly isList: boolean;
  /** One place for each file; null until it has come. */
  readonly contents: unknown[];
  left: number;
  /** What has come must not be swept away while the rest is on its way. */
  readonly held: Resource[];
  readonly complete: Handler | null;
  readonly progress: Handler | null;
  /** The completion has run. */
  done: boolean;
}

/**
 * Fetches files of the content server and keeps them by their URL. What is on its way is fetched once, however
 * many ask for it. A file that can't be had leaves a line in the log and is tried again when asked for
 * again. If only the connection has broken, it is tried a few times more before.
 */
export class Loader {
  /** Browsers keep six lines to a server. One stays free, so that no script or sound waits for slow pictures. */
  maxTransfers = 5;
  /** Keeps a record of each transfer in `statistics`. */
  gathersStatistics = false;
  readonly statistics: { url: string; ms: number; loaded: boolean }[] = [];

  private readonly cache = new Map<string, CacheEntry>();
  private readonly transfers = new Map<string, Transfer>();
  /** Transfers that have not begun, the most urgent first. */
  private readonly queue: Transfer[] = [];
  private running = 0;

  /**
   * Loads one file or a list. `complete` runs once, when every file has come or failed, never within this call: with
   * the content or null for a single file, with whether all came for a list. `progress` gets a share from 0 to 1.
   * A lower priority number goes first. Decoding never holds up the frame, so `_useWorker` changes nothing.
   */
  load(
    url: string | readonly (string | LoadItem)[],
    complete: Handler | null = null,
    progress: Handler | null = null,
    type: string | null = null,
    priority: number = Priority.Usual,
    cache = true,
    group: string | null = null,
    ignoreCache = false,
    _useWorker = false,
  ): void {
    const isList = typeof url !== 'string';
    const items = isList ? url : [url];
    const contents = items.map(() => null);
    const request: Request = { isList, contents, left: items.length, held: [], complete, progress, done: false };
    // Called again and again, whatever it was made for.
    if (progress) progress.once = false;
    items.forEach((item, index) => {
      const { url, type: ownType = null } = typeof item === 'string' ? { url: item } : item;
      const typeName = ownType ?? type ?? typeByEnding(url);
      const arrived = (content: unknown) => {
        request.contents[index] = content;
        request.left--;
        this.hold(request, content, typeName);
        this.tellLater(request);
      };
      const cached = ignoreCache ? null : this.getRes(url);
      if (cached !== null) arrived(cached);
      else this.join({ url, typeName, priority, cache, group }, arrived);
    });
    if (items.length === 0) this.tellLater(request);
  }

  /**
   * From now on lost transfers are repeated by themselves. Otherwise a few of them would keep all other files waiting.
   */
  watch(): void {
    engine.timer.loop(watchMs, this, this.fetchLostAnew);
  }

  private fetchLostAnew(): void {
    for (const transfer of [...this.transfers.values()].filter(isLost)) this.join(transfer);
  }

  /** The cached content of a URL, or null. */
  getRes<Content = unknown>(url: string): Content | null {
    const entry = this.cache.get(url);
    if (!entry) return null;
    entry.used = true;
    return entry.content as Content;
  }

  /** Takes a file out of the cache. A picture that is shown goes on being shown. */
  clearRes(url: string): void {
    const entry = this.cache.get(url);
    if (!entry) return;
    this.cache.delete(url);
    entry.type.dropped?.(entry.content);
  }

  /** Whether anything is on its way. */
  get isLoading(): boolean {
    return this.transfers.size > 0;
  }

  /** What lies in the cache, sorted for the developers' report. */
  get maps(): Record<'groupMap' | 'loadedMap' | 'atlasMap' | 'textureMap' | 'preLoadedMap', Record<string, unknown>> {
    const entries = [...this.cache];
    const pick = (matches: (entry: CacheEntry) => boolean) =>
      Object.fromEntries(entries.filter(([, entry]) => matches(entry)).map(([url, entry]) => [url, entry.content]));
    const groups = new Set(entries.flatMap(([, entry]) => entry.group ?? []));
    return {
      groupMap: Object.fromEntries([...groups].map((group) => [group, pick((entry) => entry.group === group)])),
      loadedMap: pick(() => true),
      atlasMap: pick((entry) => entry.typeName === LoadType.ATLAS),
      textureMap: pick((entry) => entry.typeName === LoadType.IMAGE),
      preLoadedMap: pick((entry) => !entry.used),
    };
  }

  private join(
    wanted: Pick<Transfer, 'url' | 'typeName' | 'priority' | 'cache' | 'group'>,
    arrived: (content: unknown) => void = () => {},
  ): void {
    const underWay = this.transfers.get(wanted.url);
    if (underWay && !isLost(underWay)) {
      underWay.waiting.push(arrived);
      underWay.cache ||= wanted.cache;
      if (wanted.priority < underWay.priority) this.hurry(underWay, wanted.priority);
      return;
    }
    if (underWay) this.running--;
    const waiting = [...(underWay?.waiting.splice(0) ?? []), arrived];
    const patienceMs = underWay ? 2 * underWay.patienceMs : firstPatienceMs;
    const transfer: Transfer = {
      ...wanted,
      askedAt: engine.clock.now(),
      begunAt: null,
      patienceMs,
      breaks: 0,
      waiting,
    };
    this.transfers.set(wanted.url, transfer);
    this.enqueue(transfer);
    this.startNext();
  }

  private enqueue(transfer: Transfer): void {
    // From the end: most belong there, and the queue may be long.
    const before = this.queue.findLastIndex((other) => other.priority <= transfer.priority);
    this.queue.splice(before + 1, 0, transfer);
  }

  /** Somebody needs the file sooner than whoever asked first. */
  private hurry(transfer: Transfer, priority: number): void {
    transfer.priority = priority;
    const place = this.queue.indexOf(transfer);
    if (place < 0) return;
    this.queue.splice(place, 1);
    this.enqueue(transfer);
  }

  private startNext(): void {
    while (this.running < this.maxTransfers && this.queue.length > 0) {
      this.running++;
      this.run(this.queue.shift()!);
    }
  }

  private async run(transfer: Transfer): Promise<void> {
    const { url, typeName, waiting } = transfer;
    transfer.begunAt = engine.clock.now();
    let content: unknown = null;
    try {
      const type = contentType(typeName);
      content = await type.read(url);
      if (transfer.cache) this.keep(transfer, type, content);
    } catch (error) {
      if (error instanceof NoAnswer && this.tryLater(transfer)) return;
      console.warn(`Loader: "${url}" can't be loaded: ${reasonOf(error)}`);
    }
    const latest = this.transfers.get(url);
    if (latest !== transfer) {
      // This transfer counted as lost, and another one was begun. If its file has come after all, whoever waits for the
      // other one gets it now.
      if (content !== null) for (const arrived of latest?.waiting.splice(0) ?? []) arrived(content);
      return;
    }
    this.running--;
    this.transfers.delete(url);
    if (this.gathersStatistics) {
      this.statistics.push({ url, ms: engine.clock.now() - transfer.askedAt, loaded: content !== null });
    }
    for (const arrived of waiting) arrived(content);
    this.startNext();
  }

  /** Leaves its turn to others meanwhile: some addresses never answer. False when it has been tried often enough. */
  private tryLater(transfer: Transfer): boolean {
    const pauseMs = pausesMs[transfer.breaks++];
    if (pauseMs === undefined || this.transfers.get(transfer.url) !== transfer) return false;
    transfer.begunAt = null;
    this.running--;
    engine.timer.once(pauseMs, transfer, () => {
      this.enqueue(transfer);
      this.startNext();
    });
    this.startNext();
    return true;
  }

  private keep({ url, typeName, group }: Transfer, type: ContentType, content: unknown): void {
    this.clearRes(url);
    const entry = { content, typeName, type, group, used: false };
    this.cache.set(url, entry);
    type.kept?.(content);
    const resource = type.resource?.(content);
    if (!resource) return;
    resource.uncache = () => {
      if (this.cache.get(url) === entry) this.clearRes(url);
    };
  }

  private hold({ held }: Request, content: unknown, typeName: string): void {
    const resource = content === null ? null : contentType(typeName).resource?.(content);
    if (!resource) return;
    resource.addReference();
    held.push(resource);
  }

  /** At the end of the frame, in the order of arrival: never within the call that asked. */
  private tellLater(request: Request): void {
    engine.later.queue(this, this.tell, [request]);
  }

  private tell(request: Request): void {
    if (request.done) return;
    const { contents, left, complete, progress, isList } = request;
    request.done = left === 0;
    if (progress) guarded(() => progress.runWith(request.done ? 1 : 1 - left / contents.length));
    if (!request.done) return;
    const answer = isList ? contents.every((content) => content !== null) : contents[0];
    // In a list of its own: a list as content would be spread into arguments.
    if (complete) guarded(() => complete.runWith([answer]));
    for (const resource of request.held) resource.removeReference();
  }
}

const isLost = ({ begunAt, patienceMs }: Transfer) => begunAt !== null && engine.clock.now() > begunAt + patienceMs;

export const loader = new Loader();
