import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import type { p_kv } from '#core/net/sharedRecords';
import { isFightGoingOn, isInSuspense, isTalking } from '#core/sight';
import { engine } from '#engine/Engine';
import { isResultOpen } from '../dialogs/comingUp/results.ts';
import { tipsHooks } from '../tips/tipsHooks.ts';
import { FlyFontVo } from './FlyFontVo.ts';

interface AttributeValue {
  readonly code: number;
  readonly val: number;
}

/** How often to look whether the fight or the draw is over. */
const lookAgainMs = 1000;

let isAutoFlyPower = true;
let isAttrAutoFlyPower = true;

/** Tells the player what has grown: attributes first, then the role's power. */
export class FlyTexts {
  /** A change of the role's power shows by itself. Screens that show their own result switch it off. */
  static get isAutoFlyPower(): boolean {
    return isAutoFlyPower;
  }

  static set isAutoFlyPower(value: boolean) {
    isAutoFlyPower = value;
  }

  /** The power follows the attributes. Off while another pop-up comes in between. */
  static get isAttrAutoFlyPower(): boolean {
    return isAttrAutoFlyPower;
  }

  static set isAttrAutoFlyPower(value: boolean) {
    isAttrAutoFlyPower = value;
  }

  static showFlyAttr(data: FlyFontVo, delay = 300): void {
    isAutoFlyPower = false;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_FLY_ATTRIBUTE_CHANGE_DIALOG, { data, delay });
  }

  /** Shows by how much each attribute has grown. */
  static showFlyAttr2(
    type: number,
    newAttr: readonly AttributeValue[],
    oldAttr: readonly AttributeValue[],
    multiple: readonly p_kv[] = [],
    origin = '',
    delay?: number,
  ): void {
    const before = new Map(oldAttr.map(({ code, val }) => [code, val]));
    const data = new FlyFontVo();
    data.type = type;
    data.multiple = multiple;
    data.origin = origin;
    for (const { code, val } of newAttr) data.setAttrVO(code, val - (before.get(code) ?? 0));
    FlyTexts.showFlyAttr(data, delay);
  }

  /**
   * Shows the change of the role's power, by default since it was last shown, and lets later ones show again. `y` is the
   * height on the stage, if it has to stand at a certain one.
   */
  static showFlyPower(oldPower = 0, newPower = 0, y?: number): void {
    isAutoFlyPower = isAttrAutoFlyPower = true;
    const before = oldPower || tipsHooks.power._oldPower;
    const now = newPower || tipsHooks.power.current;
    if (before === 0 || before === now) return;
    // Not over a fight, its result, a draw or a talk: look again later, as the power may have changed further by then.
    if (LayerManager.currentMap || isResultOpen() || isInSuspense() || isTalking()) {
      FlyTexts.forgetStale();
      if (now > before) engine.timer.once(lookAgainMs, FlyTexts, FlyTexts.showFlyPower);
      return;
    }
    if (now > before) tipsHooks.tellGains();
    // The power follows the attributes that have raised it.
    if (!FlyTexts.isAutoFlyPower) return;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_FLY_FIGHTING_CHANGE_DIALOG, { old: before, new: now, y });
  }

  /**
   * Forgets a change of power that the line-up before a fight has brought: shown after the fight, it would seem to come
   * from that. What a fight brings itself comes with its end, and is never a loss.
   */
  static forgetStale(): void {
    const { power } = tipsHooks;
    if (isFightGoingOn() || power.current < power._oldPower) power._oldPower = power.current;
  }
}
