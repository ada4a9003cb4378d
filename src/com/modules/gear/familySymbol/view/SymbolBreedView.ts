/*
 * Shows how far the selected weapon is charged and offers its next step. Refresh reads the weapon
 * from FamilySymbolDataCenter and hands it on for talents, buttons and prices, where its
 * breedStatus decides between charging, raising the star and being complete. Clicks send requests
 * through the data center and leave the view as it is. The label, the price and the request for
 * several charges all take their number from timesFor, so that they agree.
 */
import { cellsOf, goodsCell } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { SymbolBreedViewUI } from '#res/familySymbol/SymbolBreedViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import { BreedStatus, BreedType, type SymbolInfoVo } from '../SymbolInfoVo.ts';
import { SymbolBreedAttrItem } from './SymbolBreedAttrItem.ts';
import { lineFor, openAttributes } from './WeaponPage.ts';

const { KEY_BREED_BREED, KEY_BREED_STAR } = FamilySymbolDataCenter;
const mostTimes = 10;
const symbols = () => FamilySymbolDataCenter.instance;

/** Charges a weapon until its star can rise, which lets it be charged further. */
export class SymbolBreedView extends SymbolBreedViewUI {
  private caps!: UIList<SymbolBreedAttrItem>;

  protected override initUI(): void {
    this.caps = UIList.SetUIList(this, this.boxAttr, SymbolBreedAttrItem);
    this.caps.SetSpace(0, 8);
    this.cost.payAt(this.btn1, this.btnStar);
    this.cost10.payAt(this.btn10);
  }

  protected override addClick(): void {
    openAttributes(this, this.attrbtn);
    this.addOnClick(this, this.btnTalent, () => {
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_SYMBOL_TALENT_DIALOG, symbols().selectKindId);
    });
    this.addOnClick(this, this.btn1, () => symbols().m_bingfu_breed_tos(KEY_BREED_BREED, symbols().selectKindId));
    this.addOnClick(this, this.btn10, () => {
      const { selectInfoVo: weapon, selectKindId } = symbols();
      if (weapon) symbols().m_bingfu_breed_tos(KEY_BREED_BREED, selectKindId, timesFor(weapon));
    });
    this.addOnClick(this, this.btnStar, this.raiseStar);
  }

  /**
   * Sends nothing while the lord's level is too low: with a limit of 48, a lord of level 47 gets
   * the tip. Without a row for the star the tap does nothing.
   */
  private raiseStar(): void {
    const row = symbols().selectInfoVo?.breedRow(BreedType.Star);
    if (!row) return;
    const level = Number(row.role_lv_limit);
    if (roleState.myLevel < level) TipsUtil.showTips(`主公等级不足${level}级`);
    else symbols().m_bingfu_breed_tos(KEY_BREED_STAR, symbols().selectKindId);
  }

  protected override Refresh(): void {
    const { selectInfoVo: weapon } = symbols();
    if (!weapon) return;
    // The rows read their charge from the weapon in the parameter, so it is set before the array
    // that fills them.
    this.caps.parameter = weapon;
    this.caps.array = weapon.capsAt(weapon.star);
    this.showTalents(weapon);
    this.showButtons(weapon);
    this.showPrices(weapon);
  }

  private showTalents(weapon: SymbolInfoVo): void {
    const { star } = weapon;
    this.startxt1.text = `${star}星`;
    const hasNext = weapon.breedRow(BreedType.Star, star + 1) !== undefined;
    this.txtTalent.text = `${star}星天赋：${weapon.talentsAt(star).map(lineFor).join('　') || '尚未开启'}`;
    const next = weapon
      .talentsAt(star + 1)
      .map(lineFor)
      .join('　');
    // Stays empty if there is no further star, and also if the next one brings no talent.
    this.txtNextTalent.text = hasNext && next ? `下一星：${next}` : '';
  }

  private showButtons(weapon: SymbolInfoVo): void {
    const { breedStatus } = weapon;
    const isCharging = breedStatus === BreedStatus.Charging;
    this.btn1.visible = this.btn10.visible = isCharging;
    this.btnStar.visible = breedStatus === BreedStatus.ReadyForStar;
    this.imgMax.visible = breedStatus === BreedStatus.Complete;
    this.btn10.label = `充能${StringUtil.numberToCN(timesFor(weapon))}次`;
    // Without a row the limit becomes NaN, the comparison is false and the button isn't grey.
    this.btnStar.gray = roleState.myLevel < Number(weapon.breedRow(BreedType.Star)?.role_lv_limit);
    const isRed = symbols().checkBreedRedPoint(weapon);
    this.SetRedPoint(this.btn10, isRed, this.btn10.width - 20, 0);
    this.SetRedPoint(this.btnStar, isRed, this.btnStar.width - 20, 0);
  }

  private showPrices(weapon: SymbolInfoVo): void {
    const isCharging = weapon.breedStatus === BreedStatus.Charging;
    const row = weapon.breedRow(isCharging ? BreedType.Charge : BreedType.Star);
    const price = weapon.breedStatus === BreedStatus.Complete || !row ? '' : cellsOf(row, 'cost_')[0];
    this.cost.setCell(price);
    // Each of the two buttons has its price above it.
    this.cost.centerX = isCharging ? -this.cost10.centerX! : 0;
    // Several charges have a price of their own only while the weapon is charging; otherwise the
    // second price is hidden. At 2 stones a charge and 7 charges it reads 14.
    const each = isCharging ? goodsCell(price ?? '') : undefined;
    this.cost10.visible = each !== undefined;
    if (each) this.cost10.setData(each.typeId, each.num * timesFor(weapon));
  }
}

/** How often one press charges the weapon: as often as the player can pay, ten times at most. */
function timesFor(weapon: SymbolInfoVo): number {
  const row = weapon.breedRow(BreedType.Charge);
  const cost = row && goodsCell(cellsOf(row, 'cost_')[0] ?? '');
  const owned = cost ? GoodsManager.instance.GetGoodsNumByTypeId(cost.typeId) : 0;
  return Math.min(mostTimes, Math.max(1, Math.floor(owned / (cost?.num || 1))));
}
