/** What players do with their teams, in whatever war. */
import { GameConst } from '#core/constants/GameConst';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { editTeam } from './editTeam.ts';
import { tellIfHosted } from './obstacles.ts';
import { WarCodes } from './WarCodes.ts';
import { warCityRow } from './WarTypeVO.ts';
import { m_wars_operate_tos, type p_war_my_team } from './warsMessages.ts';
import { warTraits } from './warTraits.ts';

const { TYPE_CHEHUI, TYPE_RETREAT } = WarCodes;

/** Tells the player that he needs a team for this war, and leads him to its editor. */
export function askForFirstTeam(warType: number): void {
  const { showName } = warTraits(warType);
  const troops = warType === GameConst.MATCH_TYPE_WAR ? '国战部队' : '部队';
  const text = `至少拥有&nbsp;{0}&nbsp;支${troops}才能参加${showName}，请前往组建队伍`;
  const content = StringUtil.Format(text, ColorUtil.GetColorHtml(1, ColorUtil.FONT_GREEN_2));
  TipsUtil.showDialog(null, content, '提示', () => editTeam(warType, 0), { okName: '前往布阵' });
}

/** The war to which a city belongs; `warType` if there is no city. */
const warOf = (warType: number, cityId: number): number => warCityRow(warType, cityId)?.map_type ?? warType;

/**
 * Calls a team back from the legion's camp; returns whether the request was sent. A shared team may wait for a rally of the
 * other war: the request names the war of its city.
 */
export function recallTeam(warType: number, { team_id, city_id }: p_war_my_team): boolean {
  if (tellIfHosted(warType)) return false;
  const { isCrossServer } = warTraits(warType);
  const order = isCrossServer ? { op_type: TYPE_RETREAT } : { op_type: TYPE_CHEHUI, city_id };
  return send(new m_wars_operate_tos({ war_type: warOf(warType, city_id), team_id, ...order }));
}

/** Shows a city on the map of the war that it belongs to. */
export function showWarCity(warType: number, cityId: number): void {
  const type = warOf(warType, cityId);
  const { mapEvent, isCrossServer } = warTraits(type);
  DispatchManager.dispatchEvent(mapEvent, isCrossServer ? [cityId, type] : cityId);
}
