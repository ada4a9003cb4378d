/*
 * Shows one blessing with its name, description and picture, grows to fit a long description, and
 * clears the pop-up windows on closing.
 */
import type { cfg_csfjj_war_bless } from '#core/config/tables/crossServerWar';
import { UrlConfig } from '#core/UrlConfig';
import { CsgdBlessActiveDialogUI } from '#res/csgdwar/CsgdBlessActiveDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';

const belowText = 76;

/** A blessing has come over the player's teams. */
export class CsgdBlessActiveDialog extends CsgdBlessActiveDialogUI {
  override onOpen({ name, desc, icon }: cfg_csfjj_war_bless): void {
    this.lbSkillName.text = name;
    this.txtSkillDesc.innerHTML = desc;
    // The text must be set before it is measured. Text at y 200 and 100 high needs 376; the dialog
    // never shrinks below its present height.
    this.fitHeight(Math.max(this.height, this.txtSkillDesc.y + this.txtSkillDesc.contextHeight + belowText));
    this.imgSkill.skin = UrlConfig.getResUIUrl('csgdwarMission', `${icon}.png`);
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows();
  }
}
