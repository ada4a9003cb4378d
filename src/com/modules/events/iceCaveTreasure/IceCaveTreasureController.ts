/*
 * Files the server's answers about the ice wall in the role's data center and then announces them,
 * so that listeners read the center and not the message. Requests don't start here: blocks, pages
 * and dialogs send them through the center. The dialogs are tied to their commands.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { IceCaveTreasureDataCenter } from './IceCaveTreasureDataCenter.ts';
import type { m_ice_cave_treasure_break_toc } from './iceCaveTreasureMessages.ts';

const { IceCavePreviewGiftDialog, IceCaveGiftInfoDialog, IceCaveBuyHammerDialog } = lateDialogs(
  () => import('./dialogs.ts'),
);

/** The treasure of the ice cave. */
export class IceCaveTreasureController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(IceCavePreviewGiftDialog, ModuleCommand.OPEN_ICE_CAVE_TREASURE_PREVIEW_GIFT_DIALOG);
    this.registerDialog(IceCaveGiftInfoDialog, ModuleCommand.OPEN_ICE_CAVE_TREASURE_GIFT_INFO_DIALOG);
    this.registerDialog(IceCaveBuyHammerDialog, ModuleCommand.OPEN_ICE_CAVE_TREASURE_BUY_HAMMER_DIALOG);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ICE_CAVE_TREASURE_INFO, ({ col_states }) => {
      IceCaveTreasureDataCenter.instance.columns = col_states;
      this.dispatchEvent(ModuleCommand.UPDATA_ICE_CAVE_LIST_INFO);
    });
    this.addSocketListener(SocketCommand.ICE_CAVE_TREASURE_BREAK, this.onBroken);
    // No event follows, as the price is read from the center only when a block puts its question
    // together.
    this.addSocketListener(SocketCommand.ICE_CAVE_TREASURE_REFRESH, ({ refresh_gift_price }) => {
      IceCaveTreasureDataCenter.instance.redrawPrice = refresh_gift_price;
    });
    this.addSocketListener(SocketCommand.ICE_CAVE_TREASURE_GIFT_INFO, ({ list }) => {
      IceCaveTreasureDataCenter.instance.hammerPacks = list;
      this.dispatchEvent(ModuleCommand.UPDATA_ICE_CAVE_GIFT_INFO);
    });
  }

  private onBroken(broken: m_ice_cave_treasure_break_toc): void {
    const { instance: cave } = IceCaveTreasureDataCenter;
    // Has to be read before `setBlock`, because `canDrawRewards` is worked out from the columns.
    // If a last row goes from 0 to 4, it turns from false to true and the second event goes out; a
    // further letter down there finds it true already and stays silent.
    const wasThrough = cave.canDrawRewards;
    cave.setBlock(broken);
    this.dispatchEvent(ModuleCommand.UPDATA_ICE_CAVE_LIST_INFO);
    if (!wasThrough && cave.canDrawRewards) this.dispatchEvent(ModuleCommand.CLICK_LAST_ICE_CAVE_ITEM);
  }
}
