/*
 * Plays the arena against a demo server and checks what the player sees, what the client sends and
 * what the demo world works out. Many tests begin with `open`, then change the state by playing
 * (`fight`, `sweep`), by pushing messages as the server would (`leave`) or by altering the demo
 * world itself (`standAt`). Client and server each keep their own state, so a test that sets one
 * side has to know whether the other must agree. The start is fixed: rank 40 and five free
 * challenges, from which many expected numbers follow. Time moves by `stage.wait`, so answers and
 * animations need a wait before they can be checked.
 */
import { expect, test, vi } from 'vitest';
import { FinishType } from '#battle/SceneBaseMap';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import { p_hero, p_item } from '#core/net/sharedRecords';
import { people } from '#demo/content/people';
import { Player } from '#demo/server/World';
import { blows } from '#demo/world/blows';
import { Battle } from '#demo/world/campaign/battle';
import { fights } from '#demo/world/campaign/fights';
import { arena as arenaWorld } from '#demo/world/contests/arena';
import { challenges } from '#demo/world/contests/arenaFights';
import { ladderOf, rivalOf } from '#demo/world/contests/arenaLadder';
import { showLogs } from '#demo/world/contests/arenaReports';
import { match } from '#demo/world/contests/match';
import { endings, settle } from '#demo/world/endings';
import { fighters } from '#demo/world/fighters';
import { heroes, lineUpOf, lineUpsOf, mainLineUp } from '#demo/world/heroes/heroes';
import { bag } from '#demo/world/items/bag';
import { items } from '#demo/world/items/catalogue';
import { bagOf } from '#demo/world/items/items';
import { neighbours } from '#demo/world/others';
import { newLetters } from '#demo/world/people/letter';
import { profile } from '#demo/world/people/profile';
import { roleOf } from '#demo/world/role';
import { payment } from '#demo/world/shop/payment';
import type { Handler } from '#engine/core/Handler';
import { Point } from '#engine/geom/Point';
import { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { GoodsController } from '#modules/gear/itemTips/GoodsController';
import { HeroController } from '#modules/heroes/hero/HeroController';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpHeroItem } from '#modules/heroes/lineUp/view/LineUpHeroItem';
import { BagController } from '#modules/items/bag/BagController';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { CommonController } from '#modules/items/common/CommonController';
import { TipsController } from '#modules/items/common/TipsController';
import { RoleController } from '#modules/people/role/RoleController';
import { m_role_look_lineup_toc } from '#modules/people/role/roleMessages';
import { ShopController } from '#modules/shop/shop/ShopController';
import { m_hint_show_tip_toc } from '#modules/start/icons/iconMessages';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ArenaController } from './ArenaController.ts';
import { ArenaDataCenter } from './ArenaDataCenter.ts';
import {
  m_arena_fight_result_toc,
  m_arena_info_toc,
  m_arena_list_toc,
  m_arena_logs_toc,
  m_arena_op_tos,
  m_arena_sweep_toc,
  m_arena_sweep_tos,
  p_arena_pvp_log,
  p_arena_role,
  p_sweep_reward,
} from './arenaMessages.ts';
import { ArenaHintUpDialog } from './dialog/ArenaHintUpDialog.ts';
import { ArenaLineupDialog } from './dialog/ArenaLineupDialog.ts';
import { ArenaLogDialog } from './dialog/ArenaLogDialog.ts';
import { ArenaSweepSuccDialog } from './dialog/ArenaSweepSuccDialog.ts';
import { ArenaSweepTipDialog } from './dialog/ArenaSweepTipDialog.ts';
import { askForSweep } from './sweeps.ts';
import { ArenaAwardItem } from './view/ArenaAwardItem.ts';
import { ArenaLogItem } from './view/ArenaLogItem.ts';
import { ArenaTypeItem } from './view/ArenaTypeItem.ts';
import { ArenaUIRoleItem } from './view/ArenaUIRoleItem.ts';

/**
 * The features make up the demo server's world, the controllers the client's side that reacts to
 * commands and messages. A test that opens a dialog of another module, such as the bag, needs that
 * module's controller here too.
 */
const demo = useDemoWorld({
  features: [items, bag, heroes, neighbours, blows, fighters, fights, payment, arenaWorld, match, profile],
  controllers: [
    TipsController,
    ShopController,
    ArenaController,
    BagController,
    GoodsController,
    CommonController,
    HeroController,
    RoleController,
  ],
});

type Game = ReturnType<typeof demo.enter>;

const { MATCH_TYPE_ARENA } = GameConst;

function open(): Game {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
  return game;
}

/** The opponents in the order of their ranks. */
const opponents = (game: Game) => game.findAll(ArenaUIRoleItem).sort((a, b) => a.index - b.index);
/** The opponent directly before the player. */
const nextBetter = (game: Game) => opponents(game).findLast(({ data }) => data.rank < ArenaDataCenter.instance.rank)!;

