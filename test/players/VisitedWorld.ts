import { onTestFinished, vi } from 'vitest';
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { LayerManager } from '#core/LayerManager';
import { loadAllScripts } from '#core/lateDialogs';
import { Connection } from '#core/net/Connection';
import type { Message } from '#core/net/codec';
import { forgetRole, knownOfRole } from '#core/perRole';
import { provideRoleState } from '#core/roleState';
import { sampleFor } from '#demo/play/sampleFor';
import { GameServer } from '#demo/server/GameServer';
import { readTables } from '#demo/server/readTables';
import { type Answers, type Feature, messagesIn, type Player, World } from '#demo/server/World';
import { features } from '#demo/world/features';
import { Clock } from '#engine/core/Clock';
import { faults } from '#engine/core/faults';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { createStage } from '#engine/display/Stage';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import { liveResources } from '#engine/resource/Resource';
import { Button } from '#engine/ui/Button';
import { dialogs } from '#engine/ui/dialogs';
import { featureControllers } from '#modules/controllers';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { LoadingDataCenter } from '#modules/start/loading/LoadingDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { LoginController } from '#modules/start/login/LoginController';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import type { RedPointVo } from '#ui/redPoints/RedPointVo';
import { randomFrom } from '../fakes/randomFrom.ts';
import { registeredDialogs } from '../screens/registeredDialogs.ts';
import { useScenes } from '../screens/scenes.ts';
import { pageTurner } from '../screens/tabPages.ts';
import { textsIn, visibleIn } from '../screens/visible.ts';
import { describe } from '../week/knowledge.ts';
import { Line } from '../week/Line.ts';

const home = 'CityDialog';
const frameMs = 100;
/** Nobody looks at the client, whose frames get shorter towards a moment. */
const restingFrames = { shortestMs: 1000, share: 0.2 };
/** Answers come, and red points are counted a moment later. */
const settleMs = 3000;

/** All others do something, and their answers tell of it. */
const asking = /(info|list|status|simple|get)_tos$/;

/** News that the server tells by itself, though screens may ask for them again. */
const news = [
  // How a war stands.
  'm_csm_war_status_toc',
  // Only the server knows which race is on.
  'm_tops_activity_info_toc',
  // Whoever is offered a boss of his own hears of it.
  'm_vip_boss_info_toc',
];

/** Some kinds of message speak of several things, and name theirs. */
function kindOf(message: Message): string {
  const types = Object.entries(message).filter(([field]) => field.endsWith('type'));
  return [message.constructor.name, ...types.map(([, value]) => value)].join(' ');
}

/** The tabs of some screens have panels of their own, without a name. Behind a closed icon nothing calls any more. */
function isInSight({ eventId: panel }: RedPointVo): boolean {
  const isNamed = Object.values(PanelEventConstants).includes(panel as never);
  return isNamed && (!ConfigManager.cfg_activity_iconCache.has(panel) || MenuDataCenter.instance.isIconOpen(panel));
}

const nameOf = (panel: number) =>
  Object.entries(PanelEventConstants).find(([, id]) => id === panel)?.[0] ?? String(panel);

/** A dialog, and the event that opens it. */
type Door = readonly [name: string, event: EventName];

/** What a dialog had to give. */
export interface Gifts {
  /** The kinds of requests that have brought something. */
  readonly taken: readonly string[];
  /** The red points that have gone out. */
  readonly dots: readonly string[];
}

/** How often he taps on each page at most. */
const mostTaps = 6;
const takes = /^(领\s?[取奖]|免\s?费|一键领取|签\s?到|膜\s?拜)/;
/** The effect that shines on items that can be taken. */
const light = 'pssreward_lingqu';

const isGrey = (node: Sprite | null): boolean => node !== null && (node.gray || isGrey(node.parent));
const giftsIn = (screen: Sprite): Sprite[] =>
  visibleIn(screen).filter((node) =>
    node instanceof Button ? takes.test(node.label) && !isGrey(node) : node.getChildByName(light)?.visible,
  );

