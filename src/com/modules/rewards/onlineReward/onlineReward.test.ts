/*
 * Plays through the online gifts in a demo world, from the dialog and from the icon. The tests
 * either use the gifts that the demo game starts with or push an info message with states of their
 * own choice. They then read the texts on the stage, the role's silver and the red point. After a
 * push the stage has to run for a moment before the icon's new texts are read.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_kv } from '#core/net/sharedRecords';
import { bagOf } from '#demo/world/items/items';
import { roleOf } from '#demo/world/role';
import { Box } from '#engine/ui/Box';
import { dialogs } from '#engine/ui/dialogs';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { OnlineRewardDialog } from './dialog/OnlineRewardDialog.ts';
import { MainIconOnlineRewardView } from './MainIconOnlineRewardView.ts';
import { m_online_reward_info_toc } from './onlineRewardMessages.ts';

const demo = useDemoWorld();

/**
 * The keys count from 1: `states(2, 1, 0)` says that gift 1 is taken, gift 2 is ready and gift 3
 * isn't due yet.
 */
const states = (...values: number[]) => values.map((val, index) => new p_kv({ key: index + 1, val }));
const isRed = () => RedPointMgr.ins.getRedNum(PanelEventConstants.ON_LINE_REWARD, 1) > 0;

test('a gift can be taken once its time has come', () => {
  const game = demo.enter();
  const { silver } = roleOf(game.player).attr;
  game.raise(ModuleCommand.OPEN_ONLINE_REWARD_DIALOG);
  game.tapOn('进阶丹');
  expect(game.texts).toContain('未到领取时间，请稍后再来');
  // The early tap brought only the tip; the red point still stands for the gift of 20000, which is
  // ready.
  expect(isRed()).toBe(true);
  game.tapOn('20000');
  expect(game.texts.join()).toContain('获得银币');
  expect(roleOf(game.player).attr.silver).toBe(silver + 20_000);
  expect(isRed()).toBe(false);
  // Silver is added to the role's attributes and must not turn up in the bag as goods.
  expect(bagOf(game.player).goods.some(({ name }) => name === '银币')).toBe(false);
});

test('one tap takes all gifts that are due, and the player is back where he was', () => {
  const game = demo.enter();
  const { silver } = roleOf(game.player).attr;
  vi.setSystemTime(Date.now() + 6 * 60_000);
  // Moving the clock runs no timers by itself, so the stage is played on as well.
  game.stage.wait(3000);
  game.raise(ModuleCommand.OPEN_ONLINE_REWARD_DIALOG);
  game.tapOn('20000');
  // The second gift is due by now, so a tap on the first brings 20000 + 10000.
  expect(roleOf(game.player).attr.silver).toBe(silver + 30_000);
  expect(game.texts).toEqual(expect.arrayContaining([expect.stringContaining('银币&nbsp;x30000')]));
  expect(isRed()).toBe(false);
  expect(game.findAll(OnlineRewardDialog)).toEqual([]);
  // Nothing is ready this time, so the dialog stays open and its title speaks of a preview.
  game.raise(ModuleCommand.OPEN_ONLINE_REWARD_DIALOG);
  expect(game.texts).toContain('礼包预览');
});

test('the icon shows the present gift and its time, and goes with the last one', () => {
  const game = demo.enter();
  // 90 seconds from the server's present time, which the icon must show as 00:01:30.
  const next_time = DataCenter.serverTimeSeconds + 90;
  game.server.push(new m_online_reward_info_toc({ next_time, reward_list: states(2, 0, 0) }));
  const screen = dialogs.addChild(new Box());
  MainIconOnlineRewardView.addOnlineRewardView(screen);
  expect(game.texts).toEqual(expect.arrayContaining(['00:01:30', '10000']));
  game.server.push(new m_online_reward_info_toc({ next_time, reward_list: states(2, 1, 0) }));
  game.stage.wait(100);
  expect(game.texts).toContain('可领取');
  game.server.push(new m_online_reward_info_toc({ reward_list: states(2, 2, 2) }));
  game.stage.wait(100);
  expect(game.texts).toEqual([]);
  screen.destroy();
});

// With one gift ready the tap takes it at once, for 20000 silver and no dialog. With two ready it
// takes nothing and opens the dialog instead.
test.each([
  ['the gift that it shows', states(1, 0, 0), 20_000, 0],
  ['a list, if several are ready', states(1, 1, 0), 0, 1],
])('a tap on the icon brings %s', (_, reward_list, gain, lists) => {
  const game = demo.enter();
  const { silver } = roleOf(game.player).attr;
  game.server.push(new m_online_reward_info_toc({ reward_list }));
  const screen = dialogs.addChild(new Box());
  MainIconOnlineRewardView.addOnlineRewardView(screen);
  game.tapOn('可领取');
  expect(roleOf(game.player).attr.silver).toBe(silver + gain);
  expect(game.findAll(OnlineRewardDialog)).toHaveLength(lists);
  screen.destroy();
});

// The icon is added while all gifts are taken and has no text, yet it must still follow later
// messages.
test('a screen that opened without a gift shows those of the next day', () => {
  const game = demo.enter();
  game.server.push(new m_online_reward_info_toc({ reward_list: states(2, 2, 2) }));
  const screen = dialogs.addChild(new Box());
  MainIconOnlineRewardView.addOnlineRewardView(screen);
  expect(game.texts).toEqual([]);
  game.server.push(new m_online_reward_info_toc({ reward_list: states(1, 0, 0) }));
  game.stage.wait(100);
  expect(game.texts).toContain('可领取');
  screen.destroy();
});
