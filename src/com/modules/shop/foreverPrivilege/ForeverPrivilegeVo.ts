import type { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import type { p_item } from '#core/net/sharedRecords';
import type { p_forever_privilege } from './foreverPrivilegeMessages.ts';

/** The gauge counts silver in units of this size, and everything else by the piece. */
export const silverUnit = 5000;

const bought = 1;

/**
 * A privilege that is bought once and lasts forever. Before that, it puts aside what it would have brought, for the
 * player to see.
 */
export class ForeverPrivilegeVo {
  // Ids in cfg_forever_privilege that code names.
  static readonly FOREVER_PRIVILEG_HERO = 1;
  static readonly FOREVER_PRIVILEG_FAMILY = 2;
  static readonly FOREVER_PRIVILEG_ARENA = 3;
  static readonly FOREVER_PRIVILEG_MYSTERY = 4;
  static readonly FOREVER_PRIVILEG_TRIAL = 5;
  static readonly FOREVER_PRIVILEG_BARBARIAN = 6;
  static readonly FOREVER_PRIVILEG_TREASURE = 7;
  static readonly FOREVER_PRIVILEG_GRAIN = 8;

  data: p_forever_privilege;
  readonly cfg: ConfigManager.cfg_forever_privilege;

  constructor(data: p_forever_privilege, cfg: ConfigManager.cfg_forever_privilege) {
    this.data = data;
    this.cfg = cfg;
  }

  get privilege_id(): number {
    return this.data.privilege_id;
  }

  get isActivate(): boolean {
    return this.data.status === bought;
  }

  /** The rewards that the privilege has put aside. */
  get acc_rewards(): readonly p_item[] {
    return [...this.data.acc_rewards].sort((a, b) => a.type_id - b.type_id);
  }

  /** The rewards that it will put aside, as an example. */
  get show_rewards(): readonly p_item[] {
    return this.data.show_rewards;
  }

  get is_rewards(): boolean {
    return this.data.acc_rewards.some(({ num }) => num > 0);
  }

  get listedRewards(): readonly p_item[] {
    return this.is_rewards ? this.acc_rewards : this.show_rewards;
  }

  /** Whether the player can take something from it. */
  get isReady(): boolean {
    return this.isActivate && this.is_rewards;
  }

  /** Whether an amount is shown. An active privilege that has put nothing aside, and won't, has none. */
  get is_show_save(): boolean {
    return !(this.isActivate && !this.is_rewards && this.cfg.is_save === 1);
  }

  /** How full the gauge is, from 0 to 1. */
  get reserve(): number {
    const unitOf = ({ type_id }: p_item) => (type_id === GameConst.ITEM_TYPE_SILVER ? silverUnit : 1);
    const stored = this.data.acc_rewards.reduce((sum, item) => sum + Math.floor(item.num / unitOf(item)), 0);
    const { show_max_reserve: full } = this.cfg;
    return full > 0 ? Math.min(1, stored / full) : 0;
  }

  /** The type of the items that the privilege brings more of. */
  get bonusItem(): number {
    return Number.parseInt(this.cfg.price_type_list, 10) || this.cfg.goods_id;
  }

  /** The share of an amount that the privilege has brought, or would bring if it were active. */
  bonusOf(amount: number): number {
    if (!this.isActivate) return this.raised(amount) - amount;
    return amount - Math.round(amount / (1 + this.cfg.value / 10_000));
  }

  /** An amount with the bonus of the privilege. */
  raised(amount: number): number {
    return Math.floor(amount * (1 + this.cfg.value / 10_000));
  }
}
