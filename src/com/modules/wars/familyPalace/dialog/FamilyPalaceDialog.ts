/*
 * Draws the palace from the shared state of the throne war and the palace data, and passes taps on
 * to other dialogs, the shop or the wars. Opening asks the server for the palace and for the
 * status of each war type, then draws at once what is already known. Two paths keep it current:
 * Refresh redraws the names, marks and list of wars, while a timer runs countDown for whatever
 * depends on the clock. The red point of the worship is set outside Refresh, because setting it
 * leads to a redraw.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState, secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { FamilyPalaceDialogUI } from '#res/familypalace/FamilyPalaceDialogUI';
import { UIList } from '#ui/lists/UIList';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import { KingWarData } from '../../kingWar/KingWarData.ts';
import { KingWarState } from '../../kingWar/KingWarState.ts';
import { goToWar } from '../../war/goToWar.ts';
import { WarState } from '../../wars/WarState.ts';
import { FamilyPalaceDataCenter } from '../FamilyPalaceDataCenter.ts';
import { FamilyPalaceWarItem } from '../view/FamilyPalaceWarItem.ts';

const { KING_WAR_YUGAO, OTHER_SHOP, WAR } = PanelEventConstants;
const { None, YU_SAI } = KingWarState;
/**
 * About three ticks a second, so that a displayed second changes at most a third of a second late.
 */
const tickMs = 333;
/** The capital of the country, in the middle of its map. */
const firstCity = 9;

/**
 * A function and not a constant, so that the instance is looked up at each use and not while the
 * module loads.
 */
const kingWar = () => KingWarData.instance;

/** The emperor's palace: who reigns, what his court offers, and the ways to the wars. */
export class FamilyPalaceDialog extends FamilyPalaceDialogUI {
  private wars!: UIList<FamilyPalaceWarItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.FAMILY_PALACE_RES, UrlConfig.WAR_RES];
    this.panelBgURL = `${UrlConfig.FAMILY_PALACE_URL}bg_8.jpg`;
  }

  protected override initUI(): void {
    this.wars = UIList.SetUIList(this, this.warBox, FamilyPalaceWarItem, null, false);
    this.wars.SetSpace(10);
    this.wars.isBoxCenter = true;
    this.btn_3.visible = GlobalConfig.showRecharge;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.FAMILY_PALACE_UPDATE, this, this.markWorship);
    this.timer.loop(tickMs, this, this.countDown);
  }

  /** Sets the red point of the worship. Never to be called while drawing, as each change of a mark redraws the palace. */
  private markWorship(): void {
    FamilyPalaceDataCenter.instance.isWorShipRed();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn_1, this.showOffices);
    this.addOnClick(this, this.btn_2, () =>
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_PALACE_WORSHIP_DIALOG, kingWar().king_family),
    );
    this.addOnClick(this, this.btn_3, () => SystemAccess.gotoSystemPanelById(OTHER_SHOP, ShopVO.FAMILY_PALACE));
    this.addOnClick(this, this.btn_4, () => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_PALACE_WIELD_DIALOG));
    this.addOnClick(this, this.btnWar, this.goToWar);
    this.addOnClick(this, this.btnKingWar, this.goToKingWar);
    // Before the war has a status there is no ranking to show, so None leads to the tips and every
    // other status to the ranking.
    this.addOnClick(this, this.btnNotice, () =>
      this.dispatchEvent(
        kingWar().status === None
          ? ModuleCommand.OPEN_KING_WAR_TIPS_DIALOG
          : ModuleCommand.OPEN_KING_WAR_JIFEN_RANKDIALOG,
      ),
    );
  }

  override onOpen(): void {
    FamilyPalaceDataCenter.instance.m_king_family_info_tos();
    for (const warType of CsgdWarDataCenter.WAR_TYPE_LIST) CsgdWarDataCenter.instance.m_csm_war_status_tos(warType);
    this.markWorship();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { king_family, isAnnounced } = kingWar();
    // The operator || lets an empty name fall back as well, not just a missing legion.
    this.flagTxt.text = king_family?.flag_name || '帝';
    this.emperorTxt.text = `皇帝：${king_family?.owner_name || '虚以待位'}`;
    this.familyTxt.text = `皇帝军团：${king_family?.family_name || '虚以待位'}`;
    // Reads canWorship and not isWorShipRed: the latter sets the mark, and a changed mark would
    // call for the next redraw from within this one.
    this.SetRedPoint(this.btn_2, FamilyPalaceDataCenter.instance.canWorship, 104, 4);
    this.SetRedPoint(this.btnWar, RedPointMgr.ins.IsCheckRedPoint(WAR), 104, 4);
    this.SetRedPoint(this.btnKingWar, kingWar().hasReward, 104, 4);
    this.noticeBox.visible = isAnnounced;
    // Without an emperor there are no wars between servers.
    const warTypes = king_family?.family_id ? CsgdWarDataCenter.WAR_TYPE_LIST : [];
    this.wars.array = warTypes.map((warType) => WarState.of(warType).type);
    // Fills the clock right away; otherwise it would show old values until the next tick.
    this.countDown();
  }

  private showOffices(): void {
    const { king_family } = kingWar();
    // The first test matters when nobody reigns: a player without a legion has the id 0, and an
    // emperor's legion with the id 0 would otherwise count as his own.
    const isOwn = DataCenter.myFamilyId > 0 && king_family?.family_id === DataCenter.myFamilyId;
    if (isOwn) this.dispatchEvent(ModuleCommand.OPEN_FAMILY_PALACE_MONEY_DIALOG);
    else TipsUtil.showTips('非皇帝军团不可查看');
  }

  // ---- wars ----

  /** Counts down to the war for the throne, or to the end of its present part. */
  private countDown(): void {
    const isOpen = SystemAccess.isOpen(KING_WAR_YUGAO);
    // A closed system counts as no time left, which hides both plates below just as a finished
    // countdown does.
    const left = isOpen ? secondsUntil(kingWar().nextTime) : 0;
    this.timePlateTxt.text = this.noticePlateTxt.text = DateUtil.AutoChooseShowDHMS(left);
    this.timePlate.visible = this.noticePlate.visible = left > 0;
    // Some time after the war its result can't be seen any more.
    this.kingWarBox.visible = roleState.serverTimeSeconds <= kingWar().endTime;
  }

  private goToWar(): void {
    // This calls the imported function and not the method of the same name, which would need this.
    // The callback it is given closes the palace.
    if (SystemAccess.isSysOpen(WAR)) goToWar({ city_id: firstCity }, () => this.close());
  }

  private goToKingWar(): void {
    // Relies on the order of the states: everything up to and including YU_SAI opens the dialog of
    // the final, and any later state moves to the city of the war instead.
    if (kingWar().status <= YU_SAI) this.dispatchEvent(ModuleCommand.OPEN_KIND_WAR_FINAL_DIALOG);
    else this.dispatchEvent(ModuleCommand.MOVE_KING_WAR_CITY_EVENT);
  }
}
