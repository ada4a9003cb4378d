/*
 * Plays the login as a player would, with taps, typing and waiting on a test stage, while the demo
 * world's answers stand in for the update server. A test opens the login with seeLogin or
 * openLogin, acts through enter and tap, and awaits arrive before it looks at what an answer has
 * changed. Results are read from the visible controls, from the toasts and from the calls that
 * SOCKET_CONNECT collects. The stage, the server and both lists are made anew before each test. A
 * changed answer has to be set before the request it is meant for goes out.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { PResManager } from '#core/PResManager';
import { PUrlConfig } from '#core/PUrlConfig';
import { answerEndpoint } from '#demo/server/endpoints';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import type { HttpCall, HttpTransfer, LoadedImage } from '#engine/platform/HostAdapter';
import { host } from '#engine/platform/host';
import { sounds } from '#engine/sound/sounds';
import { textEditing } from '#engine/text/textEditor';
import { Button } from '#engine/ui/Button';
import { CheckBox } from '#engine/ui/CheckBox';
import { dialogs } from '#engine/ui/dialogs';
import { Image } from '#engine/ui/Image';
import { RichText } from '#engine/ui/RichText';
import { TextInput } from '#engine/ui/TextInput';
import { LoginDataCenter } from '#modules/start/login/LoginDataCenter';
import type { ServerRecord } from '#modules/start/login/LoginRecord';
import { SelectServerDataCenter } from '#modules/start/login/SelectServerDataCenter';
import { fakeBootShell } from '#test/fakes/fakeBootShell';
import { arrive, FakeContent } from '#test/fakes/fakeContent';
import { visibleIn } from '#test/screens/visible';
import { startStage, type TestStage } from '#test/testStage';
import { Toast } from '#ui/tips/Toast';
import { SdkManager } from '../sdk/SdkManager.ts';
import { PDataCenter } from './PDataCenter.ts';
import { AgreementKind, PGameUseDialog } from './PGameUseDialog.ts';
import { PLoadingDialog } from './PLoadingDialog.ts';
import { PLoginDialog } from './PLoginDialog.ts';
import { PModuleCommand } from './PModuleCommand.ts';
import { PNoticeDialog } from './PNoticeDialog.ts';
import { PSelectServerDialog } from './PSelectServerDialog.ts';
import { encodeServerList } from './serverList.ts';

/** The update server of the demo world; tests put something else in the place of single answers. */
class Servers extends FakeContent {
  /**
   * The key is a part of an address, and the first entry that fits counts. Bytes replace the body,
   * 'silence' leaves the request open for good, and 'down' makes it fail. Addresses without a demo
   * endpoint are passed on before this map is looked at.
   */
  readonly changed = new Map<string, Uint8Array | 'silence' | 'down'>();
  /** The end of a picture's address. */
  missing = 'none';

  override async loadImage(address: string): Promise<LoadedImage> {
    if (address.endsWith(this.missing)) throw new Error('no such picture');
    // Small on purpose of arithmetic: with 40 by 40 a control is as large as the stage just where
    // the layout has sized or scaled it.
    return { source: null, width: 40, height: 40 };
  }

  override request(call: HttpCall): HttpTransfer {
    const file = answerEndpoint(new URL(call.address, 'http://update:81'));
    if (!file) return super.request(call);
    this.asked.push(call.address);
    const change = [...this.changed].find(([part]) => call.address.includes(part))?.[1];
    if (change === 'silence') return { answer: new Promise(() => {}), abort() {} };
    if (change === 'down') return { answer: Promise.reject(new Error('no line')), abort() {} };
    const body = change ?? file.body;
    // The copy gives a buffer that holds these bytes alone, even if the body is a view into a
    // larger one.
    const content = call.answer === 'text' ? new TextDecoder().decode(body) : new Uint8Array(body).buffer;
    return { answer: Promise.resolve({ status: 200, content }), abort() {} };
  }
}

let play: TestStage;
let servers: Servers;
let toasts: string[];
/** Calls to the main script: the account and the id of its server. */
let connected: unknown[][];

