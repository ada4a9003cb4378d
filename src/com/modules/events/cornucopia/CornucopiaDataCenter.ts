import { numbersFrom } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { CornucopiaGoodsVo } from './CornucopiaGoodsVo.ts';
import {
  type m_option_activity_info_toc,
  m_option_activity_operate_tos,
  type p_option_act_shop,
} from './cornucopiaMessages.ts';

/** Where the gathering of the day stands. */
export const Gathering = { Idle: 0, Running: 1, Ready: 2, Over: 3 } as const;

export const CornucopiaOperation = { Gather: 11, Claim: 12, Choose: 21, Buy: 22 } as const;

/** A broken count must not fill the memory. */
const mostPlaces = 50;

/** Packs that players fill themselves, and a cauldron that gathers treasures once a day. */
export class CornucopiaDataCenter {
  static readonly news = [ModuleCommand.UPDATE_CORNUCAPIA_INFO, ModuleCommand.UPDATE_CORNUCAPIA_CHOOSE_SELECT];

  static get instance(): CornucopiaDataCenter {
    return perRole(CornucopiaDataCenter);
  }

  shop_list: readonly p_option_act_shop[] = [];
  /** The places of each pack. */
  readonly shop_map = new Map<number, readonly CornucopiaGoodsVo[]>();
  status: number = Gathering.Idle;
  /** When the gathering of the day is over; in server seconds, as all times here. */
  op_end_time = 0;
  act_end_time = 0;
  /** Whether no more gatherings come, not even tomorrow. */
  is_close_day = false;
  /** The place that the choice dialog shows. */
  select_box_id = -1;

  setInfo(info: m_option_activity_info_toc): void {
    this.status = info.status;
    this.op_end_time = info.gat_end_time;
    this.act_end_time = info.act_end_time;
    this.is_close_day = info.is_end_day;
    this.setMapInfo(info.shop_list);
  }

  setMapInfo(shops: readonly p_option_act_shop[]): void {
    this.shop_list = shops;
    for (const shop of shops) this.setPlaces(shop);
  }

  updateMapInfo(shop: p_option_act_shop): void {
    this.shop_list = this.shop_list.map((one) => (one.shop_id === shop.shop_id ? shop : one));
    this.setPlaces(shop);
  }

  private setPlaces(shop: p_option_act_shop): void {
    const length = Math.min(shop.grid_num, mostPlaces);
    const places = numbersFrom(1, length).map((place) => new CornucopiaGoodsVo(shop, place));
    this.shop_map.set(shop.shop_id, places);
  }

  shopOf(shopId: number): p_option_act_shop | undefined {
    return this.shop_list.find(({ shop_id }) => shop_id === shopId);
  }

  placesOf(shopId: number): readonly CornucopiaGoodsVo[] {
    return this.shop_map.get(shopId) ?? [];
  }

  /** Whether every place of the pack is filled. */
  checkShopIsBuy(shopId: number): boolean {
    return this.placesOf(shopId).every(({ select_grids }) => select_grids);
  }

  /** Whether something is to do at the cauldron. Once the activity is over, no gathering begins any more. */
  get isWaiting(): boolean {
    const canBegin = this.status === Gathering.Idle && roleState.serverTimeSeconds < this.act_end_time;
    return canBegin || this.status === Gathering.Ready;
  }

  private readonly operate = request(m_option_activity_operate_tos, 'op_type', 'shop_id', 'grid_id', 'item_id');

  m_option_activity_operate_tos(operation: number, shopId = 0, gridId = 0, itemId = 0): void {
    this.operate(operation, shopId, gridId, itemId);
  }
}
