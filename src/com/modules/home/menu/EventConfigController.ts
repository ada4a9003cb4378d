import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { EventName } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { leadByLink } from '#core/leading';
import { SystemAccess } from '#core/SystemAccess';
import { openFrom, takeWayBack, type WayBack } from '#core/wayBack';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { EVipBossType } from '#modules/adventures/vipBoss/VipBossDataCenter';
import { HeroActDataCenter } from '#modules/events/heroAct/HeroActDataCenter';
import { FamilySymbolDataCenter } from '#modules/gear/familySymbol/FamilySymbolDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { lineUpDot } from '#modules/heroes/hero/lineUpDots';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { CsgdWarDataCenter } from '#modules/wars/csgdWar/CsgdWarDataCenter';
import { leadTo, tellClosed } from '#ui/dialogs/openScreen';
import { MenuEventVO } from '#ui/tabs/MenuEventVO';
import { TipsUtil } from '#ui/tips/TipsUtil';

type PanelParameters = Record<string, unknown>;

/** A panel link whose system is open. */
interface PanelRequest {
  sysId: number;
  childId: number;
  otherParam?: PanelParameters | null;
}

const id = PanelEventConstants;
const { TAB_CITY, TAB_HEROES, TAB_GUAJI, TAB_LILIAN, TAB_FAMILY } = MainIconConst;
/** Tabs to which a link switches in the wide layout. Other systems open over the present screen there. */
const switchedInWideLayout: readonly number[] = [TAB_GUAJI, TAB_FAMILY];
/** Tabs whose screens take no parameters: whoever is led there finds the tab itself. */
const screensOfTabs: readonly number[] = [TAB_CITY, TAB_HEROES, TAB_GUAJI, TAB_LILIAN];
const quickFightDelayMs = 500;

/** What opens the places of the legion. */
const familyPlaces: ReadonlyMap<number, EventName> = new Map([
  [0, ModuleCommand.OPEN_FAMILY_DIALOG],
  [FamilyDataCenter.SUB_ID_FAMILY_HALL, ModuleCommand.OPEN_FAMILY_HALL_DIALOG],
  [FamilyDataCenter.SUB_ID_FAMILY_MISSION, ModuleCommand.OPEN_FAMILY_TASK_DIALOG],
  [FamilyDataCenter.SUB_ID_FAMILY_COPY, ModuleCommand.OPEN_FAMILY_SYMBOL_MAKE_DIALOG],
  [FamilyDataCenter.SUB_ID_FAMILY_TRIAL, ModuleCommand.OPEN_FAMILY_TRIAL_WAR_SCENE_DIALOG],
  [FamilyDataCenter.SUB_ID_FAMILY_CAST, ModuleCommand.ON_CLICK_FAMILY_CAST_MODEL],
  [FamilyDataCenter.SUB_ID_FAMILY_FIGHT, ModuleCommand.OPEN_WAR_DIALOG],
]);

/** Leads panel links to their panels: to the system's main tab first, then to its own screen. */
export class EventConfigController extends BaseController {
  static instance: EventConfigController;