beforeEach(() => {
  play = startStage();
  servers = new Servers({});
  host.use(servers);
  toasts = [];
  connected = [];
  // Both copies are taken before anything is assigned, so that the end of the test can put the
  // former values back.
  const before = { ...GlobalConfig };
  const loadsBefore = { ...PResManager };
  Object.assign(GlobalConfig, { IsDebug: false, PlatName: 'test', UpdateUrl: 'http://update:81', privacy_pop: false });
  Object.assign(PDataCenter, { loginaccount: '', loginserverid: 0, isBundleCanStartGame: false });
  globalThis.BootShell = fakeBootShell();
  vi.spyOn(Toast, 'show').mockImplementation((text) => toasts.push(text));
  // The first three arguments are kept: the socket's address, the account and the server's id.
  engine.stage.on(PModuleCommand.SOCKET_CONNECT, null, (...call: unknown[]) => connected.push(call.slice(0, 3)));
  // Registered here, it runs after the test at hand, also when that one fails. Without it the
  // server list and the roles of one test would still be in the data centers for the next.
  onTestFinished(() => {
    Object.assign(GlobalConfig, before);
    Object.assign(PResManager, loadsBefore);
    SelectServerDataCenter.reset();
    LoginDataCenter.reset();
  });
});

/** With all that opens by itself. */
async function seeLogin(): Promise<PLoginDialog> {
  const dialog = new PLoginDialog();
  dialog.show();
  dialog.onOpen();
  await arrive(play);
  return dialog;
}

async function openLogin(): Promise<PLoginDialog> {
  const dialog = await seeLogin();
  // The notice opens by itself, unless the player is on his way already.
  if (shown('确 定')) tap('确 定');
  return dialog;
}

/**
 * Goes from the last child to the first and into the children before the node itself, so the
 * deepest match in the uppermost branch wins. With two dialogs open, '确 定' is thus the button of
 * the upper one. A hidden child is skipped with all below it; the node that the search starts from
 * isn't checked for that.
 */
function find(node: Sprite, wanted: (node: Sprite) => boolean): Sprite | undefined {
  for (const child of [...node.children].reverse()) {
    const found = child.visible && find(child, wanted);
    if (found) return found;
  }
  return wanted(node) ? node : undefined;
}

/**
 * The text must match as a whole. Reflect.get reads label and text from nodes whose type doesn't
 * have them and yields undefined there, which equals no text.
 */
const shown = (text: string) =>
  find(engine.stage, (node) => [Reflect.get(node, 'label'), Reflect.get(node, 'text')].includes(text));

function tap(text: string): void {
  const node = shown(text);
  // A missing control ends the test here; otherwise an expectation that nothing happens would hold
  // for the wrong reason.
  if (!node) throw new Error(`Nothing says "${text}"`);
  play.tap(node);
  play.wait(300);
}

/**
 * Types the account and then sets the tick. The order matters: leaving the field sets the box to
 * what is known of that account, so an earlier tick could be lost.
 */
function enter(account: string, isAgreed = true): void {
  const field = find(engine.stage, (node) => node instanceof TextInput) as TextInput;
  field.text = account;
  field.event(EventType.BLUR);
  const box = find(engine.stage, (node) => node instanceof CheckBox) as CheckBox;
  // A tap turns the box over, so it is tapped just when its state is the wrong one.
  if (box.selected !== isAgreed) play.tap(box);
}

/** The main script stands by. */
const startGame = () => engine.stage.event(PModuleCommand.START_GAME);

test('the game connects once both have happened: the press, and the start of the main script', async () => {
  await openLogin();
  enter('lord');
  tap('进入游戏');
  // The press alone neither connects nor complains: it is kept until the main script is there.
  expect([connected, toasts]).toEqual([[], []]);
  startGame();
  // The id is the number in the name S60 卧龙出山, the server that the login has chosen from the demo
  // list.
  expect(connected).toEqual([['ws://update:81', 'lord', 60]]);
});

