import { afterAll, beforeEach, vi } from 'vitest';
import { forgetTables } from '#core/config/ConfigParseManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { forgetRole } from '#core/perRole';
import { provideRoleState } from '#core/roleState';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import { host } from '#engine/platform/host';
import { sounds } from '#engine/sound/sounds';
import '#modules/controllers';
import { GrowDailyMissionDataCenter } from '#modules/campaign/growDailyMission/GrowDailyMissionDataCenter';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { EquipCompoundDialog } from '#modules/gear/equip/dialog/EquipCompoundDialog';
import { EquipSelectDialog } from '#modules/gear/equip/dialog/EquipSelectDialog';
import { forgeChoice } from '#modules/gear/master/forgeChoice';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { AlertDialog } from '#ui/AlertDialog';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { GameSoundManager } from '#ui/GameSoundManager';
import { TipsUtil } from '#ui/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { startStage } from './harness.ts';
import { hookFiles, keepHooks } from './hookFiles.ts';
import { randomFrom } from './randomFrom.ts';

/** What has switches that screens turn, and windows with their sizes. */
const switches: readonly object[] = [
  GlobalConfig,
  UIUtil,
  TipsUtil,
  FlyTexts,
  FlyAttributeChangeDialog,
  GuideConst,
  GuaJiDataCenter,
  GrowDailyMissionDataCenter,
  EquipSelectDialog,
  EquipCompoundDialog,
  forgeChoice,
  sounds,
  GameSoundManager.instance,
];

/** What the client and its pages hand to one another. */
const pageGlobals = ['BootShell', 'BundleDataCenter', 'SdkManagerIns', 'bundleTipsUtil', 'handOver', 'loadingView'];

declare global {
  /** Bring switches and hooks back to how they were before any test has touched them, by the copy of the client. */
  var usualState: WeakMap<object, readonly (() => void)[]> | undefined;
}
globalThis.usualState ??= new WeakMap();
if (!usualState!.has(GlobalConfig)) {
  const hooks = Object.values(hookFiles).flatMap((file) => Object.values(file));
  usualState!.set(GlobalConfig, [...switches.map(keepSwitches), ...hooks.map(keepHooks)]);
}

// Tests of one worker share the client, and all of it: none of them meets the role, the window, the switches, the hooks
// or the clock of the one before. So no test has to put back what it mocks.
beforeEach(() => {
  restoreHost();
  // Chance takes the same turns in each run.
  vi.spyOn(Math, 'random').mockImplementation(randomFrom(12345));
  startStage();
  sounds.backend = null;
  GameSoundManager.instance.stopAllEffect();
  for (const restore of usualState!.get(GlobalConfig)!) restore();
  for (const question of Object.keys(AlertDialog.alertDialogKey)) delete AlertDialog.alertDialogKey[question];
  forgetRole();
  provideRoleState();
});

// Nor does what the next file prepares for all of its tests, nor any row of its tables. A script that is still on its way
// would fail with the end of this file, and stay so for all others.
afterAll(async () => {
  restoreHost();
  forgetTables();
  await vi.dynamicImportSettled();
});

function restoreHost(): void {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  host.use(new HeadlessAdapter());
  for (const name of pageGlobals) Reflect.deleteProperty(globalThis, name);
}

function keepSwitches(owner: object): () => void {
  const fields = Object.entries(Object.getOwnPropertyDescriptors(owner)).filter(
    ([, { writable, set }]) => writable || set,
  );
  const values = fields
    .map(([name]) => [name, Reflect.get(owner, name)])
    .filter(([, value]) => typeof value !== 'object');
  return () => Object.assign(owner, Object.fromEntries(values));
}
