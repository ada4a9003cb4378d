/*
 * Shows a career's war soul skills as pages of cards, each at the highest level in the skill
 * table. Opening the dialog sets the career in `typeSelect` and runs `Refresh`, which filters the
 * config rows and fills the pages. A change of `typeSelect` runs `Refresh` again. The page view is
 * given `explain` as its callback, which puts the skill's text in `descTxt`.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { EventType } from '#engine/core/EventType';
import { RideSkillPreviewDialogUI } from '#res/ride/RideSkillPreviewDialogUI';
import type { UIListItemData } from '#ui/UIListItemData';
import { UIPageView } from '#ui/UIPageView';
import { RideSkillTypeSelectView } from '#widgets/RideSkillTypeSelectView';
import { SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { HeroSoulSkillVO } from '../HeroSoulSkillVO.ts';
import { skillText } from '../skillText.ts';
import { HeroSoulSkillPreviewItem } from '../view/HeroSoulSkillPreviewItem.ts';

declare module '#core/EventData' {
  interface EventData {
    /** A career whose skills come first to mind; 0 for all. */
    OPEN_HERO_SOUL_SKILL_PREVIEW_DIALOG: number;
  }
}

/**
 * A negative gap, so that neighbouring pages lie partly over each other.
 */
const overlap = -50;

/** All skills that war souls can have, at their best. */
export class HeroSoulSkillPreviewDialog extends RideSkillPreviewDialogUI {
  private skills!: UIPageView<HeroSoulSkillPreviewItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.skills = UIPageView.setUIPageView(this, this.pageBox, HeroSoulSkillPreviewItem, this.explain);
    this.skills.spaceX = overlap;
    this.tipTxt.text = '提示：战魂星级可提升战魂技能等级';
  }

  protected override addClick(): void {
    this.addOnClick(this, this.leftBtn, () => this.turn(-1));
    this.addOnClick(this, this.rightBtn, () => this.turn(1));
  }

  protected override addEvent(): void {
    this.typeSelect.on(EventType.CHANGE, this, this.Refresh);
  }

  /**
   * A career of 0 is falsy, so `||` turns it into `ALL`. `Refresh` is called outright, so the
   * first filling does not depend on a `CHANGE` event.
   */
  override onOpen(career: number): void {
    this.typeSelect.setItemIndexByCareer(career || RideSkillTypeSelectView.ALL);
    this.Refresh();
  }

  /**
   * The old text is cleared before the pages are filled and scrolled, so that a text which
   * `explain` writes meanwhile is not wiped. With an empty list it simply stays cleared. Each
   * config row gives one card, even if two rows share a `skill_id`.
   */
  protected override Refresh(): void {
    const { career } = this.typeSelect;
    const rows = [...ConfigManager.cfg_hero_soul2_refreshCache.values()];
    const shown = rows.filter((row) => career === RideSkillTypeSelectView.ALL || row.career === career);
    this.emptyTxt.visible = shown.length === 0;
    this.descTxt.innerHTML = '';
    this.skills.array = shown.map(({ skill_id }) => atItsBest(skill_id));
    if (shown.length > 0) this.skills.scrollToIndex(0, false, true);
  }

  private turn(by: number): void {
    if (this.skills.length > 0) this.skills.scrollToIndex(this.skills.selectedIndex + by, true);
  }

  /**
   * Without data the text stays as it is, which after `Refresh` means empty.
   */
  private explain({ data: skill }: UIListItemData<HeroSoulSkillVO>): void {
    if (skill) this.descTxt.innerHTML = skillText(skill.skillId, skill.skillLevel);
  }
}

/**
 * Levels 1, 2 and 5 in the table give 5. The 1 in `Math.max` covers a skill without rows, for
 * which the result would otherwise be `-Infinity`.
 */
function atItsBest(skillId: number): HeroSoulSkillVO {
  const levels = SkillDataCenter.ins.GetCfgSkillLevel2Arr(skillId).map(({ level }) => level);
  return Object.assign(new HeroSoulSkillVO(), { skillId, skillLevel: Math.max(1, ...levels), isUnlock: true });
}