// Each row spoils one condition and leaves the others in order. A blank counts as no account. The
// server 无名 has no number in its name and 0 as its own id, so serverId gives 0, which counts as no
// choice.
test.each<[string, string, Partial<ServerRecord>, boolean?]>([
  ['请先阅读并同意服务协议', 'lord', {}, false],
  ['登录帐号不能为空', ' ', {}],
  ['请选择服务器', 'lord', { name: '无名', serverId: 0 }],
  ['服务器维护中', 'lord', { status: SelectServerDataCenter.STATE_MAINTAIN }],
  ['服务器尚未开启', 'lord', { status: SelectServerDataCenter.STATE_WILL_OPEN }],
])('a press refused with "%s" connects nothing later', async (reason, account, changes, isAgreed) => {
  // With a single server in the list chooseFirst falls back on servers[0], so even a closed one is
  // chosen and the press has something to refuse.
  servers.changed.set('serverlist3', listOf(server(changes)));
  await openLogin();
  enter(account, isAgreed);
  tap('进入游戏');
  // Had the refused press been kept, the start of the main script would connect now.
  startGame();
  expect([toasts, connected]).toEqual([[reason], []]);
});

test('on the way into the game no press counts twice, no key is typed, and no list of servers comes up', async () => {
  await openLogin();
  enter('lord');
  startGame();
  const field = find(engine.stage, (node) => node instanceof TextInput) as TextInput;
  field.focus();
  // The list is asked for before the Enter key, and its answer comes with arrive further down,
  // when settle has already been called. openDialog then has to return without a dialog.
  tap('点击选服');
  field.event(EventType.ENTER);
  field.event(EventType.ENTER);
  await arrive(play);
  expect([connected.length, textEditing.input]).toEqual([1, null]);
  expect(dialogs.children.filter((child) => child instanceof PSelectServerDialog)).toEqual([]);
});

test('whoever is on his way into the game sees no controls of the login, however late the next picture comes', async () => {
  // The loading view's own picture fails to load, so something else has to cover the login.
  servers.missing = 'loading.jpg';
  await openLogin();
  enter('lord');
  tap('进入游戏');
  const loading = dialogs.children.find((child) => child instanceof PLoadingDialog)!;
  // A picture that failed has no texture and doesn't count, however large its control is.
  const covers = (node: Sprite) => node instanceof Image && node.texture && node.height >= engine.stage.height;
  expect(loading.children.some(covers)).toBe(true);
});

test('the picture behind a wide login covers the window, also when that has changed', async () => {
  host.isPC = true;
  GlobalConfig.pageGameType = 1;
  await openLogin();
  const ground = find(engine.stage, (node) => Reflect.get(node, 'skin') === PUrlConfig.LOGIN_BG_URL)!;
  Object.assign(GlobalConfig, { DeviceW: 2600, DeviceH: 1280 });
  engine.stage.event(PModuleCommand.DEVICE_WH_CHANGE);
  // The picture is 40 by 40, so the scale is the larger of 2600 / 40 = 65 and 1280 / 40 = 32, and
  // 40 * 65 gives just 2600.
  expect(ground.width * ground.scaleX).toBeGreaterThanOrEqual(2600);
});

test('taps that do something are heard, also when they close what was tapped', async () => {
  const heard = vi.spyOn(sounds, 'playSound');
  await openLogin();
  // This one sound belongs to the tap in openLogin that closed the notice.
  expect(heard).toHaveBeenCalledTimes(1);
  play.tapAt(360, 500);
  // The tap at that place set nothing off, so the count stays.
  expect(heard).toHaveBeenCalledTimes(1);
  tap('进入游戏');
  expect(heard).toHaveBeenCalledTimes(2);
});

