import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { CommonAttrNightItem } from '#modules/items/common/CommonAttrNightItem';
import { BuddyActiveDialogUI } from '#res/buddy/BuddyActiveDialogUI';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { UIList } from '#ui/lists/UIList';
import { BuddyDataCenter } from '../BuddyDataCenter.ts';
import { BuddyShowItem } from '../view/BuddyShowItem.ts';

/**
 * Celebrates a fate that the player has activated: its heroes, and what it gives. The server may not yet have said that
 * the fate is active.
 */
export class BuddyActiveDialog extends BuddyActiveDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
    // The change of the player's power floats by only after the fate has shown, also if its pictures take a while to
    // come.
    FlyTexts.isAutoFlyPower = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen(fateId: number): void {
    const fate = BuddyDataCenter.instance.nowBuddyMap?.get(fateId);
    this.topIns.setTitleIcon('reward_title_133.png');
    if (!fate) return;
    const { cfg, heroTypes } = fate;
    this.nameTxt.text = `激活缘分：${cfg.name}`;
    this.nameTxt.color = ColorUtil.qualityOnPicture(cfg.color);
    this.scoreTxt.innerHTML = `缘分积分${ColorUtil.GetColorHtml(`+${cfg.score}`, ColorUtil.TOTAL_GREEN)}`;
    this.showHeroes(heroTypes);
    const attributes = UIList.SetUIList(this, this.attrView, CommonAttrNightItem);
    attributes.isBoxCenter = true;
    attributes.array = FightAttrMgr.instance.parseAttrVo(cfg);
    this.fitBand(attributes.spareHeight);
  }

  /** Cuts off the height that the list of attributes leaves empty. */
  private fitBand(spareHeight: number): void {
    for (const part of [this.attrView, this.topIns]) part.height -= spareHeight;
    this.fitHeight(this.height - spareHeight);
  }

  protected override onClosed(): void {
    PopUpWindows.clearPopUpWindows(ModuleCommand.OPEN_ACTIVE_BUDDY_DIALOG);
  }

  private showHeroes(heroTypes: readonly number[]): void {
    const heads = UIList.SetUIList(this, this.listBox, BuddyShowItem);
    heads.SetSpace(4);
    heads.isBoxCenter = true;
    heads.parameter = { isOnPicture: true };
    heads.array = heroTypes;
  }
}
