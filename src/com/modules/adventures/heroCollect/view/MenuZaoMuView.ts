/*
 * Draws the main menu's entry to the hero collection and leads there on a tap. Refresh first
 * decides whether the entry shows at all, and only then picks its picture, light and red point.
 */
import { MiscConst } from '#core/constants/MiscConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { MenuZaoMuViewUI } from '#res/mainui/MenuZaoMuViewUI';
import type { EntryWidget } from '#ui/entryWidgets';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { EHeroCollectPanelStatus, EHeroCollectTabType, HeroCollectDataCenter } from '../HeroCollectDataCenter.ts';

const { HERO_COLLECT } = PanelEventConstants;

/** Calls to the collection of heroes while it lasts. */
export class MenuZaoMuView extends MenuZaoMuViewUI implements EntryWidget {
  protected override addClick(): void {
    this.addOnClick(this, this.zaoBox, () => SystemAccess.gotoSystemPanel(String(HERO_COLLECT)));
  }

  showTask(): void {
    this.drawAnew();
  }

  protected override Refresh(): void {
    const center = HeroCollectDataCenter.instance;
    // The pass must lie beyond the configured one; standing exactly on it keeps the entry hidden.
    const isFarEnough = GuaJiDataCenter.instance.curGuajiPass > MiscConst.hero_collect_main_icon_open_round;
    const isOn = center.status !== EHeroCollectPanelStatus.close;
    this.visible = isFarEnough && isOn && GlobalConfig.showRecharge && SystemAccess.isOpen(HERO_COLLECT);
    // A hidden entry keeps its old picture and red point; they are set again by the next Refresh
    // that shows it.
    if (!this.visible) return;
    // The beauty stage has picture 1, the other stages share picture 2.
    const look = center.checkCurrTabType() === EHeroCollectTabType.beauty ? 1 : 2;
    this.zaoBg.skin = `${UrlConfig.GUA_JI_URL}zhao_bg_${look}.png`;
    const isRed = RedPointMgr.ins.IsCheckRedPoint(HERO_COLLECT);
    this.SetLight('HeroCollect_light', this.zaoBox, isRed);
    this.SetRedPoint(this.zaoBox, isRed, 185, 0);
  }
}
