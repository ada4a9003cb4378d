/*
 * Plays the tower through its real dialogs against a demo world whose server state the tests can
 * reach directly. A test usually sets the climb on the server side, opens the tower by command,
 * taps, lets the stage's time pass with wait, and then compares texts, views, sent requests or the
 * climb itself. The server's delay and its answers can be changed to produce late or lost replies.
 * Data centres, config tables and global switches are shared objects, so tests that alter tables
 * put the old values back when they finish.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { m_fight_start_toc, p_fight_rnd, p_fight_turn } from '#battle/recordMessages';
import { FinishType } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { p_kv } from '#core/net/sharedRecords';
import { climbOf } from '#demo/world/adventures/trialClimb';
import { climbs } from '#demo/world/adventures/trialFights';
import { lineUpsOf, rosterOf, strengthen } from '#demo/world/heroes/heroes';
import { luckyBag } from '#demo/world/items/itemTypes';
import { attractPedlar } from '#demo/world/shop/failedShop';
import { sumOf } from '#demo/world/sides';
import { middleOf } from '#engine/display/middleOf';
import { Point } from '#engine/geom/Point';
import type { Component } from '#engine/ui/Component';
import { dialogs } from '#engine/ui/dialogs';
import { FightKeeper } from '#modules/campaign/fight/FightKeeper';
import { m_fight_start_pass_tos, m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { GoodsController } from '#modules/gear/itemTips/GoodsController';
import { HeroController } from '#modules/heroes/hero/HeroController';
import { BagController } from '#modules/items/bag/BagController';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { CommonController } from '#modules/items/common/CommonController';
import { TipsController } from '#modules/items/common/TipsController';
import { FailedShopTips } from '#modules/shop/failedShop/dialog/FailedShopTips';
import { FailedShopController } from '#modules/shop/failedShop/FailedShopController';
import { FailedShopDataCenter } from '#modules/shop/failedShop/FailedShopDataCenter';
import { MissionShopDataCenter } from '#modules/shop/missionShop/MissionShopDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { TrialDialog } from './dialog/TrialDialog.ts';
import { TrialDifficultDialg } from './dialog/TrialDifficultDialg.ts';
import { TrialRewardDialog } from './dialog/TrialRewardDialog.ts';
import { TrialController } from './TrialController.ts';
import { TrialDataCenter } from './TrialDataCenter.ts';
import {
  m_climb_tower_attr_tos,
  m_climb_tower_fight_result_toc,
  m_climb_tower_info_toc,
  m_climb_tower_info_tos,
} from './trialMessages.ts';
import { TrialBossItem } from './view/TrialBossItem.ts';
import { TrialBuffItem } from './view/TrialBuffItem.ts';
import { TrialDifficultItem } from './view/TrialDifficultItem.ts';
import { TrialShowRewardItem } from './view/TrialShowRewardItem.ts';
import { TrialSweepSingleItem } from './view/TrialSweepSingleItem.ts';

const demo = useDemoWorld({
  controllers: [
    TipsController,
    TrialController,
    FailedShopController,
    BagController,
    GoodsController,
    CommonController,
    HeroController,
  ],
});

type Game = ReturnType<typeof demo.enter>;

/** Opens the tower in a run whose passes were cleared at these difficulties. */
function open(run: number[] = [3, 3, 2, 3]): Game {
  const game = demo.enter();
  // The flag is static and belongs to no single game, so it is cleared before the tower opens.
  TrialDataCenter.isShowSweep = false;
  // Entry i of a run is the difficulty of pass i + 1, and its length is the number of cleared
  // passes. The default of four entries makes pass 5 the next one, on the floor with passes 4 to
  // 6. It has to be set before the tower opens and shows it.
  climbOf(game.player).run = run;
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  return game;
}

/**
 * Sorted by pass so that expectations don't depend on the order in which the views are found.
 */
const bosses = (game: Game) => game.findAll(TrialBossItem).sort((a, b) => a.cfg.pass - b.cfg.pass);
/**
 * The pass has to be on the floor that is showing; for another one there is no boss, and the
 * caller fails on undefined.
 */
