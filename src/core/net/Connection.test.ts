/*
 * Runs the one `Connection` against a fake server on simulated time, and checks how it decodes
 * frames, holds back repeated requests, calls again after a loss and carries a player's choices
 * over it. Requests end up in `server.requests`; answers go through `push` or `deliver` to the
 * listeners. Time moves only through `wait` and `time.frame`, so a new call happens only after one
 * of them. After a new line opens, `authSuccess` has to be called before anything but the login
 * goes out. Server, faults and dialogs are made anew for each test, and the hooks are put back
 * after it.
 */
import { deflateSync } from 'node:zlib';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { faults } from '#engine/core/faults';
import { engine } from '#engine/Engine';
import { m_fight_start_pass_tos } from '#modules/campaign/fight/fightMessages';
import { m_main_battle_fight_result_toc } from '#modules/campaign/guaJi/guaJiMessages';
import { m_hero_list_toc, m_hero_recycle_toc, m_hero_upgrade_tos } from '#modules/heroes/hero/heroMessages';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { SocketCommand } from '#modules/SocketCommand';
import { m_payment_buy_tos, m_payment_request_toc } from '#modules/shop/payment/paymentMessages';
import {
  m_shop_buy_toc,
  m_shop_buy_tos,
  m_shop_info_toc,
  m_shop_info_tos,
  m_shop_reset_tos,
} from '#modules/shop/shop/shopMessages';
import { m_guide_finish_toc, m_guide_finish_tos } from '#modules/start/guide/guideMessages';
import { m_login_chose_toc } from '#modules/start/login/loginMessages';
import { m_role_setting_tos } from '#modules/start/setting/settingMessages';
import { FakeServer } from '#test/fakes/fakeServer';
import { startStage, type TestStage } from '#test/testStage';
import { GlobalConfig } from '../GlobalConfig.ts';
import { hooks } from '../hooks.ts';
import { forgetRole } from '../perRole.ts';
import { Connection } from './Connection.ts';
import type { Message } from './codec.ts';
import { m_login_auth_toc, m_login_auth_tos } from './connectionMessages.ts';
import { answerClass } from './messageRegistry.ts';
import { ConnectState } from './Reconnection.ts';
import { frameOf } from './serverFrames.ts';
import { p_hero } from './sharedRecords.ts';

let server: FakeServer;
let time: TestStage;
let faultsSeen: string[];
let dialogs: { text: string; confirm: () => void; countdown: number }[];
/**
 * The common owner of the tests' event listeners, so that one call after each test removes them
 * all.
 */
const listener = {};
const untouchedHooks = { ...hooks.connection };

beforeEach(() => {
  time = startStage();
  server = new FakeServer();
  faultsSeen = [];
  // Faults are collected as text, so a test can demand both that one was reported and that none
  // was.
  faults.report = (error) => faultsSeen.push(String(error));
  dialogs = [];
  // The question isn't answered by itself: a test calls the kept `confirm` when the player is to
  // agree.
  hooks.connection.askToReconnect = (text, confirm, countdown) => dialogs.push({ text, confirm, countdown });
});

afterEach(() => {
  Object.assign(hooks.connection, untouchedHooks);
  DispatchManager.removeEventListenerAllCaller(listener);
  server.close();
});

/** The same numbers for the same seed, below the given one. */
function randomFrom(seed: number): (below: number) => number {
  let state = seed;
  return (below) => {
    // The product stays below 2 ** 47, so it is exact as a number. A seed of 0 would give 0
    // forever; seed 1 gives 48271 first, which is 3 for `below` = 4.
    state = (state * 48271) % 0x7fffffff;
    return state % below;
  };
}

/** In steps that whole seconds are made of, so that timers fire when they are due. */
function wait(ms: number): void {
  // Times that are no multiple of 20 are rounded up: 50 ms become three steps, 60 ms.
  for (let passed = 0; passed < ms; passed += 20) time.frame(20);
}

/** The heroes that went, in the order in which the client heard of it. */
function heardHeroes(): number[] {
  const heard: number[] = [];
  Connection.instance.addSocketListener(SocketCommand.HERO_RECYCLE, listener, (answer) => {
    // A negative id plays a listener that fails, to show that the fault stays with its own frame.
    if (answer.hero_id < 0) throw new Error('no such hero');
    heard.push(answer.hero_id);
  });
  return heard;
}

