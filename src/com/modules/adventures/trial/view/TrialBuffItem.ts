/*
 * Shows one bonus of a list, whose record holds the price in stars as key, the attribute's code as
 * val and its amount as three.
 */
import type { p_kv3 } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { TrialBuffItemUI } from '#res/trial/TrialBuffItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A bonus with its price in stars. */
export class TrialBuffItem extends TrialBuffItemUI {
  UpdateItem({ data: { key: star, val: code, three: value }, index }: UIListItemData<p_kv3>): void {
    const attribute = FightAttrMgr.instance.getAttrVO(code, value);
    // The pictures count from 1, so the entry at index 0 takes buff_bg_1.
    this.bg.skin = `trial/buff_bg_${index + 1}.png`;
    this.icon.skin = UrlConfig.getResUIUrl('trial', `buff_${code}.png`);
    this.costStarTxt.text = String(star);
    // An unknown attribute leaves the text empty, though price and icon still show.
    this.valueTxt.text = attribute ? `${attribute.name}\n+${attribute.valString}` : '';
  }

  glow(): void {
    this.ShowEffectCenter('trial_buffguangdian', this.icon, false, 5, -2);
  }
}
