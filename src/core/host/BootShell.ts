import type { PageUser } from '../GlobalConfig.ts';

/**
 * The program that was on the page first: it knows what the hosting page has set and loads the other scripts. Both
 * scripts of the client ask it.
 */
export interface BootShell {
  isDebug(): boolean;
  isUserMode(): boolean;
  /** 1 asks for the wide layout on desktops. */
  getpctype(): number;
  isForceNoSdk(): boolean;
  getUpdateUrl(): string;
  getPlatName(): string;
  getCdnUrl(): string;
  getGameVersion(): string;
  getLibVersion(): string;
  getAppLibVersion(): string;
  getAppChildVersion(): string;
  getUserInfo(): { userdata?: PageUser } | null;
  getSdkInstance(): unknown;
  getJsonPhpParam(): unknown;
  getenableguide(): boolean;
  getDeviceCPID(): string;
  /** What the app's own bars take from the height of the screen. */
  getmatrixy(): number;
  /** Free values of the hosting page. */
  getVal(key: string): string | undefined;
  getLogUrl(): string;
  setLogUrl(address: string): void;
  /** The version parameters as text, where the shell itself has asked for them. */
  getXmlParam(): string | null;
  setXmlParam(text: string | null): void;
  /** A configuration pack to try instead of the released one. */
  getconfigurlTest(): string;
  getNextScriptlist(): string[];
  /** Things that pages and apps keep here, by name. */
  setglobalobj(key: string, value: unknown): void;
  /** Lets the page's own loading view creep on, or stops it. */
  enableTimer(isOn: boolean): void;
  /** Loads scripts and runs them, one after the other, taking each off the list. Those that failed are left on it. */
  userMode(scripts: string[], onEnd?: () => void): void;
}

declare global {
  var BootShell: BootShell | undefined;
  var LOCAL_DEBUG: unknown;
}

/** In the device's storage: a player has arrived in the game here. The client sets it and the shell reads it. */
export const finishKey = 'PhpStatUtil_finishStat';

/** A setting that the hosting page or package brings; empty for none. */
export function setting(key: string): string {
  return globalThis.BootShell?.getVal(key) ?? '';
}

/** Secure pages and mini-games may only call secure addresses. */
export const overHttps = (address: string): string => address.replace(/^(?:http:)?\/\//, 'https://');

/** Whether the page starts the client in its own way, as pages for trying things out do. */
export function startsItself(): boolean {
  return (globalThis.LOCAL_DEBUG ?? null) !== null;
}