/** Challenges an opponent, and skips the battle. The player's power decides who wins. */
function fight(game: Game, opponent: ArenaUIRoleItem, isWon: boolean): void {
  // The power has to be set before the challenge begins, as it decides the fight. The two values
  // lie far apart so that the outcome doesn't hang on which opponent was picked.
  game.setRole({ power: isWon ? 1e9 : 1e5 });
  game.tap(opponent.roleImg);
  // The tap on the figure has opened the line-up dialog; this button in it starts the fight.
  game.tapOn('挑 战');
  // The line-up dialog has to go before the fight finishes. Closed later, it would take the dialog
  // with the result along, which the callers read.
  game.closeDialogs();
  GuaJiDataCenter.instance.m_fight_finish_tos(MATCH_TYPE_ARENA, FinishType.Skipped);
  game.stage.wait(400);
}

/** Sets how many free challenges and tokens the player has. */
function leave({ player, server, stage }: Game, free_times: number, tokens: number): void {
  // Relies on the player having a stack of tokens from the start. The server's own stack is
  // changed in place and then pushed, so both sides agree on the tokens. The free challenges are
  // merely told to the client: the server goes on counting its own.
  const stack = bagOf(player).goods.find(({ type_id }) => type_id === ItemConst.ITEM_YUANG_WU_LING_ID)!;
  stack.num = tokens;
  // Rank 40 is the rank at the start. Another one would differ from `rankLast` and make the client
  // ask for opponents anew.
  server.push(new m_goods_update_toc({ goods: [stack] }), new m_arena_info_toc({ rank: 40, free_times }));
  stage.wait(400);
}

test('a won challenge brings the opponent’s place and a reward, and the player comes back to the arena', () => {
  const game = open();
  expect(game.texts).toEqual(expect.arrayContaining(['我的排名：40', '免费次数：5']));
  // Read before the fight, because the places are swapped by it. If the opponent stands at 37, the
  // player gains 40 - 37 = 3 places, and the result shows 3 for him and -3 for the loser.
  const { rank } = nextBetter(game).data;
  fight(game, nextBetter(game), true);
  const places = 40 - rank;
  const result = [`排名提升至：${rank}`, '排名下降至：40', String(places), String(-places), '名望'];
  expect(game.texts).toEqual(expect.arrayContaining(result));
  game.tapOn('确 定');
  // The arena opens with the news of his best rank.
  const news = [`我的排名：${rank}`, '免费次数：4', '历史排名变化：', String(places)];
  expect(game.texts).toEqual(expect.arrayContaining(news));
  // His figure is still hidden in a cloud of dust.
  const mine = opponents(game).find(({ isMine }) => isMine)!;
  expect([mine.data.rank, mine.roleImg.visible]).toEqual([rank, false]);
  game.stage.wait(3000);
  expect(mine.roleImg.visible).toBe(true);
});

test('only who has risen since his last visit comes out of a cloud of dust', () => {
  const game = open();
  const hasDust = () => opponents(game).some(({ effectBox }) => effectBox.numChildren > 0);
  const comeBack = () => {
    game.closeDialogs();
    game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
    game.stage.wait(400);
  };
  // The first return is without a rise, so the rank equals the one remembered from the last
  // opening and no dust may show. This proves that the dust further down comes from the victory
  // and not from opening the arena again.
  comeBack();
  expect(hasDust()).toBe(false);
  fight(game, nextBetter(game), true);
  game.tapOn('确 定');
  game.stage.wait(400);
  expect(hasDust()).toBe(true);
});

test('a lost challenge shows ways to become stronger, and is in the log', () => {
  const game = open();
  fight(game, nextBetter(game), false);
  expect(game.texts).toContain('提升实力');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_ARENA_LOG_DIALOG);
  expect(game.findAll(ArenaLogItem)).toHaveLength(1);
  expect(game.texts).toContain('排名不变');
});

test('the heroes go as they stand in the dialog; unchanged ones needn’t be named', () => {
  const game = open();
  game.tap(nextBetter(game).roleImg);
  game.tapOn('挑 战');
  const [dialog] = game.findAll(ArenaLineupDialog);
  const { pos_0, pos_1 } = dialog.lineUps;
  // A point inside each card, turned into stage coordinates, since the drag works on the stage and
  // not within the dialog.
  const [from, to] = [pos_0, pos_1].map((place) => place.localToGlobal(new Point(75, 70)));
  game.stage.drag(from.x, from.y, to.x, to.y);
  game.tapOn('挑 战');
  // The first challenge goes out with an empty list, which stands for the saved line-up. After the
  // drag from place 0 to place 1 the heroes 1 and 2 have changed places, so the second names all
  // six in their new order.
  expect(game.server.sent(m_fight_start_tos).map(({ fighter_list }) => fighter_list)).toEqual([[], [2, 1, 3, 4, 5, 6]]);
});

