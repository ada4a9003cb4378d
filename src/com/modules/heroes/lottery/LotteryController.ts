/*
 * Connects the recruitment messages of the server with the stored state and the dialogs. Answers
 * are written to the data center first and announced by events afterwards, so listeners read the
 * new values. Draw results from both the ordinary and the thousand recruit are turned into one
 * result shape and reach the gain dialog through the same event. Where an answer doesn't carry the
 * whole new state, the controller asks for it again.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { PanelLink } from '#core/EventData';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { LotteryBetterRewardShowDialog } from './dialog/LotteryBetterRewardShowDialog.ts';
import { LotteryDialog } from './dialog/LotteryDialog.ts';
import { LotteryGainDialog } from './dialog/LotteryGainDialog.ts';
import { LotteryHeroLockDialog } from './dialog/LotteryHeroLockDialog.ts';
import { LotteryNormalRewardShowDialog } from './dialog/LotteryNormalRewardShowDialog.ts';
import { LotteryWishDialog } from './dialog/LotteryWishDialog.ts';
import { ThousandLotteryDialog } from './dialog/ThousandLotteryDialog.ts';
import { ThousandLotteryHeroInfoDialog } from './dialog/ThousandLotteryHeroInfoDialog.ts';
import { LotteryDataCenter } from './LotteryDataCenter.ts';
import { type DrawResult, LotteryGainVO } from './LotteryGainVO.ts';
import {
  drawsOf,
  type m_lottery_info_toc,
  type m_lottery_start_toc,
  type m_lottery_wish_info_toc,
  type m_option_lottery_info_toc,
  type m_option_lottery_start_toc,
  SlotWork,
} from './lotteryMessages.ts';

/** Keeps recruitment as the server tells it, and shows what draws bring. */
export class LotteryController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(LotteryDialog, ModuleCommand.OPEN_LOTTERY_DIALOG);
    this.addEventListener(ModuleCommand.OPEN_LOTTERY_BETTER_DIALOG, this, this.openCamps);
    this.addEventListener(ModuleCommand.OPEN_LOTTERY_GAIN_DIALOG, this, (result: DrawResult) =>
      this.showLatest(LotteryGainDialog, result),
    );
    this.addEventListener(ModuleCommand.CLOSE_LOTTERY_GAIN_DIALOG, this, () => this.closeDialog(LotteryGainDialog));
    this.addEventListener(ModuleCommand.OPEN_LOTTERY_WISH_DIALOG, this, this.openWishes);
    this.registerDialog(LotteryHeroLockDialog, ModuleCommand.OPEN_LOTTERY_HERO_LOCK_DIALOG);
    this.registerDialog(LotteryNormalRewardShowDialog, ModuleCommand.OPEN_LOTTERY_NORMAL_REWARD_SHOW_DIALOG);
    this.registerDialog(LotteryBetterRewardShowDialog, ModuleCommand.OPEN_LOTTERY_BETTER_REWARD_SHOW_DIALOG);
    this.registerDialog(ThousandLotteryDialog, ModuleCommand.OPEN_THOUSAND_LOTTERY_DIALOG);
    this.registerDialog(ThousandLotteryHeroInfoDialog, ModuleCommand.OPEN_THOUSAND_LOTTERY_HERO_INFO_DIALOG);
    // The second function gives the server times at which free draws become ready, because the
    // count can then change without any message.
    keepCounted(
      this,
      () => LotteryDataCenter.instance.checkAll(),
      () => LotteryDataCenter.instance.freeDrawTimes,
    );
    keepCounted(this, () => LotteryDataCenter.instance.checkThousandRedPoint());
    this.addEventListener(ModuleCommand.ASK_FOR_STATE, this, () => {
      LotteryDataCenter.instance.m_lottery_info_tos();
      LotteryDataCenter.instance.m_option_lottery_info_tos();
    });
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.LOTTERY_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.LOTTERY_START, this.onDrawn);
    // The answer itself isn't read; the opened boxes and the score come with the full info that is
    // requested here.
    this.addSocketListener(SocketCommand.LOTTERY_SCORE_FETCH, () => LotteryDataCenter.instance.m_lottery_info_tos());
    this.addSocketListener(SocketCommand.LOTTERY_WISH_INFO, this.onWishes);
    this.addSocketListener(SocketCommand.OPTION_LOTTERY_INFO, this.onThousandInfo);
    this.addSocketListener(SocketCommand.OPTION_LOTTERY_START, this.onThousandDrawn);
  }

  private onInfo(info: m_lottery_info_toc): void {
    const center = LotteryDataCenter.instance;
    center.lottery_score = info.lottery_score;
    center.fetched_scores = info.fetched_scores;
    // These are totals that replace the stored ones, kind by kind; kinds missing from the list
    // keep their old value.
    center.setLotteryTimesInfo(info.lottery_times);
    center.setFreeLotteryTimesInfo(info.free_lottery_times);
    for (const { lottery_type, hero_list } of info.wish_list) center.setWishHeroList(lottery_type, hero_list);
    this.dispatchEvent(ModuleCommand.UPDATE_LOTTERY_INFO);
  }

  private onDrawn({ lottery_type, times_type, gains }: m_lottery_start_toc): void {
    const times = drawsOf(times_type);
    // Counted at once, so that the pity and the wish limit are right before the reveal opens. With
    // 25 draws made, ten more give 35, and the info requested below overwrites that with the
    // server's total instead of adding to it. Before the first info there is no total, and nothing
    // is added.
    LotteryDataCenter.instance.addLotteryTimesByType(lottery_type, times);
    // The result carries the number of draws in times_type, not the code from the message. Of two
    // copies of a hero that the player lacks, the first counts as new and the second as already
    // owned.
    this.raiseResult({ lottery_type, gains: LotteryGainVO.listOf(gains), times_type: times });
    this.dispatchEvent(ModuleCommand.LOTTERY_START_TOC, lottery_type);
    // The score has grown, a free draw may be used up, or a wish come true.
    LotteryDataCenter.instance.m_lottery_info_tos();
  }

  private raiseResult(result: DrawResult): void {
    this.dispatchEvent(ModuleCommand.OPEN_LOTTERY_GAIN_DIALOG, result);
  }

  private openCamps(param?: PanelLink): void {
    // The page comes last, so it wins over a child_id in the link; without a link only the page is
    // passed.
    this.dispatchEvent(ModuleCommand.OPEN_LOTTERY_DIALOG, { ...param, child_id: LotteryDataCenter.VIEW_TYPE_NATION });
  }

  private openWishes(param: { lottery_type: number }): void {
    // While wishing is closed, this check also shows how many draws are missing: with a limit of
    // 30 and 12 made, it names 18.
    if (LotteryDataCenter.instance.isOpenWish(param.lottery_type, true)) new LotteryWishDialog().open(false, param);
  }

  private onWishes({ info: { lottery_type, hero_list } }: m_lottery_wish_info_toc): void {
    // Replaces the whole list of this kind; the lists of other kinds stay.
    LotteryDataCenter.instance.setWishHeroList(lottery_type, hero_list);
    this.dispatchEvent(ModuleCommand.UPDATE_LOTTERY_WISH_INFO, lottery_type);
  }

  // ---- the thousand recruit ----

  private onThousandInfo({ round, rest_num, list }: m_option_lottery_info_toc): void {
    const center = LotteryDataCenter.instance;
    center.thousand_lottery_round = round;
    center.thousand_lottery_rest_num = rest_num;
    center.thousand_lottery_list = list;
    this.dispatchEvent(ModuleCommand.UPDATE_THOUSAND_LOTTERY_INFO);
    // Whether the thousand recruit is open depends on the draws left and the slots stored above,
    // so the icons are announced as changed too.
    this.dispatchEvent(ModuleCommand.SET_ICON_LIST);
  }

  private onThousandDrawn({ op_type, gains }: m_option_lottery_start_toc): void {
    // The answer doesn't say what the slots hold now.
    LotteryDataCenter.instance.m_option_lottery_info_tos();
    // Keeping a result brings no reveal; the requested info alone updates the screens.
    if (op_type === SlotWork.Keep) return;
    const lottery_type = LotteryDataCenter.TYPE_THOUSAND_LOTTERY;
    // The number of draws is fixed at ten here, whatever the length of the gains.
    this.raiseResult({ lottery_type, gains: LotteryGainVO.listOf(gains), times_type: 10 });
    // Sent before the requested info can arrive, so listeners still find the old slots now and get
    // the new ones with the event from onThousandInfo.
    this.dispatchEvent(ModuleCommand.UPDATE_THOUSAND_LOTTERY_INFO);
  }
}
