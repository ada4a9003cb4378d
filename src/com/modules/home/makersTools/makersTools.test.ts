import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { ResStatisticsManager } from '#core/lazyLoad/ResStatisticsManager';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { TextInput } from '#engine/ui/TextInput';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { SysController } from '#modules/start/sys/SysController';
import { m_gmcmd_panel_toc } from '#modules/start/sys/sysMessages';
import { useDemoWorld } from '#test/demoGame';
import { BattleEditorDialog2 } from './battleEditor/BattleEditorDialog2.ts';
import { BattleEditorFighterItem, BattleEditorInfoItem } from './battleEditor/rows.ts';
import { CmdDataCenter } from './CmdDataCenter.ts';
import { startHotKeys } from './hotKeys.ts';
import { m_gmcmd_battle_edit_tos, m_gmcmd_do_toc, m_gmcmd_do_tos } from './makersToolsMessages.ts';

const demo = useDemoWorld();
const { OPEN_CMD_DIALOG, OPEN_GM_SHOP_DIALOG, OPEN_TEST_INFO_DIALOG, OPEN_CCT_DIALOG } = ModuleCommand;

/** The server gives the right to the tools. */
function enterAsMaker() {
  const game = demo.enter();
  onTestFinished(() => {
    SysController.instance.isShowCmd = false;
  });
  const sent: string[][] = [];
  game.server.answer(m_gmcmd_do_tos, ({ cmd_name, cmd_param }) => {
    sent.push([cmd_name, cmd_param]);
    return new m_gmcmd_do_toc({ result: '执行成功' });
  });
  game.server.push(new m_gmcmd_panel_toc({ show_panel: true, panel_type: 1002 }));
  game.stage.wait(400);
  return { game, sent };
}

test('nobody opens the tools without the right to them; only the client test is for all', () => {
  const game = demo.enter();
  for (const event of [OPEN_CMD_DIALOG, OPEN_GM_SHOP_DIALOG, OPEN_TEST_INFO_DIALOG]) game.raise(event);
  expect(dialogs.topDialog()).toBeNull();
  game.raise(OPEN_CCT_DIALOG);
  expect([game.texts.includes('客户端测试'), GuideConst.isCmd]).toEqual([true, true]);
  game.closeDialogs();
  expect(GuideConst.isCmd).toBe(false);
});

test('a command goes out with its own parameter, or with the one that was typed', () => {
  const { game, sent } = enterAsMaker();
  const [search, amount] = game.findAll(TextInput) as [TextInput, TextInput];
  search.typed('银币');
  game.tapOn('搜索');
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
  const lines: string[] = [];
  game.server.answer(m_gmcmd_battle_edit_tos, ({ update_list }) => {
    lines.push(...update_list);
    return [];
  });
  game.raise(ModuleCommand.OPEN_BATTLE_EDITOR_DIALOG);
  game.tapOn('看效果');
  const { id } = game.findAll(BattleEditorInfoItem)[0]!;
  const before = effects.get(id)!.delay;
  const delay = game.findAll(BattleEditorInfoItem).find((cell) => cell.nameTxt.text === 'delay')!.valueTxt;
  for (const [typed, stored] of [
    ['450', 450],
    ['-', 450],
    ['', 0],
    ['700', 700],
  ] as const) {
    delay.typed(typed);
    expect(effects.get(id)!.delay).toBe(stored);
  }
  for (let times = 0; times < 2; times++) game.tapOn('提 交');
  expect([lines.length, lines[0]!.split('\t')[3]]).toEqual([1, '700']);
  for (const name of ['恢复原始', '确 认']) game.tapOn(name);
  expect(effects.get(id)!.delay).toBe(before);
});

test('fighters are found by a part of their names, and a wrong one is named', () => {
  const { game } = enterAsMaker();
  game.raise(ModuleCommand.OPEN_BATTLE_EDITOR_DIALOG);
  const [editor] = game.findAll(BattleEditorDialog2);
  game.tap(editor!.enemy2Txt);
  editor!.enemy2Txt.typed('关羽');
  game.stage.wait(100);
  const [first] = game.findAll(BattleEditorFighterItem);
  const label = first!.nameTxt.text;
  game.tap(first!);
  expect([label.includes('关羽'), editor!.enemy2Txt.text, editor!.fighterBox.visible]).toEqual([true, label, false]);
  editor!.enemy2Txt.typed('无名氏');
  game.tapOn('上 阵');
  expect(game.texts).toContain('没有这个武将：无名氏');
});

test('the shop gives any item, as often as the button says', () => {
  const { game, sent } = enterAsMaker();
  game.raise(OPEN_GM_SHOP_DIALOG);
  game.tapOn('获 取');
  for (const button of ['+10', '乘 500']) game.tapOn(button);
  expect(sent).toEqual([['j5_add_item', expect.stringMatching(/^\d+\|5500$/)]]);
});

test('on desktops keys open the tools of the build, unless they are meant for something else', () => {
  const game = demo.enter();
  const { IsDebug, PlatName } = GlobalConfig;
  onTestFinished(() => {
    Object.assign(GlobalConfig, { IsDebug, PlatName });
    startHotKeys();
  });
  const press = (key: string, target: unknown = engine.stage, ctrlKey = false) => {
    engine.stage.event(EventType.KEY_DOWN, { target, keyCode: key.charCodeAt(0), ctrlKey });
    game.stage.wait(400);
    const isOpen = dialogs.topDialog() !== null;
    game.closeDialogs();
    return isOpen;
  };
  const pressAll = () => ['C', 'V'].map((key) => press(key));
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
  expect([press('V'), press('V', dialogs), press('V', engine.stage, true)]).toEqual([true, false, false]);
});

test('the report lists the files that each level of the role has loaded, by name if asked', () => {
  const game = demo.enter();
  const { loadNumLevel_30: files } = ResStatisticsManager;
  files.clear();
  for (const file of ['b.png', 'a.png']) files.add(file);
  const lines = new Map<unknown, unknown>();
  const log = vi.spyOn(console, 'log').mockImplementation((name, content) => lines.set(name, content));
  const table = vi.spyOn(console, 'table').mockImplementation(() => {});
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
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  game.server.answer(m_gmcmd_do_tos, () => new m_gmcmd_do_toc({ result: 'token=abc' }));
  CmdDataCenter.instance.requestGmCmd('add_silver', '5');
  game.stage.wait(400);
  const lines = log.mock.calls.map((values) => values.join(' ')).filter((line) => line.includes('m_gmcmd_do'));
  log.mockRestore();
  game.tapOn('协议开关');
  GlobalConfig.enableLog = enableLog;
  expect(lines).toEqual([expect.stringContaining('"cmd_name":"add_silver"'), expect.stringContaining('token=***')]);
});
