import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { HeroActListDialogUI } from '#res/hero/HeroActListDialogUI';
import { leaveMainPlace } from '#ui/dialogs/mainPlace';
import { HeroActListView } from '../view/HeroActListView.ts';

/** The player's heroes: a tab of the main screen, whose bars stay around it. */
export class HeroActListDialog extends HeroActListDialogUI {
  private view!: HeroActListView;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    // The main screen's own bar lies in its place, except in the wide layout.
    this.topIns.visible = GlobalConfig.isYeGame;
    this.view = this.viewBox.addChild(new HeroActListView());
  }

  protected override addEvent(): void {
    // The tab was tapped again: the list begins anew.
    this.addEventListener(ModuleCommand.UPDAE_HERO_ACT_LIST_DIALOG, this, () => this.view.onOpen());
  }

  override onOpen(): void {
    this.dispatchEvent(ModuleCommand.CLOSE_LAST_OPEN_MAIN);
    this.zOrder = LayerManager.STAGE_ZORDE_BOTTOM;
    this.mouseThrough = false;
    this.view.onOpen();
  }

  override close(type?: string): void {
    leaveMainPlace(this, type);
    super.close(type);
  }
}
