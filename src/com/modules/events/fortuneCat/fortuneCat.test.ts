/*
 * Plays the cat in a demo game: taps buttons, lets stage time pass, and compares digits and texts
 * with the info in FortuneCatDataCenter. openCat enters the game and opens the dialog. Server
 * delays and pushed info messages bring about the special moments, such as leaving early, a lost
 * line or the end of the event. The waits depend on the dialog's timings: 1500 ms until the
 * request, then 260 ms from digit to digit.
 */
import { expect, test, vi } from 'vitest';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { roleOf } from '#demo/world/role';
import { Dialog } from '#engine/ui/Dialog';
import { CommonRewardDialog } from '#modules/items/common/CommonRewardDialog';
import { useDemoWorld } from '#test/demoGame';
import { TeHuiShopDialog } from '../teHuiShop/dialog/TeHuiShopDialog.ts';
import { FortuneCatDialog } from './dialog/FortuneCatDialog.ts';
import { CatRequest, FortuneCatDataCenter } from './FortuneCatDataCenter.ts';
import { m_cat_activity_info_toc } from './fortuneCatMessages.ts';

const demo = useDemoWorld();
/**
 * A function, so that the instance is looked up anew at each use; it is kept per role.
 */
const cat = () => FortuneCatDataCenter.instance;

function openCat() {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FORTUNE_CAT_DIALOG);
  const dialog = game.findAll(FortuneCatDialog)[0];
  const { item7, item6, item5, item4, item3, item2, item1 } = dialog;
  // `item1` holds the last place, so the digits are read from `item7` down. Number() later drops
  // the leading zeros.
  const shown = () => [item7, item6, item5, item4, item3, item2, item1].map(({ num2 }) => num2.text).join('');
  return { game, dialog, shown };
}

test('the digits roll, and come to rest on the gain; until then nothing else tells it', () => {
  const { game, dialog, shown } = openCat();
  const { gold } = roleOf(game.player).attr;
  game.tapOn('招 财');
  // The second tap meets rolling digits and gets a tip instead of another roll; the gold at the
  // end shows one price paid.
  game.tapOn('招 财');
  expect(game.texts).toContain('招财中....');
  game.stage.wait(1500);
  // The answer is already stored, but the dialog must not give the sum away yet.
  expect([cat().info!.fetched_sum > 0, dialog.allGlodTxt.text]).toEqual([true, '0']);
  // Seven digits at 260 ms need 1820 ms after the answer, so by then all have stopped.
  game.stage.wait(4000);
  const gain = cat().info!.fetched_sum;
  expect([Number(shown()), dialog.allGlodTxt.text]).toEqual([gain, String(gain)]);
  expect(roleOf(game.player).attr.gold).toBe(gold - 100 + gain);
});

// The request leaves at 1500 ms and the server is 100 ms late. At 1800 ms the digits are stopping,
// and onClose tells the gain. At 1550 ms the dialog knows none, and the controller tells it when
// the info comes.
test.each([
  ['while the digits come to rest', 1800],
  ['before the cat has answered', 1550],
])('whoever leaves %s sees what he has won', (_, afterMs) => {
  const { game, dialog } = openCat();
  game.server.delayMs = 100;
  game.stage.tap(dialog.zhaoCaiBtn);
  game.stage.wait(afterMs);
  dialog.close();
  game.stage.wait(500);
  const gain = cat().info!.fetched_sum;
  expect([gain > 0, game.texts.filter((text) => text === String(gain))]).toEqual([true, [String(gain)]]);
});

test('whoever loses the line as he leaves is told his gain once, and not what is left of it after the price', () => {
  const { game, dialog } = openCat();
  game.server.delayMs = 300;
  game.stage.tap(dialog.zhaoCaiBtn);
  // The request left at 1500 ms and the server takes 300 ms, so the dialog closes and the line
  // breaks before the answer.
  game.stage.wait(1600);
  dialog.close();
  game.cutLine(game.greetings);
  game.stage.wait(1500);
  const rewards = game.findAll(CommonRewardDialog);
  expect([rewards.length, game.texts.includes(String(cat().info!.fetched_sum))]).toEqual([1, true]);
  rewards[0].close();
  game.stage.wait(1500);
  expect(game.findAll(CommonRewardDialog)).toEqual([]);
});

