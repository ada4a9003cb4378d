/*
 * Puts pictures on a test stage whose loader gets its files from a table of fake content, and
 * reads back size, events and drawing commands. Files come in only while `arrive` is awaited, so
 * what stands before it shows the state without a picture and what follows shows the answer. The
 * tests that end with `leftBehind` check that listeners, requests and picture references are gone
 * again. The last test nests rows, to show that a size that comes late moves what stands after it
 * on both levels.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventType } from '#engine/core/EventType';
import type { SliceCommand, TextureCommand } from '#engine/display/Graphics';
import { loader } from '#engine/io/Loader';
import { arrive, type FakeContent, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { HBox } from './HBox.ts';
import { Image } from './Image.ts';

let play: TestStage;
let content: FakeContent;

beforeEach(() => {
  play = startStage();
  content = serveContent({ 'a.png': picture(40, 20), 'b.png': picture(10, 30) });
});

// The loader outlives a single test, so a file left in it would be known at once in the next one.
// The table is read at the end, and thus includes files that a test added, such as `late.png`.
afterEach(() => {
  for (const url of Object.keys(content.files)) loader.clearRes(url);
});

const drawn = (image: Image) => image.graphics.commands as (TextureCommand | SliceCommand)[];

test('the newest skin is shown, and a listener put on after the skin hears of it', async () => {
  const image = new Image('a.png');
  const loaded: string[] = [];
  image.skin = 'b.png';
  image.on(EventType.LOADED, null, () => loaded.push(`${image.skin} ${image.width}x${image.height}`));
  await arrive(play);
  // One event, for the newest skin: the answer for `a.png`, which was replaced before it came, is
  // not told.
  expect(loaded).toEqual(['b.png 10x30']);

  image.skin = 'a.png';
  image.skin = 'b.png'; // known by now: its size is there at once, the event comes with the frame
  expect([image.width, loaded.length]).toEqual([10, 1]);
  play.frame();
  expect(loaded).toHaveLength(2);
  image.skin = 'b.png'; // the same again: who listens now still waits for it
  play.frame();
  expect(loaded).toHaveLength(3);

  image.destroy();
  expect(play.leftBehind()).toEqual({});
});

test('a missing picture shows nothing, and neither does one that comes after the image has ended', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const missing = new Image('nowhere.png');
  const ended = new Image('a.png');
  const told: string[] = [];
  for (const type of [EventType.LOADED, EventType.ERROR]) missing.on(type, null, () => told.push(type));
  ended.destroy();
  await arrive(play);
  expect(told).toEqual([EventType.ERROR]);
  expect([missing.width, drawn(missing).length]).toEqual([0, 0]);
  missing.destroy();
  missing.skin = 'a.png'; // known by now, and asked for by an answer that comes too late
  expect(play.leftBehind()).toEqual({});
});

test('a picture that could not be had comes when it is asked for once more', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const box = play.stage.addChild(new HBox());
  const image = box.addChild(new Image('late.png'));
  await arrive(play);
  // The file gets its content after the first request has failed, so a second request must really
  // be made. The picture sits inside a row, so the search that starts at the stage has to go down
  // to it.
  content.files['late.png'] = picture(8, 6);
  Image.fetchMissing(play.stage);
  await arrive(play);
  expect(image.width).toBe(8);
  box.destroy();
});

test('a given size stretches the picture, and its grid keeps the margins', async () => {
  const image = new Image('a.png');
  await arrive(play);
  image.width = 100;
  expect(drawn(image)).toMatchObject([{ kind: 'texture', width: 100, height: 20 }]);
  // The numbers are top, right, bottom and left, and the last one turns tiling on. With a grid the
  // command changes from a texture to a slice.
  image.sizeGrid = '1,2,3,4,1';
  image.height = 50;
  const grid = { top: 1, right: 2, bottom: 3, left: 4, tile: true };
  expect(drawn(image)).toMatchObject([{ kind: 'slice', grid, width: 100, height: 50 }]);

  const other = new Image();
  other.texture = image.texture;
  image.destroy();
  // Both images held the same texture, so the end of the first must leave the reference of the
  // second.
  expect(play.leftBehind().pictureReferences).toBe(1);
  other.texture = null;
  expect(play.leftBehind().pictureReferences).toBeUndefined();
  other.destroy();
});

test('a picture of another height keeps its proportions until it is given a width, too', async () => {
  const image = new Image('a.png');
  image.height = 10;
  await arrive(play);
  // The picture is 40 by 20, so a height of 10 gives 40 × 10 / 20 = 20 as its width.
  expect(drawn(image)).toMatchObject([{ width: 20, height: 10 }]);
  image.width = 50;
  expect(drawn(image)).toMatchObject([{ width: 50, height: 10 }]);
  image.destroy();
});

test('a row closes up and grows with its visible children, also when their pictures come late', async () => {
  const outer = new HBox();
  const row = new HBox();
  const [first, second, last] = [new Image('a.png'), new Image('b.png'), new Image()];
  last.size(5, 5);
  row.gap = 10;
  row.align = 'center';
  row.addChildren(first, second);
  outer.addChildren(row, last);
  expect(last.x).toBe(10); // between two pictures without a size yet
  await arrive(play);
  // 40 + 10 puts the second at 50. The row is 30 thick, so the first, 20 high, is moved down by
  // (30 − 20) / 2 = 5. The row is then 60 wide, which is where `last` begins.
  expect([second.x, second.y, first.y, last.x]).toEqual([50, 0, 5, 60]);
  first.visible = false;
  expect([second.x, last.x]).toEqual([0, 10]);
  second.anchor(0.5);
  // The anchor moves the corner of the 10 by 30 picture by half its size, and the row moves it
  // back: its corner is at 0, 0 again, its own position at 5, 15.
  expect([second.x, second.y]).toEqual([5, 15]);
  second.destroy();
  expect(last.x).toBe(0);
  outer.destroy();
  expect(play.leftBehind()).toEqual({});
});
