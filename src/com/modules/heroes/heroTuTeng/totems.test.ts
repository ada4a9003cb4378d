/*
 * Plays the totem screen against the demo world: the tests tap buttons or push server messages,
 * then check texts, buttons and stored totems. Each test enters the game anew, and waits on the
 * stage let timers and redraws run.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { bagOf, changed, gain, gone } from '#demo/world/items/items';
import { GoodsPathDialog } from '#modules/gear/itemTips/dialog/GoodsPathDialog';
import { useDemoWorld } from '#test/demoGame';
import { HeroTuTengDialog } from './dialog/HeroTuTengDialog.ts';
import { HeroTuTengDataCenter } from './HeroTuTengDataCenter.ts';
import { m_totem_info_toc, p_totem } from './heroTuTengMessages.ts';

const demo = useDemoWorld();
const totem = (id: number) => HeroTuTengDataCenter.instance.getTutengInfoById(id)!;

test('a sleeping totem gets its fragments, wakes once and then grows', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_TUTENG_DIALOG);
  const [dialog] = game.findAll(HeroTuTengDialog);
  // Turns pages until a totem that still lacks fragments is in view; the demo player must have
  // one, or the loop doesn't end.
  while (!game.texts.includes('一键合成')) game.tap(dialog.rightBtn);
  const sleeping = HeroTuTengDataCenter.instance.getTutengInfos.find(({ level }) => level === 0)!;
  game.tapOn('一键合成');
  // `sleeping` is the data centre's own object, so it shows the new total. Fragments alone don't
  // wake it.
  expect([sleeping.exp, sleeping.level]).toEqual([7, 0]);
  game.stage.wait(100);
  // The light of the button lies below its red point.
  expect(dialog.btn.getChildAt(0)!.name).toBe('btnCommon');
  game.tapOn('激 活');
  // Falls into the time of the waking effect, so it must not buy level 2.
  game.tapOn('激 活');
  game.stage.wait(2000);
  expect(totem(sleeping.totem_id).level).toBe(1);
});

test('the button has its colour while the price is there, and leads to what is missing otherwise', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_TUTENG_DIALOG);
  const { btn, cost1, oldTxt } = game.findAll(HeroTuTengDialog)[0];
  const before = oldTxt.text;
  const stacks = bagOf(game.player).goods.filter(({ type_id }) => type_id === cost1.typeId);
  // Takes away every stack of the first cost, so that not one piece is left.
  game.server.push(changed(...stacks.map(({ id }) => gone(id))));
  game.stage.wait(100);
  expect(btn.gray).toBe(true);
  game.tap(btn);
  game.findAll(GoodsPathDialog)[0].close();
  // Gives exactly the price, with nothing to spare.
  game.server.push(gain(game.player, cost1.typeId, cost1.expend));
  game.stage.wait(100);
  expect(btn.gray).toBe(false);
  game.tap(btn);
  expect(oldTxt.text).not.toBe(before);
});

test('the open screen follows totems that the server tells anew', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_TUTENG_DIALOG);
  // New records with the same ids: their levels must reach the objects that the screen already
  // holds.
  const infos = HeroTuTengDataCenter.instance.getTutengInfos.map(({ totem_id }) => new p_totem({ totem_id, level: 9 }));
  game.server.push(new m_totem_info_toc({ infos }));
  game.stage.wait(100);
  // The first text comes from the dialog, the second from the page in its row.
  expect(game.texts).toEqual(expect.arrayContaining(['9级兽灵', '9级图鉴']));
});

test('totems that come while the screen is open are seen at once', () => {
  const game = demo.enter();
  // Copied first, as the empty message replaces the stored list.
  const infos = [...HeroTuTengDataCenter.instance.getTutengInfos];
  game.server.push(new m_totem_info_toc());
  game.raise(ModuleCommand.OPEN_HERO_TUTENG_DIALOG);
  game.server.push(new m_totem_info_toc({ infos }));
  game.stage.wait(100);
  const [dialog] = game.findAll(HeroTuTengDialog);
  expect([dialog.footBox.visible, dialog.rightBtn.visible, dialog.nameTxt.text]).toEqual([true, true, '白虎']);
});
