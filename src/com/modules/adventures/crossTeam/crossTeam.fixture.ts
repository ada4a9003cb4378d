import { ModuleCommand } from '#core/constants/ModuleCommand';
import { crossTeam } from '#demo/world/adventures/crossTeam';
import type { DemoGame } from '#test/demoGame';
import { CrossTeamDataCenter } from './CrossTeamDataCenter.ts';
import { CrossTeamCreateTeamDialog } from './dialog/CrossTeamCreateTeamDialog.ts';
import { TeamMemberView } from './view/TeamMemberView.ts';

export const teamBoss = () => CrossTeamDataCenter.instance;

/** Gives the other players of the demo world so many turns. */
export function letOthersAct(game: DemoGame, looks: number): void {
  for (let look = 0; look < looks; look++) {
    game.hearOf(crossTeam);
    game.stage.wait(200);
  }
}

/** The room of the player's team, if he is in it. */
export const room = (game: DemoGame) => game.findAll(CrossTeamCreateTeamDialog)[0];
/** The names of those who are in the room, in the order in which they fight. */
export const members = (game: DemoGame) =>
  game
    .findAll(TeamMemberView)
    .filter(({ memberBox }) => memberBox.visible)
    .map(({ rolenamelabel }) => rolenamelabel.text.split('[S')[0]);

/** The player founds a team, and comes into its room. */
export function found(game: DemoGame): void {
  game.raise(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  game.stage.wait(300);
  game.tapOn('创建队伍');
  game.tapOn('创建队伍');
  game.stage.wait(300);
}
