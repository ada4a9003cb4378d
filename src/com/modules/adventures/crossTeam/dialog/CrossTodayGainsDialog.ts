/*
 * Shows the rewards of the day's fights from a message that is handed over on opening, so it asks
 * the server for nothing itself. Each boss with gains gets a tab that carries its own gain record,
 * and choosing the tab turns that record's items into goods for the list. The line above counts
 * the fights of all bosses together.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TodayGainsUI } from '#res/crossTeam/TodayGainsUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { m_team_boss_look_gains_toc, p_team_boss_gain } from '../crossTeamMessages.ts';

/** What the fights of the day have brought, by their boss. */
export class CrossTodayGainsDialog extends TodayGainsUI {
  override isLookup = true;
  private goods!: UIList<GoodsItem>;

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.goodsBox, GoodsItem);
    this.goods.SetSpace(12, 12);
    this.goods.isBoxCenter = true;
  }

  override onOpen({ gains }: m_team_boss_look_gains_toc): void {
    // Adds up over all bosses: 2 wins against one and 3 against another give 5. Starting from 0
    // lets an empty list pass as well.
    const count = gains.reduce((sum, { num }) => sum + num, 0);
    // The hint and the sum exclude each other, so the sum of 0 is never seen.
    this.emptyTxt.visible = gains.length === 0;
    this.sumTxt.visible = gains.length > 0;
    this.sumTxt.text = `今日共成功讨伐${count}次，获得如下奖励：`;
    const tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, ({ data }) => this.showGain(data));
    tabs.SetTabSize(120, 60);
    tabs.SetSpace(8);
    tabs.array = gains.map((gain) => {
      // A boss that the configuration lacks keeps its tab, with an empty name, so its rewards can
      // still be reached.
      return UITab.GetItemData(gain.boss_id, ConfigManager.cfg_team_bossCache.get(gain.boss_id)?.name ?? '', gain);
    });
  }

  private showGain({ item_list }: p_team_boss_gain): void {
    this.goods.array = GoodsVO.GetPItemToVos(item_list);
  }
}
