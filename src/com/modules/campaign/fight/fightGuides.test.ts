/*
 * Checks when bosses and guides appear in a fight, and when a hero whom a guide announces may be
 * seen. Most tests let `guideTellsOf` attach a guide to a pass, start or enter a fight, let the
 * stage's time run, and then look at the figures' visibility or at the events sent through
 * `DispatchManager`. Spies on it still pass the events on. They are set just before the stretch
 * that matters, so that earlier events don't count.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { fightOf, hurt, round, skill } from '#battle/playback/fight.fixture';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { rescue } from '#demo/world/campaign/chapterOne';
import { campaignOf } from '#demo/world/campaign/progress';
import { lineUpOf, lineUpsOf, mainLineUp } from '#demo/world/heroes/heroes';
import type { Handler } from '#engine/core/Handler';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { SkillItem } from '#modules/heroes/skill/SkillItem';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { arrive } from '#test/fakes/fakeContent';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { BossInfoDialog } from './dialog/BossInfoDialog.ts';
import { FightDialog } from './dialog/FightDialog.ts';
import { FightDataCenter } from './FightDataCenter.ts';
import { guideTellsOf, minute, second, useFights } from './fights.fixture.ts';

const { enter } = useFights();

test('whoever is elsewhere meets neither the boss nor the guide of a fight that has begun', async () => {
  const { game } = enter();
  const pass = GuaJiDataCenter.instance.curGuajiPass;
  guideTellsOf(pass, GuideConst.GUA_YU);
  // Gives the pass a boss, the first hero of the table. Otherwise his absence below would prove
  // nothing.
  ConfigManager.cfg_main_battleCache.get(pass)!.hero_id = ConfigManager.cfg_hero_baseCache.keys().next().value!;
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  game.stage.wait(second);
  // Another screen opens after one second, before boss or guide have had their turn.
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  await arrive(game.stage);
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  const guides = () => told.mock.calls.filter(([event]) => event === ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG).length;
  game.stage.wait(10 * second);
  // The fight itself has started, so boss and guide are missing because of the open screen and not
  // because nothing is running.
  expect([game.findAll(BossInfoDialog).length, SceneBaseMap.current?.isStarted, guides()]).toEqual([0, true, 0]);
  dialogs.topDialog()!.close();
  game.stage.wait(second);
  // The guide was only put off: once the screen has closed, he speaks, and just once.
  expect(guides()).toBe(1);
});

test('a boss goes by himself, a new one later, and none while the player reads what he can do', () => {
  const { game } = enter();
  const others = ConfigManager.cfg_hero_baseCache.keys();
  const boss = others.next().value!;
  const isThere = () => game.findAll(BossInfoDialog).length > 0;
  new BossInfoDialog(boss).open(false);
  // After 3 seconds the boss is still there, as the tap below needs his skill. Left alone, he is
  // gone after 6, as the end of this test shows.
  game.stage.wait(3 * second);
  // A tap on the skill's name counts as one on the skill.
  game.tap(game.findAll(SkillItem)[0].lbName);
  game.stage.wait(10 * second);
  // 13 seconds have passed in all, far more than he stays by himself, so reading the skill has
  // stopped his leaving.
  expect(isThere()).toBe(true);
  const [dialog] = game.findAll(BossInfoDialog);
  game.tap(dialog.infoBox);
  expect(isThere()).toBe(false);
  new BossInfoDialog(boss).open(false);
  game.stage.wait(3 * second);
  // The same boss doesn't show a second time. He can't simply have left already, since the new one
  // below is still there after the same 3 seconds.
  expect(isThere()).toBe(false);
  new BossInfoDialog(others.next().value!).open(false);
  game.stage.wait(3 * second);
  expect(isThere()).toBe(true);
  game.stage.wait(3 * second);
  expect(isThere()).toBe(false);
});

test('a hero whom a guide announces comes into the fight after it', () => {
  const { game, scene } = enter();
  guideTellsOf(1, GuideConst.ZHAO_YUN_HELP);
  // The guide is attached to pass 1, so the player has to be at that pass, wherever `enter` has
  // put him.
  const pass = vi.spyOn(GuaJiDataCenter.instance, 'curGuajiPass', 'get').mockReturnValue(1);
  onTestFinished(() => pass.mockRestore());
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  const isThere = () => [1, 2].map((number) => scene.findRole(number)?.visible);
  game.stage.wait(10 * second);
  // Fighter 1 is the announced hero and stays hidden while the guide talks; 2 stands there as
  // usual.
  expect(isThere()).toEqual([false, true]);
  game.raise(ModuleCommand.GUIDE_END_ID, GuideConst.ZHAO_YUN_HELP);
  // No time passes between the guide's end and this check: the hero must appear at once.
  expect(isThere()).toEqual([true, true]);
  // A tap that was meant for the talk doesn't reach the gifts. The first touch after it shows them.
  const gift = game.findAll(FightDialog)[0].gifts.addChild(new Sprite().size(80, 80));
  const heard = vi.fn();
  gift.on('click', null, heard);
  const { x, y } = gift.localToGlobal(new Point(40, 40));
  engine.pointer.move(x, y);
  game.raise(ModuleCommand.FIGHT_PAUSE, false);
  // The taps fall 1, 2, 4 and 5 seconds after the talk. The check before each tap proves that
  // those before it went unheard, so only the fourth may reach the gift.
  for (const pause of [1 * second, 1 * second, 2 * second, 1 * second]) {
    expect(heard).not.toHaveBeenCalled();
    game.stage.wait(pause);
    game.stage.tapAt(x, y);
  }
  expect(heard).toHaveBeenCalledOnce();
});

test('whoever leaves a fight and comes back meets the announced hero no earlier', () => {
  const { game, scene } = enter();
  // Puts the guide so late that the hero is still due at both checks.
  const afterAll = 100;
  guideTellsOf(GuaJiDataCenter.instance.curGuajiPass, GuideConst.GUA_YU, 0, afterAll);
  const go = () => FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  const isThere = () => scene.findRole(3)?.visible;
  go();
  game.stage.wait(12 * second);
  expect(isThere()).toBe(false);
  // Leaves the fight without ending it; the second `go` then comes back to it.
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  game.stage.wait(second);
  go();
  game.stage.wait(second);
  // A round index above 0 shows that the fight has gone on and not begun anew. Only then does the
  // hidden hero prove that coming back doesn't bring him early.
  expect([SceneBaseMap.current!.roundIndex > 0, isThere()]).toEqual([true, false]);
});

test('the hero who is announced comes late also where he takes another place than the usual', () => {
  const { game, scene } = enter();
  const { player } = game;
  guideTellsOf(GuaJiDataCenter.instance.curGuajiPass, GuideConst.GUA_YU, 0, 100);
  campaignOf(player).pass = rescue.pass - 1;
  // Empties the second place of the line-up. The announced hero then stands there as fighter 2,
  // and not as 3 like in the tests around this one.
  lineUpsOf(player).set(mainLineUp, lineUpOf(player).with(1, 0));
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  // Waits for an ordinary fighter to be seen, since before that all of them could be hidden and
  // the check would say nothing about the hero.
  game.stage.waitUntil(() => scene.findRole(1)?.visible === true);
  expect([1, 2, 3].map((actor) => scene.findRole(actor)?.visible)).toEqual([true, false, true]);
});

test('watched once more, an announced hero comes when he came, without a word', () => {
  const { game, scene } = enter();
  const pass = GuaJiDataCenter.instance.curGuajiPass;
  guideTellsOf(pass, GuideConst.GUA_YU, 101, 2);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, pass, { isLineUp: false });
  game.stage.wait(10 * second);
  game.tapOn('跳 过');
  // The campaign has moved on, so the replay shows a pass that is no longer the current one. The
  // hero's late coming must follow the pass of the record.
  expect(GuaJiDataCenter.instance.curGuajiPass).toBeGreaterThan(pass);
  // Set after the first showing, in which the guide was allowed to speak.
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  game.tapOn('回 放');
  const isThere = () => scene.findRole(3)?.visible;
  game.stage.wait(4 * second);
  expect(isThere()).toBe(false);
  // A minute is enough for the replay to reach the hero's moment, although no guide opens it this
  // time.
  game.stage.wait(minute);
  expect(isThere()).toBe(true);
  expect(told).not.toHaveBeenCalledWith(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, GuideConst.GUA_YU);
});

test('a guide has his say also when the fight screen has taken long to load', () => {
  const { game } = enter();
  guideTellsOf(GuaJiDataCenter.instance.curGuajiPass, GuideConst.GUA_YU);
  const onLoaded: Handler[] = [];
  // Holds back the first load only: its handler is kept and run by hand, while later loads go
  // their usual way.
  vi.mocked(BaseDialog.toLoadRes).mockImplementationOnce((_files, handler) => onLoaded.push(handler));
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  game.stage.wait(20 * second);
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  onLoaded[0].run();
  // The guide's moment passed during the 20 seconds of loading, so he has to speak as soon as the
  // screen is ready, without further waiting.
  expect(told).toHaveBeenCalledWith(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, GuideConst.GUA_YU);
});

test('whoever comes back just when a guide should speak hears him', () => {
  const { game } = enter();
  guideTellsOf(GuaJiDataCenter.instance.curGuajiPass, GuideConst.GUA_YU, 101, 1);
  const record = fightOf([
    round([
      [1, [skill(1, [hurt(101, 10, 990)])]],
      [101, [skill(1, [hurt(1, 10, 990)])]],
    ]),
  ]);
  // The record is built by hand, so it must be marked as a campaign fight for the pass and its
  // guide to apply.
  record.match_type = GameConst.MATCH_TYPE_MAIN_BATTLE;
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  // The fight is entered in round 1 with a step already reached, just where the guide is due, so
  // his moment isn't passed on the way but met on arrival.
  const reached = { step: 1, round: 1 };
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record, reached.step, reached.round]);
  game.stage.wait(10 * second);
  expect(told).toHaveBeenCalledWith(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, GuideConst.GUA_YU);
});
