/*
 * Presents a skin that the player has just got, with its picture, name, attributes and remaining
 * time. onOpen fills the screen from the server's answer and the skin table, and a timer calls
 * countDown each second with the stored end time.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { HeroSkinActiviteDialogUI } from '#res/heroSkin/HeroSkinActiviteDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { HeroFigure } from '../../hero/HeroFigure.ts';
import type { m_hero_skin_active_toc } from '../heroSkinMessages.ts';

/** Celebrates a new skin. A tap closes it. */
export class HeroSkinActiviteDialog extends HeroSkinActiviteDialogUI {
  private endTime = 0;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  protected override addEvent(): void {
    this.timer.loop(1000, this, this.countDown);
  }

  override onOpen({ skin_id, end_time }: m_hero_skin_active_toc): void {
    this.endTime = end_time;
    const skin = ConfigManager.cfg_hero_skinCache.get(skin_id);
    if (!skin) return;
    new HeroFigure(this.heroImg).show(skin_id);
    this.nameTxt.text = skin.skin_name;
    const attributes = FightAttrMgr.instance.parseAttrVo(skin);
    // An attribute 攻击 with the value 100 reads 全体攻击+100; a full-width space parts it from the
    // next.
    this.attrTxt.text = attributes.map((one) => `全体${one.name}+${one.valString}`).join('　');
    GameSoundManager.instance.musicIdPlay(MusicUtil.EQUIP_COMPOSE);
    // Draws the time at once, as the timer's first call comes a second later.
    this.countDown();
  }

  private countDown(): void {
    // A skin that stays has the end time 0, which leaves no seconds, so the line is blank, as it
    // is once the time is up.
    const left = secondsUntil(this.endTime);
    this.cdTime.text = left > 0 ? `剩余时间：${DateUtil.GetDHMS(left)}` : '';
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_HERO_SKIN_ACTIVITE_DIALOG);
  }
}
