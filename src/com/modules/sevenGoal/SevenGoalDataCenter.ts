import type { m_seven_goal_info_toc } from './sevenGoalMessages.ts';

/** The goals of a newcomer's first seven days. */
export class SevenGoalDataCenter {
  static readonly instance = new SevenGoalDataCenter();

  info: m_seven_goal_info_toc | null = null;

  /** In server seconds; 0 as long as the server hasn't told. */
  get endTime(): number {
    return this.info?.end_time ?? 0;
  }
}
