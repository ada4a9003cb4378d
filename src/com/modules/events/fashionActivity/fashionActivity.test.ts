/*
 * Plays the fashion activities and the wardrobe through a demo world: most tests enter the game,
 * open a dialog by its command, tap on texts as a player would, and then compare the stored data
 * or the texts on the stage. Some push server messages or change the demo world directly to reach
 * a state faster. The last two build activities from bare records, to check which mission a chain
 * shows and which picture the last gift has.
 */
import { expect, test } from 'vitest';
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { p_simp_mission } from '#core/net/sharedRecords';
import { personNamed } from '#demo/content/people';
import { fashions, wonFashions } from '#demo/world/events/fashions';
import { rosterOf } from '#demo/world/heroes/heroes';
import { bagOf, gain } from '#demo/world/items/items';
import { armySupplies } from '#demo/world/items/itemTypes';
import { dialogs } from '#engine/ui/dialogs';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { RoleDataCenter } from '#modules/people/role/RoleDataCenter';
import { m_profile_update_toc, p_profile_option } from '#modules/people/role/roleMessages';
import { speakerOf } from '#modules/start/guide/speaker';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { ScoreGiftItem } from '../activity/ScoreGiftItem.ts';
import { FashionActivityBigTypeVo } from './FashionActivityBigTypeVo.ts';
import { FashionActivityDataCenter } from './FashionActivityDataCenter.ts';
import { m_fashion_activity_info_tos, p_fashion_activity_info } from './fashionActivityMessages.ts';
import { isOwned, wardrobe } from './fashions.ts';
import { FashionTabItem } from './view/FashionTabItem.ts';

const demo = useDemoWorld();
/**
 * Read anew at each call, because every update puts a new object in the place of the old one.
 */
const activity = () => FashionActivityDataCenter.instance.all[0];

/**
 * Closes whichever dialog is on top, then lets time pass before the test goes on.
 */
function closeTop(game: DemoGame): void {
  dialogs.topDialog(() => true)?.close();
  game.stage.wait(400);
}

test('missions bring points, and points the gifts of the stages', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FASHION_ACTIVITY_DIALOG);
  // The mission brings 20 points, which reach the first stage. Its gift is then recorded by that
  // score, 20, and not by its place among the stages.
  game.tapOn('领 奖');
  expect([activity().data.score, activity().data.fetched_score]).toEqual([20, []]);
  game.tap(game.findAll(ScoreGiftItem)[0]);
  closeTop(game);
  expect(activity().data.fetched_score).toEqual([20]);
});

test('gifts give way to others when the time for the fashion runs out, also while players look', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FASHION_ACTIVITY_DIALOG);
  // The ratio counts only while the tips dialog writes its text, so it can go back to 1 before the
  // text is read. The amount shown must be ten times the plain number.
  GameValues.goldRatio = 10;
  game.tapOn('时装详情');
  GameValues.goldRatio = 1;
  const substitute = activity().rewardsOf(activity().stages.at(-1)!, true)[0];
  expect(game.texts.join()).toContain(`将替代为${10 * substitute.num}${substitute.name}`);
  closeTop(game);
  const last = () => game.findAll(ScoreGiftItem).at(-1)!.giftImg.skin;
  const before = last();
  // The client asks the server then, which has another end in mind.
  game.server.answer(m_fashion_activity_info_tos, () => []);
  // With 2 seconds left the dialog sets its timer to (2 + 1) × 1000 ms, so the wait of 4000 ms
  // passes both the end and the redrawing. The empty answer above leaves this changed end in
  // place.
  activity().data.end_time = DataCenter.serverTimeSeconds + 2;
  game.raise(ModuleCommand.FASHION_ACTIVITY_UPDATE);
  expect(last()).toBe(before);
  game.stage.wait(4000);
  expect(last()).not.toBe(before);
  expect(game.texts).toContain('时限已过，奖励已替换');
});

test('what was earned in time comes by letter as it was promised, though nobody has claimed it', () => {
  const game = demo.enter();
  const supplies = () => bagOf(game.player).count(armySupplies);
  const before = supplies();
  game.stay(7.5);
  const letters = [...LetterDataCenter.instance.allLettersMap.values()];
  LetterDataCenter.instance.letter_accept_goods_tos(letters.find(({ title }) => title === '时装盛典未领奖励')!.id);
  game.raise(ModuleCommand.OPEN_FASHION_ACTIVITY_DIALOG);
  // The letter brings 2 supplies. All four scores then count as taken, so nothing can be claimed a
  // second time and the red mark is gone.
  expect([supplies() - before, activity().data.fetched_score, activity().isRed]).toEqual([2, [20, 40, 60, 80], false]);
});

test('a tab is marked until its last reward is taken', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FASHION_ACTIVITY_DIALOG);
  // Counts the tabs whose red point is visible; a tab that has no red point at all counts as
  // unmarked.
  const marks = () => game.findAll(FashionTabItem).filter((tab) => tab.getChildByName('redPoint')?.visible).length;
  expect(marks()).toBe(2);
  // Taking the reward in this tab clears its mark, while the other tab keeps its own: 2 becomes 1.
  game.tapOn('养成');
  game.tapOn('领 奖');
  expect(marks()).toBe(1);
});

