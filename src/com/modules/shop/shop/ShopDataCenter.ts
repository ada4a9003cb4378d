import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { request } from '#core/net/send';
import type { p_shop_item } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { entryOf } from '#engine/core/entryOf';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ForeverPrivilegeVo } from '../foreverPrivilege/ForeverPrivilegeVo.ts';
import type { ShopItemDataVO } from './ShopItemDataVO.ts';
import { ShopVO } from './ShopVO.ts';
import { ShopTypes } from './shopKinds.ts';
import {
  m_quick_shop_buy_tos,
  type m_quick_shop_info_toc,
  m_quick_shop_info_tos,
  m_shop_buy_tos,
  type m_shop_info_toc,
  m_shop_info_tos,
  m_shop_reset_tos,
} from './shopMessages.ts';

const { JI_SHI_SHOP, LOTTERY_NORMAL, OTHER_SHOP } = PanelEventConstants;

/**
 * The shops that sell for the game's own currencies, as far as a screen has asked for them, and the free offers of the
 * quick shop.
 */
export class ShopDataCenter extends ShopTypes {
  static readonly news = [
    ModuleCommand.UPDATE_SHOP_INFO,
    ModuleCommand.SHOP_BUY_SUCCEED,
    ModuleCommand.UPDATE_QUICK_SHOP,
    ModuleCommand.UPDATE_FREE_OFFERS,
    // Some shops sell only to players with enough stars in the trial tower.
    ModuleCommand.UPDATE_TRIAL_INFO,
  ];

  static get instance(): ShopDataCenter {
    return perRole(ShopDataCenter);
  }

  // The sub ids of red points in the city's shop: those of shops are their ids, those of groups and floors these
  // numbers plus the group or the floor. Everything above the second one is taken for a floor.
  static readonly BIG_TAB_RED_ID = 5000;
  static readonly FLOOR_RED_ID = 10_000;

  /** The shops by their ids. */
  readonly shopVoList = new Map<number, ShopVO>();
  /** The types of the items that the quick shop gives away now. */
  free_items: readonly number[] = [];

  // ---- requests ----

  readonly m_shop_info_tos = request(m_shop_info_tos, 'shop_id');
  readonly m_shop_buy_tos = request(m_shop_buy_tos, 'shop_id', 'goods_id', 'buy_num');
  readonly m_shop_reset_tos = request(m_shop_reset_tos, 'shop_id');
  readonly m_quick_shop_info_tos = request(m_quick_shop_info_tos, 'item_id');
  readonly m_quick_shop_buy_tos = request(m_quick_shop_buy_tos, 'item_id', 'gift_id');

  // ---- what the server says ----

  setShopInfo(shopId: number, info: m_shop_info_toc): void {
    const shop = entryOf(this.shopVoList, shopId, () => new ShopVO());
    shop.setInfo(info);
  }

  updateShopItem(shopId: number, item: p_shop_item): void {
    this.getShopVoByShopID(shopId)?.updateGoodsItem(item);
  }

  /** Keeps what a shop's limits depend on, such as stars. */
  updateShopOtherLimite(shopId: number, limit: number): void {
    const shop = this.getShopVoByShopID(shopId);
    if (shop) shop.other_params = limit;
  }

  /**
   * Files the offers of the quick shop for an item. If none of them is free, the item no longer counts as given away.
   */
  setOffers({ item_id, shop_items }: m_quick_shop_info_toc): void {
    const isFree = shop_items.some(({ buy_num, max_num, cost_val }) => buy_num < max_num && cost_val === 0);
    this.setFreeRedPoint(isFree ? this.free_items : this.free_items.filter((typeId) => typeId !== item_id));
  }

