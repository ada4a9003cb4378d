/*
 * Exercises the hero collection inside a demo world that each test enters anew. Some tests push a
 * changed info message with tell, let stage time pass and count the dialogs that are open. Others
 * replace config rows or methods by spies and ask the data center directly. Waits are chosen
 * against the 1200 ms that the nation dialog takes to hand over to the missions.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import { p_kv, p_pre_fight_event, p_simp_mission } from '#core/net/sharedRecords';
import { collectFights } from '#demo/world/adventures/heroCollect';
import { roleOf } from '#demo/world/role';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { m_fight_start_pass_tos } from '#modules/campaign/fight/fightMessages';
import { ForgeDialog } from '#modules/gear/forge/dialog/ForgeDialog';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroCollectMissionDialog } from './dialog/HeroCollectMissionDialog.ts';
import { HeroCollectMissionFightTipDialog } from './dialog/HeroCollectMissionFightTipDialog.ts';
import { HeroCollectSelectNationDialog } from './dialog/HeroCollectSelectNationDialog.ts';
import { EHeroCollectPanelStatus, EHeroCollectTabType, HeroCollectDataCenter } from './HeroCollectDataCenter.ts';
import { m_hero_collect_info_toc, m_hero_collect_operate_tos } from './heroCollectMessages.ts';

const demo = useDemoWorld();
/**
 * A function, so that the instance is asked for at each use and not when the module loads, before
 * a demo world has been entered.
 */
const heroCollect = () => HeroCollectDataCenter.instance;
const { close, select_nation, fight_boss } = EHeroCollectPanelStatus;
/**
 * Without a red point record the answer is false.
 */
const isRed = () => RedPointMgr.ins.getRedVo(PanelEventConstants.HERO_COLLECT, 0)?.isRedState ?? false;

/**
 * Pushes an info message in which the fields that aren't given keep what the data center holds at
 * that moment, so a test names only what changes. The wait gives the game time to take the message
 * in.
 */
function tell(game: DemoGame, change: Partial<m_hero_collect_info_toc>): void {
  game.server.push(new m_hero_collect_info_toc({ ...heroCollect().m_hero_collect_info_toc!, ...change }));
  game.stage.wait(100);
}

test('when the boss of a day is beaten, the player chooses a nation and the next day begins', () => {
  const game = demo.enter();
  tell(game, { panel_status: select_nation });
  // The missions are asked for while a nation is due, so the choice has to come up in their place.
  // The tap on a nation below relies on that.
  game.raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
  expect(game.findAll(HeroCollectMissionDialog)).toHaveLength(0);
  game.tapOn('蜀国');
  expect(game.texts).toContain('选择蜀国');
  expect(game.texts.some((text) => text.startsWith('关羽'))).toBe(true);
  tell(game, { panel_status: EHeroCollectPanelStatus.mission, days: 2 });
  // Outlasts the hand-over of 1200 ms; a check right after the message would find the choice
  // closed and no missions yet.
  game.stage.wait(1500);
  expect(game.findAll(HeroCollectSelectNationDialog)).toHaveLength(0);
  expect(game.findAll(HeroCollectMissionDialog)).toHaveLength(1);
});

test('the choice of a nation doesn’t come over what the player has opened above his missions', () => {
  const game = demo.enter();
  tell(game, { panel_status: EHeroCollectPanelStatus.mission });
  game.raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
  expect(game.findAll(HeroCollectMissionDialog)).toHaveLength(1);
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  tell(game, { panel_status: select_nation });
  // Long enough for a dialog that opens late to be caught as well.
  game.stage.wait(1500);
  expect(game.findAll(HeroCollectSelectNationDialog)).toEqual([]);
});

test('the missions don’t come over what the player has opened since his choice', () => {
  const game = demo.enter();
  tell(game, { panel_status: select_nation });
  game.raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_SELECT_NATION_DIALOG);
  // The new status makes the choice close and starts its timer. Only about 100 ms of the 1200 pass
  // here, so the bag below opens while the hand-over is still pending.
  tell(game, { panel_status: EHeroCollectPanelStatus.mission, days: 2 });
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  game.stage.wait(1500);
  expect(game.findAll(HeroCollectMissionDialog)).toHaveLength(0);
});

test('with all stages unlocked there is no nation to choose, and no dialog that opens another for ever', () => {
  const game = demo.enter();
  // Object.assign changes the stored entries themselves and returns them, so the pushed list holds
  // the same records, now with the value 1.
  const unlocked = heroCollect().m_hero_collect_info_toc!.nation_list.map((entry) => Object.assign(entry, { val: 1 }));
  tell(game, { panel_status: select_nation, nation_list: unlocked });
  game.raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_SELECT_NATION_DIALOG);
  // Covers two hand-overs of 1200 ms, so dialogs that kept opening each other would have had time
  // to show up.
  game.stage.wait(3000);
  expect(game.findAll(HeroCollectSelectNationDialog)).toHaveLength(0);
  expect(game.findAll(HeroCollectMissionDialog)).toHaveLength(0);
});

