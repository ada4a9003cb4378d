/*
 * Declares an icon with its place and order, and a help text of three lines.
 */
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';

export const travel = feature()
  .icon(id.TRAVEL, { at: 'idleRight', order: 10 })
  .help(
    36,
    '游历',
    '消耗游历次数，主公可前往各地探访。',
    '途中会遇到商人、隐士与山贼，结果各不相同。',
    '游历积分达到目标后，可领取对应奖励。',
  );
