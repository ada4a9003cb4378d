/*
 * Checks that no hook still has its first answer once the features' controllers exist. The test
 * builds the controllers, then walks through the hook files and lists each debt with its path.
 */
import { expect, test } from 'vitest';
import { SdkBridge } from '#boot/sdk/SdkBridge';
import { BaseController } from '#core/BaseController';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { debtorOf } from '#core/owed';
import { hookFiles } from '#test/client/hookFiles';
import { startStage } from '#test/testStage';
import { featureControllers } from './controllers.ts';

/** The hooks below that still have the answer they began with, and the features that owe them a better one. */
function owedAnswers(hooks: unknown, place: string): string[] {
  // Asked before looking inside, since a debt ends the search there. Nested hooks lengthen the
  // path by their name.
  const debtor = debtorOf(hooks);
  if (debtor) return [`${place}: ${debtor}`];
  if (typeof hooks !== 'object' || hooks === null) return [];
  return Object.entries(hooks).flatMap(([name, answer]) => owedAnswers(answer, `${place}.${name}`));
}

test('every feature answers what others ask of it', () => {
  // Controllers listen to it.
  startStage();
  SdkBridge.connect();
  BaseController.init();
  const controllers = featureControllers().map((type) => new type());
  const owed = Object.values(hookFiles).flatMap((file) =>
    Object.entries(file).flatMap(([name, hooks]) => owedAnswers(hooks, name)),
  );
  // Cleans up before the expectation, so that a failure leaves no listeners behind.
  for (const controller of controllers) DispatchManager.removeEventListenerAllCaller(controller);
  Connection.reset();
  expect(owed).toEqual([]);
});
