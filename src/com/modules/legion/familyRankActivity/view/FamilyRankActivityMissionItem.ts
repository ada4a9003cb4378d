/*
 * Shows one mission with its progress and rewards, and offers either the way to it or its reward.
 * UpdateItem stores the mission and sets up the buttons; the click handlers read the stored one
 * when tapped, so they act on the mission shown last.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilyRankActivityMissionListItemUI } from '#res/familyRankActivity/FamilyRankActivityMissionListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyRankActivityDataCenter } from '../FamilyRankActivityDataCenter.ts';
import type { FamilyRankActivityMissionVo } from '../FamilyRankActivityMissionVo.ts';

const { STATE_REWARD, STATE_COMPLETE } = FamilyRankActivityDataCenter;

export class FamilyRankActivityMissionItem extends FamilyRankActivityMissionListItemUI {
  private mission!: FamilyRankActivityMissionVo;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.7);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => {
      // The table row is there, because the lists by kind leave out missions without one.
      FamilyRankActivityDataCenter.instance.m_family_buildup_fetch_tos(this.mission.cfg!.id);
    });
    this.addOnClick(this, this.btnGo, () => {
      SystemAccess.gotoSystemPanel(this.mission.cfg!.link, ModuleCommand.CLOSE_FAMILY_RANK_ACTIVITY_DIALOG);
    });
  }

  /** After the end of the race, only rewards can still be taken. */
  UpdateItem({ data: mission }: UIListItemData<FamilyRankActivityMissionVo>): void {
    this.mission = mission;
    const { cfg, status, cur_progress } = mission;
    this.nameTxt.text = cfg!.event_name;
    this.scoreTxt.text = `积分+${cfg!.scores}`;
    this.progressTxt.text = `${cur_progress}/${cfg!.max_progress}`;
    this.rewards.array = GoodsVO.parseRewards(cfg!);
    const isReady = status === STATE_REWARD;
    const { isRunning } = FamilyRankActivityDataCenter.instance;
    // What is still to do can only be done while the race runs; afterwards neither this nor the
    // way there applies.
    const isToDo = isRunning && !isReady && status !== STATE_COMPLETE;
    this.btnGo.visible = isToDo && SystemAccess.leadsOn(cfg!.link);
    // Exactly one of the two buttons shows. A mission to do whose link leads nowhere gets this one
    // too, but disabled.
    this.btnGet.visible = !this.btnGo.visible;
    this.btnGet.disabled = !isReady;
    // While the race runs, an unfinished mission reads 领取 on the disabled button. Once it is over,
    // the same mission reads 已结束, and one whose reward was taken reads 已领取 in both cases.
    if (isReady || isToDo) this.btnGet.label = '领取';
    else this.btnGet.label = status === STATE_COMPLETE ? '已领取' : '已结束';
    this.SetRedPoint(this.btnGet, isReady);
  }
}
