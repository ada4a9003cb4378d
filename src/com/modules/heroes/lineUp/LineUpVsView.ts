import { ConfigManager } from '#core/config/ConfigManager';
import { p_hero } from '#core/net/sharedRecords';
import { LineUpVsViewUI } from '#res/lineUp/LineUpVsViewUI';
import { CardSwap } from './CardSwap.ts';
import { Formation, formationOn } from './view/Formation.ts';

/** The player's line-up face to face with the opponent's. Before the fight, the player's heroes may change places. */
export class LineUpVsView extends LineUpVsViewUI {
  protected own!: Formation;
  protected foes!: Formation;

  protected override initUI(): void {
    this.own = formationOn(this);
    this.foes = new Formation(this, [this.foe_0, this.foe_1, this.foe_2, this.foe_3, this.foe_4, this.foe_5]);
    for (const card of this.foes.cards) card.faceLeft();
    new CardSwap({
      places: this.own.places,
      cards: this.own.cards,
      mark: this.imgPosSelected,
      canDrag: ({ hero }) => hero !== null,
      onSwap: () => this.onSwap(),
      onPutBack: (card) => this.onPutBack(this.own.cards.indexOf(card)),
    });
  }

  protected onSwap(): void {}

  /** A hero was held and let go where it stands. */
  protected onPutBack(_place: number): void {}

  enemyHero(heroes: readonly (p_hero | null)[]): void {
    this.foes.show(heroes);
  }

  /** Monsters look like heroes under names of their own; 0 at empty places. */
  enemyMonsters(monsterIds: readonly number[]): void {
    const monsters = monsterIds.map((id) => ConfigManager.cfg_monsterCache.get(id));
    this.enemyHero(monsters.map((row) => (row ? new p_hero({ type_id: row.hero_id, level: row.level }) : null)));
    for (const [place, row] of monsters.entries()) {
      if (row) this.foes.cards[place]!.txtName.text = `${row.level} ${row.name}`;
    }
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
