import type { ConfigManager } from '#core/config/ConfigManager';
import { ArenaDataCenter } from './ArenaDataCenter.ts';

/** A reward for so many challenges in a day. */
export class ArenaRewardVo {
  // In the order in which rewards are listed.
  static readonly state_complete = 1;
  static readonly state_unfinished = 2;
  static readonly state_receive = 3;

  readonly cfg: ConfigManager.cfg_arena_reward;

  private constructor(cfg: ConfigManager.cfg_arena_reward) {
    this.cfg = cfg;
  }

  static getVo(cfg: ConfigManager.cfg_arena_reward): ArenaRewardVo {
    return new ArenaRewardVo(cfg);
  }

  get tarTimes(): number {
    return this.cfg.min_times;
  }

  get curTimes(): number {
    return Math.min(ArenaDataCenter.instance.daily_chlg_times, this.tarTimes);
  }

  get state(): number {
    if (ArenaDataCenter.instance.fetched_list.includes(this.cfg.id)) return ArenaRewardVo.state_receive;
    return this.curTimes >= this.tarTimes ? ArenaRewardVo.state_complete : ArenaRewardVo.state_unfinished;
  }

  /** Was claimed. */
  get isReceive(): boolean {
    return this.state === ArenaRewardVo.state_receive;
  }

  /** Can be claimed. */
  get isComplete(): boolean {
    return this.state === ArenaRewardVo.state_complete;
  }
}
