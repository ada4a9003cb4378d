/*
 * Works out which tabs the activity hub shows for a big type and in which order. The client's own
 * pages come first, then the running activities by their place in the table, then the resets of
 * heroes. The result is computed afresh from the current state on every call and nothing is kept,
 * so callers have to ask again when activities or settings change.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { TeHuiShopConst } from '#core/constants/TeHuiShopConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { LevelGiftDataCenter } from '#modules/rewards/levelGift/LevelGiftDataCenter';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { ActivityDataCenter } from '../activity/ActivityDataCenter.ts';
import { TimeActivityConst } from './TimeActivityConst.ts';
import { TimeActivityDataCenter } from './TimeActivityDataCenter.ts';

const { LIMIT_TIME, HERO_RESET } = ActBigType;
const { ACT_WEEK_PREVIEW, SEND_VIP, EIGHT_DAYS, CONTINUE_LOTTERY_ACT, LIMIT_TIME_LEVELUP } = ActSubType;

/** The big types beside which heroes can be reset. */
const withResets: readonly number[] = [LIMIT_TIME, ActBigType.LIMIT_TIME_RANK];

/** Activities whose packs cost money. */
const forMoney: readonly number[] = [ActSubType.LIMIT_TIME_GIFT, ActSubType.PREPARE_GIFT];

/** Where the red points of other big types lie. */
const panels: Readonly<Record<number, number>> = {
  [ActBigType.HUNT_ACT]: ActBigType.HUNT_ACT,
  [ActBigType.PREPARE]: PanelEventConstants.PREPARE,
  [ActBigType.FESTIVAL_ACT_YUANDAN]: PanelEventConstants.FESTIVAL_ACT_YUANDAN,
  [ActBigType.FESTIVAL_ACT_SHENGDAN]: PanelEventConstants.FESTIVAL_ACT_SHENGDAN,
};

/** The tabs of the hub for a big type. An activity that this client doesn't know has none. */
export function hubTabs(bigType: number): UITabData<number, number>[] {
  const { instance: activities } = TimeActivityDataCenter;
  const isElsewhere = (subType: number) =>
    subType === LIMIT_TIME_LEVELUP || TeHuiShopConst.isInTeHuiShop(PanelEventConstants.LIMIT_TIME_ACT, subType);
  const isOffered = (subType: number) => GlobalConfig.showRecharge || !forMoney.includes(subType);
  // The filter makes a new array, so the sorting below doesn't disturb the data center's list.
  const open = activities.getActList(bigType).filter((subType) => !isElsewhere(subType) && isOffered(subType));
  // Tabs whose page is null belong to activities without a view in this client, and the filter at
  // the end drops them. The result may be empty.
  return [
    ...(bigType === LIMIT_TIME ? ownTabs() : []),
    ...open.sort(byPlace).map((subType) => tabOf(subType, bigType)),
    ...(withResets.includes(bigType) ? activities.getActList(HERO_RESET) : []).map((subType) =>
      tabOf(subType, HERO_RESET),
    ),
  ].filter(({ cls }) => cls !== null);
}

/** What the client itself has to show among the limited-time activities. */
function ownTabs(): UITabData<number, number>[] {
  const { instance: pages } = ActivityDataCenter;
  const { SEND_VIP: vipPage, EIGHT_DAYS: eightDaysPage } = PanelEventConstants;
  // The preview of the week stands first whatever runs, so the hub of the limited-time activities
  // has a tab even with no activity open.
  return [
    tabOf(ACT_WEEK_PREVIEW, 0),
    ...(GlobalConfig.showRecharge && pages.isOpenAct(vipPage) ? [tabOf(SEND_VIP, LIMIT_TIME)] : []),
    ...(pages.isOpenAct(eightDaysPage) ? [tabOf(EIGHT_DAYS, LIMIT_TIME)] : []),
    ...(LevelGiftDataCenter.instance.offeredGift ? [tabOf(CONTINUE_LOTTERY_ACT, LIMIT_TIME)] : []),
  ];
}

function tabOf(subType: number, bigType: number): UITabData<number, number> {
  // Without a row or a skin in the table the sub type itself names the picture.
  const icon = ConfigManager.cfg_activity_clientCache.get(subType)?.skin || subType;
  const skin = `${UrlConfig.TAB_ICON_RES_URL}${icon}.png`;
  const page = TimeActivityConst.getSubViewBySubType(subType);
  const tab = UITab.GetItemData(
    subType,
    '',
    subType,
    page,
    skin,
    panels[bigType] ?? PanelEventConstants.LIMIT_TIME_ACT,
  );
  // The big type travels with the tab, because a reset shown among the limited-time activities
  // still belongs to its own big type.
  return Object.assign(tab, { parameter: bigType });
}

function byPlace(a: number, b: number): number {
  const [first, second] = [a, b].map((subType) => ConfigManager.cfg_activity_clientCache.get(subType)?.sort);
  // The table's order counts only if both have one: places 3 and 8 give -5, so the first goes
  // ahead. Otherwise the lower id does.
  return first !== undefined && second !== undefined ? first - second : a - b;
}
