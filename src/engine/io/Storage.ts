import { host } from '../platform/host.ts';
import type { XmlDocument } from './XmlDocument.ts';

/**
 * Texts kept on the device. Where the host refuses to store (full, forbidden), values last as long as the run
 * and callers notice nothing; the log says so once.
 */
export class Storage {
  /** The version parameters on their way from the preloader to the main script. In memory only. */
  versionphp: XmlDocument | null = null;
  /** What the host refused to store. */
  private readonly refused = new Map<string, string>();
  private warned = false;

  getItem(key: string): string | null {
    return this.refused.get(key) ?? this.attempt(`read "${key}"`, () => host.adapter.storage.getItem(key)) ?? null;
  }

  /** An absent value is stored as the text "null". */
  setItem(key: string, value: string | number | boolean | null | undefined): void {
    const text = String(value ?? null);
    // Kept before the attempt, dropped after it: the value is there whatever the host does.
    this.refused.set(key, text);
    this.attempt(`store "${key}"`, () => {
      host.adapter.storage.setItem(key, text);
      this.refused.delete(key);
    });
  }

  removeItem(key: string): void {
    this.refused.delete(key);
    this.attempt(`remove "${key}"`, () => host.adapter.storage.removeItem(key));
  }

  /** Null when there is nothing, or something else than JSON. */
  getJSON<T>(key: string): T | null {
    try {
      return JSON.parse(this.getItem(key) ?? 'null');
    } catch {
      console.warn(`Storage: "${key}" holds no JSON`);
      return null;
    }
  }

  setJSON(key: string, value: unknown): void {
    this.setItem(key, JSON.stringify(value));
  }

  private attempt<T>(what: string, run: () => T): T | undefined {
    try {
      return run();
    } catch (error) {
      if (!this.warned) console.warn(`Storage: the host refused to ${what}; values last until the client ends`, error);
      this.warned = true;
      return undefined;
    }
  }
}

export const storage = new Storage();
