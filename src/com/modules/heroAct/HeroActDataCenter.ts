import { ConfigManager } from '#core/config/ConfigManager';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import type { m_hero_act_lottery_toc, m_hero_act_pass_toc } from './heroActMessages.ts';

const day = 86_400;

/** The hero activity: its draw and the pass of its bosses. */
export class HeroActDataCenter {
  static get instance(): HeroActDataCenter {
    return perRole(HeroActDataCenter);
  }

  lottery: m_hero_act_lottery_toc | null = null;
  pass: m_hero_act_pass_toc | null = null;

  /** The end of whatever lasts longer, the draw or the pass. */
  get heroActIconEndTime(): number {
    return Math.max(this.lottery?.end_time ?? 0, this.pass?.end_time ?? 0);
  }

  /** The last pass of the edition ends some days after its start. */
  get passIconEndTime(): number {
    const { pass } = this;
    if (!pass) return 0;
    const passes = ConfigManager.cfg_hero_act_heroCache.get(pass.rewards_id) ?? [];
    return pass.start_time + Math.max(0, ...passes.map(({ end_day }) => end_day)) * day;
  }

  get isShopTimeEnd(): boolean {
    return roleState.serverTimeSeconds > (this.lottery?.end_time ?? 0);
  }

  get isPassTimeEnd(): boolean {
    return roleState.serverTimeSeconds > this.passIconEndTime;
  }
}
