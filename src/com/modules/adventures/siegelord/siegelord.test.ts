/*
 * Plays siege games in a demo world through drags, taps and simulated time, and checks the texts
 * on the screen, the items of the map and SiegelordDataCenter. Many tests begin with start(),
 * which leaves them in a running level, and then call march(), win() or lose(). The last two write
 * straight into the live city objects and let time pass, so that the game itself finds its end.
 * Cities are named by their place in findAll(), so the tests rest on that order.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { Point } from '#engine/geom/Point';
import { GoodsClaimedUI } from '#res/base/GoodsClaimedUI';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { SiegelordGameDialog } from './dialog/SiegelordGameDialog.ts';
import { SiegelordSceneDialog } from './dialog/SiegelordSceneDialog.ts';
import { SiegelordOwner } from './SiegelordCityCfgVo.ts';
import { SiegelordDataCenter } from './SiegelordDataCenter.ts';
import { m_siegelord_info_toc } from './siegelordMessages.ts';
import { SiegelordCityItem } from './view/SiegelordCityItem.ts';
import { SiegelordHeroItem } from './view/SiegelordHeroItem.ts';
import { SiegelordLevelItem } from './view/SiegelordLevelItem.ts';

const demo = useDemoWorld();

/**
 * The level named must be the one that the dialog offers by itself, as none is picked here before
 * the challenge begins.
 */
function start(level = '第一关') {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SIEGELORD_GAME_DIALOG);
  expect(game.texts).toContain(level);
  game.tapOn('挑 战');
  return game;
}

/** Drags from one city of the map to another. */
function march(game: DemoGame, from: number, to: number): void {
  // The drag takes stage coordinates, so a point inside each city's picture is converted first. It
  // has to hit the city, because the city item hears the press.
  const middles = game.findAll(SiegelordCityItem).map(({ cityImg }) => cityImg.localToGlobal(new Point(60, 60)));
  game.stage.drag(middles[from].x, middles[from].y, middles[to].x, middles[to].y);
}

/**
 * Wins without a fight. Free cities keep their owner: it is enough that the enemy holds none.
 */
function win(game: DemoGame): void {
  for (const { city } of game.findAll(SiegelordCityItem)) {
    if (city.cur_owner === SiegelordOwner.ENEMY) city.cur_owner = SiegelordOwner.PLAYER;
  }
  game.stage.wait(500);
}

/** Brings the cut line back. */
function comeBack(game: DemoGame): void {
  Connection.instance.authSuccess();
  DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
  game.stage.wait(500);
}

function lose(game: DemoGame): void {
  for (const { city } of game.findAll(SiegelordCityItem)) {
    city.cur_owner = SiegelordOwner.ENEMY;
    // Lets the cities outlast the player's troops that arrive later and could win one back.
    city.cur_power = 200;
  }
  // Troops that still march have to fight before the game is lost.
  game.stage.wait(9000);
}

test('the player sends his people with a drag, wins the first level and finds the next one open', () => {
  const game = start();
  march(game, 2, 1);
  game.stage.wait(1000);
  // One is from the drag, the other is the enemy's, who acts by himself.
  expect(game.findAll(SiegelordHeroItem)).toHaveLength(2);
  // The enemy has sent his troop to the free city, and his own one stands empty.
  game.stage.wait(9000);
  win(game);
  expect(game.texts).toContain('获得奖励');
  expect(SiegelordDataCenter.instance.isPassLevel(1)).toBe(true);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_SIEGELORD_GAME_DIALOG);
  expect(game.texts).toContain('第二关');
  // Passing a level and taking its gift are two steps: the gift waits for a tap.
  expect(SiegelordDataCenter.instance.isCanFetchLvReward(1)).toBe(true);
});

test('one victory after the other leads the player on over the sea, also from a level that he has picked', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SIEGELORD_GAME_DIALOG);
  const [first, , , , fifth] = game.findAll(SiegelordLevelItem);
  game.tap(first);
  for (const next of ['第二关', '第三关', '第四关', '第五关']) {
    game.tapOn('挑 战');
    win(game);
    game.tapOn('点击空白处关闭');
    expect(game.texts).toContain(next);
  }
  // No step here scrolls the row, so the dialog itself must have brought the fifth level into
  // view.
  expect(fifth.localToGlobal(new Point(fifth.width, 0)).x).toBeLessThan(720);
});

test('while nobody sees the page, troops stay where they are', () => {
  const game = start();
  march(game, 2, 1);
  game.stage.wait(500);
  const [troop] = game.findAll(SiegelordHeroItem);
  // Copied as numbers, since the troop is a live sprite whose position changes.
  const { x, y } = troop;
  // One frame that reports a whole minute. Taken at face value, it would carry the troop to its
  // goal.
  game.stage.frame(60_000);
  expect(Math.hypot(troop.x - x, troop.y - y)).toBeLessThan(20);
});

