/*
 * Plays the shops through the real panels against a demo server. A test enters the demo world,
 * opens a panel by a command or a link, taps, and then compares the texts on the stage, the
 * player's possessions and the messages that the server got. The world can be changed directly on
 * the server's side, in which case the client learns of it only by a push or by asking again.
 * `game.stage.wait` lets the time pass that answers, hints and countdowns need.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { m_system_heartbeat_toc } from '#core/net/connectionMessages';
import { p_hero, p_kv, p_shop_item } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { textColor } from '#core/util/palette';
import { Player } from '#demo/server/World';
import { climbOf } from '#demo/world/adventures/trialClimb';
import { ladderOf } from '#demo/world/contests/arenaLadder';
import { refund } from '#demo/world/costs';
import { comingHeroes, rosterOf } from '#demo/world/heroes/heroes';
import { giveSkin, skinsForSale } from '#demo/world/heroes/heroSkin';
import { chipOf } from '#demo/world/items/chips';
import { bagOf, gain } from '#demo/world/items/items';
import { memento } from '#demo/world/items/uses';
import { roleOf } from '#demo/world/role';
import { shops } from '#demo/world/shop/shopStock';
import { EventType } from '#engine/core/EventType';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { ScrollBar } from '#engine/ui/ScrollBar';
import { TrialDataCenter } from '#modules/adventures/trial/TrialDataCenter';
import { ArenaDataCenter } from '#modules/contests/arena/ArenaDataCenter';
import { followPath, pathsOf } from '#modules/gear/itemTips/obtainPaths';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { TopInsAuto } from '#ui/dialogs/TopInsAuto';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ImageTabItem } from '#ui/tabs/ImageTabItem';
import { OtherShopDialog } from './dialog/OtherShopDialog.ts';
import { ShopBuyTipDialog } from './dialog/ShopBuyTipDialog.ts';
import { OtherShopItem } from './OtherShopItem.ts';
import { ShopDataCenter } from './ShopDataCenter.ts';
import { ShopItemDataVO } from './ShopItemDataVO.ts';
import { ShopVO } from './ShopVO.ts';
import { shopHooks } from './shopHooks.ts';
import { m_shop_buy_tos, m_shop_info_toc, m_shop_info_tos, m_shop_reset_tos } from './shopMessages.ts';
import { ShopFront } from './view/ShopFront.ts';
import { ShopRewardItem } from './view/ShopRewardItem.ts';

const demo = useDemoWorld();

function openShop(shop_id: number): DemoGame {
  const game = demo.enter();
  // Enough stars for the golden equipment.
  climbOf(game.player).bestStars = 60;
  // Shops 105 to 111 are opened on the second floor and the others on the first: 105 gives floor
  // 2, 118 gives floor 1. The stars are set before, so that they are already there when the shop
  // is asked for.
  game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id, floor: shop_id >= 105 && shop_id <= 111 ? 2 : 1 });
  return game;
}

/**
 * Searches by the name that a cell shows at the moment of the call. After a refresh the old name
 * may be gone, so a test that wants to follow a cell has to keep it from before.
 */
const cellOf = (game: DemoGame, name: string) =>
  game.findAll(OtherShopItem).find((cell) => cell.nameTxt.text === name)!;

test('whatever is for sale is good for something', () => {
  demo.enter();
  const sold = shops.flatMap(({ stock }) => stock(0)).map(({ item_id }) => ConfigManager.cfg_itemCache.get(item_id)!);
  // Comparing the offenders with an empty list, rather than counting them, makes a failure print
  // the items concerned.
  expect(sold.filter(({ desc }) => desc === '' || desc === memento)).toEqual([]);
});

test('who follows a link to a shop stands in that one, and may buy there what his place allows', () => {
  const game = demo.enter();
  const { CHAOS_SHOP, RANDOM_BOSS_SHOP, RANDOM_BOSS_REWARD_SHOP } = ShopVO;
  const wanted = [CHAOS_SHOP, RANDOM_BOSS_SHOP, RANDOM_BOSS_REWARD_SHOP];
  // The links are followed one after the other with the panel left open, so a link must also
  // switch a panel that already shows another shop.
  const found = wanted.map((shop) => {
    SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, shop);
    game.stage.wait(400);
    return game.findAll(ShopFront)[0]?.shopId;
  });
  expect(found).toEqual(wanted);
  // The last of the three shops is still open here. It has goods with a weekly limit that the
  // player may buy, and further on some that wait for the first place.
  expect(game.texts.join()).toMatch(/每周限购：.*排名进入1名/);
});

