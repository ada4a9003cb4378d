/*
 * Adapts a general hero picker to the maze. The list, the health and the marks are read from the
 * maze's data centre at each call, so nothing is stored here. A tap on a living hero goes on to
 * the inherited pick, while a dead one leads to a question. One check words a refusal and another
 * answers yes or no; both rest on the same rule about guests, which stands below the class.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import type { Point } from '#engine/geom/Point';
import { LineUpHeroSelectView } from '#modules/heroes/lineUp/LineUpHeroSelectView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MazeDataCenter } from '../MazeDataCenter.ts';

const maze = () => MazeDataCenter.instance;

/** Heroes for a fight in the maze, those who have joined the player there included. Dead ones can't be chosen. */
export class LineUpMazeHeroSelectView extends LineUpHeroSelectView {
  protected override get sourceHeroes(): readonly p_hero[] {
    return maze().sourceHeroList;
  }

  protected override isListed(): boolean {
    return true;
  }

  override markOf(hero: p_hero): ReturnType<LineUpHeroSelectView['markOf']> {
    const health = maze().getHeroHp(hero.hero_id);
    // A hero without health loses the inherited mark, so just the maze's own badge can remain. For
    // the living, an inherited badge wins over it.
    const mark = health > 0 ? super.markOf(hero) : {};
    return { ...mark, badge: mark.badge || maze().markOf(hero.hero_id), health };
  }

  protected override pick(hero: p_hero, from: Point): void {
    if (!maze().isDead(hero.hero_id)) {
      super.pick(hero, from);
      return;
    }
    TipsUtil.showDialog(MazeDataCenter, '该武将已阵亡，是否前往使用神秘药水复活武将？', '提示', () => {
      this.dispatchEvent(ModuleCommand.OPEN_MAZE_HERO_DIALOG, 1);
      this.dispatchEvent(ModuleCommand.CLOSE_LINE_UP_DIALOG);
    });
  }

  protected override refusalOf(hero: p_hero): string {
    // Ids that the maze can't resolve become empty arrays and drop out, so the checks below see
    // real records.
    const fielded = this.draft.staying.flatMap((heroId) => maze().findHero(heroId) ?? []);
    if (fielded.some(({ type_id }) => type_id === hero.type_id)) return '不能上阵同名武将';
    return isSecondGuest(hero, fielded) ? '最多只能上阵一个援军' : super.refusalOf(hero);
  }

  protected override isAllowLineUp(hero: p_hero, chosen: readonly p_hero[]): boolean {
    return !maze().isDead(hero.hero_id) && !isSecondGuest(hero, chosen) && super.isAllowLineUp(hero, chosen);
  }
}

/** Only one of the heroes who have joined the player may fight at a time. */
const isSecondGuest = ({ hero_id }: p_hero, others: readonly p_hero[]) =>
  maze().isMazeHero(hero_id) && others.some((other) => maze().isMazeHero(other.hero_id));
