/*
 * Brings the demo game to lost fights and checks what the result screens say and where their
 * buttons lead. Most tests go through `loseFight`, which opens a result dialog over a minimal
 * stage without playing a fight; the others send or begin a fight with the demo server.
 * `followEach` runs many kinds of fight through one game, so it goes back to the city before each.
 * The stage, the data centres and the fight keeper are shared, so what a dialog reads must be set
 * before it opens.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import type { BattleHolder } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { send } from '#core/net/send';
import { p_actor_stat, p_fight_stats } from '#core/net/sharedRecords';
import { personWith } from '#demo/content/people';
import { GameServer } from '#demo/server/GameServer';
import { World } from '#demo/server/World';
import { journeyOf } from '#demo/world/adventures/mazeJourney';
import { beginFight, endLeftFights } from '#demo/world/campaign/fights';
import { rosterOf } from '#demo/world/heroes/heroes';
import type { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { TrialFialDialog } from '#modules/adventures/trial/dialog/TrialFialDialog';
import { ArenaFightFailDialog } from '#modules/contests/arena/dialog/ArenaFightFailDialog';
import { RandomPvPDataCenter } from '#modules/contests/randomPvP/RandomPvPDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import { MarqueeItemView } from '#modules/people/broadcast/MarqueeItemView';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { FightSuccDialog } from './dialog/FightSuccDialog.ts';
import { FightFailDialog } from './FightFailDialog.ts';
import { FightKeeper } from './FightKeeper.ts';
import { m_fight_start_pass_tos, m_fight_start_tos, m_random_pvp_fight_result_toc } from './fightMessages.ts';
import { FightFailItem } from './view/FightFailItem.ts';

const demo = useDemoWorld();
const city = 'CityDialog';

const {
  MATCH_TYPE_ARENA: arena,
  MATCH_TYPE_CHAOS_FB: chaos,
  MATCH_TYPE_CLIMB_TOWER: tower,
  MATCH_TYPE_CS_RANDOM_PVP: duel,
  MATCH_TYPE_DAILY_FB: dailyCopy,
  MATCH_TYPE_HERO_COLLECT_MISSION_BOSS: collection,
  MATCH_TYPE_MAIN_BATTLE: campaign,
  MATCH_TYPE_MAZE: maze,
  MATCH_TYPE_TM_BOSS_TEAM: teamBoss,
  MATCH_TYPE_TRAINING: training,
  MATCH_TYPE_WORLD_BOSS: worldBoss,
} = GameConst;
/**
 * The campaign is left out, as its line-up is not stored under its own match type; the test of the
 * line-ups adds it with `LINE_UP_FIGHT`.
 */
const modes = [arena, chaos, tower, duel, dailyCopy, collection, maze, teamBoss, training, worldBoss];

/**
 * Opens the result at once, without a fight. The stage object has just a handful of fields, hence
 * the cast to `BattleHolder`. It must be in place before the dialog opens.
 */
function loseFight(matchType: number): void {
  const stage = { fight_data: { match_type: matchType }, isAutoFight: false, destroyed: false, destroy() {} };
  LayerManager.currentMap = stage as unknown as BattleHolder;
  // Set for every kind, although it is the result of a random duel: 1400 to 1380 is a loss of 20
  // points.
  RandomPvPDataCenter.instance.fight_res = new m_random_pvp_fight_result_toc({
    my_old_score: 1400,
    my_new_score: 1380,
  });
  // The arena and the tower have their own dialogs for a defeat; every other kind falls through to
  // the common one.
  const Result = matchType === arena ? ArenaFightFailDialog : matchType === tower ? TrialFialDialog : FightFailDialog;
  new Result().open(false, matchType);
}

function backToCity(game: DemoGame): void {
  // Closing is repeated, so that a dialog which opens because another has closed goes in the next
  // round. The city itself stays.
  for (let round = 0; round < 3; round++) LayerManager.closeAllDialog(city);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
}

