/*
 * Draws the legion's grounds and leads from there to other screens. Each building carries a
 * `systemId`, from which `showState` works out its lock and red point and `enter` its target; the
 * remaining buttons open their screens by events. `onOpen` takes the main place, asks for the
 * state of the casting and draws without waiting for the answers. What depends on the clock is
 * kept apart in `countDown`, which runs every second and at each refresh. `close` gives the main
 * place back.
 */
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import type { WideLayout } from '#core/GameDialog';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { getEndTimeDescTip } from '#modules/start/icons/iconTimes';
import { roleHooks } from '#modules/start/login/roleHooks';
import { FamilyPanelUI } from '#res/family/FamilyPanelUI';
import type { CityBuilding } from '#ui/CityBuilding';
import { leaveMainPlace, takeMainPlace } from '#ui/dialogs/mainPlace';
import { MainCityLock } from '#ui/MainCityLock';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyCastDataCenter } from '../../familyCast/FamilyCastDataCenter.ts';
import { FamilyRankActivityDataCenter } from '../../familyRankActivity/FamilyRankActivityDataCenter.ts';
import { FamilyRedPackDataCenter } from '../../familyRedPack/FamilyRedPackDataCenter.ts';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import { letMembersStroll } from '../view/letMembersStroll.ts';

const { FAMILY, WAR, FAMILY_RANK_ACTIVITY } = PanelEventConstants;
const {
  SUB_ID_FAMILY_FIGHT,
  SUB_ID_FAMILY_REDPACK,
  SUB_ID_SEND_GIFT,
  SUB_ID_FAMILY_ACTIVITY,
  SUB_ID_FAMILY_PALACE,
  SUB_ID_FAMILY_SKY_STAR,
} = FamilyDataCenter;

/**
 * Only for places within the legion. The war and the race of the legions have red points of their
 * own, which are asked for directly.
 */
const isWaiting = (place: number) => RedPointMgr.ins.IsCheckRedPoint(FAMILY, place);

/** The grounds of the player's legion: a tab of the main screen with buildings, each of which leads to a part of it. */
export class FamilyDialog extends FamilyPanelUI {
  static override readonly wideLayout: WideLayout = { leavesChat: true };
  /**
   * Filled in `initUI`, and needed before `addClick` and `Refresh` go through it. A building
   * missing from it gets neither a tap nor a lock.
   */
  private places!: readonly CityBuilding[];

  protected override initData(): void {
    this.resName = UrlConfig.FAMILY_HOUSE_RES;
    this.panelBgURL = UrlConfig.getResUIUrl('family', 'house_bg.jpg');
    this.isChangeTopGoodsShow = true;
  }

  protected override initUI(): void {
    this.places = [this.daTing, this.fuBen, this.junTuanZhan, this.zhuXiang, this.renwu, this.shop];
    this.topIns.closeBtn.visible = GlobalConfig.isYeGame;
    this.btnRank.visible = !GlobalConfig.is_ios_shenhe;
    this.shop.visible = GlobalConfig.showRecharge;
    this.btnRedPack.visible = FamilyRedPackDataCenter.instance.isShown;
    // The effect is put into its box once. Afterwards `countDown` only shows or hides the box.
    this.ShowEffect('familyCaseEff', this.zhuXiangEffBox, true);
  }

  protected override addEvent(): void {
    // Races and box times end without an event handled here, so the clock has to be looked at
    // regularly.
    this.timer.loop(1000, this, this.countDown);
  }

