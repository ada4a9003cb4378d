import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { followPointer } from '#ui/controls/followPointer';
import { HeroHeadItem } from '../../hero/HeroHeadItem.ts';
import type { HeroTemple2ShareItem } from './HeroTemple2ShareItem.ts';

/** A finger that moves less than this only taps. */
const leastWay = 12;

/**
 * Lets the player drag a hero to another place. Only a copy of the hero's head goes with the finger: `onDrop` asks the
 * server for the move.
 */
export class TempleDrag {
  private readonly screen: Sprite;
  /** The visible part of the list: no hero can be dropped on cells that are scrolled out of it. */
  private readonly window: Sprite;
  private readonly cells: () => readonly HeroTemple2ShareItem[];
  private readonly onDrop: (from: HeroTemple2ShareItem, to: HeroTemple2ShareItem) => void;
  private from: HeroTemple2ShareItem | null = null;
  private start = new Point();
  private image: HeroHeadItem | null = null;

  constructor(
    screen: Sprite,
    window: Sprite,
    cells: () => readonly HeroTemple2ShareItem[],
    onDrop: (from: HeroTemple2ShareItem, to: HeroTemple2ShareItem) => void,
  ) {
    this.screen = screen;
    this.window = window;
    this.cells = cells;
    this.onDrop = onDrop;
  }

  /** A finger has come down on a hero. The list below must not move with it. */
  press(cell: HeroTemple2ShareItem, event: StageEvent): void {
    event.stopPropagation();
    if (this.from) return;
    this.from = cell;
    this.start.setTo(event.stageX, event.stageY);
    followPointer(this.screen, event, this.onMove.bind(this), this.onRelease.bind(this), this.end.bind(this));
  }

  private onMove({ stageX, stageY }: StageEvent): void {
    const hero = this.from?.hero;
    const way = Math.hypot(stageX - this.start.x, stageY - this.start.y);
    if (!hero || (!this.image && way < leastWay)) return;
    if (!this.image) {
      this.image = this.screen.addChild(new HeroHeadItem());
      this.image.SetInfo(hero);
      this.image.mouseEnabled = false;
    }
    const { x, y } = this.screen.globalToLocal(new Point(stageX, stageY));
    this.image.pos(x - this.image.width / 2, y - this.image.height / 2);
  }

  private onRelease({ stageX, stageY }: StageEvent): void {
    const { from, image } = this;
    const isDropped = image !== null && isUnder(this.window, stageX, stageY);
    this.end();
    const to = isDropped ? this.cells().find((cell) => isUnder(cell, stageX, stageY)) : undefined;
    if (from && to && to !== from) this.onDrop(from, to);
  }

  private end(): void {
    this.image?.destroy();
    this.image = null;
    this.from = null;
  }
}

function isUnder(cell: Sprite, stageX: number, stageY: number): boolean {
  const { x, y } = cell.globalToLocal(new Point(stageX, stageY));
  return x >= 0 && y >= 0 && x <= cell.width && y <= cell.height;
}