// The same recruit is put into one line-up or the other. For the arena `reqFight` checks the main
// line-up, so a recruit there holds the fight back until the player answers, and nothing is sent.
// In the line-up for the defence he isn't looked at, and the fight begins at once.
test.each([
  ['a challenge', HeroDataCenter.LINE_UP_FIGHT, []],
  ['the defence, which no challenge needs', MATCH_TYPE_ARENA, [expect.any(m_fight_start_tos)]],
])('players are asked before untrained heroes go to %s', (_, type, begun) => {
  const game = open();
  const heroes = HeroDataCenter.instance;
  const recruit = heroes.hero_list.find(({ hero_id }) => !heroes.isFighting(hero_id))!;
  // Picked from the heroes who aren't fighting, and set back to the lowest training, so that the
  // check before a fight has a reason to ask.
  Object.assign(recruit, { level: 1, stage: 0 });
  heroes.setLineUpListByType([recruit.hero_id, 0, 0, 0, 0, 0], type);
  game.tap(nextBetter(game).roleImg);
  game.tapOn('挑 战');
  expect(game.server.sent(m_fight_start_tos)).toEqual(begun);
});

test('an opponent’s heroes stand where the player will meet them, also with gaps between them', () => {
  const game = open();
  const hero = new p_hero({ hero_id: 107, type_id: people[0].id });
  // The hero stands at index 4 with empty places before him. If the gaps were closed up, his card
  // would land on `foe_0` instead of `foe_4`.
  const lineUp = { role_id: 1, match_type: MATCH_TYPE_ARENA, hero_id_list: [0, 0, 0, 0, 107, 0], hero_list: [hero] };
  game.raise(ModuleCommand.OPEN_ARENA_LINEUP_DIALOG, new m_role_look_lineup_toc(lineUp));
  const card = game.findAll(LineUpHeroItem).find((one) => one.hero?.hero_id === 107)!;
  const { foe_4: place } = game.findAll(ArenaLineupDialog)[0].lineUps;
  expect([card.x, card.y]).toEqual([place.x, place.y]);
});

test('the line-up for the defence stays out of the player’s own challenges', () => {
  const game = open();
  lineUpsOf(game.player).set(MATCH_TYPE_ARENA, [0, 0, 9, 0, 0, 0]);
  // Without a sent list the six heroes of the main line-up march, though the defence has a single
  // hero; if the defence were used, the first length would be 1. A sent list counts as it is, so
  // its one hero gives 1.
  const sides = [[], [0, 2, 0, 0, 0, 0]].map((sent) => challenges.own!(game.player, [], sent));
  expect(sides.map((side) => side.length)).toEqual([6, 1]);
});

test('a little more power than the others have wins against nearly all of them', () => {
  const { player } = open();
  const { attr } = roleOf(player);
  const rivals = ladderOf(player).places.filter((roleId) => roleId !== player.id);
  const own = challenges.own!(player, [], []);
  // The player's power is fitted to each rival in turn, 5 percent above his: against 1,000,000 he
  // has 1,050,000. It must be set before the battle is built. He himself was taken out of the
  // list, as he is no rival of his own.
  const victories = rivals.filter((roleId) => {
    attr.power = 1.05 * rivalOf(player, roleId)!.power;
    return new Battle(own, challenges.foes(player, roleId, []), `against ${roleId}`).isWon;
  });
  expect(victories.length / rivals.length).toBeGreaterThan(0.9);
});

test('whoever marches with weaker heroes has as strong a defence as before', () => {
  const game = open();
  const defence = () => opponents(game).find(({ isMine }) => isMine)!.powerTxt.text;
  const before = defence();
  // The main line-up is cut down on both sides. The client's data feeds the text on the ladder,
  // while the last check asks the demo world, which would otherwise still have the old line-up.
  lineUpsOf(game.player).set(mainLineUp, [9]);
  HeroDataCenter.instance.setLineUpListByType([9], HeroDataCenter.LINE_UP_FIGHT);
  game.setRole({ power: 1 });
  expect(defence()).toBe(before);
  expect(lineUpOf(game.player, MATCH_TYPE_ARENA)).toHaveLength(6);
});

test('on a slow line, too, the player meets the opponent whom he has chosen last', () => {
  const game = open();
  // The taps come at 0 and 400 ms and the answers take 700 ms, so the second opponent is chosen
  // while the first line-up is still on its way. Both answers are in by the end of the wait, and
  // just the later choice may have opened a dialog.
  const chosen = opponents(game)
    .filter(({ isMine }) => !isMine)
    .slice(-2);
  game.server.delayMs = 700;
  for (const { roleImg } of chosen) {
    game.stage.tap(roleImg);
    game.stage.wait(400);
  }
  game.stage.wait(1000);
  game.server.delayMs = 0;
  expect(game.findAll(ArenaLineupDialog).map(({ otherName }) => otherName.text)).toEqual([chosen[1].data.role_name]);
});

