/*
 * Keeps a table, keyed by panel id, of what an icon has beyond its row: times, an opening
 * condition, a picture, a bubble and pages. The entries hold functions rather than results, so
 * each question is answered from the data centers as they stand at that moment. MenuController
 * builds the table in its constructor through init; until then a lookup finds nothing.
 * MenuActivityIconView takes times and pictures from it and asks callingPage where a click should
 * lead, while iconHooks.isOpen, set when this module loads, answers from the same entries.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { GrowDailyMissionDataCenter } from '#modules/campaign/growDailyMission/GrowDailyMissionDataCenter';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { ActivityDataCenter } from '#modules/events/activity/ActivityDataCenter';
import { BrandDataCenter } from '#modules/events/brand/BrandDataCenter';
import { CityActDataCenter } from '#modules/events/cityAct/CityActDataCenter';
import { CornucopiaDataCenter } from '#modules/events/cornucopia/CornucopiaDataCenter';
import { HeroActDataCenter } from '#modules/events/heroAct/HeroActDataCenter';
import { HeroUpActDataCenter } from '#modules/events/heroUpAct/HeroUpActDataCenter';
import { HuntActivityDataCenter } from '#modules/events/huntActivity/HuntActivityDataCenter';
import { SpringShopDataCenter } from '#modules/events/springShop/SpringShopDataCenter';
import { TimeActivityDataCenter } from '#modules/events/timeActivity/TimeActivityDataCenter';
import { TopsActDataCenter } from '#modules/events/topsActivity/TopsActDataCenter';
import { MasterDataCenter } from '#modules/gear/master/MasterDataCenter';
import { MasterEquipDataCenter } from '#modules/gear/master/MasterEquipDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import { FamilyRankActivityDataCenter } from '#modules/legion/familyRankActivity/FamilyRankActivityDataCenter';
import { FriendDataCenter } from '#modules/people/friend/FriendDataCenter';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { MissionTab } from '#modules/rewards/dailyMission/DailyMissionDataCenter';
import { LevelGiftDataCenter } from '#modules/rewards/levelGift/LevelGiftDataCenter';
import { QQGameDataCenter } from '#modules/rewards/qqGame/QQGameDataCenter';
import { SevenGoalDataCenter } from '#modules/rewards/sevenGoal/SevenGoalDataCenter';
import { WarMakesDataCenter } from '#modules/rewards/welfare/WarMakesDataCenter';
import { WxShareDataCenter } from '#modules/rewards/wxShare/WxShareDataCenter';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVipDataCenter } from '#modules/shop/paymentVip/PaymentVipDataCenter';
import { iconHooks } from '#modules/start/icons/iconHooks';
import { DataCenter } from '#modules/start/login/DataCenter';
import { SettingDataCenter } from '#modules/start/setting/SettingDataCenter';
import { WarDataCenter } from '#modules/wars/war/WarDataCenter';
import type { BaseView } from '#ui/dialogs/BaseView';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MainIconQipaoTipView } from '#ui/tips/MainIconQipaoTipView';
import { MainOpenTipsView } from '#ui/tips/MainOpenTipsView';
import { HangingTipView } from './view/HangingTipView.ts';

/** A bubble over an icon. */
interface IconBubble {
  /**
   * A class that needs no constructor arguments; what the bubble is to say goes through param
   * instead.
   */
  readonly renderClass: new () => BaseView;
  /** Given to the bubble each time that it shows. */
  readonly param: unknown;
  /** Its place, seen from the icon. */
  readonly x?: number;
  /**
   * Negative values lie above the icon and positive ones below: the bubbles made by announcing
   * stand at -65, the hanging one of EIGHT_DAYS at 94.
   */
  readonly y?: number;
  /**
   * MenuActivityIconView doesn't ask this itself. It sends CHECK_ICON_TIP_VIEW with the icon's id
   * when it sets the red point, and for GUAJI_AUTO_PASS also when the role settings change. A
   * condition that rests on other state gets no such signal from the view.
   */
  isShow(): boolean;
}

