import type { ConfigManager } from '#core/config/ConfigManager';
import { MiscConst } from '#core/constants/MiscConst';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { DataCenter } from '#modules/start/login/DataCenter';
import { PaymentVipDataCenter } from '../../paymentVip/PaymentVipDataCenter.ts';

/** The gold for a payment, by which VIP levels count it. */
export const goldFor = (yuan: number) => yuan * MiscConst.rmb_exchange_gold;

/** The line "so much more for VIP 9". Its words are pictures. */
interface NeedLine {
  readonly needImg: Image;
  readonly needTxt: Label;
  readonly becomeImg: Image;
  readonly nextTxt: Label;
}

/** Writes what the player's next VIP level takes: a level of the role, or further payments. */
export function showVipNeed(line: NeedLine, { level, role_level, rmb }: ConfigManager.cfg_pay_vip): void {
  const { isLvVip } = PaymentVipDataCenter;
  line.needImg.skin = `payment/img_${isLvVip ? 'vip_' : ''}4.png`;
  line.needTxt.text = isLvVip ? `${role_level}级` : `${goldFor(rmb - DataCenter.myPaymoney)}元宝`;
  line.becomeImg.skin = `payment/img_${isLvVip ? 'vip_' : ''}2.png`;
  line.nextTxt.text = `VIP${level}`;
}
