import { vi } from 'vitest';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { UiListBase } from '#ui/lists/UiListBase';
import { UITab } from '#ui/tabs/UITab';
import type { DemoGame } from '../demoGame.ts';
import { type Control, controlsOf } from '../screens/controls.ts';
import { type Page, PageOpener, textsOf } from '../screens/openPages.ts';
import { barsIn, screenBefore, Whereabouts } from './Whereabouts.ts';

/** Something else that the player may do while he waits. */
interface Turn {
  readonly name: string;
  /** Whether he no longer sees what he has pressed. */
  readonly isAway?: boolean;
  readonly run: () => void;
}

/** Another entry that can be chosen. */
function otherIn(list: UiListBase): number | undefined {
  const { length, selectedIndex } = list;
  const others = Array.from({ length }, (_, by) => (Math.max(0, selectedIndex) + by) % length);
  return others.find((place) => {
    const entry = list.array.get(place)!;
    return place !== selectedIndex && (list instanceof UITab ? entry.isOpen : entry.data !== null);
  });
}

/** Numbers may still be rolling. */
const readOn = (screen: BaseDialog) => textsOf([screen]).filter((text) => !/^[\d.万亿]+(\/|$)/.test(text));

function redraw(node: Sprite & { ApplyRefresh?(): void }): void {
  if (!node.visible) return;
  node.ApplyRefresh?.();
  for (const child of node.children) redraw(child);
}

/** A player who presses something, and has turned to something else when the answer comes. */
export class RestlessPlayer {
  /** What such answers have done to him, with what he had pressed and where he had turned. */
  readonly surprises = new Set<string>();
  /** The kinds of controls that he has pressed. */
  private readonly tried = new Set<string>();
  private readonly whereabouts = new Whereabouts();
  private readonly opener: PageOpener;

  constructor(demo: { enter(): DemoGame }) {
    this.opener = PageOpener.enter(demo);
  }

  get game(): DemoGame {
    return this.opener.game;
  }

  /** Presses everything on a dialog, and each time turns to all that there is. */
  explore(dialog: Page): void {
    const { opener } = this;
    for (const [page, data] of opener.withData([dialog])) {
      while (this.pressNext(page, data)) opener.close();
      opener.close();
      this.whereabouts.forget();
    }
  }

  /** Returns whether there was something on the page that he hadn't pressed yet. */
  private pressNext(page: Page, data: unknown): boolean {
    const { opener, tried } = this;
    const controls = opener.open(page, data).flatMap(controlsOf);
    const control = controls.find(({ kind }) => !tried.has(kind));
    if (!control) return false;
    tried.add(control.kind);
    for (let place = 0; this.press(control, place); place++) {
      opener.close();
      opener.open(page, data);
    }
    return true;
  }

  /** Presses a control, and turns to the thing with this number. Returns whether there was one. */
  private press({ kind, x, y }: Control, place: number): boolean {
    const { server, stage } = this.game;
    this.pass(8);
    const before = server.requests.length;
    server.delayMs = 60_000;
    stage.tapAt(x, y);
    this.pass(2);
    const asked = server.requests.slice(before);
    const screen = screenBefore();
    const turn = asked.length > 0 && screen ? this.turnsOn(screen)[place] : undefined;
    const isSpent = asked.some((request) => request.isSpending());
    for (const what of turn ? this.turnTo(turn, server.held, isSpent) : []) {
      this.surprises.add(`${kind}, then ${turn!.name}: ${what}`);
    }
    server.delayMs = 0;
    server.finish();
    this.pass(8);
    return turn !== undefined;
  }

  private turnsOn(screen: BaseDialog): Turn[] {
    const { stage } = this.game;
    const choices = this.whereabouts.choicesOn(screen).flatMap(({ list, box }): Turn[] => {
      const place = otherIn(list);
      if (place === undefined) return [];
      const choose = () => {
        list.selectedIndex = place;
      };
      return [{ name: `choosing in ${box.name}`, isAway: list instanceof UITab, run: choose }];
    });
    const arrows = controlsOf(screen).filter(({ kind }) => /(left|right|next|prev|arrow)(btn|img)?$/i.test(kind));
    return [
      ...choices,
      ...arrows.map(({ kind, x, y }) => ({ name: `tapping on ${kind}`, run: () => stage.tapAt(x, y) })),
      { name: 'scrolling', run: () => {} },
      { name: 'leaving', isAway: true, run: () => screen.close() },
    ];
  }

  /** Turns to something else, and then gets the answers to what he has asked for before. Returns what they do to him. */
  private turnTo({ run, isAway }: Turn, answers: number, isSpent: boolean): string[] {
    engine.pointer.replaceClick(run);
    this.pass(6);
    const screen = screenBefore();
    if (!screen) return [];
    for (const bar of barsIn(screen)) bar.value = bar.inRange(bar.value + 60);
    this.pass(2);
    const look = this.whereabouts.note(screen);
    this.game.server.finish(answers);
    this.pass(8);
    // What he has got for it is shown in any case.
    const mayOpen = isSpent || !isAway;
    const moved = look().filter((what) => !mayOpen || !what.startsWith('opens'));
    return screen.destroyed || !screen.visible ? moved : [...moved, ...this.staleOn(screen)];
  }

  /** What stands on a screen, but is gone when it is drawn anew. */
  private staleOn(screen: BaseDialog): string[] {
    const stayed = readOn(screen);
    redraw(screen);
    this.pass(2);
    const wanted = screen.destroyed ? stayed : readOn(screen);
    const old = stayed.filter((text) => !wanted.includes(text));
    return old.length > 0 ? [`leaves ${old.slice(0, 3)} on ${screen.name}`] : [];
  }

  private pass(frames: number): void {
    for (let frame = 0; frame < frames; frame++) {
      this.game.stage.frame(50);
      vi.setSystemTime(engine.clock.now());
    }
  }
}