const goneHero = (hero_id: number, isCompressed = false) => frameOf(new m_hero_recycle_toc({ hero_id }), isCompressed);

describe('answers', () => {
  test.each(['frames', 'pieces', 'bytes', 'together'] as const)('arrive in order, packed or not, as %s', (delivery) => {
    server.letIn();
    const heard = heardHeroes();
    server.delivery = delivery;
    // Packed and plain frames alternate, so a plain one that overtook the unpacking of its
    // neighbour would change the order.
    server.deliver([goneHero(1), goneHero(2, true), goneHero(3), goneHero(4, true), goneHero(5)]);
    expect(heard).toEqual([1, 2, 3, 4, 5]);
  });

  test('a failing frame takes nothing else with it', () => {
    server.letIn();
    const heard = heardHeroes();
    server.delivery = 'together';
    // The last frame stops after 12 bytes, its 9 bytes of header and three of payload. It has to
    // be kept until the rest comes, not dropped or reported.
    server.deliver([goneHero(-1), goneHero(2), goneHero(3).slice(0, 12)]);
    expect(heard).toEqual([2]);
    server.deliver([goneHero(3).slice(12)]);
    expect(heard).toEqual([2, 3]);
    expect(faultsSeen).toEqual([expect.stringMatching(/m_hero_recycle_toc .*2429\d\d\d.*no such hero/)]);
  });
});

describe('bad input', () => {
  /** Length, frame word, module 37 and method 4741 of a hero that goes. */
  const frame = (size: number, word: number, ...payload: number[]) => {
    // Four bytes of length, two of frame word, one of module and two of method make the 9 bytes
    // before the payload.
    const bytes = new Uint8Array(9 + payload.length);
    const view = new DataView(bytes.buffer);
    // The size is written as given and needn't fit the payload, so tests can lie about it. An
    // honest one counts what follows the length field: 5 bytes and the payload.
    view.setInt32(0, size);
    view.setUint16(4, word);
    view.setUint8(6, 37);
    view.setUint16(7, 4741);
    bytes.set(payload, 9);
    return bytes;
  };
  // The bit 0x8000 in the frame word says that the payload is packed. For three bytes of payload
  // the size is 8.
  const packed = (bytes: Uint8Array) => frame(5 + bytes.length, 0x8000, ...bytes);
  const heroList = new m_hero_list_toc({ hero_list: [new p_hero()] });

  // The unpacked size goes one byte past 2 ** 24. The list gets 255 in its first two payload
  // bytes, so it claims far more heroes than follow.
  test.each([
    ['a payload that ends early', () => frame(7, 0, 0, 0), 'm_hero_recycle_toc.hero_id: 4 bytes wanted, 2 left'],
    ['a payload that does not inflate', () => packed(new Uint8Array([1, 2, 3])), 'm_hero_recycle_toc'],
    ['a payload that inflates on and on', () => packed(deflateSync(Buffer.alloc(2 ** 24 + 1))), 'unpacks to more than'],
    [
      'a list longer than its payload',
      () => frameOf(heroList).fill(255, 9, 11),
      'p_hero.hero_id: 4 bytes wanted, 2 left',
    ],
  ])('%s costs its own frame', (_name, badFrame, fault) => {
    server.letIn();
    // The good frames share one delivery with the bad one, so the reader must go on exactly where
    // the bad one ends.
    server.delivery = 'together';
    const heard = heardHeroes();
    server.deliver([goneHero(1), badFrame(), goneHero(2)]);
    expect(heard).toEqual([1, 2]);
    expect(faultsSeen).toEqual([expect.stringContaining(fault)]);
  });

  // Four bytes can't hold frame word, module and method, which take five; the largest size is one
  // above 2 ** 24.
  test.each([4, 0, -1, 2 ** 24 + 1])(
    'a frame of %i bytes ends the connection, and the next one starts clean',
    (size) => {
      server.letIn();
      const heard = heardHeroes();
      // After a wrong length nobody knows where the next frame begins, so hero 2 is lost with the
      // connection. Hero 3 comes on the new line and must not be joined to leftover bytes.
      server.deliver([goneHero(1), frame(size, 0, 1, 2, 3), goneHero(2)]);
      time.frame();
      server.deliver([goneHero(3)]);
      expect(heard).toEqual([1, 3]);
      expect(faultsSeen).toEqual([expect.stringContaining(`a frame of ${size} bytes`)]);
      expect(server.calls).toHaveLength(2);
    },
  );

  /** FUZZ_SECONDS=60 for a thorough run. */
  test('of any kind leaves the client able to hear', () => {
    const random = randomFrom(Number(process.env.FUZZ_SEED ?? 1));
    // One empty answer for each command, so the noise starts from frames that the client really
    // decodes.
    const answers = Object.values<number>(SocketCommand).map((command) => new (answerClass(command)!)());
    const noise = () => {
      const bytes = frameOf(answers[random(answers.length)], random(4) === 0);
      // Up to three bytes are changed, header included, so lengths and commands go wrong as well
      // as payloads. About one frame in fifty becomes noise altogether.
      for (let changes = random(4); changes > 0; changes--) bytes[random(bytes.length)] = random(256);
      return random(50) > 0 ? bytes : bytes.map(() => random(256));
    };
    const connection = server.letIn();
    // Every new line needs its login, and the loop cuts the line in each round.
    DispatchManager.addEventListener(ModuleCommand.SOCKET_OPENED, listener, () => connection.authSuccess());
    const heard = heardHeroes();
    const end = performance.now() + 1000 * Number(process.env.FUZZ_SECONDS ?? 0.5);
    // Real time, unlike the simulated time of the connection; it decides how many rounds are run,
    // not what happens in them.
    while (performance.now() < end) {
      server.delivery = random(2) > 0 ? 'together' : 'frames';
      server.deliver(Array.from({ length: 200 }, noise));
      server.cut();
      // Longer than the two seconds between calls, so the client is connected again whether the
      // noise or the cut ended the line.
      wait(2020);
      // The noise may contain valid hero frames; what they brought is no part of the check.
      heard.length = 0;
      server.deliver([goneHero(7)]);
      expect(heard).toEqual([7]);
      // Faults are expected here and are thrown away, so that a long run doesn't pile them up.
      faultsSeen.length = 0;
    }
  }, 600_000);
});

