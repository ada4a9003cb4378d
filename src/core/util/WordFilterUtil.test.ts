/*
 * Checks which texts hasShield forbids and which names checkNameLegal accepts, against a few rows
 * put into the shared ConfigManager tables and taken out again at the end.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows, type Table } from '#core/config/table';
import { WordFilterUtil } from './WordFilterUtil.ts';

const { cfg_pull_words, cfg_gray_pinyin, cfg_all_pinyin_dict } = ConfigManager;

beforeAll(() => {
  // An empty word is part of every text, so the harmless texts below pass only if that row doesn't
  // count.
  fillTable(cfg_pull_words, [{ word: '外挂' }, { word: 'gua' }, { word: '' }]);
  fillTable(cfg_gray_pinyin, [{ pinyin: 'dai-lian' }]);
  fillTable(cfg_all_pinyin_dict, [
    { key: '代带', value: 'dai' },
    { key: '练恋', value: 'lian' },
    { key: '两', value: 'liang' },
  ]);
});

afterAll(() => {
  for (const table of [cfg_pull_words, cfg_gray_pinyin, cfg_all_pinyin_dict] as Table[]) forgetRows(table);
});

test.each([
  ['', false],
  ['今天打世界王', false],
  ['有人用外挂', true],
  ['外 ，挂', true],
  ['带恋吗', true], // sounds like 代练
  ['带两个人', false], // dai-liang
  ['12345', false],
  ['123ａｂｃ', true],
  ['三十一二零十', true],
  ['[@001][@002]12345', false],
])('"%s" is forbidden: %s', (text, isForbidden) => {
  expect(WordFilterUtil.hasShield(text)).toBe(isForbidden);
});

// Names are limited in digits only: six letters pass, while 1①②③④⑤ has six digits and fails.
test.each([
  ['', false],
  ['关羽', true],
  ['abcdef', true],
  ['1①②③④⑤', false],
])('a role may be called "%s": %s', (name, isLegal) => {
  expect(WordFilterUtil.checkNameLegal(name)).toBe(isLegal);
});
