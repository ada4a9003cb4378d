/*
 * Drives the makers' tools through the demo game as a person would: a test enters, raises a module
 * event to open a dialog, taps labels or types into fields, then checks what the fake server
 * received or what dialogs, caches and storage hold. Tools that need a right are reached through
 * enterAsMaker, the others through a plain demo.enter. GlobalConfig, the config caches and the
 * console are shared, so tests that switch builds, mute the console or add an effect put the
 * former state back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import type { SceneElementMgr } from '#battle/SceneElementMgr';
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { ResStatisticsManager } from '#core/lazyLoad/ResStatisticsManager';
import { UrlConfig } from '#core/UrlConfig';
import { modelFile } from '#demo/art/models/models';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { storage } from '#engine/io/Storage';
import { Armature } from '#engine/skeleton/Armature';
import { dialogs } from '#engine/ui/dialogs';
import { TextInput } from '#engine/ui/TextInput';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { SysController } from '#modules/start/sys/SysController';
import { m_gmcmd_panel_toc } from '#modules/start/sys/sysMessages';
import { useDemoWorld } from '#test/demoGame';
import { arrive, picture, serveContent } from '#test/fakes/fakeContent';
import { modelFile as skeletonFile } from '#ui/animation/modelFile.fixture';
import type { UIList } from '#ui/lists/UIList';
import { Show3D } from '#ui/model3d/Show3D';
import { BattleEditorDataCenter } from './battleEditor/BattleEditorDataCenter.ts';
import { BattleEditorDialog2 } from './battleEditor/BattleEditorDialog2.ts';
import { BattleEditorFighterItem, BattleEditorInfoItem } from './battleEditor/rows.ts';
import { CmdDataCenter } from './CmdDataCenter.ts';
import { CctDialog } from './dialog/CctDialog.ts';
import { GmShopBuyTipDialog } from './dialog/GmShopBuyTipDialog.ts';
import { TestDialog } from './dialog/TestDialog.ts';
import { startHotKeys } from './hotKeys.ts';
import { m_gmcmd_battle_edit_tos, m_gmcmd_do_toc, m_gmcmd_do_tos } from './makersToolsMessages.ts';
import { shelves } from './skeletons/exhibits.ts';
import { SkEditorSingleAniDialog } from './skeletons/SkEditorSingleAniDialog.ts';

const demo = useDemoWorld();
const { OPEN_CMD_DIALOG, OPEN_GM_SHOP_DIALOG, OPEN_TEST_INFO_DIALOG, OPEN_CCT_DIALOG } = ModuleCommand;

/** Enters the game with a right to the tools, which the server gives. */
function enterAsMaker() {
  const game = demo.enter();
  // The singleton outlives the test, so its flag is cleared here, which happens even when an
  // expectation fails.
  onTestFinished(() => {
    SysController.instance.isShowCmd = false;
  });
  // Each entry is the name and the parameter of one command in the order of arrival. Comparing the
  // whole list also catches a command too many.
  const sent: string[][] = [];
  game.server.answer(m_gmcmd_do_tos, ({ cmd_name, cmd_param }) => {
    sent.push([cmd_name, cmd_param]);
    return new m_gmcmd_do_toc({ result: '执行成功' });
  });
  game.server.push(new m_gmcmd_panel_toc({ show_panel: true, panel_type: 1002 }));
  // Gives the push time to take effect. The test of commands then finds its fields without raising
  // an event.
  game.stage.wait(400);
  return { game, sent };
}

test('nobody opens the tools without the right to them; only the client test is for all', () => {
  const game = demo.enter();
  // One check after the loop covers all three events, since a single open dialog is enough to fail
  // it.
  for (const event of [OPEN_CMD_DIALOG, OPEN_GM_SHOP_DIALOG, OPEN_TEST_INFO_DIALOG]) game.raise(event);
  expect(dialogs.topDialog()).toBeNull();
  game.raise(OPEN_CCT_DIALOG);
  expect([game.texts.includes('客户端测试'), GuideConst.isCmd]).toEqual([true, true]);
  game.closeDialogs();
  // quietGame derives isCmd from its set of open tools, so it is false again only when the last of
  // them has reported its closing.
  expect(GuideConst.isCmd).toBe(false);
});

