/*
 * Draws one office as a row of a list: title, background by level, shortened holder name and head.
 * `UpdateItem` keeps the office, and a tap on the row sends that object with
 * `FAMILY_PALACE_CHOOSE`.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { StringUtil } from '#core/util/StringUtil';
import { FamilyPalaceMoneyItemUI } from '#res/familypalace/FamilyPalaceMoneyItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { FamilyPalaceMoneyTitleVO } from '../FamilyPalaceMoneyTitleVO.ts';
import { showHolder } from './showOffice.ts';

const longestName = 4;

/** An office and its holder. */
export class FamilyPalaceMoneyItem extends FamilyPalaceMoneyItemUI {
  /**
   * Read when the tap comes, not when the handler is added, so a refilled row sends its newest
   * office.
   */
  private office!: FamilyPalaceMoneyTitleVO;

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.dispatchEvent(ModuleCommand.FAMILY_PALACE_CHOOSE, this.office));
  }

  UpdateItem({ data: office }: UIListItemData<FamilyPalaceMoneyTitleVO>): void {
    this.office = office;
    this.titleNameTxt.text = office.titleName;
    this.titleBg.skin = `familypalace/img_pos_bg_${office.cfg?.level}.png`;
    this.roleNameTxt.text = StringUtil.shorten(office.getRoleName(), longestName);
    showHolder(this.headImg, office);
  }
}
