/*
 * Draws the road of one chapter with its levels and scrolls to where the player stands. The
 * current chapter is shown again whenever the tower's data changes, but any other chapter can be
 * shown as well. Nothing is remembered here: chapter and level come from TowerBattleDataCenter.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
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

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.TOWER_BATTLE_DATA_INFO, this, this.showCurrent);
  }

  showCurrent(): void {
    this.show(TowerBattleDataCenter.instance.cur_chapter);
  }

  show(chapter: number): void {
    this.road.skin = roadOf(chapter);
    const levels = this.itemBox.children.filter((child) => child instanceof TowerBattleItem);
    // Levels count through all chapters from 1: chapter 2 begins at (2 - 1) * 15 + 1 = 16.
    const first = (chapter - 1) * levelsPerChapter + 1;
    // The order of the items in the box decides their level, so it must run from the lowest
    // upwards.
    for (const [index, item] of levels.entries()) item.show(first + index);
    this.panel.refresh();
    // In chapter 2 level 18 is item 18 - 16 = 2. A level of another chapter finds no item, and the
    // first one is taken.
    const current = levels[TowerBattleDataCenter.instance.cur_game_level - first] ?? levels[0]!;
    // Brings that item to the middle of the panel: at y 900 in a panel 600 high, the view starts
    // at 600.
    this.panel.vScrollBar.value = current.y - this.panel.height / 2;
  }
}
