/** What players get for coming back: sign-in, cards and the like. */
export class WelfareDataCenter {
  // Payment shops, by their business types.
  static readonly KEY_WELFARE_WEEK = 8101;
  static readonly KEY_WELFARE_MONTH = 8102;

  // Tabs of the welfare panel, whose red points have the same ids.
  static readonly KEY_WELFARE_SIGN = 9101;
  static readonly KEY_WELFARE_CARD = 9102;
}
