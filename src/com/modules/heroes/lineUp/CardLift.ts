import type { p_hero } from '#core/net/sharedRecords';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { followPointer } from '#ui/controls/followPointer';
import type { UIList } from '#ui/lists/UIList';
import { HeroItem } from '../hero/HeroItem.ts';
import type { LineUpHeroSelectItem } from './view/LineUpHeroSelectItem.ts';

/** The card that goes with the finger is small, so that the places below it can be seen. */
const cardScale = 0.6;
const aboveAll = 9999;
const scrollBackMs = 200;

interface Rules {
  /** The screen over which the hero goes. */
  readonly screen: Sprite;
  /** The finger takes a hero along once it is above this. */
  readonly area: Sprite;
  readonly list: UIList<LineUpHeroSelectItem>;
  /** Called with each move of a hero who goes with the finger; null when the finger is lost. */
  onMove(at: Point | null): void;
  onDrop(hero: p_hero, at: Point): void;
}

/** Lets the player drag heroes up out of a list, in which the finger scrolls. */
export class CardLift {
  private readonly rules: Rules;
  private hero: p_hero | null = null;
  private card: HeroItem | null = null;
  /** How far the list was scrolled when the finger came down. */
  private scrolled = 0;

  constructor(rules: Rules) {
    this.rules = rules;
    rules.area.on(EventType.MOUSE_DOWN, this, this.onPress);
  }

  private onPress(press: StageEvent): void {
    const { area, list } = this.rules;
    const pressed = list.itemList.find((one) => one.contains(press.target));
    // A second finger takes nobody along.
    if (this.hero || !pressed) return;
    this.hero = pressed.heroItem.hero;
    this.scrolled = list.scrollBar?.value ?? 0;
    followPointer(area, press, this.onMove.bind(this), this.onRelease.bind(this), this.onLost.bind(this));
  }

  private onMove({ stageX, stageY }: StageEvent): void {
    const { area, screen, onMove } = this.rules;
    if (!this.card && area.globalToLocal(new Point(stageX, stageY)).y >= 0) return;
    this.card ??= this.lift(this.hero!);
    const { x, y } = screen.globalToLocal(new Point(stageX, stageY));
    this.card.pos(x, y);
    onMove(new Point(stageX, stageY));
  }

  private lift(hero: p_hero): HeroItem {
    const { screen, list } = this.rules;
    engine.pointer.cancelClick();
    if (list.scrollBar) list.scrollBar.touchScrollEnable = false;
    const card = screen.addChild(new HeroItem());
    card.isShowRed = card.isShowGetBox = false;
    card.setItemData(hero, { select: false, state: false });
    card.anchor(0.5, 0.5);
    card.scale(cardScale);
    card.mouseEnabled = false;
    card.zOrder = aboveAll;
    return card;
  }

  private onRelease({ stageX, stageY }: StageEvent): void {
    const { hero, card } = this;
    this.end();
    if (hero && card) this.rules.onDrop(hero, new Point(stageX, stageY));
  }

  /** Without an event, the screen itself has gone. */
  private onLost(event?: StageEvent): void {
    this.end();
    if (event) this.rules.onMove(null);
  }

  private end(): void {
    const { card, scrolled } = this;
    const { scrollBar } = this.rules.list;
    this.hero = this.card = null;
    if (!card) return;
    card.destroy();
    if (!scrollBar || scrollBar.destroyed) return;
    // The list had moved with the finger on its way up.
    scrollBar.touchScrollEnable = true;
    scrollBar.slideTo(scrolled, scrollBackMs);
  }
}
