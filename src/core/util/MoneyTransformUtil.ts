import { WAN, YI } from './StringUtil.ts';

/** Amounts of money: cut, never rounded, so that nobody seems to own what he doesn't. */
export class MoneyTransformUtil {
  /** 123456 is 12.3万, 99999 stands as it is. */
  static MoneyFormat(amount: number, hasDecimal = true): string {
    if (amount < 10 * WAN) return String(amount);
    if (amount < YI) return `${cut(amount, WAN, hasDecimal)}万`;
    return `${cut(amount, YI, amount < 10 * YI)}亿`;
  }

  static silverToOtherstring(amount: number): string {
    return `${MoneyTransformUtil.MoneyFormat(amount)}钱币`;
  }
}

function cut(amount: number, unit: number, hasDecimal: boolean): number {
  return hasDecimal ? Math.floor(amount / (unit / 10)) / 10 : Math.floor(amount / unit);
}
