/*
 * Draws one skill card: `initUI` builds the enlarged cell once, and `UpdateItem` fills it again
 * for whatever skill the list hands over.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { RideSkillPreviewItemUI } from '#res/ride/RideSkillPreviewItemUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { SkillItem } from '#widgets/SkillItem';
import type { HeroSoulSkillVO } from '../HeroSoulSkillVO.ts';

const largeCell = 1.3;

/** A skill on its card. */
export class HeroSoulSkillPreviewItem extends RideSkillPreviewItemUI {
  private cell!: SkillItem;

  protected override initUI(): void {
    this.cell = this.skillBox.addChild(new SkillItem());
    // The cell just shows the skill here; its own click handling is off.
    this.cell.clickEnable = false;
    this.cell.scale(largeCell);
  }

  UpdateItem({ data: { skillId, skillLevel, cfgSkill } }: UIListItemData<HeroSoulSkillVO>): void {
    // A skill without a config row still gets a card: quality 1, so the background is
    // `common/hero_1.png`, and an empty name.
    const quality = cfgSkill?.color ?? 1;
    this.cell.setDataById(skillId);
    this.nameTxt.text = cfgSkill?.name ?? '';
    this.nameTxt.color = ColorUtil.qualityOnPicture(quality);
    this.levelTxt.text = `${skillLevel}星`;
    this.bg.skin = `common/hero_${quality}.png`;
  }
}
