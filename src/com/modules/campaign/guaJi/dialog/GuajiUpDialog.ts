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
/** Before any victory, the yield is that of the first pass. */
const firstPass = 1;

/** A banner after a victory: how the yield of a minute has grown. It closes by itself, or with the idle screen. */
export class GuajiUpDialog extends GuajiUpDialogUI {
  private leftMs = shownMs;
  /** The pass whose victory the banner announces. */
  private won = 0;

  protected override initUI(): void {
    this.zOrder = LayerManager.STAGE_ZORDE_BOTTOM + 1;
    this.mouseEnabled = false;
  }

  /** `next` is the pass that comes next. */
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
   * Counts the time for which the banner was visible, and closes it then. While a talk or the map of a war is in front, it
   * hides and waits. After another victory or on another tab it closes at once.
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
    // The ground goes last, as the same numbers stand below it: they would be read through each other.
    for (const text of [this.txtTitle, this.txtCurr, this.txtNext]) Tween.to(text, { alpha: 0 }, fadeMs / 2);
    Tween.to(this, { alpha: 0.001 }, fadeMs / 2, { delay: fadeMs / 2, onComplete: () => this.close() });
  }
}

function ratesAt(pass: number): GoodsVO[] {
  const row = ConfigManager.cfg_main_battleCache.get(pass);
  return row ? GoodsVO.parseRewards(row, 'guaji_reward_') : [];
}
