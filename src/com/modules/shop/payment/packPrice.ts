import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { GameValues } from '#core/GameValues';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Button } from '#engine/ui/Button';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import type { BaseView } from '#ui/dialogs/BaseView';
import type { PaymentItemVO } from './PaymentItemVO.ts';

interface MarkedPack extends Pick<BaseView, 'SetLight'> {
  readonly icMark: Image;
  readonly txtShow: Label;
}

/** Writes the price of a pack on its button, or that it is sold out. */
export function showPackPrice(button: Button, pack: PaymentItemVO): void {
  button.label = pack.isOnSale ? namedPrice(pack) : '已售罄';
  button.disabled = !pack.isOnSale;
}

/** The price with the currency's name, for places without room for its icon. */
export function namedPrice(pack: PaymentItemVO): string {
  const currency = pack.price > 0 ? (ConfigManager.cfg_itemCache.get(pack.currency)?.name ?? '') : '';
  return `${priceText(pack)}${currency}`;
}

/** The price of a pack that may cost money, an item or nothing. */
export function priceText({ price, currency }: PaymentItemVO, free = '免 费'): string {
  if (price === 0) return free;
  return currency === ItemConst.COST_RMB ? `${price}元` : String(GameValues.gold(price, currency));
}

/** The icon of the item that a pack costs; empty for money. */
const currencyIcon = ({ price, currency }: PaymentItemVO): string =>
  price > 0 && currency !== ItemConst.COST_RMB ? UrlConfig.getGoodsIconByTypeId(currency) : '';

/** The space beside the price on a button, and between the currency's icon and the price. */
const room = { beside: 10, behind: 4 };

/** Shows the currency's icon beside the price on a button. */
export function showCurrency(button: Button, icon: Image, pack: PaymentItemVO): void {
  const { beside, behind } = room;
  icon.skin = pack.isOnSale ? currencyIcon(pack) : '';
  const left = icon.skin ? Number(icon.left) + icon.width + behind : beside;
  button.labelPadding = `0,${beside},0,${left}`;
}

/** How many of a pack the player has bought, and how many he may buy; empty if there is no limit. */
export function limitText(caption: string, { buy_num, max_buy_num, can_buy_num }: PaymentItemVO): string {
  if (max_buy_num <= 0) return '';
  const color = can_buy_num > 0 ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
  return `${caption}：${ColorUtil.GetColorHtml(`${buy_num}/${max_buy_num}`, color)}`;
}

/** Shows by how much a pack is worth more than its price. */
export function showDiscount(cell: MarkedPack, { discount_value }: PaymentItemVO): void {
  const { icMark, txtShow } = cell;
  icMark.visible = discount_value > 0;
  txtShow.text = `${discount_value}%`;
  cell.SetLight('tehui', icMark, icMark.visible);
}