test('what the arena promises for a rank, and the tower for stars, is sold to whoever gets there', () => {
  const game = demo.enter();
  const { next_unlock_item, next_unlock_rank } = ArenaDataCenter.instance;
  // Asks the server on each call, because the test changes rank and stars in the server's world
  // without pushing anything to the client.
  const goodsOf = (shopId: number) => {
    ShopDataCenter.instance.m_shop_info_tos(shopId);
    game.stage.wait(400);
    return ShopDataCenter.instance.getShopVoByShopID(shopId)!.item_list;
  };
  const isSold = () => {
    return !goodsOf(ShopVO.ARENA_REWARD_SHOP).find(({ info }) => info.item_id === next_unlock_item)!.isBtnGray;
  };
  const stars = () => goodsOf(ShopVO.GOLD_EQUIP_TWO_SHOP)[0].shop_other_param;
  expect([isSold(), stars()]).toEqual([false, climbOf(game.player).bestStars]);
  // The rank is set to exactly the one promised, so the boundary itself has to unlock the goods.
  // The stars go down to 30 to show that the shop reports the present value.
  ladderOf(game.player).bestRank = next_unlock_rank;
  climbOf(game.player).bestStars = 30;
  expect([isSold(), stars()]).toEqual([true, 30]);

  // The dialog that tells of the unlocked goods leads to them with one tap.
  const { instance: arena } = ArenaDataCenter;
  // The dialog takes its news from the data center, so they are written there instead of being
  // earned in a fight.
  Object.assign(arena, {
    unlocked_item: next_unlock_item,
    hintUpInfo: { cur_rank: 30, his_min_rank: 40, reward_gold: 9 },
  });
  game.raise(ModuleCommand.OPEN_ARENA_HINT_UP_DIALOG);
  game.tapOn('排名商店已解锁【陈年杜康】，前往看看');
  game.stage.wait(400);
  expect(game.texts).toContain('当前最高排名：30名');
});

test('whoever has never had a place in the arena reads so in its shop, and is sold nothing for one', () => {
  const game = demo.enter();
  // Takes the rank of a newly made player, so the test needn't know which value stands for having
  // had no place.
  ladderOf(game.player).bestRank = ladderOf(new Player('newcomer', 1)).bestRank;
  game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id: ShopVO.ARENA_REWARD_SHOP, floor: 1 });
  expect(game.texts).toContain('当前最高排名：未上榜');
  const { gold } = roleOf(game.player).attr;
  game.tap(game.findAll(OtherShopItem)[0].buyBtn);
  expect(roleOf(game.player).attr.gold).toBe(gold);
});

test('what there is only one of is bought with a tap, and then sold out', () => {
  const game = openShop(ShopVO.HERO_SHOP);
  const soulsBefore = roleOf(game.player).attr.hero_soul;
  // The bag has no entry for chips that the player lacks, hence the 0. The test compares
  // differences, as he may own some already: one purchase brings 5 chips for 160 souls.
  const chips = () => bagOf(game.player).goods.find(({ type_id }) => type_id === chipOf(150101))?.num ?? 0;
  const chipsBefore = chips();
  const cell = cellOf(game, '曹操碎片');
  game.tap(cell.buyBtn);
  expect([chips() - chipsBefore, soulsBefore - roleOf(game.player).attr.hero_soul]).toEqual([5, 160]);
  expect([cell.limitTxt.innerHTML, cell.soldStamp.visible]).toEqual([expect.stringContaining('1/1'), true]);
  // The client itself turns down the second tap: the text appears, and the server has still got
  // one purchase.
  game.tap(cell.buyBtn);
  expect(game.texts).toContain('已经达到购买上限');
  expect(game.server.sent(m_shop_buy_tos)).toHaveLength(1);
});

test('a skin that the player has won elsewhere isn’t sold to him again', () => {
  const game = demo.enter();
  game.server.push(...giveSkin(game.player, skinsForSale[0]));
  game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id: ShopVO.HERO_SKIN_SHOP, floor: 1 });
  const [won, other] = game.findAll(OtherShopItem);
  expect([won.soldStamp.visible, other.soldStamp.visible]).toEqual([true, false]);
  const { gold } = roleOf(game.player).attr;
  // Goes past the panel and sends the purchase directly, so it is the server that has to refuse a
  // skin the player already owns.
  ShopDataCenter.instance.m_shop_buy_tos(ShopVO.HERO_SKIN_SHOP, 1, 1);
  game.stage.wait(100);
  expect(roleOf(game.player).attr.gold).toBe(gold);
});

test('goods with a limit for each day come back, those with one for good don’t', () => {
  const game = demo.enter();
  // The goods of the arena's shop are tied to a rank; with the first place the purchase below can
  // go through.
  ladderOf(game.player).bestRank = 1;
  const shops = [ShopVO.BI_WU_SHOP, ShopVO.ARENA_REWARD_SHOP];
  const bought = () =>
    shops.map((shop) => {
      ShopDataCenter.instance.m_shop_info_tos(shop);
      game.stage.wait(400);
      const { item_list } = ShopDataCenter.instance.getShopVoByShopID(shop)!;
      // Searched by id and not by position, since sold out goods move to the end of the list.
      return item_list.find(({ info }) => info.goods_id === 1)!.info.buy_num;
    });
  for (const shop of shops) ShopDataCenter.instance.m_shop_buy_tos(shop, 1, 1);
  expect(bought()).toEqual([1, 1]);
  game.nextDay();
  expect(bought()).toEqual([0, 1]);
});

test('a hint lies over the goods for a moment, and once only', () => {
  const hint = '集齐可招募或升星';
  const game = openShop(ShopVO.HERO_SHOP);
  expect(game.texts).toContain(hint);
  // By 3100 ms the hint has to be gone. The panel is then closed and opened anew, so the memory of
  // having shown it must outlast the dialog.
  game.stage.wait(3100);
  expect(game.texts).not.toContain(hint);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id: ShopVO.HERO_SHOP, floor: 1 });
  expect(game.texts).not.toContain(hint);
});

