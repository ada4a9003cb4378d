import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { urls } from '#engine/io/urls';
import { host } from '#engine/platform/host';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import { notch } from '#engine/ui/notch';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { changesWith } from './reading.ts';
import { design, stageSizeOf, windowStageSize } from './screenSize.ts';
import { appVersionAfter, appVersionValue, isValidIP, libVersionValue } from './util/versions.ts';

/** The account as the hosting page knows it. */
export interface PageUser {
  uid?: string;
  channel?: string;
  t?: string;
  sign?: string;
}

/**
 * Where the client runs, what the operator has switched on for it, and how large its screen is. The parameters of the
 * host fill it at start-up and at login; everyone reads it.
 */
export class GlobalConfig {
  // ---- The host ----

  static get isPC(): boolean {
    return host.isPC;
  }

  /** A page on a desktop. */
  static get isNormalPC(): boolean {
    return host.isPC && !host.native;
  }

  static get isAppAndroid(): boolean {
    return host.native?.os === 'android';
  }

  static get isAppIos(): boolean {
    return host.native?.os === 'ios';
  }

  static get isMiniGameAll(): boolean {
    return host.isMiniGame;
  }

  static get isHttps(): boolean {
    return globalThis.location?.protocol === 'https:';
  }

  /** The wide layout for desktops, which the hosting page asks for with the type 1. */
  static pageGameType = 0;
  static get isYeGame(): boolean {
    return GlobalConfig.pageGameType === 1 && host.isPC;
  }

  /** Wide windows have room for the bar of the main screen and a screen's title, side by side. */
  static get isRoomy(): boolean {
    return GlobalConfig.isYeGame && GlobalConfig.DeviceW >= 3 * GlobalConfig.DesignDeviceW;
  }

  static get isQQGame(): boolean {
    return GlobalConfig.PlatName.includes('qqzonegame') || ['developer', 'debug'].includes(GlobalConfig.PlatName);
  }

  /** Inside the web view of an app for iOS. */
  static Iswkwebview = false;

  static get isIos(): boolean {
    return GlobalConfig.isAppIos || GlobalConfig.Iswkwebview;
  }

  static get deviceName(): 'ios' | 'android' {
    return GlobalConfig.isIos ? 'ios' : 'android';
  }

  /** What the installed app tells of the device. */
  static UUID = '';
  static netStatus = '';
  static hardwareinfo = '';

  // ---- Platform, addresses and versions ----

  static PlatName = '';
  /** The platform whose servers and roles are listed, when it isn't the client's own. */
  static ManulPlatName = '';
  static IsSimu = false;
  private static simuPlatName = '';

  static get SimuPlatName(): string {
    return GlobalConfig.simuPlatName || GlobalConfig.PlatName;
  }

  static set SimuPlatName(name: string) {
    GlobalConfig.simuPlatName = name;
  }

  static UpdateUrl = '';
  static cdnURL = '';
  /** Where the agreements that players accept lie; empty for the page's own server. */
  static agreementUrl = '';
  static LogUrl = '';
  static device_cpid = '';
  static gameVersion = '';
  static libVersion = '';
  static applibVersion = '';
  static appChildVersion = '';
  /** Sent with the request for the servers. */
  static appsize = 0;
  /** The version endpoint's parameters have been taken over. */
  static hasVersionParameters = false;

  /** The last of four parts, which is the one that changes. */
  static get gameVersionStr(): string {
    const parts = GlobalConfig.gameVersion.split('.');
    return parts.length === 4 ? parts[3] : GlobalConfig.gameVersion;
  }

  // Versions as numbers, to be compared.

  static get libVersionIntStr(): string {
    return String(libVersionValue(GlobalConfig.libVersion));
  }

  static get applibVersionIntValue(): number {
    return appVersionValue(GlobalConfig.applibVersion);
  }

  static appIntValueByVer(version: string): number {
    return appVersionValue(version);
  }

  static getNextWiVerson(version: string, offset: number): string {
    return appVersionAfter(version, offset);
  }

  static isValidIP(text: string): boolean {
    return isValidIP(text);
  }

  /** Makes the content server the root of all resources. */
  static setCdnUrl(): void {
    if (!GlobalConfig.cdnURL) return;
    if (!GlobalConfig.cdnURL.endsWith('/')) GlobalConfig.cdnURL += '/';
    urls.root = GlobalConfig.cdnURL;
  }

  static tosetCdnUrl(url: string): void {
    if (!url) return;
    GlobalConfig.cdnURL = url;
    GlobalConfig.setCdnUrl();
  }

