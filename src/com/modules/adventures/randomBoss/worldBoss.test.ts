/*
 * Tests the world boss and the random bosses by playing in the demo game. The tests enter the
 * game, then push messages as the server would, tap on labels or call the demo world directly, and
 * let time pass on the stage. Afterwards they compare what RandomBossDataCenter holds with what
 * dialogs, texts and red points show. Numbers from before a step are copied first, as the step
 * changes them. Where hours or days matter, the system time is set by hand, in some tests before
 * the game is entered.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { p_item } from '#core/net/sharedRecords';
import { DateUtil } from '#core/util/DateUtil';
import { rebels } from '#demo/content/people';
import { assaults, hurtOf, hurtOfOther, worldBoss } from '#demo/world/adventures/worldBoss';
import { beginFight } from '#demo/world/campaign/fights';
import { runningOf } from '#demo/world/campaign/runningFights';
import { everybody } from '#demo/world/others';
import { m_fight_start_tos, m_world_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { m_letter_send_toc } from '#modules/people/letter/letterMessages';
import { m_ranking_list_toc, m_ranking_list_tos } from '#modules/people/rank/rankMessages';
import { WorldBossRankListItem } from '#modules/people/rank/view/WorldBossRankListItem';
import { ForeverPrivilegeDataCenter, PrivilegeAction } from '#modules/shop/foreverPrivilege/ForeverPrivilegeDataCenter';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { RandomBossSuccessDialog } from './dialog/RandomBossSuccessDialog.ts';
import { WorldBossDialog } from './dialog/WorldBossDialog.ts';
import { RandomBossDataCenter } from './RandomBossDataCenter.ts';
import {
  m_random_boss_update_toc,
  m_world_boss_info_toc,
  m_world_boss_info_tos,
  p_random_boss,
} from './randomBossMessages.ts';
import { WorldBossRankRewardItem } from './view/WorldBossRankRewardItem.ts';

const demo = useDemoWorld();

/**
 * Looks the instance up at every call, so that it is the one of the game that the running test has
 * entered.
 */
const bosses = () => RandomBossDataCenter.instance;

function openBoss(game: DemoGame): WorldBossDialog {
  game.raise(ModuleCommand.OPEN_WORLD_BOSS_DIALOG);
  return game.findAll(WorldBossDialog)[0];
}

test('the boss loses health by the blows of all, and another one takes its place', () => {
  const game = demo.enter();
  const boss = openBoss(game);
  // A copy keeps the old numbers even if the data centre changes its object in place.
  const before = { ...bosses().world_boss_info! };
  game.hearOf(worldBoss);
  expect(bosses().world_boss_info!.boss_hp).toBeLessThan(before.boss_hp);
  game.tapOn('扫 荡');
  const { remain_times, acc_hurt } = bosses().world_boss_info!;
  expect([remain_times, acc_hurt > before.acc_hurt]).toEqual([before.remain_times - 1, true]);
  const { world_boss_info: info } = bosses();
  // The same boss with full health and one level more stands for the next one. The dialog gets two
  // seconds before its title is read, and the level is compared with the one at the start, so the
  // blows before must not have raised it.
  game.server.push(
    new m_world_boss_info_toc({ ...info!, boss_hp: info!.boss_max_hp, boss_level: info!.boss_level + 1 }),
  );
  game.stage.wait(2000);
  expect(boss.lbBossName.text).toContain(`Lv.${before.boss_level + 1}`);
});

test('whoever has helped against the boss before he came back gets his letter when others kill it', () => {
  const game = demo.enter();
  const [others] = worldBoss.happenings;
  // A single push needn't kill the boss. All messages of 1500 pushes are joined into one list, and
  // one letter among them is enough.
  const news = Array.from({ length: 1500 }, () => others.push(game.player)).flat();
  expect(news.some((message) => message instanceof m_letter_send_toc)).toBe(true);
});

test('who has promised to come along against the boss does so, once, and 张角 has his own men around him', () => {
  const game = demo.enter();
  openBoss(game);
  // Sweeps once and returns the damage that didn't come from the player. If the boss falls from
  // 1000 to 700 while the player's own total grows by 200, the companion has done 300 - 200 = 100.
  const help = () => {
    const { boss_hp, acc_hurt } = { ...bosses().world_boss_info! };
    bosses().m_world_boss_sweep_tos();
    game.stage.wait(100);
    const now = bosses().world_boss_info!;
    return boss_hp - now.boss_hp - (now.acc_hurt - acc_hurt);
  };
  // Two attacks, one for each call of help().
  bosses().world_boss_info!.remain_times = 2;
  const first = help();
  // The second call runs only here, after the first has been stored: the companion has already
  // come, so nothing may be left beyond the player's own damage.
  expect([first > 0, help()]).toEqual([true, 0]);
  const { boss_id } = bosses().world_boss_info!;
  // The first foe is left out; the others must have an id from the rebels. Comparing names with an
  // empty list lets a failure say who doesn't belong.
  const guards = assaults.foes(game.player, boss_id, []).slice(1);
  const strangers = guards.filter(({ person }) => rebels.every(({ id }) => id !== person.id));
  expect(strangers.map(({ person }) => person.name)).toEqual([]);
});

