/*
 * Feeds markup to rich texts and reads back the runs, sizes, clicks and pictures that come of it.
 * The helper fixes letters of 20 and lines of 28 in a width of 100, so a line holds five letters
 * and places can be worked out by hand. Tests of dragging set the line height to 0, so that lines
 * follow their letters, and let a frame pass before they look at the scroll position. The test
 * with pictures also counts bitmap references, which must fall as pictures leave the text.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { loader } from '#engine/io/Loader';
import { pictures } from '#engine/resource/pictures';
import { HtmlImage } from '#engine/text/HtmlImage';
import { htmlElements } from '#engine/text/htmlElements';
import { arrive, picture, serveContent } from '#test/fakes/fakeContent';
import { startStage, type TestStage } from '#test/testStage';
import { RichText } from './RichText.ts';

let play: TestStage;

beforeEach(() => {
  play = startStage();
});

/** A rich text on the stage, in letters of 20 and lines of 28 pixels. */
function richText(html: string, width = 100): RichText {
  const text = new RichText();
  text.width = width;
  text.style.fontSize = 20;
  text.style.lineHeight = 28;
  text.innerHTML = html;
  play.stage.addChild(text);
  return text;
}

/** What is shown, run by run. */
const runsOf = (text: RichText) => text.drawnText.runs.map((run) => run.text);

test.each([
  ["<font color='#ff0000' size='30'>红</font>字", '红 #ff0000 30|字 #000000 20'],
  ["<span style='font-size:16px;color:#00ff00'>绿</span>", '绿 #00ff00 16'],
  ["<FONT COLOR=#ff0000>红<font size='x' color='red;'>字", '红 #ff0000 20|字 #ff0000 20'],
  ["</b>甲</font><font color='#ff0000'>乙</span>丙</font>", '甲 #000000 20|乙 #ff0000 20|丙 #ff0000 20'],
  [
    '3 < 5 &amp; 5&gt;3&nbsp;&what;&#19977;&#99999999;',
    '3  #000000 20|< #000000 20| 5 & 5>3\u00a0&what;三&#99999999; #000000 20',
  ],
  ['<unknown>甲</unknown><', '甲 #000000 20|< #000000 20'],
])('markup %s', (html, shown) => {
  // At 700 wide no case breaks into lines, which would split its runs.
  const { runs } = richText(html, 700).drawnText;
  expect(runs.map(({ text, style }) => `${text} ${style.color} ${style.size}`).join('|')).toBe(shown);
});

test('a link is clicked on each line that it runs through; clicks beside it go on to the parent', () => {
  const heard: string[] = [];
  const row = play.stage.addChild(new Sprite());
  row.on(EventType.CLICK, null, () => heard.push('row'));
  const text = richText("天下大<a href='event:war|3'>势分久必合</a>合久<br/><a href='event:b'>乙</a>");
  text.pos(50, 200);
  row.addChild(text);
  text.on(EventType.LINK, null, (target: string) => heard.push(target));

  // Five letters fill a line, so the link is split into 势分 behind three plain letters and 久必合 at
  // the start of the next line.
  expect(runsOf(text)).toEqual(['天下大', '势分', '久必合', '合久', '乙']);
  // Line middles are at 14, 42 and 70. The first two taps meet the two halves of the link, the
  // next two the plain letters beside them. The row hears just those two, so a click on a link
  // does not go on to it.
  play.tapAt(50 + 70, 200 + 14);
  play.tapAt(50 + 30, 200 + 42);
  play.tapAt(50 + 30, 200 + 14);
  play.tapAt(50 + 70, 200 + 42);
  play.tapAt(50 + 10, 200 + 70);
  expect(heard).toEqual(['event:war|3', 'event:war|3', 'row', 'row', 'event:b']);
});

test('size and lines follow text, width and style in the next line of code', () => {
  const text = richText('天下大势分久必合');
  expect([text.contextWidth, text.contextHeight]).toEqual([100, 56]);
  text.width = 160;
  expect([text.contextWidth, text.contextHeight]).toEqual([160, 28]);
  text.style.fontSize = 10;
  text.align = 'center';
  text.style.padding = [30, 0, 0, 0];
  // Eight letters of 10 are 80 wide, and (160 − 80) / 2 = 40 is left before them.
  expect([text.contextWidth, text.drawnText.runs[0].x, text.textY]).toEqual([80, 40, 30]);
  text.innerHTML = '';
  expect(text.contextHeight).toBe(0);
});

