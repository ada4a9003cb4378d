/*
 * Lists the hero chips that fit a need, lets the player pick stacks, and sends the picks out as an
 * event when he confirms. The chosen stacks, in their order, are the only state. What each one
 * pays and the total are worked out from them on demand, so every toggle just changes the choice
 * and redraws.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { HeroDebrisSelectDialogUI } from '#res/hero/HeroDebrisSelectDialogUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { GoodsItem } from '#widgets/GoodsItem';
import { HeroDebrisExpendItem } from '#widgets/HeroDebrisExpendItem';
import { HeroDebrisItemView } from '#widgets/HeroDebrisItemView';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import type { PayingChips } from '../../hero/HeroDebrisDataCenter.ts';
import { anyHeroChip, type ChipNeed, MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';

/** Lets the player choose which hero chips to spend on a halo. Nothing is spent before its level is asked for. */
export class HeroHaloUpDebrisDialog extends HeroDebrisSelectDialogUI {
  private need!: ChipNeed;
  /** In the order of their choice: the first ones pay first. */
  private chosen!: GoodsVO[];
  private candidates!: UIList<HeroDebrisItemView>;
  private chosenList!: UIList<GoodsItem>;
  private cost!: HeroDebrisExpendItem;

  protected override initData(need: ChipNeed): void {
    // Must be set before initUI and onOpen, which both read it.
    this.need = need;
    this.chosen = [];
    this.isTopDialog = true;
    this.resName = UrlConfig.HERO_INFO_RES;
  }

  protected override initUI(): void {
    this.candidates = UIList.SetUIList(this, this.listBox, HeroDebrisItemView, this.toggle, false);
    this.candidates.SetRepeat(5);
    this.candidates.SetSpace(20, 12);
    this.chosenList = UIList.SetUIList(this, this.selectList, GoodsItem);
    this.chosenList.SetSpace(12);
    this.cost = this.goodsBox.addChild(new HeroDebrisExpendItem());
    this.cost.setHideBar();
    this.cost.setData(GoodsVO.GetVoByTypeId(anyHeroChip, this.need.num));
    this.desc.text = '提示：只能使用相同国家阵营的武将碎片作为材料进行升级';
    this.helpbtn.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.confirm);
    this.addOnClick(this, this.btnPath, () => TipsUtil.ShowPathTypeIdToTips(anyHeroChip));
  }

  override onOpen(): void {
    const chips = MasterHaloDataCenter.instance.chipsFor(this.need);
    // Nothing is chosen yet, so each entry starts with false as its parameter, the mark that
    // toggle updates later.
    this.candidates.array = chips.map((chip, place) => UIList.GetItemData(place, chip, false));
    this.showChosen();
  }

  /** What each chosen stack brings: no more than is still missing. */
  private get payment(): PayingChips[] {
    // With 10 needed and stacks of 6, 3 and 5 chosen in that order, the counts are 6, 3 and 1.
    // Taking the first stack back gives 3 and 5, which leaves 2 missing.
    let rest = this.need.num;
    return this.chosen.map(({ oid, num }) => {
      const count = Math.min(rest, num);
      rest -= count;
      return { goodsId: oid, count };
    });
  }

  private get paid(): number {
    return this.payment.reduce((sum, { count }) => sum + count, 0);
  }

  private toggle(entry: UIListItemData<GoodsVO, boolean>): void {
    const { data: chip, index } = entry;
    // Compared by identity, which works because the entry hands back the very object that was put
    // into chosen. A stack that is already chosen can be taken back even when the need is met; a
    // further one is refused then, so no stack is added that would pay nothing.
    if (this.chosen.includes(chip)) this.chosen = this.chosen.filter((other) => other !== chip);
    else if (this.paid >= this.need.num) TipsUtil.showTips('已经满足解锁需求');
    else this.chosen.push(chip);
    // Asked again instead of flipped, since a refused pick leaves the choice as it was.
    entry.parameter = this.chosen.includes(chip);
    this.candidates.refreshItemDta(index);
    this.showChosen();
  }

  private showChosen(): void {
    // Taken once, as the getter walks through the whole choice at each reading. Its entries stand
    // in the order of chosen, so the same place serves both.
    const { payment } = this;
    this.chosenList.array = this.chosen.map(({ typeId }, place) =>
      GoodsVO.GetVoByTypeId(typeId, payment[place]!.count),
    );
    this.descImg.visible = this.chosen.length === 0;
    this.cost.setCount(this.paid);
  }

  private confirm(): void {
    // Wrapped, as the bus spreads lists.
    this.dispatchEvent(ModuleCommand.NATION_HUAN_UP_DEBRIS_CHOOSE, [this.payment]);
    this.close();
  }
}
