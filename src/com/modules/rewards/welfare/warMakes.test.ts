/*
 * Plays the war orders in the demo game as a player would: commands open the dialog, taps on
 * visible texts take rewards or buy editions, and the results are read from the texts, the gold
 * and the red points. Where the way to a state doesn't matter, requests go out directly through
 * `WarMakesDataCenter`, and the stage waits for the answers. The test of the newcomer needs no
 * screen and asks a `World` itself.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { SystemAccess } from '#core/SystemAccess';
import { World } from '#demo/server/World';
import { warMakes } from '#demo/world/rewards/warMakes';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { m_main_battle_info_toc } from '#modules/campaign/guaJi/guaJiMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { WelfareWarMakesBuyDialog } from './dialog/WelfareWarMakesBuyDialog.ts';
import { WarMakesDataCenter } from './WarMakesDataCenter.ts';
import { type m_fuli_token_info_toc, m_fuli_token_info_tos } from './welfareMessages.ts';

const { KEY_WELFARE_LV_MAKES, KEY_WELFARE_WAR_MAKES } = WelfareConst;
/**
 * The pass whose goals are player levels. Requests name it by this type, while the dialog and the
 * red points know it by its tab, `KEY_WELFARE_LV_MAKES`.
 */
const { WAR_MAKES_TYPE_3: levels } = WarMakesDataCenter;
const demo = useDemoWorld();
const closeHint = '点击空白处关闭';

const waiting = (order: number = KEY_WELFARE_LV_MAKES) =>
  RedPointMgr.ins.getRedNum(PanelEventConstants.SPECIAL_FUND, order);

test('a war order gives its free rewards, and with the deluxe edition the others, too', () => {
  const game = demo.enter();
  const close = () => game.texts.includes(closeHint) && game.tapOn(closeHint);
  game.raise(ModuleCommand.OPEN_SPECIAL_FUNDS_DIALOG, { child_id: KEY_WELFARE_LV_MAKES });
  // Counts are compared with this start, so the test doesn't depend on how many rewards the demo
  // player finds waiting.
  const all = waiting();
  game.tapOn('领 取');
  close();
  expect(waiting()).toBe(all - 1);
  // The remaining rewards of the line need the deluxe edition.
  game.tapOn('继续领取');
  expect(game.texts).toContain('解锁豪华版等级战令');
  game.tapOn('确 认');
  // Read after the free reward was taken, so that the difference below comes from the purchase
  // alone.
  const gold = DataCenter.myGold;
  game.tapOn('68元购买');
  close();
  expect(DataCenter.myGold).toBe(gold + 680);
  expect(game.texts).toContain('已购买');
  // The purchase makes one more reward available: `all - 1` after the free one, and `all` again
  // now.
  expect(waiting()).toBe(all);
  game.tapOn('继续领取');
  expect(waiting()).toBe(all - 1);
});

test('with the deluxe edition, too, each line stays where it is while the player takes one after the other', () => {
  const game = demo.enter();
  const close = () => game.texts.includes(closeHint) && game.tapOn(closeHint);
  WarMakesDataCenter.instance.m_fuli_token_buy_tos(levels, 1);
  game.stage.wait(500);
  close();
  // Only texts that are nothing but a goal count, in the order in which the lines appear.
  const goals = () => game.texts.filter((text) => /^主公\d+级$/.test(text));
  game.raise(ModuleCommand.OPEN_SPECIAL_FUNDS_DIALOG, { child_id: KEY_WELFARE_LV_MAKES });
  // The lines for levels 4 and 12. In the open dialog they keep their places, though they are
  // done. After reopening, done lines sort to the end, so level 8 is followed by 16.
  for (const id of [1, 3]) {
    WarMakesDataCenter.instance.m_fuli_token_fetch_tos(levels, 1, id, 1);
    game.stage.wait(500);
    close();
  }
  const seen = goals();
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_SPECIAL_FUNDS_DIALOG, { child_id: KEY_WELFARE_LV_MAKES });
  expect([seen.slice(0, 3), goals().slice(0, 2)]).toEqual([
    ['主公4级', '主公8级', '主公12级'],
    ['主公8级', '主公16级'],
  ]);
});

test('the next tier opens when all free rewards of the one before are taken, and asks for the earlier edition', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SPECIAL_FUNDS_DIALOG, { child_id: KEY_WELFARE_LV_MAKES });
  expect(game.texts).not.toContain('2阶');
  for (let id = 1; id <= 8; id++) WarMakesDataCenter.instance.m_fuli_token_fetch_tos(levels, 1, id, 1);
  game.stage.wait(500);
  // Eight fetches went out without a pause, so more than one window of rewards may have to be
  // closed.
  while (game.texts.includes(closeHint)) game.tapOn(closeHint);
  game.tapOn('2阶');
  game.tapOn('98元购买');
  expect(game.texts.some((text) => text.startsWith('您有低阶豪华版'))).toBe(true);
  expect(game.texts).toEqual(expect.arrayContaining(['购买1阶', '购买2阶']));
  // A tap beside the question buys neither edition.
  game.stage.tapAt(360, 20);
  game.stage.wait(500);
  expect([game.findAll(AlertDialog), game.findAll(WelfareWarMakesBuyDialog)]).toEqual([[], []]);
});

test('the war orders open with the first one that isn’t locked', () => {
  const game = demo.enter();
  // Locks only the order for levels. Opened without a `child_id`, the dialog must then pass over
  // it and show the one with chapters as goals.
  vi.spyOn(SystemAccess, 'isOpen').mockImplementation((_, order) => order !== KEY_WELFARE_LV_MAKES);
  game.raise(ModuleCommand.OPEN_SPECIAL_FUNDS_DIALOG);
  expect(game.texts).toContain('通关第1章');
});

test('a newcomer finds what everybody gets for the editions that others have bought, and later all of it', () => {
  const world = new World([warMakes]);
  const request = new m_fuli_token_info_tos({ type: levels });
  const states = () => {
    const [pass] = world.ask(request, world.playerOf('newcomer'));
    return (pass as m_fuli_token_info_toc).global_list.map(({ val }) => val);
  };
  const now = Date.now();
  expect(states()).toEqual([1, 1, 0, 0]);
  // Nothing is bought in between: the passing of 30 days alone turns the last two states from 0 to
  // 1.
  vi.setSystemTime(now + 30 * 86_400_000);
  expect(states()).toEqual([1, 1, 1, 1]);
});

test('passes that the heroes win by themselves count at once, also on the open war order', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SPECIAL_FUNDS_DIALOG, { child_id: KEY_WELFARE_WAR_MAKES });
  const before = waiting(KEY_WELFARE_WAR_MAKES);
  const progress = GuaJiDataCenter.instance.main_battle_info!;
  const { group: chapter } = ConfigManager.cfg_main_battleCache.get(progress.cur_pass)!;
  const passes = [...ConfigManager.cfg_main_battleCache.values()].filter(({ group }) => group === chapter).length;
  // Moving on by as many passes as the chapter has leads into the next one. With ten passes, the
  // third would become the third of the next chapter.
  game.server.push(new m_main_battle_info_toc({ ...progress, cur_pass: progress.cur_pass + passes }));
  game.stage.wait(100);
  expect(waiting(KEY_WELFARE_WAR_MAKES)).toBe(before + 1);
  // Joined, because `toContain` on the array would ask for a text that equals this one, and here
  // it is part of a longer one.
  expect(game.texts.join()).toContain(`当前第 ${chapter + 1}章`);
});
