/*
 * Fills a dialog from the levels, VIP levels and goods that onOpen receives. The rewards panel and
 * the list of systems get their sizes first, and the dialog then takes its own height from its
 * content, so both steps must stay ahead of the measuring. The list is made once in initUI and
 * refilled through its array, while the systems come from RoleDataCenter, asked level by level.
 */
import { numbersFrom } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { engine } from '#engine/Engine';
import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { LevelUpRewardDialogUI } from '#res/role/LevelUpRewardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { RoleDataCenter } from '../RoleDataCenter.ts';
import { LevelUpTrailerItem } from '../view/LevelUpTrailerItem.ts';

/** What the server said of a new level. */
export interface LevelUp {
  readonly old_level: number;
  readonly new_level: number;
  readonly old_vip: number;
  readonly new_vip: number;
  readonly goodsList: readonly GoodsVO[];
}

const title = 'reward_title_137.png';
const rewardsInRow = 4;
const rewardRow = 152;
const trailer = { rows: 3, height: 100, gap: 3 };
const belowContent = 28;

const systemsOf = (level: number) => RoleDataCenter.instance.getShowTrailerArr(level);

/** Celebrates a new level: its rewards, and the systems that it opens. A tap closes it. */
export class LevelUpRewardDialog extends LevelUpRewardDialogUI {
  private trailers!: UIList<LevelUpTrailerItem>;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.topIns.setTitleIcon(title);
    this.trailers = UIList.SetUIList(this, this.trailerBox, LevelUpTrailerItem);
    this.trailers.SetSpace(0, trailer.gap);
    GuideMgr.ins.hideWhileOpen(this);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ old_level, new_level, old_vip, new_vip, goodsList }: LevelUp): void {
    this.txtOldLevel.text = `${old_level}级`;
    this.txtNewLevel.text = `${new_level}级`;
    this.vipold.value = old_vip;
    this.vipnew.value = new_vip;
    // The VIP part shows only if the VIP level has changed: from 8 to 8 hides it.
    this.viplevelshow.visible = old_vip !== new_vip;
    this.showRewards(goodsList);
    this.showTrailers(old_level, new_level);
    this.topIns.height = this.height = this.content.y + this.content.height + belowContent;
  }

  private showRewards(goods: readonly GoodsVO[]): void {
    this.rewardPanel.visible = goods.length > 0;
    // Four rewards fill a row, and the panel grows to two rows at most: 5 goods need ceil(5 / 4) =
    // 2 rows, 304 high, and 9 goods stay at 304 too. Without goods the height is 0.
    this.rewardPanel.height = rewardRow * Math.min(2, Math.ceil(goods.length / rewardsInRow));
    const list = this.rewardPanel.addChild(new CommonRewardList());
    list.size(this.rewardPanel.width, this.rewardPanel.height);
    list.setData(goods);
  }

  /**
   * Lists the systems that the new level opens. After a rise by several levels, those that have opened on the way come
   * first.
   */
  private showTrailers(before: number, level: number): void {
    const passed = numbersFrom(before + 1, level - 1).flatMap((one) => systemsOf(one));
    // A level's answer can include systems that open at another level, so just those strictly
    // between the two levels stay: from 9 to 11, the ones of level 10.
    const opened = passed.filter(({ openLevel }) => before < openLevel && openLevel < level);
    // The set drops a system that comes up for several levels, as long as it is the same object.
    // The sort then puts lower levels first.
    const systems = [...new Set([...opened, ...systemsOf(level)])].sort((a, b) => a.openLevel - b.openLevel);
    this.boxTitle.visible = this.trailerBox.visible = systems.length > 0;
    // A single system that is still to open turns the title into a preview. An empty list would
    // count as opened, but then the title is hidden.
    this.boxTitle.text = systems.every(({ openLevel }) => openLevel <= level) ? '功能开启' : '功能预告';
    // Two systems take 2 * (100 + 3) = 206; from three on the box stays at 309.
    this.trailerBox.height = Math.min(trailer.rows, systems.length) * (trailer.height + trailer.gap);
    this.trailers.array = systems;
  }

  protected override onClose(): void {
    engine.pointer.endStory();
    this.dispatchEvent(ModuleCommand.CHECK_FIGHT_CHANGE_SCENE);
  }
}
