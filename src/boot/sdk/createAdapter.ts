/*
 * Chooses the one adapter through which SdkManager reaches the platform. The kind of host decides
 * first: a native runtime wins over a web view, and the channel tables count only when neither is
 * there. Both tables are looked up by GlobalConfig.sdkName. SdkManager calls this while it is
 * being built, so the host and the configuration have to be settled before its instance is first
 * asked for.
 */
import { GlobalConfig } from '#core/GlobalConfig';
import { host } from '#engine/platform/host';
import { MiniSdkBaseAdapter } from './miniGame/MiniSdkBaseAdapter.ts';
import { MiniSdkCavorelAdapter } from './miniGame/MiniSdkCavorelAdapter.ts';
import { MiniSdkRintaAdapter } from './miniGame/MiniSdkRintaAdapter.ts';
import { MiniSdkVeskAdapter } from './miniGame/MiniSdkVeskAdapter.ts';
import { NativeAdapter } from './NativeAdapter.ts';
import type { SdkBaseAdapter } from './SdkBaseAdapter.ts';
import { ESdkName } from './sdkNames.ts';
import { WebViewAdapter } from './WebViewAdapter.ts';
import { H5SdkBaseAdapter } from './web/H5SdkBaseAdapter.ts';
import { H5SdkTolboAdapter } from './web/H5SdkTolboAdapter.ts';
import { H5SdkVeskAdapter } from './web/H5SdkVeskAdapter.ts';

type Channels = Readonly<Record<string, new () => SdkBaseAdapter>>;

const pages: Channels = {
  [ESdkName.tolboh5]: H5SdkTolboAdapter,
  [ESdkName.veskh5]: H5SdkVeskAdapter,
};

const miniGames: Channels = {
  [ESdkName.cavorelminigame]: MiniSdkCavorelAdapter,
  [ESdkName.veskwxminigame]: MiniSdkVeskAdapter,
  [ESdkName.rintawxminigame]: MiniSdkRintaAdapter,
};

/** The way to the platform that the client runs on, and to the channel that has brought the player. */
export function createAdapter(): SdkBaseAdapter {
  if (host.native) return new NativeAdapter(host.native);
  if (GlobalConfig.Iswkwebview) return new WebViewAdapter();
  // A channel without an entry gets the plain adapter of its kind of host, so the player can still
  // start.
  const Adapter = host.isMiniGame
    ? (miniGames[GlobalConfig.sdkName] ?? MiniSdkBaseAdapter)
    : (pages[GlobalConfig.sdkName] ?? H5SdkBaseAdapter);
  return new Adapter();
}
