/*
 * Shows a progress bar over a picture while two lists of files load side by side. Loader callbacks
 * only write their share into the loaded counts; a frame loop moves the bar and reports the end
 * once both the counts and the bar are full. Work comes through setSomeThing, and whichever of
 * that call and onOpen finds both work and an open screen starts it.
 */
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { WideLayout } from '#core/GameDialog';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { Handler } from '#engine/core/Handler';
import { loader } from '#engine/io/Loader';
import { host } from '#engine/platform/host';
import { LoadingScreen } from './LoadingScreen.ts';

/** What a scene wants loaded before it shows. */
export interface SceneLoad {
  /** Files of the scene, and those of the effects that it will show. */
  files: readonly [files: readonly string[], effects: readonly string[]] | readonly [];
  onProgress: Handler | null;
  onComplete: Handler | null;
}

/** Percentage points of each part; the opening itself counts ten. */
const weight = { opened: 10, files: 60, effects: 30 } as const;

/** Loads what a scene needs behind a picture, then calls back. */
export class FormalLoadingDialog extends LoadingScreen {
  static override readonly wideLayout: WideLayout = { hasSides: false, coversStage: true };

  private matchType!: number;
  private work: SceneLoad | null = null;
  private loaded = { files: 0, effects: 0 };

  protected override initData(matchType: number): void {
    super.initData();
    this.matchType = matchType;
    this.panelBgURL = backgroundOf();
  }

  protected override initUI(): void {
    super.initUI();
    const clouds = this.ShowEffect('_ui_bm_yun', this.valueBox, true);
    if (clouds) this.bar.SetEffect(clouds);
  }

  /** The work may be set before the screen is open. */
  setSomeThing(work: SceneLoad): void {
    this.work = work;
    // On a screen that is already open, new work replaces the old and the counts begin again.
    if (!this.isfirstTime) this.start(work);
  }

  override onOpen(): void {
    this.showProgress(weight.opened / 100);
    if (this.work) this.start(this.work);
    LayerManager.clearScreens(this.matchType);
  }

  private start(work: SceneLoad): void {
    const [files = [], effects = []] = work.files;
    this.loaded = { files: 0, effects: 0 };
    this.load('files', files, work.onProgress);
    this.load('effects', effects, null);
    this.timer.frameLoop(1, this, this.onFrame);
    this.showTips();
  }

  private load(part: 'files' | 'effects', files: readonly string[], onProgress: Handler | null): void {
    const finish = () => {
      this.loaded[part] = weight[part];
    };
    // An empty list counts as loaded at once; otherwise the target could never reach 100.
    if (files.length === 0) {
      finish();
      return;
    }
    // The caller's onProgress runs at the first report only, and not at all for an empty list.
    let first = onProgress;
    const progress = (share: number) => {
      this.loaded[part] = share * weight[part];
      first?.run();
      first = null;
    };
    loader.load(files, Handler.create(this, finish), Handler.create(this, progress, null, false));
  }

  /**
   * In percentage points, while the bar runs from 0 to 1. With half of the files and no effects
   * loaded it is 10 + 30 + 0 = 40.
   */
  protected get target(): number {
    return weight.opened + this.loaded.files + this.loaded.effects;
  }

  private onFrame(): void {
    const step = this.stepOfFrame();
    if (step < 0) return;
    this.showProgress(this.bar.value + step);
    if (this.target < 100) return;
    // Everything is there: the rest goes quickly.
    this.maxStep = 0.2;
    // Loading may end long before the bar gets there, so completion waits for the bar too.
    if (this.bar.value <= 0.99) return;
    // The loop stops before anyone is told, so that completion is reported once for each start.
    this.timer.clear(this, this.onFrame);
    this.dispatchEvent(ModuleCommand.LOADING_COMPLETE);
    this.work?.onComplete?.run();
  }
}

function backgroundOf(): string {
  const count = MiscConst.loading_bg_num;
  if (count === 0 || host.isWeixinMiniGame) return UrlConfig.LOADING_BG_URL;
  // Pictures count from 1: with four of them, a random 0.5 gives 1 + 2 = 3.
  const picture = 1 + Math.floor(Math.random() * count);
  return UrlConfig.webUrlChange(UrlConfig.getResUIUrl('loading', `loading_${picture}.jpg`));
}
