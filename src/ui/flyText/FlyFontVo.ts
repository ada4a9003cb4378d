import type { p_kv } from '#core/net/sharedRecords';
import type { Point } from '#engine/geom/Point';
import { type TipAttribute, tipsHooks } from '../tips/tipsHooks.ts';

/** What one attribute fly text tells: where the change comes from, and what it changed. */
export class FlyFontVo {
  // Rows of `cfg_fly_font_type`, which name the title picture.
  static readonly TYPE_STRONG = 1;
  static readonly TYPE_REFINE = 2;
  static readonly TYPE_STAR = 3;
  static readonly TYPE_ENCHANT = 4;
  static readonly TYPE_HERO_STAR = 5;
  static readonly TYPE_ZEHNTU = 6;
  static readonly TYPE_LIE_ZHUAN_ROLE = 7;

  // How each line comes up.
  static readonly startScale = 1.7;
  static readonly endScale = 1;
  static readonly SCALE_TIEM = 160;

  /** 0 for no title. */
  type = 0;
  /** A picture of what has brought the change, such as an honour; it stands above the lines. */
  origin = '';
  /** On the stage, where the lines begin that would hide a face in the middle of the screen. */
  place: Point | null = null;
  listData: TipAttribute[] = [];
  /** Lucky strikes: the key selects the pictures, 0 for none. */
  multiple: readonly p_kv[] = [];

  /** What stayed as it was isn't told. */
  setAttrVO(code: number, value: number): void {
    const attribute = value === 0 ? null : tipsHooks.getAttrVO(code, value);
    if (attribute) this.addAttrVo(attribute);
  }

  addAttrVo(attribute: TipAttribute): void {
    this.listData.push(attribute);
  }
}
