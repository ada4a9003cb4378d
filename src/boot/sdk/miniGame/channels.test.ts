/*
 * Runs the mini-game channels against a fake platform, from the host's login to the confirmed
 * payment. openGame builds a game whose channel and host objects note their calls, and openRinta
 * goes on to sign a player in. Tests then compare the noted calls, the users let in and the web
 * requests, and search the log for values that mustn't stand there. Answers come over promises and
 * frames, so a test has to settle the game before it looks at what a login or payment has led to.
 */
import { setImmediate } from 'node:timers/promises';
import { expect, test, vi } from 'vitest';
import type { PayInfo } from '#core/host/payInfo';
import { hexMD5 } from '#core/util/md5';
import { faults } from '#engine/core/faults';
import { FakePlatform, type PlatformSetup } from '#test/fakes/fakePlatform';
import { ESdkSubmitType } from '../sdkNames.ts';
import type { MidasPayment } from './weChat.ts';

/**
 * Where the host takes the payment, its quantity is money times rate: 6 * 10 = 60, the number in
 * the "midas 0 60" calls.
 */
const order = {
  cp_order_id: 'A-1',
  ml_bill_no: 'B-1',
  pay_money: 6,
  exchange_gol: 10,
  goods_name: '元宝',
  server_id: 12,
  server_name: '12服',
  role_id: 7,
  role_name: '子龙',
  role_level: 9,
} as PayInfo;

/** Lets the answers of web servers and of the host arrive. */
async function settle(game: FakePlatform): Promise<void> {
  // One answer may set off the next request, so a single turn of the event loop wouldn't be enough
  // for a chain of promises.
  for (let turn = 0; turn < 10; turn++) await setImmediate();
  game.stage.frame();
}

/** A mini-game host with a channel whose functions only note their calls, but for those given. */
function openGame(sdkName: string, setup: PlatformSetup & { wx?: object } = {}): FakePlatform {
  // A name that is given counts even when its value is undefined, since `in` looks at the key.
  // That is how a test takes a function away; a name left out becomes a function that notes its
  // call.
  const noting = (given: object) =>
    new Proxy(given, {
      get: (_, name: string) =>
        name in given ? given[name as never] : (...values: unknown[]) => game.note(name, ...values),
    });
  // Both are optional in a host. Without these keys the proxy would offer them as noting
  // functions.
  const wx = noting({ getUpdateManager: undefined, onShareTimeline: undefined, ...setup.wx });
  // The noting functions read `game` only when called, so none of them may run before this
  // constructor returns. The spreads come last within facts and globals so that a test can
  // override single defaults, even `wx` itself.
  const game: FakePlatform = new FakePlatform({
    ...setup,
    sdkName,
    facts: { isWeixinMiniGame: true, isAndroid: true, isPC: false, ...setup.facts },
    sdk: noting(setup.sdk ?? {}),
    globals: {
      wx,
      BundleRechargeDataCenter: { m_payment_confirm_tos: (id: string) => game.note('confirm', id) },
      ...setup.globals,
    },
  });
  return game;
}

test('Vesk signs in by the host, and hears of roles at once and every 20 seconds', () => {
  // The channel's answer reads `code` at each login. The second one, with code 2, must add no user
  // to the list.
  let code = 1;
  const game = openGame('veskwxminigame', {
    sdk: { login: (answer: (user: object) => void) => answer({ code, unionid: 'lord', openid: 'open-4711' }) },
  });
  game.sdk.login(1);
  code = 2;
  game.sdk.login(1);
  expect(game.users).toEqual([{ mUid: 'lord', token: 'open-4711', openid: 'open-4711' }]);
  expect(game.logged).not.toMatch(/4711/);

  game.enterGame();
  // Two reports lead to a single reportPlayerInfo, and 21 seconds leave room for just one beat of
  // 20.
  for (const type of [ESdkSubmitType.ROLE_CEREATE, ESdkSubmitType.ROLE_LOGIN]) game.sdk.sendRoleInfoByType(type);
  game.stage.wait(21_000);
  expect(game.calls.map((call) => call.split(' ')[0])).toEqual(['reportPlayerInfo', 'heartBeatReportPlayerInfo']);
  expect(game.calls[1]).toContain('"custom":{"level":9,"power":800,"元宝":300}');
});

test.each([
  [{ isAndroid: true }, ['androidPay sig null']],
  [{ isAndroid: false, isIOS: true }, ['ask', 'openCustomerServiceConversation sig']],
])('Vesk takes payments on %o', (facts, expected) => {
  const bundleTipsUtil = {
    // Confirms at once, so the call that follows the question is noted within the same recharge.
    showDialog(_caller: unknown, _text: string, _title: string, onConfirm: () => void) {
      game.note('ask');
      onConfirm();
    },
  };
  const game = openGame('veskwxminigame', { facts, globals: { bundleTipsUtil } });
  game.sdk.recharge(order, { signature: 'sig' });
  // Each call is cut to the length of the expected one, so only its beginning counts. A surplus
  // call stays whole and still fails the comparison.
  expect(game.calls.map((call, index) => call.slice(0, expected[index]?.length))).toEqual(expected);
  // The quote belongs to the search: it finds the value at its end, but not the harmless name
  // "signature".
  expect(game.logged).not.toContain('sig"');
});

