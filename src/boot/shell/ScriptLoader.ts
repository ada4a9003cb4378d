import { md5 } from '#core/util/md5';
import type { BootProgress } from './BootProgress.ts';
import type { BootStatistics } from './BootStatistics.ts';
import type { ScriptAddresses } from './ScriptAddresses.ts';

const longestSilenceSeconds = 20;

/** Loads lists of scripts and runs them one after another: each may rely on all before it. */
export class ScriptLoader {
  private readonly addresses: ScriptAddresses;
  private readonly progress: BootProgress;
  private readonly statistics: BootStatistics;

  constructor(addresses: ScriptAddresses, progress: BootProgress, statistics: BootStatistics) {
    this.addresses = addresses;
    this.progress = progress;
    this.statistics = statistics;
  }

  /**
   * Takes the scripts off the list. One that can't be had doesn't keep the next one from coming; it is back on the list
   * in the end, for another try.
   */
  async load(urls: string[], callback?: ((...args: unknown[]) => void) | null, args: unknown[] = []): Promise<void> {
    if (urls.length === 0) return;
    const missing: string[] = [];
    for (let url = urls.shift(); url !== undefined; url = urls.shift()) {
      this.progress.nextJs(urls.length);
      if (!(await this.loadOne(this.addresses.replaceurl(url)))) missing.push(url);
    }
    urls.push(...missing);
    callback?.(...args);
  }

  /** Returns whether it has run. */
  private async loadOne(address: string): Promise<boolean> {
    this.statistics.reportStat(address, 'start');
    try {
      runScript(new TextDecoder().decode(await this.fetchChecked(address)), address);
      this.statistics.reportStat(address, 'finish');
      return true;
    } catch (error) {
      console.error(`${address} is not run: ${error}`);
      return false;
    }
  }

  /**
   * A second time where it fails, and then past the browser's cache: that would give out for ever what has come wrong, as
   * from a server that hasn't got the new release yet.
   */
  private fetchChecked(address: string): Promise<Uint8Array> {
    return this.fetchOnce(address, 'default').catch(() => this.fetchOnce(address, 'reload'));
  }

  private async fetchOnce(address: string, cache: RequestCache): Promise<Uint8Array> {
    const bytes = await fetchPatiently(address, () => this.progress.hear(), cache);
    if (this.addresses.checksFiles && !isAsBuilt(address, bytes)) throw new Error('its content is not what was built');
    return bytes;
  }
}

/** On a dead line a request may neither be answered nor refused: whoever hears nothing for so long gives up. */
async function fetchPatiently(
  address: string,
  onPiece: () => void,
  cache: RequestCache,
): Promise<Uint8Array<ArrayBuffer>> {
  const request = new AbortController();
  let quietSeconds = 0;
  // Counted in ticks: while a slow machine does something else, nothing can be heard.
  const watch = setInterval(() => {
    if (++quietSeconds === longestSilenceSeconds) request.abort(new Error('the line is dead'));
  }, 1000);
  try {
    const response = await fetch(address, { cache, signal: request.signal });
    if (!response.ok) throw new Error(`answer ${response.status}`);
    const pieces: Uint8Array<ArrayBuffer>[] = [];
    for (const reader = response.body!.getReader(); ; quietSeconds = 0) {
      const { done, value } = await reader.read();
      if (done) return new Uint8Array(await new Blob(pieces).arrayBuffer());
      pieces.push(value);
      onPiece();
    }
  } finally {
    clearInterval(watch);
  }
}

/** The build writes the digest of each script into its address: what was cut off or changed on its way must not run. */
function isAsBuilt(address: string, bytes: Uint8Array): boolean {
  const digest = /[?&]v=([\da-f]{32})$/.exec(address)?.[1];
  return !digest || digest === md5(bytes);
}

/** Runs it at once and completely. What it throws goes to the page, and the next script still comes. */
function runScript(code: string, address: string): void {
  const script = document.createElement('script');
  script.text = `${code}\n//# sourceURL=${address}`;
  document.head.append(script);
}
