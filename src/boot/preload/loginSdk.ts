/** Ways into the platform's login. */
export const SdkLoginType = { Login: 1, Manual: 2 } as const;

/**
 * What the login dialog asks of the platform. Without an SDK players type an account; a platform's adapter puts itself
 * in this place before the dialog opens.
 */
export const loginSdk = {
  hasSdk: false,
  notShowAgeTip: false,
  notShowUserAgree: false,
  /** Answers with the stage event `LOGIN_SUCCESS`. */
  login(_kind: number): void {},
  /** Tells the adapter that the dialog listens. */
  InitSetting(): void {},
};
