import { grids } from '#demo/art/palette';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { dialogs } from '#engine/ui/dialogs';
import { Panel } from '#engine/ui/Panel';
import { cardWidth, picture, text } from './look.ts';

const titleHeight = 88;
const gap = 22;
/** The width of the frame around the page. */
const border = 8;

/** The keys that scroll the page, with the distance as a share of its height. */
const scrollKeys: Record<number, number> = { 33: -0.9, 34: 0.9, 36: -99, 35: 99, 38: -0.15, 40: 0.15, 32: 0.9 };
const escapeKey = 27;

/** A page with cards, in as many columns as fit into the window. */
export class Showcase extends Box {
  private readonly cards: readonly Sprite[];
  private readonly ground = picture('common/content_bg.png', grids.nightPanel);
  private readonly title = text('title', '控件一览');
  private readonly page = new Panel();

  constructor(cards: readonly Sprite[]) {
    super();
    this.cards = cards;
    this.left = this.right = this.top = this.bottom = 0;
    this.ground.left = this.ground.right = this.ground.top = this.ground.bottom = 0;
    this.title.centerX = 0;
    this.title.top = 22;
    this.page.left = this.page.right = this.page.bottom = border;
    this.page.top = titleHeight;
    this.page.vScrollBarSkin = 'login/vscroll.png';
    this.page.addChildren(...cards);
    this.addChildren(this.ground, this.title, this.page);
    engine.stage.on('keydown', this, this.onKey);
  }

  protected override sizeChanged(): void {
    super.sizeChanged();
    if (this.cards) this.placeCards();
  }

  /** Puts each card into the shortest column. */
  private placeCards(): void {
    const count = Math.max(1, Math.floor((this.page.width - gap) / (cardWidth + gap)));
    const left = (this.page.width - count * (cardWidth + gap) + gap) / 2;
    const ends: number[] = Array(count).fill(0);
    for (const card of this.cards) {
      const place = ends.indexOf(Math.min(...ends));
      card.pos(left + place * (cardWidth + gap), ends[place]);
      ends[place] += card.height + gap;
    }
    this.page.refresh();
  }

  private onKey({ keyCode, target }: StageEvent): void {
    // Events of keys that are typed into an input come here as well.
    if (target !== engine.stage) return;
    if (keyCode === escapeKey) dialogs.topDialog()?.close();
    const pages = scrollKeys[keyCode];
    if (pages === undefined || dialogs.topDialog()) return;
    const bar = this.page.vScrollBar;
    Tween.clearAll(bar);
    Tween.to(bar, { value: bar.inRange(bar.value + pages * this.page.height) }, 160);
  }
}
