/** Script time of long lists, against views made for every entry that comes into sight. */
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { List } from '#engine/ui/List';
import { VScrollBar } from '#engine/ui/ScrollBar';
import { startStage } from '#test/testStage';
import { BaseView } from '#ui/dialogs/BaseView';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { compare, judge, measure } from './compare.ts';

const openLimitMs = 10;
const lineLimitMs = 1;

/** A cell as screens have them: a frame, a picture, a name and a count. */
class GoodsCell extends BaseView {
  private nameLabel!: Label;
  private countLabel!: Label;

  protected override createChildren(): void {
    this.size(120, 150);
    this.addChildren(new Image().size(120, 120), new Image().size(100, 100).pos(10, 10));
    this.nameLabel = this.addChild(new Label());
    this.countLabel = this.addChild(new Label());
  }

  /**
   * Asking for the widths forces the layout here, so its cost is part of every update, whether the
   * cell is new or used again.
   */
  UpdateItem(item: UIListItemData<number>): void {
    this.nameLabel.text = `名将之魂${item.data}`;
    this.countLabel.text = String(item.data * 7);
    // Texts are laid out when somebody asks for their size.
    this.nameLabel.x = (this.width - this.nameLabel.width) / 2;
    this.countLabel.x = this.width - this.countLabel.width;
  }
}

const play = startStage();
const entries = Array.from({ length: 1000 }, (_, i) => i);

function open(): UIList<GoodsCell> {
  const box = play.stage.addChild(new List());
  box.size(620, 900);
  box.addChild(new VScrollBar());
  const list = UIList.SetUIList(null, box, GoodsCell);
  list.SetRepeat(5, 6);
  list.array = entries;
  play.frame();
  return list;
}

function openAndClose(): void {
  open().content.parent!.destroy();
}

const openMs = measure(openAndClose);

const list = open();
const bar = list.scrollBar!;
/**
 * Shared by both ways: `compare` runs `scrollALine` first, which moves on by one, and `makeALine`
 * then fills its cells for the same number.
 */
let line = 0;
function scrollALine(): void {
  // A row is 150 high, so each step brings one new row of five. The highest value is 149 × 150 =
  // 22,350, while 1,000 entries make 200 rows or 30,000. Every 150th step jumps back to the top,
  // too seldom to move the middle of the times.
  bar.value = (++line % 150) * 150;
  play.frame();
}

/** The same five entries in new views. */
function makeALine(): void {
  for (let i = 0; i < 5; i++) {
    const cell = play.stage.addChild(new GoodsCell());
    cell.UpdateItem({ index: i, data: line * 5 + i, parameter: null, name: '' });
    cell.destroy();
  }
  // Both ways play one frame, so that what a frame costs anyway weighs on both sides of the ratio.
  play.frame();
}

/**
 * In a full run 200 rounds warm up and 1,000 count. A ratio below 1 means that scrolling is faster
 * than making the five views anew.
 */
const { ours: lineMs, ratio } = compare(scrollALine, makeALine, 1000);

console.info(`a list of 1,000 entries opens and closes in ${openMs.toFixed(2)} ms (at most ${openLimitMs})`);
console.info(`a line scrolled: ${lineMs.toFixed(3)} ms (at most ${lineLimitMs})`);
console.info(`against new views: ${ratio.toFixed(2)} times as long (at most 1)`);
judge(openMs > openLimitMs || lineMs > lineLimitMs || ratio > 1);
