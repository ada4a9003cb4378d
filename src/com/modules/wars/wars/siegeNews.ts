import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { rewardHooks } from '#modules/items/common/rewardHooks';
import { BcMessageVO } from '#modules/people/broadcast/BcMessageVO';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { HtmlLinkHandler } from '#ui/HtmlLinkHandler';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { enterKingWar } from './CityOrders.ts';
import { showWarCity } from './teamOrders.ts';
import { warCityRow } from './WarTypeVO.ts';
import { warsHooks } from './warsHooks.ts';
import type { m_wars_city_fight_result_toc } from './warsMessages.ts';
import { warTraits } from './warTraits.ts';

/** In the order of the server's codes, which begin with 1. */
const outcomes = ['我军攻城成功', '我军攻城失败', '我军守城失败', '我军守城成功'];
const victories = [1, 4];

/** Whoever does something else reads of the end of a siege, and goes there when he likes. */
export function tellOfSiege({ war_type, city_id, result }: m_wars_city_fight_result_toc): void {
  const outcome = outcomes[result - 1];
  const city = warCityRow(war_type, city_id);
  if (!outcome || !city) return;
  const news = `【${warTraits(war_type).showName}】${city.name}之战结束，${outcome}！`;
  const link = `<a href='event:war_city:${war_type}:${city_id}'>[前往查看]</a>`;
  const message = new BcMessageVO(`${news}${link}`, news, ChatDataCenter.SYSTEM);
  DispatchManager.dispatchEvent(ModuleCommand.EVENT_ADD_BROADCAST_TO_CHAT, message);
  DispatchManager.dispatchEvent(ModuleCommand.BROADCAST_MSG_MARQUE, message);
}

/** What the player's teams have won there is paid a little later, and then says for which city it is. */
export function noteVictory({ war_type, city_id, result }: m_wars_city_fight_result_toc): void {
  const war = WarDataCenter.instance;
  const isPaid = war_type === GameConst.MATCH_TYPE_WAR && !warsHooks.isHosted(war_type) && war.getTeamInCity(city_id);
  const city = warCityRow(war_type, city_id);
  if (city && isPaid && victories.includes(result)) war.victories.push(`${city.name}之战，${outcomes[result - 1]}！`);
}

rewardHooks.victory = () => WarDataCenter.instance.victories.shift() ?? '';

/** Its war may be over since, or the player no longer one of those who fight it. */
function goThere(warType: number, cityId: number): void {
  const isAbroad = warTraits(warType).isCrossServer;
  if (warType === GameConst.MATCH_TYPE_KING_WAR) enterKingWar(cityId);
  else if (!isAbroad || CsgdWarDataCenter.instance.checkJoinCsgdWar(warType)) showWarCity(warType, cityId);
}

HtmlLinkHandler.kinds.set('war_city', ([warType, cityId]) => goThere(Number(warType), Number(cityId)));
