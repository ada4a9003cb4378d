import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import { LimitTimeDiceTipDialogUI } from '#res/dice/LimitTimeDiceTipDialogUI';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { DiceKind } from '../DiceDataCenter.ts';
import type { Throw } from '../diceEvents.ts';

const fallMs = 700;
const readMs = 2000;
const closeMs = 300;

/** A die rolls and falls. When its face has been seen, the player walks. */
export class LimitTimeDiceTipDialog extends LimitTimeDiceTipDialogUI {
  private face = 0;

  protected override initData(): void {
    this.resName = 'res/atlas/activity.atlas';
    // Covers the tabs: a tap that closes the dialog must not open one of them.
    this.isTopDialog = true;
  }

  override onOpen({ type, index }: Throw): void {
    this.face = index;
    const kind = type === DiceKind.Normal ? 'nomal' : 'gold';
    this.imgDice.skin = `activity/dice_${kind}_${index}.png`;
    this.imgDice.visible = false;
    this.ShowEffectCenter(type === DiceKind.Normal ? 'dice_normal' : 'dice_gold', this.showeff);
    GameSoundManager.instance.musicIdPlay(MusicUtil.TREASURE_SHOP_RESET);
    this.timer.once(fallMs, this, this.showFace);
    this.timer.once(fallMs + readMs, this, this.end);
    this.on(EventType.CLICK, this, this.end);
  }

  private showFace(): void {
    this.showeff.visible = false;
    this.imgDice.visible = true;
  }

  /** Shows the face, after the roll or at a tap of an impatient player, and closes. */
  private end(): void {
    this.showFace();
    this.timer.once(closeMs, this, this.close);
  }

  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.CLOSE_DICE_TIP_DIALOG, this.face);
  }
}
