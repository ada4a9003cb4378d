/*
 * Puts work into the player's hands on one page after another, has him leave by each of the ways,
 * and checks what became of it. Work counts as kept if its screen still stands, if a question is
 * open, or if it is found again on the page afterwards. Losses are gathered as sentences, and
 * those of the dialogs in momentary are excused at the end.
 */
import { expect, test } from 'vitest';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { closingEvent } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { pressEscape, wayOutOf } from '#engine/ui/escapeKey';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { byClick, click, question, Worker } from './players/Worker.ts';
import { pathAt } from './screens/answering.ts';
import { type Page, playersPages, somePages } from './screens/openPages.ts';

const demo = useDemoWorld();
const dialogPages = playersPages();
const searched = somePages(0.1);

/** Whoever leaves these has nothing left to do with what he has put together, and why. */
const momentary: Readonly<Record<string, string>> = {
  ArenaLineupDialog: 'the places hold for one challenge of one opponent',
  CreatePlayerDialog: 'only a name that the server has taken leads on',
  FriendDialog: 'a search is over when it has found somebody',
  HeroSellDialog: 'whoever leaves keeps his heroes',
  WarDiaoBingDialog: 'teams are chosen for one march, by a tap on each',
  WelfareDialog: 'codes are copied from elsewhere, and hold once',
};

const edge = new Point(5, 5);

/**
 * A way that a screen doesn't offer does nothing: the screen then stays, which counts as kept.
 */
const ways: Readonly<Record<string, (page: Page, screen: BaseDialog) => void>> = {
  'its way out': (_, screen) => {
    const button = wayOutOf(screen);
    if (button) click(button);
  },
  'a tap beside it': () => {
    // The tap counts only where the modal mask lies under that point.
    if (pathAt(edge).includes(dialogs.modalMask)) byClick(() => dialogs.clickOutside());
  },
  Escape: pressEscape,
  'a main tab': () =>
    byClick(() => DispatchManager.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_BAG)),
  'a link': ({ event }) => byClick(() => DispatchManager.dispatchEvent(closingEvent(event))),
  // The same event as for a link, but without a click around it: here the player himself has done
  // nothing.
  news: ({ event }) => DispatchManager.dispatchEvent(closingEvent(event)),
  'a fight that begins': () => void LayerManager.closeAllDialog(),
  // The clock and the opened days change before the event, so that listeners already find the new
  // day. The clock isn't set back, and each call moves it on by another day.
  midnight: () => {
    DataCenter.serverTimeSeconds += DataCenter.secondsPerDay;
    DataCenter.clearOpenedDays();
    DispatchManager.dispatchEvent(ModuleCommand.CHANGE_DAY);
  },
};

test('whatever way a player leaves by, what he has in hand is kept, saved or asked about', async () => {
  // Escape is for keyboards.
  GlobalConfig.pageGameType = 1;
  const game = demo.enter();
  game.server.delivery = 'frames';
  game.openCity();
  const worker = new Worker(game);
  const { opener } = worker;

  const isLostBy = (leave: (typeof ways)[string], page: Page, work: readonly string[]): boolean => {
    const screen = worker.workOn(page);
    if (screen) leave(page, screen);
    opener.settle(20);
    // Who goes back from a question is in his work again.
    if (question()) ways.Escape!(page, screen!);
    opener.settle(20);
    // Without a screen there was no work to lose, and that counts as kept too.
    const isSafe = !screen?.destroyed || question() !== undefined;
    opener.close();
    // Looked for only after everything is closed, so that the work has to come back from where it
    // was kept and not from a screen left open.
    return !isSafe && !worker.finds(work, page);
  };

  // The first page of each dialog is left out, and only its further ones are added to the list.
  const tabs = searched.flatMap((page) => opener.pagesOf(page).slice(1));
  let inHand = 0;
  const found: string[] = [];
  for (const page of [...dialogPages, ...tabs]) {
    const work = worker.workFrom(page);
    if (work.length === 0) continue;
    // Counted so that the test can't pass merely because no page gave him any work.
    inHand++;
    for (const [way, leave] of Object.entries(ways)) {
      if (isLostBy(leave, page, work)) found.push(`${page.name} loses it by ${way}`);
    }
  }
  await arrive(game.stage);
  // The first word of the sentence is the key: "HeroSellDialog loses it by Escape" is looked up as
  // HeroSellDialog.
  const lost = found.filter((fault) => !momentary[fault.split(' ')[0]]);
  expect(lost, 'editors keep what the player has in hand by `unsaved` or `keepText`').toEqual([]);
  expect(inHand).toBeGreaterThan(0);
});