/** What an icon has beyond its row in the table. */
export interface IconExtras {
  /** The end of its activity, in server seconds; 0 for none. */
  endTime?(): number;
  /** Whether the icon goes when the end has passed. */
  readonly endClose?: boolean;
  /**
   * In server seconds. While it lies ahead, the icon tells of the opening instead of the time
   * left, even if endTime is set too. Leaving it out counts as 0, which means already open.
   */
  openTime?(): number;
  /**
   * Without isOpen the icon counts as open. The result of icon replaces the picture named in the
   * row, but a picture from getSdkCustomIconUrl goes before both. Entries are merged by shallow
   * spreading, so if two merged parts both bring a custom object, the later one replaces the
   * earlier one whole.
   */
  readonly custom?: {
    isOpen?(): boolean;
    icon?(): string;
  };
  /**
   * Its presence alone makes the icon's view announce changes; isShow then decides whether the
   * bubble is due.
   */
  readonly tipView?: IconBubble;
  /** The pages behind the icon: it opens at the first of them that has a red point. */
  pages?(): readonly number[];
}

/** Times, conditions, pictures and bubbles of icons, by their panel id. */
export class MainIconConfig {
  /**
   * Null until init has run. Should createExtras list an id twice, the later entry would win, as
   * Map keeps the last value for a key.
   */
  private static config: ReadonlyMap<number, IconExtras> | null = null;

  /**
   * Repeated calls keep the first table. The constants that createExtras unpacks from the data
   * centers are read at this call, not while the modules load.
   */
  static init(): void {
    MainIconConfig.config ??= new Map(createExtras());
  }

  /**
   * Undefined both for an icon without an entry and before init. The mere existence of an entry
   * matters: MenuActivityIconView starts its one-second timer for it, even if the entry has only
   * pages.
   */
  static getConfig(iconId: number): IconExtras | undefined {
    return MainIconConfig.config?.get(iconId);
  }

  /** The page behind an icon whose red point has called the player; 0 for none. */
  static callingPage(iconId: number): number {
    // The list is built anew for each call, so activities that come or go are taken into account.
    // No entry, or one without pages, gives an empty list and so 0.
    const pages = MainIconConfig.getConfig(iconId)?.pages?.() ?? [];
    // The order of the pages is their priority: if Achievement and Vip of DAIL_MISSION both have a
    // red point and Daily has none, Achievement is returned. openSystem adds a page to its target
    // only if it is above 0, so a page numbered 0 can't be told from none.
    return pages.find((page) => RedPointMgr.ins.IsCheckRedPoint(iconId, page)) ?? 0;
  }
}

/** An icon that leads to a hub of activities. */
const hub = (bigType: number): IconExtras => ({ pages: () => TimeActivityDataCenter.instance.getActList(bigType) });

/**
 * The hub of the limited-time activities has pages of the client’s own besides. The present of a VIP level may call for
 * days.
 */
const limitedTimePages = () => [
  ...TimeActivityDataCenter.instance.getActList(ActBigType.LIMIT_TIME),
  ActSubType.EIGHT_DAYS,
  ActSubType.CONTINUE_LOTTERY_ACT,
  ActSubType.SEND_VIP,
];

/** An icon with a word over it that calls for a look at something new. */
const announcing = (text: string, isShow: () => boolean): IconExtras => ({
  tipView: { renderClass: MainIconQipaoTipView, param: text, x: -7, y: -65, isShow },
});

/** An icon that counts down to the end of its activity, and goes then. */
const until = (endTime: () => number): IconExtras => ({ endTime, endClose: true });

/** An icon of the hunt: each theme has its own. */
const hunt: IconExtras = {
  ...hub(ActBigType.HUNT_ACT),
  ...until(() => HuntActivityDataCenter.instance.endTime),
};

/** An icon that shows only under a condition of its own. */
const onlyIf = (isOpen: () => boolean): IconExtras => ({ custom: { isOpen } });

/**
 * Nothing here may read an instance directly: such reads belong inside the arrow functions, or the
 * table would keep the value from the moment of init. Only constants are taken at once.
 */
