/*
 * Plays the mount screens against a demo server and checks what the player would see. Every test
 * starts with `demo.enter()`, taps buttons by their labels or raises module commands, and then
 * compares the texts on the screen, the client's data centres or the server's own records. With no
 * delay set, an answer has taken effect by the next statement; `delayMs` holds answers back, and
 * `stage.wait` lets the time pass in which they arrive or the page redraws. A space tells labels
 * apart: '升星' turns to the page of stars, while '升 星' is the button on it.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { send } from '#core/net/send';
import { p_item, p_kv, p_kv3, p_ride_slot } from '#core/net/sharedRecords';
import { messagesIn } from '#demo/server/World';
import { reward } from '#demo/world/costs';
import { equip, mountSkill, wornBy } from '#demo/world/gear/equip';
import { bagOf, changed } from '#demo/world/items/items';
import { ironForMounts, whip } from '#demo/world/items/itemTypes';
import { roleOf } from '#demo/world/role';
import type { Sprite } from '#engine/display/Sprite';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { CountPicker } from '#ui/controls/CountPicker';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { m_equip_load_tos, m_equip_unload_tos } from '../equip/equipMessages.ts';
import { EquipLoadItem } from '../equip/view/EquipLoadItem.ts';
import { EquipRideOneListItem } from '../equip/view/EquipRideOneListItem.ts';
import { GoodsPathDialog } from '../itemTips/dialog/GoodsPathDialog.ts';
import { RideDialog } from './dialog/RideDialog.ts';
import { RideSkillDetailTipDialog } from './dialog/RideSkillDetailTipDialog.ts';
import { RideDataCenter } from './RideDataCenter.ts';
import { RideSkillDataCenter } from './RideSkillDataCenter.ts';
import { m_ride_stable_info_toc } from './rideMessages.ts';
import { askForReset } from './skillWork.ts';
import { RideHunLianitem } from './view/RideHunLianitem.ts';
import { RideHunLianView } from './view/RideHunLianView.ts';
import { RideSkillItemWithBtn } from './view/RideSkillItemWithBtn.ts';
import { RideSkillListItem } from './view/RideSkillListItem.ts';

const demo = useDemoWorld();

/**
 * Finds the first pile of this type in the server's own bag. It is the live record and no copy, so
 * a test that sets `num` changes the stock without any message; where the client has to hear of
 * it, the test pushes `changed(...)` as well.
 */
const owned = (game: DemoGame, typeId: number) => bagOf(game.player).goods.find(({ type_id }) => type_id === typeId)!;

/** Opens a mount from the list, where the ridden one comes first. */
function openMount(game: DemoGame, name: string): void {
  game.raise(ModuleCommand.OPEN_EQUIP_RIDE_DIALOG);
  game.tapOn(name);
}

test('a mount shows the level that it has reached while the line was cut', () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  // The delay has to be set before the tap, so that the answer is still on its way when
  // `loseAnswers` drops it. The server has raised the mount by then, but the client still shows
  // level 12.
  game.server.delayMs = 1000;
  game.tapOn('升 级');
  game.server.loseAnswers();
  game.server.delayMs = 0;
  expect(game.texts).toContain('12级');
  // What heroes wear comes anew with each login.
  game.server.push(...messagesIn(equip.onEnter?.(game.player)));
  game.stage.wait(100);
  expect(game.texts).not.toContain('12级');
  // The page names the level reached and the next one, so 13 comes together with 14, and 12 must
  // be gone.
  expect(game.texts).toEqual(expect.arrayContaining(['13级', '14级']));
});

test('mounts rise level by level, those of the bag as well', () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  const pills = owned(game, ItemConst.COST_RIDE_EXP);
  const before = pills.num;
  game.tapOn('升 级');
  expect(RideDataCenter.instance.equip?.strength).toBe(13);
  // One level, from 12 to 13, costs 60 pills.
  expect(before - pills.num).toBe(60);
  expect(game.texts).toEqual(expect.arrayContaining(['升级成功', '13级', '14级']));

  game.closeDialogs();
  openMount(game, '的卢');
  game.tapOn('升 级');
  // With `true` the list leaves out ridden mounts, so its first entry is the first one of the bag;
  // with `false` the ridden one leads.
  expect(RideDataCenter.instance.getAllMyRideList(true)[0]).toMatchObject({ name: '的卢', strength: 2 });

  // Without pills the tap must change nothing: the level stays at 2.
  pills.num = 0;
  game.tapOn('升 级');
  expect(RideDataCenter.instance.equip?.strength).toBe(2);
});

