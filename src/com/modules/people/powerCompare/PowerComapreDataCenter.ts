import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_sweapon } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SweaponVo } from '#modules/gear/master/SweaponVo';
import { powerOfAttributes } from '#modules/heroes/hero/heroPower';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { m_role_compare_tos, type p_buddy } from '../role/roleMessages.ts';

const systems: readonly number[] = [PanelEventConstants.ALL_HERO, PanelEventConstants.MASTAR_WEAPON];

/** Asks how strong two players are, and adds up what they have. Nothing of that is kept. */
export class PowerComapreDataCenter {
  static readonly news = [ModuleCommand.REQUEST_ROLE_COMPARE];
  static readonly getFightPower = powerOfAttributes;
  static readonly getHeroPower = powerOfAttributes;

  static get instance(): PowerComapreDataCenter {
    return perRole(PowerComapreDataCenter);
  }

  readonly m_role_compare_tos = request(m_role_compare_tos, 'role_id', 'server_key');

  /** What somebody's fates give, and the level that they have reached together. */
  getTujianAttrAddList({ active_list, level }: p_buddy): FightAttrVO[] {
    const rows = [
      ...active_list.map((id) => ConfigManager.cfg_buddyCache.get(id)),
      level > 0 ? ConfigManager.cfg_buddy_levelCache.get(level) : undefined,
    ];
    return rows.flatMap((row) => FightAttrMgr.instance.parseAttrVo(row));
  }

  getLieZhuanAttrList(biographies: readonly { readonly attr: readonly FightAttrVO[] }[]): FightAttrVO[] {
    return FightAttrMgr.instance.GetSumFightAttr(biographies.flatMap(({ attr }) => attr));
  }

  getSumAttrBySWeaponList(weapons: readonly p_sweapon[] | null): FightAttrVO[] {
    return FightAttrMgr.instance.GetSumFightAttr((weapons ?? []).flatMap((weapon) => new SweaponVo(weapon).attributes));
  }

  /** The place of a system among those that have a power of their own. */
  getPowerIndex(systemId: number): number | undefined {
    return systems.includes(systemId) ? systems.indexOf(systemId) : undefined;
  }
}
