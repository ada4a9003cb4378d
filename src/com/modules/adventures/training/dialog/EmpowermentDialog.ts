/*
 * Shows the current general with his rewards and lets the player train with him or pay for another
 * one. Both ways end in ask(), which sends the operation and puts the buttons to rest. An answer,
 * an error or a timeout then calls wake(). The figures come from TrainingDataCenter, which the
 * answer has updated before TRAINING_OPERATE_UPDATE is raised.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { restMs } from '#engine/input/TapSeries';
import { has } from '#modules/items/bag/canPay';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SocketCommand } from '#modules/SocketCommand';
import { EmpowermentDialogUI } from '#res/training/EmpowermentDialogUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { showPayable } from '#ui/controls/showPayable';
import { GameUtil } from '#ui/GameUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';

/**
 * These values go to the server as `op_type`.
 */
const Operation = { Train: 0, Redraw: 1 } as const;
const bubbleMs = 3000;
/**
 * The time between the tap on the training button and the request, in which the effect plays.
 */
const strikeMs = 1000;
/** After so long without an answer, the buttons can be used again. */
const longestWaitMs = 3000;

const training = () => TrainingDataCenter.instance;

/** Trains with a general, or asks for another one. */
export class EmpowermentDialog extends EmpowermentDialogUI {
  private portrait!: T8AnimationGrp;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.portrait = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_LIHUI, this.showBox, 0, 0, 0.8);
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsList, 'center', GoodsItem);
    this.timer.loop(bubbleMs, this, this.turnBubble);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.train);
    this.addOnClick(this, this.refreshbtn, this.redraw);
  }

  protected override addEvent(): void {
    // A refused request brings an error in place of an answer, and must free the buttons too.
    for (const answer of [ModuleCommand.TRAINING_OPERATE_UPDATE, SocketCommand.COMMON_ERROR]) {
      this.addEventListener(answer, this, this.wake);
    }
  }

  private get general(): ConfigManager.cfg_training_random | undefined {
    // Undefined before the first info or for an id without a row; Refresh() then leaves the screen
    // as it is.
    return ConfigManager.cfg_training_randomCache.get(training().info?.cur_id ?? 0);
  }

  protected override Refresh(): void {
    const { info } = training();
    const { general } = this;
    if (!info || !general) return;
    const { cost, remain_fetch_times, remain_refresh_times, lottery_times } = info;
    this.imgBtnIcon.visible = cost.num > 0;
    this.imgBtnIcon.skin = UrlConfig.getGoodsIconByTypeId(cost.type_id);
    const price = GameValues.gold(cost.num, cost.type_id);
    // A price of 0 needs no look into the bag.
    const isPayable = price === 0 || has(cost.type_id, price);
    this.refreshneedtxt.text = price > 0 ? String(price) : '本次免费';
    showPayable(this.refreshneedtxt, this.refreshbtn, isPayable, [textColor.onPaperStrong, textColor.bad]);
    this.refreshnumtxt.text = `剩余刷新次数：${remain_refresh_times}`;
    this.numtxt.text = `剩余历练次数：${remain_fetch_times}`;
    this.gettxt.text = `已历练${lottery_times}次`;
    this.nametxt.text = general.name;
    this.htmlDesc.text = general.bubble;
    this.rewards.array = GoodsVO.parseRewards(general);
    GameUtil.getHeroSkinByTypeId2(Number(general.icon), this.portrait);
    this.markButton(this.btn, remain_fetch_times > 0);
    this.btn.gray = remain_fetch_times <= 0;
    this.refreshbtn.gray = remain_refresh_times <= 0;
  }

  /** Shows and hides the general's words by turns. */
  private turnBubble(): void {
    // Reads the state from the picture itself. Both tweens, of 200 and 1000 ms, are over before
    // the next turn after 3000 ms, so the scale is then near 0 or 1.
    const isShown = this.showtips.scaleX > 0.5;
    const [scale, duration] = isShown ? [0, 200] : [1, 1000];
    Tween.to(this.showtips, { scaleX: scale, scaleY: scale }, duration, {
      ease: isShown ? undefined : ease.elasticOut,
    });
  }

  private train(): void {
    // Checked here as well as shown by the gray button, so that a tap gets an explanation. Missing
    // info counts as no trainings left.
    if ((training().info?.remain_fetch_times ?? 0) <= 0) {
      TipsUtil.showTips('历练次数不足');
      return;
    }
    this.ShowEffect('tongyong_daobaodian', this.showBox, false, 0, -160).scale(3);
    GameSoundManager.instance.musicIdPlay(MusicUtil.ROLE_SHOUJI);
    // Must happen at once: during the second before the request, another tap would start a second
    // training.
    this.areButtonsAwake = false;
    this.timer.once(strikeMs, this, this.ask, [Operation.Train]);
  }

  /**
   * The buttons rest until the answer has come: it may bring another general, whom the player should see before he
   * trains.
   */
  private ask(operation: number): void {
    training().m_training_operate_tos(operation);
    // Needed although train() has done it: redraw() comes here directly, and an error during the
    // strike may have woken the buttons.
    this.areButtonsAwake = false;
    this.timer.once(longestWaitMs, this, this.wake);
  }

  private wake(): void {
    // An answer after 500 ms would otherwise leave a timeout with 2500 ms to run, which could wake
    // the buttons in the middle of the next request.
    this.clearTimer(this, this.wake);
    this.areButtonsAwake = true;
  }

  private set areButtonsAwake(value: boolean) {
    this.btn.mouseEnabled = this.refreshbtn.mouseEnabled = value;
  }

  private redraw(): void {
    // Kept as a function, because it runs either at once or after the player has agreed.
    const send = () => {
      this.ask(Operation.Redraw);
      // The next refresh may cost gold, and mustn't be paid by a tap that was meant for this one.
      engine.pointer.ignoreLateTaps(restMs);
    };
    // Red or higher quality asks first, as a refresh would replace a general who hasn't been used.
    // Without a general the quality counts as 0, and nothing is asked.
    const isPrecious = (this.general?.color ?? 0) >= ColorUtil.QUALITY_RED;
    // A function and not a value, so that whoever calls it gets the general of that moment.
    const about = () => this.general;
    if (isPrecious) TipsUtil.showDialog(this, '当前有尚未历练的红色将魂，是否继续刷新?', '提示', send, { about });
    else send();
  }
}
