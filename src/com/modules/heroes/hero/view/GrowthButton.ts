import type { p_hero } from '#core/net/sharedRecords';
import { engine } from '#engine/Engine';
import type { Button } from '#engine/ui/Button';

/** Between the taps of somebody who hasn't seen yet that his button does something else now. */
export const calmMs = 1000;

/**
 * A button that is tapped on and on, until the hero needs something else first and it leads there: it does so only after a
 * pause in the taps.
 */
export class GrowthButton {
  private readonly button: Button;
  private heroId = 0;
  private isLeading = false;

  constructor(button: Button) {
    this.button = button;
  }

  show({ hero_id }: p_hero, label: string, isLeading: boolean): void {
    if (isLeading && !this.isLeading && this.heroId === hero_id) engine.pointer.ignoreLateTaps(calmMs);
    this.heroId = hero_id;
    this.isLeading = isLeading;
    this.button.label = label;
  }
}