function createExtras(): [number, IconExtras][] {
  const id = PanelEventConstants;
  const { TAB_BASE, TAB_STRENGTH, TAB_REFINE } = MasterEquipDataCenter;
  const { BLUE_GIFT, BLUE_DAY, BLUE_LV, GAME_NEW, GAME_DAY, GAME_LV } = QQGameDataCenter;
  const { SHARE_DIALY, SHARE_LEVEL } = WxShareDataCenter;
  const { VIEW_TYPE_HIGH, VIEW_TYPE_NORMAL, VIEW_TYPE_NATION, VIEW_TYPE_SOUL } = LotteryDataCenter;
  return [
    [
      id.SPRING_SHOP,
      {
        pages: () => SpringShopDataCenter.pages,
        // There is no endClose here, unlike with until: the icon counts down, then says that it is
        // over, and tick doesn't close it.
        endTime: () => SpringShopDataCenter.instance.endTime,
      },
    ],
    [id.NEW_SERVER, until(() => PaymentDataCenter.instance.timeOfNewServer)],
    [
      id.HERO_ACT,
      {
        ...until(() => HeroActDataCenter.instance.heroActIconEndTime),
        // The server opens the icon for everybody.
        ...onlyIf(() => SystemAccess.isOpen(id.HERO_ACT)),
      },
    ],
    [
      id.HERO_ACT_PASS,
      {
        ...until(() => HeroActDataCenter.instance.passIconEndTime),
        ...onlyIf(() => roleState.serverTimeSeconds < HeroActDataCenter.instance.passIconEndTime),
      },
    ],
    [id.HUNT_ACTIVITY_EQUIP, hunt],
    [id.HUNT_ACTIVITY_HERO, hunt],
    [id.HUNT_ACTIVITY_RIDE, hunt],
    [id.HUNT_ACTIVITY_SOUL, hunt],
    [id.HUNT_ACTIVITY_ZHEN_TU, hunt],
    [id.MERGE_NOTIC, until(() => DataCenter.instance.mergeTime)],
    [id.WAR_ENEMY_ATTACK, until(() => WarDataCenter.instance.robotEndTime)],
    [
      id.CITY_ACT,
      {
        // MARK goes before GAME if both have a red point. The end below comes from the mark shop;
        // without its data it is 0, which tick treats as no end, so the icon isn't closed while
        // the data is lacking.
        pages: () => [CityActDataCenter.MARK, CityActDataCenter.GAME],
        ...until(() => CityActDataCenter.instance.getMarkShopVo()?.info.end_time.end_time ?? 0),
      },
    ],
    [id.LIMIT_TIME_RANK, { endTime: endOfRaces }],
    [
      id.EIGHT_DAYS,
      {
        tipView: {
          renderClass: HangingTipView,
          param: '登录领好礼！',
          x: -7,
          y: 94,
          // The flag outweighs the red points: once it is set, the bubble stays away even with a
          // count above 0.
          isShow: () =>
            !ActivityDataCenter.instance.hideEightDaysTipView && RedPointMgr.ins.getRedNum(id.EIGHT_DAYS, 0) > 0,
        },
      },
    ],
    [id.ALL_HERO, announcing('新武将到来！', () => HeroDataCenter.instance.IsCanComposeByAll())],
    [id.EQUIP, announcing('新装备到来！', () => RedPointMgr.ins.IsCheckRedPoint(id.EQUIP, 2))],
    [
      id.GUAJI_AUTO_PASS,
      {
        tipView: {
          renderClass: MainOpenTipsView,
          param: { pos: 1, txt: '自动推关开启了哦' },
          // Above the place where the heroes speak before a fight.
          x: -190,
          y: -66,
          // The key contains auto_end_pass, so looking once silences the bubble only for that
          // value: a setting stored while it was 40 says nothing about 60. openSystem stores the
          // setting on a click, and the change of role settings makes the view have the bubble
          // checked again.
          isShow: () => !SettingDataCenter.instance.isSelect(autoPassKey(), false),
        },
      },
    ],
    [
      id.ACT_CONTINUE_CARD,
      { custom: { isOpen: () => LevelGiftDataCenter.instance.offeredGift !== undefined, icon: giftPicture } },
    ],
    [id.LOTTERY_NORMAL, { pages: () => [VIEW_TYPE_HIGH, VIEW_TYPE_NORMAL, VIEW_TYPE_NATION, VIEW_TYPE_SOUL] }],
    [id.THOUSAND_LOTTERY, onlyIf(() => LotteryDataCenter.instance.isOpenThousandLottery())],
    [id.LIMIT_TIME_ACT, { pages: limitedTimePages, ...onlyIf(() => TimeActivityDataCenter.isIconOpen()) }],
    [id.PREPARE, hub(ActBigType.PREPARE)],
    [id.FESTIVAL_ACT_YUANDAN, hub(ActBigType.FESTIVAL_ACT_YUANDAN)],
    [id.FESTIVAL_ACT_SHENGDAN, hub(ActBigType.FESTIVAL_ACT_SHENGDAN)],
    [id.FRIEND, { pages: () => [FriendDataCenter.RED_GIFTS, FriendDataCenter.RED_REQUESTS] }],
    [id.LETTER, { pages: () => [...LetterDataCenter.instance.lettersMap.keys()] }],
    [id.WELFARE, { pages: () => Object.values(WelfareConst) }],
    [id.PAYMENT_VIP, onlyIf(() => PaymentVipDataCenter.ins.id > 0)],
    [
      id.FAMILY_RANK_ACTIVITY,
      {
        ...until(() => FamilyRankActivityDataCenter.instance.iconEndTime),
        ...onlyIf(() => FamilyRankActivityDataCenter.instance.isOfUse),
      },
    ],
    [id.CORNUCOPIA, until(() => CornucopiaDataCenter.instance.act_end_time)],
    [id.HERO_UP_ACT, until(() => HeroUpActDataCenter.instance.end_time)],
    [id.TOPS_ACT, until(() => TopsActDataCenter.ins.curEndTime)],
    [id.SEVEN_GOAL, until(() => SevenGoalDataCenter.instance.iconEndTime)],
    [
      id.BRAND,
      {
        pages: () => [BrandDataCenter.AWARD, BrandDataCenter.SHOP],
        // Also without endClose, so tick leaves the icon in place after the end. What it says then
        // is settled by the branch for BRAND in wordsAfterEnd.
        endTime: () => BrandDataCenter.instance.endTime,
      },
    ],
    [id.DAIL_MISSION, { pages: () => [MissionTab.Daily, MissionTab.Achievement, MissionTab.Vip] }],
    [id.MASTAR_WEAPON, { pages: () => MasterDataCenter.weaponTabs }],
    [id.MASTER_EQUIP, { pages: () => [TAB_BASE, TAB_STRENGTH, TAB_REFINE] }],
    [id.SPECIAL_FUND, { pages: () => WarMakesDataCenter.pages }],
    [id.QQ_BLUE_DIAMON, { pages: () => [BLUE_GIFT, BLUE_DAY, BLUE_LV] }],
    [id.QQ_GAME, { pages: () => [GAME_NEW, GAME_DAY, GAME_LV] }],
    [id.DAILY_COPY, { pages: () => GrowDailyMissionDataCenter.instance.tabTypeList }],
    [id.WX_SHARE_SECOND, { pages: () => [SHARE_DIALY, SHARE_LEVEL] }],
    [id.SDK_FOCUS, onlyIf(() => iconHooks.platform.showsFocus())],
  ];
}

