import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { SystemAccess } from '#core/SystemAccess';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { activityHooks } from '#modules/start/mission/activityHooks';
import { PaymentTipsGoItemUI } from '#res/payment/PaymentTipsGoItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** The entry for skipping fights has no way of its own: it leads to the VIP levels. */
const skipping = 100;
const wayOfVip = 146;
const wayOfSignIn = 139;

/** `type` of ways to a limited-time activity. */
const toHub = 152;
/** `type` of ways to activities with an icon, which may be over. The first leads to a VIP level, too. */
const toActivityWithVip = 153;
const toActivity = 154;

/** The VIP level that each way opens, and the one that is lit there. */
const targets: Readonly<Record<number, { level?: number; target_eff_condition: number }>> = {
  [skipping]: { level: 7, target_eff_condition: 7 },
  [wayOfVip]: { level: 8, target_eff_condition: 8 },
  [wayOfSignIn]: { target_eff_condition: 8 },
};

/** A way to grow stronger, by its number in `cfg_huoqutujing_`. */
export class PaymentTipsGoItem extends PaymentTipsGoItemUI {
  private way!: number;

  protected override addClick(): void {
    this.addOnClick(this, this, this.go);
    this.addOnClick(this, this.btnGo, this.go);
  }

  UpdateItem({ data: way }: UIListItemData<number>): void {
    this.way = way;
    this.iconImg.skin = `paymentTip/${way}.png`;
    this.titleImg.skin = `paymentTip/zi${way}.png`;
    this.skipBox.visible = way === skipping;
    this.titleImg.centerY = way === skipping ? -24 : 0;
    const { free_finish_fight_times: all } = MiscConst;
    this.skipTxt.text = `免费体验${all}次战斗跳过`;
    this.leftTxt.text = `（剩余次数：${all - hooks.progress.freeSkips()}/${all}）`;
  }

  private go(): void {
    const paths = ConfigManager.cfg_huoqutujing_Cache.get(this.way === skipping ? wayOfVip : this.way);
    const path = paths?.at(-1);
    if (!path) return;
    const { type, link, eventId, childId } = path;
    const isActivity = type === toActivity || type === toActivityWithVip;
    const isOver =
      (isActivity && !MenuDataCenter.instance.isIconOpen(eventId)) ||
      (type === toHub && !activityHooks.openOf(ActBigType.LIMIT_TIME).includes(childId));
    if (isOver) {
      TipsUtil.showTips('活动已结束');
      return;
    }
    const activityTarget = type === toActivityWithVip ? { level: 13, target_eff_condition: 16 } : undefined;
    const { level, ...mark } = (isActivity ? activityTarget : targets[this.way]) ?? {};
    SystemAccess.gotoSystemPanel(level ? `${link}|${level}` : link, ModuleCommand.CLOSE_PAYMENT_TIPS_DIALOG, mark);
  }
}