test.each([false, true])('the log hides what opens an account, also when it follows all messages: %s', (isWatched) => {
  server.answer(m_login_auth_tos, () => undefined);
  const log = vi.fn();
  for (const channel of ['log', 'info', 'warn'] as const) vi.spyOn(console, channel).mockImplementation(log);
  Object.assign(GlobalConfig, { IsDebug: true, needMonitorSendR: isWatched });
  server
    .letIn()
    .sendMessage(new m_login_auth_tos({ token_key: 'tok-1', extra_params: ['tok-2'], sdk_params: ['tok-3'] }));
  server.push(new m_login_chose_toc({ relogin_token: 'tok-4' }));
  const logged = JSON.stringify(log.mock.calls);
  // Shows that the message was logged at all; without this, an empty log would pass the next check
  // too.
  expect(logged).toContain('relogin_token');
  expect(logged).not.toContain('tok-');
});

describe('requests', () => {
  test('before the login only the login goes out, without a connection nothing does', () => {
    server.answer(m_login_auth_tos, () => undefined);
    server.answer(m_guide_finish_tos, () => undefined);
    const connection = Connection.instance;
    const sendBoth = () => {
      connection.sendMessage(new m_guide_finish_tos());
      connection.sendMessage(new m_login_auth_tos());
    };
    // The same pair is tried without a connection, while the call is under way and on the open
    // line. Only the third try sends something, and that is the login.
    sendBoth();
    connection.connect('ws://game.test');
    sendBoth();
    time.frame();
    sendBoth();
    expect(server.requests.map((request) => request.constructor.name)).toEqual(['m_login_auth_tos']);
    connection.authSuccess();
    sendBoth();
    // The earlier login and now both requests: what was refused before isn't sent later by itself.
    expect(server.requests).toHaveLength(3);
  });

  test('are numbered from 1 to 28672 and on across connections', () => {
    server.answer(m_guide_finish_tos, () => undefined);
    server.letIn();
    const send = () => Connection.instance.sendMessage(new m_guide_finish_tos());
    send();
    server.cut();
    time.frame();
    Connection.instance.authSuccess();
    // With the one before the cut this makes 28673 requests, so the last one gets number 1 again.
    for (let i = 0; i < 28672; i++) send();
    expect(server.serials.slice(0, 3)).toEqual([1, 2, 3]);
    expect(server.serials.slice(-2)).toEqual([28672, 1]);
  });

  function hearSpendings(): void {
    // The server takes these requests without a reply, so the client keeps waiting until a test
    // pushes an answer or lets time pass.
    server.answer(m_shop_buy_tos, () => undefined);
    server.answer(m_shop_reset_tos, () => undefined);
    server.answer(m_payment_buy_tos, () => undefined);
    server.answer(m_hero_upgrade_tos, () => undefined);
    server.answer(m_fight_start_pass_tos, () => undefined);
  }

  /** Spends that many times, all at once; returns how many of the requests went out. */
  function spend(request: Message, times = 2): number {
    const before = server.requests.length;
    for (let press = 0; press < times; press++) Connection.instance.sendMessage(request);
    return server.requests.length - before;
  }

  /** How many of them a tap sends out. */
  function tapFor(...requests: Message[]): number {
    const before = server.requests.length;
    // Sending inside a click makes the requests count as the player's tap; `spend` sends without
    // one, and the connection treats the two differently.
    engine.pointer.replaceClick(() => {
      for (const request of requests) Connection.instance.sendMessage(request);
    });
    return server.requests.length - before;
  }

  test.each<[string, Message, () => void]>([
    ['its answer', new m_shop_buy_tos({ shop_id: 1 }), () => server.push(new m_shop_buy_toc())],
    [
      'news of what it took, when it has no answer',
      new m_shop_reset_tos(),
      () => server.push(new m_goods_update_toc()),
    ],
    [
      'the result of a fight that is skipped and lost',
      new m_fight_start_pass_tos(),
      () => server.push(new m_main_battle_fight_result_toc()),
    ],
    ['a refusal', new m_shop_buy_tos({ shop_id: 1 }), () => server.push(new m_common_error_toc())],
    ['the order to pay elsewhere', new m_payment_buy_tos(), () => server.push(new m_payment_request_toc())],
    ['three seconds', new m_shop_buy_tos({ shop_id: 1 }), () => wait(3000)],
    [
      'a new line',
      new m_shop_buy_tos({ shop_id: 1 }),
      () => {
        // After the cut one frame is enough for the new call, and the login has to be confirmed
        // before purchases go out.
        server.cut();
        time.frame();
        Connection.instance.authSuccess();
      },
    ],
  ])('what spends something waits for %s before it is sent once more', (_, request, goOn) => {
    hearSpendings();
    server.letIn();
    expect(spend(request)).toBe(1);
    goOn();
    // Again one of two: what ended the first wait must not switch off the guard for the next
    // request.
    expect(spend(request)).toBe(1);
  });

  test('while answers are late, nothing is spent twice', () => {
    hearSpendings();
    server.letIn();
    server.answersHeartbeat = false;
    const request = new m_shop_buy_tos({ shop_id: 1 });
    expect(spend(request)).toBe(1);
    // Far longer than the three seconds that otherwise end the wait. As long as heartbeats stay
    // unanswered, the purchase may still be on its way, so time alone doesn't release it.
    wait(10_000);
    expect(spend(request)).toBe(0);
    server.answersHeartbeat = true;
    wait(1100);
    expect(spend(request)).toBe(1);
  });

  test('while one thing is being bought, so can another, and heroes rise a level with each tap', () => {
    hearSpendings();
    server.letIn();
    const one = new m_shop_buy_tos({ goods_id: 1 });
    const other = new m_shop_buy_tos({ goods_id: 2 });
    expect([spend(one), spend(other)]).toEqual([1, 1]);
    // Answers come in their order.
    server.push(new m_shop_buy_toc());
    // The answer belongs to the purchase sent first, so `one` may go again while `other` still
    // waits.
    expect([spend(one), spend(other)]).toEqual([1, 0]);
    const level = new m_hero_upgrade_tos({ hero_id: 1, up_type: 1 });
    // Five requests at once count as one, but each new tap may send the same level request again,
    // even before an answer.
    expect([spend(level, 5), tapFor(level), tapFor(level)]).toEqual([1, 1, 1]);
  });

  test('who presses again before the answer asks for nothing twice, unless something has changed meanwhile', () => {
    const [one, other] = [new m_guide_finish_tos({ guide_id: 1 }), new m_guide_finish_tos({ guide_id: 2 })];
    server.answer(m_guide_finish_tos, () => undefined);
    server.letIn();
    expect([tapFor(one, other), tapFor(one, other)]).toEqual([2, 0]);
    server.push(new m_guide_finish_toc());
    // One answer frees both requests, as it may have changed what either would bring. They go out
    // once more and are then held again.
    expect([tapFor(one, other), tapFor(other), tapFor(one)]).toEqual([2, 0, 0]);
    // Sending a different request counts as a change too, so `one` may follow it without any
    // answer.
    expect([tapFor(new m_guide_finish_tos({ guide_id: 3 })), tapFor(one)]).toEqual([1, 1]);
    wait(3000);
    // After three seconds the tap works again. Outside a tap this request isn't held back, so both
    // go out.
    expect([tapFor(one), spend(one)]).toEqual([1, 2]);
  });

  test('only WebSocket addresses are called', () => {
    for (const url of ['', 'http://game.test', 'ws://a', 'wss://']) Connection.instance.connect(url);
    expect(server.calls).toEqual([]);
    Connection.instance.connect('ws://ab');
    expect(server.calls).toHaveLength(1);
  });
});

