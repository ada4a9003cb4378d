/*
 * Drives scroll bars through a simulated stage and pointer and checks where their values come to
 * rest. Helper code binds a bar to a view of its own and writes START and END into a shared list,
 * which is emptied before each test. A finger moves nothing by itself: the motion reads the
 * pointer once a frame, so each gesture needs frames to pass before its value is checked.
 * Distances and times are chosen against the thresholds of the motion, so a change to those
 * constants can break expectations here.
 */
import { beforeEach, expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Rectangle } from '#engine/geom/Rectangle';
import { startStage, type TestStage } from '#test/testStage';
import { Box } from './Box.ts';
import { HScrollBar, type ScrollBar, VScrollBar } from './ScrollBar.ts';

let play: TestStage;
let heard: string[];

beforeEach(() => {
  play = startStage();
  heard = [];
});

/** A view of 400 x 400 on the stage, scrolled by the bar. */
function view(bar: ScrollBar, parent: Sprite = play.stage): Box {
  const target = parent.addChild(new Box());
  target.size(400, 400);
  bar.target = target;
  bar.on(EventType.START, null, () => heard.push('start'));
  bar.on(EventType.END, null, () => heard.push(`end ${Math.round(bar.value)}`));
  return target;
}

test('content follows the finger, flies on after a flick and comes to rest once', () => {
  const bar = new VScrollBar();
  const target = view(bar);
  bar.setRange(0, 5000);
  play.drag(200, 350, 200, 150, 150);
  play.frame();
  const atRelease = bar.value;
  expect(atRelease).toBeGreaterThan(150);
  expect(atRelease).toBeLessThanOrEqual(230);
  play.wait(3000);
  // Release at about 1.3 pixels a millisecond and a coast time of about 408 ms give a flight of
  // some 540 pixels, well above the 200 asked for.
  expect(bar.value).toBeGreaterThan(atRelease + 200);
  expect(heard).toEqual(['start', `end ${Math.round(bar.value)}`]);

  // A finger that rests before it lifts throws nothing.
  engine.pointer.down(200, 200);
  engine.pointer.move(200, 100);
  play.wait(200);
  engine.pointer.up(200, 100);
  const held = bar.value;
  play.wait(1000);
  expect(bar.value).toBe(held);

  bar.destroy();
  target.destroy();
  expect(play.leftBehind()).toEqual({});
});

test('a flick goes equally far at 30 and at 60 frames a second', () => {
  const [slow, fast] = [30, 60].map((frames) => {
    const bar = new VScrollBar();
    const target = view(bar);
    bar.setRange(0, 100_000);
    // Both rates move the finger 200 pixels in 200 ms, in 6 or 12 steps. The range is so long that
    // no end cuts the flight short.
    const steps = frames / 5;
    engine.pointer.down(200, 300);
    for (let step = 1; step <= steps; step++) {
      play.frame(1000 / frames);
      engine.pointer.move(200, 300 - (200 * step) / steps);
    }
    engine.pointer.up(200, 100);
    for (let frame = 0; frame < frames * 4; frame++) play.frame(1000 / frames);
    target.destroy();
    return bar.value;
  });
  expect(slow / fast).toBeCloseTo(1, 1);
});

test('beyond its end the content gives way less and less, and comes back', () => {
  const bar = new VScrollBar();
  view(bar);
  bar.setRange(0, 300);
  bar.elasticDistance = 100;
  bar.elasticBackTime = 200;
  engine.pointer.down(200, 50);
  engine.pointer.move(200, 70);
  engine.pointer.move(200, 170);
  play.frame();
  // A pull of 100 beyond the start shows as 100 * 100 / (100 + 200), about 33 pixels. The next
  // 1100 bring it only to about 86.
  expect(bar.value).toBeLessThan(-20);
  expect(bar.value).toBeGreaterThan(-50);
  engine.pointer.move(200, 1270);
  play.frame();
  expect(bar.value).toBeGreaterThan(-100);
  engine.pointer.up(200, 1270);
  play.wait(250);
  expect([bar.value, heard]).toEqual([0, ['start', 'end 0']]);

  // A fling into the end bounces; with a hard end it stops there.
  play.drag(200, 350, 200, 50, 100);
  let highest = 0;
  bar.on(EventType.CHANGE, null, () => {
    highest = Math.max(highest, bar.value);
  });
  play.wait(1500);
  expect([highest > 310, highest <= 400, bar.value]).toEqual([true, true, 300]);
  // Without elastic distance `moveTo` clamps to the range, so the fling sees its value unchanged
  // and settles.
  bar.elasticDistance = 0;
  highest = 0;
  play.drag(200, 50, 200, 350, 100);
  play.wait(1500);
  expect([highest, bar.value]).toEqual([expect.any(Number), 0]);
});

test('a drag is no click, a tap is one, and a tap that stops a fling is none', () => {
  const bar = new VScrollBar();
  const cell = view(bar).addChild(new Box());
  cell.size(400, 400);
  bar.setRange(0, 5000);
  cell.on(EventType.CLICK, null, () => heard.push('click'));
  const taken = () => heard.splice(0);

  play.tap(cell);
  expect(taken()).toEqual(['click']);
  play.drag(200, 300, 200, 295); // fingers tremble
  expect(taken()).toEqual(['click']);
  play.drag(200, 300, 200, 100, 16); // faster than a frame
  play.frame();
  // The drag takes hold 16 pixels along the way, so 184 of 200 arrive. No end is heard, as the
  // content still flies.
  expect([taken(), bar.value]).toEqual([['start'], 184]);
  play.drag(200, 300, 200, 100, 100);
  play.wait(50);
  play.tap(cell);
  const stopped = bar.value;
  play.wait(500);
  // The second drag caught the content in flight, so no new start is raised. The tap then stops a
  // visible fling, which cancels its click.
  expect(taken()).toEqual([`end ${Math.round(stopped)}`]);

  // The last pixels of a fling pass for rest.
  play.drag(200, 300, 200, 200, 100);
  // After 1200 ms a speed of 1 has fallen to about 0.05: still above the 0.02 that ends a fling,
  // but below the 0.1 that counts as seen moving.
  play.wait(1200);
  play.tap(cell);
  expect(taken()).toEqual(['start', 'click']);
});

