/*
 * Links the server's messages about the hero activity with its data and dialogs. State that
 * arrives is first stored in HeroActDataCenter, and only then does an event go out, so whoever
 * hears it reads the new values. The draw and the bosses send that event from their own setters,
 * while cards and line-up get theirs here. Gains from a fetch aren't stored but shown at once. The
 * last fight's result is kept, so that it can be shown again.
 */
import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { lateDialogs } from '#core/lateDialogs';
import { roleState } from '#core/roleState';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import { LotteryGainVO } from '#modules/heroes/lottery/LotteryGainVO';
import { SocketCommand } from '#modules/SocketCommand';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { IconSwitch, MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { askWhenOpen } from '#ui/dialogs/askWhenOpen';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroActDataCenter } from './HeroActDataCenter.ts';
import type {
  m_hero_act_box_toc,
  m_hero_act_fetch_toc,
  m_hero_act_fight_result_toc,
  m_hero_act_lottery_toc,
} from './heroActMessages.ts';

/**
 * The dialogs' module is imported inside a function, so loading the controller doesn't by itself
 * load it, as a static import would.
 */
const {
  HeroActDialog,
  HeroActTipsAdDialog,
  HeroActPassListDialog,
  HeroActPassDialog,
  HeroActLineUpDialog,
  HeroActLotteryDialog,
  HeroActLotterySelectDialog,
  HeroActHeroSoulSettingDialog,
  HeroActHeroSoulSelectDialog,
  HeroActFightSuccDialog,
  HeroActBoxDialog,
  HeroActShopDialog,
  HeroActLotteryRankRewardDialog,
  HeroActPassRewardDialog,
} = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the hero activity as the server tells it, and opens its dialogs. */
export class HeroActController extends BaseController {
  protected override initModuleListeners(): void {
    const event = ModuleCommand;
    this.registerDialog(HeroActDialog, event.OPEN_HERO_ACT_DIALOG);
    this.registerDialog(HeroActTipsAdDialog, event.OPEN_HERO_ACT_TIPS_AD_DIALOG);
    this.registerDialog(HeroActPassListDialog, event.OPEN_HERO_ACT_PASS_LIST_DIALOG);
    this.registerDialog(HeroActPassDialog, event.OPEN_HERO_ACT_PASS_DIALOG);
    this.registerDialog(HeroActLineUpDialog, event.OPEN_HERO_ACT_LINE_UP_DIALOG);
    this.registerDialog(HeroActLotteryDialog, event.OPEN_HERO_ACT_LOTTERY_DIALOG);
    this.registerDialog(HeroActLotterySelectDialog, event.OPEN_HERO_ACT_LOTTERY_SELECT_GOODS_DIALOG);
    this.registerDialog(HeroActHeroSoulSettingDialog, event.OPEN_HERO_ACT_HERO_SOUL_SETTING_DIALOG);
    this.registerDialog(HeroActHeroSoulSelectDialog, event.OPEN_HERO_ACT_HERO_SOUL_SELECT_DIALOG);
    this.registerDialog(HeroActFightSuccDialog, event.OPEN_HERO_ACT_FIGHT_SUCC_DIALOG);
    this.registerDialog(HeroActBoxDialog, event.OPEN_HERO_ACT_BOX_DIALOG);
    this.registerDialog(HeroActShopDialog, event.OPEN_HERO_ACT_SHOP_DIALOG);
    this.registerDialog(HeroActLotteryRankRewardDialog, event.OPEN_HERO_ACT_LOTTERY_RANK_REWARD_DIALOG);
    this.registerDialog(HeroActPassRewardDialog, event.OPEN_HERO_ACT_PASS_REWARD_DIALOG);
    // Each part is asked for by itself. The answers arrive as separate messages, for the draw, the
    // bosses and the cards, and none of their listeners relies on another having run.
    askWhenOpen(this, PanelEventConstants.HERO_ACT, () => {
      const { HERO_ACT_LOTTERY, HERO_ACT_PASS, HERO_ACT_BOX } = ActSubType;
      for (const part of [HERO_ACT_LOTTERY, HERO_ACT_PASS, HERO_ACT_BOX]) HeroActDataCenter.instance.askFor(part);
    });
    this.addEventListener(event.CHECK_HERO_ACT_TIPS_AD, this, this.announce);
    this.addEventListener(event.FIGHT_HERO_ACT_PASS_FINISH, this, this.showResultAgain);
    // Draw and bosses may end on different days.
    keepCounted(
      this,
      () => HeroActDataCenter.instance.checkRedPoints(),
      () => [HeroActDataCenter.instance.lotteryVO.end_time, HeroActDataCenter.instance.passIconEndTime],
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_ACT_FETCH, this.onFetched);
    this.addSocketListener(SocketCommand.HERO_ACT_LOTTERY, this.onDraw);
    this.addSocketListener(SocketCommand.HERO_ACT_BOX, this.onCards);
    // No event is sent here, because setHeroActPassInfo sends UPDATE_HERO_ACT_PASS_INFO itself,
    // after line-up and end time are set.
    this.addSocketListener(SocketCommand.HERO_ACT_PASS, (info) => {
      HeroActDataCenter.instance.heroActPassVO.setHeroActPassInfo(info);
      MenuDataCenter.instance.updateIconState(PanelEventConstants.HERO_ACT_PASS, IconSwitch.Open);
    });
    // Here setLineUp runs with its default isFinal = true, so the server's souls replace choices
    // that weren't saved. It sends no UPDATE_HERO_ACT_PASS_INFO, hence the dispatch after it.
    this.addSocketListener(SocketCommand.HERO_ACT_LINEUP, ({ lineup_list }) => {
      HeroActDataCenter.instance.heroActPassVO.setLineUp(lineup_list);
      this.dispatchEvent(ModuleCommand.UPDATE_HERO_ACT_PASS_INFO);
    });
    this.addSocketListener(SocketCommand.HERO_ACT_FIGHT_RESULT, this.onResult);
  }

