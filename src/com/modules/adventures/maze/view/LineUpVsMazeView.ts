import { GameConst } from '#core/constants/GameConst';
import type { p_hero } from '#core/net/sharedRecords';
import { Image } from '#engine/ui/Image';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { healthBar } from '#modules/heroes/lineUp/healthBar';
import { LineUpVsView } from '#modules/heroes/lineUp/LineUpVsView';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import type { p_maze_info } from '../mazeMessages.ts';

/** Where on a hero's card the mark of hired and borrowed heroes lies: beside his head. */
const markPlace = [0, 20] as const;

/** The player's heroes before the guards of the maze, with what is left of everybody's health. */
export class LineUpVsMazeView extends LineUpVsView {
  /** The marks of hired and borrowed heroes, by their cards: a card keeps its mark when the player moves it. */
  private marks!: ReadonlyMap<{ readonly hero: p_hero | null }, Image>;

  protected override initUI(): void {
    super.initUI();
    this.marks = new Map(this.own.cards.map((card) => [card, card.addChild(new Image())]));
    for (const mark of this.marks.values()) mark.pos(...markPlace);
  }

  showOwn(heroIds: readonly number[]): void {
    this.setMyHero(heroIds.map((heroId) => MazeDataCenter.instance.findHero(heroId)));
    this.showHealth();
    for (const [{ hero }, mark] of this.marks) mark.skin = hero ? MazeDataCenter.instance.markOf(hero.hero_id) : '';
  }

  private showHealth(): void {
    for (const card of this.own.cards) {
      healthBar(card, card.hero && MazeDataCenter.instance.getHeroHp(card.hero.hero_id));
    }
  }

  /** `healthOf` holds the health of the monsters in percent, by their ids. Those without an entry are unharmed. */
  showGuards({ list: guards, show_hero }: p_maze_info, healthOf: ReadonlyMap<number, number>): void {
    this.leader = show_hero;
    this.showMonsters(guards);
    this.tellOf(guards.map(({ id, hero_id }) => (healthOf.get(id) === 0 ? 0 : hero_id)));
    for (const [place, card] of this.foes.cards.entries()) {
      const guard = guards[place];
      healthBar(card, guard ? (healthOf.get(guard.id) ?? 100) : null);
    }
  }

  /** Keeps the new order for the next fights. */
  protected override onSwap(): void {
    const heroIds = this.own.cards.map(({ hero }) => hero?.hero_id ?? 0);
    HeroDataCenter.instance.setLineUpListByType(heroIds, GameConst.MATCH_TYPE_MAZE);
  }
}
