/*
 * Adds one entry per talent of the opened piece, passing the piece's star to each, then hands
 * fitEntries the height that showBox has beyond talentBox.
 */
import { ItemConst } from '#core/constants/ItemConst';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeStarSkillDialogUI } from '#res/forge/ForgeStarSkillDialogUI';
import { ForgeStarSkilltem } from '../ForgeStarSkilltem.ts';
import { talentsOf } from '../starTalents.ts';

/** All talents that the stars of a piece open. */
export class ForgeStarSkillDialog extends ForgeStarSkillDialogUI {
  override onOpen(piece: GoodsVO): void {
    this.titleTxt.text = `${ItemConst.GetKindName(piece.kind)}天赋`;
    for (const talent of talentsOf(piece)) {
      this.talentBox.addChild(new ForgeStarSkilltem()).show(talent, piece.equipStar);
    }
    this.showBox.refresh();
    // Comes after the loop, as the difference depends on the entries that were added.
    this.fitEntries(this.showBox.height - this.talentBox.height);
  }
}