/** The texts of each dialog, page after page. */
type Tour = ReadonlyMap<string, readonly string[]>;

/** What somebody who stays and somebody who has just come have alone. */
export function differences(stayed: readonly string[], anew: readonly string[]): string[] {
  const old = new Set(stayed);
  const fresh = new Set(anew);
  return [
    ...stayed.filter((one) => !fresh.has(one)).map((one) => `still ${one}`),
    ...anew.filter((one) => !old.has(one)).map((one) => `not yet ${one}`),
  ];
}

/** Red points that tell of something only where it is, or only once. */
const seenWithin: Readonly<Record<string, string>> = {
  'SYMBOL 0': 'the tabs tell of the chosen weapon, each of which has a dot of its own',
  'SYMBOL 1': 'as above',
  'SYMBOL 2': 'as above',
  'PALACE 8': 'inside the palace; the way there has its dot at once',
  'WX_SHARE_SECOND 2': 'mini-games alone know of it',
  'WX_SHARE_SECOND 3': 'as above',
  'PREPARE 0': 'calls after each login, until the player has looked',
  'TOPS_ACT 106': 'as above',
  'CONTINUE_PAY 0': 'as above',
  'MISSION_SHOP 0': 'as above',
  'NEW_SERVER 0': 'as above',
  'WAR 3': 'as above',
  'CHAT 1': 'who has just come has read nothing of what was said',
  'CHAT 2': 'as above',
  'CHAT 5': 'as above',
  'CHAT 7': 'as above',
};

/** What these are opened with changes what the client knows. */
const notVisited: readonly string[] = [
  'HeroTemple2UnLoadTipDialog',
  'HeroCollectSelectNationDialog',
  'RandomPvPScoreFightChangeDialog',
];

interface Interval {
  readonly run: () => void;
  readonly ms: number;
  due: number;
}

/**
 * The demo world for a player who comes, stays and comes back, with hours that pass in seconds. Its server is learning to
 * wait: what screens have once asked for, it tells nobody unasked who logs in later.
 */
export class VisitedWorld {
  readonly player: Player;
  private readonly world: World;
  private readonly server: GameServer;
  private readonly dialogs = registeredDialogs()
    .filter(([name]) => !notVisited.includes(name))
    .map(([name, , event]) => [name, event] as const);
  private readonly turnPages: ReturnType<typeof pageTurner>;
  private readonly askedFor = new Set<string>();
  /** What the player has done, by the names of the requests. */
  private readonly granted = new Set<string>();
  private readonly intervals = new Set<Interval>();
  private controllers: readonly BaseController[] = [];
  private line: Line | null = null;
  /** The client's clock. The server's only goes on while the player stays: so it tells all who look around the same. */
  private now: number;

  static async open(start: Date): Promise<VisitedWorld> {
    await loadAllScripts();
    return new VisitedWorld(start);
  }

