/*
 * Fills the row of one member and offers to appoint him. His office is searched by role_id among
 * the careers in FamilyPalaceDataCenter, and whether there is one decides both the text of the
 * post and the label of the button. The row keeps no state of its own, so a new office shows with
 * the next UpdateItem.
 */
import { WarRenMianItemUI } from '#res/war/WarRenMianItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { FamilyDataCenter } from '../../family/FamilyDataCenter.ts';
import type { FamilyMemberItemVO } from '../../family/FamilyMemberItemVO.ts';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';
import { FamilyPalaceMoneyTitleVO } from '../FamilyPalaceMoneyTitleVO.ts';

/** A member, and the office that he has already. */
export class FamilyPalaceRenMianItem extends WarRenMianItemUI {
  protected override addClick(): void {
    // Only the button appoints.
    this.maskThis.on('click', this, (event) => event.stopPropagation());
  }

  UpdateItem({ data: member, index }: UIListItemData<FamilyMemberItemVO>): void {
    const careers = [...FamilyPalaceDataCenter.instance.careerMap.values()];
    const office = careers.find(({ role_id }) => role_id === member.role_id);
    // Rows 0, 2, 4 and so on have a background, which makes stripes.
    this.bg.visible = index % 2 === 0;
    this.nameTxt.text = member.role_name;
    this.titleTxt.text = FamilyDataCenter.getTitleName(member.family_title);
    this.postTxt.text = office ? FamilyPalaceMoneyTitleVO.getVo(office).titleName : '无官职';
    this.levelTxt.text = `等级 ${member.role_level}`;
    this.powerTxt.text = `战力 ${member.power}`;
    // A member without further details shows a contribution of 0.
    this.contribTxt.text = `贡献 ${member.member?.family_contrib ?? 0}`;
    this.btn.label = office ? '调职' : '任命';
  }
}
