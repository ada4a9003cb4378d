/** Lets players watch the duels on a battlefield. Who wins was decided by the siege. */
import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero_sm } from '#core/net/sharedRecords';
import type { p_war_march } from '#modules/wars/wars/warsMessages';
import { crossServerWars } from '#modules/wars/wars/warTraits';
import { personWith } from '../../content/people.ts';
import { feature, type Player } from '../../server/World.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { refusal } from '../refusal.ts';
import type { FightMode } from '../sides.ts';
import type { Army } from './Army.ts';
import { marcherOf } from './records.ts';
import { type Duel, Side } from './Siege.ts';
import { warriorOf } from './warriors.ts';

/** How much life and attack a hero has in a battle for each point of his power. */
const force = { hp: 0.25, attack: 0.07 };
const losersShare = 0.4;

/** The duel in which an army fights, on the battlefield that the player looks at. */
function duelOf(player: Player, warType: number, troop = 0): Duel | undefined {
  const { war, herald } = warriorOf(player).frontOf(warType)!;
  return war.cities.get(herald.watched)?.siege?.duelOf(troop);
}

/**
 * The heroes of an army for a battle that its winner has to win: the losers fight with a part of their strength. What
 * an army had lost before shows, but makes it no weaker. If the losers win all the same, the caller tries again with
 * less `strength`.
 */
export function fightersOf({ troops }: Army, isWinner: boolean, health = 100, strength = 1): Combatant[] {
  const share = isWinner ? 1 : losersShare * strength;
  return troops.heroes.map(({ hero_type_id, level, star, stage, power }: p_hero_sm) => ({
    person: personWith(hero_type_id),
    level,
    star,
    stage,
    health,
    hp: Math.round((force.hp * power * share * 100) / health),
    attack: Math.round(force.attack * power * share),
  }));
}

function combatantsOf(duel: Duel, side: 'attacker' | 'defender'): Combatant[] {
  const { army } = duel[side].troop;
  return fightersOf(army, army === duel.winner.army);
}

const duelsOf = (warType: number): FightMode => ({
  isOthers: true,
  begin: (player, _, [troop]) => (duelOf(player, warType, troop) ? [] : refusal('该战斗已经结束')),
  own: (player, [troop]) => combatantsOf(duelOf(player, warType, troop)!, 'attacker'),
  foes: (player, _, [troop]) => combatantsOf(duelOf(player, warType, troop)!, 'defender'),
  nameOf: () => '',
  end: () => [],
});

const { MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR, MATCH_TYPE_FAMILY_TRIAL_WAR } = GameConst;

export const warDuels = [MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR, MATCH_TYPE_FAMILY_TRIAL_WAR, ...crossServerWars].map(
  (type) => [type, duelsOf(type)] as const,
);

/** Two armies that meet on a battlefield, for a look at the dialogs about them. */
function rivals(player: Player): [p_war_march, p_war_march] {
  const { war } = warriorOf(player).nation;
  const armies = [...war.armies.values()];
  const [attacker] = armies;
  const defender = armies.find(({ legion }) => legion !== attacker.legion);
  const meet = (army: Army, side: Side) => marcherOf(war, { army, side, lane: 1, cameFrom: 2, place: 2, arrives: 0 });
  return [meet(attacker, Side.Attackers), meet(defender!, Side.Defenders)];
}

export const warDuelScreens = feature()
  .table(tables.cfg_pvp_map, [{ mapId: 3_010_001, match_type: MATCH_TYPE_WAR, scenename: 'desert', name: '攻城战' }])
  .opensWith(ModuleCommand.OPEN_WAR_ROLE_INFO_DIALOG, (player) => rivals(player)[0])
  .opensWith(ModuleCommand.OPEN_WAR_ROLE_VS_DIALOG, rivals);
