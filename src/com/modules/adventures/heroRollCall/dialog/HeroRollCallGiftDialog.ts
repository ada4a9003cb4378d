/*
 * Lists the packs of one plan under that plan's banner and icon. Opening settles the plan, asks
 * the server for its packs and at once draws what the data center already holds. Refresh only
 * reads the data center again, so it can be repeated for the plan that onOpen has stored.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { HeroRollCallGiftDialogUI } from '#res/herorollcall/HeroRollCallGiftDialogUI';
import { UIList } from '#ui/lists/UIList';
import { HeroRollCallDataCenter } from '../HeroRollCallDataCenter.ts';
import type { RollCallParam } from '../heroRollCallEvents.ts';
import { HeroRollCallGiftItem } from '../view/HeroRollCallGiftItem.ts';

/** All packs of a plan. */
export class HeroRollCallGiftDialog extends HeroRollCallGiftDialogUI {
  private planId = 0;
  private packs!: UIList<HeroRollCallGiftItem>;

  protected override initUI(): void {
    this.packs = UIList.SetUIList(this, this.listBox, HeroRollCallGiftItem);
    this.packs.SetSpace(0, 10);
  }

  override onOpen(param: RollCallParam): void {
    this.planId = 'plan_id' in param ? param.plan_id : param.child_id;
    const { banner = '', gift_icon2: icon = '' } = ConfigManager.cfg_hero_rollcall_planCache.get(this.planId) ?? {};
    this.imgBanner.skin = UrlConfig.getResUIUrl('heroRollCall', `${banner}.png`);
    // Without an icon name the skin stays empty instead of pointing to a path with no file name.
    this.imgIcon.skin = icon && `heroRollCall/${icon}.png`;
    HeroRollCallDataCenter.instance.m_hero_rollcall_gift_info_tos(this.planId);
    this.Refresh();
  }

  protected override Refresh(): void {
    const packs = HeroRollCallDataCenter.instance.getGiftInfo(this.planId);
    // A row needs the plan's id beside the pack, because a purchase is sent with both.
    this.packs.parameter = this.planId;
    // toSorted makes a new array, so the list held by the data center keeps its order.
    this.packs.array = packs.toSorted((a, b) => a.item_id - b.item_id);
  }
}
