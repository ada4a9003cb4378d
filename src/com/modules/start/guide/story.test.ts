/*
 * Plays the stories told to players: the opening and the closing part, what is said after a
 * victory, and what is said during a fight. A test raises the command that starts a story, lets
 * the stage's time pass and taps on. Then it reads which dialogs stand open, what was sent or
 * dispatched, and which ids `GuideMgr.ins.finishMissions` holds. Some tests change state that is
 * shared beyond them, such as `GlobalConfig.showRecharge` or `FightKeeper.isInFight`.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import type { FightLine } from '#battle/view/FightWords';
import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_chapter_dialog } from '#core/config/tables/guides';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { send } from '#core/net/send';
import { winPasses } from '#demo/world/campaign/campaign';
import { rosterOf } from '#demo/world/heroes/heroes';
import { fightTalks } from '#demo/world/start/chapterTalks';
import { pictures } from '#engine/resource/pictures';
import { dialogs } from '#engine/ui/dialogs';
import { FightKeeper } from '#modules/campaign/fight/FightKeeper';
import { m_fight_start_pass_tos, m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { GuaJiDialog } from '#modules/campaign/guaJi/dialog/GuaJiDialog';
import { CityDialog } from '#modules/home/city/CityDialog';
import { useDemoWorld } from '#test/demoGame';
import { CreatePlayerDialog } from '../createPlayer/CreatePlayerDialog.ts';
import { DataCenter } from '../login/DataCenter.ts';
import { ScriptDialog } from '../plot/ScriptDialog.ts';
import { GuidefightDialog } from './dialog/GuidefightDialog.ts';
import { PlotGameStartDialog, StoryPart } from './dialog/PlotGameStartDialog.ts';
import { GuideConst } from './GuideConst.ts';
import { GuideMgr } from './GuideMgr.ts';
import { enterAsNewcomer, enterUnled, guides } from './newcomer.fixture.ts';

const demo = useDemoWorld();

test('the ground of the fight in the story comes while the story is told', () => {
  const game = demo.enter();
  game.openCity();
  // The spy only records: without an implementation of its own it passes the calls on, so the
  // pictures are still loaded.
  const loads = vi.spyOn(pictures, 'load');
  onTestFinished(() => loads.mockRestore());
  game.raise(ModuleCommand.PLOT_GAME_START_DIALOG, [[StoryPart.Opening, null]]);
  game.stage.wait(1000);
  expect(loads.mock.calls.map(([skin]) => skin)).toContainEqual(expect.stringContaining('fightmap/hulao.jpg'));
  game.findAll(PlotGameStartDialog)[0].close();
});

test.each([true, false])('after the story the role gets its name, whether guides may show or not (%s)', (mayShow) => {
  const game = demo.enter();
  game.openCity();
  GuideMgr.ins.isStartGuide = true;
  // Set before the closing part begins, since the role is to be made at its end.
  DataCenter.user!.base.role_type = 0;
  // New players on some platforms, and those who review the game, see nothing that could lead to a shop.
  GlobalConfig.showRecharge = mayShow;
  // This setting is global, so it is put back even if an expectation fails.
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  game.raise(ModuleCommand.PLOT_GAME_START_DIALOG, [[StoryPart.Closing, null]]);
  // Taps once a second, but stops as soon as the dialog for the role is there, so that no further
  // tap lands in it.
  for (let seconds = 0; seconds < 20 && game.findAll(CreatePlayerDialog).length === 0; seconds++) {
    game.stage.wait(1000);
    game.stage.tapAt(360, 1220);
  }
  expect(game.findAll(CreatePlayerDialog)).toHaveLength(1);
  game.stage.wait(100);
  // Holds for both rows of the table: where guides may not show, the end of the story has to count
  // as finished, too.
  expect(GuideMgr.ins.finishMissions).toContain(GuideConst.startPlotEndId);
});

test('a newcomer who taps beside the stage hears the story to its end, and is guided then', () => {
  const game = enterAsNewcomer(demo);
  game.raise(ModuleCommand.PLOT_GAME_START_DIALOG, [[StoryPart.Closing, null]]);
  for (let taps = 0; taps < 20 && !GuideMgr.ins.isHolding; taps++) {
    game.stage.wait(1500);
    // Stands in for the tap on the stage that other tests use, since the player here taps outside
    // it.
    dialogs.clickAround();
  }
  // The whole list is compared, with its order: the end of the story comes first and the first
  // guide after it, with nothing else in between.
  expect(GuideMgr.ins.finishMissions).toEqual([GuideConst.startPlotEndId, guides[0]]);
});

test('whoever goes on with the story on a dead line comes to its fight when he is back', () => {
  const game = demo.enter();
  // Gives no answer to the request, so the fight doesn't take over the screen. The test only looks
  // at what was sent.
  game.server.answer(m_fight_start_tos, () => undefined);
  game.raise(ModuleCommand.PLOT_GAME_START_DIALOG, [[StoryPart.Opening, null]]);
  const { startBox } = game.findAll(PlotGameStartDialog)[0];
  game.stage.wait(1000);
  game.tap(startBox);
  game.stage.wait(1000);
  // The request goes out and gets lost before anybody notices.
  game.stage.tap(startBox);
  game.cutLine();
  expect(game.findAll(PlotGameStartDialog)).toEqual([]);
  expect(game.server.sent(m_fight_start_tos)).toHaveLength(2);
});

test('what is said after a victory is said where it was won, before a hint points elsewhere', () => {
  const game = enterUnled(demo);
  const { player, server } = game;
  const story = { script_id: 1004, condition_type: 2, condition_param: 5 } as cfg_chapter_dialog;
  // An iterator can be walked through only once, so each call gets a new one. A fixed return value
  // would be used up after the first reader.
  vi.spyOn(ConfigManager.cfg_chapter_dialog_cache, 'values').mockImplementation(() => [story].values());
  // Four passes are won beforehand, so the battle below is for the fifth, the number in
  // `condition_param`.
  server.push(...winPasses(player, 4));
  game.closeDialogs();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  // So strong an attack that the victory doesn't hang on the heroes' own strength.
  for (const hero of rosterOf(player)) hero.fight.attack = 100_000;
  send(new m_fight_start_pass_tos({ match_type: GameConst.MATCH_TYPE_MAIN_BATTLE }));
  // A set keeps the order in which its entries were first added and drops repetitions. The list at
  // the end therefore tells what came first, however many seconds each lasted.
  const places = new Set<string>();
  for (let seconds = 0; seconds < 15; seconds++) {
    game.stage.wait(1000);
    // The upper one of the two pages tells where the player is, whatever other dialogs lie over
    // it.
    const place = dialogs.topDialog((one) => one instanceof GuaJiDialog || one instanceof CityDialog)?.name;
    const isTold = game.findAll(ScriptDialog).length > 0;
    if (isTold) places.add(`words: ${place}`);
    if (GuideMgr.ins.isGuideing) places.add(`hand: ${place}`);
    if (isTold || game.texts.includes('点击空白处关闭')) game.stage.tapAt(360, 1220);
  }
  expect([...places]).toEqual(['words: GuaJiDialog', 'hand: GuaJiDialog']);
});

test('what is said in an ordinary fight doesn’t stop it, and ends with it', () => {
  const game = enterUnled(demo);
  // No battle is fought here; the flag alone stands for one, and the test ends it by hand further
  // down.
  FightKeeper.isInFight = true;
  const [{ guide, lines }] = fightTalks.filter(({ isInPassing }) => isInPassing);
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  onTestFinished(() => told.mockRestore());
  game.raise(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, guide);
  game.stage.wait(100);
  // After a tenth of a second the guide already counts as finished, though its lines are still to
  // be said: nothing waits for them.
  expect([game.findAll(GuidefightDialog), GuideMgr.ins.finishMissions.includes(guide)]).toEqual([[], true]);
  expect(told).toHaveBeenCalledWith(ModuleCommand.FIGHT_PAUSE, false);
  game.stage.wait(10_000);
  const spoken = () => told.mock.calls.filter(([event]) => event === ModuleCommand.FIGHT_SPEAK);
  // All lines, in their order, have been said within the ten seconds.
  expect(spoken().map(([, line]) => (line as FightLine).text)).toEqual(lines.map(([, words]) => words));

  // Whoever skips the guide hears no more.
  told.mockClear();
  // Emptied so that the same guide isn't taken for finished when it is raised once more.
  GuideMgr.ins.finishMissions = [];
  game.raise(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, guide);
  game.stage.wait(100);
  FightKeeper.isInFight = false;
  game.stage.wait(10_000);
  // Only the line from the first tenth of a second. The same ten seconds were enough for all of
  // them above, so the rest has been dropped and isn't just late.
  expect(spoken()).toHaveLength(1);
});
