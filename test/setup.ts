import { afterAll, beforeEach, vi } from 'vitest';
import { FightState } from '#battle/playback/FightState';
import { ConfigParseManager, forgetTables } from '#core/config/ConfigParseManager';
import { DispatchManager } from '#core/DispatchManager';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { ResLazyLoadManager } from '#core/lazyLoad/ResLazyLoadManager';
import { ResStatisticsManager } from '#core/lazyLoad/ResStatisticsManager';
import { SentryUtils } from '#core/log/SentryUtils';
import { doings } from '#core/net/Doings';
import { forgetRole } from '#core/perRole';
import { provideRoleState } from '#core/roleState';
import { SceneManager } from '#core/SceneManager';
import { loader } from '#engine/io/Loader';
import { HeadlessAdapter } from '#engine/platform/HeadlessAdapter';
import { host } from '#engine/platform/host';
import { sounds } from '#engine/sound/sounds';
import '#modules/controllers';
import { EquipCompoundDialog } from '#modules/gear/equip/dialog/EquipCompoundDialog';
import { EquipSelectDialog } from '#modules/gear/equip/dialog/EquipSelectDialog';
import { forgeChoice } from '#modules/gear/master/forgeChoice';
import { MarqueeUtil } from '#modules/people/broadcast/MarqueeUtil';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { UIButton } from '#ui/controls/UIButton';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { DialogBackManager } from '#ui/dialogs/DialogBackManager';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { TiledMapVo } from '#world/TiledMapVo';
import { clientFiles } from './client/clientFiles.ts';
import { hookFiles, keepHooks } from './client/hookFiles.ts';
import { randomFrom } from './fakes/randomFrom.ts';
import { startStage } from './testStage.ts';

/** Most of what features know ends with the role; the rest lies in fields of their classes. */
const featureFiles = clientFiles(/^src\/com\/modules\/.*(DataCenter|Controller)\.ts$/);

/** What has switches that screens turn, and windows with their sizes. */
const switches: readonly object[] = [
  GlobalConfig,
  GameValues,
  ResLazyLoadManager,
  ResStatisticsManager,
  SentryUtils,
  ConfigParseManager.instance,
  SceneManager,
  LayerManager,
  FightState,
  TiledMapVo,
  DialogBackManager.instance,
  ShopVO,
  UIButton,
  UIUtil,
  TipsUtil,
  FlyTexts,
  FlyAttributeChangeDialog,
  GuideConst,
  EquipSelectDialog,
  EquipCompoundDialog,
  forgeChoice,
  MarqueeUtil,
  sounds,
  GameSoundManager.instance,
  doings,
];

/** What the client and its pages hand to one another. */
const pageGlobals = ['BootShell', 'BundleDataCenter', 'SdkManagerIns', 'bundleTipsUtil', 'handOver', 'loadingView'];

declare global {
  /** Bring switches and hooks back to how they were before any test has touched them, by the copy of the client. */
  var usualState: WeakMap<object, readonly (() => void)[]> | undefined;
}
globalThis.usualState ??= new WeakMap();
if (!usualState!.has(GlobalConfig)) {
  const [features, hooks] = [featureFiles, hookFiles].map((files) =>
    Object.values(files).flatMap(Object.values<object>),
  );
  usualState!.set(GlobalConfig, [
    ...features!.map((feature) => keepFields(feature, false)),
    ...switches.map((owner) => keepFields(owner, true)),
    ...hooks!.map(keepHooks),
  ]);
}

// Tests of one worker share the client, and all of it: none of them meets the role, the window, the switches, the hooks
// or the clock of the one before. So no test has to put back what it mocks.
beforeEach(() => {
  restoreHost();
  // Chance takes the same turns in each run.
  vi.spyOn(Math, 'random').mockImplementation(randomFrom(12345));
  startStage();
  for (const url of Object.keys(loader.maps.loadedMap)) loader.clearRes(url);
  sounds.backend = null;
  GameSoundManager.instance.stopAllEffect();
  // Nobody hears what is meant for the test before; the sound, which is always there, hears everybody.
  DispatchManager.removeEventListenerAll();
  GameSoundManager.instance.listen();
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

/** Remembers values and lists, but no objects: these look after themselves. */
function keepFields(owner: object, withAccessors: boolean): () => void {
  const fields = Object.entries(Object.getOwnPropertyDescriptors(owner)).filter(
    ([, { writable, set }]) => writable || (withAccessors && set),
  );
  const values = fields
    .map(([name]) => [name, Reflect.get(owner, name)])
    .filter(([, value]) => value === null || typeof value !== 'object' || isList(value));
  const lists = values.flatMap(([, value]) => (isList(value) ? keepHooks(value) : []));
  return () => {
    Object.assign(owner, Object.fromEntries(values));
    for (const restore of lists) restore();
  };
}

function isList(value: unknown): value is object {
  return value instanceof Map || value instanceof Set || Array.isArray(value);
}
