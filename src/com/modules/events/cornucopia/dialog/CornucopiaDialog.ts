/*
 * Shows the cauldron with its countdown and, below it, a row for each pack. The state comes from
 * CornucopiaDataCenter: onOpen asks the server for it, Refresh draws everything from it, and tick
 * renews the clocks and the red point every second in between. A tap on the cauldron sends an
 * operation or shows a hint, depending on the status; the dialog does not change that status
 * itself but draws what the server reports.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { roleState, secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil, secondsPerHour } from '#core/util/DateUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { CornucopiaDialogUI } from '#res/cornucopia/CornucopiaDialogUI';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { CornucopiaDataCenter, CornucopiaOperation, Gathering } from '../CornucopiaDataCenter.ts';
import { CornucopiaItem } from '../view/CornucopiaItem.ts';

const second = 1000;
const gap = 8;
const toastGreen = '#12a004';

const clockTo = (end: number) => DateUtil.GetHMS(secondsUntil(end));

/** The cauldron gathers treasures for the player; below are packs to fill and to buy. */
export class CornucopiaDialog extends CornucopiaDialogUI {
  /** The height around which the tip floats. */
  private initY!: number;
  private effName = '';
  private eff: Sprite | null = null;
  private packs: CornucopiaItem[] = [];

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('cornucopia', 'bg2.png');
    this.isTopDialog = true;
    this.isChangeTopGoodsShow = true;
  }

  protected override initUI(): void {
    this.initY = this.imgTips.y;
    this.imgTips.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBox, this.onBox);
  }

  override onOpen(): void {
    this.ask();
    // An end of 0 means that no state has arrived yet, and drawing now would show the activity as
    // over.
    if (CornucopiaDataCenter.instance.act_end_time > 0) this.Refresh();
  }

  private ask(): void {
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.CORNUCOPIA, ActSubType.CORNUCOPIA);
  }

  override getShowItemID1(): number {
    return GameConst.ITEM_TYPE_CORNUCOPIA_SCORE;
  }

  protected override Refresh(): void {
    this.showShops();
    this.showCauldron();
    this.updateDialog();
    this.timer.loop(second, this, this.tick);
    // Fills the clocks at once and not just when the loop first fires, a second later.
    this.tick();
  }

  private tick(): void {
    const { act_end_time, status, isWaiting } = CornucopiaDataCenter.instance;
    const left = secondsUntil(act_end_time);
    this.txtActTime.text = left > 0 ? `活动时间：${DateUtil.GetDHMS(left)}` : '活动结束';
    // Worked out anew on each tick, because isWaiting also turns false by the clock alone when the
    // activity ends.
    this.SetRedPoint(this.btnBox, isWaiting, this.btnBox.width - 56, 30);
    // A gathering may outlast the activity and still needs its clock, so the timer stops only when
    // the activity is over and none is running.
    if (status === Gathering.Running) this.showTip();
    else if (left <= 0) this.timer.clear(this, this.tick);
  }

  private showShops(): void {
    const { shop_list: shops } = CornucopiaDataCenter.instance;
    // Cuts off the rows beyond the number of packs: with three rows and two packs the third is
    // destroyed. With as many packs as before, or more, nothing is removed.
    for (const gone of this.packs.splice(shops.length)) gone.destroy();
    let y = 0;
    for (const [index, shop] of shops.entries()) {
      // A row that exists is filled again, so repeated updates do not pile up rows.
      this.packs[index] ??= this.panel.addChild(new CornucopiaItem());
      const pack = this.packs[index];
      pack.setData(shop);
      pack.y = y;
      // Rows differ in height, so the position is summed up after setData. Heights of 142 and 230
      // put the rows at 0, 150 and 388.
      y += pack.height + gap;
    }
    this.panel.refresh();
  }

  // ---- the cauldron ----

  private onBox(): void {
    const { instance: cornucopia } = CornucopiaDataCenter;
    const { status, op_end_time, is_close_day } = cornucopia;
    if (status === Gathering.Idle) {
      GameSoundManager.instance.musicIdPlay(MusicUtil.TREASURE_SHOP_RESET);
      cornucopia.m_option_activity_operate_tos(CornucopiaOperation.Gather);
    } else if (status === Gathering.Running) {
      TipsUtil.showTips(`聚宝中${ColorUtil.GetColorHtml(clockTo(op_end_time), toastGreen)}后可领取奖励`);
      // The server may not have said that the time is over.
      if (op_end_time <= roleState.serverTimeSeconds) this.ask();
    } else if (status === Gathering.Ready) cornucopia.m_option_activity_operate_tos(CornucopiaOperation.Claim);
    else TipsUtil.showTips(is_close_day ? '本轮聚宝已结束' : '今日已完成聚宝，请明日再来');
  }

  private showCauldron(): void {
    const { status } = CornucopiaDataCenter.instance;
    const isRunning = status === Gathering.Running;
    // The tip's visibility also tells whether it floats already. Without this check each update
    // would start the movement again from its first height.
    if (isRunning !== this.imgTips.visible) this.floatTip(isRunning);
    this.imgStatus.skin = `cornucopia/img_${status}.png`;
    // While the gathering runs, the light is left to showTip, which picks it by the time left.
    if (status === Gathering.Ready) this.showLight('jubao_reward');
    else if (!isRunning) this.showLight('');
  }

  /** Shows how long the gathering still takes. The nearer its end, the brighter the cauldron's light. */
  private showTip(): void {
    const { op_end_time } = CornucopiaDataCenter.instance;
    const left = secondsUntil(op_end_time);
    const clock = ColorUtil.GetColorHtml(clockTo(op_end_time), ColorUtil.FONT_GREEN);
    this.htmlDesc.innerHTML = `聚宝中<br/>${clock}后<br/>可领取奖励`;
    // With two and a half hours left this is jubao1, with exactly two hours jubao2, with exactly
    // one hour jubao3. At 0 the last light stays until the server reports another status.
    if (left > 2 * secondsPerHour) this.showLight('jubao1');
    else if (left > secondsPerHour) this.showLight('jubao2');
    else if (left > 0) this.showLight('jubao3');
  }

  private floatTip(isShown: boolean): void {
    Tween.clearAll(this.imgTips);
    this.imgTips.visible = isShown;
    // A stopped movement may leave the tip a little off its place, and the next one would start
    // from there.
    this.imgTips.y = this.initY;
    if (isShown) TweenUtil.onUpDown(this.imgTips, 10, 1000);
  }

  private showLight(name: string): void {
    // The tick asks for the same light every second while a gathering runs; going on here would
    // restart the effect each time.
    if (name === this.effName) return;
    this.eff?.destroy();
    this.eff = name ? this.ShowEffectCenter(name, this.lightBox, true) : null;
    this.eff?.scale(2, 2);
    this.effName = name;
  }
}
