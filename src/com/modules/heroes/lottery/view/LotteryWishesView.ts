/*
 * Shows the wished heroes of one kind of draw, and hides itself when that kind has no wishes to
 * list. The method show stores the kind; Refresh reads the wishes and the draws still to go for
 * it, and a tap sends it along to the wish dialog. Until show has run the kind is -1, and a tap
 * only gives a hint.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LotteryWishesViewUI } from '#res/lottery/LotteryWishesViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import { LotteryWishHeroItem } from './LotteryWishHeroItem.ts';

/** The heroes whom the player wishes to draw. A tap leads to the whole list. Only some kinds of draws grant wishes. */
export class LotteryWishesView extends LotteryWishesViewUI {
  private kind!: number;
  private heroes!: UIList<LotteryWishHeroItem>;

  protected override initData(): void {
    this.kind = -1;
  }

  protected override initUI(): void {
    this.heroes = UIList.SetUIList(this, this.wishListBox, LotteryWishHeroItem, this.openWishes, false);
    this.heroes.SetSpace(10);
    this.heroes.isBoxCenter = true;
    this.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnReset, this.openWishes);
  }

  show(lotteryType: number): void {
    this.kind = lotteryType;
    this.drawAnew();
  }

  protected override Refresh(): void {
    const wishes = LotteryDataCenter.instance.getWishHeroList2(this.kind);
    this.visible = wishes.length > 0;
    // With 3 draws to go, the list is grey, the text names the 3, and empty places get no red
    // point.
    const drawsBefore = LotteryDataCenter.instance.drawsBeforeWish(this.kind);
    this.wishListBox.gray = drawsBefore > 0;
    this.openingTxt.text = drawsBefore > 0 ? `再招募${drawsBefore}次开启` : '';
    this.heroes.parameter = { isOpenWish: drawsBefore === 0 };
    this.heroes.array = wishes;
  }

  private openWishes(): void {
    if (this.kind < 0) TipsUtil.showTips('先选择一个国家');
    else this.dispatchEvent(ModuleCommand.OPEN_LOTTERY_WISH_DIALOG, { lottery_type: this.kind });
  }
}
