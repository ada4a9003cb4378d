/*
 * Checks that UIHTMLDiv centres a text by its height at the call.
 */
import { expect, test } from 'vitest';
import { RichText } from '#engine/ui/RichText';
import { UIHTMLDiv } from './UIHTMLDiv.ts';

test('a text is centred as it stands, and stays there when another one comes', () => {
  const text = new RichText();
  text.size(200, 100);
  UIHTMLDiv.SetUIHTMLDiv(text, 32);
  text.innerHTML = '天下';
  UIHTMLDiv.setValignMiddle(text);
  // One line is 32 + 8 = 40 high, which leaves (100 - 40) / 2 = 30 above.
  expect([text.contextHeight, text.textY]).toEqual([40, 30]);
  text.innerHTML = '天下<br/>大势';
  expect(text.textY).toBe(30);
  UIHTMLDiv.setValignMiddle(null);
});
