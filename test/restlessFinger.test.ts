import { expect, test, vi } from 'vitest';
import { roleOf } from '#demo/world/role';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { nodeAt } from '#engine/input/hitTest';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { GoodsPathDialog } from '#modules/gear/itemTips/dialog/GoodsPathDialog';
import { GoodsQuickShopDialog } from '#modules/gear/itemTips/dialog/GoodsQuickShopDialog';
import { GoodsPathItem } from '#modules/gear/itemTips/view/GoodsPathItem';
import { Toast } from '#ui/tips/Toast';
import { type DemoGame, useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { described } from './fakes/fakeServer.ts';
import { type Control, controlsOf } from './screens/controls.ts';
import { type Page, PageOpener, somePages } from './screens/openPages.ts';
import { textsIn } from './screens/visible.ts';

const demo = useDemoWorld();

const pages = somePages(0.1);

const presses = 7;
const framesBetween = 10;
const frameMs = 50;
/** A near server, and one over a bad line: its answer comes after the next press. */
const delaysMs = [80, 700] as const;

/** Words that say that something can't be had, which a player has just got. */
const refusals = /已领取|已经领取|已购买|已售罄|次数不足|未达成|未完成|不可领取|已膜拜/;

/** What a tap there is for, in words without counts. */
function wordsAt({ x, y }: Control): string {
  let node: Sprite | null = nodeAt(engine.stage, x, y);
  while (node && !(node instanceof Button || node.hasListener(EventType.CLICK))) node = node.parent;
  return !node || node instanceof Dialog
    ? ''
    : textsIn(node)
        .join(' ')
        .replace(/\d+[/:]\d+/g, '');
}

/** What a press was for, and what it has cost or brought. */
interface Press {
  readonly words: string;
  readonly gold: number;
  readonly requests: readonly string[];
  /** What it has asked the server to take. */
  readonly spendings: readonly string[];
  /** Those of which players never take several in a row. */
  readonly singles: readonly string[];
  readonly isRefused: boolean;
  /** What the player is told to get elsewhere, without a word of where. */
  readonly unobtainable: string;
}

function press(game: DemoGame, control: Control): Press {
  const words = wordsAt(control);
  const { attr } = roleOf(game.player);
  const { gold } = attr;
  const before = game.server.requests.length;
  const telling = vi.spyOn(Toast, 'show');
  game.stage.tapAt(control.x, control.y);
  for (let frame = 0; frame < framesBetween; frame++) game.stage.frame(frameMs);
  vi.setSystemTime(engine.clock.now());
  const isRefused = telling.mock.calls.some(([text]) => refusals.test(text));
  telling.mockRestore();
  const asked = game.server.requests.slice(before);
  const paid = Math.max(0, gold - attr.gold);
  const requests = asked.map(described);
  const spending = asked.filter((request) => request.isSpending());
  const spendings = spending.map(described);
  const singles = spending.filter((request) => !request.isStep()).map(described);
  return { words, gold: paid, requests, spendings, singles, isRefused, unobtainable: unobtainableIn(game) };
}

/** The item whose open list of ways is empty. */
function unobtainableIn(game: DemoGame): string {
  const [list] = game.findAll(GoodsPathDialog);
  if (!list || list instanceof GoodsQuickShopDialog || game.findAll(GoodsPathItem).length > 0) return '';
  return list.nameTxt.text;
}

/** What stood there at the first press, and what that one has asked for, is all that the others may pay for. */
function hasUnseenCost([first, ...others]: readonly Press[]): boolean {
  return others.some(({ words, gold, spendings }) => {
    if (spendings.length === 0 || words === '') return false;
    const isOther = /\d/.test(words) && first.spendings.length > 0 && spendings[0] !== first.spendings[0];
    return words !== first.words || isOther || gold > first.gold;
  });
}

/** Gold again, after something else has lain under the finger, such as a window with what the first gold has brought. */
function isBoughtAgain([first, ...others]: readonly Press[]): boolean {
  const other = others.findIndex(({ words }) => words !== first.words);
  return first.gold > 0 && other >= 0 && others.slice(other).some(({ gold }) => gold > 0);
}

/** The same thing at two presses in a row: before the answer, nobody knows whether he has it already. */
const isPaidTwice = (series: readonly Press[]) =>
  series.some(({ singles }, place) => singles.some((request) => series[place - 1]?.singles.includes(request)));

/** Told no right after the first yes. Whoever has used up what he may have is told so, too. */
function isRefusedGift(series: readonly Press[]): boolean {
  const refused = series.findIndex(({ isRefused }) => isRefused);
  if (refused <= 0) return false;
  const asked = series.slice(0, refused + 1).flatMap(({ requests }) => requests);
  return asked.some((request) => asked.filter((other) => other === request).length === 2);
}

test('whoever taps on pays for nothing that he has not seen, is refused nothing that he has just got, and is sent nowhere', async () => {
  const opener = PageOpener.enter(demo);
  const { game } = opener;
  const tried = new Set<string>();
  const found: string[] = [];

  const tryOut = (control: Control, delayMs: number) => {
    opener.settle(30);
    game.server.delayMs = delayMs;
    const orders = game.orders.length;
    const series = Array.from({ length: presses }, () => press(game, control));
    // The platform's own window lies over the game until real money is paid.
    const isPaidElsewhere = game.orders.length > orders;
    game.server.delayMs = 0;
    opener.settle(20);
    const missing = series.map(({ unobtainable }) => unobtainable).find((name) => name !== '');
    if (missing) found.push(`${control.kind} leads to no way to ${missing}`);
    const story = series.map(({ words, spendings }) => `[${words.slice(0, 40)}] ${spendings}`).join(' ');
    if (hasUnseenCost(series)) found.push(`${control.kind} after ${delayMs} ms pays unseen: ${story}`);
    if (isBoughtAgain(series)) found.push(`${control.kind} after ${delayMs} ms buys again: ${story}`);
    if (delayMs > framesBetween * frameMs && isPaidTwice(series))
      found.push(`${control.kind} pays twice before the answer: ${story}`);
    if (!isPaidElsewhere && isRefusedGift(series))
      found.push(`${control.kind} after ${delayMs} ms refuses what it gave: ${story}`);
  };

  /** Taps on the next control that hasn't been tried. Returns whether there may be more. */
  const tapOnNext = (page: Page, data: unknown, delayMs: number): boolean => {
    const controls = opener.open(page, data).flatMap(controlsOf);
    for (const control of controls) {
      const key = `${control.kind} ${delayMs}`;
      if (tried.has(key)) continue;
      tried.add(key);
      tryOut(control, delayMs);
      return true;
    }
    return false;
  };

  const all = opener.withData(pages);
  for (const delayMs of delaysMs) {
    for (const [page, data] of all) {
      while (tapOnNext(page, data, delayMs)) opener.close();
      opener.close();
    }
  }
  await arrive(game.stage);
  expect(found).toEqual([]);
});