test('a command goes out with its own parameter, or with the one that was typed', () => {
  const { game, sent } = enterAsMaker();
  // The order of the fields counts: the first one filters the commands, the second holds the
  // parameter.
  const [search, amount] = game.findAll(TextInput) as [TextInput, TextInput];
  search.typed('银币');
  game.tapOn('搜索');
  // Nothing is typed as an amount yet, so the command's own 1000000 goes out. After the 7, the
  // same command carries that instead.
  game.tapOn('发送');
  amount.typed('7');
  game.tapOn('发送');
  expect(sent).toEqual([
    ['add_silver', '1000000'],
    ['add_silver', '7'],
  ]);
});

test('a changed skill shows at once, goes to the server once, and can be taken back', () => {
  const { game } = enterAsMaker();
  const { cfg_client_p6_effectCache: effects } = ConfigManager;
  // Gathers the rows of all requests, so a commit that sent the same row again would make two of
  // them.
  const lines: string[] = [];
  game.server.answer(m_gmcmd_battle_edit_tos, ({ update_list }) => {
    lines.push(...update_list);
    return [];
  });
  game.raise(ModuleCommand.OPEN_BATTLE_EDITOR_DIALOG);
  game.tapOn('看效果');
  // The cells on show belong to one effect, and the id of the first leads to the cached row that
  // typing changes.
  const { id } = game.findAll(BattleEditorInfoItem)[0];
  const before = effects.get(id)!.delay;
  const delay = game.findAll(BattleEditorInfoItem).find((cell) => cell.nameTxt.text === 'delay')!.valueTxt;
  // Each pair holds what is typed and what the cache must then contain: a lone minus is no number
  // and leaves the 450, while an empty field counts as 0.
  for (const [typed, stored] of [
    ['450', 450],
    ['-', 450],
    ['', 0],
    ['700', 700],
  ] as const) {
    delay.typed(typed);
    expect(effects.get(id)!.delay).toBe(stored);
  }
  // The second tap finds nothing new to send. The values of a row are joined by tabs, and the
  // fourth is the delay.
  for (let times = 0; times < 2; times++) game.tapOn('提 交');
  expect([lines.length, lines[0].split('\t')[3]]).toEqual([1, '700']);
  // Taking back asks for a confirmation, hence two taps. The delay must then equal the one read
  // before any typing.
  for (const name of ['恢复原始', '确 认']) game.tapOn(name);
  expect(effects.get(id)!.delay).toBe(before);
});

test('fighters are found by a part of their names, and a wrong one is named', () => {
  const { game } = enterAsMaker();
  game.raise(ModuleCommand.OPEN_BATTLE_EDITOR_DIALOG);
  const [editor] = game.findAll(BattleEditorDialog2);
  game.tap(editor.enemy2Txt);
  editor.enemy2Txt.typed('关羽');
  game.stage.wait(100);
  const [first] = game.findAll(BattleEditorFighterItem);
  const label = first.nameTxt.text;
  game.tap(first);
  // A tap on a match writes its whole label into the field and closes the list.
  expect([label.includes('关羽'), editor.enemy2Txt.text, editor.fighterBox.visible]).toEqual([true, label, false]);
  editor.enemy2Txt.typed('无名氏');
  game.tapOn('上 阵');
  expect(game.texts).toContain('没有这个武将：无名氏');
});