test('the reward of the last mission stays within reach when the boss is there already', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
  // The demo world would answer that there is no boss today.
  const ask = vi.spyOn(heroCollect(), 'askForBoss').mockReturnValue();
  // The same status comes twice, but only the change to it may ask for the boss, hence the single
  // call expected below.
  tell(game, { panel_status: fight_boss });
  tell(game, { panel_status: fight_boss });
  expect(ask).toHaveBeenCalledTimes(1);
  const [dialog] = game.findAll(HeroCollectMissionDialog);
  // Both boxes show at once: the fight is on offer, and the mission whose reward waits hasn't made
  // way for it.
  expect([dialog.boxMission.visible, dialog.boxBoss.visible, dialog.btnFight.visible]).toEqual([true, true, true]);
  expect(dialog.btnFight.getChildByName('redPoint')).not.toBeNull();
  tell(game, { is_pass: true });
  expect([dialog.btnFight.visible, dialog.spFinish.visible]).toEqual([false, true]);
});

test('the end closes the screen with a word, and a reward of the day still calls', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
  const toast = vi.spyOn(TipsUtil, 'showTips');
  tell(game, { panel_status: close });
  expect(game.findAll(HeroCollectMissionDialog)).toHaveLength(0);
  expect(toast).toHaveBeenCalledWith('活动已结束');
  // The demo world starts with a mission of status 1, so a reward is still waiting after the end.
  expect(isRed()).toBe(true);
});

test('the boss of the day leads those whom the player fights', () => {
  const game = demo.enter();
  // The boss_id points to a monster row; the foe carries the hero_id of that row, so the two ids
  // can't be compared directly.
  const boss = ConfigManager.cfg_monsterCache.get(heroCollect().m_hero_collect_info_toc!.boss_id)!;
  expect(collectFights.foes(game.player, 0, [])[0].person.id).toBe(boss.hero_id);
});

test('nobody fights a boss who hasn’t come', () => {
  const game = demo.enter();
  // Sent straight to the demo world, past the dialog and its button, so the refusal has to come
  // from the world itself.
  send(new m_fight_start_pass_tos({ match_type: GameConst.MATCH_TYPE_HERO_COLLECT_MISSION_BOSS }));
  game.stage.wait(300);
  expect(heroCollect().m_hero_collect_info_toc!.is_pass).toBe(false);
});

test('each day has its mission, and what the last one has earned isn’t lost', () => {
  const game = demo.enter();
  expect(heroCollect().missionDaily).toMatchObject({ status: 1, cur_progress: 3 });
  const { attr } = roleOf(game.player);
  // The number is copied before the day changes, while attr stays a reference and shows the new
  // amount afterwards.
  const { gold } = attr;
  game.nextDay();
  expect(heroCollect().missionDaily?.status).toBe(0);
  // The mission was at status 1 and never fetched, so the 50 gold must have been paid out by the
  // change of day.
  expect(attr.gold).toBe(gold + 50);
});

// Two spellings of one condition. Either way the heroes are 110201 and 130301, and the 20, 3 and 4
// of the second list return in the toast as 20级3阶4星.
test.each(['[110201,130301][2,20,3,4]', '[[110201|130301],[2|20|3|4]]'])(
  'a reward that waits for heroes names them and what they lack: %s',
  (event_condition) => {
    const game = demo.enter();
    // The mission of the new day has status 0, so the tap on the fetch button explains what is
    // lacking instead of taking a reward.
    game.nextDay();
    const row = ConfigManager.cfg_hero_collect_halo_missionCache.get(heroCollect().missionDaily!.id)!;
    const before = row.event_condition;
    // The row belongs to the shared config, so it is put back even when an expectation fails.
    onTestFinished(() => {
      row.event_condition = before;
    });
    row.event_condition = event_condition;
    game.raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
    const told = vi.spyOn(TipsUtil, 'showTips');
    game.tap(game.findAll(HeroCollectMissionDialog)[0].btnFetch);
    // The toast carries markup; the tags are stripped to compare the bare words.
    expect(told.mock.lastCall?.[0].replace(/<[^>]*>/g, '')).toBe('典韦、张辽20级3阶4星可领取');
  },
);

