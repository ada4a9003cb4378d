/*
 * Plays the rankings in a demo game. A test raises an event, taps or pushes a server message, and
 * then reads RankDataCenter, the items on the stage or the texts that show. The helpers below
 * build rows and lists and read back ids and names. Delays of the demo server decide whether an
 * answer comes before or after a step, so delays, waits and pushes must stay in their order. The
 * cases on rows alone build a RankItemVO from a record and need no game.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { p_rank_entity, p_rank_row } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { weekOf } from '#demo/world/adventures/trialClimb';
import { wornBy } from '#demo/world/gear/equip';
import { rosterOf } from '#demo/world/heroes/heroes';
import { playerOf } from '#demo/world/people/profile';
import { roleOf } from '#demo/world/role';
import { RandomBossController } from '#modules/adventures/randomBoss/RandomBossController';
import { m_world_boss_info_toc } from '#modules/adventures/randomBoss/randomBossMessages';
import { ArenaController } from '#modules/contests/arena/ArenaController';
import { ArenaDataCenter } from '#modules/contests/arena/ArenaDataCenter';
import { GoodsController } from '#modules/gear/itemTips/GoodsController';
import { CommonController } from '#modules/items/common/CommonController';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { RoleOtherHeroInfoDialog } from '../role/dialog/RoleOtherHeroInfoDialog.ts';
import { RoleController } from '../role/RoleController.ts';
import { m_role_attr_change_toc } from '../role/roleMessages.ts';
import { figuresOf } from './figures.ts';
import { RankController } from './RankController.ts';
import { RankDataCenter } from './RankDataCenter.ts';
import { RankItemVO } from './RankItemVO.ts';
import { m_ranking_list_toc, m_ranking_list_tos, m_ranking_simple_toc, p_rank_simple } from './rankMessages.ts';
import { OtherRankRewardView } from './view/OtherRankRewardView.ts';
import { RankBaseItem } from './view/RankBaseItem.ts';
import { RankBestHeroView } from './view/RankBestHeroView.ts';
import { RankListItem } from './view/RankListItem.ts';
import { WorldBossRankListItem } from './view/WorldBossRankListItem.ts';

const demo = useDemoWorld({
  controllers: [
    RankController,
    RandomBossController,
    RoleController,
    GoodsController,
    CommonController,
    ArenaController,
  ],
});
type Game = ReturnType<typeof demo.enter>;

const { RANK_KEY_POWER, RANK_KEY_ARENA, RANK_KEY_FAMILY_POWER, RANK_KEY_CLIMB_TOWER } = RankKeys;

/**
 * The name is made from the id, so a test can tell whose row shows: id 5 gives 武将5.
 */
const row = (order_id: number, entity_id: number, sort_val: number) =>
  new p_rank_row({ order_id, entity_id, sort_val, entity_name: `武将${entity_id}` });

/**
 * The others are spread last, so a test can replace the defaults, the server type 1 among them.
 */
const listOf = (rank_key: number, ranking_list: p_rank_row[], others: Partial<m_ranking_list_toc> = {}) =>
  new m_ranking_list_toc({ rank_key, server_type: 1, ranking_list, ...others });

/**
 * Gives undefined while no list is held for the key, and an empty array for a list without rows.
 */
const idsIn = (key: number) => RankDataCenter.instance.getRankVoByID(key)?.item_list.map(({ role_id }) => role_id);
/**
 * Reads the rows on the stage, so it gives an empty array while no list is open.
 */
const names = (game: Game) => game.findAll(RankListItem).map(({ nameTxt }) => nameTxt.text);

test('of two heroes who are tapped before the first one’s answer comes, the second shows', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RANK_LIST_DIALOG, RankKeys.RANK_KEY_BEST_HERO);
  const [first, second] = game.findAll(RankBestHeroView);
  // Set after the dialog has opened, so that the list itself comes at once and just the two
  // answers about heroes are late.
  game.server.delayMs = 700;
  for (const { heroItem } of [first, second]) game.tap(heroItem);
  game.stage.wait(3000);
  // The array must hold a single power, so a dialog left open for the first hero would fail here
  // too.
  expect(game.findAll(RoleOtherHeroInfoDialog).map(({ powerTxt }) => powerTxt.text)).toEqual([second.labPower.text]);
});

test('the player’s own hero shows in the ranking with all that he wears', () => {
  const game = demo.enter();
  const [hero] = rosterOf(game.player);
  RankDataCenter.instance.m_role_best_hero_tos(DataCenter.myRoleID, hero.type_id);
  game.stage.wait(500);
  // The dialog has one item for each piece that the hero wears, so a missing piece changes the
  // count.
  expect(game.findAll(GoodsItem)).toHaveLength(wornBy(game.player, hero.hero_id).length);
});