test('whoever taps twice to close the notice isn’t asked to type an account', async () => {
  await seeLogin();
  // The place is worked out before the first tap, as the button is gone afterwards. The second tap
  // goes to the same place by its coordinates, because tap would throw without a button.
  const { x, y } = shown('确 定')!.localToGlobal(new Point(80, 30));
  const typed = vi.fn();
  find(engine.stage, (node) => node instanceof TextInput)!.on(EventType.CLICK, null, typed);
  for (let taps = 0; taps < 2; taps++) {
    play.tapAt(x, y);
    play.wait(200);
  }
  expect(shown('确 定')).toBeUndefined();
  expect(typed).not.toHaveBeenCalled();
});

test('whose server doesn’t answer chooses another one', async () => {
  await openLogin();
  enter('lord');
  startGame();
  tap('进入游戏');
  // This brings the player back from the loading view to the login. The main script has started
  // already, so the next press connects without another START_GAME.
  engine.stage.event(PModuleCommand.OPEN_LOGIN_DIALOG);
  tap('点击选服');
  await arrive(play);
  tap('推荐服务器');
  tap('S55 官渡烽烟');
  tap('进入游戏');
  expect(connected.map(([, , id]) => id)).toEqual([60, 55]);
});

test('newcomers begin on a server that is open', async () => {
  const names = ['S14区', 'S13区', 'S12区'];
  const [willOpen, closed, open] = names.map((name) => server({ name }));
  willOpen.status = SelectServerDataCenter.STATE_WILL_OPEN;
  closed.status = SelectServerDataCenter.STATE_MAINTAIN;
  servers.changed.set('serverlist3', listOf(willOpen, closed, open));
  await openLogin();
  // Of these names just the chosen one is on the screen. The two servers before it in the list are
  // closed, so servers.find(isOpen) passes over them.
  expect(names.filter((name) => shown(name))).toEqual(['S12区']);
});

test('whoever waits in the list for a server to open chooses it as soon as it has', async () => {
  const waiting = server({ name: 'S14区', status: SelectServerDataCenter.STATE_WILL_OPEN });
  servers.changed.set('serverlist3', listOf(waiting, server()));
  await openLogin();
  tap('点击选服');
  await arrive(play);
  tap('推荐服务器');
  // The list on the screen is the one that came before this change; the new state is seen after
  // the next request.
  servers.changed.set('serverlist3', listOf(server({ name: 'S14区' }), server()));
  const isNew = () =>
    find(engine.stage, (node) => node instanceof Image && node.skin === 'login/new.png') !== undefined;
  expect(isNew()).toBe(false);
  // The tap is refused by the old state, but it also has the list fetched again, and with the
  // answer the mark for new servers appears.
  tap('S14区');
  await arrive(play);
  expect([toasts, isNew()]).toEqual([['服务器尚未开启'], true]);
  tap('S14区');
  enter('lord');
  tap('进入游戏');
  startGame();
  // serverIdIn takes 14 from the name; the record's own id, 7, would serve for a name without a
  // number.
  expect(connected.map(([, , id]) => id)).toEqual([14]);
});

test('whoever waits for a server gets in as soon as it has opened', async () => {
  servers.changed.set('serverlist3', listOf(server({ status: SelectServerDataCenter.STATE_WILL_OPEN })));
  await openLogin();
  enter('lord');
  startGame();
  servers.changed.set('serverlist3', listOf(server({})));
  // This press is refused, yet it makes the login look again at the list. The answer replaces the
  // chosen record by the one of the same name, and the second press finds it open.
  tap('进入游戏');
  await arrive(play);
  tap('进入游戏');
  expect([toasts, connected.length]).toEqual([['服务器尚未开启'], 1]);
});

