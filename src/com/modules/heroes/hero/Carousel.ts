import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { BaseView } from '#ui/dialogs/BaseView';
import type { AnyItemView, UIListItemData } from '#ui/lists/UIListItemData';
import { UIPageView } from '#ui/lists/UIPageView';

const cardsInView = 5;
/** So long after the cards have changed, an arrow still means the old ones: the player hasn't seen the new ones yet. */
const unseenMs = 500;

interface Look {
  readonly left: Button;
  readonly right: Button;
  /** Negative where cards overlap. */
  readonly spaceX: number;
  readonly isRound?: boolean;
  /** How large the cards beside the chosen one are. Those that say something themselves need more than usual. */
  readonly sideScale?: number;
}

/**
 * Cards in a row; the one in the middle is chosen. A round carousel has no ends where there are more than can be seen:
 * it holds the entries three times over and stays in the middle ones.
 */
export class Carousel<View extends AnyItemView, Entry> {
  private readonly row: UIPageView<View>;
  private readonly onChoose: (entry: Entry | null) => void;
  private readonly look: Look;
  private entries: readonly Entry[] = [];
  private isFilling = false;
  /** The cards that stood beside the chosen one before the entries changed. */
  private seen: { readonly left: Entry | null; readonly right: Entry | null } | null = null;

  constructor(
    screen: BaseDialog | BaseView,
    box: Box,
    card: new () => View,
    look: Look,
    onChoose: (entry: Entry | null) => void,
  ) {
    this.onChoose = onChoose;
    this.look = look;
    this.row = UIPageView.setUIPageView(this, box, card, this.onSelect);
    this.row.spaceX = look.spaceX;
    if (look.sideScale) this.row.itemMinScale = look.sideScale;
    screen.addOnClick(this, look.left, () => this.turn('left'));
    screen.addOnClick(this, look.right, () => this.turn('right'));
  }

  /** What all cards get as their parameter. */
  set parameter(value: unknown) {
    this.row.parameter = value;
  }

  /**
   * Shows these entries, with the one at `place` in the middle, and calls `onChoose` with it, or with null if there are
   * none. If neither entries nor place are new, the row isn't moved: the player may be turning it.
   */
  show(entries: readonly Entry[], place = -1): void {
    if (this.isAt(place) && isSame(entries, this.entries)) {
      this.row.refresh();
      this.onChoose(entries[place]);
      return;
    }
    this.keepSeen();
    this.entries = entries;
    const isRepeated = this.look.isRound === true && entries.length > cardsInView;
    // The list would choose a card by itself before it has come to its place.
    this.isFilling = true;
    this.row.array = isRepeated ? [...entries, ...entries, ...entries] : entries;
    this.isFilling = false;
    this.showArrows(0);
    if (entries.length === 0) this.onChoose(null);
    else {
      const first = place < 0 ? this.firstPlace : place;
      this.row.scrollToIndex(first + (isRepeated ? entries.length : 0), false, true);
    }
  }

  private isAt(place: number): boolean {
    return this.entries.length > 0 && this.row.selectedIndex % this.entries.length === place;
  }

  /** The entry at an index of the row; null beyond its ends. */
  private entryAt(index: number): Entry | null {
    return index < 0 || index >= this.row.length ? null : this.entries[index % this.entries.length];
  }

  private keepSeen(): void {
    const { selectedIndex } = this.row;
    this.seen ??= { left: this.entryAt(selectedIndex - 1), right: this.entryAt(selectedIndex + 1) };
    this.look.left.timer.once(unseenMs, this, this.forgetSeen);
  }

  private forgetSeen(): void {
    this.seen = null;
  }

  /**
   * Brings the card that the player has seen beside the chosen one as he pressed the arrow, even if others have come
   * between.
   */
  private turn(side: 'left' | 'right'): void {
    const { row, seen } = this;
    const by = side === 'left' ? -1 : 1;
    const meant = seen?.[side];
    this.forgetSeen();
    let goal = row.selectedIndex;
    while (meant && this.entryAt(goal) && this.entryAt(goal) !== meant) goal += by;
    if (meant && this.entryAt(goal)) row.scrollToIndex(goal, true);
    else row.turn(by);
  }

  /** Brings a card to the middle, by its place in the row. */
  turnTo(index: number): void {
    this.row.scrollToIndex(index, true);
  }

  /** The entry in the middle if the caller names none: the middle one of a few, or else one at an end. */
  private get firstPlace(): number {
    const { length } = this.entries;
    if (length <= cardsInView) return Math.floor((length + 1) / 2) - 1;
    return this.look.isRound ? 0 : length - 1;
  }

  private onSelect({ index }: UIListItemData): void {
    if (this.isFilling) return;
    const { length } = this.entries;
    const isRepeated = this.row.length > length;
    this.showArrows(index);
    const isInMiddle = index >= length && index < 2 * length;
    // Leaps to the same entry in the middle third of the row, which nobody notices.
    if (isRepeated && !isInMiddle) this.row.scrollToIndex(length + (index % length), false, true);
    else this.onChoose(this.entries[index % length] ?? null);
  }

  /** Shows an arrow on each side where there are more cards. */
  private showArrows(index: number): void {
    this.look.left.visible = index > 0;
    this.look.right.visible = index < this.row.length - 1;
  }
}

const isSame = (entries: readonly unknown[], others: readonly unknown[]) =>
  entries.length === others.length && entries.every((entry, place) => entry === others[place]);
