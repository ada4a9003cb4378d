/*
 * Runs the client without a screen: the constructor puts a device in the place of the browser,
 * makes the stage and starts Main, and each call of frame() then takes it one step further. Much
 * of its state lives in modules, not in the object, so Life resets the modules before it imports
 * this class for another client. Life waits for the late scripts, steps frames until the client is
 * in the game, and compares the knowledge of two clients after a failure of the line.
 */
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { loadAllScripts } from '#core/lateDialogs';
import { Main } from '#core/Main';
import { Connection } from '#core/net/Connection';
import { knownOfRole } from '#core/perRole';
import { Clock } from '#engine/core/Clock';
import { faults } from '#engine/core/faults';
import { live } from '#engine/core/live';
import { createStage } from '#engine/display/Stage';
import { engine } from '#engine/Engine';
import type { WebSocketLike } from '#engine/io/Socket';
import { storage } from '#engine/io/Storage';
import { XmlDocument } from '#engine/io/XmlDocument';
import { host } from '#engine/platform/host';
import { registerControls } from '#engine/scene/registerControls';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { featureControllers } from '#modules/controllers';
import { RechargeDataCenter } from '#modules/shop/recharge/RechargeDataCenter';
import { LoadingDataCenter } from '#modules/start/loading/LoadingDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { registerScreens } from '#res/screens';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { Claimer, dots, listen } from '../evening/Claimer.ts';
import { fakeBootShell } from '../fakes/fakeBootShell.ts';
import { FakeContent, picture } from '../fakes/fakeContent.ts';
import { describe, type Knowledge } from './knowledge.ts';
import { ScriptedPlayer } from './ScriptedPlayer.ts';

export interface Device {
  readonly width: number;
  readonly height: number;
  readonly isDesktop: boolean;
  /** What the content server has besides pictures, by the ends of addresses. */
  readonly files: Readonly<Record<string, ArrayBuffer | object>>;
  openSocket(): WebSocketLike;
  onFault(error: unknown): void;
}

/** The whole client on a device without a screen, started as players start it. */
export class GameClient {
  /**
   * The counts themselves, not a copy: they go on changing, so Life copies them when it wants to
   * keep them.
   */
  readonly live = live;
  /** Scripts that players get later come before the next client starts: they would take its modules for theirs. */
  readonly whole: Promise<unknown>;

  constructor(device: Device, account: string) {
    const { width, height, isDesktop } = device;
    // Date is looked up anew at each call, so the clock follows whatever time a test has put in
    // its place.
    engine.reset(new Clock(() => Date.now()));
    host.use(new DeviceHost(device));
    // Unlike the modules, this is shared by all clients in the process: the latest one sets it for
    // the others, too.
    globalThis.BootShell = fakeBootShell({ getpctype: () => (isDesktop ? 1 : 0) });
    createStage(width, height);
    registerControls();
    registerScreens();
    faults.report = device.onFault;
    storage.versionphp = new XmlDocument('<root/>');
    // Listens before Main is made, so that the start can't be missed however early it is raised.
    engine.stage.once(ModuleCommand.START_GAME, null, () => {
      engine.stage.event(ModuleCommand.SOCKET_CONNECT, ['ws://game.test', account, 1, {}]);
      engine.stage.event(ModuleCommand.OPEN_LOADING_DIALOG);
    });
    // Whoever orders something pays for it at once.
    hooks.platform.recharge = ({ cp_order_id }) => RechargeDataCenter.instance.m_payment_confirm_tos(cp_order_id, '');
    new Main(featureControllers);
    this.whole = loadAllScripts();
  }

  frame(): void {
    engine.stage.step();
  }

  get isInGame(): boolean {
    return !LoadingDataCenter.instance.isFirstEnterMap && Connection.instance.reConnectState === 0;
  }

  /** Closes all screens but the city. */
  goHome(): void {
    LayerManager.closeAllDialog();
    DispatchManager.dispatchEvent(ModuleCommand.ON_MAIN_TAB_CHANGER, MainIconConst.TAB_CITY);
  }

  /**
   * Made here and not by the caller, so that the player works with the modules of this client.
   * After a reset, one imported elsewhere would get others, with another stage.
   */
  playerWith(random: () => number): ScriptedPlayer {
    return new ScriptedPlayer(random);
  }

  claimer(): Claimer {
    return new Claimer();
  }

  /** Fights for the next pass of the campaign. */
  fight(): void {
    FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  }

  readonly listen = listen;

  get dots(): readonly string[] {
    return dots();
  }

  /** What the features have reported behind them: panel and place in it. */
  get reports(): readonly string[] {
    // Looks up the name by its number. With a constant SHOP of 12, panel 12 is called SHOP; a
    // panel that no constant has keeps its number.
    const nameOf = (panel: number) => Object.entries(PanelEventConstants).find(([, id]) => id === panel)?.[0] ?? panel;
    return [...RedPointMgr.ins.redPoingDic.values()]
      .flatMap((panel) => [...panel.values()])
      .filter(({ isRedState }) => isRedState)
      .map(({ eventId, redId }) => `${nameOf(eventId)} ${redId}`);
  }

  /** Everything that it knows of the role. */
  get knowledge(): Knowledge {
    return describe({ role: DataCenter.user, ...knownOfRole() });
  }
}

class DeviceHost extends FakeContent {
  constructor({ width, height, isDesktop, files, openSocket }: Device) {
    const fileAt = (address: string) => Object.entries(files).find(([end]) => address.endsWith(end))?.[1];
    const pictureAt = (address: string) => (/\.(png|jpg)$/.test(address) ? picture(96, 96) : undefined);
    // Answers by rule instead of from a list: an address ending in map.json gets the file of that
    // name, another png or jpg a picture of 96 by 96, anything else undefined. Files go before
    // pictures. Keys can be symbols, which have no endsWith, hence String().
    super(new Proxy({}, { get: (_, address) => fileAt(String(address)) ?? pictureAt(String(address)) }));
    this.screen = { width, height, pixelRatio: 1 };
    this.facts = { ...this.facts, isPC: isDesktop };
    // Taken out of its device, so it can't count on "this" being the device; Life passes an arrow
    // function.
    this.openSocket = openSocket;
  }
}
