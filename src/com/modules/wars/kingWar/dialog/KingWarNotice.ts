import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { KingWarNoticeDialogUI } from '#res/kingWar/KingWarNoticeDialogUI';
import { GameUtil } from '#ui/GameUtil';

const tickMs = 333;
const aroundRules = 592;
/** The skeleton of the herald, who calls the legions to the capital. */
const herald = '10000003';

/** Tells what comes next in the war for the throne. Each notice says what it counts down to. */
export abstract class KingWarNotice extends KingWarNoticeDialogUI {
  protected abstract get title(): string;
  /** The rules that the notice shows: a row of `cfg_game_desc`. */
  protected abstract get rules(): number;
  /** What is counted down, and the time that is left; an empty time if there is nothing to wait for. */
  protected abstract countDown(): readonly [what: string, time: string];
  protected abstract showRanks(): void;

  /** Leads to the war, in notices where `canGo` says that the player can take part already. */
  protected go(): void {}
  protected get canGo(): boolean {
    return false;
  }

  protected override initUI(): void {
    this.titleTxt.text = this.title;
    this.descHtml.innerHTML = ConfigManager.cfg_game_descCache.get(this.rules)?.desc ?? '';
    this.fitHeight(aroundRules + this.descHtml.height);
    this.goBtn.visible = this.canGo;
    GameUtil.createAndShowT8AnimationGrp(herald, ESkeletonType.MODEL_LIHUI, this.figureBox, { scale: 0.5 });
    this.timer.loop(tickMs, this, this.showTime);
    this.showTime();
  }

  override onOpen(): void {
    GuideMgr.ins.hideWhileOpen(this);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.rankBtn, this.showRanks);
    this.addOnClick(this, this.goBtn, this.go);
  }

  private showTime(): void {
    const [what, time] = this.countDown();
    this.timeHtml.innerHTML = time ? `${what}：${ColorUtil.GetColorHtml(time, textColor.goodOnNight)}` : what;
  }
}