test('of other goods the player says how many', () => {
  const game = openShop(ShopVO.BI_WU_GAOJI);
  game.tap(cellOf(game, '附魔精华').buyBtn);
  // One piece is chosen at first. 500 at 5折, which is half price, means a full price of 1000; the
  // third piece at 800 is therefore 8折.
  expect(game.texts).toEqual(expect.arrayContaining(['最多可购买5个', '500', '5折']));
  for (const button of ['+1', '+1']) game.tapOn(button);
  // The third piece costs 800, all three cost 500 + 600 + 800.
  expect(game.texts).toEqual(expect.arrayContaining(['800', '1900', '8折']));
  game.tapOn('购 买');
  expect(game.findAll(ShopBuyTipDialog)).toHaveLength(0);
  expect(cellOf(game, '附魔精华').limitTxt.innerHTML).toContain('每周限购：3/5');
});

test('whoever buys one after the other is asked how many of the next one until he has said it', () => {
  const game = openShop(ShopVO.HERO_SHOP);
  // The answer to the first purchase takes 900 ms, so the second tap comes while it is still on
  // its way. Goods that are otherwise bought with a tap then open the question how many.
  game.server.delayMs = 900;
  game.tap(cellOf(game, '曹操碎片').buyBtn);
  game.tap(cellOf(game, '张辽碎片').buyBtn);
  game.stage.wait(1000);
  expect(cellOf(game, '曹操碎片').limitTxt.innerHTML).toContain('1/1');
  // The answer to the first purchase has arrived by now and must not close the question about the
  // other goods.
  expect(game.findAll(ShopBuyTipDialog)).toHaveLength(1);
});

test('a purchase whose answer was lost with the line is not offered again at its old price', () => {
  const game = openShop(ShopVO.BI_WU_GAOJI);
  game.tap(cellOf(game, '附魔精华').buyBtn);
  // The delay has to be set before the tap, so that the purchase reaches the server while its
  // answer is still under way when the line is cut. Back at 0, it lets the new connection load the
  // shop at once.
  game.server.delayMs = 5000;
  game.tapOn('购 买');
  game.server.delayMs = 0;
  game.cutLine();
  // The server did carry out the purchase, so the reloaded shop counts it, and the question with
  // the old price is gone.
  expect(cellOf(game, '附魔精华').limitTxt.innerHTML).toContain('每周限购：1/5');
  expect(game.findAll(ShopBuyTipDialog)).toHaveLength(0);
});

/** Puts other goods in the places of the shop's goods. */
function exchangeGoods(game: DemoGame, shop_id: number): void {
  const { shop_type, item_list } = ShopDataCenter.instance.getShopVoByShopID(shop_id)!;
  // Everything but the item stays the same, `goods_id` and price included, so the client can
  // notice the exchange by `item_id` alone.
  const others = item_list.map(({ info }) => new p_shop_item({ ...info, item_id: ItemConst.ITEM_HERO_EXP_CARD }));
  game.server.push(new m_shop_info_toc({ shop_id, shop_type, item_list: others }));
  game.stage.wait(100);
}

test('whoever is asked how many he wants buys nothing else that has come to its place', () => {
  const game = openShop(ShopVO.BI_WU_GAOJI);
  game.tap(cellOf(game, '附魔精华').buyBtn);
  exchangeGoods(game, ShopVO.BI_WU_GAOJI);
  expect(game.findAll(ShopBuyTipDialog)).toHaveLength(0);
});

test('nor does whoever is asked whether he wants to spend gold', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SHOP_DIALOG, { child_id: ShopVO.MYSTER_SHOP });
  game.tap(cellOf(game, '精炼石').buyBtn);
  exchangeGoods(game, ShopVO.MYSTER_SHOP);
  // The player confirms after the exchange. The goods therefore have to be compared again at the
  // confirmation, not just when the question is asked.
  game.tapOn('确 认');
  expect(game.server.sent(m_shop_buy_tos)).toEqual([]);
});

test('nobody chooses more than he can pay for; the button for the most stops at a hundred', () => {
  const game = openShop(ShopVO.FAMILY_SHOP);
  game.tap(cellOf(game, '兵书').buyBtn);
  game.tapOn('最大');
  const [dialog] = game.findAll(ShopBuyTipDialog);
  const { countBox } = dialog;
  expect(countBox.count).toBe(100);
  // Setting the text in code doesn't count as typing, so the input event is raised by hand to have
  // the number checked.
  countBox.inputNum.text = '250';
  countBox.inputNum.event(EventType.INPUT);
  // A piece costs 10,000.
  const affordable = () => Math.floor(roleOf(game.player).attr.silver / 10_000);
  expect(countBox.count).toBe(affordable());
  // The limit follows the player's money.
  game.server.push(...refund(game.player, [[ItemConst.COST_SILVER, 50_000]]));
  game.stage.wait(100);
  // The refund pays for five more pieces, and `affordable` reckons with the new sum. The test
  // needs a player who can pay for at least 100 pieces but not for more than 250.
  countBox.count = 250;
  expect(countBox.count).toBe(affordable());
});

