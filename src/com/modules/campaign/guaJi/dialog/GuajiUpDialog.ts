import { ConfigManager } from '#core/config/ConfigManager';
import { LayerManager } from '#core/LayerManager';
import { Tween } from '#engine/core/Tween';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GuajiUpDialogUI } from '#res/guaJi/GuajiUpDialogUI';

const [shownMs, fadeMs] = [4000, 500];

/** A banner over the idle screen: what a minute brings from the new pass on. It goes by itself. */
export class GuajiUpDialog extends GuajiUpDialogUI {
  protected override initUI(): void {
    this.zOrder = LayerManager.STAGE_ZORDE_BOTTOM + 1;
    this.mouseEnabled = false;
  }

  override onOpen(pass: number): void {
    const row = ConfigManager.cfg_main_battleCache.get(pass);
    if (!row) {
      console.error(`cfg_main_battle has no pass ${pass}`);
      this.close();
      return;
    }
    const before = ratesAt(pass - 1);
    const rates = ratesAt(pass);
    this.txtTitle.text = row.name;
    this.txtCurr.text = rates.map(({ name }, index) => `${name}  ${before[index]?.num ?? 0}`).join('\n');
    this.txtNext.text = rates.map(({ num }) => `→  ${num}/m`).join('\n');
    Tween.to(this, { alpha: 0.001 }, fadeMs, { delay: shownMs, onComplete: () => this.close() });
  }
}

function ratesAt(pass: number): GoodsVO[] {
  const row = ConfigManager.cfg_main_battleCache.get(pass);
  return row ? GoodsVO.parseRewards(row, 'guaji_reward_') : [];
}
