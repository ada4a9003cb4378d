/*
 * Checks the display tree through its public face: drawing order, the end of nodes, display
 * events, pointer hits and layout relative to the parent. Tests that need frames, taps or a stage
 * drive one through `startStage`; the others work on loose nodes. What a test builds it also
 * destroys where counts of live objects matter.
 */
import { expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { Component } from '#engine/ui/Component';
import { startStage } from '#test/testStage';
import { Sprite } from './Sprite.ts';

function named(name: string, zOrder = 0): Sprite {
  const sprite = new Sprite();
  sprite.name = name;
  sprite.zOrder = zOrder;
  return sprite;
}

const names = (parent: Sprite) => parent.children.map((child) => child.name).join(' ');

test('children stand by z-order, equal ones in the order in which they came', () => {
  const parent = new Sprite();
  const [a, b, c] = [named('a'), named('b', 5), named('c')];
  parent.addChildren(a, b, c);
  expect(names(parent)).toBe('a c b');

  c.zOrder = 5; // c came after b, so it lies above it
  expect(names(parent)).toBe('a b c');
  b.zOrder = -0.5;
  expect(names(parent)).toBe('b a c');
  b.zOrder = 0; // b came between a and c
  expect(names(parent)).toBe('a b c');

  parent.addChild(a); // a child that is added again comes to the top of its z-order
  expect(names(parent)).toBe('b a c');
  // Index 1 is where `a` stands, so `d` takes over its order number, and `a` and all with an equal
  // or higher number move up by one. `c` stays last, for its z-order of 5 outweighs any order
  // number.
  parent.addChildAt(named('d'), 1);
  expect(names(parent)).toBe('b d a c');
  parent.destroy();
});

test('destroying tells every descendant, after "destroyed" is set and before its listeners go', () => {
  const play = startStage();
  const told: string[] = [];
  const parent = named('parent');
  const child = named('child');
  parent.addChild(child);
  play.stage.addChild(parent);
  for (const node of [parent, child]) {
    node.on(EventType.REMOVED, null, () => told.push(`${node.name} ${node.destroyed}`));
    node.timer.loop(1, null, () => told.push('timer of a destroyed node'));
    node.callLater(() => told.push('late call of a destroyed node'));
  }
  parent.destroy();
  // The second call returns at once; otherwise the removal would be told twice.
  parent.destroy();
  play.wait(100);
  expect(play.leftBehind()).toEqual({});
  // The node gave up its timer when it ended, so this makes a new one that never joins the frame.
  // Its loop waits but doesn't fire.
  child.timer.loop(1, null, () => told.push('timer that a late answer started'));
  play.wait(100);
  expect(told).toEqual(['parent true', 'child true']);
  // Nothing else would end that loop, and it still counts as a live timer.
  child.timer.destroy();
});

test('whoever hears that a node is displayed may take it or its children away at once', () => {
  const play = startStage();
  const parent = named('parent');
  const taken = named('taken');
  const first = named('first');
  const second = named('second');
  parent.addChildren(taken, first);
  taken.addChild(second);
  first.on(EventType.DISPLAY, null, () => parent.removeChild(first));
  // Taken away while the parent is still walking through its children: `second` must not be told
  // that it is on stage, and the walk must still reach `first`.
  taken.on(EventType.DISPLAY, null, () => taken.removeSelf());
  play.stage.addChild(parent);
  expect([parent, taken, first, second].map(({ isOnStage }) => isOnStage)).toEqual([true, false, false, false]);
  // `second` is still a child of `taken` and ends with it.
  for (const node of [parent, taken, first]) node.destroy();
});

test('a tap goes to the topmost node that takes it', () => {
  const play = startStage();
  const taps: string[] = [];
  const listen = (node: Sprite) => node.on(EventType.CLICK, null, () => taps.push(node.name));
  const below = named('below').size(100, 100);
  const dialog = named('dialog').size(100, 100);
  const button = named('button').size(20, 20).pos(90, 0); // sticks out of its parent
  dialog.addChild(button);
  play.stage.addChildren(below, dialog);
  listen(below);
  // Listening on the button also opens its ancestors to the pointer. Only so can the dialog, which
  // has no listener, block the first tap.
  listen(button);

  play.tapAt(50, 50); // the dialog blocks what lies under it
  play.tapAt(105, 10);
  dialog.mouseThrough = true;
  play.tapAt(50, 50);
  button.visible = false;
  // x = 95 lies on the hidden button, on the dialog and on `below`, and only the last still takes
  // it.
  play.tapAt(95, 10);
  expect(taps).toEqual(['button', 'below', 'below']);
});

test('places relative to the parent follow every change of size at once', () => {
  const parent = new Component();
  parent.size(200, 100);
  const child = new Component();
  child.size(50, 20);
  parent.addChild(child);

  child.right = 10;
  child.centerY = 0;
  // 200 - 50 - 10 = 140 across, and (100 - 20) / 2 = 40 down.
  expect([child.x, child.y]).toEqual([140, 40]);
  child.centerY = null;
  child.top = 10;
  child.topShare = 0.25; // gets a quarter of what the parent grows by
  const low = child.y;
  parent.height = 180;
  // 10 + 100 / 4 = 35 before, 10 + 180 / 4 = 55 after.
  expect([low, child.y]).toEqual([35, 55]);
  child.bottom = 10;
  child.bottomShare = 0.5; // ends half way down, and grows by the quarter between
  // The lower edge lies at 180 - 10 - 90 = 80, which leaves 80 - 55 = 25 for the height.
  expect([child.y, child.height]).toEqual([55, 25]);
  child.bottom = null;
  parent.width = 300;
  expect(child.x).toBe(240);
  child.left = 10; // both sides: stretched
  expect([child.x, child.width]).toEqual([10, 280]);
  child.left = null;
  child.right = 0;
  child.anchor(0.5);
  child.scale(0.5);
  // The width is still 280 from the stretching, 140 when scaled. With the anchor in the middle, x
  // lies 70 left of the parent's edge at 300.
  expect([child.x, child.getBounds().right]).toEqual([230, 300]);
  child.scaleX = -1; // mirrored: in the same place
  child.left = 20;
  parent.width = 200;
  // Bounds are compared instead of x, since they stay left to right under a negative scale.
  expect([child.getBounds().x, child.getBounds().right]).toEqual([20, 200]);
  parent.destroy();
});