test('the hall of the rankings leads to each list, and champions are worshipped once', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RANK_DIALOG);
  const power = game.findAll(RankBaseItem)[0];
  // The number of red points for the rankings, and whether the champion can still be worshipped.
  const state = () => [RedPointMgr.ins.getRedNum(PanelEventConstants.RANK, 0), power.goBtn.visible];
  expect(state()).toEqual([1, true]);
  game.tap(power.goBtn);
  // No names yet: the tap on the button must not reach the item around it, which would open the
  // list.
  expect([...state(), names(game)]).toEqual([0, false, []]);

  // The first tap closes the blessing.
  for (const _ of [1, 2]) game.tap(power);
  expect(names(game)[0]).toBe('赵青锋');
  expect(game.texts).toEqual(
    expect.arrayContaining(['我的排名：', '战力：', StringUtil.powerFormat(DataCenter.myPower)]),
  );
});

test('a tap on any champion opens his page, also on the leader of a legion', () => {
  let champions: readonly p_rank_simple[] = [];
  // Looks at the messages on their way and hands them on unchanged, so the game runs as usual.
  const game = demo.enter((message) => {
    if (message instanceof m_ranking_simple_toc) champions = message.list;
    return message;
  });
  game.raise(ModuleCommand.OPEN_RANK_DIALOG);
  // Leaves out lists without a champion, where the id is 0, and those that the player leads
  // himself.
  const others = champions.filter(({ king_id }) => king_id > 0 && king_id !== game.player.id);
  // Finding a player by the id shows that it belongs to a person. The id of a legion would find
  // nobody, or somebody else.
  expect(others.map(({ king_id }) => playerOf(king_id)?.role_id)).toEqual(others.map(({ king_id }) => king_id));
  // Makes sure that a legion list was among those checked, as the line above would pass without
  // one.
  expect(others).toContainEqual(expect.objectContaining({ rank_key: RANK_KEY_FAMILY_POWER }));
});

test('a ranking that has lost its champion has no red point', () => {
  const game = demo.enter();
  const callsWith = (king_id: number) => {
    // Replaces the champions by a single one and leaves `is_worship` unset, so the id alone makes
    // the difference.
    game.server.push(new m_ranking_simple_toc({ list: [new p_rank_simple({ rank_key: RANK_KEY_POWER, king_id })] }));
    return RedPointMgr.ins.getRedNum(PanelEventConstants.RANK, 0);
  };
  // The order counts: the red point must be there with champion 5 before it can be seen to go with
  // 0.
  expect([callsWith(5), callsWith(0)]).toEqual([1, 0]);
});

test('the player stands where his present power puts him', () => {
  const game = demo.enter();
  const { myRoleID: own, myPower } = DataCenter;
  const ranks = RankDataCenter.instance;
  // A function, so that both pushes get rows of their own and `reverse()` below can't disturb the
  // first list. The player's 800 is older than his present power.
  const rows = () => [row(1, 5, myPower + 1), row(2, 6, myPower), row(3, 7, 900), row(4, own, 800)];

  // The server says place 4. With 800 replaced by his present power, he passes the row with 900,
  // but not the one above him or the one equal to him.
  game.server.push(listOf(RANK_KEY_POWER, rows(), { self_ranking: 4 }));
  // With equal power, the one who was ranked before the player stays before him.
  expect(idsIn(RANK_KEY_POWER)).toEqual([5, 6, own, 7]);
  // The place follows the rows after sorting, so it is 3 and not the 4 that was sent.
  expect(ranks.getMyRankByID(RANK_KEY_POWER)).toBe(3);
  expect(ranks.getRankVoByID(RANK_KEY_POWER)!.item_list[2].role_power).toBe(myPower);

  // Places in the arena are won in fights, so the player's power doesn't move him there.
  game.server.push(listOf(RANK_KEY_ARENA, rows().reverse(), { self_ranking: 40 }));
  // The rows stay as they were sent, even though they are in reverse order here.
  expect(idsIn(RANK_KEY_ARENA)).toEqual([own, 7, 6, 5]);
  // The place that was sent holds, though his row says 4.
  expect(ranks.getMyRankByID(RANK_KEY_ARENA)).toBe(40);
  // His place is left alone, but the power in his row is still the present one.
  expect(ranks.getRankVoByID(RANK_KEY_ARENA)!.item_list[0].role_power).toBe(myPower);

  // A player who isn't ranked isn't added; a legion may have the number of a player.
  FamilyDataCenter.instance.familyInfo!.power = 99;
  // The second list has a legion whose id equals that of the player.
  game.server.push(listOf(RANK_KEY_POWER, [row(1, 5, 10)]), listOf(RANK_KEY_FAMILY_POWER, [row(1, own, 10)]));
  expect(ranks.getMyRankByID(RANK_KEY_POWER)).toBe(0);
  // It would be 99, the power of his legion, if the row were taken for his by the number alone.
  expect(ranks.getRankVoByID(RANK_KEY_FAMILY_POWER)!.item_list[0].sort_val).toBe(10);
});