// The last column holds the toasts right after the login opens. A lost or silent request tells the
// player nothing yet, whereas bytes that yield no server are reported as an empty list.
test.each<[string, Uint8Array | 'silence' | 'down', string[]]>([
  ['unreachable', 'down', []],
  ['silent', 'silence', []],
  ['garbled', new Uint8Array([1, 2, 3]), ['服务器列表为空']],
  ['empty', listOf(), ['服务器列表为空']],
])('after a server list that is %s the player can ask again', async (_, answer, told) => {
  // chooseFirst also writes an empty list to the console, which would clutter the test's output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  servers.changed.set('serverlist3', answer);
  await openLogin();
  expect([shown('点击选服'), toasts]).toEqual([undefined, told]);
  // Until now the field for the server couldn't be seen. After this time the login shows it even
  // without a list, so that the player can ask for one himself.
  play.wait(15_000);
  enter('lord');
  tap('进入游戏');
  // The last toast is looked at, since two of the rows have one from before.
  expect(toasts.at(-1)).toBe('请选择服务器');
  // The lamp has this skin from the start but stays hidden until a server is chosen, and find
  // passes over hidden nodes.
  expect(find(engine.stage, (node) => Reflect.get(node, 'skin') === 'login/status_0.png')).toBeUndefined();

  servers.changed.clear();
  // Both presses ask for the list, and both answers reach openDialog, which returns at the second
  // because the first dialog is still there.
  for (let press = 0; press < 2; press++) tap('点击选服');
  await arrive(play);
  expect(dialogs.children.filter((dialog) => dialog instanceof PSelectServerDialog)).toHaveLength(1);
  tap('推荐服务器');
  tap('S55 官渡烽烟');
  tap('进入游戏');
  startGame();
  expect(connected).toEqual([['ws://update:81', 'lord', 55]]);
});

test('a server list that gets lost is asked for again', async () => {
  servers.changed.set('serverlist3', 'down');
  await openLogin();
  servers.changed.clear();
  // As long as askAgainMs in ServerField, so the next request goes out right at the end of the
  // wait.
  play.wait(2000);
  await arrive(play);
  expect([shown('S60 卧龙出山'), toasts]).toEqual([expect.anything(), []]);
});

test.each(['serverlist3', 'srvRoles'])(
  'a press for the servers that gets nothing from %s is answered',
  async (address) => {
    // Set after the login has its first list. The press then asks for the list and, once that has
    // come, for the roles; a failure at either step must end in the same message.
    await openLogin();
    enter('lord');
    servers.changed.set(address, 'down');
    // find gives the label, and its parent is the ServerField, which turns pale while it waits.
    const field = shown('点击选服')!.parent!;
    tap('点击选服');
    expect(field.alpha).toBeLessThan(1);
    await arrive(play);
    expect([field.alpha, toasts]).toEqual([1, ['网络不给力，请重试']]);
    // Whoever is on his way into the game doesn't want the list any more.
    tap('点击选服');
    tap('进入游戏');
    await arrive(play);
    // The second failure comes when the login has settled: the field gets its full alpha back, but
    // no toast is added.
    expect(toasts).toHaveLength(1);
  },
);

test('whoever has emptied the field of the account sees no roles of the one before', async () => {
  await openLogin();
  const hasRoles = [];
  // The account with roles comes first, so that roles left over from it would show in the second
  // round.
  for (const account of ['lord', '']) {
    enter(account);
    tap('点击选服');
    await arrive(play);
    tap('已有角色');
    hasRoles.push(!shown('暂无角色'));
    tap('推荐服务器');
    tap('S55 官渡烽烟');
  }
  expect(hasRoles).toEqual([true, false]);
});

test('whoever types another account while the list is on its way sees the roles of that one', async () => {
  await openLogin();
  enter('lord');
  // The bound original is kept because the wrapper takes its place on the same object and would
  // otherwise call itself.
  const request = servers.request.bind(servers);
  servers.request = (call) => {
    // The account changes just as the roles of lord are asked for. When they come, askForRoles
    // finds another account in the field, drops them and asks once more for newcomer, whose
    // address doesn't set this off again.
    if (call.address.includes('account=lord')) enter('newcomer');
    return request(call);
  };
  tap('点击选服');
  await arrive(play);
  tap('已有角色');
  expect(shown('暂无角色')).toBeDefined();
});