describe('a lost connection', () => {
  const second = (calls: number[], from: number) => calls.map((call) => (call - from) / 1000);

  test('is called ten times, then the player is asked', () => {
    server.letIn();
    wait(5000);
    server.onCall = 'refuse';
    // Drops the call that let the client in, so the list starts with the first one after the loss.
    server.calls.length = 0;
    const lostAt = server.now;
    server.cut();
    // One step short of 20 seconds: the tenth call went out at 18 s and still has its two seconds,
    // so no dialog may be open yet.
    wait(19_980);
    expect(second(server.calls, lostAt)).toEqual([0, 2, 4, 6, 8, 10, 12, 14, 16, 18]);
    expect(dialogs).toEqual([]);
    wait(20);
    expect(dialogs).toMatchObject([{ text: '网络异常，是否进行重新连接？', countdown: 30 }]);

    wait(60_000);
    // The open question stops the calls; nothing more happens until the player confirms.
    expect(server.calls).toHaveLength(10);
    dialogs[0].confirm();
    wait(60_000);
    // Confirming starts a fresh round of ten calls, which ends in a second question.
    expect(server.calls).toHaveLength(20);
    expect(dialogs).toHaveLength(2);

    server.onCall = 'open';
    dialogs[1].confirm();
    time.frame();
    expect(server.isConnected).toBe(true);
    wait(60_000);
    expect(server.calls).toHaveLength(21);
  });

  test('is left alone once the player chooses another server', () => {
    server.onCall = 'refuse';
    Connection.instance.connect('ws://silent.test');
    // Enough for all ten calls to fail, so the question is open when the player leaves the server.
    wait(25_000);
    expect(dialogs).toHaveLength(1);
    Connection.instance.leaveServer();
    server.calls.length = 0;
    wait(10_000);
    expect(server.calls).toEqual([]);
    server.onCall = 'open';
    Connection.instance.connect('ws://game.test');
    time.frame();
    expect(server.isConnected).toBe(true);
  });

  test('is no better for a server that takes each call and closes at once', () => {
    server.onCall = 'openAndClose';
    const calledAt = server.now;
    Connection.instance.connect('ws://game.test');
    wait(60_000);
    // The first call and ten more. A line that opens and closes at once doesn't start the count
    // anew, or the player would never be asked.
    expect(second(server.calls, calledAt)).toEqual([0, 2, 4, 6, 8, 10, 12, 14, 16, 18, 20]);
    expect(dialogs).toHaveLength(1);
  });

  test('is given up when nothing comes any more, though no close tells of it', () => {
    server.letIn();
    wait(5000);
    server.answersHeartbeat = false;
    // 15 seconds of silence are borne, 17 are not: the second call falls between the two checks.
    wait(15_000);
    expect(server.calls).toHaveLength(1);
    wait(2000);
    expect(server.calls).toHaveLength(2);
  });

  test('stands while a page sleeps, and hears late what came meanwhile', () => {
    server.letIn();
    server.answersHeartbeat = false;
    // Five frames of a minute each, as after a page that slept. Such a gap must not count as
    // silence of the server, and the 10 seconds that follow are still within the limit.
    for (let minute = 0; minute < 5; minute++) time.frame(60_000);
    wait(10_000);
    server.answersHeartbeat = true;
    wait(30_000);
    expect(server.calls).toHaveLength(1);
  });

  test('is as good as lost when a login has no answer: then the player is asked', () => {
    Connection.instance.connect('ws://game.test');
    time.frame();
    server.answer(m_login_auth_tos, () => undefined);
    Connection.instance.sendMessage(new m_login_auth_tos());
    // Heartbeats are answered here, so the missing login answer alone ends the line, between 29
    // and 31 seconds, and the question comes without a round of calls before it.
    wait(29_000);
    expect([server.isConnected, dialogs]).toEqual([true, []]);
    wait(2000);
    expect([server.isConnected, dialogs]).toMatchObject([false, [{ countdown: 30 }]]);
    dialogs[0].confirm();
    time.frame();
    expect(server.isConnected).toBe(true);
  });

  test('gives up a call that hangs, and its late end is not heard', () => {
    server.letIn();
    server.onCall = 'ignore';
    server.cut();
    // Kept because the next call replaces `server.link`, and the old socket has to end after that.
    const hanging = server.link;
    wait(1980);
    server.onCall = 'open';
    wait(40);
    expect([server.calls.length, server.isConnected]).toEqual([3, true]);
    // The end of a call that was given up must not touch the line that replaced it: no fourth
    // call, and the state stays authenticated.
    hanging?.end();
    Connection.instance.authSuccess();
    wait(10_000);
    expect([server.calls.length, Connection.instance.reConnectState]).toEqual([3, ConnectState.Authenticated]);
  });

  test('gives its later calls the time that slow lines need', () => {
    server.letIn();
    server.onCall = 'ignore';
    server.cut();
    wait(15_000);
    server.link!.begin();
    // The first call and five more in 15 seconds. Refused calls, two seconds apart, would have
    // made eight in that time, so hanging ones are given longer.
    expect([server.calls.length, Connection.instance.reConnectState]).toEqual([6, ConnectState.Open]);
  });

  test('is told to all before the next one, also by a host that knows of an error only', () => {
    const heard: string[] = [];
    for (const name of ['SOCKET_CLOSED', 'SOCKET_OPENED'] as const) {
      DispatchManager.addEventListener(ModuleCommand[name], listener, () => heard.push(name));
    }
    server.letIn();
    const { link } = server;
    // The socket is closed, but only `onerror` tells of it. The loss must be announced all the
    // same, and once, before the next opening.
    link!.isOpen = false;
    link!.onerror!(new Error('no network'));
    wait(3000);
    server.cut();
    wait(3000);
    expect(heard).toEqual(['SOCKET_OPENED', 'SOCKET_CLOSED', 'SOCKET_OPENED', 'SOCKET_CLOSED', 'SOCKET_OPENED']);
  });

  test('leaves unknown what a screen has asked for, until the next one brings the answer', () => {
    server.answer(m_shop_info_tos, () => undefined);
    const connection = server.letIn();
    const one = new m_shop_info_tos({ shop_id: 1 });
    const equal = new m_shop_info_tos({ shop_id: 1 });
    const ask = (...questions: Message[]) =>
      connection.questionsDuring(() => {
        for (const question of questions) connection.sendMessage(question);
      });
    // `equal` is another object with the same content. Both must get the same result, so questions
    // are compared by what they ask.
    const areUnknown = () => [one, equal].map((question) => connection.isWaitingFor(question));
    ask(one, equal);
    wait(1000);
    server.cut();
    wait(2000);
    connection.authSuccess();
    // News that doesn't answer the question must leave it unknown, even on the new line.
    server.push(new m_goods_update_toc());
    expect(areUnknown()).toEqual([true, true]);
    // The client asks once more for what open screens show.
    connection.sendMessage(one);
    server.push(new m_shop_info_toc());
    // Only `one` was sent again, yet its answer settles the equal question as well.
    expect(areUnknown()).toEqual([false, false]);
  });

  test('stays lost when the server forbids to come back', () => {
    server.letIn().canReConnectServer = false;
    server.cut();
    wait(60_000);
    // Even the direct wish for a dialog is ignored once coming back is forbidden.
    Connection.instance.showReconnectDialog('again?');
    expect([server.calls.length, dialogs.length]).toEqual([1, 0]);
  });

  test('comes back after a long absence, whatever the socket says', () => {
    server.letIn();
    Connection.instance.ChecekConnectIsOn(35_000, 20_000);
    expect(server.calls).toHaveLength(1);
    server.onCall = 'ignore';
    // The socket still looks open, but this absence is long enough to replace it, while 35_000 was
    // not.
    Connection.instance.ChecekConnectIsOn(40_000, 20_000);
    time.frame();
    expect(server.calls).toHaveLength(2);
    server.onCall = 'open';
    // The ignored call is given up after two seconds, and the third call opens.
    wait(2020);
    expect([server.calls.length, server.isConnected]).toEqual([3, true]);
  });
});

