import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { CheerSkillItemUI } from '#res/cheerPrefix/CheerSkillItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { CheerPrefixDataCenter } from '../CheerPrefixDataCenter.ts';
import type { CheerPrefixSkillVo } from '../CheerPrefixSkillVo.ts';

/** A tactic of a page. A tap leads to its next level. */
export class CheerPrefixSkillItem extends CheerSkillItemUI {
  private skill!: CheerPrefixSkillVo | null;

  protected override initData(): void {
    this.skill = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.openSkill);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.CHEER_PREFIX_SKILL_UPGRADE_CLOSE, this, this.showNews);
  }

  UpdateItem({ data }: UIListItemData<CheerPrefixSkillVo | null>): void {
    this.visible = data !== null;
    if (data) this.setSkill(data);
  }

  setSkill(skill: CheerPrefixSkillVo): void {
    const { isOpen, isMax, cfg, lv, max, position, order } = skill;
    this.skill = skill;
    this.bgline.skin = `cheerPrefix/line_${isOpen ? 2 : 1}.png`;
    this.bgline.visible = position > 0 && order > 0;
    const openGround = isMax ? 3 : 2;
    this.bgpic.skin = `cheerPrefix/itembg_${isOpen ? openGround : 1}.png`;
    this.icon.skin = `${UrlConfig.CHEER_URL}skill_${cfg.icon}_${isMax ? 2 : 1}.png`;
    this.icon.gray = this.lock.visible = !isOpen;
    this.costTxt.text = `${lv} / ${max}`;
    this.costTxt.color = isMax ? ColorUtil.FONT_GREEN : textColor.number;
    this.SetRedPoint(this, skill.canRise(CheerPrefixDataCenter.instance.curPoints), this.width - 28, -4);
  }

  /** For dialogs: shows the tactic without its line and red point, and takes no taps. */
  showAlone(skill: CheerPrefixSkillVo): void {
    this.setSkill(skill);
    this.bgline.visible = this.mouseEnabled = false;
    this.SetRedPoint(this, false);
  }

  private openSkill(): void {
    const { skill } = this;
    if (!skill) return;
    const { OPEN_CHEER_PREFIX_SKILL_FULL_DIALOG: full, OPEN_CHEER_PREFIX_SKILL_UP_DIALOG: next } = ModuleCommand;
    this.dispatchEvent(skill.isMax ? full : next, skill);
  }

  /**
   * The player is back on the page, and sees what has opened meanwhile. Pages behind other tabs keep their news until
   * they are turned to.
   */
  private showNews(): void {
    if (!this.skill?.showEffect || !this.isUnhidden) return;
    this.skill.showEffect = false;
    this.ShowEffectCenter('tactics', this.bgpic);
  }
}
