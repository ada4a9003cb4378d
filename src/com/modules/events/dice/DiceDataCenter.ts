import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import {
  m_dice_buy_tos,
  type m_dice_info_toc,
  m_dice_info_tos,
  type m_dice_spoil_info_toc,
  m_dice_spoil_info_tos,
  m_dice_spoil_op_tos,
  m_dice_walk_tos,
  type p_dice_grid,
  type p_dice_hero_equip,
} from '../timeActivity/timeActivityMessages.ts';

/** An ordinary die falls as it likes; whoever throws a dragon die chooses its face. */
export const DiceKind = { Normal: 1, Dragon: 2 } as const;
/** How a cell, a guard or a boss stands. Whatever is neither open nor done is locked. */
export const GridStatus = { Open: 0, Done: 1, Locked: 2 } as const;
/** Whom the player meets on the board. */
export const OpponentKind = { Guard: 1, Boss: 2 } as const;
export const BossState = { Locked: 0, Open: 1, Beaten: 2 } as const;
/** What is done with the spoils. */
const SpoilOperation = { Use: 1, Swap: 2 } as const;

/** The walk around the dice board, and what was won on it. */
export class DiceDataCenter {
  static readonly news = [
    ModuleCommand.ACTIVITY_DICE_INFO,
    ModuleCommand.DICE_SPOIL_INFO_TOC,
    ModuleCommand.DICE_SPOIL_OP_TOC,
  ];

  static get instance(): DiceDataCenter {
    return perRole(DiceDataCenter);
  }

  /** The state of the pass that was asked for last. */
  info: m_dice_info_toc | null = null;
  /** The kind of dice that the player has chosen. */
  kind: number = DiceKind.Normal;
  spoils: m_dice_spoil_info_toc | null = null;
  /** Whether the player is asked before an item is replaced, until he has had enough of it. */
  asksBeforeUse = true;

  // ---- the board ----

  isCleared(pass: number): boolean {
    return this.info?.pass_list.includes(pass) ?? false;
  }

  /** Whether a pass is open: each one opens the next. */
  isOpen(pass: number): boolean {
    return pass === 1 || this.isCleared(pass - 1);
  }

  /** The cell on which the player stands; undefined before his first step. */
  get currentCell(): p_dice_grid | undefined {
    return this.info?.list.find(({ pos }) => pos === this.info?.cur_pos);
  }

  /** The boss waits behind all guards of his pass. */
  get bossState(): number {
    if (!this.info) return BossState.Locked;
    if (this.isCleared(this.info.cur_pass)) return BossState.Beaten;
    const guards = this.info.list.filter(({ npc_id }) => npc_id > 0);
    return guards.every(({ status }) => status === GridStatus.Done) ? BossState.Open : BossState.Locked;
  }

  /** How many dice there are of a kind; below 0 when it isn't offered. */
  countOf(kind: number): number {
    const { normal_num = 0, dragon_num = 0 } = this.info ?? {};
    return kind === DiceKind.Normal ? normal_num : dragon_num;
  }

  /** What another die of a kind costs; 0 where each ordinary one has a price of its own, which the server counts. */
  static priceOf(kind: number): number {
    if (kind === DiceKind.Dragon)
      return GameValues.gold(Number(ConfigManager.cfg_activity_miscCache.get('dice_dragon_cost')));
    const prices = new Set(
      [...ConfigManager.cfg_time_activity_dice_buyCache.values()].map(({ cost_gold }) => cost_gold),
    );
    return prices.size === 1 ? GameValues.gold([...prices][0]) : 0;
  }

  readonly m_dice_info_tos = request(m_dice_info_tos, 'cur_pass');
  readonly m_dice_walk_tos = request(m_dice_walk_tos, 'cur_pass', 'type', 'point');
  readonly m_dice_buy_tos = request(m_dice_buy_tos, 'type', 'cur_pass');

  // ---- spoils ----

  updateSpoils(changed: readonly p_dice_hero_equip[]): void {
    for (const place of this.spoils?.hero_equips ?? []) {
      const update = changed.find(({ sn }) => sn === place.sn);
      if (update) place.equips = [...update.equips];
    }
  }

  readonly m_dice_spoil_info_tos = request(m_dice_spoil_info_tos);

  use(goods_id: number, to_sn_id: number): void {
    this.operate(SpoilOperation.Use, goods_id, 0, to_sn_id);
  }

  swap(sn_id: number, to_sn_id: number): void {
    this.operate(SpoilOperation.Swap, 0, sn_id, to_sn_id);
  }

  private readonly operate = request(m_dice_spoil_op_tos, 'op_type', 'goods_id', 'sn_id', 'to_sn_id');
}
