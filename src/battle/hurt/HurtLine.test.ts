/*
 * Tells one line three effects of a blow and reads its visible word pictures in order.
 */
import { expect, test } from 'vitest';
import { Image } from '#engine/ui/Image';
import { visibleIn } from '#test/screens/visible';
import { startStage } from '#test/testStage';
import { NumberFont, Word } from './fonts.ts';
import { HurtLine } from './HurtLine.ts';

// Shield and damage are separate sums, each with its word before it. The counter has value 0, so
// its word goes to the row, which comes after both numbers.
test('what a shield has kept off is called so, whatever else the blow does', () => {
  const { stage } = startStage();
  const line = stage.addChild(new HurtLine());
  line.tell({ font: NumberFont.Shield, value: 300, word: Word.Shield });
  line.tell({ font: NumberFont.Hurt, value: -500, word: Word.Critical });
  line.tell({ font: NumberFont.Hurt, value: 0, word: Word.Counter });
  const words = visibleIn(line).filter((node) => node instanceof Image && /word/.test(node.skin));
  expect(words.map((node) => (node as Image).skin)).toEqual([Word.Shield, Word.Critical, Word.Counter]);
  line.destroy();
});
