/*
 * Takes the server's messages about level gifts, stores or removes the gift in
 * `LevelGiftDataCenter`, and then has the icons of the main screen drawn again.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SocketCommand } from '../SocketCommand.ts';
import { LevelGiftDataCenter } from './LevelGiftDataCenter.ts';

export class LevelGiftController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.LEVEL_GIFT_INFO, ({ gift_id, status }) => {
      // The gift is stored before the events go out, so that whoever handles them reads the new
      // state.
      LevelGiftDataCenter.instance.setGiftInfo(gift_id, status);
      this.updateIcon();
    });
    this.addSocketListener(SocketCommand.LEVEL_GIFT_FETCH, ({ gift_id }) => {
      // The gift goes only if its id matches, so an answer about an earlier gift leaves a newer
      // one in place.
      LevelGiftDataCenter.instance.removeGiftInfo(gift_id);
      this.updateIcon();
    });
  }

  /** Each gift has a picture of its own on the main screen. */
  private updateIcon(): void {
    this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
    this.dispatchEvent(ModuleCommand.UPDATE_ICON_VIEW, PanelEventConstants.ACT_CONTINUE_CARD);
  }
}
