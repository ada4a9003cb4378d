/*
 * Plays the training in a demo game with a simulated server. The tests open screens through
 * commands, tap on buttons, let time pass and then check the requests, the shared data or the
 * visible screens. Some change the demo world directly or push a message to imitate what happens
 * on the server. Where timing matters, a delay on the server keeps an answer back while further
 * taps follow.
 */
import { expect, test, vi } from 'vitest';
import { m_fight_start_toc } from '#battle/recordMessages';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_kv } from '#core/net/sharedRecords';
import { screenInFront } from '#core/sight';
import { trainingFights, trainingOf } from '#demo/world/adventures/training';
import type { Battle } from '#demo/world/campaign/battle';
import { fights } from '#demo/world/campaign/fights';
import { teamsOf } from '#demo/world/heroes/lineUp';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import type { View } from '#engine/ui/View';
import { m_fight_start_tos, m_training_fight_toc } from '#modules/campaign/fight/fightMessages';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpDataCenter } from '#modules/heroes/lineUp/LineUpDataCenter';
import { LotterySubSoulView } from '#modules/heroes/lottery/LotterySubSoulView';
import { ZhenTuDialog } from '#modules/heroes/zhenTu/dialog/ZhenTuDialog';
import { ZhenTuView } from '#modules/heroes/zhenTu/view/ZhenTuView';
import { OtherShopDialog } from '#modules/shop/shop/dialog/OtherShopDialog';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { EmpowermentDialog } from './dialog/EmpowermentDialog.ts';
import { LineUpTrainingDialog } from './dialog/LineUpTrainingDialog.ts';
import { TrainingDialog } from './dialog/TrainingDialog.ts';
import { TrainingFightDialog } from './dialog/TrainingFightDialog.ts';
import { TrainingNationDialog } from './dialog/TrainingNationDialog.ts';
import { TrainingRewardDialog } from './dialog/TrainingRewardDialog.ts';
import { TrainingTeamDialog } from './dialog/TrainingTeamDialog.ts';
import { TrainingDataCenter } from './TrainingDataCenter.ts';
import { m_training_info_toc, m_training_operate_tos } from './trainingMessages.ts';
import { TrainingItem } from './view/TrainingItem.ts';
import { TrainingNationItem } from './view/TrainingNationItem.ts';

const demo = useDemoWorld();
const training = () => TrainingDataCenter.instance;
const { MATCH_TYPE_TRAINING: matchType } = GameConst;

/** Both teams, complete and saved. */
function formTeams(game: DemoGame): void {
  // Opens the screen with both teams, fills each one through its editor and saves them together at
  // the end.
  game.raise(ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, matchType);
  for (const button of ['btn0', 'btn1'] as const) {
    game.tap(game.findAll(TrainingTeamDialog)[0][button]);
    game.stage.wait(300);
    const [editor] = game.findAll(LineUpTrainingDialog);
    game.tap(editor.btnAutoSelect);
    // Automatic selection may ask for confirmation several times. The loop ends as soon as no
    // prompt is left, and the limit of three keeps it from running forever.
    for (let prompt = 0; prompt < 3 && game.texts.includes('继续上阵'); prompt++) game.tapOn('继续上阵');
    game.tapOn('确 定');
    game.stage.wait(300);
  }
  game.tapOn('保 存');
  game.stage.wait(300);
}

