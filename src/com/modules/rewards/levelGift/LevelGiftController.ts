import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { engine } from '#engine/Engine';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { LevelGiftDataCenter } from './LevelGiftDataCenter.ts';

/** The page of the gift closes so long after the gift was taken, unless the server offers the next one before. */
const closeDelayMs = 500;

/** Keeps the level gift as the server tells it. It is shown among the timed activities. */
export class LevelGiftController extends BaseController {
  protected override initModuleListeners(): void {
    keepCounted(this, () => LevelGiftDataCenter.instance.updateRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.LEVEL_GIFT_INFO, ({ gift_id, status }) => {
      LevelGiftDataCenter.instance.setGiftInfo(gift_id, status);
      engine.timer.clear(this, this.closeScreen);
      this.updateIcon();
      this.dispatchEvent(ModuleCommand.UPDATE_LEVEL_GIFT);
    });
    this.addSocketListener(SocketCommand.LEVEL_GIFT_FETCH, ({ gift_id }) => {
      LevelGiftDataCenter.instance.removeGiftInfo(gift_id);
      engine.timer.once(closeDelayMs, this, this.closeScreen);
      this.updateIcon();
    });
  }

  override reset(): void {
    engine.timer.clear(this, this.closeScreen);
  }

  private closeScreen(): void {
    this.dispatchEvent(ModuleCommand.CLOSE_LEVEL_GIFT_DIALOG);
  }

  /** Draws the icon on the main screen anew, as each gift has its own picture. */
  private updateIcon(): void {
    this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
    this.dispatchEvent(ModuleCommand.UPDATE_ICON_VIEW, PanelEventConstants.ACT_CONTINUE_CARD);
  }
}
