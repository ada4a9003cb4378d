import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { RichText } from '#engine/ui/RichText';

const answerPatienceMs = 3000;

type Rows = ReadonlyMap<number, Sprite>;

/**
 * Keeps taps from a row that has slid under the finger: the next one in the same rhythm is meant for the row that was
 * there. Rows are known by what they show, as lists get new entries for the same things. Where a row has only changed,
 * such as by the next level, or the next one is just like it, taps go on.
 */
export class RowGuard {
  private tapped = -1;
  private tappedAt = 0;
  /** What the rows showed before the change that is on its way. */
  private before: ReadonlyMap<number, string> | null = null;

  onTap(position: number): void {
    this.tapped = position;
    this.tappedAt = engine.clock.now();
  }

  /** To be called before the list changes. */
  remember(rows: Rows): void {
    if (this.tapped < 0 || this.before) return;
    if (engine.clock.now() - this.tappedAt > answerPatienceMs) this.tapped = -1;
    else this.before = new Map([...rows].map(([position, row]) => [position, lookOf(row)]));
  }

  /** To be called when the rows show the change. */
  check(rows: Rows): void {
    const { before, tapped } = this;
    if (!before) return;
    this.before = null;
    const now = (position: number) => {
      const row = rows.get(position);
      return row && lookOf(row);
    };
    const look = now(tapped);
    if (look === before.get(tapped)) return;
    const hasCome = [...before].some(([position, former]) => former === look && now(position) !== former);
    if (look !== undefined && !hasCome) return;
    engine.pointer.ignoreLateTaps();
    this.tapped = -1;
  }
}

/** Its words and pictures. */
function lookOf(node: Sprite): string {
  if (!node.visible) return '';
  const own =
    node instanceof Label
      ? node.text
      : node instanceof RichText
        ? node.innerHTML
        : node instanceof Image
          ? node.skin
          : '';
  return [own, ...node.children.map(lookOf)].filter(Boolean).join('|');
}