/** Loses a fight of each kind, and follows one of the ways that the result shows. */
function followEach<Found>(way: number, matchTypes: readonly number[], look: (screen: BaseDialog) => Found): Found[] {
  // One game serves all match types, so whatever one kind leaves open would be met by the next.
  const game = demo.enter();
  game.openCity();
  // The current map is static and would outlive the test, so it is taken away even if an
  // expectation fails.
  onTestFinished(() => {
    LayerManager.currentMap = null;
  });
  // Before a guard, whose dialog comes back with the maze.
  journeyOf(game.player).pos = 3;
  return matchTypes.map((matchType) => {
    backToCity(game);
    loseFight(matchType);
    game.stage.wait(300);
    // `way` is the position among the items found, counted from 0. Items left over from an earlier
    // result would shift it, which is why the city is cleared first.
    game.tap(game.findAll(FightFailItem)[way]);
    game.stage.wait(2000);
    // A line-up may ask at once whether its heroes shall be dressed.
    const isScreen = (one: Dialog): one is BaseDialog => one instanceof BaseDialog && !(one instanceof AlertDialog);
    // Looks for the topmost real screen: alerts, invisible dialogs and those with `_hold_` set are
    // passed over.
    return look(dialogs.topDialog((one) => isScreen(one) && one.visible && !one._hold_) as BaseDialog);
  });
}

/** The ways stand in the order of the demo world. */
test.for([
  [0, 'GuaJiDialog'],
  [2, 'HeroActListDialog'],
  [4, 'SmithyDialog'],
] as const)('way %i to become stronger leads there from each lost fight', ([way, wanted]) => {
  // One wanted name is repeated for each mode, so a failure shows by its position which kind leads
  // elsewhere. Way 1 is tested apart, because its target depends on the kind.
  expect(followEach(way, modes, ({ name }) => name)).toEqual(modes.map(() => wanted));
});

test('each lost fight leads to the line-up that has lost it', () => {
  // Later entries replace the value of an earlier key but keep its place. Training first gets its
  // own match type and then 'TrainingTeamDialog', so keys and values still pair up in order below.
  const screens = new Map<number, string | number>([
    [campaign, HeroDataCenter.LINE_UP_FIGHT],
    ...modes.map((matchType) => [matchType, matchType] as const),
    // These are fought by several teams.
    [training, 'TrainingTeamDialog'],
    [teamBoss, 'MatchTeamDialog'],
  ]);
  // A line-up is told by the type it was opened for, as the same dialog serves many kinds; other
  // screens are told by name.
  const look = (screen: BaseDialog) => (screen instanceof LineUpDialog ? screen.lineUpType : screen.name);
  expect(followEach(1, [...screens.keys()], look)).toEqual([...screens.values()]);
});

test('where nothing is sold, no defeat sends the player to a shop', () => {
  const game = demo.enter();
  // Closes the dialogs before it returns, so that the second call doesn't count the items of the
  // first.
  const advice = () => {
    loseFight(GameConst.MATCH_TYPE_MAIN_BATTLE);
    game.stage.wait(100);
    const names = game.findAll(FightFailItem).map(({ nameTxt }) => nameTxt.text);
    game.closeDialogs();
    return names;
  };
  const usual = advice();
  // Makes sure that the shop is offered normally; without this the comparison below could hold
  // with no shop in either list.
  expect(usual).toContain('商店');
  vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  // Only the shop may go: the other ways must remain, and in the same order.
  expect(advice()).toEqual(usual.filter((name) => name !== '商店'));
});

test('a defeat that nobody has watched tells how near it was, who fell first, and by what', () => {
  const game = demo.enter();
  // The last of the roster fights alone, and the test relies on his losing.
  const weakest = rosterOf(game.player).at(-1)!;
  send(new m_fight_start_pass_tos({ match_type: GameConst.MATCH_TYPE_MAIN_BATTLE, fighter_list: [weakest.hero_id] }));
  game.stage.wait(1000);
  const [defeat] = game.findAll(FightFailDialog);
  const { name } = personWith(weakest.type_id);
  // Three parts are wanted in this order: strong heroes who were not lined up, the share of
  // strength left to the enemy, and who fell first, with the round and the cause. The anchors
  // allow nothing before or after them.
  expect(defeat.txtCondition.innerHTML).toMatch(
    new RegExp(`^强将.+未上阵<br>敌军.*兵力余\\d+%<br>我军${name}最先倒下（第\\d+回合，.+的.+）$`),
  );
  expect(game.findAll(MarqueeItemView)).toHaveLength(0);
});

