import { expect, test, vi } from 'vitest';
import type { AnyDialog } from '#core/BaseController';
import { DispatchManager } from '#core/DispatchManager';
import type { EventName } from '#core/EventData';
import { LateDialog } from '#core/lateDialogs';
import { sampleFor } from '#demo/play/sampleFor';
import { features } from '#demo/world/features';
import type { Sprite } from '#engine/display/Sprite';
import { dialogs } from '#engine/ui/dialogs';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { featureControllers } from '#modules/controllers';
import { AlertDialog } from '#ui/AlertDialog';
import { BaseDialog } from '#ui/BaseDialog';
import { BaseView } from '#ui/BaseView';
import { RedPointMgr } from '#ui/RedPointMgr';
import { UiListBase } from '#ui/UiListBase';
import { type DemoGame, useDemoWorld } from './demoGame.ts';
import { arrive } from './fakeContent.ts';
import { registeredDialogs } from './registeredDialogs.ts';

/** By its own button where it has one, which nothing may cover. Some ask whether the player is sure. */
function leave(game: DemoGame, dialog: BaseDialog): void {
  const button = closeButtonOf(dialog);
  if (!button) {
    dialog.close();
    return;
  }
  game.tap(button);
  if (game.findAll(AlertDialog).length > 0) game.tapOn('确 认');
  game.stage.wait(1000);
  expect(dialog.visible && !dialog.destroyed).toBe(false);
}

function closeButtonOf(node: Sprite): Sprite | undefined {
  if (node.name === 'close' || node.name === 'closeBtn') return node;
  for (const child of node.children) {
    const found = child.visible && closeButtonOf(child);
    if (found) return found;
  }
  return undefined;
}

/** Whoever has not read what he draws when he opens never hears of it, and stays empty. */
function expectHearing(dialog: Sprite | undefined): void {
  if (!(dialog instanceof BaseDialog) || dialog.destroyed) return;
  const listening = vi.spyOn(DispatchManager, 'addEventListener');
  (dialog as unknown as { drawAnew(): void }).drawAnew();
  const own = listening.mock.calls.filter(([, reader]) => (reader as { node?: unknown } | null)?.node === dialog);
  listening.mockRestore();
  expect(
    own.map(([event]) => event),
    'not heard of before',
  ).toEqual([]);
}

/** Who tells, while he draws, of what he draws himself after, such as red points, does so in every frame. */
function expectRest(game: DemoGame): void {
  const marking = vi.spyOn(RedPointMgr.prototype, 'SetRedData');
  const redraws = new Map<unknown, number>();
  const count = ({ prototype }: { prototype: object }, method: string) => {
    const drawer = prototype as Record<string, (this: unknown) => void>;
    const draw = drawer[method]!;
    return vi.spyOn(drawer, method).mockImplementation(function (this: unknown) {
      redraws.set(this, (redraws.get(this) ?? 0) + 1);
      draw.call(this);
    });
  };
  const drawing = [
    ...[BaseDialog, BaseView].map((screen) => count(screen, 'ApplyRefresh')),
    // The rows of a list are drawn apart from its screen.
    count(UiListBase, 'refill'),
  ];
  game.stage.wait(100);
  const marks = marking.mock.calls.length;
  for (const spy of [marking, ...drawing]) spy.mockRestore();
  expect(marks).toBeLessThan(4);
  const restless = [...redraws].filter(([, times]) => times > 3).map(([screen]) => (screen as object).constructor.name);
  expect(restless, 'drawn in every frame').toEqual([]);
}

/** Lets it live a second. What each drawing adds to the last one would grow as long as the screen is open. */
function expectNoGrowth(game: DemoGame, dialog: Sprite | undefined): void {
  const nodesOf = (node: Sprite): Sprite[] => [node, ...node.children.flatMap(nodesOf)];
  const counts = [1, 2, 3, 4].map(() => {
    if (dialog instanceof BaseDialog && !dialog.destroyed) dialog.ApplyRefresh();
    game.stage.wait(250);
    return dialog ? nodesOf(dialog).length : 0;
  });
  const growth = counts.slice(1).map((count, index) => count - counts[index]!);
  expect(growth[0]! > 0 && new Set(growth).size === 1, `drawn again and again, it has ${counts} nodes`).toBe(false);
}

const nodesIn = (node: Sprite): Sprite[] => [node, ...node.children.flatMap(nodesIn)];

/** Nobody scrolls for less. */
const leastWay = 20;

/** Whoever reads further down stays there when his screen is drawn anew. */
function expectPlaceKept(game: DemoGame, dialog: Sprite): void {
  const nodes = nodesIn(dialog);
  const bars = nodes
    .filter((node) => node instanceof ScrollBar)
    .filter(({ isVertical, max }) => isVertical && max > leastWay);
  for (const bar of bars) bar.value = Math.round(0.8 * bar.max);
  game.stage.wait(100);
  const places = bars.map(({ value }) => value);
  for (const node of nodes) if (node instanceof BaseView || node instanceof BaseDialog) node.ApplyRefresh();
  game.stage.wait(100);
  expect(bars.map(({ value }) => value)).toEqual(places);
}

/** Opens the dialog, lets it live a while and closes it; answers whether it did open. */
async function openAndClose(game: DemoGame, type: AnyDialog, event: EventName): Promise<boolean> {
  game.raise(event, sampleFor(event, game.player));
  const Dialog = type instanceof LateDialog ? type.type! : type;
  const opened = dialogs.children.find((child) => child instanceof Dialog);
  await arrive(game.stage);
  expectHearing(opened);
  expectNoGrowth(game, opened);
  expectRest(game);
  if (opened) expectPlaceKept(game, opened);
  if (opened) leave(game, opened as BaseDialog);
  game.closeDialogs();
  await arrive(game.stage);
  return opened !== undefined;
}

/** Screens ask for them, but icons and other screens go by them before. */
const neededBefore = new Set([
  ...['m_csm_war_status_toc', 'm_wars_city_sm_list_toc', 'm_war_fight_help_toc'],
  ...['m_vip_boss_info_toc', 'm_activity_shop_info_toc'],
]);

/** Opens and closes all dialogs of a wing. */
export function sweepDialogs(wing: string): void {
  const demo = useDemoWorld(features, featureControllers());

  /** What the client has asked for, by the names of the answers. */
  const asked = new Set<string>();
  const noteRequests = ({ server }: DemoGame) => {
    for (const request of server.requests) asked.add(request.constructor.name.replace('_tos', '_toc'));
  };

  test.for(registeredDialogs(wing))('%s opens, closes and leaves nothing behind', async ([name, type, event]) => {
    const game = demo.enter();
    const wasOpen = await openAndClose(game, type, event);
    expect(wasOpen, `${name} shows nothing without data: its feature of the demo world names some by opensWith`).toBe(
      true,
    );
    // The first opening makes what all screens share.
    const kept = game.stage.leftBehind();
    await openAndClose(game, type, event);
    expect(game.stage.leftBehind()).toEqual(kept);
    noteRequests(game);
  });

  // Where a server waits to be asked, a client that never asks would stand still.
  test('the demo server tells nobody unasked what the client asks for', () => {
    const game = demo.enter();
    noteRequests(game);
    const told = features
      .flatMap(({ onEnter }) => onEnter?.(game.player) ?? [])
      .map((message) => message.constructor.name);
    expect([...new Set(told)].filter((name) => asked.has(name) && !neededBefore.has(name))).toEqual([]);
  });
}
