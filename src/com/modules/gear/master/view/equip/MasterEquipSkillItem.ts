/*
 * Shows one skill of a place with its level and name, and opens the cultivate dialog on a tap.
 * setData stores the kind and the skill's id, which the tap handler passes on later.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { MasterEquipSkillItemUI } from '#res/master/MasterEquipSkillItemUI';
import { MasterEquipDataCenter } from '../../MasterEquipDataCenter.ts';
import { MasterEquipManager } from '../../MasterEquipManager.ts';

/** A skill of the mirror or the kit. A tap leads to its next level. */
export class MasterEquipSkillItem extends MasterEquipSkillItemUI {
  private kind!: number;
  private skillId!: number;

  protected override initData(): void {
    this.kind = this.skillId = 0;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () =>
      this.dispatchEvent(ModuleCommand.OPEN_ROLE_EQUIP_CULTIVATE_DIALOG, { kind: this.kind, skillId: this.skillId }),
    );
  }

  setData(kind: number, skillId: number): void {
    this.kind = kind;
    this.skillId = skillId;
    // A place that isn't in the map counts as level 0, like a skill that hasn't been learned.
    const level = MasterEquipManager.instance.roleEquipMap.get(kind)?.skillLevel(skillId) ?? 0;
    this.icon.skin = `${UrlConfig.MASTER_UI_URL}${skillId}.png`;
    this.icon.gray = level === 0;
    this.lvTxt.text = level > 0 ? `Lv.${level}` : '';
    // Rows are asked for from level 1 up, so a skill of level 0 borrows the name of level 1, while
    // one of level 3 reads its own row.
    this.attrTxt.text = ConfigManager.getRoleEquipUpSkill(skillId, Math.max(1, level))?.name ?? '';
    this.SetRedPoint(this, MasterEquipDataCenter.instance.isEquipSkillUpRed(kind, skillId), 76, 2);
  }
}