const bossOf = (game: Game, pass: number) => bosses(game).find(({ cfg }) => cfg.pass === pass)!;

/**
 * Difficulties count from 1 and the cards from 0, so difficulty 1 taps the first card. The pass
 * has to be open, or no cards appear.
 */
function choose(game: Game, pass: number, difficulty: number): void {
  game.tap(bossOf(game, pass).clickbox);
  game.tap(game.findAll(TrialDifficultItem)[difficulty - 1].goBtn);
}

test('who asks to begin anew again before the answer uses up one chance', () => {
  const game = open();
  const [{ resetBtn }] = game.findAll(TrialDialog) as [TrialDialog];
  // The answer to the first confirmation takes three seconds. Meanwhile a second question is
  // opened, and it is still there to be confirmed once the answer has come.
  game.server.delayMs = 3000;
  game.tap(resetBtn);
  game.tapOn('重 置');
  game.tap(resetBtn);
  game.stage.wait(3000);
  // Without a delay a second request would be answered at once and show in the count, so an
  // unchanged 1 means that no further chance was spent.
  game.server.delayMs = 0;
  const { reset_times } = TrialDataCenter.instance.info!;
  game.tapOn('重 置');
  expect([reset_times, TrialDataCenter.instance.info!.reset_times]).toEqual([1, 1]);
});

test('a boss is fought at the chosen difficulty, and the player comes back to the floor with its stars', () => {
  const game = open();
  // Four cleared passes put the player on floor 2, where pass 4 has its stars and passes 5 and 6
  // have none.
  expect(game.texts).toEqual(expect.arrayContaining(['当前层数：2', '历史最高层数：2']));
  expect(bosses(game).map(({ cfg, starBox }) => [cfg.pass, starBox.visible])).toEqual([
    [4, true],
    [5, false],
    [6, false],
  ]);
  // Pass 6 is closed as long as pass 5 isn't won: the tap brings a hint, and after 200 ms the boss
  // stands at its normal size again.
  game.tap(bossOf(game, 6).clickbox);
  expect(game.texts).toContain('请先通过前方关卡！');
  game.stage.wait(200);
  expect(bossOf(game, 6).itemBox.scaleX).toBe(1);

  choose(game, 5, 1);
  const { target_id, target_args } = game.server.sent(m_fight_start_tos).at(-1)!;
  expect([target_id, target_args]).toEqual([5, [1]]);
  game.closeDialogs();
  // One turn with three rounds is put where the victory dialog looks for the last watched fight,
  // which is why its text names round 3.
  const rounds = [1, 2, 3].map(() => new p_fight_rnd());
  const record = new m_fight_start_toc({ turns: [new p_fight_turn({ rounds })] });
  FightKeeper.FIGHT_DATA_CACHE.set(GameConst.MATCH_TYPE_CLIMB_TOWER, record);
  // Reports the fight as over, which makes the server send the result that opens the victory
  // dialog.
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_CLIMB_TOWER, FinishType.Skipped);
  game.stage.wait(1000);
  expect(game.texts).toContain('获得奖励');
  expect(game.texts.join()).toContain('第3回合获胜');
  game.raise(ModuleCommand.CLOSE_TRIAL_SUCCESS_DIALOG);
  expect(bossOf(game, 5).starBox.visible).toBe(true);
});

test.each([
  { pass: 1, pedlars: 1, next: 'an enemy like others' },
  { pass: 5, pedlars: 0, next: 'one whose hint he would hide' },
])('once the player has seen how his fight has ended, $pedlars pedlar comes before $next', ({ pass, pedlars }) => {
  // For pass 1 the slice is empty, for pass 5 it holds four cleared passes; so the boss to be
  // fought is the next open one in both cases.
  const game = open([3, 3, 3, 3].slice(0, pass - 1));
  attractPedlar(game.player, false);
  choose(game, pass, 1);
  GuaJiDataCenter.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_CLIMB_TOWER, FinishType.Skipped);
  game.stage.wait(1000);
  // The pedlar has to hold back as long as the victory is on the screen; the count from the table
  // is compared after it has closed.
  expect([game.texts.includes('获得奖励'), game.findAll(FailedShopTips)]).toEqual([true, []]);
  game.raise(ModuleCommand.CLOSE_TRIAL_SUCCESS_DIALOG);
  game.stage.wait(1000);
  expect(game.findAll(FailedShopTips)).toHaveLength(pedlars);
  // The shop's data centre is shared, so the offer is removed and another second passes before the
  // test ends.
  FailedShopDataCenter.instance.shopList.clear();
  game.stage.wait(1000);
});

