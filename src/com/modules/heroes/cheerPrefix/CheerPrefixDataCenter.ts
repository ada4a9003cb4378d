import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { canPayCell } from '#modules/items/bag/canPay';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { CheerPrefixSkillTypeVo } from './CheerPrefixSkillTypeVo.ts';
import type { CheerPrefixSkillVo, TacticRow } from './CheerPrefixSkillVo.ts';
import {
  type m_prefix_skill_info_toc,
  m_prefix_skill_info_tos,
  type m_prefix_skill_reset_toc,
  m_prefix_skill_reset_tos,
  m_prefix_skill_upgrade_tos,
  m_prefix_upgrade_tos,
} from './cheerPrefixMessages.ts';

type TitleRow = ConfigManager.cfg_prefix;

const { CHEER, CHEER_PREFIX } = PanelEventConstants;

/** The tab of the title itself; the pages of tactics have their own numbers. */
export const titleTab = 0;

/** The title that the player has earned, and the tactics on which he spends its points. */
export class CheerPrefixDataCenter {
  static readonly news = [ModuleCommand.CHEER_PREFIX_UPDATE, ModuleCommand.CHEER_PREFIX_SKILL_UPDATE];

  static get instance(): CheerPrefixDataCenter {
    return perRole(CheerPrefixDataCenter);
  }

  /** Points that haven't been spent. */
  curPoints = 0;
  /** The pages of tactics by their numbers; null until the server has told of them. */
  private pages: Map<number, CheerPrefixSkillTypeVo> | null = null;

  // ---- the title ----

  static titleAt(level: number): TitleRow | undefined {
    return ConfigManager.cfg_prefixCache.get(level);
  }

  get title(): TitleRow | undefined {
    return CheerPrefixDataCenter.titleAt(roleState.prefix);
  }

  get nextTitle(): TitleRow | undefined {
    return CheerPrefixDataCenter.titleAt(roleState.prefix + 1);
  }

  updatePrefixRed(): boolean {
    const { title } = this;
    if (!title || !this.nextTitle) return false;
    const isWorthy = roleState.myLevel >= title.level_limit && DataCenter.myPower >= title.power_limit;
    return isWorthy && canPayCell(title.need_item);
  }

  // ---- tactics: what the server says ----

  setSkillInfo({ cur_points, skill_list }: m_prefix_skill_info_toc): void {
    const isNews = this.pages !== null;
    this.pages ??= new Map(
      [...tacticsByPage()].map(([page, skills]) => [page, new CheerPrefixSkillTypeVo(page, skills)]),
    );
    this.curPoints = cur_points;
    for (const info of skill_list) this.pages.get(info.type)?.SetInfo(info);
    this.checkOpen(isNews);
  }

  /**
   * Resets all pages, or one and those after it, which needed its points. The points that come back are told by the
   * next `m_prefix_skill_info_toc`.
   */
  resetSkillInfo({ type, is_all }: m_prefix_skill_reset_toc): void {
    for (const [page, skills] of this.pages ? tacticsByPage() : []) {
      if (is_all || page >= type) this.pages!.set(page, new CheerPrefixSkillTypeVo(page, skills));
    }
    this.checkOpen(true);
  }

  private checkOpen(isNews: boolean): void {
    const spentOn = (page: number) => this.pages!.get(page)?.use_opints;
    for (const page of this.pages?.values() ?? []) page.checkOpen(spentOn, isNews);
  }

  getTypeVo(page: number): CheerPrefixSkillTypeVo | undefined {
    return this.pages?.get(page);
  }

  /**
   * The present state of a tactic that a screen has held on to: a reset puts new objects in the place of the old ones.
   */
  latest({ type, skillId }: CheerPrefixSkillVo): CheerPrefixSkillVo | undefined {
    return this.getTypeVo(type)?.GetSkillLv(skillId);
  }

  // ---- red points ----

  updateRed(): void {
    const isOpen = SystemAccess.isOpen(CHEER_PREFIX);
    const marks = [
      [titleTab, isOpen && this.updatePrefixRed()] as const,
      ...[...(this.pages ?? [])].map(([page, vo]) => [page, isOpen && vo.hasRising(this.curPoints)] as const),
    ];
    for (const [tab, isRed] of marks) RedPointMgr.ins.SetRedData(CHEER_PREFIX, tab, isRed);
    RedPointMgr.ins.SetRedData(CHEER, CHEER_PREFIX, marks.filter(([, isRed]) => isRed).length);
  }

  // ---- requests ----

  readonly m_prefix_upgrade_tos = request(m_prefix_upgrade_tos);
  readonly m_prefix_skill_info_tos = request(m_prefix_skill_info_tos);
  readonly m_prefix_skill_upgrade_tos = request(m_prefix_skill_upgrade_tos, 'type', 'skill_id');
  readonly m_prefix_skill_reset_tos = request(m_prefix_skill_reset_tos, 'is_all', 'type');

  /** Asks the server for the tactics, unless they are known already. */
  GetSkillInfo(): void {
    if (!this.pages) this.m_prefix_skill_info_tos();
  }
}

/** By page: the tactics, each with the rows of its levels. */
function tacticsByPage(): Map<number, TacticRow[][]> {
  const pages = new Map<number, Map<number, TacticRow[]>>();
  const rows = [...ConfigManager.cfg_prefix_skillCache.values()].sort((a, b) => a.skill_level - b.skill_level);
  for (const row of rows) {
    const page = pages.get(row.skill_type) ?? new Map<number, TacticRow[]>();
    pages.set(row.skill_type, page.set(row.skill_id, [...(page.get(row.skill_id) ?? []), row]));
  }
  return new Map([...pages].sort(([a], [b]) => a - b).map(([page, skills]) => [page, [...skills.values()]]));
}
