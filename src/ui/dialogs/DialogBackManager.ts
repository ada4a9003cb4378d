import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { screenInFront } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';

/** A dialog as the back bar sees it. */
interface Panel extends Dialog {
  closeBtn?: Sprite;
  /** The title bar of full screens. */
  topIns?: { closeBtn?: Sprite };
  playCloseMusic(): void;
}

/** The dialogs that show the back bar, each with the help page of the bar's help button; 0 shows none. */
const backBarDialogs: Readonly<Record<string, number>> = {
  MazeDialog: 48,
  GrowDailyMissionDialog: 37,
  TrialDialog: 49,
  TrainingNationDialog: 90,
  WorldBossDialog: 69,
  CrossTeamDialog: 79,
  WarDialog: 0,
  ChaosChapterDialog: 81,
  ArenaLogDialog: 0,
  FamilyTrialWarTeamShowDialog: 0,
  CityActDialog: 0,
  SpringShopDialog: 0,
  KingWarRankDialog: 176,
  KingWarJiFenRankDialog: 0,
  TravelDialog: 36,
  ExamActDialog: 166,
  HuntActivityDialog: 84,
  WorldScenePkLogDialog: 0,
  WorldSceneFightLogDialog: 0,
};

const panelOrders: readonly number[] = [LayerManager.STAGE_ZORDE_COMMON, LayerManager.DIALOG_ZORDE_99991];

function closeButtonOf(panel: Dialog): Sprite | null {
  const { closeBtn, topIns } = panel as Panel;
  return closeBtn ?? topIns?.closeBtn ?? panel.getChildByName(Dialog.CLOSE);
}

const isArrow = (button: Sprite | null): button is Button =>
  button instanceof Button && button.skin.includes('btn_back');

/**
 * Keeps the stack of open panels. While one of certain dialogs is among them, the main screen's bottom bar turns into
 * a back bar, which closes them one by one in the place of their own back buttons.
 */
export class DialogBackManager {
  static readonly instance = new DialogBackManager();

  /** In the order of their opening. */
  private _nowShowPanel: Panel[] = [];
  private _nowShow = false;
  /** The back buttons that the bar replaces. */
  private hiddenButtons = new Set<Sprite>();

  /**
   * To be called for each dialog that opens. Those that only float by and take no taps, such as fly texts, don't count:
   * the back button would close them instead of a panel.
   */
  addPanel(panel: Panel): void {
    if (!panelOrders.includes(panel.zOrder) || !panel.mouseEnabled) return;
    this._nowShowPanel.push(panel);
    if (this.panelCheckPanel(panel)) {
      this._nowShow = true;
      this.showBar(true, this.getPanelHelpId(panel));
    }
    if (this._nowShow) this.hideBackButton(panel);
  }

  panelCheckPanel(panel: Dialog | null): boolean {
    return panel !== null && Object.hasOwn(backBarDialogs, panel.name);
  }

  getPanelHelpId(panel: Dialog | null): number {
    return (GlobalConfig.showRecharge && panel && backBarDialogs[panel.name]) || 0;
  }

  /** The bar's back button closes the newest panel, whether or not it is one that asked for the bar. */
  removeOnePanel(): void {
    this.checkClosePanel();
    if (this._nowShowPanel.at(-1)?.visible === false) {
      // The page of a tab hides them all. It goes first, or they would end unseen.
      screenInFront()?.close(Dialog.CLOSE);
      return;
    }
    const panel = this._nowShowPanel.at(-1);
    panel?.playCloseMusic();
    panel?.close(Dialog.CLOSE);
    // One that asks first is still there.
    if (!panel?.parent) this._nowShowPanel = this._nowShowPanel.filter((one) => one !== panel);
    this.checkPanel();
  }

  /** A dialog has ended: the bar stays as long as one that asks for it is open. */
  checkPanel(): void {
    this.checkClosePanel();
    const first = this._nowShowPanel.find((panel) => this.panelCheckPanel(panel)) ?? null;
    this._nowShow = first !== null;
    if (!first) this.showBackButtons();
    this.showBar(this._nowShow, this.getPanelHelpId(first));
  }

  checkClosePanel(): void {
    this._nowShowPanel = this._nowShowPanel.filter((panel) => !panel.destroyed);
  }

  /** Whether the bar's arrow stands in for the panel's own. */
  isWayBackOf(panel: Dialog): boolean {
    return isArrow(closeButtonOf(panel));
  }

  setShowBottomBack(isShow: boolean): void {
    this.showBar(isShow, 0);
  }

  private showBar(isShow: boolean, helpId: number): void {
    DispatchManager.dispatchEvent(ModuleCommand.SHOW_BOTTOM_BACK, [isShow, helpId]);
  }

  /** The crosses of pop-ups stay. */
  private hideBackButton(panel: Panel): void {
    const button = closeButtonOf(panel);
    if (!isArrow(button) || !button.visible) return;
    button.visible = false;
    this.hiddenButtons.add(button);
  }

  /** Without the bar the panels that are still open need their own way out again. */
  private showBackButtons(): void {
    for (const button of this.hiddenButtons) if (!button.destroyed) button.visible = true;
    this.hiddenButtons.clear();
  }
}