test('what a purchase leaves too little money for turns grey, with a red price', () => {
  const game = demo.enter();
  // The first piece costs 160, the second one 96.
  game.setRole({ hero_soul: 200 });
  game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id: ShopVO.HERO_SHOP, floor: 1 });
  const look = () => {
    const { buyBtn, priceTxt } = cellOf(game, '张辽碎片');
    return [buyBtn.gray, priceTxt.color === textColor.bad];
  };
  expect(look()).toEqual([false, false]);
  game.tap(cellOf(game, '曹操碎片').buyBtn);
  expect(look()).toEqual([true, true]);
});

test('what the player buys out stays where it is under its stamp, and stands last when he comes back', () => {
  const sold = (game: DemoGame) => game.findAll(OtherShopItem).map(({ soldStamp }) => soldStamp.visible);
  const game = openShop(ShopVO.GOLD_EQUIP_ONE_SHOP);
  game.setRole({ prestige: 10_000 });
  game.tap(game.findAll(OtherShopItem)[0].buyBtn);
  // The cell keeps its place while the panel is open, so that the goods don't move under the
  // player's finger. One piece is sold out, so `indexOf` finds exactly that one.
  expect(sold(game).indexOf(true)).toBe(0);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id: ShopVO.GOLD_EQUIP_ONE_SHOP, floor: 2 });
  expect(sold(game).indexOf(true)).toBe(sold(game).length - 1);
});

test('who lacks the money is told where it comes from', () => {
  const game = openShop(ShopVO.GOLD_EQUIP_THREE_SHOP);
  game.setRole({ prestige: 0 });
  game.tap(cellOf(game, '天命剑').buyBtn);
  expect(game.texts).toEqual(expect.arrayContaining(['名望数量不足', '获得途径']));
  expect(game.server.sent(m_shop_buy_tos)).toHaveLength(0);
});

test('what is still locked says why', () => {
  const game = openShop(ShopVO.BI_WU_SHOP);
  // For locked goods the reason stands in `limitTxt`, where the limit would be otherwise, and the
  // button is disabled.
  const locked = ['军需礼包', '名将自选箱'].map((name) => cellOf(game, name));
  expect(locked.map(({ limitTxt, buyBtn }) => [limitTxt.innerHTML, buyBtn.disabled])).toEqual([
    ['主公达到75级可购买', true],
    ['9天后解锁购买', true],
  ]);
});

test('equipment that the player has earned comes first, sold out pieces last', () => {
  const game = openShop(ShopVO.GOLD_EQUIP_THREE_SHOP);
  const goods = ShopDataCenter.instance.getShopVoByShopID(ShopVO.GOLD_EQUIP_THREE_SHOP)!.item_list;
  // `openShop` gives 60 stars, so the pieces for 50 and 60 are earned and stand before those for
  // 70 and 80.
  expect(goods.map(({ other_limit }) => other_limit)).toEqual([50, 50, 60, 60, 70, 70, 80, 80]);
  game.tap(cellOf(game, '天命剑').buyBtn);
  // `goods` is the array taken before the purchase. The list itself is put in order at once, even
  // though the cells of an open panel stay where they are.
  expect(goods.at(-1)!.isSellOut).toBe(true);
});

test('before a refresh takes red chips away, the player is asked', () => {
  const game = openShop(ShopVO.HERO_SHOP);
  const first = cellOf(game, '曹操碎片');
  game.tapOn('免费刷新 (3/3)');
  expect(game.texts.find((text) => text.startsWith('有未购买红将'))).toContain('张辽');
  // The first tap merely asks and names the heroes whose chips would go; the goods change after
  // this confirmation.
  game.tapOn('继续刷新');
  expect(game.texts).toContain('免费刷新 (2/3)');
  expect(first.nameTxt.text).not.toBe('曹操碎片');
});

test('a dot asks to sell only chips that no star takes any more', () => {
  const game = openShop(ShopVO.HERO_SHOP);
  const [hero] = rosterOf(game.player);
  game.server.push(gain(game.player, chipOf(hero.type_id), 40));
  game.stage.wait(100);
  const isAsked = () => game.findAll(OtherShopDialog)[0].btnSellChips.getChildByName('redPoint')?.visible ?? false;
  expect(isAsked()).toBe(false);
  // The star is written straight into the client's record of the hero. The chip gained afterwards
  // gives the client a reason to reckon the dot again.
  shopHooks.heroes.getHeroByTypeId(hero.type_id)!.star = ConfigManager.cfg_hero_baseCache.get(hero.type_id)!.max_star;
  game.server.push(gain(game.player, chipOf(hero.type_id), 1));
  game.stage.wait(100);
  expect(isAsked()).toBe(true);
});

