/*
 * Plays the missions and daily aims of the wars in a demo world and checks them through the texts
 * and items on the stage. Most tests follow one pattern: change the world's state, push its news
 * through the server, let the stage wait, then look. Pushed news shows only after such a wait, so
 * the pauses belong to the steps.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { contestsOf } from '#demo/world/wars/Contest';
import { conquestOf } from '#demo/world/wars/conquest';
import { warriorOf } from '#demo/world/wars/warriors';
import { dialogs } from '#engine/ui/dialogs';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { DataCenter } from '#modules/start/login/DataCenter';
import { isReady } from '#modules/start/mission/missions';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { CsgdWarMissionDataCenter } from '../csgdWarMission/CsgdWarMissionDataCenter.ts';
import { CsgdBlessActiveDialog } from '../csgdWarMission/dialog/CsgdBlessActiveDialog.ts';
import { CsgdAimItem } from '../csgdWarMission/view/CsgdAimItem.ts';
import { CsgdMissionItem } from '../csgdWarMission/view/CsgdMissionItem.ts';
import { WorldCityMenuView } from '../wars/view/WorldCityMenuView.ts';
import { WarState } from '../wars/WarState.ts';
import { CsgdWarPhase } from './CsgdWarState.ts';
import { enterLobby, wars } from './csgdWar.fixture.ts';
import { m_csm_war_score_info_toc, m_csm_war_status_toc } from './csgdWarMessages.ts';
import { CsgdWarScoreDialog } from './dialog/CsgdWarScoreDialog.ts';

const demo = useDemoWorld();
const { MATCH_TYPE_CROSSREALM_WAR: states, MATCH_TYPE_FLY_WAR: conquest } = GameConst;

test('a war without missions says what to fight for today, and leads there', async () => {
  const game = enterLobby(demo.enter());
  wars().OpenCsgdWar(states, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await arrive(game.stage);
  const { type, nextTarget } = WarState.of(states);
  // Sends the player a score and returns the two score lines as the screen then shows them. The
  // legion's score isn't sent, so its line stays at 0/100.
  const score = (own: number) => {
    game.server.push(new m_csm_war_score_info_toc({ war_type: states, score: own, max_score: own }));
    game.stage.wait(100);
    return game.texts.filter((text) => /^(今日|军团)积分/.test(text));
  };
  expect(score(12)).toEqual(['今日积分 12/20', '军团积分 0/100']);
  // Within this test the name hides the imported isReady, which judges missions. This one reads
  // which of the three aims show their ready picture.
  const isReady = () => game.findAll(CsgdAimItem).map(({ readyImg }) => readyImg.visible);
  expect(isReady()).toEqual([false, false, false]);
  // 25 passes the 20 needed today, where 12 did not, so just the first aim becomes ready.
  score(25);
  expect(isReady()).toEqual([true, false, false]);
  game.tapOn('今日积分可领取');
  game.stage.wait(500);
  expect(game.findAll(CsgdWarScoreDialog)).toHaveLength(1);
  // The score dialog has to go before the next aim beneath it is tapped.
  game.raise(ModuleCommand.CLOSE_CSGD_WAR_SCORE_DIALOG);
  game.tapOn(`攻占${type.cityCfg.get(nextTarget)!.name}`);
  game.stage.wait(500);
  expect(game.findAll(WorldCityMenuView)[0].cityId).toBe(nextTarget);
});

test('who fights the land itself chooses a blessing first, and missions lead him on', async () => {
  const game = enterLobby(demo.enter());
  // Lets the content load, then delivers the current news of the conquest and gives the stage a
  // second to react.
  const pass = async () => {
    await arrive(game.stage);
    game.server.push(...conquestOf(game.player).news());
    game.stage.wait(1000);
  };
  wars().OpenCsgdWar(conquest, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await pass();
  expect(game.texts).toEqual(expect.arrayContaining(['战场任务', '击败3支敌军', '虎狼之师']));
  // A city that another legion has taken no longer counts as the enemy's.
  const land = WarState.of(conquest);
  const [ours, theirs] = land.type.cityGroups;
  expect(land.countGroup(ours) + land.countGroup(theirs)).toBe(land.type.mostCitiesOf(ours));
  // The choice of a blessing closes with the map, and opens again with it.
  game.raise(ModuleCommand.CLOSE_CSGD_WAR_SCENE_DIALOG);
  game.stage.wait(500);
  expect(game.texts).not.toContain('虎狼之师');
  wars().OpenCsgdWar(conquest, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await pass();
  // A click outside must not dismiss the choice: the blessing is still on offer afterwards.
  dialogs.clickOutside();
  expect(game.texts).toContain('虎狼之师');
  // The choice takes three taps: the blessing itself and two confirmations with different labels.
  game.tapOn('星夜兼程');
  game.tapOn('确 定');
  game.tapOn('确 认');
  game.stage.wait(1000);
  expect(game.texts).toContain('祝福激活');
  const { war, teams } = warriorOf(game.player).frontOf(conquest)!;
  // Checked in the demo world rather than on the screen: the chosen blessing has reached all three
  // armies of the player.
  expect(teams.armies.map(({ marchShare }) => marchShare)).toEqual([0.5, 0.5, 0.5]);
  // Exactly the number that the mission 击败3支敌军 asks for.
  war.kills.set(game.player.id, 3);
  await pass();
  const coins = () => GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.COST_WAR_BUFF_COIN);
  // Counted before the mission is tapped, so that the 50 coins more can only come from its reward.
  const before = coins();
  game.findAll(CsgdBlessActiveDialog)[0].close();
  // The war begins with a story, right after the first blessing.
  game.stage.wait(3000);
  expect(game.texts.join()).toContain('诸位可有破敌之策？');
  game.tapOn('跳 过');
  game.tap(game.findAll(CsgdMissionItem)[0]);
  game.stage.wait(500);
  expect(coins()).toBe(before + 50);

  // A finished mission can still be claimed during the truce, but only once.
  war.kills.set(game.player.id, 15);
  await pass();
  const ready = () => game.findAll(CsgdMissionItem).filter(({ readyImg }) => readyImg.visible);
  // Puts the war into truce for the world alone, without moving the clock, so the missions on the
  // screen stay as they are.
  vi.spyOn(contestsOf(game.player).get(conquest)!, 'isFought', 'get').mockReturnValue(false);
  // The first ready mission is the one to claim. If the claim counts once, exactly the others
  // remain, even though it is tapped twice.
  const [kills, ...others] = ready();
  // The first tap closes the reward of the mission before.
  for (let taps = 0; taps < 2; taps++) {
    game.tap(kills);
    game.stage.wait(1000);
  }
  expect(ready()).toHaveLength(others.length);
});

test('what a mission has reached isn’t lost with the cities', () => {
  const game = enterLobby(demo.enter());
  wars().m_csm_war_status_tos(conquest);
  game.stage.wait(500);
  const { war } = warriorOf(game.player).frontOf(conquest)!;
  // Safe cities are left out, since only the others are meant to change hands here.
  const cities = [...war.cities.values()].filter(({ type }) => !war.rules.isSafe(type));
  // Gives all these cities to one owner, 0 standing for nobody, and returns how many missions are
  // then ready.
  const ready = (owner: number) => {
    for (const city of cities) city.owner = owner;
    game.server.push(...conquestOf(game.player).news());
    game.stage.wait(100);
    return CsgdWarMissionDataCenter.instance.listOf(conquest).filter(isReady).length;
  };
  // The entries are worked out from left to right, so the order is the story: no cities, all
  // cities, none again. The three missions reached in between must stay ready.
  expect([ready(0), ready(DataCenter.myFamilyId), ready(0)]).toEqual([0, 3, 3]);
});

test('nobody chooses a blessing for a war that is over', async () => {
  const game = enterLobby(demo.enter());
  wars().OpenCsgdWar(conquest, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  await arrive(game.stage);
  game.server.push(...conquestOf(game.player).news());
  game.stage.wait(1000);
  // Makes sure the choice was open at all; otherwise its absence below would prove nothing.
  expect(game.texts).toContain('虎狼之师');
  game.server.push(new m_csm_war_status_toc({ war_type: conquest, state: CsgdWarPhase.NotStarted, is_start: false }));
  game.stage.wait(1000);
  expect(game.texts).not.toContain('虎狼之师');
  // Neither late news nor the event for updated missions may bring the choice back once the war is
  // over.
  game.server.push(...conquestOf(game.player).news());
  game.raise(ModuleCommand.UPDATE_CSGD_WAR_MISSION);
  game.stage.wait(1000);
  expect(game.texts).not.toContain('虎狼之师');
});
