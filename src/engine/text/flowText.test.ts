/*
 * Checks where lines break, how a short last line gets more text and how lines are sized and
 * placed. Most cases lay strings out at size 20 with `flow` and join the runs of each line again
 * with `linesOf`; the last test reads sizes and positions from the layout itself. 100 pixels hold
 * five Chinese characters, 140 hold seven.
 */
import { expect, test } from 'vitest';
import { Label } from '#engine/ui/Label';
import { type FlowPiece, flowText } from './flowText.ts';
import type { TextLayout } from './TextLayout.ts';

const style = new Label().textStyle;

/** The lines of a layout, each as the text that it shows. */
function linesOf({ runs }: TextLayout): string[] {
  // Runs of one line share a baseline, so they join even when their styles differ. An empty line
  // has no run and doesn't show up here.
  const lines = new Map<number, string>();
  for (const { text, baseline } of runs) lines.set(baseline, (lines.get(baseline) ?? '') + text);
  return [...lines.values()];
}

/** Flows pieces of 20 pixels, in which a Chinese character is 20 wide. */
function flow(texts: readonly string[], width: number | null, options = {}) {
  const pieces: FlowPiece[] = texts.map((text) => ({ text, style: { ...style, size: 20 } }));
  const given = { width, wrap: true, align: 'left', leading: 0, lineHeight: 0, baseSize: 20 } as const;
  return flowText(pieces, { ...given, ...options });
}

test.each([
  ['Chinese breaks anywhere', ['天下大势分久必合'], 100, ['天下大势分', '久必合']],
  ['a closing mark stays with its character', ['天下大势分，久'], 100, ['天下大势', '分，久']],
  ['also when it has another look', ['天下大势分', '，久'], 100, ['天下大势', '分，久']],
  ['an opening mark goes with what it opens', ['天下大势（分）'], 100, ['天下大势', '（分）']],
  ['numbers and their signs are not torn', ['天下大+15%势'], 100, ['天下大', '+15%势']],
  ['a blank ends its line, if need be outside of it', ['天下大势分 久'], 100, ['天下大势分 ', '久']],
  ['an endless word is cut where the line is full', ['国0000000000000'], 100, ['国', '00000000', '00000']],
  ['a list keeps its entries whole', ['攻击+12　生命+3600'], 160, ['攻击+12　', '生命+3600']],
  ['but for those that take most of a line', ['攻　天下大势分久必合'], 100, ['攻　天下大', '势分久必合']],
  ['wide blanks at the start stay with their text', ['　　天下大势'], 100, ['　　天下大', '势']],
  ['a part of an emoji is no letter', ['天下大势👩‍🚀👍🏽'], 100, ['天下大势👩‍🚀', '👍🏽']],
  ['breaks of the text count, but for one at its end', ['天\n\n下\n'], 100, ['天', '下']],
  ['nothing breaks without a width', ['天下大势 分久必合'], null, ['天下大势 分久必合']],
])('%s', (_, texts, width, lines) => {
  expect(linesOf(flow(texts, width))).toEqual(lines);
});

test('a centred text leaves no letter alone at its end', () => {
  const centred = (text: string) => linesOf(flow([text], 140, { align: 'center' }));
  // 合 alone is 20 wide, within 0.3 * 140 = 42, so rooms of 120, 100 and 80 are tried. 80 is the
  // last above 0.55 * 140 = 77 and gives four and four.
  expect(centred('天下大势分久必合')).toEqual(['天下大势', '分久必合']);
  // A room of 120 would need a third line, so the first result stays.
  expect(centred('天下大势分久必\n合')).toEqual(['天下大势分久必', '合']);
  expect(centred('天下势，分久必合')).toEqual(['天下势，', '分久必合']);
  expect(centred('天下大势分久必合合久必')).toEqual(['天下大势分久必', '合合久必']);
});

test('a text of two lines hands a last word down only up to a pause', () => {
  const left = (text: string) => linesOf(flow([text], 140));
  expect(left('攻击提升，速度提升')).toEqual(['攻击提升，', '速度提升']);
  expect(left('天下大势分久必合')).toEqual(['天下大势分久必', '合']);
  // Three lines that aren't centred stay as they are, however short the last.
  expect(left('天下，大势分久必合，久必分天下')).toEqual(['天下，大势分久', '必合，久必分天', '下']);
});

test('lines are as high as their line height, and higher where something larger stands in them', () => {
  const height = (texts: string[], options = {}) => flow(texts, 100, options).height;
  expect(height([''])).toBe(0);
  expect(height(['天'])).toBe(24);
  expect(height(['天\n\n下\n'], { leading: 6 })).toBe(3 * 24 + 2 * 6);
  expect(height(['天\n下'], { leading: 8, lineHeight: 28 })).toBe(56);

  const options = { width: 100, wrap: true, align: 'right', leading: 0, lineHeight: 28, baseSize: 20 } as const;
  const small = { ...style, size: 20 };
  const mixed = flowText(
    [
      { text: '天', style: small },
      { text: '下', style: { ...small, size: 30 } },
      { text: '\n', style: small },
      { text: '', style: small, box: { width: 30, height: 40 } },
    ],
    options,
  );
  // Size 30 stretches the first line to 28 + 30 - 20 = 38; the box makes the second 40 high.
  expect([mixed.width, mixed.height]).toEqual([50, 38 + 40]);
  expect(mixed.runs.map((run) => run.x)).toEqual([50, 70]);
  expect(mixed.boxes[0]).toMatchObject({ x: 70, y: 38 });
});
