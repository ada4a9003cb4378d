import { ActSubType } from './ActSubType.ts';
import { PanelEventConstants } from './PanelEventConstants.ts';

const recharges: readonly number[] = [ActSubType.LIMIT_TIME_ACC_RECHARGE, ActSubType.LIMIT_TIME_ACC_DAY_RECHARGE];

/** Pages of the shop. */
export const TeHuiShopConst = {
  KEY_WEEK_ACT: 1,
  KEY_MONTH_ACT: 2,
  KEY_DAILY_ACC_PAY: 3,
  KEY_ACC_PAY: 4,

  /** Two of the limited-time activities have their pages here. */
  isInTeHuiShop: (panelId: number, subType: number): boolean =>
    panelId === PanelEventConstants.LIMIT_TIME_ACT && recharges.includes(subType),
} as const;