test('a late answer leaves the player with the mount that he has turned to', () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  const [{ itemNameTxt, rightBtn }] = game.findAll(RideDialog) as [RideDialog];
  // The arrow is tapped while the answer is 900 ms away, and the wait of 1000 ms lets it arrive on
  // the other mount's page. The level must go to 赤兔 (12 to 13), while the page and `equip` stay
  // with 的卢.
  game.server.delayMs = 900;
  game.tapOn('升 级');
  game.tap(rightBtn);
  game.stage.wait(1000);
  const [first] = RideDataCenter.instance.getAllMyRideList(false);
  expect([first?.strength, itemNameTxt.text, RideDataCenter.instance.equip?.name]).toEqual([13, '的卢', '的卢']);
});

test('arrows lead through all mounts, and the way out back to the tip that one came from', () => {
  const game = demo.enter();
  const [goods] = RideDataCenter.instance.getAllMyRideList(false);
  // `type` picks the page that opens, and `isShowTips` makes the close button lead back to the tip
  // of the mount shown last, here 绝影 and not the 赤兔 that was passed in.
  game.raise(ModuleCommand.OPEN_RIDE_DIALOG, { goods, type: RideDataCenter.TYPE_UPDATE_STAR, isShowTips: true });
  const [dialog] = game.findAll(RideDialog);
  const arrows = () => [dialog.leftBtn.disabled, dialog.rightBtn.disabled];
  // There are three mounts in all. At the first one the left arrow is disabled, and after two
  // steps to the right the right arrow is.
  expect([dialog.itemNameTxt.text, ...arrows()]).toEqual(['赤兔', true, false]);
  for (const name of ['的卢', '绝影']) {
    game.tap(dialog.rightBtn);
    expect(dialog.itemNameTxt.text).toBe(name);
  }
  expect(arrows()).toEqual([false, true]);
  // Nothing has grown: the page only shows another mount.
  expect(game.texts).not.toContain('升星成功');
  game.tap(dialog.topIns.closeBtn);
  expect(game.findAll(RideDialog)).toEqual([]);
  expect(game.texts).toEqual(expect.arrayContaining(['绝影', '坐骑属性']));
});

test('a mount that a hero rides counts as owned', () => {
  const game = demo.enter();
  const [goods] = RideDataCenter.instance.getAllMyRideList(false);
  // Makes sure that the mount is really ridden, since one from the bag would count as owned anyway
  // and prove nothing.
  expect(goods.hero_id).toBeGreaterThan(0);
  game.raise(ModuleCommand.OPEN_GOOD_TIPS, { goods: goods });
  expect(game.texts).toContain('拥有：1');
});

test('links lead to a kind of training, or tell that there is nothing to train', () => {
  const game = demo.enter();
  const star = { child_id: RideDataCenter.TYPE_UPDATE_STAR };
  game.raise(ModuleCommand.OPEN_RIDE_DIALOG, star);
  expect(game.texts).toContain('升 星');
  game.closeDialogs();
  vi.spyOn(RideDataCenter.instance, 'getAllMyRideList').mockReturnValue([]);
  game.raise(ModuleCommand.OPEN_RIDE_DIALOG, star);
  // The whole list of texts is compared, so the hint must stand alone: no dialog may open along
  // with it.
  expect(game.texts).toEqual(['主公当前暂未获得坐骑']);
});

test('a star is celebrated a moment later; a higher one may fail and takes its price all the same', () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  game.tapOn('升星');
  game.tapOn('升 星');
  // The page itself changes at once, from 3 stars to 4 with 5 as the next. The celebration, which
  // names the mount with its old and new stars, follows within 2.5 seconds and goes away when it
  // is tapped.
  expect(game.texts).toEqual(expect.arrayContaining(['升星成功', '4星', '5星']));
  expect(game.texts).not.toContain('4星赤兔');
  game.stage.wait(2500);
  expect(game.texts).toEqual(expect.arrayContaining(['3星赤兔', '4星赤兔']));
  game.tapOn('4星赤兔');
  expect(game.texts).not.toContain('4星赤兔');

  // Silver is read after the first star has been paid, so the drop below comes from the failed try
  // alone. The mount keeps its 4 stars.
  const { silver } = roleOf(game.player).attr;
  game.tapOn('升 星');
  game.stage.wait(800);
  expect(game.texts).toContain('升星失败，材料破碎');
  expect(RideDataCenter.instance.equip?.star).toBe(4);
  expect(roleOf(game.player).attr.silver).toBeLessThan(silver);
});

