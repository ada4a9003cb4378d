import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_mission_shop_buy_tos } from './missionShopMessages.ts';

type Pack = ConfigManager.cfg_mission_shop;

/** Packs that are offered for some time after the player has achieved something. */
export class MissionShopDataCenter {
  static readonly news = [ModuleCommand.UPDATE_MISSION_SHOP_INFO];

  static get instance(): MissionShopDataCenter {
    return perRole(MissionShopDataCenter);
  }

  /** The ids of the packs with the end of their offers in server seconds; 0 for no end. */
  id_list: p_kv[] = [];

  readonly m_mission_shop_buy_tos = request(m_mission_shop_buy_tos, 'id');

  /** The packs that belong to a system; with 0 those that belong to none. */
  getIdListRequestSystemId(systemId: number): p_kv[] {
    return this.id_list.filter(({ key }) => ConfigManager.cfg_mission_shopCache.get(key)?.system_id === systemId);
  }

  /** The rows of these packs in the order of the dialog, without ended offers. */
  getPacks(systemId: number): Pack[] {
    return this.getIdListRequestSystemId(systemId)
      .filter(isOnOffer)
      .map(({ key }) => ConfigManager.cfg_mission_shopCache.get(key)!)
      .sort((a, b) => a.big_type - b.big_type || a.sort_sn - b.sort_sn);
  }

  getEndTimeById(packId: number): number {
    return this.id_list.find(({ key }) => key === packId)?.val ?? 0;
  }

  /** Adds a new pack, or one whose end has changed. */
  updateInfo(pack: p_kv): void {
    this.remove(pack.key);
    this.id_list.push(pack);
  }

  /** Removes the packs whose offers have ended. */
  removeEnded(): void {
    this.id_list = this.id_list.filter(isOnOffer);
    if (this.getPacks(0).length === 0) this.RemoveRedPoint();
  }

  remove(packId: number): void {
    this.id_list = this.id_list.filter(({ key }) => key !== packId);
  }

  CheckIsRedPoint(): void {
    setRed(this.getPacks(0).length);
  }

  RemoveRedPoint(): void {
    setRed(0);
  }
}

const isOnOffer = ({ val: end }: p_kv) => end === 0 || end > roleState.serverTimeSeconds;
const setRed = (count: number) => RedPointMgr.ins.SetRedData(PanelEventConstants.MISSION_SHOP, 0, count);
