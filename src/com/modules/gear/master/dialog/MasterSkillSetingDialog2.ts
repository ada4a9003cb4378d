/*
 * Shows the carried weapon above a list of the weapons the player has. Refresh fills both from the
 * data centre. This class sends no choice itself; it only confirms with a tip when news of a
 * changed lineup arrives.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { MasterSkillSetingDialog2UI } from '#res/master/MasterSkillSetingDialog2UI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import { MasterSkillSettingItem } from '../view/MasterSkillSettingItem.ts';

/** Which weapon the lord carries into fights. */
export class MasterSkillSetingDialog2 extends MasterSkillSetingDialog2UI {
  private weapons!: UIList<MasterSkillSettingItem>;

  protected override initUI(): void {
    this.weapons = UIList.SetUIList(this, this.listBox, MasterSkillSettingItem);
    this.weapons.SetSpace(0, 10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.orderBtn, () => this.dispatchEvent(ModuleCommand.OPEN_MASTER_SKILL_ORDER_DIALOG));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SWEAPON_SET_LINEUP, this, () => TipsUtil.showTips('神兵技能已修改'));
  }

  protected override Refresh(): void {
    const { sweaponVos, load_list } = MasterDataCenter.instance;
    // Only the first entry of the list is shown; an empty list looks up 0.
    const carried = MasterDataCenter.instance.getIdToSweapon(load_list[0] ?? 0);
    this.curItem.UpdateData(carried);
    const hasAny = sweaponVos.length > 0;
    // Either the carried weapon's name, or a hint to pick one, or nothing when emptyTxt speaks
    // instead.
    this.curTxt.text = carried?.cfgStar?.name ?? (hasAny ? '点击下方神兵即可出战' : '');
    this.emptyTxt.visible = !hasAny;
    this.weapons.array = sweaponVos;
  }
}
