import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { request } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { engine } from '#engine/Engine';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { m_failed_shop_buy_tos, m_failed_shop_info_tos } from './failedShopMessages.ts';

/** Shops that open after a lost fight, and close some time later. */
export class FailedShopDataCenter {
  static readonly news = [ModuleCommand.FAILED_SHOP_ADD];

  static get instance(): FailedShopDataCenter {
    return perRole(FailedShopDataCenter);
  }

  /** The id of the shop that opens after a defeat in the trial tower. */
  static readonly TYPE_SHOP_TOWER = 1;

  /** When each shop closes, in server seconds, by its id. */
  readonly shopList = new Map<number, number>();
  /** New shops that the player hasn't been told of yet. */
  private readonly popNewList = new Set<number>();

  // ---- what the server says ----

  SetShopList(shops: readonly p_kv[]): void {
    for (const { key, val } of shops) this.shopList.set(key, val);
    this.watch();
  }

  /** A new shop has opened. */
  UpdateShopList({ key, val }: p_kv): void {
    this.shopList.set(key, val);
    this.popNewList.add(key);
    this.watch();
  }

  private watch(): void {
    engine.timer.loop(1000, this, this.checkTimes);
  }

  private checkTimes(): void {
    for (const [shopId, end] of this.shopList) {
      if (end >= roleState.serverTimeSeconds) continue;
      this.shopList.delete(shopId);
      DispatchManager.dispatchEvent(`${ModuleCommand.UPDATE_FAILED_SHOP_OUT}${shopId}`);
    }
    if (this.shopList.size === 0) engine.timer.clear(this, this.checkTimes);
  }

  // ---- questions ----

  getEndTime(shopId: number): number {
    return this.shopList.get(shopId) ?? 0;
  }

  /** When the shop closes, for the countdown on its button; 0 when it isn't open. */
  isShowShopIcon(shopId: number): number {
    const end = this.getEndTime(shopId);
    return roleState.serverTimeSeconds < end ? end : 0;
  }

  /** Whether the player still has to be told of the shop. */
  isShowAlertTips(shopId: number): boolean {
    return this.popNewList.has(shopId) && this.isShowShopIcon(shopId) > 0;
  }

  removeNewShopList(shopId: number): void {
    this.popNewList.delete(shopId);
  }

  // ---- requests ----

  readonly m_failed_shop_info_tos = request(m_failed_shop_info_tos, 'shop_id');
  readonly m_failed_shop_buy_tos = request(m_failed_shop_buy_tos, 'shop_id', 'item_id');
}

tipsHooks.isFailedShopOpen = (shopId) => FailedShopDataCenter.instance.isShowAlertTips(shopId);
