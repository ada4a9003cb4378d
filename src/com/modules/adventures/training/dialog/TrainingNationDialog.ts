import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Dialog } from '#engine/ui/Dialog';
import { TrainingNationDialogUI } from '#res/training/TrainingNationDialogUI';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';
import { addTrainingButtons } from '../trainingButtons.ts';

/** The four nations, each of which is open on a day of its own. */
export class TrainingNationDialog extends TrainingNationDialogUI {
  static override readonly redrawsOn = [ModuleCommand.TRAINING_INFO];

  protected override initData(): void {
    this.panelBgURL = 'res/ui/training/bg_16.jpg';
  }

  protected override initUI(): void {
    addTrainingButtons(this);
  }

  override onOpen(): void {
    if (TrainingDataCenter.instance.info) this.Refresh();
    else TrainingDataCenter.instance.m_training_info_tos();
  }

  protected override Refresh(): void {
    const cards = [this.nation1, this.nation2, this.nation3, this.nation4];
    for (const [index, card] of cards.entries()) card.setNation(index + 1);
  }

  protected override onClosed(type?: string): void {
    if (type === Dialog.CLOSE) this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_LILIAN);
  }
}
