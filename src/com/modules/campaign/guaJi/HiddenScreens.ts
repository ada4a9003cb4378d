import { LayerManager } from '#core/LayerManager';
import type { Sprite } from '#engine/display/Sprite';
import { dialogs } from '#engine/ui/dialogs';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogBackManager } from '#ui/dialogs/DialogBackManager';
import { UIUtil } from '#ui/UIUtil';

/** Takes the open screens out of sight while something has the whole stage, and brings back the same ones. */
export class HiddenScreens {
  private readonly hidden = new Set<BaseDialog>();

  set(isHidden: boolean): void {
    UIUtil.isHideAllUi = isHidden;
    if (isHidden) this.hide();
    else this.show();
    dialogs.modalMask.alpha = isHidden ? 0 : dialogs.maskAlpha;
    LayerManager.checkMask();
    // Their way back comes and goes with them.
    DialogBackManager.instance.checkPanel();
  }

  private hide(): void {
    for (const dialog of dialogs.children) {
      if (!isHideable(dialog)) continue;
      dialog.visible = false;
      this.hidden.add(dialog);
    }
  }

  private show(): void {
    for (const dialog of this.hidden) if (!dialog.destroyed) dialog.visible = true;
    this.hidden.clear();
    // Some may have closed meanwhile, and what they covered would stay out of sight.
    UIUtil.hideCovered();
  }
}

const isHideable = (dialog: Sprite): dialog is BaseDialog =>
  dialog instanceof BaseDialog && dialog.visible && !dialog._hold_ && !dialog._visible_;
