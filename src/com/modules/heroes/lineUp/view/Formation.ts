import type { p_hero } from '#core/net/sharedRecords';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import type { Box } from '#engine/ui/Box';
import { Label } from '#engine/ui/Label';
import { LineUpHeroItem } from './LineUpHeroItem.ts';

/** The heroes of a line-up at their places on a screen. */
export class Formation {
  readonly places: readonly Box[];
  /** The cards in the order of their places. */
  readonly cards: LineUpHeroItem[];
  /** The heights at which the scene has put the places. */
  private readonly rows: readonly number[];

  constructor(screen: Sprite, places: readonly Box[]) {
    this.places = places;
    this.rows = places.map(({ y }) => y);
    this.cards = places.map(({ x, y }, place) => {
      const card = screen.addChild(new LineUpHeroItem());
      // Guides look for the cards under these names.
      card.name = `LineUpHeroItem${place + 1}`;
      card.pos(x, y);
      // Heroes who stand lower cover those behind them.
      card.zOrder = y;
      return card;
    });
  }

  /** Lets the lines stand so much further apart than the scene has them, and the first one so much lower. */
  spread(gap: number): void {
    for (const [index, place] of this.places.entries()) {
      place.y = this.rows[index] + ((index % 3) + 1) * gap;
      this.cards[index].y = this.cards[index].zOrder = place.y;
    }
  }

  /** The place whose card lies at a point of the stage; `nowhere` if none does. */
  placeAt({ x, y }: Point): number {
    return this.cards.findIndex((card) => {
      const inside = card.globalToLocal(new Point(x, y));
      return card.hits(inside.x, inside.y);
    });
  }

  show(heroes: readonly (p_hero | null)[]): void {
    for (const [place, card] of this.cards.entries()) {
      const hero = heroes[place] ?? null;
      card.setHeroInfo(hero);
      // The number of a place shows only while it is empty: a hero would hide all but its edges.
      const numerals = this.places[place].children.filter((child) => child instanceof Label);
      for (const numeral of numerals) numeral.visible = !hero;
    }
  }
}

interface FieldScreen extends Sprite {
  readonly pos_0: Box;
  readonly pos_1: Box;
  readonly pos_2: Box;
  readonly pos_3: Box;
  readonly pos_4: Box;
  readonly pos_5: Box;
}

/** The formation on a screen whose scene has the field. */
export function formationOn(screen: FieldScreen): Formation {
  const { pos_0, pos_1, pos_2, pos_3, pos_4, pos_5 } = screen;
  return new Formation(screen, [pos_0, pos_1, pos_2, pos_3, pos_4, pos_5]);
}
