import { StringUtil } from '#core/util/StringUtil';
import { HeroInfoAttrValueItemUI } from '#res/heroInfo/HeroInfoAttrValueItemUI';
import { UILabel } from '#ui/controls/UILabel';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroDataCenter } from '../HeroDataCenter.ts';

export interface AttributeLine {
  readonly attrName: string;
  /** A number, or a text that has its unit already. */
  readonly attrValue: number | string;
}

/** Values stand below one another, and make way for a long name. */
const valueX = 110;
const gap = 8;

/** One attribute of a hero. It rolls to its new value when the hero grows. */
export class HeroSumValueItem extends HeroInfoAttrValueItemUI {
  private value!: UILabel;

  protected override initUI(): void {
    this.value = UILabel.create(this.attrValueTxt);
  }

  UpdateItem({ data: { attrName, attrValue } }: UIListItemData<AttributeLine>): void {
    this.attrNameTxt.text = attrName;
    this.attrValueTxt.left = Math.max(valueX, this.attrNameTxt.width + gap);
    const text = typeof attrValue === 'number' ? StringUtil.numberToString(attrValue, 1, 6) : attrValue;
    if (this.value.checkIsTempDataChange(HeroDataCenter.instance.select_hero_id)) this.value.text = text;
    else this.value.setNumberLerp(text);
  }
}
