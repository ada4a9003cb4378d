/*
 * Plays guides on a test stage against a fake server and checks which taps reach a button, where
 * hands and words stand, and what the server is told. The setup before each test opens one screen
 * with three buttons. A test fills the guide table, starts a guide by a server message, by
 * setGranchGuideId or by an event, and then mixes taps with waits. Rows must be in the table
 * before their guide starts, and time must pass before a step shows. The table and the role's data
 * outlive a test, so they are emptied around it.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import type { cfg_guide_helper } from '#core/config/tables/guides';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
import { forgetRole } from '#core/perRole';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { EventType } from '#engine/core/EventType';
import type { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { storage } from '#engine/io/Storage';
import { CheckBox } from '#engine/ui/CheckBox';
import { dialogs } from '#engine/ui/dialogs';
import { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { type FakeServer, startWithFakeServer } from '#test/fakes/fakeServer';
import { useScenes } from '#test/screens/scenes';
import { startStage, type TestStage } from '#test/testStage';
import type { CCAnimation } from '#ui/animation/CCAnimation';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { GuidefightDialog } from './dialog/GuidefightDialog.ts';
import { GuideGirlDialog } from './dialog/GuideGirlDialog.ts';
import { GuideConst } from './GuideConst.ts';
import { GuideController } from './GuideController.ts';
import { GuideMgr } from './GuideMgr.ts';
import { GuideTipIns } from './GuideTipIns.ts';
import { m_guide_finish_toc, m_guide_finish_tos, m_guide_mission_toc } from './guideMessages.ts';

const { TYPE_HAND, TYPE_DIALOGUE, TYPE_BLAK, TYPE_FIGHT } = GuideMgr;

/** A screen with three buttons, which notes what is pressed. */
class Camp extends BaseDialog {
  /**
   * Holds the names in the order of the clicks. A tap that a guide swallows adds nothing, so the
   * list tells both what got through and when.
   */
  readonly pressed: string[] = [];

  protected override initData(): void {
    this.size(720, 1280);
  }

  protected override initUI(): void {
    // The buttons start at y 200, 500 and 800, each 100 wide and 60 high at x 100. Tests rely on
    // the gaps: a point at y 380 lies on no button.
    ['drill', 'stable', 'gate'].forEach((name, index) => {
      const button = this.addChild(new Sprite());
      button.name = name;
      button.size(100, 60).pos(100, 200 + index * 300);
      button.on(EventType.CLICK, this, () => this.pressed.push(name));
    });
  }

  /**
   * Looks the button up by its present name at each call, so after two buttons swap names the same
   * argument yields the other one.
   */
  node(name: string): Sprite {
    return this.getChildByName(name)!;
  }
}

/**
 * A step without guide_id and step, which fillGuides adds. Tests spread it to add fields such as
 * skip or is_branch, or to replace ui_name.
 */
const hand = (btn_name: string): Partial<cfg_guide_helper> => ({
  type: TYPE_HAND,
  ui_name: 'Camp',
  btn_name,
  dialogue: '点击此处',
});
const words = (dialogue: string): Partial<cfg_guide_helper> => ({ type: TYPE_DIALOGUE, dialogue });

function fillGuides(guides: Record<number, Partial<cfg_guide_helper>[]>): void {
  // Keys of an object come back as strings, hence Number. The place in the list becomes the step:
  // { 1: [hand('drill'), hand('stable')] } gives guide 1 the steps 0 and 1. Fields of the row come
  // last and would win over both.
  const rows = Object.entries(guides).flatMap(([guide_id, steps]) =>
    steps.map((one, step) => ({ guide_id: Number(guide_id), step, ...one })),
  );
  fillTable(ConfigManager.cfg_guide_helper, rows);
}

let play: TestStage;
let server: FakeServer;
let camp: Camp;

beforeEach(() => {
  play = startStage();
  useScenes();
  LayerManager.init();
  // Resources count as loaded at once, so dialogs open without files. The test about late speakers
  // replaces this and keeps the callbacks back.
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback: Handler) => callback.run());
  // The effect's file would have to be loaded.
  vi.spyOn(EffectUtil, 'ShowEffect').mockImplementation(() => new Sprite() as CCAnimation);
  forgetRole();
  server = startWithFakeServer(GuideController);
  // Neither request gets a reply here, but the server still notes it, which is what told and
  // fights read. A test that needs a reply sets another answer.
  server.answer(m_guide_finish_tos, () => undefined);
  server.answer(m_fight_start_tos, () => undefined);
  GuideMgr.ins.isStartGuide = true;
  camp = new Camp();
  camp.open(false);
  play.frame();
});

