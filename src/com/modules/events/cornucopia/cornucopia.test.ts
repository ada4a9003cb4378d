/*
 * Plays the activity through its dialogs and its data center against a simulated server, and
 * checks what the player then sees and owns. A test enters the demo world, directly or by
 * openCauldron, then taps buttons, raises commands or pushes messages, and reads the outcome from
 * the data center, the role or the dialog's own controls. Much hangs on time: some tests move the
 * clock, others delay the server's answers so that the dialog has to work ahead of them.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { cornucopia } from '#demo/world/events/cornucopia';
import { roleOf } from '#demo/world/role';
import type { Sprite } from '#engine/display/Sprite';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { CornucopiaDataCenter, CornucopiaOperation, Gathering } from './CornucopiaDataCenter.ts';
import { m_option_activity_info_toc } from './cornucopiaMessages.ts';
import { CornucopiaChooseDialog } from './dialog/CornucopiaChooseDialog.ts';
import { CornucopiaDialog } from './dialog/CornucopiaDialog.ts';
import { CornucopiaChooseGoodsItem } from './view/CornucopiaChooseGoodsItem.ts';
import { CornucopiaItem } from './view/CornucopiaItem.ts';

const demo = useDemoWorld();
/**
 * A function and not a constant, so that the instance is fetched when a test uses it and not while
 * the module loads, before any game has been entered.
 */
const bowl = () => CornucopiaDataCenter.instance;
const smallPack = 1;
const largePack = 2;

function openCauldron() {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CORNUCOPIA_DIALOG);
  const dialog = game.findAll(CornucopiaDialog)[0];
  // Repeats the present state except for the given fields. setInfo overwrites all that it keeps,
  // so a message with the changed field alone would also reset the end times and the packs.
  const push = (change: Partial<m_option_activity_info_toc>) => {
    const { status, act_end_time, op_end_time: gat_end_time, is_close_day: is_end_day, shop_list } = bowl();
    game.server.push(
      new m_option_activity_info_toc({
        status,
        act_end_time,
        gat_end_time,
        is_end_day,
        shop_list: [...shop_list],
        ...change,
      }),
    );
    game.stage.wait(100);
  };
  return { game, dialog, push };
}

test('a gathering runs its time, gives its treasures once, and rests until tomorrow', () => {
  const { game, dialog, push } = openCauldron();
  game.tap(dialog.btnBox);
  expect([bowl().status, dialog.imgTips.visible]).toEqual([Gathering.Running, true]);
  // A tap while the gathering runs sends no operation; it tells the time that is left.
  game.tap(dialog.btnBox);
  expect(game.texts.join()).toContain('后可领取奖励');
  // Moves Date.now ahead just while the server's message is built and pushed, then puts it back.
  // The argument is worked out after spyOn, which still calls through, so ms is added to the
  // present time.
  const followAfter = (ms: number) => {
    const later = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + ms);
    game.server.push(cornucopia.happenings.at(-1)!.push(game.player) as m_option_activity_info_toc);
    later.mockRestore();
  };
  // 90 seconds are enough for the demo's gathering to end, so the status moves from Running to
  // Ready.
  followAfter(90_000);
  expect(bowl().status).toBe(Gathering.Ready);
  game.tap(dialog.btnBox);
  expect(game.texts.join()).toContain('聚宝积分');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_CORNUCOPIA_DIALOG);
  // The dialog was closed and opened again, so the button has to be looked up in the new one.
  const { btnBox } = game.findAll(CornucopiaDialog)[0];
  game.tap(btnBox);
  // The status stays as it is and only is_end_day changes, so the same tap now gives the other of
  // the two texts in onBox.
  push({ is_end_day: true });
  game.tap(btnBox);
  expect(game.texts).toEqual(expect.arrayContaining(['今日已完成聚宝，请明日再来', '本轮聚宝已结束']));
  // 86,400,000 ms are 24 hours, so the server speaks as on the next day.
  followAfter(86_400_000);
  expect(bowl().status).toBe(Gathering.Idle);
});