const rintaSettings = { rinta_game_id: 'g1', rinta_channel_id: 'c1', rinta_game_key: 'key', rinta_main_host: 'main' };

/** Signs in through host and channel; the channel wants the host to take payments when `pay_type` is 1. */
async function openRinta(
  pay_type: number,
  payment?: 'success' | 'fail',
  web: PlatformSetup['web'] = {},
): Promise<FakePlatform> {
  // Unescaped, the & would split the form field and the + would be read as a space.
  const userInfo = { nickName: 'A&B+', avatarUrl: 'http://a/?b=1' };
  // Answers within the call itself, as a host would that needs no time.
  const succeeding =
    (result: object) =>
    ({ success }: { success(result: object): void }) =>
      success(result);
  // The settings hold no permission yet, so the profile has to come from getUserProfile.
  const game = openGame('rintawxminigame', {
    settings: rintaSettings,
    wx: {
      login: succeeding({ code: 'code#1' }),
      getSetting: succeeding({ authSetting: {} }),
      getUserProfile: succeeding({ userInfo }),
      requestMidasPayment(request: MidasPayment) {
        game.note('midas', request.env, request.buyQuantity);
        // Only tests that name a `payment` may get here; without one there is no callback to call.
        request[payment!]!({});
      },
    },
    web: {
      cityjson: 'var returnCitySN = {"cip": "1.2.3.4"};',
      'rintawxminigame/login': { openid: 'open-1', unionid: 'union-1' },
      wlogin: { result: { uid: 'u7' }, pay_type },
      role_add: '',
      ...web,
    },
  });
  game.sdk.login(1);
  // Each settling ends with a frame. Whatever that frame sets off gets its turns in the second
  // one.
  await settle(game);
  await settle(game);
  return game;
}

