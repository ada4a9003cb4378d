/*
 * Plays the idle screen and the panels that open from it in the demo world, and checks them by the
 * texts, labels and figures on the stage, by the requests sent and by the data centers. A test
 * enters the game, changes the world or pushes server messages, lets stage time pass, and then
 * looks. The demo world and the client keep separate state: a change to a player's campaign or
 * heroes shows on the screen once a pushed message or a request for the campaign's info has
 * carried it over. Configuration tables and global flags outlive a test, so whoever changes them
 * puts them back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { RoleBase } from '#battle/role/RoleBase';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { p_kv } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { personWith, rebels, troops } from '#demo/content/people';
import { spoilsOf, winPasses } from '#demo/world/campaign/campaign';
import { chapterOf, passesPerChapter } from '#demo/world/campaign/chapters';
import { campaignOf } from '#demo/world/campaign/progress';
import { resistances } from '#demo/world/campaign/resistance';
import { lineUpsOf, mainLineUp, rosterOf, strengthen } from '#demo/world/heroes/heroes';
import { showEvening } from '#demo/world/start/helpingHands';
import { middleOf } from '#engine/display/middleOf';
import { m_recommend_lineup_info_tos } from '#modules/heroes/lineUp/lineUpMessages';
import { MenuSystemTipsItem } from '#modules/home/menu/view/MenuSystemTipsItem';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { TitleDataCenter } from '#modules/people/title/TitleDataCenter';
import { p_title } from '#modules/people/title/titleMessages';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HandEff } from '#modules/start/guide/HandEff';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { MissionStatus } from '#modules/start/mission/missions';
import { ScriptDialog } from '#modules/start/plot/ScriptDialog';
import { useDemoWorld } from '#test/demoGame';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { AutoPass, GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { m_hanging_reward_tos, m_main_battle_mission_info_toc } from '../guaJiMessages.ts';
import { GuaJiMap } from '../parade/GuaJiMap.ts';
import { drawEnemies } from '../skirmish.ts';
import { MainBattleRewardView } from '../view/MainBattleRewardView.ts';
import { MainBattleVipView } from '../view/MainBattleVipView.ts';
import { GuaJiDialog } from './GuaJiDialog.ts';
import { GuajiAutoFightDialog } from './GuajiAutoFightDialog.ts';
import { GuajiQuickFightDialog2 } from './GuajiQuickFightDialog2.ts';
import { GuajiUpDialog } from './GuajiUpDialog.ts';

const demo = useDemoWorld();

/**
 * Enters the demo game and opens the idle screen in it. The cleanup is registered before the
 * screen opens, so it runs even if the opening or a later expectation fails.
 */
function openIdleScreen() {
  const game = demo.enter();
  onTestFinished(() => {
    forgetRole();
    // Moves away from the second of the heartbeat, whose answer would count as left behind.
    game.stage.wait(100);
  });
  // The client counts server time in whole seconds, apart from Date.now. Both start together here;
  // a test that leaps ahead has to move both, as with 3_600_000 milliseconds on the one and 3600
  // seconds on the other.
  DataCenter.serverTimeSeconds = Math.floor(Date.now() / 1000);
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  const screen = game.findAll(GuaJiDialog)[0];
  return { game, screen };
}

test('the national war calls by one button only', () => {
  const { game, screen } = openIdleScreen();
  const { WAR, ARENA_TYPE } = PanelEventConstants;
  // The arena is added as a counterpart to the war. If its picture is shown and that of the war is
  // not, the war was left out on purpose, and not because no calls were drawn at all.
  for (const system of [WAR, ARENA_TYPE]) MenuDataCenter.instance.addTipsIcon(system);
  game.stage.wait(1000);
  // Returning an empty array for a hidden button drops it from the result, so the list holds just
  // the pictures that can be seen.
  const shown = game.findAll(MenuSystemTipsItem).flatMap(({ btn }) => (btn.visible ? btn.skin : []));
  expect(shown).toContain(`mainui/tips_${ARENA_TYPE}.png`);
  expect(shown).not.toContain(`mainui/tips_${WAR}.png`);
  expect(screen.guozhanbtn.visible).toBe(true);
});

