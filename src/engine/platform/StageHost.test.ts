/*
 * Checks the frame loop, the stage's place in the window, touches, focus and the reading of user
 * agents without a browser. Time moves only when a test raises `now`, and screen frames come only
 * when it calls the callback that the loop handed over. Each test starts with a reset engine and a
 * new stage, but `host` is shared: a test that puts in its own adapter has to put a fresh one
 * back.
 */
import { beforeEach, expect, test } from 'vitest';
import { Clock } from '../core/Clock.ts';
import { EventType } from '../core/EventType.ts';
import type { StageEvent } from '../core/StageEvent.ts';
import { Sprite } from '../display/Sprite.ts';
import { createStage, type Stage } from '../display/Stage.ts';
import { engine } from '../Engine.ts';
import { sounds } from '../sound/sounds.ts';
import { TextInput } from '../ui/TextInput.ts';
import { FrameLoop } from './FrameLoop.ts';
import { HeadlessAdapter } from './HeadlessAdapter.ts';
import { host } from './host.ts';
import { type Area, StageHost } from './StageHost.ts';
import { factsOf } from './userAgent.ts';

let now: number;
let stage: Stage;

beforeEach(() => {
  now = 1_000_000;
  // `now` keeps fractions while the clock gives whole milliseconds, so frames at 60 Hz seem 16 or
  // 17 ms apart. The loop's tolerance has to absorb that.
  engine.reset(new Clock(() => Math.floor(now)));
  stage = createStage(720, 1280);
});

/** Frames within a second on a screen of the given rate. */
function framesPerSecond(screenRate: number): number {
  let frames = 0;
  let draw = () => {};
  // Counts the steps in place of running them.
  stage.step = () => frames++;
  const loop = new FrameLoop(
    stage,
    (callback) => {
      // The loop asks for its next frame at the start of each one, so `draw` is replaced every
      // time and a call to it stands for one screen frame.
      draw = callback;
    },
    () => {},
  );
  // Called directly, not through `start`, so no interval for hidden pages is left running.
  loop.onScreenFrame();
  // The first frame is always due and sets the beat; it isn't part of the second that is measured.
  frames = 0;
  for (let i = 1; i <= screenRate; i++) {
    now += 1000 / screenRate;
    draw();
  }
  return frames;
}

test.each([
  ['fast', 60, 60],
  ['fast', 59.94, 60],
  ['fast', 120, 60],
  ['fast', 144, 60],
  ['fast', 30, 30],
  ['mouse', 60, 30],
  ['mouse', 144, 30],
] as const)('in the %s mode a screen of %d Hz shows %d frames', (mode, screenRate, expected) => {
  stage.frameRate = mode;
  // At 144 Hz with 60 wanted, the frame at 13 ms is too early for the beat at 16.7 and the one at
  // 20 is taken. The next beat stays at 33.3 instead of moving to 36.7, which keeps the average at
  // 60. One frame more or less may fall on the edge of the second.
  expect(Math.abs(framesPerSecond(screenRate) - expected)).toBeLessThanOrEqual(1);
});

test('in the mouse mode all frames are shown while the player uses the pointer, the wheel as well', () => {
  stage.frameRate = 'mouse';
  engine.pointer.wheel(100, 100, 1);
  expect(framesPerSecond(60)).toBeGreaterThanOrEqual(59);
  // With the second just measured, the wheel was last turned 2.5 seconds ago, and the slow rate is
  // back.
  now += 1500;
  expect(framesPerSecond(60)).toBeLessThanOrEqual(31);
});

test('all frames are shown without a touch as long as a screen is there that moves by itself', () => {
  stage.frameRate = 'mouse';
  const reveal = stage.addChild(new Sprite());
  const fight = stage.addChild(new Sprite());
  for (const screen of [reveal, fight]) stage.moving.add(screen);
  reveal.destroy();
  // The destroyed sprite must not matter: `fight` alone keeps the rate up.
  expect(framesPerSecond(60)).toBeGreaterThanOrEqual(59);
  // Hidden but not taken out of `stage.moving` here: a sprite that can't be seen doesn't count.
  fight.visible = false;
  expect(framesPerSecond(60)).toBeLessThanOrEqual(31);
});

test('a phone that is turned while its keyboard is open shows the stage anew; the keyboard alone changes nothing', () => {
  const adapter = new HeadlessAdapter();
  adapter.facts.isPC = false;
  host.use(adapter);
  const stageHost = new StageHost(stage, { resolution: 1, render() {} }, () => {});
  const input = stage.addChild(new TextInput());
  let resized = 0;
  stage.on(EventType.RESIZE, null, () => resized++);
  input.focus();
  // Same width, less height and an input with the focus: that is taken for the keyboard.
  adapter.screen = { width: 720, height: 700, pixelRatio: 1 };
  stageHost.windowResized();
  expect(resized).toBe(0);
  // The width changes as well, so this is a turn, although the input still has the focus.
  adapter.screen = { width: 1280, height: 300, pixelRatio: 1 };
  stageHost.windowResized();
  expect(resized).toBe(1);
  input.destroy();
  host.use(new HeadlessAdapter());
});

