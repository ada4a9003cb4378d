import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import {
  m_squad_lineup_get_toc,
  m_squad_lineup_get_tos,
  m_squad_lineup_set_toc,
  m_squad_lineup_set_tos,
  p_squad_lineup,
} from '#modules/contests/match/matchMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { lineUpOf } from '../heroes/heroes.ts';
import { refusal } from '../refusal.ts';
import { ownSide } from '../sides.ts';

const squadsOf = perPlayer(() => new Map<number, p_squad_lineup>());
const troopsOf = ({ troop_1v1, troop_2v2, troop_3v3 }: p_squad_lineup | m_squad_lineup_set_tos) =>
  [troop_1v1, troop_2v2, troop_3v3].map((troop) => troop.filter((heroId) => heroId > 0));

/** The player's troops. At first they are the heroes of the main line-up, one after the other. */
function squadOf(player: Player, match_type: number): p_squad_lineup {
  const heroIds = lineUpOf(player).filter((heroId) => heroId > 0);
  const first = { troop_1v1: heroIds.slice(0, 1), troop_2v2: heroIds.slice(1, 3), troop_3v3: heroIds.slice(3, 6) };
  return squadsOf(player).get(match_type) ?? new p_squad_lineup({ match_type, ...first });
}

/** The heroes of each of the player's troops. */
export const troopsFor = (player: Player, matchType: number) => troopsOf(squadOf(player, matchType));

/** All heroes of the player's troops as one side. */
export const squadSide = (player: Player, matchType: number): Combatant[] =>
  ownSide(player, matchType, troopsFor(player, matchType).flat());

/** The refusal if troops aren't complete; undefined if they are. */
export function lackOf(troops: readonly (readonly number[])[]) {
  const lacking = troops.findIndex((troop, index) => troop.length !== index + 1);
  return lacking < 0 ? undefined : refusal(`第${lacking + 1}队需上阵${lacking + 1}名武将`);
}

function save(player: Player, request: m_squad_lineup_set_tos): Answers {
  const troops = troopsOf(request);
  const heroIds = troops.flat();
  const lack = lackOf(troops);
  if (lack) return lack;
  if (new Set(heroIds).size < heroIds.length) return refusal('同一武将不能出现在两支队伍中');
  squadsOf(player).set(request.match_type, new p_squad_lineup(request));
  return new m_squad_lineup_set_toc();
}

/** Squads of three troops, for the matches that are fought by them. */
export const squads = feature()
  .answer(
    m_squad_lineup_get_tos,
    ({ match_type }, player) => new m_squad_lineup_get_toc({ info: squadOf(player, match_type) }),
  )
  .answer(m_squad_lineup_set_tos, (request, player) => save(player, request))
  .opensWith(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, () => GameConst.MATCH_TYPE_TM_BOSS_TEAM);