test.each([
  [2, rebels],
  [146, troops.孙权],
])('on the road to pass %i are people of those who hold it', (pass, people) => {
  openIdleScreen();
  const next = ConfigManager.cfg_main_battleCache.get(pass)!;
  // Replacing the getter puts the player before the chosen pass without winning all the passes
  // that lead there.
  vi.spyOn(GuaJiDataCenter.instance, 'main_battle', 'get').mockReturnValue(next);
  // Twenty draws give a wrong person many chances to turn up, as the enemies may differ from draw
  // to draw.
  const met = Array.from({ length: 20 }, () => personWith(drawEnemies()!.monster_id_1).name);
  // The names that were met must all be among the allowed people. The reverse is not asked for: a
  // person who was never drawn does not fail the test.
  expect(people.map(({ name }) => name)).toEqual(expect.arrayContaining(met));
});

test('the box pays what the heroes have earned, but nothing for less than a minute', () => {
  const { game, screen } = openIdleScreen();
  expect(game.texts).toEqual(expect.arrayContaining(['12时00分', '308/m']));
  // Read before the tap, since the box pays into the same field. Twelve hours are 720 minutes, so
  // the expected gain is 720 * 476 * 1.4 = 479,808.
  const silver = DataCenter.getValueByFieldName('silver');
  game.tap(screen.effBox);
  game.stage.wait(2000);
  expect(game.texts).toEqual(expect.arrayContaining(['12:00:00', '武将经验']));
  // VIP 8 brings 40% more silver.
  expect(DataCenter.getValueByFieldName('silver')).toBe(silver + 720 * 476 * 1.4);

  game.tapOn('12:00:00');
  game.tap(screen.effBox);
  game.stage.wait(2000);
  // The one request comes from the first opening. The second tap follows within seconds, when less
  // than a minute has been earned, and must send nothing.
  expect(game.server.sent(m_hanging_reward_tos)).toHaveLength(1);
});

test('whoever comes back is led to his full box once, and hears what to do next', () => {
  const { game, screen } = openIdleScreen();
  // Sets the same flag and pushes the evening's messages anew for each call, so a different answer
  // the second time comes from what happened in between.
  const greet = () => {
    GuideMgr.ins.isStartGuide = true;
    game.server.push(...showEvening(game.player));
    game.stage.wait(1000);
    return game.texts.some((text) => text.includes('【任务】'));
  };
  expect(greet()).toBe(true);
  game.tap(screen.effBox);
  game.stage.wait(1000);
  expect(greet()).toBe(false);
});

test('whoever goes elsewhere while the box opens gets what was inside', () => {
  const { game, screen } = openIdleScreen();
  game.tap(screen.effBox);
  // Half a second falls in the middle of the opening, for which the other tests allow a second or
  // two. The screen is closed before the box has finished.
  game.stage.wait(500);
  game.raise(ModuleCommand.CLOSE_GUA_JI_DIALOG);
  game.stage.wait(2000);
  // Exactly one request: the reward is neither lost with the screen nor asked for twice.
  expect(game.server.sent(m_hanging_reward_tos)).toHaveLength(1);
});

test('the heroes walk on small pictures of the land until the whole ones are there', () => {
  const { bg1, bg2 } = openIdleScreen().game.findAll(GuaJiMap)[0];
  // Checked right after the opening, with no stage time in between. Both pictures of the ground
  // have to be small ones, since the heroes walk across the two.
  expect([bg1.skin, bg2.skin]).toEqual([expect.stringMatching(/_compressed/), expect.stringMatching(/_compressed/)]);
});

test('a won pass moves the campaign on, up to the level that the next one asks for', () => {
  const { game, screen } = openIdleScreen();
  expect([screen.txtTitle.text, screen.btnFight.label]).toEqual(['第6章 洛阳·壕沟', '攻击城池']);
  // Each call wins the next pass from where the player then stands, so eight calls lead from the
  // moat to the last pass of chapter 6.
  for (let won = 0; won < 8; won++) game.server.push(...winPasses(game.player));
  game.stage.wait(100);
  // The last pass of a chapter is won.
  expect([screen.txtTitle.text, screen.btnFight.label]).toEqual(['第6章 洛阳·府衙', '解锁城池']);
  // Winning the last pass does not open the next chapter. That takes a request of its own, which
  // the button offers as unlocking the city.
  GuaJiDataCenter.instance.m_main_battle_next_tos();
  game.stage.wait(100);
  // Before a pass of the new chapter is won, only the chapter is named.
  expect(screen.txtTitle.text).toBe('第7章 许昌');
  // After eight wins in the new chapter, the next pass asks for level 69. At level 60 the player
  // falls short, so the button names the level instead of offering the fight.
  game.setRole({ level: 60 });
  for (let won = 0; won < 8; won++) game.server.push(...winPasses(game.player));
  game.stage.wait(100);
  expect(screen.btnFight.label).toBe('69级挑战');
});

