import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { isAtHome, isFighting, isPlayerFree } from '#core/sight';
import { Tween } from '#engine/core/Tween';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { GuajiUpDialogUI } from '#res/guaJi/GuajiUpDialogUI';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';

const shownMs = 4000;
const fadeMs = 500;
const lookMs = 250;
/** Whoever hasn't won it yet earns as much. */
const firstPass = 1;

/** A banner over the idle screen: what a minute brings since the latest victory. It goes by itself, or with the screen. */
export class GuajiUpDialog extends GuajiUpDialogUI {
  private leftMs = shownMs;
  /** The victory that it tells of. */
  private won = 0;

  protected override initUI(): void {
    this.zOrder = LayerManager.STAGE_ZORDE_BOTTOM + 1;
    this.mouseEnabled = false;
  }

  /** With the pass that comes next. */
  override onOpen(next: number): void {
    if (!ConfigManager.cfg_main_battleCache.has(next)) {
      console.error(`cfg_main_battle has no pass ${next}`);
      this.close();
      return;
    }
    const { curPass: won } = GuaJiDataCenter.instance;
    this.won = won;
    const before = new Map(ratesAt(Math.max(firstPass, won - 1)).map(({ typeId, num }) => [typeId, num]));
    const risen = ratesAt(won).filter(({ typeId, num }) => num !== before.get(typeId));
    if (risen.length === 0) {
      this.close();
      return;
    }
    this.txtTitle.text = ConfigManager.cfg_main_battleCache.get(won)?.name ?? '';
    this.txtCurr.text = risen.map(({ name, typeId }) => `${name}  ${before.get(typeId) ?? 0}`).join('\n');
    this.txtNext.text = risen.map(({ num }) => `→  ${num}/m`).join('\n');
    this.timer.loop(lookMs, this, this.countDown);
  }

  /**
   * Words often follow a victory. They would cover it: it waits for their end, but not until after the next victory. On the
   * map of a war it would cover the teams. What has been seen of it before isn't shown again.
   */
  private countDown(): void {
    const isOld = this.won !== GuaJiDataCenter.instance.curPass;
    if (isOld || isFighting() || hooks.menu.openTab() !== MainIconConst.TAB_GUAJI) {
      this.close();
      return;
    }
    this.visible = isAtHome() && isPlayerFree() && !GuideMgr.ins.isGuideing;
    if (this.visible) this.leftMs -= lookMs;
    if (this.leftMs > 0) return;
    this.timer.clear(this, this.countDown);
    Tween.to(this, { alpha: 0.001 }, fadeMs, { onComplete: () => this.close() });
  }
}

function ratesAt(pass: number): GoodsVO[] {
  const row = ConfigManager.cfg_main_battleCache.get(pass);
  return row ? GoodsVO.parseRewards(row, 'guaji_reward_') : [];
}
