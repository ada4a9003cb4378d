import { ConfigManager } from '#core/config/ConfigManager';
import { ConfigParseManager } from '#core/config/ConfigParseManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { WideLayout } from '#core/GameDialog';
import { GlobalConfig } from '#core/GlobalConfig';
import { loginHandOver } from '#core/host/loginHandOver';
import { PhpStatUtil } from '#core/log/PhpStatUtil';
import { PResManager } from '#core/PResManager';
import { PUrlConfig } from '#core/PUrlConfig';
import { ResManager } from '#core/ResManager';
import { roleState } from '#core/roleState';
import { SceneManager } from '#core/SceneManager';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { LoginController } from '../login/LoginController.ts';
import { LoadingDataCenter } from './LoadingDataCenter.ts';
import { LoadingScreen } from './LoadingScreen.ts';

/** Percentage points of each part; the preloader's bar has brought the rest. */
const weight = { pictures: 20, warmUp: 20, tables: 20 } as const;

/** A waiting player sees the bar move at least this often and this far, as long as it is below one half. */
const nudge = { afterMs: 300, by: 0.02 } as const;

/**
 * Covers the way into the game, and sets its pace: it logs in as soon as the tables are read, and builds the main screen
 * when the bar is full and the server has let a role in.
 */
export class LoadingDialog extends LoadingScreen {
  static override readonly wideLayout: WideLayout = { hasSides: false, coversStage: true };

  /** Whether the login has been sent in this run, and whether a role has come. */
  private static logined = false;
  private static loginsuccess = false;

  private loaded = { pictures: 0, tables: 0 };
  private lastNudge = 0;

  protected override initData(): void {
    super.initData();
    // What loads now isn't shown yet, and must stay.
    SceneManager.ENABLE_FREE = false;
    this.panelBgURL = PUrlConfig.LOADING_BG_URL;
  }

  protected override initUI(): void {
    super.initUI();
    this.logoImg.skin = PUrlConfig.GAME_LOGO_URL;
    const rider = this.ShowEffect('loading_guanyu', this.valueBox, true, 0, -30);
    if (rider) this.bar.SetEffect(rider);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.FIRST_LOGIN_SUCCESS, this, () => {
      LoadingDialog.loginsuccess = true;
    });
    // A new player names the role meanwhile, in a dialog that would lie below this one.
    this.addEventListener(ModuleCommand.OPEN_CREATE_PLAYER_DIALOG, this, () => this.SuperzOrder(0));
  }

  override onOpen(): void {
    const { progress, tip } = loginHandOver();
    this.showProgress(progress / 100);
    // It stays until the tables have brought others.
    this.tipsTxt.innerHTML = tip;
    ResManager.loadResEnterGameNeed(
      Handler.create(this, this.onPicturesLoaded),
      Handler.create(
        this,
        (share: number) => {
          this.loaded.pictures = Math.max(this.loaded.pictures, 0.9 * share * weight.pictures);
        },
        null,
        false,
      ),
    );
    this.timer.frameLoop(1, this, this.onFrame);
    this.showTips();
    this.dispatchEvent(ModuleCommand.CLOSE_LOGIN_DIALOG);
    ConfigParseManager.instance.setConfig(20, GlobalConfig.isNormalPC ? 2000 : 500);
    this.bar.visible = !GlobalConfig.isReviewStaus;
  }

  private onPicturesLoaded(): void {
    this.loaded.pictures = weight.pictures;
  }

  protected get target(): number {
    return PResManager.maxProgressBar + weight.warmUp + this.loaded.pictures + this.loaded.tables;
  }

  private onFrame(): void {
    this.loaded.tables = ConfigManager.success ? weight.tables : ConfigParseManager.instance.pecent * weight.tables;
    const isFull = this.target >= 100;
    const step = isFull ? 1 - this.bar.value : this.nudged(this.stepOfFrame());
    if (step > 0) this.showProgress(this.bar.value + step);
    this.logInWhenReady();
    if (!isFull || !LoadingDialog.logined) return;
    this.timer.clear(this, this.onFrame);
    this.timer.loop(30, this, this.enterWhenLetIn);
  }

  private nudged(step: number): number {
    const now = engine.clock.frameTime;
    this.lastNudge ||= now;
    const waited = now - this.lastNudge;
    const isSlow = step >= 0 && this.bar.value < 0.5 && step <= nudge.by / 2 && waited > nudge.afterMs;
    if (!isSlow) {
      if (step >= nudge.by) this.lastNudge = now;
      return step;
    }
    this.lastNudge = now;
    const room = this.target / 100 - this.bar.value;
    return Math.min((nudge.by * waited) / nudge.afterMs, room, this.maxStep);
  }

  private logInWhenReady(): void {
    if (LoadingDialog.logined || !ConfigManager.success) return;
    LoadingDialog.logined = true;
    PhpStatUtil.reg2Login('start_login');
    LoginController.Login(roleState.loginaccount, roleState.loginserverid);
  }

  private enterWhenLetIn(): void {
    const { instance: loading } = LoadingDataCenter;
    if (!LoadingDialog.loginsuccess || loading.isStoryLoading) return;
    this.timer.clear(this, this.enterWhenLetIn);
    this.dispatchEvent(ModuleCommand.INIT_MAIN_UI);
    loading.isMainScreenBuilt = true;
    this.dispatchEvent(ModuleCommand.CLOSE_LOADING_DIALOG);
    this.dispatchEvent(ModuleCommand.HIDE_TOP_LAYER, true);
    PhpStatUtil.reg2Login('enter_mainscene');
    SceneManager.ENABLE_FREE = true;
    loading.m_role_fcm_tos();
    if (loading.isFirstEnterMap) this.dispatchEvent(ModuleCommand.REQUEST_LOGIN_SCENE_TOS);
  }

  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.PLOT_GAME_INFO);
  }
}
