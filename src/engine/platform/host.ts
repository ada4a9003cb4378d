import { BrowserAdapter } from './BrowserAdapter.ts';
import { HeadlessAdapter } from './HeadlessAdapter.ts';
import type { HostAdapter, HostFacts } from './HostAdapter.ts';
import type { NativeRuntime } from './NativeRuntime.ts';

/**
 * Where the client runs. The flags may be overwritten by whoever knows better, as a mini-game host's own system
 * report does.
 */
class Host implements HostFacts {
  adapter!: HostAdapter;
  native: NativeRuntime | null = null;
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
    this.use(typeof document === 'undefined' ? new HeadlessAdapter() : new BrowserAdapter());
  }

  /** Runs on the given host from now on. Pages and Node are told apart without it; mini-games name theirs first. */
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
