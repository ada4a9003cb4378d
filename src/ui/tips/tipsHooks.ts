import type { DataOf } from '#core/EventData';
import { owedBy } from '#core/owed';

/** An item as tips show and sort it. */
export type TipItem = DataOf<'OPEN_GOOD_TIPS'>['goods'];

/** An attribute of fighters as it is shown. */
export interface TipAttribute {
  readonly code: number;
  readonly val: number;
  readonly valString: string;
  /** Who gets the attribute, where that has to be told. */
  readonly whose?: string;
}

/** What the next VIP level gives: a text with places for gain and level. */
export interface VipGain {
  txt: string;
  lv: number;
  count: number | string;
}

/** A cross-server war that has begun. */
export interface StartedWar {
  readonly warType: number;
  readonly showName: string;
  /** Cells of hour and minute. */
  readonly war_start_time: string;
  readonly war_truce_time: string;
}

/** What tips, alerts and pop-ups ask of the features. */
export const tipsHooks = {
  /** Prompts that the player has switched off until tomorrow. */
  today: owedBy('setting', {
    checkTodayTip: (_key: string): boolean => true,
    setTodayTip(_key: string): void {},
  }),
  items: owedBy('bag', {
    GetVoByTypeId: (_typeId: number, _count = 1): TipItem | null => null,
    GetGoodsNumByTypeId: (_typeId: number): number => 0,
    /** The bag holds enough fragments for a whole item. */
    isCanComposeRed: (_item: TipItem): boolean => false,
  }),
  getAttrVO: owedBy('hero', (_code: number, _value: number): TipAttribute | null => null),
  /** The role's power: now, and before its last change. */
  power: owedBy('role', { current: 0, _oldPower: 0 }),
  /** Tells now what has raised the power, if that has still to be told. */
  tellGains: owedBy('title', (): void => {}),
  vip: owedBy('payment', {
    isVipLevelAddMax: (_type: number): boolean => true,
    getVipTipsObj: (_type: number): VipGain => ({ txt: '', lv: 0, count: 0 }),
  }),
  hasFirstRechargeReward: owedBy('recharge', (): boolean => false),
  /** Offers the privilege that would have spared the player this shortage; returns whether it did. */
  offerPrivilege: owedBy('foreverPrivilege', (_itemType: number, _shopId = 0): boolean => false),
  isFailedShopOpen: owedBy('failedShop', (_shopId: number): boolean => false),
  crossServerWar: owedBy('csgdWar', {
    lastStarted: (): StartedWar | null => null,
    OpenCsgdWar(_warType: number): void {},
  }),
};
