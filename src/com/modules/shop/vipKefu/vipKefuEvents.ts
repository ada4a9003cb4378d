/** Gathered into `ModuleCommand`. */
export const vipKefuEvents = ['OPEN_VIP_KEFU_DIALOG', 'CLOSE_VIP_KEFU_DIALOG', 'VIP_KEFU_UPDATE_INFO'] as const;
