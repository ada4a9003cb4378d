/*
 * A screen with a place for one weapon, its price of rebirth and the goods that would come back.
 * Choosing a weapon, an update event and Refresh all end in showWeapon, which sets the weapon and
 * its returned goods together. The rebirth button sends nothing to the server here: it opens a
 * dialog with a request made of that same pair.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { Handler } from '#engine/core/Handler';
import { has } from '#modules/items/bag/canPay';
import { EquipReturnGoodsVo } from '#modules/items/goods/EquipReturnGoodsVo';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { StarListItem } from '#modules/items/stars/StarListItem';
import { SweaponRecycleViewUI } from '#res/equip/SweaponRecycleViewUI';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { showPayable } from '#ui/controls/showPayable';
import { UIList } from '#ui/lists/UIList';
import { MasterDataCenter } from '../../master/MasterDataCenter.ts';
import type { SweaponVo } from '../../master/SweaponVo.ts';
import { SweaponRecycleSelectDialog } from '../dialog/SweaponRecycleSelectDialog.ts';
import { goodsGrid } from './goodsGrid.ts';
import { starsOf } from './SweaponRecycleSelectItem.ts';

const effectName = 'weapon';
const effectScale = 1.5;

/** Lets a divine weapon be reborn: it begins anew, and what it has cost comes back. */
export class SweaponRecycleView extends SweaponRecycleViewUI {
  /**
   * Null while the place is empty.
   */
  private weapon!: SweaponVo | null;
  /**
   * Belongs to `weapon`: showWeapon replaces both at once, and askForReturn sends them on as they
   * stand.
   */
  private returned!: GoodsVO[];
  private stars!: UIList<StarListItem>;
  private returns!: UIList<GoodsItem>;

  protected override initData(): void {
    // Refresh reads the weapon, so it has to be null and not undefined before the first choice.
    this.weapon = null;
  }

  protected override initUI(): void {
    this.bgImg.skin = `${UrlConfig.EQUIP_URL}bg_6.png`;
    this.stars = UIList.SetUIList(this, this.starBox, StarListItem);
    this.stars.isBoxCenter = true;
    this.returns = goodsGrid(this, this.infoBox);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.addBtn, this.openSelect);
    this.addOnClick(this, this.changeBtn, this.openSelect);
    this.addOnClick(this, this.rebirthBtn, this.askForReturn);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_SWEAPON_RECYCLE_VIEW, this, (typeId) => {
      // 0 tells that a weapon has been reborn. The player may have chosen another one meanwhile.
      if (typeId === 0) this.Refresh();
      else this.showWeapon(typeId);
    });
  }

  /** The chosen weapon may have been reborn although the answer got lost with the line: then the place is empty. */
  protected override Refresh(): void {
    this.showPrice();
    // 0 stands for an empty place, so the check below needs no case of its own for null.
    const typeId = this.weapon?.typeId ?? 0;
    // A weapon that can no longer be reborn is replaced by the empty place; otherwise it is looked
    // up again, which also renews the goods that come back.
    this.showWeapon(MasterDataCenter.instance.isCanSwaponRecycle(typeId) ? typeId : 0);
  }

  private showPrice(): void {
    const { COST_GOLD } = ItemConst;
    const price = GameValues.gold(MiscConst.sweapon_recycle_cost_gold);
    const isPaid = has(COST_GOLD, price);
    this.costImg.skin = UrlConfig.getGoodsIconByTypeId(COST_GOLD);
    this.costTxt.text = String(price);
    showPayable(this.costTxt, this.rebirthBtn, isPaid);
  }

  private openSelect(): void {
    // The dialog reports the choice through this handler, with `this` bound to the screen.
    const selectHandler = new Handler(this, this.showWeapon);
    new SweaponRecycleSelectDialog().open(false, { selectHandler });
  }

  /** Shows the weapon of this type, and what its rebirth gives back; an empty place for 0. */
  private showWeapon(typeId: number): void {
    this.weapon = MasterDataCenter.instance.getIdToSweapon(typeId);
    this.returned = MasterDataCenter.instance.getSweaponForgeTotalCostGoods(typeId);
    this.returns.array = this.returned;
    // One condition drives both: an empty place offers the button for adding and greys the one for
    // rebirth.
    this.addBtn.visible = this.rebirthBtn.gray = this.weapon === null;
    this.weaponBox.visible = this.weapon !== null;
    // Name, stars and effect aren't cleared for an empty place; hiding the box around the weapon
    // is enough.
    if (this.weapon) this.showLooks(this.weapon);
  }

  private showLooks(weapon: SweaponVo): void {
    const { cfg, cfgStar, stage } = weapon;
    this.nameTxt.text = `${cfgStar?.name ?? ''} （${StringUtil.numberToCN(stage)}阶）`;
    this.stars.array = starsOf(weapon);
    // Name and stars are already set at this point, so a weapon without a skin lacks only its
    // effect.
    if (!cfg?.skin) return;
    const effect = this.ShowEffect(cfg.skin, this.weaponEffect, true, 0, 0, undefined, effectName);
    EffectUtil.ScaleEffect(effect, effectScale);
  }

  private askForReturn(): void {
    // Being grey is only a look as far as this method knows, so it checks for the empty place
    // itself.
    if (!this.weapon) return;
    const { typeId: heroId } = this.weapon;
    const request = new EquipReturnGoodsVo({
      type: EquipReturnGoodsVo.WEAPON_REBIRTH,
      heroId,
      goodsList: this.returned,
    });
    this.dispatchEvent(ModuleCommand.OPEN_EQUIP_RETURN_DIALOG, request);
  }
}