test('a boss that nobody knows is refused, and costs no attack', () => {
  const game = demo.enter();
  openBoss(game);
  // No boss has the id 0. The answer has to be an error, and the five attacks that the player
  // starts with must all remain.
  const refused = assaults.begin(game.player, 0, []);
  game.hearOf(worldBoss);
  expect([refused, bosses().world_boss_info!.remain_times]).toEqual([expect.any(m_common_error_toc), 5]);
});

test('once all rewards for damage are taken at once, those that can still be earned stand first', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WORLD_BOSS_REWARD_DIALOG);
  // Reads the first number in the label of each row, in the order of the rows. It reads the
  // screen, so the state before the tap has to be stored first.
  const tiers = () => game.findAll(WorldBossRankRewardItem).map(({ indexLabel }) => /\d+/.exec(indexLabel.text)![0]);
  const before = tiers();
  game.tapOn('一键领取');
  // 20 and 50 could be taken and move to the end, while 100, 150 and 250 come forward and keep
  // their order.
  expect([before, tiers()]).toEqual([
    ['20', '50', '100', '150', '250'],
    ['100', '150', '250', '20', '50'],
  ]);
});

test('at night nobody has hurt the boss of the morning', () => {
  // Months count from zero, so 11 is December. 3:40 lies before the hour at which the boss comes,
  // which is 6 below.
  vi.setSystemTime(new Date(2026, 11, 29, 3, 40));
  const game = demo.enter();
  openBoss(game);
  game.hearOf(worldBoss);
  bosses().m_world_boss_sweep_tos();
  game.stage.wait(400);
  expect(game.texts).toContain('首领尚未现身');
  const { boss_hp, boss_max_hp, start_time } = bosses().world_boss_info!;
  // start_time is in seconds while Date takes milliseconds, hence the factor of 1000.
  expect([boss_hp, new Date(1000 * start_time).getHours()]).toEqual([boss_max_hp, 6]);
  for (const tab of ['个人奖励', '军团奖励']) {
    game.raise(ModuleCommand.OPEN_WORLD_BOSS_LIST_DIALOG);
    game.tapOn(tab);
    // The set folds equal names into one, so every row must show the placeholder. Without rows the
    // set would be empty and the test would fail, too.
    expect([tab, new Set(game.findAll(WorldBossRankListItem).map(({ nameTxt }) => nameTxt.text))]).toEqual([
      tab,
      new Set(['虚位以待']),
    ]);
    expect(game.texts).toContain('活动已结束');
  }
});

test.each([
  ['and nobody has looked since', false],
  ['and the next boss is known', true],
])('a fight that goes on over midnight has hit the boss of the day before, %s', (_, hasLooked) => {
  vi.setSystemTime(new Date(2026, 11, 29, 23, 58));
  const { player } = demo.enter();
  const { MATCH_TYPE_WORLD_BOSS: match_type } = GameConst;
  // The id is read before midnight and handed over again at the end of the fight, when the day has
  // changed.
  const { boss_id: target_id } = bosses().world_boss_info!;
  beginFight(player, new m_fight_start_tos({ match_type, target_id }));
  const { battle } = runningOf(player).get(match_type)!;
  vi.setSystemTime(new Date(2026, 11, 30, 0, 1));
  // Asking for the damage after midnight is the look that the second case is about. The fight
  // belongs to the old boss either way.
  if (hasLooked) hurtOf(player);
  const answers = assaults.end(player, target_id, battle, [], true);
  const result = answers.find((answer) => answer instanceof m_world_boss_fight_result_toc)!;
  // The result still tells the damage of this fight, but the player's total against the new boss
  // stays at 0.
  expect([result.last_hurt, hurtOf(player)]).toEqual([battle.damage, 0]);
});