test('heroes whom the shop of heroes announces come when it says so, and before that to those who have them', () => {
  const game = demo.enter();
  const { HERO_SHOP } = ShopVO;
  const chipsOnDay = (day: number) => {
    vi.setSystemTime(game.server.now + day * 86_400_000);
    const found = new Set<number>();
    // One refresh shows just part of what the shop can offer, so the goods of six are gathered in
    // a set before the coming heroes are looked for.
    for (let refreshes = 0; refreshes < 6; refreshes++) {
      ShopDataCenter.instance.m_shop_reset_tos(HERO_SHOP);
      game.stage.wait(1000);
      for (const { info } of ShopDataCenter.instance.getShopVoByShopID(HERO_SHOP)!.item_list) found.add(info.item_id);
    }
    return comingHeroes.map((hero) => found.has(chipOf(hero)));
  };
  const seen = [chipsOnDay(0), chipsOnDay(10)];
  // The third hero hasn't been announced as arrived by day 10, but from now on the player has him.
  // His chips must then turn up, while the second hero's still don't.
  rosterOf(game.player).push(new p_hero({ type_id: comingHeroes[2] }));
  seen.push(chipsOnDay(11));
  expect(seen).toEqual([
    [false, false, false],
    [true, false, false],
    [true, false, true],
  ]);
});

test('free refreshes are used one after the other, as fast as the player likes', () => {
  const game = openShop(ShopVO.HERO_SHOP);
  for (const label of ['免费刷新 (3/3)', '免费刷新 (2/3)', '免费刷新 (1/3)']) {
    game.tapOn(label);
    // The question comes up only if the refresh would take red chips away, which depends on the
    // goods that happen to be there.
    if (game.texts.includes('继续刷新')) game.tapOn('继续刷新');
    game.stage.wait(600);
  }
  expect(game.texts.some((text) => text.startsWith('免费刷新'))).toBe(false);
});

test('the market counts its refreshes, and offers more for a higher VIP level', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SHOP_DIALOG, { child_id: ShopVO.SHEN_BING_SHOP });
  game.tapOn('免费刷新 (1/1)');
  game.stage.wait(1000);
  game.tapOn('20 刷新');
  // The free refresh isn't counted, the paid one is: 1 of 21 used leaves 20. Both went to the
  // server as the same message, hence two of them.
  expect(game.texts.find((text) => text.startsWith('免费刷新：'))).toMatch(/刷新次数：20\/21$/);
  expect(game.server.sent(m_shop_reset_tos)).toHaveLength(2);
  game.raise(ModuleCommand.OPEN_SHOP_DIALOG);
  // The counts left out are 0, so there is no free refresh and 0 of 0 are used, which makes the
  // VIP offer due. A `next_free_time` of 1 is long past, and the countdown has to stand at zero
  // instead of running below it.
  game.server.push(new m_shop_info_toc({ shop_id: ShopVO.SHEN_BING_SHOP, type: 1001, next_free_time: 1 }));
  game.stage.wait(1000);
  expect(game.texts.find((text) => text.startsWith('免费刷新：'))).toMatch(/^免费刷新：00:00:00/);
  game.tapOn('更多次数');
  expect(game.texts).toContain('提升VIP');
});

test('the shop for tallies says when it opens', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SHOP_DIALOG, { child_id: ShopVO.HUFU_SHOP });
  const shop = { shop_id: ShopVO.HUFU_SHOP, type: 1001, next_open_days: 3, reset_price: 20 };
  game.server.push(new m_shop_info_toc(shop));
  game.stage.wait(100);
  expect(game.texts.join()).not.toContain('刷新');
  // The message does name a currency and a price for a refresh, yet a shop that isn't open must
  // show neither the button nor the countdown.
  expect(game.findAll(ShopFront).map(({ resetBtn }) => resetBtn.visible)).toEqual([false]);
  expect(game.texts.find((text) => text.startsWith('商店将于'))).toContain('商店将于3天后开启');
  expect(game.findAll(OtherShopItem)).toHaveLength(0);
  // Open, but without any goods.
  game.server.push(new m_shop_info_toc({ ...shop, next_open_days: 0 }));
  game.stage.wait(100);
  expect(game.texts.join()).toContain('敬请期待');
});

test('the shop for tallies is open while they are found, and later to those who have some left', () => {
  const game = demo.enter();
  // The tallies are set before the panel opens, and the panel is closed again after counting, so
  // each call sees the shop as opened with that number of tallies.
  const goodsWith = (tallies: number) => {
    game.setRole({ hufu: tallies });
    game.raise(ModuleCommand.OPEN_SHOP_DIALOG, { child_id: ShopVO.HUFU_SHOP });
    const { length } = game.findAll(OtherShopItem);
    game.closeDialogs();
    return length > 0;
  };
  const during = goodsWith(0);
  // From Wednesday to Saturday.
  game.stay(3);
  // The calls run from left to right on the same later day: 20 tallies still open the shop, 0 no
  // longer do.
  expect([during, goodsWith(20), goodsWith(0)]).toEqual([true, true, false]);
});

test('each shop is asked for once while the panel is open', () => {
  const game = openShop(ShopVO.BI_WU_SHOP);
  // Goes to the second shop, back and there again. Without remembering what has been asked for,
  // each tap would send another request.
  for (const name of ['高级竞技', '竞技商店', '高级竞技']) game.tapOn(name);
  const { BI_WU_SHOP, BI_WU_GAOJI } = ShopVO;
  const asked = game.server.sent(m_shop_info_tos).map(({ shop_id }) => shop_id);
  expect(asked.filter((shop) => shop === BI_WU_SHOP || shop === BI_WU_GAOJI)).toEqual([BI_WU_SHOP, BI_WU_GAOJI]);
  // Opening the panel while it is already open must not put a second one on top.
  game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { floor: 2 });
  expect(game.findAll(OtherShopDialog)).toHaveLength(1);
});

