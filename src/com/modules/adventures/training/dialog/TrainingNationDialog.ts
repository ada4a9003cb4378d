import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TweenUtil } from '#core/util/TweenUtil';
import { Dialog } from '#engine/ui/Dialog';
import { TrainingNationDialogUI } from '#res/training/TrainingNationDialogUI';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';
import { addTrainingButtons } from '../trainingButtons.ts';

/** Clouds go from one side to the other and back. */
const drift = { length: 960, ms: 20_000 };

/** The four nations, each of which is open on a day of its own. */
export class TrainingNationDialog extends TrainingNationDialogUI {
  static override readonly redrawsOn = [ModuleCommand.TRAINING_INFO];

  protected override initData(): void {
    this.panelBgURL = 'res/ui/training/bg_16.jpg';
  }

  protected override initUI(): void {
    addTrainingButtons(this);
    this.ShowEffect('training_yun1', this.cloud1, true).scale(0.7);
    this.ShowEffect('training_yun2', this.cloud2, true).scale(0.7);
    TweenUtil.onLeftRight(this.cloud1, drift.length, drift.ms);
    TweenUtil.onLeftRight(this.cloud2, -drift.length, drift.ms);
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
