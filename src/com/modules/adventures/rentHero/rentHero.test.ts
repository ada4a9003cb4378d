/*
 * Tests borrowing and lending through the dialog against the demo server, including the refusals.
 * Rows are found by their class, tapped, and compared with RentHeroDataCenter, the texts on the
 * screen and the red point of the maze.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { rosterOf, strengthen } from '#demo/world/heroes/heroes';
import { refusal } from '#demo/world/refusal';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MazeDataCenter } from '../maze/MazeDataCenter.ts';
import { RentHeroDialog } from './dialog/RentHeroDialog.ts';
import { ERentHeroOption, RentHeroDataCenter } from './RentHeroDataCenter.ts';
import { m_rent_hero_list_toc, m_rent_hero_list_tos, m_rent_hero_op_tos, p_rent_hero } from './rentHeroMessages.ts';
import { RentHeroItem } from './view/RentHeroItem.ts';
import { RentSendHeroItem } from './view/RentSendHeroItem.ts';

const demo = useDemoWorld();
const mazeDot = () => RedPointMgr.ins.getRedNum(PanelEventConstants.MAZE);

test('a borrowed hero comes along into the maze, one a day', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RENT_HERO_DIALOG);
  game.tapOn('租借武将');
  const offers = RentHeroDataCenter.instance.getCanBorrowHeros();
  const [next, another] = offers;
  // Offers are worth it: stronger than the player's sixth hero.
  expect(next.hero.power).toBeGreaterThan(rosterOf(game.player)[5].power);
  // An offer that has already helped five players, which is the limit.
  const popular = offers.find(({ used_times }) => used_times === 5);
  // Taps the button of the row with this hero and returns the texts that are then on the screen,
  // so that each attempt can be checked by its message.
  const borrow = (offer: p_rent_hero | undefined) => {
    game.tap(game.findAll(RentHeroItem).find(({ heroId }) => heroId === offer!.hero_id)?.btnRent);
    return game.texts;
  };
  // Sends the request without the button, to test that the server itself refuses a hero who is
  // fully taken.
  RentHeroDataCenter.instance.m_rent_hero_op_tos(ERentHeroOption.borrow, popular!.hero_id);
  game.stage.wait(200);
  expect(game.texts).toContain('该武将的助阵人数已满');
  expect(borrow(next)).toContain('租借武将成功');
  expect(game.findAll(RentHeroDialog)[0].borrowedItem.heroId).toBe(next.hero_id);
  // The borrowed hero was the first offer; the others must remain in their order.
  expect(RentHeroDataCenter.instance.getCanBorrowHeros()).toEqual(offers.slice(1));
  expect(MazeDataCenter.instance.isMazeBorrowHero(next.hero_id)).toBe(true);
  // This hero is still free, so the refusal is due to the limit of one a day.
  expect(borrow(another)).toContain('今日已租借过武将');
});

test('a hero whom others have taken meanwhile is grey after the first try', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RENT_HERO_DIALOG);
  game.tapOn('租借武将');
  const [row] = game.findAll(RentHeroItem);
  const all_heroes = RentHeroDataCenter.instance
    .getCanBorrowHeros()
    .map((offer) => new p_rent_hero({ ...offer, used_times: 5 }));
  game.server.answer(m_rent_hero_op_tos, () => refusal('该武将的助阵人数已满'));
  // The row asks for the list right after its request. This answer sets every offer to five uses,
  // which turns the button grey.
  game.server.answer(m_rent_hero_list_tos, () => new m_rent_hero_list_toc({ all_heroes }));
  // Stored before the tap, because the same row is read again afterwards.
  const before = row.btnRent.gray;
  game.tap(row.btnRent);
  expect([before, row.btnRent.gray]).toEqual([false, true]);
});

test('whoever has just reached the maze finds somebody whom he can borrow, too', () => {
  const game = demo.enter();
  const heroes = rosterOf(game.player);
  // Brings all heroes down to level 15, as the player's own strength limits whom he may borrow.
  for (const hero of heroes) strengthen(Object.assign(hero, { level: 15, star: 1, stage: 0 }));
  game.raise(ModuleCommand.OPEN_RENT_HERO_DIALOG);
  game.tapOn('租借武将');
  game.tap(game.findAll(RentHeroItem)[0].btnRent);
  expect(game.texts).toContain('租借武将成功');
});

test('the maze calls to the heroes who can be lent, until one is', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RENT_HERO_DIALOG);
  game.stage.wait(400);
  expect(mazeDot()).toBe(1);
  const [strongest] = RentHeroDataCenter.instance.getMyRHeroListExceptSendHero();
  // Rows without a visible button are passed over. The list starts with the strongest hero, so the
  // first button left belongs to him.
  game.tap(game.findAll(RentSendHeroItem).find(({ btnRent }) => btnRent.visible)?.btnRent);
  expect(RentHeroDataCenter.instance.getMySendHeroList()).toEqual([strongest]);
  expect([mazeDot(), game.findAll(RentHeroDialog)[0].sentItem.visible]).toEqual([0, true]);
});
