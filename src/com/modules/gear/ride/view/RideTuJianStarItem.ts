/*
 * Shows one row of the star book: the mount at that star, and the levels and attributes the row
 * stands for. The list passes the highest index reached, and UpdateItem derives from it whether
 * the row is active, ready or still closed. An active row shows its attributes alone; any other is
 * compared with the row before it. The buttons act on the row stored last, one sending the
 * activation and the other opening the attribute dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { RideTuJianStarItemUI } from '#res/ride/RideTuJianStarItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RideDataCenter } from '../RideDataCenter.ts';
import { rowBefore } from '../RideTuJian.ts';
import { RideTuJianStarAttrItem } from './RideTuJianStarAttrItem.ts';
import { attributesOf } from './steps.ts';

type StarRow = ConfigManager.cfg_ride_tujian_star;

const { TYPE_TUJIAN_STAR } = RideDataCenter;

/** A star of a mount in the book: what it gives all heroes once it is activated. */
export class RideTuJianStarItem extends RideTuJianStarItemUI {
  private row!: StarRow;
  private stars!: UIList<HeroStarBigItem>;
  private attributes!: UIList<RideTuJianStarAttrItem>;

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.costStarList, HeroStarBigItem);
    this.stars.isBoxCenter = true;
    this.attributes = UIList.SetUIList(this, this.attBox, RideTuJianStarAttrItem);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.activeBtn, () => {
      RideDataCenter.instance.m_ride_tujian_active_tos(TYPE_TUJIAN_STAR, this.row.tujian_id);
    });
    this.addOnClick(this, this.showAttrBtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_RIDE_TUJIAN_STAR_ATTR_DIALOG, this.row);
    });
  }

  UpdateItem({ data: row, parameter: reached }: UIListItemData<StarRow, number>): void {
    // With 3 reached, the rows with index 1 to 3 are active and row 4 is not.
    const isActive = row.sort_index <= reached;
    const isReady = RideDataCenter.instance.CheckTuJianStar(reached, row);
    // The click handlers read this field, so it has to change with each update.
    this.row = row;
    this.showMount(row, isActive);
    this.activeImg.visible = isActive;
    this.activeBtn.visible = !isActive;
    this.activeBtn.gray = !isReady;
    this.lightButton(this.activeBtn, isReady);
    this.showLevels(row, isActive);
  }

  private showMount({ ride_id, star }: StarRow, isActive: boolean): void {
    // The mount is pictured as it looks at level 1 of this star. Without such a row the picture
    // stays empty.
    const look = ConfigManager.getRideUpdate(ride_id, star, 1);
    this.nameTxt.text = ConfigManager.cfg_itemCache.get(ride_id)?.name ?? '';
    this.nameTxt.color = ColorUtil.GetQualityToColor(look?.color);
    this.soureImg.skin = look ? `${UrlConfig.RIDE_URL}${look.show}.png` : '';
    this.soureImg.gray = !isActive;
    HeroStarBigItem.setUiStarList(this.stars, star);
  }

  /** Shows what a row gives: everything if it is active, otherwise how much more than the row before it. */
  private showLevels(row: StarRow, isActive: boolean): void {
    // Undefined for an active row, which needs no comparison, and where no earlier row exists.
    const before = isActive ? undefined : (rowBefore(row) as StarRow | undefined);
    const iconOf = ({ show_icon }: StarRow) => `rideTuJian/${show_icon}.png`;
    this.oldBox.visible = !isActive;
    // Falls back on the row's own icon when there is no earlier one.
    this.oldSkillIcon.skin = iconOf(before ?? row);
    // The first row counts up from level 0 to level 1.
    this.oldLevel.text = `${row.sort_index - 1}级`;
    this.newSkillIcon.skin = iconOf(row);
    this.newLevel.text = `${row.sort_index}级`;
    const attributes = attributesOf(row);
    // The empty list leaves an active row without next values. Otherwise the steps run from the
    // earlier row's attributes to this row's.
    this.attributes.array = isActive ? stepsOf(attributes, []) : stepsOf(attributesOf(before), attributes);
  }
}
