import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_item } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { Dialog } from '#engine/ui/Dialog';
import { CommonRewardItem } from '#modules/items/common/CommonRewardItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { ArenaSweepSuccDialogUI } from '#res/arena/ArenaSweepSuccDialogUI';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';
import type { m_arena_sweep_toc } from '../arenaMessages.ts';
import { askForSweep } from '../sweeps.ts';
import { ArenaSweepSuccItem } from '../view/ArenaSweepSuccItem.ts';
import { ArenaSweepSumItem } from '../view/ArenaSweepSumItem.ts';

const rowMs = 300;
const scrollMs = 100;
const gap = 5;

const goodsOf = (items: readonly p_item[]) => items.map(({ type_id, num }) => GoodsVO.GetVoByTypeId(type_id, num));

/** The result of a sweep. Five challenges are listed one by one, any other number is summed up. */
export class ArenaSweepSuccDialog extends ArenaSweepSuccDialogUI {
  private isWhole = false;
  /** The rows that haven't been shown yet. */
  private rows: Sprite[] = [];

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ARENA_INFO, this, this.showRank);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSweep, this.sweepOn);
    this.addOnClick(this, this.logsTxt, () => this.dispatchEvent(ModuleCommand.OPEN_ARENA_LOG_DIALOG));
  }

  override onOpen(result: m_arena_sweep_toc | null): void {
    if (!result) {
      this.close();
      return;
    }
    this.isWhole = result.sweep_type === ArenaDataCenter.SWEEP_TYPE_ONE_KEY;
    this.titleTxt.text = this.isWhole ? '挑战战报' : '扫荡';
    this.btnSweep.label = this.isWhole ? '继续挑战' : '扫荡5次';
    this.oneSweepBox.visible = this.isWhole;
    this.contentBox.visible = !this.isWhole;
    if (this.isWhole) this.showWhole(result);
    else this.showRows(result);
    this.Refresh();
  }

  protected override Refresh(): void {
    this.btnSweep.disabled = this.isWhole && ArenaDataCenter.instance.allTimes === 0;
  }

  private sweepOn(): void {
    if (this.isWhole) this.dispatchEvent(ModuleCommand.OPEN_ARENA_SWEEP_TIP_DIALOG);
    else askForSweep();
    this.close(Dialog.OK);
  }

  private showWhole({ sweep_times, use_item_cnt, rewards }: m_arena_sweep_toc): void {
    this.imgIcon.skin = UrlConfig.getGoodsIconByTypeId(ItemConst.ITEM_YUANG_WU_LING_ID);
    this.txtSweepTimes.text = `挑战次数：${sweep_times}次`;
    this.txtCostNum.text = String(use_item_cnt);
    const left = ArenaDataCenter.instance.sweepsOrdered - sweep_times;
    this.endedTxt.text = left > 0 ? `已无合适的对手，余下${left}次未消耗` : '';
    this.showRank();
    const goods = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', CommonRewardItem);
    const gains = goodsOf(rewards[0]?.rewards ?? []);
    goods.array = gains;
    this.noGainsTxt.visible = gains.length === 0;
  }

  private showRank(): void {
    this.txtRank.text = String(ArenaDataCenter.instance.rank || '未上榜');
  }

  // ---- fight by fight ----

  private showRows({ rewards: fights }: m_arena_sweep_toc): void {
    const sum = new ArenaSweepSumItem();
    sum.UpdateInfo(fights.length, GoodsVO.GetSumGoodsVo(goodsOf(fights.flatMap(({ rewards }) => rewards))));
    this.rows = [...fights.map((fight) => ArenaSweepSuccItem.of(fight)), sum];
    this.timer.loop(rowMs, this, this.showNextRow);
  }

  /** Adds the next row, and scrolls to it. */
  private showNextRow(): void {
    const row = this.rows.shift();
    if (!row) {
      this.timer.clear(this, this.showNextRow);
      return;
    }
    const { contentBox: panel } = this;
    const { content, vScrollBar: bar } = panel;
    const last = content.children.at(-1);
    row.y = last ? last.y + last.height + gap : 0;
    panel.addChild(row);
    panel.refresh();
    Tween.to(bar, { value: bar.max }, scrollMs);
  }

  /** The first press on closing shows all remaining rows at once, the next one closes. */
  override close(type?: string): void {
    if (type !== Dialog.CLOSE || this.rows.length === 0) super.close(type);
    else while (this.rows.length > 0) this.showNextRow();
  }

  /** Rows that haven't been shown don't belong to the dialog yet: they have to be destroyed by hand. */
  protected override onClose(): void {
    for (const row of this.rows) row.destroy();
  }

  /** A sweep may have led to a new best rank. The player hears of it, unless he was led to another screen. */
  protected override onClosed(type?: string): void {
    if (type) this.dispatchEvent(ModuleCommand.OPEN_ARENA_HINT_UP_DIALOG);
  }
}
