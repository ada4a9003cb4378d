/*
 * Checks how mounts are smelted, reborn and paired, again by tapping through the screens of a demo
 * game. What matters is which mounts a step may take: ridden ones are refused by smelting and
 * rebirth, and trained ones are passed over when all are selected for smelting. The tests compare
 * the bag, the books and the heroes' attack before and after, and that open dialogs and ticks
 * outlast an update.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import type { Player } from '#demo/server/World';
import { ride } from '#demo/world/gear/ride';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { useDemoWorld } from '#test/demoGame';
import { RideDialog } from './dialog/RideDialog.ts';
import { RideRecycleDialog } from './dialog/RideRecycleDialog.ts';
import { RideDataCenter } from './RideDataCenter.ts';
import { RideSkillDataCenter } from './RideSkillDataCenter.ts';
import { rebirthGains } from './rebirthGains.ts';
import { m_ride_upgrade_tos } from './rideMessages.ts';
import { RideLianhuaItem } from './view/RideLianhuaItem.ts';

const demo = useDemoWorld();
/**
 * A function, so that the instance is looked up at each use and not while the tests are being
 * loaded.
 */
const rides = () => RideDataCenter.instance;
/**
 * `true` leaves out the mounts that heroes ride.
 */
const inBag = () => rides().getAllMyRideList(true);
const attackOfFirst = () => HeroDataCenter.instance.hero_list[0].fight.attack;

test('mounts that nobody has trained are smelted, and the one in training stays open', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RIDE_DIALOG, {});
  const books = RideSkillDataCenter.instance.getAllMyRideSkillBook().length;
  game.raise(ModuleCommand.OPEN_RIDE_LIANHUA_DIALOG);
  // The ridden mount is last in this list. Tapping it only brings up the refusal, and selecting
  // all leaves it out as well.
  game.tap(game.findAll(RideLianhuaItem).at(-1));
  expect(game.texts).toContain('已被乘骑的坐骑，不能炼化');
  game.tapOn('全 选');
  game.tapOn('炼 化');
  game.tapOn('确 认');
  expect(inBag()).toEqual([]);
  // Both mounts of the bag are gone, and one new book has come of them.
  expect(RideSkillDataCenter.instance.getAllMyRideSkillBook()).toHaveLength(books + 1);
  expect(game.findAll(RideDialog)).toHaveLength(1);
  expect(rides().equip?.name).toBe('赤兔');
});

test('screens go by the bag also when it tells of a mount after the answer', () => {
  const game = demo.enter();
  const usual = ride.answers.get(m_ride_upgrade_tos) as unknown as (asked: Message, player: Player) => Message[];
  // Turns the usual messages around, so that the answer arrives before the bag tells of the mount.
  // Screens that took the bag as up to date on the answer would show old values.
  game.server.answer(m_ride_upgrade_tos, (request) => usual(request, game.player).toReversed());
  const [, mount] = inBag();
  game.raise(ModuleCommand.OPEN_RIDE_DIALOG, { goods: mount });
  game.tapOn('升 级');
  expect(game.texts).toContain('3级');
  game.closeDialogs();

  game.raise(ModuleCommand.OPEN_RIDE_LIANHUA_DIALOG);
  game.tapOn('全 选');
  game.tapOn('炼 化');
  game.tapOn('确 认');
  // One of three mounts is smelted. 赤兔 stays because it is ridden, and the one raised above
  // because it is trained.
  expect(game.findAll(RideLianhuaItem)).toHaveLength(2);
  game.closeDialogs();

  game.raise(ModuleCommand.OPEN_RIDE_RECYCLE_DIALOG);
  const [{ btnSrcLeft, btnSrcRight }] = game.findAll(RideRecycleDialog) as [RideRecycleDialog];
  const arrows = () => [btnSrcLeft.visible, btnSrcRight.visible];
  // Two mounts can be shown, so only the right arrow is visible at the first. Hiding the ridden
  // one leaves a single mount and no arrows, and once that is reborn, nothing is left to choose.
  expect(arrows()).toEqual([false, true]);
  game.tapOn('隐藏已乘骑');
  expect(arrows()).toEqual([false, false]);
  game.tapOn('重 生');
  game.tapOn('确 认');
  expect(game.texts).toContain('主公,没有可重生的坐骑哦~');
});

test('mounts stay ticked when the bag tells of another one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RIDE_LIANHUA_DIALOG);
  game.tapOn('全 选');
  const ticks = () => game.findAll(RideLianhuaItem).map(({ selectBtn }) => selectBtn.selected);
  const before = ticks();
  game.raise(ModuleCommand.GOODS_UPDATE, inBag()[0]);
  // Some tick must have been set before, or two lists without ticks would match and prove nothing.
  expect([before.includes(true), ticks()]).toEqual([true, before]);
});

test('a rebirth gives back what the training has taken', () => {
  const game = demo.enter();
  const [mount] = inBag();
  const { oid: goods_id } = mount;
  for (const type of [
    RideDataCenter.TYPE_UPDATE_LEVEL,
    RideDataCenter.TYPE_UPDATE_LEVEL,
    RideDataCenter.TYPE_UPDATE_STAR,
  ]) {
    rides().m_ride_upgrade_tos({ type, goods_id });
    // Each answer has to be in before the next request, as the steps build on one another: two
    // levels, then a star.
    game.server.finish();
  }
  // Looked up again by its id, so that the gains are reckoned from the mount as the training has
  // left it.
  const trained = inBag().find(({ oid }) => oid === goods_id)!;
  const gains = rebirthGains(trained);
  const count = (typeId: number) => GoodsManager.instance.GetGoodsNumByTypeId(typeId);
  // Counted after the training has been paid for, so the differences below are exactly what the
  // rebirth returns.
  const before = gains.map(({ typeId }) => count(typeId));
  game.raise(ModuleCommand.OPEN_RIDE_RECYCLE_DIALOG);
  // The ridden one comes first, and can't be reborn.
  const { rebirthBtn } = game.findAll(RideRecycleDialog)[0];
  game.tapOn('重 生');
  expect([rebirthBtn.gray, game.texts.includes('乘骑中的坐骑不能进行重生')]).toEqual([true, true]);
  game.tapOn('隐藏已乘骑');
  expect(rebirthBtn.gray).toBe(false);
  game.tapOn('重 生');
  game.tapOn('确 认');
  expect(gains.map(({ typeId }, place) => count(typeId) - before[place])).toEqual(gains.map(({ num }) => num));
  // The mount itself is kept under the same id, back at level 1 without stars.
  expect(inBag().find(({ oid }) => oid === goods_id)).toMatchObject({ strength: 1, star: 0 });
});

test('a pair of mounts is raised step by step, and makes the heroes stronger', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_DIALOG);
  const before = attackOfFirst();
  game.tapOn('激 活');
  game.stage.wait(500);
  expect(game.texts).toContain('雄姿英发1级');
  expect(attackOfFirst() - before).toBe(150);
  game.closeDialogs();

  // The next step waits for mounts that nobody has trained yet.
  game.raise(ModuleCommand.OPEN_RIDE_TUJIAN_LEVEL_DIALOG);
  game.tapOn('激 活');
  expect(game.texts).toEqual(expect.arrayContaining(['羁绊激活', '前往升级']));
  game.tapOn('前往升级');
  expect(game.findAll(RideDialog)).toHaveLength(1);
});