test('the levels of the roles stay in the list, though a second press for it is answered late', async () => {
  await openLogin();
  enter('lord');
  const field = shown('点击选服')!;
  tap('点击选服');
  await arrive(play);
  servers.changed.set('srvRoles', 'silence');
  // The event is sent to the field itself, since the open dialog lies above it. The press empties
  // the shared role list and waits for an answer that doesn't come, while the dialog must keep the
  // levels it has.
  field.parent!.event(EventType.CLICK);
  await arrive(play);
  tap('推荐服务器');
  tap('已有角色');
  expect(shown('68级')).toBeDefined();
});

test('the last login finds its server again as it is today, or is forgotten', async () => {
  await openLogin();
  enter('lord');
  tap('点击选服');
  await arrive(play);
  tap('推荐服务器');
  tap('S55 官渡烽烟');
  // The press is enough to record the login; the main script isn't started in this test.
  tap('进入游戏');

  const list = [server({ name: 'S61 新' }), server({ name: 'S55 官渡烽烟', ip: 'moved', port: '9' })];
  servers.changed.set('serverlist3', listOf(...list));
  await openLogin();
  // The record is found by its name, and its new ip and port are taken over while the account
  // stays.
  expect(PDataCenter.lastLoginInfo).toMatchObject({ account: 'lord', ip: 'moved', port: '9' });
  servers.changed.set('serverlist3', listOf());
  await openLogin();
  // An empty list makes findLast return before it touches the last login.
  expect(PDataCenter.lastLoginInfo).toMatchObject({ account: 'lord' });
  // Takes S55 off the end, so the list has servers but no longer the one of the last login.
  list.pop();
  servers.changed.set('serverlist3', listOf(...list));
  await openLogin();
  expect([PDataCenter.lastLoginInfo, shown('S61 新') !== undefined]).toEqual([null, true]);
});

test('each account accepts the agreements for itself', async () => {
  await openLogin();
  enter('lord');
  tap('进入游戏');
  const box = find(engine.stage, (node) => node instanceof CheckBox) as CheckBox;
  const readFor = (account: string) => {
    const field = find(engine.stage, (node) => node instanceof TextInput) as TextInput;
    field.text = account;
    field.event(EventType.BLUR);
    return box.selected;
  };
  // The way back to lord matters: the tick has to follow the account in the field, not just go
  // out.
  expect([readFor('other'), readFor('lord')]).toEqual([false, true]);
});

test('the enter key takes no other account’s word', async () => {
  await openLogin();
  enter('lord');
  const field = find(engine.stage, (node) => node instanceof TextInput) as TextInput;
  // Unlike enter, this sends no BLUR between the typing and the Enter key, so the press itself has
  // to ask what other has agreed to.
  field.typed('other');
  field.entered();
  startGame();
  expect([toasts, connected]).toEqual([['请先阅读并同意服务协议'], []]);
});

const oldNotice = btoa(JSON.stringify({ old: { title: 'old', content: '' } }));

test.each([
  ['nothing', ''],
  ['an old notice', oldNotice],
])('whoever has opened the notices to find %s gets the new ones, once', async (_name, known) => {
  PDataCenter.lastNoticeInfo = known;
  // Opened by hand instead of through seeLogin, because the button has to be pressed before arrive
  // lets the new notices in.
  const dialog = new PLoginDialog();
  dialog.show();
  dialog.onOpen();
  const button = find(engine.stage, (node) => node instanceof Button && node.skin === 'login/notice_btn.png')!;
  button.event(EventType.CLICK);
  await arrive(play);
  const notices = find(engine.stage, (node) => node instanceof PNoticeDialog)!;
  const labels = visibleIn(notices).flatMap((node) => (node instanceof Button && node.label ? node.label : []));
  // Each new title is there once and the old one is gone, though both the press and the answer
  // bring up the notices.
  expect(labels).toEqual(['公告', '更新', '确 定']);
});

