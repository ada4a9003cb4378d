/** Pages of the shop. */
export const TeHuiShopConst = { KEY_WEEK_ACT: 1, KEY_MONTH_ACT: 2, KEY_DAILY_ACC_PAY: 3, KEY_ACC_PAY: 4 } as const;
