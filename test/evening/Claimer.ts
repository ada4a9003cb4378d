import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { Label } from '#engine/ui/Label';

const dotName = 'redPoint';
const town = 'CityDialog';
/** What gives something, and what agrees to it. */
const taking = /^(?!已).*(领|收\s?取|免\s?费|膜\s?拜|签到|一键|点\s?赞|开\s?启|确\s?定|确\s?认)/;
/** Where there is more to do than to take. */
const busy = /War|Battle|Fight|Exam/;
/** Of the same thing, until it is no use: in a screen, and from the town. */
const most = { tries: 3, visits: 12 };

/** Somebody who follows the red points, takes what there is, and looks for the next one. */
export class Claimer {
  private readonly tries = new Map<string, number>();

  /** Taps once, and answers on what; on nothing when all has been tried. */
  tap(): string {
    const screen = dialogs.topDialog((dialog) => dialog instanceof Dialog);
    const place = screen?.constructor.name ?? town;
    const nodes = visibleNodes(screen ?? engine.stage);
    const gifts = nodes.filter((node) => node instanceof Button && taking.test(wordsOn(node)));
    const offers = [...(place === town ? [] : gifts), ...dotted(nodes)].filter(({ name }) => !busy.test(name));
    const [next] = offers
      .map((node) => ({ node, name: `${place} ${nameOf(node)}` }))
      .filter(({ name }) => this.triesOf(name) < (place === town ? most.visits : most.tries))
      .sort((one, other) => this.triesOf(one.name) - this.triesOf(other.name));
    if (!next) return '';
    this.tries.set(next.name, this.triesOf(next.name) + 1);
    const { x, y } = middleOf(next.node);
    engine.pointer.down(x, y, 0, true);
    engine.pointer.up(x, y);
    return next.name;
  }

  private triesOf(name: string): number {
    return this.tries.get(name) ?? 0;
  }
}

/** What bears a red point that can be seen now. */
export const dots = (): string[] => dotted(visibleNodes(engine.stage)).map(nameOf);

const dotted = (nodes: readonly Sprite[]) =>
  nodes.filter(({ name, parent }) => name === dotName && parent && isInView(parent)).map(({ parent }) => parent!);

const visibleNodes = (node: Sprite): Sprite[] => (node.visible ? [node, ...node.children.flatMap(visibleNodes)] : []);

const middleOf = (node: Sprite) => node.localToGlobal(new Point(node.width / 2, node.height / 2));

function isInView(node: Sprite): boolean {
  const { x, y } = middleOf(node);
  return x >= 0 && y >= 0 && x < engine.stage.width && y < engine.stage.height;
}

/** Times run down, so numbers don't count. */
function nameOf(node: Sprite): string {
  const { x, y } = middleOf(node);
  return `${node.name || node.constructor.name} ${wordsOn(node).replace(/\d+/g, '')} at ${Math.round(x)},${Math.round(y)}`;
}

function wordsOn(node: Sprite): string {
  const own = node instanceof Button ? node.label : node instanceof Label ? node.text : '';
  if (own) return own;
  for (const child of node.children) {
    const found = child.visible ? wordsOn(child) : '';
    if (found) return found;
  }
  return '';
}
