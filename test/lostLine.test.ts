/*
 * Breaks the line at different moments and checks what the player can press, what he loses and
 * whether he is told. The first test holds back the answer to the login, the second presses
 * controls on a dead line, and the third breaks it while an editor saves. Requests that get lost
 * gather in server.lost as long as it holds a list, and null ends that. The toasts are watched for
 * the message about the network.
 */
import { expect, test, vi } from 'vitest';
import type { Message } from '#core/net/codec';
import { m_login_auth_tos } from '#core/net/connectionMessages';
import { forgetRole } from '#core/perRole';
import { engine } from '#engine/Engine';
import { LoginController } from '#modules/start/login/LoginController';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { openQuestions } from '#ui/dialogs/questions';
import { Toast } from '#ui/tips/Toast';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { described } from './fakes/fakeServer.ts';
import { Worker } from './players/Worker.ts';
import { type Control, controlsOf } from './screens/controls.ts';
import { lackOf, lookOf } from './screens/looks.ts';
import { openDialogs, type Page, PageOpener, playersPages, somePages } from './screens/openPages.ts';

const demo = useDemoWorld();
const pages = somePages(0.1);
const allPages = playersPages();

/**
 * The screen itself is kept beside its look, so that the same one can be checked later, even for
 * having been destroyed.
 */
const looksNow = () => openDialogs().map((screen) => [screen, lookOf(screen)] as const);

/** What closes or changes all the same, and why. */
const rightful: readonly (readonly [what: RegExp, why: string])[] = [
  [/^CreatePlayerDialog/, 'whoever comes back has a role'],
  [/^CrossTeamJoinTeamDialog/, 'the teams are others by then'],
  [/^FriendDialog viewBox\.FriendApplyView\.btnAccept/, 'whom he has refused before is gone by then'],
  [/^FirstRechargeDialog poster\.btnFight/, 'only shows a fight'],
  [
    /^HeroSoulSkillXilianResultDialog HBox\.btnOther/,
    'the server may have drawn another skill: it would be taken unseen',
  ],
  [/^LotteryWishDialog/, 'the wishes arrive, and the tavern below asks for them anew'],
  [/^MazeFightDialog/, 'the map below leads to the same fight, with the same heroes'],
  [/^TrialSweepDialog close/, 'the tower below it asks for its state anew'],
];

test('nobody presses into a line that is open again before it has let him in', () => {
  const game = demo.enter();
  const { server, player } = game;
  const opener = new PageOpener(game);
  const reachable = () =>
    pages.flatMap((page) => {
      // A login that takes long brings a question.
      const screens = opener.open(page).filter((screen) => !(screen instanceof AlertDialog));
      const controls = screens.flatMap(controlsOf);
      opener.close();
      return controls.length > 0 ? page.name : [];
    });
  Object.assign(LoginController, { ACCOUNT_NAME: player.account, SERVER_ID: 1 });
  // The login gets no answer, so the line is open while he has still not been let in.
  server.answer(m_login_auth_tos, () => undefined);
  server.cut();
  opener.settle();
  expect([server.isConnected, reachable()]).toEqual([true, []]);
  game.cutLine();
  // Shows that these pages do have controls, and that the empty list above came from the missing
  // login.
  expect(reachable()).not.toEqual([]);
});

