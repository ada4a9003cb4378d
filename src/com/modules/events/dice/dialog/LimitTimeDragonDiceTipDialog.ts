import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LimitTimeDragonDiceTipDialogUI } from '#res/dice/LimitTimeDragonDiceTipDialogUI';
import { DiceDataCenter, DiceKind } from '../DiceDataCenter.ts';

/** Lets the player choose how far a dragon die leads him. */
export class LimitTimeDragonDiceTipDialog extends LimitTimeDragonDiceTipDialogUI {
  private pass!: number;
  private face!: number;
  /** The dragon dice that the player had when he was asked. */
  private owned!: number;

  override onOpen({ cur_pass }: { cur_pass: number }): void {
    this.pass = cur_pass;
    this.owned = dragonDice();
    this.choose(1);
  }

  private get faces() {
    return [this.imgDice1, this.imgDice2, this.imgDice3, this.imgDice4, this.imgDice5, this.imgDice6];
  }

  protected override addClick(): void {
    for (const [index, face] of this.faces.entries()) this.addOnClick(this, face, () => this.choose(index + 1));
    this.addOnClick(this, this.confirmBtn, () => {
      DiceDataCenter.instance.m_dice_walk_tos(this.pass, DiceKind.Dragon, this.face);
      this.dispatchEvent(ModuleCommand.CLOSE_DRAGON_DICE_TIP_DIALOG);
    });
  }

  private choose(face: number): void {
    this.face = face;
    const { x, y } = this.faces[face - 1];
    this.imgSelect.pos(x - 8, y - 8);
  }

  /**
   * Whether the question still holds. If a die is missing, it was thrown already, though the answer was lost with the
   * line: a second yes would cost the next one.
   */
  protected override get isCurrent(): boolean {
    return dragonDice() === this.owned;
  }
}

const dragonDice = () => DiceDataCenter.instance.countOf(DiceKind.Dragon);
