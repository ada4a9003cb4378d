/*
 * Shows one shared reward with its purchase goal, and either a button to take it or a picture of
 * its state. UpdateItem stores the reward, and the button's handler, bound once, reads it at the
 * time of the tap, so a refilled cell requests the reward that it currently shows.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { WelfareWarMakesAllItemUI } from '#res/welfare/WelfareWarMakesAllItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WarMakesDataCenter } from '../WarMakesDataCenter.ts';

export interface SharedReward {
  readonly row: ConfigManager.cfg_fuli_token_global;
  readonly status: number;
}

/** A reward for everybody on the server, and how many purchases it needs. */
export class WelfareWarMakesAllItem extends WelfareWarMakesAllItemUI {
  private reward!: SharedReward;
  private goods!: UIGoodsListViewH;

  protected override initUI(): void {
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.86);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => {
      const { type, rewards_id } = this.reward.row;
      const { WAR_MAKES_BUY_TYPE_3 } = WarMakesDataCenter;
      // A shared reward belongs to no tier, so 0 stands in the place of the level that
      // WelfareWarMakesItem sends for its rewards.
      WarMakesDataCenter.instance.m_fuli_token_fetch_tos(type, 0, rewards_id, WAR_MAKES_BUY_TYPE_3);
    });
  }

  UpdateItem({ data }: UIListItemData<SharedReward>): void {
    this.reward = data;
    const { row, status } = data;
    const canTake = status === MissionStatus.Ready;
    this.titleTxt.text = `本服累计购买次数\n达到${row.total_buy_times}次`;
    this.goods.array = GoodsVO.parseRewards(row);
    this.btnGet.visible = canTake;
    // Ready shows the button and clears the picture, Running gets war_32.png, and any other status
    // war_33.png.
    this.stateImg.skin = canTake ? '' : `welfare/war_${status === MissionStatus.Running ? 32 : 33}.png`;
    this.markButton(this.btnGet, canTake);
  }
}
