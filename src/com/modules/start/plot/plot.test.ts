/*
 * Plays plots and scripts on a test stage, with taps and waiting times, and checks which lines
 * show, in what order the pop-ups come and which taps reach what lies below. The plot rows are the
 * same for all tests, while those that play scripts fill in their own rows. A plot opens only some
 * time after it is asked for, so the tests wait before they look.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { Handler } from '#engine/core/Handler';
import { Button } from '#engine/ui/Button';
import { dialogs } from '#engine/ui/dialogs';
import { useScenes } from '#test/screens/scenes';
import { startStage, type TestStage } from '#test/testStage';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { PlotController } from './PlotController.ts';
import { PlotDataCenter } from './PlotDataCenter.ts';
import { PlotDialog } from './PlotDialog.ts';
import { ScriptDialog } from './ScriptDialog.ts';
import { ScriptDialogManager } from './ScriptDialogManager.ts';

const war = 1029;
/**
 * What the plot rows have in common. The moment is a text here, as in the table; `checkHasPlot`
 * turns it into a number.
 */
const talk = { sys_id: war, timing: '2', type: 3 };

let play: TestStage;

beforeEach(() => {
  play = startStage();
  useScenes();
  LayerManager.init();
  BaseController.init();
  // Its listeners open the dialogs and report the end of a plot. Without them no event would lead
  // to a dialog.
  new PlotController();
  // Runs the callback at once instead of loading anything, so that dialogs open without their
  // files.
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_res, callback: Handler) => callback.run());
  fillTable(ConfigManager.cfg_plot_dialogue, [
    { ...talk, plot_id: 1, step: 1, dialogue: '一' },
    { ...talk, plot_id: 1, step: 2, dialogue: '二' },
    { ...talk, plot_id: 2, step: 1, dialogue: '三' },
  ]);
});

afterEach(() => {
  // Walks a copy, as destroying a dialog can change the list of children.
  for (const child of [...dialogs.children]) if (child instanceof BaseDialog) child.destroy();
  play.wait(500);
  const { cfg_plot_dialogue, cfg_chapter_script, cfg_chapter_dialog } = ConfigManager;
  // `ConfigManager` outlives a test, so rows left in it would turn up in the next one.
  for (const table of [cfg_plot_dialogue, cfg_chapter_script, cfg_chapter_dialog]) forgetRows(table);
});

const shownPlot = () => dialogs.topDialog((dialog) => dialog instanceof PlotDialog) as PlotDialog | null;
const shownText = () => shownPlot()?.descHtml.innerHTML ?? null;

test('plots of one moment are told one after another', () => {
  const ended: number[] = [];
  const onFinish = new Handler(null, ({ plotId }: { plotId: number }) => ended.push(plotId));
  // The first call marks a plot as opening before any dialog shows, so the second plot already
  // joins the waiting list.
  for (const plotId of [1, 2]) PlotDataCenter.instance.startMissionPlot(plotId, war, 2, null, onFinish);
  // Plot 1 begins at moment 2. Asked for at moment 3, it is neither opened nor queued, so it
  // doesn't play again at the end.
  PlotDataCenter.instance.startMissionPlot(1, war, 3);
  const seen: (string | null)[] = [];
  // Taps 1 and 2 go through the lines of plot 1, and the second ends it. Plot 2 opens 400 ms
  // later, well within the next wait; tap 3 ends it, and the fourth round finds nothing.
  for (let click = 0; click < 4; click++) {
    // Nobody can have read the plot sooner: taps until then are meant for what it covers.
    play.wait(1000);
    seen.push(shownText());
    play.tapAt(360, 300);
  }
  expect([seen, ended]).toEqual([
    ['一', '二', '三', null],
    [1, 2],
  ]);
});

test('the next tap after the last line opens nothing that lay below', () => {
  const below = new Button();
  // The button covers x 400 to 600 and y 1180 to 1260, so the taps at (500, 1210) would hit it if
  // the plot weren't there.
  below.size(200, 80).pos(400, 1180);
  const opened = vi.fn();
  below.on('click', null, opened);
  play.stage.addChildAt(below, 0);
  PlotDataCenter.instance.startMissionPlot(1, war, 2);
  play.wait(1000);
  expect(shownText()).toBe('一');
  const tap = () => {
    play.tapAt(500, 1210);
    play.wait(700);
  };
  // The limit of 5 taps ends the loop even if the plot never closes.
  for (let lines = 0; shownPlot() && lines < 5; lines++) tap();
  // This tap comes 700 ms after the one that closed the plot, and the button mustn't hear it.
  tap();
  expect([shownPlot(), opened.mock.calls.length]).toEqual([null, 0]);
  // With this pause the next tap comes 1200 ms after the last one, and now the button must hear
  // it.
  play.wait(500);
  tap();
  expect(opened).toHaveBeenCalledOnce();
});

