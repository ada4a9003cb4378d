import { vi } from 'vitest';
import { DispatchManager } from '#core/DispatchManager';
import type { Sprite } from '#engine/display/Sprite';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { BaseView } from '#ui/dialogs/BaseView';
import { UiListBase } from '#ui/lists/UiListBase';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import type { TestStage } from '../../testStage.ts';
import type { Faults, ObserverFor } from '../Observer.ts';

/** Whenever there is news, a screen is drawn anew. It has to hear of them, and to look as before where nothing has changed. */
export const drawingAnew: ObserverFor = ({ stage }) => ({
  // Drawing it hides what it hasn't heard of before.
  onOpen: (dialog) => [
    ...findUnheard(dialog),
    ...findGrowth(stage, dialog),
    ...findUnrest(stage),
    ...findLostPlaces(stage, dialog),
  ],
});

const nodesIn = (node: Sprite): Sprite[] => [node, ...node.children.flatMap(nodesIn)];

/** Whoever has not read what he draws when he opens never hears of it, and stays empty. */
function findUnheard(dialog: BaseDialog): Faults {
  const listening = vi.spyOn(DispatchManager, 'addEventListener');
  (dialog as unknown as { drawAnew(): void }).drawAnew();
  const own = listening.mock.calls.filter(([, reader]) => (reader as { node?: unknown } | null)?.node === dialog);
  listening.mockRestore();
  return own.map(([event]) => `has not heard of ${event} before`);
}

/** What each drawing adds to the last one would grow as long as the screen is open. */
function findGrowth(stage: TestStage, dialog: BaseDialog): Faults {
  const counts = [1, 2, 3, 4].map(() => {
    if (!dialog.destroyed) dialog.ApplyRefresh();
    stage.wait(250);
    return nodesIn(dialog).length;
  });
  const steps = counts.slice(1).map((count, index) => count - counts[index]);
  const isGrowing = steps[0] > 0 && new Set(steps).size === 1;
  return isGrowing ? [`drawn again and again, it has ${counts} nodes`] : [];
}

/** Who tells, while he draws, of what he draws himself after, such as red points, does so in every frame. */
function findUnrest(stage: TestStage): Faults {
  const marking = vi.spyOn(RedPointMgr.prototype, 'SetRedData');
  const redraws = new Map<unknown, number>();
  const count = ({ prototype }: { prototype: object }, method: string) => {
    const drawer = prototype as Record<string, (this: unknown) => void>;
    const draw = drawer[method];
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
  stage.wait(100);
  const marks = marking.mock.calls.length;
  for (const spy of [marking, ...drawing]) spy.mockRestore();
  const restless = [...redraws].filter(([, times]) => times > 3).map(([screen]) => (screen as object).constructor.name);
  return [
    ...restless.map((name) => `draws ${name} in every frame`),
    ...(marks < 4 ? [] : [`sets red points ${marks} times`]),
  ];
}

/** Nobody scrolls for less. */
const leastWay = 20;

/** Whoever reads further down stays there. */
function findLostPlaces(stage: TestStage, dialog: BaseDialog): Faults {
  const nodes = nodesIn(dialog);
  const bars = nodes
    .filter((node) => node instanceof ScrollBar)
    .filter(({ isVertical, max }) => isVertical && max > leastWay);
  for (const bar of bars) bar.value = Math.round(0.8 * bar.max);
  stage.wait(100);
  const places = bars.map(({ value }) => value);
  for (const node of nodes) if (node instanceof BaseView || node instanceof BaseDialog) node.ApplyRefresh();
  stage.wait(100);
  return bars.flatMap(({ value }, index) =>
    value === places[index] ? [] : [`scrolls from ${places[index]} to ${value} when it is drawn anew`],
  );
}
