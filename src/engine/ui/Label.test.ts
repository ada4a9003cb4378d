/*
 * Checks how a label's size, place and letters follow from one another, with no frame in between.
 * The measuring table gives these letters a width equal to their font size, so the expected
 * numbers can be worked out by hand: ten letters of 20 need 200. The first tests set sizes and
 * parents directly, the later ones let code place the label or change the font. The last test
 * alters the shared measurer and the shared list of changed nodes, and has to put both back.
 */
import { expect, test } from 'vitest';
import { changedNodes } from '#engine/display/changes';
import { measureByTable, textMeasurer } from '#engine/text/measure';
import { Component } from './Component.ts';
import { Label } from './Label.ts';

test('a label is as large as its text, and what depends on its size follows at once', () => {
  const parent = new Component();
  parent.size(300, 100);
  const label = parent.addChild(new Label('战力'));
  label.fontSize = 20;
  label.right = 10;
  // Two letters of 20 are 40 wide, so a distance of 10 from the right of 300 puts x at 250.
  expect([label.width, label.height, label.x]).toEqual([40, 24, 250]);
  label.text = '战力：一二三';
  expect(label.x).toBe(170);
  label.padding = '1, 0, 0, 30';
  expect([label.width, label.textWidth, label.textX, label.x]).toEqual([150, 120, 30, 140]);
  label.right = null;

  label.size(200, 50);
  label.padding = [0, 0, 0, 0];
  label.align = 'center';
  label.valign = 'middle';
  // The text is 120 by 24 in a room of 200 by 50: (200 − 120) / 2 = 40 and (50 − 24) / 2 = 13.
  expect([label.drawnText.runs[0].x, label.textY, label.width]).toEqual([40, 13, 200]);
  parent.destroy();
});

const sizeOf = (label: Label) => label.drawnText.runs[0].style.size;

test('text that is too large gets smaller letters, unless it is to be cut or seen as it is', () => {
  const label = new Label('国国国国国国国国国国');
  label.size(160, 30);
  label.fontSize = 20;
  expect([label.textWidth, sizeOf(label)]).toEqual([160, 16]);
  label.overflow = 'visible';
  expect([label.textWidth, label.scrollRect]).toEqual([200, null]);
  label.overflow = 'hidden';
  label.width = 100;
  expect([label.textWidth, label.scrollRect?.width]).toEqual([200, 100]);
  label.destroy();

  // A title may stand before a name, within the room for both.
  const name = new Label('国国国国国国国国国国');
  name.fontSize = 20;
  name.maxWidth = 200;
  name.padding = [0, 0, 0, 40];
  expect([name.width, name.textWidth]).toEqual([200, 160]);
  name.destroy();
});

test('a label without a width keeps within its parent, wherever it stands there', () => {
  const cell = new Component();
  cell.size(200, 100);
  const label = cell.addChild(new Label('国国国国国国国国国国'));
  label.fontSize = 20;
  expect([label.width, sizeOf(label)]).toEqual([200, 20]);
  label.x = 40;
  expect([label.width, sizeOf(label)]).toEqual([160, 16]);
  label.centerX = 0;
  expect([label.width, label.x]).toEqual([200, 0]);
  // Letters of 16 at the least: 6 in a line.
  cell.width = 100;
  // Ten letters of 16 would need 160, so they break into two lines. The wider one is 6 × 16 = 96,
  // which leaves (100 − 96) / 2 = 2 on its left.
  expect([label.width, label.x, label.height, sizeOf(label)]).toEqual([96, 2, 38, 16]);
  cell.width = 400;
  expect([label.width, label.x, sizeOf(label)]).toEqual([200, 100, 20]);
  label.maxWidth = 180;
  expect([label.width, label.x, sizeOf(label)]).toEqual([180, 110, 18]);
  cell.destroy();
});

test('a label that code puts in the middle or at the end by its width has the whole width for the next text', () => {
  const cell = new Component();
  cell.size(120, 100);
  const label = cell.addChild(new Label());
  label.fontSize = 20;
  for (const share of [0.5, 1]) {
    const places = ['国', '国国国国国', '国'].map((text) => {
      // From x = 50, where the first text ends up for a share of 0.5, there would be room for 70.
      // The five letters still get their 100, because the label remembers that it was placed by
      // its width.
      label.text = text;
      label.x = (cell.width - label.width) * share;
      return [label.width, label.x];
    });
    expect(places).toEqual([20, 100, 20].map((width) => [width, (120 - width) * share]));
  }
  cell.destroy();
});

test('when a font comes, labels are measured and drawn anew, also those whose size was asked for before', () => {
  const labels = [new Label('战力'), new Label('战力')] as const;
  for (const label of labels) label.$drawn = { destroy() {} };
  expect(labels.map((label) => label.width)).toEqual([44, 44]);
  changedNodes.length = 0;
  textMeasurer.use((letter, style) => measureByTable(letter, style) / 2);
  // Asking now makes this label lay itself out with the new measure before `refreshFont`. It must
  // be listed as changed all the same, or its old drawing would stay.
  expect(labels[1].width).toBe(22);
  for (const label of labels) label.refreshFont();
  expect([labels[0].width, new Set(changedNodes)]).toEqual([22, new Set(labels)]);
  textMeasurer.use(measureByTable);
  for (const label of labels) label.destroy();
  changedNodes.length = 0;
});
