/*
 * Draws one card of the skill preview: a large skill icon, the skill's name, its level in words
 * and two pictures that depend on its quality. The icon is built once in `initUI`, and
 * `UpdateItem` fills the same icon and texts from the entry that the list hands over.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { RideSkillPreviewItemUI } from '#res/ride/RideSkillPreviewItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { SkillItem } from './SkillItem.ts';

export interface PreviewedSkill {
  readonly skillId: number;
  readonly level: number;
  /** How players call the level. */
  readonly levelText: string;
}

const largeCell = 1.3;

/** A skill on its card. */
export class SkillPreviewItem extends RideSkillPreviewItemUI {
  private cell!: SkillItem;

  protected override initUI(): void {
    this.cell = this.skillBox.addChild(new SkillItem());
    this.cell.clickEnable = false;
    this.cell.scale(largeCell);
  }

  UpdateItem({ data: { skillId, levelText } }: UIListItemData<PreviewedSkill>): void {
    const skill = ConfigManager.cfg_skillCache.get(skillId);
    // A skill that the config doesn't know counts as quality 1 and gets an empty name.
    const quality = skill?.color ?? 1;
    this.cell.setDataById(skillId);
    this.nameTxt.text = skill?.name ?? '';
    this.nameTxt.color = ColorUtil.qualityOnPicture(quality);
    this.levelTxt.text = levelText;
    // The two pictures count quality differently: for quality 5 this one is `hero_quality_3.png`,
    // the background `img_ride_color_bg_5.png`.
    this.imgQuality.skin = `${UrlConfig.COMMON_PATH}hero_quality_${quality - 2}.png`;
    this.bg.skin = `${UrlConfig.RIDE_URL}img_ride_color_bg_${quality}.png`;
  }
}