test('the bar below has the way back in the place of the page’s own button; pop-ups keep their crosses', () => {
  const game = open();
  game.tap(bossOf(game, 5).clickbox);
  const [tower] = game.findAll(TrialDialog);
  const [difficulties] = game.findAll(TrialDifficultDialg);
  expect([tower.topIns.closeBtn.visible, difficulties.closeBtn.visible]).toEqual([false, true]);
});

test('whoever doesn’t watch his fights gets their rewards as notes, and the tower goes on', () => {
  const game = open();
  TrialDataCenter.instance.isPassFight = true;
  choose(game, 5, 1);
  // The choice alone sends nothing; the request follows within the next 1200 ms, so the check
  // before the wait and the one after it belong together.
  expect(game.server.sent(m_fight_start_pass_tos).at(-1)).toBeUndefined();
  game.stage.wait(1200);
  expect(game.server.sent(m_fight_start_pass_tos).at(-1)).toMatchObject({ target_id: 5, target_args: [1] });
  expect(game.texts.some((text) => text.startsWith('获得进阶丹'))).toBe(true);
  // The stars of pass 5 are there although the victory dialog with its heading has not opened.
  expect([bossOf(game, 5).starBox.visible, game.texts.includes('获得奖励')]).toEqual([true, false]);
});

test('a fight that the server refuses leaves the tower open', () => {
  const game = open();
  TrialDataCenter.instance.isPassFight = true;
  // An empty list of answers stands for a server that stays silent. The buttons are blocked from
  // the choice on, and without a reply it has to be the passing of time that frees them.
  game.server.answer(m_fight_start_pass_tos, () => []);
  choose(game, 5, 1);
  const { bottomBox } = game.findAll(TrialDialog)[0];
  expect(bottomBox.mouseEnabled).toBe(false);
  game.stage.wait(5000);
  expect(bottomBox.mouseEnabled).toBe(true);
});

test('the enemy’s formation is a warning, once the player has been told', () => {
  // Five cleared passes lead to pass 6, whose formation holds a player of level 1. The tower is
  // closed and opened again after the change of level, so that it starts from the new one.
  const game = open([3, 3, 3, 3, 3]);
  game.setRole({ level: 1 });
  game.raise(ModuleCommand.CLOSE_TRIAL_DIALOG);
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  choose(game, 6, 1);
  // Choosing a difficulty brings the warning first; the request goes out after the player has
  // confirmed that he wants to go on.
  expect(game.server.sent(m_fight_start_tos).at(-1)).toBeUndefined();
  game.tapOn('继续挑战');
  expect(game.server.sent(m_fight_start_tos).at(-1)).toMatchObject({ target_id: 6 });
  // The dialog that asks for the difficulty has closed with the victory.
  game.server.push(new m_climb_tower_fight_result_toc({ is_success: true }));
  game.stage.wait(500);
  expect(game.findAll(TrialDifficultDialg)).toEqual([]);
});

