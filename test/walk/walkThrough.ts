/*
 * Opens each screen of a wing in a demo game and collects what the observers find wrong with it; a
 * test passes when the list stays empty. In a plain world a visit has three parts: turning the
 * pages, opening on a line that answers late, and opening and leaving while counting what stays
 * behind. In a full world just the pages are turned. An exception during these parts is noted like
 * any other fault, so that the walk can go on to the next screen. Another test hands the same
 * screens to an Onlooker.
 */
import { expect, onTestFinished, test } from 'vitest';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { sampleFor } from '#demo/play/sampleFor';
import { readTables } from '#demo/server/readTables';
import { World } from '#demo/server/World';
import { features } from '#demo/world/features';
import type { LiveCounts } from '#engine/core/live';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { notch } from '#engine/ui/notch';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { type DemoGame, useDemoWorld } from '../demoGame.ts';
import { arrive } from '../fakes/fakeContent.ts';
import { dialogPages, openDialogs, type Page } from '../screens/openPages.ts';
import { pageTurner } from '../screens/tabPages.ts';
import { allObservers } from './allObservers.ts';
import { fullMessage, fullTables } from './fullWorld.ts';
import type { Faults, Observer } from './Observer.ts';
import { type Change, Onlooker } from './Onlooker.ts';

const changes = Object.values(import.meta.glob<Record<string, Change>>('./changes/*.ts', { eager: true })).flatMap(
  Object.values<Change>,
);

/** One walk through the screens of a wing, past everybody who has something to look at. */
class Walk {
  private readonly game: DemoGame;
  private readonly observers: readonly Observer[];
  private readonly turnPages: ReturnType<typeof pageTurner>;
  private readonly found = new Map<string, string>();

  constructor(
    game: DemoGame,
    private readonly isFull: boolean,
  ) {
    this.game = game;
    this.observers = allObservers(game, isFull);
    this.turnPages = pageTurner(game);
  }

  async run(dialogs: readonly Page[]): Promise<string[]> {
    for (const { name, event } of dialogs) await this.visit(name, event);
    // Comes after the last visit, because greetings judges by all the requests that the server got
    // on the way.
    if (!this.isFull) for (const { onEnd } of this.observers) this.note('all of them', onEnd?.());
    return [...this.found.values()];
  }

  private async visit(name: string, event: EventName): Promise<void> {
    const open = () => this.game.raise(event, sampleFor(event, this.game.player) as never);
    try {
      this.turnPages(open, () => {
        for (const { onPage } of this.observers) this.note(name, onPage?.());
      });
      await this.clear();
      if (this.isFull) return;
      await this.openOnSlowLine(name, open);
      const more = await this.openAgain(name, open);
      // The first opening makes what all screens share. What is left behind is left each time.
      const left = more.length > 0 ? await this.openAgain(name, open) : [];
      // Only what grew in both rounds is a fault. If the first round leaves two kinds and the
      // second just one of them, that one is named; what is made once and then kept grows in the
      // first alone.
      const always = left.filter((kind) => more.includes(kind));
      if (always.length > 0) this.note(name, [`leaves ${always} behind, while these wait: ${engine.timer.waiting}`]);
    } catch (error) {
      this.note(name, [(error as Error).stack ?? String(error)]);
      await this.clear();
    }
  }

  private async openOnSlowLine(name: string, open: () => void): Promise<void> {
    const { server } = this.game;
    // Set before the screen opens, so that its first requests are held up, too. A minute is far
    // more than the 50 ms that knownAtOnce waits: what appears then comes from drawing anew, not
    // from an answer.
    server.delayMs = 60_000;
    open();
    const dialog = openDialogs().find((one) => one.name === name);
    if (dialog) for (const { onSlowLine } of this.observers) this.note(name, onSlowLine?.(dialog));
    server.delayMs = 0;
    await this.clear();
  }

  /** Returns of which kinds there is more than before. */
  private async openAgain(name: string, open: () => void): Promise<string[]> {
    // Both counts are taken around the whole visit, before the screen opens and after everything
    // is cleared, so an open screen doesn't count as left behind.
    const before = this.game.stage.leftBehind();
    open();
    await arrive(this.game.stage);
    const dialog = openDialogs().find((one) => one.name === name);
    if (dialog) {
      for (const { onOpen } of this.observers) this.note(name, onOpen?.(dialog));
      if (!dialog.destroyed) this.leave(dialog);
    } else {
      this.note(name, ['shows nothing without data: its feature of the demo world names some by opensWith']);
    }
    await this.clear();
    const after = this.game.stage.leftBehind();
    const kinds = Object.keys(after) as (keyof LiveCounts)[];
    return kinds.filter((kind) => after[kind]! > (before[kind] ?? 0));
  }

  /** By its own button where it has one, which nothing may cover. Some ask whether the player is sure. */
  private leave(dialog: BaseDialog): void {
    const button = closeButtonOf(dialog);
    if (!button) {
      dialog.close();
      return;
    }
    this.game.tap(button);
    if (this.game.findAll(AlertDialog).length > 0) this.game.tapOn('确 认');
    this.game.stage.wait(1000);
    const isOpen = () => dialog.visible && !dialog.destroyed;
    // Others show first how it has ended, to whoever doesn't wait for that.
    if (isOpen()) this.game.tap(button);
    if (isOpen()) this.note(dialog.name, ['stays when its close button is tapped']);
  }

  private async clear(): Promise<void> {
    this.game.closeDialogs();
    await arrive(this.game.stage);
    this.game.server.finish();
  }

  /** Once for all cells of a kind. */
  private note(where: string, faults: Faults = []): void {
    for (const fault of faults) {
      // Quoted words and digits don't matter for the kind: "scrolls from 80 to 0" and "scrolls
      // from 40 to 0" on one screen are the same, and the first is kept with its numbers. The same
      // fault on another screen is a kind of its own.
      const kind = `${where} ${fault.replace(/"[^"]*"|\d/g, '')}`;
      if (!this.found.has(kind)) this.found.set(kind, `${where}: ${fault}`);
    }
  }
}

/**
 * Searches depth first and takes the first match. A hidden child is passed over with everything in
 * it, as nobody could tap a button there.
 */
function closeButtonOf(node: Sprite): Sprite | undefined {
  if (node.name === 'close' || node.name === 'closeBtn') return node;
  for (const child of node.children) {
    const found = child.visible && closeButtonOf(child);
    if (found) return found;
  }
  return undefined;
}

/** What has to hold of every screen of a wing. */
export function walkThrough(wing: string): void {
  const demo = useDemoWorld();
  const dialogs = dialogPages(wing);

  const walk = (game: DemoGame, isFull: boolean) => {
    game.server.delivery = 'frames';
    return new Walk(game, isFull).run(dialogs);
  };

  test('its screens are in order, and leave nothing behind', async () => {
    GlobalConfig.setNotch();
    // The notch is one object that other tests read as well, so its height goes back to 0 even
    // when the expectation fails.
    onTestFinished(() => void Object.assign(notch, { height: 0 }));
    expect(await walk(demo.enter(), false)).toEqual([]);
  });

  test('whatever changes while a screen is open, it shows what one opened now would show', async () => {
    expect(await new Onlooker(demo).allOld(dialogs, changes)).toEqual([]);
  });

  // Needs the plain walk before it: room notes there on which ground each text stands, in a map
  // that outlives the test, and looks here whether the longer texts have left it. Run alone, it
  // finds that map empty.
  test('they have room for full tables and messages, long texts and large numbers', async () => {
    readTables(fullTables(new World(features)));
    expect(await walk(demo.enter(fullMessage), true)).toEqual([]);
  });
}