  constructor() {
    super();
    EventConfigController.instance = this;
    hooks.menu.mayEnter = (sysId, childId) => gates[sysId]?.(childId) ?? true;
  }

  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.DO_CONFIG_EVENT, this, this.follow);
  }

  private follow(request: PanelRequest, from = takeWayBack()): void {
    const { sysId, childId = 0, otherParam } = request;
    if (!sysId) return;
    // Waits for whatever still loads, such as the way back from a fight: it would come up over the player's choice.
    if (dialogs.isLoading) {
      engine.timer.frameOnce(1, this, this.follow, [request, from], false);
      return;
    }
    const tab = tabOf(sysId, childId);
    const isTabShown = tab > 0 && tab === hooks.menu.selectedTab();
    if (isTabShown || screensOfTabs.includes(tab)) this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
    else this.switchTab(sysId, childId);
    // In the wide layout the screens of tabs stand below all others, whatever the tab.
    if (GlobalConfig.isYeGame && tab > 0) leadByLink(LayerManager.makeRoomForPlace);
    if (!screensOfTabs.includes(tab))
      engine.timer.frameOnce(1, this, this.open, [sysId, childId, otherParam ?? {}, from], false);
  }

  private switchTab(sysId: number, childId: number): void {
    const tab = ConfigManager.getSysOpenLvConfig(sysId, childId)?.tabIndex ?? 0;
    if (tab === 0 || tab === hooks.menu.selectedTab()) return;
    if (GlobalConfig.isYeGame && !switchedInWideLayout.includes(tab)) return;
    this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, tab);
  }

  /**
   * Opens the panel of a link. By now the screen with the link has closed. The tab's own dialog has to be open first,
   * or it would cover the panel.
   */
  private open(sysId: number, childId: number, parameters: PanelParameters, from: WayBack | null): void {
    // What still loads may be the panel itself, which then turns to the page.
    if (dialogs.isLoading) {
      engine.timer.frameOnce(1, this, this.open, [sysId, childId, parameters, from], false);
      return;
    }
    const road = this.roads[sysId] ?? ((...page) => this.dealOpenPanelBySysId(sysId, ...page));
    openFrom(from, () => road.call(this, childId, parameters));
  }

  // ---- the usual road ----

  /** Opens the system's screen, whose parameters get the sub id. */
  dealOpenPanelBySysId(sysId: number, childId: number, otherParam: PanelParameters | null = null): void {
    const event = PanelEventConstants.panelIdEventDic.get(sysId);
    if (!event) console.warn(`PanelEventConstants names no event that opens panel ${sysId}`);
    leadTo(event, { ...otherParam, child_id: childId });
  }

  // ---- systems with a road of their own ----

  private readonly roads: Readonly<
    Record<number, (this: EventConfigController, childId: number, parameters: PanelParameters) => void>
  > = {
    // The heroes themselves are a tab: only the line-up is left, after a defeat the one that has lost.
    [id.ACT_HERO_LIST](_childId, { lostFight = GameConst.MATCH_TYPE_MAIN_BATTLE }) {
      leadTo(...HeroDataCenter.instance.getMatchLineUpEvent(Number(lostFight)));
    },
    [id.QUICK_FIGHT](childId) {
      const from = takeWayBack();
      const open = () => this.dealOpenPanelBySysId(id.QUICK_FIGHT, childId);
      engine.timer.once(quickFightDelayMs, this, openFrom, [from, open], false);
    },
    [id.FAMILY]: this.openFamily,
    [id.LIMIT_TIME_ACT](subType) {
      leadTo(ModuleCommand.OPEN_TIME_ACT_DIALOG, { bigType: ActBigType.LIMIT_TIME, subType });
    },
    [id.ACT_CONTINUE_CARD]() {
      const gift = { bigType: ActBigType.LIMIT_TIME, subType: ActSubType.CONTINUE_LOTTERY_ACT };
      leadTo(ModuleCommand.OPEN_TIME_ACT_DIALOG, gift);
    },
    [id.LIMIT_TIME_RANK](subType) {
      leadTo(ModuleCommand.OPEN_TIME_ACT_DIALOG, { bigType: ActBigType.LIMIT_TIME_RANK, subType });
    },
    [id.WORLD_MAP](cityId) {
      if (LayerManager.runningFight(GameConst.MATCH_TYPE_MAIN_BATTLE)) TipsUtil.showTips('您正在挑战主线关卡...');
      else leadTo(ModuleCommand.OPEN_GUA_JI_WROLD_MAP_DIALOG, { city_id: cityId });
    },
    [id.OTHER_SHOP](shopId, parameters) {
      const floor = shopId > 0 ? (ConfigManager.cfg_shopCache.get(shopId)?.floor ?? 1) : 1;
      leadTo(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { ...parameters, shop_id: shopId, floor });
    },
    [id.PAYMENT](childId, parameters) {
      leadTo(ModuleCommand.OPEN_PAYMENT_DIALOG, { grandchildId: 0, ...parameters, child_id: childId });
    },
    [id.MUST_BUY]() {
      SystemAccess.gotoSystemPanelById(id.PAYMENT, PaymentVO.KEY_EVERYDAY_SHOP);
    },
    [id.SYMBOL]: this.openSymbols,
    [id.RANK](rankType) {
      if (rankType <= 0) this.dealOpenPanelBySysId(id.RANK, rankType);
      else if (SystemAccess.isSysOpen(id.RANK)) leadTo(ModuleCommand.OPEN_RANK_LIST_DIALOG, rankType);
    },
    [id.VIP_BOSS_7]() {
      leadTo(ModuleCommand.OPEN_VIP_BOSS_DIALOG, EVipBossType.VIP_BOSS_TYPE_1);
    },
    [id.VIP_BOSS_10]() {
      leadTo(ModuleCommand.OPEN_VIP_BOSS_DIALOG, EVipBossType.VIP_BOSS_TYPE_2);
    },
    [id.CSGD_WAR]: crossServerWar(id.CSGD_WAR),
    [id.CROSSREALM_WAR]: crossServerWar(id.CROSSREALM_WAR),
    [id.CSGD_FLY_WAR]: crossServerWar(id.CSGD_FLY_WAR),
    [id.CROSS_TEAM]() {
      leadTo(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
    },
    [id.HERO_ACT](subType, parameters) {
      if (subType === ActSubType.HERO_ACT_LOTTERY) leadTo(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG);
      else if (subType === ActSubType.HERO_ACT_BOX) leadTo(ModuleCommand.OPEN_HERO_ACT_BOX_DIALOG);
      else this.dealOpenPanelBySysId(id.HERO_ACT, subType, parameters);
    },
    [id.HERO_ACT_PASS]() {
      leadTo(ModuleCommand.OPEN_HERO_ACT_PASS_LIST_DIALOG);
    },
    [id.JIANG_HU_HAOPING]() {
      const praise = ConfigManager.cfg_praise_activityCache.get(GlobalConfig.PlatName);
      if (praise) TipsUtil.showDialog(this, praise.desc, '好评活动', null, { btnType: TipsUtil.TYPE_OK });
    },
  };

  private openFamily(place: number, parameters: PanelParameters): void {
    const openEvent = familyPlaces.get(place);
    if (DataCenter.myFamilyId <= 0) TipsUtil.showTips('暂未加入军团');
    else if (place === FamilyDataCenter.SUB_ID_FAMILY_SHOP) {
      SystemAccess.gotoSystemPanelById(id.OTHER_SHOP, ShopVO.FAMILY_SHOP);
    } else if (openEvent) leadTo(openEvent, parameters);
    else TipsUtil.showTips('暂未开放！');
  }

  private openSymbols(childId: number, parameters: PanelParameters): void {
    if (FamilySymbolDataCenter.instance.symbolInfoMap.size === 0 && DataCenter.myFamilyId <= 0) {
      leadTo(ModuleCommand.OPEN_FAMILY_DIALOG);
      engine.timer.frameOnce(1, TipsUtil, TipsUtil.showTips, ['加入军团后可打造']);
      return;
    }
    const link = { grandchildId: 0, ...parameters, child_id: childId };
    leadTo(ModuleCommand.OPEN_FAMILY_SYMBOL_DIALOG, link);
  }
}

