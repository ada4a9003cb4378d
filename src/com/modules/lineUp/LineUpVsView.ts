import type { p_hero } from '#core/net/sharedRecords';
import { LineUpVsViewUI } from '#res/lineUp/LineUpVsViewUI';
import { CardSwap } from '../CardSwap.ts';
import { Formation, formationOn } from './Formation.ts';

/** The player's line-up face to face with the opponent's. Before the fight, the player's heroes may change places. */
export class LineUpVsView extends LineUpVsViewUI {
  private own!: Formation;
  private foes!: Formation;

  protected override initUI(): void {
    this.own = formationOn(this);
    this.foes = new Formation(this, [this.foe_0, this.foe_1, this.foe_2, this.foe_3, this.foe_4, this.foe_5]);
    for (const card of this.foes.cards) card.faceLeft();
    new CardSwap({
      places: this.own.places,
      cards: this.own.cards,
      mark: this.imgPosSelected,
      canDrag: ({ hero }) => hero !== null,
    });
  }

  enemyHero(heroes: readonly (p_hero | null)[]): void {
    this.foes.show(heroes);
  }

  setMyHero(heroes: readonly (p_hero | null)[]): void {
    this.own.show(heroes);
  }

  /** The ids of the player's heroes as they stand now, 0 at empty places; none when nobody stands there. */
  getNowRoleList(): number[] {
    const heroIds = this.own.cards.map(({ hero }) => hero?.hero_id ?? 0);
    return heroIds.some((heroId) => heroId !== 0) ? heroIds : [];
  }
}