test('whoever has gone on before an opponent’s line-up comes isn’t led back to it', () => {
  const game = open();
  game.server.delayMs = 900;
  game.tap(nextBetter(game).roleImg);
  game.closeDialogs();
  game.stage.tapAt(5, 5);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  // Longer than the delay of 900 ms, so the line-up arrives while the bag is open. The wait after
  // the bag has closed would reveal a dialog that was merely put off until then.
  game.stage.wait(1500);
  game.server.delayMs = 0;
  game.closeDialogs();
  game.stage.wait(2000);
  expect(game.findAll(ArenaLineupDialog)).toEqual([]);
});

test('without a challenge left, a tap leads to where tokens come from; nobody fights himself', () => {
  const game = open();
  const mine = opponents(game).find(({ isMine }) => isMine);
  game.tap(mine?.roleImg);
  expect(game.texts).toContain('不能挑战自己');
  // Neither free challenges nor tokens, so `allTimes` is 0 and the tap can't lead to a challenge.
  leave(game, 0, 0);
  game.tap(nextBetter(game).roleImg);
  expect(game.texts).toContain('一匣演武令');
});

test('opponents are asked for anew when the rank has changed, and an empty list keeps them', () => {
  const game = open();
  const asked = () =>
    game.server.sent(m_arena_op_tos).filter(({ op_type }) => op_type === ArenaDataCenter.OP_TYPE_ROLE_LIST);
  const shown = opponents(game).length;
  const before = asked().length;
  // The same rank as in the last list of opponents, so no new request may follow.
  game.server.push(new m_arena_info_toc({ rank: 40 }));
  expect(asked()).toHaveLength(before);
  // The order matters. The empty list sets `rankLast` to 41 but keeps the opponents; the state
  // with rank 40 then differs from it, which sets `isReqList` and brings exactly one more request.
  game.server.push(new m_arena_list_toc({ my_rank: 41 }), new m_arena_info_toc({ rank: 40 }));
  expect(asked()).toHaveLength(before + 1);
  expect(opponents(game)).toHaveLength(shown);
  // When the arena opens anew, the known opponents stay as well.
  game.closeDialogs();
  // Lets time pass since `lastReqTime`, so that the opening may ask for opponents again. From here
  // on each arena request is answered with an empty list, and the figures can come only from the
  // `arena_list` already known.
  game.stage.wait(11_000);
  game.server.answer(m_arena_op_tos, () => new m_arena_list_toc({ my_rank: 41 }));
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
  expect(opponents(game)).toHaveLength(shown);
});

test('of more opponents than the ladder has places for, the lowest stand there', () => {
  const game = open();
  const list = Array.from({ length: 30 }, (_, index) => new p_arena_role({ role_id: index + 1000, rank: index + 1 }));
  game.server.push(new m_arena_list_toc({ my_rank: 40, list }));
  game.stage.wait(100);
  const shown = opponents(game);
  // Thirty opponents are sent, with ranks 1 to 30, and the ladder begins at rank 8: the first
  // seven find no place. The next check makes sure that no two figures stand on the same spot.
  expect([shown[0], shown.at(-1)].map((opponent) => opponent?.data.rank)).toEqual([8, 30]);
  expect(new Set(shown.map(({ x, y }) => `${x} ${y}`)).size).toBe(shown.length);
});

test('who was beaten meanwhile sweeps only those who stand below him now', () => {
  const game = open();
  const swept = () => opponents(game).flatMap(({ data, btnSweep5 }) => (btnSweep5.visible ? data.rank : []));
  const before = swept();
  // The best rank among those who can be swept. Once the player holds it himself, that opponent no
  // longer stands below him and must drop out, while the others stay.
  const rank = before[0];
  const { arena_list: list } = ArenaDataCenter.instance;
  // The list names the new rank before the state does, so `rankLast` already matches and the
  // client doesn't fetch other opponents, which would spoil the comparison.
  game.server.push(new m_arena_list_toc({ my_rank: rank, list }), new m_arena_info_toc({ rank }));
  game.stage.wait(100);
  expect(swept()).toEqual(before.slice(1));
});

test('other opponents can be had once in a while', () => {
  const game = open();
  game.tapOn('换一批');
  expect(game.texts).toContain('00:10');
  // While the seconds run, the same button shows them. This tap must send nothing; the count of
  // two requests at the end proves it.
  game.tapOn('00:10');
  // Two clocks have to move together: the system's time and the server's seconds, in which
  // `last_refresh_time` is kept.
  vi.setSystemTime(Date.now() + 10_000);
  DataCenter.serverTimeSeconds += 10;
  game.stage.wait(1000);
  game.tapOn('换一批');
  const { OP_TYPE_REFRESH_LIST } = ArenaDataCenter;
  expect(game.server.sent(m_arena_op_tos).filter(({ op_type }) => op_type === OP_TYPE_REFRESH_LIST)).toHaveLength(2);
  // The time until the next request goes on while the arena is closed.
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
  expect(game.texts).toContain('00:10');
});

