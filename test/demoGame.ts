import { afterAll, beforeAll, onTestFinished } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { TableReader } from '#core/config/TableReader';
import { forgetRows, type Table } from '#core/config/table';
import { DispatchManager, type EventName } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import type { ControllerClass } from '#core/ModuleController';
import type { Message } from '#core/net/codec';
import { provideRoleState, roleState } from '#core/roleState';
import { type Feature, type Player, World } from '#demo/server/World';
import { roleOf } from '#demo/world/role';
import type { Sprite } from '#engine/display/Sprite';
import { ByteBuffer } from '#engine/io/ByteBuffer';
import { dialogs } from '#engine/ui/DialogManager';
import { Label } from '#engine/ui/Label';
import { BaseDialog } from '#ui/BaseDialog';
import { servePictures } from './fakeContent.ts';
import { type FakeServer, startWithFakeServer } from './fakeServer.ts';
import { startStage, type TestStage } from './harness.ts';
import { useScenes } from './scenes.ts';

/**
 * Gives the tests of a file the demo world's tables. Each of them enters the world anew:
 *
 *     const demo = useDemoWorld([items, bag], [BagController, GoodsController]);
 *
 *     test('…', () => {
 *       const game = demo.enter();
 *       game.raise(ModuleCommand.OPEN_BAG_DIALOG);
 *       game.tapText('全部');
 */
export function useDemoWorld(features: readonly Feature[], controllers: readonly ControllerClass[]) {
  const world = new World(features);
  beforeAll(() => readTables(world));
  afterAll(() => forgetTables(world));
  return { enter: () => new DemoGame(world, controllers) };
}

const tables = ConfigManager as unknown as Readonly<Record<string, Table>>;

function readTables(world: World): void {
  for (const { name, body } of world.tables()) {
    const buffer = new ByteBuffer(body.slice());
    buffer.readFloat64();
    buffer.readUTFString();
    new TableReader(tables[name]!, buffer, body.length).next(Number.POSITIVE_INFINITY);
  }
}

function forgetTables(world: World): void {
  for (const { table } of world.features.flatMap(({ rows }) => rows)) forgetRows(table);
}

let entered = 0;

/** The client in the demo world, without a screen and with time that stands still: a new player for each test. */
export class DemoGame {
  readonly stage: TestStage;
  readonly server: FakeServer;
  readonly player: Player;

  constructor(world: World, controllers: readonly ControllerClass[]) {
    this.stage = startStage();
    servePictures();
    useScenes();
    LayerManager.init();
    this.server = startWithFakeServer(...controllers);
    this.player = world.playerOf(`tester${++entered}`);
    this.takeRole();
    for (const { answers } of world.features) {
      for (const [request, answering] of answers) {
        const answer = answering as unknown as (request: Message, player: Player) => Message[];
        this.server.answer(request as new () => Message, (asked) => answer(asked, this.player));
      }
    }
    for (const { onEnter } of world.features) this.server.push(...[onEnter?.(this.player) ?? []].flat());
    onTestFinished(() => this.leave());
  }

  private takeRole(): void {
    const { attr } = roleOf(this.player);
    provideRoleState({
      ...roleState,
      myLevel: attr.level,
      serverOpenedDay: 31,
      getValueByFieldName: (field) => Number(attr[field as keyof typeof attr]),
    });
  }

  private leave(): void {
    for (const child of [...dialogs.children]) if (child instanceof BaseDialog) child.destroy();
    this.stage.frame();
    provideRoleState();
  }

  /** Raises an event on the bus and lets the client come to rest. */
  raise(event: EventName, data: unknown = null): void {
    DispatchManager.dispatchEvent(event, data);
    this.settle();
  }

  tap(node: Sprite | undefined): void {
    if (!node) throw new Error('There is nothing to tap');
    this.stage.tap(node);
    this.settle();
  }

  /** Taps what bears the text. */
  tapText(text: string): void {
    const label = this.findAll(Label).find((one) => one.text === text);
    if (!label) throw new Error(`Nothing on the screen says "${text}", only: ${this.texts.join(' ')}`);
    this.tap(label);
  }

  /** Requests are answered in the next frame, and what they change is drawn at its end. */
  private settle(): void {
    this.stage.wait(400);
  }

  /** The visible nodes of a class, from bottom to top. */
  findAll<Node extends Sprite>(type: abstract new (...values: never[]) => Node): Node[] {
    const visible = (node: Sprite): Sprite[] => (node.visible ? [node, ...node.children.flatMap(visible)] : []);
    return visible(this.stage.stage).filter((node): node is Node => node instanceof type);
  }

  /** Everything that can be read on the screen. */
  get texts(): string[] {
    return this.findAll(Label).flatMap(({ text }) => text || []);
  }
}
