/*
 * Runs the channels on web pages, the native apps and the web view of an app against a fake
 * platform. Each test opens a platform with the globals its channel would find, drives logins,
 * roles, payments and logouts through `sdk`, and compares the calls noted in order. Most channel
 * objects here answer within the call, so the tests need no waiting but for heartbeats.
 */
import { expect, test, vi } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import type { PayInfo } from '#core/host/payInfo';
import { faults } from '#engine/core/faults';
import type { NativeRuntime } from '#engine/platform/NativeRuntime';
import { FakePlatform } from '#test/fakes/fakePlatform';
import { ESdkSubmitType } from './sdkNames.ts';

const order = { cp_order_id: 'A-1', pay_money: 6 } as PayInfo;

/** What a channel puts on its page. Payments succeed at once. */
const channelSdk = (platform: () => FakePlatform) => ({
  // A channel that confirms by itself passes no `onPaid`, so nothing is confirmed from here then.
  pay(payInfo: PayInfo, onPaid?: (payInfo: PayInfo) => void) {
    platform().note('pay', payInfo.cp_order_id);
    onPaid?.(payInfo);
  },
  logout: () => platform().note('logout'),
  submitRoleInfo: ({ type, server_name }: { type: number; server_name: string }) =>
    platform().note('role', type, server_name),
});

function openPage(sdkName: string, globals: object = {}): FakePlatform {
  const confirm = (id: string) => page.note('confirm', id);
  const recharge = { BundleRechargeDataCenter: { m_payment_confirm_tos: confirm } };
  // The channel object is built before `page` has its value. It therefore gets a function and asks
  // for the platform only when called.
  const page: FakePlatform = new FakePlatform({
    sdkName,
    sdk: channelSdk(() => page),
    globals: { ...recharge, ...globals },
  });
  return page;
}

test("a channel's page takes payments, hears of roles, and confirms what was paid", () => {
  const page = openPage('dunselh5');
  // No role has entered yet, so there is nothing to report and the channel isn't called.
  page.sdk.sendRoleInfoByType(ESdkSubmitType.ROLE_LOGIN);
  expect(page.calls).toEqual([]);
  page.enterGame();
  page.sdk.sendRoleInfoByType(ESdkSubmitType.ROLE_LOGIN);
  page.sdk.recharge(order, {});
  page.sdk.logout();
  // The channel's logout comes before the restart, which would otherwise leave no page to call it
  // from.
  expect(page.calls).toEqual(['role 1 12服', 'pay A-1', 'confirm A-1', 'logout', 'restart']);
  expect(page.logged).not.toMatch(/A-1|lord/);
});

test('where a channel lacks functions or writes its values otherwise, players still get in and out', () => {
  // Both objects are there but lack what is wanted: `tbsdk` has no functions, and "%.p" isn't a
  // valid escape, so the icon's address must come back as it stands.
  const globals = { tbsdk: {}, KbMlSdk: { svip_img: 'icon_50%.png' } };
  const page = new FakePlatform({ sdkName: 'tolboh5', sdk: {}, globals });
  vi.spyOn(faults, 'report').mockImplementation(() => {});
  page.enterGame();
  page.sdk.sendRoleInfoByType(ESdkSubmitType.ROLE_LOGIN);
  expect([page.sdk.callSdkFunc('openInviteDialog'), page.sdk.callSdkFunc('getSvipIconUrl')]).toEqual([
    null,
    'icon_50%.png',
  ]);
  page.sdk.logout();
  // The missing logout function throws, yet the restart still follows.
  expect(page.calls).toEqual(['restart']);
});

test('one channel confirms by itself, and hears of the role every 20 seconds however often it logs in', () => {
  const page = openPage('veskh5');
  page.enterGame();
  page.sdk.recharge(order, {});
  // Each login is reported, but a second one mustn't start a second heartbeat.
  for (let login = 0; login < 2; login++) page.sdk.sendRoleInfoByType(ESdkSubmitType.ROLE_LOGIN);
  // Beats fall at 20 and 40 seconds: two reports of type 4. Two heartbeats side by side would make
  // four.
  page.stage.wait(41_000);
  expect(page.calls).toEqual(['pay A-1', 'role 1 12服', 'role 1 12服', 'role 4 12服', 'role 4 12服']);
});

