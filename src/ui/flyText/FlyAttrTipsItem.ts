/*
 * Fills one line of an attribute change with the picture of a name and an amount in digits.
 * `setData` and `setFamilyData` both end in `show`. `nameOf` needs no instance, so the dialog can
 * have the pictures loaded before it creates a line.
 */
import type { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { FlyAttrTipsItemUI } from '#res/flyFont/FlyAttrTipsItemUI';
import type { TipAttribute } from '../tips/tipsHooks.ts';
import { gainDigits, lossDigits } from './flyLine.ts';

const urlOf = (picture: string) => `${UrlConfig.FLY_FONT_URL}${picture}.png`;

/** An attribute and by how much it has changed. */
export class FlyAttrTipsItem extends FlyAttrTipsItemUI {
  /** The picture of its name. */
  static nameOf({ code, val }: TipAttribute): string {
    // For code 3, a value of -5 gives `fightAttr_sub_3`, and 5 or 0 gives `fightAttr_3`. `setData`
    // splits at the same point, so picture and digits agree.
    return urlOf(val < 0 ? `fightAttr_sub_${code}` : `fightAttr_${code}`);
  }

  setData(attribute: TipAttribute): void {
    const { val, valString, whose = '' } = attribute;
    this.whoseTxt.text = whose;
    this.whoseTxt.visible = whose !== '';
    const name = FlyAttrTipsItem.nameOf(attribute);
    if (val < 0) this.show(name, lossDigits, valString);
    else this.show(name, gainDigits, `+${valString}`);
  }

  /** An attribute that all members of a family get. */
  setFamilyData({ key, val }: p_kv): void {
    this.show(urlOf(`family_${key}`), gainDigits, `+${val}`);
  }

  private show(name: string, digits: typeof gainDigits, value: string): void {
    this.attrIcon.skin = name;
    Object.assign(this.val, digits);
    this.val.value = value;
  }
}
