/*
 * Connects the dialogs, events and messages of the QQ privileges with their data center. Each
 * answer is stored first and announced with `QQ_VIP_UPDATE` after that, so listeners already find
 * the new state.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { shopHooks } from '#modules/shop/shop/shopHooks';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { CommonQQDiamonShow } from './CommonQQDiamonShow.ts';
import { QQGameDataCenter } from './QQGameDataCenter.ts';

/**
 * The dialogs are named here but come through a dynamic import, so this module doesn't import them
 * statically.
 */
const { QQBlueDiamonDialog, QQGameDialog } = lateDialogs(() => import('./dialogs.ts'));

/** The privileges of the QQ platforms. The controller is only started there. */
export class QQGameController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(QQBlueDiamonDialog, ModuleCommand.OPEN_QQ_BLUE_DIAMON_DIALOG);
    this.registerDialog(QQGameDialog, ModuleCommand.OPEN_QQ_GAME_DIALOG);
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => QQGameDataCenter.instance.m_qqvip_info_tos());
    keepCounted(this, () => QQGameDataCenter.instance.refreshRed());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.QQVIP_INFO, (info) => {
      QQGameDataCenter.instance.setInfo(info);
      this.dispatchEvent(ModuleCommand.QQ_VIP_UPDATE);
    });
    this.addSocketListener(SocketCommand.QQVIP_FETCH, ({ id }) => {
      QQGameDataCenter.instance.onFetched(id);
      this.dispatchEvent(ModuleCommand.QQ_VIP_UPDATE);
    });
  }
}

// Set as soon as the module is loaded, without waiting for a controller; the banner checks for
// itself whether the platform shows it.
shopHooks.offerSubscription = (packs) => CommonQQDiamonShow.newInstance(packs);