  /** Where the log is sent while somebody watches it from afar. */
  static getRemoteLogUrl(address: string): string {
    const isSecure = (GlobalConfig.isHttps || host.isWeixinMiniGame) && !GlobalConfig.IsDebug;
    return isSecure ? `wss://${address}/wsslog` : `ws://${address}:6791`;
  }

  // ---- The account and its server ----

  static sdkName = '';
  static mlAppId = '';
  /** The hosting page signs players in by itself. */
  static isForceNoSdk = false;
  static user: PageUser | null = null;
  static sdkInstance: unknown = null;
  static jsonPhpParam: unknown = null;
  static loginAccountType = 0;
  static server_maintain_str = '';
  static token = '';
  static wx_openId = '';
  static agent_name = '';
  static plotType = 0;

  static hasSdk(): boolean {
    const withoutSdk = ['debug', 'qudaoceshi', 'ios_qudaoceshi', 'test', 'all', 'wxtest'];
    return !GlobalConfig.isForceNoSdk && !withoutSdk.includes(GlobalConfig.PlatName);
  }

  static get userAccount(): string {
    return GlobalConfig.user?.uid ?? '';
  }

  static get channel(): string {
    return GlobalConfig.user?.channel ?? '';
  }

  /** Sent with the login request. */
  static get authExtParam(): string[] {
    const { user, sdkInstance } = GlobalConfig;
    return user && sdkInstance ? [user.t ?? '', user.sign ?? ''] : [];
  }

  static get isNewAccount(): boolean {
    return GlobalConfig.loginAccountType === 1;
  }

  // ---- Switches ----

  static IsDebug = false;
  /** Off: files are fetched anew at each start. */
  static IsUserMode = true;
  /** The new-player guide may run. */
  static enableGuide = true;
  /** Logs also in release builds. */
  static enableLog = false;
  /** The messages of the game server are logged, too. */
  static needMonitorSendR = false;
  static notice_pop = true;
  static privacy_pop = true;
  static login_bg_type = 0;
  static cfg_sdk_platform_desc_banhao = '';
  static cfg_sdk_platform_desc_desc = '';
  private static privacyChecked = false;
  private static uiSkinSet = '';
  private static idleVariant = 1;

  /** Once accepted, the agreement stays accepted. */
  static get privacy_checked(): boolean {
    return GlobalConfig.privacyChecked;
  }

  static set privacy_checked(isChecked: boolean) {
    GlobalConfig.privacyChecked ||= isChecked;
  }

  /** The variant of the common pictures. */
  static get common_ui(): string {
    return GlobalConfig.uiSkinSet;
  }

  static set common_ui(name: string) {
    GlobalConfig.uiSkinSet = name || GlobalConfig.uiSkinSet;
  }

  /** The variant of the idle screen and its pictures. */
  static get guajiindex(): number {
    return GlobalConfig.idleVariant || 0;
  }

  static set guajiindex(variant: number | string) {
    GlobalConfig.idleVariant = Number(variant);
  }

  // ---- Store reviews and recharging ----

  static reviewstatus = '';
  private static isInReview = false;

  /** A build that a store is reviewing: its loading screens show no progress. */
  static get isReviewStaus(): boolean {
    return GlobalConfig.reviewstatus !== '' && GlobalConfig.reviewstatus !== '0';
  }

  /** Hides what a store's review must not see. */
  static get is_ios_shenhe(): boolean {
    return GlobalConfig.isInReview && !GlobalConfig.IsDebug;
  }

  static set is_ios_shenhe(isInReview: boolean) {
    if (isInReview && host.isAndroid) return;
    GlobalConfig.isInReview = isInReview;
  }

  /** Recharging shows above this VIP level, and to others when this many ms have passed since the start. */
  static recharge_vip_limit = 0;
  static recharge_delay = 0;
  static gameclientstarttime = 0;
  private static isRechargeShown = true;

