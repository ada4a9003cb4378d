/*
 * Checks the narrowing on eleven characters, ten of which fill the first line.
 */
import { expect, test } from 'vitest';
import { RichText } from '#engine/ui/RichText';
import { startStage } from '#test/testStage';
import { evenLines } from './evenLines.ts';

test('no character of a talk is left alone in its last line, and it gets no more lines', () => {
  startStage();
  // At 110 five fit a line, which makes three lines, so 120 remains.
  const text = Object.assign(new RichText(), { fontSize: 20, width: 200, innerHTML: '一二三四五六七八九十。' });
  const { contextHeight } = text;
  evenLines(text);
  expect([text.width, text.contextHeight]).toEqual([120, contextHeight]);
});
