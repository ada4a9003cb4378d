import type { ConfigManager } from '#core/config/ConfigManager';
import type { PanelLink } from '#core/EventData';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { ComposePlan } from './composePlan.ts';
import type { m_role_equip_up_skill_toc, m_sweapon_operate_toc, p_role_equip } from './masterMessages.ts';
import type { SweaponCfgVo } from './SweaponCfgVo.ts';
import type { SweaponVo } from './SweaponVo.ts';

export interface MasterEvents {
  OPEN_MAIN_ROLE_DIALOG: PanelLink | null;
  COLSE_MAIN_ROLE_DIALOG: null;
  OPEN_MASTER_EQUIP_DIALOG: PanelLink | null;
  COLSE_MASTER_EQUIP_DIALOG: null;
  OPEN_MASTER_EQUIP_REFINE_SUIT_DIALOG: null;
  OPEN_MASTER_EQUIP_REFINE_SUIT_SUCC_DIALOG: {
    /** The suits to tell of. The dialog empties this list as it shows them: later ones come with the next pop-up. */
    readonly cfgList: ConfigManager.cfg_role_equip_refine_suit[];
  };
  OPEN_MASTER_SKILL_ORDER_DIALOG: null;
  OPEN_MASTER_SKILL_SETING_DIALOG: null;
  OPEN_MASTER_WEAPON_ACTIVITE_DIALOG: m_sweapon_operate_toc;
  /** The weapon's type. */
  OPEN_MASTER_WEAPON_FORGE_DIALOG: number;
  OPEN_MASTER_WEAPON_LIANXIE_ACTIVITE_DIALOG: m_sweapon_operate_toc;
  /** The weapon's type. */
  OPEN_MASTER_WEAPON_LIANXIE_DIALOG: number;
  /** A weapon, its type, or one of its stars. */
  OPEN_MASTER_WEAPON_SKILL_SHOW_DIALOG: SweaponVo | ConfigManager.cfg_sweapon_star | number;
  OPEN_MASTER_WEAPON_STAGE_ACTIVITE_DIALOG: m_sweapon_operate_toc;
  /** The weapon's type. */
  OPEN_MASTER_WEAPON_TAL_DIALOG: number;
  OPEN_MASTER_WEAPON_TIPS_INFO_DIALOG: SweaponVo;
  OPEN_ROLE_EQUIP_AUTO_COMPOSE_DIALOG: ComposePlan;
  OPEN_ROLE_EQUIP_COMPOSE_DIALOG: { vo: GoodsVO };
  OPEN_ROLE_EQUIP_CULTIVATE_DIALOG: EquipSkill;
  ROLE_EQUIP_UP_SKILL: m_role_equip_up_skill_toc;
  SELECT_WEAPON_FORGE_ITEM: null;
  SWEAPON_INFO_TOC: null;
  /** Raised for the pages: the weapon that they are to show. */
  SWEAPON_INFO_UPDATE: SweaponCfgVo;
  SWEAPON_OPERATE_TOC: null;
  SWEAPON_SET_LINEUP: null;
  UPDATE_ROLE_EQUIP_COMPOSE_INFO: null;
  UPDATE_ROLE_EQUIP_INFO: null;
  UPDATE_ROLE_EQUIP_TIP_INFO: null;
  /** The weapon's type; 0 for none. */
  UPDATE_SWEAPON_RECYCLE_VIEW: number;
  UPDATE_ROLE_REFINE_SUCC: TrainedPlaces;
  OPEN_ROLE_EUIQP_BAG_DIALOG: null;
  COLSE_ROLE_EUIQP_BAG_DIALOG: null;
  OPEN_ROLE_SPECIAL_TIP_DIALOG: { vo: GoodsVO };
  OPEN_ROLE_SPECIAL_EQUIP_DIALOG: SpecialEquipParam;
  UPDATE_ROLE_STRENGTH_SUCC: TrainedPlaces;
}

/** A skill, and the kind of equipment that teaches it. */
export interface EquipSkill {
  readonly kind: number;
  readonly skillId: number;
}

export interface SpecialEquipParam {
  readonly vo: GoodsVO;
  readonly isEquip?: boolean;
}

export interface TrainedPlaces {
  readonly equips: readonly p_role_equip[];
}