test('a pass is fought with two teams, each of which meets the half that the player chooses', () => {
  const game = demo.enter();
  // Without saved teams, the tap on the pass must lead to the team screen instead of the fight.
  teamsOf(game.player).clear();
  game.raise(ModuleCommand.OPEN_TRAINING_NATION_DIALOG);
  game.tap(game.findAll(TrainingNationItem)[training().nowNation - 1]);
  // A function, not a value, because the items have to be looked up again after the teams have
  // been formed.
  const next = () => game.findAll(TrainingItem).find(({ arrow, visible }) => visible && arrow.visible);
  game.tap(next());
  // The teams have to be complete first.
  expect(game.findAll(TrainingTeamDialog)).toHaveLength(1);
  formTeams(game);
  const teams = HeroDataCenter.instance.getCompleteTeamList(matchType);
  // Twelve different ids across both teams: a hero placed twice would make the set smaller.
  expect(new Set(teams.flat()).size).toBe(12);

  game.tap(next());
  game.stage.wait(300);
  game.tapOn('交换队伍');
  // The server answers with no messages, so the request is recorded but no fight runs on the
  // screen.
  game.server.answer(m_fight_start_tos, () => []);
  game.tapOn('开始挑战');
  game.stage.wait(300);
  const started = game.server.sent(m_fight_start_tos);
  const [first, second] = HeroDataCenter.instance.getCompleteLineUpListByType(matchType);
  // The teams were exchanged before the start, so the second id comes first. The outer list also
  // proves that one request covers both fights.
  expect(started.map(({ target_args }) => target_args)).toEqual([[second, first]]);
  // The usual handler is now called by hand with the recorded request, to see what it makes of it.
  const answer = fights.answers.get(m_fight_start_tos)!(started[0] as never, game.player, null!);
  const record = [answer].flat().find((one) => one instanceof m_fight_start_toc);
  // One record holds both fights, told apart by their turns 1 and 2.
  expect(record?.turns.map(({ turn }) => turn)).toEqual([1, 2]);
});

test('the teams meet those whom the player has seen when he arranged them', () => {
  const game = demo.enter();
  const { nowNation, nowPass } = training();
  const { first_group_id } = TrainingDataCenter.passOf(nowNation, nowPass)!;
  const group = ConfigManager.cfg_monster_groupCache.get(first_group_id)!;
  // The first three places of the first group are enough for the comparison; each becomes a pair
  // of hero id and level.
  const shown = [group.monster_id_1, group.monster_id_2, group.monster_id_3].map((monster) => {
    const { hero_id, level } = ConfigManager.cfg_monsterCache.get(monster)!;
    return [hero_id, level];
  });
  // Asks the demo world for the foes that it would really send, and compares them with the
  // configured ones.
  const met = trainingFights.foes(game.player, nowNation, [...teamsOf(game.player).keys()]);
  expect(met.slice(0, 3).map(({ person, level }) => [person.id, level])).toEqual(shown);
});

test('who looks at the passes while his teams win sees the next one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TRAINING_DIALOG);
  // Reads the label of the pass with the arrow anew at each call, since the items change when the
  // message arrives.
  const next = () => game.findAll(TrainingItem).find(({ arrow }) => arrow.visible)?.powerTxt.text;
  const before = training().nowPass;
  expect(next()).toBe(`第${before}关`);
  // Reports the current pass of the open nation as cleared. If it was pass 3, the arrow must then
  // stand at pass 4, without the screen being opened again.
  const info = new p_kv({ key: training().nowNation, val: before });
  game.server.push(new m_training_fight_toc({ is_success: true, today_pass: 1, info }));
  game.stage.wait(100);
  expect(next()).toBe(`第${before + 1}关`);
});

test('both screens of the war souls are at hand', () => {
  const game = demo.enter();
  for (const [button, view] of [
    ['jianghunbtn', ZhenTuView],
    ['jianghundianBtn', LotterySubSoulView],
  ] as const) {
    game.raise(ModuleCommand.OPEN_TRAINING_NATION_DIALOG);
    game.tap(game.findAll(TrainingNationDialog)[0][button]);
    game.stage.wait(300);
    expect(game.findAll<View>(view)).toHaveLength(1);
    // Both views appear in the same dialog, which is closed before the next button is tried.
    game.findAll(ZhenTuDialog)[0].close();
  }
});

test.each([1, 2, 3, 4])('the shop of nation %i is at hand on its day', (nation) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TRAINING_NATION_DIALOG);
  // The nation changes after the screen has been opened, so the button must look it up when
  // tapped.
  training().nowNation = nation;
  game.tap(game.findAll(TrainingNationDialog)[0].shopBtn);
  // The shops follow each other by nation: nation 1 has the base id itself, nation 4 the base id
  // plus 3.
  expect(game.findAll(OtherShopDialog)[0].front.shopId).toBe(ShopVO.ZHENTU_1_SHOP + nation - 1);
});