  private constructor(start: Date) {
    this.now = start.getTime();
    vi.useFakeTimers({ toFake: ['Date'], now: start });
    vi.stubGlobal('setInterval', (run: () => void, ms: number) => {
      const interval = { run, ms, due: Date.now() + ms };
      this.intervals.add(interval);
      return interval;
    });
    vi.stubGlobal('clearInterval', (interval: Interval) => this.intervals.delete(interval));
    vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_files, onLoaded) => onLoaded.run());
    const world = new World(features.map((feature) => this.teachToWait(feature)));
    readTables(world.tables());
    this.world = world;
    this.player = world.playerOf('tester');
    this.server = new GameServer(world);
    this.turnPages = pageTurner({ stage: { wait: (ms) => this.lookFor(ms) } });
    onTestFinished(() => {
      this.logOut();
      // So many hours leave their traces: the next test file loads the client anew.
      vi.resetModules();
    });
  }

  private teachToWait({ onEnter, answers, ...rest }: Feature): Feature {
    const note = (question: Message, given: Answers) => {
      const told = asking.test(question.constructor.name) ? messagesIn(given) : [];
      const isGranted = told.length === 0 && !messagesIn(given).some((answer) => answer instanceof m_common_error_toc);
      if (isGranted && messagesIn(given).length > 0) this.granted.add(question.constructor.name);
      for (const message of told) if (!news.includes(message.constructor.name)) this.askedFor.add(kindOf(message));
      return given;
    };
    return {
      ...rest,
      answers: new Map(
        [...answers].map(([kind, answer]) => [kind, (asked, ...others) => note(asked, answer(asked, ...others))]),
      ),
      onEnter:
        onEnter && ((player) => messagesIn(onEnter(player)).filter((message) => !this.askedFor.has(kindOf(message)))),
    };
  }

  /** Whoever is there leaves, and forgets everything. */
  logIn(): void {
    this.logOut();
    for (const resource of liveResources) resource.destroy();
    engine.reset(new Clock(() => this.now));
    createStage(720, 1280);
    faults.report = (error) => {
      throw error;
    };
    provideRoleState(DataCenter);
    useScenes();
    host.adapter.openSocket = () => {
      this.line = new Line(this.server, () => {});
      return this.line;
    };
    LayerManager.init();
    BaseController.init();
    this.controllers = featureControllers().map((type) => new type());
    Object.assign(LoginController, { ACCOUNT_NAME: this.player.account, SERVER_ID: 1 });
    Connection.instance.connect('ws://game.test');
    while (!DataCenter.roleChoseInfo) this.frame(frameMs);
    DispatchManager.dispatchEvent(ModuleCommand.INIT_MAIN_UI);
    LoadingDataCenter.instance.isMainScreenBuilt = true;
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_TOP_LAYER, true);
    DispatchManager.dispatchEvent(ModuleCommand.REQUEST_LOGIN_SCENE_TOS);
    DispatchManager.dispatchEvent(ModuleCommand.ON_MAIN_TAB_CHANGER, MainIconConst.TAB_CITY);
    this.lookFor(settleMs);
    GuideMgr.ins.isStartGuide = false;
  }

  private logOut(): void {
    this.closeDialogs();
    this.line?.close();
    for (const controller of this.controllers) DispatchManager.removeEventListenerAllCaller(controller);
    Connection.reset();
    Object.assign(LoginController, { ACCOUNT_NAME: '', SERVER_ID: 0 });
    DataCenter.reset();
    forgetRole();
  }

  private frame(ms: number): void {
    this.now += ms;
    this.line?.carry();
    engine.stage.step();
  }

  private lookFor(ms: number): void {
    for (const end = this.now + ms; this.now < end; ) this.frame(frameMs);
  }

  /** What the server answers, of which the client learns nothing. */
  ask<Answer extends Message>(question: Message, kind: new () => Answer): Answer | undefined {
    const answers = this.world.answering(question)?.(
      question,
      this.player,
      this.server.accept(() => {}),
    );
    return messagesIn(answers).find((answer): answer is Answer => answer instanceof kind);
  }

  /** The world goes on, and the player does nothing. What begins or ends at that time has done so. */
  stayUntil(time: number): void {
    const { shortestMs, share } = restingFrames;
    for (const end = time + settleMs; Date.now() < end; ) {
      const left = end - Date.now();
      const ms = Math.min(left, Math.max(shortestMs, share * left));
      vi.setSystemTime(Date.now() + ms);
      for (const interval of this.intervals) this.runDue(interval);
      this.frame(ms);
    }
    this.lookFor(settleMs);
  }

  private runDue(interval: Interval): void {
    if (interval.due > Date.now()) return;
    interval.due = Date.now() + interval.ms;
    interval.run();
  }

  /** Opens every dialog and all of its pages. */
  lookAround(screens = this.dialogs): Tour {
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_TOP_LAYER, true);
    this.closeDialogs();
    const tour = new Map<string, string[]>();
    for (const door of screens) {
      const texts: string[] = [];
      tour.set(door[0], texts);
      vi.spyOn(Math, 'random').mockImplementation(randomFrom(1));
      this.visit(door, () => texts.push(...this.texts));
    }
    this.lookFor(settleMs);
    return tour;
  }

  /** Opens dialogs, and takes on each of their pages whatever can be taken for nothing. */
  takeAll(screens: readonly Door[]): ReadonlyMap<string, Gifts> {
    const gifts = new Map<string, Gifts>();
    for (const door of screens) {
      const { dots } = this;
      const taken = new Set<string>();
      this.visit(door, () => this.takeOnPage(taken));
      // Red points are counted a moment later.
      if (taken.size > 0) this.lookFor(1000);
      const left = this.dots;
      gifts.set(door[0], { taken: [...taken], dots: dots.filter((dot) => !left.includes(dot)) });
    }
    return gifts;
  }

  /** One after the other. What comes over the page goes again. */
  private takeOnPage(taken: Set<string>): void {
    const page = this.screens;
    for (let taps = 0, refused = 0; taps < mostTaps; taps++) {
      const open = page.filter(({ destroyed }) => !destroyed);
      const next = open.toReversed().flatMap(giftsIn)[refused];
      if (!next) return;
      // Some bring a list of news by themselves, such as who attacks the legion.
      const above = open.slice(open.findIndex((screen) => screen.contains(next)) + 1);
      for (const screen of above) screen.destroy();
      // Where a question has just gone, taps are heard again after a rest of a second.
      if (above.length > 0) this.lookFor(1500);
      this.granted.clear();
      const { x, y } = middleOf(next);
      engine.pointer.down(x, y, 0, true);
      engine.pointer.up(x, y);
      this.lookFor(600);
      const over = this.screens.filter((screen) => !page.includes(screen));
      for (const screen of over) screen.destroy();
      // What they have covered hears nothing yet of a finger that goes on.
      if (over.length > 0) this.lookFor(400);
      if (this.granted.size === 0) refused++;
      for (const request of this.granted) taken.add(request);
    }
  }

  private visit([, event]: Door, look: () => void): void {
    const open = () => {
      DispatchManager.dispatchEvent(event, sampleFor(event, this.player) as never);
      this.lookFor(400);
    };
    this.turnPages(open, look);
    this.closeDialogs();
  }

  /** All that lies over the city. */
  private get screens(): BaseDialog[] {
    return dialogs.children.filter((child) => child instanceof BaseDialog && child.name !== home) as BaseDialog[];
  }

  private closeDialogs(): void {
    for (let [screen] = this.screens; screen; [screen] = this.screens) screen.destroy();
    // A guide would go on by itself.
    GuideMgr.ins.curGuideId = 0;
  }

  private get texts(): string[] {
    return this.screens.flatMap(textsIn);
  }

  /** The red points, without those that wait for a look themselves. */
  get dots(): string[] {
    return [...RedPointMgr.ins.redPoingDic.values()]
      .flatMap((panel) => [...panel.values()])
      .filter((dot) => dot.isRedState && isInSight(dot))
      .map(({ eventId, redId }) => `${nameOf(eventId)} ${redId}`)
      .filter((dot) => !(dot in seenWithin));
  }

  /** The names of the main screen's icons. */
  get icons(): string[] {
    const icons = [...ConfigManager.cfg_activity_iconCache.keys()];
    return icons.filter((icon) => MenuDataCenter.instance.isIconOpen(icon)).map(nameOf);
  }

  /** When something begins or ends that the client knows of, in ms. */
  get comingMoments(): number[] {
    const named = [...describe(knownOfRole()).values()].filter((value) => typeof value === 'number');
    const now = Date.now();
    const moments = named.map((value) => 1000 * value).filter((time) => time > now && time < now + 10 * 86_400_000);
    return [...new Set(moments)].sort((one, other) => one - other);
  }
}
