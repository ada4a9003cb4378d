/**
 * What the shell of an installed app offers when it runs the client outside a browser. The shell puts it into
 * the global `nativeRuntime` before the client starts.
 */
export interface NativeRuntime {
  /** 'android' or 'ios'. */
  readonly os: string;
  readonly version: string;
  readonly appVersion: string;
  readonly appLocalVersion: string;
  readonly appLibVersion: string;
  readonly appChildVersion?: string;
  readonly deviceInfo: string;
  readonly deviceId?: string;
  readonly networkType: string;
  readonly memory: { readonly total: number; readonly used: number; readonly available: number };
  /** The parameters that came with the app. */
  readonly versionXml?: string;
  /** A class of the shell by its dotted name. */
  createClass(name: string): NativeClass;
  onNetworkChange(listener: (networkType: string) => void): void;
  /** The back button of Android. */
  onBack?(listener: () => void): void;
  exit(): void;
}

declare global {
  /** None in pages. */
  var nativeRuntime: NativeRuntime | undefined;
}

/** Methods of the shell are called by name, with texts. */
export interface NativeClass {
  call(method: string, ...args: unknown[]): string;
  /** For methods that answer later. */
  callWithBack(callback: (answer: string) => void, method: string, ...args: unknown[]): void;
}
