import { UrlConfig } from '#core/UrlConfig';
import { Image } from '#engine/ui/Image';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroDebrisSelectDialogUI } from '#res/hero/HeroDebrisSelectDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { PayingChips } from './HeroDebrisDataCenter.ts';
import { HeroDebrisExpendItem } from './HeroDebrisExpendItem.ts';
import { HeroDebrisItemView } from './HeroDebrisItemView.ts';
import { nationTabs } from './nationTabs.ts';

/**
 * Base of the dialogs in which the player chooses the chips to pay with. Subclasses know what he pays for, and spend
 * nothing before he confirms.
 */
export abstract class ChipSelectDialog extends HeroDebrisSelectDialogUI {
  /** The item that stands for the chips, with as many as are needed. */
  protected need!: GoodsVO;
  /** The stacks that the player has chosen, in his order: the first ones pay first. */
  protected chosen: GoodsVO[] = [];
  /** The stacks of the bag that may pay. */
  private offered: readonly GoodsVO[] = [];
  /** The nation whose chips are shown; 0 for all. */
  private nation = 0;
  private candidates!: UIList<HeroDebrisItemView>;
  private chosenList!: UIList<GoodsItem>;
  private cost!: HeroDebrisExpendItem;

  protected override initData(_param: unknown): void {
    this.isTopDialog = true;
    this.resName = UrlConfig.HERO_INFO_RES;
  }

  protected override initUI(): void {
    this.candidates = UIList.SetUIList(this, this.listBox, HeroDebrisItemView, this.toggle, false);
    this.candidates.SetSpace(20, 12);
    this.chosenList = UIList.SetUIList(this, this.selectList, GoodsItem);
    this.chosenList.SetSpace(12);
    this.cost = this.goodsBox.addChild(new HeroDebrisExpendItem());
    this.cost.setHideBar();
    this.furtherCost.payAt(this.okBtn);
    this.emptyTips.UpdateInfo('没有可用的碎片');
    this.helpbtn.visible = this.furtherCost.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.confirm);
    this.addOnClick(this, this.btnPath, () => TipsUtil.ShowPathTypeIdToTips(this.need.typeId));
  }

  protected abstract confirm(): void;

  /** The stacks of the bag that may pay, in their order. */
  protected abstract findChips(): readonly GoodsVO[];

  /** Whether chips are chosen as soon as the bag has them, if no others are: the player only has to agree. */
  protected isProposed(_chip: GoodsVO): boolean {
    return false;
  }

  protected ask(need: GoodsVO): void {
    this.need = need;
    this.cost.setData(need);
    this.Refresh();
  }

  /** The player may leave for more chips and come back: what he has chosen stays chosen as long as the bag has it. */
  protected override Refresh(): void {
    const known = this.offered.map(({ oid }) => oid);
    this.offered = this.findChips();
    this.chosen = this.chosen.flatMap((chip) => this.offered.find(({ oid }) => oid === chip.oid) ?? []);
    if (this.chosen.length === 0)
      this.chosen = this.offered.filter((chip) => !known.includes(chip.oid) && this.isProposed(chip));
    this.showCandidates();
    this.showChosen();
  }

  /** Shows the sign of the only nation whose chips may pay, or none if `nation` is 0 and all may. */
  protected showNation(nation: number): void {
    if (nation > 0) this.nationBox.addChild(new Image(`${UrlConfig.COMMON_PATH}nation_${nation}.png`)).size(48, 48);
  }

  protected offerNations(): void {
    nationTabs(this, this.nationBox, (nation) => {
      this.nation = nation;
      this.showCandidates();
    });
  }

  protected get shown(): GoodsVO[] {
    return this.offered.filter((chip) => this.nation === 0 || chip.nation === this.nation);
  }

  /** Shows the chips of the chosen nation. Those of others stay chosen, though they can't be seen. */
  protected showCandidates(): void {
    const { shown } = this;
    this.candidates.array = shown.map((chip, place) => UIList.GetItemData(place, chip, this.chosen.includes(chip)));
    this.emptyTips.visible = shown.length === 0;
  }

  /** How many of the needed chips a stack stands for. */
  protected worthOf({ num }: GoodsVO): number {
    return num;
  }

  /** What each chosen stack brings: no more than is still missing. */
  protected get payment(): PayingChips[] {
    let rest = this.need.num;
    return this.chosen.map((chip) => {
      const count = Math.min(rest, this.worthOf(chip));
      rest -= count;
      return { goodsId: chip.oid, count };
    });
  }

  protected get paid(): number {
    return this.payment.reduce((sum, { count }) => sum + count, 0);
  }

  /** The stacks to pay with. If they aren't enough, tells the player so and returns null. */
  protected checkPayment(): number[] | null {
    if (this.paid === 0) TipsUtil.showTips('请选择碎片!');
    else if (this.paid < this.need.num) TipsUtil.showTips('所选碎片不满足消耗!');
    else return this.payment.filter(({ count }) => count > 0).map(({ goodsId }) => goodsId);
    return null;
  }

  protected get fullTip(): string {
    return '已经满足解锁需求';
  }

  private toggle(entry: UIListItemData<GoodsVO, boolean>): void {
    const { data: chip, index } = entry;
    if (this.chosen.includes(chip)) this.chosen = this.chosen.filter((other) => other !== chip);
    else if (this.paid >= this.need.num) TipsUtil.showTips(this.fullTip);
    else if (this.worthOf(chip) === 0) TipsUtil.showTips('碎片不足,无法转换');
    else this.chosen.push(chip);
    entry.parameter = this.chosen.includes(chip);
    this.candidates.refreshItemDta(index);
    this.showChosen();
  }

  protected showChosen(): void {
    const { payment } = this;
    this.chosenList.array = this.chosen.map((chip, place) => {
      // A count would mislead where several of these chips stand for one that is needed.
      const isOneForOne = this.worthOf(chip) === chip.num;
      return GoodsVO.GetVoByTypeId(chip.typeId, isOneForOne ? payment[place].count : 0);
    });
    this.descImg.visible = this.chosen.length === 0;
    this.cost.setCount(this.paid);
    this.okBtn.gray = this.paid < this.need.num;
  }
}
