/*
 * Fills a list four across with the goods it is given and lowers the dialog's height by the rows
 * they leave empty out of three; a tap on the button closes it.
 */
import { preview_reward_dialogUI } from '#res/common/preview_reward_dialogUI';
import { UIList } from '#ui/lists/UIList';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { CommonRewardItem } from './CommonRewardItem.ts';

const [columns, rows] = [4, 3];
const rowHeight = 152;

interface PreviewParam {
  readonly goods: readonly GoodsVO[];
  /** The player has taken them already. */
  readonly isTaken: boolean;
}

/** Shows what may be won, or what was in a box that is empty now. */
export class PreviewRewardDialog extends preview_reward_dialogUI {
  private list!: UIList<CommonRewardItem>;

  protected override initUI(): void {
    this.list = UIList.SetUIList(this, this.rewardBox, CommonRewardItem);
    this.list.SetSpace(12, 4);
    this.list.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, () => this.close());
  }

  override onOpen({ goods, isTaken }: PreviewParam): void {
    if (isTaken) this.noteTxt.text = '以下奖励已领取';
    // Five goods take two rows, so one is spare and the dialog loses 152. No goods still count as
    // one row, and 13 or more give a negative number, which the next line turns into 0.
    const spareRows = rows - Math.ceil(Math.max(goods.length, 1) / columns);
    this.fitHeight(this.height - Math.max(0, spareRows) * rowHeight);
    this.list.array = goods;
  }
}