afterEach(() => {
  // Destroying a dialog can take it out of the children, so the loop goes over a copy and skips
  // none.
  for (const child of [...dialogs.children]) if (child instanceof BaseDialog) child.destroy();
  forgetRole();
  forgetRows(ConfigManager.cfg_guide_helper);
});

/** The server hands over a guide, and the first step shows. */
function startGuide(guide_id: number): void {
  server.push(new m_guide_mission_toc({ guide_id }));
  // Long enough for the first step to show. Tests that start a branch guide without the server
  // wait the same 700 ms themselves.
  play.wait(700);
}

/**
 * Reduces each report to its kind and guide: [[1, 1], [2, 1]] means that guide 1 was reported done
 * and then skipped.
 */
const told = () => server.sent(m_guide_finish_tos).map(({ op_type, guide_id }) => [op_type, guide_id]);
const fights = () => server.sent(m_fight_start_tos).length;
/**
 * Null when no such dialog is open. The test must therefore check or know that one is there before
 * it reads its fields.
 */
const dialogue = () => dialogs.topDialog((dialog) => dialog instanceof GuideGirlDialog) as GuideGirlDialog | null;

test('only the target can be pressed, which leads to the next one and at last to the next guide', () => {
  fillGuides({ 1: [hand('drill'), hand('stable')], 2: [hand('gate')] });
  startGuide(1);
  // Guide 2 arrives while guide 1 runs. It must neither replace it nor get lost, but start when
  // guide 1 ends.
  server.push(new m_guide_mission_toc({ guide_id: 2 }));
  play.tap(camp.node('gate'));
  play.tap(camp.node('drill'));
  // Impatient clicks reach nothing.
  play.tap(camp.node('drill'));
  // This is already the next target, but its hand hasn't arrived yet, so the tap must be swallowed
  // like the one before.
  play.tap(camp.node('stable'));
  // Of four taps only the one on the target counted. The step has moved on to 1, and nothing is
  // reported, since guide 1 still has a step to go.
  expect([camp.pressed, GuideMgr.ins.curStep, told()]).toEqual([['drill'], 1, []]);

  play.wait(1300);
  expect([GuideMgr.ins.isGuideing, camp.guideTar]).toEqual([true, camp.node('stable')]);
  play.tap(camp.node('stable'));
  // The last step ends guide 1, which is reported once as done, and the waiting guide 2 takes over
  // at once.
  expect([camp.pressed, told(), GuideMgr.ins.curGuideId]).toEqual([['drill', 'stable'], [[1, 1]], 2]);

  play.wait(1300);
  play.tap(camp.node('gate'));
  play.wait(1300);
  expect([GuideMgr.ins.curGuideId, GuideMgr.ins.isGuideing, camp.guideTar]).toEqual([0, false, null]);
  // With no guide left the first button, which was blocked for a while above, must answer again.
  play.tap(camp.node('drill'));
  expect(camp.pressed).toEqual(['drill', 'stable', 'gate', 'drill']);
});

test('a tap in the light around the target, or on the hand, presses the target', () => {
  fillGuides({ 1: [hand('drill'), hand('stable')] });
  startGuide(1);
  // Offsets count from the middle of the button, as 50 and 30 are half of its 100 by 60. So (0,
  // 60) lies 30 below its lower edge, and (0, 150) lies 120 below it.
  const beside = (name: string, x: number, y: number) => camp.node(name).localToGlobal(new Point(50 + x, 30 + y));
  const tap = ({ x, y }: Point) => play.tapAt(x, y);
  tap(beside('drill', 0, 150));
  expect(camp.pressed).toEqual([]);
  // A target that takes no mouse input must not be pressed by way of the light either. The same
  // tap works as soon as the input is back, which shows that only this flag held it up.
  camp.node('drill').mouseEnabled = false;
  tap(beside('drill', 0, 60));
  expect(camp.pressed).toEqual([]);
  camp.node('drill').mouseEnabled = true;
  tap(beside('drill', 0, 60));
  play.wait(1300);
  tap(beside('stable', 40, 60));
  expect([camp.pressed, GuideMgr.ins.curGuideId]).toEqual([['drill', 'stable'], 0]);
});

