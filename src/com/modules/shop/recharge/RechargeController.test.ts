import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { startWithFakeServer } from '#test/fakeServer';
import { startStage } from '#test/harness';
import { m_payment_confirm_tos } from '../payment/paymentMessages.ts';
import { RechargeController } from './RechargeController.ts';
import { RechargeDataCenter } from './RechargeDataCenter.ts';

test('what was paid while the line was cut is confirmed once, as soon as the player is back', () => {
  const { wait } = startStage();
  const server = startWithFakeServer(RechargeController);
  server.answer(m_payment_confirm_tos, () => undefined);
  const orders = () => (server.requests as m_payment_confirm_tos[]).map(({ cp_order_id }) => cp_order_id);
  const logIn = () => {
    Connection.instance.authSuccess();
    DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
  };
  RechargeDataCenter.instance.m_payment_confirm_tos('A', '');
  server.cut();
  RechargeDataCenter.instance.m_payment_confirm_tos('B', '');
  wait(3000);
  expect(orders()).toEqual(['A']);
  logIn();
  logIn();
  expect(orders()).toEqual(['A', 'B']);
});
