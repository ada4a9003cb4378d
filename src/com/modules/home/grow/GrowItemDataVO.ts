import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { RechargeDataCenter } from '#modules/shop/recharge/RechargeDataCenter';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { whenAtRest } from '#ui/dialogs/comingUp/whenFree';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MainIconConfig } from '../menu/MainIconConfig.ts';

const beforeAllClosed = -2;

/** The packs that are offered behind some systems. */
const packs: Readonly<Record<number, number>> = { [PanelEventConstants.TRIAL]: 1, [PanelEventConstants.MAZE]: 2 };
const lastVipLevelWithOffers = 8;

/** A system of the hub, and the way into it. */
export class GrowItemDataVO {
  readonly sysID: number;

  constructor(sysID: number) {
    this.sysID = sysID;
  }

  get cfg(): ConfigManager.cfg_grow_tips | undefined {
    return ConfigManager.cfg_grow_tipsCache.get(this.sysID);
  }

  get isOpen(): boolean {
    return this.sysID > 0 && SystemAccess.isOpen(this.sysID);
  }

  /** The system's place in the hub, in ascending order. */
  get rank(): number {
    return this.isOpen ? beforeAllClosed : (ConfigManager.getSysOpenLvConfig(this.sysID)?.openLevel ?? 0);
  }

  getItemBgSkin(): string {
    return this.sysID === 0 ? '' : UrlConfig.getResUIUrl('grow', `grow_item_icon_${this.sysID}.png`);
  }

  /** Opens the system's screen at the page that calls. False if the system is closed: then the player learns why. */
  openPanel(): boolean {
    if (this.sysID < 0) TipsUtil.showTips('暂无开放');
    if (this.sysID <= 0 || !SystemAccess.isSysOpen(this.sysID)) return false;
    SystemAccess.gotoSystemPanelById(this.sysID, MainIconConfig.callingPage(this.sysID));
    this.offerPack();
    return true;
  }

  /**
   * Offers beginners a pack for the system that they have just come to know, once they are back from it, and no more
   * than once a day.
   */
  private offerPack(): void {
    const pack = packs[this.sysID];
    if (SystemAccess.hideIosShenheIcon(PanelEventConstants.CONTINUE_PAY)) return;
    if (!pack || roleState.vipLevel > lastVipLevelWithOffers || GuideMgr.ins.curGuideId > 0) return;
    const isForSale = () => RechargeDataCenter.instance.getContinuePayInfoById(pack)?.val === 0;
    if (!isForSale()) return;
    const offered = `packBehind${this.sysID}`;
    if (LocalStorageUtil.CheckUserLocalStorage(offered, 1)) return;
    LocalStorageUtil.setUserLocalStorage(offered, true, 1);
    whenAtRest(GrowItemDataVO, () => {
      // He may have bought it on the way.
      if (isForSale()) DispatchManager.dispatchEvent(ModuleCommand.OPEN_CONTINUE_PAY_DIALOG);
    });
  }
}
