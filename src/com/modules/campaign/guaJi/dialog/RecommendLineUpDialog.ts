import { UrlConfig } from '#core/UrlConfig';
import type { m_recommend_lineup_info_toc } from '#modules/heroes/lineUp/lineUpMessages';
import { RecommendLineUpDialogUI } from '#res/guaJi/RecommendLineUpDialogUI';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { RecommendLineUpItem } from '../view/RecommendLineUpItem.ts';

/** Line-ups with which other players have won a pass: the weakest one, and the one with the fewest stars. */
export class RecommendLineUpDialog extends RecommendLineUpDialogUI {
  override isLookup = true;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  override onOpen({ min_power, min_star }: m_recommend_lineup_info_toc): void {
    const { RECOMMEND_LINE_UP_TYPE_POWER, RECOMMEND_LINE_UP_TYPE_STAR } = GuaJiDataCenter;
    this.panelContent.addChild(new RecommendLineUpItem()).show(min_power, RECOMMEND_LINE_UP_TYPE_POWER);
    this.panelContent.addChild(new RecommendLineUpItem()).show(min_star, RECOMMEND_LINE_UP_TYPE_STAR);
  }
}