const mayJoinWar = (warType: number) => () => CsgdWarDataCenter.instance.checkJoinCsgdWar(warType);

function isRunning(isOver: boolean): boolean {
  if (isOver) TipsUtil.showTips('活动已结束');
  return !isOver;
}

/** Whether there are shops. If not, as nothing that costs money shows, the player is told. */
function hasShops(): boolean {
  if (!GlobalConfig.showRecharge) tellClosed();
  return GlobalConfig.showRecharge;
}

/**
 * Systems that may turn the player away, and tell him why. Items and news name the wars between servers also while they
 * rest.
 */
const gates: Readonly<Record<number, (childId: number) => boolean>> = {
  [id.OTHER_SHOP]: hasShops,
  [id.CSGD_WAR]: mayJoinWar(GameConst.MATCH_TYPE_CSGD_WAR),
  [id.CROSSREALM_WAR]: mayJoinWar(GameConst.MATCH_TYPE_CROSSREALM_WAR),
  [id.CSGD_FLY_WAR]: mayJoinWar(GameConst.MATCH_TYPE_FLY_WAR),
  [id.HERO_ACT](subType) {
    const { isShopTimeEnd, isPassTimeEnd } = HeroActDataCenter.instance;
    if (subType === ActSubType.HERO_ACT_LOTTERY) return isRunning(isShopTimeEnd);
    return subType !== ActSubType.HERO_ACT_BOX || isRunning(isPassTimeEnd);
  },
  [id.HERO_ACT_PASS]: () => isRunning(HeroActDataCenter.instance.isPassTimeEnd),
};

/** Opens one of the wars between servers. They share a map: the link says whose it shows. */
function crossServerWar(sysId: number) {
  return function (this: EventConfigController): void {
    CsgdWarDataCenter.instance.setTypeByPanelEvnet(sysId);
    this.dealOpenPanelBySysId(sysId, 0);
  };
}

/** The main tab whose own screen a system opens; 0 for all others. */
function tabOf(sysId: number, childId: number): number {
  // Fights of the campaign begin on its land.
  if (sysId === id.FIGHT_ROUND) return TAB_GUAJI;
  // The line-up belongs to the heroes, but opens wherever the player is.
  if (sysId === id.ACT_HERO_LIST && childId === lineUpDot) return 0;
  const { panelIdEventDic } = id;
  const event = panelIdEventDic.get(sysId);
  const tabs = [...MenuEventVO.menuMap.values()];
  return (event && tabs.find((tab) => panelIdEventDic.get(tab.sys_id) === event)?.index) ?? 0;
}
