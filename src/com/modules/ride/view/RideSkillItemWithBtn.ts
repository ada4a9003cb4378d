/*
 * Adds one button to a skill cell and lets the skill id decide what it does: an id above 0 is sent
 * to the server to be raised, and 0 leads to the books instead. setVo settles label, visibility
 * and red point, while press reads the id again from vo at the time of the tap.
 */
import { TipsUtil } from '#ui/TipsUtil';
import { RideDataCenter } from '../RideDataCenter.ts';
import { RideSkillDataCenter } from '../RideSkillDataCenter.ts';
import type { RideSkillItemVo } from '../RideSkillItemVo.ts';
import { RideSkillItem } from './RideSkillItem.ts';

/** Below the cell there is room for the button. */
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
    // A locked cell hides the button. The level check is skipped for id 0, so an unlocked empty
    // cell keeps its button for learning.
    this.btn.visible = !isLock && !(rideSkillId > 0 && skills.checkIsRideSkillLevelMax(rideSkillId, level));
    this.btn.label = rideSkillId > 0 ? '升 级' : '学 习';
    this.SetRedPoint(this.btn, rideSkillId > 0 && skills.checkRideSkillCanUpLv(rideSkillId));
  }

  private press(): void {
    const skill_id = this.vo?.rideSkillId ?? 0;
    if (skill_id === 0) {
      this.openBooks();
      return;
    }
    // The request names the mount by hero_id and oid, so without a mount nothing can be sent.
    const mount = RideSkillDataCenter.instance.getRideSkillBelongRide(skill_id);
    if (!mount) {
      TipsUtil.showTips(`技能未找到对应坐骑, rideSkillId = ${skill_id}`);
      return;
    }
    const { TYPE_SKILL_UPDATE_LEVEL: type, instance } = RideDataCenter;
    instance.m_ride_upgrade_tos({ type, hero_id: mount.hero_id, goods_id: mount.oid, slot: 1, skill_id });
  }
}
