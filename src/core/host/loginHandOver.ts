/**
 * What the preloader leaves for the main script. The two have their own copies of all classes, so it lies on the page.
 */
interface LoginHandOver {
  /** How far the preloader's loading bar has come, in percent. */
  progress: number;
  /** The tip below that bar, as markup. */
  tip: string;
  /** The player's age as the platform told it; 0 for unknown. */
  age: number;
  /** The operator watches the account from afar; the guide would be in the way there. */
  isWatched: boolean;
}

declare global {
  var handOver: LoginHandOver | undefined;
}

export function loginHandOver(): LoginHandOver {
  globalThis.handOver ??= { progress: 0, tip: '', age: 0, isWatched: false };
  return globalThis.handOver;
}
