/** Preloader and main script keep these two records under the same keys. */
export const lastLoginKey = 'lastLoginInfo';
export const lastNoticeKey = 'lastNoticeInfo';
