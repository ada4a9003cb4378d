import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { MainBattleVipViewUI } from '#res/guaJi/MainBattleVipViewUI';

/** Tells at which level the player is given his next VIP level. Hidden where the shop is. */
export class MainBattleVipView extends MainBattleVipViewUI {
  protected override initUI(): void {
    const light = this.ShowEffect('hongbao_d', this, true, 80, 50).scale(0.4);
    // The light lies behind the plate, too, as the text would be hard to read over it.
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
