/*
 * Shows the drawn card with its verse and the gift, both read from PrepareDataCenter at opening,
 * so random_id and sign_rewards must be set before.
 */
import { UrlConfig } from '#core/UrlConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { PrepareSignTipDialogUI } from '#res/prepare/PrepareSignTipDialogUI';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';

/** The card that the player has drawn: a virtue with its verse, and the day's gift. */
export class PrepareSignTipDialog extends PrepareSignTipDialogUI {
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.box, 'center');
    this.rewards.SetSpace(34);
  }

  override onOpen(): void {
    const { random_id: card, sign_rewards } = PrepareDataCenter.instance;
    this.cardImg.skin = UrlConfig.getResUIUrl('prepare', `card${card}.png`);
    // Cards count from 1 and virtues from 0: card 3 takes virtues[2]. A card without a virtue
    // leaves the verse empty.
    this.htmlDesc.innerHTML = PrepareDataCenter.virtues[card - 1]?.txt ?? '';
    this.rewards.array = GoodsVO.GetPItemToVos(sign_rewards);
  }
}
