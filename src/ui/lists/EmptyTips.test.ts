/*
 * Opens the same dialog twice and looks for its empty sentence among the texts of the game. The
 * first time the answer is still held back by the delay; the second time the handler gives
 * undefined, and the sentence shows after the wait.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { m_wars_family_city_tos } from '#modules/wars/wars/warsMessages';
import { useDemoWorld } from '#test/demoGame';

const demo = useDemoWorld();

test('nothing is called empty before the server has told what there is, or has nothing more to say', () => {
  const game = demo.enter();
  const { server, stage } = game;
  const isCalledEmpty = () => game.texts.includes('暂无领地');
  server.delayMs = 900;
  game.raise(ModuleCommand.OPEN_WAR_MANOR_INFO_DIALOG, null);
  expect(isCalledEmpty()).toBe(false);
  server.loseAnswers();
  game.closeDialogs();

  server.delayMs = 0;
  server.answer(m_wars_family_city_tos, () => undefined);
  game.raise(ModuleCommand.OPEN_WAR_MANOR_INFO_DIALOG, null);
  expect(isCalledEmpty()).toBe(false);
  stage.wait(3000);
  expect(isCalledEmpty()).toBe(true);
});
