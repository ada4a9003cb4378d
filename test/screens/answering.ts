import { onTestFinished, vi } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { entryOf } from '#engine/core/entryOf';
import { pathOf } from '#engine/display/pathOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { nodeAt } from '#engine/input/hitTest';
import { Button } from '#engine/ui/Button';
import { View } from '#engine/ui/View';
import { UIButton } from '#ui/controls/UIButton';
import { UiListBase } from '#ui/lists/UiListBase';
import type { DemoGame } from '../demoGame.ts';

/** Knows, until the test ends, which nodes do something when they are tapped on: all screens and their parts listen. */
class Answering {
  private readonly bindings = new Map<UIButton, Sprite>();
  /** What holds the cells of lists in which players choose. */
  private readonly choices = new WeakSet<Sprite>();

  constructor() {
    const { bindings, choices } = this;
    const { On: bind } = UIButton.prototype;
    const { InitInfo: begin } = UiListBase.prototype;
    const spies = [
      vi.spyOn(UIButton.prototype, 'On').mockImplementation(function (this: UIButton, ...values) {
        bindings.set(this, values[1]);
        bind.apply(this, values);
      }),
      vi.spyOn(UiListBase.prototype, 'InitInfo').mockImplementation(function (this: UiListBase, ...values) {
        begin.apply(this, values);
        if (values[3]) choices.add(this.content);
      }),
    ];
    onTestFinished(() => {
      for (const spy of spies) spy.mockRestore();
    });
  }

  readonly isCell = (node: Sprite): boolean => node.parent !== null && this.choices.has(node.parent);

  /** How to tell them from the others now. */
  get question(): (node: Sprite) => boolean {
    const bound = new Map<Sprite, boolean>();
    for (const [{ isOn }, node] of this.bindings) bound.set(node, isOn || bound.get(node) === true);
    const listens = (node: Sprite) => !(node instanceof View) && node.hasListener(EventType.CLICK);
    return (node) => node instanceof Button || this.isCell(node) || (bound.get(node) ?? listens(node));
  }
}

const known = new WeakMap<DemoGame, Answering>();

/** One for all who look at the same game. */
export function answeringIn(game: DemoGame): Answering {
  return entryOf(known, game, () => new Answering());
}

/** Larger things are pages, or grounds that close them. */
export const isSmall = ({ width, height }: Sprite): boolean => width * height < 360 * 360;

/** Nine places on a node, on the stage. */
export const placesOn = (node: Sprite): Point[] =>
  [0.1, 0.5, 0.9].flatMap((down) =>
    [0.1, 0.5, 0.9].map((along) => node.localToGlobal(new Point(along * node.width, down * node.height))),
  );

export function isOn(node: Sprite, place: Point): boolean {
  const { x, y } = node.globalToLocal(new Point(place.x, place.y));
  return x >= 0 && y >= 0 && x < node.width && y < node.height;
}

/** What a tap there meets, and everything around it. */
export function pathAt({ x, y }: Point): Sprite[] {
  const node = nodeAt(engine.stage, x, y);
  return node ? pathOf(node) : [];
}

/** The names on the way from the screen to a node. */
export const wayTo = (node: Sprite | null): string =>
  node instanceof View || !node?.parent ? (node?.name ?? '') : `${wayTo(node.parent)} ${node.name}`.trimEnd();
