import { hooks } from '#core/hooks';
import { EventType } from '#engine/core/EventType';
import type { Box } from '#engine/ui/Box';
import type { CheckBox } from '#engine/ui/CheckBox';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { LineUpDataCenter } from './LineUpDataCenter.ts';

/** The screen of a `SkipChoice`. */
interface SkipScreen extends BaseDialog {
  readonly checkSkipFight: CheckBox;
  /** Says what the check box brings. */
  readonly boxSkipTips: Box;
}

/** The check box by which the player chooses whether to watch the fight for which he lines up. */
export class SkipChoice {
  private readonly screen: SkipScreen;
  private lineUpType = 0;

  constructor(screen: SkipScreen) {
    this.screen = screen;
    screen.checkSkipFight.on(EventType.CHANGE, this, this.onChange);
  }

  get isOffered(): boolean {
    return this.screen.checkSkipFight.visible;
  }

  /** Offers the choice where the mode has it, unless this very fight has to be watched. */
  offer(lineUpType: number, isInMode: boolean): void {
    const { checkSkipFight } = this.screen;
    this.lineUpType = lineUpType;
    checkSkipFight.visible = isInMode && hooks.progress.checkPlotSkip(lineUpType);
    checkSkipFight.selected = LineUpDataCenter.checkIsSkipFight(lineUpType);
    this.showHint();
  }

  private onChange(): void {
    LineUpDataCenter.setFightSkip(this.lineUpType, this.screen.checkSkipFight.selected);
    this.showHint();
  }

  private showHint(): void {
    const { screen } = this;
    const { checkSkipFight, boxSkipTips } = screen;
    boxSkipTips.visible = this.isOffered && !checkSkipFight.selected;
    const light = screen.SetLight('tongyongtishi', checkSkipFight, boxSkipTips.visible);
    // The light goes around the check box, not over its words.
    if (light) light.scale(0.75).x = checkSkipFight.height / 2;
  }

  /** Tells the server what was chosen: once, however often that was changed. */
  settle(): void {
    if (this.isOffered) LineUpDataCenter.asyncFightSkip(this.lineUpType, this.screen.checkSkipFight.selected);
  }
}
