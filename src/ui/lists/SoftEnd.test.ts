/*
 * Checks where veils lie over the cut ends of scrolled content, for a panel and for a list alike.
 * Each test builds a window 200 high on 640 of content, moves its scroll bar, and collects the
 * visible veils from the whole stage. The stage is shared, so each test empties it first.
 */
import { expect, test } from 'vitest';
import type { Sprite } from '#engine/display/Sprite';
import { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import { VScrollBar } from '#engine/ui/ScrollBar';
import { servePictures } from '#test/fakes/fakeContent';
import { startStage } from '#test/testStage';
import { SoftPanel } from './SoftPanel.ts';
import { UIList } from './UIList.ts';

const side = 200;
const rowHeight = 80;

class Row extends Box {
  constructor() {
    super();
    this.size(side, rowHeight);
  }

  UpdateItem(): void {}
}

function texts(): VScrollBar {
  const panel = sheet().addChild(new SoftPanel());
  panel.size(side, side);
  panel.addChild(new Box()).size(side, 8 * rowHeight);
  return panel.vScrollBar;
}

function rows(): VScrollBar {
  const box = sheet().addChild(new Box());
  // The bar has to be in the box before the list takes it over: only a list that finds one there
  // counts as meant to scroll, and others get no veils.
  const bar = box.addChild(new VScrollBar());
  box.size(side, side);
  UIList.SetUIList(null, box, Row).array = [1, 2, 3, 4, 5, 6, 7, 8];
  return bar;
}

servePictures();
const play = startStage();

const sheet = () => play.stage.addChild(new Image('common/sub_bg.png')).size(side, side);

/** Where what is cut off fades: the places of all veils, and which way these are turned. */
const soft = (node: Sprite): number[][] =>
  node.visible ? [...(isVeil(node) ? [[node.y, node.scaleY]] : []), ...node.children.flatMap(soft)] : [];
const isVeil = (node: Sprite) => node instanceof Image && /^common\/(sheet|page)_end\.png$/.test(node.skin);

test.each([
  ['texts', texts],
  ['rows', rows],
])('%s fade where their window cuts them off', (_, fill) => {
  play.stage.destroyChildren();
  const bar = fill();
  const upper = [32, -1];
  const lower = [side - 32, 1];
  // With rows edge to edge, the window at 0 cuts only the third row, at 160 to 240. At 100 it cuts
  // the second and the fourth, and at 440 the content ends with the window, so only the upper end
  // fades.
  for (const [place, wanted] of [
    [0, [lower]],
    [100, [upper, lower]],
    [8 * rowHeight - side, [upper]],
  ] as const) {
    play.frame();
    bar.value = place;
    play.frame();
    expect(soft(play.stage)).toEqual(wanted);
  }
});

test('rows that go on below the picture at the top of a page have no veil there', () => {
  play.stage.destroyChildren();
  const page = play.stage.addChild(new Box());
  page.addChild(new Image('dialogBg/bg1.jpg')).name = 'bgimg';
  // It reaches beyond the middle of the rows, whose ground is the page all the same.
  page.addChild(new Image('res/ui/hero/head.png')).size(side, side * 0.6);
  const panel = page.addChild(new SoftPanel());
  panel.size(side, side);
  panel.addChild(new Box()).size(side, 8 * rowHeight);
  play.frame();
  // At 100 both ends are cut. The picture reaches down to 120, so it lies behind the upper edge
  // but not behind the lower veil at 168.
  panel.vScrollBar.value = 100;
  play.frame();
  expect(soft(play.stage)).toEqual([[side - 32, 1]]);
});