test('the cards of a pass stand below its title, in the same place whether its formation is told or not', () => {
  const game = open();
  // Opens the dialog of a pass, notes what matters of its layout and closes it again, so that the
  // next call finds a single dialog. Heights are taken in global coordinates because title and
  // buttons have different parents; the title counts as above the cards when more than 300 lies
  // between it and the button.
  const look = (pass: number) => {
    game.tap(bossOf(game, pass).clickbox);
    const [dialog] = game.findAll(TrialDifficultDialg);
    const heightOf = (node: Component) => node.localToGlobal(new Point(0, 0)).y;
    const button = heightOf(game.findAll(TrialDifficultItem)[0].goBtn);
    const seen = {
      isTold: dialog.suppressionBox.visible,
      isTitled: heightOf(dialog.titleTxt) < button - 300,
      button,
    };
    dialog.close();
    return seen;
  };
  const calm = look(5);
  expect(calm).toMatchObject({ isTold: false, isTitled: true });
  // Clears pass 5 on the server, without which pass 6 couldn't be opened. The client learns of it
  // through the state that lookAs requests.
  climbOf(game.player).run.push(3);
  const lookAs = (level: number) => {
    game.setRole({ level });
    TrialDataCenter.instance.m_climb_tower_info_tos();
    game.stage.wait(500);
    return look(6);
  };
  // Spreading calm into the expected value demands the same button height as on pass 5, with the
  // notice as the one difference.
  expect(lookAs(18)).toEqual({ ...calm, isTold: true });
  // The formation never held a player of that level.
  expect(lookAs(70)).toEqual(calm);
});

test('who has lifted the hold elsewhere reads it on his return, and fights without it', () => {
  const game = open([3, 3, 3, 3, 3]);
  // Level 16 still misses the condition of pass 6 and level 18 meets it, so the change between the
  // two is what lifts the hold.
  game.setRole({ level: 16 });
  TrialDataCenter.instance.m_climb_tower_info_tos();
  game.stage.wait(500);
  game.tap(bossOf(game, 6).clickbox);
  // Both helpers read afresh at each call, one from the open dialog and one from the world's side
  // for the fight, so they can be compared before and after the change.
  const isMet = () => game.findAll(TrialDifficultDialg)[0].buffConditionTxt1.innerHTML.includes('已达成');
  const strength = () => sumOf(climbs.own!(game.player, [], []), 'attack');
  const held = strength();
  expect(isMet()).toBe(false);
  // The other dialog lies over the difficulties while the level rises. Closing it is the return on
  // which the text below has to be renewed.
  game.raise(ModuleCommand.OPEN_TRIAL_SHOW_REWARD_DIALOG);
  game.setRole({ level: 18 });
  BaseDialog.getTopShowDialog()!.close();
  game.stage.wait(500);
  expect([isMet(), strength() > held]).toEqual([true, true]);
});

test('whoever trains or lets others fight meets the enemies whom he has seen, until he comes to the next ones', () => {
  const game = open([3, 3, 3, 3]);
  const { player } = game;
  // Collects the powers on the cards and the foes that the world would send, so that what the
  // player reads and what he meets are both compared.
  const look = (pass: number) => {
    game.tap(bossOf(game, pass).clickbox);
    const powers = game.findAll(TrialDifficultItem).map(({ powerTxt }) => powerTxt.text);
    BaseDialog.getTopShowDialog()!.close();
    return { powers, foes: climbs.foes(player, pass, [3]) };
  };
  const seen = look(5);
  // Twenty more levels for the whole roster would change foes that were measured anew; those of
  // pass 5 have been seen and stay as they were.
  for (const hero of rosterOf(player)) {
    hero.level += 20;
    strengthen(hero);
  }
  expect(look(5)).toEqual(seen);
  // The last six heroes of the roster take over the line-up for the tower, which must not move the
  // foes of pass 5 either.
  const rested = rosterOf(player).slice(-6);
  lineUpsOf(player).set(
    GameConst.MATCH_TYPE_CLIMB_TOWER,
    rested.map(({ hero_id }) => hero_id),
  );
  expect(look(5)).toEqual(seen);
  lineUpsOf(player).delete(GameConst.MATCH_TYPE_CLIMB_TOWER);
  // Pass 8 hasn't been looked at, so its foes may follow the stronger roster.
  expect(climbs.foes(player, 8, [3])[0].level).toBeGreaterThan(seen.foes[0].level);
});

test('a sweep lists its passes with their stars before the tower goes on', () => {
  const game = open([]);
  game.tapOn('一键讨伐');
  game.tapOn('确 认');
  game.stage.wait(500);
  expect(game.findAll(TrialSweepSingleItem).length).toBeGreaterThan(0);
  // The rows come in one after another, and after half a second the sum at the end isn't there
  // yet.
  expect(game.texts).not.toContain('扫荡完成，共获得19 星');
  // The first tap shows all rows with the sum, the second one closes.
  const tapBeside = () => {
    game.stage.tapAt(5, 5);
    game.stage.wait(100);
  };
  tapBeside();
  expect(game.texts).toContain('扫荡完成，共获得19 星');
  tapBeside();
  expect(game.findAll(TrialSweepSingleItem)).toEqual([]);
  game.closeDialogs();
  expect(climbOf(game.player).run).toHaveLength(7);
});

