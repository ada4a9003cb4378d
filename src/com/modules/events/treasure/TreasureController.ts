/*
 * Takes the server's messages about the hunt, stores them in TreasureDataCenter, and then tells
 * the views by events. Storing comes first, because listeners read the store when the event
 * reaches them. A draw is special: its answer travels with the event to an open dialog, which
 * shows the gains in its own time, and without that dialog the gains are told at once.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { isActivityOpen } from '#modules/start/mission/isActivityOpen';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tellGains } from './showGains.ts';
import { TreasureDataCenter } from './TreasureDataCenter.ts';
import type {
  m_hunt_gift_toc,
  m_hunt_info_toc,
  m_hunt_logs_toc,
  m_hunt_refresh_toc,
  m_hunt_run_toc,
} from './treasureMessages.ts';

/**
 * The import runs as a function, so the dialogs' code can load apart from this controller.
 */
const { TreasureDialog, TreasureDescDialog } = lateDialogs(() => import('./dialogs.ts'));

/** The `lucky_score` that leaves the score as it is, as after a refresh. */
const keptScore = -1;

/** Keeps the treasure hunt as the server tells it, and opens it on its days. */
export class TreasureController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_TREASURE_DIALOG, this, (param: unknown) => {
      // Checked on each opening, since links to the hunt may be followed on days when it isn't on.
      if (isActivityOpen(ActBigType.TREASURE)) this.openDialog(TreasureDialog, param);
    });
    this.registerDialog(TreasureDescDialog, ModuleCommand.TREASURE_DESC_DIALOG);
    keepCounted(this, () => TreasureDataCenter.instance.isRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HUNT_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.HUNT_RUN, this.onDrawn);
    this.addSocketListener(SocketCommand.HUNT_REFRESH, this.onRefreshed);
    this.addSocketListener(SocketCommand.HUNT_LOGS, this.onLogs);
    this.addSocketListener(SocketCommand.HUNT_GIFT, this.onGift);
  }

  private onInfo({ list }: m_hunt_info_toc): void {
    // Replaces the list as a whole, whereas the handlers below change the entry of one kind and do
    // nothing for a kind that isn't in it.
    TreasureDataCenter.instance.treasure_list = list;
    this.dispatchEvent(ModuleCommand.TREASURE_INFO);
  }

  private onDrawn(answer: m_hunt_run_toc): void {
    // The new score is in the store from here on, though the light in the dialog may still be
    // running; the dialog itself holds it back until then.
    TreasureDataCenter.instance.updateHuntInfo(answer.big_type, answer.items, answer.lucky_score);
    if (this.openedDialog(TreasureDialog)) this.dispatchEvent(ModuleCommand.TREASURE_HUNT_RUN, answer);
    else tellGains(answer);
  }

  private onRefreshed({ big_type, items, next_free_time, cost_gold }: m_hunt_refresh_toc): void {
    // A free time or price of 0 leaves the stored one standing, just as keptScore does for the
    // score.
    TreasureDataCenter.instance.updateHuntInfo(big_type, items, keptScore, next_free_time, cost_gold);
    TipsUtil.showTips('刷新成功');
    this.dispatchEvent(ModuleCommand.TREASURE_INFO);
  }

  private onLogs(answer: m_hunt_logs_toc): void {
    TreasureDataCenter.instance.setLog(answer);
    this.dispatchEvent(ModuleCommand.TREASURE_LOG);
  }

  private onGift({ big_type, fetched_gift_scores, lucky_score }: m_hunt_gift_toc): void {
    // Claimed gifts and score are set together, as the red point of a tier depends on both.
    TreasureDataCenter.instance.updateScores(big_type, fetched_gift_scores, lucky_score);
    this.dispatchEvent(ModuleCommand.TREASURE_UPDATE_GIFT_SCORES);
  }
}