test('whoever has gone on to another page sees the new star when he comes back', () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  for (const name of ['升星', '升 星']) game.tapOn(name);
  // Another dialog now covers the page before the celebration is due. The 3 seconds are longer
  // than it would need, so its absence shows that it waits; it comes only after the dialogs are
  // closed.
  game.raise(ModuleCommand.OPEN_RIDE_STABLE_DIALOG);
  game.stage.wait(3000);
  expect(game.texts).not.toContain('4星赤兔');
  game.closeDialogs();
  game.stage.wait(2500);
  expect(game.texts).toContain('4星赤兔');
});

test('gear is forged piece by piece, or all of it at once', () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  const { instance } = RideDataCenter;
  // Reads the levels of the five pieces from the client's data, in the order of their places; 0
  // means not activated yet.
  const levels = () => [1, 2, 3, 4, 5].map((place) => instance.getHunlianPosLv(instance.equip!, place));
  // Turns to the page of gear, picks the saddle, which is the third piece, activates it (0 to 1)
  // and forges it once (1 to 2).
  for (const name of ['强化', '坐鞍', '激 活', '强 化']) game.tapOn(name);
  expect(levels()).toEqual([0, 0, 2, 0, 0]);
  expect(game.texts).toEqual(expect.arrayContaining(['2级', '3级']));

  game.tapOn('一键强化');
  game.tapOn('确 认');
  // Forging all at once adds five levels to each piece here: 0 becomes 5, and the saddle's 2
  // becomes 7.
  expect(levels()).toEqual([5, 5, 7, 5, 5]);

  // The iron pays for the others' next level, but not for the saddle's.
  const iron = owned(game, ironForMounts);
  iron.num = 35;
  game.server.push(changed(iron));
  game.stage.wait(100);
  // A piece may have no child named `redPoint`, which counts as not calling, just like a hidden
  // one.
  const isCalling = (piece: RideHunLianitem) => (piece.getChildByName('redPoint') as Sprite | null)?.visible ?? false;
  expect(game.findAll(RideHunLianitem).map(isCalling)).toEqual([true, true, false, true, true]);

  // The role is too young for the next level.
  game.setRole({ level: 30 });
  game.tapOn('强 化');
  expect(levels()[2]).toBe(7);

  // Only the iron changes between the two checks, from 35 to 1, so it alone turns the button gray.
  const { btnOneKey } = game.findAll(RideHunLianView)[0];
  expect(btnOneKey.gray).toBe(false);
  iron.num = 1;
  game.server.push(changed(iron));
  game.stage.wait(100);
  expect(btnOneKey.gray).toBe(true);
});

test('gear can still be forged all at once when the chosen piece is at its end', () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  game.tapOn('强化');
  const { goods } = RideDataCenter.instance.equip!;
  // Writes the levels straight into the client's record, one pair for each place with keys from
  // 20001 to 20005, and raises the success event so that the page redraws without the server.
  // Returns whether the button for all pieces and the one for the chosen piece are there.
  const refineTo = (levels: readonly number[]) => {
    goods.other_vals = levels.map((val, index) => new p_kv({ key: 20_001 + index, val }));
    game.raise(ModuleCommand.RIDE_UPDATE_SUCCESS, RideDataCenter.TYPE_UPDATE_HUNLIAN);
    game.stage.wait(100);
    return ['一键强化', '强 化'].map((name) => game.texts.includes(name));
  };
  // Level 20 is the end for a piece. The first one is chosen and has reached it, so its own button
  // goes, but the other four at level 3 keep the button for all. With all five at 20 both are
  // gone.
  expect(refineTo([20, 3, 3, 3, 3])).toEqual([true, false]);
  expect(refineTo([20, 20, 20, 20, 20])).toEqual([false, false]);
});