test('rewards for challenges are claimed together or one by one, and only once', () => {
  const game = open();
  game.raise(ModuleCommand.OPEN_ARENA_AWARD_DIALOG);
  // No challenge has been made yet, so claiming all must leave the list empty.
  game.tapOn('一键领取');
  expect(ArenaDataCenter.instance.fetched_list).toEqual([]);
  ArenaDataCenter.instance.m_arena_sweep_tos(ArenaDataCenter.SWEEP_TYPE_5_TIMES, 1);
  game.stage.wait(3000);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_ARENA_AWARD_DIALOG);
  // After five challenges the reward for five is complete, and the one for ten stands at 5/10, as
  // `curTimes` is the smaller of the day's challenges and the target.
  expect(game.texts).toEqual(expect.arrayContaining(['今日挑战次数：5', '5/5', '5/10']));
  game.tap(game.findAll(ArenaAwardItem)[0]?.linQuBtn);
  expect(ArenaDataCenter.instance.fetched_list).toEqual([1]);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_ARENA_AWARD_DIALOG);
  game.tapOn('一键领取');
  // The first was claimed by itself before, and must not appear twice. The reward for ten
  // challenges is unfinished and stays out. With none left to claim, the red point goes back to 0.
  expect(ArenaDataCenter.instance.fetched_list).toEqual([1, 2, 3]);
  expect(RedPointMgr.ins.getRedNum(PanelEventConstants.ARENA_TYPE, ArenaDataCenter.AWARD_RED_ID)).toBe(0);
});

test('whoever was asked about a free sweep pays no tokens for it', () => {
  const game = open();
  leave(game, 5, 20);
  askForSweep();
  // The sweep before has used up the free challenges.
  leave(game, 0, 20);
  game.stage.wait(1000);
  game.tapOn('确 认');
  // The question was put while five challenges were free. They were gone by the time of the
  // answer, so going ahead would have cost tokens that the player was not asked about; hence
  // nothing is sent.
  expect(game.server.sent(m_arena_sweep_tos)).toEqual([]);
});

test('the count of a sweep stays within what the player can pay', () => {
  const game = open();
  leave(game, 3, 5);
  game.raise(ModuleCommand.OPEN_ARENA_SWEEP_TIP_DIALOG);
  const [dialog] = game.findAll(ArenaSweepTipDialog);
  dialog.inputNum.focus();
  const typed = (text: string) => {
    dialog.inputNum.typed(text);
    return [dialog.inputNum.text, dialog.txtCostNum.text, dialog.btnAdd1.disabled];
  };
  // Three free challenges and five tokens allow 8, so 20 is cut to 8. The free ones go first,
  // which leaves 8 - 3 = 5 tokens to pay, and the button for one more is disabled at the limit.
  expect(typed('20')).toEqual(['8', '5（拥有：5）', true]);
  // An empty field stays empty, for the next digit.
  expect(typed('')).toEqual(['', '0（拥有：5）', false]);
  // A new state that arrives while the player is typing must not fill the empty field.
  leave(game, 3, 5);
  expect(dialog.inputNum.text).toBe('');
  expect(typed('4')).toEqual(['4', '1（拥有：5）', false]);
  // Text without a number counts for nothing, and leaving the field sets it to 1, the least a
  // sweep can have.
  typed('abc');
  dialog.inputNum.blur();
  expect(dialog.inputNum.text).toBe('1');
  game.tapOn('+10');
  game.tapOn('确 定');
  // 1 and 10 make 11, cut to the 8 that can be paid. Five of them cost tokens, and `auto_use`
  // tells the server that it may spend them.
  expect(game.server.sent(m_arena_sweep_tos)).toMatchObject([{ sweep_times: 8, auto_use: true }]);
});

/**
 * Sends the sweep straight from the data center, without the dialogs that ask first, and waits
 * until the result is there.
 */
function sweep({ stage }: Game, count: number): void {
  ArenaDataCenter.instance.m_arena_sweep_tos(ArenaDataCenter.SWEEP_TYPE_ONE_KEY, count);
  stage.wait(1000);
}

/**
 * Moves the player within the demo server's ladder, where rank r stands at index r - 1. He has to
 * be in it already: for a missing id `indexOf` gives -1, and `splice` would remove the last player
 * instead. Taking him out before putting him in keeps him from standing there twice. The client
 * learns of it with the next message from the server.
 */
function standAt({ player }: Game, rank: number): void {
  const { places } = ladderOf(player);
  places.splice(places.indexOf(player.id), 1);
  places.splice(rank - 1, 0, player.id);
}

