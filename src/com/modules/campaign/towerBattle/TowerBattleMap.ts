import { UrlConfig } from '#core/UrlConfig';
import { Image } from '#engine/ui/Image';
import { TowerBattleMapUI } from '#res/towerBattle/TowerBattleMapUI';
import { TowerBattleDataCenter } from './TowerBattleDataCenter.ts';
import { TowerBattleItem } from './view/TowerBattleItem.ts';

const levelsPerChapter = 15;
/** Copies of the land on each side of the road, in windows of any width. */
const sideLands = 3;
/** How dark they are: nobody goes there. */
const sideLight = 0.5;
const roadOf = (chapter: number) => UrlConfig.getResUIUrl('towerBattle', `road_${chapter}.jpg`);

/** The road through a chapter, from the lowest level up to the tower. */
export class TowerBattleMap extends TowerBattleMapUI {
  /** What the player sees first: screens load it before they open. */
  static get firstPictures(): string[] {
    return [UrlConfig.TOWER_BATTLE, roadOf(TowerBattleDataCenter.instance.cur_chapter)];
  }

  /** The level to which the map was scrolled: the next one, or the nearest level of the shown chapter. */
  private ledTo!: number;
  private sides!: Image[];

  protected override initData(): void {
    this.ledTo = 0;
    this.sides = [];
  }

  /** Continues the land on both sides in wide windows. Each copy is mirrored, so that there are no seams. */
  spread(): void {
    const { panel, road, itemBox } = this;
    const room = sideLands * road.width;
    panel.left = panel.right = -room;
    road.x = itemBox.x = room;
    for (let place = 0; place <= 2 * sideLands; place++) {
      if (place === sideLands) continue;
      const isMirrored = (place - sideLands) % 2 !== 0;
      const land = panel.addChild(new Image());
      land.size(road.width, road.height).pos((place + Number(isMirrored)) * road.width, 0);
      land.scaleX = isMirrored ? -1 : 1;
      land.alpha = sideLight;
      this.sides.push(land);
    }
  }

  showCurrent(): void {
    this.show(TowerBattleDataCenter.instance.cur_chapter);
  }

  show(chapter: number): void {
    for (const land of [this.road, ...this.sides]) land.skin = roadOf(chapter);
    const levels = this.itemBox.children.filter((child) => child instanceof TowerBattleItem);
    const first = (chapter - 1) * levelsPerChapter + 1;
    for (const [index, item] of levels.entries()) item.show(first + index);
    this.panel.refresh();
    const { cur_game_level } = TowerBattleDataCenter.instance;
    const level = Math.max(first, Math.min(cur_game_level, first + levels.length - 1));
    if (level !== this.ledTo) this.panel.vScrollBar.value = levels[level - first].y - this.panel.height / 2;
    this.ledTo = level;
  }
}