test('whoever looks at the effects of a skill comes back to that skill', () => {
  const { game } = enterAsMaker();
  game.raise(ModuleCommand.OPEN_BATTLE_EDITOR_DIALOG);
  const [editor] = game.findAll(BattleEditorDialog2);
  // The list is private, so a cast reaches it, and setting its index takes the place of a tap on a
  // row.
  const { rows } = editor as unknown as { rows: UIList };
  const chosen = () => {
    game.stage.wait(100);
    return editor.lbDesc.text;
  };
  // Skills and effects get different positions, 3 and 2. If both lists shared one remembered
  // index, going back to the skills would land on row 2.
  rows.selectedIndex = 3;
  const skill = chosen();
  game.tapOn('看效果');
  rows.selectedIndex = 2;
  const effect = chosen();
  game.tapOn('看技能');
  expect(chosen()).toBe(skill);
  game.tapOn('看效果');
  expect(chosen()).toBe(effect);
});

test('the shop gives any item, as often as the button says', () => {
  const { game, sent } = enterAsMaker();
  game.raise(OPEN_GM_SHOP_DIALOG);
  game.tapOn('获 取');
  const [count] = game.findAll(GmShopBuyTipDialog).map(({ inputNum }) => inputNum);
  // Emptying the field sets the count back to 1 but leaves the field blank, so the 2 must leave no
  // trace: 1 + 10 is 11, and 11 * 500 is 5500. Had the 2 stayed, 6000 would go out.
  for (const typed of ['', '2', '']) count.typed(typed);
  expect(count.text).toBe('');
  for (const button of ['+10', '乘 500']) game.tapOn(button);
  expect(sent).toEqual([['j5_add_item', expect.stringMatching(/^\d+\|5500$/)]]);
});

test('on desktops keys open the tools of the build, unless they are meant for something else', () => {
  const game = demo.enter();
  const { IsDebug, PlatName } = GlobalConfig;
  // The listener depends on the build, so startHotKeys runs again after the old values are back.
  // It takes the listener off before it decides whether to attach it.
  onTestFinished(() => {
    Object.assign(GlobalConfig, { IsDebug, PlatName });
    startHotKeys();
  });
  // The character code of a capital letter is also its key code, and onKey turns it back into the
  // letter. Dialogs are closed after each press, so that one result can't leak into the next.
  const press = (key: string, target: unknown = engine.stage, ctrlKey = false) => {
    engine.stage.event(EventType.KEY_DOWN, { target, keyCode: key.charCodeAt(0), ctrlKey });
    game.stage.wait(400);
    const isOpen = dialogs.topDialog() !== null;
    game.closeDialogs();
    return isOpen;
  };
  const pressAll = () => ['C', 'V'].map((key) => press(key));
  // C belongs to the keys of debug builds and V to those of certain platforms, so the first two
  // builds open one each. In the third, V is still in the table of its platform, so it is up to
  // startHotKeys to attach no listener.
  for (const [build, opened] of [
    [{ IsDebug: false, PlatName: 'testwx' }, [false, true]],
    [{ IsDebug: true, PlatName: 'other' }, [true, false]],
    [{ IsDebug: false, PlatName: 'debug' }, [false, false]],
  ] as const) {
    Object.assign(GlobalConfig, build);
    startHotKeys();
    expect(pressAll()).toEqual(opened);
  }
  Object.assign(GlobalConfig, { IsDebug: true });
  startHotKeys();
  // V works in this build, so only the target or the Ctrl key can make the difference in the
  // second and third press.
  expect([press('V'), press('V', dialogs), press('V', engine.stage, true)]).toEqual([true, false, false]);
});

test('the report lists the files that each level of the role has loaded, by name if asked', () => {
  const game = demo.enter();
  const { loadNumLevel_30: files } = ResStatisticsManager;
  files.clear();
  // A set keeps the order of insertion. With b.png added first, the two orders of the report
  // differ.
  for (const file of ['b.png', 'a.png']) files.add(file);
  // Keeps the latest content under each heading. The second report overwrites the first, so each
  // is read right after its event.
  const lines = new Map<unknown, unknown>();
  const log = vi.spyOn(console, 'log').mockImplementation((name, content) => lines.set(name, content));
  const table = vi.spyOn(console, 'table').mockImplementation(() => {});
  // The numbers are the values of FileLists: 1 as loaded, 2 by name.
  const listed = [1, 2].map((order) => {
    game.raise(ModuleCommand.TEST_RES, order);
    return lines.get('资源加载统计,30级:');
  });
  for (const spy of [log, table]) spy.mockRestore();
  expect(listed).toEqual([
    ['b.png', 'a.png'],
    ['a.png', 'b.png'],
  ]);
});

