/** An order that the server has opened, as the payment builds it. Apps get it as it is. */
export interface PayInfo {
  cp_order_id: string;
  cp_notify_url: string;
  ml_bill_no: string;
  call_type: number;
  /** In yuan. */
  pay_money: number;
  ext: string;
  account_name: string;
  server_id: number;
  server_name: string;
  role_id: number;
  role_name: string;
  role_level: number;
  vip_level: number;
  goods_id: string;
  goods_name: string;
  goods_desc: string;
  /** Gold for each yuan. */
  exchange_gol: number;
  family_name: string;
  family_id: number;
  role_create_time: number;
  coin_num: number;
  userRoleBalance: number;
  power: number;
  /** What the server adds for a channel. */
  [more: string]: unknown;
}

/** What the server adds to an order for the channel that takes the money. */
export type PayArguments = Readonly<Record<string, string | undefined>>;
