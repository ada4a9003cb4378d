import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { MainBattleVipViewUI } from '#res/guaJi/MainBattleVipViewUI';

/** Promises the next VIP level to those who reach a level, where VIP levels are spoken of at all. */
export class MainBattleVipView extends MainBattleVipViewUI {
  protected override initUI(): void {
    const light = this.ShowEffect('hongbao_d', this, true, 80, 50).scale(0.4);
    // Behind the plate, too: on it, words are hard to read in the light.
    this.setChildIndex(light, 0);
    this.drawAnew();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE, this, this.drawAnew);
  }

  protected override Refresh(): void {
    const next = ConfigManager.cfg_pay_vipCache.get(roleState.vipLevel + 1);
    this.visible = GlobalConfig.showRecharge && next !== undefined && next.role_level > 0;
    if (next) this.vipshow.text = `人物达到${next.role_level}级赠送vip${next.level}`;
  }
}