test('testers see in any build what goes to the server and comes back, but nothing that opens an account', () => {
  const game = demo.enter();
  const { enableLog } = GlobalConfig;
  game.raise(OPEN_CCT_DIALOG);
  game.tapOn('协议开关');
  // The spy starts once the switch has been tapped, and it swallows the output while recording it.
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  game.server.answer(m_gmcmd_do_tos, () => new m_gmcmd_do_toc({ result: 'token=abc' }));
  CmdDataCenter.instance.requestGmCmd('add_silver', '5');
  game.stage.wait(400);
  // The prefix fits both the request and its answer, so two lines are expected, in that order;
  // other lines are dropped.
  const lines = log.mock.calls.map((values) => values.join(' ')).filter((line) => line.includes('m_gmcmd_do'));
  log.mockRestore();
  game.tapOn('协议开关');
  GlobalConfig.enableLog = enableLog;
  expect(lines).toEqual([expect.stringContaining('"cmd_name":"add_silver"'), expect.stringContaining('token=***')]);
});

test('what the app’s shell should know at its next start stays on the device', () => {
  vi.stubEnv('VITE_TEST_CONTENT_URLS', '使用debug资源 https://debug.test/,使用分支资源 https://branch.test/');
  const game = demo.enter();
  game.raise(OPEN_CCT_DIALOG);
  // Each label names the present state and a tap turns it over, so the second label can be found
  // only if the first tap has worked.
  const marks = ['当前手机状态:不是测试机', '当前手机状态:测试机'].map((label) => {
    game.tapOn(label);
    return storage.getItem('forcetest');
  });
  expect(marks).toEqual(['true', '']);
  // The variable lists two sources, parted by a comma, each with a name and an address. One more
  // entry stands before them, so index 2 is the second address.
  const sources = [2, 0].map((source) => {
    game.findAll(CctDialog)[0].cdnSelectBox.selectedIndex = source;
    game.tapOn('确 定');
    return storage.getItem('cdnurl');
  });
  vi.unstubAllEnvs();
  expect(sources).toEqual(['https://branch.test/', '']);
});

test('a 3D model does what it is told, also once more, and looks as it is set', async () => {
  const game = demo.enter();
  const general = await modelFile('models/Conventional/general');
  serveContent({ 'res/3d/models/Conventional/general.lh': general.buffer as ArrayBuffer });
  game.raise(ModuleCommand.OPEN_TEST_DIALOG);
  // TestDialog awaits loadShows before it asks for the model, so there are two rounds of loading
  // to wait for.
  await arrive(game.stage);
  await arrive(game.stage);
  const [dialog] = game.findAll(TestDialog);
  const [show] = game.findAll(Show3D);
  // The action is read right after the tap and again when it has run out. The second round proves
  // that an action can be repeated without choosing another in between.
  const actions = [1, 2].map(() => {
    game.tapOn('attack1');
    const action = show.actor.currentaction;
    game.stage.wait(1500);
    return [action, show.actor.currentaction];
  });
  expect(actions).toEqual([
    ['attack1', 'idle'],
    ['attack1', 'idle'],
  ]);
  dialog.sizeTxt.typed('3');
  dialog.alphaTxt.typed('0.5');
  game.tap(dialog.grayCheck);
  // The dialog scales by size * 1280 / stage height, so a typed 3 stays 3 on a stage that is 1280
  // high.
  expect([show.actor.scale.x, show.apha, show.gray]).toEqual([3, 0.5, true]);
});

