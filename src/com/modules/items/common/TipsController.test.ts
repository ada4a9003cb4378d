/*
 * Drives the controller from outside: a fake server pushes messages, or a hook or event is
 * triggered directly, and the tests read the toasts and alerts that appear among the dialogs.
 * Every test gets a new stage, server and controller. The config tables and the dispatcher's
 * events are reached through shared objects, so rows that a test fills in are dropped again
 * afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ErrorConst } from '#core/constants/ErrorConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { Connection } from '#core/net/Connection';
import { dialogs } from '#engine/ui/dialogs';
import type { RichText } from '#engine/ui/RichText';
import { m_system_error_toc } from '#modules/start/sys/sysMessages';
import { servePictures } from '#test/fakes/fakeContent';
import { FakeServer } from '#test/fakes/fakeServer';
import { useScenes } from '#test/screens/scenes';
import { startStage, type TestStage } from '#test/testStage';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { m_common_error_toc, m_common_tips_toc } from './commonMessages.ts';
import { TipsController } from './TipsController.ts';

let play: TestStage;
let server: FakeServer;

beforeEach(() => {
  play = startStage();
  servePictures();
  useScenes();
  LayerManager.init();
  server = new FakeServer();
  BaseController.init();
  // Has to exist before the server lets the client in: that is how it learns that a server has
  // answered, and without it a question about reconnecting would offer the choice of servers.
  new TipsController();
  server.letIn();
});

afterEach(() => {
  // `alerts()` returns a filtered copy, so closing alerts can't upset the loop.
  for (const alert of alerts()) alert.close();
  play.frame();
  server.close();
  for (const table of [ConfigManager.cfg_item, ConfigManager.cfg_hero_base, ConfigManager.cfg_tips]) forgetRows(table);
});

const alerts = () => dialogs.children.filter((child) => child instanceof AlertDialog) as AlertDialog[];
/**
 * The newest toast's text, or undefined as long as there has been none.
 */
const lastToast = () => (dialogs.getChildByName('toasts')?.children.at(-1)?.children.at(-1) as RichText)?.innerHTML;

test.each([
  ['the server says it itself', 7, '{0}|正在休整', ['关羽'], '关羽|正在休整'],
  ['names stay plain text', 7, '{0}已离开', ["<img src='a.png'/>"], '&#60;img src=&#39;a.png&#39;/&#62;已离开'],
  ['nobody knows the code', 382025, '', [], '错误码:382025'],
  ['some material is missing', ErrorConst.ERR_MATERIAL_NOT_ENOUGH, '', [], '材料数量不足'],
  ['the material has no row', ErrorConst.ERR_MATERIAL_NOT_ENOUGH, '', ['77'], '物品id不存在:77'],
])('a refusal is told: %s', (_case, err_code, err_msg, params, text) => {
  server.push(new m_common_error_toc({ err_code, err_msg, params }));
  expect(lastToast()).toBe(text);
});

test('what is missing leads to where it comes from', () => {
  // The parameter of the refusal is this row's id as a string; the toast takes the name from here.
  fillTable(ConfigManager.cfg_item, [{ type_id: 1001, name: '元宝' }]);
  let opened = 0;
  DispatchManager.addEventListener(ModuleCommand.OPEN_GOODS_PATH_DIALOG, null, () => opened++);
  server.push(new m_common_error_toc({ err_code: ErrorConst.ERR_ATTR_NOT_ENOUGH_MIN, params: ['1001'] }));
  expect([opened, lastToast()]).toEqual([1, '元宝数量不足']);
});

// Parts are split at the bar, and the number after the underscore picks the parameter, counted
// from 1: `string_1|num_2` with 灵石 and 5 gives 灵石×5. An amount of 0 drops its part, as does an
// item without a parameter, while a word that is no known kind stays as text.
test.each([
  ['一战成名', [], '一战成名'],
  ['string_1|num_2', ['灵石', '5'], '灵石×5'],
  // The hero's name takes no number with it: the next part shows it.
  ['hero_1|num_2', ['7', '5'], '关羽×7'],
  ['gold_1|exp_2', ['0', '30'], '30经验'],
  ['获得_x|item_1', [], '获得'],
])('texts of the table are put together: %s', (msg, params, text) => {
  fillTable(ConfigManager.cfg_hero_base, [{ type_id: 7, name: '关羽' }]);
  fillTable(ConfigManager.cfg_tips, [{ id: 3, msg }]);
  server.push(new m_common_tips_toc({ tip_code: 3, params }));
  expect(lastToast()).toBe(text);
});

test('if the first server doesn’t answer, the player may choose another one', () => {
  const goneBack = vi.fn();
  DispatchManager.addEventListener(ModuleCommand.OPEN_LOGIN_DIALOG, null, goneBack);
  // Calls the hook as the connection would, with 30 seconds to count down. It returns the button
  // of the first alert, so an earlier alert has to be gone before the next call.
  const ask = () => {
    hooks.connection.askToReconnect(
      '重新连接？',
      () => {},
      30,
      () => {},
    );
    return alerts()[0].cancelBtn;
  };
  // The controller from the setup has seen the login, so its alert has only the button to confirm.
  expect(ask().visible).toBe(false);
  alerts()[0].close();
  play.frame();
  // A new controller, as at the start of the client: the player hasn't logged in yet.
  new TipsController();
  // The new controller has put its own method into the hook, in place of the first one's, so this
  // alert offers the way back to the servers.
  play.tap(ask());
  expect(goneBack).toHaveBeenCalledOnce();
});

test('an alert without a way out stays above everything, and goes when the connection is back', () => {
  server.push(new m_system_error_toc({ type: 9, err_msg: '停服维护中' }));
  const [maintenance] = alerts();
  expect(maintenance.zOrder).toBe(LayerManager.STAGE_ZORDE_TOPEST);
  // Neither closing all dialogs nor a tap beside the alert may remove it.
  LayerManager.closeAllDialog();
  play.tapAt(360, 40);
  expect([maintenance.destroyed, Connection.instance.canReConnectServer]).toEqual([false, false]);

  // At this moment the controller notes which alerts without buttons are open. The one pushed next
  // comes too late for that list, so the returning connection closes the first and leaves the
  // second.
  DispatchManager.dispatchEvent(ModuleCommand.SOCKET_CLOSED);
  server.push(new m_system_error_toc({ type: 9, err_msg: '一小时后停服' }));
  DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
  expect(alerts().map(({ content }) => content.innerHTML)).toEqual(['一小时后停服']);
});

test('the alert that reconnects stands above everything, once', () => {
  // Without a special type or code, `can_reconnect` alone leads to the question about
  // reconnecting; the second message must not stack another alert on the first.
  for (let i = 0; i < 2; i++) server.push(new m_system_error_toc({ can_reconnect: true, err_msg: '服务器重启' }));
  const [alert, second] = alerts();
  expect([alert.zOrder, second]).toEqual([LayerManager.STAGE_ZORDE_TOPEST, undefined]);
  alert.close();
  // A question about unsaved work may be open at the same time.
  const question = TipsUtil.showDialog(null, '是否保存？', '', null, { staysOpen: true })!;
  Connection.instance.showReconnectDialog('网络异常', true);
  // The question was opened earlier, so the alert that counts down is the last one.
  expect(alerts().at(-1)!.txtCountDown.text).toBe('30秒后自动重连');
  question.close();
  // The connection may come back before the 30 seconds are over.
  DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
  // No loss of the connection was announced here, so the list of outdated alerts is empty: the
  // alert goes because the controller keeps a reference to its open question.
  expect(alerts()).toEqual([]);
});
