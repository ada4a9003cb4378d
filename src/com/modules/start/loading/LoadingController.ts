import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import { FormalLoadingDialog, type SceneLoad } from './FormalLoadingDialog.ts';
import { LoadingDialog } from './LoadingDialog.ts';

/** Opens and closes the two loading screens: on the way into the game, and before a scene. */
export class LoadingController extends BaseController {
  private entry: LoadingDialog | null = null;
  private scene: FormalLoadingDialog | null = null;
  private isFinished = false;

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_LOADING_DIALOG, this, this.openEntry);
    this.addEventListener(ModuleCommand.CLOSE_LOADING_DIALOG, this, () => this.entry?.close());
    this.addEventListener(ModuleCommand.UPDATE_MAIN_BATTLE_INFO, this, this.finishLoading);
    this.addEventListener(ModuleCommand.OPEN_LOADING_DIALOG2, this, this.openScene);
    this.addEventListener(ModuleCommand.CLOSE_LOADING_DIALOG2, this, () => this.scene?.close());
  }

  private openEntry(): void {
    if (this.entry) return;
    this.entry = new LoadingDialog();
    this.entry.once(EventType.CLOSE, this, () => {
      this.entry = null;
    });
    this.entry.show();
  }

  /**
   * Tells that all is loaded, when the role's campaign has come: that is the last thing, on slow lines after the
   * loading screen has gone.
   */
  private finishLoading(): void {
    if (this.isFinished) return;
    this.isFinished = true;
    this.dispatchEvent(ModuleCommand.CONFIG_FINISHED);
  }

  private openScene(
    files: SceneLoad['files'],
    onProgress: SceneLoad['onProgress'],
    onComplete: SceneLoad['onComplete'],
    matchType = 0,
  ): void {
    if (!this.scene) {
      this.scene = new FormalLoadingDialog(matchType);
      this.scene.once(EventType.CLOSE, this, () => {
        this.scene = null;
      });
      this.scene.open(false);
    }
    this.scene.setSomeThing({ files, onProgress, onComplete });
  }
}