test('Rinta signs in through host and channel; values that would break a form arrive whole, signed as they are', async () => {
  const game = await openRinta(0);
  expect(game.users).toEqual([{ mUid: 'u7', token: 'open-1', openid: 'open-1' }]);
  const sent = (part: string) => game.requests.find(({ address }) => address.includes(part))!;
  // A bare # would begin the fragment and cut the code off the address, hence %23.
  expect(sent('rintawxminigame/login').address).toMatch(/\?ml_app_id=app&code=code%231&sign=9$/);

  const form = Object.fromEntries(new URLSearchParams(sent('wlogin').body as string));
  // The signature covers the plain values, joined without separators, while the form carries them
  // escaped. Signing the escaped text would give another hash.
  const signed = 'openid=open-1unionid=union-1game_id=g1channel_id=c1nickname=A&B+headimgurl=http://a/?b=1';
  expect(form).toMatchObject({ nickname: 'A&B+', headimgurl: 'http://a/?b=1', sign: hexMD5(signed) });

  // Roles are reported only once the server has let one in.
  game.enterGame();
  game.sdk.sendRoleInfoByType(ESdkSubmitType.ROLE_LOGIN);
  const report = Object.fromEntries(new URLSearchParams(sent('role_add').body as string));
  expect(report).toMatchObject({ roleName: '子龙', sid: '12', ip: '1.2.3.4' });
  // Here the game key ends the signed text, unlike in the login form above.
  expect(report.sign).toBe(hexMD5('game_id=g1role_id=7sid=12uid=u7key'));
  expect(game.logged).not.toMatch(/open-1|union-1|u7|code#1/);
});

test.each([
  ['login service', { 'rintawxminigame/login': { errcode: 40029 } }, 0],
  ['channel', { wlogin: {} }, 1],
])('Rinta lets nobody in whom the %s has refused', async (_, web, channelLogins) => {
  const game = await openRinta(0, undefined, web);
  // A refusal by the login service must stop the sign-in before the channel is asked: 0 requests
  // there, but 1 when the channel itself refuses.
  expect(game.requests.filter(({ address }) => address.includes('wlogin'))).toHaveLength(channelLogins);
  expect([game.users, game.logged]).toEqual([[], expect.stringContaining('SdkManager login fail')]);
});

// The channel's `pay_type` picks the way: 0 calls its own pay_mini, 1 the host's payment. A failed
// host payment is still reported to the channel, but never confirmed.
test.each([
  ['by the channel', 0, undefined, ['pay_mini 6 u7 12 g1 B-1 元宝 12服 open-1']],
  [
    'by the host',
    1,
    'success',
    [
      'midas 0 60',
      'user_action_pay open-1 600',
      'mpay_notify 12 12服 子龙 7 B-1 ext 元宝 600 1 g1 c1 u7 success',
      'confirm A-1',
    ],
  ],
  ['not at all', 1, 'fail', ['midas 0 60', 'mpay_notify 12 12服 子龙 7 B-1 ext 元宝 600 1 g1 c1 u7 fail']],
] as const)('Rinta: paid %s', async (_, payType, payment, expected) => {
  const game = await openRinta(payType, payment);
  game.sdk.recharge(order, { popRecharge: 'yes' });
  // Sharing is set up during the start and has nothing to do with the payment.
  expect(game.calls.filter((call) => !call.startsWith('showShareMenu'))).toEqual(expected);
  expect(Object.fromEntries(game.sdk.callSdkFunc('getClientExt') as Map<string, unknown>)).toMatchObject({
    rnuid: 'u7',
  });
});

test('Rinta: who has paid gets what he has bought, also when the channel fails to hear of it', async () => {
  const game = await openRinta(1, 'success');
  game.enterGame();
  game.sdk.sendRoleInfoByType(ESdkSubmitType.ROLE_LOGIN);
  // The errors thrown below are intended, so their reports are silenced.
  vi.spyOn(faults, 'report').mockImplementation(() => {});
  const fail = () => {
    throw new Error('unknown player');
  };
  // Replaced on the running instance after the sign-in, so that only the payment meets the failing
  // functions.
  Object.assign(globalThis.BootShell!.getSdkInstance() as object, { user_action_login: fail, user_action_pay: fail });
  game.sdk.recharge(order, { popRecharge: 'yes' });
  // The confirmation follows the payment directly: the channel's failure has swallowed the notices
  // in between, but not the goods.
  expect(game.calls.slice(-2)).toEqual(['midas 0 60', 'confirm A-1']);
});

test('Cavorel signs in with a token that the login service checks, and decides who may pay', async () => {
  let show = 0;
  const game = openGame('cavorelminigame', {
    globals: { bundleTipsUtil: { showTips: (text: string) => game.note(text) } },
    sdk: {
      // The & has to reach the login service as %26, because the web answer below is registered
      // under the escaped address only.
      login: async () => ({ code: 200, data: { access_token: 'tok&1' } }),
      // Asked anew for each payment, so changing `show` opens the shop without another login.
      isShowPay: async () => ({ data: { show } }),
      submitRoleInfo: async ({ action }: { action: string }) => {
        game.note(action);
        return { code: 200, msg: 'ok' };
      },
    },
    web: { 'access_token=tok%261&sign=8': { data: { uid: 'u9' } } },
  });
  game.sdk.login(1);
  await settle(game);
  expect(game.users).toEqual([{ mUid: 'u9', token: 'tok&1' }]);

  game.enterGame();
  // Four types are sent but three actions arrive: the heartbeat has none in this channel.
  for (const type of Object.values(ESdkSubmitType)) game.sdk.sendRoleInfoByType(type);
  game.sdk.recharge(order, {});
  // Lets the first question be answered while `show` is still 0; that order ends in the notice and
  // not in a payment.
  await settle(game);
  show = 1;
  game.sdk.recharge(order, {});
  await settle(game);
  const calls = game.calls.map((call) => call.split(' ')[0]);
  expect(calls).toEqual(['enterGame', 'roleCreate', 'roleLevelUp', '充值入口已关闭', 'pay']);
  expect(game.logged).not.toMatch(/tok|u9/);
});

test.each(['', 'veskwxminigame', 'cavorelminigame'])('logging out in "%s" leads back to the login', (sdkName) => {
  const game = openGame(sdkName);
  game.sdk.logout();
  // The channel's object would note any call, so the exact list proves that nothing but the
  // restart happens.
  expect(game.calls).toEqual(['restart']);
});

test('the login dialog opens in a host without WeChat, too', () => {
  // An explicit undefined replaces the default `wx`, so any use of it during the setup would
  // throw.
  const game = openGame('', { facts: { isWeixinMiniGame: false, isBaiduMiniGame: true }, globals: { wx: undefined } });
  expect(() => game.sdk.InitSetting()).not.toThrow();
});

test('a login service that answers nothing ends the login after 8 seconds', async () => {
  const game = openGame('cavorelminigame', {
    sdk: { login: async () => ({ code: 200, data: { access_token: 'tok' } }) },
  });
  // The promise never settles, so only the time limit can end this request.
  game.request = () => ({ answer: new Promise(() => {}), abort: () => game.note('abort') });
  game.sdk.login(1);
  // The request goes out after the channel's asynchronous login. Its 8 seconds can't start before
  // that, so the wait has to come afterwards.
  await settle(game);
  game.stage.wait(8100);
  expect([game.calls, game.users]).toEqual([['abort'], []]);
  expect(game.logged).toContain('SdkManager login fail');
});