  setFreeRedPoint(freeItems: readonly number[]): void {
    this.free_items = freeItems;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_FREE_OFFERS);
  }

  // ---- shops ----

  getShopVoByShopID(shopId: number): ShopVO | null {
    return this.shopVoList.get(shopId) ?? null;
  }

  /** The newest state of goods; undefined if the shop no longer has them. */
  latest({ shop_id, goods_id }: ShopItemDataVO): ShopItemDataVO | undefined {
    return this.getShopVoByShopID(shop_id)?.item_list.find((goods) => goods.goods_id === goods_id);
  }

  /** The shops whose goods the player can exchange for others. */
  get refreshables(): ShopVO[] {
    return [...this.shopVoList.values()].filter(({ reset_cost_type }) => reset_cost_type !== 0);
  }

  /** The shops of the market, in the order of their tabs. */
  getJiShiShopIdList(): readonly number[] {
    return [ShopVO.MYSTER_SHOP, ShopVO.SHEN_BING_SHOP, ShopVO.HUFU_SHOP];
  }

  getGoldEquipShopIdList(): readonly number[] {
    const { GOLD_EQUIP_ONE_SHOP, GOLD_EQUIP_TWO_SHOP, GOLD_EQUIP_THREE_SHOP, GOLD_EQUIP_FOUR_SHOP } = ShopVO;
    return [GOLD_EQUIP_ONE_SHOP, GOLD_EQUIP_TWO_SHOP, GOLD_EQUIP_THREE_SHOP, GOLD_EQUIP_FOUR_SHOP];
  }

  getRandomBossShopIdList(): readonly number[] {
    return [ShopVO.RANDOM_BOSS_SHOP, ShopVO.RANDOM_BOSS_REWARD_SHOP];
  }

  /** The groups of shops on a floor of the city's shop, in the order of their tabs. */
  getOtherShopGroupByFloor(floor: number): number[] {
    const rows = [...ConfigManager.cfg_shopCache.values()].filter((shop) => shop.floor === floor);
    const first = (group: number) => ConfigManager.cfg_shopGroup.get(group)![0];
    return [...new Set(rows.map(({ group }) => group))].sort(
      (a, b) => first(a).order - first(b).order || first(a).shop_id - first(b).shop_id,
    );
  }

  /** The permanent privilege that helps in a shop; 0 for none. */
  getShopPrivilegeId(shopId: number): number {
    switch (shopId) {
      case ShopVO.HERO_SHOP:
        return ForeverPrivilegeVo.FOREVER_PRIVILEG_HERO;
      case ShopVO.FAMILY_SHOP:
      case ShopVO.WUZI_SHOP:
      case ShopVO.ZUOQI_SKILL_SHOP:
        return ForeverPrivilegeVo.FOREVER_PRIVILEG_FAMILY;
      case ShopVO.BI_WU_SHOP:
      case ShopVO.BI_WU_GAOJI:
        return ForeverPrivilegeVo.FOREVER_PRIVILEG_ARENA;
      case ShopVO.MYSTER_SHOP:
        return ForeverPrivilegeVo.FOREVER_PRIVILEG_MYSTERY;
      default:
        return 0;
    }
  }

  // ---- red points ----

  updateRedPoints(): void {
    for (const shopId of this.shopVoList.keys()) this.updateShopRedPoint(shopId);
  }

  /** Counts the red point of a shop, and with it those of its group and its floor. */
  updateShopRedPoint(shopId: number): void {
    const shop = this.getShopVoByShopID(shopId);
    const row = shop?.cfg_shop;
    if (!shop || !row) return;
    const isRed = shop.isRedPoint;
    if (this.getJiShiShopIdList().includes(shopId)) RedPointMgr.ins.SetRedData(JI_SHI_SHOP, shopId, isRed);
    if (shopId === ShopVO.HERO_SHOP) {
      // In versions without payments, the tavern has no way to the shop.
      RedPointMgr.ins.SetRedData(LOTTERY_NORMAL, shopId, GlobalConfig.showRecharge && isRed);
    }
    if (row.floor <= 0) return;
    const { BIG_TAB_RED_ID, FLOOR_RED_ID } = ShopDataCenter;
    const isFloorRed = this.getOtherShopGroupByFloor(row.floor).some((group) => this.isGroupRed(group));
    RedPointMgr.ins.SetRedData(OTHER_SHOP, shopId, this.isOpenAndRed(shopId));
    RedPointMgr.ins.SetRedData(OTHER_SHOP, BIG_TAB_RED_ID + row.group, this.isGroupRed(row.group));
    RedPointMgr.ins.SetRedData(OTHER_SHOP, FLOOR_RED_ID + row.floor, isFloorRed);
  }

  private isGroupRed(group: number): boolean {
    return (ConfigManager.cfg_shopGroup.get(group) ?? []).some(({ shop_id }) => this.isOpenAndRed(shop_id));
  }

  private isOpenAndRed(shopId: number): boolean {
    return this.getShopVoByShopID(shopId)?.isRedPoint === true && SystemAccess.isOpen(OTHER_SHOP, shopId);
  }
}
