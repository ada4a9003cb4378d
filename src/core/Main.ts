import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { storage } from '#engine/io/Storage';
import { urls } from '#engine/io/urls';
import type { XmlDocument } from '#engine/io/XmlDocument';
import { host } from '#engine/platform/host';
import { scenes } from '#engine/scene/buildScene';
import type { ScenePack } from '#engine/scene/description';
import { BaseController } from './BaseController.ts';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { DispatchManager } from './DispatchManager.ts';
import { GameStart } from './GameStart.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { customSomeThing, ParamSyn, SynParamByXml } from './host/hostParameters.ts';
import { LayerManager } from './LayerManager.ts';
import { loadScriptsAhead } from './lateDialogs.ts';
import { ResLazyLoadManager } from './lazyLoad/ResLazyLoadManager.ts';
import { ResStatisticsManager } from './lazyLoad/ResStatisticsManager.ts';
import { LogManager } from './log/LogManager.ts';
import { type ControllerClass, ModuleController } from './ModuleController.ts';
import { Connection } from './net/Connection.ts';
import { ResManager } from './ResManager.ts';
import { SceneManager } from './SceneManager.ts';
import { UrlConfig } from './UrlConfig.ts';
import { PoolUtil } from './util/PoolUtil.ts';

/**
 * Starts the client. It waits for two things that come in any order: the version parameters, which the preloader leaves
 * in `storage.versionphp`, and the scenes of all screens. With the second one everything starts, in a fixed order.
 */
export class Main {
  private isVersionPhpLoaded = false;
  private isUiLoaded = false;
  /** At first the start: the player may have looked elsewhere before. */
  private hiddenSince = Date.now();
  private readonly controllers: () => readonly ControllerClass[];

  /** The controllers are asked for when the configuration is there: some exist on some platforms only. */
  constructor(controllers: () => readonly ControllerClass[]) {
    this.controllers = controllers;
    engine.timer.loop(100, this, this.onVersionPhpLoaded);
    loader.watch();
    this.loadUi();
  }

  private onVersionPhpLoaded(): void {
    const document = storage.versionphp;
    if (!document) return;
    storage.versionphp = null;
    engine.timer.clear(this, this.onVersionPhpLoaded);
    enginInit(document);
    this.isVersionPhpLoaded = true;
    this.startWhenReady();
  }

  private loadUi(): void {
    ResManager.loadUIJson(this, this.uiLoaded);
  }

  private uiLoaded(pack: ScenePack | null): void {
    if (!pack) {
      // No screen can be built without it. The browser may have kept a damaged one: this address is new to it.
      urls.versions.set(UrlConfig.UI_URL, String(engine.clock.now()));
      engine.timer.once(ResManager.RETRY_DELAY, this, this.loadUi);
      return;
    }
    scenes.install(pack);
    this.isUiLoaded = true;
    this.startWhenReady();
  }

  private startWhenReady(): void {
    if (!this.isVersionPhpLoaded || !this.isUiLoaded) return;
    this.afterInit();
    host.adapter.keepScreenOn?.();
    GameStart.onStartGame();
    ResManager.loadConfig();
  }

  private afterInit(): void {
    LogManager.init();
    ResStatisticsManager.init();
    LayerManager.init();
    BaseController.init();
    ModuleController.init(this.controllers());
    // After the controllers: a panel's music gives way to the main screen's, so it has to be asked for before.
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_SYSTEM_ADD);
    SceneManager.init();
    ResLazyLoadManager.init();
    loadScriptsAhead();
    PoolUtil.init();
    GameStart.init();
    engine.stage.frameRate = 'mouse';
    engine.stage.on(EventType.RESIZE, this, this.resize);
    engine.stage.on(EventType.VISIBILITY_CHANGE, this, this.visibilityChanged);
  }

  private resize(): void {
    if (GlobalConfig.followWindow()) DispatchManager.dispatchEvent(ModuleCommand.DEVICE_WH_CHANGE);
  }

  /**
   * Phones put a hidden client to sleep, and the engine's clock with it: only the system's tells for how long. On desktops
   * the heartbeat goes on and tells how the line is.
   */
  private visibilityChanged(): void {
    const now = Date.now();
    if (!engine.stage.isVisibility) this.hiddenSince = now;
    else if (!host.isPC) Connection.instance.ChecekConnectIsOn(now, this.hiddenSince);
  }
}

/** Fills the configuration. The operator's parameters come last, after what page and app say. */
function enginInit(document: XmlDocument): void {
  if (globalThis.BootShell) ParamSyn(globalThis.BootShell);
  customSomeThing();
  GlobalConfig.updateStage(host.browserWidth, host.browserHeight);
  SynParamByXml(document);
}
