/*
 * Uses the same layout as `CheerSkillUpDialog`, but shows a single level in the middle, without
 * the arrow and the button for raising it.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CheerSkillUpDialogUI } from '#res/cheerPrefix/CheerSkillUpDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { CheerPrefixSkillVo } from '../CheerPrefixSkillVo.ts';
import { gainsOf } from '../tacticGains.ts';
import { CheerPrefixSkillAttrItem } from '../view/CheerPrefixSkillAttrItem.ts';
import { CheerPrefixSkillItem } from '../view/CheerPrefixSkillItem.ts';

/** A tactic that can't become stronger. */
export class CheerSkillFullDialog extends CheerSkillUpDialogUI {
  override onOpen(skill: CheerPrefixSkillVo): void {
    this.titleTxt.text = skill.cfg.name;
    this.nowBox.centerX = 0;
    this.arrowImg.visible = this.backbtn.visible = false;
    this.nowBox.addChild(new CheerPrefixSkillItem()).showAlone(skill);
    const gains = UIList.SetUIList(this, this.attrList, CheerPrefixSkillAttrItem);
    gains.SetSpace(0, 10);
    // At the last level there is no next row, so `gainsOf` leaves the next values empty.
    gains.array = gainsOf(skill);
  }

  /**
   * Makes up for the event that `CheerSkillUpDialog` holds back when this dialog takes its place.
   */
  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.CHEER_PREFIX_SKILL_UPGRADE_CLOSE);
  }
}
