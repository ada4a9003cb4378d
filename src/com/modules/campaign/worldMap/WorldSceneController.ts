import { BaseController } from '#core/BaseController';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { lateDialogs } from '#core/lateDialogs';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import type { WorldMapParam } from './dialog/GuajiWorldSceneDialog.ts';

const { GuajiWorldSceneDialog, WorldUnlockSmallMapDialog } = lateDialogs(() => import('./dialogs.ts'));

const delayMs = 1000;

/** Opens the campaign's map, also when a chapter ends. */
export class WorldSceneController extends BaseController {
  /** A request to open the map, which waits until the idle screen is open: that would close the map. */
  private waiting: { param: WorldMapParam | null } | null = null;
  /** Whether the player is about to return from the last fight of a chapter, after which the map opens. */
  private isCityWon = false;
  /** Whether the map will open in a moment, so that no other request may open it. */
  private isDelayed = false;

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG, this, this.onMap);
    this.addEventListener(ModuleCommand.CLOSE_GUA_JI_WROLD_MAP_DIALOG, this, this.closeDialog, [GuajiWorldSceneDialog]);
    this.registerDialog(WorldUnlockSmallMapDialog, ModuleCommand.OPEN_WORLD_UNLOCK_SMALL_MAP_DIALOG);
    this.addEventListener(ModuleCommand.ENTERED_AUTO_FIGHT, this, this.onIdleScreen);
    this.addEventListener(ModuleCommand.REQUEST_UNLOCK_CITY_BY_FIGHT_SUCC, this, () => {
      this.isCityWon = true;
    });
  }

  override reset(): void {
    this.waiting = null;
    this.isCityWon = this.isDelayed = false;
    engine.timer.clear(this, this.openMap);
  }

  private onMap(param: WorldMapParam | null = null): void {
    if (this.isDelayed) return;
    this.isDelayed = param?.isDelay ?? false;
    if (this.isDelayed) engine.timer.once(delayMs, this, this.openMap, [param]);
    else this.openMap(param);
  }

  private openMap(param: WorldMapParam | null): void {
    this.isDelayed = false;
    if (dialogs.isComing('GuaJiDialog')) this.waiting = { param };
    else this.openDialog(GuajiWorldSceneDialog, param, { isModal: false });
  }

  private onIdleScreen(): void {
    const { waiting, isCityWon } = this;
    this.waiting = null;
    this.isCityWon = false;
    // The news of a skipped fight may come late: the chapter may already be open, and then the map stays closed.
    if (waiting) this.openDialog(GuajiWorldSceneDialog, waiting.param, { isModal: false });
    else if (isCityWon && isIdleTab() && GuaJiDataCenter.instance.isCityDue) this.openMap(null);
  }
}

const isIdleTab = () => hooks.menu.openTab() === MainIconConst.TAB_GUAJI;