test('what isn’t saved is forgotten, and nobody fights in both teams', () => {
  const game = demo.enter();
  formTeams(game);
  // A deep copy, so that a later change to the live teams couldn't alter the expected value as
  // well.
  const saved = structuredClone(HeroDataCenter.instance.getCompleteTeamList(matchType));
  game.raise(ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, matchType);
  const [hero] = saved[0];
  const [other] = saved[1];
  // The first hero of the second team takes the first place of the first: from [a, b, c] and [x,
  // y, z] comes [x, b, c].
  const heroids = [other, ...saved[0].slice(1)];
  game.raise(ModuleCommand.UPDATE_SQUAD_LINEUP, { matchType, teamIndex: 0, heroids });
  // The second value makes sure that the two heroes differ; otherwise the exchange would change
  // nothing and the test would prove little.
  expect([training().teamList[0][0], hero === other]).toEqual([other, false]);
  // The saved teams come again, as after a cut line: the player's changes stay.
  LineUpDataCenter.instance.m_complete_lineup_get_tos(matchType);
  game.stage.wait(300);
  expect(training().teamList[0][0]).toBe(other);
  // The cross and the button "back" both ask about unsaved changes.
  game.tap(game.findAll(TrainingTeamDialog)[0].topIns.closeBtn);
  // Cancelling keeps the screen open, so the second way out can be tried on the same unsaved
  // teams.
  game.tapOn('取 消');
  game.tapOn('返 回');
  game.tapOn('确 认');
  // After the confirmation the screen is gone and the teams are still those saved at the start.
  expect([game.findAll(TrainingTeamDialog), HeroDataCenter.instance.getCompleteTeamList(matchType)]).toEqual([
    [],
    saved,
  ]);
});

test('a new day opens another nation and closes the screens of the old one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TRAINING_DIALOG);
  const before = training().nowNation;
  game.beginDay();
  // Nations follow in a circle: after 1 comes 2, and after 4 comes 1, as 4 % 4 + 1 is 1.
  expect(training().nowNation).toBe((before % 4) + 1);
  expect([game.findAll(TrainingDialog).length, game.findAll(TrainingNationDialog).length]).toEqual([0, 1]);
});

test('at midnight the nations stay where they are, and come to a player who arranges his teams when he has done so', () => {
  const game = demo.enter();
  const top = () => screenInFront()?.constructor.name;
  // Finds the open nation by its visible stand and yields its index from 0, not its number.
  const openDay = () => game.findAll(TrainingNationItem).findIndex(({ stand }) => stand.visible);
  game.raise(ModuleCommand.OPEN_TRAINING_NATION_DIALOG);
  const today = openDay();
  game.raise(ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, matchType);
  game.beginDay();
  // The team screen stays in front while the nations behind it already show the new day. The index
  // wraps from 3 to 0.
  expect([top(), openDay()]).toEqual(['TrainingTeamDialog', (today + 1) % 4]);
  game.closeDialogs();

  // The passes lie beneath the team screen this time. At midnight the team screen must stay in
  // front, and the nations may appear only after it has been left.
  for (const open of [ModuleCommand.OPEN_TRAINING_DIALOG, ModuleCommand.OPEN_TRAINING_TEAM_DIALOG] as const)
    game.raise(open, matchType);
  game.beginDay();
  expect(top()).toBe('TrainingTeamDialog');
  game.tapOn('返 回');
  game.stage.wait(2000);
  expect(top()).toBe('TrainingNationDialog');
});

