import { cellsOf, numberList, valuesOf } from './cells.ts';

/** An entry of a cell: `1001|5` or `{1001,5}`. */
export class XmlFormatVo {
  /** The first value as a number; not above 0 when it is none. */
  id = 0;
  /** The first value as text, when it is no id. */
  key = '';
  vlaue1?: string;
  vlaue2?: string;
  vlaue3?: string;

  static GetVo(cell: string, hasId = true): XmlFormatVo {
    const [first, ...values] = valuesOf(cell);
    const entry = new XmlFormatVo();
    if (hasId) entry.id = Number.parseInt(first, 10);
    else entry.key = first;
    [entry.vlaue1, entry.vlaue2, entry.vlaue3] = values;
    return entry;
  }

  /** The entries of a cell like `{1001,5}|{1002,3}`; braces may also be joined by a comma. */
  static GetVoArr(cell: string, hasId = true): XmlFormatVo[] {
    return cell
      .split(/}?\|{?|},{/)
      .filter((entry) => entry !== '' && entry !== '0')
      .map((entry) => XmlFormatVo.GetVo(entry, hasId));
  }

  /** All values of a cell in one list. */
  static GetArr(cell: string | undefined, asNumbers?: false): string[];
  static GetArr(cell: string | undefined, asNumbers: true): number[];
  static GetArr(cell: string | undefined, asNumbers = false): (string | number)[] {
    if (!cell) return [];
    return asNumbers ? numberList(cell) : cell.replace(/[[\]{}]/g, '').split(/[|,]/);
  }

  /** The attributes of a row by their codes, up to the first empty cell. */
  static parseAttrVo(row: object | undefined, prefix = 'attr_'): XmlFormatVo[] {
    const cells = row ? cellsOf(row, prefix) : [];
    const end = cells.indexOf('');
    return (end < 0 ? cells : cells.slice(0, end)).map((cell) => XmlFormatVo.GetVo(cell)).filter(({ id }) => id > 0);
  }
}
