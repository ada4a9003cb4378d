/*
 * Holds the stage and slot of each soul and derives from them what the souls give and whether the
 * next slot can be cast. Server messages write the state, and the configuration supplies the
 * slots, by soul and then by stage. In an info, slot is the number of slots already cast in the
 * current stage, so it is also the index of the next one. Attribute sums, skill levels and red
 * points are worked out anew on each call.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { p_casting_info } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { entryOf } from '#engine/core/entryOf';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { has } from '#modules/items/bag/canPay';
import { SocketCommand } from '#modules/SocketCommand';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import {
  type m_casting_soul_info_toc,
  type m_casting_soul_upgrade_toc,
  m_casting_soul_upgrade_tos,
} from './castingSoulMessages.ts';

type Slot = ConfigManager.cfg_casting_soul;

const { CASTING_SOUL } = PanelEventConstants;

/** Souls that are cast slot by slot; a full ring of slots is a stage. What they give, all heroes have. */
export class CastingSoulDataCenter {
  static readonly news = [SocketCommand.CASTING_SOUL_INFO, SocketCommand.CASTING_SOUL_UPGRADE];

  static get instance(): CastingSoulDataCenter {
    return perRole(CastingSoulDataCenter);
  }

  private readonly souls = new Map<number, p_casting_info>();

  // ---- what the server says ----

  setCastingInfo({ infos }: m_casting_soul_info_toc): void {
    // Entries are replaced one by one, so a soul that the message leaves out keeps its state.
    for (const info of infos) this.souls.set(info.soul_id, info);
  }

  updateCastingInfo({ soul_id, new_stage: stage, new_slot: slot }: m_casting_soul_upgrade_toc): void {
    // Changes the entry in place, so whoever holds the info sees the new stage and slot.
    Object.assign(this.getCastingInfo(soul_id), { stage, slot });
  }

  readonly m_casting_soul_upgrade_tos = request(m_casting_soul_upgrade_tos, 'soul_id');

  /** A soul that the server hasn't told of has only been begun. */
  getCastingInfo(soul_id: number): p_casting_info {
    return entryOf(this.souls, soul_id, () => new p_casting_info({ soul_id, stage: 1, slot: 0 }));
  }

  static slotsOf({ soul_id, stage }: Pick<p_casting_info, 'soul_id' | 'stage'>): readonly Slot[] {
    // An unknown soul or a stage past the last one has an empty ring, which callers need not treat
    // separately.
    return ConfigManager.cfg_casting_soulCache.get(soul_id)?.get(stage) ?? [];
  }

  private get soulIds(): number[] {
    return [...ConfigManager.cfg_casting_soulCache.keys()];
  }

  // ---- what souls give ----

  getAttrBySoulId(soulId: number, isNext = false): FightAttrVO[] {
    return this.getAttrByPvo(this.getCastingInfo(soulId), isNext);
  }

  /** Every attribute that the soul will ever give, those included that it doesn't give yet. */
  getAttrByPvo(info: p_casting_info, isNext = false): FightAttrVO[] {
    const stages = ConfigManager.cfg_casting_soulCache.get(info.soul_id);
    if (!stages) return [];
    // Slots of all stages, whose values are set to 0 below. They put the same attributes into the
    // sums with and without isNext, which the dialog compares place by place.
    const nothing = [...stages.values()].flat().flatMap((slot) => FightAttrMgr.instance.parseAttrVo(slot));
    const filled = [...stages].flatMap(([stage, slots]) => (stage < info.stage ? slots : []));
    const current = CastingSoulDataCenter.slotsOf(info);
    // At stage 2 with slot 3, this adds the first three slots of stage 2 to the whole of stage 1.
    filled.push(...current.slice(0, info.slot));
    if (isNext) filled.push(...nextSlot(info));
    return FightAttrMgr.instance.GetSumFightAttr([
      ...nothing.map((attribute) => Object.assign(attribute, { val: 0 })),
      ...filled.flatMap((slot) => FightAttrMgr.instance.parseAttrVo(slot)),
    ]);
  }

  GetAllAttr(): FightAttrVO[] {
    return FightAttrMgr.instance.GetSumFightAttr(this.soulIds.flatMap((soulId) => this.getAttrBySoulId(soulId)));
  }

  /** The sum of what these souls give. They may be another player's. */
  GetPvoListAttr(infos: readonly p_casting_info[]): FightAttrVO[] {
    return FightAttrMgr.instance.GetSumFightAttr(infos.flatMap((info) => this.getAttrByPvo(info)));
  }

  /** How many stages are full. */
  skillLevelOf(info: p_casting_info): number {
    const slots = CastingSoulDataCenter.slotsOf(info).length;
    // The current stage counts once its ring is full: stage 1 with 7 of 9 gives 0, stage 2 with 0
    // gives 1, and stage 6 with 9 of 9 gives 6. Without the check for slots > 0, an empty ring
    // would pass as full.
    return info.stage - (slots > 0 && info.slot >= slots ? 0 : 1);
  }

  // ---- what can be cast now ----

  isCanActive(soulId: number, isTold: boolean): boolean {
    if (!SystemAccess.isSysOpen(CASTING_SOUL, soulId, isTold)) return false;
    const info = this.getCastingInfo(soulId);
    // Undefined when all slots of the stage are cast, which is taken as the end of the soul.
    const slot = CastingSoulDataCenter.slotsOf(info)[info.slot];
    const reason = slot ? reasonAgainst(slot) : '已满级';
    if (reason && isTold) TipsUtil.showTips(reason);
    if (!slot || reason) return false;
    // Finds the first cost that the player can't pay; only that one is pointed out.
    const missing = goodsCells(slot, 'cost_').find(({ typeId, num }) => !has(typeId, num));
    if (missing && isTold) TipsUtil.ShowPathTypeIdToTips(missing.typeId, true);
    return !missing;
  }

  checkRedPoint(): void {
    for (const soulId of this.soulIds) this.checkRedPointBySoulId(soulId);
  }

  checkRedPointBySoulId(soulId: number): void {
    // Counts with isTold false, so that checking every soul shows no tips.
    RedPointMgr.ins.SetRedData(CASTING_SOUL, soulId, this.isCanActive(soulId, false));
  }
}

/** The slot that is cast next; after a full ring it is the first of the next stage. */
function nextSlot(info: p_casting_info): Slot[] {
  const { slotsOf } = CastingSoulDataCenter;
  // At stage 2 with 9 of 9 cast, index 9 is empty and the first slot of stage 3 follows. After the
  // last stage nothing is found, and the result is an empty list.
  const next = slotsOf(info)[info.slot] ?? slotsOf({ soul_id: info.soul_id, stage: info.stage + 1 })[0];
  return next ? [next] : [];
}

function reasonAgainst({ role_lv, open_day }: Slot): string {
  // The level comes first: a slot barred by both level and day names the level.
  if (roleState.myLevel < role_lv) return `需要主公达到${role_lv}级`;
  return roleState.originalOpenedDay < open_day ? `开服${open_day}天开启` : '';
}
