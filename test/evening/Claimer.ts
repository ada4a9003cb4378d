import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { firstTextIn, visibleIn } from '../screens/visible.ts';

const dotName = 'redPoint';
const town = 'CityDialog';
/** What gives something, and what agrees to it. */
const taking =
  /^(?!已|.*元).*(领|收\s?取|免\s?费|膜\s?拜|签到|一键(?!卸)|点\s?赞|开\s?启|确\s?定|确\s?认|同\s?意|使\s?用(?!红包)|发红包|抢|抽|兑\s?换)/;
/** What makes somebody or something stronger. */
const growing =
  /^(一键)?(升\s?[级星阶]|突\s?破|强\s?化|精\s?炼|进\s?阶|激\s?活|合\s?成|提\s?升|觉\s?醒|洗\s?练|镶\s?嵌|穿\s?戴)/;
/** Names of screens where there is more to do than to take: he leaves them alone. */
const busy = /Battle|Fight|Exam/;
/** Names of screens where somebody talks, and goes on when the player taps anywhere. */
const talk = /Guide|Story|Script/;
/** How often the player tries the same thing: on one visit to its screen, and in all from the town. */
const most = { tries: 3, visits: 20 };
/** Some chests ask what they shall hold. */
const choice = /^GoodsSelect(Box|Hero)Item$/;
/** The effect that shines on what can be taken. */
const light = 'pssreward_lingqu';

/** Somebody who follows the red points, takes what there is, and looks for the next one. */
export class Claimer {
  private readonly tries = new Map<string, number>();
  /** The tries since the player was last in the town. */
  private readonly triesOfVisit = new Map<string, number>();

  /** Taps once. Returns the name of what was tapped; an empty one when all has been tried. */
  tap(): string {
    const screen = dialogs.topDialog((dialog) => dialog instanceof Dialog);
    const place = screen?.constructor.name ?? town;
    if (talk.test(place)) return goOn(place);
    const isInTown = place === town;
    if (isInTown) this.triesOfVisit.clear();
    const nodes = visibleIn(isInTown ? engine.stage : screen!);
    const offers = offersAmong(nodes, isInTown).map((node) => ({ node, name: `${place} ${nameOf(node)}` }));
    const [next] = offers
      .filter(({ name }) => this.isWorthATry(name, isInTown))
      .sort((one, other) => this.triesOf(one.name) - this.triesOf(other.name));
    return next ? this.tryOut(next.node, next.name) : '';
  }

  private isWorthATry(name: string, isInTown: boolean): boolean {
    return isInTown ? this.triesOf(name) < most.visits : (this.triesOfVisit.get(name) ?? 0) < most.tries;
  }

  private tryOut(node: Sprite, name: string): string {
    this.tries.set(name, this.triesOf(name) + 1);
    this.triesOfVisit.set(name, (this.triesOfVisit.get(name) ?? 0) + 1);
    // A cell of goods may lie in the middle.
    const dot = this.triesOf(name) % 2 === 0 ? node.getChildByName(dotName) : null;
    const { x, y } = middleOf((dot as Sprite | null) ?? node);
    return tapAt(x, y, name);
  }

  private triesOf(name: string): number {
    return this.tries.get(name) ?? 0;
  }
}

/** Taps on, if somebody talks: also in a fight. */
export function listen(): void {
  const place = dialogs.topDialog((dialog) => dialog instanceof Dialog)?.constructor.name ?? town;
  if (talk.test(place)) goOn(place);
}

const goOn = (place: string) => tapAt(engine.stage.width / 2, engine.stage.height / 2, place);

/** A choice to make, what gives something, and what bears a red point. In the town only red points lead on. */
function offersAmong(nodes: readonly Sprite[], isInTown: boolean): Sprite[] {
  const choices = nodes.filter((node) => choice.test(node.constructor.name)).slice(0, 1);
  const gifts = isInTown ? [] : nodes.filter(isGift);
  return [...choices, ...gifts, ...dotted(nodes)].filter(({ name }) => !busy.test(name));
}

const isGift = (node: Sprite): boolean =>
  node instanceof Button
    ? [taking, growing].some((words) => words.test(firstTextIn(node)))
    : node.getChildByName(light)?.visible === true;

function tapAt(x: number, y: number, name: string): string {
  engine.pointer.down(x, y, 0, true);
  engine.pointer.up(x, y);
  return name;
}

/** What bears a red point that can be seen now. */
export const dots = (): string[] => dotted(visibleIn(engine.stage)).map(nameOf);

const dotted = (nodes: readonly Sprite[]) =>
  nodes.filter(({ name, parent }) => name === dotName && parent && isInView(parent)).map(({ parent }) => parent!);

function isInView(node: Sprite): boolean {
  const { x, y } = middleOf(node);
  return x >= 0 && y >= 0 && x < engine.stage.width && y < engine.stage.height;
}

/** Times run down, so numbers don't count. */
function nameOf(node: Sprite): string {
  const { x, y } = middleOf(node);
  return `${node.name || node.constructor.name} ${firstTextIn(node).replace(/\d+/g, '')} at ${Math.round(x)},${Math.round(y)}`;
}