test('a banner takes the tap as far as it reaches', () => {
  fillGuides({ 1: [hand('drill')] });
  const banner = camp.node('drill').size(660, 250);
  startGuide(1);
  // The middle of the enlarged button is at (330, 125), so this point lies 310 to the right of it.
  // A light of fixed size around the middle would miss it.
  const { x, y } = banner.localToGlobal(new Point(640, 20));
  play.tapAt(x, y);
  expect(camp.pressed).toEqual(['drill']);
});

test('a guide whose end gets lost with the line is over all the same: the server hears of it when the player is back', () => {
  fillGuides({ 1: [hand('drill')], 2: [hand('gate')] });
  startGuide(1);
  // The line is dead, but nobody has noticed yet.
  server.link!.isOpen = false;
  // This ends guide 1 on a connection that is dead, so the report can't arrive now. It is declared
  // with "keeping", unlike the other guide messages, and must reach the server after the return.
  play.tap(camp.node('drill'));
  server.cut();
  play.wait(3000);
  Connection.instance.authSuccess();
  DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
  // A server that hasn't heard of the end hands out the same guide again. It must not start a
  // second time, and the report must have gone out exactly once.
  startGuide(1);
  expect([GuideMgr.ins.curGuideId, told()]).toEqual([0, [[1, 1]]]);
  startGuide(2);
  expect(GuideMgr.ins.curGuideId).toBe(2);
});

test('a skipped guide is reported done first, then skipped', () => {
  // The second step is never shown here: skipping ends the whole guide, not just the step that is
  // on.
  fillGuides({ 1: [{ ...hand('drill'), skip: 1, show_skip_cd: 2 }, hand('stable')] });
  startGuide(1);
  const [tip] = GuideMgr.ins.guideTipList.values();
  // The button stays hidden at first and can be tapped after the 2 seconds that show_skip_cd sets.
  expect(tip.skipBtn.visible).toBe(false);
  play.wait(2000);
  play.tap(tip.skipBtn);
  play.wait(100);
  expect([told(), GuideMgr.ins.isGuideing]).toEqual([
    [
      [1, 1],
      [2, 1],
    ],
    false,
  ]);
});

test('a guide that can be skipped ends when its target hides; others wait for theirs, but hold nobody', () => {
  fillGuides({ 1: [{ ...hand('drill'), skip: 1 }], 2: [hand('stable')] });
  startGuide(1);
  // Hiding the target is enough to end this guide. It is reported with 1 and then with 3, where a
  // tap on the skip button would give 2.
  camp.node('drill').visible = false;
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  play.wait(2200);
  expect(told()).toEqual([
    [1, 1],
    [3, 1],
  ]);

  // Some buttons come after a reveal.
  camp.node('stable').visible = false;
  startGuide(2);
  play.wait(5000);
  camp.node('stable').visible = true;
  play.wait(100);
  const [tip] = GuideMgr.ins.guideTipList.values();
  // Five seconds without a target have brought no further report, and the hand has come within 100
  // ms of the button's return.
  expect([told().length, tip.body.visible]).toEqual([2, true]);
  // A player who taps in vain gets the skip button, though the row doesn't ask for one. The taps
  // themselves still don't reach the gate.
  for (let click = 0; click < 3; click++) play.tap(camp.node('gate'));
  expect([tip.skipBtn.visible, camp.pressed]).toEqual([true, []]);
});

test('a branch guide that can have been read gives way to a click elsewhere, and to the guides of the server', () => {
  const branch = { ...hand('drill'), is_branch: 1 };
  fillGuides({ 1: [hand('gate')], 5: [branch], 6: [branch] });
  expect(GuideMgr.ins.setGranchGuideId(5)).toBe(true);
  // One branch guide runs at a time: a second one is refused and not queued, and the return value
  // tells the caller so.
  expect(GuideMgr.ins.setGranchGuideId(6)).toBe(false);
  play.wait(700);
  // Icons let nobody else hear of presses.
  camp.node('stable').on(EventType.MOUSE_DOWN, null, (event: StageEvent) => event.stopPropagation());
  // The taps fall about 700, 1400 and 3400 ms after the start. The first two come too early for
  // the words to have been read, so guide 5 stays; the third ends it. All three still press the
  // button.
  const running = [700, 2000].map((ms) => {
    play.tap(camp.node('stable'));
    play.wait(ms);
    return GuideMgr.ins.curGuideId;
  });
  play.tap(camp.node('stable'));
  play.wait(100);
  expect([camp.pressed, ...running, GuideMgr.ins.curGuideId]).toEqual([['stable', 'stable', 'stable'], 5, 5, 0]);

  GuideMgr.ins.setGranchGuideId(6);
  play.wait(700);
  // The guide of the server doesn't wait for the branch guide 6, but takes its place.
  startGuide(1);
  expect([GuideMgr.ins.curGuideId, camp.guideTar]).toEqual([1, camp.node('gate')]);
});

