import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { engine } from '#engine/Engine';
import { rewardHooks } from '#modules/items/common/rewardHooks';
import { BcMessageVO } from '#modules/people/broadcast/BcMessageVO';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { enterKingWar } from './CityOrders.ts';
import { showWarCity } from './teamOrders.ts';
import { SiegeResult } from './WarCodes.ts';
import { warCityRow } from './WarTypeVO.ts';
import { warsHooks } from './warsHooks.ts';
import type { m_wars_city_fight_result_toc } from './warsMessages.ts';
import { warTraits } from './warTraits.ts';

const { Taken, Repelled, Lost, Held } = SiegeResult;
const outcomes: Readonly<Record<number, string>> = {
  [Taken]: '我军攻城成功',
  [Repelled]: '我军攻城失败',
  [Lost]: '我军守城失败',
  [Held]: '我军守城成功',
};
export const isVictory = (result: number) => result === Taken || result === Held;
export const isDefeat = (result: number) => result === Repelled || result === Lost;
/** In a sentence. */
export const outcomeOf = (city: string, result: number) => `${city}之战，${outcomes[result]}！`;
/** Its end runs by before what has become of single teams, and before other talk. */
const priorityOfEnds = 8;
/** A victory is paid right after it, unless that is lost with the line: then the next reward isn't for it. */
const paidWithinMs = 10_000;

/** Whoever does something else reads of the end of a siege, and goes there when he likes. */
export function tellOfSiege({ war_type, city_id, result }: m_wars_city_fight_result_toc): void {
  const outcome = outcomes[result];
  const city = warCityRow(war_type, city_id);
  if (!outcome || !city) return;
  const news = `【${warTraits(war_type).showName}】${city.name}之战结束，${outcome}！`;
  const link = `<a href='event:war_city:${war_type}:${city_id}'>[前往查看]</a>`;
  const message = new BcMessageVO(`${news}${link}`, news, ChatDataCenter.SYSTEM);
  message.priority = priorityOfEnds;
  DispatchManager.dispatchEvent(ModuleCommand.EVENT_ADD_BROADCAST_TO_CHAT, message);
  DispatchManager.dispatchEvent(ModuleCommand.BROADCAST_MSG_MARQUE, message);
}

/** Whatever the player's teams win there says for which city it is. */
export function noteVictory({ war_type, city_id, result }: m_wars_city_fight_result_toc): void {
  const war = WarDataCenter.instance;
  const isPaid = war_type === GameConst.MATCH_TYPE_WAR && !warsHooks.isHosted(war_type) && war.getTeamInCity(city_id);
  const city = warCityRow(war_type, city_id);
  if (!city || !isPaid || !isVictory(result)) return;
  const words = outcomeOf(city.name, result);
  war.victories = [...war.victories, { words, at: engine.clock.now() }];
}

rewardHooks.victory = () => {
  const war = WarDataCenter.instance;
  const [paid, ...others] = war.victories.filter(({ at }) => at + paidWithinMs > engine.clock.now());
  war.victories = others;
  return paid?.words ?? '';
};

/** Its war may be over since, or the player no longer one of those who fight it. */
function goThere(warType: number, cityId: number): void {
  const isAbroad = warTraits(warType).isCrossServer;
  if (warType === GameConst.MATCH_TYPE_KING_WAR) enterKingWar(cityId);
  else if (!isAbroad || CsgdWarDataCenter.instance.checkJoinCsgdWar(warType)) showWarCity(warType, cityId);
}

HtmlLinkHandler.kinds.set('war_city', ([warType, cityId]) => goThere(Number(warType), Number(cityId)));
