import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { contestsOf } from '#demo/world/wars/Contest';
import type { DemoGame } from '#test/demoGame';
import { CsgdWarDataCenter } from './CsgdWarDataCenter.ts';

/** The types of the wars between servers. */
export const {
  MATCH_TYPE_CSGD_WAR: guandu,
  MATCH_TYPE_CROSSREALM_WAR: states,
  MATCH_TYPE_FLY_WAR: conquest,
} = GameConst;

export const wars = () => CsgdWarDataCenter.instance;

/** Opens the lobby of the wars between servers, on a day on which all of them are fought. */
export function enterLobby(game: DemoGame): DemoGame {
  for (const contest of contestsOf(game.player).values()) contest.callUp();
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG);
  return game;
}
