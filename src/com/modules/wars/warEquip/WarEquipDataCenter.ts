import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCells, numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { ColorUtil } from '#core/util/ColorUtil';
import { hasAll } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import {
  m_csm_war_equip_decompose_tos,
  m_csm_war_equip_load_tos,
  m_csm_war_equip_up_tos,
  p_war_equip,
} from '../csgdWar/csgdWarMessages.ts';

const { CROSSREALM_WAT_EQUIP_JIAN: first, CROSSREALM_WAT_EQUIP_ZHANG: last } = ItemConst;

/** Two ways to raise a piece by one colour. Each costs other materials. */
export const Step = { Forge: 1, Raise: 2 } as const;

const wars = () => CsgdWarDataCenter.instance;

/** The equipment that the player wears as a commander in the current war between servers. */
export class WarEquipDataCenter {
  static get instance(): WarEquipDataCenter {
    return perRole(WarEquipDataCenter);
  }

  /** The places for equipment: one for each kind of piece. */
  static readonly kinds: readonly number[] = numbersFrom(first, last);

  // ---- requests ----

  m_cross_war_equip_up_tos(kind: number, type: number): boolean {
    return send(new m_csm_war_equip_up_tos({ war_type: wars().warType, kind, type }));
  }

  /** Puts a piece on; with item 0 it takes off the worn one. */
  m_cross_war_equip_load_tos(goods_id: number, kind: number): boolean {
    return send(new m_csm_war_equip_load_tos({ war_type: wars().warType, goods_id, kind }));
  }

  m_cross_war_equip_decompose_tos(goods_ids: number[]): boolean {
    return send(new m_csm_war_equip_decompose_tos({ war_type: wars().warType, goods_ids }));
  }

  // ---- places ----

  slotOf(kind: number, warType = wars().warType): p_war_equip {
    return wars().of(warType).equips.get(kind) ?? new p_war_equip({ kind });
  }

  /** The item id of a worn piece; 0 for none. */
  itemOf({ put_kind, color }: p_war_equip): number {
    return ConfigManager.cfg_csm_war_equipCache.get(put_kind)?.get(color)?.id ?? 0;
  }

  /** What it costs to raise a place by a colour; nothing after the last. An empty one begins with its own kind. */
  costsOf({ kind, put_kind, color }: p_war_equip, step: number): GoodsCell[] {
    const next = ConfigManager.cfg_csm_war_equipCache.get(put_kind || kind)?.get(color + 1);
    return next ? goodsCells(next, `group_${step}_cost_`) : [];
  }

  /**
   * Whether the piece in a place can be raised, and the player can pay for it. One of another kind than the place never
   * becomes better than orange.
   */
  canRise(slot: p_war_equip, step: number): boolean {
    const { kind, put_kind, color } = slot;
    const isForeign = put_kind > 0 && put_kind !== kind;
    if (isForeign && color === ColorUtil.QUALITY_ORANGE) return false;
    const costs = this.costsOf(slot, step);
    return costs.length > 0 && hasAll(costs);
  }

  /** Whether the bag has a better piece for a place. The server may still name the last colour of an empty place. */
  getIsHaveReplaceEquip({ kind, put_kind, color }: p_war_equip): boolean {
    const worn = put_kind > 0 ? color : 0;
    return GoodsManager.instance.getBagCrossrealmWarEquipList(kind).some((piece) => piece.color > worn);
  }

  /** Whether the player can improve the piece in a place, or put on a better one. */
  isWaiting(slot: p_war_equip): boolean {
    const canRaise = slot.put_kind > 0 && this.canRise(slot, Step.Raise);
    return canRaise || this.canRise(slot, Step.Forge) || this.getIsHaveReplaceEquip(slot);
  }

  // ---- red points ----

  isCrossWarEquipRed(): void {
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) {
      const { panelEvent, RED_CROSSREALM_EQUIP } = wars().getTypeVo(warType)!;
      const { equips } = wars().of(warType);
      const isRed = wars().isTakingPart(warType) && [...equips.values()].some((slot) => this.isWaiting(slot));
      RedPointMgr.ins.SetRedData(panelEvent, RED_CROSSREALM_EQUIP, isRed);
    }
  }
}