test('a defeat of the strongest tells who of them has done most', () => {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  // Sorts a copy, since `hero_list` belongs to the data centre and others read it in its own
  // order.
  const [first, second] = [...heroes.hero_list].sort((a, b) => b.power - a.power);
  heroes.setLineUpListByType([first.hero_id, second.hero_id], campaign);
  // The first hero gets 10,000 damage and the second 30,000. The second is thus best with 30,000
  // of 40,000, or 75%, though he has less power: damage decides, not power.
  const stats = [first, second].map(
    ({ type_id: hero_type_id }, index) =>
      new p_actor_stat({ actor_sn: index + 1, actor_type: 1, hero_type_id, hurt: 10_000 + 20_000 * index }),
  );
  // The statistics are filed under the match type and must be there before the result opens.
  FightKeeper.instance.skippedFights.set(campaign, [new p_fight_stats({ round_cnt: 3, stat_list: stats })]);
  loseFight(campaign);
  game.stage.wait(100);
  const { innerHTML } = game.findAll(FightFailDialog)[0].txtCondition;
  expect(innerHTML).toContain(`${personWith(second.type_id).name}表现最佳，伤害3万（全军75%）`);
});

test('a defeat tells first of strong heroes who have stayed behind', () => {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  // Returns the text of a defeat with the given line-up. It closes the dialog again, so that index
  // 0 is the new one at the next call.
  const linesWith = (heroIds: number[]) => {
    heroes.setLineUpListByType(heroIds, campaign);
    loseFight(campaign);
    game.stage.wait(100);
    const { innerHTML } = game.findAll(FightFailDialog)[0].txtCondition;
    game.closeDialogs();
    return innerHTML;
  };
  const byPower = [...heroes.hero_list].sort((a, b) => b.power - a.power).map(({ hero_id }) => hero_id);
  const nameOf = (heroId: number) => personWith(heroes.getHero(heroId)!.type_id).name;
  const [first, second, ...others] = byPower;
  // Here the heroes ranked 3 to 8 by power fight, so the two strongest are named, the stronger
  // first.
  expect(linesWith(others.slice(0, 6))).toMatch(new RegExp(`^强将${nameOf(first)}、${nameOf(second)}未上阵`));
  // With ranks 1 to 6 in the line-up nobody stronger is left behind, and the line is missing.
  expect(linesWith(byPower.slice(0, 6))).not.toContain('未上阵');
});

test('a result that was lost with the line is told once the player is back', () => {
  const game = demo.enter();
  beginFight(game.player, new m_fight_start_tos({ match_type: campaign }));
  // The end is asked for twice, before and after the line is cut. Exactly one dialog must come of
  // it: the result is neither lost nor told twice.
  FightKeeper.endUnseen(campaign);
  game.cutLine();
  FightKeeper.endUnseen(campaign);
  game.stage.wait(5000);
  expect(game.findAll(FightSuccDialog).length).toBe(1);
});

test('whoever has come back on another device still sees on the first one how his fight has ended', () => {
  const game = demo.enter();
  beginFight(game.player, new m_fight_start_tos({ match_type: campaign }));
  // A second connection, on a server of its own with an empty world, whose messages go nowhere. It
  // plays the other device.
  const onOther = new GameServer(new World([])).accept(() => {});
  // Ends the player's fights for the other connection first; the first device asks for the end
  // only afterwards, and must still get its one result.
  endLeftFights(game.player, onOther);
  FightKeeper.endUnseen(campaign);
  game.stage.wait(5000);
  expect(game.findAll(FightSuccDialog).length).toBe(1);
});