test('whoever claims what has gathered overnight can gather again on that day', () => {
  const { game, dialog } = openCauldron();
  game.tap(dialog.btnBox);
  game.nextDay();
  // A gathering that was not claimed is still there on the next day. Claiming it then leads to
  // Idle and not to Over, so it does not use up the new day.
  expect(bowl().status).toBe(Gathering.Ready);
  bowl().m_option_activity_operate_tos(CornucopiaOperation.Claim);
  game.stage.wait(400);
  expect(bowl().status).toBe(Gathering.Idle);
});

test('on its last day the cauldron calls nobody back tomorrow', () => {
  const { game } = openCauldron();
  // Opens the dialog afresh for each tap, so that it acts on the state of that moment.
  const press = () => {
    game.closeDialogs();
    game.raise(ModuleCommand.OPEN_CORNUCOPIA_DIALOG);
    game.tap(game.findAll(CornucopiaDialog)[0].btnBox);
  };
  game.stay(6.9);
  press();
  game.stay(0.01);
  press();
  press();
  // onBox shows this text only if the status is none of Idle, Running and Ready and is_close_day
  // is set. The presses before it have to begin the gathering and claim it.
  expect(game.texts).toContain('本轮聚宝已结束');
});

test('the cauldron calls until no gathering can begin any more', () => {
  const { game, dialog, push } = openCauldron();
  // The end lies two seconds ahead and the wait below lasts three. The test pushes nothing in
  // between, so the red point has to go out by the dialog's own tick.
  push({ status: Gathering.Idle, act_end_time: DataCenter.serverTimeSeconds + 2 });
  const isCalling = () => (dialog.btnBox.getChildByName('redPoint') as Sprite).visible;
  expect(isCalling()).toBe(true);
  game.stage.wait(3000);
  expect([isCalling(), dialog.txtActTime.text]).toEqual([false, '活动结束']);
});

test('a pack is filled place by place, over its pages, and then bought', () => {
  const { game } = openCauldron();
  const { gold } = roleOf(game.player).attr;
  const [, row] = game.findAll(CornucopiaItem);
  game.tap(row.btnCost);
  const dialog = game.findAll(CornucopiaChooseDialog)[0];
  expect([dialog.btnLeft.gray, dialog.btnRight.gray]).toEqual([true, false]);
  // Seven places at five to a page make two pages, so the step from place 5 to 6 also turns the
  // page. After place 7 none is empty and the next button closes the dialog.
  for (let place = 1; place <= 7; place++) {
    expect([bowl().select_box_id, dialog.txtName.text]).toEqual([place, '无']);
    game.tap(game.findAll(CornucopiaChooseGoodsItem)[0]);
    expect(dialog.txtName.text).not.toBe('无');
    game.tap(dialog.btnNext);
  }
  expect(game.findAll(CornucopiaChooseDialog)).toHaveLength(0);
  game.tap(game.findAll(CornucopiaItem)[1].btnCost);
  // The tap on the price has not spent anything yet; the gold goes down by 1280 after the
  // confirmation.
  expect(roleOf(game.player).attr.gold).toBe(gold);
  game.tapOn('确 认');
  expect(roleOf(game.player).attr.gold).toBe(gold - 1280);
  expect(bowl().shop_list[1].buy_num).toBe(1);
});

test('players choose faster than the server answers', () => {
  const { game } = openCauldron();
  game.raise(ModuleCommand.OPEN_CORNUCOPIA_CHOOSE_DIALOG, { shop_id: smallPack });
  const dialog = game.findAll(CornucopiaChooseDialog)[0];
  game.server.delayMs = 900;
  // A place takes 500 ms here while an answer takes 900 ms. The dialog has to find the next empty
  // place from its own notes, since the server's data still shows the last one as empty.
  const shown = bowl()
    .placesOf(smallPack)
    .map(() => {
      const place = bowl().select_box_id;
      game.stage.tap(game.findAll(CornucopiaChooseGoodsItem)[0]);
      game.stage.wait(250);
      game.stage.tap(dialog.btnNext);
      game.stage.wait(250);
      return place;
    });
  expect([shown, dialog.destroyed]).toEqual([[1, 2, 3], true]);
  // The third choice is sent about 1000 ms after the start and answered at about 1900 ms. The loop
  // ends at 1500 ms, so another 1000 ms let that answer in.
  game.stage.wait(1000);
  expect(bowl().checkShopIsBuy(smallPack)).toBe(true);
});