  protected override addClick(): void {
    for (const place of this.places) {
      this.addOnClick(this, place, () => this.enter(place));
      place.shineUnderPointer();
    }
    // Each key is the name of a button in this dialog, and each value an event sent without data.
    // Buttons whose event needs data are bound separately below.
    const screens = {
      btnLog: ModuleCommand.OPEN_FAMILY_LOG_DIALOG,
      btnSend: ModuleCommand.OPEN_FAMILY_SEND_GIFT_DIALOG,
      btnActivity: ModuleCommand.OPEN_FAMILY_ACTIVITY_DIALOG,
      familyActivity: ModuleCommand.OPEN_FAMILY_RANK_ACTIVITY_DIALOG,
      palacebtn: ModuleCommand.OPEN_FAMILY_PALACE_DIALOG,
    };
    this.addOnClick(this, this.btnRank, () => {
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_RANK_DIALOG, RankKeys.RANK_KEY_FAMILY_POWER);
    });
    this.addOnClick(this, this.btnRedPack, () => {
      // `callingTab` is read at the tap, not when the button is bound, so it is the tab that calls
      // at that moment.
      this.dispatchEvent(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, {
        child_id: FamilyRedPackDataCenter.instance.callingTab,
      });
    });
    for (const [name, event] of Object.entries(screens)) {
      // `Object.entries` gives its keys as plain strings, so the cast is needed to use them as
      // names of buttons.
      this.addOnClick(this, this[name as keyof typeof screens], () => this.dispatchEvent(event));
    }
  }

  override onOpen(): void {
    // Paired with `leaveMainPlace` in `close`; a change to one needs a look at the other.
    takeMainPlace(this, MainIconConst.TAB_FAMILY);
    FamilyCastDataCenter.instance.m_family_cast_info_tos();
    FamilyCastDataCenter.instance.m_family_cast_role_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    for (const place of this.places) this.showState(place);
    letMembersStroll(this.members);
    this.SetRedPoint(this.btnSend, isWaiting(SUB_ID_SEND_GIFT));
    this.SetRedPoint(this.btnRedPack, isWaiting(SUB_ID_FAMILY_REDPACK));
    this.SetRedPoint(this.btnActivity, isWaiting(SUB_ID_FAMILY_ACTIVITY));
    this.SetRedPoint(this.familyActivity, RedPointMgr.ins.IsCheckRedPoint(FAMILY_RANK_ACTIVITY));
    // Two sources share this button: something waiting in the palace or in the war is enough to
    // light it.
    this.SetRedPoint(this.palacebtn, isWaiting(SUB_ID_FAMILY_PALACE) || RedPointMgr.ins.IsCheckRedPoint(WAR));
    this.btnActivity.visible = SystemAccess.isOpen(FAMILY, SUB_ID_FAMILY_SKY_STAR);
    this.palacebtn.visible = roleHooks.kingFamilyId() > 0;
    // Called at once, so the buttons and texts that depend on time needn't wait up to a second for
    // the timer.
    this.countDown();
  }

  // ---- buildings ----

  /** Shows whether a building is open, and its red point. That of the war looks open: a tap tells when it begins. */
  private showState(place: CityBuilding): void {
    const { systemId, title, lock } = place;
    const isWar = systemId === SUB_ID_FAMILY_FIGHT;
    const isOpen = isWar || SystemAccess.isOpen(FAMILY, systemId);
    title!.gray = !isOpen;
    // The red point hangs on the title, moved up by 16. For the war it comes from the war's own
    // system instead of the legion's.
    this.SetRedPoint(title!, isWar ? RedPointMgr.ins.IsCheckRedPoint(WAR) : isWaiting(systemId), 0, -16);
    lock!.visible = !isOpen;
    if (isOpen) return;
    // The first refresh of a closed building creates the content of the lock, and later ones reuse
    // it, so locks don't pile up. The cast relies on this being the lock's first child; nothing
    // else may be put before it.
    const reason = (lock!.getChildAt(0) as MainCityLock | null) ?? lock!.addChild(new MainCityLock());
    // Drawn each time, as the reason may name the days that are left.
    reason.setData(FAMILY, systemId);
  }

  private enter({ systemId }: CityBuilding): void {
    // With `isGameVersion`, a tap on a closed building does nothing. Otherwise the call below is
    // made for closed buildings too.
    if (GameValues.isGameVersion && !SystemAccess.isOpen(FAMILY, systemId)) return;
    if (systemId === SUB_ID_FAMILY_FIGHT) SystemAccess.gotoSystemPanelById(WAR);
    else SystemAccess.gotoSystemPanelById(FAMILY, systemId);
  }

  // ---- what depends on the time ----

  /** Shows how long the race of the legions lasts, and lets the statue shine while its boxes are given out. */
  private countDown(): void {
    const { info, isRunning, isOfUse } = FamilyRankActivityDataCenter.instance;
    this.familyActivity.visible = isOfUse;
    // `&&` keeps `info` from being read unless the race is running. The text for an ended race
    // appears if it isn't running, or if no description of the remaining time comes back.
    this.txtDesc.text = (isRunning && getEndTimeDescTip(info!.end_time)) || '已结束';
    this.zhuXiangEffBox.visible = FamilyCastDataCenter.instance.isShowCast();
  }

  override close(type?: string): void {
    // The main place is given up before the dialog itself closes, with the same `type` passed to
    // both.
    leaveMainPlace(this, type);
    super.close(type);
  }
}
