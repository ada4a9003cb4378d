/*
 * Plays a skeleton of one box on one bone on a test stage and reads the box's place from the drawn
 * mesh. Each test starts with a fresh stage and a loaded template. Covered are the events and the
 * end of a run, fades between animations, frames shared by figures, and loads that fail.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventType } from '#engine/core/EventType';
import type { MeshCommand } from '#engine/display/Graphics';
import { arrive, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { type Armature, ArmatureMode } from './Armature.ts';
import type { SkeletonEvent } from './SkeletonData.ts';
import type { SkeletonDocument } from './SkeletonDocument.ts';
import { SkeletonTemplate } from './SkeletonTemplate.ts';

/**
 * Strike moves the box from 0 to 60 within one second, so its place tells the time that has been
 * played; stand keeps it at 100.
 */
const box: SkeletonDocument = {
  bones: [{ name: 'root' }],
  slots: [{ name: 'box', bone: 'root', attachment: 'box' }],
  skins: { default: { box: { box: { width: 10, height: 10 } } } },
  animations: {
    stand: { bones: { root: { translate: [{ x: 100 }, { time: 1, x: 100 }] } } },
    strike: {
      bones: { root: { translate: [{}, { time: 1, x: 60 }] } },
      events: [
        { time: 0, name: 'swing' },
        { time: 0.5, name: 'hit' },
        { time: 1, name: 'rest' },
      ],
    },
  },
};
/**
 * One region that covers the whole picture, under the name of the box's attachment.
 */
const atlas = '\nbox.png\nsize: 10,10\nbox\n  xy: 0, 0\n  size: 10, 10\n';

let play: TestStage;
let template: SkeletonTemplate;

beforeEach(async () => {
  play = startStage();
  serveContent({ 'sk/box.json': box, 'sk/box.atlas': atlas, 'sk/box.png': picture(10, 10) });
  template = new SkeletonTemplate();
  // Only the document is named here; the atlas and the picture are served beside it under the same
  // base name.
  template.load('sk/box.json');
  await arrive(play);
});

afterEach(() => {
  template.destroy();
});

function show(mode?: number): { figure: Armature; log: string[]; left(): number } {
  const figure = template.buildArmature(mode);
  const log: string[] = [];
  figure.on(EventType.STOPPED, null, () => log.push('stopped'));
  figure.on(EventType.LABEL, null, ({ name }: SkeletonEvent) => log.push(name));
  play.stage.addChild(figure);
  /** Where the box's middle is. */
  const left = () => Math.round((figure.graphics.commands[0] as MeshCommand).vertices[0]) + 5;
  return { figure, log, left };
}

test.each([ArmatureMode.SharedFrames, ArmatureMode.OwnPose])(
  '"stopped" comes at the natural end only, and the last picture stays (mode %i)',
  (mode) => {
    const { figure, log, left } = show(mode);
    figure.play('strike', false);
    play.wait(600);
    // After 600 of 1000 ms the box is at 60 * 0.6 = 36, and the event at 500 ms has passed.
    expect([log, left()]).toEqual([['swing', 'hit'], 36]);
    figure.play('strike', false, false); // not forced: it goes on
    play.wait(600);
    expect([log, left()]).toEqual([['swing', 'hit', 'rest', 'stopped'], 60]);

    log.length = 0;
    figure.play('strike', false);
    play.wait(300);
    // Forced by default, so strike starts over: "swing" comes again, and "hit" at 500 ms isn't
    // reached in either run of 300 ms.
    figure.play('strike', false);
    play.wait(300);
    figure.stop();
    figure.play('nonsense'); // the first one
    play.wait(3000);
    // An unknown name plays stand, which has no events. Neither stop nor the change of animation
    // has logged "stopped".
    expect([log, left()]).toEqual([['swing', 'swing'], 100]);
    figure.destroy();
    expect(log).toHaveLength(2);
    expect(play.leftBehind()).toEqual({});
  },
);

test('a new animation takes over from the pose that is shown, also from one that is taking over itself', () => {
  const { figure, left } = show();
  figure.fadeMs = 200;
  figure.play('stand');
  // Shows stand once, so that there is a pose to fade from.
  play.frame();
  figure.play('strike');
  expect(left()).toBe(100);
  play.wait(100);
  // Halfway through the fade strike itself is at 6, so the box is midway between 100 and 6, at 53.
  expect(left()).toBe(100 - (100 - 6) / 2);
  figure.play('stand');
  play.wait(100);
  // The second fade starts at the mixed 53, not at strike's own place: half of the way to 100
  // gives 76.5, rounded to 77.
  expect(left()).toBe(Math.round(53 + 47 / 2));
  play.wait(200);
  expect(left()).toBe(100);
  figure.destroy();
});

test('figures share their frames, and a hidden one comes back with the right picture', () => {
  const [one, other] = [show(), show()];
  for (const { figure } of [one, other]) figure.play('strike', false);
  play.frame();
  other.figure.visible = false;
  play.wait(500);
  // The hidden figure's picture isn't redrawn and keeps its old place while the visible one moves
  // on.
  expect([one.left(), other.left()]).toEqual([30, 0]);
  play.wait(1000);
  other.figure.visible = true;
  play.frame();
  // Strike ended while the figure was hidden, so it comes back at the end, not where it vanished.
  expect(other.left()).toBe(60);
  const vertices = [one, other].map(({ figure }) => (figure.graphics.commands[0] as MeshCommand).vertices);
  // The very same array, not just equal numbers: this is what shows that the frame is shared.
  expect(vertices[0]).toBe(vertices[1]);
  // Each figure holds one reference to the template and gives it back when destroyed.
  expect(template.referenceCount).toBe(2);
  one.figure.destroy();
  other.figure.destroy();
  expect(template.referenceCount).toBe(0);
});

test.each([
  ['the file is missing', 'sk/gone.sk', /gone.sk/],
  ['the file holds something else', 'sk/box.sk', /Skeleton sk\/box.sk: can't be read/],
  ['a document has no bones', 'sk/empty.json', /Skeleton sk\/empty.json: can't be read: .*no bones/],
])('the error is named and raised when %s', async (_, url, reason) => {
  // The first file is deliberately not served. The empty document gets a valid atlas, so that the
  // missing bones are what fails.
  serveContent({ 'sk/box.sk': 'text', 'sk/empty.json': {}, 'sk/empty.atlas': atlas });
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const broken = new SkeletonTemplate();
  const heard: string[] = [];
  for (const type of [EventType.COMPLETE, EventType.ERROR]) broken.on(type, null, () => heard.push(type));
  broken.load(url);
  await arrive(play);
  // Exactly one event and one warning, and no COMPLETE beside the error.
  expect(heard).toEqual([EventType.ERROR]);
  expect(warn.mock.calls.flat()).toEqual([expect.stringMatching(reason)]);
  broken.destroy();
});
