import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { canPay, canPayCell } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { totemDot } from '../hero/lineUpDots.ts';
import {
  type m_totem_info_toc,
  type m_totem_upgrade_toc,
  m_totem_upgrade_tos,
  type p_totem,
} from './heroTuTengMessages.ts';

type TotemLevel = ConfigManager.cfg_totem_level;

/** What an upgrade asks for: the next level, or only to put fragments into a totem that sleeps. */
export const TotemUpgrade = { level: 1, fragments: 2 } as const;

const { ACT_HERO_LIST, TUTENG } = PanelEventConstants;

/** Totems: beasts that make all heroes stronger. One sleeps until enough of its fragments have been put in. */
export class HeroTuTengDataCenter {
  static readonly news = [ModuleCommand.M_TOTEM_INFO_TOC, ModuleCommand.M_TOTEM_UPGRADE_TOC];

  static get instance(): HeroTuTengDataCenter {
    return perRole(HeroTuTengDataCenter);
  }

  private totems: readonly p_totem[] = [];

  // ---- what the server says ----

  /** Screens keep the totems that they show, so these change in place. */
  setTuTengInfoList({ infos }: m_totem_info_toc): void {
    this.totems = infos.map((info) => Object.assign(this.getTutengInfoById(info.totem_id) ?? info, info));
  }

  updateTuTengInfo({ totem_id, new_level: level, new_exp: exp }: m_totem_upgrade_toc): void {
    const totem = this.getTutengInfoById(totem_id);
    if (totem) Object.assign(totem, { level, exp });
  }

  readonly m_totem_upgrade_tos = request(m_totem_upgrade_tos, 'totem_id', 'up_type');

  // ---- totems ----

  get getTutengInfos(): readonly p_totem[] {
    return this.totems;
  }

  getTutengInfoById(totemId: number): p_totem | null {
    return this.totems.find(({ totem_id }) => totem_id === totemId) ?? null;
  }

  getTutengCfgByLv(totemId: number, level: number): TotemLevel | undefined {
    return ConfigManager.cfg_totem_levelCache.get(totemId)?.get(level);
  }

  /** How many fragments wake a totem. */
  fragmentsOf({ totem_id }: p_totem): number {
    return goodsCell(this.getTutengCfgByLv(totem_id, 0)?.cost_1 ?? '')?.num ?? 0;
  }

  // ---- what can be done now ----

  isTuTengUpById(totemId: number): boolean {
    const totem = this.getTutengInfoById(totemId);
    const row = totem && this.getTutengCfgByLv(totemId, totem.level);
    if (!row || row.need_level > roleState.myLevel || !this.getTutengCfgByLv(totemId, totem.level + 1)) return false;
    if (totem.level > 0) return canPay(row);
    if (totem.exp >= this.fragmentsOf(totem)) return canPayCell(row.cost_2);
    return GoodsManager.instance.GetGoodsNumByTypeId(goodsCell(row.cost_1)?.typeId ?? 0) > 0;
  }

  /** Marks the way to the totems, and returns whether one can grow. */
  isTuTengRed(): boolean {
    const isRed = SystemAccess.isOpen(TUTENG) && this.totems.some(({ totem_id }) => this.isTuTengUpById(totem_id));
    RedPointMgr.ins.SetRedData(ACT_HERO_LIST, totemDot, isRed);
    return isRed;
  }
}