test('not even the strongest gets to the top in a day, watched or not; the best let nobody meet them who stands far below', () => {
  const game = open();
  const { instance: arena } = ArenaDataCenter;
  game.setRole({ power: 1e9 });
  // The first opponent in order of rank is the best one in sight. The server refuses to show his
  // line-up, so a notice appears and no dialog.
  arena.m_role_look_lineup_tos(opponents(game)[0].data.role_id, MATCH_TYPE_ARENA);
  game.stage.wait(400);
  expect([game.texts.includes('排名相差太远，请先挑战身前的对手'), game.findAll(ArenaLineupDialog)]).toEqual([
    true,
    [],
  ]);
  sweep(game, 5);
  // All five free challenges are spent, and even with overwhelming power they lead from 40 to
  // somewhere between 10 and 30.
  expect([arena.free_times, arena.rank > 10, arena.rank < 30]).toEqual([0, true, true]);
});

test('challenges that nobody watches lead up the ladder, and end where nobody weaker is left above', () => {
  const game = open();
  const { instance: arena } = ArenaDataCenter;
  game.setRole({ power: 1e9 });
  standAt(game, 4);
  sweep(game, 3);
  // One fight is enough to get from place 4 to the top, where nobody is left to challenge. The
  // other two of the three ordered aren't paid for, so 5 - 1 = 4 remain free.
  expect([arena.rank, arena.free_times]).toEqual([1, 4]);
  expect(game.texts).toEqual(expect.arrayContaining(['挑战次数：1次', '当前排名', '已无合适的对手，余下2次未消耗']));
  game.tapOn('各场胜负');
  expect(game.findAll(ArenaLogItem)).toHaveLength(1);
  // Closes the log alone; the sweep's result beneath it is still needed for the next tap.
  game.findAll(ArenaLogDialog)[0].close();
  game.tapOn('继续挑战');
  game.stage.wait(300);
  // The notice of the best rank comes at once, as another player may take the place soon.
  expect(game.findAll(ArenaHintUpDialog)).toHaveLength(1);
  // The shop had promised the item for place 30.
  expect(game.texts).toContain('排名商店已解锁【陈年杜康】，前往看看');
  game.closeDialogs();
  // From the top there is nobody to sweep: no challenge is used up and no result opens.
  sweep(game, 3);
  expect([arena.free_times, game.findAll(ArenaSweepSuccDialog)]).toEqual([4, []]);
});

test('while nobody above is weak enough for a sweep, the opponents in sight can still be challenged', () => {
  const game = open();
  // With a power of 1 nobody above is weaker, so the sweep is turned down. Single challenges
  // follow another rule, and `begin` returns an array for each one that it accepts.
  game.setRole({ power: 1 });
  ArenaDataCenter.instance.m_arena_sweep_tos(ArenaDataCenter.SWEEP_TYPE_ONE_KEY, 3);
  game.stage.wait(400);
  expect(game.texts).toContain('上方已无战力低于主公的对手');
  // The best five of the ladder can't be challenged yet.
  const others = opponents(game).filter(({ isMine, data }) => !isMine && data.rank > 5);
  const refused = others.filter(({ data }) => !Array.isArray(challenges.begin(game.player, data.role_id, [])));
  expect([others.length, refused]).toEqual([5, []]);
});

test('whoever asks for other opponents no longer gets the line-up of one of the last', () => {
  const game = open();
  game.server.delayMs = 700;
  game.tap(nextBetter(game).roleImg);
  // Comes before the line-up, which takes 700 ms. That answer has to be dropped, as its opponent
  // may be gone from the ladder. The second half shows that a later tap still gets its line-up.
  game.tapOn('换一批');
  game.stage.wait(3000);
  expect(game.findAll(ArenaLineupDialog)).toEqual([]);
  game.tap(nextBetter(game).roleImg);
  game.stage.wait(3000);
  expect(game.findAll(ArenaLineupDialog)).toHaveLength(1);
});

test('after a sweep the arena knows how many challenges are left', () => {
  const game = open();
  leave(game, 3, 5);
  game.server.push(new m_arena_sweep_toc({ sweep_type: ArenaDataCenter.SWEEP_TYPE_ONE_KEY, sweep_times: 3 }));
  game.stage.wait(100);
  // The client had been told 3, but the demo server still counts 5, as `leave` doesn't change it
  // there and the pushed sweep was not fought. The 5 can therefore come only from a state
  // requested after the sweep.
  expect(ArenaDataCenter.instance.free_times).toBe(5);
});

test('five swept fights come one after another, the sum at last', () => {
  const game = open();
  // Each fight brings the same item twice, to check that equal items are added up: 10 + 10 = 20
  // for the first fight, 20 + 20 = 40 for the second, and 60 in all.
  const reward = (times: number) => {
    const item = new p_item({ type_id: ItemConst.COST_SILVER, num: 10 * times });
    return new p_sweep_reward({ times, rewards: [item, item] });
  };
  const sweep_type = ArenaDataCenter.SWEEP_TYPE_5_TIMES;
  game.server.push(new m_arena_sweep_toc({ sweep_type, sweep_times: 2, rewards: [reward(1), reward(2)] }));
  game.stage.wait(350);
  expect(game.texts).toEqual(expect.arrayContaining(['第1次', '获得银币：', '20']));
  expect(game.texts).not.toContain('第2次');
  game.stage.wait(700);
  expect(game.texts).toEqual(expect.arrayContaining(['第2次', '扫荡完成，共扫荡2 次', '60']));
});

