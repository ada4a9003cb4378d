import { GameConst } from '#core/constants/GameConst';
import { leaveOnceWon } from '#modules/campaign/fight/leaveOnceWon';
import { VipBossFightTipDialogUI } from '#res/vipBoss/VipBossFightTipDialogUI';
import { onReturnTo } from '#ui/dialogs/onReturnTo';
import { isMet } from '../../preFightTerms.ts';
import { VipBossDataCenter } from '../VipBossDataCenter.ts';
import { showTasks } from '../view/showTasks.ts';

/** Nothing has weakened the boss yet: warns, and lets the player fight all the same. */
export class VipBossFightTipDialog extends VipBossFightTipDialogUI {
  private kind!: number;

  protected override addEvent(): void {
    leaveOnceWon(this, GameConst.MATCH_TYPE_VIP_BOSS);
    // The tasks lead to other screens: when the player comes back, the server is asked for his progress.
    onReturnTo(this, () => VipBossDataCenter.instance.m_vip_boss_info_tos(this.kind));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnClose, () => this.close());
    this.addOnClick(this, this.btnFight, () => VipBossDataCenter.instance.fight(this.kind));
  }

  override onOpen(kind: number): void {
    this.kind = kind;
    this.Refresh();
  }

  protected override Refresh(): void {
    if (VipBossDataCenter.instance.hasLeft(this.kind)) {
      this.close();
      return;
    }
    showTasks(this.kind, this);
    // The boss may have been weakened since the dialog opened.
    const isWeakened = VipBossDataCenter.instance.getInfo(this.kind)?.event_list.some(isMet);
    this.questionTxt.text = `首领${isWeakened ? '已' : '尚未'}被削弱，是否继续挑战？`;
  }
}
