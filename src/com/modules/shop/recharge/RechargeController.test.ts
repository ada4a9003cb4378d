/*
 * Checks that the confirmation of a paid order outlives a cut line and a reloaded page.
 * `startPaying` gives a test its clock, a fake server and a way to log in, and the tests compare
 * the order ids that reach that server.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { forgetRole } from '#core/perRole';
import { startWithFakeServer } from '#test/fakes/fakeServer';
import { startStage } from '#test/testStage';
import { m_payment_confirm_tos } from '../payment/paymentMessages.ts';
import { RechargeController } from './RechargeController.ts';
import { RechargeDataCenter } from './RechargeDataCenter.ts';

function startPaying() {
  const { wait } = startStage();
  const server = startWithFakeServer(RechargeController);
  // Confirmations get no answer here, so the tests steer by the heartbeat which orders count as
  // heard.
  server.answer(m_payment_confirm_tos, () => undefined);
  const orders = () => (server.requests as m_payment_confirm_tos[]).map(({ cp_order_id }) => cp_order_id);
  const pay = (order: string) => RechargeDataCenter.instance.m_payment_confirm_tos(order, '');
  const logIn = () => {
    Connection.instance.authSuccess();
    DispatchManager.dispatchEvent(ModuleCommand.RECONNECT_SUCCESS);
  };
  return { wait, server, orders, pay, logIn };
}

test('what was paid on a dead line, or without one, is confirmed as soon as the player is back', () => {
  const { wait, server, orders, pay, logIn } = startPaying();
  pay('heard');
  wait(3000);
  server.answersHeartbeat = false;
  pay('dead line');
  wait(3000);
  server.cut();
  // Emptied so that the lists below hold only what is sent after the cut.
  server.requests.length = 0;
  pay('no line');
  wait(3000);
  expect(orders()).toEqual([]);
  server.answersHeartbeat = true;
  logIn();
  wait(3000);
  // The second cut and login must add nothing: the requests aren't emptied in between, so a
  // repeated order would show up in the list.
  server.cut();
  wait(3000);
  logIn();
  expect(orders()).toEqual(['dead line', 'no line']);
});

test('what was paid is confirmed, and once, if the page is loaded anew before the server has heard of it', () => {
  const { wait, server, orders, pay, logIn } = startPaying();
  // Acts out a reload: the line is cut, the role's data is forgotten, time passes, and the player
  // logs in again.
  const reload = (afterMs = 3000) => {
    server.cut();
    forgetRole();
    wait(afterMs);
    server.requests.length = 0;
    logIn();
    return orders();
  };
  server.answersHeartbeat = false;
  pay('dead line');
  server.cut();
  pay('no line');
  const quarterOfHour = 900_000;
  expect(reload(quarterOfHour)).toEqual(['dead line', 'no line']);
  // Lost once more, before any answer.
  expect(reload()).toEqual(['dead line', 'no line']);
  server.answersHeartbeat = true;
  // With the heartbeat answered again, the orders sent at the last login count as heard, and the
  // next reload sends none.
  wait(10_000);
  expect(reload()).toEqual([]);
});
