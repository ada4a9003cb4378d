import { isBelowPage } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';

/** The open screens that want no bottom bar: maps and some fights. */
export class BarlessScreens {
  private readonly shown = new Set<Sprite>();
  /** Those that have opened below a page, such as a map whose land still loads: the page keeps its bar until it goes. */
  private readonly coming = new Set<Sprite>();

  get areShown(): boolean {
    return this.shown.size > 0;
  }

  add(screen: Sprite): void {
    const isComing = !this.shown.has(screen) && isBelowPage(screen);
    (isComing ? this.coming : this.shown).add(screen);
  }

  delete(screen: Sprite): void {
    this.shown.delete(screen);
    this.coming.delete(screen);
  }

  clear(): void {
    this.shown.clear();
    this.coming.clear();
  }

  /** Pages have opened or closed. */
  update(): void {
    for (const screen of this.coming) {
      if (isBelowPage(screen)) continue;
      this.coming.delete(screen);
      this.shown.add(screen);
    }
  }
}
