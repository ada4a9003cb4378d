/*
 * Shows what idle time or a quick fight has paid, beside the player's head, level and experience.
 * `onOpen` first calls `Refresh` for the player's own data, then takes title, time and rewards
 * from its parameter. The frame grows with the number of rewards before the list is made, so that
 * the list gets the final size. A tap closes the dialog unless it lands on the rewards.
 */
import { GlobalConfig } from '#core/GlobalConfig';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { CommonRewardList, excessOf } from '#modules/items/common/CommonRewardList';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { showExperience } from '#modules/people/role/showExperience';
import { ForeverPrivilegeDataCenter } from '#modules/shop/foreverPrivilege/ForeverPrivilegeDataCenter';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { GuajiRewardDialogUI } from '#res/guaJi/GuajiRewardDialogUI';
import { RoleHeadItem } from '#ui/controls/RoleHeadItem';
import { UIProgressBar } from '#ui/controls/UIProgressBar';

const { FOREVER_PRIVILEG_GRAIN } = ForeverPrivilegeVo;

/** What has brought the rewards: the box of the idle screen, or a quick fight. */
export const IncomeSource = { Box: 1, QuickFight: 2 } as const;

export interface IncomeParam {
  /** The idle seconds that were paid. */
  rewards_times: number;
  goodVOList: readonly GoodsVO[];
  /**
   * One of the `IncomeSource` values, which picks the title picture. As the type is a plain
   * number, the compiler doesn't stop other values, and `titles` has no entry for them.
   */
  type: number;
}

const titles = { [IncomeSource.Box]: 'reward_title_131.png', [IncomeSource.QuickFight]: 'reward_title_130.png' };

/** With so many rows, nearly all rewards are visible without scrolling. */
const mostRows = 3;

/**
 * Keeps a tap from rising to the dialog, whose own listener would close it.
 */
const stop = (event: StageEvent) => event.stopPropagation();

/** What the heroes have earned while the player was away, or in a quick fight. */
export class GuajiRewardDialog extends GuajiRewardDialogUI {
  private head!: RoleHeadItem;
  private experience!: UIProgressBar;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.topIns.setIcon('reward_icon_131.png');
    this.head = this.headBox.addChild(new RoleHeadItem());
    // Without recharging the VIP line stays hidden, although `Refresh` still sets its text.
    this.labVip.visible = GlobalConfig.showRecharge;
    this.experience = UIProgressBar.SetUIProgressBar(this, this.expProgressUI);
    GuideMgr.ins.hideWhileOpen(this);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
    // A tap on a reward shows its description, and doesn't close the dialog.
    this.rewardPanel.on(EventType.CLICK, this, stop);
  }

  protected override Refresh(): void {
    const { myHead, myHeadFrame, myLevel, vipLevel } = DataCenter;
    this.head.UpdateRoleInfo(myHead, myHeadFrame, myLevel, vipLevel);
    this.txtLevel2.text = `Lv.${myLevel}`;
    this.labVip.text = vipLevel > 0 ? '获得来自VIP的收益加成' : 'VIP可获额外收益加成';
    showExperience(this.experience);
  }

  override onOpen({ rewards_times, goodVOList, type }: IncomeParam): void {
    this.Refresh();
    this.topIns.setTitleIcon(titles[type as keyof typeof titles]);
    this.timeTxt.text = DateUtil.GetHMS(rewards_times);
    // Frame, panel and dialog get the same excess, so the margins between them stay: an excess of
    // 100 makes each of them 100 higher. Heights are added to, not set, so this counts on one
    // opening for each dialog.
    const excess = excessOf(goodVOList.length, mostRows);
    for (const grown of [this.topIns, this.rewardPanel]) grown.height += excess;
    this.fitHeight(this.height + excess);
    const list = this.rewardPanel.addChild(new CommonRewardList());
    // Reads the panel's height after it has grown; before that, the list would get the old one.
    list.size(this.rewardPanel.width, this.rewardPanel.height);
    list.setData(goodVOList, ForeverPrivilegeDataCenter.instance.getListShowParamete(FOREVER_PRIVILEG_GRAIN));
  }
}
