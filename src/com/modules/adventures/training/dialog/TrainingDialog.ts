/*
 * Shows the group of passes that contains the current one of the open nation, with a button for
 * the next great rewards. If the training info is already held, opening draws it at once,
 * otherwise the info is requested first. The nation and its progress are read again from the
 * training data centre at each refresh.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { LineUpDataCenter } from '#modules/heroes/lineUp/LineUpDataCenter';
import { TrainingDialogUI } from '#res/training/TrainingDialogUI';
import { groupSize, TrainingDataCenter } from '../TrainingDataCenter.ts';
import { addTrainingButtons } from '../trainingButtons.ts';

const training = () => TrainingDataCenter.instance;

/** The passes of today's nation, five at a time. */
export class TrainingDialog extends TrainingDialogUI {
  protected override initData(): void {
    // Until a nation is known the value is falsy, and the picture of nation 1 stands in.
    this.panelBgURL = UrlConfig.getResUIUrl('training', `type_bg_${training().nowNation || 1}.jpg`);
  }

  protected override initUI(): void {
    addTrainingButtons(this);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.boxbtn, () => {
      this.dispatchEvent(ModuleCommand.OPEN_TRAINING_REWARD_TIPS_DIALOG, [training().nextGreatRewards]);
    });
  }

  override onOpen(): void {
    LineUpDataCenter.instance.m_complete_lineup_get_tos(GameConst.MATCH_TYPE_TRAINING);
    if (training().info) this.Refresh();
    else training().m_training_info_tos();
  }

  protected override Refresh(): void {
    const { nowNation, nextGreatRewards } = training();
    this.boxbtn.visible = nextGreatRewards.length > 0;
    // Passes count from 1, so 1 is subtracted before rounding down. With groups of five, pass 5
    // gives 0 and shows 1 to 5, while pass 6 gives 5 and shows 6 to 10.
    const group = Math.floor((training().getNationpass(nowNation) - 1) / groupSize) * groupSize;
    const places = [this.show_1, this.show_2, this.show_3, this.show_4, this.show_5];
    for (const [index, place] of places.entries()) {
      place.setData(TrainingDataCenter.passOf(nowNation, group + index + 1));
    }
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_TRAINING_NATION_DIALOG);
  }
}
