/*
 * Asks for the ranking on opening and draws what `RankDataCenter` already holds, filled up with
 * empty places. The reward bands decide how far down the list goes, which chest the player's own
 * place shows and what the reward box contains. That box opens from the player's own chest or from
 * an event that carries a place, both by way of `showRewards`.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { p_rank_row } from '#core/net/sharedRecords';
import { GoodsListNameItem } from '#modules/items/goods/GoodsListNameItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { bandOf } from '#modules/people/rank/places';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { RankItemVO } from '#modules/people/rank/RankItemVO';
import { WarKillRankDialogUI } from '#res/war/WarKillRankDialogUI';
import { UIList } from '#ui/lists/UIList';
import { chestOf, WarKillRankItem } from '../view/WarKillRankItem.ts';

const { RANK_KEY_WAR_KILL } = RankKeys;
const fewestRows = 20;

/** The ranking by beaten armies in the national war, with the rewards of the places. */
export class WarKillRankDialog extends WarKillRankDialogUI {
  private players!: UIList<WarKillRankItem>;
  private goods!: UIGoodsListViewH<GoodsListNameItem>;
  /**
   * Kept by `Refresh` for the click on the player's own chest; 0 means that he has no place.
   */
  private ownPlace = 0;

  protected override initUI(): void {
    this.players = UIList.SetUIList(this, this.list, WarKillRankItem);
    this.players.SetSpace(0, 4);
    this.goods = UIGoodsListViewH.setListView(this, this.goodsList, 'center', GoodsListNameItem);
    this.goods.SetSpace(16, 40);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SHOW_WAR_KILL_RANK_BOX, this, this.showRewards);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.boxImg, () => this.showRewards(this.ownPlace));
    this.addOnClick(this, this.goodsTips, () => {
      this.goodsTips.visible = false;
    });
  }

  override onOpen(): void {
    RankDataCenter.instance.m_ranking_list_tos(RANK_KEY_WAR_KILL);
    this.Refresh();
  }

  private get bands() {
    return ConfigManager.cfg_rank_rewardsCache.get(RANK_KEY_WAR_KILL) ?? [];
  }

  /** The last place with a reward. */
  private get deepest(): number {
    // The 0 covers a table without bands, where the maximum of nothing would be minus infinity.
    // Bands that end at 3, 10 and 50 give 50.
    return Math.max(0, ...this.bands.map(({ max_rank }) => max_rank));
  }

  protected override Refresh(): void {
    const ranks = RankDataCenter.instance.getRankVoByID(RANK_KEY_WAR_KILL);
    if (!ranks) return;
    const { item_list, self_ranking, self_progress } = ranks;
    const { deepest } = this;
    // `filter` makes a new array, so the rows added below don't end up in the ranking that
    // `RankDataCenter` keeps.
    const rows = item_list.filter(({ order_id }) => order_id <= deepest);
    // With 12 ranked players, places 13 to 20 are added as empty rows. The numbering goes on from
    // the count of rows, so it relies on places that run from 1 without a gap.
    for (let order_id = rows.length + 1; order_id <= fewestRows; order_id++) {
      rows.push(RankItemVO.newInstance(new p_rank_row({ order_id }), RANK_KEY_WAR_KILL));
    }
    // Set ahead of the array, so that the bands are there when the rows are handed over.
    this.players.parameter = this.bands;
    this.players.array = rows;
    this.ownPlace = self_ranking;
    this.boxImg.skin = chestOf(this.bands, self_ranking);
    this.boxImg.gray = self_ranking === 0;
    this.myRankTxx.text = self_ranking > 0 ? String(self_ranking) : '未上榜';
    this.killNumTxt.text = String(self_progress);
  }

  private showRewards(place: number): void {
    // A place outside the bands has no goods; the box then shows the text on how to get a reward
    // instead of the list.
    const band = bandOf(this.bands, place);
    this.goodsTips.visible = true;
    this.goods.array = band ? GoodsVO.parseRewards(band) : [];
    this.goodsList.visible = band !== undefined;
    this.desc.visible = band === undefined;
    this.desc.text = `击败敌军即可上榜，前${this.deepest}名每日可获得奖励`;
  }
}
