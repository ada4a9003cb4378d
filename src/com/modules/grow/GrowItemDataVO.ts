import { ConfigManager } from '#core/config/ConfigManager';
import { DispatchManager, type EventName } from '#core/DispatchManager';
import { UrlConfig } from '#core/UrlConfig';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/TipsUtil';

const beforeAllClosed = -2;

/** A system of the hub, and the way into it. */
export class GrowItemDataVO {
  readonly dataType: number;
  readonly sysID: number;
  /** Closes the system's panel again. */
  readonly closeEvent: EventName | null;

  constructor(dataType: number, sysID: number, closeEvent: EventName | null = null) {
    this.dataType = dataType;
    this.sysID = sysID;
    this.closeEvent = closeEvent;
  }

  get cfg(): ConfigManager.cfg_grow_tips | undefined {
    return ConfigManager.cfg_grow_tipsCache.get(this.sysID);
  }

  get isOpen(): boolean {
    return this.sysID > 0 && GameUtil.isSysOpen(this.sysID, 0, false);
  }

  /** The place in the hub, ascending. */
  get rank(): number {
    return this.isOpen ? beforeAllClosed : (ConfigManager.getSysOpenLvConfig(this.sysID)?.openLevel ?? 0);
  }

  getItemBgSkin(): string {
    return this.sysID === 0 ? '' : `${UrlConfig.BASE_RES_UI_URL}grow/grow_item_icon_${this.sysID}.png`;
  }

  /** Answers whether the system is open. The player learns why not. */
  openPanel(): boolean {
    if (this.sysID < 0) TipsUtil.showTips('暂无开放');
    if (this.sysID <= 0 || !GameUtil.isSysOpen(this.sysID)) return false;
    GameUtil.gotoSystemPanelById(this.sysID);
    return true;
  }

  closePanel(): void {
    if (this.closeEvent) DispatchManager.dispatchEvent(this.closeEvent);
  }
}
