/*
 * A list cell that draws one mount from its EquipRideItemVo and keeps that vo for the tap. Whether
 * `equip` is null decides most of it: the picture for getting one, the red point and what a tap
 * leads to. The star list is made once in initUI and refilled by each UpdateItem.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { EquipRideListItem2UI } from '#res/equip/EquipRideListItem2UI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../../ride/RideDataCenter.ts';
import type { EquipRideItemVo } from '../EquipRideItemVo.ts';
import { nameOfHero } from '../equipRows.ts';
import { showRide } from '../rideCard.ts';

const startLevel = 1;

/** The card of a mount. A tap trains it, or tells where one comes from that the player doesn't own. */
export class EquipRideListItem2 extends EquipRideListItem2UI {
  private ride!: EquipRideItemVo;
  private stars!: UIList<HeroStarBigItem>;

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.starBox, HeroStarBigItem);
    this.stars.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.open);
  }

  UpdateItem({ data }: UIListItemData<EquipRideItemVo>): void {
    this.ride = data;
    const { equip, type_id: typeId, isWear, hero_id: heroId } = data;
    // Without a piece both defaults apply, so an unowned mount is drawn with star 0 and level 1.
    const { star = 0, strength: level = startLevel } = equip ?? {};
    showRide(this, typeId, star, level);
    this.levelTxt.text = String(level);
    HeroStarBigItem.setUiStarList(this.stars, star);
    this.wearerTxt.text = nameOfHero(heroId);
    this.wornMark.visible = isWear;
    this.imgGet.visible = equip === null;
    // The null test must come before CheckIsCanUpdate, which gets the piece itself. A mount that
    // nobody wears shows no red point, even if it could be trained.
    const canGrow = equip !== null && isWear && RideDataCenter.instance.CheckIsCanUpdate(equip);
    this.SetRedPoint(this, canGrow, 190, -5);
  }

  private open(): void {
    const { TYPE_UPDATE_LEVEL: type } = RideDataCenter;
    // This guards both outcomes: while training is closed, a tap doesn't tell the source of an
    // unowned mount either.
    if (!SystemAccess.isSysOpen(PanelEventConstants.RIDE_FORGE, type)) return;
    const { equip: goods, type_id } = this.ride;
    if (goods) this.dispatchEvent(ModuleCommand.OPEN_RIDE_DIALOG, { goods, type });
    else TipsUtil.ShowPathTypeIdToTips(type_id);
  }
}
