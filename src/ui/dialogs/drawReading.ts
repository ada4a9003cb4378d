import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { type Reader, readAs } from '#core/reading';
import { EventType } from '#engine/core/EventType';
import { entryOf } from '#engine/core/entryOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';

/** Listens to the events of everything that a node has read since it was made, until the node ends. */
class NodeReader implements Reader {
  private readonly node: Sprite;
  private readonly redraw: (node: Sprite) => void;
  private readonly events = new Set<EventName>();

  constructor(node: Sprite, redraw: (node: Sprite) => void) {
    this.node = node;
    this.redraw = redraw;
    node.on(EventType.REMOVED, this, this.onRemoved);
  }

  hear(event: EventName): void {
    // A screen may find that it has nothing to show, and close.
    if (this.events.has(event) || this.node.destroyed) return;
    this.events.add(event);
    DispatchManager.addEventListener(event, this, this.onChange);
  }

  /** At the end of the frame, as many things may change at once. */
  private onChange(): void {
    engine.later.add(this, this.drawAnew);
  }

  private drawAnew(): void {
    if (!this.node.destroyed) this.redraw(this.node);
  }

  private onRemoved(): void {
    if (!this.node.destroyed) return;
    for (const event of this.events) DispatchManager.removeEventListener(event, this);
  }
}

const readers = new WeakMap<Sprite, NodeReader>();
const refillers = new WeakMap<Sprite, () => void>();

/**
 * Draws a screen, or a part of it, and draws it anew whenever a data center that `draw` has read has news: by `Refresh` and
 * with the rows of all its lists, unless `redraw` does something else.
 */
export function drawReading(node: Sprite, draw: () => void, redraw: (node: Sprite) => void = redrawScreen): void {
  if (node.destroyed) return;
  const reader = entryOf(readers, node, () => new NodeReader(node, redraw));
  readAs(reader, draw);
}

/** Opens a view that stands in a screen for good, as tabs open their pages: it is drawn anew by itself. */
export function openView(view: Sprite & { onOpen(): void }): void {
  drawReading(view, () => view.onOpen());
}

/** A list says how its rows are filled anew. */
export function keepRowsFresh(box: Sprite, refill: () => void): void {
  refillers.set(box, refill);
}

function redrawScreen(screen: Sprite & { ApplyRefresh?(): void }): void {
  screen.ApplyRefresh?.();
  refillRows(screen);
}

/** Fills the rows of all lists in a node anew: they may show heroes and items that the screen has handed to them. */
function refillRows(node: Sprite): void {
  refillers.get(node)?.();
  for (const child of node.children) refillRows(child);
}