test('a thumb that comes down a little above or below the name of an agreement opens it', async () => {
  await openLogin();
  const text = find(
    engine.stage,
    (node) => node instanceof RichText && node.innerHTML.includes('用户协议'),
  ) as RichText;
  const { x } = text.drawnText.runs.find((run) => run.text === '用户协议')!;
  const isOpen = () => find(engine.stage, (node) => node instanceof PGameUseDialog) !== undefined;
  // More than one dialog may have opened by itself, and shown finds the upper one first.
  while (shown('确 定')) tap('确 定');
  // Two pixels from the upper and the lower edge; the text must take taps over its whole height,
  // not just where the letters are.
  for (const y of [2, text.height - 2]) {
    play.wait(500);
    const place = text.localToGlobal(new Point(x + 10, y));
    play.tapAt(place.x, place.y);
    expect(isOpen()).toBe(true);
    tap('取 消');
    expect(isOpen()).toBe(false);
  }
  expect(text.height).toBeGreaterThan(46);
});

test('a tick that was set before the account was typed holds for it', async () => {
  PDataCenter.lastLoginInfo = null;
  await openLogin();
  // enter isn't used, as it sets the tick after the account. Here the box is ticked while the
  // field is still empty, and the typing must not take the tick away.
  play.tap(find(engine.stage, (node) => node instanceof CheckBox)!);
  play.tap(find(engine.stage, (node) => node instanceof TextInput)!);
  const field = find(engine.stage, (node) => node instanceof TextInput) as TextInput;
  field.typed('newcomer');
  tap('进入游戏');
  startGame();
  expect([toasts, connected]).toEqual([[], [['ws://update:81', 'newcomer', 60]]]);
});

test.each<[string, string, string, unknown[]]>([
  ['whom the page knows goes straight into the game', 'test', 'lord', [['ws://game:1', 'lord', 12]]],
  ['whom nobody knows yet is asked nothing', 'test', '', []],
  ['whom a platform signs in may look for an old server', 'store', '', []],
])('a new player %s', async (_, PlatName, uid, expected) => {
  Object.assign(GlobalConfig, { PlatName, Iswkwebview: PlatName === 'store', privacy_checked: true, user: { uid } });
  // accountType 1 makes the player a new one; listOf sends 0.
  servers.changed.set('serverlist3', encodeServerList({ list: [server()], maintenance: '', accountType: 1 }));
  // The login isn't open yet and can't hear this event, so it has to learn from
  // isBundleCanStartGame that the main script is ready.
  startGame();
  PDataCenter.isBundleCanStartGame = true;
  await openLogin();
  // Sent in all three cases: it must not connect a second time in the first, nor connect by itself
  // in the others.
  engine.stage.event(PModuleCommand.LOGIN_SUCCESS, { unionUserId: 'lord' });
  expect([connected, toasts]).toEqual([expected, []]);
});

test('nobody agrees to a contract that he is still reading', async () => {
  Object.assign(GlobalConfig, { privacy_checked: true, privacy_pop: true, user: { uid: 'reader' } });
  servers.changed.set('serverlist3', encodeServerList({ list: [server()], maintenance: '', accountType: 1 }));
  PDataCenter.isBundleCanStartGame = true;
  // openLogin would close what has opened by itself, and the contract has to stay open here.
  await seeLogin();
  // The known account, the new player and the ready main script would connect at once if the
  // contract weren't open.
  expect([connected, find(engine.stage, (node) => node instanceof PGameUseDialog)]).toEqual([[], expect.anything()]);
  while (shown('确 定')) tap('确 定');
  tap('进入游戏');
  expect(connected).toEqual([['ws://game:1', 'reader', 12]]);
});

test('mini-games of every host know the account by the same name', async () => {
  Object.assign(GlobalConfig, { PlatName: 'store', privacy_checked: true });
  vi.spyOn(SdkManager.instance, 'login').mockImplementation(() => {});
  host.isBaiduMiniGame = true;
  await openLogin();
  // Baidu's answer has the account in mUid, where the other tests have unionUserId.
  engine.stage.event(PModuleCommand.LOGIN_SUCCESS, { mUid: 'lord' });
  startGame();
  tap('进入游戏');
  expect(connected.map(([, account]) => account)).toEqual(['lord']);
});