test('a strip in a list: the finger goes to the one that scrolls its way', () => {
  const list = new VScrollBar();
  const strip = new HScrollBar();
  const inner = view(strip, view(list));
  list.setRange(0, 1000);
  strip.setRange(0, 1000);
  const scrolled = () => [list.value > 0, strip.value > 0];

  play.drag(200, 200, 100, 180);
  play.wait(1000);
  expect(scrolled()).toEqual([false, true]);
  strip.value = 0;
  play.drag(200, 200, 180, 100);
  play.wait(1000);
  expect(scrolled()).toEqual([true, false]);

  // A child that drags itself switches the list off while it is pressed.
  list.value = 0;
  // The press reaches the inner view before the list's, so the list finds touch scrolling off and
  // doesn't join.
  inner.on(EventType.MOUSE_DOWN, null, () => {
    list.touchScrollEnable = false;
  });
  play.drag(200, 200, 200, 100);
  play.wait(1000);
  expect(scrolled()).toEqual([false, false]);
});

test('a picker wheel rests on whole lines, however it was moved', () => {
  const bar = new VScrollBar();
  view(bar);
  bar.setRange(0, 520);
  bar.hackertemp = new Rectangle(2, 2, 18, 40);
  const wheel = (delta: number) => engine.pointer.wheel(200, 200, delta);

  play.drag(200, 300, 200, 240, 500);
  play.wait(1500);
  expect(bar.value % 40).toBe(0);
  play.drag(200, 300, 200, 200, 80);
  play.wait(1500);
  expect([bar.value > 120, bar.value % 40]).toEqual([true, 0]);
  bar.value = 80;
  wheel(-1);
  // The second turn counts from the goal of the first, 120, and not from the value, which is still
  // 80.
  wheel(-1);
  play.wait(500);
  expect(bar.value).toBe(160);
  for (let i = 0; i < 5; i++) wheel(0.2); // a touch pad's small steps add up
  play.wait(500);
  expect(bar.value).toBe(120);
  expect(heard.slice(-2)).toEqual(['start', 'end 120']);
});

test('the wheel moves the outer list where the inner one ends', () => {
  const outer = new VScrollBar();
  const inner = new VScrollBar();
  view(inner, view(outer));
  outer.setRange(0, 1000);
  inner.setRange(0, 100);
  engine.pointer.wheel(200, 200, -2);
  play.wait(500);
  expect([inner.value, outer.value]).toEqual([100, 0]);
  // The inner list stands at its end, so its `roll` returns false and the event goes on to the
  // outer one: 2 * 80 = 160.
  engine.pointer.wheel(200, 200, -2);
  play.wait(500);
  expect([inner.value, outer.value]).toEqual([100, 160]);
});

test('the wheel leaves a strip alone as long as the list around it moves', () => {
  const list = new VScrollBar();
  const strip = new HScrollBar();
  view(strip, view(list));
  list.setRange(0, 100);
  strip.setRange(0, 100);
  for (const places of [
    [100, 0],
    [100, 100],
  ]) {
    engine.pointer.wheel(200, 200, -2);
    play.wait(500);
    expect([list.value, strip.value]).toEqual(places);
  }
});

test('code sets the value within the range, also by a tween, and a new range keeps it', () => {
  const bar = new VScrollBar();
  view(bar);
  const values: number[] = [];
  bar.on(EventType.CHANGE, null, () => values.push(bar.value));
  bar.setRange(0, 500);
  bar.value = 900;
  bar.setRange(0, 300);
  bar.setRange(0, Number.MAX_VALUE);
  bar.setRange(0, -20); // content shorter than its view
  // 900 is cut to 500, then to 300; the huge range changes nothing, and -20 becomes an end of 0.
  expect([values, bar.value, bar.max]).toEqual([[500, 300, 0], 0, 0]);

  bar.setRange(0, 5000);
  play.drag(200, 350, 200, 100, 100);
  // This frame lets the motion notice that the finger has left. While a finger holds the content,
  // `stopScroll` doesn't end the drag.
  play.frame();
  bar.stopScroll();
  Tween.to(bar, { value: 1000 }, 200);
  play.wait(1000);
  expect(bar.value).toBe(1000);
});

test('the thumb shows the place and can be dragged, also after all listeners of the bar were dropped', () => {
  const bar = play.stage.addChild(new VScrollBar());
  bar.pos(500, 0).size(20, 400);
  // Setting the grid creates the thumb, which is why the bar has a child without any skin.
  bar.sizeGrid = '4,0,4,0';
  bar.mouseEnabled = true;
  bar.offAll();
  view(bar);
  bar.setRange(0, 1600);
  bar.thumbPercent = 0.2;
  const thumb = bar.getChildAt(0)!;
  bar.value = 800;
  expect([thumb.y, thumb.height]).toEqual([160, 80]);
  play.drag(510, 200, 510, 240);
  play.wait(500);
  // The thumb has 400 - 80 = 320 pixels of way for a range of 1600, so each pixel counts for 5,
  // and 40 add 200 to 800.
  expect(bar.value).toBe(1000);
  bar.max = 0; // everything can be seen
  expect(thumb.visible).toBe(false);
});