test('a free refresh calls the player to the shop, its tab and its floor', () => {
  const game = openShop(ShopVO.HERO_SHOP);
  const { OTHER_SHOP, LOTTERY_NORMAL } = PanelEventConstants;
  const { BIG_TAB_RED_ID, FLOOR_RED_ID } = ShopDataCenter;
  const dots = () =>
    [ShopVO.HERO_SHOP, BIG_TAB_RED_ID + ShopVO.HERO_SHOP, FLOOR_RED_ID + 1].map((id) =>
      RedPointMgr.ins.getRedNum(OTHER_SHOP, id),
    );
  expect([dots(), RedPointMgr.ins.getRedNum(LOTTERY_NORMAL, ShopVO.HERO_SHOP)]).toEqual([[1, 1, 1], 1]);
  // A message with nothing but the id means no free refreshes, so the dots of shop, tab and floor
  // have to go out together.
  game.server.push(new m_shop_info_toc({ shop_id: ShopVO.HERO_SHOP }));
  game.stage.wait(100);
  expect(dots()).toEqual([0, 0, 0]);
});

test('a single shop stands alone, and the purchase closes all questions how many', () => {
  const game = demo.enter();
  // No shop has the id 0, so the dialog closes itself and leaves no goods behind.
  game.raise(ModuleCommand.OPEN_SHOP_SHOW_DIALOG, 0);
  expect(game.findAll(OtherShopItem)).toHaveLength(0);
  game.raise(ModuleCommand.OPEN_SHOP_SHOW_DIALOG, ShopVO.BI_WU_SHOP);
  const [goods] = ShopDataCenter.instance.getShopVoByShopID(ShopVO.BI_WU_SHOP)!.item_list;
  // Two requests for the same goods open two questions. After the purchase the second one would
  // offer an outdated price, so both have to close.
  for (let asked = 0; asked < 2; asked++) game.raise(ModuleCommand.REQUEST_BUY_SHOP_GOOD, goods);
  expect(game.findAll(ShopBuyTipDialog)).toHaveLength(2);
  game.tapOn('购 买');
  expect(game.findAll(ShopBuyTipDialog)).toHaveLength(0);
});

test('of a locked shop players hear when they tap on it, not when they come to its neighbour', () => {
  const game = demo.enter();
  const rules = ConfigManager.cfg_sys_openlvCache.get(PanelEventConstants.OTHER_SHOP)!;
  const locked = ShopVO.BI_WU_GAOJI;
  const like = ShopVO.ZHENTU_1_SHOP;
  // Borrows the rule of another shop and raises its level to 90. The config is shared by the
  // tests, so the entry is taken out again when this one ends, even if it fails.
  rules.set(locked, { ...rules.get(like)!, childId: locked, openLevel: 90 });
  onTestFinished(() => void rules.delete(locked));
  game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { floor: 1 });
  const isTold = () => game.texts.some((text) => text.startsWith('主公90级解锁'));
  // Reaching the neighbouring tab must stay silent about the locked shop; the message belongs to
  // the tap on the shop itself.
  game.tap(game.findAll(ImageTabItem)[1]);
  expect(isTold()).toBe(false);
  game.tapOn('高级竞技');
  expect(isTold()).toBe(true);
});

test('a rank is worth what is for that rank and the ones below it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RANDOM_BOSS_SHOP_REWARD_DIALOG);
  game.tapOn('排名奖励');
  // The player has the 38th place.
  const rows = game.findAll(ShopRewardItem).map(({ limitTxt, buyBtn }) => [limitTxt.innerHTML, buyBtn.disabled]);
  const limit = expect.stringContaining('每周限购：0/5');
  expect(rows).toEqual([
    [limit, false],
    [limit, false],
    ['排名进入30名', true],
    ['排名进入10名', true],
    ['排名进入3名', true],
    ['排名进入1名', true],
  ]);
  game.tap(game.findAll(ShopRewardItem)[0].buyBtn);
  game.tapOn('购 买');
  expect(game.server.sent(m_shop_buy_tos)).toHaveLength(1);
});

test('nobody reads that he has no place among the merits before the server has told it', () => {
  const game = demo.enter();
  // The goods are loaded before the delay is set, so only the rank is still under way when the
  // dialog opens. Until it arrives, the label stands without a value.
  ShopDataCenter.instance.m_shop_info_tos(ShopVO.RANDOM_BOSS_SHOP);
  game.stage.wait(100);
  game.server.delayMs = 800;
  game.raise(ModuleCommand.OPEN_RANDOM_BOSS_SHOP_REWARD_DIALOG);
  expect(game.texts).toContain('当前排名：');
  game.stage.wait(1000);
  expect(game.texts.join()).toMatch(/当前排名：\d+名/);
});

test('merit shops of the city’s shop open to those of a rank, too', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SHOP_SHOW_DIALOG, ShopVO.RANDOM_BOSS_REWARD_SHOP);
  game.stage.wait(100);
  // The player has the 38th place.
  expect(game.texts).not.toContain('排名进入50名');
  expect(game.texts).toContain('排名进入30名');
});

