import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import type { RankItemVO } from '#modules/people/rank/RankItemVO';
import { WarKillRankItemUI } from '#res/war/WarKillRankItemUI';
import { TipsUtil } from '#ui/TipsUtil';
import type { UIListItemData } from '#ui/UIListItemData';

export class WarKillRankItem extends WarKillRankItemUI {
  private vo!: RankItemVO | null;

  protected override initData(): void {
    this.vo = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.maskThis, this.showPlayer);
    this.addOnClick(this, this.boxImg, () =>
      this.dispatchEvent(ModuleCommand.SHOW_WAR_KILL_RANK_BOX, this.vo!.order_id),
    );
  }

  private showPlayer(): void {
    const { role_id = 0 } = this.vo ?? {};
    if (role_id === roleState.myRoleID) TipsUtil.showTips('不能查看自己');
    else if (role_id > 0) TipsUtil.openRoleOtherInfo(role_id);
  }

  UpdateItem({ data: vo }: UIListItemData<RankItemVO>): void {
    this.vo = vo;
    this.rankTxt.text = String(vo.order_id);
    this.roleNameTxt.text = vo.role_name || '虚位以待';
    this.familyTxt.text = vo.secnd_name || '无';
    this.killCountTxt.text = String(vo.sort_val);
  }
}
