import type { p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { FlyAttrTipsItemUI } from '#res/flyFont/FlyAttrTipsItemUI';
import type { TipAttribute } from '../tipsHooks.ts';
import { gainDigits, lossDigits } from './flyLine.ts';

/** An attribute and by how much it has changed. */
export class FlyAttrTipsItem extends FlyAttrTipsItemUI {
  setData({ code, val, valString }: TipAttribute): void {
    if (val < 0) this.show(`fightAttr_sub_${code}`, lossDigits, valString);
    else this.show(`fightAttr_${code}`, gainDigits, `+${valString}`);
  }

  /** An attribute that all members of a family get. */
  setFamilyData({ key, val }: p_kv): void {
    this.show(`family_${key}`, gainDigits, `+${val}`);
  }

  private show(icon: string, digits: typeof gainDigits, value: string): void {
    this.attrIcon.skin = `${UrlConfig.FLY_FONT_URL}${icon}.png`;
    Object.assign(this.val, digits);
    this.val.value = value;
  }
}