test('words that come and go by themselves keep nobody from what they are about, nor from anything else', () => {
  // A time in show_skip_cd without skip makes a step that passes by itself after that many
  // seconds.
  fillGuides({ 5: [{ ...hand('drill'), show_skip_cd: 3, is_branch: 1 }] });
  GuideMgr.ins.setGranchGuideId(5);
  play.wait(700);
  // Both presses get through and neither ends the step, not even the one on its own target.
  for (const button of ['drill', 'stable']) play.tap(camp.node(button));
  expect(GuideMgr.ins.curGuideId).toBe(5);
  play.wait(2400);
  // By now 3100 ms have passed since the start, more than the 3 seconds of the step, so the guide
  // is over.
  play.tap(camp.node('drill'));
  expect([GuideMgr.ins.curGuideId, camp.pressed]).toEqual([0, ['drill', 'stable', 'drill']]);
});

test('whoever has followed a hint can press the next button at once', () => {
  fillGuides({ 5: [{ ...hand('drill'), is_branch: 1 }] });
  GuideMgr.ins.setGranchGuideId(5);
  play.wait(700);
  // The second tap on the same button is swallowed as a double click, while the tap on another
  // button right after it gets through. A block on the whole screen would lose that one too.
  for (const button of ['drill', 'drill', 'stable']) play.tap(camp.node(button));
  expect(camp.pressed).toEqual(['drill', 'stable']);
});

test('a finger that taps on while the hand goes to its next place ends no branch guide', () => {
  const branch = (place: string) => ({ ...hand(place), is_branch: 1 });
  fillGuides({ 5: [branch('gate'), branch('drill')] });
  GuideMgr.ins.setGranchGuideId(5);
  play.wait(700);
  play.tap(camp.node('gate'));
  play.wait(300);
  // The gate is no longer the target 300 ms after its press, so this counts as a tap elsewhere. It
  // must not end the guide, as the hand is still on its way to the next button.
  play.tap(camp.node('gate'));
  play.wait(700);
  expect([GuideMgr.ins.curGuideId, camp.guideTar]).toEqual([5, camp.node('drill')]);
});

// After 100 ms the hint is too new to be ended by a click elsewhere; after 3000 ms such a click
// would end it. In both cases the opened page must win.
test.each([100, 3000])(
  'a hint at the way to a page leads on there by whatever way the page opens (after %i ms)',
  (ms) => {
    const branch = (place: string) => ({ ...hand(place), is_branch: 1 });
    fillGuides({ 5: [branch('gate'), branch('drill')] });
    camp.node('drill').visible = false;
    GuideMgr.ins.setGranchGuideId(5);
    play.wait(700 + ms);
    // The player doesn't press the gate that the hand points at. The page opens all the same 200
    // ms later, which making the next target visible stands for.
    play.tap(camp.node('stable'));
    play.wait(200);
    camp.node('drill').visible = true;
    play.wait(1500);
    expect([GuideMgr.ins.curGuideId, camp.guideTar]).toEqual([5, camp.node('drill')]);
  },
);