test('a mount at the last level of its star says that a higher one leads on', () => {
  const game = demo.enter();
  openMount(game, '的卢');
  const { goods } = RideDataCenter.instance.equip!;
  // Sets stars and level on the client's record, lets the page redraw through the success event,
  // and tells whether the hint about a higher star is shown.
  const isLedOn = (star: number, strength: number) => {
    Object.assign(goods, { star, strength });
    game.raise(ModuleCommand.RIDE_UPDATE_SUCCESS, RideDataCenter.TYPE_UPDATE_LEVEL);
    game.stage.wait(100);
    return game.texts.includes('升星后可继续升级');
  };
  const rows = [...ConfigManager.cfg_ride_upgradeCache.get(goods.type_id)!.values()];
  // Takes the row with the highest level of this mount type, where no further star could lead on.
  const last = rows.reduce((highest, row) => (row.level > highest.level ? row : highest));
  // Without stars a mount stops at level 20: at 19 it can still rise, at 20 the hint appears, and
  // at the very last row it must not.
  expect([isLedOn(0, 19), isLedOn(0, 20), isLedOn(last.star, last.level)]).toEqual([false, true, false]);
});

test('a skill rises with its book, as far as there are pages', () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  const [cell] = game.findAll(RideSkillItemWithBtn);
  game.tap(cell.btn);
  expect(game.texts).toContain('Lv.3');
  expect(RideDataCenter.instance.equip?.ride_slots[0]?.skill_lv).toBe(3);
  // Two more taps take the skill from level 3 to 5, its last, where the button disappears.
  for (let level = 3; level < 5; level++) game.tap(cell.btn);
  expect(cell.btn.visible).toBe(false);
});

test('mounts are trained, sped up and collected', () => {
  const game = demo.enter();
  const mounts = () => RideDataCenter.instance.getAllMyRideList(true).length;
  const before = mounts();
  // A little ahead of the demo server, however slow the machine is.
  DataCenter.serverTimeSeconds = Math.floor(Date.now() / 1000) + 60;
  game.raise(ModuleCommand.OPEN_RIDE_TRAIN_DIALOG);
  // The picker starts at 1, so two taps on '+1' make 3 mounts. Each costs 20 grain, which leaves
  // 1940 of 2000.
  for (const name of ['驯 养', '+1', '+1', '确 认']) game.tapOn(name);
  expect(game.texts).toContain('驯养总数：3次');
  expect(owned(game, ItemConst.COST_RIDE_GRAIN).num).toBe(2000 - 3 * 20);

  const { gold } = roleOf(game.player).attr;
  game.tapOn('加 速');
  game.tapOn('确 认');
  // Speeding up costs 30 gold for each mount in training, 90 for these three. Only then can they
  // be collected.
  expect(gold - roleOf(game.player).attr.gold).toBe(3 * 30);
  game.tapOn('领 取');
  expect(mounts() - before).toBe(3);
  expect(game.texts).toContain('通过驯养可以获得坐骑');
});

test('a second choice closes when the training of the first one begins', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RIDE_TRAIN_DIALOG);
  game.server.delayMs = 900;
  // The first choice is confirmed, but its answer is 900 ms away, so the button still opens a
  // second picker. That one has to close when the answer arrives, and the total must stay at one
  // mount.
  for (const name of ['驯 养', '确 认', '驯 养']) game.tapOn(name);
  expect(game.findAll(CountPicker)).toHaveLength(1);
  game.stage.wait(1000);
  expect(game.findAll(CountPicker)).toHaveLength(0);
  expect(game.texts).toContain('驯养总数：1次');
  game.server.push(new m_ride_stable_info_toc());
});

test('a training calls the player when it is over', () => {
  const game = demo.enter();
  const isRed = () => RedPointMgr.ins.getRedNum(PanelEventConstants.RIDE_STABLE, 2);
  const finish_time = DataCenter.serverTimeSeconds + 5;
  // The price for speeding up names no item type, so the red point can't come from whips in the
  // bag and has to wait for the end of the training.
  game.server.push(new m_ride_stable_info_toc({ finish_time, raise_num: 1, speed_cost: [new p_item({ num: 1 })] }));
  game.stage.wait(100);
  expect(isRed()).toBe(0);
  DataCenter.serverTimeSeconds = finish_time + 1;
  // The command carries the time before and the time after the step. The clock is set first, so
  // that whoever hears the command already reads the later time.
  game.raise(ModuleCommand.TIME_PASSES, [finish_time, finish_time + 1]);
  game.stage.wait(100);
  expect(isRed()).toBe(1);
});

