/*
 * Shows one skill book in a list, together with the mount that holds the skill, if there is one.
 * UpdateItem stores the book, and the button handlers read it from there when they are clicked.
 * Without a holder the row offers to teach the skill to the mount in training; with one it leads
 * to that mount. Learning goes to the server through RideDataCenter, after a check that the skill
 * suits the rider's career.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { SkillDataCenter } from '#modules/heroes/skill/SkillDataCenter';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideSkillListItemUI } from '#res/ride/RideSkillListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../RideDataCenter.ts';
import { RideSkillDataCenter } from '../RideSkillDataCenter.ts';
import { RideSkillItem } from '../RideSkillItem.ts';
import type { RideSkillItemVo } from '../RideSkillItemVo.ts';
import { askForReset } from '../skillWork.ts';

const { TYPE_LEARN_SKILL } = RideDataCenter;

/** How high a description is above the button. Longer ones scroll. */
const descriptionHeight = 62;

/** A book, with the mount that has learnt from it. */
export class RideSkillListItem extends RideSkillListItemUI {
  private book!: RideSkillItemVo | null;
  private skill!: RideSkillItem;

  protected override initData(): void {
    this.book = null;
  }

  protected override initUI(): void {
    this.skill = this.boxSkillItem.addChild(new RideSkillItem());
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnLearn, this.learn);
    this.addOnClick(this, this.btnReset, () => askForReset(this.book?.rideSkillId ?? 0));
    this.addOnClick(this, this.btnGo, () => {
      const { holder } = this;
      if (!holder) return;
      // Both events belong together: the first names the mount to show, the second closes the list
      // that this row is in.
      this.dispatchEvent(ModuleCommand.RIDE_INFO_CHANGE_RIDE, holder);
      this.dispatchEvent(ModuleCommand.CLOSE_RIDE_SKILL_LIST_DIALOG);
    });
  }

  private get holder(): GoodsVO | null {
    // Looked up again at each read, so a click finds the present holder and not the one from the
    // last update.
    return RideSkillDataCenter.instance.getRideSkillBelongRide(this.book?.rideSkillId ?? 0);
  }

  UpdateItem({ data: book }: UIListItemData<RideSkillItemVo>): void {
    const { rideSkillId, level, cfgSkill } = book;
    // Must come before the holder is read, as the getter takes the skill from this.book. Otherwise
    // the row would show the mount of the book it held before.
    this.book = book;
    const { holder } = this;
    this.skill.setVo(book);
    this.lbSkillName.text = cfgSkill?.name ?? '';
    this.lbSkillName.color = ColorUtil.GetQualityToColor(cfgSkill?.color);
    this.htmlSkillDesc.innerHTML = SkillDataCenter.ins.getLevelDescHtml(rideSkillId, level);
    this.boxRide.visible = holder !== null;
    if (holder) this.rideItem.SetGoodsVoData(holder);
    this.btnLearn.visible = !holder;
    // A skill at level 1 has nothing to reset.
    this.btnReset.visible = level > 1;
    // Without the reset button the description takes over its height. With a button 30 high, the
    // panel grows from 62 to 92.
    this.panel.height = this.btnReset.visible ? descriptionHeight : descriptionHeight + this.btnReset.height;
  }

  // ---- what is done with it ----

  /** Teaches the trained mount this skill. A mount that a hero rides can't learn what doesn't work for him. */
  private learn(): void {
    // This is the mount in training, not the holder of the book's skill.
    const mount = RideDataCenter.instance.equip;
    const skill_id = this.book?.rideSkillId ?? 0;
    if (!mount || skill_id === 0) return;
    const rider = HeroDataCenter.instance.getHero(mount.hero_id);
    // A mount that nobody rides has no rider to match, so the check is skipped and any book may be
    // asked for.
    if (rider && !RideSkillDataCenter.instance.checkRideSkillMatchHeroCareer(skill_id, rider.type_id)) {
      // Only informs: there is no callback, and the return below keeps the request from being
      // sent.
      TipsUtil.showDialog(this, this.textOfMismatch(rider.type_id), '提示', null, { btnType: TipsUtil.TYPE_CANCEL });
      return;
    }
    const { hero_id, oid: goods_id } = mount;
    RideDataCenter.instance.m_ride_upgrade_tos({ type: TYPE_LEARN_SKILL, hero_id, goods_id, slot: 1, skill_id });
  }

  private textOfMismatch(heroType: number): string {
    const type = ConfigManager.cfg_hero_baseCache.get(heroType);
    // A missing hero row or skill name becomes an empty green text instead of "undefined" in the
    // sentence.
    const green = (text = '') => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN);
    const career = green(StringUtil.getJobTxt(type?.career ?? 0));
    const hero = green(type?.name);
    const skill = green(this.book?.cfgSkill?.name);
    return `坐骑当前穿戴在${career}武将${hero}身上，该坐骑技能${skill}无法在${career}武将身上生效，卸下坐骑后才能进行该技能的学习`;
  }
}
