/*
 * Checks the legion's treasury through its dialog: how many boxes it shows, what a draw brings up,
 * and which box's contents appear. The tests ask for the box information first, which opens the
 * dialog, and then draw, tap or move the clock.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DateUtil } from '#core/util/DateUtil';
import { deliver, times } from '#demo/world/costs';
import { boxPrice } from '#demo/world/wars/settings';
import { warriorOf } from '#demo/world/wars/warriors';
import { CommonRewardDialog } from '#modules/items/common/CommonRewardDialog';
import { useDemoWorld } from '#test/demoGame';
import { WarFaisedItem } from './view/WarFaisedItem.ts';
import { WarDataCenter } from './WarDataCenter.ts';

const demo = useDemoWorld();
const war = () => WarDataCenter.instance;

test('at the hour the open treasury shows its new boxes; it never opens by itself', () => {
  // Months count from 0, so this is the 10th of June, two seconds before ten. The clock is set
  // before the game starts.
  const time = new Date(2026, 5, 10, 9, 59, 58).getTime();
  vi.setSystemTime(time);
  const game = demo.enter();
  const counts = () => game.findAll(WarFaisedItem).map(({ nameTxt }) => nameTxt.text);
  const strike = () => {
    vi.setSystemTime(time + 3000);
    // Ten o'clock is 36,000 seconds after midnight. The span that is raised runs from 9:59:58 to
    // 10:00:01 and so contains the hour.
    const ten = DateUtil.getDateStartTime() + 36_000;
    game.raise(ModuleCommand.TIME_PASSES, [ten - 2, ten + 1]);
    game.stage.wait(200);
  };
  game.server.push(...deliver(game.player, times([boxPrice], 10)));
  war().m_war_family_box_info_tos_req();
  game.stage.wait(200);
  const full = counts();
  war().m_war_family_box_lottery_tos_req(10);
  game.stage.wait(500);
  // Makes sure that the draws have changed the numbers; otherwise finding them full again would
  // prove nothing.
  expect(counts()).not.toEqual(full);
  strike();
  expect(counts()).toEqual(full);
  game.closeDialogs();
  strike();
  expect(counts()).toEqual([]);
});

test('whatever is drawn from the treasury is shown, even the least', () => {
  const game = demo.enter();
  // With a fixed throw of 0.99 the draw doesn't depend on chance.
  vi.spyOn(warriorOf(game.player).nation.war.dice, 'next').mockReturnValue(0.99);
  game.server.push(...deliver(game.player, [boxPrice]));
  war().m_war_family_box_info_tos_req();
  game.stage.wait(1000);
  game.tapOn('抽取一次');
  game.stage.wait(3000);
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
});

test('whoever taps on another box before the first has opened sees what is in that one', () => {
  const game = demo.enter();
  war().m_war_family_box_info_tos_req();
  game.stage.wait(1000);
  // Answers take 700 ms, but the taps are 400 ms apart: the first box's answer comes when the
  // third has already been tapped, and the third's at about 1100 ms.
  game.server.delayMs = 700;
  const [first, , third] = game.findAll(WarFaisedItem);
  for (const box of [first, third]) {
    game.stage.tap(box);
    game.stage.wait(400);
  }
  game.stage.wait(1000);
  game.server.delayMs = 0;
  expect(game.itemCell('兵书')).toBeDefined();
});