describe('what a player asks for on a lost line', () => {
  const choice = (value: number) => new m_role_setting_tos({ key: 'music', val: value });
  const purchase = new m_shop_buy_tos({ shop_id: 1 });
  let told: string[];

  beforeEach(() => {
    told = [];
    vi.spyOn(hooks.tips, 'showTips').mockImplementation((text) => told.push(text));
    server.answer(m_role_setting_tos, () => undefined);
    server.answer(m_shop_buy_tos, () => undefined);
    server.letIn();
    wait(1100);
  });

  const press = (...requests: Message[]) => {
    // Holds the result of the last request; `press()` without requests is a bare tap.
    let isSent = false;
    engine.pointer.replaceClick(() => {
      for (const request of requests) isSent = Connection.instance.sendMessage(request);
    });
    return isSent;
  };
  const comeBack = () => {
    wait(2100);
    Connection.instance.authSuccess();
    // Emptied just before the event, so the list shows what the client sends again because of it.
    server.requests.length = 0;
    DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
    // The server tells meanwhile what the player has.
    wait(500);
    return server.requests;
  };

  test('reaches the server later if it is a choice of his; of the rest he is told', () => {
    server.cut();
    expect([press(choice(1)), press(choice(0)), told]).toEqual([true, true, []]);
    // Two presses on the purchase are refused with a single tip; a choice is accepted and kept
    // without one.
    expect([press(purchase, purchase), told]).toEqual([false, ['网络不给力，请重试']]);
    // Both values of the same setting are sent, in the order of the presses, so the later one
    // wins. The purchase isn't repeated.
    expect(comeBack()).toEqual([choice(1), choice(0)]);
    expect(told).toHaveLength(1);
  });

  test('holds, once he has been told so, even if he loads the page anew', () => {
    // From here on the server loses what it is sent, though the line looks open; null ends this.
    server.lost = [];
    press(choice(1), choice(0));
    wait(3100);
    expect(told).toEqual(['网络不给力，恢复后自动生效']);
    const reload = () => {
      // Drops what the client remembers of the role, as loading the page does, so the choices must
      // come from somewhere that survives it.
      forgetRole();
      server.cut();
      server.lost = null;
      return comeBack();
    };
    // Copied, because `comeBack` returns the server's own list and the second round empties it.
    // That round sends nothing: the choices have arrived by then.
    expect([[...reload()], [...reload()]]).toEqual([[choice(1), choice(0)], []]);
  });

  test('counts as lost if no heartbeat has been answered since, and is no longer asked for then', () => {
    press(choice(1), purchase);
    // Time for a heartbeat to be answered after the first choice, which proves that it arrived, so
    // it isn't sent again below.
    wait(2000);
    server.answersHeartbeat = false;
    press(choice(2), purchase);
    // The answer settles the purchase, so the cut that follows gives no reason for a tip about it.
    server.push(new m_shop_buy_toc());
    press(choice(3));
    server.cut();
    expect([comeBack(), told]).toEqual([[choice(2), choice(3)], []]);
    press(purchase);
    server.cut();
    comeBack();
    // So long he waits for a server that doesn't answer.
    wait(3000);
    // Nothing has shown yet that the choices have arrived.
    expect(told).toEqual(['网络不给力，恢复后自动生效', '网络不给力，刚才的操作可能未生效']);
  });

  test('is his also when it goes out after the press, as soon as a box has opened', () => {
    press();
    // Sent after the click has ended, yet it still counts as the player's wish, so he hears of its
    // loss.
    Connection.instance.sendMessage(purchase);
    server.cut();
    comeBack();
    expect(told).toHaveLength(1);
    press();
    server.cut();
    // Here the line is gone before the request is sent, and he is told at once.
    Connection.instance.sendMessage(purchase);
    expect(told).toHaveLength(2);
  });
});