test('where nothing that costs money shows, a pass still shows its third reward', () => {
  const game = open([]);
  const row = ConfigManager.cfg_climb_towerCache.get(1)! as ConfigManager.cfg_climb_tower & Record<string, string>;
  // The third reward of a pass sits in columns named after the difficulty's reward column with a 3
  // behind it, so there is one for each difficulty.
  const columns = TrialDataCenter.difficultRewardArr.map((column) => `${column}3`);
  const before = columns.map((column) => [column, row[column]]);
  // Registered before anything is changed, so that the shared table and the switch are restored
  // even when an expectation fails.
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
    Object.assign(row, Object.fromEntries(before));
  });
  // A reward is written as type and amount, hence the 7 that both the card and the row of the
  // sweep have to show.
  for (const column of columns) row[column] = `${luckyBag}|7`;
  GlobalConfig.showRecharge = false;
  game.tap(bossOf(game, 1).clickbox);
  const [{ privilegeBox, rewardImgTxt3, privilegetxt }] = game.findAll(TrialDifficultItem);
  expect([privilegeBox.visible, rewardImgTxt3.text, privilegetxt.visible]).toEqual([true, '7', false]);
  BaseDialog.getTopShowDialog()!.close();
  // Sweeps the current floor, to see the same reward in the list of results, without the arrow.
  TrialDataCenter.instance.m_climb_tower_sweep_tos(0);
  game.stage.wait(500);
  const [{ rewardBox3, cost3Txt, jiantou }] = game.findAll(TrialSweepSingleItem);
  expect([rewardBox3.visible, cost3Txt.text, jiantou.visible]).toEqual([true, '7', false]);
});

test('the box of a floor that was swept alone waits for the player', () => {
  const game = open([3, 3, 2]);
  // The run of 3 + 3 + 2 = 8 stars reaches the boxes for 3 and 6 but not the one for 9, so two are
  // noted as taken. With the bonus settled as well, floor 1 has nothing left to hand out and the
  // sweep goes over floor 2.
  Object.assign(climbOf(game.player), { bonusFloor: 1, boxes: new Map([[1, 2]]) });
  TrialDataCenter.instance.m_climb_tower_sweep_tos(0);
  game.stage.wait(3000);
  // Passes 4, 5 and 6 make three rows. Closing without a type skips the step that would first show
  // the remaining rows.
  expect(game.findAll(TrialSweepSingleItem)).toHaveLength(3);
  BaseDialog.getTopShowDialog()!.close();
  game.stage.wait(4000);
  expect(game.findAll(TrialRewardDialog)).toHaveLength(1);
});

test.each([
  ['sweeps on', () => TrialDataCenter.instance.m_climb_tower_sweep_tos(2), 3 + 1],
  ['begins anew', () => TrialDataCenter.instance.m_climb_tower_reset_tos(), 3],
])('whoever %s before he has taken the box of a floor gets it all the same', (_, goOn, bags) => {
  const game = demo.enter();
  Object.assign(climbOf(game.player), { run: [3, 3, 3], boxes: new Map() });
  // The player may own bags already, so the difference is what counts.
  const before = GoodsManager.instance.GetGoodsNumByTypeId(luckyBag);
  goOn();
  game.stage.wait(1000);
  expect(GoodsManager.instance.GetGoodsNumByTypeId(luckyBag) - before).toBe(bags);
});

