import { ConfigManager } from '#core/config/ConfigManager';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { secondsUntil } from '#core/roleState';
import { screenInFront } from '#core/sight';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { engine } from '#engine/Engine';
import { GuajiAutoFightDialogUI } from '#res/guaJi/GuajiAutoFightDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { keepToEdges } from '#world/keepToEdges';
import { AutoPass, GuaJiDataCenter } from '../GuaJiDataCenter.ts';

const belowIcon = 110;
const helpPage = 76;
const buttonLabels = { [AutoPass.Off]: '开始自动', [AutoPass.Running]: '停止自动', [AutoPass.Ended]: '领取奖励' };

/** Starts and stops automatic pushing, shows how far it is, and claims what it has brought. */
export class GuajiAutoFightDialog extends GuajiAutoFightDialogUI {
  private bar!: UIProgressBar;
  /** Whether the player has pressed outside the panel. */
  private isLeaving = false;

  protected override initUI(): void {
    // The panel stands at the edge of the screen, as its icon does.
    keepToEdges(this, [this.imgBg]);
    this.btnHelp.visible = GlobalConfig.showRecharge;
    this.bar = UIProgressBar.SetUIProgressBar(this, this.boxProgressUI);
    this.ShowEffect('loading_guanyu', this.sp, true).scale(0.6);
    this.ShowEffect('loadingEff', this.imgAuto, true, this.imgAuto.width + 3, this.imgAuto.height / 2).scale(0.8);
  }

  /** Taps beside the panel reach what lies there. They also close the panel. */
  override resetHitArea(): void {
    this.mouseThrough = true;
  }

  protected override addEvent(): void {
    engine.stage.on(EventType.MOUSE_DOWN, this, this.onPress);
    engine.stage.on(EventType.TAP, this, this.onTap);
  }

  protected override onClose(): void {
    engine.stage.offAllCaller(this);
  }

  private onPress({ target }: StageEvent): void {
    this.isLeaving = screenInFront() === this && !this.contains(target);
  }

  private onTap(): void {
    if (this.isLeaving) this.close();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnStart, goOn);
    this.addOnClick(this, this.btnHelp, () => this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, helpPage));
  }

  /** `iconY` is the height of the icon from which the panel was opened. */
  override onOpen(iconY = 0): void {
    this.imgBg.y = iconY + belowIcon;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { auto_pass_status: status } = GuaJiDataCenter.instance;
    const isRunning = status === AutoPass.Running;
    this.clearTimer(this, this.showProgress);
    if (isRunning) this.timer.loop(1000, this, this.showProgress);
    this.showProgress();
    this.btnStart.label = buttonLabels[status as keyof typeof buttonLabels];
    this.btnStart.gray = !canGoOn();
    this.imgAuto.visible = isRunning;
    this.SetRedPoint(this.btnStart, status === AutoPass.Ended);
  }

  private showProgress(): void {
    const { auto_end_pass: end, auto_start_time: start, curPass } = GuaJiDataCenter.instance;
    const reached = Math.min(GuaJiDataCenter.auto_pass_val, end);
    this.bar.SetValue(reached, end);
    this.sp.x = this.boxProgressUI.x + this.bar.maxWidth * this.bar.value;
    this.labTitle.text = titleAt(reached);
    this.labTime1.visible = this.labTime2.visible = start > 0;
    const endTime = start + MiscConst.main_auto_pass_loop_interval * (end - curPass);
    this.labTime2.text = DateUtil.GetHMS(secondsUntil(endTime));
    if (reached >= end) this.clearTimer(this, this.showProgress);
  }
}

/** Whether there are passes left to push. At the end of a chapter the player has to go on by himself. */
function canGoOn(): boolean {
  const { curPass, auto_end_pass: end } = GuaJiDataCenter.instance;
  return curPass < end;
}

function goOn(): void {
  const { instance: campaign } = GuaJiDataCenter;
  if (canGoOn()) campaign.goOnPushing();
  else TipsUtil.showTips(campaign.isNeedNewChapter ? '请先解锁城池' : '特殊关卡需手动征战');
}

function titleAt(pass: number): string {
  const { auto_pass_status: status, auto_end_pass: end } = GuaJiDataCenter.instance;
  const next = ConfigManager.cfg_main_battleCache.get(pass + 1);
  if (next && next.auto_type > 0) return '特殊关卡需手动征战';
  return status === AutoPass.Ended ? '推关已结束，请领取奖励' : `自动征战，直达${end}关`;
}