test('who skips the rolling sees the gain at once, until no time is left', () => {
  const { game, shown } = openCat();
  game.tapOn('跳过动画');
  // Read before the loop, as the stored count falls with each roll.
  const { rest_times } = cat().info!;
  for (let time = 0; time < rest_times; time++) {
    const before = cat().info!.fetched_sum;
    game.tapOn('招 财');
    expect(Number(shown())).toBe(cat().info!.fetched_sum - before);
  }
  game.tapOn('招 财');
  expect(game.texts).toContain('提升VIP可获得次数');
  // Without recharge a higher VIP level can't be offered, so the tip changes although more tries
  // exist at higher levels.
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  game.tapOn('招 财');
  showsRecharge.mockRestore();
  expect(game.texts).toContain('暂无招财次数');
  game.stage.wait(5000);
  // Recharge is possible again, but the tries are now at the maximum, which leads to the same tip.
  game.server.push(new m_cat_activity_info_toc({ ...cat().info, all_times: cat().maxLuckyCatTimes }));
  game.tapOn('招 财');
  expect(game.texts).toContain('暂无招财次数');
});

test('without the gold nothing rolls, and the server says why', () => {
  const { game, shown } = openCat();
  // The largest int32 is a price beyond the player's gold, so ask sends the request without
  // starting the digits.
  game.server.push(new m_cat_activity_info_toc({ ...cat().info, cost: 2 ** 31 - 1 }));
  game.setRole({ gold: 0 });
  game.tapOn('招 财');
  expect(Number(shown())).toBe(0);
  expect(cat().info!.fetched_sum).toBe(0);
});

test('the shop that raises the VIP level leads back to the cat', () => {
  const { game } = openCat();
  game.tapOn('次数说明');
  game.tapOn('提升VIP');
  expect(game.findAll(FortuneCatDialog)).toHaveLength(0);
  // Closing the shop this way brings back the cat, which had closed when the shop opened.
  game.findAll(TeHuiShopDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(400);
  expect(game.findAll(FortuneCatDialog)).toHaveLength(1);
});

test('from a shop no way leads back to a cat that has gone meanwhile', () => {
  const { game } = openCat();
  // The event ends in 2 seconds, and the 3 seconds spent in the shop outlast it.
  game.server.push(new m_cat_activity_info_toc({ ...cat().info, time: roleState.serverTimeSeconds + 2 }));
  game.stage.wait(100);
  game.tapOn('提升VIP');
  game.stage.wait(3000);
  game.findAll(TeHuiShopDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(400);
  // The cat stays away, and the word about the end comes exactly once.
  expect([game.findAll(FortuneCatDialog), game.texts.filter((text) => text.startsWith('活动'))]).toEqual([
    [],
    ['活动已结束'],
  ]);
});

test('a higher VIP level brings more times at once, and they are called for', () => {
  const game = demo.enter();
  const { all_times } = cat().info!;
  game.setRole({ vip_level: roleState.vipLevel + 1 });
  // Asks for fresh info without rolling, so no try is used up.
  cat().m_cat_activity_operate_tos_req(ActSubType.FORTUNE_CAT, CatRequest.Opened);
  game.stage.wait(400);
  expect(cat().info!.all_times).toBe(all_times + 1);
});

test('when the event ends, the cat goes with a word', () => {
  const { game } = openCat();
  game.server.push(new m_cat_activity_info_toc({ ...cat().info, time: roleState.serverTimeSeconds + 2 }));
  game.stage.wait(3000);
  expect(game.texts).toContain('活动已结束');
  expect(game.findAll(FortuneCatDialog)).toHaveLength(0);
});
