/*
 * Shows a hero by type and power, and keeps the two ids that a tap needs to ask for his details.
 * `setData` must run before a tap can ask for a real hero.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { RankBestHeroViewUI } from '#res/rank/RankBestHeroViewUI';
import { RankDataCenter } from '../RankDataCenter.ts';

/** The best hero of a player; a tap shows more of him. */
export class RankBestHeroView extends RankBestHeroViewUI {
  private roleId!: number;
  private typeId!: number;

  protected override initData(): void {
    this.roleId = this.typeId = 0;
  }

  protected override addClick(): void {
    // Reads the ids at the time of the tap, so a view filled again asks for the hero it shows now.
    this.addOnClick(this, this.heroItem, () => RankDataCenter.instance.m_role_best_hero_tos(this.roleId, this.typeId));
  }

  setData(roleId: number, typeId: number, power: number): void {
    this.roleId = roleId;
    this.typeId = typeId;
    const hero = ConfigManager.cfg_hero_baseCache.get(typeId);
    this.heroItem.setInfoByCfg(hero);
    this.labName.text = hero?.name ?? '';
    this.labName.color = ColorUtil.GetQualityToColor(hero?.color);
    this.labPower.text = StringUtil.powerFormat(power);
  }
}
