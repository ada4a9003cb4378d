/*
 * Sets a weapon's old stage beside its new one, with the talent of the new stage below, and closes
 * at a click. All of it comes from the server's answer given to onOpen; only the names, talents
 * and colours are looked up.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import type { Label } from '#engine/ui/Label';
import { MasterWeaponStageActiviteDialogUI } from '#res/master/MasterWeaponStageActiviteDialogUI';
import { fitBand } from '#ui/controls/fitBand';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import type { m_sweapon_operate_toc } from '../masterMessages.ts';

/** Celebrates a new stage of a weapon, and the talent that comes with it. */
export class MasterStageActiviteDialog extends MasterWeaponStageActiviteDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ op_type, type_id, info: { star, stage } }: m_sweapon_operate_toc): void {
    GameSoundManager.instance.musicIdPlay(MusicUtil.EQUIP_COMPOSE);
    this.topIns.titleName.skin = `${UrlConfig.MASTER_UI_URL}sb_type_${op_type}.png`;
    // Only the stage differs, so both pictures use the same star.
    for (const item of [this.oldItem, this.newItem]) item.setCfgData(type_id, star);
    // The old stage is derived, not sent: an answer with stage 3 shows 2 beside 3.
    showStage(this.oldTxt, type_id, stage - 1);
    showStage(this.newTxt, type_id, stage);
    const talent = ConfigManager.getSweaponStage(type_id, stage)?.talent_desc ?? '';
    this.descTxt.innerHTML = `进阶天赋：${ColorUtil.GetColorHtml(talent, '#ffeba5')}`;
    fitBand(this, this.panel, this.descTxt.contextHeight);
  }
}

function showStage(label: Label, typeId: number, stage: number): void {
  label.text = `${StringUtil.numberToCN(stage)}阶`;
  // A first stage makes the old one 0; should that have no row, the colour is chosen from
  // undefined.
  label.color = ColorUtil.qualityOnPicture(ConfigManager.getSweaponStage(typeId, stage)?.color);
}
