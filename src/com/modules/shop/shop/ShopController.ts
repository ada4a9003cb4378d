/*
 * Connects the shop panels, the server and ShopDataCenter. Commands from other modules open and
 * close the dialogs here. Answers from the server are first filed in ShopDataCenter and then
 * announced by an event, so that listeners who read the center find the new state. Timers and the
 * opening of the shop ask the server for more, and those answers take the same path.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SocketCommand } from '#modules/SocketCommand';
import { askWhenOpen } from '#ui/dialogs/askWhenOpen';
import { tellClosed } from '#ui/dialogs/openScreen';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { whenDue } from '#ui/whenDue';
import { OtherShopDialog } from './dialog/OtherShopDialog.ts';
import { ShopBuyTipDialog } from './dialog/ShopBuyTipDialog.ts';
import { ShopDialog } from './dialog/ShopDialog.ts';
import { ShopShowDialog } from './dialog/ShopShowDialog.ts';
import { ShopDataCenter } from './ShopDataCenter.ts';
import type { ShopItemDataVO } from './ShopItemDataVO.ts';
import { ShopRewardDialog } from './ShopRewardDialog.ts';
import { ShopVO } from './ShopVO.ts';
import type { m_quick_shop_info_toc, m_shop_info_toc, m_shop_update_toc } from './shopMessages.ts';

/** Keeps the shops as the server tells them, and opens their panels. */
export class ShopController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(ShopDialog, command.OPEN_SHOP_DIALOG);
    this.registerDialog(ShopRewardDialog, command.OPEN_SHOP_REWARD_DIALOG);
    this.addEventListener(command.OPEN_OTHER_SHOP_DIALOG, this, (param) => {
      if (GlobalConfig.showRecharge) this.openDialog(OtherShopDialog, param);
      // Missions and ways to items lead here in versions without payments, too.
      else tellClosed();
    });
    this.addEventListener(command.CLOSE_OTHER_SHOP_DIALOG, this, () => this.closeDialog(OtherShopDialog));
    this.addEventListener(command.OPEN_SHOP_SHOW_DIALOG, this, (shopId: number) => {
      // An id of 0 or less opens nothing.
      if (shopId > 0) this.openDialog(ShopShowDialog, shopId);
    });
    this.addEventListener(command.CLOSE_SHOP_SHOW_DIALOG, this, () => this.closeDialog(ShopShowDialog));
    // Cells send this for goods whose purchase limit isn't 1; those with a limit of 1 are bought
    // without the question for a number.
    this.addEventListener(command.REQUEST_BUY_SHOP_GOOD, this, this.askHowMany);
    // The center belongs to the current role, so it is looked up at each count and not kept.
    keepCounted(this, () => ShopDataCenter.instance.updateRedPoints());
    // When a free refresh is due, the server is asked how many there are.
    whenDue(
      this,
      () => ShopDataCenter.instance.refreshables.map(({ next_free_time }) => next_free_time),
      () => {
        // The list is read again when the time comes, since shops may have been added since. It
        // holds the shops with a reset cost type other than 0.
        for (const { shop_id } of ShopDataCenter.instance.refreshables)
          ShopDataCenter.instance.m_shop_info_tos(shop_id);
      },
    );
    askWhenOpen(this, PanelEventConstants.OTHER_SHOP, () => {
      // The red points need these shops: one has free refreshes, the other sells for a currency that may be enough by
      // now.
      for (const shopId of [ShopVO.HERO_SHOP, ShopVO.GOLD_EQUIP_FOUR_SHOP]) {
        ShopDataCenter.instance.m_shop_info_tos(shopId);
      }
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SHOP_INFO, this.onShop);
    this.addSocketListener(SocketCommand.SHOP_UPDATE, this.onGoods);
    // This only plays the sound and passes on the shop's id. The changed goods are filed by
    // onGoods.
    this.addSocketListener(SocketCommand.SHOP_BUY, ({ shop_id }) => {
      GameSoundManager.instance.musicIdPlay(MusicUtil.PURCHASE);
      this.dispatchEvent(ModuleCommand.SHOP_BUY_TOC, shop_id);
    });
    this.addSocketListener(SocketCommand.QUICK_SHOP_INFO, this.onOffers);
    this.addSocketListener(SocketCommand.QUICK_SHOP_TIPS, ({ free_items }) => {
      // The list replaces the old one as a whole, and the center itself sends the event for it.
      ShopDataCenter.instance.setFreeRedPoint(free_items);
    });
  }

  private askHowMany(goods: ShopItemDataVO | null): void {
    // The event may carry null, which opens nothing.
    if (goods) new ShopBuyTipDialog().open(false, goods);
  }

  private onShop(info: m_shop_info_toc): void {
    const { shop_id } = info;
    ShopDataCenter.instance.setShopInfo(shop_id, info);
    // Only the id goes out, so the shop must be filed before this.
    this.dispatchEvent(ModuleCommand.UPDATE_SHOP_INFO, shop_id);
  }

  private onGoods(answer: m_shop_update_toc): void {
    const { shop_id, item } = answer;
    // Does nothing for a shop that hasn't been filed yet, though the event below still goes out.
    ShopDataCenter.instance.updateShopItem(shop_id, item);
    this.dispatchEvent(ModuleCommand.SHOP_BUY_SUCCEED, answer);
  }

  private onOffers(answer: m_quick_shop_info_toc): void {
    // This already sends UPDATE_FREE_OFFERS if free offers are counted anew, so its listeners run
    // before those of UPDATE_QUICK_SHOP.
    ShopDataCenter.instance.setOffers(answer);
    this.dispatchEvent(ModuleCommand.UPDATE_QUICK_SHOP, answer);
  }
}