test('whoever still moves his heroes at midnight keeps their places, but fights nobody whom he hasn’t seen', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TRAINING_DIALOG);
  game.raise(ModuleCommand.OPEN_TRAINING_FIGHT_DIALOG);
  const { own0, own1 } = game.findAll(TrainingFightDialog)[0];
  // The middles of the first two cards serve as start and end of the drag.
  const [from, to] = [own0, own1].map(middleOf);
  game.stage.drag(from.x, from.y, to.x, to.y);
  // Proves that the drag really changed a team, since the rest of the test is about a player with
  // unsaved moves.
  expect(game.findAll(TrainingFightDialog)[0].unsaved).not.toBeNull();
  game.beginDay();
  game.tapOn('开始挑战');
  game.stage.wait(2000);
  // The dialog was made for the old nation, so pressing "fight" after midnight may save the teams
  // but must not request a fight.
  expect(game.server.sent(m_fight_start_tos)).toEqual([]);
  expect(screenInFront()?.constructor.name).toBe('TrainingNationDialog');
});

test('whoever wants to fight as the line breaks is told that nothing comes of it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TRAINING_DIALOG);
  game.raise(ModuleCommand.OPEN_TRAINING_FIGHT_DIALOG);
  // The delay keeps the saving of the teams unanswered, so the line breaks while the fight is
  // still waiting for it.
  game.server.delayMs = 700;
  game.tapOn('开始挑战');
  game.cutLine();
  expect(game.texts).toContain('网络不给力，请重试');
});

// Each row gives the cleared pass, the shown one and the next. After 7 both are 8, but after 20
// the shown pass stays at 20 while the next one counts on to 21.
test.each([
  [0, 1, 1],
  [7, 8, 8],
  [20, 20, 21],
])('after pass %i a nation shows pass %i, and pass %i is next', (cleared, shown, next) => {
  const game = demo.enter();
  const nation = training().nowNation;
  game.server.push(new m_training_info_toc({ list: [new p_kv({ key: nation, val: cleared })] }));
  expect([training().getNationpass(nation), training().nowPass]).toEqual([shown, next]);
});

test('a precious general isn’t sent away without a question, and two taps train once', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_EMPOWERMENT_DIALOG);
  // Drops the requests made while entering and opening, so that the count starts from zero.
  game.server.requests.length = 0;
  const asked = () => game.server.sent(m_training_operate_tos).length;
  game.tapOn('刷 新');
  // The tap has only raised the question. Nothing may be sent before the player agrees, and here
  // he declines.
  expect(asked()).toBe(0);
  game.tapOn('取 消');
  const [screen] = game.findAll(EmpowermentDialog);
  game.server.delayMs = 500;
  // With answers taking 500 ms, the second tap comes after 400 ms, while the first is unanswered,
  // and the third after 1200 ms. Together they may send only one request.
  for (const ms of [400, 800, 1500]) {
    game.stage.tap(screen.btn);
    game.stage.wait(ms);
  }
  expect(asked()).toBe(1);
  expect(game.findAll(TrainingFightDialog)).toEqual([]);
});

/** A general of a low quality, who can be sent away without a question. */
function trainWithGeneral() {
  const game = demo.enter();
  // Changes the demo world behind the client's back; the request for the training info below
  // brings the new general to the client.
  trainingOf(game.player).general = 2;
  game.raise(ModuleCommand.OPEN_EMPOWERMENT_DIALOG);
  training().m_training_info_tos();
  game.stage.wait(1500);
  const [screen] = game.findAll(EmpowermentDialog);
  return { game, screen: screen };
}

/** Taps on buttons without looking at the result, and waits after each tap. */
function tapInTurn(game: DemoGame, ...taps: readonly (readonly [button: Sprite, ms: number])[]): void {
  // The wait follows its tap, so each number is the time until the next tap.
  for (const [button, ms] of taps) {
    game.stage.tap(button);
    game.stage.wait(ms);
  }
}

test('who taps on after a free redraw pays for no other one', () => {
  const { game, screen } = trainWithGeneral();
  const gold = DataCenter.myGold;
  // Returns the gold spent since the start of the test, not per call. The results 0 and 20 mean
  // that four taps cost 20 altogether: the first pair is free and the second pays once.
  const tapTwice = () => {
    tapInTurn(game, [screen.refreshbtn, 500], [screen.refreshbtn, 1500]);
    return gold - DataCenter.myGold;
  };
  expect([tapTwice(), tapTwice()]).toEqual([0, 20]);
});

