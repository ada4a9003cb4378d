/*
 * Plays sign-in, sacrifice and draw through the demo world, mostly by tapping on texts, and checks
 * what PrepareDataCenter holds afterwards.
 */
import { expect, test } from 'vitest';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { useDemoWorld } from '#test/demoGame';
import { PrepareDataCenter } from './PrepareDataCenter.ts';

const demo = useDemoWorld();
const prepare = () => PrepareDataCenter.instance;

test('the light stops once, and its gift comes once a day', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG);
  game.tapOn('抽取签到');
  // The light needs up to 19 ticks of 80 ms, about 1.5 seconds; the rest leaves time for the
  // answer.
  game.stage.wait(2500);
  expect(prepare().is_sign).toBe(true);
  expect(game.texts).toContain('已签到');
});

test('free sacrifices come first, then all the wine; what the score has earned is taken', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_SACRIFICE });
  // Copied as a number now, since the altar may be replaced by the answer to the offering.
  const before = prepare().altar!.self_score;
  game.tapOn('祭祀排行');
  expect(game.texts.join()).toContain('贡献');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_SACRIFICE });
  game.tapOn('免费祭祀 2次');
  game.tapOn('确 认');
  // Both free offerings go with one confirmation, and each is worth one point.
  expect(prepare().altar!.self_score).toBe(before + 2);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_SACRIFICE });
  game.tapOn('领奖');
  // The reward tapped may belong to the player's stages or to the server's, so a status of 2,
  // taken, in either list will do.
  expect(
    prepare()
      .altar!.self_status.concat(prepare().altar!.global_status)
      .some(({ val }) => val === 2),
  ).toBe(true);
});

test('players choose the rare reward that their draws lead to', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_LOTTERY });
  // Sends the wish directly instead of tapping on a cell; the wait below lets the answer arrive.
  prepare().m_armament_activity_lottery_chose_tos(2);
  game.stage.wait(100);
  expect(prepare().lottery!.chose_id).toBe(2);
  game.tapOn('抽 5 次');
  expect(prepare().lottery!.remind_times).toBe(15);
});
