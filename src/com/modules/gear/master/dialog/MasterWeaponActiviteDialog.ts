/*
 * Fills a pop-up from the answer to a weapon operation. The operation picks the title picture,
 * while type and star pick the config row from which name, skill text and attributes are taken.
 * The figure and the row of stars go with them, and a sound ends the opening. A tap on the dialog
 * closes it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { StarListBigItem } from '#modules/items/stars/StarListBigItem';
import { MasterWeaponActiviteDialogUI } from '#res/master/MasterWeaponActiviteDialogUI';
import { UIList } from '#ui/lists/UIList';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { m_sweapon_operate_toc } from '../masterMessages.ts';
import { MasterWeaponActiviteItem } from '../view/MasterWeaponActiviteItem.ts';
import { lit } from '../view/StarRow.ts';
import { colorOf, showFigure } from '../view/weaponFigure.ts';

/** Celebrates a weapon that the player has won, or its new star. */
export class MasterWeaponActiviteDialog extends MasterWeaponActiviteDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ op_type, type_id, info: { star } }: m_sweapon_operate_toc): void {
    // Operation 2, for example, takes the picture sb_type_2.png.
    this.topIns.titleName.skin = `${UrlConfig.MASTER_UI_URL}sb_type_${op_type}.png`;
    const row = ConfigManager.getSweaponStar(type_id, star);
    // Without a row for this star there is nothing to tell of, so the dialog closes before the
    // lists are built and before the sound is played.
    if (!row) {
      this.close();
      return;
    }
    this.labName.text = row.name;
    this.labName.color = colorOf(type_id, true);
    showFigure(type_id, this.eff);
    const skill = MasterDataCenter.instance.getSkillLevelCfgByCfgSweaponStar(row)?.skill_desc ?? '';
    this.desc.innerHTML = ColorUtil.ReplaceAttrHtml(skill, false, ColorUtil.TOTAL_GREEN);
    this.showLists(star, row);
    GameSoundManager.instance.musicIdPlay(MusicUtil.EQUIP_COMPOSE);
  }

  private showLists(star: number, row: ConfigManager.cfg_sweapon_star): void {
    const stars = UIList.SetUIList(this, this.starList, StarListBigItem);
    stars.isBoxCenter = true;
    stars.array = lit(star);
    const attributes = UIList.SetUIList(this, this.list, MasterWeaponActiviteItem);
    attributes.SetSpace(40, 12);
    attributes.isBoxCenter = true;
    // These are the full values of the star's row, not the difference from the star before.
    attributes.array = FightAttrMgr.instance.parseAttrVo(row);
  }
}
