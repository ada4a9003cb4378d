import { LayerManager } from '#core/LayerManager';
import type { Sprite } from '#engine/display/Sprite';
import { dialogs } from '#engine/ui/dialogs';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogBackManager } from '#ui/dialogs/DialogBackManager';
import { UIUtil } from '#ui/UIUtil';

/** Hides the open screens while something else needs the whole stage, and shows the same ones again afterwards. */
export class HiddenScreens {
  private readonly hidden = new Set<BaseDialog>();

  set(isHidden: boolean): void {
    UIUtil.isHideAllUi = isHidden;
    if (isHidden) this.hide();
    else this.show();
    dialogs.modalMask.alpha = isHidden ? 0 : dialogs.maskAlpha;
    LayerManager.checkMask();
    // The button that leads back from a screen has to be hidden and shown with it.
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
    // Some of the screens may have closed meanwhile: those that they covered have to appear.
    UIUtil.hideCovered();
  }
}

const isHideable = (dialog: Sprite): dialog is BaseDialog =>
  dialog instanceof BaseDialog && dialog.visible && !dialog._hold_ && !dialog._visible_;
