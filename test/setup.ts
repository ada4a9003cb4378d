import { afterAll, beforeEach, vi } from 'vitest';
import { GlobalConfig } from '#core/GlobalConfig';
import { forgetRole } from '#core/perRole';
import { provideRoleState } from '#core/roleState';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import { host } from '#engine/platform/host';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { TipsUtil } from '#ui/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { startStage } from './harness.ts';

/** Classes with switches that screens turn, and windows with their sizes. */
const switches: readonly object[] = [GlobalConfig, UIUtil, TipsUtil, GuideConst];

/** What the client and its pages hand to one another. */
const pageGlobals = ['BootShell', 'BundleDataCenter', 'SdkManagerIns', 'bundleTipsUtil', 'handOver', 'loadingView'];

declare global {
  /** How the switches stand before any test has touched them. */
  var usualSwitches: readonly object[] | undefined;
}
globalThis.usualSwitches ??= switches.map(plainValuesOf);

// Tests of one worker share the client: none of them meets the role, the window, the switches or the clock of the one
// before. So no test has to put back what it mocks.
beforeEach(() => {
  restoreHost();
  startStage();
  switches.forEach((owner, index) => {
    Object.assign(owner, globalThis.usualSwitches![index]);
  });
  forgetRole();
  provideRoleState();
});

// Nor does what the next file prepares for all of its tests.
afterAll(restoreHost);

function restoreHost(): void {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  host.use(new HeadlessAdapter());
  for (const name of pageGlobals) Reflect.deleteProperty(globalThis, name);
}

function plainValuesOf(owner: object): object {
  return Object.fromEntries(Object.entries(owner).filter(([, value]) => typeof value !== 'object'));
}
