/*
 * Builds the main screen for tests and hands them small tools to watch it. useMainScreen sets up
 * the demo world with its features and controllers and registers a clean-up for after each test;
 * the enter that it returns starts a game, sets the level and opens the city. The other functions
 * read or change a game that is already running. What heard registers is removed by that same
 * clean-up, so it belongs in test files that also call useMainScreen.
 */
import { afterEach, beforeEach, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { forgetRole } from '#core/perRole';
import { ResManager } from '#core/ResManager';
import { arena } from '#demo/world/contests/arena';
import { familySymbol } from '#demo/world/gear/familySymbol';
import { forge } from '#demo/world/gear/forge';
import { heroes } from '#demo/world/heroes/heroes';
import { heroTemple } from '#demo/world/heroes/heroTemple';
import { growth } from '#demo/world/home/growth';
import { mainScreen } from '#demo/world/home/mainScreen';
import { items } from '#demo/world/items/catalogue';
import { family } from '#demo/world/legion/family';
import { sevenGoals } from '#demo/world/rewards/sevenGoals';
import { achievementPacks } from '#demo/world/shop/achievementPacks';
import { packs } from '#demo/world/shop/packs';
import { payment } from '#demo/world/shop/payment';
import { shop } from '#demo/world/shop/shop';
import { sounds } from '#demo/world/sounds';
import { csgdWar } from '#demo/world/wars/csgdWar';
import { dialogs } from '#engine/ui/dialogs';
import { BagController } from '#modules/items/bag/BagController';
import { MissionShopController } from '#modules/shop/missionShop/MissionShopController';
import { PaymentController } from '#modules/shop/payment/PaymentController';
import { SysController } from '#modules/start/sys/SysController';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import type { CityDialog } from '../city/CityDialog.ts';
import { EventConfigController } from '../menu/EventConfigController.ts';
import { MenuController } from '../menu/MenuController.ts';
import { MainUIBottomLayer } from './MainUIBottomLayer.ts';
import { MainUIManager } from './MainUIManager.ts';

/**
 * Stands as the caller for whatever heard registers. The clean-up finds those listeners by the
 * identity of this object, so a listener registered under another one would not go with them.
 */
const listener = {};
/** Collects what an event carries while the test runs. */
export function heard(event: ModuleCommand): unknown[] {
  // Returned while still empty and filled as events arrive: call this before the step that is to
  // raise the event, and read the array after it.
  const told: unknown[] = [];
  DispatchManager.addEventListener(event, listener, (data: unknown) => told.push(data));
  return told;
}

/** Gives the game a window of another size, as when a phone is turned. */
export function resizeWindow({ stage }: DemoGame, width: number, height: number): void {
  // GlobalConfig has to be renewed first, since the stage takes DeviceW and DeviceH from there.
  // The event follows once both are up to date, so that its listeners lay things out for the new
  // size.
  GlobalConfig.updateStage(width, height);
  stage.stage.size(GlobalConfig.DeviceW, GlobalConfig.DeviceH);
  DispatchManager.dispatchEvent(ModuleCommand.DEVICE_WH_CHANGE);
  stage.wait(100);
}

/** The names of the screens that can be seen. */
export const screens = () =>
  dialogs.children.filter((child) => child instanceof BaseDialog && child.visible).map(({ name }) => name);
export const city = () => dialogs.getChildByName('CityDialog') as CityDialog;
export const bottomOf = (game: DemoGame) => game.findAll(MainUIBottomLayer)[0];

/** The main screen with some of its features. Call it at the head of a test file. */
export function useMainScreen() {
  const demo = useDemoWorld({
    features: [
      arena,
      csgdWar,
      family,
      familySymbol,
      forge,
      growth,
      heroTemple,
      heroes,
      achievementPacks,
      items,
      mainScreen,
      packs,
      payment,
      sevenGoals,
      shop,
      sounds,
    ],
    controllers: [
      MainUIManager,
      MenuController,
      EventConfigController,
      BagController,
      PaymentController,
      SysController,
      MissionShopController,
    ],
  });

  beforeEach(() => {
    // Nobody walks about in the city.
    vi.spyOn(ResManager, 'checkIsFreeNet').mockReturnValue(false);
  });

  afterEach(() => {
    DispatchManager.removeEventListenerAllCaller(NewTipsMgr.ins);
    forgetRole();
    // Drops what heard has registered, for whichever event, so that arrays of a finished test
    // don't go on filling during the next.
    DispatchManager.removeEventListenerAllCaller(listener);
  });

  /** The client at the main screen, the role having reached a level. */
  function enter(level = 68): DemoGame {
    // The level is set before the city opens, so that the city is built for that level and not for
    // the one before.
    const game = demo.enter();
    game.setRole({ level });
    game.openCity();
    return game;
  }

  return { enter };
}
