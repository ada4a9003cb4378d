/** The app has taken over when the page comes back later than this. */
const awayMs = 5000;
const iosPatienceMs = 25;
const androidPatienceMs = 500;

const isOn = (pattern: RegExp) => pattern.test(navigator.userAgent);

const goTo = (address: string) => {
  location.href = address;
};

export const isWeixin = (): boolean => isOn(/micromessenger/i);

export function openapk(downloadUrl: string): void {
  setTimeout(() => goTo(downloadUrl), androidPatienceMs);
}

/** Leads the player from a page into the installed app, or to its download where there is none. For hosting pages. */
export function openApp(iosScheme: string, iosDownload: string, androidScheme: string, androidDownload: string): void {
  // WeChat opens no apps: the page tells how to leave it.
  if (isWeixin()) showWeixinTip();
  if (isOn(/iphone|ipod|ipad/i)) {
    const start = Date.now();
    goTo(iosScheme);
    setTimeout(() => {
      if (Date.now() - start < awayMs) goTo(iosDownload);
      else window.close();
    }, iosPatienceMs);
  } else if (isOn(/android/i)) {
    goTo(androidScheme);
    openapk(androidDownload);
  }
}

function showWeixinTip(): void {
  const tip = document.querySelector<HTMLElement>('.weixin-tip');
  if (!tip) return;
  Object.assign(tip.style, { display: 'block', height: `${window.innerHeight}px` });
  tip.addEventListener('touchstart', () => tip.style.setProperty('display', 'none'), { once: true });
}
