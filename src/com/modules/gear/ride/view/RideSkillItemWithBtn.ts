import { RideDataCenter } from '../RideDataCenter.ts';
import { RideSkillDataCenter } from '../RideSkillDataCenter.ts';
import { RideSkillItem } from '../RideSkillItem.ts';
import type { RideSkillItemVo } from '../RideSkillItemVo.ts';
import { workOnSkill } from '../skillWork.ts';

/** The room below the cell for the button. */
const buttonHeight = 80;

/** A skill of the mount that is being trained, with a button that raises it or learns one. */
export class RideSkillItemWithBtn extends RideSkillItem {
  protected override initUI(): void {
    super.initUI();
    this.height += buttonHeight;
  }

  protected override addClick(): void {
    super.addClick();
    this.addOnClick(this, this.btn, this.press);
  }

  override setVo(vo: RideSkillItemVo): void {
    super.setVo(vo);
    const { rideSkillId, level, isLock } = vo;
    const skills = RideSkillDataCenter.instance;
    this.btn.visible = !isLock && !(rideSkillId > 0 && skills.checkIsRideSkillLevelMax(rideSkillId, level));
    this.btn.label = rideSkillId > 0 ? '升 级' : '学 习';
    this.SetRedPoint(this.btn, rideSkillId > 0 && skills.checkRideSkillCanUpLv(rideSkillId));
  }

  private press(): void {
    const skillId = this.vo?.rideSkillId ?? 0;
    if (skillId === 0) this.openBooks();
    else workOnSkill(RideDataCenter.TYPE_SKILL_UPDATE_LEVEL, skillId, 1);
  }
}
