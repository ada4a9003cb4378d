import { UrlConfig } from '#core/UrlConfig';
import { TowerBattleMapUI } from '#res/towerBattle/TowerBattleMapUI';
import { TowerBattleDataCenter } from './TowerBattleDataCenter.ts';
import { TowerBattleItem } from './view/TowerBattleItem.ts';

const levelsPerChapter = 15;
const roadOf = (chapter: number) => UrlConfig.getResUIUrl('towerBattle', `road_${chapter}.jpg`);

/** The road through a chapter, from the lowest level up to the tower. */
export class TowerBattleMap extends TowerBattleMapUI {
  /** What the player sees first: screens load it before they open. */
  static get firstPictures(): string[] {
    return [UrlConfig.TOWER_BATTLE, roadOf(TowerBattleDataCenter.instance.cur_chapter)];
  }

  /** The level that the player was led to: the next one, or that of the chapter which comes closest. */
  private ledTo!: number;

  protected override initData(): void {
    this.ledTo = 0;
  }

  showCurrent(): void {
    this.show(TowerBattleDataCenter.instance.cur_chapter);
  }

  show(chapter: number): void {
    this.road.skin = roadOf(chapter);
    const levels = this.itemBox.children.filter((child) => child instanceof TowerBattleItem);
    const first = (chapter - 1) * levelsPerChapter + 1;
    for (const [index, item] of levels.entries()) item.show(first + index);
    this.panel.refresh();
    const { cur_game_level } = TowerBattleDataCenter.instance;
    const level = Math.max(first, Math.min(cur_game_level, first + levels.length - 1));
    if (level !== this.ledTo) this.panel.vScrollBar.value = levels[level - first]!.y - this.panel.height / 2;
    this.ledTo = level;
  }
}
