/*
 * Lets the player pick one of the heroes offered at a node and asks the server for him. onOpen
 * stores the node and requests the heroes, and the list is filled when MAZE_PUB_TOC comes. The
 * selection lives in the list alone; chosen derives the hero from it for both the button and the
 * request.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_maze_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { MazePubDialogUI } from '#res/maze/MazePubDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { leaveOnceDone } from '../leaveOnceDone.ts';
import { MazeDataCenter } from '../MazeDataCenter.ts';
import type { MazeInfoVo } from '../MazeInfoVo.ts';
import type { m_maze_pub_toc } from '../mazeMessages.ts';
import { MazePubHeroItem } from '../view/MazePubHeroItem.ts';

/** Heroes in a tavern, one of whom joins the player. */
export class MazePubDialog extends MazePubDialogUI {
  private node!: MazeInfoVo;
  private heroes!: UIList<MazePubHeroItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.MAZE, UrlConfig.getResUIUrl('maze', 'pub.jpg')];
  }

  protected override initUI(): void {
    // The list chooses no hero by itself.
    this.heroes = UIList.SetUIList(this, this.listBox, MazePubHeroItem, () => this.showButton(), false);
    this.heroes.SetSpace(0, 8);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.MAZE_PUB_TOC, this, ({ maze_hero_list }: m_maze_pub_toc) => {
      this.heroes.array = maze_hero_list;
      // A new array can change what the selected index points to, so the button is judged again
      // after it.
      this.showButton();
    });
    leaveOnceDone(this, () => this.node);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSure, this.hire);
  }

  override onOpen(node: MazeInfoVo): void {
    this.node = node;
    MazeDataCenter.instance.m_maze_pub_tos_req(node.pos);
  }

  private get chosen(): p_maze_hero | undefined {
    // An index without an entry gives undefined. That greys the button, and hire then shows a tip
    // instead of sending anything.
    return this.heroes.array.get(this.heroes.selectedIndex)?.data;
  }

  private showButton(): void {
    this.btnSure.gray = !this.chosen;
  }

  private hire(): void {
    const { chosen } = this;
    // The request carries the hero's id, where a healer or herbs send 0. The dialog isn't closed
    // here.
    if (chosen) MazeDataCenter.instance.m_maze_start_tos_req(this.node.pos, chosen.hero.hero_id, true);
    else TipsUtil.showTips('请选择一名武将');
  }
}
