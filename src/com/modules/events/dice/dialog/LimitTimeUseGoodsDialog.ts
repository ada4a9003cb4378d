/*
 * Opening stores the request and draws one item or two; the confirm button later reads that stored
 * request and passes it to DiceDataCenter. Until that tap nothing is used.
 */
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { LimitTimeUseGoodsDialogUI } from '#res/dice/LimitTimeUseGoodsDialogUI';
import { DiceDataCenter } from '../DiceDataCenter.ts';
import type { Replacement } from '../diceEvents.ts';

/** Asks before an item takes the place of another one, which is lost. */
export class LimitTimeUseGoodsDialog extends LimitTimeUseGoodsDialogUI {
  private wish!: Replacement;

  protected override addClick(): void {
    this.addOnClick(this, this.useBtn, () => {
      const { useTypeid, toSn } = this.wish;
      // The box counts only on confirming; closing the dialog in another way leaves asksBeforeUse
      // as it was.
      if (this.selectBox.selected) DiceDataCenter.instance.asksBeforeUse = false;
      DiceDataCenter.instance.use(useTypeid, toSn);
      this.close();
    });
  }

  override onOpen(wish: Replacement): void {
    this.wish = wish;
    const { fromTypeId, useTypeid } = wish;
    const isReplaced = fromTypeId > 0;
    this.descTxt.text = isReplaced ? '原道具将会消失，是否确定使用？' : '是否确定使用？';
    this.fromItem.visible = this.arrowImg.visible = isReplaced;
    // With fromTypeId 0 nothing is lost, so the new item stands alone in the middle.
    this.toItem.centerX = isReplaced ? 112 : 0;
    if (isReplaced) this.fromItem.SetData(GoodsVO.GetVoByTypeId(fromTypeId));
    this.toItem.SetData(GoodsVO.GetVoByTypeId(useTypeid));
  }
}