test('the dot of the campaign goes with the last reward that waits, and comes with a new one', () => {
  const { game } = openIdleScreen();
  const { GUA_JI } = PanelEventConstants;
  const isRed = (subId: number) => RedPointMgr.ins.getRedNum(GUA_JI, subId) > 0;
  const { instance: campaign } = GuaJiDataCenter;
  const { PASS_REWARD_RED_POINT: passes, CHAPTER_RED_POINT: chapters } = GuaJiDataCenter;
  // Claims the shown reward, then asks anew which one is shown, until there is none or its value
  // is no longer 1. The wait lets the answer arrive; otherwise the same reward would still be
  // shown as waiting and be claimed again.
  const claimAll = () => {
    for (let reward = campaign.getShowPassRewardInfo(); reward?.val === 1; reward = campaign.getShowPassRewardInfo()) {
      campaign.m_main_battle_fetch_pass_tos(reward.key);
      game.stage.wait(200);
    }
  };
  claimAll();
  expect(isRed(passes)).toBe(false);
  game.server.push(...winPasses(game.player, 60));
  game.stage.wait(100);
  // The two dots are checked apart: sixty won passes light the one for passes, while the one for
  // chapters stays dark.
  expect([isRed(passes), isRed(chapters)]).toEqual([true, false]);
});

test('the reward of a mission can be claimed as soon as its last pass is won, also by a tap on the hand beside it', () => {
  const { game } = openIdleScreen();
  const { btnReward } = game.findAll(MainBattleRewardView)[0];
  // Both are read before the wins, so the key still names the mission that was on show at the
  // beginning, even if a claim moves the campaign to the next one.
  const { curPass, main_battle_mission_status: mission } = GuaJiDataCenter.instance;
  // The limit is a pass number, not a count of wins. With a limit of 50 and 47 passes won, 3 more
  // are needed.
  const left = ConfigManager.cfg_main_battle_missionCache.get(mission.key)!.pass_limit - curPass;
  expect(btnReward.visible).toBe(false);
  game.server.push(...winPasses(game.player, left));
  game.stage.wait(100);
  expect(btnReward.visible).toBe(true);
  // The mission gives the reward that it has shown.
  const [promised] = GoodsVO.parseRewards(ConfigManager.cfg_main_battle_missionCache.get(mission.key)!);
  const owned = () => GoodsManager.instance.GetGoodsNumByTypeId(promised.typeId);
  const before = owned();
  const { x, y } = middleOf(btnReward.getChildByName('HandEff')!);
  // The middle of the hand lies below the lower edge of the button. The tap that follows therefore
  // lands outside the button's own area and proves that the hand itself can be tapped.
  expect(y).toBeGreaterThan(middleOf(btnReward).y + btnReward.height / 2);
  game.stage.tapAt(x, y);
  game.stage.wait(100);
  expect(owned()).toBe(before + promised.num);
});

test('no hand points at what a story is about to cover, nor does the next fight begin before it', () => {
  const { game } = openIdleScreen();
  const { btnFight } = game.findAll(GuaJiDialog)[0];
  const hand = HandEff.addEff(btnFight)!;
  const lineUp = vi.spyOn(TipsUtil, 'openHeroLineUpDialog');
  // Gives the hand 400 milliseconds before looking, because it follows the state of the guide with
  // a delay and not at once.
  const isShown = () => {
    game.stage.wait(400);
    return hand.visible;
  };
  expect(isShown()).toBe(true);
  // The guide is hidden in the name of the story's dialog, and the same name has to be given to
  // show it again.
  GuideMgr.ins.setHideGuideUI(true, ScriptDialog.name);
  expect(isShown()).toBe(false);
  game.tap(btnFight);
  // The same button is tapped twice in this test. The later tap, once the story is over, shows
  // that it was the story that held this one back.
  expect(lineUp).not.toHaveBeenCalled();
  GuideMgr.ins.setHideGuideUI(false, ScriptDialog.name);
  expect(isShown()).toBe(true);
  game.tap(btnFight);
  expect(lineUp).toHaveBeenCalled();
});

