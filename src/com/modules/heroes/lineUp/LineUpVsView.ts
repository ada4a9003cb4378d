import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { p_hero, type p_monster } from '#core/net/sharedRecords';
import type { Image } from '#engine/ui/Image';
import { LineUpVsViewUI } from '#res/lineUp/LineUpVsViewUI';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { CardSwap } from './CardSwap.ts';
import { Formation, formationOn } from './view/Formation.ts';

/** What each line gets of the spare height. */
const shareOfLines = 0.26;

/** From the last line to what is told of the opponents: the names of the heroes, and what is left of their health. */
const belowLines = 26;

/** The player's line-up face to face with the opponent's. Before the fight, the player's heroes may change places. */
export class LineUpVsView extends LineUpVsViewUI {
  protected own!: Formation;
  protected foes!: Formation;
  /** The hero type of the opponent who leads the others; 0 for none. */
  leader!: number;

  protected override initUI(): void {
    this.leader = 0;
    this.own = formationOn(this);
    this.foes = new Formation(this, [this.foe_0, this.foe_1, this.foe_2, this.foe_3, this.foe_4, this.foe_5]);
    for (const card of this.foes.cards) card.faceLeft();
    this.spread(0);
    new CardSwap({
      places: this.own.places,
      cards: this.own.cards,
      mark: this.imgPosSelected,
      canDrag: ({ hero }) => hero !== null,
      onSwap: () => {
        this.onSwap();
        this.weigh();
      },
      onPutBack: (card) => this.onPutBack(this.own.cards.indexOf(card)),
    });
  }

  /**
   * In a window that is higher than the design, the ground grows and the lines stand further apart; so they do on a
   * screen with `moreRoom` below them.
   */
  fillField(ground: Image, screen: BaseDialog, moreRoom = 0): void {
    const fill = () => this.fill(ground, screen.relativeHeight - GlobalConfig.DesignDeviceH + moreRoom);
    screen.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, fill);
    fill();
  }

  private fill(ground: Image, spareHeight: number): void {
    const { DesignDeviceW, DesignDeviceH } = GlobalConfig;
    const room = Math.max(0, spareHeight);
    const scale = 1 + room / DesignDeviceH;
    ground.scale(scale);
    ground.x = ((1 - scale) * DesignDeviceW) / 2;
    this.spread(room * shareOfLines);
  }

  private spread(gap: number): void {
    for (const formation of [this.own, this.foes]) formation.spread(gap);
    this.aheadBox.y = this.pos_2.y + belowLines;
  }

  protected onSwap(): void {}

  /** Called when a hero was held and dropped at his own place. */
  protected onPutBack(_place: number): void {}

  enemyHero(heroes: readonly (p_hero | null)[]): void {
    this.foes.show(heroes);
    this.tellOf(heroes.map((hero) => hero?.type_id ?? 0));
  }

  /** Tells what the opponents are good at, and whom they fear, by their hero types. */
  protected tellOf(foes: readonly number[]): void {
    const { leader } = this;
    this.aheadBox.tell(foes.some((typeId) => typeId > 0) ? { foes, leader, words: '' } : undefined);
    this.weigh();
  }

  /** The player's heroes by their places, as far as they fight. */
  protected get fighters(): (p_hero | null)[] {
    return this.own.cards.map(({ hero }) => hero);
  }

  /** Marks the opponents who have somebody to fear among the player's heroes. */
  protected weigh(): void {
    this.aheadBox.follow(this.fighters);
  }

  /** Shows opponents of the monster table by their ids; 0 for empty places. */
  enemyMonsters(monsterIds: readonly number[]): void {
    const monsters = monsterIds.map((monsterId) => {
      const { type_id: id = 0, hero_id = 0, level = 0 } = ConfigManager.cfg_monsterCache.get(monsterId) ?? {};
      return { id, hero_id, level };
    });
    this.showMonsters(monsters);
  }

  /** Shows monsters as the heroes that they look like, but under their own names. */
  showMonsters(monsters: readonly Pick<p_monster, 'id' | 'hero_id' | 'level'>[]): void {
    const isThere = ({ hero_id }: (typeof monsters)[number]) => hero_id > 0;
    this.enemyHero(
      monsters.map((monster) =>
        isThere(monster) ? new p_hero({ type_id: monster.hero_id, level: monster.level }) : null,
      ),
    );
    for (const [place, monster] of monsters.entries()) {
      const name = ConfigManager.cfg_monsterCache.get(monster.id)?.name;
      if (name && isThere(monster)) this.foes.cards[place].txtName.text = `${monster.level} ${name}`;
    }
  }

  setMyHero(heroes: readonly (p_hero | null)[]): void {
    this.own.show(heroes);
    this.weigh();
  }

  /** The ids of the player's heroes as they stand now, 0 at empty places; none when nobody stands there. */
  getNowRoleList(): number[] {
    const heroIds = this.own.cards.map(({ hero }) => hero?.hero_id ?? 0);
    return heroIds.some((heroId) => heroId !== 0) ? heroIds : [];
  }
}