test('a guide that may not show yet ties the player to nothing, and comes when it may', () => {
  GlobalConfig.showRecharge = false;
  // The flag is static and would carry over into other tests, so it is put back even when an
  // expectation fails.
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  const { tower_guide_id: tower, arenaId: arena } = GuideConst;
  fillGuides({ [tower]: [hand('drill')], [arena]: [hand('stable')], 1: [hand('gate')] });
  for (const guide of [tower, arena]) startGuide(guide);
  // Both guides have been handed over, yet neither has a target or counts as running, so the
  // player is free.
  expect([GuideConst.isTowerGuide, camp.guideTar]).toEqual([false, null]);
  GlobalConfig.checkRechargeShowStatus();
  DispatchManager.dispatchEvent(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
  play.wait(700);
  // The two come in the order in which they were handed over, so the tower guide is first.
  expect([GuideConst.isTowerGuide, camp.guideTar]).toEqual([true, camp.node('drill')]);
});

test('a guide that may not show keeps none waiting that does', () => {
  GlobalConfig.showRecharge = false;
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  fillGuides({ [GuideConst.tower_guide_id]: [hand('drill')], 1: [hand('gate')] });
  // The first guide is held back. Guide 1, handed over after it, must start at once and not queue
  // behind it.
  for (const guide of [GuideConst.tower_guide_id, 1]) startGuide(guide);
  expect(camp.guideTar).toBe(camp.node('gate'));
});

test('where a list has filled its cards anew, one hand points at the one that is meant', () => {
  fillGuides({ 1: [hand('drill')] });
  startGuide(1);
  const former = camp.node('drill');
  const meant = camp.node('stable');
  // The buttons stay where they are and only swap names, as when a list reuses its cards for other
  // entries. The guide must follow the name and not the object that it found first.
  [former.name, meant.name] = [meant.name, former.name];
  DispatchManager.dispatchEvent(ModuleCommand.GUIDE_CHECK);
  play.wait(700);
  // Comparing all the keys also shows that the hand at the former button is gone.
  expect([...GuideMgr.ins.guideTipList.keys()]).toEqual([meant]);
});

test('a hero whom the guide wants to be dragged can be taken also in high windows, where the line-up stands at the top', () => {
  camp.name = 'LineUpDialog';
  const hero = camp.addChild(new Sprite());
  hero.name = 'LineUpHeroItem4';
  hero.size(100, 100).pos(210, 120);
  play.stage.size(720, 1560);
  DispatchManager.dispatchEvent(ModuleCommand.DEVICE_WH_CHANGE);
  // Puts the panel at the top edge of the high window, so that the hero lies at y 120 of the
  // stage.
  camp.y = 0;
  fillGuides({ 1: [{ ...hand(hero.name), ui_name: camp.name }] });
  startGuide(1);
  const take = vi.fn();
  // A drag begins with the press, so it is the press that must arrive; a click alone wouldn't do.
  hero.on(EventType.MOUSE_DOWN, null, take);
  play.tap(hero);
  expect(take).toHaveBeenCalled();
});

test('a step finds its target also where the screen lays it out in boxes that the step doesn’t name', () => {
  const row = camp.addChild(new Sprite());
  row.name = 'footBox';
  const button = row.addChild(new Sprite());
  // The name holds a "_", which also joins the parts of a path. In findTarget no child is called
  // "wear", so the whole path is tried inside the visible boxes, which leads to this button.
  button.name = 'wear_all';
  button.size(100, 60);
  // The row is hidden, as the pages behind other tabs are.
  row.visible = false;
  fillGuides({ 1: [hand('wear_all')] });
  startGuide(1);
  // Boxes that the path doesn't name are searched only while they are visible. Otherwise a hand
  // could point at something on a page that isn't shown.
  expect(camp.guideTar).toBeNull();
  row.visible = true;
  DispatchManager.dispatchEvent(ModuleCommand.GUIDE_CHECK);
  play.wait(100);
  expect(camp.guideTar).toBe(button);
});

test('a hand points at the box of a tick, not at the words beside it', () => {
  const tick = camp.addChild(new CheckBox());
  tick.name = 'tick';
  tick.size(180, 40).pos(100, 700);
  fillGuides({ 1: [hand('tick')] });
  startGuide(1);
  const { body } = dialogs.children.find((child) => child instanceof GuideTipIns)!;
  // The tick box is the 40 by 40 square at the left end, whose middle is 20 right of and below
  // (100, 700). The middle of the whole control would be at x 190.
  expect([body.x, body.y]).toEqual([120, 720]);
});

test.each([-500, 1100])('words go along with a hand that points beside the middle of a wide window (%i)', (x) => {
  fillGuides({ 1: [hand('drill')] });
  // Both places lie outside the 720 of the screen, one on each side, but inside the window of
  // 2400.
  camp.node('drill').x = x;
  engine.stage.size(2400, 1280);
  startGuide(1);
  const { words, body } = dialogs.children.find((child) => child instanceof GuideTipIns)!;
  // The hand must lie between the left and the right edge of the words, so they can't stay behind
  // in the middle.
  expect(words.x).toBeLessThan(body.x);
  expect(words.x + words.width).toBeGreaterThan(body.x);
});

test.each([
  { name: 'point at the target', y: 200, isPointing: true },
  { name: 'that make way for another button don’t point at it', y: 660, isPointing: false },
])('words $name', ({ y, isPointing }) => {
  fillGuides({ 1: [hand('gate')] });
  camp.node('drill').y = y;
  startGuide(1);
  const { words } = dialogs.children.find((child) => child instanceof GuideTipIns)!;
  expect(words.dic1.visible).toBe(isPointing);
});

test('a ring marks what the player is to look at, unless that is a whole list', () => {
  const drill = camp.node('drill');
  const rings = [100, 700].map((size) => {
    drill.size(size, size);
    // Such a step passes by itself after 3 seconds. The wait of 5 seconds below lets the first
    // round end before the second starts the same guide.
    fillGuides({ 1: [{ ...hand('drill'), skip: 0, show_skip_cd: 3 }] });
    startGuide(1);
    const shown = vi.mocked(EffectUtil.ShowEffect).mock.calls.length;
    // Without this the second round would count the ring of the first one too.
    vi.mocked(EffectUtil.ShowEffect).mockClear();
    play.wait(5000);
    return shown;
  });
  expect(rings).toEqual([1, 0]);
});

test('a hand goes and comes with what is scrolled', () => {
  fillGuides({ 5: [{ ...hand('drill'), is_branch: 1 }] });
  GuideMgr.ins.setGranchGuideId(5);
  play.wait(1300);
  const tip = dialogs.children.find((child) => child instanceof GuideTipIns)!;
  // The button covers y 200 to 260. A view that starts at 400 cuts it off, while views from 0 and
  // from 100 contain it.
  const shown = [0, 400, 100].map((y) => {
    camp.scrollRect = new Rectangle(0, y, 720, 1280);
    play.frame();
    return tip.body.visible;
  });
  expect(shown).toEqual([true, false, true]);
});

test('a failure guide comes once a day', () => {
  fillGuides({ [GuideConst._failureID1]: [{ ...hand('drill'), is_branch: 1 }] });
  const offered = [1, 2].map(() => {
    const hasStarted = GuideMgr.ins.setGranchGuideId(GuideConst._failureID1);
    // Ends the guide, so that the second refusal comes from the note of the day and not from a
    // guide that still runs.
    GuideMgr.ins.clear();
    return hasStarted;
  });
  // The note lies in the storage, which clear doesn't touch. It is removed before the expectation,
  // so that it goes even if that fails.
  storage.removeItem(LocalStorageUtil.getUserKey(String(GuideConst._failureID1), 1));
  expect(offered).toEqual([true, false]);
});

test('a dialogue goes from line to line, starts its fight once and ends in a hand', () => {
  const steps = [{ type: TYPE_BLAK, dialogue: '建安五年' }, words('一'), { type: TYPE_FIGHT, param: '7' }, words('二')];
  fillGuides({ 1: [...steps, hand('drill')] });
  startGuide(1);
  const seen = () => {
    const { blackHtml, descHtml, boby } = dialogue()!;
    // Reads the text of whichever part is showing: the black screen while the body is hidden, else
    // the spoken line.
    return [boby.visible ? descHtml.innerHTML : blackHtml.innerHTML, GuideMgr.ins.curStep, fights()];
  };
  const shown = [seen()];
  for (let click = 0; click < 2; click++) {
    play.tapAt(360, 300);
    play.wait(400);
    shown.push(seen());
  }
  // The second tap goes from step 1 to step 3, because the fight at step 2 shows no words: it is
  // sent and passed over. The count of 1 proves that it was sent once.
  expect(shown).toEqual([
    ['建安五年', 0, 0],
    ['一', 1, 0],
    ['二', 3, 1],
  ]);
  play.tapAt(360, 300);
  play.wait(700);
  // The hand belongs to the same guide, so nothing is reported until it has been followed.
  expect([dialogue(), camp.guideTar, told()]).toEqual([null, camp.node('drill'), []]);
});

test('a dialogue whose speakers are still on their way lies over nothing that has come meanwhile', () => {
  const loaded: Handler[] = [];
  vi.mocked(BaseDialog.toLoadRes).mockImplementation((_res, callback) => loaded.push(callback));
  const arrive = () => {
    // splice empties the list first. A callback that asks for more resources thus adds to the next
    // arrival and not to this one.
    for (const callback of loaded.splice(0)) callback.run();
    play.wait(100);
  };
  fillGuides({ 1: [{ ...words('一'), pic: 'herald' }] });
  startGuide(1);
  // Another dialog covers the guide before the speakers have loaded. When they arrive, the
  // dialogue must not open on top of it.
  DispatchManager.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [true, 'CommonRewardDialog']);
  play.wait(100);
  arrive();
  expect(dialogue()).toBeNull();
  DispatchManager.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [false, 'CommonRewardDialog']);
  play.wait(100);
  arrive();
  expect([dialogue()!.descHtml.innerHTML, told()]).toEqual(['一', []]);
});