test('the missions show on the open screen with the pass that opens them', () => {
  const { game } = openIdleScreen();
  const view = game.findAll(MainBattleRewardView)[0];
  // The row asks for one pass more than the player has, so the missions are locked now and a
  // single win opens them.
  const guaji_pass = GuaJiDataCenter.instance.curPass + 1;
  fillTable(ConfigManager.cfg_sys_openlv, [{ eventId: PanelEventConstants.NEW_MAIN_BATTLE_REWARD, guaji_pass }]);
  onTestFinished(() => forgetRows(ConfigManager.cfg_sys_openlv));
  // The screen is already open when the table changes. This event makes it look at the condition
  // again without being closed and reopened.
  game.raise(ModuleCommand.UPDATE_MAIN_BATTLE_MISSION_STATUS);
  expect(view.visible).toBe(false);
  game.server.push(...winPasses(game.player));
  game.stage.wait(100);
  expect(view.visible).toBe(true);
});

test('the shop takes the place of the missions when all are done', () => {
  const { game, screen } = openIdleScreen();
  const isThereAt = (val: number) => {
    game.server.push(new m_main_battle_mission_info_toc({ mission_status: new p_kv({ key: 1, val }) }));
    game.stage.wait(100);
    return screen.btnShop.visible;
  };
  // The elements are evaluated from left to right, so the waiting reward (1) is pushed before the
  // state in which all missions are done (2).
  expect([isThereAt(1), isThereAt(2)]).toEqual([false, true]);
});

test('a pass that asks for trained heroes leads to them, and can be fought for once they are trained', () => {
  const { game, screen } = openIdleScreen();
  // Finds the first pass beyond the player's own that has an event name; such a pass asks for
  // trained heroes instead of a fight.
  const drillGround = [...ConfigManager.cfg_main_battleCache.values()].find(
    ({ id, event_name }) => event_name !== '' && id > GuaJiDataCenter.instance.curPass,
  )!;
  // All heroes are set back to level 1 before the passes are won, so none of them meets the demand
  // when the pass comes up.
  for (const hero of rosterOf(game.player)) hero.level = 1;
  // Stops one pass short, so that the drill ground is the next one. If it is pass 50 and 45 are
  // won, 50 - 1 - 45 = 4 wins lead to 49.
  game.server.push(...winPasses(game.player, drillGround.id - 1 - GuaJiDataCenter.instance.curPass));
  game.stage.wait(100);
  const mission = `6名武将升至${drillGround.max_progress}级`;
  expect(screen.btnFight.label).toBe(mission);

  const onLink = vi.fn();
  DispatchManager.addEventListener(ModuleCommand.DO_CONFIG_EVENT, null, onLink);
  onTestFinished(() => DispatchManager.removeEventListener(ModuleCommand.DO_CONFIG_EVENT, null, onLink));
  game.tap(screen.btnFight);
  expect(onLink).toHaveBeenCalledWith(expect.objectContaining({ sysId: PanelEventConstants.MENU_TAB_2 }));

  // Exactly six heroes are raised, and exactly to the level asked for, which tests the demand at
  // its limit. The change is made in the demo world, so the client has to ask for its campaign
  // again.
  for (const hero of rosterOf(game.player).slice(0, 6)) hero.level = drillGround.max_progress;
  GuaJiDataCenter.instance.m_main_battle_info_tos();
  game.stage.wait(100);
  expect(screen.btnFight.label).toBe('攻击城池');
});

