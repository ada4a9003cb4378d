import { PanelEventConstants } from '#core/constants/PanelEventConstants';

/** What is compared, as the server numbers it. */
export const PowerCompareType = {
  HERO: 1,
  EQUIP: 2,
  SWEAPON: 3,
  RIDE: 4,
  HERO_SOUL: 6,
  ZHENTU: 7,
  ZHU_HUN: 8,
  BINGFU: 9,
} as const;
const { HERO, EQUIP, SWEAPON, RIDE, HERO_SOUL, ZHENTU, ZHU_HUN, BINGFU } = PowerCompareType;

interface Comparison {
  readonly type: number;
  readonly title: string;
  /** Where the player makes it stronger. */
  readonly panel: number;
}

/** In the order of the list. */
export const comparisons: readonly Comparison[] = [
  { type: HERO, title: '武将', panel: PanelEventConstants.ACT_HERO_LIST },
  { type: EQUIP, title: '装备', panel: PanelEventConstants.EQUIP },
  { type: SWEAPON, title: '神兵', panel: PanelEventConstants.MASTAR_WEAPON },
  { type: RIDE, title: '坐骑', panel: PanelEventConstants.EQUIP_RIDE_LIST },
  { type: HERO_SOUL, title: '战魂', panel: PanelEventConstants.HERO_SOUL },
  { type: ZHENTU, title: '将魂录', panel: PanelEventConstants.ZhEN_TU },
  { type: BINGFU, title: '兵器', panel: PanelEventConstants.SYMBOL },
  { type: ZHU_HUN, title: '铸魂', panel: PanelEventConstants.CASTING_SOUL },
];
