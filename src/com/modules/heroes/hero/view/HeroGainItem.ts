import { TweenUtil } from '#core/util/TweenUtil';
import { HeroGainItemUI } from '#res/hero/HeroGainItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export interface HeroGain {
  readonly name: string;
  readonly old: string;
  readonly now: string;
  /** By how much the value has grown; empty if it hasn't. */
  readonly gain: string;
}

/** How long the first value rises. */
const firstMs = 1200;
/** How much longer than the one before each further value rises. */
const nextMs = 250;

/** A value of a hero, before and after he has grown. */
export class HeroGainItem extends HeroGainItemUI {
  /** The values rise one after the other. */
  UpdateItem({ data: { name, old, now, gain }, index }: UIListItemData<HeroGain>): void {
    this.nameTxt.text = name;
    this.oldTxt.text = old;
    this.nowTxt.text = old;
    this.arrowImg.visible = this.nowTxt.visible = now !== old;
    TweenUtil.labelNumberLerp(this.nowTxt, now, firstMs + index * nextMs);
    this.gainTxt.text = gain;
    this.upImg.visible = gain !== '';
  }
}
