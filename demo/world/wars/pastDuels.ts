/** The duels of a war for its report, and for players who want to see one again or show it to others. */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_role_profile } from '#core/net/sharedRecords';
import { m_chat_share_tos } from '#modules/people/chat/chatMessages';
import { m_wars_logs_share_toc, p_wars_pk_log } from '#modules/wars/wars/warsMessages';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import { everybody } from '../others.ts';
import { shownBy } from '../people/chat.ts';
import { refusal } from '../refusal.ts';
import { isPlayers, type PastDuel } from './Armies.ts';
import type { Army } from './Army.ts';
import { fightersOf } from './duels.ts';
import type { War } from './War.ts';
import { warriorOf } from './warriors.ts';

const mostListed = 30;
const attackerWon = 1;
const defenderWon = 2;

function profileOf({ leader, legion }: Army, power: number, war: War): p_role_profile {
  return new p_role_profile({
    ...everybody.find(({ role_id }) => role_id === leader.role_id),
    ...leader,
    family_id: legion,
    family_name: war.legions.get(legion)?.info.family_name ?? '',
    power,
  });
}

/**
 * A duel as the report lists it. The power is that of the fight: a tired army shows less, which tells why it has lost.
 */
const logOf = (war: War, { id, time, city, attacker, defender, isTaken, power }: PastDuel) =>
  new p_wars_pk_log({
    log_id: id,
    log_time: time,
    city_id: city,
    win_result: isTaken ? attackerWon : defenderWon,
    left_profile: profileOf(attacker, power.attacker, war),
    right_profile: profileOf(defender, power.defender, war),
  });

const isOf =
  (legion: number) =>
  ({ attacker, defender }: PastDuel) =>
    legion > 0 && [attacker.legion, defender.legion].includes(legion);

const listed = (war: War, duels: readonly PastDuel[]) => duels.slice(-mostListed).map((duel) => logOf(war, duel));

/** The latest duels of a legion. */
export const duelsOf = (war: War, legion: number): p_wars_pk_log[] => listed(war, war.pastDuels.filter(isOf(legion)));

/**
 * The latest duels of the player's own teams, which would be lost among the many of his legion. Only if there are none,
 * those of his legion.
 */
export function duelsFor(war: War, legion: number): p_wars_pk_log[] {
  const ours = war.pastDuels.filter(isOf(legion));
  const own = ours.filter(isPlayers);
  return listed(war, own.length > 0 ? own : ours);
}

// ---- seeing them again ----

const mostTries = 50;
/** How much of their strength the losers keep with each try. */
const weakening = 0.95;

/** A battle for a past duel, with the same winner. The heroes may have changed since. */
export function replayOf(player: Player, warType: number, id: number) {
  const duel = warriorOf(player)
    .frontOf(warType)
    ?.war.pastDuels.find((one) => one.id === id);
  if (!duel) return null;
  const { attacker, defender, isTaken, health } = duel;
  const fightOut = (luck: number) =>
    new Battle(
      fightersOf(attacker, isTaken, health.attacker, weakening ** luck),
      fightersOf(defender, !isTaken, health.defender, weakening ** luck),
      `duel ${id} ${luck}`,
    );
  // Wounds and luck can turn the battle, so it is tried until the right side wins.
  let battle = fightOut(0);
  for (let luck = 1; luck < mostTries && battle.isWon !== isTaken; luck++) battle = fightOut(luck);
  return { battle, leftname: attacker.leader.role_name, targetname: defender.leader.role_name };
}

// ---- showing them to others ----

/** The operation that shows a duel to others. The other one fetches a duel that somebody has shown. */
const tell = 1;

function share(player: Player, op: number, params: readonly number[]): Answers {
  const [channel, warType, id] = op === tell ? params : [0, ...params];
  const war = warriorOf(player).frontOf(warType)?.war;
  const duel = war?.pastDuels.find((one) => one.id === id);
  if (!war || !duel) return refusal('战报已经过期');
  if (op === tell) return shownBy(player, channel, [warType, id, player.id]);
  return new m_wars_logs_share_toc({ war_type: warType, role_id: params[2], pk_logs: [logOf(war, duel)] });
}

export const warPastDuels = feature()
  .answer(m_chat_share_tos, ({ op_type, params }, player) => share(player, op_type, params.map(Number)))
  .opensWith(ModuleCommand.OPEN_WAR_WORLD_PK_LOGS_DIALOG, () => GameConst.MATCH_TYPE_WAR)
  .opensWith(ModuleCommand.OPEN_WAR_WORLD_SHARE_PK_LOGS_DIALOG, (player) => {
    const { war } = warriorOf(player).nation;
    return new m_wars_logs_share_toc({
      war_type: war.type,
      pk_logs: war.pastDuels.slice(0, 1).map((one) => logOf(war, one)),
    });
  });
