/*
 * Gives the parser a sound document, broken ones and very long ones, and compares the texts and
 * the first fault it reports. Broken input should yield its readable part and an error, not an
 * exception.
 */
import { expect, test } from 'vitest';
import { XmlDocument } from './XmlDocument.ts';

const parameters = `<?xml version="1.0"?>
<!-- <guajiindex>9</guajiindex> -->
<root a="1"><guajiindex>3</guajiindex><empty/><also></also>
  <name>魏 &lt;b&gt; &amp;&#x9B4F;&#40; &nbsp;</name><raw><![CDATA[<font>a</font>]]></raw>
  <group><inner>one</inner>, two</group><inner>three</inner></root>`;

test('an element answers the text of the first one of its name', () => {
  const document = new XmlDocument(parameters);
  const tags = ['guajiindex', 'empty', 'also', 'name', 'raw', 'group', 'inner', 'missing', '__proto__'];
  // "&nbsp;" stays as written because its name is not among the known characters, and "group"
  // includes the text of the element inside it.
  expect(tags.map((tag) => document.text(tag))).toEqual([
    '3',
    '',
    '',
    '魏 <b> &魏( &nbsp;',
    '<font>a</font>',
    'one, two',
    'one',
    null,
    null,
  ]);
  expect(document.error).toBeNull();
});

// In the third case the end tag lacks its ">", yet "/a" is still read up to the end of the source
// and closes the element, so the text is "1".
test.each([
  ['', null, 'no element'],
  ['plain text', null, 'no element'],
  ['<a>1</a', '1', '">" is missing'],
  ['<a>1<b>2</a><a>3</a>', '12', '<b> is not closed'],
  ['<a>1</b></a>', '1', '</b> closes nothing'],
  ['<a>1<!-- ', '1', '"-->" is missing'],
  ['<><a>&#x110000;&#99999999;&constructor;</a>', '&#x110000;&#99999999;&constructor;', 'an element without a name'],
])('nonsense is told, and what can be read is read: %s', (source, text, error) => {
  const document = new XmlDocument(source);
  expect([document.text('a'), document.error]).toEqual([text, error]);
});

test.each(['<a>', '</a>', '<a></b>', '<', '&', '<!--', '<![CDATA['])('a long run of "%s" takes no time', (piece) => {
  // Read again from its start at each piece, it would take minutes.
  const start = performance.now();
  new XmlDocument(`<a>${piece.repeat(200_000)}`);
  expect(performance.now() - start).toBeLessThan(5000);
});