test('while the player has no line, and can send nobody, the enemy waits', () => {
  const game = start();
  march(game, 2, 1);
  game.stage.wait(9000);
  // A function, so that the powers are read afresh at each call, while `before` keeps those of one
  // moment.
  const powers = () => game.findAll(SiegelordCityItem).map(({ city }) => city.cur_power);
  const before = powers();
  game.server.cut();
  game.stage.wait(3000);
  expect(powers()).toEqual(before);
  comeBack(game);
  expect(powers()).not.toEqual(before);
});

test('after a defeat the same map begins anew, without the troops of the lost game', () => {
  const game = start();
  march(game, 2, 1);
  game.stage.wait(500);
  lose(game);
  game.tapOn('再战一次');
  expect(game.findAll(SiegelordHeroItem)).toEqual([]);
  // The owners with which the level starts. The last city is the player's, which is why
  // march(game, 2, 1) can begin there.
  expect(game.findAll(SiegelordCityItem).map(({ city }) => city.cur_owner)).toEqual([2, 3, 1]);
  lose(game);
  game.tapOn('返 回');
  expect(game.findAll(SiegelordCityItem)).toEqual([]);
  expect(game.texts).toContain('挑 战');
});

test('whoever is still asked whether he leaves when the game ends sees the result, and can try again', () => {
  const game = start();
  game.tap(game.findAll(SiegelordSceneDialog)[0].closeBtn);
  expect(game.texts).toContain('现在返回将重置本关进度。');
  lose(game);
  expect(game.texts).not.toContain('现在返回将重置本关进度。');
  game.tapOn('再战一次');
  expect(game.findAll(SiegelordCityItem)).toHaveLength(3);
});

test('whoever leaves after his victory, while its result is still loading, is not told that he loses it', () => {
  const game = start();
  const [scene] = game.findAll(SiegelordSceneDialog);
  const load = vi.mocked(BaseDialog.toLoadRes).getMockImplementation()!;
  let isSlow = true;
  // While `isSlow` holds, each call answers true and loads nothing, which keeps the result
  // waiting. Afterwards the calls reach the former behaviour again.
  vi.mocked(BaseDialog.toLoadRes).mockImplementation((...files) => isSlow || load(...files));
  win(game);
  const longestLock = 11_000;
  game.stage.wait(longestLock);
  // Loading has to work again before the tap, because leaving is expected to bring up the result.
  isSlow = false;
  game.tap(scene.closeBtn);
  expect(game.texts).not.toContain('现在返回将重置本关进度。');
  expect([game.texts.includes('获得奖励'), SiegelordDataCenter.instance.isPassLevel(1)]).toEqual([true, true]);
});

test('a victory without a line counts as soon as the player is back', () => {
  const game = start();
  game.server.cut();
  win(game);
  expect(SiegelordDataCenter.instance.isPassLevel(1)).toBe(false);
  game.stage.wait(3000);
  comeBack(game);
  expect(SiegelordDataCenter.instance.isPassLevel(1)).toBe(true);
});

test('who takes the gift of a level goes on to the next one, and sees there what he has had', () => {
  const game = start();
  win(game);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_SIEGELORD_GAME_DIALOG);
  expect(game.texts).toContain('第二关');
  const [first] = game.findAll(SiegelordLevelItem);
  // Level 2 is selected at this moment: the tap takes the gift of level 1 and leaves the selection
  // alone.
  game.tap(first.rewardClick);
  expect([SiegelordDataCenter.instance.isFetchedLvReward(1), game.texts.includes('第二关')]).toEqual([true, true]);
  game.tap(first);
  const { rewardBox } = game.findAll(SiegelordGameDialog)[0];
  // Marks outside the box, such as those on the level items, don't count.
  expect(game.findAll(GoodsClaimedUI).filter((mark) => rewardBox.contains(mark))).toHaveLength(3);
});

test('a gift that can’t be taken is a part of its level', () => {
  const game = start();
  win(game);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_SIEGELORD_GAME_DIALOG);
  const [first, , third] = game.findAll(SiegelordLevelItem);
  game.tap(third.rewardClick);
  expect(game.texts).toContain('请先通关上一关');
  game.tap(first.rewardClick);
  // The first tap has taken the gift. With nothing left to take, this one selects the level.
  game.tap(first.rewardClick);
  expect(game.texts).toContain('第一关');
});

test('whoever scrolls back to the gifts of earlier levels takes one after the other', () => {
  const game = demo.enter();
  vi.spyOn(SiegelordDataCenter.instance, 'selLevel', 'get').mockReturnValue(12);
  game.raise(ModuleCommand.OPEN_SIEGELORD_GAME_DIALOG);
  const { hScrollBar } = game.findAll(SiegelordGameDialog)[0].levelPanel;
  expect(hScrollBar.value).toBeGreaterThan(0);
  hScrollBar.value = 0;
  // News from the server must not pull the row back to the chosen level.
  game.server.push(new m_siegelord_info_toc());
  game.stage.wait(100);
  expect(hScrollBar.value).toBe(0);
});
