import { engine } from '#engine/Engine';
import { urls } from '#engine/io/urls';
import { XmlDocument } from '#engine/io/XmlDocument';
import { host } from '#engine/platform/host';
import { GlobalConfig } from '../GlobalConfig.ts';
import { PUrlConfig } from '../PUrlConfig.ts';
import { hasNotch } from '../screenSize.ts';
import { readAndroidApp, readIosApp, readWebViewApp } from './appParameters.ts';
import { type BootShell, overHttps } from './BootShell.ts';
import { loginHandOver } from './loginHandOver.ts';
import { applyDocument, type ParameterName } from './parameters.ts';

/** What pages and apps leave for the client to find. */
interface PageGlobals {
  KbMlSdk?: { sdk_name?: string };
  iosjsoninfo?: string;
}

const page = globalThis as PageGlobals;

/**
 * Fills the global configuration: first from what the hosting page has set, then from what an installed app or a
 * mini-game host says. The later source wins. All of them stay as they are: both scripts of the client read them, each
 * for a configuration of its own.
 */
export function ParamSyn(shell: BootShell): void {
  readShell(shell);
  nativeAppParamSyn(shell);
  registerExit();
  checkTop();
}

function readShell(shell: BootShell): void {
  GlobalConfig.gameclientstarttime = engine.clock.now();
  GlobalConfig.IsUserMode = shell.isUserMode();
  GlobalConfig.IsDebug = shell.isDebug();
  GlobalConfig.pageGameType = shell.getpctype();
  GlobalConfig.isForceNoSdk = shell.isForceNoSdk();
  GlobalConfig.UpdateUrl = updateServer(shell);
  GlobalConfig.PlatName = shell.getPlatName() || PUrlConfig.DEFAUL_PLATFORM;
  GlobalConfig.LogUrl = shell.getLogUrl();
  GlobalConfig.gameVersion = wholeVersion(shell.getGameVersion());
  GlobalConfig.libVersion = shell.getLibVersion();
  GlobalConfig.applibVersion = shell.getAppLibVersion();
  GlobalConfig.appChildVersion = shell.getAppChildVersion();
  GlobalConfig.user = shell.getUserInfo()?.userdata ?? null;
  GlobalConfig.sdkInstance = shell.getSdkInstance();
  GlobalConfig.jsonPhpParam = shell.getJsonPhpParam();
  GlobalConfig.guajiindex = Number(shell.getVal('guajiindex')) || 1;
  GlobalConfig.common_ui = shell.getVal('common_ui') ?? '';
  GlobalConfig.sdkName = page.KbMlSdk?.sdk_name || (shell.getVal('miniSdkName') ?? '');
  GlobalConfig.mlAppId = shell.getVal('mlAppId') ?? '';
  GlobalConfig.cdnURL = shell.getCdnUrl();
  GlobalConfig.agreementUrl = shell.getVal('agreementUrl') ?? '';
  GlobalConfig.enableGuide &&= shell.getenableguide();
  GlobalConfig.device_cpid = shell.getDeviceCPID();
  GlobalConfig.heightOffset = shell.getmatrixy();
}

function updateServer(shell: BootShell): string {
  const address = shell.getUpdateUrl();
  const isUsable = address !== '' && (!GlobalConfig.IsDebug || address.includes('https'));
  return isUsable ? address : PUrlConfig.DEFAUL_UPDATE_URL;
}

/** Builds count on in one number; the rest of the version stays. */
function wholeVersion(version: string): string {
  return version === '' || version.includes('.') ? version : `1.0.0.${version}`;
}

/** Asks the host itself, whichever it is. */
function nativeAppParamSyn(shell: BootShell): void {
  const { native } = host;
  native?.onNetworkChange((type) => {
    GlobalConfig.netStatus = type;
  });
  if (native?.os === 'android') readAndroidApp(native);
  else if (native) readIosApp(native);
  else if (page.iosjsoninfo) readWebViewApp(page.iosjsoninfo);
  else readShellDocument(shell);
}

const miniGameNames: readonly ParameterName[] = [
  'serverinfo',
  'cdnurl',
  'gameplatform',
  'simu_serverlists',
  'reviewstatus',
  'appsize',
  'wiversion',
  'issimu',
];

/** Mini-games get their version parameters before the client starts, and their addresses with them. */
function readShellDocument(shell: BootShell): void {
  const text = shell.getXmlParam();
  if (!text) return;
  const document = new XmlDocument(text);
  SynParamByXml(document);
  if (!host.isMiniGame) return;
  applyDocument(miniGameNames, document);
  GlobalConfig.UpdateUrl = overHttps(GlobalConfig.UpdateUrl);
  GlobalConfig.cdnURL = overHttps(GlobalConfig.cdnURL);
  GlobalConfig.agreementUrl = overHttps(GlobalConfig.agreementUrl);
}

const versionNames: readonly ParameterName[] = [
  'appsize',
  'guajiindex',
  'common_ui',
  'privacy_checked',
  'cfg_sdk_platform_desc_banhao',
  'cfg_sdk_platform_desc_desc',
  'notice_pop',
  'privacy_pop',
  'login_bg_type',
];

/** Takes over what the operator has set for this platform and version. Only the first document counts. */
export function SynParamByXml(document: XmlDocument): void {
  if (GlobalConfig.hasVersionParameters) return;
  GlobalConfig.hasVersionParameters = true;
  if (document.error) console.error(`The version parameters are damaged: ${document.error}`);
  applyDocument(versionNames, document);
}

/** The back button of Android asks whether to leave; mini-game hosts know better than their browser what they run on. */
function registerExit(): void {
  const { native } = host;
  native?.onBack?.(() => native.createClass('m3.MainActivity').call('openExitDialog'));
  const report = host.adapter.systemReport;
  if (!report) return;
  host.isAndroid = report.platform === 'android';
  host.isIOS = !host.isAndroid;
}

/** Screens move their tops down below a notch. */
function checkTop(): void {
  const report = host.adapter.systemReport;
  if (report !== undefined && hasNotch(report)) GlobalConfig.setNotch();
}

/** Debug builds fetch every file anew, once in each run. */
export function customSomeThing(): void {
  if (!GlobalConfig.IsDebug || host.native || host.isWeixinMiniGame) return;
  const format = urls.customFormat;
  urls.customFormat = (path) => {
    const isStamped = urls.versions.has(path) || path.includes('?v=');
    if (path.startsWith('res') && !isStamped) urls.versions.set(path, String(engine.clock.now()));
    return format(path);
  };
}

/** The operator watches some accounts from afar. */
export function checkLogUrl(account: string): void {
  const text = globalThis.BootShell?.getXmlParam();
  if (!text) return;
  const document = new XmlDocument(text);
  const address = document.text('logip') ?? '';
  const accounts = (document.text('accounts') ?? '').split(',').map((name) => name.trim());
  const isWatched = address !== '' && accounts.includes(account);
  // The player may have signed in with another one before.
  loginHandOver().isWatched = isWatched;
  if (isWatched) globalThis.BootShell?.setLogUrl(address);
}

/** In mini-games these files are read from the package. */
export function minigameinit(): void {
  const { gamePackage } = host.adapter;
  if (gamePackage) gamePackage.files = [gamePackage.nativeFolder, 'wxlocal', PUrlConfig.UI_URL, PUrlConfig.WAITING_URL];
}

export function minigamereset(): void {
  const { gamePackage } = host.adapter;
  if (gamePackage) gamePackage.files = [];
}