test('the boss calls as long as it is there, also to those who are playing already', () => {
  const game = demo.enter();
  const dot = () => RedPointMgr.ins.getRedNum(PanelEventConstants.RANDOM_BOSS);
  const now = DataCenter.serverTimeSeconds;
  const times = { start_time: now + 3, end_time: now + 8, remain_times: 1 };
  const info = new m_world_boss_info_toc({ ...bosses().world_boss_info!, ...times });
  // Later questions get the same times, so that an answer of the demo server can't replace them.
  game.server.answer(m_world_boss_info_tos, () => info);
  game.server.push(info);
  // The waits add up. After 0.1 seconds the boss isn't there yet (it starts at 3), after 5.1 it
  // is, and after 10.1 it has gone (it ends at 8).
  const calls = [100, 5000, 5000].map((ms) => {
    game.stage.wait(ms);
    return dot();
  });
  expect(calls).toEqual([0, 1, 0]);
});

test('after the last attack the rewards for damage still call, until they are taken', () => {
  const game = demo.enter();
  const calls = () => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.RANDOM_BOSS);
  openBoss(game);
  // Ends only because each sweep uses up an attack. With none left, a call can no longer come from
  // the attacks but from the rewards.
  while (bosses().getWorldBossCanFightTimes() > 0) game.tapOn('扫 荡');
  game.stage.wait(1000);
  const before = calls();
  game.raise(ModuleCommand.OPEN_WORLD_BOSS_REWARD_DIALOG);
  game.tapOn('一键领取');
  game.stage.wait(1000);
  expect([before, calls()]).toEqual([true, false]);
});

test('the boss calls as soon as his daily hours begin', () => {
  const game = demo.enter();
  const rule = ConfigManager.getSysOpenLvConfig(PanelEventConstants.RANDOM_BOSS)!;
  const { open_hour } = rule;
  // The rule belongs to the shared configuration, so its hours are put back even when the test
  // fails.
  onTestFinished(() => void Object.assign(rule, { open_hour }));
  const clock = (seconds: number) => DateUtil.GetHMS(seconds - DateUtil.getDateStartTime());
  const now = DataCenter.serverTimeSeconds;
  rule.open_hour = `${clock(now + 5)}|${clock(now + 600)}`;
  // The hours were changed in the configuration itself, so the red point has to be worked out
  // again by hand.
  bosses().UpdateWorldBossRedPoint();
  const dot = () => RedPointMgr.ins.getRedNum(PanelEventConstants.RANDOM_BOSS);
  expect(dot()).toBe(0);
  // Eight seconds lead past the opening after five. No message is pushed meanwhile: the point has
  // to appear by itself.
  game.stage.wait(8000);
  expect(dot()).toBe(1);
});

test('blows against the next boss leave the last one time to go', () => {
  const game = demo.enter();
  const { heroImg } = openBoss(game);
  const size = heroImg.scaleX;
  const next = { ...bosses().world_boss_info! };
  // Full health makes this message look like the next boss, which starts the change of the
  // picture.
  next.boss_hp = next.boss_max_hp;
  game.server.push(new m_world_boss_info_toc(next));
  game.stage.wait(400);
  const shrunk = heroImg.scaleX;
  // Comes in the middle of the change, with one point of health less. The scale must be the same
  // right after it, and the change must still run to its end.
  game.server.push(new m_world_boss_info_toc({ ...next, boss_hp: next.boss_hp - 1 }));
  expect([shrunk < size, heroImg.scaleX]).toEqual([true, shrunk]);
  game.stage.wait(2000);
  expect(heroImg.scaleX).toBe(size);
});

test('attacks are bought as often as the day allows', () => {
  const game = demo.enter();
  openBoss(game);
  const times = bosses().getWorldBossCanFightTimes();
  // Six tries for five purchases: the last one has to meet the limit and bring up its text.
  for (let count = 0; count < 6; count++) {
    game.tapOn('购买次数');
    game.stage.wait(400);
  }
  expect([bosses().getWorldBossCanFightTimes(), game.texts]).toEqual([
    times + 5,
    expect.arrayContaining(['今日可购买次数已用完']),
  ]);
});

test('the ranking that the player reads stays', () => {
  const game = demo.enter();
  openBoss(game);
  game.tapOn('军团排行');
  // Drops the requests made so far, so that only those after the sweep count.
  game.server.requests.length = 0;
  game.tapOn('扫 荡');
  const asked = game.server.sent(m_ranking_list_tos);
  // Exactly one ranking may be asked for, under this key; a request for a second one would fail
  // the comparison.
  expect(asked.map(({ rank_key }) => rank_key)).toEqual([RankKeys.RANK_KEY_WORLD_BOSS_HURT_ACC]);
});

test('those who lead the ranking attack at their own times', () => {
  const game = demo.enter();
  const hurts = () => everybody.map((one) => hurtOfOther(one, game.player));
  const before = hurts();
  vi.setSystemTime(Date.now() + 30 * 60_000);
  const growth = hurts().map((hurt, index) => hurt - before[index]!);
  // A smallest growth of 0 says two things: somebody hasn't attacked in this half hour, and
  // nobody's damage has shrunk.
  expect(Math.min(...growth)).toBe(0);
  // At least two different amounts must have been added. Growths of 0, 0, 500 and 700 would leave
  // a set of two.
  expect(new Set(growth.filter((hurt) => hurt > 0)).size).toBeGreaterThan(1);
});

