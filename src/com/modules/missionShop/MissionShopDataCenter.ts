import { ConfigManager } from '#core/config/ConfigManager';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';

/** Packs that are on offer for a while after something was achieved. */
export class MissionShopDataCenter {
  static get instance(): MissionShopDataCenter {
    return perRole(MissionShopDataCenter);
  }

  /** Pack and end of its offer in server seconds; 0 has no end. */
  id_list: p_kv[] = [];

  /** The packs that a system offers; 0 for those of no system. */
  getIdListRequestSystemId(systemId: number): p_kv[] {
    return this.id_list.filter(({ key }) => ConfigManager.cfg_mission_shopCache.get(key)?.system_id === systemId);
  }

  /** A pack has come onto offer, or its end has changed. */
  updateInfo(pack: p_kv): void {
    this.remove(pack.key);
    this.id_list.push(pack);
  }

  remove(packId: number): void {
    this.id_list = this.id_list.filter(({ key }) => key !== packId);
  }
}