test('what is pressed on a dead line arrives later, or the player has it still before him and knows why', async () => {
  const opener = PageOpener.enter(demo);
  const { game } = opener;
  const { server, stage } = game;
  const telling = vi.spyOn(Toast, 'show');
  // Shared by the pages, so that a kind of control met on several of them is pressed only once.
  const tried = new Set<string>();
  const found: string[] = [];

  /** What the press asks for, and nobody will ask again. */
  const lostBy = (press: () => void): Message[] => {
    // What is on its way would show that the line is alive.
    server.finish();
    server.lost = [];
    press();
    // Copied before settling, so that what the client asks for afterwards doesn't count as lost by
    // the press.
    const lost = [...server.lost];
    opener.settle();
    server.lost = null;
    const asked = openQuestions().map(described);
    // Left out are requests that say they are kept, and those that an open question still offers
    // to send.
    return lost.filter((request) => !request.isKeeping() && !asked.includes(described(request)));
  };

  const tryOut = ({ kind, x, y }: Control) => {
    tried.add(kind);
    if (engine.pointer.isDeafAt(x, y)) opener.settle(12);
    // Taken before the press, as this is what he must find again once the line is back.
    let looks = looksNow();
    let lost = lostBy(() => stage.tapAt(x, y));
    const question = openDialogs().at(-1);
    // A press that only brought up a question has asked the server for nothing yet. The question
    // is confirmed on a dead line of its own, and the looks are taken anew because it now belongs
    // to what he sees.
    if (lost.length === 0 && question instanceof AlertDialog) {
      looks = looksNow();
      lost = lostBy(() => stage.tap(question.okBtn));
    }
    if (lost.length === 0) return;
    // Earlier toasts are forgotten, so that only what he is told from the break on counts.
    telling.mockClear();
    game.cutLine();
    opener.settle(6);
    const faults = [
      ...(telling.mock.calls.some(([text]) => text.startsWith('网络不给力')) ? [] : ['nobody tells him']),
      ...looks.flatMap(([screen, look]) => {
        if (screen.destroyed) return `${screen.name} is closed`;
        const gone = lackOf(lookOf(screen), look);
        return gone.length > 0 ? `${screen.name} lacks ${gone.slice(0, 4)}` : [];
      }),
    ];
    if (faults.length > 0) found.push(`${kind} (${lost.map(described)}): ${faults.join('; ')}`);
  };

  const tryNext = (page: Page, data: unknown): boolean => {
    const screens = opener.open(page, data);
    const control = screens.flatMap(controlsOf).find(({ kind }) => !tried.has(kind));
    if (control) tryOut(control);
    return control !== undefined;
  };

  for (const [page, data] of opener.withData(pages)) {
    // One control for each opening, since a press may change the page. As tryOut notes the kind
    // first, the untried ones run out and the loop ends.
    while (tryNext(page, data)) opener.close();
    opener.close();
  }
  await arrive(stage);
  expect(found.filter((one) => !rightful.some(([what]) => what.test(one)))).toEqual([]);
});

test('an editor that goes once its work is saved does so too if the line breaks as the player saves, or he is told', async () => {
  const game = demo.enter();
  const { server, stage } = game;
  server.delivery = 'frames';
  const worker = new Worker(game);
  const telling = vi.spyOn(Toast, 'show');

  // In the first case the request is gone before the line is cut; in the second the cut comes
  // while it is being sent.
  const lines: Readonly<Record<string, (send: () => void) => void>> = {
    'before the server has heard': (send) => {
      server.lost = [];
      send();
      server.lost = null;
      game.cutLine(game.greetings);
    },
    'before the answer has come': (send) => game.cutLineDuring(send),
  };

  /** Whether there is nothing more to do for him on the page, or at least he knows why. */
  const isDone = (page: Page, during: (send: () => void) => void): boolean | undefined => {
    // The result has three values: undefined if the page offers no work or nothing that sends it,
    // true if the screen is gone or he was told, and false if it stays without a word.
    const screen = worker.workOn(page);
    const send = screen && worker.senderOn(screen);
    telling.mockClear();
    if (send) during(send);
    // Who says the same to all once more has to wait for a while.
    stage.wait(3000);
    const isOver = screen?.destroyed || telling.mock.calls.some(([text]) => text.startsWith('网络不给力'));
    worker.opener.close();
    return send && isOver;
  };

  /** He finds what sends it by trying, and the server refuses all that. */
  const leavesTooSoon = (page: Page): boolean => {
    const screen = worker.workOn(page);
    // Looking for the sender already presses things, so a screen that is destroyed by then went
    // without the server's consent.
    const isGone = screen !== undefined && worker.senderOn(screen) !== undefined && screen.destroyed;
    worker.opener.close();
    return isGone;
  };

  let tried = 0;
  const found: string[] = [];
  for (const page of allPages) {
    if (leavesTooSoon(page)) found.push(`${page.name} goes before the server has taken the player’s work`);
    // Tried on a whole line first: an editor that stays open and silent after saving there isn't
    // expected to go after a break either.
    if (!isDone(page, (send) => send())) continue;
    tried++;
    for (const [moment, during] of Object.entries(lines)) {
      // Compared with false, because undefined only means that there was nothing to send this
      // time.
      if (isDone(page, during) === false)
        found.push(`${page.name} stays without a word when the line breaks ${moment}`);
    }
  }
  await arrive(stage);
  // Whoever is back may have to wait for something that grows by itself.
  forgetRole();
  expect(found).toEqual([]);
  // Fails if no editor got as far as the broken lines, when an empty list of faults would prove
  // nothing.
  expect(tried).toBeGreaterThan(0);
});
