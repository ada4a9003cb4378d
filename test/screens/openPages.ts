import type { EventName } from '#core/EventData';
import { Successor } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { sampleFor } from '#demo/play/sampleFor';
import { mapParts } from '#demo/play/withItems';
import type { Sprite } from '#engine/display/Sprite';
import { dialogs } from '#engine/ui/dialogs';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { DemoGame } from '../demoGame.ts';
import { randomFrom } from '../fakes/randomFrom.ts';
import { allDialogs } from './registeredDialogs.ts';
import { pagesPerBar, tabBars } from './tabPages.ts';
import { textsIn } from './visible.ts';

/** A dialog, or a page of it: the tabs that lead there, each as its bar's and its own place. */
export interface Page {
  readonly name: string;
  readonly event: EventName;
  readonly tabs: readonly (readonly [bar: number, tab: number])[];
}

/** Opens the pages of all dialogs, one at a time. */
export class PageOpener {
  readonly game: DemoGame;
  /** The tab bars of the open dialog. */
  private readonly bars = tabBars();

  constructor(game: DemoGame) {
    this.game = game;
  }

  /** Enters the demo world for many screens: its server's messages come whole, which is faster. */
  static enter(demo: { enter(): DemoGame }): PageOpener {
    const game = demo.enter();
    game.server.delivery = 'frames';
    return new PageOpener(game);
  }

  /** Lets time pass in the frames of a slow device. */
  settle(frames = 4): void {
    for (let frame = 0; frame < frames; frame++) this.game.stage.frame(50);
  }

  /** Shows a page, and returns the dialogs that lie on the stage then. */
  open({ event, tabs }: Page, data = this.dataFor(event)): BaseDialog[] {
    this.bars.length = 0;
    this.game.raise(event, listsAnew(data));
    for (const [bar, tab] of tabs) this.turn(bar, tab);
    return openDialogs();
  }

  /** Closes everything, and ends a fight that a tap has begun. */
  close(): void {
    this.game.closeDialogs();
    LayerManager.destroyMap(Successor.NoFight);
    this.game.closeDialogs();
  }

  /** What the page's dialog is opened with. */
  dataFor(event: EventName): unknown {
    return sampleFor(event, this.game.player);
  }

  private turn(bar: number, tab: number): void {
    const found = this.bars[bar];
    if (!found || found.content.destroyed) return;
    found.selectedIndex = tab;
    this.settle();
  }

  /** All pages of some dialogs with their data, before anything is tapped on: that may take away what they are opened with. */
  withData(dialogs: readonly Page[]): (readonly [page: Page, data: unknown])[] {
    const pages = dialogs.flatMap((dialog) => this.pagesOf(dialog));
    return pages.map((page) => [page, this.dataFor(page.event)]);
  }

  /** All pages of a dialog: what opens first, and where its other tabs lead. */
  pagesOf(page: Page): Page[] {
    this.open(page);
    const others = this.bars.flatMap((bar, place) => {
      if (bar.content.destroyed || !isInSight(bar.content)) return [];
      const tabs = Array.from({ length: Math.min(bar.length, pagesPerBar) }, (_, tab) => tab);
      return tabs
        .filter((tab) => tab !== bar.selectedIndex)
        .map((tab) => ({
          ...page,
          name: `${page.name} ${bar.array.get(tab)?.name || tab}`,
          tabs: [[place, tab] as const],
        }));
    });
    this.close();
    return [page, ...others];
  }
}

/** Dialogs may take what they have shown from the lists that they are opened with. */
const listsAnew = (data: unknown): unknown => mapParts(data, listsAnew);

const isInSight = (node: Sprite): boolean => node.visible && (!node.parent || isInSight(node.parent));

export const openDialogs = () => dialogs.children.filter((one): one is BaseDialog => one instanceof BaseDialog);

export const dialogPages = (wing?: string): Page[] =>
  allDialogs(wing).map(([name, event]) => ({ name, event, tabs: [] }));

/** Without the tools of those who make the game: they break things on purpose, and open whatever is asked for. */
export const playersPages = (wing?: string) => dialogPages(wing).filter(({ name }) => !/^(Cct|Cmd|Gm)/.test(name));

/**
 * For tests that would take minutes with all screens: some stand for the others, always the same. With `SCREEN=Bag` before the
 * test it tries those instead, and all with `SCREEN=` alone.
 */
export function somePages(share: number): Page[] {
  const chance = randomFrom(1);
  return playersPages().filter(() => process.env.SCREEN !== undefined || chance() < share);
}

/** What can be read on some dialogs, without times that run. */
export const textsOf = (roots: readonly Sprite[]): string[] =>
  roots
    .flatMap((root) => root.children.flatMap(textsIn))
    .map((text) => text.replace(/\d+:\d+(:\d+)?|\d+[时分秒]/g, '…'));
