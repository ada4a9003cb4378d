import { GlobalConfig } from '#core/GlobalConfig';
import { customSomeThing, minigameinit, ParamSyn, SynParamByXml } from '#core/host/hostParameters';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import { SentryUtils } from '#core/log/SentryUtils';
import { PResManager } from '#core/PResManager';
import { PUrlConfig } from '#core/PUrlConfig';
import { EventType } from '#engine/core/EventType';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { LoadType, loader } from '#engine/io/Loader';
import { storage } from '#engine/io/Storage';
import { urls } from '#engine/io/urls';
import { XmlDocument } from '#engine/io/XmlDocument';
import { host } from '#engine/platform/host';
import { enterMiniGame } from '#engine/platform/miniGame/miniGameStage';
import { statistics } from '#engine/platform/statistics';
import { dialogs } from '#engine/ui/dialogs';
import { recallSilence } from '#modules/start/setting/silence';
import { miniGameHost } from '../miniGame/miniGameHost.ts';
import { PCommonBgFrame } from './PCommonBgFrame.ts';
import { PDataCenter } from './PDataCenter.ts';
import { PLoginDialog } from './PLoginDialog.ts';
import { PModuleCommand } from './PModuleCommand.ts';
import { Splash } from './Splash.ts';
import { updateServer } from './updateServer.ts';
import { applyVersionFile } from './versionFile.ts';

/** Makes a stage of the given size and lets it run. */
export type StageStart = (width: number, height: number) => Promise<unknown>;

const versionFile = { tries: 10, againMs: 6000 };
const parameters = { tries: 5, againMs: 1000, patientAgainMs: 10_000 };

/**
 * Starts the engine and brings the player to the login dialog: versions of all files, the operator's parameters, the
 * pictures of the login. The main script comes meanwhile and meets this one on the stage.
 */
export class PMain {
  private versionTries = 0;
  private parametersLeft = parameters.tries;
  private splash: Splash | null = null;

  async start(startStage: StageStart): Promise<void> {
    const game = miniGameHost();
    if (game) enterMiniGame(game.api, game.kind);
    const shell = globalThis.BootShell;
    if (shell) ParamSyn(shell);
    customSomeThing();
    // In mini-games the main script runs next, and asks for its first file before there is a stage.
    GlobalConfig.setCdnUrl();
    minigameinit();
    GlobalConfig.updateStage(host.browserWidth, host.browserHeight);
    await startStage(GlobalConfig.DeviceW, GlobalConfig.DeviceH);
    this.log('engininit');
    this.prepareStage();
    this.loadVer();
  }

  private prepareStage(): void {
    const { stage } = engine;
    GlobalConfig.updateScreenMode();
    stage.frameRate = 'mouse';
    loader.watch();
    recallSilence();
    dialogs.maskAlpha = GlobalConfig.isNormalPC ? 0.7 : 0.6;
    const { gamePackage } = host.adapter;
    if (gamePackage) gamePackage.keepsDownloads = true;
    if (GlobalConfig.IsDebug && !GlobalConfig.IsUserMode) statistics.show();
    stage.on(EventType.RESIZE, this, this.resize);
    stage.on(PModuleCommand.START_GAME, this, () => {
      PDataCenter.isBundleCanStartGame = true;
    });
  }

  private resize(): void {
    if (GlobalConfig.followWindow()) engine.stage.event(PModuleCommand.DEVICE_WH_CHANGE);
  }

  // ---- versions of files ----

  private loadVer(): void {
    this.versionTries++;
    // The list itself never comes from a cache.
    urls.versions.set(PUrlConfig.VER_URL, String(engine.clock.now()));
    loader.load(PUrlConfig.VER_URL, Handler.create(this, this.OnVerLoaded), null, LoadType.BUFFER);
  }

  private OnVerLoaded(): void {
    const body = loader.getRes<ArrayBuffer>(PUrlConfig.VER_URL);
    if (!isApplied(body)) this.tryVersionsAgain();
    loader.clearRes(PUrlConfig.VER_URL);
    if (this.versionTries > 1) return;
    this.CheckVersionPHP();
    // The page's start object has done its part.
    globalThis.BootShell?.setglobalobj('main', null);
    this.log('vernext');
  }

  private tryVersionsAgain(): void {
    if (this.versionTries < versionFile.tries) {
      engine.timer.once(versionFile.againMs, this, this.loadVer);
      return;
    }
    ConsoleUtils.log('-----------main.OnVerLoaded, ver load failed');
    SentryUtils.sendWarningMsg(
      `----------------------Main OnVerLoaded arraybuffer == null, VER_URL = ${PUrlConfig.VER_URL}`,
    );
  }

  // ---- the operator's parameters ----

  private CheckVersionPHP(): void {
    storage.versionphp = null;
    updateServer.versionParameters(
      (text) => this.versionphpHandler(text),
      () => this.askAgain(),
    );
  }

  /**
   * A page has a button to start anew. Nothing else could wake a mini-game, or an app whose mask covers that button: they
   * go on asking.
   */
  private askAgain(): void {
    const isSoon = --this.parametersLeft > 0;
    if (!isSoon && !host.isMiniGame && !host.native) return;
    engine.timer.once(isSoon ? parameters.againMs : parameters.patientAgainMs, this, this.CheckVersionPHP);
  }

  private versionphpHandler(text: string): void {
    this.log('versionPHP');
    const document = new XmlDocument(text);
    if (document.error && !this.isOperatorsSlip(document)) {
      this.askAgain();
      return;
    }
    // The main script waits for it here.
    storage.versionphp = document;
    SynParamByXml(document);
    removeAppMask();
    this.splash = new Splash(hidePageView);
    PResManager.loadResBeforLogin(Handler.create(this, this.openLogin));
  }

  /** It isn't the line if it comes damaged again and again: the operator's slip keeps nobody out of the game. */
  private isOperatorsSlip(document: XmlDocument): boolean {
    return this.parametersLeft <= 1 && document.text('appsize') !== null;
  }

  private openLogin(): void {
    const dialog = new PLoginDialog();
    dialog.show();
    dialog.onOpen();
    engine.timer.once(1, null, hidePageView);
    if (!GlobalConfig.isYeGame) dialogs.addChild(new PCommonBgFrame());
    this.splash?.destroy();
    this.splash = null;
  }

  private log(step: string): void {
    ConsoleUtils.log(`${step} after ${engine.clock.now() - GlobalConfig.gameclientstarttime} ms`);
  }
}

function isApplied(body: ArrayBuffer | null): boolean {
  if (!body) return false;
  try {
    applyVersionFile(new Uint8Array(body));
    return true;
  } catch (error) {
    console.error('Version file: can not be read', error);
    return false;
  }
}

/** The app for iOS covers the client until it is told that there is something to see. */
function removeAppMask(): void {
  if (host.native?.os === 'ios') host.native.createClass('MergelSdkUtils').call('removeMaskView:', 'test');
}

/** The hosting page has shown something of its own until now. */
function hidePageView(): void {
  globalThis.BootShell?.enableTimer(false);
  globalThis.loadingView?.loading(100);
  if (typeof document === 'undefined') return;
  const progress = document.getElementById('progress');
  if (progress) progress.hidden = true;
  document.getElementById('bgimg')?.removeAttribute('src');
}
