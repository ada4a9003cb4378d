/*
 * Draws the bond between a sharer and his main hero from the place it is opened with. The sharer
 * is found by the place's hero id, and the main hero by the sharer. The button sends the unload
 * request for the same place and closes at once, without waiting for an answer.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { HeroTemple2UnLoadTipDialogUI } from '#res/heroTemple2/HeroTemple2UnLoadTipDialogUI';
import { HeroDataCenter } from '../../hero/HeroDataCenter.ts';
import { HeroTemple2DataCenter } from '../HeroTemple2DataCenter.ts';
import type { p_temple_grid } from '../heroTemple2Messages.ts';

/** Shows what a hero in the temple shares, and lets him leave it. */
export class HeroTemple2UnLoadTipDialog extends HeroTemple2UnLoadTipDialogUI {
  private seat!: p_temple_grid;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnUnload, () => {
      HeroTemple2DataCenter.instance.sendUnloadShareHero(this.seat);
      this.close();
    });
  }

  override onOpen(place: p_temple_grid): void {
    this.seat = place;
    const hero = HeroDataCenter.instance.getHero(place.hero_id);
    const main = HeroDataCenter.getTempleMainHero(place.hero_id);
    // Nothing can be drawn if either hero is missing, so the dialog closes itself.
    if (!hero || !main) {
      this.close();
      return;
    }
    const nameOf = ({ type_id }: typeof hero) => ConfigManager.cfg_hero_baseCache.get(type_id)?.name ?? '';
    this.mainHead.SetInfo(main);
    this.shareHead.SetInfo(hero);
    this.mainTxt.text = nameOf(main);
    this.shareTxt.text = nameOf(hero);
    this.levelTxt.text = `共享等级：${main.level}级　${HeroDataCenter.stageText(main.stage)}`;
    this.gearTxt.text = `共享${nameOf(main)}的装备、坐骑与战魂`;
    // While he shares, the hero's level is the main hero's. His own level and stage are kept in
    // the place's old values.
    this.ownTxt.text = `卸载后恢复为${place.old_level}级　${HeroDataCenter.stageText(place.old_stage)}`;
  }
}
