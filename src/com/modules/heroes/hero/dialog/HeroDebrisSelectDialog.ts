import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { ChipSelectDialog } from '../ChipSelectDialog.ts';
import { HeroDebrisDataCenter } from '../HeroDebrisDataCenter.ts';
import type { ChipWish } from '../heroEvents.ts';
import { chipStars, pickSetting } from './HeroDebrisSelectFilterDialog.ts';

/** Lets the player choose which chips to spend on a star. Nothing is spent before the star itself is asked for. */
export class HeroDebrisSelectDialog extends ChipSelectDialog {
  private wish!: ChipWish;

  protected override initUI(): void {
    super.initUI();
    // The help page explains what stars cost, which other dialogs of this kind have nothing to do with.
    this.helpbtn.visible = true;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.HERO_DEBRIS_FILTER, this, () => this.callLater(this.pick));
  }

  override onOpen(wish: ChipWish): void {
    this.wish = wish;
    const stacks = this.findChips();
    // In the order in which they were chosen, as the first ones pay first.
    this.chosen = HeroDebrisDataCenter.instance.selectIds.flatMap(
      ({ goodsId }) => stacks.find(({ oid }) => oid === goodsId) ?? [],
    );
    this.ask(wish.comm_hero_chip);
    this.offerNations();
  }

  protected findChips(): GoodsVO[] {
    return candidatesFor(this.wish.comm_hero_chip, this.wish.heroStar);
  }

  /** Universal chips, unless a guide is just showing the player how to choose them. */
  protected override isProposed({ typeId }: GoodsVO): boolean {
    return typeId === this.wish.comm_hero_chip.typeId && !isExplainingStars();
  }

  /** Chips of a lower star count for less. */
  protected override worthOf(chip: GoodsVO): number {
    return HeroDebrisDataCenter.instance.worthOf(chip, this.need.star);
  }

  protected override get fullTip(): string {
    return '已经满足升星需求';
  }

  protected override showChosen(): void {
    super.showChosen();
    const { spent } = this;
    this.desc.text = spent ? `将消耗${spent}，不可找回` : '武将碎片消耗后不可找回';
    this.desc.visible = spent !== '' || this.chosen.some(({ kind }) => kind === ItemConst.ITEM_KIND_HERO_CHIP);
  }

  /** Several chips of a lower star make one of those that are needed. Tells how many go, such as "2星碎片×6". */
  private get spent(): string {
    const { payment, need } = this;
    const counts = new Map<number, number>();
    for (const [place, chip] of this.chosen.entries()) {
      const price = HeroDebrisDataCenter.instance.priceOf(chip, need.star);
      const { count } = payment[place];
      if (count > 0 && price > 1) counts.set(chip.star, (counts.get(chip.star) ?? 0) + count * price);
    }
    return [...counts].map(([star, count]) => `${star}星碎片×${count}`).join('、');
  }

  /** Chooses chips for the player: of those that he has allowed in the filter, the cheapest first. */
  private pick(): void {
    const isAllowed = ({ kind, star }: GoodsVO) => SettingDataCenter.instance.isSelect(pickSetting(kind, star), false);
    const allowed = this.shown.filter((chip) => isAllowed(chip) && this.worthOf(chip) > 0);
    const cheapestFirst = chipStars.flatMap((star) => allowed.filter((chip) => chip.star === star));
    this.chosen = [];
    for (const chip of cheapestFirst) if (this.paid < this.need.num) this.chosen.push(chip);
    this.showCandidates();
    this.showChosen();
  }

  protected confirm(): void {
    HeroDebrisDataCenter.instance.selectIds = this.payment;
    this.dispatchEvent(ModuleCommand.UPDATE_SELECT_STAR_DEBRIS);
    this.close();
  }
}

const isExplainingStars = () => GuideMgr.ins.curGuideId === GuideConst.HERO_UP_STAR;

/**
 * Common chips before those of heroes, each the most precious first. While the guide explains stars, the chip that it
 * points at comes first.
 */
function candidatesFor(need: GoodsVO, chipCosts: ChipWish['heroStar']): GoodsVO[] {
  const { common, hero } = HeroDebrisDataCenter.instance.payingFor(need, chipCosts);
  const isGuided = ({ typeId }: GoodsVO) => isExplainingStars() && typeId === GuideConst.ITEM_COMMON_STAR3_HERO;
  const precious = (a: GoodsVO, b: GoodsVO) => b.star - a.star || a.nation - b.nation || a.typeId - b.typeId;
  common.sort((a, b) => Number(isGuided(b)) - Number(isGuided(a)) || precious(a, b));
  return [...common, ...hero.sort(precious)];
}