test('whoever stands beyond the rows that the server sends reads his place and his damage', () => {
  const game = demo.enter();
  game.server.answer(m_ranking_list_tos, ({ rank_key }) => {
    // The answer has no rows, only the player's own place and damage, so the texts below can't
    // come from a row.
    return new m_ranking_list_toc({ rank_key, server_type: 1, self_ranking: 37, self_progress: 640_000 });
  });
  openBoss(game);
  game.stage.wait(100);
  expect(game.texts).toContain('第37名');
  expect(game.texts).not.toContain('无伤害');
});

test('a result of a fight that the player has left moves nobody away from another one', () => {
  const game = demo.enter();
  game.server.push(new m_world_boss_fight_result_toc({ op_type: 1, is_success: true, last_hurt: 12_345_678 }));
  game.stage.wait(300);
  const [result] = game.findAll(RandomBossSuccessDialog);
  expect(game.texts.join()).toContain('12345678');
  result.close();
  game.stage.wait(300);
  // No fight was begun here, so closing the result must not lead to the boss's screen.
  expect(game.findAll(WorldBossDialog)).toEqual([]);
});

test('a result tells what the privilege has put aside, and from its purchase on what it has brought', () => {
  const game = demo.enter();
  const { FOREVER_PRIVILEG_BARBARIAN: privilege } = ForeverPrivilegeVo;
  // Pushes a result with so many items and returns what its dialog says about the privilege. It
  // closes the dialog and checks that none is left, since the next call reads the first one it
  // finds.
  const toldOf = (num: number) => {
    const rewards = [new p_item({ type_id: ItemConst.ITEM_HERO_STAGE_SMALL, num })];
    game.server.push(new m_world_boss_fight_result_toc({ op_type: 1, is_success: true, rewards }));
    game.stage.wait(300);
    const [result] = game.findAll(RandomBossSuccessDialog);
    const told = result.showPrivilege.innerHTML;
    result.close();
    game.stage.wait(4000);
    expect(game.findAll(RandomBossSuccessDialog)).toEqual([]);
    return told;
  };
  expect(toldOf(1)).toBe('');
  // Without the privilege, 20 items tell of 10 put aside, and a single item tells of nothing.
  // After the purchase, 30 items tell of 10 that it has brought.
  expect(toldOf(20)).toContain('x10】已存入【平蛮特权】');
  ForeverPrivilegeDataCenter.instance.m_forever_privilege_op_tos(PrivilegeAction.Buy, privilege);
  game.stage.wait(300);
  expect(toldOf(30)).toMatch(/^特权提升获得：.*x10】/);
});

test('random bosses come, change in their place, and go', () => {
  const game = demo.enter();
  const tell = (type: number, boss_id: number, level = 1) =>
    game.server.push(new m_random_boss_update_toc({ type, boss_info: new p_random_boss({ boss_id, level }) }));
  for (const id of [1, 2]) tell(1, id);
  // The id 1 is known already, so its entry is replaced where it stands and stays ahead of 2.
  tell(1, 1, 9);
  expect(bosses().boss_info.map(({ boss_id, level }) => [boss_id, level])).toEqual([
    [1, 9],
    [2, 1],
  ]);
  // The id 7 isn't in the list, and deleting it must change nothing. A splice at the index -1 of a
  // failed search would remove the last boss instead.
  for (const id of [7, 1]) tell(RandomBossDataCenter.UPDATE_BOSS_DELETE, id);
  expect(bosses().boss_info.map(({ boss_id }) => boss_id)).toEqual([2]);
});

test('whoever waits for the boss sees it and the ranking as they are when it comes', () => {
  const game = demo.enter();
  const start_time = DataCenter.serverTimeSeconds + 3;
  game.server.push(
    new m_world_boss_info_toc({ ...bosses().world_boss_info!, start_time, end_time: start_time + 3600 }),
  );
  // An empty answer leaves the pushed times in place; otherwise the demo's own hours could replace
  // them.
  game.server.answer(m_world_boss_info_tos, () => []);
  openBoss(game);
  // Opening the dialog asks for things, too. Only what is asked once the boss has come, after
  // three of the six seconds, should count.
  game.server.requests.length = 0;
  game.stage.wait(6000);
  const asked = game.server.requests.map((request) => request.constructor);
  expect(asked).toEqual(expect.arrayContaining([m_world_boss_info_tos, m_ranking_list_tos]));
});
