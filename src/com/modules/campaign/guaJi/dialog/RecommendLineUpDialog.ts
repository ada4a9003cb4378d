import { UrlConfig } from '#core/UrlConfig';
import type { m_recommend_lineup_info_toc } from '#modules/heroes/lineUp/lineUpMessages';
import { RecommendLineUpDialogUI } from '#res/guaJi/RecommendLineUpDialogUI';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { RecommendLineUpItem } from '../view/RecommendLineUpItem.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_RECOMMEND_LINE_UP_DIALOG: m_recommend_lineup_info_toc;
  }
}

const gap = 15;

/** With whom others have won a pass: the weakest line-up, and the one with the fewest stars. */
export class RecommendLineUpDialog extends RecommendLineUpDialogUI {
  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  override onOpen({ min_power, min_star }: m_recommend_lineup_info_toc): void {
    const weakest = this.panelContent.addChild(new RecommendLineUpItem());
    weakest.show(min_power, GuaJiDataCenter.RECOMMEND_LINE_UP_TYPE_POWER);
    const fewestStars = this.panelContent.addChild(new RecommendLineUpItem());
    fewestStars.y = weakest.height + gap;
    fewestStars.show(min_star, GuaJiDataCenter.RECOMMEND_LINE_UP_TYPE_STAR);
  }
}
