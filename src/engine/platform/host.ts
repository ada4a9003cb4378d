import { HeadlessAdapter } from './HeadlessAdapter.ts';
import type { HostAdapter, HostFacts } from './HostAdapter.ts';

/**
 * Where the client runs. The flags may be overwritten by whoever knows better, as a mini-game host's own system
 * report does.
 */
class Host implements HostFacts {
  adapter!: HostAdapter;
  isPC = false;
  isAndroid = false;
  isIOS = false;
  isIPad = false;
  isWeixinMiniGame = false;
  isQQMiniGame = false;
  isBaiduMiniGame = false;
  isIE = false;
  isQQBrowser = false;
  userAgent = '';

  constructor() {
    this.use(new HeadlessAdapter());
  }

  /** Runs on the given host from now on. */
  use(adapter: HostAdapter): void {
    this.adapter = adapter;
    Object.assign(this, adapter.facts);
  }

  get isMiniGame(): boolean {
    return this.isWeixinMiniGame || this.isBaiduMiniGame;
  }

  /** The window in the page's own pixels. */
  get clientWidth(): number {
    return this.adapter.screen.width;
  }

  get clientHeight(): number {
    return this.adapter.screen.height;
  }

  get pixelRatio(): number {
    return this.adapter.screen.pixelRatio;
  }

  /** The window in pixels of the screen. */
  get browserWidth(): number {
    return Math.round(this.clientWidth * this.pixelRatio);
  }

  get browserHeight(): number {
    return Math.round(this.clientHeight * this.pixelRatio);
  }
}

export const host = new Host();
