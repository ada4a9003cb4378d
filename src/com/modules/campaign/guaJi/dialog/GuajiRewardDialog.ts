import { GlobalConfig } from '#core/GlobalConfig';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForeverPrivilegeDataCenter } from '#modules/shop/foreverPrivilege/ForeverPrivilegeDataCenter';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { GuajiRewardDialogUI } from '#res/guaJi/GuajiRewardDialogUI';
import { UIProgressBar } from '#ui/UIProgressBar';
import { CommonRewardList } from '#widgets/CommonRewardList';
import { RoleHeadItem } from '#widgets/RoleHeadItem';

declare module '#core/EventData' {
  interface EventData {
    OPEN_GUA_JI_REWARD_DIALOG: IncomeParam;
  }
}

const { FOREVER_PRIVILEG_GRAIN } = ForeverPrivilegeVo;

/** Where idle rewards come from. */
export const IncomeSource = { Box: 1, QuickFight: 2 } as const;

export interface IncomeParam {
  /** The idle seconds that were paid. */
  rewards_times: number;
  goodVOList: readonly GoodsVO[];
  type: number;
}

const titles = { [IncomeSource.Box]: 'reward_title_131.png', [IncomeSource.QuickFight]: 'reward_title_130.png' };

const stop = (event: StageEvent) => event.stopPropagation();

/** What the heroes have earned while the player was away, or in a quick fight. */
export class GuajiRewardDialog extends GuajiRewardDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    const { myHead, myHeadFrame, myLevel, vipLevel, exp, nextExp } = DataCenter;
    this.topIns.setIcon('reward_icon_131.png');
    this.headBox.addChild(new RoleHeadItem()).UpdateRoleInfo(myHead, myHeadFrame, myLevel, vipLevel);
    this.txtLevel2.text = `Lv.${myLevel}`;
    this.labVip.text = vipLevel > 0 ? '获得来自VIP的收益加成' : 'VIP可获额外收益加成';
    this.labVip.visible = GlobalConfig.showRecharge;
    UIProgressBar.SetUIProgressBar(this, this.expProgressUI).SetValue(exp, nextExp);
    GuideMgr.ins.hideWhileOpen(this);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
    // Rewards may be looked at.
    this.rewardPanel.on(EventType.CLICK, this, stop);
  }

  override onOpen({ rewards_times, goodVOList, type }: IncomeParam): void {
    this.topIns.setTitleIcon(titles[type as keyof typeof titles]);
    this.timeTxt.text = DateUtil.GetHMS(rewards_times);
    const list = this.rewardPanel.addChild(new CommonRewardList());
    list.size(this.rewardPanel.width, this.rewardPanel.height);
    list.setData(goodVOList, ForeverPrivilegeDataCenter.instance.getListShowParamete(FOREVER_PRIVILEG_GRAIN));
  }
}
