import { MasterSkillOrderDialogUI } from '#res/master/MasterSkillOrderDialogUI';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import { SweaponOperate } from '../SweaponOperate.ts';

/** Which skill comes first when several weapons are ready. */
export class MasterSkillOrderDialog extends MasterSkillOrderDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.confirm);
  }

  /** Shows the known order only once: news of the weapons must not undo what the player chooses. */
  override onOpen(): void {
    this.radioGroup.selectedIndex = MasterDataCenter.instance.skill_cast_type - 1;
  }

  private confirm(): void {
    const order = this.radioGroup.selectedIndex === 0 ? 1 : 2;
    MasterDataCenter.instance.m_sweapon_operate_tos_req(SweaponOperate.SkillOrder, 0, order);
    this.close();
  }
}