/**
 * A function declaration is hoisted, so createExtras can name it directly as an endTime.
 */
function endOfRaces(): number {
  // Falls back to 0 if there is no data for this type or no end in it. The view then shows no
  // countdown, rather than taking the races for finished.
  return TimeActivityDataCenter.instance.getBigTypeVo(ActBigType.LIMIT_TIME_RANK)?.getActFirstEndTime() ?? 0;
}

// This assignment happens on import, before init may have run; until then the answer is true for
// each icon. Afterwards true means only that no condition of the icon's own forbids it, and a
// condition that returns false is kept, since ?? replaces only null and undefined.
iconHooks.isOpen = (iconId) => MainIconConfig.getConfig(iconId)?.custom?.isOpen?.() ?? true;

/** The role setting that remembers that the player has looked at automatic pushing. */
export const autoPassKey = () => `${GuaJiDataCenter.GUAJI_AUTO_PASS}_${GuaJiDataCenter.instance.auto_end_pass}`;

/**
 * Called each time updateCustomView reads the picture, so a different offered gift shows its own
 * icon once the view is refreshed.
 */
function giftPicture(): string {
  const { offeredGift: gift } = LevelGiftDataCenter.instance;
  // The offer can vanish while its icon still stands, so a missing gift must not be read.
  // updateCustomView goes by whether custom.icon exists, not by its result, and so doesn't return
  // to the row's picture in that case.
  return gift ? UrlConfig.getMainuiResUrl(gift.icon) : '';
}
