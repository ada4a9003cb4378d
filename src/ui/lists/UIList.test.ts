/*
 * Checks lists on a test stage where time passes through frames, waits, taps and drags. Before
 * each test there is a fresh box of 400 x 200 with a scroll bar, into which a test puts a list of
 * cells that show words. It then changes entries, bar or box, and compares the words in sight, the
 * counts of cells made and filled, and the record of what the select method got. A frame runs
 * between a change and the reading of the cells, except where something must show at once.
 */
import { beforeEach, expect, test } from 'vitest';
import { Handler } from '#engine/core/Handler';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { Image } from '#engine/ui/Image';
import { List } from '#engine/ui/List';
import { HScrollBar, type ScrollBar, VScrollBar } from '#engine/ui/ScrollBar';
import { startStage, type TestStage } from '#test/testStage';
import { UIButton } from '../controls/UIButton.ts';
import { UIList } from './UIList.ts';
import type { UIListItemData } from './UIListItemData.ts';
import { turnPage } from './UiListBase.ts';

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
    // Appends instead of replacing: a cell filled twice without `Clean` in between would show both
    // words, such as w0w4.
    this.word += `${item.data ?? 'blank'}${select ? '!' : ''}`;
  }
}

let play: TestStage;
let box: List;
let bar: ScrollBar;
let selected: unknown[];

