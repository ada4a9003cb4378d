import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_payment_shop_item } from '#core/net/sharedRecords';
import type { UpgradeTask } from '#modules/events/upgradeAct/UpgradeActivity';
import { PaymentItemVO } from '#modules/shop/payment/PaymentItemVO';
import type { Player } from '../../server/World.ts';
import { type Price, reward, stacksOf } from '../costs.ts';
import { chestOfHeroes } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { rowsOf } from '../rows.ts';
import { counters, type Pack } from '../shop/packs.ts';
import { purchase } from '../shop/payment.ts';
import { now } from '../time.ts';

const { COST_GOLD, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG, ITEM_HERO_STAGE_SMALL } = ItemConst;

const contentsOf = (stage: number): Price[] => [
  [COST_GOLD, 100 * stage],
  [ITEM_HERO_EXP_CARD, 20 * stage],
  [ITEM_HERO_STAGE_SMALL, 30 * stage],
  [ITEM_HERO_STAGE_BIG, 5 * stage],
];

/** The packs of the stages: some are free, and two cost money. */
export const stagePacks = (
  shop_id: number,
  prices: readonly number[],
  isTaken: (stage: number) => boolean,
): UpgradeTask[] =>
  prices.map((price, index) => {
    const item_list = stacksOf(contentsOf(index + 1));
    const price_type = price > 0 ? PaymentItemVO.YUAN : COST_GOLD;
    const left_item = new p_payment_shop_item({
      item_id: index + 1,
      price_type,
      price,
      max_buy_num: 1,
      buy_num: Number(price === 0 && isTaken(index + 1)),
      item_list,
    });
    return { id: index + 1, shop_id, left_item, right_item: new p_payment_shop_item() };
  });

/** Sells the packs of the stages that a player has reached. Free ones that he hasn't taken are sent at the end. */
export function sellStages(
  shop: number,
  endFor: (player: Player) => number,
  tasksOf: (player: Player) => readonly UpgradeTask[],
  isOpen: (player: Player, stage: number) => boolean,
  tell: (task: UpgradeTask) => Message,
): void {
  counters.set(shop, (player, giftId) => {
    const task = tasksOf(player).find(({ id }) => id === giftId);
    if (!task || task.left_item.buy_num >= task.left_item.max_buy_num) return refusal('已售罄');
    if (!isOpen(player, giftId)) return refusal('条件未达成');
    const { price, item_list } = task.left_item;
    if (price > 0 && endFor(player) <= now()) return refusal('活动已结束');
    const deliver = () => {
      task.left_item.buy_num++;
      return [
        tell(task),
        ...reward(
          player,
          item_list.map(({ type_id, num }): Price => [type_id, num]),
        ),
      ];
    };
    return price > 0 ? purchase(player, price, '成长礼包', deliver) : deliver();
  });
}

/** Takes all free packs that the player could take now. */
export function claimStages(shop: number, player: Player, tasks: readonly UpgradeTask[]): void {
  for (const { id, left_item } of tasks) if (left_item.price === 0) counters.get(shop)!(player, id);
}

/** The packs that such an activity sells for money in a shop of its own. */
export const upgradeOffers = (shop: number): Pack[] =>
  [
    { price: 6, gold: 60 },
    { price: 30, gold: 300 },
    { price: 68, gold: 680 },
    { price: 128, gold: 1280 },
  ].map(({ price, gold }, index) => ({
    id: shop * 10 + index,
    name: `${'初中高特'[index]}级礼包`,
    price,
    worth: [price * 10],
    limit: 3,
    goods: [
      [COST_GOLD, gold],
      [chestOfHeroes, index + 1],
      [ITEM_HERO_STAGE_BIG, 10 * (index + 1)],
    ],
  }));

/** The rows of these packs in the client's tables. Dearer packs have a richer chest. */
export const offerRows = (offers: readonly Pack[]) =>
  rowsOf(
    tables.cfg_payment_shop_item,
    offers.map(({ id, name }, index) => ({
      item_id: id!,
      iocn: `chest_${index + 1}`,
      item_name: name,
      param: 'best_offer',
    })),
  );

export const placeGains = (gold: number): Price[] => [
  [COST_GOLD, gold],
  [chestOfHeroes, Math.ceil(gold / 250)],
  [ITEM_HERO_EXP_CARD, gold / 10],
];
