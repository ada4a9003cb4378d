/*
 * Describes an activity with extra drops, shows how many of the dropped item the player owns, and
 * leads from its button to the shop. The text and the item come from the configuration, the goods
 * on display from the activity's rows.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { TimeActDropSubViewUI } from '#res/timeActivity/TimeActDropSubViewUI';
import { ActivityPage } from '../ActivityPage.ts';
import { leaveHub } from '../leaveHub.ts';

/** Fights drop something more these days, which a shop takes. */
export class TimeActDropSubView extends ActivityPage(TimeActDropSubViewUI) {
  static readonly subTypes = [ActSubType.LIMIT_TIME_DROP];

  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.listBox, 'center');
    this.rewards.SetSpace(20);
  }

  override onParameter(subType: number, bigType: number): void {
    super.onParameter(subType, bigType);
    this.htmlDesc.innerHTML = ConfigManager.cfg_activity_descCache.get(subType)?.desc ?? '';
    // The new text can have another height, so the panel is refreshed after it is set.
    this.panel.refresh();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      leaveHub(`${PanelEventConstants.JI_SHI_SHOP}|${ShopVO.HUFU_SHOP}`);
    });
  }

  protected override Refresh(): void {
    super.Refresh();
    const drop = ConfigManager.cfg_time_activity_dropCache.get(this.subType);
    // Without a configured drop there is no item to count, so the whole box is hidden.
    this.ownBox.visible = drop !== undefined;
    if (drop) {
      this.iconType.skin = UrlConfig.getGoodsIconByTypeId(drop.item_id);
      this.txtNum.text = String(GoodsManager.instance.GetGoodsNumByTypeId(drop.item_id));
    }
    // Only the first row's rewards are shown; without an activity or rows the list is empty.
    this.rewards.array = GoodsVO.GetPItemToVos(this.activity?.items[0]?.rewards ?? []);
  }
}
