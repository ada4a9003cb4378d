/*
 * Checks a row of cards that comes to rest with the selected one in the middle. Before each test
 * ten cards, 200 wide and 150 apart, go into a box of 600, and the select method records what it
 * gets, beginning with a. The tests move the row by code, drag or tap, wait for the glides to end,
 * and compare that record with the cards in sight.
 */
import { beforeEach, expect, test } from 'vitest';
import { Box } from '#engine/ui/Box';
import { startStage, type TestStage } from '#test/testStage';
import type { UIListItemData } from './UIListItemData.ts';
import { UIPageView } from './UIPageView.ts';

class Card extends Box {
  isSelect = false;
  text = '';

  constructor() {
    super();
    this.size(200, 300);
  }

  UpdateItem(item: UIListItemData<string>): void {
    this.text = item.data;
  }
}

let play: TestStage;
let cards: UIPageView<Card>;
let chosen: string[];

beforeEach(() => {
  play = startStage();
  const box = play.stage.addChild(new Box());
  box.size(600, 300);
  chosen = [];
  cards = UIPageView.setUIPageView(null, box, Card, (item) => chosen.push(item.data));
  cards.spaceX = -50;
  cards.array = [...'abcdefghij'];
  play.frame();
});

/** The cards in sight from back to front, with their sizes. */
function seen(): string {
  // Cards equally far from the middle share a `zOrder` and go by their x.
  const cardsSeen = cards.itemList.filter((card) => card.visible).sort((a, b) => a.zOrder - b.zOrder || a.x - b.x);
  return cardsSeen.map((card) => `${card.text}${card.isSelect ? '!' : ''} ${card.scaleX.toFixed(1)}`).join(', ');
}

// A neighbour is 150 pixels off the middle and gets 1 - 0.4 x 150 / 200 = 0.7. Two places off it
// would be 0.4, which the minimum raises to 0.6.
test('the card in the middle is the largest and in front', () => {
  expect([seen(), chosen]).toEqual(['e 0.6, d 0.6, c 0.6, b 0.7, a! 1.0', ['a']]);
  cards.scrollToIndex(4);
  play.frame();
  expect([seen(), chosen]).toEqual(['c 0.6, g 0.6, d 0.7, f 0.7, e! 1.0', ['a', 'e']]);
});

test('after a drag the nearest card glides to the middle and is selected, once', () => {
  play.drag(500, 150, 90, 150, 400);
  play.wait(2000);
  const index = cards.selectedIndex;
  expect(index).toBeGreaterThanOrEqual(3);
  expect([cards.scrollBar!.value, chosen]).toEqual([index * 150, ['a', 'abcdefghij'[index]]]);

  // A drag that comes back selects nothing anew.
  play.drag(300, 150, 340, 150, 400);
  // 40 pixels are less than half the way to the next card, so the row glides back.
  play.wait(1000);
  expect([cards.scrollBar!.value, chosen.length]).toEqual([index * 150, 2]);
});

test('who presses a button while the row still moves means the card that comes to rest in the middle', () => {
  const button = play.stage.addChild(new Box());
  button.size(100, 50).pos(0, 400);
  const meant: (string | undefined)[] = [];
  button.on('click', null, () => meant.push(chosen.at(-1)));
  play.drag(500, 150, 90, 150, 400);
  play.wait(50);
  // The press selects the card before the button hears its click.
  play.tap(button);
  play.wait(2000);
  expect(meant).toEqual(['abcdefghij'[cards.selectedIndex]]);
  expect(chosen).toHaveLength(2);
});

test('of two glides only the last one selects; limits hold', () => {
  cards.selectedIndex = 7;
  // Half of the first glide, which takes 200 ms, so h isn't selected.
  play.wait(100);
  cards.selectedIndex = 2;
  play.wait(500);
  expect(chosen).toEqual(['a', 'c']);
  cards.setLimit(0, 3);
  cards.selectedIndex = 5;
  play.wait(500);
  expect(chosen).toEqual(['a', 'c', 'd']);
  cards.scrollToIndex(3);
  expect(chosen.length).toBe(3);
  cards.scrollToIndex(3, false, true);
  expect(chosen.length).toBe(4);
});

test('arrows stop at the ends, and lead back from there at once', () => {
  // Turns past an end are dropped, not added up: after two of them, one to the right leads to b.
  for (const by of [-1, 1, -1, -1, -1, 1]) {
    cards.turn(by);
    play.wait(500);
  }
  expect(chosen).toEqual(['a', 'b', 'a', 'b']);
});

test('fewer cards select the last one, which then stands in the middle', () => {
  cards.scrollToIndex(8);
  // Position 8 no longer exists and becomes the last one, 2.
  cards.array = [...'xyz'];
  play.wait(500);
  expect([chosen, seen()]).toEqual([['a', 'i', 'z'], 'x 0.6, y 0.7, z! 1.0']);
  cards.array = [];
  play.wait(500);
  expect([chosen.length, seen()]).toEqual([3, '']);
});

test('a tap on a card at the side brings it to the middle', () => {
  const second = cards.itemList.find(({ text }) => text === 'b')!;
  play.tap(second);
  play.wait(1000);
  expect([cards.selectedIndex, chosen]).toEqual([1, ['a', 'b']]);
});

test('a card that was tapped comes to the middle also when the row is filled anew on its way', () => {
  play.tap(cards.itemList.find(({ text }) => text === 'b')!);
  play.wait(20);
  // New entries may stop the glide, but the card that was meant is remembered.
  cards.array = [...'abcdefghij'];
  play.wait(1000);
  expect([cards.selectedIndex, chosen.at(-1)]).toEqual([1, 'b']);

  // Whoever takes hold of the row meanwhile decides himself.
  cards.selectedIndex = 5;
  play.wait(20);
  // The press drops card 5 as the goal, so the row settles on the nearest card.
  play.drag(300, 150, 300, 150, 400);
  play.wait(1000);
  expect(cards.selectedIndex).toBe(2);
});
