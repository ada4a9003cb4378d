import type { HostFacts } from './HostAdapter.ts';

/** What a browser's description of itself tells. */
export function factsOf(userAgent: string, touchPoints: number): HostFacts {
  const has = (words: RegExp) => words.test(userAgent);
  // Tablets by that maker call themselves desktops since 2019, but no desktop of theirs has a touch screen.
  const isIPad = has(/iPad/) || (has(/Macintosh/) && touchPoints > 1);
  const isIOS = isIPad || has(/iPhone|iPod/);
  const isAndroid = has(/Android|Adr/);
  return {
    native: null,
    isPC: !isIOS && !isAndroid && !has(/Mobile|Windows Phone/),
    isAndroid,
    isIOS,
    isIPad,
    isWeixinMiniGame: false,
    isQQMiniGame: false,
    isBaiduMiniGame: false,
    isIE: has(/MSIE|Trident/),
    isQQBrowser: has(/QQBrowser/),
    userAgent,
  };
}