beforeEach(() => {
  play = startStage();
  // Static counts outlive a test, unlike the stage and the box.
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
  // A list that doesn't scroll has no clipping rectangle; its top is 0.
  const top = box.content.scrollRect?.y ?? 0;
  // Cells that are partly in sight count too. The 200 is the height of the box as `beforeEach`
  // makes it.
  const isSeen = ({ y, visible }: Sprite) => visible && y + 100 > top && y < top + 200;
  const cells = (box.content.children as WordCell[]).filter(isSeen);
  // Views are reused while scrolling, so their order as children says nothing about their places.
  cells.sort((a, b) => a.y - b.y || a.x - b.x);
  return cells.map(({ word }) => word).join(' ');
}

test('a long list has views for what can be seen, and refills only what scrolls in', () => {
  const list = wordList();
  list.array = words(1000);
  play.frame();
  expect([seen(), WordCell.made, WordCell.filled]).toEqual(['w0 w1 w2 w3 w4 w5 w6 w7', 12, 12]);

  bar.value = 60;
  play.frame();
  expect([seen(), WordCell.filled]).toEqual(['w0 w1 w2 w3 w4 w5 w6 w7 w8 w9 w10 w11', 12]);

  bar.value = 130;
  play.frame();
  expect([seen(), WordCell.filled]).toEqual(['w4 w5 w6 w7 w8 w9 w10 w11 w12 w13 w14 w15', 16]);
  expect([list.GetItem(15)?.word, list.GetItem(3)]).toEqual(['w15', null]);
  // The guide asks for entries by name.
  const named = (name: string) => (box.content.getChildByName(name) as WordCell | null)?.word;
  expect([named('item15'), named('item3')]).toEqual(['w15', undefined]);

  // The bar keeps within its range: 1000 entries are 250 lines or 25000 pixels, less the 200 in
  // sight.
  bar.value = 1e9;
  play.frame();
  expect([seen(), bar.value, WordCell.made]).toEqual(['w992 w993 w994 w995 w996 w997 w998 w999', 24800, 12]);

  list.array = words(5);
  play.frame();
  expect([seen(), bar.value]).toEqual(['w0 w1 w2 w3 w4', 0]);
});

test('a line shows as soon as it comes into view, also while the list begins with a gap', () => {
  const list = wordList();
  list.SetRepeat(4, 1);
  list.SetSpace(0, 50);
  list.array = words(40);
  bar.value = 120;
  play.frame();
  expect(seen()).toBe('w4 w5 w6 w7 w8 w9 w10 w11');
});

test('what a page chooses comes into sight with the name below it, and leaves alone who has scrolled on since', () => {
  const list = wordList(onSelect);
  list.SetSpace(0, 30);
  list.array = words(100);
  list.choose(50);
  play.frame();
  expect(seen()).toContain('w50!');
  expect(bar.value + box.height).toBe(13 * 130);
  // Choosing the same entry again runs the select method once more but leaves the bar alone.
  bar.value = 0;
  list.choose(50);
  expect([bar.value, selected]).toEqual([0, ['w0', 'w50', 'w50']]);
});

test('a tap selects what the player sees, once; blanks and refused entries stay unselected', () => {
  const list = wordList(onSelect);
  // Ten entries are two and a half lines, so two blanks are added to complete the third.
  list.isFillGrid = true;
  list.array = words(10);
  expect([selected, list.length]).toEqual([['w0'], 12]);
  play.frame();
  expect(seen()).toBe('w0! w1 w2 w3 w4 w5 w6 w7');
  bar.value = 100;
  play.frame();

  let parentHeard = 0;
  box.on('click', null, () => parentHeard++);
  play.tapAt(350, 50);
  expect([selected, list.selectedIndex, list.lastIndex]).toEqual([['w0', 'w7'], 7, 0]);
  expect(list.GetItem(7)!.isSelect).toBe(true);
  // Entry 11, a blank; the next tap meets entry 5, which the handler refuses.
  play.tapAt(350, 150);
  list.checkSelectHandler = new Handler(null, (item: UIListItemData) => item.data !== 'w5');
  play.tapAt(150, 50);
  expect([selected, list.selectedIndex, parentHeard]).toEqual([['w0', 'w7'], 7, 0]);

  // A button in the cell has its own cool-down, and its taps select nothing.
  const bought: string[] = [];
  const cell = list.GetItem(6)!;
  UIButton.OnClick(null, cell.buy, () => bought.push(cell.word), 'click', null, 300);
  // Taps come at about 0, 200 and 350 ms. The second falls within the cool-down of 300 ms, so two
  // of the three buy.
  for (const pause of [0, 200, 150]) {
    play.wait(pause);
    play.tap(cell.buy);
  }
  expect([bought, selected]).toEqual([
    ['w6', 'w6'],
    ['w0', 'w7'],
  ]);
});

// A list without a select method must not swallow the tap, or what lies beneath, here a ground
// that counts its clicks, would miss it.
test.each([
  ['from which nobody chooses is one on what it stands on', null, 1],
  ['with something to choose stays there', onSelect, 0],
])('a tap on a list %s', (_what, select, told) => {
  let heard = 0;
  const ground = play.stage.addChild(new Box());
  ground.size(600, 600).on('click', null, () => heard++);
  ground.addChild(box);
  wordList(select).array = words(3);
  play.frame();
  play.tapAt(150, 50);
  expect(heard).toBe(told);
});

test('the selection outlives new entries, but only the first ones select by themselves', () => {
  const list = wordList(onSelect);
  // Without entries the index set next selects nothing, and the first entries that follow still
  // select w0.
  list.array = [];
  list.selectedIndex = 3;
  expect(selected).toEqual([]);
  list.array = words(2);
  // Later entries keep the selected position and don't run the select method: the second call
  // comes from the index set to 4.
  list.array = words(5);
  list.selectedIndex = 4;
  list.array = words(6);
  play.frame();
  expect([selected, seen()]).toEqual([['w0', 'w4'], 'w0 w1 w2 w3 w4! w5']);
  // Refreshing runs the select method again for w4; the index -1 clears the selection without a
  // call.
  list.refresh();
  list.selectedIndex = -1;
  expect([selected, list.itemList.some((cell) => cell.isSelect)]).toEqual([['w0', 'w4', 'w4'], false]);

  const silent = wordList();
  silent.array = words(3);
  silent.selectedIndex = 1;
  play.frame();
  expect(silent.GetItem(1)!.isSelect).toBe(false);
});

// The list holds a b c before. Known entries stay, and a newcomer takes a place that has come
// free, as a2 does that of a, or goes to the end if there is none, as d does.
test.each([
  ['a row that was taken stays where it is', 'b c a', 'a b c'],
  ['the next task takes the place of the one before it', 'b c a2', 'a2 b c'],
  ['what is new comes last', 'd c a b', 'a b c d'],
  ['what has gone leaves no hole', 'c a', 'a c'],
  ['another list has its own order', 'y x', 'y x'],
])('rows keep their places until the page is turned: %s', (_, news, shown) => {
  const list = wordList();
  list.keepPlacesBy((word) => word);
  list.array = ['a', 'b', 'c'];
  list.array = news.split(' ');
  play.frame();
  expect(seen()).toBe(shown);
  // Within `turnPage` the list takes the order in which the entries are given.
  turnPage(() => {
    list.array = news.split(' ');
  });
  play.frame();
  expect(seen()).toBe(news);
});

test('lines scroll to the top, arrows move the list, one changed entry refills one view', () => {
  const up = new Button();
  const down = new Button();
  play.stage.addChildren(up.size(40, 40).pos(500, 0), down.size(40, 40).pos(500, 100));
  const list = wordList();
  list.bindSlideSprite(up, down);
  expect([up.visible, down.visible]).toEqual([false, false]);
  list.array = words(40);
  list.ScrollTo(9);
  play.frame();
  expect([bar.value, list.scrollIndex, up.visible, down.visible]).toEqual([200, 2, true, true]);
  list.ScrollTo(0, 30);
  expect([bar.value, up.visible]).toEqual([0, false]);
  // Moving the bar updates the arrows at once, without a frame.
  list.scrollBar!.value = 70;
  expect(up.visible).toBe(true);
  list.ScrollTo(0);
  // Two taps on the lower arrow lead to the end: ten lines are 1000 pixels, less the 200 in sight.
  // There the arrow hides.
  play.tapAt(520, 120);
  play.tapAt(520, 120);
  play.wait(1100);
  expect([bar.value, up.visible, down.visible]).toEqual([800, true, false]);
});

test('a list that shows all its entries does not scroll, and stands in the middle', () => {
  const list = UIList.SetUIList(null, box, WordCell);
  list.SetRepeat(3, 2);
  list.SetSpace(10, 10);
  list.isBoxCenter = list.isBoxVerticalCenter = true;
  box.height = 210;
  const placeOf = (count: number) => {
    list.array = words(count);
    play.frame();
    return [box.content.x, box.content.y, bar.max];
  };
  // Two cells with their gap are 210 wide and leave (400 - 210) / 2 = 95 at the side; one line
  // leaves (210 - 100) / 2 = 55 above. Six cells make two lines, which fill the height of 210.
  expect([2, 3, 6].map(placeOf)).toEqual([
    [95, 55, 0],
    [40, 55, 0],
    [40, 0, 0],
  ]);
});

test('a list without a scroll bar scrolls as soon as it holds more than its box shows', () => {
  const strip = play.stage.addChild(new Box());
  strip.size(420, 100);
  const list = UIList.SetUIList(null, strip, WordCell);
  // Four cells are 400 wide and fit into 420, so nothing is clipped.
  list.array = words(4);
  play.frame();
  expect([list.scrollBar, list.content.scrollRect]).toEqual([null, null]);

  list.array = words(9);
  play.frame();
  expect(list.GetItem(0)!.localToGlobal(new Point())).toMatchObject({ x: 0, y: 0 });
  // From the room between two cells.
  play.drag(345, 50, -455, 50, 300);
  // Lets the row come to rest, with the last cell ending at the edge of the strip.
  play.wait(3000);
  expect(list.GetItem(8)!.localToGlobal(new Point(100, 100))).toMatchObject({ x: 420, y: 100 });

  list.array = words(3);
  play.frame();
  expect([list.GetItem(0)!.localToGlobal(new Point()).x, list.content.scrollRect]).toEqual([0, null]);
});

// At 400 pixels four cells without gaps would end flush with the strip, and nothing would show
// that the list goes on; at 410 a sliver of 10 would.
test.each([350, 390, 400, 410, 425])('a strip of %s pixels that goes on ends with a cell that is cut off', (width) => {
  const strip = play.stage.addChild(new Box());
  strip.size(width, 100);
  const list = UIList.SetUIList(null, strip, WordCell);
  list.array = words(9);
  play.frame();
  // Measured from a cell's left edge to the end of the strip, whole cells give 100 or more, so the
  // smallest part is that of the cut one.
  const shown = list.itemList.map(({ x }) => width - x).filter((part) => part > 0);
  expect(Math.min(...shown)).toBeGreaterThanOrEqual(24);
  expect(Math.min(...shown)).toBeLessThanOrEqual(82);
});

test('a list follows its box, and the player stays where he is as far as it reaches', () => {
  const list = wordList();
  list.isFillGrid = true;
  list.SetRepeat(4, 0);
  list.array = words(14);
  play.frame();
  bar.value = 100;
  // Fourteen entries are four lines, 400 pixels, which fit into 500: the bar has no way left and
  // returns to 0. Five lines of four now make a page of 20.
  box.height = 500;
  play.frame();
  expect([bar.max, box.content.scrollRect!.height]).toEqual([0, 500]);
  // Blanks fill the page as it is now.
  expect([list.length, list.GetItem(19)!.visible]).toEqual([20, true]);

  // Also where the screen has asked for fewer lines than a high window shows.
  list.SetRepeat(4, 2);
  list.array = words(3);
  expect(list.length).toBe(20);
  list.SetRepeat(4, 0);
  list.array = words(14);

  // Two blanks now suffice to complete the fourth line, and the bar stays at 0 instead of
  // returning to 100.
  box.height = 200;
  play.frame();
  expect([bar.value, bar.max, list.length, seen()]).toEqual([0, 200, 16, 'w0 w1 w2 w3 w4 w5 w6 w7']);
  bar.value = 1e9;
  play.frame();
  expect(seen()).toBe('w8 w9 w10 w11 w12 w13 blank blank');
  box.width = 200;
  list.SetRepeat(0, 0);
  play.frame();
  expect([bar.value, seen()]).toEqual([200, 'w4 w5 w6 w7']);
});

test('a line of which only a frame sticks into the box is still there', () => {
  const list = wordList();
  list.SetItemOffset(0, 8);
  list.array = words(100);
  bar.value = 105;
  play.frame();
  expect(list.GetItem(0)!.localToGlobal(new Point(0, 99)).y).toBe(-6);
  play.tapAt(50, -7);
  expect(list.selectedIndex).toBe(0);
});

// A box of 210 would show 10 pixels of the third line and is cut to two lines; the 40 pixels in a
// box of 240 stay.
test.for([
  [210, 200],
  [240, 240],
] as const)('in a box of %i a long list shows %i: an edge of the next line is none', ([height, seen]) => {
  box.height = height;
  const list = wordList();
  list.array = words(40);
  play.frame();
  expect(list.content.scrollRect?.height).toBe(seen);
  expect(bar.max).toBe(1000 - seen);
});

test('red points of a hidden line don’t look out above it, and the last line is whole', () => {
  box.height = 250;
  const list = wordList();
  list.SetSpace(0, 20);
  list.array = words(40);
  play.frame();
  expect(list.content.scrollRect?.height).toBe(232);
  // The tenth line ends at 1200 less the gap after it.
  bar.value = bar.max;
  play.frame();
  expect(list.content.scrollRect?.bottom).toBeGreaterThanOrEqual(10 * 120 - 20);
});

test('a picker wheel rests on whole lines', () => {
  box.size(100, 500);
  const list = UIList.SetUIList(null, box, WordCell);
  list.SetRepeat(1, 5);
  list.setHeadTailEmpty(2, 2);
  // Two blanks at each end let the first and the last word reach the middle of the five rows.
  list.array = [null, null, ...words(30), null, null].map((word, i) => UIList.GetItemData(word ? i : -1, word));
  play.drag(50, 400, 50, 90, 300);
  play.wait(3000);
  expect(bar.value % 100).toBe(0);
  // At 300, for example, rows 3 to 7 show. The middle one is entry 5, which is w3 after the two
  // blanks.
  expect(list.GetItem(list.scrollIndex + 2)!.word).toBe(`w${list.scrollIndex}`);
});

test('a list ends with its box and leaves nothing behind', () => {
  const before = play.leftBehind();
  const other = play.stage.addChild(new Box());
  other.size(200, 200).addChild(new VScrollBar());
  const list = UIList.SetUIList(null, other, WordCell, onSelect);
  list.array = words(50);
  play.frame();
  // A quick drag and new entries come right before the end, so that movement or filling still
  // under way has to end with the box.
  play.drag(50, 150, 50, 20, 60);
  list.array = words(40);
  other.destroy();
  play.wait(100);
  expect(play.leftBehind()).toEqual(before);
});

test('one entry changes alone, and keeps its new value while it is out of sight', () => {
  const list = wordList();
  list.array = words(40);
  play.frame();
  WordCell.filled = 0;
  // Entry 1 has a view and is filled at once; entry 39 has none, so one fill is counted.
  list.ModifyItemData(1, 'new');
  list.ModifyItemData(39, 'last');
  expect([list.GetItem(1)!.word, WordCell.filled]).toEqual(['new', 1]);
  list.ScrollTo(39);
  play.wait(100);
  expect(list.GetItem(39)!.word).toBe('last');
  expect([list.getItemDataByitemDataIndex(39)?.data, list.getItemDataByitemDataIndex(40)]).toEqual(['last', null]);
});

test('cards share the height that they leave free, also after a change of the window', () => {
  const list = wordList();
  list.SetRepeat(1, 3);
  list.isBoxSpread = true;
  box.size(400, 600);
  list.array = words(3);
  play.stage.step();
  const heights = () => list.itemList.map((cell) => cell.localToGlobal(new Point()).y);
  // Three cards leave 300 of 600 pixels free, shared by four gaps of 75. At a height of 300
  // nothing is left to share.
  expect(heights()).toEqual([75, 250, 425]);
  box.height = 300;
  play.stage.step();
  expect(heights()).toEqual([0, 100, 200]);
});

/** A row with a strip of rewards. */
class RewardRow extends WordCell {
  readonly rewards = this.addChild(new HScrollBar());
}

/** Lists some entries, and pulls the rewards of all rows aside. Returns how far they are then. */
function pullRewards(entries: readonly unknown[]): { list: UIList<RewardRow>; pulled: () => number[] } {
  const list = UIList.SetUIList(null, box, RewardRow);
  list.SetRepeat(1, 2);
  list.array = entries as string[];
  play.frame();
  const strips = (box.content.children as RewardRow[]).map((row) => row.rewards);
  for (const strip of strips) {
    strip.max = 300;
    strip.value = 90;
  }
  return { list, pulled: () => strips.map(({ value }) => value) };
}

test('what is pulled aside within a row is so only for the entry that it belongs to', () => {
  const { list, pulled } = pullRewards(words(20));
  list.refresh();
  expect(pulled()).toEqual(pulled().map(() => 90));
  const [first, ...others] = words(20);
  // Entry 0 keeps its row; the other rows get other entries, and their strips go back to the
  // start.
  list.array = [first, ...others.reverse()];
  play.frame();
  expect(pulled()).toEqual(pulled().map((_, row) => (row === 0 ? 90 : 0)));
  list.ScrollTo(10);
  play.wait(100);
  expect(pulled()).toEqual(pulled().map(() => 0));
});

test.each([
  ['with an id', (id: number) => ({ state: 0, id })],
  ['of a table’s row', (place: number) => ({ row: words(20)[place], state: 0 })],
])(
  'until the page is turned, a record %s that is made anew leaves its row as the player has pulled it',
  (_, recordOf) => {
    // Each call makes new objects, so a record can be known again only by its content, not by
    // identity.
    const records = () => Array.from({ length: 20 }, (_, place) => recordOf(place));
    const { list, pulled } = pullRewards(records());
    const show = () => {
      list.array = records() as never;
    };
    show();
    play.frame();
    expect(pulled()).toEqual(pulled().map(() => 90));
    turnPage(show);
    play.frame();
    expect(pulled()).toEqual(pulled().map(() => 0));
  },
);

test('the hills of a sheet of paper show below the rows of a list, not between them', () => {
  class Row extends WordCell {
    readonly ground = this.addChildAt(new Image(), 0).size(100, 100);
  }
  const sheet = play.stage.addChild(new Image());
  const hills = sheet.addChild(new Image());
  hills.name = 'hills';
  for (const paper of [sheet, hills]) paper.size(440, 400);
  box.pos(20, 0);
  sheet.addChild(box);
  const list = UIList.SetUIList(null, box, Row);
  list.SetRepeat(1, 3);
  // Pictures directly in the box count, not the grounds inside the rows.
  const plain = () =>
    box.children
      .filter((child) => child instanceof Image && child.visible)
      .map(({ x, width, height }) => [x, width, height]);
  // The box stands 20 pixels inside the sheet, so -20 and 440 span its whole width. The height is
  // that of the rows, but at most the 200 of the box.
  for (const [count, wanted] of [
    [1, [[-20, 440, 100]]],
    [9, [[-20, 440, 200]]],
    [0, []],
  ] as const) {
    list.array = words(count);
    play.frame();
    expect(plain()).toEqual(wanted);
  }
  list.array = words(9);
  play.frame();
  // Takes effect in the next frame; until then the hills stay.
  box.height = 300;
  expect(hills.alpha).toBe(1);
  play.frame();
  expect(plain()).toEqual([[-20, 440, 300]]);
  // What would be left of them are scraps.
  expect(hills.alpha).toBe(0);
  // A list that isn't shown hides nothing.
  box.visible = false;
  list.array = words(9);
  play.frame();
  expect(hills.alpha).toBe(1);
  box.visible = true;

  // Another list at its left must stay in sight.
  box.pos(240, 0);
  // This neighbour ends at 230, 10 pixels left of the box, which leaves 440 - 230 = 210 pixels to
  // cover.
  sheet.addChildAt(new Box(), 1).size(230, 400);
  list.array = words(9);
  play.frame();
  expect(plain()).toEqual([[-10, 210, 300]]);
});
