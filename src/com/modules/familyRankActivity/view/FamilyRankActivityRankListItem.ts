/*
 * Draws one row of the race's ranking, either a legion with its leader and score or a place that
 * is still free. The list calls UpdateItem with the place as data and the player's own rank as
 * parameter. That call sets every part that differs between rows, so one item can be filled again
 * with another place. The tap handler is added apart from this and reads the leader that the last
 * call left behind.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { FamilyRankActivityRankItemUI } from '#res/familyRankActivity/FamilyRankActivityRankItemUI';
import { TipsUtil } from '#ui/TipsUtil';
import type { UIListItemData } from '#ui/UIListItemData';
import { UIGoodsListViewH } from '#widgets/UIGoodsListViewH';
import { DataCenter } from '../../login/DataCenter.ts';
import type { RankItemVO } from '../../rank/RankItemVO.ts';
import { rewardsOfPlace } from '../placeRewards.ts';
import { FamilyRankActivityGoodsItem } from './FamilyRankActivityGoodsItem.ts';

const medals = 3;

/** A place of the race, with the legion that holds it. */
export class FamilyRankActivityRankListItem extends FamilyRankActivityRankItemUI {
  private leader!: number;
  private rewards!: UIGoodsListViewH<FamilyRankActivityGoodsItem>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', FamilyRankActivityGoodsItem, 0.8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.head, () => {
      if (this.leader > 0 && this.leader !== DataCenter.myRoleID) TipsUtil.openRoleOtherInfo(this.leader);
    });
  }

  UpdateItem({ data: row, parameter: ownRank }: UIListItemData<RankItemVO, number>): void {
    const { order_id: rank, isFree } = row;
    const hasMedal = rank <= medals;
    // Zero stands for nobody, so a tap on a free place opens nothing.
    this.leader = isFree ? 0 : row.role_id;
    this.rankTxt.text = hasMedal ? '' : String(rank);
    // Places after the medals share one picture: rank 2 takes rank_2, while rank 7 gives min(7, 4)
    // and takes rank_4.
    this.rankImg.skin = `common/rank_${Math.min(rank, medals + 1)}.png`;
    this.bgImg.skin = hasMedal ? `familyRankActivity/item_bg${rank}.png` : 'common/content_bg2.png';
    this.selfImg.visible = !isFree && rank === ownRank;
    this.head.visible = this.nameTxt.visible = this.valueTxt.visible = !isFree;
    this.emptyTxt.visible = isFree;
    // Set before the early return, since a free place shows its rewards too.
    this.rewards.array = rewardsOfPlace(rank);
    if (isFree) return;
    this.head.UpdateRoleInfo(row.role_head, row.role_headFrame, row.role_level, row.role_vip);
    this.nameTxt.text = row.entity_name;
    const { rank_simple = '' } = ConfigManager.cfg_rank_descCache.get(row.rank_type) ?? {};
    this.valueTxt.text = `${rank_simple}：\n${row.sort_val}`;
  }
}
