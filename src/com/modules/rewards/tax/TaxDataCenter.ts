import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { secondsUntil } from '#core/roleState';
import { engine } from '#engine/Engine';
import {
  m_tax_forage_fetch_tos,
  m_tax_forage_info_tos,
  m_tax_silver_fetch_tos,
  type m_tax_silver_info_toc,
  m_tax_silver_info_tos,
  type p_tax_forage,
  type p_tax_silver,
} from './taxMessages.ts';

/** The ways to collect silver and forage, each for a number of times. The first way is free. */
export class TaxDataCenter {
  static readonly news = [ModuleCommand.UPDATE_TAX_INFO];

  static get instance(): TaxDataCenter {
    return perRole(TaxDataCenter);
  }

  static readonly TYPE_TAX_SILVER = 1;
  static readonly TYPE_TAX_FORAGE = 2;

  silverInfoList: readonly p_tax_silver[] = [];
  forageInfoList: readonly p_tax_forage[] = [];
  /** Whether an activity makes the player collect more silver. */
  isActive = false;
  /** When silver can be collected again, in server seconds. */
  refreshTime = 0;

  // ---- what the server says ----

  updateTaxList({ info_list, is_activity, refresh_time }: m_tax_silver_info_toc): void {
    this.silverInfoList = info_list;
    this.isActive = is_activity;
    this.refreshTime = refresh_time;
    // Asks again at that time, so that the top bar has its red point even if no dialog is open.
    const secondsLeft = secondsUntil(refresh_time);
    if (secondsLeft > 0) engine.timer.once((secondsLeft + 1) * 1000, this, this.m_tax_silver_info_tos);
  }

  updateForageInfoList(ways: readonly p_tax_forage[]): void {
    this.forageInfoList = ways;
  }

  onFetch(taxType: number): void {
    countDown(this.silverInfoList, taxType);
  }

  onForageFetch(taxType: number): void {
    countDown(this.forageInfoList, taxType);
  }

  /** Whether a free collection of the item is left. */
  checkRed(itemType: number = GameConst.ITEM_TYPE_SILVER): boolean {
    if (itemType === GameConst.ITEM_TYPE_SILVER) return isLeft(this.silverInfoList);
    return itemType === GameConst.ITEM_TYPE_FORAGE && isLeft(this.forageInfoList);
  }

  // ---- requests ----

  readonly m_tax_silver_info_tos = request(m_tax_silver_info_tos);
  readonly m_tax_forage_info_tos = request(m_tax_forage_info_tos);
  readonly m_tax_silver_fetch_tos = request(m_tax_silver_fetch_tos, 'tax_type');
  readonly m_tax_forage_fetch_tos = request(m_tax_forage_fetch_tos, 'tax_type');
}

function countDown(ways: readonly (p_tax_silver | p_tax_forage)[], taxType: number): void {
  const way = ways.find(({ tax_type }) => tax_type === taxType);
  if (way) way.remain_times--;
}

const isLeft = ([first]: readonly (p_tax_silver | p_tax_forage)[]): boolean => (first?.remain_times ?? 0) > 0;