test('rewards go by the player’s rank, with the next better ones to reach', () => {
  const kind = ArenaDataCenter.RANK_TYPE_EVERYDAY;
  const bandsAt = (rank: number) => {
    ArenaDataCenter.instance.rank = rank;
    return [ArenaDataCenter.instance.myArenaCfg(kind)?.end_rank, ArenaDataCenter.instance.getTargetCfg(kind)?.end_rank];
  };
  demo.enter();
  // At rank 1 no row comes before the first, so there is no target. Rank 40 lies in the row that
  // ends at 50, with 30 as the next goal. 9999 is below all rows: the last one serves as both the
  // reward and the goal. Without a rank the goal is the last row but one.
  expect([1, 3, 40, 9999, 0].map(bandsAt)).toEqual([
    [1, undefined],
    [3, 2],
    [50, 30],
    [500, 500],
    [500, 100],
  ]);
});

test('a result tells how the ranks have changed', () => {
  const game = open();
  const textsOf = (my_old_rank: number, my_new_rank: number, op_new_rank: number) => {
    game.closeDialogs();
    game.server.push(new m_arena_fight_result_toc({ is_success: true, my_old_rank, my_new_rank, op_new_rank }));
    // Keeps the lines about ranks and the bare numbers, which are the places won or lost. The
    // result before has been closed, so its texts can't mix with the new ones.
    return game.texts.filter((text) => /^(排名|-?\d+$)/.test(text));
  };
  expect(textsOf(0, 120, 121)).toEqual(expect.arrayContaining(['排名提升至：120', '排名下降至：121', '1', '-1']));
  // The loser has no rank any more.
  const last = textsOf(0, 5000, 0);
  expect(last).toEqual(expect.arrayContaining(['排名提升至：5000', '排名下降至：未上榜']));
  // A rank of 0 means none, so taking it as a number would show a loss of 5000 places.
  expect(last).not.toContain('-5000');
  expect(textsOf(12, 12, 30).filter((text) => text === '排名不变')).toHaveLength(2);
});

test('the log tells who has attacked, who has won and where it has led, the newest first', () => {
  const game = demo.enter();
  const log = (log_id: number, result: number, old_rank: number, new_rank: number, log_time: number) =>
    new p_arena_pvp_log({ log_id, result, old_rank, new_rank, log_time });
  game.raise(ModuleCommand.OPEN_ARENA_LOG_DIALOG);
  // The last two fights belong to a sweep, and have the same time.
  game.server.push(new m_arena_logs_toc({ logs: [log(1, 1, 0, 0, 10), log(2, 4, 15, 16, 20), log(3, 1, 16, 9, 20)] }));
  game.stage.wait(100);
  const shown = game.findAll(ArenaLogItem).map((item) => ({
    tags: [item.imgLeftState.skin, item.icon.skin],
    text: item.jiFenTxt.text,
    arrow: item.jiantou.visible && item.jiantou.skin,
  }));
  expect(shown).toEqual([
    { tags: ['arena/jigon_lan.png', 'arena/arena_shen.png'], text: '排名9', arrow: 'common/jian_up.png' },
    { tags: ['arena/fan_lan.png', 'arena/arena_bai.png'], text: '排名16', arrow: 'common/jian_down.png' },
    { tags: ['arena/jigon_lan.png', 'arena/arena_shen.png'], text: '排名不变', arrow: false },
  ]);
});

test('others take the player’s place while he is there', () => {
  const game = open();
  game.setRole({ power: 1e5 });
  game.tap(nextBetter(game).roleImg);
  // Lets the other players act while the line-up dialog is open. One of them takes the player's
  // place, so he falls from 40 to 41, and the report sets the red point of the log.
  game.liveOn();
  expect(ArenaDataCenter.instance.rank).toBe(41);
  expect(RedPointMgr.ins.getRedNum(PanelEventConstants.ARENA_TYPE, ArenaDataCenter.LOG_RED_ID)).toBe(1);
  // The opponent whom he was about to challenge has kept his place.
  game.tapOn('挑 战');
  expect(game.texts).not.toContain('对手的排名已变化，请换一批对手');
  expect(ArenaDataCenter.instance.free_times).toBe(5);
  expect(game.server.sent(m_fight_start_tos)).toHaveLength(1);
});

test('whoever has been challenged hears of each fight until he reads the reports', () => {
  const told: number[] = [];
  // Each message to the client passes through this function, which must return it so that it still
  // arrives. The hints are just counted on the way.
  const game = demo.enter((message) => {
    if (message instanceof m_hint_show_tip_toc) told.push(message.log.length);
    return message;
  });
  game.liveOn();
  game.liveOn();
  send(new m_arena_op_tos({ op_type: ArenaDataCenter.OP_TYPE_LOG }));
  game.stage.frame();
  game.liveOn();
  // Unread reports pile up, so the second hint carries two. Asking for the log counts as reading,
  // and the next hint starts again at one.
  expect(told).toEqual([1, 2, 1]);
});

