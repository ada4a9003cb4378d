import type { ConfigManager } from '#core/config/ConfigManager';

/** The part of `ArenaDataCenter` that rewards need. */
interface Day {
  readonly daily_chlg_times: number;
  readonly fetched_list: readonly number[];
}

/** A reward for a number of challenges in a day. */
export class ArenaRewardVo {
  // The states, in the order in which rewards are listed.
  static readonly state_complete = 1;
  static readonly state_unfinished = 2;
  static readonly state_receive = 3;

  readonly cfg: ConfigManager.cfg_arena_reward;
  private readonly day: Day;

  constructor(cfg: ConfigManager.cfg_arena_reward, day: Day) {
    this.cfg = cfg;
    this.day = day;
  }

  get tarTimes(): number {
    return this.cfg.min_times;
  }

  get curTimes(): number {
    return Math.min(this.day.daily_chlg_times, this.tarTimes);
  }

  get state(): number {
    if (this.day.fetched_list.includes(this.cfg.id)) return ArenaRewardVo.state_receive;
    return this.curTimes >= this.tarTimes ? ArenaRewardVo.state_complete : ArenaRewardVo.state_unfinished;
  }

  /** Whether the player has claimed it. */
  get isReceive(): boolean {
    return this.state === ArenaRewardVo.state_receive;
  }

  /** Whether the player can claim it now. */
  get isComplete(): boolean {
    return this.state === ArenaRewardVo.state_complete;
  }
}