test('quick fights are offered and call, and VIP levels are promised, as soon as recharging begins to show', () => {
  GlobalConfig.showRecharge = false;
  // Turned into a function that does nothing, so that entering the game cannot overwrite the flag
  // set above. Both have to happen before the screen opens.
  vi.spyOn(GlobalConfig, 'updateRechargeStatus').mockReturnValue();
  vi.spyOn(DataCenter, 'vipLevel', 'get').mockReturnValue(0);
  fillTable(ConfigManager.cfg_pay_vip, [{ level: 1, role_level: 15 }]);
  onTestFinished(() => {
    forgetRows(ConfigManager.cfg_pay_vip);
    GlobalConfig.showRecharge = true;
  });
  const { game, screen } = openIdleScreen();
  const { GUA_JI } = PanelEventConstants;
  const shown = () => [
    screen.btnQuickFight.visible,
    RedPointMgr.ins.getRedNum(GUA_JI, GuaJiDataCenter.QUICK_FIGHT_RED_POINT) > 0,
    game.findAll(MainBattleVipView).length > 0,
  ];
  expect(shown()).toEqual([false, false, false]);
  // The flag changes before the event goes out, so whoever hears the event already finds the new
  // value. The screen stays open throughout.
  GlobalConfig.showRecharge = true;
  DispatchManager.dispatchEvent(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  game.stage.wait(100);
  expect(shown()).toEqual([true, true, true]);
});

test('whoever has too low a level for the next fight is led to nothing that is sold where recharging is hidden', () => {
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  onTestFinished(() => showsRecharge.mockRestore());
  const { game, screen } = openIdleScreen();
  game.setRole({ level: 1 });
  game.tap(screen.btnFight);
  expect(game.texts).toContain('等级不足，请提升等级');
});

test('chapters whose reward waits come first, and those that are paid last', () => {
  demo.enter();
  const { instance: progress } = GuaJiDataCenter;
  const [first, second, third] = [...ConfigManager.cfg_main_battle_chapterCache.keys()];
  // The first chapter is paid (2) and the second waits (1). The third is left out of the list, and
  // so stands for the chapters that have neither.
  progress.chapter_info_list = [new p_kv({ key: first, val: 2 }), new p_kv({ key: second, val: 1 })];
  const keys = progress.getAllChapterStatus().map(({ key }) => key);
  // Sorting by state has to move the second chapter before the first, and the third between them,
  // although the table lists them as first, second, third.
  expect([keys[0], keys[1], keys.at(-1)]).toEqual([second, third, first]);
});

test('the very last pass can be won; its chapter stays, as done, and its rewards are there', () => {
  const { game, screen } = openIdleScreen();
  const last = Math.max(...ConfigManager.cfg_main_battleCache.keys());
  // Puts the player one pass before the end, in the chapter of the last pass, so the single win
  // below finishes the campaign.
  Object.assign(campaignOf(game.player), { pass: last - 1, chapter: chapterOf(last) });
  game.server.push(...winPasses(game.player));
  game.stage.wait(100);
  const passes = GuaJiDataCenter.getGroupMaxProgress(last);
  const { instance: progress } = GuaJiDataCenter;
  // With no next pass there is nothing to fight, so the button goes. The progress must read as
  // full and not fall back to zero.
  expect([screen.btnFight.visible, progress.getGroupCurProgress()]).toEqual([false, passes]);
  expect(progress.checkRedFightStart()).toBe(false);
  const { group } = ConfigManager.cfg_main_battleCache.get(last)!;
  // No chapter follows, so the current one stays the same and counts as passed at the same time.
  // Elsewhere the two differ, as a passed chapter is followed by a new one.
  expect([progress.curChapter, progress.curPassChapter]).toEqual([group, group]);
  const isPaid = progress.chapter_info_list.every(({ val }) => val === MissionStatus.Taken);
  expect([progress.getPassReward(last)?.val, isPaid]).toEqual([MissionStatus.Ready, true]);
  // After the last pass, the player is shown the line-ups that won this one.
  game.server.answer(m_recommend_lineup_info_tos, () => []);
  game.tap(screen.historyBtn);
  expect(game.server.requests.at(-1)).toMatchObject({ pass: last });
  // What can be found on the last pass is still listed.
  game.raise(ModuleCommand.OPEN_GUAJI_DROP_OUT_DIALOG);
  expect(game.findAll(GoodsItem).map(({ goodsVo }) => goodsVo?.typeId)).toContain(ItemConst.ITEM_HERO_STAGE_SMALL);
});

/** Pretends that the models of the figures are loaded, or not yet. */
const showFigures = (areThere: boolean) => vi.spyOn(RoleBase.prototype, 'isThere', 'get').mockReturnValue(areThere);

test('the heroes beat group after group once they can be seen, and end with the screen', () => {
  const figures = showFigures(false);
  const { game } = openIdleScreen();
  const onBeaten = vi.fn();
  DispatchManager.addEventListener(ModuleCommand.GUA_JI_TOWER_AWARD, null, onBeaten);
  onTestFinished(() => DispatchManager.removeEventListener(ModuleCommand.GUA_JI_TOWER_AWARD, null, onBeaten));
  const onStage = () => game.findAll(RoleBase).length;
  game.stage.wait(5000);
  // Five seconds pass without the models, and just the six heroes are there: no enemies come while
  // nobody could see them.
  expect(onStage()).toBe(6);
  figures.mockReturnValue(true);
  game.stage.wait(2100);
  // Three enemies have joined the six heroes.
  expect(onStage()).toBe(9);
  game.stage.wait(30_000);
  // Three enemies each time; a group takes 7 to 10 seconds.
  expect(onBeaten.mock.calls.length).toBeGreaterThanOrEqual(9);
  // Bars of life and names stay hidden in the parade.
  expect(game.findAll(RoleBase).filter(({ bloodView }) => bloodView.alpha > 0)).toEqual([]);
  // Under a page the heroes finish their fight, and then rest.
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  // A group takes at most 10 seconds, so this lets the running fight end. Its awards are then
  // cleared, and the 11 seconds that follow would be enough for another group if the heroes had
  // not stopped.
  game.stage.wait(10_000);
  onBeaten.mockClear();
  game.stage.wait(11_000);
  expect(onBeaten).not.toHaveBeenCalled();
  game.raise(ModuleCommand.CLOSE_GUA_JI_DIALOG);
  expect(onStage()).toBe(0);
});

test('the heroes strike without a sound while something else is open', () => {
  showFigures(true);
  const { game } = openIdleScreen();
  const heard = vi.spyOn(GameSoundManager.instance, 'playEffect');
  // Counts the sounds of weapons within ten seconds. Other sounds, such as that of an opening
  // page, are filtered out, and earlier calls are cleared so that the two counts do not mix.
  const blows = () => {
    heard.mockClear();
    game.stage.wait(10_000);
    return heard.mock.calls.filter(([name]) => ['sword', 'swing', 'arrow', 'fire'].includes(name!)).length;
  };
  expect(blows()).toBeGreaterThan(0);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  expect(blows()).toBe(0);
});

test('automatic pushing keeps the player from fighting until its reward is claimed', () => {
  const { game, screen } = openIdleScreen();
  game.raise(ModuleCommand.OPEN_AUTO_PASS_DIALOG, 100);
  game.tapOn('开始自动');
  expect(game.texts).toContain('停止自动');
  // Closing the panel does not end the pushing. The message after the next tap shows that it goes
  // on in the background.
  game.raise(ModuleCommand.CLOSE_AUTO_PASS_DIALOG);
  game.tap(screen.btnFight);
  expect(game.texts).toContain('当前正在自动推关，停止自动或领取完推关奖励后可用');
});

test('whoever taps twice starts automatic pushing, or ends it, and not both', () => {
  const { game } = openIdleScreen();
  const { instance: campaign } = GuaJiDataCenter;
  game.raise(ModuleCommand.OPEN_AUTO_PASS_DIALOG, 100);
  const { btnStart } = game.findAll(GuajiAutoFightDialog)[0];
  // Taps twice, half a second apart, and then waits until any answer has come. If both taps
  // counted, the first pair would start and end the pushing and leave it off.
  const statusAfterTaps = () => {
    for (let tap = 0; tap < 2; tap++) {
      game.stage.tap(btnStart);
      game.stage.wait(500);
    }
    game.stage.wait(2000);
    return campaign.auto_pass_status;
  };
  expect([statusAfterTaps(), statusAfterTaps()]).toEqual([AutoPass.Running, AutoPass.Off]);
});

test('whoever goes on from the panel of automatic pushing does with one tap what the tap is for', () => {
  const { game, screen } = openIdleScreen();
  const isOpen = () => game.findAll(GuajiAutoFightDialog).length > 0;
  game.raise(ModuleCommand.OPEN_AUTO_PASS_DIALOG, 100);
  const [panel] = game.findAll(GuajiAutoFightDialog);
  // A tap inside the panel must leave it open. The next one, on a button of the screen behind, has
  // to close the panel and open the quick fights in one go.
  game.tap(panel.labTitle);
  expect(isOpen()).toBe(true);
  game.tap(screen.btnQuickFight);
  expect([isOpen(), game.findAll(GuajiQuickFightDialog2).length]).toEqual([false, 1]);
});

test('who ends automatic pushing early is paid for the passes that it has won as for his own', () => {
  const { game } = openIdleScreen();
  const before = { pass: GuaJiDataCenter.instance.curPass, silver: DataCenter.getValueByFieldName('silver') };
  game.raise(ModuleCommand.OPEN_AUTO_PASS_DIALOG, 100);
  game.tapOn('开始自动');
  // Twenty-five seconds are enough for two passes, far from the goal, so the pushing is still
  // running when it is stopped by hand.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 25_000);
  game.tapOn('停止自动');
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 25_000);
  game.tapOn('领取奖励');
  expect(GuaJiDataCenter.instance.curPass).toBe(before.pass + 2);
  // Takes the silver of the two passes after the former one, from the first entry of what each
  // pays when won by hand. The sum has to match what the pushing has paid.
  const [first, second] = [1, 2].map((won) => spoilsOf(game.player, before.pass + won)[0][1]);
  expect(DataCenter.getValueByFieldName('silver')).toBe(before.silver + first + second);
});

