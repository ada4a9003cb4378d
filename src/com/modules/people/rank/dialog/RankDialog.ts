/*
 * Lists the rankings with their champions in the order that the configuration gives them. Opening
 * asks the server for a new summary and meanwhile shows the last one stored; when the answer
 * comes, RankController calls UpdateList again.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { RankDialogUI } from '#res/rank/RankDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RankDataCenter } from '../RankDataCenter.ts';
import type { p_rank_simple } from '../rankMessages.ts';
import { RankBaseItem } from '../view/RankBaseItem.ts';

/** All rankings with their champions, who can be worshipped; each leads to its list. */
export class RankDialog extends RankDialogUI {
  private rankings!: UIList<RankBaseItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.rankings = UIList.SetUIList(this, this.listBox, RankBaseItem);
    this.rankings.SetSpace(0, 10);
    this.btnCross.visible = !GameValues.isGameVersion;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCross, () => TipsUtil.showTips('暂未开放'));
  }

  override onOpen(): void {
    RankDataCenter.instance.m_ranking_simple_tos();
    this.UpdateList(RankDataCenter.instance.champions);
  }

  UpdateList(champions: readonly p_rank_simple[]): void {
    // Sorting works on a copy, because the array belongs to RankDataCenter and its positions
    // number the red points. Rankings that compare equal, such as two without a description, keep
    // the server's order.
    this.rankings.array = [...champions].sort((a, b) => orderOf(a) - orderOf(b));
  }
}

/** Rankings without a description stand last. */
const orderOf = ({ rank_key }: p_rank_simple) =>
  ConfigManager.cfg_rank_descCache.get(rank_key)?.sort_num ?? Number.MAX_SAFE_INTEGER;
