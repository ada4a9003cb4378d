import { ItemConst } from '#core/constants/ItemConst';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { ArenaSweepTipDialogUI } from '#res/arena/ArenaSweepTipDialogUI';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';

/** Asks how many challenges the server shall fight at once. */
export class ArenaSweepTipDialog extends ArenaSweepTipDialogUI {
  private count!: number;

  protected override initUI(): void {
    this.count = 1;
    this.imgIcon.skin = UrlConfig.getGoodsIconByTypeId(ItemConst.ITEM_YUANG_WU_LING_ID);
  }

  protected override Refresh(): void {
    this.txtRemainTimes.text = `免费次数：${ArenaDataCenter.instance.free_times}`;
    if (this.inputNum.hasFocus) this.onTyped();
    else this.choose(this.count);
  }

  protected override addClick(): void {
    const steps = [
      [this.btnSub10, -10],
      [this.btnSub1, -1],
      [this.btnAdd1, 1],
      [this.btnAdd10, 10],
    ] as const;
    for (const [button, step] of steps) {
      this.addOnClick(this, button, () => this.choose(this.count + step), EventType.CLICK, null, 0);
    }
    // Selects the count, so that typed digits replace it.
    this.inputNum.on(EventType.FOCUS, this.inputNum, this.inputNum.select);
    this.inputNum.on(EventType.INPUT, this, this.onTyped);
    this.inputNum.on(EventType.BLUR, this, () => this.choose(this.count));
    this.addOnClick(this, this.cancelBtn, () => this.close());
    this.addOnClick(this, this.okBtn, this.sweep);
  }

  /** Takes over the typed count. An empty field stays empty, for the next digit. */
  private onTyped(): void {
    const count = Number.parseInt(this.inputNum.text, 10);
    this.choose(count || 1);
    if (!count) this.inputNum.text = '';
  }

  /** Sets the count, as far as the player has challenges. It is 0 if he has none. */
  private choose(count: number): void {
    const { free_times, goodsCount, allTimes } = ArenaDataCenter.instance;
    this.count = Math.min(Math.max(1, count), allTimes);
    this.inputNum.text = String(this.count);
    const needed = Math.max(0, this.count - free_times);
    this.txtCostNum.text = `${needed}（拥有：${goodsCount}）`;
    this.btnAdd1.disabled = this.btnAdd10.disabled = this.count >= allTimes;
    this.okBtn.disabled = this.count === 0;
  }

  private sweep(): void {
    const { instance: arena, SWEEP_TYPE_ONE_KEY } = ArenaDataCenter;
    arena.m_arena_sweep_tos(SWEEP_TYPE_ONE_KEY, this.count, this.selectBox.selected);
    this.close();
  }
}
