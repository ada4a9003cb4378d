import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { bagOf } from '#demo/world/items/items';
import { Point } from '#engine/geom/Point';
import { TextInput } from '#engine/ui/TextInput';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { LetterDetailDialog } from './dialog/LetterDetailDialog.ts';
import { LetterDialog } from './dialog/LetterDialog.ts';
import { LetterDataCenter } from './LetterDataCenter.ts';
import {
  m_letter_get_toc,
  m_letter_open_toc,
  m_letter_operate_toc,
  m_letter_operate_tos,
  m_letter_send_toc,
  p_letter_info,
  p_letter_simp,
} from './letterMessages.ts';
import { LetterItem } from './view/LetterItem.ts';

const { TAB_DEFAULT, TAB_WAR, OP_TYPE_READ_ALL, OP_TYPE_ACCEPT_GOODS, OP_TYPE_DEL } = LetterDataCenter;
const unread = 1;
const opened = 2;
const taken = 3;

const demo = useDemoWorld();

type Game = ReturnType<typeof demo.enter>;

const short = (id: number, state: number, has_goods = false, page = TAB_DEFAULT) =>
  new p_letter_simp({ id, state, has_goods, page, send_time: 1000 + id, title: `第${id}封` });

/** What the client has asked of letters so far: operation and ids. */
const operations = ({ server }: Game) =>
  server.sent(m_letter_operate_tos).map(({ op_type, letters: ids }) => [op_type, ids]);

const isRed = (page: number) => RedPointMgr.ins.getRedNum(PanelEventConstants.LETTER, page) > 0;

test('what comes with a letter reaches the bag, and then the letter can go', () => {
  const game = demo.enter();
  const countOfWine = () => bagOf(game.player).goods.find(({ name }) => name === '杜康酒')!.num;
  const before = countOfWine();
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG);
  game.tapOn('恭迎主公归来');
  game.tapOn('领 取');
  expect(countOfWine()).toBe(before + 10);
  // A tap beside the rewards closes them.
  game.stage.wait(2000);
  game.stage.tapAt(360, 1200);
  game.stage.wait(400);
  game.tapOn('删 除');
  expect(game.texts).not.toContain('恭迎主公归来');
  expect(game.texts).toContain('删除成功');
});

test('the role’s new power rolls over no letter, also if that opens meanwhile', () => {
  const game = demo.enter();
  const isRolling = () => game.findAll(FlyFightingChangeDialog).length > 0;
  game.raise(ModuleCommand.OPEN_LETTER_DETAIL_DIALOG, new p_letter_info({ id: 1, title: '捷报' }));
  FlyTexts.showFlyPower(1000, 2000);
  expect(isRolling()).toBe(false);
  game.closeDialogs();
  FlyTexts.showFlyPower(1000, 2000);
  expect(isRolling()).toBe(true);
  game.raise(ModuleCommand.OPEN_LETTER_DETAIL_DIALOG, new p_letter_info({ id: 1, title: '捷报' }));
  game.stage.wait(100);
  expect(isRolling()).toBe(false);
});

test('taps that go on after the rewards have gone don’t delete the letter', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG);
  game.tapOn('恭迎主公归来');
  const [letter] = game.findAll(LetterDetailDialog);
  const { x, y } = letter.btnGet.localToGlobal(new Point(50, 20));
  game.tap(letter.btnGet);
  game.stage.wait(4000);
  for (let tap = 0; tap < 3; tap++) {
    game.stage.tapAt(x, y);
    game.stage.wait(700);
  }
  expect(operations(game)).toEqual([[OP_TYPE_ACCEPT_GOODS, [expect.any(Number)]]]);
});

test('taking everything once more says that nothing is left', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG);
  const [mailbox] = game.findAll(LetterDialog);
  game.tap(mailbox.btnGet);
  expect(game.texts).not.toContain('没有可领取的附件');
  game.stage.wait(3000);
  game.stage.tapAt(360, 1200);
  game.stage.wait(3000);
  game.tap(mailbox.btnGet);
  expect(game.texts).toContain('没有可领取的附件');
});

test('a letter stays shut when the player has closed the mailbox before it comes', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG);
  game.server.delayMs = 900;
  game.tapOn('恭迎主公归来');
  game.tap(game.findAll(LetterDialog)[0].topIns.closeBtn);
  game.stage.wait(2000);
  expect(game.findAll(LetterDetailDialog)).toEqual([]);
});

test('of two letters that are tapped before the first one comes, the second shows', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG);
  const [, first, second] = game.findAll(LetterItem);
  const subject = second.titleTxt.text;
  game.server.delayMs = 700;
  game.tap(first);
  game.tap(second);
  game.stage.wait(3000);
  expect(game.findAll(LetterDetailDialog).map(({ subjectTxt }) => subjectTxt.text)).toEqual([subject]);
});

test.each([
  { has_goods: false, afterwards: opened },
  { has_goods: true, afterwards: unread },
])('a letter that the server opens by itself waits until the player is free (with goods: $has_goods)', (one) => {
  const game = demo.enter();
  const stateOfFirst = () => LetterDataCenter.instance.allLettersMap.get(1)?.state;
  game.server.push(new m_letter_get_toc({ letters: [short(1, unread, one.has_goods)] }));
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  game.stage.wait(20_000);
  game.server.push(new m_letter_open_toc({ letter_id: 1, info: new p_letter_info({ id: 1, title: '欢迎' }) }));
  expect(game.texts).not.toContain('欢迎');
  expect(stateOfFirst()).toBe(unread);
  game.closeDialogs();
  game.stage.wait(1000);
  expect(game.texts).toContain('欢迎');
  // A letter that still has goods to take counts as unread.
  expect(stateOfFirst()).toBe(one.afterwards);
});