test('whoever looks at the rewards while the server sweeps finds the result when he is back, and plays on', () => {
  const game = open([]);
  // Marks the bonuses up to floor 2 as settled, so that no choice of a bonus comes up between the
  // sweep and the end of the test.
  climbOf(game.player).bonusFloor = 2;
  const [tower] = game.findAll(TrialDialog);
  // The answer needs 900 ms, which leaves time to open the rewards before it arrives. It comes
  // while they cover the tower, and the list has to wait until they are closed.
  game.server.delayMs = 900;
  game.tapOn('一键讨伐');
  game.tapOn('确 认');
  game.tap(tower.rewardBtn);
  game.stage.wait(3000);
  game.server.delayMs = 0;
  expect(game.findAll(TrialSweepSingleItem)).toEqual([]);
  BaseDialog.getTopShowDialog()!.close();
  game.stage.wait(1000);
  expect(game.findAll(TrialSweepSingleItem).length).toBeGreaterThan(0);
  BaseDialog.getTopShowDialog()!.close();
  game.stage.wait(100);
  // The buttons are blocked during a sweep; they must be free again after its result was closed.
  expect(tower.bottomBox.mouseEnabled).toBe(true);
});

test('the box of a floor waits in the tower for a player who is on another page', () => {
  const game = open([3, 3]);
  game.stage.wait(500);
  TrialDataCenter.instance.isPassFight = true;
  choose(game, 3, 1);
  game.raise(ModuleCommand.OPEN_TRIAL_SHOW_REWARD_DIALOG);
  // Makes the dialog a page, like the shop that this world doesn't have.
  BaseDialog.getTopShowDialog()!.isFullScreen = true;
  // Long enough for the fight to be won and for the box to appear if nothing held it back: the run
  // has its third pass, yet no box has opened over the other page.
  game.stage.wait(8000);
  expect([climbOf(game.player).run.length, game.findAll(TrialRewardDialog)]).toEqual([3, []]);
  BaseDialog.getTopShowDialog()!.close();
  game.stage.wait(4000);
  expect(game.findAll(TrialRewardDialog)).toHaveLength(1);
});

test('a finished floor gives its box and sells a bonus before the next one opens', () => {
  const game = demo.enter();
  // The run brings 2 + 3 + 2 = 7 stars, enough for the boxes at 3 and 6. A bonus floor of 0 means
  // that the bonus of floor 1 is still open.
  Object.assign(climbOf(game.player), { run: [2, 3, 2], bonusFloor: 0 });
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  game.stage.wait(3000);
  expect(game.texts).toContain('本层共获得7星，获得以下奖励：');
  game.tapOn('领 取');
  game.stage.wait(3000);
  // Two boxes were due, and one press takes both.
  expect(climbOf(game.player).boxes.get(1)).toBe(2);
  const cards = game.findAll(TrialBuffItem);
  expect(cards.map(({ costStarTxt }) => costStarTxt.text)).toEqual(['3', '6', '9']);
  // The third bonus costs 9 of 7 stars: it is refused and the cards stay. The second costs 6 and
  // leaves the 1 that the tower then shows.
  game.tap(cards[2]);
  expect([game.findAll(TrialBuffItem).length, game.texts.includes('星数不足')]).toEqual([3, true]);
  game.tap(cards[1]);
  game.stage.wait(2000);
  expect([game.findAll(TrialBuffItem), game.texts]).toEqual([[], expect.arrayContaining(['当前属性加成：(当前可用1'])]);
  expect(bosses(game).map(({ cfg }) => cfg.pass)).toEqual([4, 5, 6]);
});

test('a tap while a finished floor announces its bonuses sweeps nothing; later ones do', () => {
  const game = demo.enter();
  const climb = climbOf(game.player);
  // With its three boxes taken, the floor goes straight on to its bonuses.
  Object.assign(climb, { run: [3, 3, 3], bonusFloor: 0, boxes: new Map([[1, 3]]) });
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  // Taps the stage at the middle of the button, so that the tap has an effect only if the button
  // can be reached at that moment.
  const sweep = () => {
    const { sweepBtn } = game.findAll(TrialDialog)[0];
    const { x, y } = middleOf(sweepBtn);
    game.stage.tapAt(x, y);
  };
  game.stage.wait(1000);
  sweep();
  game.stage.wait(3000);
  expect(climb.run).toHaveLength(3);
  game.tap(game.findAll(TrialBuffItem)[0]);
  game.stage.wait(3000);
  sweep();
  game.stage.wait(500);
  expect(climb.run.length).toBeGreaterThan(3);
});

