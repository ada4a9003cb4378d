import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { nodeAt } from '#engine/input/hitTest';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { firstTextIn } from '../screens/visible.ts';

interface Offer {
  readonly name: string;
  /** Closes something, or leads back. */
  readonly isWayOut: boolean;
  readonly weight: number;
  readonly x: number;
  readonly y: number;
}

/** What brings a player on. */
const tempting =
  /领|购|买|招募|抽|升|强化|挑战|战|攻|出征|参|加入|一键|兑换|合成|使用|确\s?定|确\s?认|前往|进入|开始|探索|穿戴|上阵/;
const leaving = /close|back|modalMask|返回|取消|退出/i;
/** After how many taps the player has seen enough of where he is. */
const longestErrand = 15;
/** Larger than any button: the place of the tap matters, as on maps. */
const wide = 300;

/**
 * Somebody who taps on what the screen offers: rather on what he hasn't tried yet, and on what brings him on. The same
 * random numbers make the same player.
 */
export class ScriptedPlayer {
  private readonly tries = new Map<string, number>();
  private readonly random: () => number;
  /** Taps since he was at home. */
  private errand = 0;
  private latest: Offer | null = null;

  constructor(random: () => number) {
    this.random = random;
  }

  /** Taps once. Returns the name of what was tapped. */
  tap(): string {
    const offers = this.offers();
    const waysOut = offers.filter(({ isWayOut }) => isWayOut);
    if (waysOut.length === 0) this.errand = 0;
    return this.tapOneOf(this.errand++ > longestErrand ? waysOut : offers);
  }

  private tapOneOf(offers: readonly Offer[]): string {
    const offer = this.oneOf(offers);
    if (!offer) return 'nothing';
    for (const one of [offer.name, kindOf(offer.name)]) this.tries.set(one, this.triesOf(one) + 1);
    this.latest = offer;
    return this.tapAgain();
  }

  /** Taps where he has tapped before, as players do when nothing happens. */
  tapAgain(): string {
    if (!this.latest) return 'nothing';
    const { name, x, y } = this.latest;
    engine.pointer.down(x, y, 0, true);
    engine.pointer.up(x, y);
    return name;
  }

  /** The heavier, the more often. */
  private oneOf(offers: readonly Offer[]): Offer | undefined {
    let rest = this.random() * offers.reduce((sum, { weight }) => sum + weight, 0);
    return offers.find(({ weight }) => {
      rest -= weight;
      return rest < 0;
    });
  }

  /** Tomorrow everything is worth a try again. */
  forgetTries(): void {
    this.tries.clear();
  }

  private triesOf(name: string): number {
    return this.tries.get(name) ?? 0;
  }

  private offers(): Offer[] {
    const offers: Offer[] = [];
    const visit = (node: Sprite, place: string) => {
      if (!node.visible || !node.mouseEnabled) return;
      const here = node instanceof Dialog ? node.constructor.name : place;
      if (node !== engine.stage && (node instanceof Button || node.hasListener(EventType.CLICK))) {
        const offer = this.offerOf(node, here);
        if (offer) offers.push(offer);
      }
      for (const child of node.children) visit(child, here);
    };
    visit(engine.stage, '');
    return offers;
  }

  /** None for what is covered, or out of the screen. */
  private offerOf(node: Sprite, place: string): Offer | null {
    const { stage } = engine;
    const isWide = node.width > wide && node.height > wide;
    const share = () => (isWide ? this.random() : 0.5);
    const { x, y } = node.localToGlobal(new Point(node.width * share(), node.height * share()));
    if (x < 0 || y < 0 || x >= stage.width || y >= stage.height) return null;
    if (!node.contains(nodeAt(stage, x, y))) return null;
    const name = `${place} ${nameOf(node)}`;
    const isWayOut = leaving.test(nameOf(node));
    const interest = tempting.test(name) ? 3 : 1;
    const boredom = (1 + this.triesOf(name)) ** 2 * (1 + this.triesOf(kindOf(name)) / 3);
    return { name, isWayOut, x, y, weight: isWayOut ? 0.3 : interest / boredom };
  }
}

/** The cells of a list are all alike. */
const kindOf = (name: string) => name.split(' ', 2).join(' ').replace(/\d+$/, '');

/** The name of a node, and the first words on it. */
function nameOf(node: Sprite): string {
  return [node.name || node.constructor.name, firstTextIn(node)].filter(Boolean).join(' ');
}
