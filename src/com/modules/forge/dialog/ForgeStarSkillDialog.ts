/*
 * Titles the dialog with the kind of the piece and lists one entry for each of its talents. Each
 * entry also gets the star count of the piece, so that it can relate the talent to the stars
 * reached.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { UrlConfig } from '#core/UrlConfig';
import { ForgeStarSkillDialogUI } from '#res/forge/ForgeStarSkillDialogUI';
import type { GoodsVO } from '../../goods/GoodsVO.ts';
import { talentsOf } from '../starTalents.ts';
import { ForgeStarSkilltem } from '../view/ForgeStarSkilltem.ts';

/** All talents that the stars of a piece open. */
export class ForgeStarSkillDialog extends ForgeStarSkillDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.FORGE_RES;
  }

  override onOpen(piece: GoodsVO): void {
    this.titleTxt.text = `${ItemConst.GetKindName(piece.kind)}天赋`;
    for (const talent of talentsOf(piece)) {
      this.talentBox.addChild(new ForgeStarSkilltem()).show(talent, piece.equipStar);
    }
    // Comes after the loop, when all entries are in the box.
    this.showBox.refresh();
  }
}