test('a figure plays the action that is chosen by its name, though it has kept only those of fighters', async () => {
  const { game } = enterAsMaker();
  const file = UrlConfig.getSkeletonUrl('1001', ESkeletonType.MODEL_ACTION);
  // With dance between attack and run, run is third in the file but second in a list without
  // dance, so a choice passed on by position would play the wrong action. The picture is served
  // from the skeleton's own folder, as the pattern swaps only what follows the last slash.
  serveContent({
    [file]: skeletonFile({ actions: ['attack', 'dance', 'run', 'stand'], skins: ['default', 'blue'] }),
    [file.replace(/[^/]*$/, 'box.png')]: picture(10, 10),
  });
  game.raise(ModuleCommand.OPEN_SKELETON_EDITOR_SINGLE_ANI_DIALOG, { shelf: shelves[0], name: '1001', label: '' });
  await arrive(game.stage);
  const [{ actionBox, skinBox }] = game.findAll(SkEditorSingleAniDialog) as [SkEditorSingleAniDialog];
  const playing = () => game.findAll(Armature)[0].animationName;
  // These are the selections before any tap, and neither of them comes first in the file.
  expect([actionBox.selectedLabel, skinBox.selectedLabel]).toEqual(['stand', 'blue']);
  for (const action of ['run', 'attack', 'stand']) {
    game.tap(actionBox);
    game.tapOn(action);
    expect([actionBox.selectedLabel, playing()]).toEqual([action, action]);
  }
});

test('skills can be played whatever stands in the fields, and a commit leaves the chosen row', () => {
  const { game } = enterAsMaker();
  game.server.answer(m_gmcmd_battle_edit_tos, () => []);
  game.raise(ModuleCommand.OPEN_BATTLE_EDITOR_DIALOG);
  const [editor] = game.findAll(BattleEditorDialog2);
  // One field is empty and the other names nobody. Neither may keep the fight from being set up,
  // so both places looked up below must hold a fighter.
  editor.enemy2Txt.typed('');
  editor.leftTxt.typed('无名氏');
  game.tapOn('上 阵');
  game.tapOn('隐藏编辑框');
  expect([editor.editBox.visible, editor.windowBox.height > 1000]).toEqual([false, true]);
  game.tapOn('显示编辑框');
  const { stageOfFight } = editor as unknown as { stageOfFight: SceneElementMgr };
  expect([2, 102].map((place) => stageOfFight.findRole(place) !== null)).toEqual([true, true]);
  // With a filter that keeps none of them, none is left to be played.
  editor.filterTxt.typed('nothing');
  expect(editor.lbDesc.text).toBe('');
  const cast = vi.spyOn(stageOfFight.casting, 'play');
  game.tap(editor.playBtn);
  expect(cast).not.toHaveBeenCalled();
  game.tapOn('看效果');
  const { rows } = editor as unknown as { rows: UIList };
  // A commit that filled the list anew and started from the top would lose this position.
  rows.selectedIndex = 2;
  game.tapOn('提 交');
  expect(rows.selectedIndex).toBe(2);
  game.tapOn('新效果');
  const { newEffectId } = BattleEditorDataCenter;
  const effects = ConfigManager.cfg_client_p6_effectCache;
  // An undefined cell would mean that a column of the new row was never filled.
  const effect = effects.get(newEffectId)!;
  expect(Object.values(effect).filter((cell) => cell === undefined)).toEqual([]);
  game.tapOn('新效果');
  // Identity is compared: the second tap must find the effect that is there and not put another in
  // its place.
  expect(effects.get(newEffectId)).toBe(effect);
  // The cache outlives the test, so the added effect is taken out again.
  effects.delete(newEffectId);
});

test('an address of one’s own has no name, so that the usual one can be chosen again', () => {
  const game = demo.enter();
  game.raise(OPEN_CCT_DIALOG);
  const [panel] = game.findAll(CctDialog);
  const usual = panel.editBoxIP.text;
  panel.editBoxIP.typed('10.0.0.1');
  // At -1 no entry is chosen, so picking entry 0 is a change of the index and brings the usual
  // address back.
  expect(panel.ipSelectBox.selectedIndex).toBe(-1);
  panel.ipSelectBox.selectedIndex = 0;
  expect(panel.editBoxIP.text).toBe(usual);
});
