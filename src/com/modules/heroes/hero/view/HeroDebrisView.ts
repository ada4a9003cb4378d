/*
 * Shows the player's hero chips in a grid, with the details and the use of the chosen ones beside
 * it. Refresh rebuilds the grid and chooses a stack; choose passes it to show, which sets cfg, and
 * the buttons act on cfg. Whether the player has the hero decides if the main button composes him
 * or leads to his star page.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroDebrisViewUI } from '#res/hero/HeroDebrisViewUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroDebrisDataCenter } from '../HeroDebrisDataCenter.ts';
import { bindFates } from './fatesButton.ts';
import { HeroDebrisGoodsItem, useOfChips } from './HeroDebrisGoodsItem.ts';

/** The chips of heroes that the player has. They compose a hero, and later raise its star. */
export class HeroDebrisView extends HeroDebrisViewUI {
  private chips!: UIList<HeroDebrisGoodsItem>;
  private progress!: UIProgressBar;
  /** The hero whose chips are chosen. */
  private cfg!: ConfigManager.cfg_hero_base | null;

  protected override initData(): void {
    this.cfg = null;
  }

  protected override initUI(): void {
    this.chips = UIList.SetUIList(this, this.listBox, HeroDebrisGoodsItem, this.choose, false);
    this.chips.SetRepeat(6);
    this.chips.SetSpace(12, 12);
    this.chips.SetPadding(6);
    this.chips.isFillGrid = true;
    this.chips.parameter = { isClick: false };
    this.progress = UIProgressBar.SetUIProgressBar(this, this.expBar);
    bindFates(this, this.btn_1);
  }

  protected override addClick(): void {
    const sell = () => this.dispatchEvent(ModuleCommand.OPEN_HERO_SELL_DIALOG, ItemConst.TYPE_DEBRIS);
    this.addOnClick(this, this.btn_2, sell);
    this.addOnClick(this, this.btn_3, () => this.cfg && TipsUtil.ShowPathTypeIdToTips(this.cfg.hero_chip_id));
    this.addOnClick(this, this.btn_4, this.use);
  }

  protected override Refresh(): void {
    const { instance: heroes } = HeroDataCenter;
    // A chip that another screen asked for goes first, otherwise the present choice stays. It must
    // be read before show(null) below, which clears cfg.
    const wantedId = heroes.select_chip_id || this.cfg?.hero_chip_id;
    // The request counts once; left standing, it would undo the player's own choice at the next
    // refresh.
    heroes.select_chip_id = 0;
    const chips = ownedChips();
    const wanted = chips.findIndex(({ typeId }) => typeId === wantedId);
    this.chips.array = chips;
    // The wanted chips may be used up. Then the list returns to its top and the first stack is
    // chosen.
    if (wanted < 0) this.chips.ScrollTo(0);
    // Empties the details first, so that nothing of the former chips remains when the player has
    // none left.
    this.show(null);
    if (chips.length > 0) this.chips.choose(Math.max(0, wanted));
  }

  private choose({ data }: UIListItemData<GoodsVO | null>): void {
    this.show(data);
  }

  private show(chip: GoodsVO | null): void {
    this.cfg = (chip && HeroDebrisDataCenter.instance.getCfgHeroByDebrisId(chip.typeId)) ?? null;
    if (chip) this.goodsBox.SetGoodsVoData(chip);
    else this.goodsBox.Clean();
    this.nameTxt.text = chip?.name ?? '';
    this.descTxt.text = chip?.item.desc ?? '';
    // Chips without a hero keep their name and description but offer no action. This has to come
    // before showUse, which hides the bar again for an owned hero.
    for (const part of [this.btn_3, this.btn_4, this.stateTxt, this.expBar]) part.visible = this.cfg !== null;
    if (this.cfg && chip) this.showUse(this.cfg, chip.num);
  }

  private showUse({ type_id, compose_chip_num }: ConfigManager.cfg_hero_base, count: number): void {
    const isOwned = HeroDataCenter.instance.getHeroByTypeId(type_id) !== null;
    // With 155 chips of 50 needed the button is lit; with 30 it is disabled. For an owned hero it
    // stays enabled whatever the count, since it only opens his star page.
    const isReady = !isOwned && count >= compose_chip_num;
    this.stateTxt.text = isOwned ? '' : '合成：';
    this.expBar.visible = !isOwned;
    this.progress.SetValue(count, compose_chip_num);
    this.btn_4.label = isOwned ? '升 星' : '合 成';
    this.btn_4.disabled = !isOwned && !isReady;
    this.lightButton(this.btn_4, isReady);
  }

  private use(): void {
    if (!this.cfg) return;
    const { type_id, hero_chip_id } = this.cfg;
    // Looked up at the tap, so a hero who has arrived since the last drawing is not composed
    // again.
    const hero = HeroDataCenter.instance.getHeroByTypeId(type_id);
    if (hero) {
      TipsUtil.OpenHeroInfoDialog(hero, 0, HeroDataCenter.TAB_STAR);
      return;
    }
    const stack = GoodsManager.instance.GetGoodsByTypeId(hero_chip_id)?.[0];
    if (stack) HeroDataCenter.instance.m_item_compose_tos(stack.oid);
  }
}

/** The player's chips: those that can compose a hero first, then those that can raise a star, then the others. */
function ownedChips(): GoodsVO[] {
  const chips = HeroDataCenter.baseCfgHeroArr
    .map(({ hero_chip_id: id }) => GoodsVO.GetVoByTypeId(id, HeroDebrisDataCenter.instance.getHasDebrisNum(id)))
    .filter(({ num }) => num > 0);
  // The values of ChipUse serve as ranks, 2 for composing down to 0 for nothing. Each is worked
  // out once before sorting; ties go by colour, then number, then the lower type id.
  const uses = new Map(chips.map((chip) => [chip, useOfChips(chip)]));
  return chips.sort((a, b) => uses.get(b)! - uses.get(a)! || b.color - a.color || b.num - a.num || a.typeId - b.typeId);
}
