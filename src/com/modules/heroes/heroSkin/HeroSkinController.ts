/*
 * Connects the server's messages about hero skins with HeroSkinDataCenter and the dialogs. News of
 * a hero's skins is stored and then announced; a skin just gained is marked as new and then
 * celebrated in a pop-up.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { HeroSkinDataCenter } from './HeroSkinDataCenter.ts';

/**
 * The import stands in a function, so loading this controller doesn't by itself load the dialogs.
 */
const { HeroSkinDialog, HeroSkinDebrisSelectDialog, HeroSkinActiviteDialog, HeroSkinTipDialog } = lateDialogs(
  () => import('./dialogs.ts'),
);

/** Keeps the skins of heroes as the server tells them, and opens their screens. */
export class HeroSkinController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(HeroSkinDialog, ModuleCommand.OPEN_HERO_SKIN_DIALOG);
    this.registerDialog(HeroSkinDebrisSelectDialog, ModuleCommand.OPEN_HERO_SKIN_DEBRIS_SELECT_DIALOG);
    this.registerDialog(HeroSkinActiviteDialog, ModuleCommand.OPEN_HERO_SKIN_ACTIVITE_DIALOG);
    this.registerDialog(HeroSkinTipDialog, ModuleCommand.OPEN_HERO_SKIN_SHOP_TIP_DIALOG);
    keepCounted(this, () => HeroSkinDataCenter.instance.updateRed());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_SKIN_INFO, (answer) => {
      // Stored before the event goes out, so that whoever reacts to it reads the new list.
      HeroSkinDataCenter.instance.setData(answer.info);
      this.dispatchEvent(ModuleCommand.HERO_SKIN_UPDATE, answer);
    });
    this.addSocketListener(SocketCommand.HERO_SKIN_ACTIVE, (answer) => {
      HeroSkinDataCenter.instance.skinRedPoint(answer.skin_id);
      // The dialog's onClose clears the pop-up under this same event, so the two must match.
      PopUpWindows.showInTurn(ModuleCommand.OPEN_HERO_SKIN_ACTIVITE_DIALOG, answer);
    });
  }
}
