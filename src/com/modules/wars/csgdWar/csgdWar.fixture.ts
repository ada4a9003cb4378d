import { ModuleCommand } from '#core/constants/ModuleCommand';
import { contestsOf } from '#demo/world/wars/Contest';
import type { DemoGame } from '#test/demoGame';

/** Opens the lobby of the wars between servers, on a day on which all of them are fought. */
export function enterLobby(game: DemoGame): DemoGame {
  for (const contest of contestsOf(game.player).values()) contest.callUp();
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG);
  return game;
}