test('a notice that can’t be had isn’t called none', async () => {
  PDataCenter.lastNoticeInfo = '';
  servers.changed.set('notice2', 'silence');
  await seeLogin();
  play.tap(find(engine.stage, (node) => Reflect.get(node, 'skin') === 'login/notice_btn.png')!);
  await arrive(play);
  expect(shown('暂无公告')).toBeUndefined();
  // The request stays silent, so it takes the clock to end the wait and bring the message.
  play.wait(5000);
  expect(find(engine.stage, (node) => String(Reflect.get(node, 'innerHTML')).includes('网络不给力'))).toBeDefined();
});

test('an agreement that can’t be had says so, until it is opened anew', async () => {
  Object.assign(GlobalConfig, { privacy_pop: true, user: { uid: 'reader' } });
  servers.changed.set('/contract/', 'silence');
  await seeLogin();
  const page = find(engine.stage, (node) => node instanceof PGameUseDialog) as PGameUseDialog;
  const reads = (words: string) =>
    find(page, (node) => String(Reflect.get(node, 'innerHTML')).includes(words)) !== undefined;
  play.wait(3000);
  servers.changed.clear();
  page.onOpen(AgreementKind.UserContract);
  await arrive(play);
  // Together with the 3000 before, this makes 5000 for the first request but just 2000 for the
  // second. The late failure of the first must not replace the text that has come since.
  play.wait(2000);
  // The first request has been given up by now.
  expect([reads('欢迎使用本游戏'), reads('网络不给力')]).toEqual([true, false]);
  servers.changed.set('/contract/', 'down');
  page.onOpen(AgreementKind.UserContract);
  await arrive(play);
  // This time the failure belongs to the latest opening, so it does replace the text.
  expect([reads('欢迎使用本游戏'), reads('网络不给力')]).toEqual([false, true]);
});

test('a channel that shows the agreements itself has none of them open here', async () => {
  Object.assign(GlobalConfig, { privacy_pop: true, user: { uid: 'visitor' } });
  // privacy_pop asks for the contract to open, and the channel's answer has to outweigh it.
  vi.spyOn(SdkManager.instance, 'saysYes').mockReturnValue(true);
  await seeLogin();
  expect(find(engine.stage, (node) => node instanceof PGameUseDialog)).toBeUndefined();
});

// Two forms of a sign-in without an account: no id at all, and the word null as text.
test.each([{}, { unionUserId: 'null' }])(
  'whoever has left the window of his platform can sign in there again: %j',
  async (user) => {
    Object.assign(GlobalConfig, { PlatName: 'store', Iswkwebview: true, privacy_checked: true });
    const signIn = vi.spyOn(SdkManager.instance, 'login').mockImplementation(() => {});
    await openLogin();
    play.wait(6000);
    engine.stage.event(PModuleCommand.LOGIN_SUCCESS, user);
    // Forgets the sign-ins that the login began by itself, so that the one after the press is
    // counted alone.
    signIn.mockClear();
    tap('进入游戏');
    expect([signIn.mock.calls, toasts]).toEqual([[[SdkManager.SDK_LOGIN_TYPE_MANUAL_LOGIN]], []]);
    engine.stage.event(PModuleCommand.LOGIN_SUCCESS, { unionUserId: 'lord' });
    startGame();
    tap('进入游戏');
    expect(connected).toEqual([['ws://update:81', 'lord', 60]]);
  },
);

function server(changes: Partial<ServerRecord> = {}): ServerRecord {
  // The number in the name and serverId differ on purpose of the checks: 12 in a result shows that
  // the name was used, 7 that it wasn't.
  const plain = { name: 'S12区', serverId: 7, ip: 'game', port: '1', status: SelectServerDataCenter.STATE_NORMAL };
  return { ...plain, time: '0', clientver: '', openTime: 0, ...changes };
}

/**
 * Encodes the records in the order given, which counts because the login takes the first open one.
 */
function listOf(...list: ServerRecord[]): Uint8Array {
  return encodeServerList({ list, maintenance: '', accountType: 0 });
}
