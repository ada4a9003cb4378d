/*
 * Shows a weapon's skill with one row for each star, marking the star reached. It can be opened
 * with a weapon, a star's row or a type id; shownStar reduces these to one row and one star, on
 * which the rest relies.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MasterSkillShowDialogUI } from '#res/master/MasterSkillShowDialogUI';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import { SweaponVo } from '../SweaponVo.ts';
import { MasterSkillShowItem } from '../view/MasterSkillShowItem.ts';

const belowRows = 32;

/** What the skill of a weapon does at each star. */
export class MasterSkillShowDialog extends MasterSkillShowDialogUI {
  protected override initUI(): void {
    this.skillItem.showSkillName(false);
  }

  override onOpen(asked: SweaponVo | ConfigManager.cfg_sweapon_star | number): void {
    const { row, star } = shownStar(asked);
    if (!row) {
      this.close();
      return;
    }
    this.skillItem.UpdateCfgData(row);
    this.titleTxt.text = ConfigManager.cfg_skillCache.get(row.skill_id)?.name ?? '';
    this.cdTxt.text = `冷却:${ConfigManager.cfg_sweaponCache.get(row.type_id)?.cd_rounds ?? 0}回合`;
    for (const each of starsOf(row.type_id)) {
      this.rows.addChild(new MasterSkillShowItem()).show(each, each.star === star);
    }
    // The height depends on the rows, so it is set after the last is added.
    this.fitHeight(this.rows.y + this.rows.height + belowRows);
  }
}

/**
 * Spreading makes a new array, so sorting leaves the cache as it is. An unknown type gives no
 * rows.
 */
const starsOf = (typeId: number) =>
  [...(ConfigManager.cfg_sweaponStarCache.get(typeId)?.values() ?? [])].sort((a, b) => a.star - b.star);

/** A weapon that the player hasn't got has no star yet. */
function shownStar(asked: SweaponVo | ConfigManager.cfg_sweapon_star | number) {
  // A weapon is an object too, so instanceof has to tell it from a plain star row.
  if (typeof asked === 'object' && !(asked instanceof SweaponVo)) return { row: asked, star: asked.star };
  const weapon = typeof asked === 'number' ? MasterDataCenter.instance.getIdToSweapon(asked) : asked;
  if (weapon?.cfgStar) return { row: weapon.cfgStar, star: weapon.star };
  // Shows the skill as at star 1 but returns star 0, so the row for star 1 isn't marked as
  // reached.
  return { row: ConfigManager.getSweaponStar(weapon?.typeId ?? Number(asked), 1), star: 0 };
}
