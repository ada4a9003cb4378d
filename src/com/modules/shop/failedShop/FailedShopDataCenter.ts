import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { request } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { engine } from '#engine/Engine';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { m_failed_shop_buy_tos, m_failed_shop_info_tos } from './failedShopMessages.ts';

/** The shops that come by after a defeat, and go on some time later. */
export class FailedShopDataCenter {
  static readonly news = [ModuleCommand.FAILED_SHOP_ADD];

  static get instance(): FailedShopDataCenter {
    return perRole(FailedShopDataCenter);
  }

  /** Comes to those who fail in the trial tower. */
  static readonly TYPE_SHOP_TOWER = 1;

  /** By their ids: when they go, in server seconds. */
  readonly shopList = new Map<number, number>();
  /** Those that the player hasn't been told of yet. */
  private readonly popNewList = new Set<number>();

  // ---- what the server says ----

  SetShopList(shops: readonly p_kv[]): void {
    for (const { key, val } of shops) this.shopList.set(key, val);
    this.watch();
  }

  /** A shop has just come. */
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

  /** When the shop goes, for the countdown of its button; 0 when there is nothing to show. */
  isShowShopIcon(shopId: number): number {
    const end = this.getEndTime(shopId);
    return roleState.serverTimeSeconds < end ? end : 0;
  }

  /** The player is to be told of it. */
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
