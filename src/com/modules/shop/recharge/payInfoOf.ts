import { MiscConst } from '#core/constants/MiscConst';
import type { PayInfo } from '#core/host/payInfo';
import { roleState } from '#core/roleState';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { DataCenter } from '#modules/start/login/DataCenter';
import type { m_payment_request_toc } from '../payment/paymentMessages.ts';

/** The server's additions to an order, which are meant for the channel that takes the money. */
export const payArgumentsOf = ({ sdk_args }: m_payment_request_toc): Record<string, string> =>
  Object.fromEntries(sdk_args.map(({ key, val }) => [key, val]));

/**
 * An order in the form that platforms expect, with the role that pays it. The server's additions replace equal fields.
 */
export function payInfoOf(order: m_payment_request_toc): PayInfo {
  return {
    cp_order_id: order.cp_order_id,
    cp_notify_url: order.cp_notify_url,
    ml_bill_no: order.ml_bill_no,
    call_type: order.call_type,
    pay_money: order.pay_money_fen / 100,
    ext: '',
    account_name: DataCenter.myAccountName,
    server_id: DataCenter.orginserverid,
    server_name: `${DataCenter.orginserverid}服`,
    role_id: roleState.myRoleID,
    role_name: roleState.myRoleName,
    role_level: roleState.myLevel,
    vip_level: roleState.vipLevel,
    goods_id: order.product_id,
    goods_name: order.goods_name,
    goods_desc: HtmlUtil.ReplaceHtml(order.goods_desc),
    exchange_gol: MiscConst.rmb_exchange_gold,
    family_name: DataCenter.myFamilyName,
    family_id: DataCenter.myFamilyId,
    role_create_time: DataCenter.user?.base.create_time ?? 0,
    coin_num: DataCenter.myGold,
    userRoleBalance: DataCenter.myGold,
    power: DataCenter.myPower,
    ...payArgumentsOf(order),
  };
}
