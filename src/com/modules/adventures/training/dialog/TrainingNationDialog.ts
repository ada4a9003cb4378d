/*
 * Shows the four nations before an animated landscape. Opening draws the cards at once if the
 * training info is held and otherwise requests it. Each card gets its nation from its position in
 * one list, which the handler for a changed screen size uses too. Leaving the dialog asks for a
 * tab of the main screen.
 */
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { TrainingNationDialogUI } from '#res/training/TrainingNationDialogUI';
import { keepOnPage } from '#ui/controls/keepOnPage';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';
import { addTrainingButtons } from '../trainingButtons.ts';

/** How far the clouds drift to one side before they come back. */
const drift = { length: 960, ms: 20_000 };

/** The four nations. Each day one of them is open. */
export class TrainingNationDialog extends TrainingNationDialogUI {
  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('training', 'bg_16.jpg');
  }

  protected override initUI(): void {
    addTrainingButtons(this);
    keepOnPage(this.land);
    // Water, smoke, snow and clouds of the land behind the nations.
    this.ShowEffect('training_shui1', this.scenery, true, 20, 790).scale(0.6);
    this.ShowEffect('training_shui2', this.scenery, true, 660, 600);
    this.ShowEffect('training_yan', this.scenery, true, 260, 880).scale(0.9, 0.7);
    this.ShowEffect('training_xue', this.scenery, true, 360, 560);
    this.ShowEffect('training_yun1', this.cloud1, true).scale(0.7);
    this.ShowEffect('training_yun2', this.cloud2, true).scale(0.7);
    // The second cloud gets the negative length, so the two drift in opposite directions within
    // the same time.
    TweenUtil.onLeftRight(this.cloud1, drift.length, drift.ms);
    TweenUtil.onLeftRight(this.cloud2, -drift.length, drift.ms);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, () => {
      for (const card of this.cards) card.bobAnew();
    });
  }

  override onOpen(): void {
    // Without the info nothing is drawn here; the request is sent, and the cards have to wait for
    // a later refresh.
    if (TrainingDataCenter.instance.info) this.Refresh();
    else TrainingDataCenter.instance.m_training_info_tos();
  }

  /**
   * The order matters: the position of a card decides which nation it shows.
   */
  private get cards() {
    return [this.nation1, this.nation2, this.nation3, this.nation4];
  }

  protected override Refresh(): void {
    // Nations are numbered from 1, so index 0 becomes nation 1 and index 3 nation 4.
    for (const [index, card] of this.cards.entries()) card.setNation(index + 1);
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_LILIAN);
  }
}