test('an open list follows what the player reaches', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RANK_LIST_DIALOG, RANK_KEY_POWER);
  // The message that follows carries no values. It only tells the client that they have changed,
  // so the power must be set first.
  DataCenter.user!.attr.power += 1_234_567;
  game.server.push(new m_role_attr_change_toc());
  game.stage.wait(100);
  expect(game.texts).toContain(StringUtil.powerFormat(DataCenter.myPower));
});

test('ranking lists know the others as strong as they stand on the arena’s ladder', () => {
  const game = demo.enter();
  roleOf(game.player).attr.power = 30_000;
  ArenaDataCenter.instance.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_ROLE_LIST);
  const [byPlace, byPower] = [RANK_KEY_ARENA, RANK_KEY_POWER].map((key) => {
    // Both lists are asked for in turn, with time for the answer, because the rows are read
    // straight afterwards.
    RankDataCenter.instance.m_ranking_list_tos(key);
    game.stage.wait(500);
    return RankDataCenter.instance.getRankVoByID(key)!.item_list;
  });
  const others = ArenaDataCenter.instance.arena_list.filter(({ role_id }) => role_id !== DataCenter.myRoleID);
  // Without this, an empty arena list would let the loop below pass without checking anything.
  expect(others).not.toHaveLength(0);
  for (const { rank, role_id, power } of others) {
    // Ranks start at 1 and the array at 0, so rank 3 is found at index 2.
    expect(byPlace[rank - 1].role_power).toBe(power);
    // This list goes by power, so the place in the arena says nothing about the index and the id
    // must be used.
    expect(byPower.find((one) => one.role_id === role_id)?.role_power).toBe(power);
  }
});

test('own server and server group have lists of their own', () => {
  const game = demo.enter();
  const ranks = RankDataCenter.instance;
  // Type 0 counts as the own server: its list is the one found below when no type is given.
  game.server.push(listOf(9, [row(1, 5, 10)], { server_type: 0 }), listOf(9, [row(1, 6, 10)], { server_type: 2 }));
  const first = ranks.getRankVoByID(9);
  expect([first, ranks.getRankVoByID(9, 2)].map((list) => list?.item_list[0]?.role_id)).toEqual([5, 6]);
  // Comes with type 1, the default of `listOf`, and must reach the list that type 0 has filled.
  game.server.push(listOf(9, []));
  // The object fetched earlier is now empty too, so a new answer refills the list instead of
  // replacing it. Views may keep their reference.
  expect([ranks.getRankVoByID(9), first?.item_list_length]).toEqual([first, 0]);
});

test('tabs ask for their lists once, and show no other', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RANK_LIST_DIALOG, RANK_KEY_CLIMB_TOWER);
  // Goes to and fro, so that both tabs are shown again after their lists have come.
  for (const tab of ['历史排行', '周排行', '历史排行', '周排行']) game.tapOn(tab);
  const asked = game.server.sent(m_ranking_list_tos);
  // Two requests for four taps: the weekly list was asked for on opening, the historical one at
  // the first tap on its tab.
  expect(asked.map(({ rank_key }) => rank_key)).toEqual([RANK_KEY_CLIMB_TOWER, RankKeys.RANK_KEY_CLIMB_TOWER_HISTORY]);
  const before = names(game);
  // A list with another key arrives while the tab is open. Its row must not show there.
  game.server.push(listOf(RANK_KEY_POWER, [row(1, 5, 10)]));
  game.raise(ModuleCommand.GUIDE_CHECK);
  expect(names(game)).toEqual(before);

  game.tapOn('周奖励');
  expect(game.texts).toEqual(expect.arrayContaining([`本周星数：${weekOf(game.player).stars}`, '51 ~ 200']));
});