test('nobody trains with a general whom he hasn’t seen yet', () => {
  const { game, screen } = trainWithGeneral();
  const left = () => training().info!.remain_fetch_times;
  const before = left();
  game.server.delayMs = 700;
  // The redraw is answered after 700 ms, but the tap on training comes after 400, when the new
  // general isn't visible yet. It must use up no attempt.
  tapInTurn(game, [screen.refreshbtn, 400], [screen.btn, 3000]);
  expect(left()).toBe(before);
  game.stage.tap(screen.btn);
  game.stage.wait(3000);
  // Once the general has been shown, the same button works and uses exactly one attempt.
  expect(left()).toBe(before - 1);
});

test('no other general steps in while the blow falls, also soon after the last one', () => {
  const { game, screen } = trainWithGeneral();
  const redraws = () => training().info!.remain_refresh_times;
  const before = redraws();
  // The first tap trains, the second closes its rewards and the third trains again. The redraw is
  // tapped 850 ms into that second training and must not use up a redraw.
  tapInTurn(
    game,
    [screen.btn, 2800],
    // Closes the rewards of the first training.
    [screen.btn, 500],
    [screen.btn, 850],
    [screen.refreshbtn, 2000],
  );
  expect(redraws()).toBe(before);
});

test('a pass that is cleared over midnight leaves the next nation calling', () => {
  const game = demo.enter();
  const { player } = game;
  const { nowNation } = training();
  // The fight begins under the old nation and is won only after the day has changed. The old
  // nation is passed on both sides, because nowNation was read before midnight.
  trainingFights.begin(player, nowNation, []);
  game.nextDay();
  game.server.push(...trainingFights.end(player, nowNation, { isWon: true } as Battle, [], true));
  // The victory belongs to the day before, so the count of the new day stays at 0.
  expect(training().info!.today_pass).toBe(0);
  game.stage.wait(500);
});

test('a nation without a pass left doesn’t call', () => {
  const game = demo.enter();
  const calls = () => {
    // Requests the info first, so that the count reflects the present state of the demo world.
    training().m_training_info_tos();
    game.stage.wait(300);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.TRAINING, TrainingDataCenter.SUB_ID_TRAINING_NATION);
  };
  expect(calls()).toBe(1);
  const { cleared } = trainingOf(game.player);
  // With 20 passes cleared in each nation none is left to fight. Existing keys are only
  // overwritten, so the loop over them ends normally.
  for (const nation of cleared.keys()) cleared.set(nation, 20);
  expect(calls()).toBe(0);
});

test('when all passes are cleared, no chest promises more', () => {
  const game = demo.enter();
  // The spy passes the real value through until a return value is set, so the first check sees the
  // actual rewards.
  const nextReward = vi.spyOn(training(), 'nextGreatRewards', 'get');
  const isPromised = () => {
    // The chest is set when the screen is drawn, so the dialog is closed and opened again for each
    // check.
    game.closeDialogs();
    game.raise(ModuleCommand.OPEN_TRAINING_DIALOG);
    return game.findAll(TrainingDialog)[0].boxbtn.visible;
  };
  expect(isPromised()).toBe(true);
  // An empty list stands for a nation without a further great pass.
  nextReward.mockReturnValue([]);
  expect(isPromised()).toBe(false);
});

test('a tap in the middle of the screen closes what a great pass has brought', () => {
  const game = demo.enter();
  // A message without any values is enough, as the test is only about closing.
  game.raise(ModuleCommand.OPEN_TRAINING_REWARD_DIALOG, new m_training_fight_toc());
  // Taps on the reward list itself, to show that the content doesn't keep the tap from the dialog
  // that closes on it.
  game.tap(game.findAll(TrainingRewardDialog)[0].list);
  expect(game.findAll(TrainingRewardDialog)).toEqual([]);
});
