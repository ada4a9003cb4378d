/** The channels that bring players, as the hosting page or package names them. */
export const ESdkName = {
  veskh5: 'veskh5',
  tolboh5: 'tolboh5',
  dunselh5: 'dunselh5',
  veskwxminigame: 'veskwxminigame',
  rintawxminigame: 'rintawxminigame',
  cavorelminigame: 'cavorelminigame',
} as const;

/** What a platform is told of a role. */
export const ESdkSubmitType = { ROLE_LOGIN: 1, ROLE_CEREATE: 2, ROLE_LEVEL_UP: 3, HEART_BEAT: 4 } as const;
export type ESdkSubmitType = (typeof ESdkSubmitType)[keyof typeof ESdkSubmitType];

/** What only some channels can do. */
export type ESdkSupportFunc =
  | 'openInviteDialog'
  | 'openSvipDialog'
  /** Customer service. */
  | 'openKefuDialog'
  /** Following the official account. */
  | 'openFocusDialog'
  /** Messages that the player subscribes to. */
  | 'openSubstribeMsg'
  | 'notShowAgeTip'
  | 'notShowUserAgree'
  | 'getSvipIconUrl'
  | 'getInvitePlayer'
  | 'getClientExt';

/** Who takes the money: the channel itself, or the payment of the mini-game host. */
export const ESdkPayType = { sdk: 1, weixin: 2 } as const;