test('a running training calls as soon as there are whips for all its mounts', () => {
  const game = demo.enter();
  // The player has 2000 whips already.
  const speed_cost = [new p_item({ type_id: whip, num: 2000 })];
  const finish_time = DataCenter.serverTimeSeconds + 500;
  game.server.push(new m_ride_stable_info_toc({ finish_time, raise_num: 2, speed_cost }));
  // The bag goes from 2000 to 2000, 3500 and 5000 whips, and only the last is enough for 4000. A
  // first reward of 0 shows that the starting stock doesn't call yet.
  const reds = [0, 1500, 1500].map((count) => {
    game.server.push(...[reward(game.player, [[whip, count]])].flat());
    game.stage.wait(100);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.RIDE_STABLE, 2);
  });
  expect(reds).toEqual([0, 0, 1]);
  game.server.push(new m_ride_stable_info_toc());
});

test.for([
  [true, 'VIP4及以上可驯养更多坐骑'],
  [false, '每次最多驯养2匹'],
] as const)('players without the VIP level train two mounts at most; payments are shown: %s', ([isShown, text]) => {
  const game = demo.enter();
  const payments = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(isShown);
  // Registered before the first check, so the getter is restored even if a check fails, and the
  // other tests see the real setting.
  onTestFinished(() => payments.mockRestore());
  game.setRole({ vip_level: 3 });
  game.raise(ModuleCommand.OPEN_RIDE_TRAIN_DIALOG);
  // The picker starts at 1; the first '+1' makes 2, and the second one only brings up the text.
  // Where payments are hidden, that text must not speak of VIP levels.
  for (const name of ['驯 养', '+1', '+1']) game.tapOn(name);
  expect(game.texts).toContain(text);
  expect(game.findAll(CountPicker)[0].count).toBe(2);
});

test('the stable rises to its last level', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RIDE_STABLE_DIALOG);
  expect(game.texts).toEqual(expect.arrayContaining(['马\n厩\nLv.1', '金马驯养概率：10%', '金马驯养概率：12%']));
  // Enough silver for all five upgrades, so that only the last level can end them. The loop taps
  // five times, from level 1 to 6.
  game.setRole({ silver: 1e7 });
  for (let level = 1; level < 6; level++) game.tapOn('升 级');
  expect(game.texts).toContain('马\n厩\nLv.6');
  expect(game.texts).not.toContain('升 级');
});

test("a mount's skill tells what it does; it can be raised, and forgotten", () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  // A place without a skill has no `vo` or a skill id of 0, so the first one that holds a skill is
  // taken.
  const place = game.findAll(RideSkillItemWithBtn).find(({ vo }) => (vo?.rideSkillId ?? 0) > 0)!;
  const { rideSkillId, level } = place.vo!;
  TipsUtil.showRideSkillDetailDialog(place.vo!);
  game.tapOn('升 级');
  expect(RideSkillDataCenter.instance.getMyRideSkillLevel(rideSkillId)).toBe(level + 1);
  expect(game.texts).toContain(`Lv.${level + 1}`);
  // Forgetting comes last, since raising needs a mount that knows the skill. Afterwards no mount
  // holds it, and the button to forget it is gone.
  game.tapOn('遗 忘');
  game.tapOn('确 认');
  expect(RideSkillDataCenter.instance.getRideSkillBelongRide(rideSkillId)).toBeNull();
  expect(game.texts).not.toContain('遗 忘');
});

test('a mount forgets the skill that is nothing for its new rider, as the question before says', () => {
  const game = demo.enter();
  const mount = wornBy(game.player, 1).find(({ ride_slots }) => ride_slots.length > 0)!;
  // Gives the mount one skill directly in the server's record, takes it off hero 1 and puts it on
  // again, and returns the skills that are left.
  const skillsAfterChange = (skill_id: number) => {
    mount.ride_slots = [new p_ride_slot({ slot: 1, skill_id, skill_lv: 2 })];
    send(new m_equip_unload_tos({ hero_id: 1, goods_id: mount.id }));
    send(new m_equip_load_tos({ hero_id: 1, goods_id: mount.id }));
    return mount.ride_slots.map((slot) => slot.skill_id);
  };
  const forAll = mountSkill;
  const forRiders = mountSkill + 1;
  // The skill for all riders survives the change, while the next one, which doesn't suit hero 1,
  // leaves the slots empty.
  expect([forAll, forRiders].map(skillsAfterChange)).toEqual([[forAll], []]);
});

