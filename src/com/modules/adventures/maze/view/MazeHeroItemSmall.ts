/*
 * Draws one hero in a list, with a health bar, a death mask and a mark, all looked up afresh by
 * the hero's id each time the item gets its data.
 */
import type { p_hero, p_maze_hero } from '#core/net/sharedRecords';
import { MazeHeroItemSmallUI } from '#res/maze/MazeHeroItemSmallUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MazeDataCenter } from '../MazeDataCenter.ts';

/** A hero of the maze with his health. */
export class MazeHeroItemSmall extends MazeHeroItemSmallUI {
  private health!: UIProgressBar;

  protected override initUI(): void {
    this.heroItem.isShowRed = this.heroItem.isShowGetBox = false;
    this.health = UIProgressBar.SetUIProgressBar(this, this.hpBar);
  }

  UpdateItem({ data }: UIListItemData<p_hero | p_maze_hero>): void {
    const { instance: maze } = MazeDataCenter;
    // The list may hold bare heroes or records that wrap one in `hero`; the id sits in a different
    // place in each.
    const { hero_id } = 'hero' in data ? data.hero : data;
    const health = maze.getHeroHp(hero_id);
    this.heroItem.Clean();
    this.heroItem.setItemData(data, { select: false, state: false });
    this.health.SetValue(health, 100);
    this.imgDie.visible = this.imgMask.visible = health <= 0;
    const mark = maze.markOf(hero_id);
    // Without a mark the picture is hidden and keeps its old skin, so an empty skin is never set.
    this.stateImg.visible = mark !== '';
    if (mark) this.stateImg.skin = mark;
  }
}
