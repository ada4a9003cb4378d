/*
 * Explains one activity, which the opener hands over: its fashion, the days and points it takes,
 * and what replaces the fashion later.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { FashionActivityTipsDialogUI } from '#res/fashionActivity/FashionActivityTipsDialogUI';
import type { FashionActivityBigTypeVo } from '../FashionActivityBigTypeVo.ts';

/** The fashion that an activity brings, and its terms. */
export class FashionActivityTipsDialog extends FashionActivityTipsDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this.fashionbtn, () => this.dispatchEvent(ModuleCommand.OPEN_FASHION_DIALOG));
  }

  override onOpen(activity: FashionActivityBigTypeVo): void {
    const { fashion, stages } = activity;
    const last = stages.at(-1);
    // Without a fashion or stages nothing is written.
    if (!fashion || !last) return;
    this.showrole.skin = `${UrlConfig.FASHION_ACTIVITY_UI_URL}card_${fashion.id}.png`;
    this.nameTxt.text = fashion.name;
    // The days come from the first stage, the points from the last: 7 and 80 read 7天内达到80点.
    const terms = `活动开启${stages[0]?.duration ?? 0}天内达到${last.score}点`;
    this.roleshowtxt.text = `${terms}，可免费领取灵辉时装自选礼盒，开启后可任选1件四国灵辉时装`;
    // True asks for the late rewards; only the first is named, and without one the clause is
    // dropped.
    const [substitute] = activity.rewardsOf(last, true);
    const instead = substitute ? `，倒计时结束后，将替代为${substitute.showUINum}${substitute.name}` : '';
    this.outtimetxt.text = `该时装限时领取${instead}`;
    this.outtimetxt2.text = '灵辉时装获得后，可激活对应国家特定金将的合击技能';
  }
}
