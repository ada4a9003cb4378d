/*
 * Lays out small scenes and checks the `maxWidth` and `maxHeight` that `giveRooms` writes into the
 * props of their texts. It changes the nodes in place and keeps limits that are already there, so
 * each case needs a fresh label.
 */
import { expect, test } from 'vitest';
import { Box, Image, Label, RichText, VBox, View } from '#scene/markup';
import { Panel } from '../../src/com/ui/res/kit.tsx';
import { giveRooms } from './textRooms.ts';

const size = { width: 400, height: 200 };
const panel = { skin: 'panel.png', sizeGrid: '10,10,10,10' };
/**
 * The text comes last because only panels placed before it count as its ground.
 */
const roomOf = (text: ReturnType<typeof Label>, ...others: ReturnType<typeof Box>[]) => {
  giveRooms(View({ ...size, children: [...others, text] }), new Map());
  return [text.props?.maxWidth, text.props?.maxHeight];
};
/**
 * With neither text nor width it is laid out as four letters of 20: 80 wide and 24 high.
 */
const label = (place: Parameters<typeof Label>[0]) => Label({ name: 'text', fontSize: 20, ...place });

test('texts have the room that their scene leaves them', () => {
  const button = Box({ name: 'button', left: 300, top: 10, width: 80, height: 40 });
  const below = Label({ name: 'price', fontSize: 20, left: 20, top: 80 });
  expect(roomOf(label({ left: 20, top: 10 }))).toEqual([380, 190]);
  // Up to the button 300 - 4 - 20 = 276, down to the price 80 - 4 - 10 = 66.
  expect(roomOf(label({ left: 20, top: 10 }), button, below)).toEqual([276, 66]);
  // It grows leftwards from 290, and only at that full width does it stand above the price.
  expect(roomOf(label({ right: 110, top: 10 }), button, below)).toEqual([290, 66]);
  expect(roomOf(label({ centerX: 0, top: 60 }), button)).toEqual([400, 140]);
  // It grows upwards from 180 and stops 4 below the price, which ends at 104: 180 - 108 = 72.
  expect(roomOf(label({ left: 20, bottom: 20 }), below)).toEqual([380, 72]);
  // On a panel it ends where the panel does.
  expect(roomOf(label({ left: 20, top: 10 }), Image({ ...panel, width: 200, height: 100 }))).toEqual([180, 86]);
});

test('some texts need no room, or say themselves what they have', () => {
  const inLine = label({});
  giveRooms(View({ ...size, children: VBox({ children: inLine }) }), new Map());
  expect(inLine.props).not.toHaveProperty('maxHeight');
  // A `null` counts as a limit that the scene has set and stays; only `undefined` is filled in.
  expect(roomOf(label({ left: 20, top: 10, maxHeight: null }))).toEqual([380, null]);
  // What scrolls goes on below its window.
  const scrolling = RichText({ name: 'text', width: 100 });
  giveRooms(View({ ...size, children: [Panel({ height: 100, children: scrolling }), Label({ top: 150 })] }), new Map());
  expect(scrolling.props).not.toHaveProperty('maxHeight');
  const fixed = RichText({ name: 'text', width: 100, height: 50 });
  expect(roomOf(fixed)).toEqual([undefined, undefined]);
  // What is shown at another time, in the same place, doesn't count.
  const place = { left: 0, top: 0, width: 400, height: 200 };
  const text = label({ left: 20, top: 10 });
  const [one, other] = [text, Image({ left: 20, top: 50, width: 50, height: 50 })].map((child) =>
    Box({ ...place, children: child }),
  );
  // If the boxes didn't share their place, the image at 50 would leave the text 50 - 4 - 10 = 36.
  giveRooms(View({ ...size, children: [one, other] }), new Map());
  expect(text.props?.maxHeight).toBe(190);
});
