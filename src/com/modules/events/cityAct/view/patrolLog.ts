/*
 * Builds the text for one entry of the patrol log by joining the ending that the city's character
 * gives for the chosen answer, the reward with its amount, and the gain in score.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { p_city_activity_game_log } from '../cityActMessages.ts';

/** What came of an answer, as a line of the log; none if nothing was gained. */
export function lineOf({ npc_id, choice_id, gains_score, rewards }: p_city_activity_game_log): string[] {
  const npc = ConfigManager.cfg_city_act_gameCache.get(npc_id);
  // Only the first reward is named. An entry without rewards gives no line, even if it gained
  // score.
  const [reward] = GoodsVO.GetPItemToVos(rewards);
  if (!npc || !reward) return [];
  const { name, showUINum, color } = reward;
  const gain = ColorUtil.GetColorHtml(`${name}x${showUINum}`, ColorUtil.qualityOnPicture(color));
  const order = ColorUtil.GetColorHtml(`(治安值+${gains_score})`, textColor.goodOnNight);
  // Choice 2 takes end_2; any other id takes end_1.
  return [`${choice_id === 2 ? npc.end_2 : npc.end_1}${gain}${order}`];
}
