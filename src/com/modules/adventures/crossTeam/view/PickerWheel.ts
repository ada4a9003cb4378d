import { EventType } from '#engine/core/EventType';
import type { Box } from '#engine/ui/Box';
import { CrossNameItemUI } from '#res/crossTeam/CrossNameItemUI';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';

interface Choice<Value> {
  readonly label: string;
  readonly value: Value;
}

/** How many lines stand above the chosen one, and as many below. */
const around = 2;
const turnMs = 200;

class CrossNameItem extends CrossNameItemUI {
  UpdateItem({ data: choice }: UIListItemData<Choice<unknown> | null>): void {
    this.labelname.text = choice?.label ?? '';
  }
}

/** A wheel of words to choose from: the one in the middle is chosen. */
export class PickerWheel<Value> {
  private readonly list: UIList<CrossNameItem>;
  private choices: readonly Choice<Value>[] = [];
  private readonly onTurn: () => void;
  /** The value that `onTurn` was last called for. */
  private last: Value | undefined = undefined;

  /** `onTurn` is called whenever another word reaches the middle, also while the wheel still turns. */
  constructor(screen: BaseDialog, box: Box, onTurn: () => void = () => {}) {
    this.onTurn = onTurn;
    this.list = UIList.SetUIList(screen, box, CrossNameItem, ({ index }) => this.turnTo(index), false);
    this.list.setHeadTailEmpty(around, around);
    this.list.scrollBar?.on(EventType.CHANGE, this, this.follow);
  }

  /** Brings a tapped word to the middle. The list forgets the tap, so that the same word can be tapped again. */
  private turnTo(index: number): void {
    const { scrollBar: bar } = this.list;
    this.list.SetIndex(-1);
    bar?.slideTo(index * bar.lineSize, turnMs);
  }

  private follow(): void {
    if (this.value === this.last) return;
    this.last = this.value;
    this.onTurn();
  }

  show(choices: readonly Choice<Value>[]): void {
    this.choices = choices;
    const blanks = Array.from({ length: around }, () => UIList.GetItemData(-1, null));
    const entries = choices.map((choice, index) => UIList.GetItemData(index, choice));
    this.list.array = [...blanks, ...entries, ...blanks];
    this.list.ScrollTo(0);
    this.last = this.value;
  }

  choose(value: Value): void {
    this.list.ScrollTo(
      Math.max(
        0,
        this.choices.findIndex((choice) => choice.value === value),
      ),
    );
  }

  /** The chosen value: it stands in the middle. */
  get value(): Value | undefined {
    return this.choices[this.list.scrollIndex]?.value;
  }
}
