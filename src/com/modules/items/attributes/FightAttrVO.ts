import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';

/** An attribute of fighters with its value, as screens show it. */
export class FightAttrVO {
  /** Plain numbers; every other value type holds hundredths of a percent. */
  static readonly VAL_TYPE_NORMAL = 1;

  readonly code: number;
  readonly name: string;
  readonly val_type: number;
  val: number;
  private readonly _fightAttr: ConfigManager.fightAttr | null;

  constructor(code: number, name: string, val_type: number = FightAttrVO.VAL_TYPE_NORMAL, val = 0) {
    this.code = code;
    this.name = name;
    this.val_type = val_type;
    this.val = val;
    this._fightAttr = ConfigManager.cfg_fightAttrByIdCache.get(code) ?? null;
  }

  get sort(): number {
    return this._fightAttr?.sort ?? 0;
  }

  /** The field of a fight record that holds the attribute. */
  get attrKey(): string {
    return this._fightAttr?.attrKey ?? '';
  }

  /** The group in which screens list it. */
  get show_type(): number {
    return this._fightAttr?.show_type ?? 0;
  }

  /** Where a fight record holds it: 1 in a field of its own, 3 and 2 in the lists of nation and further attributes. */
  get get_type(): number {
    return this._fightAttr?.get_type ?? 0;
  }

  get icon(): string {
    return this._fightAttr?.icon ?? '';
  }

  get desc(): string {
    return this._fightAttr?.desc ?? '';
  }

  get valString(): string {
    return FightAttrVO.formatVal(this.val, this.val_type);
  }

  /** The attribute as lists write it: "攻击：120". */
  get line(): string {
    return `${this.name}：${this.valString}`;
  }

  get valStringLimitLen(): string {
    return FightAttrVO.formatValLimitLen(this.val, this.val_type);
  }

  clone(): FightAttrVO {
    return new FightAttrVO(this.code, this.name, this.val_type, this.val);
  }

  static formatVal(val: number, val_type: number): string {
    return val_type === FightAttrVO.VAL_TYPE_NORMAL ? String(val) : `${val / 100}%`;
  }

  /** Cuts plain numbers of more digits to 万 or 亿. */
  static formatValLimitLen(val: number, val_type: number, limitLen = 6): string {
    return val_type === FightAttrVO.VAL_TYPE_NORMAL
      ? StringUtil.numberToString(val, 1, limitLen)
      : FightAttrVO.formatVal(val, val_type);
  }
}
