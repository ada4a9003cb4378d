/*
 * Shows what a won tower fight has brought: the condition, the weekly rank, the rewards, the bonus
 * of the privilege, and stars that are stamped in one by one. One server message, handed over on
 * opening, feeds all of it. While opening, `isPuttingAside` is set if a bonus still waits for its
 * privilege; closing reads it and then plays a flight to the badge before the dialog really goes.
 * Once closed, the reason for closing is passed on together with the event that opens the tower
 * again.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameUtil } from '#core/GameUtil';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import { Dialog } from '#engine/ui/Dialog';
import { TrialSuccessDialogUI } from '#res/trial/TrialSuccessDialogUI';
import { UIHTMLDiv } from '#ui/UIHTMLDiv';
import { CommonRewardList } from '#widgets/CommonRewardList';
import { ForeverPrivilegeEffect } from '#widgets/ForeverPrivilegeEffect';
import { addResultButtons, backToScreen, reviewed } from '../../fight/resultButtons.ts';
import { ForeverPrivilegeDataCenter } from '../../foreverPrivilege/ForeverPrivilegeDataCenter.ts';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import type { m_climb_tower_fight_result_toc } from '../trialMessages.ts';
import { FOREVER_PRIVILEG_TRIAL, privilegedReward } from '../trialPrivilege.ts';
import { showStars } from '../view/stars.ts';

declare module '#core/EventData' {
  // Merged into the shared event map, so that the event carries the same message type that
  // `onOpen` takes.
  interface EventData {
    OPEN_TRIAL_SUCCESS_DIALOG: m_climb_tower_fight_result_toc;
  }
}

const { MATCH_TYPE_CLIMB_TOWER } = GameConst;
/**
 * A star starts at four times its size and shrinks to normal in 200 ms, so three stars take about
 * 600 ms.
 */
const stamp = { from: 4, ms: 200 };
/** On the dialog: from the rewards to the badge. */
const flight = { from: { x: 360, y: 700 }, to: { x: 90, y: 335 } };

/** A won fight in the tower: its stars come down one after another, and what it has brought. */
export class TrialSuccessDialog extends TrialSuccessDialogUI {
  /**
   * True from the moment a bonus is shown as put aside until its flight begins.
   */
  private isPuttingAside!: boolean;

  protected override initData(): void {
    this.resName = [UrlConfig.FIGHT_SUCC_RES, UrlConfig.TRIAL_RES];
    // Has to start as false: `tellOfPrivilege` returns without touching it when there is no bonus
    // to tell of.
    this.isPuttingAside = false;
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
    this.SuperzOrder(LayerManager.DIALOG_ZORDE_99994);
    this.fightSuccTopIns.setMvpHeroInfo(MATCH_TYPE_CLIMB_TOWER);
    UIHTMLDiv.SetUIHTMLDiv(this.winInfo, 22, '#ffffff', 8, 'center');
    UIHTMLDiv.SetUIHTMLDiv(this.showPrivilege, 22, ColorUtil.FONT_GREEN, 8, 'center');
  }

  protected override addClick(): void {
    addResultButtons(this, () => MATCH_TYPE_CLIMB_TOWER);
  }

  override onOpen(result: m_climb_tower_fight_result_toc): void {
    this.showConditions(result);
    // Hidden before the chain starts, since `showNextStar` reveals a star only when its turn
    // comes.
    for (const star of this.stars) star.visible = false;
    // `type` serves as the number of stars won here.
    this.showNextStar(0, result.type);
    const rewards = this.rewardBox.addChild(new CommonRewardList());
    rewards.size(this.rewardBox.width, this.rewardBox.height);
    const won = GoodsVO.GetPItemToVos(result.rewards);
    rewards.setData(won, ForeverPrivilegeDataCenter.instance.getListShowParamete(FOREVER_PRIVILEG_TRIAL));
    this.tellOfPrivilege(won);
  }

  /** What the permanent privilege has brought, or has put aside. */
  private tellOfPrivilege(won: readonly GoodsVO[]): void {
    // Where recharging isn't shown, the bonus isn't mentioned either, and closing needs no flight.
    const raised = GlobalConfig.showRecharge ? privilegedReward(won) : null;
    if (!raised) return;
    const { privilege, goods } = raised;
    const bonus = `【${goods.name}x${privilege.bonusOf(goods.num)}】`;
    // Only a bonus of an inactive privilege flies to the badge; an active one is shown as already
    // gained.
    this.isPuttingAside = !privilege.isActivate;
    this.showPrivilege.innerHTML = privilege.isActivate
      ? `特权提升获得：${bonus}(已激活)`
      : `${bonus}已存入【${privilege.cfg.name}】<br/>${ColorUtil.GetColorHtml('【激活后可领取】', ColorUtil.FONT_RED)}`;
  }

  /** What was put aside flies to its badge first, unless something else begins. */
  override close(type?: string): void {
    // With nothing put aside, or when the player leaves by `reviewed` or CANCEL, the dialog closes
    // at once and the flight is skipped.
    if (!this.isPuttingAside || type === reviewed || type === Dialog.CANCEL) {
      super.close(type);
      return;
    }
    // Cleared before the flight, so that another close while it runs takes the direct way above
    // and doesn't start a second one.
    this.isPuttingAside = false;
    // An arrow function keeps `super` and the first `type` for the delayed close.
    const onEnd = () => super.close(type);
    ForeverPrivilegeEffect.newInstance(this, flight.from, flight.to, FOREVER_PRIVILEG_TRIAL, this, onEnd);
  }

  /**
   * The condition appears twice, plain and then in green as fulfilled. If the table has no row for
   * `new_pass`, both lines stay but their condition is empty. A rank that goes from 15 to 12 is
   * shown as 12, while 12 to 12 gives the text for an unchanged rank.
   */
  private showConditions({ new_pass, type, old_rank, new_rank }: m_climb_tower_fight_result_toc): void {
    const row = ConfigManager.cfg_climb_towerCache.get(new_pass);
    const condition = row ? GameUtil.getvictoryMacroDesc(TrialDataCenter.instance.getCondition(type, row)) : '';
    const rank = old_rank === new_rank ? '本周排名未发生改变' : `本周排名：${new_rank}`;
    const done = ColorUtil.GetColorHtml(condition, '#4fb820');
    this.winInfo.innerHTML = [`通关条件：${condition}`, `本次战斗：${done}`, rank].join('<br/>');
  }

  // ---- stars ----

  private get stars() {
    return [this.star1, this.star2, this.star3];
  }

  /**
   * Stamps one star and calls itself from the end of the tween, so the stars never overlap. With a
   * count of 2, indexes 0 and 1 are stamped, then index 2 ends the chain: `showStars` gets the 2,
   * and the third star becomes visible too. A count of 0 goes straight to that end, and a count
   * above 3 stops when the stars run out.
   */
  private showNextStar(index: number, count: number): void {
    const star = this.stars[index];
    if (!star || index >= count) {
      showStars(this, count);
      for (const other of this.stars) other.visible = true;
      return;
    }
    star.visible = true;
    // The tween runs from the current scale to 1, so without this enlargement nothing would move.
    star.scale(stamp.from);
    const onComplete = () => {
      this.ShowEffectCenter('trial_xing', star);
      this.showNextStar(index + 1, count);
    };
    Tween.to(star, { scaleX: 1, scaleY: 1 }, stamp.ms, { onComplete });
  }

  protected override onClosed(type?: string): void {
    backToScreen(type, MATCH_TYPE_CLIMB_TOWER, ModuleCommand.OPEN_TRIAL_DIALOG);
  }
}
