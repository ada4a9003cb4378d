import { StringUtil } from '#core/util/StringUtil';
import type { FamilyMemberItemVO } from '#modules/legion/family/FamilyMemberItemVO';
import { WarRenMianItemUI } from '#res/war/WarRenMianItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { showCandidate } from '../../war/showCandidate.ts';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';
import { FamilyPalaceMoneyTitleVO } from '../FamilyPalaceMoneyTitleVO.ts';

/** A member, and the office that he has already. */
export class FamilyPalaceRenMianItem extends WarRenMianItemUI {
  protected override addClick(): void {
    // Only the button appoints the member, not a tap on the rest of the row.
    this.maskThis.on('click', this, (event) => event.stopPropagation());
  }

  UpdateItem({ data: member, index }: UIListItemData<FamilyMemberItemVO>): void {
    const careers = [...FamilyPalaceDataCenter.instance.careerMap.values()];
    const office = careers.find(({ role_id }) => role_id === member.role_id);
    this.bg.visible = index % 2 === 0;
    this.powerTxt.text = `战力 ${StringUtil.powerFormat(member.power)}`;
    showCandidate(this, member, office && FamilyPalaceMoneyTitleVO.getVo(office).titleName);
  }
}
