// Words that players may not write, and the pinyin of characters.

import { cellBy, foldBy } from '../caches.ts';
import { key, table, text } from '../table.ts';

/** Words that texts of players may not hold. */
export class cfg_pull_words extends table({
  word: key(text), // sensitive word
}) {}

/** The words, and their lengths in characters. */
export const cfg_pull_wordsObj = cellBy(cfg_pull_words, 'word', 'word');

export const cfg_pull_wordsLenDic = foldBy(
  cfg_pull_words,
  ({ word }) => word.length,
  () => true,
);

/** The same by their sound. */
export class cfg_gray_pinyin extends table({
  pinyin: key(text), // sensitive pinyin text
}) {}

/** The spellings, and their lengths in characters. */
export const cfg_gray_pinyinObj = cellBy(cfg_gray_pinyin, 'pinyin', 'pinyin');

export const cfg_gray_pinyinLenDic = foldBy(
  cfg_gray_pinyin,
  ({ pinyin }) => pinyin.length,
  () => true,
);

/** The pinyin of characters. */
export class cfg_all_pinyin_dict extends table({
  key: key(text), // characters that share one syllable
  value: text, // the syllable
}) {}
export const cfg_pinyin_dictCache = cellBy(cfg_all_pinyin_dict, 'key', 'value');
