import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf } from '#core/config/cells';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { FightAttrVO } from './FightAttrVO.ts';

/** Rows hold at most so many attributes. */
const mostAttributes = 9;

/** Attributes of divine weapons have codes of their own. */
const weaponCodes = { first: 400, end: 500 };

/** Makes attributes from codes, cells and rows of the tables, and sums them. */
export class FightAttrMgr {
  /** The `get_type` of attributes that have a field of their own in a fight record. */
  static readonly TYPE_FIGHT_NORMAL = 1;

  static readonly instance = new FightAttrMgr();

  /** The attributes that screens list together. */
  getFightAttrList(showType: number): readonly ConfigManager.fightAttr[] {
    return ConfigManager.cfg_fightAttrByTypeCache.get(showType) ?? [];
  }

  /** The attribute of a code; null if the table lacks it. */
  getAttrVO(code: number, val = 0): FightAttrVO | null {
    const row = ConfigManager.cfg_fightAttrByIdCache.get(code);
    return row ? new FightAttrVO(code, row.attrDesc, row.valType, val) : null;
  }

  /** The attribute of a cell like `11|200`. */
  getStrToAttrVO(cell: string): FightAttrVO | null {
    const [code, val] = cell.split('|').map((part) => Number.parseInt(part, 10));
    return code && val !== undefined ? this.getAttrVO(code, val) : null;
  }

  /** The attributes of a row's `attr_1`, `attr_2` ... or another prefix, up to the first empty cell. */
  parseAttrVo(row: object | null | undefined, prefix = 'attr_'): FightAttrVO[] {
    const cells = row ? cellsOf(row, prefix, mostAttributes) : [];
    const end = cells.indexOf('');
    return (end < 0 ? cells : cells.slice(0, end)).flatMap((cell) => this.getStrToAttrVO(cell) ?? []);
  }

  /** The summed attributes of several rows, by their codes. */
  parseAttrVoList(rows: readonly object[], prefix = 'attr_'): FightAttrVO[] {
    const all = rows.flatMap((row) => this.parseAttrVo(row, prefix));
    return this.GetSumFightAttr(all).sort((a, b) => a.code - b.code);
  }

  /** The attributes of messages: code and value. */
  parseAttrKV(list: readonly { readonly key: number; readonly val: number }[] | null): FightAttrVO[] {
    return (list ?? []).flatMap(({ key, val }) => this.getAttrVO(key, val) ?? []);
  }

  /** Names and values in one text: "攻击:120,防御:80". */
  attrVo2String(list: readonly FightAttrVO[], between = ':', after = ','): string {
    return list.map(({ name, valString }) => name + between + valString).join(after);
  }

  /** New attributes, one for each code in the order in which the codes first stand. */
  GetSumFightAttr(list: readonly (FightAttrVO | null | undefined)[]): FightAttrVO[] {
    const sums = new Map<number, FightAttrVO>();
    for (const attribute of list) {
      if (!attribute) continue;
      const sum = sums.get(attribute.code);
      if (sum) sum.val += attribute.val;
      else sums.set(attribute.code, attribute.clone());
    }
    return [...sums.values()];
  }

  /** A value raised by an increase in ten-thousandths. */
  static getIncValue(init: number | undefined, inc: number | undefined): number {
    const value = init ?? 0;
    return Math.floor(value + (value * (inc ?? 0)) / 10_000);
  }

  static checkIsAttrBelongSweapon(attrId: number): boolean {
    return attrId >= weaponCodes.first && attrId < weaponCodes.end;
  }
}

tipsHooks.getAttrVO = (code, value) => FightAttrMgr.instance.getAttrVO(code, value);