test('what is said before a fight is said once, however often that is tried', () => {
  fillGuides({ 7: [words('别踩灭了烟。')] });
  // The reply lists the guide as finished. That is how the client learns that the words have been
  // said.
  server.answer(m_guide_finish_tos, ({ op_type, guide_id }) => {
    return new m_guide_finish_toc({ op_type, guide_id, finish_missions: [guide_id] });
  });
  const goesOn = vi.fn();
  DispatchManager.addEventListener(ModuleCommand.FIGHT_PAUSE, {}, goesOn);
  const isSaid = [1, 2].map(() => {
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, 7);
    play.wait(500);
    const isOpen = dialogs.topDialog((dialog) => dialog instanceof GuidefightDialog) !== null;
    if (isOpen) play.tapAt(360, 300);
    play.wait(500);
    return isOpen;
  });
  // The second try opens nothing, yet it still lets the fight go on. A fight that waited for words
  // already said would stand still.
  expect([isSaid, goesOn.mock.calls]).toEqual([
    [true, false],
    [[false], [false]],
  ]);
});

test('words during a fight wait for the player, and the fight for them', () => {
  fillGuides({ 7: [words('别踩灭了烟。'), words('死人要认路的。')] });
  const goesOn = vi.fn();
  DispatchManager.addEventListener(ModuleCommand.FIGHT_PAUSE, {}, goesOn);
  const talk = () => dialogs.topDialog((dialog) => dialog instanceof GuidefightDialog) as GuidefightDialog | null;
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, 7);
  // Twenty seconds change neither the line nor the pause: only a tap leads on.
  play.wait(20_000);
  expect([talk()!.descHtml.innerHTML, goesOn.mock.calls]).toEqual(['别踩灭了烟。', []]);
  for (const _line of [1, 2]) {
    play.tap(talk()!);
    play.wait(1000);
  }
  // The fight goes on after the last line and is told so once, not after each line.
  expect([talk(), goesOn.mock.calls]).toEqual([null, [[false]]]);
});

