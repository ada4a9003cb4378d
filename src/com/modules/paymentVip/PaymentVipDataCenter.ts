/** The pack on offer to players of high VIP levels. */
export class PaymentVipDataCenter {
  static readonly ins = new PaymentVipDataCenter();

  /** 0 or less for none. */
  id = 0;
}
