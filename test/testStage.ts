import { Clock } from '#engine/core/Clock';
import { faults } from '#engine/core/faults';
import { type LiveCounts, live } from '#engine/core/live';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { createStage, type Stage } from '#engine/display/Stage';
import { engine } from '#engine/Engine';
import { liveResources } from '#engine/resource/Resource';

/** Noon on a Wednesday: whatever the hour is, all tests meet the same day. */
export const usualMoment = Date.UTC(2026, 5, 10, 12);

const frameMs = 1000 / 60;
/** What hasn't happened by then never will. */
const longestWaitMs = 120_000;

/** A stage without a screen, whose time stands still until the test moves it. */
export interface TestStage {
  readonly stage: Stage;
  /** Runs one frame, by default a sixtieth of a second later. */
  frame(ms?: number): void;
  /** Lets time pass, frame by frame. */
  wait(ms: number): void;
  /** Lets it pass until something has happened. */
  waitUntil(hasHappened: () => boolean): void;
  /** Presses and releases on the middle of a node, as a player would: what lies above it gets the tap. */
  tap(node: Sprite): void;
  tapAt(x: number, y: number): void;
  /** Drags from one point of the stage to another, in steps of a frame. */
  drag(fromX: number, fromY: number, toX: number, toY: number, ms?: number): void;
  /** What exists beyond what existed when the stage was made. */
  leftBehind(): Partial<LiveCounts>;
}

export function startStage(width = 720, height = 1280, start = usualMoment): TestStage {
  // What the test before has loaded: this one may have other pictures under the same names.
  for (const resource of liveResources) resource.destroy();
  let now = start;
  engine.reset(new Clock(() => Math.floor(now)));
  const stage = createStage(width, height);
  const atStart = { ...live };
  faults.report = (error) => {
    throw error;
  };

  const frame = (ms = frameMs) => {
    now += ms;
    stage.step();
  };
  const wait = (ms: number) => {
    const end = now + ms;
    while (now < end) frame(Math.min(frameMs, end - now));
  };
  const waitUntil = (hasHappened: () => boolean) => {
    const end = now + longestWaitMs;
    while (!hasHappened()) {
      if (now >= end) throw new Error(`It never happens: ${hasHappened}`);
      wait(20);
    }
  };
  const tapAt = (x: number, y: number) => {
    engine.pointer.down(x, y, 0, true);
    engine.pointer.up(x, y);
  };

  return {
    stage,
    frame,
    wait,
    waitUntil,
    tapAt,
    tap(node) {
      const middle = middleOf(node);
      tapAt(middle.x, middle.y);
    },
    drag(fromX, fromY, toX, toY, ms = 200) {
      const steps = Math.max(1, Math.round(ms / frameMs));
      engine.pointer.down(fromX, fromY, 0, true);
      for (let step = 1; step <= steps; step++) {
        frame();
        engine.pointer.move(fromX + ((toX - fromX) * step) / steps, fromY + ((toY - fromY) * step) / steps);
      }
      engine.pointer.up(toX, toY);
    },
    leftBehind() {
      const left: Partial<LiveCounts> = {};
      for (const name of Object.keys(live) as (keyof LiveCounts)[]) {
        if (live[name] !== atStart[name]) left[name] = live[name] - atStart[name];
      }
      return left;
    },
  };
}
