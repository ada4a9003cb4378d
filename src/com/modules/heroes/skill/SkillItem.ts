import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import type { StageEvent } from '#engine/core/StageEvent';
import { SkillItemUI } from '#res/base/SkillItemUI';
import type { UIButton } from '#ui/controls/UIButton';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { SkillItemVo } from './SkillItemVo.ts';

/** How a list wants its skills, and whose they are. */
export interface SkillCellLook extends Partial<SkillItemVo> {
  /** Colour of the name. */
  color?: string;
  isShowName?: boolean;
  isShowLevel?: boolean;
  /** Whether skills that aren't learnt have a lock. */
  isGrayWhenNotActive?: boolean;
  /** Whether the tip has the description only. */
  isOnlyShowSimpleDesc?: boolean;
}

export const iconOf = ({ icon }: ConfigManager.cfg_skill): string => `${UrlConfig.SKILL_RES_URL}${icon}.png`;

/** A skill, which tells what it does when it is tapped. */
export class SkillItem extends SkillItemUI {
  /** The level of the skill; 0 if it isn't learnt. */
  skillLevel!: number;
  /** Whether the tip has only the description, or that of each level, and nothing else about the skill. */
  isOnlyShowSimpleDesc!: boolean;
  isOnlyShowSimpleLevelDesc!: boolean;
  private cfg!: ConfigManager.cfg_skill | null;
  private vo!: SkillCellLook | null;
  private hasLock!: boolean;
  private taps!: readonly UIButton[];

  protected override initData(): void {
    this.skillLevel = 0;
    this.isOnlyShowSimpleDesc = false;
    this.isOnlyShowSimpleLevelDesc = false;
    this.cfg = null;
    this.vo = null;
    this.hasLock = false;
  }

  protected override initUI(): void {
    this.isShowName = false;
    this.isShowLevel = false;
  }

  UpdateItem({ data, parameter }: UIListItemData<number | null, SkillCellLook | null>): void {
    if (!data) return;
    if (parameter) this.takeLook(parameter, data);
    this.setDataById(data);
  }

  private takeLook(look: SkillCellLook, skillId: number): void {
    this.vo = look;
    this.isOnlyShowSimpleDesc = look.isOnlyShowSimpleDesc ?? false;
    if (look.color) this.lbName.color = look.color;
    if (look.skill_id_level_map) this.skillLevel = look.skill_id_level_map.get(skillId) ?? 0;
    this.setChildrenVisible(look);
  }

  setChildrenVisible({ isShowLevel = false, isShowName = false, isGrayWhenNotActive = false }: SkillCellLook): void {
    this.isShowLevel = isShowLevel;
    this.isShowName = isShowName;
    this.isGrayWhenNotActive = isGrayWhenNotActive;
  }

  setDataById(skillId: number): void {
    const skill = ConfigManager.cfg_skillCache.get(skillId);
    if (skill) this.setItemData(skill);
  }

  setItemData(skill: ConfigManager.cfg_skill): void {
    this.cfg = skill;
    this.icon.skin = iconOf(skill);
    this.lbName.text = skill.name;
    this.lbLv.text = `Lv.${this.skillLevel || 1}`;
    this.isGrayWhenNotActive = this.hasLock;
  }

  set isShowName(value: boolean) {
    this.lbName.visible = value;
  }

  set isShowLevel(value: boolean) {
    this.lbLv.visible = value;
  }

  set isGrayWhenNotActive(value: boolean) {
    this.hasLock = value;
    this.lock.visible = value && this.skillLevel === 0;
  }

  /** Shows or hides a light around the skill. */
  setIsShowColorEffect(isShow: boolean, effectName = ''): void {
    const name = 'light';
    const isShown = isShow && effectName !== '';
    const effect = isShown
      ? this.ShowEffect(effectName, this.bg, true, this.bg.width / 2, this.bg.height / 2, undefined, name)
      : this.bg.getChildByName(name);
    if (effect) effect.visible = isShown;
  }

  Clean(): void {
    this.icon.skin = '';
    this.cfg = null;
  }

  protected override addClick(): void {
    this.taps = [this.box, this.lbName].map((part) => this.addOnClick(this, part, this.onSkillClick));
  }

  /** Whether the skill answers taps. If not, they go to what lies below. */
  get clickEnable(): boolean {
    return this.taps.every(({ isOn }) => isOn);
  }

  set clickEnable(value: boolean) {
    for (const tap of this.taps) tap.isOn = value;
  }

  private onSkillClick(event: StageEvent): void {
    event.stopPropagation();
    if (!this.cfg) return;
    const { skill_id } = this.cfg;
    const vo = new SkillItemVo({ skill_id, skill_level: this.skillLevel, heroInfo: this.vo?.heroInfo ?? null });
    if (this.isOnlyShowSimpleDesc) TipsUtil.showSkillDetailOnlySimpleDescDialog(vo);
    else if (this.isOnlyShowSimpleLevelDesc) TipsUtil.showSkillDetailOnlySimpleLevelDescDialog(vo);
    else TipsUtil.showSkillDetailDialog(vo);
  }
}
