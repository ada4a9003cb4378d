/*
 * Checks when the level-up dialog appears and what it lists. The first tests push level messages
 * from the demo server and let time pass, which covers the waiting and the summing up before the
 * dialog opens. The later ones raise the opening command directly with chosen levels, and so look
 * at the dialog's content alone. Times are those of the demo stage, moved on by wait.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { p_item } from '#core/net/sharedRecords';
import { FightSuccDialog } from '#modules/campaign/fight/dialog/FightSuccDialog';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { CommonRewardItem } from '#modules/items/common/CommonRewardItem';
import { TalkDialog } from '#modules/start/guide/TalkDialog';
import { useDemoWorld } from '#test/demoGame';
import { LevelUpRewardDialog } from './dialog/LevelUpRewardDialog.ts';
import { m_role_level_up_toc } from './roleMessages.ts';

const demo = useDemoWorld();

test('a new level that comes by itself lets a fight go on, and the player home from it', () => {
  const game = demo.enter();
  game.openCity();
  const options = { isLineUp: false, finishevent: ModuleCommand.OPEN_FIGHT_RESULT_DIALOG };
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 7, options);
  game.stage.wait(6000);
  // Pushed in the middle of the fight: a second later there must still be no dialog.
  game.server.push(new m_role_level_up_toc({ old_level: 68, new_level: 69, next_level_exp: 1_000_000 }));
  game.stage.wait(1000);
  expect(game.findAll(LevelUpRewardDialog)).toEqual([]);
  // The length of the fight isn't fixed, so the loop looks once per second for the result and
  // gives up after 120 seconds. The line after it then fails if no result has come.
  for (let seconds = 0; seconds < 120 && game.findAll(FightSuccDialog).length === 0; seconds++) {
    // A boss introduces himself at the first meeting, and both his dialog and his talk wait for a tap.
    if (game.texts.includes('点击空白处继续')) game.tapOn('点击空白处继续');
    if (game.findAll(TalkDialog).length > 0) game.tapOn('跳 过');
    game.stage.wait(1000);
  }
  game.findAll(FightSuccDialog)[0].close();
  game.stage.wait(3000);
  // No current map means that the player is out of the fight, and the dialog that was held back
  // has come exactly once.
  expect([LayerManager.currentMap, game.findAll(LevelUpRewardDialog).length]).toEqual([null, 1]);
});

test('levels that come while the player is busy are celebrated together', () => {
  const game = demo.enter();
  game.openCity();
  game.stage.tapAt(5, 700);
  // Three steps, 68 to 69, 69 to 70 and 70 to 71, arrive 400 ms apart and must end as one dialog
  // from 68 to 71.
  const levels = [68, 69, 70];
  for (const old_level of levels) {
    const gains = [new p_item({ type_id: 12000101, num: 37 })];
    game.server.push(new m_role_level_up_toc({ old_level, new_level: old_level + 1, next_level_exp: 1e6, gains }));
    game.stage.wait(400);
  }
  expect(game.findAll(LevelUpRewardDialog)).toEqual([]);
  game.stage.wait(6000);
  const [dialog, ...others] = game.findAll(LevelUpRewardDialog);
  expect([dialog.txtOldLevel.text, dialog.txtNewLevel.text, others]).toEqual(['68级', '71级', []]);
  // The rewards of all three levels are summed up: one cell for the one kind of item.
  expect(game.findAll(CommonRewardItem)).toHaveLength(1);
  // 3 levels with 37 pieces each make 111.
  expect(game.texts).toContain('111');
});

test('levels that come in one go are celebrated once, and one that comes meanwhile after them', () => {
  const game = demo.enter();
  game.openCity();
  game.stage.wait(6000);
  const rise = (old_level: number) =>
    game.server.push(new m_role_level_up_toc({ old_level, new_level: old_level + 1, next_level_exp: 1e6 }));
  // Closes the open dialog, if there is one, and waits long enough for the next to appear. The
  // texts are read from the closed dialog, which is still held here. Without a dialog the result
  // is undefined.
  const read = () => {
    const [dialog] = game.findAll(LevelUpRewardDialog);
    dialog?.close();
    game.stage.wait(6000);
    return dialog && [dialog.txtOldLevel.text, dialog.txtNewLevel.text];
  };
  // These two come without a wait between them and merge into 70 to 72. The rise from 72 comes a
  // second later and must get a dialog of its own instead of changing the first. The third read
  // proves that nothing is left over.
  for (const level of [70, 71]) rise(level);
  game.stage.wait(1000);
  rise(72);
  game.stage.wait(1000);
  expect([read(), read(), read()]).toEqual([['70级', '72级'], ['72级', '73级'], undefined]);
});

test('after several levels at once, everything that has opened on the way is listed', () => {
  const game = demo.enter();
  // Level 10 is passed on the way from 9 to 11, so its systems must be listed beside those of
  // level 11.
  const levels = { old_level: 9, new_level: 11, old_vip: 0, new_vip: 0 };
  game.raise(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, { ...levels, goodsList: [] });
  expect(game.texts).toEqual(expect.arrayContaining(['无双试炼', '主公装备']));
  expect(game.texts).not.toContain('排行榜');
});

test('a new level announces nothing that is hidden', () => {
  // The getter is replaced before the game is entered, and put back even if an expectation fails,
  // so that other tests see the real switch.
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  onTestFinished(() => showsRecharge.mockRestore());
  const game = demo.enter();
  const levels = { old_level: 3, new_level: 4, old_vip: 0, new_vip: 0 };
  game.raise(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, { ...levels, goodsList: [] });
  expect(game.texts).toContain('铁匠铺');
  expect(game.texts).not.toContain('寻宝');
});

test('a system whose level has come, but that waits for more, isn’t said to be open', () => {
  const game = demo.enter();
  // The VIP level stays at 8 on both sides, so nothing but the role's level changes here.
  const levels = { old_level: 59, new_level: 60, old_vip: 8, new_vip: 8 };
  game.raise(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, { ...levels, goodsList: [] });
  expect(game.texts).toEqual(expect.arrayContaining(['混沌之地', '无双试炼3层解锁']));
});

test('what a level opens isn’t announced as something to come', () => {
  const game = demo.enter();
  const titleAt = (new_level: number) => {
    // The role gets the level before the dialog opens, since systems may depend on the role as
    // well as on the dialog's arguments.
    game.setRole({ level: new_level });
    const rise = { old_level: new_level - 1, new_level, old_vip: 0, new_vip: 0, goodsList: [] };
    game.raise(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, rise);
    const [{ boxTitle }] = game.findAll(LevelUpRewardDialog);
    // A hidden title gives an empty text, so a missing list can't pass for one of the two titles.
    const title = boxTitle.visible ? boxTitle.text : '';
    // The next round takes the first dialog that it finds, so this one has to be gone by then.
    game.closeDialogs();
    return title;
  };
  // At 44 the list holds a system that opens later, which makes it a preview. At 45 and 70
  // everything listed has an opening level that is reached.
  expect([44, 45, 70].map(titleAt)).toEqual(['功能预告', '功能开启', '功能开启']);
});
