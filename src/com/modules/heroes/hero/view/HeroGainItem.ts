import { HeroGainItemUI } from '#res/hero/HeroGainItemUI';
import type { UIListItemData } from '#ui/UIListItemData';

export interface HeroGain {
  readonly name: string;
  readonly old: string;
  readonly now: string;
  /** Empty for what has stayed as it was. */
  readonly gain: string;
}

/** What has become of a value of a hero. */
export class HeroGainItem extends HeroGainItemUI {
  UpdateItem({ data: { name, old, now, gain } }: UIListItemData<HeroGain>): void {
    this.nameTxt.text = name;
    this.oldTxt.text = old;
    this.nowTxt.text = now;
    this.gainTxt.text = gain;
    this.upImg.visible = gain !== '';
  }
}