describe('a player whose line is cut', () => {
  /** As little of a client as can log in and play: it finishes three guides and shows what the server says. */
  function startPlaying(): { shown: number[] } {
    const player = { shown: [] as number[] };
    const { instance } = Connection;
    DispatchManager.addEventListener(ModuleCommand.SOCKET_OPENED, listener, () =>
      instance.sendMessage(new m_login_auth_tos({ server_id: 1, account_name: 'lily' })),
    );
    instance.addSocketListener(SocketCommand.LOGIN_AUTH, listener, () => instance.authSuccess());
    instance.addSocketListener(SocketCommand.GUIDE_FINISH, listener, (answer) => {
      player.shown = answer.finish_missions;
      // After `[1]` it asks for guide 2, and with three finished it stops. The next step depends
      // on the server's list alone, so a repeated or late answer can't lead it astray.
      if (player.shown.length < 3) instance.sendMessage(new m_guide_finish_tos({ guide_id: player.shown.length + 1 }));
    });
    // Comes last, so that the listener for the login is in place when the line opens.
    instance.connect('ws://game.test');
    return player;
  }

  function startServing(): { finished: number[] } {
    const world = { finished: [] as number[] };
    const state = () => new m_guide_finish_toc({ finish_missions: world.finished });
    // The state goes along with each login, so a client that comes back takes up where the server
    // stands.
    server.answer(m_login_auth_tos, () => [new m_login_auth_toc(), state()]);
    server.answer(m_guide_finish_tos, ({ guide_id }) => {
      // A guide may be asked for again after a cut that swallowed the answer; finishing it twice
      // must leave a single entry.
      if (!world.finished.includes(guide_id)) world.finished.push(guide_id);
      return state();
    });
    return world;
  }

  test('finds everything as the server has it, wherever the cut was', () => {
    const world = startServing();
    startPlaying();
    wait(1000);
    // The length of an undisturbed run, which gives the loop below its range of places to cut.
    const bytes = server.bytesSent;
    expect(world.finished).toEqual([1, 2, 3]);

    for (let cutAfter = 0; cutAfter <= bytes; cutAfter++) {
      server.close();
      server = new FakeServer();
      // Includes 0, a cut before the first byte, and the full length, a cut after the last one.
      server.cutAfter(cutAfter);
      const freshWorld = startServing();
      const player = startPlaying();
      wait(3000);
      // `cutAfter` is on both sides so that a failure names the place of the cut. Two calls mean
      // that one cut costs exactly one new call.
      expect({ cutAfter, calls: server.calls.length, shown: player.shown }).toEqual({
        cutAfter,
        calls: 2,
        shown: freshWorld.finished,
      });
    }
    expect(faultsSeen).toEqual([]);
  });
});
