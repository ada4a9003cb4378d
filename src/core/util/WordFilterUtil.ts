import { ConfigManager } from '#core/config/ConfigManager';
import { PinYin } from './PinYin.ts';
import { StringUtil } from './StringUtil.ts';

/** Digits in all the ways that Unicode writes them: ５ ❺ ⑤ ⑸ ⒌ 五 伍 Ⅴ ⅴ ㈤. */
const digits = '0-9@０-９❶-❿①-⑩⑴-⒇⒈-⒛一二三四五六七八九十零壹貳叁肆伍陸柒捌玖Ⅰ-Ⅻⅰ-ⅹ㈠-㈩';
const digit = new RegExp(`[${digits}]`, 'g');
const digitOrLetter = new RegExp(`[${digits}A-Za-zａ-ｚＡ-Ｚ]`, 'g');

/** So many digits, or digits and letters, may be a phone number or an account elsewhere. */
const tooMany = 6;

/** Finds what players may not write. */
export class WordFilterUtil {
  static checkNameLegal(name: string | null | undefined): boolean {
    return Boolean(name) && count(name!, digit) < tooMany;
  }

  /** Whether a text holds a forbidden word, also with something between its characters or written by its sound. */
  static hasShield(text: string): boolean {
    const withoutEmotes = text.replace(/\[@\d{3}\]/g, '');
    if (count(withoutEmotes, digitOrLetter) >= tooMany) return true;

    const dense = StringUtil.trim(text);
    const chinese = dense.replace(/[^\u4e00-\u9fa5]/g, '');
    const readable = dense.replace(/[^\u4e00-\u9fa5\dA-Za-z]/g, '');
    return [chinese, readable, dense].some(
      (variant) =>
        holdsWord(variant, ConfigManager.cfg_pull_wordsObj, ConfigManager.cfg_pull_wordsLenDic) ||
        holdsWord(
          `-${PinYin.toPinYin(variant)}-`,
          ConfigManager.cfg_gray_pinyinObj,
          ConfigManager.cfg_gray_pinyinLenDic,
          isOfWholeSyllables,
        ),
    );
  }
}

function count(text: string, pattern: RegExp): number {
  return text.match(pattern)?.length ?? 0;
}

/** Looks up every piece of the text that is as long as some word: the lists hold thousands of words, but few lengths. */
function holdsWord(
  text: string,
  words: ReadonlyMap<string, unknown>,
  lengths: ReadonlyMap<number, unknown>,
  mayBeWord: (text: string, start: number, end: number) => boolean = () => true,
): boolean {
  for (const length of lengths.keys()) {
    for (let start = 0; start + length <= text.length; start++) {
      const end = start + length;
      if (words.has(text.slice(start, end)) && mayBeWord(text, start, end)) return true;
    }
  }
  return false;
}

/** Whether a piece of a spelling holds whole syllables: "dai-lian" is no part of "dai-liang". */
function isOfWholeSyllables(spelling: string, start: number, end: number): boolean {
  return spelling[start - 1] === '-' && spelling[end] === '-';
}