test('nobody speaks any more whose fight was skipped before he could be seen', () => {
  fillGuides({ 7: [words('上回那杯酒，凉了没有？')] });
  // A real map object with the flag set on it stands in for a fight that is over before the words
  // open.
  LayerManager.currentMap = Object.assign(new SceneBaseMap(), { isOver: true });
  onTestFinished(() => {
    LayerManager.currentMap = null;
  });
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, 7);
  play.wait(1000);
  expect(dialogs.topDialog((dialog) => dialog instanceof GuidefightDialog)).toBeNull();
});

test('leaving a dialogue passes over its fights and ends the guide as skipped', () => {
  fillGuides({ 1: [words('一'), { type: TYPE_FIGHT, param: '7' }, words('二')], 2: [hand('gate')] });
  startGuide(1);
  server.push(new m_guide_mission_toc({ guide_id: 2 }));
  DispatchManager.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [true, 'FightDialog']);
  play.wait(100);
  // Hiding a dialogue doesn't end its guide: the step stays at 0, and the dialogue comes back when
  // the fight's window is gone.
  expect([dialogue(), GuideMgr.ins.curStep]).toEqual([null, 0]);
  DispatchManager.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [false, 'FightDialog']);
  play.wait(700);
  dialogue()!.closeBtn.visible = true;
  play.tap(dialogue()!.closeBtn);
  // Closing reports the guide as skipped only, without the 1 that comes first when a hand is
  // skipped. The fight of step 1 is never sent.
  expect([dialogue(), fights(), told()]).toEqual([null, 0, [[2, 1]]]);
  // The server's next guide has waited for it.
  play.wait(700);
  expect(camp.guideTar).toBe(camp.node('gate'));
});
