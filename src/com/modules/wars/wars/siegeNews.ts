import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { roleState } from '#core/roleState';
import { engine } from '#engine/Engine';
import { rewardHooks } from '#modules/items/common/rewardHooks';
import { BcMessageVO } from '#modules/people/broadcast/BcMessageVO';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { enterKingWar } from './CityOrders.ts';
import { showWarCity } from './teamOrders.ts';
import { LogType, SiegeResult, WarLog } from './WarCodes.ts';
import { warCityRow } from './WarTypeVO.ts';
import { WorldSceneDataCenter } from './WorldSceneDataCenter.ts';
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
/** The outcome of a fight as a sentence. */
const outcomeOf = (city: string, result: number) => `${city}之战，${outcomes[result]}！`;
/** News of a whole fight are shown before those of single teams, and before the chat. */
const priorityOfEnds = 8;
/** The reward of a victory comes within this time. A later reward is for something else. */
const paidWithinMs = 10_000;
/** The log entry about the player's deeds comes right before the result. An older one is about another fight. */
const freshSeconds = 30;
/** When each result has come, in server seconds: the player may read it much later. */
const arrivals = new WeakMap<m_wars_city_fight_result_toc, number>();

/** Tells the end of a fight as a news line with a link, for players who do something else. */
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

/** Tells the outcome of a fight in a short message. */
export function repeatOutcome({ war_type, city_id, result }: m_wars_city_fight_result_toc): void {
  const city = warCityRow(war_type, city_id);
  if (city && outcomes[result]) TipsUtil.showTips(outcomeOf(city.name, result));
}

export const noteArrival = (result: m_wars_city_fight_result_toc) =>
  void arrivals.set(result, roleState.serverTimeSeconds);

/** How many armies the player's teams have beaten in a fight that has ended, and the merits that this brought him. */
export const deedOf = (result: m_wars_city_fight_result_toc) =>
  deedIn(result.war_type, result.city_id, arrivals.get(result));

function deedIn(warType: number, cityId: number, end = roleState.serverTimeSeconds): { kills: number; merits: number } {
  const { txt_logs = [] } = WorldSceneDataCenter.instance.m_wars_logs_toc.get(warType) ?? {};
  const since = end - freshSeconds;
  const deed = txt_logs.find(
    (log) => log.log_type === LogType.Kills && log.city_id === cityId && log.log_time >= since,
  );
  const [kills = 0, merits = 0] = deed?.params ?? [];
  return { kills, merits };
}

/** Remembers a victory, so that the reward that follows can name its city. */
export function noteVictory({ war_type, city_id, result }: m_wars_city_fight_result_toc): void {
  const war = WarDataCenter.instance;
  const isPaid = war_type === GameConst.MATCH_TYPE_WAR && !warsHooks.isHosted(war_type) && war.getTeamInCity(city_id);
  const city = warCityRow(war_type, city_id);
  if (!city || !isPaid || !isVictory(result)) return;
  const words = outcomeOf(city.name, result);
  war.victories = [...war.victories, { words, city: city_id, at: engine.clock.now() }];
  WorldSceneDataCenter.instance.m_wars_logs_tos(war_type, WarLog.Texts);
}

rewardHooks.victory = () => {
  const war = WarDataCenter.instance;
  const [paid, ...others] = war.victories.filter(({ at }) => at + paidWithinMs > engine.clock.now());
  war.victories = others;
  if (!paid) return '';
  const { kills } = deedIn(GameConst.MATCH_TYPE_WAR, paid.city);
  return kills > 0 ? `${paid.words}斩敌${kills}队` : paid.words;
};

/** Follows the link of a news line. By then the war may be over, or the player may have lost his part in it. */
function goThere(warType: number, cityId: number): void {
  const isAbroad = warTraits(warType).isCrossServer;
  if (warType === GameConst.MATCH_TYPE_KING_WAR) enterKingWar(cityId);
  else if (!isAbroad || CsgdWarDataCenter.instance.checkJoinCsgdWar(warType)) showWarCity(warType, cityId);
}

HtmlLinkHandler.kinds.set('war_city', ([warType, cityId]) => goThere(Number(warType), Number(cityId)));
