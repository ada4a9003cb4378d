/*
 * Gathers the stacks that could pay for a star, lets the player tap them or has them picked by the
 * filter settings, and hands the result over on OK. The candidates are fixed when the dialog
 * opens, and chosen holds the same objects, so membership is tested by identity. What each stack
 * pays is never stored but worked out from chosen whenever it is read. Only confirm writes to
 * HeroDebrisDataCenter; closing in another way leaves the earlier choice as it was.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { HeroDebrisSelectDialogUI } from '#res/hero/HeroDebrisSelectDialogUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { GoodsItem } from '#widgets/GoodsItem';
import { HeroDebrisExpendItem } from '#widgets/HeroDebrisExpendItem';
import { HeroDebrisItemView } from '#widgets/HeroDebrisItemView';
import { nationTabs } from '#widgets/nationTabs';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { GuideConst } from '../../guide/GuideConst.ts';
import { GuideMgr } from '../../guide/GuideMgr.ts';
import { SettingDataCenter } from '../../setting/SettingDataCenter.ts';
import { HeroDebrisDataCenter, type PayingChips } from '../HeroDebrisDataCenter.ts';
import { chipStars, pickSetting } from './HeroDebrisSelectFilterDialog.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_HERO_DEBRIS_SELECT_DIALOG: ChipWish;
  }
}

/** What a star costs. */
interface ChipWish {
  /** The chips that have to be those of certain heroes: they can't be spent a second time. */
  readonly heroStar: readonly { readonly typeId: number }[];
  /** So many chips of a star, whosever they are. */
  readonly comm_hero_chip: GoodsVO;
}

/** Lets the player choose which chips to spend on a star. Nothing is spent before the star itself is asked for. */
export class HeroDebrisSelectDialog extends HeroDebrisSelectDialogUI {
  /**
   * Its num is the amount to reach, its star the one against which the worth of each stack is
   * measured.
   */
  private need!: GoodsVO;
  private candidates!: GoodsVO[];
  /**
   * 0 lists every nation. Changing it narrows the list but not the choice: chosen stacks of
   * another nation stay chosen and go on paying.
   */
  private nation!: number;
  /** In the order of their choice: the first ones pay first. */
  private chosen!: GoodsVO[];
  private candidateList!: UIList<HeroDebrisItemView>;
  private chosenList!: UIList<GoodsItem>;
  private cost!: HeroDebrisExpendItem;

  protected override initData(): void {
    this.resName = UrlConfig.HERO_INFO_RES;
    this.nation = 0;
    this.chosen = [];
  }

