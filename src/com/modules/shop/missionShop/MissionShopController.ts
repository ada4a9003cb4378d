import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { lateDialogs } from '#core/lateDialogs';
import type { p_kv } from '#core/net/sharedRecords';
import { SocketCommand } from '#modules/SocketCommand';
import { whenAtRest } from '#ui/dialogs/comingUp/whenFree';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { whenDue } from '#ui/whenDue';
import { MissionShopDataCenter } from './MissionShopDataCenter.ts';
import type { MissionShopVo } from './MissionShopVo.ts';

const { MissionShopDialog, MissionShopTipDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the packs that the server offers, and shows new ones when the player has time for them. */
export class MissionShopController extends BaseController {
  /** The next answer is the first one after a login: if it contains packs, their dialog comes up by itself. */
  private isFirstInfo = true;
  /** A new pack that hasn't been shown yet. It comes up when `screen` closes, or at 0 when the player has time. */
  private waiting: (MissionShopVo & { readonly screen: number }) | null = null;

  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.addEventListener(command.OPEN_MISSION_SHOP_DIALOG, this, (vo) => {
      if (this.mayShow(command.OPEN_MISSION_SHOP_DIALOG)) this.openDialog(MissionShopDialog, vo);
    });
    this.addEventListener(command.OPEN_MISSION_SHOP_TIP_DIALOG, this, (vo) => {
      if (this.mayShow(command.OPEN_MISSION_SHOP_TIP_DIALOG)) this.openDialog(MissionShopTipDialog, vo);
    });
    this.addEventListener(command.CLOSE_MISSION_SHOP_DIALOG, this, () => this.closeDialog(MissionShopDialog));
    this.addEventListener(command.CLOSE_MISSION_SHOP_TIP_DIALOG, this, () => this.closeDialog(MissionShopTipDialog));
    this.addEventListener(command.OPEN_MISSION_SHOP_TIP_REQUEST_SYSTEM, this, this.showWaiting);
    whenDue(
      this,
      () => MissionShopDataCenter.instance.id_list.map(({ val }) => val),
      () => {
        MissionShopDataCenter.instance.removeEnded();
        this.dispatchEvent(command.UPDATE_MISSION_SHOP_INFO);
      },
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.MISSION_SHOP_INFO, ({ id_list }) => {
      const { instance: shop } = MissionShopDataCenter;
      shop.id_list = id_list;
      shop.CheckIsRedPoint();
      this.dispatchEvent(ModuleCommand.UPDATE_MISSION_SHOP_INFO);
      if (this.isFirstInfo && shop.getPacks(0).length > 0)
        PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_MISSION_SHOP_DIALOG);
      this.isFirstInfo = false;
    });
    this.addSocketListener(SocketCommand.MISSION_SHOP_UPDATE, ({ id }) => this.onNewPack(id));
    this.addSocketListener(SocketCommand.MISSION_SHOP_BUY, ({ id }) => {
      // Removes only the bought pack from the list, as the player may be looking at another one.
      MissionShopDataCenter.instance.remove(id);
      this.dispatchEvent(ModuleCommand.UPDATE_MISSION_SHOP_INFO);
    });
  }

  override reset(): void {
    this.isFirstInfo = true;
    this.waiting = null;
  }

  private onNewPack(pack: p_kv): void {
    MissionShopDataCenter.instance.updateInfo(pack);
    this.dispatchEvent(ModuleCommand.UPDATE_MISSION_SHOP_INFO);
    const row = ConfigManager.cfg_mission_shopCache.get(pack.key);
    if (!row) return;
    const vo: MissionShopVo = { onlyShowMissionId: pack.key, requestSystemId: row.system_id };
    const { system_id, manual_show_system_id: screen } = row;
    // All other packs are shown by the system that offers them.
    this.waiting = screen > 0 || system_id === 0 ? { ...vo, screen } : null;
    if (this.waiting?.screen === 0) whenAtRest(this, () => this.showWaiting(0));
  }

  /** Shows the new pack that has waited for this screen to close. */
  private showWaiting(screen: number): void {
    if (this.waiting?.screen !== screen) return;
    const { waiting } = this;
    this.waiting = null;
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_MISSION_SHOP_TIP_DIALOG, waiting);
  }

  private mayShow(event: EventName): boolean {
    const isAllowed = GlobalConfig.showRecharge && !GlobalConfig.is_ios_shenhe;
    if (!isAllowed) PopUpWindows.removePopUpWindowVO(event);
    return isAllowed;
  }
}