test('automatic pushing ends by itself when it has come to its goal', () => {
  const { game } = openIdleScreen();
  const { auto_end_pass: goal } = GuaJiDataCenter.instance;
  // Makes the heroes so strong that they win every pass.
  for (const hero of rosterOf(game.player)) strengthen(Object.assign(hero, { level: 2 * hero.level }));
  game.raise(ModuleCommand.OPEN_AUTO_PASS_DIALOG, 100);
  game.tapOn('开始自动');
  // An hour passes on both clocks, and the stage then runs for two seconds so that the client
  // notices. Nobody taps to stop: the reward is offered because the goal is reached.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  DataCenter.serverTimeSeconds += 3600;
  game.stage.wait(2000);
  game.tapOn('领取奖励');
  expect(GuaJiDataCenter.instance.curPass).toBe(goal);
  expect(game.texts).toContain('开始自动');
});

test('whoever is asked whether to end automatic pushing as it ends by itself gets what it has brought', () => {
  const { game, screen } = openIdleScreen();
  const { auto_end_pass: goal } = GuaJiDataCenter.instance;
  for (const hero of rosterOf(game.player)) strengthen(Object.assign(hero, { level: 2 * hero.level }));
  GuaJiDataCenter.instance.m_main_battle_auto_pass_tos(1);
  game.stage.wait(500);
  // Fighting during the pushing brings up the question whether to stop it. The question stays open
  // while the hour passes, so the answer below comes after the pushing has ended by itself.
  game.tap(screen.btnFight);
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_000);
  DataCenter.serverTimeSeconds += 3600;
  game.stage.wait(2000);
  game.tapOn('停止自动');
  expect(GuaJiDataCenter.instance.curPass).toBe(goal);
});