test('the way to an item leads into a shop that has it', () => {
  const game = demo.enter();
  const { instance: center } = ShopDataCenter;
  // Follows an item's ways to their rows and reads each link as a panel followed by a shop. Links
  // to other panels, or without a shop, drop out.
  const shopsFor = ({ get_path }: ConfigManager.cfg_item) =>
    numberList(get_path)
      .flatMap((way) => ConfigManager.cfg_huoqutujing_Cache.get(way) ?? [])
      .map(({ link }) => numberList(link))
      .flatMap(([panel, shopId]) => (panel === PanelEventConstants.OTHER_SHOP && shopId ? [shopId] : []));
  const hasIt = (shopId: number, typeId: number) =>
    center.getShopVoByShopID(shopId)?.item_list.some(({ info }) => info.item_id === typeId) ?? false;
  const isInCity = (shopId: number) => ConfigManager.cfg_shopCache.get(shopId)!.floor > 0;
  const items = [...ConfigManager.cfg_itemCache.values()];
  // `hasIt` knows only shops that the client has loaded, so all shops that any item leads to are
  // asked for first, each one once.
  for (const shopId of new Set(items.flatMap(shopsFor))) center.m_shop_info_tos(shopId);
  game.stage.wait(100);
  const misleading = items.filter((item) =>
    shopsFor(item).some((shopId) => !isInCity(shopId) || !hasIt(shopId, item.type_id)),
  );
  expect(misleading.map(({ name }) => name)).toEqual([]);
});

test('whoever lacks what a shop takes reads where it comes from', () => {
  demo.enter();
  const currencies = [...ConfigManager.cfg_shopCache.values()].flatMap(({ use_currency, use_currency_2 }) =>
    [use_currency, use_currency_2].flatMap((typeId) => ConfigManager.cfg_itemCache.get(typeId) ?? []),
  );
  expect(currencies.filter(({ get_path }) => pathsOf(get_path).length === 0).map(({ name }) => name)).toEqual([]);
});

test('a way into a shop that is hidden says so', () => {
  const game = demo.enter();
  // The switch is global and would hide the shops from later tests. Its reset is registered before
  // it is turned off, so it also happens if an expectation fails.
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  GlobalConfig.showRecharge = false;
  SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.HERO_SHOP);
  game.stage.wait(400);
  expect([game.findAll(OtherShopDialog), game.texts.includes('暂未开放！')]).toEqual([[], true]);
  // The shop isn't listed among the ways to its items, either.
  game.raise(ModuleCommand.OPEN_GOODS_PATH_DIALOG, GoodsVO.GetVoByTypeId(ItemConst.COST_JIAN_LIAN_SHI_1));
  expect([game.texts.includes('挂机掉落'), game.texts.includes('竞技商店')]).toEqual([true, false]);
});

test('whoever goes from a shop to where its currency comes from is back at that shop afterwards', () => {
  const game = openShop(ShopVO.BI_WU_SHOP);
  // Changes the tab after opening, so that coming back to the shop named at the opening would not
  // be enough.
  game.tapOn('高级竞技');
  const { get_path } = ConfigManager.cfg_itemCache.get(ItemConst.COST_MING_WANG)!;
  followPath(pathsOf(get_path)[0], ItemConst.COST_MING_WANG);
  game.stage.wait(1000);
  expect(game.findAll(ShopFront)).toEqual([]);
  // Closing the panel that the path led to has to bring the shop back, at the tab that was left.
  dialogs.topDialog()!.close(Dialog.CLOSE);
  game.stage.wait(1000);
  expect(game.findAll(ShopFront).map(({ shopId }) => shopId)).toEqual([ShopVO.BI_WU_GAOJI]);
});

test('the last shop for golden equipment calls once it sells something to the player, until he has seen it', () => {
  const { GOLD_EQUIP_FOUR_SHOP } = ShopVO;
  const game = demo.enter();
  const dot = () => RedPointMgr.ins.getRedNum(PanelEventConstants.OTHER_SHOP, GOLD_EQUIP_FOUR_SHOP);
  expect(dot()).toBe(0);
  climbOf(game.player).bestStars = 100;
  // The stars were raised in the server's world alone; the client hears of them by asking for the
  // tower's state.
  TrialDataCenter.instance.m_climb_tower_info_tos();
  game.stage.wait(100);
  expect(dot()).toBe(1);
  const shop = ShopDataCenter.instance.getShopVoByShopID(GOLD_EQUIP_FOUR_SHOP)!;
  const goods = shop.item_list.map(({ info }) => info);
  // Pushes the shop with one change made to all of its goods and returns the dot. The other fields
  // are sent along unchanged, so the change alone can make the difference.
  const dotWith = (change: Partial<p_shop_item>) => {
    const item_list = goods.map((one) => new p_shop_item({ ...one, ...change }));
    const { shop_id, shop_type, other_params } = shop;
    game.server.push(new m_shop_info_toc({ shop_id, shop_type, other_params, item_list }));
    game.stage.wait(100);
    return dot();
  };
  const params = [new p_kv({ key: ShopItemDataVO.KEY_OPEN_DAY, val: DataCenter.serverOpenedDay + 1 })];
  const later = [dotWith({ level_limit: DataCenter.myLevel + 1 }), dotWith({ params })];
  // Goods that need one level more, or open a day later, call nobody. Without a change the dot
  // returns, which shows that nothing but the conditions had put it out.
  expect([...later, dotWith({})]).toEqual([0, 0, 1]);
  game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id: GOLD_EQUIP_FOUR_SHOP, floor: 2 });
  game.closeDialogs();
  game.stage.wait(100);
  expect(dot()).toBe(0);
});

