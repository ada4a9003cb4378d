import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { m_activity_info_tos } from '#modules/activity/activityMessages';
import { type Answers, feature, type Player } from '../server/World.ts';

/** What activities tell of themselves when they are asked, by their big types. Each feature has its own. */
export const activityStates = new Map<number, (player: Player, subType: number) => Answers>();

export const timeActivity = feature()
  .icon(id.LIMIT_TIME_ACT, { at: 'topRight', order: 30 })
  .answer(m_activity_info_tos, ({ big_type, type }, player) => activityStates.get(big_type)?.(player, type));
