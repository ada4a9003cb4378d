/** Where the first touch is awaited. */
let page: Document | null = null;

/** Keeps the screen from going dark. Browsers allow it from the player's first touch on, and while the page is seen. */
export function keepScreenOn(): void {
  if (page === document || !navigator.wakeLock) return;
  page = document;
  const lock = () => {
    if (!document.hidden) navigator.wakeLock.request('screen').catch(() => {});
  };
  const begin = () => {
    lock();
    document.addEventListener('visibilitychange', lock);
  };
  // Taps on the stage make no clicks.
  document.addEventListener('pointerup', begin, { once: true });
}
