/*
 * Plays through the makers' tools in a demo game: who may open them, which commands go out, how an
 * edited effect is stored and sent, and what the shop orders. Tests that need the right start with
 * enterAsMaker, which acts as the server and collects the commands, so that taps can be compared
 * with what was sent.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { dialogs } from '#engine/ui/dialogs';
import { TextInput } from '#engine/ui/TextInput';
import { useDemoWorld } from '#test/demoGame';
import { GuideConst } from '../guide/GuideConst.ts';
import { SysController } from '../sys/SysController.ts';
import { BattleEditorInfoItem } from './battleEditor/rows.ts';
import { m_gmcmd_battle_edit_tos, m_gmcmd_do_toc, m_gmcmd_do_tos, m_gmcmd_panel_toc } from './cmdMessages.ts';

const demo = useDemoWorld();
const { OPEN_CMD_DIALOG, OPEN_GM_SHOP_DIALOG, OPEN_TEST_INFO_DIALOG, OPEN_CCT_DIALOG } = ModuleCommand;

/** The server gives the right to the tools. */
function enterAsMaker() {
  const game = demo.enter();
  // The flag sits on a shared instance; left on, it could give the right to a later test.
  onTestFinished(() => {
    SysController.instance.isShowCmd = false;
  });
  const sent: string[][] = [];
  game.server.answer(m_gmcmd_do_tos, ({ cmd_name, cmd_param }) => {
    sent.push([cmd_name, cmd_param]);
    return new m_gmcmd_do_toc({ result: '执行成功' });
  });
  // Besides giving the right, this brings up the command panel, whose inputs the command test uses
  // without opening anything.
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
  // The order counts: the first input searches, the second holds the amount.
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
  // What is typed, then what the effect holds afterwards: a lone minus is no number yet and leaves
  // 450, while an empty field counts as 0.
  for (const [typed, stored] of [
    ['450', 450],
    ['-', 450],
    ['', 0],
    ['700', 700],
  ] as const) {
    delay.typed(typed);
    expect(effects.get(id)!.delay).toBe(stored);
  }
  // The second tap finds nothing changed, so no further line goes out.
  for (let times = 0; times < 2; times++) game.tapOn('提 交');
  // Index 3 of the row is the delay, here with the value typed last.
  expect([lines.length, lines[0]!.split('\t')[3]]).toEqual([1, '700']);
  for (const name of ['恢复原始', '确 认']) game.tapOn(name);
  expect(effects.get(id)!.delay).toBe(before);
});

test('the shop gives any item, as often as the button says', () => {
  const { game, sent } = enterAsMaker();
  game.raise(OPEN_GM_SHOP_DIALOG);
  game.tapOn('获 取');
  for (const button of ['+10', '乘 500']) game.tapOn(button);
  // The amount starts at 1: 1 + 10 = 11, and 11 times 500 is 5500. The id before the bar is left
  // open, as any item will do.
  expect(sent).toEqual([['j5_add_item', expect.stringMatching(/^\d+\|5500$/)]]);
});
