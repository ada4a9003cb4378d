/** The usual numerals, and those of deeds and bills, which nobody can change into others. */
const numeralSets = [[...'零一二三四五六七八九十'], [...'零壹贰叁肆伍陆柒捌玖拾']] as const;
const nations = ['全部', '魏国', '蜀国', '吴国', '魔'];
const jobs = ['全部', '防御', '突击', '攻击', '谋略', '辅助', '治疗'];
const places = ['', '全体武将', '前排武将', '后排武将'];

/** By these, large numbers are shortened: to 12.3万 or 1.2亿. */
export const WAN = 10_000;
export const YI = 100_000_000;

/** Texts with places for values, numbers as players read them, and names of nations and jobs. */
export class StringUtil {
  /** Puts the values into the places "{0}", "{1}" ... one after another, so a value may bring a place for the next. */
  static Format(template: string, ...values: readonly (string | number)[]): string {
    return values.reduce<string>((text, value, index) => text.replaceAll(`{${index}}`, () => String(value)), template);
  }

  /** 0 to 99 in Chinese numerals; from 100 on the digits are easier to read. */
  static numberToCN(number: number, set = 1): string {
    if (number >= 100) return String(number);
    const numerals = numeralSets[set === 1 ? 0 : 1];
    if (number <= 10) return numerals[number] ?? '';
    const tens = Math.floor(number / 10);
    const units = number % 10;
    return (tens > 1 ? numerals[tens] : '') + numerals[10] + (units > 0 ? numerals[units] : '');
  }

  /** Large numbers rounded to 万 or 亿: 12.3万. Up to `plainDigits` digits a number stands as it is. */
  static numberToString(number: number, decimals = 1, plainDigits = 4): string {
    if (number >= YI) return `${Number((number / YI).toFixed(decimals > 0 ? decimals : 2))}亿`;
    if (number >= 10 ** plainDigits) return `${Number((number / WAN).toFixed(Math.max(0, decimals)))}万`;
    return String(number);
  }

  /** By how much the number in a shortened text counts: 10000 in 1.5万. */
  static unitOf(text: string): number {
    return text.includes('亿') ? YI : text.includes('万') ? WAN : 1;
  }

  /** Fighting power: 12.0万. */
  static powerFormat(number: number, decimals = 1): string {
    if (number < 100_000) return String(number);
    return `${(number / WAN).toFixed(number >= YI ? 0 : decimals)}万`;
  }

  static powerFormat2(number: number): string {
    return StringUtil.numberToString(number, 1, 6);
  }

  /** Without the given texts, wherever they stand; by default without any blanks. */
  static trim(text: string, removed: readonly string[] = [' ', '\r', '\n', '\t', '\ufeff']): string {
    return removed.reduce((rest, part) => rest.replaceAll(part, ''), text);
  }

  static getNationTxt(nation: number): string {
    return nations[nation] ?? nations[0];
  }

  static getJobTxt(job: number): string {
    return jobs[job] ?? jobs[0];
  }

  /** The job that a text like "攻击型武将" names; 0 for none. */
  static getCareerByName(name: string): number {
    return Math.max(
      0,
      jobs.findIndex((job, index) => index > 0 && name.includes(`${job}型`)),
    );
  }

  static getHeroPosTxt(kind: number): string {
    return places[kind] ?? '';
  }

  /** The beginning of a text that is longer. A face such as 😀 has two places there, and stays whole. */
  static shorten(text: string, length: number): string {
    const letters = [...text];
    return letters.length > length ? `${letters.slice(0, length).join('')}...` : text;
  }

  /** The length as names are limited: a wide character counts twice. */
  static getStrLen(text: string): number {
    return text.length + StringUtil.removeNotChinese(text).length;
  }

  static removeChinese(text: string): string {
    return text.replace(/[\u0391-\uffe5]/g, '');
  }

  static removeNotChinese(text: string): string {
    return text.replace(/[^\u0391-\uffe5]/g, '');
  }

  static removeNotNumber(text: string): string {
    return text.replace(/[^\d.]/g, '');
  }

  /** Store reviews must not read of recharging. */
  static removeRechargeWord(text: string): string {
    return text.replace('首充', '').replace('充值', '');
  }
}
