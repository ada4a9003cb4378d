/*
 * Checks in the demo world that the line-up dialog leaves out a dead guard, marks the leader and
 * names the guards' strength. The journey is prepared before the maze opens, so that the game
 * meets it in that state.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { StringUtil } from '#core/util/StringUtil';
import { journeyOf } from '#demo/world/adventures/mazeJourney';
import { LineUpFoe } from '#modules/heroes/lineUp/view/LineUpFoe';
import { useDemoWorld } from '#test/demoGame';
import { LineUpMazeDialog } from './dialog/LineUpMazeDialog.ts';
import { MazeDataCenter } from './MazeDataCenter.ts';
import { MazeStatus } from './MazeInfoVo.ts';

const demo = useDemoWorld();

test('whoever lines up for guards sees who of them still stands, and how strong they are', () => {
  const game = demo.enter();
  const journey = journeyOf(game.player);
  const guarded = journey.nodes[2];
  // Puts the player at the third node and gives its second guard a health of 0.
  Object.assign(journey, { pos: guarded.pos, guards: new Map([[guarded.list[1].id, 0]]) });
  guarded.status = MazeStatus.Entered;
  game.raise(ModuleCommand.OPEN_MAZE_DIALOG);
  game.stage.wait(500);
  game.tapOn('布 阵');
  game.stage.wait(1000);
  const { adviceBox } = game.findAll(LineUpMazeDialog)[0];
  const faces = game.findAll(LineUpFoe).map(({ name, leaderTxt }) => [name, leaderTxt.visible]);
  // Place 1 is missing because that guard is dead, the others keep their numbers, and just place 0
  // shows the leader's mark.
  expect(faces).toEqual([0, 2, 3, 4, 5].map((place) => [`foe${place}`, place === 0]));
  expect(adviceBox.adviceTxt.innerHTML).toContain(StringUtil.powerFormat(MazeDataCenter.instance.guards!.show_power));
});