test('the rankings that the player has seen before show at once, and then the newest ones', () => {
  const game = demo.enter();
  for (const event of [ModuleCommand.OPEN_RANK_DIALOG, ModuleCommand.OPEN_RANK_LIST_DIALOG] as const) {
    // The two events take different data, and `never` fits both.
    game.raise(event, RANK_KEY_POWER as never);
    const before = game.texts;
    game.closeDialogs();
    // Holds the new answer back for a second, so what shows right after opening can only come from
    // the earlier visit.
    game.server.delayMs = 1000;
    game.raise(event, RANK_KEY_POWER as never);
    expect(game.texts).toEqual(before);
    game.server.delayMs = 0;
    // Lets the late answer arrive before the next round starts.
    game.stage.wait(1000);
    game.closeDialogs();
  }
  game.raise(ModuleCommand.OPEN_RANK_LIST_DIALOG, RANK_KEY_POWER);
  // What was held shows first, and a newer list must then take its place in the open dialog.
  game.server.push(listOf(RANK_KEY_POWER, [row(1, 5, 900)]));
  game.stage.wait(100);
  expect(names(game)).toEqual(['武将5']);
});

test('what a place brings shows as soon as the player’s own is known, and denies nothing before', () => {
  const game = demo.enter();
  game.server.answer(m_ranking_list_tos, ({ rank_key }) => listOf(rank_key, [], { self_ranking: 5 }));
  // Long enough that the answer can't come by itself before `finish()` is called.
  game.server.delayMs = 60_000;
  game.raise(ModuleCommand.OPEN_RANK_LIST_DIALOG, RANK_KEY_CLIMB_TOWER);
  game.tapOn('周奖励');
  const [{ labRank, noneTxt }] = game.findAll(OtherRankRewardView) as [OtherRankRewardView];
  const shown = () => [labRank.text, noneTxt.visible];
  // While the place is unknown, it stays blank, and the text for players without a reward stays
  // hidden.
  expect(shown()).toEqual(['', false]);
  game.server.finish();
  game.stage.wait(100);
  // The list has no rows, so the 5 can only come from `self_ranking`.
  expect(shown()).toEqual(['5', false]);
});

test('the player’s place shows also when it is beyond the rows that the server sends', () => {
  const game = demo.enter();
  const few = [row(1, 5, 30), row(2, 6, 20), row(3, 7, 10)];
  // Place 37 lies far beyond the three rows, and none of them is the player's, so searching the
  // rows would not find him.
  game.server.answer(m_ranking_list_tos, ({ rank_key }) => listOf(rank_key, few, { self_ranking: 37 }));
  game.raise(ModuleCommand.OPEN_RANK_LIST_DIALOG, RANK_KEY_CLIMB_TOWER);
  game.stage.wait(100);
  expect(game.texts).toContain('37');
  expect(game.texts).not.toContain('未上榜');
});

test('an empty list says so', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RANK_LIST_DIALOG, RankKeys.RANK_KEY_TUJIAN);
  expect(game.texts).toEqual(expect.arrayContaining(['排行榜暂时没有数据哦~', '未上榜']));
});

// The columns are the title, the list, `entity_exts`, `other_vals` and the expected figures. A
// first `entity_exts` of 1 marks a cleared list, whatever the pass is. The match reads the entries
// 0 and 2, so the 0 between 5 and 120 doesn't show.
test.each([
  ['chapter and pass', RankKeys.RANK_KEY_CHAOS, [0], ['62', '3012'], ['Lv.62', '3-12']],
  ['all passes done', RankKeys.RANK_KEY_CHAOS, [1], ['62', '3012'], ['Lv.62', '已通关']],
  ['training', RankKeys.RANK_KEY_TRAINING_SU, [0], ['15'], ['关卡', '第15关']],
  ['the match', RankKeys.RANK_KEY_MATCH, [5, 0, 120], [], ['胜场：5', '积分：120']],
  ['an exam in seconds', RankKeys.RANK_KEY_EXAM_ACT, [], [], ['用时', '01:15']],
  ['a boss', RankKeys.RANK_KEY_WORLD_BOSS_HURT_MAX, [], [], ['伤害', '75']],
])('a row tells its figures: %s', (_, key, entity_exts, other_vals, figures) => {
  // All cases get the value 75, but only two show it: as time it is 1 minute and 15 seconds, as
  // damage plain 75.
  const data = new p_rank_row({ entity_exts, other_vals, sort_val: 75 });
  expect(figuresOf(RankItemVO.newInstance(data, key))).toEqual(figures);
});

test('the player’s own value is written as it is in his row', () => {
  const game = demo.enter();
  const { RANK_KEY_ACTIVITY_MAX_POWER, RANK_KEY_HERO_ACT_HURT } = RankKeys;
  for (const key of [RANK_KEY_ACTIVITY_MAX_POWER, RANK_KEY_HERO_ACT_HURT]) {
    game.raise(ModuleCommand.OPEN_RANK_LIST_DIALOG, key);
    const own = [row(1, DataCenter.myRoleID, 1_588_096)];
    game.server.push(listOf(key, own, { self_ranking: 1, self_progress: 1_588_096 }));
    game.stage.wait(100);
    // 1588096 is 158.8 times ten thousand. It must show twice, once in his row and once below the
    // list.
    expect(game.texts.filter((text) => text === '158.8万')).toHaveLength(2);
    game.closeDialogs();
  }
});

