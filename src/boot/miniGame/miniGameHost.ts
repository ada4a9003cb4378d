import type { MiniGameKind } from '#engine/platform/miniGame/MiniGameAdapter';
import type { MiniGameApi } from '#engine/platform/miniGame/MiniGameApi';

interface HostGlobals {
  wx?: MiniGameApi;
  /** Only in QQ, beside `wx`. */
  qq?: MiniGameApi;
  swan?: MiniGameApi;
  swanGlobal?: unknown;
}

/** The object through which a mini-game reaches everything; null in pages and apps. */
export function miniGameHost(): { api: MiniGameApi; kind: MiniGameKind } | null {
  const { wx, qq, swan, swanGlobal } = globalThis as HostGlobals;
  if (swan && swanGlobal) return { api: swan, kind: 'baidu' };
  // Pages inside WeChat have a `wx` as well, but it can do little.
  if (typeof document !== 'undefined' || !wx) return null;
  return { api: wx, kind: qq ? 'qq' : 'weixin' };
}
