/*
 * Shows one skill as an icon with a row of stars, one star for each level. UpdateItem keeps the
 * skill it is given, and the tap handler reads that field only when the tap comes, so a row that
 * is filled again opens the dialog for its present skill.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_kv } from '#core/net/sharedRecords';
import { skillRow } from '#modules/heroes/zhenTu/chartRows';
import { StarListItem } from '#modules/items/stars/StarListItem';
import { ZhenTuPowerCompareItemUI } from '#res/powerCompare/ZhenTuPowerCompareItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A skill of a chart with its level. A tap tells what it does. */
export class ZhenTuPowerCompareItem extends ZhenTuPowerCompareItemUI {
  private skill!: p_kv;
  private stars!: UIList<StarListItem>;

  protected override initData(): void {
    this.skill = new p_kv();
  }

  protected override initUI(): void {
    this.stars = UIList.SetUIList(this, this.levelBox, StarListItem);
    this.stars.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.bg, () => this.dispatchEvent(ModuleCommand.OPEN_ZHEN_TU_SKILL_SHOW_DIALOG, this.skill));
  }

  UpdateItem({ data: skill }: UIListItemData<p_kv>): void {
    this.skill = skill;
    // Tables may begin with the first level.
    const row = skillRow(skill.key, skill.val) ?? skillRow(skill.key, 1);
    // When neither level has a row, the icon stays as it was.
    if (row) this.bg.UpdateInfo(row.skill_icon, skill.val > 0);
    // Only the number of entries counts: level 3 gives three stars, level 0 an empty list.
    this.stars.array = Array.from({ length: skill.val }, () => true);
  }
}