test('what only one channel offers depends on what its page knows of the player', () => {
  // Values come as text or number. The "0" of `focus` still means that following is on offer,
  // whereas a missing `isInvite` means no invitations.
  const player: Record<string, unknown> = { focus: '0', svip: 1, svip_add: 0, fuid: 'friend', svip_img: 'a%2Fb' };
  const names = ['follow', 'share', 'addSVIP', 'openSVIP'];
  const tbsdk = Object.fromEntries(names.map((name) => [name, () => page.note(name)]));
  const page = openPage('tolboh5', { tbsdk, KbMlSdk: player });
  const { sdk } = page;

  const offered = ['openFocusDialog', 'openInviteDialog', 'openSvipDialog', 'openKefuDialog'] as const;
  expect(offered.map((name) => sdk.checkSdkSupportFunc(name))).toEqual([true, false, true, false]);
  // Focus 0 opens the following and returns false, as there is no reward yet; `svip_add` 0 leads
  // to addSVIP.
  expect([sdk.callSdkFunc('openFocusDialog'), sdk.callSdkFunc('openSvipDialog')]).toEqual([false, null]);
  // Changes the very object the page holds, so the adapter has to read it afresh at each call. Now
  // focus 1 returns true without calling follow, and `svip_add` 1 leads to openSVIP.
  Object.assign(player, { focus: '1', svip_add: 1, qhchannel: 'st123456' });
  expect([sdk.callSdkFunc('openFocusDialog'), sdk.callSdkFunc('openSvipDialog')]).toEqual([true, null]);
  expect(page.calls).toEqual(['follow', 'addSVIP', 'openSVIP']);
  const answers = (['getInvitePlayer', 'getSvipIconUrl', 'notShowUserAgree'] as const).map((name) =>
    sdk.callSdkFunc(name),
  );
  expect(answers).toEqual(['friend', 'a/b', true]);
});

test.each([
  ['ios', 'MergelSdkUtils', ':'],
  ['android', 'm3.MergelSdkUtils', ''],
])('an app for %s signs in, takes payments and hears of roles', (os, className, ending) => {
  let answer = '';
  const createClass = (name: string) => ({
    call: () => '',
    callWithBack: (callback: (answer: string) => void, method: string, text: string) => {
      // The first two keys are enough to tell the messages apart, and keep the values out of the
      // comparison.
      app.note(`${name}.${method}`, Object.keys(JSON.parse(text)).slice(0, 2));
      callback(answer);
    },
  });
  const app: FakePlatform = new FakePlatform({ facts: { native: { os, createClass } as unknown as NativeRuntime } });
  app.enterGame();
  // The loop assigns the outer `answer`, which the callback reads. The second login gets text that
  // can't be parsed: it must let nobody in and leave its token out of the log.
  for (answer of ['{"unionUserId":"lord","unionage":15}', 'no JSON, token=abc']) app.sdk.login(1);
  app.sdk.recharge(order, {});
  app.sdk.sendRoleInfoByType(ESdkSubmitType.ROLE_LEVEL_UP);
  app.sdk.logout();

  // On iOS the method names end in a colon, on Android they don't.
  const method = (name: string) => `${className}.${name}${ending}`;
  const login = `${method('login')} ["type","loginType"]`;
  expect(app.calls).toEqual([
    login,
    login,
    `${method('recharge')} ["cp_order_id","pay_money"]`,
    `${method('submitGameRoleInfo')} ["account_name","type"]`,
    `${method('logOut')} ["type"]`,
  ]);
  expect(app.users).toEqual([{ unionUserId: 'lord', unionage: 15 }]);
  expect(app.logged).not.toMatch(/abc|lord/);
  expect([app.sdk.checkSdkSupportFunc('openKefuDialog'), app.sdk.callSdkFunc('getClientExt')]).toEqual([false, null]);
});

test('the web view of an app is told by messages, and answers when it likes', () => {
  // Starts empty: the setup has to put the callback there, through which the app answers later.
  const wkbridge: { callback?: (call: string, answer: string) => void } = {};
  const handler = (name: string) => ({ postMessage: () => view.note(name) });
  const names = ['login', 'logout', 'recharge', 'sendMessageToPlatform'];
  const messageHandlers = Object.fromEntries(names.map((name) => [name, handler(name)]));
  const view = new FakePlatform({ globals: { wkbridge, webkit: { messageHandlers } } });
  // Has to be set before InitSetting, which prepares the bridge for the answers.
  GlobalConfig.Iswkwebview = true;
  view.sdk.InitSetting();
  view.sdk.login(1);
  wkbridge.callback!('loginDone', '{"unionUserId":"lord"}');
  // An answer to a call nobody knows is ignored and adds no user.
  wkbridge.callback!('other', '{}');
  view.sdk.recharge(order, {});
  view.sdk.logout();
  expect(view.calls).toEqual(['login', 'recharge', 'logout', 'restart']);
  expect(view.users).toEqual([{ unionUserId: 'lord' }]);
});