  protected override initUI(): void {
    this.candidateList = UIList.SetUIList(this, this.listBox, HeroDebrisItemView, this.toggle, false);
    this.candidateList.SetRepeat(5);
    this.candidateList.SetSpace(20, 12);
    this.chosenList = UIList.SetUIList(this, this.selectList, GoodsItem);
    this.chosenList.SetSpace(12);
    this.cost = this.goodsBox.addChild(new HeroDebrisExpendItem());
    this.cost.setHideBar();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.confirm);
    this.addOnClick(this, this.btnPath, this.openPaths);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.HERO_DEBRIS_FILTER, this, () => this.callLater(this.pick));
  }

  override onOpen({ heroStar, comm_hero_chip }: ChipWish): void {
    this.need = comm_hero_chip;
    this.cost.setData(comm_hero_chip);
    this.candidates = candidatesFor(comm_hero_chip, heroStar);
    const before = HeroDebrisDataCenter.instance.selectIds;
    // The choice confirmed last is found again by id, since selectIds keeps ids and counts, not
    // stacks. It comes back in the order of the candidates; a stack that is no longer among them
    // drops out, and the counts are worked out anew.
    this.chosen = this.candidates.filter(({ oid }) => before.some(({ goodsId }) => goodsId === oid));
    // The candidates are drawn from this callback with marks taken from chosen, so chosen has to
    // be set before the tabs are made.
    nationTabs(this, this.nationBox, (nation) => {
      this.nation = nation;
      this.showCandidates();
    });
    this.showChosen();
  }

  private get shown(): GoodsVO[] {
    return this.candidates.filter((chip) => this.nation === 0 || chip.nation === this.nation);
  }

  private showCandidates(): void {
    this.candidateList.array = this.shown.map((chip, place) =>
      UIList.GetItemData(place, chip, this.chosen.includes(chip)),
    );
  }

  // ---- the choice ----

  /** What each chosen stack brings: nothing more once the need is met. */
  private get payment(): PayingChips[] {
    // With a need of 10 and stacks worth 6, 3 and 5, the counts are 6, 3 and 1. Any stack after
    // these would get 0, as rest never falls below zero.
    let rest = this.need.num;
    return this.chosen.map((chip) => {
      const count = Math.min(rest, HeroDebrisDataCenter.instance.worthOf(chip, this.need.star));
      rest -= count;
      return { goodsId: chip.oid, count };
    });
  }

  private get paid(): number {
    return this.payment.reduce((sum, { count }) => sum + count, 0);
  }

  /**
   * Taking a stack back is tested first, so it works even when the need is met. A new one is
   * refused once enough is paid: to swap, the player has to remove a stack before adding another.
   */
  private toggle(entry: UIListItemData<GoodsVO, boolean>): void {
    const { data: chip, index } = entry;
    if (this.chosen.includes(chip)) this.chosen = this.chosen.filter((other) => other !== chip);
    else if (this.paid >= this.need.num) TipsUtil.showTips('已经满足升星需求');
    else if (!this.isWorthIt(chip)) TipsUtil.showTips('碎片不足,无法转换');
    else this.chosen.push(chip);
    // Asked again instead of flipped, because a refused tap must leave the entry unmarked.
    entry.parameter = this.chosen.includes(chip);
    this.candidateList.refreshItemDta(index);
    this.showChosen();
  }

  /**
   * A stack worth 0 for this star would take a place among the chosen and pay nothing.
   */
  private isWorthIt(chip: GoodsVO): boolean {
    return HeroDebrisDataCenter.instance.worthOf(chip, this.need.star) > 0;
  }

  private showChosen(): void {
    // Read once for the whole row, as each read works out all counts again. It has one entry for
    // each chosen stack in the same order, so place fits both lists.
    const { payment } = this;
    this.chosenList.array = this.chosen.map(({ typeId, star }, place) =>
      GoodsVO.GetVoByTypeId(typeId, star === this.need.star ? payment[place]!.count : 0),
    );
    this.descImg.visible = this.chosen.length === 0;
    this.desc.visible = this.chosen.some(({ kind }) => kind === ItemConst.ITEM_KIND_HERO_CHIP);
    this.cost.setCount(this.paid);
  }

  /** Chooses by itself what the player has allowed for it, the cheapest first. */
  private pick(): void {
    // Starts from nothing, so what was tapped by hand is lost unless the settings allow it too.
    // Only the nation on show is searched.
    this.chosen = [];
    // Stars form the outer loop, so all allowed stacks of one star come before the next star.
    // Within a star the order of the candidates holds, common chips first.
    for (const star of chipStars) {
      for (const chip of this.shown) {
        const isAllowed = SettingDataCenter.instance.isSelect(pickSetting(chip.kind, star), false);
        if (chip.star !== star || !isAllowed || !this.isWorthIt(chip)) continue;
        // paid grows with each push. With a need of 5 and stacks worth 2 each, three are taken,
        // paying 2, 2 and 1; the rest are passed over.
        if (this.paid < this.need.num) this.chosen.push(chip);
      }
    }
    this.showCandidates();
    this.showChosen();
  }

  /**
   * Stores the choice as it stands, even if it is empty or short of the need. The event comes
   * after the store, so a listener can read the new selectIds at once.
   */
  private confirm(): void {
    HeroDebrisDataCenter.instance.selectIds = this.payment;
    this.dispatchEvent(ModuleCommand.UPDATE_SELECT_STAR_DEBRIS);
    this.close();
  }

  private openPaths(): void {
    const common = HeroDebrisDataCenter.instance.getCommonDebrisCfgItemByStar(this.need.star);
    if (common) TipsUtil.ShowPathTypeIdToTips(common.type_id);
  }
}

/** Common chips before those of heroes, each the most precious first. */
function candidatesFor(need: GoodsVO, chipCosts: ChipWish['heroStar']): GoodsVO[] {
  const { common, hero } = HeroDebrisDataCenter.instance.payingFor(need, chipCosts);
  // During the guide for raising a star, the chips of this one type go before even the more
  // precious common ones.
  const isGuided = ({ typeId }: GoodsVO) =>
    GuideMgr.ins.curGuideId === GuideConst.HERO_UP_STAR && typeId === GuideConst.ITEM_COMMON_STAR3_HERO;
  // Higher star first, then lower nation, then lower type id: star 5 stands before star 4 whatever
  // their nations.
  const precious = (a: GoodsVO, b: GoodsVO) => b.star - a.star || a.nation - b.nation || a.typeId - b.typeId;
  common.sort((a, b) => Number(isGuided(b)) - Number(isGuided(a)) || precious(a, b));
  return [...common, ...hero.sort(precious)];
}
