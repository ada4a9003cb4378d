import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { doings } from '#core/net/Doings';
import { roleState, secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { isCovered, isFighting, isOnTop, isVeiled } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { textColor } from '#core/util/palette';
import { lineUpDot } from '#modules/heroes/hero/lineUpDots';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { SocketCommand } from '#modules/SocketCommand';
import { FailedShopDataCenter } from '#modules/shop/failedShop/FailedShopDataCenter';
import { CommonForeverPrivilegeItem } from '#modules/shop/foreverPrivilege/CommonForeverPrivilegeItem';
import { MissionShopDataCenter } from '#modules/shop/missionShop/MissionShopDataCenter';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { TrialDialogUI } from '#res/trial/TrialDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { onReturnTo } from '#ui/dialogs/onReturnTo';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { OpenTipsEffectView } from '#ui/tips/OpenTipsEffectView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { showSweeps, sweepFloor, sweepThreeStars, sweepToBestPass } from '../sweepTower.ts';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import { FOREVER_PRIVILEG_TRIAL } from '../trialPrivilege.ts';
import { TrialSceneItem } from '../view/TrialSceneItem.ts';

const { TRIAL, OTHER_SHOP } = PanelEventConstants;
const { TYPE_SHOP_TOWER } = FailedShopDataCenter;
const mostBonuses = 2;
const packsPlaces = { high: 282, low: 390 };
const bonusFlightMs = 600;
/** How often the tower looks whether a pop-up above it has been closed. */
const lookMs = 500;
/**
 * After so long without a result, the state is asked for. The time begins with the boss's strike, a second before the
 * request.
 */
const fightPatienceMs = 4000;
const sweepRestMs = 500;

/** The trial tower: the floor where the player stands, what his run has brought, and everything that belongs to it. */
export class TrialDialog extends TrialDialogUI {
  private floor!: TrialSceneItem;
  private banner: OpenTipsEffectView | null = null;
  /** The finished floor is drawn already, while its rewards wait for the player. */
  private isRefreshInfo = false;
  /** A reward or bonus would have come up while the player was on another page. */
  private hasMissedNews = false;

  protected override initData(): void {
    const ground = groundOf(TrialDataCenter.instance.nextPass);
    this.resName = [UrlConfig.TRIAL_RES, ...(ground ? [ground] : [])];
    this.panelBgURL = ground;
    this.isFullScreen = true;
  }

  protected override initUI(): void {
    this.floor = this.itemBox.addChild(new TrialSceneItem());
    this.floor.name = 'sceneItem';
    this.shopBtn.visible = GlobalConfig.showRecharge;
    this.rankBtn.visible = !GlobalConfig.is_ios_shenhe;
    UIHTMLDiv.SetUIHTMLDiv(this.attrHtml, 20, textColor.onPaper);
    UIHTMLDiv.SetUIHTMLDiv(this.timeTxt, 20, textColor.onPaper);
  }

  protected override addEvent(): void {
    const command = ModuleCommand;
    this.addEventListener(command.UPDATE_TRIAL_INFO_DIALOG, this, this.onInfo);
    this.addEventListener(command.UPDATE_TRIAL_BOSS_SHOW, this, this.awaitFight);
    onReturnTo(this, () => {
      if (this.hasMissedNews) TrialDataCenter.instance.m_climb_tower_info_tos();
      this.hasMissedNews = false;
      TipsUtil.openFailShopTips(TYPE_SHOP_TOWER);
    });
    // A shop that opens after a defeat may be told of with a victory, whose result comes first.
    this.addEventListener(command.FAILED_SHOP_ADD, this, () => {
      if (isOnTop(this) && !isFighting()) TipsUtil.openFailShopTips(TYPE_SHOP_TOWER);
    });
  }

  protected override addClick(): void {
    const { MATCH_TYPE_CLIMB_TOWER } = GameConst;
    this.addOnClick(this, this.sweepBtn, this.sweepThisFloor);
    this.addOnClick(this, this.allSweepBtn, sweepThreeStars);
    this.addOnClick(this, this.oneKeySweepBtn, sweepToBestPass);
    this.addOnClick(this, this.resetBtn, this.askForReset);
    this.addOnClick(this, this.lineUpBtn, () => TipsUtil.openHeroLineUpDialog(MATCH_TYPE_CLIMB_TOWER));
    this.addOnClick(this, this.rewardBtn, () => this.dispatchEvent(ModuleCommand.OPEN_TRIAL_SHOW_REWARD_DIALOG));
    this.addOnClick(this, this.attrBtn, () => TipsUtil.showCommonAttrTips(this.bonuses, '当前属性加成'));
    this.addOnClick(this, this.shopBtn, () => {
      SystemAccess.gotoSystemPanelById(OTHER_SHOP, ShopVO.GOLD_EQUIP_ONE_SHOP);
    });
    this.addOnClick(this, this.rankBtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_RANK_LIST_DIALOG, RankKeys.RANK_KEY_CLIMB_TOWER);
    });
    this.addOnClick(this, this.failedShopBtn, () => TipsUtil.openFailShopDialog(TYPE_SHOP_TOWER));
    this.addOnClick(this, this.packsBtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_MISSION_SHOP_DIALOG, { requestSystemId: TRIAL });
    });
  }

  override onOpen(): void {
    // The result of a sweep opens only here: if the player looks at something else, it waits.
    doings.waitFor(this, SocketCommand.CLIMB_TOWER_INFO);
    TrialDataCenter.instance.m_climb_tower_info_tos();
    // Shows what the client knows already. The answer draws it anew.
    this.onUpdateView();
    CommonForeverPrivilegeItem.newInstance(this, FOREVER_PRIVILEG_TRIAL, 10, 270);
    TipsUtil.openFailShopTips(TYPE_SHOP_TOWER);
    this.Refresh();
  }

  /** Draws everything that may change at once. The floor itself waits until the rewards of the last one are taken. */
  protected override Refresh(): void {
    const { info } = TrialDataCenter.instance;
    if (info) this.showResets(info.max_reset_times - info.reset_times);
    this.showCurrency();
    this.showFailedShop();
    this.showPacks();
    showSweeps(this);
    this.showDots();
  }

  /** Shows how much the player has of the currency of the tower's shop. */
  private showCurrency(): void {
    const shop = ConfigManager.cfg_shopCache.get(ShopVO.GOLD_EQUIP_ONE_SHOP);
    const currency = ConfigManager.cfg_itemCache.get(shop?.use_currency ?? 0);
    this.ownNumTxt.text = currency ? `${currency.name}：${GoodsManager.instance.GetGoodsNumByItem(currency)}` : '';
  }

  // ---- a new state ----

  /**
   * Brings what waits for the player before the next floor: a sweep, a reward, or a choice of bonuses. The choice is
   * left out if he can't pay for any of them, as he couldn't close it.
   */
  private onInfo(): void {
    const { instance: trial } = TrialDataCenter;
    const { info } = trial;
    this.timer.clear(trial, trial.m_climb_tower_info_tos);
    // The announcement of the last state may have been dealt with meanwhile.
    this.banner?.offAll(ModuleCommand.NOLOOP_END);
    this.timer.clear(this, this.bringUp);
    if (!info) return;
    if (TrialDataCenter.isShowSweep) {
      // The floor has to be drawn anew, even if a finished one was still shown when the sweep began.
      this.isRefreshInfo = false;
      this.showFinishedFloor();
      this.letTouch(false);
      this.dispatchEvent(ModuleCommand.OPEN_TRIAL_SWEEP_DIALOG);
    } else if (info.floor_reward_id !== 0) {
      const { OPEN_TRIAL_GET_REWARD_DIALOG } = ModuleCommand;
      this.announce('trial/tower_box.png', MusicUtil.TRIAL_REWARD_SHOW, OPEN_TRIAL_GET_REWARD_DIALOG);
    } else if (info.floor_attr.some(({ key: stars }) => stars <= info.remain_star)) {
      this.announce('trial/tower_attr.png', MusicUtil.TRIAL_BUFF_SHOW, ModuleCommand.OPEN_TRIAL_BUFF_DIALOG);
    } else {
      this.onUpdateView();
      this.showFloor(TrialDataCenter.instance.nextPass);
      this.isRefreshInfo = false;
      this.letTouch(true);
    }
    this.checkGuide();
  }

  /**
   * Blocks the buttons while the server decides a fight. If it refuses, or the line breaks, the state is asked for
   * after a while.
   */
  private awaitFight(): void {
    this.letTouch(false);
    this.timer.once(fightPatienceMs, TrialDataCenter.instance, TrialDataCenter.instance.m_climb_tower_info_tos);
  }

  private letTouch(isAllowed: boolean): void {
    this.bottomBox.mouseEnabled = isAllowed;
  }

  /**
   * Announces a reward or a choice with a banner. The buttons are blocked, so that a quick tap doesn't sweep the next
   * floor or begin a new run.
   */
  private announce(title: string, sound: number, event: EventName): void {
    this.showFinishedFloor();
    this.letTouch(false);
    this.banner ??= this.addChild(new OpenTipsEffectView());
    this.banner.y = 420;
    this.banner.setTitleImg(title);
    GameSoundManager.instance.musicIdPlay(sound);
    this.banner.once(ModuleCommand.NOLOOP_END, this, this.bringUp, [event]);
  }

  /**
   * Opens the announced dialog when the player sees the tower. If he is on another page, it is announced again on his
   * return; pop-ups are read first.
   */
  private bringUp(event: EventName): void {
    if (isCovered(this)) this.hasMissedNews = true;
    else if (isVeiled(this)) this.timer.once(lookMs, this, this.bringUp, [event]);
    else PopUpWindows.setPopUpWindows(event);
  }

  /** Draws the floor that the player has just finished, with its stars. */
  private showFinishedFloor(): void {
    if (this.isRefreshInfo) return;
    this.onUpdateView();
    this.showFloor(ConfigManager.cfg_climb_towerCache.get(TrialDataCenter.instance.info?.cur_pass ?? 0));
    this.isRefreshInfo = true;
  }

  private showFloor(pass: ConfigManager.cfg_climb_tower | undefined): void {
    const ground = groundOf(pass);
    if (!pass || !ground) return;
    this.setBgimgSkin(ground);
    this.floor.setData(ConfigManager.cfg_climb_tower_single_floorCache.get(pass.floor) ?? []);
  }

  // ---- texts ----

  private onUpdateView(): void {
    const { instance: trial } = TrialDataCenter;
    const { info } = trial;
    if (!info) return;
    this.stateBox.visible = this.bottomBox.visible = true;
    this.proTxt.text = `当前属性加成：(当前可用${info.remain_star}`;
    this.weekNumTxt.text = String(info.week_star);
    this.curretnNumTxt.text = String(info.cur_star);
    this.floorTxt.text = `当前层数：${trial.nextPass?.floor ?? 0}`;
    this.historyTxt.text = `历史最高层数：${trial.GetHistoryFloor()}`;
    this.sweepBtn.visible = roleState.myLevel >= MiscConst.trial_sweep_open_lv;
    this.allSweepBtn.visible = roleState.myLevel >= MiscConst.trial_all_sweep_open_lv;
    this.timer.once(trial.isShowBuffEffect ? bonusFlightMs : 0, this, this.showBonuses);
  }

  private showResets(left: number): void {
    const count = ColorUtil.GetColorHtml(left, ColorUtil.FONT_GREEN);
    this.timeTxt.innerHTML = left > 0 ? `免费重置：${count}次` : '重置次数：0次';
    const { CLIMB_TOWER_RESET_TIMES } = PaymentDataCenter;
    const next = PaymentDataCenter.isVipLevelAddMax(CLIMB_TOWER_RESET_TIMES)
      ? 0
      : PaymentDataCenter.getVipTipsObj(CLIMB_TOWER_RESET_TIMES).lv;
    const resets = PaymentDataCenter.getPrivilegeLvNum(next, CLIMB_TOWER_RESET_TIMES) + 1;
    this.tipsTxt.text = next > 0 && GlobalConfig.showRecharge ? `(V${next}可重置${resets}次)` : '';
  }

  private get bonuses() {
    return FightAttrMgr.instance.parseAttrKV(TrialDataCenter.instance.info?.attr_list ?? []);
  }

  private showBonuses(): void {
    const { bonuses } = this;
    const shown = bonuses.slice(0, mostBonuses).map(({ name, valString }) => {
      return `${name} ${ColorUtil.GetColorHtml(`+${valString}`, ColorUtil.FONT_GREEN)}`;
    });
    this.attrHtml.innerHTML = shown.join('　') || '暂无加成，每通过一层可用星星换取';
    this.attrBtn.visible = bonuses.length > mostBonuses;
    TrialDataCenter.instance.isShowBuffEffect = false;
  }

  private showDots(): void {
    const { BIG_TAB_RED_ID } = ShopDataCenter;
    const red = (panel: number, subId: number) => RedPointMgr.ins.getRedNum(panel, subId) > 0;
    this.SetRedPoint(this.shopBtn, red(OTHER_SHOP, BIG_TAB_RED_ID + ShopVO.GROUP_GOLD_EQUIP_SHOP), 62, 0);
    this.SetRedPoint(this.lineUpBtn, red(TRIAL, lineUpDot), 62, 0);
  }

  // ---- sweeps and a new run ----

  private sweepThisFloor(): void {
    if (!sweepFloor()) return;
    this.buttonCd(this.sweepBtn, sweepRestMs);
    this.buttonCd(this.resetBtn, sweepRestMs);
  }

  private askForReset(): void {
    const reset = () => TrialDataCenter.instance.m_climb_tower_reset_tos();
    // The question closes when a run has begun anew meanwhile, as after a second tap.
    const about = () => TrialDataCenter.instance.info?.reset_times;
    TipsUtil.showDialog(null, '【主公，是否重置到第一关？】', '', reset, { okName: '重 置', about });
  }

  // ---- the shop that comes after a defeat ----

  private showFailedShop(): void {
    const isOpen = FailedShopDataCenter.instance.isShowShopIcon(TYPE_SHOP_TOWER) > 0;
    this.failedShopBtn.visible = isOpen && GlobalConfig.showRecharge;
    if (!isOpen) return;
    this.timer.loop(1000, this, this.countDown);
    this.countDown();
  }

  /** Shows the button of the tower's own packs, below the one of the shop after a defeat if that is there. */
  private showPacks(): void {
    this.packsBtn.visible = GlobalConfig.showRecharge && MissionShopDataCenter.instance.getPacks(TRIAL).length > 0;
    this.packsBtn.y = this.failedShopBtn.visible ? packsPlaces.low : packsPlaces.high;
  }

  private countDown(): void {
    const end = FailedShopDataCenter.instance.isShowShopIcon(TYPE_SHOP_TOWER);
    this.failedTime.text = DateUtil.GetHMS(secondsUntil(end));
    if (end > 0) return;
    this.timer.clear(this, this.countDown);
    this.failedShopBtn.visible = false;
    this.showPacks();
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_LILIAN);
  }
}

/** The background picture for the floor of a pass; empty for an unknown one. */
function groundOf(pass: ConfigManager.cfg_climb_tower | undefined): string {
  const floor = ConfigManager.cfg_climb_tower_floorCache.get(pass?.floor ?? 0);
  return floor ? UrlConfig.getResUIUrl('trial', `${floor.sceneBg}.jpg`) : '';
}
