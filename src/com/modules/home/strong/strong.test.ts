import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';

const demo = useDemoWorld();

test('what opens next stands before what is open, and a way leads there and closes the guide', () => {
  const game = demo.enter();
  DataCenter.user!.attr.level = 40;
  game.raise(ModuleCommand.OPEN_STRONG_DIALOG);
  const states = game.texts.filter((text) => text.endsWith('解锁'));
  expect(states.indexOf('已解锁')).toBeGreaterThan(0);
  expect(states.slice(states.indexOf('已解锁')).every((state) => state === '已解锁')).toBe(true);
  for (const name of ['我要变强', '装备锻造']) game.tapOn(name);
  expect(game.texts).toEqual(expect.arrayContaining(['无双试炼', '多穿戴高品质装备']));
  game.tapOn('前 往');
  expect(game.texts).not.toContain('装备锻造');
});
