import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { isOnTop } from '#core/sight';
import { UrlConfig } from '#core/UrlConfig';
import { textColor } from '#core/util/palette';
import { EventType } from '#engine/core/EventType';
import { Point } from '#engine/geom/Point';
import { Image } from '#engine/ui/Image';
import { AutoPass, GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { RechargeDataCenter } from '#modules/shop/recharge/RechargeDataCenter';
import { getEndTimeDescTip, getOpenDescTip } from '#modules/start/icons/iconTimes';
import { IconSwitch, MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { activity_icon_viewUI } from '#res/mainui/activity_icon_viewUI';
import type { CCAnimation } from '#ui/animation/CCAnimation';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import type { RedPointVo } from '#ui/redPoints/RedPointVo';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import type { NewTipsVo } from '#ui/tips/NewTipsVo';
import { UIUtil } from '#ui/UIUtil';
import { growOnPress } from './growOnPress.ts';
import { IconLayerTag, type IconRow } from './iconLayers.ts';
import { autoPassKey, type IconExtras, MainIconConfig } from './MainIconConfig.ts';
import { IconProgressView } from './view/IconProgressView.ts';

const { BRAND, EIGHT_DAYS, FIRE_FOLD, FIRST_RECHARG, GUAJI_AUTO_PASS, RANK, TRAVEL, WAR_ENEMY_ATTACK } =
  PanelEventConstants;

const glowEffect = 'icon_first_charge';
/** The middle of an icon's round part, below which the name stands. */
const roundPart = { x: 50, y: 35 };
const lookAgainMs = 500;
/** How much a player has to pay for the first-recharge gift. */
const firstRecharge = 6;

/** The icon of a system on the main screen: picture, marks, time left, and the way to the system. */
export class MenuActivityIconView extends activity_icon_viewUI {
  show_tag!: number;
  cfg!: IconRow | null;
  private travelBar!: IconProgressView | null;
  private autoBadge!: Image | null;
  private glow!: CCAnimation | null;

  constructor(showTag: number = IconLayerTag.City) {
    super(showTag);
  }

  protected override initData(showTag: number): void {
    this.show_tag = showTag;
    this.cfg = null;
    this.travelBar = this.autoBadge = this.glow = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.openSystem).musicId = MusicUtil.MAIN_MENU_CLICK;
    growOnPress(this, this.imgIcon);
    for (const end of [EventType.LOADED, EventType.ERROR]) this.imgIcon.on(end, this, this.appear);
  }

  /** The system behind the icon, by the name that buildings have for it; 0 while the view shows none. */
  get systemId(): number {
    return this.cfg?.id ?? 0;
  }

  // ---- showing an icon ----

  InitInfo(cfg: IconRow): void {
    this.cfg = cfg;
    this.name = String(cfg.id);
    // On the idle screen, and in the row behind another icon, icons have no ground.
    this.bg.visible = cfg.parentID === 0 && this.show_tag !== IconLayerTag.Idle;
    this.removeEventListenerAllCaller();
    this.addEventListener(ModuleCommand.CHECK_MENU_FLY_POS, this, this.tellPlace);
    this.addEventListener(`${ModuleCommand.RED_MENU_CHANGE}_${cfg.id}`, this, this.onRedPoint);
    this.addEventListener(`${ModuleCommand.NEW_MENU_CHANGE}_${cfg.id}`, this, this.onBadge);
    this.addEventListener(ModuleCommand.UPDATE_ICON_VIEW, this, this.reflash);
    if (cfg.id === TRAVEL) this.followTravelScore();
    if (cfg.id === GUAJI_AUTO_PASS) this.followAutoPass();
    this.SetNewTips(this, false);
    this.SetMenuRoint(RedPointMgr.ins.IsCheckRedPoint(cfg.id));
    this.SetNewTips(this, NewTipsMgr.ins.getNewVo(cfg.id)?.isTips ?? false);
    this.updateCustomView();
    this.countDown();
  }

  reflash(iconId: number): void {
    if (this.cfg && iconId === this.cfg.id) this.InitInfo(this.cfg);
  }

  /** Reads the picture anew: some change while their icon stays. */
  updateCustomView(): void {
    if (!this.cfg) return;
    const { custom } = this.extras ?? {};
    this.imgIcon.skin =
      MenuDataCenter.instance.getSdkCustomIconUrl(this.cfg.id) ||
      (custom?.icon ? custom.icon() : UrlConfig.getMainuiResUrl(this.cfg.icon));
    // Until the picture comes, ground and red point alone would look like a hole in the town.
    this.alpha = this.imgIcon.texture ? 1 : 0;
  }

  /** Shows the icon, also if there is no picture: the way to the system is open. */
  private appear(): void {
    this.alpha = 1;
  }

  private get extras(): IconExtras | undefined {
    return this.cfg ? MainIconConfig.getConfig(this.cfg.id) : undefined;
  }

  /** Makes the view ready for another icon. */
  reset(): void {
    this.removeEventListenerAllCaller();
    this.cfg = null;
    this.timer.clear(this, this.tick);
    this.setTime('');
    this.removeGlow();
    this.travelBar?.destroy();
    this.autoBadge?.destroy();
    this.travelBar = this.autoBadge = null;
  }

  // ---- marks ----

  private onRedPoint({ eventId, isRedState }: RedPointVo): void {
    if (this.cfg?.id === eventId) this.SetMenuRoint(isRedState);
  }

  private onBadge({ eventId, isTips }: NewTipsVo): void {
    if (this.cfg?.id === eventId) this.SetNewTips(this, isTips);
  }

  private SetMenuRoint(isRed: boolean): void {
    const { id, showEff } = this.cfg!;
    // The ranks on the idle screen lead to one list only.
    const isIdleRank = id === RANK && this.show_tag === IconLayerTag.Idle;
    this.SetRedPoint(this, isRed && !isIdleRank, 70, -2);
    this.tellBubble();
    if (showEff === 1 && !isOfferTaken(id)) this.showGlow();
    else if (id !== GUAJI_AUTO_PASS) this.removeGlow();
  }

  private tellBubble(): void {
    if (this.extras?.tipView) this.dispatchEvent(ModuleCommand.CHECK_ICON_TIP_VIEW, this.cfg!.id);
  }

  private showGlow(): void {
    this.glow ??= this.createGlow();
    this.glow.visible = true;
  }

  /** Makes a glow behind the picture, so that the name on that can be read. */
  private createGlow(): CCAnimation {
    const glow = this.ShowEffect(glowEffect, this, true, roundPart.x, roundPart.y);
    this.setChildIndex(glow, this.getChildIndex(this.imgIcon));
    return glow;
  }

  private removeGlow(): void {
    this.glow?.destroy();
    this.glow = null;
  }

  // ---- time left ----

  private countDown(): void {
    if (this.extras) this.timer.loop(1000, this, this.tick);
    else this.timer.clear(this, this.tick);
    this.updateTime();
  }

  /** Closes an icon whose time is over, but not at once: it may open a moment before its new round's end is known. */
  private tick(): void {
    this.updateTime();
    const { cfg, extras, endTime } = this;
    const isOver = endTime > 0 && endTime < roleState.serverTimeSeconds;
    if (cfg && extras?.endClose && isOver) MenuDataCenter.instance.updateIconState(cfg.id, IconSwitch.Close);
  }

  private get endTime(): number {
    return this.extras?.endTime?.() ?? 0;
  }

  private updateTime(): void {
    const { cfg, extras, endTime } = this;
    const now = roleState.serverTimeSeconds;
    const openTime = extras?.openTime?.() ?? 0;
    if (!cfg) return;
    if (openTime > now) {
      this.setTime(getOpenDescTip(openTime) ?? '');
    } else if (endTime <= 0) {
      this.setTime('');
    } else if (endTime > now) {
      this.setTime(getEndTimeDescTip(endTime) ?? '');
    } else {
      this.setTime(wordsAfterEnd(cfg.id, now - endTime), textColor.badOnNight);
    }
  }

  private setTime(text: string, color: string = textColor.goodOnNight): void {
    this.txtDesc.text = text;
    this.txtDesc.color = color;
    this.imgDescBg.visible = text !== '';
  }

  // ---- icons that show more ----

  private followTravelScore(): void {
    this.addEventListener(ModuleCommand.ATTR_CHANGE_TRAVEL_SCORE, this, this.updateTravelScore);
    this.travelBar ??= this.addChildAt(new IconProgressView(), 0);
    this.travelBar.pos(8, 84);
    this.updateTravelScore();
  }

  private updateTravelScore(): void {
    this.travelBar?.setProgress(DataCenter.myTravelScore, DataCenter.maxTravelScore);
  }

  private followAutoPass(): void {
    this.addEventListener(ModuleCommand.UPDATE_AUTO_PASS_INFO, this, this.updateAutoPass);
    this.addEventListener(ModuleCommand.UPDATE_ROLE_SETTINGS, this, this.tellBubble);
    this.updateAutoPass();
    this.tellBubble();
  }

  private updateAutoPass(): void {
    const { instance: campaign } = GuaJiDataCenter;
    const isRunning = campaign.auto_pass_status === AutoPass.Running;
    this.autoBadge ??= this.createAutoBadge();
    this.autoBadge.visible = isRunning;
    if (isRunning) {
      this.showGlow();
    } else {
      this.removeGlow();
      // The icon goes when there is nothing left to push.
      if (campaign.curPass >= campaign.auto_max_pass)
        this.callLater(this.dispatchEvent, [ModuleCommand.UPDATE_GUA_JI_ICON]);
    }
    if (campaign.auto_pass_status === AutoPass.Ended) this.timer.frameOnce(1, this, this.offerAutoPass);
  }

  private createAutoBadge(): Image {
    const badge = this.addChild(new Image('guaJi/img_auto.png'));
    badge.pos(-8, 87);
    this.ShowEffect('loadingEff', badge, true, badge.width + 3, badge.height / 2);
    return badge;
  }

  /**
   * Opens the reward of automatic pushing by itself, but over nothing else: a player who is elsewhere finds it when he
   * is back.
   */
  private offerAutoPass(): void {
    const isWaiting = GuaJiDataCenter.instance.auto_pass_status === AutoPass.Ended;
    if (!isWaiting || UIUtil.checkIsDialogOpened('GuajiAutoFightDialog')) return;
    if (isOnTop(this)) this.openAutoPass();
    else this.timer.once(lookAgainMs, this, this.offerAutoPass);
  }

  /** Opens the panel of automatic pushing, which hangs below the icon. */
  private openAutoPass(): void {
    const { y } = this.localToGlobal(new Point());
    this.dispatchEvent(ModuleCommand.OPEN_AUTO_PASS_DIALOG, y / GlobalConfig.uiScale);
  }

  // ---- the way to the system ----

  openSystem(): void {
    const { cfg } = this;
    if (!cfg) return;
    // Also for an icon with nothing behind it: the row of another icon closes.
    this.dispatchEvent(ModuleCommand.SHOW_SUB_ICON_VIEW, this);
    if (ConfigManager.cfg_activity_iconParentCache.has(cfg.id)) return;
    if (cfg.id === RANK && this.show_tag === IconLayerTag.Idle) {
      SystemAccess.gotoSystemPanel(`${RANK}|${RankKeys.RANK_KEY_MAIN_BATTLE}`);
    } else if (cfg.id === GUAJI_AUTO_PASS) {
      this.rememberAutoPass();
      this.openAutoPass();
    } else if (cfg.id === EIGHT_DAYS) {
      const activity = { bigType: ActBigType.LIMIT_TIME, subType: ActSubType.EIGHT_DAYS };
      this.dispatchEvent(ModuleCommand.OPEN_TIME_ACT_DIALOG, activity);
    } else {
      // The player comes to the page whose red point has called him.
      const page = MainIconConfig.callingPage(cfg.id);
      SystemAccess.gotoSystemPanel(page > 0 ? `${cfg.id}|${page}` : String(cfg.id));
    }
  }

  /** Stores on the server that the player has looked at automatic pushing: then the bubble goes. */
  private rememberAutoPass(): void {
    const { instance: settings } = SettingDataCenter;
    if (!settings.isSelect(autoPassKey(), false)) {
      settings.m_role_setting_tos(autoPassKey(), roleState.serverTimeSeconds);
    }
  }

  /** Tells where this icon is, for that of a new system which flies here. */
  private tellPlace(iconId: number): void {
    if (iconId !== this.cfg?.id) return;
    const { width, height } = this.imgIcon;
    const place = this.imgIcon.localToGlobal(new Point(width >> 1, height >> 1));
    DispatchManager.dispatchEvent(ModuleCommand.RECEIPT_FLY_TAR_POS, place);
  }
}

/** What an icon says when its time is over. */
function wordsAfterEnd(iconId: number, secondsSince: number): string {
  if (iconId === BRAND && secondsSince > 0) return '';
  return iconId === WAR_ENEMY_ATTACK && secondsSince === 0 ? '战斗中...' : '已结束';
}

/** Whether the offer behind an icon has been taken: then it no longer glows. */
function isOfferTaken(iconId: number): boolean {
  if (iconId === FIRST_RECHARG) return DataCenter.myPaymoney >= firstRecharge;
  return iconId === FIRE_FOLD && RechargeDataCenter.instance.fireFoldStatus > 0;
}
