import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { FashionActivityTipsDialogUI } from '#res/fashionActivity/FashionActivityTipsDialogUI';
import type { FashionActivityBigTypeVo } from '../FashionActivityBigTypeVo.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_FASHION_ACTIVITY_TIPS_DIALOG: FashionActivityBigTypeVo;
  }
}

/** The fashion that an activity brings, and its terms. */
export class FashionActivityTipsDialog extends FashionActivityTipsDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this.fashionbtn, () => this.dispatchEvent(ModuleCommand.OPEN_FASHION_DIALOG));
  }

  override onOpen(activity: FashionActivityBigTypeVo): void {
    const { fashion, stages } = activity;
    const last = stages.at(-1);
    if (!fashion || !last) return;
    this.showrole.skin = `${UrlConfig.FASHION_ACTIVITY_UI_URL}card_${fashion.id}.png`;
    this.nameTxt.text = fashion.name;
    this.roleshowtxt.text = `活动开启${stages[0]?.duration ?? 0}天内达到${last.score}点，可免费领取时装【${fashion.name}】`;
    const [substitute] = activity.rewardsOf(last, true);
    const name = substitute ? `${substitute.num}${substitute.name}` : '其他奖励';
    this.outtimetxt.text = `该时装限时领取，倒计时结束后，将替代为${name}`;
  }
}
