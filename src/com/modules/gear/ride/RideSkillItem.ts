/*
 * Shows one skill place of a mount as a filled, empty or locked cell, driven by a
 * `RideSkillItemVo`. Lists hand over their data through `UpdateItem`, which passes it to `setVo`;
 * that switches the parts of the cell on or off and fills in the skill if there is one. The tap
 * handlers read the `vo` stored last, so they are registered once and follow later changes.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import type { SkillItem } from '#modules/heroes/skill/SkillItem';
import { appear, skillIn } from '#modules/heroes/skill/skillIn';
import { RideSkillItemUI } from '#res/ride/RideSkillItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { RideSkillItemVo } from './RideSkillItemVo.ts';

/** A skill of a mount, the place for one, or its lock. */
export class RideSkillItem extends RideSkillItemUI {
  vo!: RideSkillItemVo | null;
  private skill!: SkillItem;

  protected override initData(): void {
    this.vo = null;
  }

  protected override initUI(): void {
    this.skill = skillIn(this.skillBox);
    this.btn.visible = false;
  }

  protected override addClick(): void {
    // `vo` is null until the first `setVo`, hence the guard.
    this.addOnClick(this, this.imgClick, () => this.vo && TipsUtil.showRideSkillDetailDialog(this.vo));
    this.addOnClick(this, this.imgNotOpen, this.openBooks);
    this.addOnClick(this, this.boxLock, () => TipsUtil.showTips('暂未解锁,敬请期待'));
  }

  UpdateItem({ data }: UIListItemData<RideSkillItemVo | null>): void {
    this.visible = data !== null;
    if (data) this.setVo(data);
  }

  setVo(vo: RideSkillItemVo): void {
    const { rideSkillId, isLock, isShowSkillName, isCanLoadSkill } = vo;
    this.vo = vo;
    this.skillBox.visible = this.imgClick.visible = rideSkillId > 0;
    this.imgNotOpen.visible = rideSkillId === 0;
    this.addImg.visible = isCanLoadSkill;
    this.boxLock.visible = isLock;
    this.boxUnLock.visible = !isLock;
    this.skillNameBox.visible = !isLock && isShowSkillName;
    // Emptied first because `showSkill` runs for filled places only and may stop early; a reused
    // cell would otherwise keep the former name.
    this.skillNameTxt.text = '';
    if (rideSkillId > 0) this.showSkill(vo);
  }

  private showSkill({ rideSkillId, level, cfgSkill, cfgRideSkill }: RideSkillItemVo): void {
    // `cfgRideSkill` is looked up by skill and level, so a known skill without a row for its level
    // ends here too.
    if (!cfgSkill || !cfgRideSkill) {
      TipsUtil.showTips(`获取技能数据错误:${rideSkillId}`);
      return;
    }
    this.skillNameTxt.text = cfgSkill.name;
    this.skillNameTxt.color = ColorUtil.qualityOnPicture(cfgSkill.color);
    this.skill.skillLevel = level;
    this.skill.setDataById(rideSkillId);
    this.ShowColorEffect();
  }

  /** Shows the glow that precious skills have. */
  ShowColorEffect(): void {
    // A missing `vo`, a missing row and a blank effect all come out as '', which turns off the
    // glow of a skill shown earlier.
    const effect = this.vo?.cfgRideSkill?.effect ?? '';
    this.skill.setIsShowColorEffect(effect !== '', effect);
  }

  // ---- news ----

  /** Plays an effect for a skill that has just been learnt or raised. */
  showSkillItemEff(effectName: string): void {
    appear(this.skill);
    this.ShowEffectCenter(effectName, this.skillBox);
  }

  /** Lets the skill pop up among rewards. */
  playItemEffect(): void {
    // `UpdateItem` may have hidden the cell. It starts at a hundredth of its size and grows to
    // full scale.
    this.visible = true;
    this.scale(0.01);
    Tween.to(this, { scaleX: 1, scaleY: 1 }, 100);
    this.ShowEffectCenter('common_daojuhuoqu', this.skillBox);
    GameSoundManager.instance.musicIdPlay(MusicUtil.GOODS);
  }

  protected openBooks(): void {
    // An empty place reacts only if its `vo` allows loading, which is off by default. The cell
    // just sends the event and leaves opening the list to whoever listens.
    if (this.vo?.isCanLoadSkill) this.dispatchEvent(ModuleCommand.OPEN_RIDE_SKILL_LIST_DIALOG);
  }
}
