/*
 * Checks how XListView places, recycles and scrolls entries of differing heights, on a test stage
 * that is built anew for each test. Entries are strings whose number is their height, so expected
 * positions can be added up by hand with the gap of 5. Changes to the list take effect in its
 * deferred fill, so tests run a frame before they read positions.
 */
import { beforeEach, expect, test } from 'vitest';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { startStage, type TestStage } from '#test/testStage';
import { DefaultLayoutManager } from './DefaultLayoutManager.ts';
import { XListView } from './XListView.ts';
import { XViewHelper } from './XViewHelper.ts';

/** Shows a text, as high as the number in it. */
class Line extends Box {
  static made = 0;
  static zoom = 1;
  text = '';

  constructor() {
    super();
    Line.made++;
  }

  setDataSource(text: string): void {
    this.text = text;
    this.size(140, Line.zoom * Number.parseInt(text.slice(1), 10));
  }
}

/**
 * A class of its own, so that a view reused for the wrong kind shows up by instanceof.
 */
class Heading extends Line {}

class LineHelper extends XViewHelper<string, Line> {
  createView(): Line {
    return this.getViewType() === 'heading' ? new Heading() : new Line();
  }

  override getViewType(): string {
    return this.dataSourse.startsWith('#') ? 'heading' : 'line';
  }
}

let play: TestStage;
let list: XListView;
let clicked: string[];

beforeEach(() => {
  play = startStage();
  Line.made = 0;
  Line.zoom = 1;
  clicked = [];
  list = XListView.InitInfo(null, LineHelper, 300, 300, (text: string, index: number) => clicked.push(text + index));
  list.setSpace(10, 5);
  play.stage.addChild(list);
});

const lines = () => (list.content.children as Line[]).filter((line) => line.visible);
/**
 * Sorted because children stand in the order of their creation, not of their places. The bounds
 * drop the view that the list keeps ready below the edge.
 */
const seen = () =>
  lines()
    .filter((line) => line.y + line.height > list.value && line.y < list.value + 300)
    .sort((a, b) => a.y - b.y || a.x - b.x)
    .map((line) => `${line.text}@${line.x},${line.y}`);

test('entries get their places when the player comes near, and keep them', () => {
  list.array = ['#40', 'a100', 'b200', 'c50', 'd300', '#60', 'e100'];
  play.frame();
  expect(seen()).toEqual(['#40@0,0', 'a100@0,45', 'b200@0,150']);

  // Accepted at first, as the range has no end until the last entry is measured. The fill then
  // finds the end at 880 and pulls the value back to 880 - 300 = 580.
  list.vScrollBar.value = 100_000;
  play.frame();
  expect([seen(), list.value]).toEqual([['d300@0,410', '#60@0,715', 'e100@0,780'], 580]);
  list.vScrollBar.value = 0;
  play.frame();
  expect(seen()).toEqual(['#40@0,0', 'a100@0,45', 'b200@0,150']);
  expect(lines().filter((line) => line.text.startsWith('#') !== line instanceof Heading)).toEqual([]);
  play.tapAt(50, 60);
  expect(clicked).toEqual(['a1001']);

  list.array = ['x100', 'y100'];
  play.frame();
  expect([seen(), list.maxValue]).toEqual([['x100@0,0', 'y100@0,105'], 0]);
});

test('a thousand lines to the end take a handful of views', () => {
  list.array = Array.from({ length: 1000 }, (_, i) => `l${20 + (i % 3) * 10}`);
  list.scrollToEnd();
  play.frame();
  // Heights add up to 333 * 90 + 20 = 29,990 and gaps to 999 * 5 = 4,995; less the 300 in view,
  // that leaves 34,685.
  expect([list.maxIndex, list.value]).toEqual([999, 34_685]);
  expect(Line.made).toBeLessThan(40);
});

test('new messages come at the end and old ones go, while the reader stays where he is', () => {
  list.array = Array.from({ length: 10 }, () => 'm100');
  list.scrollToEnd();
  play.frame();
  expect([list.isAtEnd, list.value]).toEqual([true, 745]);
  list.vScrollBar.value = 400;
  play.frame();
  const before = seen();
  list.addItem('n100');
  list.removeFirst();
  play.frame();
  expect([list.isAtEnd, seen(), list.value]).toEqual([false, before, 400]);
  list.scrollToEnd();
  play.frame();
  expect(seen().at(-1)).toBe('n100@0,1050');
  list.vScrollBar.value = 0;
  // The range now begins at the second entry's old place, 100 + 5, since removing the first moves
  // nothing.
  expect(list.value).toBe(105);
});

test('columns stack on their own', () => {
  list.setLayoutManager(new DefaultLayoutManager(2));
  list.array = ['a100', 'b50', 'c20', 'd20'];
  play.frame();
  // c20 goes under a100 although the other column ends higher.
  expect(seen()).toEqual(['a100@0,0', 'b50@150,0', 'd20@150,55', 'c20@0,105']);
});

test('entries that have grown make room for each other', () => {
  list.array = ['a20', 'b30', 'c10'];
  play.frame();
  Line.zoom = 2;
  list.placeAnew();
  play.frame();
  expect(list.array.map(({ y, measureHeight }) => [y, measureHeight])).toEqual([
    [0, 40],
    [40 + list.spaceY, 60],
    [100 + 2 * list.spaceY, 20],
  ]);
});

test('a tap counts although something changes under the finger', () => {
  const rows = ['a100', 'b100', 'c100'];
  list.array = rows;
  play.frame();
  engine.pointer.down(50, 50, 0, true);
  // Released views are reused first in, first out, so a100 gets the pressed view back.
  list.array = rows;
  play.frame();
  engine.pointer.up(50, 50);
  expect(clicked).toEqual(['a1000']);
});

test('the mark at the side tells how far the reader is, also before the end is known', () => {
  list.vScrollBarSkin = 'mark.png';
  const mark = list.vScrollBar.getChildAt(0)!;
  const places = [0, 350, 100_000].map((value) => {
    if (value === 0) list.array = Array.from({ length: 10 }, () => 'm95');
    list.vScrollBar.value = value;
    play.frame();
    return [mark.y, mark.y + mark.height].map((y) => Math.round(y / 10));
  });
  // With five of ten entries placed, the height is estimated as 495 * 10 / 5 = 990, near the true
  // 995; rounding to tens hides the difference.
  expect(places).toEqual([
    [0, 9],
    [11, 20],
    [21, 30],
  ]);
});
