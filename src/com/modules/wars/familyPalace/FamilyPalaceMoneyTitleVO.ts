/*
 * Joins a career id to its row in the config table and, where there is one, to the record of its
 * holder. The id alone is enough for the name and the colour; the getters about the person fall
 * back to a placeholder text, 0 or an empty string when no holder was given. The holder is fixed
 * when the object is made, so an instance kept for long can be out of date until current is asked
 * again.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_king_family_career } from '#core/config/tables/war';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { FamilyPalaceDataCenter } from './FamilyPalaceDataCenter.ts';
import type { p_king_family_career } from './familyPalaceMessages.ts';

/** An office of the court, and who holds it. */
export class FamilyPalaceMoneyTitleVO {
  private constructor(
    readonly career_id: number,
    private readonly holder?: p_king_family_career,
  ) {}

  static getVo(holder: p_king_family_career): FamilyPalaceMoneyTitleVO {
    return new FamilyPalaceMoneyTitleVO(holder.career_id, holder);
  }

  /** A vacant one. */
  static getVoById(careerId: number): FamilyPalaceMoneyTitleVO {
    return new FamilyPalaceMoneyTitleVO(careerId);
  }

  /** An office with its present holder. */
  static current(careerId: number): FamilyPalaceMoneyTitleVO {
    return new FamilyPalaceMoneyTitleVO(careerId, FamilyPalaceDataCenter.instance.careerMap.get(careerId));
  }

  get cfg(): cfg_king_family_career | undefined {
    return ConfigManager.cfg_king_family_careerCache.get(this.career_id);
  }

  get titleName(): string {
    return this.cfg?.name ?? '';
  }

  getRoleName(): string {
    return this.holder?.role_name ?? '暂缺';
  }

  get roleId(): number {
    return this.holder?.role_id ?? 0;
  }

  get headSkin(): string {
    return this.holder ? UrlConfig.getHead(this.holder.head) : '';
  }

  /** The highest office has a colour of its own. */
  get color(): string {
    // Level 1 gives 4, which is exchanged for 6; level 2 gives 3 and stays so. Without a config
    // row the level counts as 0 and the quality is 5.
    const quality = 5 - (this.cfg?.level ?? 0);
    return ColorUtil.GetQualityToColor(quality === 4 ? 6 : quality);
  }
}
