/** Tabs of the welfare panel, whose red points have the same ids. */
export const WelfareConst = {
  KEY_WELFARE_SIGN: 9101,
  KEY_WELFARE_CARD: 9102,
  KEY_WELFARE_CDKEY: 9103,
  BAI_CHOU: 9104,
  CROSS_TEAM: 9105,
  // The two month funds.
  found128: 9005,
  found328: 9006,

  // Tabs of the war orders, whose tiers have red points of their own.
  KEY_WELFARE_WAR_MAKES: 9111,
  KEY_WELFARE_TRIAL_MAKES: 9112,
  KEY_WELFARE_LV_MAKES: 9113,
} as const;
