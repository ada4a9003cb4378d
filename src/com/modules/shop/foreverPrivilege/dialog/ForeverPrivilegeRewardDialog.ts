import { ForeverPrivilegeRewardDialogUI } from '#res/foreverPrivilege/ForeverPrivilegeRewardDialogUI';
import { UIList } from '#ui/UIList';
import { ForeverPrivilegeDataCenter } from '../ForeverPrivilegeDataCenter.ts';
import type { m_forever_privilege_op_toc } from '../foreverPrivilegeMessages.ts';
import { ForeverPrivilegeGridItem } from '../view/ForeverPrivilegeGridItem.ts';

/** The privilege that the player has just bought, or all of them. */
export class ForeverPrivilegeRewardDialog extends ForeverPrivilegeRewardDialogUI {
  private list!: UIList<ForeverPrivilegeGridItem>;
  /** 0 for all. */
  private type!: number;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.topIns.setIcon('reward_icon_0.png');
    this.list = UIList.SetUIList(this, this.listBox, ForeverPrivilegeGridItem);
    this.list.SetRepeat(1, 2);
    this.list.SetSpace(0, 6);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ privilege_id }: Pick<m_forever_privilege_op_toc, 'privilege_id'>): void {
    this.type = privilege_id;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { all } = ForeverPrivilegeDataCenter.instance;
    const bought = this.type > 0 ? all.filter(({ privilege_id }) => privilege_id === this.type) : all;
    this.list.array = bought;
    this.descTxt.innerHTML =
      this.type > 0 ? `恭喜您激活${bought[0]?.cfg.name ?? '特权'}` : `恭喜您激活全部${all.length}项特权`;
  }
}
