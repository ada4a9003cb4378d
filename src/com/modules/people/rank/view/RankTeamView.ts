/*
 * Draws the ranking already held, then requests it again. Both showList and the
 * UPDATE_RANK_LIST_DIALOG event go through onUpdateView, which fills the own row, the empty notice
 * and the list from one RankVO. Lists of other rankings are ignored there.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { p_rank_entity, p_rank_row } from '#core/net/sharedRecords';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RankTeamViewUI } from '#res/rank/RankTeamViewUI';
import { UIList } from '#ui/lists/UIList';
import { RankDataCenter } from '../RankDataCenter.ts';
import { RankItemVO } from '../RankItemVO.ts';
import type { RankVO } from '../RankVO.ts';
import { RankListItem } from './RankListItem.ts';

/** How far players have come against the bosses of the teams; the player's own row stands above the others. */
export class RankTeamView extends RankTeamViewUI {
  private rows!: UIList<RankListItem>;

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.box, RankListItem);
    this.rows.SetSpace(0, 4);
    this.emptyView.UpdateInfo('排行榜暂时没有数据哦~');
    // The own row has no data yet; the first accepted list makes it visible.
    this.item.visible = false;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_RANK_LIST_DIALOG, this, this.onUpdateView);
  }

  showList(key: number): void {
    this.onUpdateView(RankDataCenter.instance.getRankVoByID(key) ?? null);
    RankDataCenter.instance.m_ranking_list_tos(key);
  }

  private onUpdateView(list: RankVO | null): void {
    // A null list ends here as well, so whatever was drawn before stays.
    if (list?.rank_key !== RankKeys.RANK_KEY_CROSS_TEAM) return;
    this.item.visible = true;
    this.item.UpdateItem(UIList.GetItemData(0, ownRow(list)));
    this.emptyView.visible = list.item_list_length === 0;
    this.rows.array = list.item_list;
  }
}

/**
 * Takes only the key and the progress from the list; the rest comes from the data centers, so the
 * row can be built even if item_list is empty.
 */
function ownRow({ rank_key, self_progress }: RankVO): RankItemVO {
  const { myRoleID, myRoleName, myLevel, vipLevel, myHead, myHeadFrame, myPower, prefix } = DataCenter;
  const row = new p_rank_row({
    order_id: RankDataCenter.instance.ownPlaceIn(rank_key),
    entity_id: myRoleID,
    entity_name: myRoleName,
    sort_val: self_progress,
    entity_info: new p_rank_entity({
      role_level: myLevel,
      vip_level: vipLevel,
      head: myHead,
      head_frame: myHeadFrame,
      power: myPower,
      prefix,
    }),
  });
  return RankItemVO.newInstance(row, rank_key);
}