test('whoever comes back to a place before the server has answered finds his last choice there', () => {
  const { game } = openCauldron();
  game.raise(ModuleCommand.OPEN_CORNUCOPIA_CHOOSE_DIALOG, { shop_id: largePack });
  const [first, second] = game.findAll(CornucopiaChooseGoodsItem);
  game.tap(first);
  game.server.delayMs = 900;
  game.tap(second);
  // Goes to place 2 and back to 1 while the second choice is still under way. The server's data
  // names the first item at that moment, so the mark has to come from what the dialog noted.
  for (const place of [2, 1])
    game.raise(ModuleCommand.UPDATE_CORNUCAPIA_CHOOSE_INFO, bowl().placesOf(largePack)[place - 1]);
  game.stage.wait(1000);
  const dialog = game.findAll(CornucopiaChooseDialog)[0];
  expect([first.imgSelect.visible, dialog.txtName.text]).toEqual([false, dialog.txtGoodsName.text]);
});

test('whoever reads about one thing after the other has the last one in his pack', () => {
  const { game } = openCauldron();
  game.raise(ModuleCommand.OPEN_CORNUCOPIA_CHOOSE_DIALOG, { shop_id: largePack });
  const candidates = game.findAll(CornucopiaChooseGoodsItem);
  // The third choice is the same as the first. It has to reach the server all the same, or the
  // second item would stay in the place.
  for (const place of [0, 1, 0]) game.tap(candidates[place]);
  const dialog = game.findAll(CornucopiaChooseDialog)[0];
  expect(dialog.txtName.text).toBe(dialog.txtGoodsName.text);
});

test('the choice opens at the asked place, walks on from there, and pages begin with their first place', () => {
  const { game } = openCauldron();
  game.raise(ModuleCommand.OPEN_CORNUCOPIA_CHOOSE_DIALOG, { shop_id: largePack, box_id: 7 });
  const dialog = game.findAll(CornucopiaChooseDialog)[0];
  // Place 7 lies on the second and last page, so the right arrow is gray. Turning left shows place
  // 1, turning right again shows place 6, the first of that page, and not 7.
  expect([bowl().select_box_id, dialog.btnLeft.gray, dialog.btnRight.gray]).toEqual([7, false, true]);
  game.tap(dialog.btnLeft);
  expect(bowl().select_box_id).toBe(1);
  game.tap(dialog.btnRight);
  expect(bowl().select_box_id).toBe(6);
  game.tap(dialog.btnNext);
  expect(bowl().select_box_id).toBe(7);
});

test('a fixed reward takes the next place of its row, and updates leave one set of rows', () => {
  const { game, push } = openCauldron();
  // A second message with the same content makes the dialog draw its rows again; three rows and
  // not six must be found afterwards.
  push({});
  const rows = game.findAll(CornucopiaItem);
  expect(rows.map(({ height }) => height)).toEqual([142, 230, 230]);
  const gifts = rows.map((row) => row.children.findLast((child) => child instanceof GoodsItem)!);
  // The gift stands behind the last place, in steps of 85 across and 84 down. Three places put it
  // in the fourth column, 3 * 85; seven put it in the third column of the second row, which fits
  // five to a row.
  expect(gifts.map((gift, index) => [gift.x - rows[index].boxReward.x, gift.y - rows[index].boxReward.y])).toEqual([
    [3 * 85, 0],
    [2 * 85, 84],
    [0, 84],
  ]);
  expect(bowl().checkShopIsBuy(smallPack)).toBe(false);
});

test('the icon knows the end before anybody has looked, and that of the next round as it begins', () => {
  const game = demo.enter();
  const end = bowl().act_end_time;
  expect(end).toBeGreaterThan(0);
  // Stands for a round that is long over. The changed activity list must lead to a new request,
  // whose answer brings the true end back without any dialog being opened.
  bowl().act_end_time = 1;
  game.raise(ModuleCommand.UPDATE_ACTIVITY_LIST);
  expect(bowl().act_end_time).toBe(end);
});
