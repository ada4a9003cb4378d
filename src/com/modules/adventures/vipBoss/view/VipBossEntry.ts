import { ModuleCommand } from '#core/constants/ModuleCommand';
import { VipBossEntryUI } from '#res/vipBoss/VipBossEntryUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EVipBossType, VipBossDataCenter } from '../VipBossDataCenter.ts';

const { VIP_BOSS_TYPE_1 } = EVipBossType;

/** The way from the idle screen to the boss for VIP players, as long as he is offered. */
export class VipBossEntry extends VipBossEntryUI {
  protected override initUI(): void {
    // Whether he is offered also depends on the VIP level and on icons, which tell of no changes.
    this.timer.loop(1000, this, this.Refresh);
    this.drawAnew();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.button, () => {
      if (this.isBeaten) TipsUtil.showTips('今日已挑战成功,请明日再来');
      else this.dispatchEvent(ModuleCommand.OPEN_VIP_BOSS_DIALOG, VIP_BOSS_TYPE_1);
    });
  }

  private get isBeaten(): boolean {
    return VipBossDataCenter.instance.getInfo(VIP_BOSS_TYPE_1)?.is_pass ?? false;
  }

  protected override Refresh(): void {
    const { instance: bosses } = VipBossDataCenter;
    this.visible = bosses.checkHasConfig(VIP_BOSS_TYPE_1);
    this.doneImg.visible = this.isBeaten;
    this.daysTxt.text = `剩余${bosses.getInfo(VIP_BOSS_TYPE_1)?.remain_days ?? 0}天`;
  }
}