test('a title that is won while the panel of automatic pushing is open is celebrated when that has closed', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.raise(ModuleCommand.OPEN_AUTO_PASS_DIALOG, 100);
  TitleDataCenter.instance.updateTitle(TitleDataCenter.UPDATE_TYPE_ADD, new p_title({ id: 5, level: 1 }));
  game.stage.wait(3000);
  // The title is held back, not dropped: the same text must appear soon after the panel has
  // closed.
  expect(game.texts).not.toContain('获得新称号！');
  game.raise(ModuleCommand.CLOSE_AUTO_PASS_DIALOG);
  game.stage.wait(1500);
  expect(game.texts).toContain('获得新称号！');
});

test('automatic pushing says beforehand that it stops where only another line-up helps', () => {
  const { game } = openIdleScreen();
  const held = resistances[0].pass;
  const titleAfter = (pass: number) => {
    // The chapter is that of the pass to be fought next, hence the added 1. It matters when the
    // given pass is the last of its chapter.
    Object.assign(campaignOf(game.player), { pass, chapter: chapterOf(pass + 1) });
    GuaJiDataCenter.instance.m_main_battle_info_tos();
    game.raise(ModuleCommand.OPEN_AUTO_PASS_DIALOG, 100);
    return game.texts.find((text) => text.includes('征战，') || text.includes('手动征战'));
  };
  // If pass 50 needs another line-up, a player at 47 is promised 49, the last one before it. At 49
  // the next pass is 50 itself, which has to be fought by hand.
  expect(titleAfter(held - 3)).toBe(`自动征战，直达${held - 1}关`);
  expect(titleAfter(held - 1)).toBe('特殊关卡需手动征战');
});

test('at the end of a chapter, the button of automatic pushing says what comes first', () => {
  const { game } = openIdleScreen();
  const ownCampaign = campaignOf(game.player);
  // Sets the last pass of the current chapter as won but leaves the chapter as it is, which is the
  // state before the next city is unlocked.
  ownCampaign.pass = passesPerChapter * ownCampaign.chapter;
  GuaJiDataCenter.instance.m_main_battle_info_tos();
  game.raise(ModuleCommand.OPEN_AUTO_PASS_DIALOG, 100);
  game.tapOn('开始自动');
  expect(game.texts).toContain('请先解锁城池');
});

