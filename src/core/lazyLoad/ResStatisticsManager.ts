import { loader } from '#engine/io/Loader';
import { host } from '#engine/platform/host';
import { GlobalConfig } from '../GlobalConfig.ts';
import { roleState } from '../roleState.ts';

/**
 * Notes in debug builds which files the client loads at which level of the role. Developers make the catalogues of
 * lazy loading from it.
 */
export class ResStatisticsManager {
  static readonly loadNumLevel_15 = new Set<string>();
  static readonly loadNumLevel_30 = new Set<string>();
  static readonly loadNumLevel_100 = new Set<string>();
  static readonly loadNumLevel_total = new Set<string>();
  private static isInstalled = false;

  /** Listens in on the loader. */
  static init(): void {
    if (!GlobalConfig.IsDebug || host.native || ResStatisticsManager.isInstalled) return;
    ResStatisticsManager.isInstalled = true;
    const load = loader.load;
    loader.load = (url, ...rest) => {
      for (const item of [url].flat()) ResStatisticsManager.saveUrl(typeof item === 'string' ? item : item.url);
      load.call(loader, url, ...rest);
    };
  }

  private static saveUrl(url: string): void {
    for (const file of filesOf(url)) {
      ResStatisticsManager.ofLevel(roleState.myLevel)?.add(file);
      ResStatisticsManager.loadNumLevel_total.add(file);
    }
  }

  private static ofLevel(level: number): Set<string> | null {
    if (level <= 16) return ResStatisticsManager.loadNumLevel_15;
    if (level <= 35) return ResStatisticsManager.loadNumLevel_30;
    return level <= 100 ? ResStatisticsManager.loadNumLevel_100 : null;
  }
}

/** The files behind a URL that are worth a place in a catalogue. */
export function filesOf(url: string): string[] {
  if (url.includes('/platform/')) return [];
  if (/^res\/(atlas\/|effects)/.test(url)) return [...new Set([url, url.replace('.atlas', '.png')])];
  if (url.endsWith('.sk')) return [url, url.replace('.sk', '.png')];
  if (url.startsWith('res/ui/') || url.includes('music/')) return [url];
  // Catalogues name sounds in one of their formats.
  return url.includes('/sounds_') ? [url.replace('sounds_mp3', 'sounds_ogg').replace('.mp3', '.ogg')] : [];
}