  /** Shows what the player has got. Daily rewards show with the next state. */
  private onFetched({ type, gains, lottery_gains }: m_hero_act_fetch_toc): void {
    if (type === ActSubType.HERO_ACT_BOX) {
      for (const { type_id, num } of gains) TipsUtil.showGoodsGainTip(type_id, num);
    }
    // A draw without gains opens no dialog, and other types end here too.
    if (type !== ActSubType.HERO_ACT_LOTTERY || lottery_gains.length === 0) return;
    // The number of gains also serves as times_type: five gains make it 5.
    this.dispatchEvent(ModuleCommand.OPEN_LOTTERY_GAIN_DIALOG, {
      lottery_type: LotteryDataCenter.TYPE_HERO_ACT_LOTTERY,
      gains: LotteryGainVO.listOf(lottery_gains),
      times_type: lottery_gains.length,
    });
  }

  private onDraw(info: m_hero_act_lottery_toc): void {
    // Must come first: getCfgShow takes the edition from lotteryVO's rewards_id, so asked earlier
    // it could name the former edition's shop. The setter also clears a chosen hero who isn't in
    // this edition's pool and sends the update event.
    HeroActDataCenter.instance.lotteryVO.info = info;
    // Each edition may have its own shop. The shop's answer tells whether something free waits there.
    const shopId = HeroActDataCenter.instance.getCfgShow()?.payment_shop_id;
    // False for an edition without a shop and for a shop already known, so later draw states don't
    // ask for it again.
    const isNew = shopId && !PaymentDataCenter.instance.getPaymentVoByID(shopId);
    if (isNew) PaymentDataCenter.instance.m_payment_shop_info_tos(shopId);
  }

  private onCards(info: m_hero_act_box_toc): void {
    // A plain field, unlike lotteryVO.info, so the event has to be sent by hand, and after the
    // assignment.
    HeroActDataCenter.instance.boxInfo = info;
    this.dispatchEvent(ModuleCommand.UPDATE_HERO_ACT_BOX_INFO);
  }

  /**
   * Also serves showResultAgain, which passes the stored result back in; storing the same object
   * again changes nothing.
   */
  private onResult(result: m_hero_act_fight_result_toc): void {
    HeroActDataCenter.instance.fightResult = result;
    this.dispatchEvent(ModuleCommand.OPEN_HERO_ACT_FIGHT_SUCC_DIALOG, result);
  }

  /** Shows the result once more, when the player has watched the fight again. */
  private showResultAgain(): void {
    const { fightResult } = HeroActDataCenter.instance;
    // Without a stored result nothing opens.
    if (fightResult) this.onResult(fightResult);
  }

  /** Tells of the activities of these days, in one pop-up after another. */
  private announce(): void {
    const { myLevel, serverOpenedDay: today } = roleState;
    for (const cfg of ConfigManager.cfg_hero_act_adCache) {
      // Both days count: with open_day 3 and end_day 5 the pop-up is due on days 3, 4 and 5. A
      // player exactly at cfg.level sees it too.
      const isDue = cfg.level <= myLevel && cfg.open_day <= today && today <= cfg.end_day;
      if (isDue) PopUpWindows.showInTurn(ModuleCommand.OPEN_HERO_ACT_TIPS_AD_DIALOG, { cfg });
    }
  }
}
