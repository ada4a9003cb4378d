/*
 * Shows the weapon in one place of the lineup and turns a tap into what suits that place. Refresh
 * looks the weapon up in MasterDataCenter, while the tap goes by infoVo first and by isUnLock
 * second: a weapon opens its skill, an open place opens the choice, and otherwise a tip names the
 * terms.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import { MasterWeaponSkillItem } from '../MasterWeaponSkillItem.ts';

/** The divine weapon that the lord carries into fights. A tap explains it, or lets the player choose one. */
export class LineUpWeapon extends MasterWeaponSkillItem {
  protected override initData(): void {
    super.initData();
    this.loadIndex = 1;
  }

  protected override initUI(): void {
    this.drawAnew();
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  protected override Refresh(): void {
    const { load_list } = MasterDataCenter.instance;
    // loadIndex counts from 1, so 1 reads load_list[0]; a missing entry is looked up as id 0.
    this.UpdateData(MasterDataCenter.instance.getIdToSweapon(load_list[this.loadIndex - 1] ?? 0));
  }

  private onTap(): void {
    const { infoVo, isUnLock, opening } = this;
    if (infoVo) this.dispatchEvent(ModuleCommand.OPEN_MASTER_WEAPON_SKILL_SHOW_DIALOG, infoVo.typeId);
    else if (isUnLock) this.dispatchEvent(ModuleCommand.OPEN_MASTER_SKILL_SETING_DIALOG);
    else TipsUtil.showTips(`开服第${opening!.min_open}天和达到${opening!.min_level}级解锁`);
  }
}
