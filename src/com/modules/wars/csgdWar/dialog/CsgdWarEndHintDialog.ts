/*
 * Tells the player how a round ended, from the message it is opened with. The round number chooses
 * between two layouts: the last round shows the winner and the ranking of legions, an earlier one
 * the player's own place and its rewards. After the last round the ranking is also stored in
 * RankDataCenter.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { bandOf } from '#modules/people/rank/places';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { CsgdWarEndHintDialogUI } from '#res/csgdwar/CsgdWarEndHintDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { UIList } from '#ui/lists/UIList';
import { WarState } from '../../wars/WarState.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import type { m_csm_war_end_toc } from '../csgdWarMessages.ts';
import { WarPlaceItem } from '../view/WarPlaceItem.ts';
import { RankedPeriod } from '../warPeriod.ts';

/** How a round of a war has ended for the player; after the last one, who has won the war. */
export class CsgdWarEndHintDialog extends CsgdWarEndHintDialogUI {
  private legions!: UIList<WarPlaceItem>;
  private goods!: UIGoodsListViewH<GoodsItem>;

  protected override initData(): void {
    this.resName = UrlConfig.RANK_RES;
  }

  protected override initUI(): void {
    this.legions = UIList.SetUIList(this, this.rankBox, WarPlaceItem);
    this.legions.SetSpace(0, 3);
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'center', GoodsItem);
    this.goods.SetSpace(12);
  }

  override onOpen(end: m_csm_war_end_toc): void {
    GuideMgr.ins.hideWhileOpen(this);
    // The player is being told of the end now. Were the flag still set, CsgdWarSceneDialog would
    // handle the stored status again when it next opens, and could announce the same pause a
    // second time.
    CsgdWarDataCenter.instance.of(end.war_type).wasFought = false;
    const { type: vo } = WarState.of(end.war_type);
    // With a duration of 7, round 6 still shows the player's place and round 7 the winner.
    const isLast = end.round === vo.duration;
    this.titleTxt.text = vo.showName;
    this.imgBg.skin = `${UrlConfig.CSGDWAR_UI_URL}banner_${vo.warType}.png`;
    this.rankBox.visible = isLast;
    this.goodsBox.visible = !isLast;
    if (isLast) this.showWinner(end);
    else this.showPlace(end);
    this.addOnClick(this, this.okBtn, () => this.close());
    // The button opens the tab of legions (index 0) after the last round and that of players
    // (index 1) before it. `is_last` is true either way, so CsgdWarRankDialog takes the _LAST
    // keys.
    this.addOnClick(this, this.rankBtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_CSGD_WAR_RANK_DIALOG, { index: isLast ? 0 : 1, is_last: true, vo }),
    );
  }

  private showWinner({ war_type, ranking_list, owner_rank, owner_family_rank }: m_csm_war_end_toc): void {
    const { showName, RANK_KEY_WAR_FAMILY: rank_key } = WarState.of(war_type).type;
    // The name goes into innerHTML, so its markup has to be escaped. An empty ranking gives an
    // empty name rather than an error.
    const winner = HtmlUtil.escape(ranking_list[0]?.entity_name ?? '');
    const own = `您的军团在本轮争夺战中获得第${owner_family_rank}名的成绩，个人排名第${owner_rank}名`;
    this.content.innerHTML = `恭喜【${winner}】军团在${showName}中获得第一名，<br/>${own}`;
    const { Present: server_type } = RankedPeriod;
    // The message carries the legion's place but no score of its own, so self_progress is 0.
    const info = { rank_key, server_type, self_ranking: owner_family_rank, self_progress: 0, ranking_list };
    RankDataCenter.instance.setRankVOInfo(rank_key, info, server_type);
    this.legions.array = ranking_list;
  }

  private showPlace({ war_type, owner_rank: place }: m_csm_war_end_toc): void {
    const { showName, RANK_KEY_WAR_SOLE } = WarState.of(war_type).type;
    // A war without reward bands counts as having an empty list, and a place for which bandOf
    // finds no band leaves the goods list empty.
    const bands = ConfigManager.cfg_rank_rewardsCache.get(RANK_KEY_WAR_SOLE) ?? [];
    const band = bandOf(bands, place);
    this.content.innerHTML = `你在${showName}中，获得第${place}名的成绩`;
    this.goods.array = band ? GoodsVO.parseRewards(band) : [];
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows();
  }
}
