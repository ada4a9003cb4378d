import { expect, test } from 'vitest';
import { featureControllers } from './controllers.ts';
import { SysController } from './start/sys/SysController.ts';

test('every controller has its place', () => {
  expect(featureControllers()).toContain(SysController);
});
