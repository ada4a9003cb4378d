let isAsked = false;

/** Keeps the screen from going dark. Browsers allow it from the player's first touch on, and while the page is seen. */
export function keepScreenOn(): void {
  if (isAsked || !navigator.wakeLock) return;
  isAsked = true;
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