test('whoever has swept past the end of a floor still chooses its bonus', () => {
  const game = demo.enter();
  TrialDataCenter.instance.m_climb_tower_sweep_tos(2);
  game.stage.wait(500);
  // The sweep has ended after the first pass of the third floor.
  expect([climbOf(game.player).run.length, TrialDataCenter.instance.info?.floor_attr.length]).toEqual([7, 3]);
  // Taking one of the three offers empties the list, although the player already stands on floor
  // 3.
  TrialDataCenter.instance.m_climb_tower_attr_tos(3);
  game.stage.wait(500);
  expect(TrialDataCenter.instance.info?.floor_attr).toEqual([]);
});

test('whoever taps another bonus before the first one has come buys the first one', () => {
  const game = demo.enter();
  Object.assign(climbOf(game.player), { run: [3, 3, 3], bonusFloor: 0, boxes: new Map([[1, 3]]) });
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  game.stage.wait(4000);
  const cards = game.findAll(TrialBuffItem);
  game.server.delayMs = 900;
  // Three taps fall into the 900 ms before the first answer. The stars spent are 3, the price of
  // the first card, and the missing message shows that no second purchase reached the server.
  for (const card of cards) game.tap(card);
  game.stage.wait(1000);
  expect([climbOf(game.player).spentStars, game.texts.includes('没有可以购买的属性')]).toEqual([3, false]);
  game.server.delayMs = 0;
  game.stage.wait(3000);
});

test('who has no stars for a bonus climbs on', () => {
  const game = demo.enter();
  // Three stars less the one spent leave 2, while the cheapest bonus costs 3; so no cards appear
  // and floor 2 opens.
  Object.assign(climbOf(game.player), { run: [1, 1, 1], spentStars: 1, bonusFloor: 0, boxes: new Map([[1, 1]]) });
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  game.stage.wait(3000);
  expect([game.findAll(TrialBuffItem).length, bosses(game).map(({ cfg }) => cfg.pass)]).toEqual([0, [4, 5, 6]]);
});

test('what a finished floor gives isn’t offered twice, whatever is lost or comes again', () => {
  const game = demo.enter();
  const climb = climbOf(game.player);
  Object.assign(climb, { run: [2, 3, 2], bonusFloor: 0 });
  // Counts the open box dialogs and the bonus cards as a pair: [1, 0] is the box, [0, 3] the
  // choice of a bonus.
  const shown = () => [game.findAll(TrialRewardDialog).length, game.findAll(TrialBuffItem).length];
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  game.stage.wait(3000);
  expect(shown()).toEqual([1, 0]);

  // Another state announces the box once more, and the player takes it meanwhile.
  TrialDataCenter.instance.m_climb_tower_info_tos();
  game.tapOn('领 取');
  game.stage.wait(3000);
  expect(shown()).toEqual([0, 3]);

  // The line breaks before the client hears that the bonus is bought.
  game.server.answer(m_climb_tower_attr_tos, () => {
    climb.bonusFloor = 1;
    return [];
  });
  game.tap(game.findAll(TrialBuffItem)[0]);
  TrialDataCenter.instance.m_climb_tower_info_tos();
  game.stage.wait(1000);
  expect(shown()).toEqual([0, 0]);
});

test('a tap beside what a finished floor gives doesn’t lose the way up', () => {
  const game = demo.enter();
  const climb = climbOf(game.player);
  Object.assign(climb, { run: [2, 3, 2], bonusFloor: 0 });
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  game.stage.wait(3000);
  // A tap outside closes the box and still takes what is in it: two boxes for 7 stars.
  dialogs.clickOutside();
  game.stage.wait(500);
  expect([game.findAll(TrialRewardDialog), climb.boxes.get(1)]).toEqual([[], 2]);
  game.stage.wait(3000);
  // For the bonuses the same tap chooses nothing. The cards go away and come back within the next
  // three seconds, since the floor can't be left without a choice.
  dialogs.clickOutside();
  game.stage.wait(500);
  expect(game.findAll(TrialBuffItem)).toEqual([]);
  game.stage.wait(3000);
  game.tap(game.findAll(TrialBuffItem)[0]);
  game.stage.wait(2000);
  expect(bosses(game).map(({ cfg }) => cfg.pass)).toEqual([4, 5, 6]);
});

