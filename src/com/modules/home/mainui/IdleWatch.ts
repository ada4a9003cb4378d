import { hooks } from '#core/hooks';
import { roleState } from '#core/roleState';
import { isAtHome } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';

const checkMs = 2000;

/** Whether something else leads the player, or keeps him. */
const isBusy = () =>
  GuideConst.isOpenWarCity || GuideMgr.ins.isGuideing || hooks.fights.isInFight || GuideConst.isTaskEffect;

/** Offers a guide to players who have done nothing on the main screen for a while. */
export class IdleWatch {
  /** The server's time at the player's last touch. */
  private lastTouch = 0;

  start(): void {
    // Icons keep presses to themselves, so that their taps are heard instead.
    for (const touch of [EventType.MOUSE_DOWN, EventType.TAP]) engine.stage.on(touch, this, this.onTouch);
    engine.stage.on(EventType.MOUSE_MOVE, this, this.restart);
    engine.timer.loop(checkMs, this, this.check);
  }

  restart(): void {
    this.lastTouch = roleState.serverTimeSeconds;
  }

  private onTouch(): void {
    if (GuideConst.timingId && GuideMgr.ins.getCurCfg()?.guide_id === GuideConst.timingId)
      GuideMgr.ins.clearGranchGuide();
    this.restart();
  }

  private check(): void {
    if (GuideConst.timingId === 0) this.stop();
    else if (isBusy() || !isAtHome() || this.offerGuide()) this.restart();
  }

  /** Begins the guide if the player has waited for long enough; false if it hasn't begun. */
  private offerGuide(): boolean {
    const isWaitingLong = roleState.serverTimeSeconds - this.lastTouch >= GuideConst.cd;
    return isWaitingLong && roleState.myLevel > 1 && GuideMgr.ins.setGranchGuideId(GuideConst.timingId);
  }

  /** Stops watching, as the role has outgrown the guide. */
  private stop(): void {
    engine.stage.offAllCaller(this);
    engine.timer.clearAll(this);
  }
}
