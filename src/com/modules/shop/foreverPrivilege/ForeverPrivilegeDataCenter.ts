import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { rewardHooks } from '#modules/items/common/rewardHooks';
import type { GoodsCellLook } from '#modules/items/goods/GoodsItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { ForeverPrivilegeVo } from './ForeverPrivilegeVo.ts';
import {
  m_forever_privilege_fetch_tos,
  type m_forever_privilege_info_toc,
  m_forever_privilege_info_tos,
  m_forever_privilege_op_tos,
  type p_forever_privilege,
} from './foreverPrivilegeMessages.ts';
import { isWorthOffering, privilegeFor } from './offers.ts';

const { FOREVER_PRIVILEGE } = PanelEventConstants;

/** `op_type` of requests and their answers. */
export const PrivilegeAction = { Buy: 0, Take: 1, BuyAll: 2, TakeAll: 3 } as const;

/** Players of higher VIP levels know the privileges: they get no offers when they lack an item. */
const lastVipLevelWithOffers = 10;

/** The permanent privileges as the server tells them. */
export class ForeverPrivilegeDataCenter {
  static readonly news = [
    ModuleCommand.UPDATE_FOREVER_PRIVILEGE_INFO,
    ModuleCommand.UPDATE_FOREVER_PRIVILEGE_ONE,
    ModuleCommand.UPDATE_FOREVER_PRIVILEGE_HERO_INFO,
  ];

  static get instance(): ForeverPrivilegeDataCenter {
    return perRole(ForeverPrivilegeDataCenter);
  }

  private readonly privileges = new Map<number, ForeverPrivilegeVo>();
  /** The player has all privileges. That brings him chests with heroes. */
  is_active = false;
  /** The taken chests, as ids of `cfg_forever_privilege_rewards`. */
  private fetch_list: readonly number[] = [];

  // ---- what the server says ----

  setInfo({ is_all_active, fetch_list, info_list }: m_forever_privilege_info_toc): void {
    this.is_active = is_all_active;
    this.fetch_list = fetch_list;
    for (const record of info_list) this.keep(record);
  }

  updateOne(record: p_forever_privilege): void {
    this.keep(record);
    // Whether the player now has all privileges is told in the whole info only.
    if (!this.is_active && this.numOfActive === this.all.length) this.m_forever_privilege_info_tos();
  }

  setHeroInfo(fetchList: readonly number[]): void {
    this.fetch_list = fetchList;
  }

  /** Keeps a privilege, unless the tables don't know it. */
  private keep(record: p_forever_privilege): void {
    const row = ConfigManager.cfg_forever_privilegeCallCache.get(record.privilege_id);
    if (row) this.privileges.set(record.privilege_id, new ForeverPrivilegeVo(record, row));
  }

  // ---- requests ----

  readonly m_forever_privilege_info_tos = request(m_forever_privilege_info_tos);
  readonly m_forever_privilege_fetch_tos = request(m_forever_privilege_fetch_tos, 'rewards_id');

  /** Buys a privilege, or takes what it has put aside. With `privilege_id` 0 it does so for all of them. */
  m_forever_privilege_op_tos(op_type: number, privilege_id = 0): void {
    send(new m_forever_privilege_op_tos({ op_type, privilege_id }));
  }

  // ---- privileges ----

  get all(): readonly ForeverPrivilegeVo[] {
    return [...this.privileges.values()];
  }

  get numOfActive(): number {
    return this.all.filter(({ isActivate }) => isActivate).length;
  }

  getInfoVo(type: number): ForeverPrivilegeVo | null {
    return this.privileges.get(type) ?? null;
  }

  /**
   * A parameter for lists of rewards, which marks the items that the privilege has brought more of. Empty while it
   * isn't active.
   */
  getListShowParamete(type: number): GoodsCellLook {
    const privilege = this.getInfoVo(type);
    return privilege?.isActivate ? { titleUrl: 'common/privilegebg.png', titleShowId: privilege.bonusItem } : {};
  }

  /**
   * The player lacks an item, here or in a shop: offers the privilege that brings it if that is worth the while. Returns
   * whether it did; the offer leads on to where else the item comes from.
   */
  offer(itemType: number, shopId: number): boolean {
    if (!GlobalConfig.showRecharge) return false;
    const privilege = this.getInfoVo(privilegeFor(itemType, shopId));
    if (!privilege || privilege.isActivate || roleState.vipLevel > lastVipLevelWithOffers) return false;
    if (!isWorthOffering(privilege, itemType)) return false;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_FOREVER_PRIVILEGE_INFO_DIALOG, {
      type: privilege.privilege_id,
      lackingItem: itemType,
    });
    return true;
  }

  // ---- chests for who has all ----

  isFetched(rewardsId: number): boolean {
    return this.fetch_list.includes(rewardsId);
  }

  getCanFetch(rewardsId: number): boolean {
    const row = ConfigManager.cfg_forever_privilege_rewardsCallCache.get(rewardsId);
    return this.is_active && !this.isFetched(rewardsId) && !!row && DataCenter.roleCreateDay >= row.create_day_limit;
  }

  // ---- red points ----

  /** How many privileges have put something aside that can be taken. */
  get readyCount(): number {
    return this.all.filter(({ isReady }) => isReady).length;
  }

  get isChestReady(): boolean {
    return [...ConfigManager.cfg_forever_privilege_rewardsCallCache.keys()].some((id) => this.getCanFetch(id));
  }

  checkRedPoint(): void {
    RedPointMgr.ins.SetRedData(FOREVER_PRIVILEGE, 0, this.readyCount);
  }

  checkHeroRedPoint(): void {
    RedPointMgr.ins.SetRedData(FOREVER_PRIVILEGE, 1, this.isChestReady);
  }
}

rewardHooks.privileges = {
  getInfoVo: (type) => ForeverPrivilegeDataCenter.instance.getInfoVo(type),
  FOREVER_PRIVILEG_MYSTERY: ForeverPrivilegeVo.FOREVER_PRIVILEG_MYSTERY,
};
tipsHooks.offerPrivilege = (itemType, shopId = 0) => ForeverPrivilegeDataCenter.instance.offer(itemType, shopId);