test("the tavern doesn't call for its shop while that is hidden", () => {
  const game = demo.enter();
  // The shop is hidden first and shown second, so the dot has to go out and also come back without
  // new data from the server.
  const dots = [false, true].map((isShown) => {
    GlobalConfig.showRecharge = isShown;
    game.raise(ModuleCommand.UPDATE_SHOW_RECHARGE_STATE);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.LOTTERY_NORMAL, ShopVO.HERO_SHOP);
  });
  expect(dots).toEqual([0, 1]);
});

test('free refreshes that come back can be used at once, also in shops that were left', () => {
  const game = demo.enter();
  const heroDot = () => RedPointMgr.ins.getRedNum(PanelEventConstants.LOTTERY_NORMAL, ShopVO.HERO_SHOP);
  // Uses up the heroes' free refreshes first, so that a dot seen later could only come from new
  // ones.
  while (ShopDataCenter.instance.getShopVoByShopID(ShopVO.HERO_SHOP)!.free_reset_times > 0) {
    ShopDataCenter.instance.m_shop_reset_tos(ShopVO.HERO_SHOP);
    game.stage.wait(100);
  }
  game.raise(ModuleCommand.OPEN_SHOP_DIALOG, { child_id: ShopVO.MYSTER_SHOP });
  game.tapOn('免费刷新 (1/1)');
  const [, other] = game.findAll(ImageTabItem);
  game.stage.wait(1000);
  game.tap(other);
  game.tapOn('免费刷新 (1/1)');
  expect([heroDot(), game.texts.includes('20 刷新')]).toEqual([0, true]);
  const later = Date.now() + 5 * 3_600_000;
  vi.spyOn(Date, 'now').mockReturnValue(later);
  // Client and server have to agree on the new time: `Date.now` gives milliseconds, the heartbeat
  // carries seconds, hence the division by 1000.
  game.server.push(new m_system_heartbeat_toc({ server_time: later / 1000 }));
  game.stage.wait(400);
  // The heroes' shop has one free refresh a day.
  expect([heroDot(), game.texts.includes('免费刷新 (1/1)')]).toEqual([0, true]);
  // Returns to the shop that was left before the hours passed; its free refresh must be back there
  // as well, without opening the panel anew.
  game.tap(game.findAll(ImageTabItem)[0]);
  expect(game.texts).toContain('免费刷新 (1/1)');
  vi.mocked(Date.now).mockRestore();
  game.nextDay();
  expect(heroDot()).toBe(1);
});

test.each([
  ['payment panel', PanelEventConstants.PAYMENT, ShopVO.GOODS_SHOP],
  ['floor', PanelEventConstants.OTHER_SHOP, ShopVO.HERO_SHOP],
])(
  'what the player has come for is in sight, however long the shop of the %s is, and he may look on',
  (_, panel, child) => {
    const game = demo.enter();
    const { ITEM_YUANG_WU_LING_ID: wanted, COST_GOLD: price_type } = ItemConst;
    game.server.answer(m_shop_info_tos, ({ shop_id }) => {
      const item_list = Array.from({ length: 40 }, (_, index) => {
        // The wanted item is the 38th of 40 goods, far enough down that the list has to scroll to
        // bring it into sight.
        const item_id = index === 37 ? wanted : 12000101;
        return new p_shop_item({ goods_id: index + 1, sort_id: index, price: 10, price_type, item_num: 1, item_id });
      });
      return new m_shop_info_toc({ shop_id, item_list });
    });
    SystemAccess.gotoSystemPanelById(panel, child, null, { type_id: wanted });
    game.stage.wait(100);
    expect(game.findAll(OtherShopItem).map(({ nameTxt }) => nameTxt.text)).toContain(
      ConfigManager.cfg_itemCache.get(wanted)!.name,
    );
    // Several scroll bars may be on the stage; the one with the largest range belongs to the long
    // list of goods.
    const shelf = game.findAll(ScrollBar).reduce((one, other) => (other.max > one.max ? other : one));
    shelf.value = 300;
    ShopDataCenter.instance.m_shop_info_tos(child);
    game.stage.wait(100);
    // New data for the same shop must not jump back to the wanted item once the player has
    // scrolled on.
    expect(shelf.value).toBe(300);
  },
);

test.each([
  ['market', ModuleCommand.OPEN_SHOP_DIALOG, null],
  ['shop', ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { shop_id: ShopVO.HERO_SHOP }],
] as const)('the way back from the %s is where all pages have it, beside the purse', (_, opening, data) => {
  const game = demo.enter();
  game.openCity();
  game.raise(opening, data);
  game.stage.wait(400);
  // There has to be exactly one title bar, and it has to carry the purse; a second bar would add
  // another entry to the list.
  expect(game.findAll(TopInsAuto).map((title) => title.getChildByName('purse') !== null)).toEqual([true]);
  game.stage.tapAt(44, 36);
  game.stage.wait(400);
  expect(game.findAll(ShopFront)).toEqual([]);
});
