/*
 * Shows one pass reward as a row and handles its button. UpdateItem keeps the record it is given
 * and fills the row from it, the config table and the player's present pass. A later tap reads the
 * kept record, whose status decides between claiming the reward and switching to another main tab.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv } from '#core/net/sharedRecords';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { showMissionStatus } from '#modules/start/mission/showMissionStatus';
import { PassRewardItemUI } from '#res/guaJi/PassRewardItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';

/** The reward for one pass. */
export class PassRewardItem extends PassRewardItemUI {
  private bar!: UIProgressBar;
  private goods!: UIGoodsListViewH;
  private reward!: p_kv;

  protected override initUI(): void {
    this.bar = UIProgressBar.SetUIProgressBar(this, this.missionProgress);
    this.goods = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.9);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.claimOrGo);
  }

  UpdateItem({ data }: UIListItemData<p_kv>): void {
    // Kept before the table lookup, so the button acts on this record even when its key has no row
    // and the method returns early.
    this.reward = data;
    showMissionStatus(data.val, { button: this.btn, stamp: this.imgFetched, progress: this.missionProgress });
    const row = ConfigManager.cfg_main_battle_fetchCache.get(data.key);
    if (!row) return;
    // With a pass_id of 30 and a curPass of 12, the title reads 通关30关 and the bar is given 12 of
    // 30.
    this.txtTitle.text = `通关${row.pass_id}关`;
    this.bar.SetProgress(GuaJiDataCenter.instance.curPass, row.pass_id);
    this.goods.array = GoodsVO.parseRewards(row);
  }

  private claimOrGo(): void {
    const { key, val } = this.reward;
    if (val === MissionStatus.Ready) GuaJiDataCenter.instance.m_main_battle_fetch_pass_tos(key);
    else this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  }
}