test('whoever reads what a skill does while his mount learns it reads on', () => {
  const game = demo.enter();
  openMount(game, '的卢');
  game.tapOn('学 习');
  // The lesson is answered after 700 ms. The details open at 300 ms and the test looks at 1000 ms,
  // so the answer arrives while they are being read.
  game.server.delayMs = 700;
  const { btnLearn, boxSkillItem } = game.findAll(RideSkillListItem).find((book) => book.btnLearn.visible)!;
  game.stage.tap(btnLearn);
  game.stage.wait(300);
  game.stage.tap(boxSkillItem);
  game.stage.wait(700);
  expect(RideDataCenter.instance.equip?.ride_slots).toHaveLength(1);
  expect(game.findAll(RideSkillDetailTipDialog)).toHaveLength(1);
  expect(game.texts).not.toContain('坐骑技能已遗忘。');
});

test('a lesson that ends late leaves the books open that the player has opened for another mount', () => {
  const game = demo.enter();
  openMount(game, '的卢');
  game.tapOn('学 习');
  // The answer has to come after three steps: closing the books, turning to the next mount and
  // opening the books again. It must tell of the success without closing the new list.
  game.server.delayMs = 2000;
  game.tap(game.findAll(RideSkillListItem).find((book) => book.btnLearn.visible)!.btnLearn);
  game.raise(ModuleCommand.CLOSE_RIDE_SKILL_LIST_DIALOG);
  game.tap(game.findAll(RideDialog)[0].rightBtn);
  game.tapOn('学 习');
  game.stage.wait(2000);
  game.server.delayMs = 0;
  expect(game.texts).toContain('坐骑技能学习成功!');
  expect(game.findAll(RideSkillListItem)).not.toEqual([]);
});

test('books that wait for a mount come first in their list, and then the highest', () => {
  const game = demo.enter();
  openMount(game, '赤兔');
  const skills = RideSkillDataCenter.instance;
  const [learnt] = RideDataCenter.instance.equip!.ride_slots;
  // Gives the learnt skill level 5, skill 1 level 2 and skill 2 level 5. The learnt one still
  // comes last because a mount holds it; of the two free ones, 2 is ahead of 1 by its level.
  skills.setRideInfo({
    skill_list: [learnt.skill_id, 1, 2].map((key, index) => new p_kv3({ key, three: 5 - (index % 2) * 3 })),
  });
  expect(skills.getAllMyRideSkillBook()).toEqual([2, 1, learnt.skill_id]);
});

test('a skill begins anew wherever its book is, and the player goes on training his own mount', () => {
  const game = demo.enter();
  const rides = RideDataCenter.instance;
  const books = RideSkillDataCenter.instance;
  openMount(game, '的卢');
  const { name } = rides.equip!;
  const holderOf = (skillId: number) => books.getRideSkillBelongRide(skillId)?.name;
  const all = books.getAllMyRideSkillBook();
  const free = all.find((book) => !holderOf(book))!;
  const held = all.find((book) => holderOf(book))!;
  expect([name, holderOf(held)]).toEqual(['的卢', '赤兔']);
  // The free book has no mount to work through, and the held one belongs to 赤兔. In both cases the
  // level falls from 2 to 1, while 的卢 stays the mount in training.
  for (const book of [free, held]) {
    expect(books.getMyRideSkillLevel(book)).toBe(2);
    askForReset(book);
    game.tapOn('确 认');
    expect([books.getMyRideSkillLevel(book), rides.equip?.name]).toEqual([1, name]);
  }
});

test('who chooses a mount sees the stars of each, whatever else was made of it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_EQUIP_LOAD_DIALOG, { hero_id: 4, equip_type: ItemConst.ITEM_KIND_RIDE });
  const rows = game.findAll(EquipLoadItem).map(({ nameTxt, goodsItem, starBox }) => {
    // Counts the stars that can be seen, because the box may hold hidden ones too. `missing` is 0
    // when they match the mount's own stars.
    const stars = starBox.getChildByName('content')!.children.filter(({ visible }) => visible);
    return { name: nameTxt.text, missing: goodsItem.goodsVo!.star - stars.length };
  });
  // An empty list would pass the next check without showing anything.
  expect(rows.length).toBeGreaterThan(1);
  expect(rows.filter(({ missing }) => missing !== 0)).toEqual([]);
});

test('a mount of the preview tells where it comes from', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RIDE_ONE_DIALOG);
  game.tap(game.findAll(EquipRideOneListItem)[0]);
  expect(game.findAll(GoodsPathDialog)).toHaveLength(1);
});
