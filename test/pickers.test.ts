/*
 * Opens a sample of pages, taps a choice in each list and keeps what this has added to the screen
 * as marks. Then it repeats the latest messages, applies every change and begins a day, looking
 * for the marks after each step. All pages share one game, so changes made on one page still hold
 * on the next.
 */
import { expect, test } from 'vitest';
import { DispatchManager } from '#core/DispatchManager';
import { sampleFor } from '#demo/play/sampleFor';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { CheckBox } from '#engine/ui/CheckBox';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { type DemoGame, useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { answeringIn, pathAt } from './screens/answering.ts';
import { lackOf, lookOf } from './screens/looks.ts';
import { openDialogs, PageOpener, somePages } from './screens/openPages.ts';
import { visibleIn } from './screens/visible.ts';
import type { Change } from './walk/Onlooker.ts';

const demo = useDemoWorld();
const pages = somePages(0.25);

/** Their choice ends with some news, and why. */
const givenUp: Readonly<Record<string, string>> = {
  FamilyRedPackDialog: 'the chosen packet has run out',
  WarDiaoBingDialog: 'each order shows the camp anew, with nobody chosen',
};

/**
 * Its name, like that of `sayAgain`, ends up in the report of what was lost.
 */
const beginDay: Change = (game) => game.beginDay();

/** The bag gets fuller, heroes rise, and so on. */
const changes = Object.values(import.meta.glob<Record<string, Change>>('./walk/changes/*.ts', { eager: true })).flatMap(
  Object.values<Change>,
);

/** Of each list that players choose in, the second cell: the first may be chosen already. Tabs turn the page. */
function choicesOn(screen: BaseDialog, isCell: (node: Sprite) => boolean): Sprite[] {
  const lists = new Map<Sprite | null, Sprite[]>();
  for (const node of visibleIn(screen)) {
    const isChoice = (isCell(node) && !node.name.includes('Tab')) || node instanceof CheckBox;
    if (isChoice) lists.set(node.parent, [...(lists.get(node.parent) ?? []), node]);
  }
  // Cells A, B and C of one parent give B; a lone A gives A.
  return [...lists.values()].map(([first, second]) => second ?? first);
}

test('what the player has chosen on a screen stays chosen while news come and days begin', async () => {
  const opener = PageOpener.enter(demo);
  const { game } = opener;
  const answering = answeringIn(game);
  const told = game.server.rememberLatest();
  // Reads `told` only when it runs, so it repeats what has come since the page was opened, answers
  // to taps included.
  const sayAgain: Change = ({ server }: DemoGame) => server.push(...told.values());

  /** Whether the player has only chosen or looked up something. */
  const choose = (cell: Sprite, screen: BaseDialog): boolean => {
    const middle = middleOf(cell);
    // An earlier tap may have removed or covered this cell. Skipping it counts as harmless, so the
    // other choices still stand.
    if (cell.destroyed || !pathAt(middle).includes(cell)) return true;
    const asked = game.server.requests.length;
    game.stage.tapAt(middle.x, middle.y);
    opener.settle();
    // If the tap has closed the screen itself, `indexOf` gives -1, the slice starts at 0 and every
    // open dialog goes.
    for (const other of openDialogs().slice(openDialogs().indexOf(screen) + 1)) other.destroy();
    return !screen.destroyed && !game.server.requests.slice(asked).some((one) => one.isSpending());
  };

  /** Returns what that has added to the screen. */
  const chooseAll = (screen: BaseDialog): string[] => {
    const before = lookOf(screen);
    // Stops at the first tap that closes the screen or spends something; the page then has no
    // marks and is passed over.
    const isChoosing = choicesOn(screen, answering.isCell).every((cell) => choose(cell, screen));
    return isChoosing ? lackOf(before, lookOf(screen)) : [];
  };

  let chosen = 0;
  const found: string[] = [];
  for (const { name, event } of pages) {
    // Must come before the page opens, or messages of earlier pages would be repeated on it.
    told.clear();
    DispatchManager.dispatchEvent(event, sampleFor(event, game.player) as never);
    opener.settle();
    const screen = openDialogs().at(-1);
    const marks = screen ? chooseAll(screen) : [];
    if (marks.length > 0) chosen++;
    for (const change of marks.length > 0 ? [sayAgain, ...changes, beginDay] : []) {
      change(game);
      opener.settle();
      // Whatever has closed by itself offers no choice any more.
      const lost = screen!.destroyed ? [] : lackOf(lookOf(screen!), marks);
      if (lost.length > 0) found.push(`${name} loses ${lost} at ${change.name}`);
      // One loss per page is enough: later changes would only report the same marks again.
      if (screen!.destroyed || lost.length > 0) break;
    }
    opener.close();
  }
  await arrive(game.stage);
  // A fault starts with the name of its page, so the text before the first space finds the entry
  // in `givenUp`.
  expect(found.filter((fault) => !givenUp[fault.split(' ')[0]])).toEqual([]);
  // Without this, the test would also pass if no tap had ever left a mark.
  expect(chosen).toBeGreaterThan(0);
});
