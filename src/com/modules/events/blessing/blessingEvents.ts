/** Gathered into `ModuleCommand`. */
export const blessingEvents = ['OPEN_BLESSING_PREVIEW_REWARD_DIALOG', 'UPDATA_BLESSING_INFO'] as const;
