import type { p_hero } from '#core/net/sharedRecords';
import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { LineUpHeroItem } from './LineUpHeroItem.ts';

/** A screen with the six places of a line-up. */
export interface FormationScreen extends Sprite {
  readonly pos_0: Box;
  readonly pos_1: Box;
  readonly pos_2: Box;
  readonly pos_3: Box;
  readonly pos_4: Box;
  readonly pos_5: Box;
}

/** The heroes at the places of a screen. */
export class Formation {
  readonly places: readonly Box[];
  /** By place. */
  readonly cards: LineUpHeroItem[];

  constructor(screen: FormationScreen) {
    this.places = [screen.pos_0, screen.pos_1, screen.pos_2, screen.pos_3, screen.pos_4, screen.pos_5];
    this.cards = this.places.map(({ x, y }, place) => {
      const card = screen.addChild(new LineUpHeroItem());
      // Guides look for the cards under these names.
      card.name = `LineUpHeroItem${place + 1}`;
      card.pos(x, y);
      // Who stands lower stands in front.
      card.zOrder = y;
      return card;
    });
  }

  show(heroes: readonly (p_hero | null)[]): void {
    this.cards.forEach((card, place) => {
      card.setHeroInfo(heroes[place] ?? null);
    });
  }
}
