/*
 * Plays the group dialog through in the demo world, by its button labels and the texts on screen.
 * The reward is measured in books, worked out from the experience of the player's heroes.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { experienceOfBook } from '#demo/world/costs';
import { roleOf } from '#demo/world/role';
import { TextInput } from '#engine/ui/TextInput';
import { useDemoWorld } from '#test/demoGame';

const demo = useDemoWorld();

test('the code of the players’ group opens a reward, once a day', () => {
  const game = demo.enter();
  // Heroes read them at once.
  const countOfBooks = () => roleOf(game.player).attr.hero_exp / experienceOfBook;
  const before = countOfBooks();
  game.raise(ModuleCommand.OPEN_QQ_DIALOG);
  game.tapOn('立即激活');
  // The input is still empty here, so the dialog sends an empty code and the refusal comes back as
  // a text.
  expect(game.texts.join()).toContain('激活码错误');
  // Copied from the group, with a blank at its end.
  game.findAll(TextInput)[0].typed('三国 ');
  for (const button of ['立即激活', '领 取', '点击空白处关闭', '次日重置']) game.tapOn(button);
  expect(countOfBooks()).toBe(before + 10);
  game.closeDialogs();
  game.nextDay();
  game.raise(ModuleCommand.OPEN_QQ_DIALOG);
  // Counted afresh after the change of day, so that the difference is what this tap brings.
  const nextDay = countOfBooks();
  game.tapOn('领 取');
  expect(countOfBooks()).toBe(nextDay + 10);
});

test('a platform without a group says so', () => {
  const game = demo.enter();
  const platform = GlobalConfig.PlatName;
  GlobalConfig.PlatName = 'elsewhere';
  game.raise(ModuleCommand.OPEN_QQ_DIALOG);
  // The name is global: it is put back before the expectation, which would otherwise leave it
  // changed for later tests on failing.
  GlobalConfig.PlatName = platform;
  expect(game.texts).toEqual(['未配置本平台']);
});