test('the reports of this morning tell of those who have fought, whoever is in the line-up now', () => {
  demo.enter();
  // A player who has been here before, with another line-up.
  const player = new Player('lord', 1);
  arenaWorld.onEnter!(player);
  const former = lineUpOf(player).filter((heroId) => heroId > 0);
  // Cut to one hero after the reports' fights. If the reports were made up from the present
  // line-up, they would list one fighter instead of all the former ones.
  lineUpsOf(player).set(mainLineUp, former.slice(0, 1));
  const entered = Date.now();
  // The reports are read an hour after the player entered. Fights dated back from the moment of
  // reading could fall after his entry, which the next check rules out; `log_time` is in seconds,
  // hence the factor of 1000.
  vi.spyOn(Date, 'now').mockReturnValue(entered + 3_600_000);
  const { logs } = showLogs(player);
  expect(logs.filter(({ log_time }) => log_time * 1000 > entered)).toEqual([]);
  const fighters = logs.map(({ stats }) => stats[0].stat_list.filter(({ actor_sn }) => actor_sn < 100));
  expect(fighters.map(({ length }) => length)).toEqual(Array(5).fill(former.length));
});

test('the main screen tells of no challenges that the player has read of in the reports', () => {
  const game = demo.enter();
  MenuDataCenter.instance.addTipsIcon(PanelEventConstants.ARENA_TYPE);
  game.raise(ModuleCommand.OPEN_ARENA_LOG_DIALOG);
  expect(MenuDataCenter.instance.showIconList.size).toBe(0);
});

test('a contest that isn’t open says when it will be, and stays where it is', () => {
  const game = demo.enter();
  game.setRole({ level: 40 });
  game.raise(ModuleCommand.OPEN_ARENA_TYPE_DIALOG);
  expect(game.texts).toEqual(expect.arrayContaining(['排名：40', '擂台争霸55级解锁']));
  game.tap(game.findAll(ArenaTypeItem)[1]);
  game.stage.wait(1000);
  expect(game.texts).toEqual(expect.arrayContaining(['主公55级解锁擂台争霸', '排名：40']));
});

test('the door to the contests stays in sight while the one behind it loads', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ARENA_TYPE_DIALOG);
  const coming: Handler[] = [];
  // Holds back the loading of dialogs and collects what should run afterwards, so the test decides
  // when the arena is ready. Until then the three cards must stay.
  const loading = vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_files, onLoaded) => {
    coming.push(onLoaded);
  });
  game.tap(game.findAll(ArenaTypeItem)[0].btn);
  game.stage.wait(1000);
  expect(game.findAll(ArenaTypeItem)).toHaveLength(3);
  // The real loading has to be back before the callbacks run, or whatever they load themselves
  // would be held up as well.
  loading.mockRestore();
  for (const onLoaded of coming) onLoaded.run();
  game.stage.wait(1000);
  expect(game.texts).toContain('我的排名：40');
  game.closeDialogs();
  expect(game.findAll(ArenaTypeItem)).toEqual([]);
});

test.each([500_000, 1_500_000])('a player with power %i meets rivals of his own strength', (own) => {
  const game = demo.enter();
  // Set before the arena opens, since the opponents are chosen by the power the player has then.
  game.setRole({ power: own });
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
  const powers = ArenaDataCenter.instance.arena_list.map(({ power }) => power);
  // Needed for the next check to mean anything: of an empty list `Math.min` gives Infinity and
  // `Math.max` -Infinity, and both bounds would hold. For a power of 500,000 they are 425,000 and
  // 800,000.
  expect(powers).not.toEqual([]);
  expect([Math.min(...powers) > 0.85 * own, Math.max(...powers) < 1.6 * own]).toEqual([true, true]);
  game.tap(nextBetter(game).roleImg);
  const [power] = game.texts.filter((text) => text.startsWith('战力：')).slice(-1);
  game.tapOn('对手信息');
  // The opponent's power stands in the line-up dialog and again in his details, and both must show
  // the same number.
  expect(game.texts.filter((text) => text === power)).toHaveLength(2);
});

test('what the arena shows to whoever hasn’t challenged anybody comes by letter', () => {
  const game = demo.enter();
  const { places } = ladderOf(game.player);
  // Takes the player off the ladder, so he has no rank. The arena then shows him the rewards of
  // the last row, and the day's ending must send him a letter all the same.
  places.splice(places.indexOf(game.player.id), 1);
  settle(game.player, endings.find(({ name }) => name === '竞技场日榜')!);
  expect(newLetters(game.player)).toHaveLength(1);
});
