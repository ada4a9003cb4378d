import { ConfigManager } from '#core/config/ConfigManager';
import { request, send } from '#core/net/send';
import type { p_sweapon } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { GoodsVO } from '../goods/GoodsVO.ts';
import { type m_sweapon_info_toc, m_sweapon_info_tos, m_sweapon_operate_tos } from './masterMessages.ts';
import { SweaponVo } from './SweaponVo.ts';

/** The lord's divine weapons. */
export class MasterDataCenter {
  static get instance(): MasterDataCenter {
    return perRole(MasterDataCenter);
  }

  /** In the order in which the player got them. */
  sweaponVos: SweaponVo[] = [];
  /** Type ids of the weapons that are carried into fights, by place. */
  load_list: readonly number[] = [];

  // ---- what the server says ----

  SetSweaponInfo({ weapon_list, load_list }: m_sweapon_info_toc): void {
    this.sweaponVos = weapon_list.map((weapon) => new SweaponVo(weapon));
    this.load_list = load_list;
  }

  /** A weapon has changed or is new. */
  updateSweapon(typeId: number, weapon: p_sweapon): void {
    const known = this.getIdToSweapon(typeId);
    if (known) known.sweapon = weapon;
    else this.sweaponVos.push(new SweaponVo(weapon));
  }

  // ---- weapons ----

  getIdToSweapon(typeId: number): SweaponVo | null {
    return this.sweaponVos.find((weapon) => weapon.typeId === typeId) ?? null;
  }

  /** How many of its chips the next star of a weapon takes; undefined when it has them all. */
  chipsToNextStar(chipType: number): number | undefined {
    const weapon = ConfigManager.cfg_sweaponChipComposeCache.get(chipType) ?? 0;
    return ConfigManager.getSweaponStar(weapon, (this.getIdToSweapon(weapon)?.star ?? 0) + 1)?.chip_num;
  }

  /** Whether a rebirth would give anything back. */
  isCanSwaponRecycle(typeId: number): boolean {
    const weapon = this.getIdToSweapon(typeId);
    return weapon !== null && (weapon.stage > 0 || weapon.sweapon.stone_list.length > 0);
  }

  /** Everything that its stages have cost so far, with the stones for the next one. */
  getSweaponForgeTotalCostGoods(typeId: number): GoodsVO[] {
    const weapon = this.getIdToSweapon(typeId);
    if (!weapon) return [];
    const stages = (ConfigManager.cfg_sweapon_stageCache.get(typeId) ?? []).slice(0, weapon.stage);
    const stones = weapon.sweapon.stone_list.map(({ key, val }) => GoodsVO.GetVoByTypeId(key, val));
    return GoodsVO.GetSumGoodsVo([...stages.flatMap((stage) => GoodsVO.parseRewards(stage, 'items_')), ...stones]);
  }

  // ---- requests ----

  readonly m_sweapon_info_tos_req = request(m_sweapon_info_tos);

  m_sweapon_operate_tos_req(op_type: number, type_id: number, param_id = 0): void {
    send(new m_sweapon_operate_tos({ op_type, type_id, param_id }));
  }
}
