import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { MasterWeaponSkillItemUI } from '#res/master/MasterWeaponSkillItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MasterDataCenter } from './MasterDataCenter.ts';
import type { SweaponVo } from './SweaponVo.ts';

/** What a list sets for all its cells. */
interface WeaponSkillLook {
  /** Marks the weapons that are carried into fights. */
  readonly isShowState?: boolean;
  readonly isShowName?: boolean;
}

/** The skill of a divine weapon: in lists, or as one of the places for weapons that are carried into fights. */
export class MasterWeaponSkillItem extends MasterWeaponSkillItemUI {
  infoVo!: SweaponVo | null;
  /** The number of the place, from 1; 0 for none. */
  loadIndex!: number;
  private isShowState!: boolean;

  protected override initData(): void {
    this.infoVo = null;
    this.loadIndex = 0;
    this.isShowState = false;
  }

  UpdateItem({ data, parameter }: UIListItemData<SweaponVo | null, WeaponSkillLook | null>): void {
    this.isShowState = parameter?.isShowState ?? false;
    this.showSkillName(parameter?.isShowName ?? true);
    this.UpdateData(data);
  }

  UpdateData(weapon: SweaponVo | null): void {
    this.setEmpty();
    this.infoVo = weapon;
    if (!weapon) return;
    if (weapon.cfgStar) this.UpdateCfgData(weapon.cfgStar);
    this.useTxt.visible = this.isShowState && MasterDataCenter.instance.load_list.includes(weapon.typeId);
  }

  /** Shows the skill that a weapon has at a star, whoever has it. */
  UpdateCfgData({ skill_id, type_id }: ConfigManager.cfg_sweapon_star): void {
    const skill = ConfigManager.cfg_skillCache.get(skill_id);
    if (!skill) return;
    this.icon.skin = `${UrlConfig.SKILL_RES_URL}${skill.icon}.png`;
    this.emptyBg.visible = this.lockImg.visible = false;
    this.skillNameTxt.text = skill.name;
    this.skillNameTxt.color = ColorUtil.qualityOnPicture(ConfigManager.cfg_itemCache.get(type_id)?.color);
  }

  setEmpty(): void {
    this.infoVo = null;
    this.icon.skin = this.skillNameTxt.text = '';
    this.useTxt.visible = false;
    this.emptyBg.visible = true;
    this.lockImg.visible = this.loadIndex > 0 && !this.isUnLock;
  }

  showSkillName(isShown: boolean): void {
    this.skillNameTxt.visible = isShown;
  }

  setLabelLevel(text: string): void {
    this.lbLv.text = text;
  }

  // ---- as a place ----

  /** The row that tells when the place opens. */
  get opening(): ConfigManager.cfg_sweapon_open | undefined {
    return ConfigManager.cfg_sweapon_openCache.get(this.loadIndex);
  }

  get isUnLock(): boolean {
    const { opening } = this;
    return !opening || (roleState.originalOpenedDay >= opening.min_open && roleState.myLevel >= opening.min_level);
  }
}