test('the training of a nation counts as cleared only after its last pass', () => {
  const game = demo.enter();
  RankDataCenter.instance.m_ranking_list_tos(RankKeys.RANK_KEY_TRAINING_SU);
  game.stage.wait(100);
  const rows = RankDataCenter.instance.getRankVoByID(RankKeys.RANK_KEY_TRAINING_SU)!.item_list;
  // Puts the raw value beside the text, so that the two can be compared.
  const told = rows.map((row) => `${row.sort_val} ${figuresOf(row)[1]}`);
  // The first row has done all 20 passes and counts as cleared, while the last one has got to pass
  // 3.
  expect([told[0], told.at(-1)]).toEqual(['20 已通关', '3 第3关']);
});

test('rows know player, legion and server', () => {
  const data = new p_rank_row({
    entity_id: 7,
    entity_name: '听雨楼',
    secnd_name: '赵青锋',
    entity_exts: [12, 30],
    entity_info: new p_rank_entity({ owner_id: 5, server_id: 3 }),
  });
  // Read as a legion, the entity 7 is the legion itself. The id and name of the player are then
  // those of its leader, 5 and the second name.
  const legion = RankItemVO.newInstance(data, RANK_KEY_FAMILY_POWER);
  expect([legion.role_name, legion.role_id, legion.family_id, legion.familyMemberStr('/')]).toEqual([
    '赵青锋',
    5,
    7,
    '12/30',
  ]);
  // The same record under three keys: a list of players takes the first name, one of legions the
  // second. The two war lists add the server, 3.
  const names = [RANK_KEY_POWER, RankKeys.RANK_KEY_CSGD_WAR_SOLE_LAST, RankKeys.RANK_KEY_CSGD_WAR_FAMILY];
  expect(names.map((key) => RankItemVO.newInstance(data, key).role_name)).toEqual([
    '听雨楼',
    '听雨楼[S3]',
    '赵青锋[S3]',
  ]);
});

test('places that nobody has taken at the world boss show what they bring', () => {
  const game = demo.enter();
  // 90 seconds from now, which the dialog writes as 1 minute and 30 seconds.
  game.server.push(new m_world_boss_info_toc({ end_time: DataCenter.serverTimeSeconds + 90 }));
  game.raise(ModuleCommand.OPEN_WORLD_BOSS_LIST_DIALOG);
  game.tapOn('军团奖励');
  // Just two places are taken, the second by the player's own legion.
  game.server.push(listOf(RankKeys.RANK_KEY_WORLD_BOSS_HURT_ACC, [row(1, 7, 90), row(2, DataCenter.myFamilyId, 80)]));
  game.raise(ModuleCommand.GUIDE_CHECK);
  const rows = game.findAll(WorldBossRankListItem);
  const shown = rows.map(({ nameTxt, imgMyPos, goodsList }) => [nameTxt.text, imgMyPos.visible, goodsList.visible]);
  // Place 3 has no row in the list, yet it shows with a placeholder for the name and with its
  // goods.
  expect(shown.slice(0, 3)).toEqual([
    ['军团：武将7', false, true],
    [`军团：武将${DataCenter.myFamilyId}`, true, true],
    ['虚位以待', false, true],
  ]);
  expect(game.texts).toEqual(expect.arrayContaining(['我的军团：', '剩余时间：', '00时01分30秒']));
  // One second past the end, so that the countdown has run out when the clock next moves on.
  DataCenter.serverTimeSeconds += 91;
  game.stage.wait(1000);
  expect(game.texts).toContain('活动已结束');
});

test('the player stands above all others who have fought the bosses of the teams', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RANK_LIST_DIALOG, RankKeys.RANK_KEY_CROSS_TEAM);
  expect([names(game)[0], game.texts.includes('第四层-文丑')]).toEqual([DataCenter.myRoleName, true]);
  // No rows and no `self_ranking`, so the player must drop from first to unranked in the open
  // dialog.
  game.server.push(listOf(RankKeys.RANK_KEY_CROSS_TEAM, []));
  game.raise(ModuleCommand.GUIDE_CHECK);
  expect(game.texts).toEqual(expect.arrayContaining(['未上榜', '未通关', '排行榜暂时没有数据哦~']));
});
