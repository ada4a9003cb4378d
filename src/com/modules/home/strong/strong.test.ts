import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GuaJiDialog } from '#modules/campaign/guaJi/dialog/GuaJiDialog';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { StrongGoodsSubItem } from './view/StrongGoodsSubItem.ts';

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

test('whoever asks for help on the field reads of his heroes first', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.tap(game.findAll(GuaJiDialog)[0]!.btnShow);
  game.tapOn('武将升级');
  const ways = game.findAll(StrongGoodsSubItem).sort((a, b) => a.y - b.y);
  expect(ways.map(({ nameTxt }) => nameTxt.innerHTML)).toEqual(['武将', '快速战斗', '征战']);
});
