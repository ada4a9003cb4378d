/*
 * Lists the halos and shows what the next level of the selected one costs, with the button that
 * asks the server for it. The list and each Refresh lead to showCosts, which draws the cost box
 * from the row of the halo's current level. Chips are picked in another dialog, come back through
 * an event and are kept until the row changes. The upgrade request then carries the ids of those
 * that are still in the bag.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { anyHeroChip, type PayingChips } from '#modules/heroes/hero/HeroDebrisDataCenter';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MasterHaloUpgradeUI } from '#res/masterHalo/MasterHaloUpgradeUI';
import { UIList } from '#ui/lists/UIList';
import { type HaloNeed, MasterHaloDataCenter } from '../MasterHaloDataCenter.ts';
import { countFor, type HaloHeroes } from './haloRow.ts';
import { MasterHaloHuanUpItem } from './MasterHaloHuanUpItem.ts';

/** How high the costs are: usually, and at least with conditions above them. */
const costHeight = { usual: 150, withNeeds: 224 };
const aboveCosts = 12;

/** Raises halos. */
export class MasterHaloUpgrade extends MasterHaloUpgradeUI {
  private halos!: UIList<MasterHaloHuanUpItem>;
  /** The level whose costs are shown. */
  private shownRow!: ConfigManager.cfg_nation_halo_level | undefined;
  /** What the player has chosen to pay with. */
  private chips!: readonly PayingChips[];

  protected override initUI(): void {
    this.halos = UIList.SetUIList(this, this.listBox, MasterHaloHuanUpItem, this.showCosts);
    this.halos.SetSpace(0, 8);
    // Has to be a list before the first showCosts, which counts the chips even when none were
    // chosen.
    this.chips = [];
    this.chipCost.selectIcon.visible = true;
    this.expendItem1.isNotShowTips = this.expendItem2.isNotShowTips = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goupbtn, this.upgrade);
    this.addOnClick(this, this.chipCost, this.chooseChips);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.NATION_HUAN_UP_DEBRIS_CHOOSE, this, this.onChipsChosen);
  }

  onParameter(heroes: HaloHeroes): void {
    const halos = MasterHaloDataCenter.instance;
    // The counts stand in the order of halos.halos, so an index in one fits the other. With counts
    // 2, 5, 5 index 1 is chosen, the first of the equals.
    const counts = halos.halos.map(({ type }) => countFor(type, heroes));
    this.halos.parameter = heroes;
    this.halos.array = halos.halos;
    // The halo that shines over most of the heroes is chosen first.
    this.halos.choose(counts.indexOf(Math.max(...counts)));
  }

  protected override Refresh(): void {
    this.halos.array = MasterHaloDataCenter.instance.halos;
    this.showCosts();
  }

  /**
   * Worked out at each use from the selected item, so it follows both the selection and a raised
   * level. It is undefined while nothing is selected.
   */
  private get row(): ConfigManager.cfg_nation_halo_level | undefined {
    const halo = this.halos.array.get(this.halos.selectedIndex)?.data;
    return halo && MasterHaloDataCenter.instance.rowOf(halo.type);
  }

  /** Shows what the next level costs. Every level needs a new choice of chips. */
  private showCosts(): void {
    const { row } = this;
    const halos = MasterHaloDataCenter.instance;
    // A row whose first cost fills no cell counts as the last level: the button goes and the text
    // for a full halo takes its place.
    const isLast = !row || !this.expendItem1.setCell(row.cost_1);
    this.expendItem2.setCell(row?.cost_2);
    this.goupbtn.visible = !isLast;
    this.fullTxt.visible = isLast;
    this.needTxt.innerHTML = row ? halos.needsOf(row).map(needLine).join('<br/>') : '';
    const { innerHTML: needs, y, contextHeight } = this.needTxt;
    const { usual, withNeeds } = costHeight;
    // With y 10 and a text 30 high the sum is 150 + 10 + 30 = 190, so the minimum of 224 holds; a
    // text 90 high gives 250. Without conditions it stays at 150.
    this.costBox.height = needs ? Math.max(withNeeds, usual + y + contextHeight) : usual;
    this.listBox.bottom = this.costBox.height + aboveCosts;
    const chips = row && halos.chipNeedOf(row);
    this.chipCost.visible = Boolean(chips);
    if (chips) this.chipCost.setData(GoodsVO.GetVoByTypeId(anyHeroChip, chips.num));
    // Has to run before shownRow is set, or the rows would always be equal and the chips chosen
    // for the former level would stay.
    this.onChipsChosen(row === this.shownRow ? this.chips : []);
    this.shownRow = row;
    const isReady = row !== undefined && halos.checkHaloUp(row.type);
    this.goupbtn.gray = !isReady;
    this.SetRedPoint(this.goupbtn, isReady, this.goupbtn.width - 20, 0);
  }

  private chooseChips(): void {
    const need = this.row && MasterHaloDataCenter.instance.chipNeedOf(this.row);
    if (need) this.dispatchEvent(ModuleCommand.OPEN_HERO_HALO_UP_DEBRIS_DIALOG, need);
  }

  /**
   * Also called by showCosts, so the number on the cell is counted again from the bag at each
   * redraw.
   */
  private onChipsChosen(chips: readonly PayingChips[]): void {
    this.chips = chips;
    this.chipCost.setCount(this.chosenCount);
  }

  /** The chosen chips, without those that the player has spent elsewhere since, as on a hero's star. */
  private get payment(): readonly PayingChips[] {
    const bag = GoodsManager.instance;
    // A stack counts in full or not at all: if 5 were chosen and only 3 are left, it adds 0, not
    // 3.
    return this.chips.filter(({ goodsId, count }) => count > 0 && (bag.getGoodsById(goodsId)?.num ?? 0) >= count);
  }

  private get chosenCount(): number {
    return this.payment.reduce((sum, { count }) => sum + count, 0);
  }

  /** Raises the halo. If only the choice of chips is missing, it opens. */
  private upgrade(): void {
    const { row } = this;
    if (!row) return;
    const halos = MasterHaloDataCenter.instance;
    const chipIds = this.payment.map(({ goodsId }) => goodsId);
    halos.m_nation_halo_upgrade_tos(row.type, chipIds);
    const wanted = halos.chipNeedOf(row)?.num ?? 0;
    // If 10 chips are wanted and 4 chosen, the choice opens, provided checkHaloUp agrees. A row
    // without a need for chips wants 0, so it never opens for that.
    if (this.chosenCount < wanted && halos.checkHaloUp(row.type)) this.chooseChips();
  }
}

const needLine = ({ name, level, isMet }: HaloNeed) =>
  ColorUtil.GetColorHtml(`需要${name}达到${level}级`, isMet ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED);
