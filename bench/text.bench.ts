/**
 * How fast texts are laid out, against the platform's own search for letters in the same text, which every layout by
 * standard means would begin with.
 */
import { Label } from '#engine/ui/Label';
import { RichText } from '#engine/ui/RichText';
import { compare } from './compare.ts';

const textsPerRound = 200;

const words = '是非成败转头空，青山依旧在，几度夕阳红。白发渔樵江渚上，惯看秋月春风';
const chatLine = (index: number) =>
  `<font color='#4769cb'>【军团长】关羽</font>：${words}<a href='event:war|${index}'><font color='#2f7d35' size='22'>[前往支援${index}]</font></a>&nbsp;Lv.100<br/>攻击+15%`;

const segmenter = new Intl.Segmenter('zh');
const countLetters = (text: string) => [...segmenter.segment(text)].length;

/** Runs it for many texts, no two of them alike from one round to the next. */
let lastIndex = 0;
function forTexts(run: (index: number) => void): () => void {
  return () => {
    for (let i = 0; i < textsPerRound; i++) run(lastIndex++);
  };
}

function report(what: string, ours: (index: number) => void, theirs: (index: number) => void): void {
  const result = compare(forTexts(ours), forTexts(theirs));
  const microseconds = ((result.ours / textsPerRound) * 1000).toFixed(1);
  console.log(`${what}: ${result.ratio.toFixed(2)} times the search for letters (${microseconds} µs)`);
}

const label = new Label();
const rich = new RichText();
rich.width = 400;
rich.lineHeight = 28;

report(
  'a label gets a new text and is measured',
  (index) => {
    label.text = `${words}${index}`;
    return label.width;
  },
  (index) => countLetters(`${words}${index}`),
);
report(
  'a chat line is read, laid out and measured',
  (index) => {
    rich.innerHTML = chatLine(index);
    return rich.contextHeight;
  },
  (index) => countLetters(chatLine(index)),
);
const same = chatLine(0);
report(
  'a chat line gets the text that it has',
  () => {
    rich.innerHTML = same;
    return rich.contextHeight;
  },
  () => countLetters(same),
);
