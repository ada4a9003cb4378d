import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { startWithFakeServer } from '#test/fakes/fakeServer';
import { startStage } from '#test/testStage';
import { m_payment_confirm_tos } from '../payment/paymentMessages.ts';
import { RechargeController } from './RechargeController.ts';
import { RechargeDataCenter } from './RechargeDataCenter.ts';

test('what was paid on a dead line, or without one, is confirmed as soon as the player is back', () => {
  const { wait } = startStage();
  const server = startWithFakeServer(RechargeController);
  server.answer(m_payment_confirm_tos, () => undefined);
  const orders = () => (server.requests as m_payment_confirm_tos[]).map(({ cp_order_id }) => cp_order_id);
  const pay = (order: string) => RechargeDataCenter.instance.m_payment_confirm_tos(order, '');
  const logIn = () => {
    Connection.instance.authSuccess();
    DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
  };
  pay('heard');
  wait(3000);
  server.answersHeartbeat = false;
  pay('dead line');
  wait(3000);
  server.cut();
  server.requests.length = 0;
  pay('no line');
  wait(3000);
  expect(orders()).toEqual([]);
  server.answersHeartbeat = true;
  logIn();
  wait(3000);
  server.cut();
  wait(3000);
  logIn();
  expect(orders()).toEqual(['dead line', 'no line']);
});
