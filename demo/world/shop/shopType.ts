import { ItemConst } from '#core/constants/ItemConst';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import type { Player } from '../../server/World.ts';
import { vipExtra } from './payment.ts';
import type { Goods } from './shopGoods.ts';

export interface Shop {
  readonly id: number;
  readonly name: string;
  /** The floor of the city's shop on which it stands, if it does. */
  readonly floor?: number;
  /** The number that shops on the same screen share. A shop that stands alone has its own id. */
  readonly group?: number;
  readonly type: number;
  readonly currency: number;
  /** The currency for those of its goods that aren't paid with the first one. */
  readonly secondCurrency?: number;
  /** The level of the role that opens the shop, if that is later than for the others on its screen. */
  readonly level?: number;
  readonly desc?: string;
  /** How many free and paid refreshes a player has, and what the paid ones cost in gold. */
  readonly refresh?: (player: Player) => readonly [free: number, paid: number, price: number];
  /** The goods after so many refreshes. Some may depend on the player. */
  stock(round: number, player?: Player): readonly Goods[];
}

/** What the shops of the market have in common. */
export const market = {
  type: ShopDataCenter.SHOP_TYPE_REFRESH,
  currency: ItemConst.COST_GOLD,
  refresh: (player: Player) => [1, vipExtra(player, PaymentDataCenter.SHOP_RESET_TIMES), 20] as const,
};
