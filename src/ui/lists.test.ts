/*
 * Runs a list of word cells on a test stage and compares what a player would read with how many
 * cells were built and filled. The cells count both in static fields, which start at zero before
 * each test but add up within one. Scrolling goes through the bar, and a frame is played before
 * each look.
 */
import { beforeEach, expect, test } from 'vitest';
import { Handler } from '#engine/core/Handler';
import type { Sprite } from '#engine/display/Sprite';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { List } from '#engine/ui/List';
import { type ScrollBar, VScrollBar } from '#engine/ui/ScrollBar';
import { startStage, type TestStage } from '#test/harness';
import { UIButton } from './UIButton.ts';
import { UIList } from './UIList.ts';
import type { UIListItemData } from './UIListItemData.ts';

/** A cell of 100 x 100 that shows a word, with a button in its corner. */
class WordCell extends Box {
  static made = 0;
  static filled = 0;
  word = '';
  isSelect = false;
  readonly buy = this.addChild(new Button());

  constructor() {
    super();
    WordCell.made++;
    this.size(100, 100);
    this.buy.size(30, 30);
  }

  Clean(): void {
    this.word = '';
  }

  UpdateItem(item: UIListItemData<string | null>, select: boolean): void {
    WordCell.filled++;
    // Appends instead of assigning, so a cell filled again without `Clean` shows two words run
    // together.
    this.word += `${item.data ?? 'blank'}${select ? '!' : ''}`;
  }
}

let play: TestStage;
let box: List;
let bar: ScrollBar;
let selected: unknown[];

beforeEach(() => {
  play = startStage();
  WordCell.made = WordCell.filled = 0;
  selected = [];
  box = new List();
  box.size(400, 200);
  bar = box.addChild(new VScrollBar());
  play.stage.addChild(box);
});

const words = (count: number) => Array.from({ length: count }, (_, i) => `w${i}`);
const onSelect = (item: UIListItemData) => selected.push(item.data);

/** Four in a row, two rows. */
function wordList(select: typeof onSelect | null = null, isSelectOne = true): UIList<WordCell> {
  const list = UIList.SetUIList(null, box, WordCell, select, isSelectOne);
  list.SetRepeat(4, 2);
  return list;
}

/** What a player reads, row by row. */
function seen(): string {
  const top = box.content.scrollRect?.y ?? 0;
  // Cells cut by an edge count too: at 60, the rows at 0, 100 and 200 all pass.
  const isSeen = ({ y, visible }: Sprite) => visible && y + 100 > top && y < top + 200;
  const cells = (box.content.children as WordCell[]).filter(isSeen);
  cells.sort((a, b) => a.y - b.y || a.x - b.x);
  return cells.map(({ word }) => word).join(' ');
}

test('a long list has views for what can be seen, and refills only what scrolls in', () => {
  const list = wordList();
  list.array = words(1000);
  play.frame();
  // Two rows fill the box and a third stands ready for scrolling: 3 × 4 = 12.
  expect([seen(), WordCell.made, WordCell.filled]).toEqual(['w0 w1 w2 w3 w4 w5 w6 w7', 12, 12]);

  bar.value = 60;
  play.frame();
  expect([seen(), WordCell.filled]).toEqual(['w0 w1 w2 w3 w4 w5 w6 w7 w8 w9 w10 w11', 12]);

  bar.value = 130;
  play.frame();
  // The row at 0 has left and the one at 300 has come in, so four more fills make 16.
  expect([seen(), WordCell.filled]).toEqual(['w4 w5 w6 w7 w8 w9 w10 w11 w12 w13 w14 w15', 16]);
  expect([list.GetItem(15)?.word, list.GetItem(3)]).toEqual(['w15', null]);

  bar.value = 1e9;
  play.frame();
  // 1000 words make 250 rows, 25000 high; less the 200 in sight, the bar stops at 24800.
  expect([seen(), bar.value, WordCell.made]).toEqual(['w992 w993 w994 w995 w996 w997 w998 w999', 24800, 12]);

  list.array = words(5);
  play.frame();
  expect([seen(), bar.value]).toEqual(['w0 w1 w2 w3 w4', 0]);
});
