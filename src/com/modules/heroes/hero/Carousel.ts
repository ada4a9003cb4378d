import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { BaseView } from '#ui/dialogs/BaseView';
import type { AnyItemView, UIListItemData } from '#ui/lists/UIListItemData';
import { UIPageView } from '#ui/lists/UIPageView';

const cardsInView = 5;
/** Before that nobody has seen which other cards have come, let alone moved his finger for them. */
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
  /** What the player has seen beside the chosen card until just now. */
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

  /** What all cards share. */
  set parameter(value: unknown) {
    this.row.parameter = value;
  }

  /**
   * Tells at once which entry is chosen then: the one at the place if there is one, or null without any. The player may
   * be turning the row: where it has the same entries still, it goes on.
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
    // The row would choose one by itself before it has come to its place.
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

  /** Null where the row has an end. */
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

  /** An arrow brings the card that the player has seen there, past those that have come between as he pressed it. */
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

  /** Where it begins: in the middle of a few, else at an end. */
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
    // The same entry stands there: nobody sees the leap.
    if (isRepeated && !isInMiddle) this.row.scrollToIndex(length + (index % length), false, true);
    else this.onChoose(this.entries[index % length] ?? null);
  }

  /** Only where there is something on that side. */
  private showArrows(index: number): void {
    this.look.left.visible = index > 0;
    this.look.right.visible = index < this.row.length - 1;
  }
}

const isSame = (entries: readonly unknown[], others: readonly unknown[]) =>
  entries.length === others.length && entries.every((entry, place) => entry === others[place]);
