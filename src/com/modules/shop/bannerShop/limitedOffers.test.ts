/*
 * Plays the sales of packs that end by time, by purchase or by the server, in a demo game that
 * each test enters anew. The tests raise commands to open dialogs, push server messages or write
 * straight into the data centers, let the stage's time run, and then read the texts and dialogs on
 * the screen. Much hangs on the order of the steps, since an offer may be held back until other
 * dialogs have closed. Rows of the config cache outlive a game, so a test that changes one puts it
 * back when it finishes.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_kv } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { climbOf } from '#demo/world/adventures/trialClimb';
import { chapterOf } from '#demo/world/campaign/chapters';
import { campaignOf } from '#demo/world/campaign/progress';
import { chestOfHeroes } from '#demo/world/items/itemTypes';
import { victorsPack } from '#demo/world/shop/achievementPacks';
import { stageOf } from '#demo/world/stages';
import { TrialDataCenter } from '#modules/adventures/trial/TrialDataCenter';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { PushingWork } from '#modules/campaign/guaJi/guaJiMessages';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { LevelUpRewardDialog } from '#modules/people/role/dialog/LevelUpRewardDialog';
import { m_role_level_up_toc } from '#modules/people/role/roleMessages';
import { HandEff } from '#modules/start/guide/HandEff';
import { IconSwitch, MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { ImageTabItem } from '#ui/tabs/ImageTabItem';
import { AllBuyDataCenter } from '../allBuy/AllBuyDataCenter.ts';
import { MissionShopDataCenter } from '../missionShop/MissionShopDataCenter.ts';
import { m_mission_shop_buy_toc, m_mission_shop_update_toc } from '../missionShop/missionShopMessages.ts';
import { PaymentDataCenter } from '../payment/PaymentDataCenter.ts';
import { BannerShopDataCenter } from './BannerShopDataCenter.ts';
import { m_banner_shop_info_toc } from './bannerShopMessages.ts';
import { BannerShopDialog } from './dialog/BannerShopDialog.ts';

const demo = useDemoWorld();

test('a pack is offered until it is bought or its time is over', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MISSION_SHOP_DIALOG);
  game.tapOn('6元');
  expect(game.orders).toMatchObject([{ pay_money: 6 }]);
  expect(game.texts).not.toContain('300%');
  // `val` is the end of the pack in server seconds. The first pack still listed gets one more
  // second, and the three seconds waited run well past that, so its 500% must have left the
  // screen.
  MissionShopDataCenter.instance.id_list[0].val = roleState.serverTimeSeconds + 1;
  game.stage.wait(3000);
  expect(game.texts).not.toContain('500%');
});

test.for([true, false])('whoever sees the last packs go is told so, unless he has bought them: %s', (isBought) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MISSION_SHOP_DIALOG);
  // A copy, because purchases may take packs out of the data center's own list while the loop
  // below is still going through them.
  const packs = [...MissionShopDataCenter.instance.id_list];
  for (const pack of packs) pack.val = roleState.serverTimeSeconds + 2;
  MissionShopDataCenter.instance.updateInfo(packs[0]);
  // The ends were written straight into the records, which raises no event, so the dialog is told
  // by hand to read them again.
  game.raise(ModuleCommand.UPDATE_MISSION_SHOP_INFO);
  if (isBought) for (const { key: id } of packs) game.server.push(new m_mission_shop_buy_toc({ id }));
  game.stage.wait(2500);
  // The whole list of texts is compared: the notice has to be the sole text left, and after the
  // purchases there must be none at all, neither dialog nor notice.
  expect(game.texts).toEqual(isBought ? [] : ['礼包已过期']);
});

test('a new pack waits until the player has seen his new level and is back from where he was', () => {
  const game = demo.enter();
  // Looking costs three seconds of stage time, so an offer that is merely late has the chance to
  // appear before it counts as missing.
  const isOffered = () => {
    game.stage.wait(3000);
    return game.texts.includes('68元');
  };
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
  game.server.push(new m_mission_shop_update_toc({ id: new p_kv({ key: 3 }) }));
  // Two dialogs now hold the pack back, the arena and the notice of the new level. They are closed
  // one at a time below: without the notice the arena alone must still be enough to delay the
  // offer.
  game.answer(new m_role_level_up_toc({ old_level: 90, new_level: 91 }));
  const seen = [isOffered()];
  const [levelUp] = game.findAll(LevelUpRewardDialog);
  levelUp.close();
  seen.push(isOffered());
  game.closeDialogs();
  seen.push(isOffered());
  // The player has paid for another pack: the new one stays on the screen.
  game.server.push(new m_mission_shop_buy_toc({ id: 1 }));
  seen.push(isOffered());
  expect(seen).toEqual([false, false, true, true]);
});

test('whoever has finished a floor of the tower is offered a pack once he rests in the city', () => {
  const game = demo.enter();
  // The state of the climb is written straight into the demo world, so that no fight has to be
  // played before the reward of the floor is requested.
  Object.assign(climbOf(game.player), { run: [3, 3, 3], bonusFloor: 1, boxes: new Map() });
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  TrialDataCenter.instance.m_climb_tower_reward_tos();
  // Both looks wait the same ten seconds. The first one fails to find the pack because the tower's
  // dialog is open, not because the time was too short.
  const isOffered = () => {
    game.stage.wait(10_000);
    return game.texts.includes('12元');
  };
  const seen = [isOffered()];
  game.closeDialogs();
  seen.push(isOffered());
  expect(seen).toEqual([false, true]);
});

test('a pack that belongs to a screen comes when that has closed', () => {
  const game = demo.enter();
  const row = ConfigManager.cfg_mission_shopCache.get(victorsPack)!;
  // Runs even when an assertion fails. Otherwise the row would keep its tie to the trial screen,
  // and later tests would wait in vain for this pack.
  onTestFinished(() => void Object.assign(row, { manual_show_system_id: 0 }));
  row.manual_show_system_id = PanelEventConstants.TRIAL;
  game.server.push(new m_mission_shop_update_toc({ id: new p_kv({ key: victorsPack }) }));
  game.stage.wait(10_000);
  expect(game.texts).not.toContain('68元');
  // Ten seconds of waiting have brought nothing, so it is the closing of this dialog that lets the
  // pack appear, within a single second.
  game.raise(ModuleCommand.OPEN_TRIAL_BUFF_DIALOG);
  game.raise(ModuleCommand.CLOSE_TRIAL_BUFF_DIALOG);
  game.stage.wait(1000);
  expect(game.texts).toContain('68元');
});

test('packs of several groups stand behind a picture each', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MISSION_SHOP_DIALOG);
  // The texts are joined because a name may be part of a longer text. The result follows the order
  // of the two names here, not that on the screen.
  const shown = () => ['初登城楼', '名将来投'].filter((pack) => game.texts.join().includes(pack));
  expect(shown()).toEqual(['初登城楼']);
  game.tap(game.findAll(ImageTabItem)[1]);
  expect(shown()).toEqual(['名将来投']);
});

test('whoever looks at a group of packs stays there when another group has gone', () => {
  const game = demo.enter();
  const row = ConfigManager.cfg_mission_shopCache.get(victorsPack)!;
  const group = row.big_type;
  onTestFinished(() => void Object.assign(row, { big_type: group }));
  // A third group has to be there, so that the tab at index 1 still exists after the first group
  // has gone.
  row.big_type = 3;
  game.server.push(new m_mission_shop_update_toc({ id: new p_kv({ key: victorsPack }) }));
  game.raise(ModuleCommand.OPEN_MISSION_SHOP_DIALOG);
  game.tap(game.findAll(ImageTabItem)[1]);
  // This purchase empties the first group, and the one being looked at moves from index 1 to 0. A
  // dialog that kept the index would now show the group made above.
  game.server.push(new m_mission_shop_buy_toc({ id: 1 }));
  game.stage.wait(100);
  expect(game.texts.join()).toContain('名将来投');
});

test('a bought pack is sold out, and the others stay', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_BANNER_SHOP_DIALOG);
  expect(game.texts).toContain('名将信物');
  // Takes the first two matches in the order of the texts. If the purchase moved the packs, so
  // that 98元 came before 30元, the comparison would fail.
  const prices = () => game.texts.filter((text) => text === '30元' || text === '98元').slice(0, 2);
  const before = prices();
  game.tapOn('30元');
  expect(game.texts).toContain('已售罄');
  expect([before, prices()]).toEqual([
    ['30元', '98元'],
    ['30元', '98元'],
  ]);
});

test('whoever looks at the packs as the server ends their sale is told so', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_BANNER_SHOP_DIALOG);
  // An info message without contents is how the server ends the sale.
  game.server.push(new m_banner_shop_info_toc());
  game.stage.wait(100);
  expect([game.findAll(BannerShopDialog), game.texts]).toEqual([[], ['活动已结束']]);
});

// With 2 seconds the end comes while the dialog is open. With 0 the end equals the present second
// as it opens, which already counts as too late.
test.each([
  ['looks at the packs as their time ends', 2],
  ['comes too late for them', 0],
])('whoever %s is told so', (_, secondsLeft) => {
  const game = demo.enter();
  BannerShopDataCenter.instance.info!.end_time = roleState.serverTimeSeconds + secondsLeft;
  game.raise(ModuleCommand.OPEN_BANNER_SHOP_DIALOG);
  game.stage.wait(1000 * secondsLeft);
  expect([game.findAll(BannerShopDialog), game.texts]).toEqual([[], ['活动已结束']]);
});

test('packs around heroes are offered to those of the VIP level, as long as the sale goes on and some are left', () => {
  const game = demo.enter();
  game.openCity();
  // Read before the role changes. The last assertion needs it to prove that the player began below
  // the required level, without which the first `false` would tell nothing.
  const { vip_level } = DataCenter.user!.attr;
  // Closes the dialogs again after looking, so that one left open can't be taken for the answer to
  // the next check.
  const isOffered = () => {
    game.raise(ModuleCommand.CHECK_BANNER_SHOP_TIPS_AD);
    const isOpen = game.findAll(BannerShopDialog).length > 0;
    game.closeDialogs();
    return isOpen;
  };
  const seen = [isOffered()];
  game.setRole({ vip_level: MiscConst.banner_shop_vip });
  seen.push(isOffered());
  MenuDataCenter.instance.updateIconState(PanelEventConstants.BANNER_SHOP, IconSwitch.Close);
  seen.push(isOffered());
  // The icon is opened again first, so that the last refusal can come from nothing but the packs
  // being sold out.
  MenuDataCenter.instance.updateIconState(PanelEventConstants.BANNER_SHOP, IconSwitch.Open);
  for (const pack of BannerShopDataCenter.instance.info!.list) pack.buy_num = pack.max_buy_num;
  seen.push(isOffered());
  expect([vip_level < MiscConst.banner_shop_vip, seen]).toEqual([true, [false, true, false, false]]);
});

test('whoever comes for what lies in a box of choice is led to a pack with that box, as long as one can be bought', () => {
  const game = demo.enter();
  GoodsDataCenter.instance.onInitSelectBox();
  const [chosen] = goodsCells(ConfigManager.cfg_select_boxCache.get(chestOfHeroes)!);
  // Opens the shop for the wanted goods, checks that the pointing hand lies within the cell of the
  // box, and hands back the buy button of the pack to which the player was led.
  const follow = () => {
    game.raise(ModuleCommand.OPEN_BANNER_SHOP_DIALOG, { type_id: chosen.typeId });
    const [hand] = game.findAll(HandEff);
    const cell = game.itemCell('名将自选箱')!;
    expect(cell.contains(hand)).toBe(true);
    return game.findAll(BannerShopDialog)[0].btnBuy;
  };
  const first = follow();
  expect(first.label).toBe('98元');
  game.tap(first);
  game.closeDialogs();
  // The pack for 98元 has been bought, so the same wish now leads to the next one with that box.
  expect(follow().label).toBe('128元');
});

test('offers count together wherever they are bought, and bring their gifts here', () => {
  const game = demo.enter();
  // Only the month card counts, which the player has had for long.
  expect(AllBuyDataCenter.instance.finishNum).toBe(1);
  // The purchase is made in a different shop from the one that gives the gift. It raises the count
  // from 1 to 2 before that shop is even opened.
  game.raise(ModuleCommand.OPEN_CONTINUE_PAY_DIALOG);
  game.tapOn('6元');
  game.closeDialogs();
  expect(AllBuyDataCenter.instance.finishNum).toBe(2);
  game.raise(ModuleCommand.OPEN_ALL_BUY_DIALOG);
  game.tapOn('银币');
  expect(AllBuyDataCenter.instance.IsCompleteReward(1)).toBe(true);
});

test('of the packs of the day, any one counts together with the other offers', () => {
  const game = demo.enter();
  // Destructuring keeps the number from before the purchase, against which the new count is
  // compared.
  const { finishNum } = AllBuyDataCenter.instance;
  PaymentDataCenter.instance.m_daily_gift_buy_tos(true);
  game.stage.wait(400);
  expect(AllBuyDataCenter.instance.finishNum).toBe(finishNum + 1);
});

test('a weekly shop gives away a free pack once a day, and sells the others', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TE_HUI_SHOP_DIALOG);
  game.tapOn('免 费');
  expect(game.texts).toContain('已售罄');
  expect(game.orders).toEqual([]);
  // Puts the clock exactly one day ahead (86,400,000 ms) and holds it there. The argument can
  // still read the current time, since a spy calls through until it has a return value. The change
  // of day is then raised by hand.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
  game.raise(ModuleCommand.CHANGE_DAY);
  expect(game.texts).toContain('免 费');
});

test('praise for victories comes with them, and not after the next defeat', () => {
  const { player, stage } = demo.enter();
  const pass = stageOf(player).passes + 1;
  // The chapter follows from `pass + 1`, not from `pass`, so the two are set together.
  Object.assign(campaignOf(player), { pass, chapter: chapterOf(pass + 1) });
  const packs = () => MissionShopDataCenter.instance.id_list.map(({ key }) => key);
  const push = (work: number) => {
    GuaJiDataCenter.instance.m_main_battle_auto_pass_tos(work);
    stage.wait(400);
  };
  push(PushingWork.Start);
  // A minute goes by between start and stop, in which battles can be won. Stopping alone must not
  // bring the pack; it comes with the claim.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  push(PushingWork.Stop);
  expect(packs()).not.toContain(victorsPack);
  push(PushingWork.Claim);
  // `pass` has to have grown as well, which shows that the victories arrived together with the
  // pack. Other packs may stand in the list.
  expect([campaignOf(player).pass > pass, packs()]).toEqual([true, expect.arrayContaining([victorsPack])]);
});
