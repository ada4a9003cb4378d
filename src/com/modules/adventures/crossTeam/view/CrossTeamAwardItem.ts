/*
 * Shows the goods won from one boss in the player's absence, with a button to claim them.
 * `UpdateItem` keeps the boss's id, and the tap sends it with the claim.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { CrossTeamAwardItemUI } from '#res/crossTeam/CrossTeamAwardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { CrossTeamDataCenter, Operation } from '../CrossTeamDataCenter.ts';
import type { p_team_boss_gain } from '../crossTeamMessages.ts';
import { titleOf } from './CrossTeamLogItem.ts';

/** What the player's team has won while he was away. */
export class CrossTeamAwardItem extends CrossTeamAwardItemUI {
  /**
   * Has to be filled before a tap, since the claim names the goods by their boss alone.
   */
  private bossId!: number;
  private goods!: UIGoodsListViewH;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.8);
    // Marked once and for good, as an entry of this list stands for goods still to be claimed.
    this.markButton(this.getBtn, true);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.getBtn, () => {
      CrossTeamDataCenter.instance.m_team_boss_operate_tos(Operation.ClaimOffline, this.bossId);
    });
  }

  UpdateItem({ data: { boss_id, item_list } }: UIListItemData<p_team_boss_gain>): void {
    this.bossId = boss_id;
    // A boss missing from the configuration gives an empty title; the goods are still shown and
    // can be claimed.
    this.titleTxt.text = titleOf(ConfigManager.cfg_team_bossCache.get(boss_id));
    this.goods.array = GoodsVO.GetPItemToVos(item_list);
  }
}
