import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';
import { SocketCommand } from '#modules/SocketCommand';
import { countAsSystemsOpen } from '#ui/countAsSystemsOpen';
import { RedPointMgr } from '#ui/RedPointMgr';
import { GoodsManager } from '../bag/GoodsManager.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';

/** Counts the red points of the bag, and those of all panels as systems open. Features count their own. */
export class RedPointController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.FIRST_MAP_ENTER, this, this.countBag);
    this.addEventListener(ModuleCommand.GOODS_UPDATE, this, this.onGoods);
    // Some boxes open with a level, or on a day of the server.
    countAsSystemsOpen(this, this.countBag);
    for (const event of [...SystemAccess.systemsOpenOn, ModuleCommand.SET_ICON_LIST]) {
      this.addEventListener(event, this, () => RedPointMgr.ins.updateAll());
    }
  }

  protected override initNetListeners(): void {
    // A whole bag may come after the map, and tells of no single item.
    this.addSocketListener(SocketCommand.BAG_GOODS_LIST, this.countBag);
  }

  private countBag(): void {
    GoodsManager.instance.isRedAll();
  }

  /** Bags change by dozens of items at once, so they are counted only for those that can call. */
  private onGoods(vo: GoodsVO): void {
    const { instance: goods } = GoodsManager;
    if (goods.isCheckRedPointKind(vo) || (vo.isComposeDebris && goods.isCanComposeRed(vo))) this.countBag();
  }
}
