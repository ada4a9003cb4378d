import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { leastDrag } from '#engine/input/leastDrag';
import { followPointer } from '#ui/controls/followPointer';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';

/** A shorter press is a tap. */
const holdMs = 50;
const aboveAll = 9999;
/** How heroes look while the player holds or has chosen another one. */
export const othersAlpha = 0.75;

type Place = Pick<Sprite, 'x' | 'y' | 'width' | 'height'>;

interface Rules<Card extends Sprite> {
  /** Where the cards stand. A card lies over a place when it is within half its size of it. */
  readonly places: readonly Place[];
  /** The cards in the order of their places, which changes with each swap. */
  readonly cards: Card[];
  /** Shows where the card would go. */
  readonly mark: Sprite;
  /** Whether a card can be dragged: empty ones can't. */
  canDrag(card: Card): boolean;
  onHold?(card: Card, isHeld: boolean): void;
  /** Called when a card is dropped at a height of the stage. Returns whether it has lost its hero there. */
  onDropAt?(card: Card, stageY: number): boolean;
  onSwap?(from: number, to: number): void;
  /** Called when a card was held and dropped on its own place. */
  onPutBack?(card: Card): void;
  /** Called when a card was pressed too shortly to be held. */
  onTap?(card: Card): void;
}

/** Lets the player drag cards onto each other's places. While one is held, the other already shows the swap. */
export class CardSwap<Card extends Sprite> {
  private readonly rules: Rules<Card>;
  private pressed: Card | null = null;
  /** Whether the press has become a drag. */
  private isHeld = false;
  private from = 0;
  private target = 0;
  /** Where the pointer took the card, seen from the card's own place. */
  private grip = new Point();

  constructor(rules: Rules<Card>) {
    this.rules = rules;
    for (const card of rules.cards) card.on(EventType.MOUSE_DOWN, this, this.onPress, [card]);
  }

  /** Brings all cards to their places; lower ones stand before higher ones. */
  settle(): void {
    // What the player holds, and sees of the swap, stays until he lets go.
    if (this.isHeld) return;
    const { cards, mark } = this.rules;
    cards.forEach((card, place) => {
      this.put(card, place);
      card.alpha = 1;
      card.zOrder = card.y;
    });
    mark.visible = false;
  }

  private put(card: Card, place: number): void {
    const { x, y } = this.rules.places[place];
    card.pos(x, y);
  }

  private onPress(card: Card, press: StageEvent): void {
    // Only one finger holds a card: what others do meanwhile doesn't move it.
    if (this.pressed || !this.rules.canDrag(card)) return;
    this.pressed = card;
    const { x, y } = card.parent!.globalToLocal(new Point(press.stageX, press.stageY));
    this.grip.setTo(x - card.x, y - card.y);
    engine.timer.once(holdMs, this, this.hold);
    const drop = (event: StageEvent) => this.onRelease(event);
    // A finger that leaves the window drops the card, too. Without an event, the card's screen has gone.
    const lose = (event?: StageEvent) => (event ? drop(event) : this.release());
    followPointer(card, press, (event) => this.onMove(event), drop, lose);
  }

  private hold(): void {
    const card = this.pressed!;
    const { cards, onHold } = this.rules;
    this.isHeld = true;
    this.from = cards.indexOf(card);
    for (const other of cards) if (other !== card) other.alpha = othersAlpha;
    card.zOrder = aboveAll;
    onHold?.(card, true);
    GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
    this.aimAt(this.from);
  }

  private onMove({ stageX, stageY }: StageEvent): void {
    if (!this.isHeld) return;
    const card = this.pressed!;
    const { x, y } = card.parent!.globalToLocal(new Point(stageX, stageY));
    card.pos(x - this.grip.x, y - this.grip.y);
    const own = this.rules.places[this.from];
    // A drag isn't a tap on what stands on the card.
    if (Math.hypot(card.x - own.x, card.y - own.y) >= leastDrag) engine.pointer.cancelClick();
    const below = this.rules.places.findIndex((place) => isOver(card, place));
    // Between two places the last one stays chosen.
    if (below >= 0 && below !== this.target) this.aimAt(below);
  }

  private aimAt(target: number): void {
    const { cards, mark, places } = this.rules;
    this.target = target;
    cards.forEach((card, place) => {
      if (card !== this.pressed) this.put(card, place === target ? this.from : place);
    });
    mark.pos(places[target].x, places[target].y);
    mark.visible = true;
  }

  private onRelease(release: StageEvent): void {
    // A quick hand may have moved the card before it was held.
    this.onMove(release);
    const { stageY } = release;
    const { pressed, isHeld, from, target } = this;
    this.release();
    if (!isHeld) {
      if (pressed) this.rules.onTap?.(pressed);
      return;
    }
    if (this.rules.onDropAt?.(pressed!, stageY)) return;
    if (target === from) {
      this.rules.onPutBack?.(pressed!);
      return;
    }
    const { cards } = this.rules;
    [cards[from], cards[target]] = [cards[target], cards[from]];
    this.settle();
    GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
    this.rules.onSwap?.(from, target);
  }

  /** Ends the press, and puts everything back to where it was before. */
  private release(): void {
    const { pressed, isHeld } = this;
    if (!pressed) return;
    this.pressed = null;
    this.isHeld = false;
    engine.timer.clear(this, this.hold);
    if (!isHeld || pressed.destroyed) return;
    this.rules.onHold?.(pressed, false);
    this.settle();
  }
}

const isOver = (card: Sprite, place: Place) =>
  Math.abs(card.x - place.x) <= place.width / 2 && Math.abs(card.y - place.y) <= place.height / 2;
