import { PDataCenter } from '../preload/PDataCenter.ts';

/** The platform has taken the money: the server hears of it and gives what was bought. */
export function confirmPayment(orderId: string): void {
  const recharge = PDataCenter.getBundleRechargeDataCenter();
  if (recharge) recharge.m_payment_confirm_tos(orderId, '');
  else console.error('A payment can not be confirmed: the game has not started');
}
