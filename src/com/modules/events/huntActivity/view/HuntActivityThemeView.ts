/*
 * Draws the theme's title and a preview of rewards, and also sets the poster, an image that
 * belongs to the calling page. Pages call `show` at each refresh that has data.
 */
import type { p_item } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import type { Image } from '#engine/ui/Image';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { HuntActivityThemeViewUI } from '#res/huntActivity/HuntActivityThemeViewUI';

/** What a page of the hunt has on its poster: the theme that runs now, and what it can bring. */
export class HuntActivityThemeView extends HuntActivityThemeViewUI {
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.72);
  }

  show(poster: Image, theme: number, subType: number, rewards: readonly p_item[]): void {
    // Theme 3 on tab 10203 takes `act_type3.png` as poster and `act_type3_10203.png` as title.
    poster.skin = UrlConfig.getResUIUrl('huntActivity', `act_type${theme}.png`);
    this.themeTitleImg.skin = UrlConfig.getResUIUrl('huntActivity', `act_type${theme}_${subType}.png`);
    // Without rewards the whole preview goes, not just its items.
    this.previewBox.visible = rewards.length > 0;
    this.rewards.array = GoodsVO.GetPItemToVos(rewards);
  }
}
