import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { BuddyVo, FateState } from './BuddyVo.ts';
import { type m_buddy_info_toc, type m_buddy_operate_toc, m_buddy_operate_tos } from './buddyMessages.ts';

const { ALL_HERO, BUDDY, CHEER } = PanelEventConstants;

/** The `op_type` of a request about fates. */
export const FateWork = { Activate: 1, RaiseLevel: 2 } as const;

/** Fates: groups of heroes that make the player stronger when he has all of them, and the level that they add up to. */
export class BuddyDataCenter {
  // The qualities of fates. Each has a tab and a red point of its own; `ALL` stands for all of them.
  static readonly ALL = 0;
  static readonly COLOR_3 = 3;
  static readonly COLOR_4 = 4;
  static readonly COLOR_5 = 5;

  static readonly news = [ModuleCommand.BUDDY_UPDATE, ModuleCommand.BUDDY_UPDATE_LEVEL];

  static get instance(): BuddyDataCenter {
    return perRole(BuddyDataCenter);
  }

  level = 0;
  score = 0;
  /** All fates by their ids; null until the server has told which are active. */
  nowBuddyMap: ReadonlyMap<number, BuddyVo> | null = null;

  // ---- what the server says ----

  setInfo({ level, score, active_list }: m_buddy_info_toc): void {
    this.nowBuddyMap ??= new Map([...ConfigManager.cfg_buddyCache].map(([id, row]) => [id, new BuddyVo(row)]));
    this.level = level;
    this.score = score;
    for (const id of active_list) {
      const fate = this.nowBuddyMap.get(id);
      if (fate) fate.active = true;
    }
  }

  /** Takes over a new level. That a fate has become active comes with the next `m_buddy_info_toc`. */
  updateData({ op_type, level }: m_buddy_operate_toc): void {
    if (op_type === FateWork.RaiseLevel) this.level = level;
  }

  readonly m_buddy_operate_tos = request(m_buddy_operate_tos, 'op_type', 'buddy_id');

  // ---- fates ----

  get fates(): BuddyVo[] {
    return [...(this.nowBuddyMap?.values() ?? [])];
  }

  /** The fates that a type of hero belongs to. */
  getOneHero(typeId: number): BuddyVo[] {
    const rows = ConfigManager.cfg_HerobuddyCache.get(typeId) ?? [];
    return rows.flatMap(({ id }) => this.nowBuddyMap?.get(id) ?? []);
  }

  getColorCanActive(color: number): number {
    return this.fates.filter((fate) => fate.color === color && fate.activetType === FateState.Ready).length;
  }

  // ---- the level ----

  get levelRow(): ConfigManager.cfg_buddy_level | undefined {
    return ConfigManager.cfg_buddy_levelCache.get(this.level);
  }

  /** Whether the score is enough for the next level. Never at the last one, whose row asks for no score. */
  get canRaiseLevel(): boolean {
    const needed = this.levelRow?.score ?? 0;
    return needed > 0 && this.score >= needed;
  }

  updateRed(): void {
    if (!SystemAccess.isOpen(BUDDY)) return;
    const { COLOR_3, COLOR_4, COLOR_5 } = BuddyDataCenter;
    for (const color of [COLOR_3, COLOR_4, COLOR_5]) {
      RedPointMgr.ins.SetRedData(BUDDY, color, this.getColorCanActive(color));
    }
    const ready = this.fates.filter(({ activetType }) => activetType === FateState.Ready).length;
    const count = ready + Number(this.canRaiseLevel);
    RedPointMgr.ins.SetRedData(BUDDY, BuddyDataCenter.ALL, count);
    RedPointMgr.ins.SetRedData(ALL_HERO, BUDDY, count);
    RedPointMgr.ins.SetRedData(CHEER, BUDDY, count);
  }
}
