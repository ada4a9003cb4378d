/*
 * Shows one weapon with its name and skill, and asks to put it into the lineup when it is tapped.
 * UpdateItem keeps the id that the tap later sends.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { MasterSkillSettingItemUI } from '#res/master/MasterSkillSettingItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponVo } from '../SweaponVo.ts';
import { colorOf, showTitle } from './weaponFigure.ts';

/** A weapon that the lord may carry into fights. A tap chooses it. */
export class MasterSkillSettingItem extends MasterSkillSettingItemUI {
  private typeId!: number;

  protected override initData(): void {
    this.typeId = 0;
  }

  protected override initUI(): void {
    this.weaponItem.hideSelectImg();
  }

  protected override addClick(): void {
    // The id is read at the tap, not when the handler is added, so a row that has been filled with
    // another weapon sends the right one.
    this.addOnClick(this, this, () => MasterDataCenter.instance.m_sweapon_set_lineup_tos_req([this.typeId]));
  }

  UpdateItem({ data }: UIListItemData<SweaponVo>): void {
    this.typeId = data.typeId;
    this.weaponItem.setData(data);
    showTitle(this.nameTxt, data);
    this.nameTxt.color = colorOf(data.typeId);
    const skill = data.cfgStar && MasterDataCenter.instance.getSkillLevelCfgByCfgSweaponStar(data.cfgStar)?.skill_desc;
    this.descTxt.innerHTML = ColorUtil.ReplaceAttrHtml(skill ?? '');
    this.panel.refresh();
    // The tick comes from the first entry of load_list; the tap handler only sends the request.
    this.checkBox.selected = MasterDataCenter.instance.load_list[0] === data.typeId;
  }
}