  static get showRecharge(): boolean {
    changesWith(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
    return GlobalConfig.isRechargeShown && !GlobalConfig.is_ios_shenhe;
  }

  static set showRecharge(isShown: boolean) {
    GlobalConfig.isRechargeShown = isShown;
  }

  static updateRechargeStatus(vipLevel: number): void {
    if (host.isAndroid) return;
    const runMs = engine.clock.now() - GlobalConfig.gameclientstarttime;
    if (vipLevel > GlobalConfig.recharge_vip_limit || runMs > GlobalConfig.recharge_delay) {
      GlobalConfig.checkRechargeShowStatus();
    } else {
      GlobalConfig.showRecharge = false;
    }
  }

  static checkRechargeShowStatus(): void {
    const wasShown = GlobalConfig.isRechargeShown;
    GlobalConfig.showRecharge = true;
    if (!wasShown) engine.stage.event(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  }

  // ---- While the game runs ----

  /** Frames per second, as the connection measures them. */
  static FPS = 60;
  /** The server's time in seconds. */
  static serverTime = 0;

  /** Whether anybody watches: animations and effects rest when not. Desktops go on while they draw fast enough. */
  static get onFocus(): boolean {
    return host.native !== null || engine.stage.isFocused || (host.isPC && GlobalConfig.FPS > 10);
  }

  // ---- The screen ----

  /** What scenes are laid out for. */
  static readonly DesignDeviceW: number = design.width;
  static readonly DesignDeviceH: number = design.height;
  /** The size of the stage. */
  static DeviceW: number = design.width;
  static DeviceH: number = design.height;
  /** How far dialogs and layers shrink where the design's height doesn't fit. */
  static uiScale = 1;
  /** How far the top moves down below a notch. */
  static get excursion_y(): number {
    return notch.height;
  }

  /** What the app's own bars take from the screen, in its pixels. */
  static heightOffset = 0;

  static setNotch(): void {
    notch.height = 50;
  }

  static updateScreenMode(): void {
    engine.stage.screenMode = GlobalConfig.isNormalPC ? 'horizontal' : 'vertical';
    GlobalConfig.scaleDialogs();
  }

  /** Finds the stage's size for a screen, given in its own pixels. */
  static updateStage(browserWidth: number, browserHeight: number): void {
    const { clientWidth, clientHeight } = host;
    const size = stageSizeOf({
      browserWidth,
      browserHeight: browserHeight - GlobalConfig.heightOffset,
      clientWidth,
      clientHeight,
      isDesktop: host.isPC && !host.isIPad,
      isNative: host.native !== null,
      isWide: GlobalConfig.isYeGame,
      notchHeight: notch.height,
    });
    GlobalConfig.DeviceW = size.width;
    GlobalConfig.DeviceH = size.height;
    GlobalConfig.uiScale = size.dialogScale ?? GlobalConfig.uiScale;
    GlobalConfig.scaleDialogs();
  }

  /** Fits the stage to a window that has changed. Apps never change theirs: false. */
  static followWindow(): boolean {
    if (host.native) return false;
    GlobalConfig.updateScreenMode();
    GlobalConfig.updateStage(host.browserWidth, host.browserHeight);
    // Open dialogs follow the stage's size by themselves.
    engine.stage.size(GlobalConfig.DeviceW, GlobalConfig.DeviceH);
    return true;
  }

  /** Another way to size the stage: by the window alone, and as large as that where the design has room in it. */
  static InitSize(): void {
    const { width, height } = windowStageSize(host);
    GlobalConfig.DeviceW = width;
    GlobalConfig.DeviceH = height;
    console.log(`InitSize: ${width} × ${height}`);
  }

  private static scaleDialogs(): void {
    // `updateStage` also runs before the stage is made, when there is no dialog layer yet.
    if (dialogs) dialogs.dialogScaleX = GlobalConfig.uiScale;
  }

  /** Centres a dialog's ground picture and makes it as wide as the design: what is beside it on tablets is covered. */
  static centerBackGroundImageForDialog(dialog: Sprite, image: Image): void {
    const { DesignDeviceW, DesignDeviceH, uiScale } = GlobalConfig;
    const { width: pictureWidth, height: pictureHeight = 0 } = image.texture ?? {};
    const isWholeScreen = dialog.height >= DesignDeviceH;
    let scale = DesignDeviceW / (pictureWidth || DesignDeviceW);
    if (GlobalConfig.isYeGame) scale = pictureWidth && pictureWidth >= DesignDeviceW ? 1 : 1.5;
    // The narrowest phones are higher than any ground.
    const isGround = isWholeScreen && pictureHeight * scale >= DesignDeviceH;
    if (isGround) scale = Math.max(scale, engine.stage.height / uiScale / pictureHeight);

    image.anchorX = image.anchorY = 0.5;
    // Whole screens may begin above or at the design's upper edge: their ground keeps to the middle of the stage.
    const middleOfStage = (engine.stage.height / 2 - dialog.y) / uiScale;
    image.pos(dialog.width / 2, isWholeScreen ? middleOfStage : dialog.height / 2);
    image.scale(scale, scale);
  }

  // ---- Scenes ----

  /** The name of a screen's help button. */
  static readonly HELP_BTN = 'helpbtn';
  /** Pictures that stand as files of their own, in no atlas. */
  static readonly unPackImagePath: readonly string[] = [];
}
