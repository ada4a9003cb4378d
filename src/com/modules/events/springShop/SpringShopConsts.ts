/** Pages below the festival's own ones; their red points have the same ids. */
export const SpringShopConsts = {
  KEY_DENG_MI: 1,
  KEY_MISSION_SHOP: 2,
  KEY_BUY: 3,
  KEY_MISSION_TOTAL: 4,
  KEY_CHON_ZI: 5,
} as const;

/** `op_type` of what players do at the festival. */
export const SpringAction = { Sign: 1, TakeGift: 2, ChallengeMonster: 11, Answer: 21, AnswerForGold: 22 } as const;

/** Activity shops of the festival. */
export const SpringShops = { Exchange: 1001, Market: 1002 } as const;