test('a stage begins when its heroes have their stars, and says who lacks them', () => {
  demo.enter();
  const { elite, legend } = EHeroCollectTabType;
  const [first, second] = HeroDataCenter.instance.hero_list;
  const told = vi.spyOn(TipsUtil, 'showTips');
  const rows = vi.spyOn(ConfigManager.cfg_hero_collectNationCache, 'get');
  const plain = () => told.mock.lastCall?.[0].replace(/<[^>]*>/g, '');
  // Replaces the config by one elite row that wants 1 star of the first hero and the given number
  // of the second, then asks with the toast switched on.
  const check = (stage: number, star: number) => {
    const unlock_condition = `{${first.type_id},1},{${second.type_id},${star}}`;
    rows.mockReturnValue([{ id: 1, nation: 1, tab_type: elite, heroes: '', unlock_condition }]);
    return heroCollect().checkCanUnlockTypeMission(stage, 1, true);
  };
  onTestFinished(() => rows.mockRestore());
  // The demand equals the stars the hero has, so reaching the number is enough.
  expect(check(elite, second.star)).toBe(true);
  expect({ can: check(elite, 15), told: plain() }).toEqual({ can: false, told: '请先将曹操、典韦升至15星' });
  // When no nation is chosen, the demands of all nations count.
  const strict = { id: 1, nation: 2, tab_type: elite, heroes: '', unlock_condition: `{${first.type_id},15}` };
  vi.spyOn(ConfigManager.cfg_hero_collectNationCache, 'values').mockReturnValueOnce([[strict]].values());
  expect(heroCollect().checkCanUnlockTypeMission(elite, 0)).toBe(false);
  // One star is no obstacle here; the legend stage is refused because the elite stage before it
  // hasn't been activated.
  expect({ can: check(legend, 1), told: plain() }).toEqual({ can: false, told: '请先激活精英队阵营' });
});

// The pair {0,0} is the tricky spelling: it has the form of a demand, but must not count as a hero
// who is lacking.
test.each(['', '0', '{0,0}'])('a stage whose condition is "%s" wants no heroes', (unlock_condition) => {
  demo.enter();
  const { elite } = EHeroCollectTabType;
  const rows = vi.spyOn(ConfigManager.cfg_hero_collectNationCache, 'get');
  onTestFinished(() => rows.mockRestore());
  rows.mockReturnValue([{ id: 1, nation: 1, tab_type: elite, heroes: '', unlock_condition }]);
  expect(heroCollect().checkCanUnlockTypeMission(elite, 1)).toBe(true);
});

test('a stage is done when nothing of its missions is left to be taken', () => {
  const game = demo.enter();
  const { beauty, legend } = EHeroCollectTabType;
  const [first, second] = ConfigManager.cfg_hero_collect_planCache.get(beauty)!;
  // Gives the first missions of the plan the listed statuses in order: after(2, 1) means the first
  // is taken and the second still waits.
  const after = (...status: number[]) => {
    const missions = status.map((value, index) => new p_simp_mission({ id: [first, second][index].id, status: value }));
    heroCollect().setMissions(missions, false);
    return heroCollect().checkTypeMissionFinished(beauty);
  };
  // One waiting reward keeps the stage open. A list that holds the first mission alone, already
  // taken, counts as done too.
  expect([after(2, 1), after(2, 2), after(2)]).toEqual([false, true, true]);
  // A stage whose value is -1 isn't finished, although none of its missions is waiting.
  tell(game, { nation_list: [new p_kv({ key: legend, val: -1 })] });
  expect(heroCollect().checkTypeMissionFinished(legend)).toBe(false);
});

// Each row gives a name, the events that could weaken the boss, and how many fights the tap
// starts.
test.each([
  ['at once if nothing weakens him', [], 1],
  ['after a warning if something would', [new p_pre_fight_event({ max_progress: 1 })], 0],
])('the boss of the day is fought %s', (_, event_list, fights) => {
  const game = demo.enter();
  tell(game, { panel_status: fight_boss, event_list });
  const info = heroCollect().m_hero_collect_info_toc!;
  // Repeats the info pushed above, so a question about the boss leaves the status at fight_boss
  // and the events in place.
  game.server.answer(m_hero_collect_operate_tos, () => info);
  const start = vi.spyOn(FightDataCenter.instance, 'm_fight_start_tos').mockReturnValue();
  game.raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
  game.tap(game.findAll(HeroCollectMissionDialog)[0].btnFight);
  const warnings = game.findAll(HeroCollectMissionFightTipDialog).length;
  // Exactly one of the two happens: 1 fight and 0 warnings, or 0 fights and 1 warning.
  expect([start.mock.calls.length, warnings]).toEqual([fights, 1 - fights]);
});

test('whoever goes to weaken the boss comes back to him, and learns what he has done meanwhile', () => {
  const game = demo.enter();
  tell(game, { panel_status: fight_boss });
  // The demo world would answer that there is no boss today.
  game.server.answer(m_hero_collect_operate_tos, () => heroCollect().m_hero_collect_info_toc!);
  game.raise(ModuleCommand.OPEN_HERO_COLLECT_MISSION_DIALOG);
  const asked = () => game.server.sent(m_hero_collect_operate_tos).length;
  const before = asked();
  game.tap(game.findAll(HeroCollectMissionDialog)[0].lbLink2);
  // Leaving by the link asks nothing; the one further question is due on the way back, once the
  // forge is closed.
  expect(asked()).toBe(before);
  game.findAll(ForgeDialog)[0].close();
  game.stage.wait(500);
  expect([game.findAll(HeroCollectMissionDialog).length, asked()]).toEqual([1, before + 1]);
});
