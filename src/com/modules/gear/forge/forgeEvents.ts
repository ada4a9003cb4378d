/*
 * Ties each event name of the smithy to the type of the data that goes with it, so that senders
 * and listeners can be checked against each other. It consists of types alone and leaves nothing
 * at run time; null marks events that carry no data.
 */
import type { HeroEquipVo } from '#modules/heroes/hero/HeroEquipVo';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { m_equip_auto_reinforce_toc, m_equip_reinforce_toc, m_equip_star_op_toc } from '../equip/equipMessages.ts';
import type { ForgeParam } from './dialog/ForgeDialog.ts';
import type { MasterRise } from './ForgeDataCenter.ts';
import type { StarMaterial } from './starMaterial.ts';

export interface ForgeEvents {
  CLEAR_STAR_COST_ITEM: GoodsVO;
  EQUIP_REINFORCE_SUCC_TIPS: m_equip_reinforce_toc | m_equip_auto_reinforce_toc;
  UPDATE_EQUIP_FILTER_INFO_TOC: null;
  OPEN_FORGESTAR_SELECTCOLOR_DIALOG: null;
  OPEN_FORGE_CARVE_JI_HUO_DIALOG: Pick<GoodsVO, 'hero_id'>;
  OPEN_FORGE_CARVE_SUIT_DIALOG: GoodsVO;
  OPEN_FORGE_CARVE_TIPS_DIALOG: m_equip_reinforce_toc;
  OPEN_FORGE_DACHENG_DIALOG: { data: readonly MasterRise[] };
  OPEN_FORGE_DIALOG: ForgeParam | null;
  OPEN_FORGE_STAR_DEBRIS_DIALOG: StarMaterial;
  OPEN_FORGE_STAR_SKILL_DIALOG: GoodsVO;
  OPEN_FORGE_STAR_TIPS_DIALOG: m_equip_star_op_toc;
  /**
   * The order counts: ForgeSuitDialog takes the tuple apart by position.
   */
  OPEN_FORGE_SUIT_DIALOG: [worn: HeroEquipVo, type: number];
  EQUIP_STAR_OP: m_equip_star_op_toc;
  /**
   * The list is the single element of a tuple, not the data itself.
   */
  FORGE_EQUIP_STAR_ALL_SELECT: readonly [readonly GoodsVO[]];
  FORGE_FLY_EFFECT: null;
  UPDATE_EQUIP_STATE: null;
  UPDATE_FORGE_INFO: null;
}
