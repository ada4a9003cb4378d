/*
 * Connects the opening events of the equipment screens with their dialogs, and the server's
 * answers about pieces taken apart with a toast and an event. Most dialogs are simply registered
 * under their event; three openings go through a listener instead, because they need a choice or
 * have no close event. The controller keeps no state of its own: the data is in EquipDataCenter,
 * which also supplies the count for the red points and is cleared on reset.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { SystemAccess } from '#core/SystemAccess';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarEquipBagDialog } from './dialog/CsgdWarEquipBagDialog.ts';
import { EquipBatchRecycDialog } from './dialog/EquipBatchRecycDialog.ts';
import { EquipComposeTipsDialog } from './dialog/EquipComposeTipsDialog.ts';
import { EquipCompoundBatchDialog } from './dialog/EquipCompoundBatchDialog.ts';
import { EquipCompoundDialog } from './dialog/EquipCompoundDialog.ts';
import { EquipDialog } from './dialog/EquipDialog.ts';
import { EquipJueXingDialog } from './dialog/EquipJueXingDialog.ts';
import { EquipLoadDialog } from './dialog/EquipLoadDialog.ts';
import { EquipNotUploadDialog } from './dialog/EquipNotUploadDialog.ts';
import { EquipRecycleDialog } from './dialog/EquipRecycleDialog.ts';
import { EquipRecyclePingZhiDialog } from './dialog/EquipRecyclePingZhiDialog.ts';
import { EquipRecycNewDialog } from './dialog/EquipRecycNewDialog.ts';
import { EquipReturnDialog } from './dialog/EquipReturnDialog.ts';
import { EquipRideDialog } from './dialog/EquipRideDialog.ts';
import { EquipRideOneDialog } from './dialog/EquipRideOneDialog.ts';
import { EquipSelectDialog } from './dialog/EquipSelectDialog.ts';
import { HeroRecyclePingZhiDialog } from './dialog/HeroRecyclePingZhiDialog.ts';
import { SmithyDialog } from './dialog/SmithyDialog.ts';
import { EquipDataCenter } from './EquipDataCenter.ts';
import { RecycleTabType } from './RecycleTabType.ts';

/** Opens everything about equipment, and hears what became of the pieces that were taken apart. */
export class EquipController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(SmithyDialog, command.OPEN_SMITHY_DIALOG);
    this.registerDialog(EquipDialog, command.OPEN_EQUIP_DIALOG);
    this.registerDialog(EquipJueXingDialog, command.OPEN_EQUIP_JUEXING_DIALOG);

    // Not registered, as the dialog has no close event of its own: it closes by itself when its place is filled.
    this.addEventListener(command.OPEN_EQUIP_LOAD_DIALOG, this, (place) => this.openDialog(EquipLoadDialog, place));
    this.registerDialog(EquipNotUploadDialog, command.OPEN_EQUIP_NOT_UP_LOAD_DIALOG);

    this.registerDialog(EquipRecycNewDialog, command.OPEN_EQUIP_RECYC_NEW_DIALOG);
    this.registerDialog(EquipBatchRecycDialog, command.OPEN_EQUIP_BATCH_RECYC_DIALOG);
    this.registerDialog(EquipSelectDialog, command.OPEN_EQUIP_SELECT_DIALOG);
    this.registerDialog(CsgdWarEquipBagDialog, command.OPEN_CROSSREALM_WAR_EQUIP_BAG_DIALOG);
    this.registerDialog(EquipRecyclePingZhiDialog, command.OPEN_EQUIP_RECYCLE_PING_ZHI_DIALOG);
    this.registerDialog(HeroRecyclePingZhiDialog, command.OPEN_HERO_RECYCLE_PING_ZHI_DIALOG);
    this.registerDialog(EquipReturnDialog, command.OPEN_EQUIP_RETURN_DIALOG);
    this.addEventListener(command.OPEN_EQUIP_RECYCLE_DIALOG, this, this.openRebirth);

    this.registerDialog(EquipCompoundDialog, command.OPEN_EQUIP_COMPOUND_DIALOG);
    this.registerDialog(EquipCompoundBatchDialog, command.OPEN_EQUIP_COMPOUND_BATCH_DIALOG);
    // A dialog that is open, or waits for its turn, takes in by itself what is won meanwhile.
    this.addEventListener(command.OPEN_EQUIP_COMPOSE_TIPS_DIALOG, this, (gain) => {
      // Without this check each gain would ask for a dialog of its own. Two weapons won in a row
      // are thus presented one after the other in a single dialog.
      if (!this.hasOpen(EquipComposeTipsDialog)) this.openDialog(EquipComposeTipsDialog, gain);
    });

    this.registerDialog(EquipRideDialog, command.OPEN_EQUIP_RIDE_DIALOG);
    this.registerDialog(EquipRideOneDialog, command.OPEN_RIDE_ONE_DIALOG);
    // Passed as a function, so the data center is asked again at each count instead of once at the
    // start.
    keepCounted(this, () => EquipDataCenter.instance.isAllRedPoint());
  }

  protected override initNetListeners(): void {
    // Decomposing and recycling share one handler, so the player sees the same toast after either
    // and listeners get the same event.
    this.addSocketListener(SocketCommand.EQUIP_DECOMPOSE, this.onTakenApart);
    this.addSocketListener(SocketCommand.EQUIP_RECYCLE, this.onTakenApart);
  }

  override reset(): void {
    EquipDataCenter.instance.reset();
  }

  /** Opens the hub where things are reborn, except for heroes: they have a screen of their own. */
  private openRebirth(wish: number | PanelLink = 0): void {
    // Comes before the choice of screen, so while the system is closed the request for heroes is
    // dropped as well.
    if (!SystemAccess.isSysOpen(PanelEventConstants.RECYCLE)) return;
    // A caller may give the tab's number or a panel link, whose child_id then names the tab. With
    // nothing given the number is 0.
    const tabId = typeof wish === 'number' ? wish : wish.child_id;
    // Heroes are passed on as an event rather than opened here, which leaves their screen to
    // whoever listens for it.
    if (tabId === RecycleTabType.HERO) this.dispatchEvent(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
    else this.openDialog(EquipRecycleDialog, tabId);
  }

  /** Only tells that pieces were taken apart: what they give back reaches the bag by another message. */
  private onTakenApart(): void {
    TipsUtil.showTips('分解成功！');
    // The event carries no ids, so a listener can't learn from it which pieces are gone and has to
    // look at the current goods.
    this.dispatchEvent(ModuleCommand.EQUIP_DECOMPOSE_TOC);
  }
}
