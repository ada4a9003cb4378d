/*
 * Routes two server messages into `GoodsManager` and passes changes on to those who listen to
 * single kinds of items. The manager raises `GOODS_UPDATE` for what has changed, though not for a
 * first whole bag; that event comes back here and goes out again by type id through
 * `GoodsChangeManager`. A changed currency takes the same way out without touching the bag.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import type { m_bag_goods_list_toc, m_goods_update_toc } from './bagMessages.ts';
import { BagDialog } from './dialog/BagDialog.ts';
import { GoodsComposeDialog } from './dialog/GoodsComposeDialog.ts';
import { GoodsChangeManager } from './GoodsChangeManager.ts';
import { GoodsManager } from './GoodsManager.ts';

/** Keeps the bag as the server tells it, and opens its dialogs. */
export class BagController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(BagDialog, ModuleCommand.OPEN_BAG_DIALOG, { isModal: false });
    this.registerDialog(GoodsComposeDialog, ModuleCommand.OPEN_BAG_COMPOSE_DIALOG);
    this.addEventListener(ModuleCommand.GOODS_UPDATE, this, this.onGoodsUpdate);
    this.addEventListener(ModuleCommand.ROLE_CURRENCY_CHANGE, this, this.onAmountChange);
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.BAG_GOODS_LIST, this.onBag);
    this.addSocketListener(SocketCommand.GOODS_UPDATE, this.onChanges);
  }

  private onBag({ goods, bag_id }: m_bag_goods_list_toc): void {
    GoodsManager.SetGoodsList(goods, bag_id);
  }

  private onChanges({ goods }: m_goods_update_toc): void {
    GoodsManager.instance.updateGoodsToBag(goods);
  }

  private onGoodsUpdate({ typeId }: GoodsVO): void {
    // A known item that changes raises `GOODS_UPDATE` twice, on removal and on return, so
    // listeners here run twice too.
    if (typeId > 0) GoodsChangeManager.ins.dispatchEvent(typeId);
  }

  /** An item that the role holds as an amount. */
  private onAmountChange(typeId: number): void {
    GoodsChangeManager.ins.dispatchEvent(typeId);
  }
}