test('a letter whose goods came while the line was cut offers them no more', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG);
  game.tapOn('恭迎主公归来');
  game.server.delayMs = 1000;
  game.tapOn('领 取');
  game.server.loseAnswers();
  game.server.delayMs = 0;
  // The client asks for the letters after each reconnection.
  LetterDataCenter.instance.letter_get_tos();
  game.stage.wait(500);
  expect(game.texts).toContain('删 除');
  expect(game.texts).not.toContain('领 取');
});

test('the buttons for the whole page keep unread letters and goods, and touch only letters that need it', () => {
  const game = demo.enter();
  const pageOf = [short(1, unread), short(2, unread), short(3, taken, true), short(4, opened, true), short(5, opened)];
  game.server.push(new m_letter_get_toc({ letters: [...pageOf, short(6, unread, true, TAB_WAR)] }));
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG, { child_id: TAB_DEFAULT, force: true });
  expect(game.texts).toContain('未读邮件：2');
  game.tapOn('删除已读');
  game.tapOn('一键已读');
  expect(operations(game)).toEqual([
    [OP_TYPE_DEL, [5, 3]],
    [OP_TYPE_READ_ALL, [4, 2, 1]],
    [OP_TYPE_ACCEPT_GOODS, [4]],
  ]);
  expect([isRed(TAB_DEFAULT), isRed(TAB_WAR)]).toEqual([false, true]);
});

test('the mailbox opens on a page with unread letters, unless `force` names another', () => {
  const game = demo.enter();
  game.server.push(new m_letter_get_toc({ letters: [short(1, opened), short(2, unread, false, TAB_WAR)] }));
  game.stage.wait(100);
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG, { child_id: TAB_DEFAULT });
  expect(game.texts).toContain('第2封');
  game.raise(ModuleCommand.CLOSE_LETTER_ALL_DIALOG);
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG, { child_id: TAB_DEFAULT, force: true });
  expect(game.texts).toContain('第1封');
});

test('a mailbox that is nearly full warns with each new letter, and leads to its page', () => {
  const game = demo.enter();
  const many = Array.from({ length: LetterDataCenter.instance.letter_max_num - 1 }, (_, id) => short(id + 1, opened));
  game.server.push(new m_letter_get_toc({ letters: [...many, short(99, unread, false, TAB_WAR)] }));
  expect(game.texts.join()).not.toContain('邮件快满了');
  // The warning waits while the player writes in the chat.
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
  game.server.push(new m_letter_send_toc({ letter: short(100, opened) }));
  game.stage.wait(1000);
  expect(game.texts.join()).not.toContain('邮件快满了');
  game.raise(ModuleCommand.CLOSE_CHAT_DIALOG);
  game.stage.wait(1000);
  expect(game.texts.join()).toContain('邮件快满了');
  game.server.push(new m_letter_send_toc({ letter: short(101, opened) }));
  expect(game.findAll(AlertDialog)).toHaveLength(1);
  game.tapOn('确 认');
  expect(game.texts).toContain('第100封');
});

test('no warning comes if the player has made room in his mailbox before', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
  const { letter_max_num: length } = LetterDataCenter.instance;
  game.server.push(new m_letter_get_toc({ letters: Array.from({ length }, (_, id) => short(id + 1, opened)) }));
  game.server.push(new m_letter_operate_toc({ op_type: OP_TYPE_DEL, letters: [1] }));
  game.raise(ModuleCommand.CLOSE_CHAT_DIALOG);
  game.stage.wait(1000);
  expect(game.texts.join()).not.toContain('邮件快满了');
});

test.each([
  [2 * 86_400 + 5 * 3600, '有效期2天5时'],
  [2 * 86_400, '有效期2天'],
  [2400, '有效期1小时'],
  [-1, '已过期'],
])('a letter that ends in %i seconds says "%s"', (seconds, text) => {
  const game = demo.enter();
  const info = new p_letter_info({ id: 77, out_time: DataCenter.serverTimeSeconds + seconds, title: '不在信箱里' });
  game.server.push(new m_letter_open_toc({ letter_id: 77, info }));
  game.stage.wait(100);
  expect(game.texts).toEqual(expect.arrayContaining([text, '不在信箱里', '删 除']));
});

test('leaders of a legion send war orders to all its members', () => {
  const game = demo.enter();
  const { familyInfo } = FamilyDataCenter.instance;
  FamilyDataCenter.instance.familyInfo = null;
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG);
  for (const name of ['军令', '发布军令']) game.tapOn(name);
  expect(game.texts).toContain('团长和副团长才能发布军令');

  FamilyDataCenter.instance.familyInfo = familyInfo;
  for (const name of ['发布军令', '发 送']) game.tapOn(name);
  expect(game.texts).toContain('请输入军令标题');
  const [title, content] = game.findAll(TextInput);
  title.typed('今夜攻打虎牢关，诸位务必准时到场不得有误违者军法处置');
  content.typed('<b>不得有误</b>');
  game.tapOn('发 送');
  game.tapOn('今夜攻打虎牢关，诸位务必准时到场不得有误');
  expect(game.texts.join()).toContain(HtmlUtil.escape('<b>不得有误</b>'));
});

test('a letter names its sender with his post, however many lines that takes', () => {
  const game = demo.enter();
  const sender = { sender_role_id: 5, sender_role_name: '苏照雪', other_vals: [FamilyDataCenter.FAMILY_TITLE_ELITE] };
  game.raise(ModuleCommand.OPEN_LETTER_DETAIL_DIALOG, new p_letter_info(sender));
  const [letter] = game.findAll(LetterDetailDialog);
  expect(letter.senderTxt.text).toContain('官职');
  expect(letter.senderTxt.height).toBe(letter.senderTxt.textHeight);
});
