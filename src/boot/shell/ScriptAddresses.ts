import { overHttps } from '#core/host/BootShell';
import { XmlDocument } from '#engine/io/XmlDocument';
import type { NativeRuntime } from '#engine/platform/NativeRuntime';

/** A parameter that came with the app for iOS. A damaged document counts as none. */
export function nativeParameter(native: NativeRuntime, name: string): string {
  const document = new XmlDocument(native.versionXml ?? '');
  return document.error ? '' : (document.text(name) ?? '');
}

const notchedPhones: readonly string[] = [
  ...['iPhone10,3', 'iPhone10,6', 'iPhone11,2', 'iPhone11,4', 'iPhone11,6', 'iPhone11,8'],
  ...['iPhone12,1', 'iPhone12,3', 'iPhone12,5'],
];
/** What the status bar of these phones takes from the height of the screen. */
const notchHeight = 100;

/** Turns the entries of script lists into addresses of the content server. */
export class ScriptAddresses {
  private cdnUrl: string;
  private absUrl = '';
  private isNewest = false;
  /** The app has been asked where its files lie. */
  isAppAsked = false;
  private readonly setTopOffset: (pixels: number) => void;

  constructor(contentUrl: string, setTopOffset: (pixels: number) => void) {
    this.cdnUrl = contentUrl;
    this.setTopOffset = setTopOffset;
  }

  getCdnUrl(): string {
    return this.newest(this.cdnUrl);
  }

  /** Apps name a folder within the one that is meant. */
  setCdnUrl(url: string): void {
    const appFolder = url.indexOf('/appres');
    this.cdnUrl = appFolder > 0 ? url.slice(0, appFolder + 1) : url;
  }

  getAbsUrl(): string {
    return this.newest(this.absUrl);
  }

  setAbsUrl(url: string): void {
    this.absUrl = url;
  }

  /** Takes everything from the newest copy of the release: files may differ from what the release knows. */
  setNewEst(isNewest: boolean): void {
    this.isNewest = isNewest;
  }

  get checksFiles(): boolean {
    return !this.isNewest;
  }

  private newest(url: string): string {
    const folder = url.lastIndexOf('/bin');
    return this.isNewest && folder >= 0 ? `${url.slice(0, folder)}/newest/bin/` : url;
  }

  replaceurl(url: string): string {
    const native = globalThis.nativeRuntime;
    if (native && !this.isAppAsked) this.askApp(native);
    const address = (this.getCdnUrl() || this.getAbsUrl()) + url;
    // Apps keep versions of their own.
    if (native) return withoutVersion(address);
    // Secure pages may load nothing over an open line.
    return globalThis.location?.protocol === 'https:' ? overHttps(address) : address;
  }

  private askApp(native: NativeRuntime): void {
    this.isAppAsked = true;
    if (native.os === 'android') {
      this.setCdnUrl(native.createClass('m3.AutoUpdate').call('getProperty', 'cdnurl') ?? '');
      return;
    }
    if (notchedPhones.includes(deviceName(native))) this.setTopOffset(notchHeight);
    const url = nativeParameter(native, 'cdnurl');
    if (url) this.setCdnUrl(url);
  }
}

function withoutVersion(address: string): string {
  const end = address.indexOf('?v=');
  return end > 0 ? address.slice(0, end) : address;
}

function deviceName({ deviceInfo }: NativeRuntime): string {
  try {
    return JSON.parse(deviceInfo).devicename ?? '';
  } catch {
    return '';
  }
}
