/*
 * Draws one part of the statue and answers a tap on it. The state that the data center works out
 * decides both: a waiting reward is fetched, a part that is ahead gives a tip, and otherwise the
 * casting dialog opens for this part. The item keeps only its position, so update has to be called
 * after the data has changed.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FamilyCastPosItemUI } from '#res/familyCast/FamilyCastPosItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyCastDataCenter, PosState } from '../FamilyCastDataCenter.ts';

/**
 * In the order of the positions, which count from 1: position 3 reads index 2.
 */
const names = ['头盔', '战甲', '基座', '兵器', '战靴', '玉带'];

/** A part of the statue: how far it is, and what can be done with it. */
export class FamilyCastPosItem extends FamilyCastPosItemUI {
  /**
   * Set in initData, and needed by initUI for the name and the picture.
   */
  private castPos!: number;
  private progress!: UIProgressBar;

  protected override initData(pos = 1): void {
    this.castPos = pos;
  }

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.missionProgress);
    this.titlename.text = names[this.castPos - 1];
    this.posImg.skin = `familyCast/part_${this.castPos}.png`;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  private onTap(): void {
    const center = FamilyCastDataCenter.instance;
    // The server hasn't sent the state of the statue yet.
    if (!center.getCastPosInfoByPos(this.castPos)) return;
    const state = center.getPosState(this.castPos);
    if (state === PosState.RewardWaits) center.m_family_cast_fetch_tos(this.castPos);
    else if (state === PosState.Ahead) TipsUtil.showTips('请先锻造其他部位');
    else this.dispatchEvent(ModuleCommand.OPEN_FAMILY_CAST_PLAY_DIALOG, this.castPos);
  }

  update(): void {
    const center = FamilyCastDataCenter.instance;
    const state = center.getPosState(this.castPos);
    this.boxshow.visible = state === PosState.RewardWaits;
    this.SetLight('boxEff', this.boxeffect, state === PosState.RewardWaits);
    // The arrow needs both: a part whose state allows a cast, and a player who can pay for one or
    // has it free.
    this.imgArrowUP.visible = state === PosState.Castable && center.canCast;
    this.SetRedPoint(this, center.isCalling(this.castPos), this.width - 28, 0);
    this.showProgress();
  }

  private showProgress(): void {
    const center = FamilyCastDataCenter.instance;
    const { level = 0, exp = 0 } = center.getCastPosInfoByPos(this.castPos) ?? {};
    // A level above the highest is drawn as the highest, as there is no picture or row beyond it.
    const shown = Math.min(level, center.max_cast_level);
    const row = ConfigManager.cfg_family_cast_posCache.get(shown);
    // The backgrounds start at 1, so a part at level 0 takes the first.
    this.bgImg.skin = `common/itemBg${Math.max(1, shown)}.png`;
    // Without a row there is no needed experience to measure against, and the bar stays as it was.
    if (!row) return;
    if (shown >= center.max_cast_level) this.progress.fillUp('已满');
    else this.progress.SetValue(exp, row.need_exp);
  }
}