test('the preview tells what a floor gives for how many stars, and what was taken', () => {
  const game = open([1, 1, 1, 2]);
  // Changes the server's side alone; the preview knows of the taken box after the state has been
  // requested again.
  climbOf(game.player).boxes.set(2, 1);
  TrialDataCenter.instance.m_climb_tower_info_tos();
  game.stage.wait(200);
  game.raise(ModuleCommand.OPEN_TRIAL_SHOW_REWARD_DIALOG);
  const rows = game.findAll(TrialShowRewardItem).map(({ numTxt, completeImg }) => [numTxt.text, completeImg.visible]);
  expect(rows).toEqual([
    ['达到：3', true],
    ['达到：6', false],
    ['达到：9', false],
  ]);
});

// Floors have three passes, the fifth a single one.
test.for([
  ['nobody has climbed yet', 0, 0, 0],
  ['the floor isn’t finished', 8, 8, 2],
  ['its last pass is won', 9, 9, 3],
  ['a new run has begun', 0, 8, 2],
  ['a new run is on the best one', 7, 9, 3],
  ['the tower is cleared', 117, 117, 45],
] as const)('the best floor when %s', ([, cur_pass, history_max_pass, floor]) => {
  demo.enter();
  // The expected number counts finished floors: with a best of 8 floor 3 still lacks pass 9, which
  // gives 2, and with 9 it gives 3. Where the current run stands makes no difference.
  TrialDataCenter.instance.SetInfo(new m_climb_tower_info_toc({ cur_pass, history_max_pass }));
  expect(TrialDataCenter.instance.GetHistoryFloor()).toBe(floor);
});

test('a new week begins without stars, the best ones of all stay', () => {
  const game = demo.enter();
  const stars = () => {
    // Each call requests a new state, because the stars of the week depend on the server's clock
    // at that time.
    TrialDataCenter.instance.m_climb_tower_info_tos();
    game.stage.wait(200);
    const { week_star, history_week_star } = TrialDataCenter.instance.info!;
    return [week_star, history_week_star];
  };
  expect(stars()).toEqual([19, 19]);
  vi.setSystemTime(Date.now() + 7 * 86_400_000);
  expect(stars()).toEqual([0, 19]);
});

test('what the server hasn’t told yet isn’t shown half', () => {
  const game = demo.enter();
  // Drops what entering the game may have brought and silences the server, so the tower opens
  // without a state. Labels that need a value contain a colon or a bracket, and none of them may
  // show until one is pushed.
  TrialDataCenter.instance.SetInfo(null);
  game.server.answer(m_climb_tower_info_tos, () => []);
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  game.stage.wait(500);
  expect(game.texts.filter((text) => /[：)]/.test(text))).toEqual([]);
  game.server.push(new m_climb_tower_info_toc({ remain_star: 7 }));
  expect(game.texts).toContain('当前属性加成：(当前可用7');
});

test('packs that belong to the tower wait there as long as they are on offer', () => {
  const pack = ConfigManager.cfg_mission_shopCache.get(1)!;
  const { system_id } = pack;
  // Registered before the change, with the old value in hand, because the table is shared with
  // other tests.
  onTestFinished(() => void Object.assign(pack, { system_id }));
  Object.assign(pack, { system_id: PanelEventConstants.TRIAL });
  const game = open();
  const isOffered = () => game.findAll(TrialDialog)[0].packsBtn.visible;
  // Replaces the whole list of packs on offer and announces it; called without arguments it
  // withdraws them. The key 1 refers to the pack that was assigned to the tower above.
  const offer = (...id_list: p_kv[]) => {
    MissionShopDataCenter.instance.id_list = id_list;
    game.raise(ModuleCommand.UPDATE_MISSION_SHOP_INFO);
  };
  expect(isOffered()).toBe(false);
  offer(new p_kv({ key: 1, val: 0 }));
  expect(isOffered()).toBe(true);
  offer();
  expect(isOffered()).toBe(false);
});
