import type { Box } from '#engine/ui/Box';
import type { AnyItemView, ItemOf, UIListItemData } from '#ui/lists/UIListItemData';
import { UIPageView } from '#ui/lists/UIPageView';

interface Look {
  /** Negative where cards overlap. */
  readonly spaceX: number;
  /** The scale of the cards farthest from the middle. */
  readonly minScale: number;
}

/**
 * Tabs as cards in a row without ends. (For heroes, whose list may change at any time, see `Carousel`.) The row holds
 * them three times over. When it comes to rest outside the middle third, it leaps to the same card there, which nobody
 * notices.
 */
export class RoundRow<View extends AnyItemView, Entry extends ItemOf<View>['data'] | UIListItemData> {
  private readonly row: UIPageView<View>;
  private readonly onChange: (entry: Entry) => void;
  /** Whether a card may come to the middle. If not, the row turns back. */
  private readonly mayShow: (entry: Entry) => boolean;
  private entries: readonly Entry[] = [];
  private place = -1;

  constructor(
    box: Box,
    card: new () => View,
    { spaceX, minScale }: Look,
    onChange: (entry: Entry) => void,
    mayShow: (entry: Entry) => boolean = () => true,
  ) {
    this.row = UIPageView.setUIPageView(this, box, card, this.onSelect, false);
    this.row.spaceX = spaceX;
    this.row.itemMinScale = minScale;
    this.onChange = onChange;
    this.mayShow = mayShow;
  }

  show(entries: readonly Entry[], first: number): void {
    this.entries = entries;
    this.row.array = [...entries, ...entries, ...entries];
    this.row.scrollToIndex(entries.length + first, false, true);
  }

  /** Where the card in the middle stands among the entries. */
  get current(): number {
    return this.place;
  }

  turn(by: number): void {
    this.row.scrollToIndex(this.entries.length + this.place + by, true);
  }

  /** Goes the shorter way round. */
  goTo(place: number): void {
    const { length } = this.entries;
    const way = (place - this.place + length) % length;
    this.turn(way > length / 2 ? way - length : way);
  }

  private onSelect(): void {
    const { length } = this.entries;
    const position = this.row.selectedIndex;
    const place = position % length;
    if (position < length || position >= 2 * length) {
      this.row.scrollToIndex(length + place, false, true);
    } else if (place !== this.place && !this.mayShow(this.entries[place])) {
      this.row.scrollToIndex(length + Math.max(0, this.place), true);
    } else if (place !== this.place) {
      this.place = place;
      this.onChange(this.entries[place]);
    }
  }
}
