import { host } from '#engine/platform/host';
import type { NativeClass } from '#engine/platform/NativeRuntime';
import { GlobalConfig } from '../GlobalConfig.ts';
import { overHttps, setting } from '../host/BootShell.ts';
import { ConsoleUtils } from './ConsoleUtils.ts';
import { errorWithoutSecrets, withoutSecrets, withoutSecretValues } from './secrets.ts';

/** What a report says went wrong. */
export interface ReportEvent {
  title?: string;
  exception?: { values?: { value?: string }[] };
}

/** The client of the error-report service, which pages load before the game. It hears of uncaught errors by itself. */
interface ErrorReportClient {
  init(settings: object): void;
  setUser(user: Record<string, unknown>): void;
  setTag(name: string, value: unknown): void;
  captureMessage(text: string, level?: 'info'): void;
  captureException(error: unknown): void;
}

declare global {
  var errorReportClient: ErrorReportClient | undefined;
}

/** The role as platforms are told of it. */
export interface RoleRecord {
  type: unknown;
  account_name: string;
  server_id: number;
  server_name: string;
  role_id: number;
  role_name: string;
  role_level: number;
  vip_level: number;
  role_create_time: number;
  [more: string]: unknown;
}

const roleTags = [
  'server_id',
  'server_name',
  'role_id',
  'role_name',
  'role_level',
  'vip_level',
  'role_create_time',
  'game_version',
];

/** Devices without working sound fail again and again: one report of each is enough. */
const toldOnce = ['Unable to decode audio data', 'Failed to start the audio device'];

/**
 * The way to the error-report service: through the page's client, or through the app for Android. Mini-games report
 * nothing, and so do debug builds in pages.
 */
export class SentryUtils {
  private static isReady = false;
  private static androidApp: NativeClass | null = null;
  private static readonly told = new Set<string>();

  /** Feature code met something that shouldn't be, and carries on. */
  static sendWarningMsg(text: string): void {
    const warning = `-----warning-------${withoutSecrets(text)}`;
    if (host.native) SentryUtils.sendErrorMsgToNative(warning);
    else SentryUtils.client?.captureMessage(warning);
  }

  static sendInfo(text: string): void {
    SentryUtils.client?.captureMessage(withoutSecrets(text), 'info');
  }

  /** An error that nobody else tells the page's client of. */
  static sendError(error: unknown): void {
    SentryUtils.client?.captureException(
      error instanceof Error ? errorWithoutSecrets(error) : withoutSecrets(String(error)),
    );
  }

  /** Apps get the text from the last "TypeError" on: what stands before it is the page's. */
  static sendErrorMsgToNative(text: string): void {
    SentryUtils.android?.call('sendMsg', text.slice(Math.max(0, text.lastIndexOf('TypeError'))));
  }

  /** Later reports tell whose client it was. */
  static setSentryRoleInfo(role: RoleRecord): void {
    const { libVersion, gameVersionStr } = GlobalConfig;
    const game_version = `${libVersion || '0'}/${gameVersionStr || '0'}`;
    const record: RoleRecord = withoutSecretValues({ ...role, game_version });
    ConsoleUtils.log('SentryUtils role', role.type);
    SentryUtils.android?.call('setTagsAndroid', JSON.stringify(record));
    const { client } = SentryUtils;
    client?.setUser({ account_name: record.account_name, role_name: record.role_name });
    for (const tag of roleTags) client?.setTag(tag, record[tag]);
  }

  /** The page's client, looked up at each use, as pages may load it late. It is set up once. */
  private static get client(): ErrorReportClient | null {
    const client = globalThis.errorReportClient;
    if (!client || host.isMiniGame || host.native || GlobalConfig.IsDebug) return null;
    if (!SentryUtils.isReady) client.init(SentryUtils.settings);
    SentryUtils.isReady = true;
    return client;
  }

  private static get settings(): object {
    const address = setting('errorReportUrl');
    return {
      dsn: GlobalConfig.isHttps ? overHttps(address) : address,
      debug: GlobalConfig.IsDebug,
      release: '1.0',
      environment: GlobalConfig.PlatName || 't8_debug',
      attachStacktrace: true,
      maxBreadcrumbs: 5,
      sampleRate: 1,
      tracesSampleRate: 1,
      beforeSend: (event: ReportEvent) => (SentryUtils.isFilterError(event) ? null : withoutSecretValues(event)),
    };
  }

  private static get android(): NativeClass | null {
    const { native } = host;
    if (native?.os !== 'android') return null;
    if (!SentryUtils.androidApp) {
      SentryUtils.androidApp = native.createClass('m3.SentryUtils');
      const androidSentryDsn = setting('androidErrorReportUrl');
      SentryUtils.androidApp.call('initAndroidSentry', JSON.stringify({ androidSentryDsn }));
    }
    return SentryUtils.androidApp;
  }

  /** Whether the same has been told before and is not worth another report. */
  private static isFilterError(event: ReportEvent): boolean {
    const title = event.title ?? event.exception?.values?.[0]?.value ?? '';
    const known = toldOnce.find((text) => title.includes(text));
    if (!known) return false;
    const wasTold = SentryUtils.told.has(known);
    SentryUtils.told.add(known);
    return wasTold;
  }
}