test('a text with a height gets smaller letters where it is too long, each in its own measure', () => {
  const text = new RichText();
  text.fontSize = 20;
  text.size(200, 24);
  text.innerHTML = `国国国国国国<font size="40">国</font>`;
  const sizes = () => text.drawnText.runs.map(({ style }) => style.size);
  // 6 × 20 + 40 = 160 fits into 200, so the sizes stay, although letters of 40 are higher than the
  // control.
  expect(sizes()).toEqual([20, 40]);
  text.innerHTML = `国国国国国国国<font size="30">国国</font><font size="10">国</font>`;
  // 7 × 20 + 2 × 30 + 10 = 210 is too wide. The sizes 20 and 30 go down in the same proportion, to
  // 16 and 24, while letters that are already at 10 stay.
  expect([text.textHeight, ...sizes()]).toEqual([27, 16, 24, 10]);
  text.destroy();
});

test('a text that has no room in its smallest letters is dragged through it, until a shorter one comes', () => {
  const text = richText('国'.repeat(60));
  text.lineHeight = 0;
  text.height = 60;
  play.frame();
  const middles = () => text.drawnText.runs.map(({ baseline }) => baseline - text.scrollRect!.y);
  // Letters of 16 stand six to a line, so 60 of them make ten lines, 190 high in all. With 60 to
  // be seen, the text can be dragged by 130.
  expect([text.textHeight, text.scrollRect?.y, middles()[0] > 0]).toEqual([190, 0, true]);
  play.drag(50, 50, 50, -200);
  play.wait(1000);
  expect([text.scrollRect?.y, middles().at(-1)! < 60]).toEqual([130, true]);
  text.innerHTML = '国';
  play.frame();
  expect(text.scrollRect).toBeNull();
});

test('a countdown in a text that was dragged leaves it where it is; another text begins at its beginning', () => {
  const textAt = (seconds: number) => `剩余${seconds}秒${'国'.repeat(60)}`;
  const text = richText(textAt(10));
  text.lineHeight = 0;
  text.height = 60;
  play.frame();
  play.drag(50, 50, 50, 10);
  play.wait(1000);
  const dragged = text.scrollRect!.y;
  const topOf = (html: string) => {
    text.innerHTML = html;
    play.frame();
    return text.scrollRect?.y;
  };
  expect(dragged).toBeGreaterThan(0);
  // From 10 to 9 even the number of digits changes, yet the place is kept. Other words send the
  // text back to 0.
  expect([topOf(textAt(9)), topOf('魏'.repeat(60))]).toEqual([dragged, 0]);
});

test('pictures and registered elements find their place when they arrive, and go back when the text goes', async () => {
  class Badge extends HtmlImage {
    set level(value: string) {
      this.src = `badge${value}.png`;
    }
  }
  // The attribute `level` reaches the setter of the class, which turns it into a picture address.
  htmlElements.register('badge', Badge);
  serveContent({ 'a.png': picture(40, 50), 'badge3.png': picture(30, 20), 'late.png': picture(9, 9) });
  const text = richText(
    "甲<img src='a.png'></img><badge level='3' reset='1'></badge>乙<img src='a.png' style='width:20px;height:10px'/>",
  );
  const before = text.contextHeight;
  await arrive(play);

  expect([before, text.contextHeight]).toEqual([28, 78]);
  const drawn = text.graphics.commands.filter((command) => command.kind === 'texture');
  // 20 + 40 + 30 leaves no room for 乙 in 100, so a second line begins at 50. Pictures stand in the
  // middle of their line: (50 − 20) / 2 = 15 for the badge, and 50 + (28 − 10) / 2 = 59 for the
  // last one.
  expect(drawn.map(({ x, y, width, height }) => [x, y, width, height])).toEqual([
    [20, 0, 40, 50],
    [60, 15, 30, 20],
    [20, 59, 20, 10],
  ]);
  const bitmap = pictures.find('a.png')!.bitmap;
  expect(bitmap.referenceCount).toBe(2);

  // Letters beside a picture that is higher than the control keep their size.
  text.height = 28;
  text.innerHTML = "甲<img src='a.png'/>";
  expect([text.textHeight, text.drawnText.runs[0].style.size]).toEqual([50, 20]);

  text.innerHTML = "<img src='a.png'/>";
  play.frame();
  expect(bitmap.referenceCount).toBe(1);
  text.innerHTML = "<img src='a.png'/><img src='late.png'/>";
  // The text ends while `late.png` is still on its way, so the answer finds no one to show it and
  // must not leave a reference.
  text.destroy();
  await arrive(play);
  expect(bitmap.referenceCount).toBe(0);
  expect(play.leftBehind()).toEqual({});
});

// The texts go first and give back their pictures, then the files are dropped, so that the next
// test has to load them anew.
afterEach(() => {
  play.stage.destroyChildren();
  for (const url of ['a.png', 'badge3.png', 'late.png']) loader.clearRes(url);
});
