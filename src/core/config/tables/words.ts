// Words that players may not write, and the pinyin of characters.

import { cellBy, eachRow, foldBy, where } from '../caches.ts';
import { key, table, text } from '../table.ts';

/** Words that texts of players may not hold. */
export class cfg_pull_words extends table({
  word: key(text),
}) {}

const words = where(cfg_pull_words, ({ word }) => word !== '');

/** The words, and their lengths in characters. */
export const cfg_pull_wordsObj = cellBy(words, 'word', 'word');

export const cfg_pull_wordsLenDic = foldBy(
  words,
  ({ word }) => word.length,
  () => true,
);

/** Forbidden words by their sound. */
export class cfg_gray_pinyin extends table({
  pinyin: key(text), // like `shi-ba`: the syllables joined by "-"
}) {}

const spellings = where(cfg_gray_pinyin, ({ pinyin }) => pinyin !== '');

/** The spellings, and their lengths in characters. */
export const cfg_gray_pinyinObj = cellBy(spellings, 'pinyin', 'pinyin');

export const cfg_gray_pinyinLenDic = foldBy(
  spellings,
  ({ pinyin }) => pinyin.length,
  () => true,
);

/** The pinyin of characters. */
export class cfg_all_pinyin_dict extends table({
  key: key(text), // characters that share one syllable
  value: text, // the syllable
}) {}

/** The syllable of each character; where several rows hold it, that of the first. */
export const cfg_pinyin_dictCache = new Map<string, string>();
eachRow(
  cfg_all_pinyin_dict,
  (row) => {
    for (const character of row.key) {
      if (!cfg_pinyin_dictCache.has(character)) cfg_pinyin_dictCache.set(character, row.value);
    }
  },
  () => cfg_pinyin_dictCache.clear(),
);