test('the last pass of a chapter counts in the ranking before the next city is open', () => {
  const { game } = openIdleScreen();
  const pass = passesPerChapter * campaignOf(game.player).chapter;
  campaignOf(game.player).pass = pass;
  GuaJiDataCenter.instance.m_main_battle_info_tos();
  game.stage.wait(100);
  expect(RankDataCenter.instance.replaceMyData(RankKeys.RANK_KEY_MAIN_BATTLE)).toBe(pass);
});

test('automatic pushing wins no pass that the heroes would lose', () => {
  const { game } = openIdleScreen();
  // Leaves a single hero, the last of the roster, in the line-up, too weak for the next pass.
  lineUpsOf(game.player).set(mainLineUp, [rosterOf(game.player).at(-1)!.hero_id]);
  game.raise(ModuleCommand.OPEN_AUTO_PASS_DIALOG, 100);
  game.tapOn('开始自动');
  expect(game.texts).toContain('武将实力不足，请先提升武将');
  // The button still offers to start, so the refusal has not left the pushing switched on.
  expect(game.texts).toContain('开始自动');
});

test('where the land has no city for the next chapter, the button opens it by itself', () => {
  const { game, screen } = openIdleScreen();
  for (let won = 0; won < 8; won++) game.server.push(...winPasses(game.player));
  game.stage.wait(100);
  const { curChapter: chapter } = GuaJiDataCenter.instance;
  const { cfg_world_cityCache: cities } = ConfigManager;
  const city = cities.get(chapter + 1)!;
  const [before] = game.findAll(GuaJiMap);
  cities.delete(chapter + 1);
  game.tap(screen.btnFight);
  // The row goes back right after the tap and before any expectation, so a failure below cannot
  // leave the shared table without it.
  cities.set(chapter + 1, city);
  expect([GuaJiDataCenter.instance.curChapter, screen.btnFight.label]).toEqual([chapter + 1, '攻击城池']);
  // The parade has changed to the land of the new chapter.
  const [parade, ...others] = game.findAll(GuaJiMap);
  expect([parade.isLeft, parade === before, others]).toEqual([false, false, []]);
});

test('a new pass is announced to whoever looks at the idle screen, and holds nothing up', () => {
  const { game, screen } = openIdleScreen();
  const banners = () => game.findAll(GuajiUpDialog).length;
  // The announcement is made with a delay, and the queue of pop-ups must be free again shortly
  // after, whether or not the banner is shown.
  const announce = () => {
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_GUA_JI_UP_DIALOG, { isDelay: true });
    game.stage.wait(100);
    expect(PopUpWindows.isShowing).toBe(false);
  };
  announce();
  expect(banners()).toBe(0);
  // Pretends that the tab of the idle screen is the open one. Before this the same announcement
  // showed no banner.
  vi.spyOn(hooks.menu, 'openTab').mockReturnValue(MainIconConst.TAB_GUAJI);
  announce();
  expect(banners()).toBe(1);
  // The banner has the same numbers as the screen, without those that stay the same.
  const [{ txtNext }] = game.findAll(GuajiUpDialog) as [GuajiUpDialog];
  // The banner puts an arrow before each new number. With the arrows removed, its lines have to
  // equal the two texts on the screen.
  expect(txtNext.text.replaceAll('→  ', '').split('\n')).toEqual([screen.txt_1.text, screen.txt_2.text]);
  game.stage.wait(5000);
  expect(banners()).toBe(0);
  game.raise(ModuleCommand.ON_MAIN_BATTLE_FIGHT_SUCC, 1);
  game.stage.wait(1500);
  expect(banners()).toBe(1);
  // The map of a war has no tabs, and the banner would cover the teams: it waits until the player is back.
  const tabs = vi.spyOn(hooks.menu, 'hasTabs').mockReturnValue(false);
  game.stage.wait(500);
  expect(banners()).toBe(0);
  tabs.mockRestore();
  game.stage.wait(500);
  expect(banners()).toBe(1);
  // If the player skips the next fight meanwhile, the banner is about that one.
  game.server.push(...winPasses(game.player));
  game.raise(ModuleCommand.ON_MAIN_BATTLE_FIGHT_SUCC, 1);
  game.stage.wait(2500);
  const told = game.findAll(GuajiUpDialog).map(({ txtTitle }) => txtTitle.text);
  // The list has a single name, that of the pass won last, so the second win replaces the first
  // banner instead of adding another.
  expect(told).toEqual([ConfigManager.cfg_main_battleCache.get(GuaJiDataCenter.instance.curPass)!.name]);
});
