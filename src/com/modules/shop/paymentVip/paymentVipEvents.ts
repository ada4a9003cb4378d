/** Gathered into `ModuleCommand`. */
export const paymentVipEvents = [
  'OPEN_PAYMENT_VIP_LEVEL_DIALOG',
  'CLOSE_PAYMENT_VIP_LEVEL_DIALOG',
  'UPDATE_SVIP_PAY_INFO_TOC',
] as const;
