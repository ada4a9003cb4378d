/*
 * Connects server messages, the shared state in `CityActDataCenter` and the dialogs. Each message
 * about the city's state is written to the data center first and announced by an event afterwards,
 * so listeners that read the data center find the new values. The market's state arrives through
 * the activity shop instead, and is taken over when its event names this activity.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import type { p_item } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { askWhileRunning } from '../timeActivity/askWhileRunning.ts';
import { CityActDataCenter } from './CityActDataCenter.ts';
import type { m_city_activity_game_update_toc } from './cityActMessages.ts';

/**
 * The dialogs are named here but imported through a function, so this module has no static import
 * of them.
 */
const { CityActDialog, CityActAnswerDialog, CityActRewardDialog } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the celebration of the city as the server tells it, and opens its dialogs. */
export class CityActController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(CityActDialog, command.OPEN_CITY_ACT_DIALOG);
    this.registerDialog(CityActAnswerDialog, command.OPEN_CITY_ACT_ANSWER_DIALOG);
    this.registerDialog(CityActRewardDialog, command.OPEN_CITY_ACT_REWARD_DIALOG);
    askWhileRunning(this, ActBigType.CITY_ACT_MARK);
    // The event carries the activity's type; those of other types are left alone.
    this.addEventListener(command.UPDATE_ACTIVITY_SHOP_INFO, this, (bigType: number) => {
      if (bigType === ActBigType.CITY_ACT_MARK) CityActDataCenter.instance.followMarket();
    });
    keepCounted(this, () => CityActDataCenter.instance.refreshRed());
  }

  protected override initNetListeners(): void {
    const command = ModuleCommand;
    this.addSocketListener(SocketCommand.CITY_ACTIVITY_LOOK, (look) => {
      CityActDataCenter.instance.look = look;
      this.dispatchEvent(command.CITY_ACT_INFO_UPDATE);
    });
    this.addSocketListener(SocketCommand.CITY_ACTIVITY_GAME, (info) => {
      CityActDataCenter.instance.data.SetInfo(info);
      this.dispatchEvent(command.CITY_ACT_GAME_INFO);
    });
    this.addSocketListener(SocketCommand.CITY_ACTIVITY_GAME_UPDATE, this.onAnswered);
    this.addSocketListener(SocketCommand.CITY_ACTIVITY_GAME_ACTIVE, ({ score, cur_score, secure_score }) => {
      // Replaces just these three numbers; steps, streets and logs stay as they were.
      Object.assign(CityActDataCenter.instance.data, { score, cur_score, secure_score });
      this.dispatchEvent(command.CITY_ACT_GAME_SCORE_UPDATE);
    });
    this.addSocketListener(SocketCommand.CITY_ACTIVITY_FAMILY_CAST, ({ rewards }) => {
      showRewards(rewards);
      this.dispatchEvent(command.TRAINING_INFO);
    });
  }

  /**
   * The order matters: the state is merged first, then the answer's own result opens, then the
   * rewards for public order, if there are any. The event comes last and passes the whole message
   * on.
   */
  private onAnswered(news: m_city_activity_game_update_toc): void {
    CityActDataCenter.instance.data.updateInfo(news);
    this.dispatchEvent(ModuleCommand.OPEN_CITY_ACT_REWARD_DIALOG, news.logs);
    showRewards(news.secure_rewards);
    this.dispatchEvent(ModuleCommand.CITY_ACT_GAME_UPDATE, news);
  }
}

function showRewards(rewards: p_item[]): void {
  // An empty list opens nothing, so callers needn't check whether there was a reward.
  if (rewards.length > 0) TipsUtil.showRewardEffDialog(GoodsVO.GetPItemToVos(rewards));
}
