import { UrlConfig } from '#core/UrlConfig';
import type { m_recommend_lineup_info_toc } from '#modules/heroes/lineUp/lineUpMessages';
import { RecommendLineUpDialogUI } from '#res/guaJi/RecommendLineUpDialogUI';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { RecommendLineUpItem } from '../view/RecommendLineUpItem.ts';

/** With whom others have won a pass: the weakest line-up, and the one with the fewest stars. */
export class RecommendLineUpDialog extends RecommendLineUpDialogUI {
  override isLookup = true;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  override onOpen({ min_power, min_star }: m_recommend_lineup_info_toc): void {
    this.addLineUp(0).show(min_power, GuaJiDataCenter.RECOMMEND_LINE_UP_TYPE_POWER);
    this.addLineUp(1).show(min_star, GuaJiDataCenter.RECOMMEND_LINE_UP_TYPE_STAR);
  }

  /** Both leave the same room above, between and below them, whatever the height of the screen. */
  private addLineUp(place: 0 | 1): RecommendLineUpItem {
    const item = new RecommendLineUpItem();
    item.topShare = (place + 1) / 3;
    item.top = (item.height * (place - 2)) / 3;
    return this.panelContent.addChild(item);
  }
}