test('the wardrobe shows what fits the role, and only what is owned can be worn', () => {
  const game = demo.enter();
  // Ownership is read from the role's profile, so that is asked for before the wardrobe opens.
  RoleDataCenter.instance.m_profile_info_tos();
  game.raise(ModuleCommand.OPEN_FASHION_DIALOG);
  expect(wardrobe().every(({ sex }) => sex === 0 || sex === DataCenter.sex)).toBe(true);
  const owned = wardrobe().find(isOwned)!;
  // A fashion that isn't owned offers the way to get it; the owned one, tapped next, offers to be
  // worn.
  game.tapOn(wardrobe().find((fashion) => !isOwned(fashion))!.name);
  expect(game.texts).toContain('获 取');
  game.tapOn(owned.name);
  game.tapOn('更换');
  expect(DataCenter.myappearance).toBe(owned.fashion_id);
  expect(game.texts).toContain('使用中');
  // Stories show him so, too.
  expect(speakerOf('我', '1')).toBe(owned.skeleton_id);
});

test('a fashion can be worn as soon as it is won', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FASHION_DIALOG);
  const { name, fashion_id } = wardrobe().find((fashion) => !isOwned(fashion))!;
  game.tapOn(name);
  // The push adds the look to the profile while the dialog is open. The same fashion must stay
  // chosen, and its button must change without another tap.
  const update = new p_profile_option({ type: LookType.TYPE_BODY_SHOW, option_list: [fashion_id] });
  game.server.push(new m_profile_update_toc({ update }));
  game.stage.wait(100);
  expect(game.texts).toContain('更换');
});

test('the last gift is a box, and out of it comes the fashion that the player chooses', () => {
  const game = demo.enter();
  FashionActivityDataCenter.instance.m_fashion_activity_info_tos();
  game.stage.wait(100);
  // False asks for the rewards of those who are in time, here the box itself.
  const [box] = activity().rewardsOf(activity().stages.at(-1)!, false);
  game.server.push(gain(game.player, box.typeId));
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  // The taps go from the tab of the bag to the box, then to the fashion wanted, and last to the
  // button that uses the box.
  for (const name of ['道具', '灵辉时装自选礼盒', '江东锦衣', '使 用']) game.tapOn(name);
  // One fashion is owned from the start, and the box adds just the chosen one.
  expect(wardrobe().flatMap((fashion) => (isOwned(fashion) ? fashion.name : []))).toEqual(['儒风长衫', '江东锦衣']);
});

test('a fashion makes the general in whose dress it shows the lord stronger than the others', () => {
  const game = demo.enter();
  const increases = () => rosterOf(game.player).map(({ fight }) => fight.attack_inc);
  const before = increases();
  wonFashions(game.player).add(fashions.find(({ name }) => name === '常山银铠')!.look);
  FashionActivityDataCenter.instance.m_fashion_activity_info_tos();
  game.stage.wait(100);
  // Gains are compared place by place, so the roster must keep its order between the two readings.
  const gained = increases().map((increase, index) => increase - before[index]);
  const zhaoYun = rosterOf(game.player).findIndex(({ type_id }) => type_id === personNamed('赵云').id);
  // The others may gain, too, as long as it is less. Gains of 5, 12 and 5 give false, true, false,
  // which is right if the general stands second.
  expect(gained.map((gain) => gain > Math.min(...gained))).toEqual(gained.map((_, index) => index === zhaoYun));
});

// The pairs are the statuses of missions 5 and 7: 0 is still to do, 1 has a reward waiting, 2 is
// taken. A waiting reward goes before an earlier mission that is still to do, so 0 and 1 show 7
// and not 5.
test.each([
  ['what is to do', [2, 0], 7],
  ['the reward that waits', [0, 1], 7],
  ['the last one when all is taken', [2, 2], 7],
  ['the first of several to do', [0, 0], 5],
])('of a chain of missions shows %s', (_, [first = 0, second = 0], shown) => {
  demo.enter();
  // Both raise heroes: one chain.
  const mission = [new p_simp_mission({ id: 5, status: first }), new p_simp_mission({ id: 7, status: second })];
  const { tabs } = new FashionActivityBigTypeVo(new p_fashion_activity_info({ big_type: 1, mission }));
  expect(tabs.flatMap(({ missions }) => missions.map(({ id }) => id))).toEqual([shown]);
});

test('the last gift is the fashion; whoever is late sees what comes in its place', () => {
  demo.enter();
  const pictureWith = (info: Partial<p_fashion_activity_info>) => {
    const activity = new FashionActivityBigTypeVo(new p_fashion_activity_info({ big_type: 1, ...info }));
    // Stages are counted from 1 here, so the length names the last one.
    return activity.lookOf(activity.stages.length).picture;
  };
  expect(pictureWith({ end_time: DataCenter.serverTimeSeconds + 60 })).toContain('head_');
  // The end is long past, but an activity that was finished keeps its fashion.
  expect(pictureWith({ end_time: 1, is_finish: true })).toContain('head_');
  expect(pictureWith({ end_time: 1 })).not.toContain('head_');
});