test('a keyboard that takes room from the window doesn’t hide what is typed', () => {
  const adapter = new HeadlessAdapter();
  adapter.facts.isPC = false;
  adapter.screen = { width: 360, height: 640, pixelRatio: 2 };
  host.use(adapter);
  let top = 0;
  let frame = () => {};
  const stageHost = new StageHost(stage, { resolution: 1, render() {} }, (area) => {
    top = area.top;
  });
  const loop = stageHost.start((callback) => {
    frame = callback;
  });
  const look = () => {
    // At the full rate a beat lasts 16.7 ms, so a frame after 20 ms isn't skipped as too early.
    now += 20;
    frame();
    return top;
  };
  const resize = (height: number) => {
    adapter.screen = { ...adapter.screen, height };
    stageHost.windowResized();
    return look();
  };
  const [high, low, tall] = [
    { y: 100, height: 50 },
    { y: 1000, height: 50 },
    { y: 200, height: 1000 },
  ].map((place) => Object.assign(stage.addChild(new TextInput()), place));
  const lifted = [high, low, tall].map((input) => {
    input.focus();
    return resize(400);
  });
  // The stage is shown at half size, in a window now 400 high. The first input ends at 75 and
  // needs no lift. The second ends at 525 and is lifted by 125. The third reaches from 100 to 600,
  // more than the window holds, so the lift stops at 100, where its top meets the window's.
  expect(lifted).toEqual([0, 400 - 1050 / 2, -100]);
  // A button that was tapped stays under the finger until the keyboard has gone.
  tall.blur();
  expect([look(), resize(640)]).toEqual([-100, 0]);
  loop.stop();
  for (const input of [high, low, tall]) input.destroy();
  host.use(new HeadlessAdapter());
});

test('the stage stands in the middle of any window, and fingers find it there', () => {
  const adapter = new HeadlessAdapter();
  adapter.screen = { width: 1920, height: 640, pixelRatio: 2 };
  host.use(adapter);
  let area: Area | undefined;
  let frame = () => {};
  const renderer = { resolution: 0, render() {} };
  const stageHost = new StageHost(stage, renderer, (place) => {
    area = place;
  });
  const loop = stageHost.start((callback) => {
    frame = callback;
  });
  // The height decides the scale: 640 / 1280 = 0.5. The stage is then 360 wide, which leaves (1920
  // - 360) / 2 = 780 on the left, and two device pixels per page pixel make the resolution 0.5 * 2
  // = 1.
  expect([area, renderer.resolution]).toEqual([{ left: 780, top: 0, width: 360, height: 640 }, 1]);

  const touches: (number[] | string)[] = [];
  const note = ({ type, touchId, stageX, stageY }: StageEvent) =>
    touches.push(`${type} ${touchId} ${stageX},${stageY}`);
  for (const type of [EventType.MOUSE_DOWN, EventType.MOUSE_UP, EventType.MOUSE_OUT]) stage.on(type, null, note);
  stageHost.pointerDown(71, 780, 0);
  stageHost.pointerDown(72, 1140, 640);
  stageHost.pointerUp(71, 960, 320);
  stageHost.pointerLeft(71);
  stageHost.pointerDown(73, 780, 0);
  stageHost.pointerLeft(72);
  // The window's 960 becomes (960 - 780) / 0.5 = 360 on the stage. Touches get the lowest free
  // number: 71 is 0 and 72 is 1, and once 71 has left, 73 is 0 again. The last entry has the place
  // of the latest touch, not the one where 72 went down.
  expect(touches).toEqual([
    'mousedown 0 0,0',
    'mousedown 1 720,1280',
    'mouseup 0 360,640',
    'mouseout 0 360,640',
    'mousedown 0 0,0',
    'mouseout 1 0,0',
  ]);

  // No window event follows: the next frame has to notice the new size by itself.
  stage.size(1280, 1280);
  now += 20;
  frame();
  expect(area).toEqual({ left: 640, top: 0, width: 640, height: 640 });
  loop.stop();
  host.use(new HeadlessAdapter());
});

test('losing sight of the page silences it, and each change is told once', () => {
  const stageHost = new StageHost(stage, { resolution: 1, render() {} }, () => {});
  const told: string[] = [];
  for (const type of [EventType.FOCUS, EventType.BLUR, EventType.FOCUS_CHANGE, EventType.VISIBILITY_CHANGE]) {
    stage.on(type, null, () => told.push(type));
  }
  // The stage counts as focused from the start, so this tells nothing.
  stageHost.focusChanged(true);
  stageHost.focusChanged(false);
  stageHost.visibilityChanged(false);
  stageHost.visibilityChanged(false);
  expect(told).toEqual(['blur', 'focuschange', 'visibilitychange']);
  // A sound asked for while the page is hidden comes back already stopped.
  expect(sounds.playSound('hit.mp3').isStopped).toBe(true);
  // `sounds` is shared, so the silence is ended for the tests that follow.
  stageHost.visibilityChanged(true);
});

test('whoever taps on the stage looks at it, even if the browser says nothing of it', () => {
  const stageHost = new StageHost(stage, { resolution: 1, render() {} }, () => {});
  stageHost.focusChanged(false);
  stageHost.pointerDown(1, 0, 0);
  expect(stage.isFocused).toBe(true);
});

// An iPad may call itself a Macintosh; only the touch points tell them apart, as the second and
// third rows show.
test.each([
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64) Chrome/120.0 Safari/537.36', 0, 'isPC'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) Safari/605.1.15', 5, 'isIOS isIPad'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) Safari/605.1.15', 0, 'isPC'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 16_2 like Mac OS X) MicroMessenger/8.0', 5, 'isIOS'],
  ['Mozilla/5.0 (Linux; U; Android 13; zh-cn) MQQBrowser/13.1 Mobile Safari/537.36', 5, 'isAndroid isQQBrowser'],
  ['Mozilla/5.0 (Windows NT 10.0; Trident/7.0; rv:11.0) like Gecko', 0, 'isPC isIE'],
])('%s with %d touch points is %s', (userAgent, touchPoints, flags) => {
  const facts = factsOf(userAgent, touchPoints);
  // Joins every flag that is true, so one too many fails as well as one missing.
  expect(
    Object.entries(facts)
      .flatMap(([name, value]) => (value === true ? name : []))
      .join(' '),
  ).toBe(flags);
});
