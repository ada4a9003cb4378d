import { EventType } from '#engine/core/EventType';
import type { CheckBox } from '#engine/ui/CheckBox';
import type { Label } from '#engine/ui/Label';
import type { UIList } from '#ui/lists/UIList';
import type { AnyItemView, ItemOf } from '#ui/lists/UIListItemData';

interface OwnedScreen {
  /** Hides what heroes wear. */
  readonly check: CheckBox;
  readonly countTxt: Label;
}

/** What the player owns of something, with a count and a box by which he hides what his heroes wear. */
export class OwnedList<View extends AnyItemView> {
  private readonly screen: OwnedScreen;
  private readonly list: UIList<View>;
  private readonly draw: () => void;

  /** `draw` fills the screen anew, the list with it. */
  constructor(screen: OwnedScreen, list: UIList<View>, draw: () => void) {
    this.screen = screen;
    this.list = list;
    this.draw = draw;
    screen.check.on(EventType.CHANGE, this, this.showFirst);
  }

  /** Shows everything, from the first entry on. */
  open(): void {
    this.screen.check.selected = false;
    this.showFirst();
  }

  private showFirst(): void {
    this.draw();
    this.list.ScrollTo(0);
  }

  get isWornHidden(): boolean {
    return this.screen.check.selected;
  }

  show(entries: readonly ItemOf<View>['data'][]): void {
    this.list.array = entries;
    this.screen.countTxt.text = `数量：${entries.length}`;
  }
}