test('what waits for a plot shows also when others close it', () => {
  const rewards = vi.fn();
  DispatchManager.addEventListener('REWARD', rewards, rewards);
  PlotDataCenter.instance.startMissionPlot(1, war, 2);
  // Longer than the 400 ms that pass before a plot opens, so its first line shows by now.
  play.wait(500);
  PopUpWindows.setPopUpWindows('REWARD');
  expect([shownText(), rewards.mock.calls.length]).toEqual(['一', 0]);
  // Closes the plot without a tap. Its `onClose` still sends `ON_PLOT_FINISH`, which frees the
  // queue for the reward.
  LayerManager.closeAllDialog();
  expect(rewards).toHaveBeenCalledTimes(1);
  // Ends the reward, which now holds the queue; plot 2 couldn't show before that.
  PopUpWindows.clearPopUpWindows();
  PlotDataCenter.instance.startMissionPlot(2, war, 2);
  play.wait(500);
  expect(shownText()).toBe('三');
});

test('a script ends with a click on its last line', () => {
  fillTable(ConfigManager.cfg_chapter_dialog, [{ script_id: 5, condition_type: 2, condition_param: 12 }]);
  // Step 2 comes first on purpose: the script must still begin with step 1.
  fillTable(ConfigManager.cfg_chapter_script, [
    { script_id: 5, step: 2, position: '2', pic: 'b', dialog: '二' },
    { script_id: 5, step: 1, position: '1', pic: 'a', dialog: '一' },
  ]);
  const onClose = vi.fn();
  const row = ScriptDialogManager.getCfgScriptDialog(2, 12)!;
  const script = ScriptDialogManager.openScriptDialog(row.script_id, new Handler(null, onClose))!;
  play.wait(400);
  play.tapAt(360, 300);
  play.wait(400);
  // The new speaker steps forward, the other one back.
  const figures = [script.roleRight, script.roleLeft].map(({ skin, scaleY }) => [skin, scaleY]);
  // After the tap b speaks on the right at full size, and a listens on the left at 0.8. The
  // heights are compared because the right figure's `scaleX` is negative.
  expect(figures).toEqual([
    ['res/ui/guide/b.png', 1],
    ['res/ui/guide/a.png', 0.8],
  ]);
  // What was said before lies out of sight below the present line.
  const [present, read] = script.box.children.map(({ y }) => y < script.panel.height);
  expect([script.descHtml.innerHTML, present, read]).toEqual(['二', true, false]);
  const heardBelow = vi.fn();
  play.stage.on('click', null, heardBelow);
  play.tapAt(360, 300);
  // Forgets the tap that closed the script, so that only those after it count.
  heardBelow.mockClear();
  // A player who taps quickly doesn't notice at once that the script is over.
  for (const pause of [200, 400]) {
    play.wait(pause);
    play.tapAt(360, 300);
  }
  // The two taps come 200 and 600 ms after the closing one, and just one of them may get through.
  expect(heardBelow).toHaveBeenCalledTimes(1);
  expect([script.destroyed, onClose.mock.calls.length]).toEqual([true, 1]);
  expect(ScriptDialogManager.openScriptDialog(6)).toBe(null);
});

test('whoever goes on speaking from the other side doesn’t face himself', () => {
  fillTable(ConfigManager.cfg_chapter_dialog, [{ script_id: 5 }]);
  const lines = [
    ['1', 'a'],
    ['2', 'b'],
    ['2', 'b'],
    ['1', 'b'],
  ];
  fillTable(
    ConfigManager.cfg_chapter_script,
    lines.map(([position, pic], step) => ({ script_id: 5, step, position, pic, dialog: '一' })),
  );
  const script = ScriptDialogManager.openScriptDialog(5)!;
  const seen = lines.map(() => {
    play.wait(400);
    // Takes the letter before ".png": "res/ui/guide/a.png" gives "a", and an empty skin gives "".
    const figures = [script.roleLeft, script.roleRight].map(({ skin }) => skin?.at(-5) ?? '');
    script.doNext();
    return figures;
  });
  expect(seen).toEqual([
    ['a', ''],
    ['a', 'b'],
    ['a', 'b'],
    ['b', ''],
  ]);
});

test('the story after a victory waits for the pop-ups before it, and holds those that come later', () => {
  fillTable(ConfigManager.cfg_chapter_dialog, [{ script_id: 5, condition_type: 2, condition_param: 12 }]);
  fillTable(ConfigManager.cfg_chapter_script, [{ script_id: 5, step: 1, dialog: '一' }]);
  const isTold = () => dialogs.topDialog((dialog) => dialog instanceof ScriptDialog) !== null;
  const rewards = vi.fn();
  DispatchManager.addEventListener('REWARD', rewards, rewards);
  PopUpWindows.setPopUpWindows('REWARD');
  PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_SCRIPT_DIALOG, 5);
  PopUpWindows.setPopUpWindows('REWARD', null, 0, true);
  // The first reward came at once and holds the queue, so the script and the second reward both
  // wait.
  expect([isTold(), rewards.mock.calls.length]).toEqual([false, 1]);
  PopUpWindows.clearPopUpWindows();
  play.wait(400);
  expect([isTold(), rewards.mock.calls.length]).toEqual([true, 1]);
  // The script has a single line, so one tap ends it, and its `onClose` brings the second reward.
  play.tapAt(360, 300);
  expect([isTold(), rewards.mock.calls.length]).toEqual([false, 2]);
  PopUpWindows.clearPopUpWindows();
});
