import { beforeAll, expect, onTestFinished, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import type { EncodedTable } from '#core/config/encodePack';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { EventArguments, EventName } from '#core/EventData';
import { hooks } from '#core/hooks';
import type { PayInfo } from '#core/host/payInfo';
import { LayerManager } from '#core/LayerManager';
import { loadAllScripts } from '#core/lateDialogs';
import type { ControllerClass } from '#core/ModuleController';
import type { Message } from '#core/net/codec';
import { m_login_auth_toc, m_login_auth_tos, p_role_simp } from '#core/net/connectionMessages';
import { doings } from '#core/net/Doings';
import { claimedMs } from '#core/net/Spendings';
import { forget, forgetRole } from '#core/perRole';
import { provideRoleState } from '#core/roleState';
import { screenAround } from '#core/sight';
import { readTables } from '#demo/server/readTables';
import { type Answers, type Feature, messagesIn, type Player, World } from '#demo/server/World';
import { features as allFeatures } from '#demo/world/features';
import { roleOf } from '#demo/world/role';
import { choseRole } from '#demo/world/start/entrance';
import type { LiveCounts } from '#engine/core/live';
import { middleOf } from '#engine/display/middleOf';
import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { nodeAt } from '#engine/input/hitTest';
import { restMs } from '#engine/input/TapSeries';
import { dialogs } from '#engine/ui/dialogs';
import { Label } from '#engine/ui/Label';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { featureControllers } from '#modules/controllers';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { MarqueeItemView } from '#modules/people/broadcast/MarqueeItemView';
import { RechargeDataCenter } from '#modules/shop/recharge/RechargeDataCenter';
import { LoadingDataCenter } from '#modules/start/loading/LoadingDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { LoginController } from '#modules/start/login/LoginController';
import type { p_role_attr } from '#modules/start/login/loginMessages';
import { AnimationManager } from '#ui/animation/AnimationManager';
import { SkeletonManager } from '#ui/animation/SkeletonManager';
import { T8AnimGrpManager } from '#ui/animation/T8AnimGrpManager';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { BaseView } from '#ui/dialogs/BaseView';
import type { Kind } from '#ui/dialogs/comingUp/kinds';
import { drop } from '#ui/dialogs/comingUp/queue';
import { Peace } from '#ui/dialogs/comingUp/whenFree';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { copyOf } from './fakes/changedMessages.ts';
import { arrive } from './fakes/fakeContent.ts';
import { type ChangeMessage, type FakeServer, startWithFakeServer } from './fakes/fakeServer.ts';
import { useScenes } from './screens/scenes.ts';
import { textsIn, visibleIn } from './screens/visible.ts';
import { startStage, type TestStage, usualMoment } from './testStage.ts';

/** For tests that others would disturb, such as by requests or pop-ups of their own. */
interface PartOfWorld {
  features?: readonly Feature[];
  controllers?: readonly ControllerClass[];
}

/**
 * Gives the tests of a file the demo world. Each of them enters it anew:
 *
 *     const demo = useDemoWorld();
 *
 *     test('…', () => {
 *       const game = demo.enter();
 *       game.raise(ModuleCommand.OPEN_BAG_DIALOG);
 *       game.tapOn('道具');
 */
export function useDemoWorld({ features = allFeatures, controllers }: PartOfWorld = {}) {
  const world = new World(features);
  beforeAll(() => readTables(features === allFeatures ? allTables(world) : world.tables()));
  // Tests open dialogs and go on at once.
  beforeAll(loadAllScripts);
  return {
    /** The server's messages may be changed on their way. */
    enter: (change?: ChangeMessage) => new DemoGame(world, controllers ?? featureControllers(), change),
  };
}

let tables: EncodedTable[] | null = null;

/** The tables of the whole world: they are the same for all test files of a worker. */
const allTables = (world: World) => (tables ??= world.tables());

/** Models and effects stay ready for the next screen. */
function forgetAnimations(): void {
  for (const manager of [AnimationManager, T8AnimGrpManager, SkeletonManager]) manager.reset();
}

let entered = 0;

const dayMs = 86_400_000;

/** The system behind an icon or a building of the main screen, where only a picture says what it is. */
const systemOf = ({ systemId = 0 }: Sprite & { systemId?: number }) =>
  ConfigManager.getSysOpenLvConfig(systemId)?.systemName;

/**
 * The client in the demo world, without a screen and with time that stands still: a new player for each test. When the
 * test is over, no screen may have left a node, a listener, a timer or a tween behind.
 */
export class DemoGame {
  readonly stage: TestStage;
  readonly server: FakeServer;
  readonly player: Player;
  /** Whether the player pays for what he orders. */
  pays = true;
  /** Dialogs open within the call that asks for them. In browsers they come at the end of the frame at the soonest. */
  opensAtOnce = true;
  /** What has reached the platform. */
  readonly orders: PayInfo[] = [];
  private readonly world: World;
  /** What lived before the test has done anything. */
  private atStart: Partial<LiveCounts> = {};
  /** However much the client asks for in a frame, one look finds all that has changed. */
  private hasGranted = false;

  constructor(world: World, controllers: readonly ControllerClass[], change?: ChangeMessage) {
    this.world = world;
    vi.setSystemTime(vi.getMockedSystemTime() ?? usualMoment);
    // The demo server has the client's time.
    this.stage = startStage(undefined, undefined, Date.now());
    forgetRole();
    forgetAnimations();
    useScenes();
    const loading = vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_files, onLoaded) => {
      if (this.opensAtOnce) onLoaded.run();
      else engine.later.queue(onLoaded, onLoaded.run);
    });
    // Whoever buys pays at once.
    const paying = vi.spyOn(hooks.platform, 'recharge').mockImplementation((order) => {
      this.orders.push(order);
      if (this.pays) this.pay();
    });
    LayerManager.init();
    this.server = startWithFakeServer(...controllers);
    if (change) this.server.change = change;
    this.player = world.playerOf(`tester${++entered}`);
    this.takeRole();
    for (const { answers } of world.features) {
      for (const request of answers.keys()) {
        this.server.answer(request as new () => Message, (asked) => {
          const answer = this.world.answering(asked, () => this.noteGrant()) as unknown as (
            asked: Message,
            player: Player,
            line: unknown,
          ) => Answers;
          return messagesIn(answer(asked, this.player, this.server.link));
        });
      }
    }
    this.server.lastWords = () => this.lookAfter();
    for (const greeting of world.greetingsTo(this.player)) this.server.push(...greeting);
    // Systems that open with these aren't news: otherwise the client would ask for everything twice.
    this.stage.frame();
    this.askForState();
    this.stage.wait(100);
    // Red points are counted a moment after the pushes.
    this.stage.wait(900);
    this.server.finish();
    this.atStart = this.counts;
    onTestFinished(async ({ task }) => {
      if (task.result?.state === 'fail') console.log(`What stood on the screen: ${this.describe()}`);
      this.leave();
      loading.mockRestore();
      paying.mockRestore();
      // What listens once may have heard.
      const more = Object.keys(this.counts).filter((kind) => this.isMore(kind as keyof LiveCounts));
      expect(more, `left behind, while these wait: ${engine.timer.waiting}`).toEqual([]);
      await arrive(this.stage);
    });
  }

  private noteGrant(): Message[] {
    this.hasGranted = true;
    return [];
  }

  private lookAfter(): Message[] {
    if (!this.hasGranted) return [];
    this.hasGranted = false;
    return this.world.lookAfter(this.player);
  }

  private takeRole(): void {
    provideRoleState(DataCenter);
    // The client's role is an object of its own, as it is over a real line.
    DataCenter.roleChoseInfo = copyOf(choseRole(this.player, this.server.seconds, false));
    DataCenter.user = DataCenter.roleChoseInfo.role_details;
    FamilyDataCenter.instance.familyInfo = DataCenter.roleChoseInfo.family;
  }

  /** The player's level and amounts are so, for the server as for the client: neither hears of a change. */
  setRole(values: Partial<p_role_attr>): void {
    for (const { attr } of [roleOf(this.player), DataCenter.user!]) Object.assign(attr, values);
  }

  /** Asks for all state, as every login does. Parts of the world can't answer everything. */
  private askForState(): void {
    this.server.isSilent = true;
    DataCenter.instance.priorityTos();
    LoadingDataCenter.instance.isFirstEnterMap = false;
    LoadingDataCenter.instance.isLoginComplete = true;
    LoginController.askForState();
    this.server.isSilent = false;
  }

  /** The main screen, as it comes when everything is loaded. */
  openCity(): void {
    onTestFinished(() => {
      for (const child of [...dialogs.children]) if (child instanceof BaseView) child.destroy();
    });
    this.raise(ModuleCommand.INIT_MAIN_UI);
    this.raise(ModuleCommand.HIDE_TOP_LAYER, true);
  }

  /** Also the pop-ups that wait for one another. */
  closeDialogs(): void {
    const top = () => dialogs.topDialog((dialog) => dialog instanceof BaseDialog);
    for (let dialog = top(); dialog; dialog = top()) dialog.destroy();
  }

  private leave(): void {
    // Toasts and effects come to their ends, and what has waited until the player is free comes up.
    do {
      this.closeDialogs();
      // Offers needn't keep their distance any more.
      forget(Peace);
      this.stage.wait(5000);
    } while (dialogs.topDialog((dialog) => dialog instanceof BaseDialog));
    // Others wait for him in the city, where he may not come any more, and so does old news.
    const forCity: readonly Kind[] = ['offer', 'greeting', 'letter', 'note'];
    drop(({ kind, isReady }) => forCity.includes(kind) || (kind === 'news' && !isReady()));
    // A comrade's red packet takes its time.
    if (this.isMore('timers')) this.stage.wait(1000);
    // Some count red points every minute, which may be now.
    if (RedPointMgr.ins.isCollect) this.stage.wait(1000);
    this.server.finish();
    // Their layer would stay for the next test's game.
    dialogs.getChildByName('toasts')?.destroy();
    dialogs.children.find((child) => child instanceof MarqueeItemView)?.destroy();
    forgetAnimations();
    DataCenter.reset();
    provideRoleState();
  }

  private isMore(kind: keyof LiveCounts): boolean {
    return (this.counts[kind] ?? 0) > (this.atStart[kind] ?? 0);
  }

  /** What lives. Pictures are left out: they may still be on their way. */
  private get counts(): Partial<LiveCounts> {
    const { pictureReferences, ...counts } = this.stage.leftBehind();
    return counts;
  }

  /** Raises an event on the bus and lets the client come to rest. */
  raise<Name extends EventName>(event: Name, ...data: EventArguments<Name>): void;
  raise(event: EventName, data: unknown = null): void {
    DispatchManager.dispatchEvent(event, data);
    this.settle();
  }

  /** The server says it because of something that the player has just done. */
  answer(...messages: Message[]): void {
    doings.begin(messages[0]);
    this.server.push(...messages);
  }

  /** Pays for what was ordered last, maybe once more. */
  pay(): void {
    RechargeDataCenter.instance.m_payment_confirm_tos(this.orders.at(-1)!.cp_order_id, '');
  }

  /** What the server tells whoever comes back. */
  get greetings(): Message[] {
    return this.world.greetingsTo(this.player).flat();
  }

  /** The line breaks; the player comes back by himself. Few tests need what he is told then. */
  cutLine(news: readonly Message[] = []): void {
    Object.assign(LoginController, { ACCOUNT_NAME: this.player.account, SERVER_ID: 1 });
    this.server.answer(m_login_auth_tos, () => [
      new m_login_auth_toc({ role_infos: [new p_role_simp({ role_id: DataCenter.myRoleID })] }),
      choseRole(this.player, this.server.seconds, false),
      ...news,
    ]);
    this.server.cut();
    this.settle();
    // In this time the player learns what has become of his last presses.
    this.stage.wait(500);
    Object.assign(LoginController, { ACCOUNT_NAME: '', SERVER_ID: 0 });
  }

  /** The line breaks as he does something: the server hears of it, but its answer is lost. */
  cutLineDuring(deed: () => void): void {
    this.server.delayMs = 1000;
    deed();
    this.server.delayMs = 0;
    this.cutLine(this.greetings);
  }

  /** The player reloads the page: the client knows what the server tells it, and what it has stored. */
  reload(): void {
    this.closeDialogs();
    forgetRole();
    this.takeRole();
    this.server.push(...this.greetings);
    this.askForState();
    this.stage.wait(1500);
  }

  /** Lets the others in the world do once what they do by themselves. */
  liveOn(): void {
    this.hearOf(...this.world.features);
    this.settle();
  }

  /** The player hears at once what they do in some features. */
  hearOf(...features: readonly Feature[]): void {
    for (const { push } of features.flatMap(({ happenings }) => happenings)) {
      this.server.push(...messagesIn(push(this.player)));
    }
  }

  /** Midnight on the client alone: on the server nothing is another yet. */
  beginDay(): void {
    DataCenter.serverTimeSeconds += DataCenter.secondsPerDay;
    DataCenter.clearOpenedDays();
    this.raise(ModuleCommand.CHANGE_DAY);
  }

  /** The player is still there a day later. */
  nextDay(): void {
    this.stay(1);
  }

  /** The same for any number of days. */
  stay(days: number): void {
    // What he has claimed today can be claimed anew tomorrow.
    this.stage.wait(claimedMs);
    const today = Date.now();
    vi.setSystemTime(today + days * dayMs);
    this.server.daysPassed += days;
    this.liveOn();
  }

  tap(node: Sprite | undefined): void {
    if (!node) throw new Error('There is nothing to tap');
    const { x, y } = middleOf(node);
    // Whoever looks where he taps sees that something has just gone from there, or come, and takes a moment.
    const top = dialogs.topDialog(({ visible, mouseEnabled }) => visible && mouseEnabled);
    if (engine.pointer.isMistakenAt(x, y)) this.stage.wait(restMs);
    else if (top?.isFresh) this.stage.wait(500);
    this.stage.tap(node);
    this.settle();
  }

  /** Taps what bears the text, the cell of the item with that name, or the system's icon or building: the topmost one. */
  tapOn(name: string): void {
    const label = this.findAll(Label).findLast(({ text }) => text === name);
    const found = label ?? this.itemCell(name) ?? this.findAll(Sprite).findLast((node) => systemOf(node) === name);
    if (!found) {
      const there = [...this.texts, ...this.findAll(Sprite).flatMap((node) => systemOf(node) ?? [])];
      throw new Error(`Nothing on the screen is called "${name}", only: ${there.join(' ')}`);
    }
    this.scrollTo(found);
    const cover = this.coverOf(found);
    if (cover) throw new Error(`"${name}" is covered by ${cover.constructor.name}`);
    this.tap(found);
  }

  /** The dialog that would get a tap on the node in its place. */
  private coverOf(node: Sprite): Sprite | null {
    const { x, y } = middleOf(node);
    const cover = screenAround(nodeAt(this.stage.stage, x, y) ?? this.stage.stage);
    const layer = (screen: Sprite) => dialogs.children.indexOf(screen);
    return layer(cover) > layer(screenAround(node)) ? cover : null;
  }

  /** Brings a node of a list into its window, as players do before they tap on it. */
  private scrollTo(node: Sprite): void {
    const middle = middleOf(node);
    for (let { parent } = node; parent; parent = parent.parent) {
      const { scrollRect } = parent;
      const bar = parent.parent?.children.find((child) => child instanceof ScrollBar);
      if (!scrollRect || !bar) continue;
      const { y } = parent.globalToLocal(new Point(middle.x, middle.y));
      if (y < scrollRect.y || y > scrollRect.bottom) {
        bar.value += y - scrollRect.y - scrollRect.height / 2;
        this.settle();
      }
    }
  }

  /** The cell that shows an item. */
  itemCell(name: string): GoodsItem | undefined {
    return this.findAll(GoodsItem).findLast(({ goodsVo }) => goodsVo?.name === name);
  }

  /** Requests are answered in the next frame, and what they change is drawn at its end. */
  private settle(): void {
    this.stage.wait(400);
  }

  /** The visible nodes of a class, from bottom to top. */
  findAll<Node extends Sprite>(type: abstract new (...values: never[]) => Node): Node[] {
    return visibleIn(this.stage.stage).filter((node): node is Node => node instanceof type);
  }

  private describe(): string {
    const open = dialogs.children.filter(({ visible }) => visible).map((child) => child.name || child.constructor.name);
    return [...open, ...this.texts].join(' | ');
  }

  /** Everything that can be read on the screen. */
  get texts(): string[] {
    return textsIn(this.stage.stage);
  }
}
