import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { counts } from '#engine/input/TapSeries';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { RichText } from '#engine/ui/RichText';

const answerPatienceMs = 3000;
/** Whoever pauses for so long has seen who or what stands there now. */
const readMs = 600;

type Rows = ReadonlyMap<number, Sprite>;

/**
 * Ignores taps on a row that has just slid under the player's finger, as when the row above was taken out of the list:
 * he still means the row that was there before, also if his finger was already down. Rows are recognised by their texts
 * and pictures, as a changed list has new entries. If the same row has only changed, such as its level, or the next row
 * looks the same, taps go on.
 */
export class RowGuard {
  private tapped = -1;
  private tappedAt = 0;
  /** The row under the finger, and how often the player had let go of something when it came down. */
  private held = { position: -1, releases: -1 };
  /** What the rows showed before the change that is on its way. */
  private before: ReadonlyMap<number, string> | null = null;

  onPress(position: number): void {
    this.held = { position, releases: engine.pointer.releases };
  }

  onTap(position: number): void {
    this.tapped = position;
    this.tappedAt = engine.clock.now();
  }

  /** To be called before the list changes. */
  remember(rows: Rows): void {
    if (this.before) return;
    if (engine.clock.now() - this.tappedAt > answerPatienceMs) this.tapped = -1;
    if (this.tapped >= 0 || this.isHeld) {
      this.before = new Map([...rows].map(([position, row]) => [position, lookOf(row)]));
    }
  }

  /** To be called when the rows show the change. With `areRead`, the player has to pause before he taps on the next one. */
  check(rows: Rows, areRead: boolean): void {
    const { before, tapped } = this;
    if (!before) return;
    this.before = null;
    if (this.isHeld && isAnother(this.held.position, before, rows)) engine.pointer.dropClick();
    if (tapped < 0 || !isAnother(tapped, before, rows)) return;
    engine.pointer.ignoreLateTaps(areRead ? readMs : 0);
    this.tapped = -1;
  }

  private get isHeld(): boolean {
    const { pointer } = engine;
    return pointer.isPressed() && this.held.releases === pointer.releases;
  }
}

/** Whether the row at a position isn't the one that was there before. */
function isAnother(position: number, before: ReadonlyMap<number, string>, rows: Rows): boolean {
  const now = (place: number) => {
    const row = rows.get(place);
    return row && lookOf(row);
  };
  const look = now(position);
  if (look === before.get(position)) return false;
  return look === undefined || [...before].some(([place, former]) => former === look && now(place) !== former);
}

/** The words and pictures of a node and of all that it holds. */
function lookOf(node: Sprite): string {
  if (!node.visible) return '';
  return [ownLookOf(node), ...node.children.map(lookOf)].filter(Boolean).join('|');
}

function ownLookOf(node: Sprite): string {
  // Without counts: what a tap takes may be missing in the other rows, too.
  if (node instanceof Label) return node.text.replace(counts, '');
  if (node instanceof RichText) return node.innerHTML;
  return node instanceof Image ? node.skin : '';
}
