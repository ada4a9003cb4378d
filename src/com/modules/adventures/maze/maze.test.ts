/*
 * Plays the maze in a demo game and checks what the player sees and what the client asks of the
 * server. The journey from `journeyOf` is the state that the demo server answers from, while
 * `MazeDataCenter` holds what the client has been told, so a changed journey shows on the board
 * once the client has asked again or the line has been cut. A typical test prepares the journey,
 * opens the board with `enter`, taps on nodes and buttons, lets the stage run on with `wait`, and
 * then compares texts, dialogs, client state and sent requests. Replacing an answer by an empty
 * list leaves a request unanswered, though `sent` still lists it.
 */
import { expect, onTestFinished, test } from 'vitest';
import { FinishType } from '#battle/SceneBaseMap';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { p_kv } from '#core/net/sharedRecords';
import { screenInFront } from '#core/sight';
import { candidates } from '#demo/world/adventures/maze';
import { strongest } from '#demo/world/adventures/mazeFights';
import { begin, journeyOf } from '#demo/world/adventures/mazeJourney';
import { gain } from '#demo/world/items/items';
import { roleOf } from '#demo/world/role';
import { Point } from '#engine/geom/Point';
import type { Button } from '#engine/ui/Button';
import { Image } from '#engine/ui/Image';
import { FightSuccCommon } from '#modules/campaign/fight/dialog/FightSuccCommon';
import { FightFailDialog } from '#modules/campaign/fight/FightFailDialog';
import { m_fight_start_tos, m_maze_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpDataCenter } from '#modules/heroes/lineUp/LineUpDataCenter';
import { LineUpHeroSelectItem } from '#modules/heroes/lineUp/view/LineUpHeroSelectItem';
import { m_item_use_tos } from '#modules/items/goods/goodsMessages';
import { WelfareGiftBuyTipDialog } from '#modules/rewards/welfare/dialog/WelfareGiftBuyTipDialog';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { MainOpenTipsView } from '#ui/tips/MainOpenTipsView';
import { LineUpMazeDialog } from './dialog/LineUpMazeDialog.ts';
import { MazeChooseSpoilsDialog } from './dialog/MazeChooseSpoilsDialog.ts';
import { MazeDialog } from './dialog/MazeDialog.ts';
import { MazeFightDialog } from './dialog/MazeFightDialog.ts';
import { MazeHeroDialog } from './dialog/MazeHeroDialog.ts';
import { MazeMerchantDialog } from './dialog/MazeMerchantDialog.ts';
import { MazePassDialog } from './dialog/MazePassDialog.ts';
import { MazeSpoilsDialog } from './dialog/MazeSpoilsDialog.ts';
import { MazeSweepDialog } from './dialog/MazeSweepDialog.ts';
import { MazeDataCenter } from './MazeDataCenter.ts';
import { MazeNode, MazeStatus } from './MazeInfoVo.ts';
import {
  m_maze_chose_tos,
  m_maze_hero_toc,
  m_maze_hero_tos,
  m_maze_info_toc,
  m_maze_info_tos,
  m_maze_save_fight_tos,
  m_maze_use_item_tos,
} from './mazeMessages.ts';
import type { MazeItem } from './view/MazeItem.ts';
import { MazeMerchantItem } from './view/MazeMerchantItem.ts';
import { MazeMissionShopTipView } from './view/MazeMissionShopTipView.ts';
import { MazeSpoilsItem } from './view/MazeSpoilsItem.ts';

const demo = useDemoWorld();
const maze = () => MazeDataCenter.instance;
const { MATCH_TYPE_MAZE: matchType } = GameConst;

/**
 * `prepare` runs after the player has entered the game and before the board opens. What it changes
 * in the journey is thus in place when the client first shows the maze, and no test has to refresh
 * the board for it.
 */
function enter(prepare?: (game: DemoGame) => void): DemoGame {
  const game = demo.enter();
  prepare?.(game);
  game.raise(ModuleCommand.OPEN_MAZE_DIALOG);
  game.stage.wait(500);
  return game;
}

/**
 * Looks the node up by its name in the first open board at the time of the call, so the result
 * belongs to the current board even after dialogs were closed and opened again. The board has to
 * be open, or there is nothing to index into.
 */
const itemAt = (game: DemoGame, pos: number) =>
  game.findAll(MazeDialog)[0].itemBox.getChildByName(`item${pos}`) as MazeItem;

/** Puts the player right before a node, all others on the way being done. */
const standBefore = (pos: number, type: number) => (game: DemoGame) => {
  // Positions count from 1 and the array from 0. For position 3, nodes 1 and 2 become done and
  // `nodes[2]` gets the type. The journey's own `pos` stays as it was, so a test that needs the
  // player to stand on the node sets it separately.
  const { nodes } = journeyOf(game.player);
  for (const node of nodes) if (node.pos < pos) node.status = MazeStatus.Done;
  nodes[pos - 1].mission_type = type;
};

/**
 * Works for a won fight, as it takes the success dialog for granted. Dialogs that are open must go
 * first, then the fight is ended as skipped. The waits leave time for the result to come up and,
 * after its closing, for the game to return to where the fight began.
 */
function finishFight(game: DemoGame): void {
  game.closeDialogs();
  GuaJiDataCenter.instance.m_fight_finish_tos(matchType, FinishType.Skipped);
  game.stage.wait(1500);
  game.findAll(FightSuccCommon)[0].close();
  game.stage.wait(1500);
}

test('guards are fought on the spot, wounds stay, and spoils go along', () => {
  const game = enter();
  game.tap(itemAt(game, 3).clickbox);
  expect(game.texts).toContain('普通守将');
  game.tapOn('挑 战');
  expect(game.server.sent(m_maze_chose_tos).map(({ next_pos }) => next_pos)).toEqual([3]);
  // The player arrives, and the fight that he has asked for begins by itself.
  game.stage.wait(2000);
  expect(game.server.sent(m_fight_start_tos).map(({ target_id }) => target_id)).toEqual([3]);
  finishFight(game);
  expect(game.findAll(MazeDialog)).toHaveLength(1);
  // Six entries of health have come back from the fight, and the player stands on the node that he
  // has fought for.
  expect([maze().model_pos, maze().hero_hp_list.length]).toEqual([3, 6]);

  const [card] = game.findAll(MazeSpoilsItem);
  const { btnSure } = game.findAll(MazeChooseSpoilsDialog)[0];
  // The button stays gray until a card is tapped, so nobody can confirm a choice that he hasn't
  // made.
  expect(btnSure.gray).toBe(true);
  game.tap(card);
  expect(btnSure.gray).toBe(false);
  game.tapOn('选 择');
  game.stage.wait(2000);
  expect([maze().spoils_list, game.findAll(MazeSpoilsItem)]).toEqual([[card.spoilsId], []]);
});

test('the guards have about the level of the lord who comes', () => {
  const { player } = demo.enter();
  roleOf(player).attr.level = 12;
  const levels = [1, 3].map((floor) =>
    begin(player, floor).nodes.flatMap(({ list }) => list.map(({ level }) => level)),
  );
  // Each set has a single member, so all guards of a floor share one level. For a lord of level 12
  // that is 12 on floor 1 and 22 on floor 3.
  expect(levels.map((all) => new Set(all))).toEqual([new Set([12]), new Set([22])]);
});

test('spoils that are put off come back after the floor’s reward, and nobody goes on without them', () => {
  const choices = [1, 4, 9];
  const game = enter(({ player }) => {
    const journey = journeyOf(player);
    for (const node of journey.nodes) node.status = MazeStatus.Done;
    // With every node done, the player on the last position and three spoils still to choose, both
    // the floor's reward and the choice are waiting. This lets the test see which of them comes
    // first.
    Object.assign(journey, { pos: MazeDataCenter.lastPos, choices });
  });
  game.stage.wait(1000);
  game.tapOn('稍后选择');
  const exit = (game.findAll(MazeDialog)[0].boxItem as MazeItem).clickbox;
  game.tap(exit);
  game.stage.wait(3000);
  expect(screenInFront()?.constructor.name).toBe('CommonRewardDialog');
  game.stage.tapAt(360, 1270);
  game.stage.wait(1000);
  expect(game.findAll(MazeSpoilsItem)).not.toEqual([]);
  game.tapOn('稍后选择');
  game.tap(exit);
  game.tapOn('确 认');
  // The confirmed step to the next floor is refused with a notice. The floor is still 1 and the
  // three choices are untouched, so putting them off twice has lost nothing.
  expect([game.texts.includes('请先选择战利品'), maze().cur_floor, maze().chose_spoils]).toEqual([true, 1, choices]);
});

test('a fight that ends after midnight brings its rewards, and no place in the maze of the new day', () => {
  const boss = MazeDataCenter.lastPos;
  const game = enter(standBefore(boss, MazeNode.boss));
  maze().m_maze_chose_tos_req(boss);
  game.stage.wait(500);
  maze().reqFight(boss, '', [...HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT)]);
  game.stage.wait(1500);
  // Midnight has to fall while the fight is running: after `reqFight` has had time to start it and
  // before `finishFight` ends it. `finishFight` finds its success dialog all the same, while the
  // maze starts again at position 1 with the boss not done and no spoils to choose.
  game.nextDay();
  finishFight(game);
  expect([maze().model_pos, maze().isDone(boss), maze().chose_spoils]).toEqual([1, false, []]);
});

test('nobody is asked about a fight that is lost after midnight, as its maze is gone', () => {
  const boss = MazeDataCenter.lastPos;
  const game = enter(standBefore(boss, MazeNode.boss));
  maze().m_maze_chose_tos_req(boss);
  game.stage.wait(500);
  const [alone] = HeroDataCenter.instance.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  // A single hero is sent against the boss so that the fight is lost. That is also why the steps
  // of `finishFight` are written out here: it would look for a success dialog, and this fight ends
  // in `FightFailDialog`.
  maze().reqFight(boss, '', [alone]);
  game.stage.wait(1500);
  game.nextDay();
  game.closeDialogs();
  GuaJiDataCenter.instance.m_fight_finish_tos(matchType, FinishType.Skipped);
  game.stage.wait(1500);
  const [defeat] = game.findAll(FightFailDialog);
  expect(game.texts).not.toContain('是否放弃本次战斗奖励，进行重新挑战？');
  defeat.close();
  game.stage.wait(3000);
});

test('whoever still reads his last reward at midnight isn’t sent on to the hard maze of the day before', () => {
  const game = enter(({ player }) => {
    const journey = journeyOf(player);
    journey.floor = MazeDataCenter.lastFloor;
    for (const node of journey.nodes) node.status = MazeStatus.Done;
  });
  maze().m_maze_fetch_tos_req();
  game.stage.wait(1000);
  game.nextDay();
  // Closes reward dialogs for as long as one is in front, so the test doesn't depend on how many
  // follow each other. The wait after each tap gives the next screen time to appear, be it another
  // reward, the board or the choice of the hard maze.
  while (screenInFront()?.constructor.name === 'CommonRewardDialog') {
    game.stage.tapAt(360, 1270);
    game.stage.wait(3000);
  }
  expect(screenInFront()).toBeInstanceOf(MazeDialog);
});

test('a refused move leaves no fight behind', () => {
  const game = enter();
  // The move is sent but gets no answer, so the player never arrives. The second tap must then
  // show the guard's dialog again, with no battle noted in `battleState` that a later arrival
  // could start.
  game.server.answer(m_maze_chose_tos, () => []);
  game.tap(itemAt(game, 3).clickbox);
  game.tapOn('挑 战');
  game.tap(itemAt(game, 3).clickbox);
  expect(game.findAll(MazeFightDialog)).toHaveLength(1);
  expect([game.server.sent(m_fight_start_tos), maze().battleState]).toEqual([[], null]);
});

test('whoever turns to his heroes on the way to a fight is asked again', () => {
  const game = enter();
  game.tap(itemAt(game, 3).clickbox);
  game.tapOn('挑 战');
  // The hero dialog opens while the player is still walking, as the wait comes after it. His
  // arrival then starts no fight, and the next tap on the guards asks him anew instead of using
  // his earlier answer.
  game.raise(ModuleCommand.OPEN_MAZE_HERO_DIALOG, 0);
  game.stage.wait(2000);
  game.findAll(MazeHeroDialog)[0].close();
  game.tap(itemAt(game, 3).clickbox);
  expect([game.findAll(MazeFightDialog).length, game.server.sent(m_fight_start_tos)]).toEqual([1, []]);
});

test.each([MazeNode.pub, MazeNode.herbs])('news of the last node leave what the player looks at by now: %i', (type) => {
  const game = enter(({ player }) => {
    const { nodes } = journeyOf(player);
    nodes[2].mission_type = MazeNode.cure;
    nodes[4].mission_type = type;
  });
  game.tap(itemAt(game, 3).clickbox);
  // The delay is set after node 3 has been opened, so that the answer about it arrives when the
  // dialog of node 5 is already in front. A dialog that closed on any answer, without comparing
  // positions, would vanish here.
  game.server.delayMs = 1000;
  game.tapOn('前 往');
  game.tap(itemAt(game, 5).clickbox);
  const shown = screenInFront();
  // Makes sure that a dialog of node 5 has really opened. If the board itself were in front, the
  // last comparison would hold without proving anything.
  expect(shown).not.toBeInstanceOf(MazeDialog);
  game.stage.wait(2000);
  expect(screenInFront()).toBe(shown);
});

test('the dead are replaced before a fight, and one guest may join', () => {
  const game = enter((game) => {
    // Health is kept by hero id in percent, and 0 means dead. With one hero of the player dead,
    // the accepted challenge leads to the line-up editor instead of straight into the fight.
    journeyOf(game.player).health.set(HeroDataCenter.instance.hero_list[0].hero_id, 0);
  });
  game.server.answer(m_fight_start_tos, () => []);
  game.tap(itemAt(game, 3).clickbox);
  game.tapOn('挑 战');
  game.stage.wait(2000);
  const [editor] = game.findAll(LineUpMazeDialog);
  expect(editor).toBeDefined();
  game.tap(editor.btnAutoSelect);
  // Filling the line-up may raise several questions in a row. The count is limited to four, so a
  // question that won't go away makes the test fail further down instead of looping without end.
  for (let prompt = 0; prompt < 4 && game.texts.includes('继续上阵'); prompt++) game.tapOn('继续上阵');
  game.tapOn('开始挑战');
  for (let prompt = 0; prompt < 4 && game.texts.includes('确 认'); prompt++) game.tapOn('确 认');
  const [fight] = game.server.sent(m_fight_start_tos);
  expect(fight.fighter_list).toHaveLength(6);
  expect(fight.fighter_list).not.toContain(HeroDataCenter.instance.hero_list[0].hero_id);
});

test('a guest can be saved in the maze’s line-up, but in no other one', () => {
  const game = enter(({ player }) => void journeyOf(player).guests.push(candidates(player, 3)[0]));
  // The guest takes the first place, the hero with id 1 the second, and zeros are empty places.
  // The same list is saved twice: the maze keeps it unchanged, while the arena's line-up must not
  // contain the guest.
  const lineUp = [maze().hero_list[0].hero_id, 1, 0, 0, 0, 0];
  const save = (type: number) => {
    LineUpDataCenter.instance.m_hero_set_lineup_tos(type, lineUp);
    game.stage.wait(300);
    return HeroDataCenter.instance.getLineUpListByType(type);
  };
  expect(save(matchType)).toEqual(lineUp);
  expect(save(GameConst.MATCH_TYPE_ARENA)).not.toContain(lineUp[0]);
});

test('when nobody is left of the maze’s line-up, the main one fights', () => {
  const game = enter();
  game.server.answer(m_fight_start_tos, () => []);
  const { instance: heroes } = HeroDataCenter;
  // The maze's line-up is left with one id and no other hero. The request must then carry the main
  // line-up in full, rather than a team without fighters.
  heroes.setLineUpListByType([0, 900_123, 0, 0, 0, 0], matchType);
  game.tap(itemAt(game, 3).clickbox);
  game.tapOn('挑 战');
  game.stage.wait(2000);
  const [fight] = game.server.sent(m_fight_start_tos);
  expect(fight.fighter_list).toEqual(heroes.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT));
});

test.each([
  ['医 者', MazeNode.cure, '成功复活一名武将'],
  ['药 草', MazeNode.herbs, '武将回血成功'],
])('%s helps whoever goes there', (title, type, notice) => {
  const game = enter((game) => {
    standBefore(3, type)(game);
    journeyOf(game.player).health.set(1, 0);
    // `standBefore(3, …)` has marked nodes 1 and 2 as done. Node 2 is put back, so the player goes
    // to node 3 with only node 1 done before it.
    journeyOf(game.player).nodes[1].status = MazeStatus.Ahead;
    // The choice of spoils from an earlier fight can wait.
    journeyOf(game.player).choices = [1, 4, 9];
  });
  game.stage.wait(1000);
  game.tapOn('稍后选择');
  game.tap(itemAt(game, 3).clickbox);
  expect(game.texts).toContain(title);
  game.tapOn('前 往');
  expect(game.texts).toContain(notice);
  // Spoils that were put off hold nobody back from going to another node of the same floor. They
  // do so at the step to the next floor, where this notice appears.
  expect(game.texts).not.toContain('请先选择战利品');
  expect(maze().model_pos).toBe(3);
});

test('the last guard of a floor greets whoever comes near in a bubble over his head, which the board has room for', () => {
  const game = enter(standBefore(23, MazeNode.common));
  const [bubble] = game.findAll(MainOpenTipsView);
  const left = bubble.localToGlobal(new Point(0, 0)).x;
  const head = itemAt(game, 24).localToGlobal(new Point(itemAt(game, 24).width / 2, 0)).x;
  // Both points are turned into global coordinates first, as the bubble and the node may have
  // different parents. The bubble must begin left of the middle of the node, end right of it, and
  // not reach beyond 720.
  expect([left < head, left + bubble.width > head, left + bubble.width <= 720]).toEqual([true, true, true]);
});

test('what was taken before the line broke isn’t offered any more', () => {
  const game = enter();
  const journey = journeyOf(game.player);
  journey.nodes[2].status = MazeStatus.Done;
  Object.assign(journey, { pos: 3, choices: [2, 5, 8] });
  maze().m_maze_info_tos_req();
  game.stage.wait(1500);
  expect(game.findAll(MazeSpoilsItem)).toHaveLength(3);
  // The first cut is the counterpart to the second: while the server still offers the choice, the
  // three cards must be there after the line is back. Only when `choices` has been emptied may
  // they disappear.
  game.cutLine();
  game.stage.wait(1500);
  expect(game.findAll(MazeSpoilsItem)).toHaveLength(3);
  journey.choices = [];
  game.cutLine();
  game.stage.wait(1500);
  expect(game.findAll(MazeSpoilsItem)).toEqual([]);
});

test('whoever has left a merchant or gone on to the hard maze as the line broke isn’t asked again', () => {
  const game = enter(standBefore(2, MazeNode.merchant));
  const journey = journeyOf(game.player);
  // The answer takes 700 and the line is cut right after the tap, so the request gets through but
  // its answer is lost. The delay goes back to 0 before the wait, so that the client learns the
  // new state quickly once it is connected again, and no dialog may be left over the board.
  const press = (button: Button) => {
    game.server.delayMs = 700;
    game.tap(button);
    game.cutLine();
    game.server.delayMs = 0;
    game.stage.wait(2000);
    expect(screenInFront()).toBeInstanceOf(MazeDialog);
  };
  maze().m_maze_chose_tos_req(2);
  game.stage.wait(1500);
  press(game.findAll(MazeMerchantDialog)[0].fangQiBtn);
  Object.assign(journey, { floor: MazeDataCenter.lastFloor, isFetched: true });
  maze().m_maze_info_tos_req();
  game.raise(ModuleCommand.OPEN_MAZE_PASS_DIALOG);
  press(game.findAll(MazePassDialog)[0].goHardBtn);
  // The client never got the answer to the button, yet it knows about the hard maze. It can have
  // learned this only from the state that it fetched after the cut.
  expect(maze().isHard).toBe(true);
});

test('whoever comes back to the maze sees it before the server has answered', () => {
  const game = enter();
  game.closeDialogs();
  // From here on the client gets no new state, so title and nodes have to come from what it has
  // kept since the first visit.
  game.server.answer(m_maze_info_tos, () => []);
  game.raise(ModuleCommand.OPEN_MAZE_DIALOG);
  expect([game.texts.includes('平定中原普通模式 第一层'), itemAt(game, 3).visible]).toEqual([true, true]);
});

test('the spoils to choose wait for a player who has turned to something else', () => {
  const game = enter();
  const journey = journeyOf(game.player);
  journey.nodes[2].status = MazeStatus.Done;
  Object.assign(journey, { pos: 3, choices: [2, 5, 8] });
  // The hero dialog must be open before the cut, because the choices reach the client with the
  // state that follows it. They may not cover that dialog, and they don't come by themselves after
  // it closes either: the tap on node 3 brings them up.
  game.raise(ModuleCommand.OPEN_MAZE_HERO_DIALOG, 0);
  game.cutLine();
  game.stage.wait(3000);
  expect(game.findAll(MazeSpoilsItem)).toEqual([]);
  game.findAll(MazeHeroDialog)[0].close();
  game.stage.wait(3000);
  game.tap(itemAt(game, 3).clickbox);
  expect(game.findAll(MazeSpoilsItem)).toHaveLength(3);
});

test('whoever taps on the guards who have stopped his sweep, and leaves them, stays on the board', () => {
  const game = enter();
  // While the flag is set, the arrival at node 3 belongs to a sweep and not to a walk of the
  // player's own. It is cleared after the arrival, as if the guards had ended the sweep there.
  maze().isSweep = true;
  maze().m_maze_chose_tos_req(3);
  game.stage.wait(2000);
  maze().isSweep = false;
  game.tap(itemAt(game, 3).clickbox);
  expect(screenInFront()).toBeInstanceOf(MazeFightDialog);
  screenInFront()!.close();
  game.stage.wait(3000);
  expect(screenInFront()).toBeInstanceOf(MazeDialog);
});

test('whoever looks at his spoils while the server sweeps finds the result when he is back, and plays on', () => {
  const game = enter();
  const [board] = game.findAll(MazeDialog);
  // With a delay of 900 the result of the sweep arrives while the spoils dialog is open. It must
  // not push itself in front, nor get lost: it shows after that dialog has closed.
  game.server.delayMs = 900;
  game.tap(board.oneKeySweepBtn);
  game.tapOn('确 认');
  game.tap(board.awardBtn);
  game.stage.wait(2000);
  game.server.delayMs = 0;
  expect(game.findAll(MazeSweepDialog)).toEqual([]);
  game.findAll(MazeSpoilsDialog)[0].close();
  game.stage.wait(1000);
  game.findAll(MazeSweepDialog)[0].close();
  expect(maze().isSweep).toBe(false);
  // The board has scrolled to where the sweep has brought the player.
  const { vScrollBar, height } = board.panel;
  // Subtracting the scroll value from the node's place in the content gives its place in the
  // visible part. A node at 1500 with the panel scrolled by 1200 would be at 300, which is in
  // sight if the panel is higher than that.
  const below = itemAt(game, maze().cur_pos).y - vScrollBar.value;
  expect([vScrollBar.value > 0, below >= 0, below < height]).toEqual([true, true, true]);
});

test.each([
  { isFetched: false, told: '请先领取本层奖励' },
  { isFetched: true, told: '本层已全部通过' },
])('where no guards are left, a sweep asks nothing: $told', ({ isFetched, told }) => {
  const game = enter(({ player }) => {
    for (const node of journeyOf(player).nodes) node.status = MazeStatus.Done;
    Object.assign(journeyOf(player), { pos: MazeDataCenter.lastPos, isFetched });
  });
  game.tap(game.findAll(MazeDialog)[0].oneKeySweepBtn);
  expect([game.texts.includes(told), game.texts.includes('确 认')]).toEqual([true, false]);
});

test('what the merchant has sold is gone at once, and so is he when the player closes his window', () => {
  const game = enter((game) => {
    const merchant = journeyOf(game.player).nodes.find(({ shop_list }) => shop_list.length > 0)!;
    standBefore(merchant.pos, MazeNode.merchant)(game);
    // An entered merchant on the player's own position opens his dialog by itself, which is why
    // the test doesn't tap on the node.
    merchant.status = MazeStatus.Entered;
    journeyOf(game.player).pos = merchant.pos;
  });
  game.stage.wait(1000);
  const offer = () => game.findAll(MazeMerchantItem).at(-1)!;
  expect(offer().soldImg.visible).toBe(false);
  game.tap(offer().buyBtn);
  // Checked without any wait after the purchase, so the mark must not depend on a later refresh of
  // the board.
  expect(offer().soldImg.visible).toBe(true);
  game.stage.wait(2000);
  game.findAll(MazeMerchantDialog)[0].close();
  game.stage.wait(3000);
  expect(game.findAll(MazeMerchantDialog)).toEqual([]);
});

test('where nothing may be sold, the merchant says that he has nothing left', () => {
  const game = enter();
  // The setting is shared by all tests of the run. Restoring it in this callback also works when
  // an expectation below fails.
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  const isSaid = [true, false].map((isShown) => {
    GlobalConfig.showRecharge = isShown;
    game.raise(
      ModuleCommand.OPEN_MAZE_MERCHANT_DIALOG,
      [...maze().mazeInfos.values()].find(({ info }) => info.shop_list.length > 0)!,
    );
    game.stage.wait(100);
    const isEmpty = game.texts.includes('货物已经售空');
    game.findAll(MazeMerchantDialog)[0].close();
    return isEmpty;
  });
  // The order follows the two settings: with `showRecharge` on, the merchant has something to
  // offer, and with it off the same merchant has an empty shop.
  expect(isSaid).toEqual([false, true]);
});

test('a hero from the tavern joins the player', () => {
  const game = enter((game) => {
    standBefore(3, MazeNode.pub)(game);
    journeyOf(game.player).nodes[1].status = MazeStatus.Ahead;
  });
  game.tap(itemAt(game, 3).clickbox);
  game.tapOn('租 赁');
  expect([game.texts.includes('请选择一名武将'), maze().hero_list]).toEqual([true, []]);
  // The name is found by its place: it is the text right before the first one that begins with the
  // power label. A layout that puts anything between the two breaks this lookup.
  const name = game.texts[game.texts.findIndex((text) => text.startsWith('战力：')) - 1];
  game.tapOn(name);
  game.tapOn('租 赁');
  game.stage.wait(500);
  expect(maze().hero_list).toHaveLength(1);
  // Among the player's own heroes, the hired one wears a mark.
  game.closeDialogs();
  // The hired hero is the only one in the line-up, so exactly one mark must be found. With heroes
  // of the player beside him, the count would also catch a mark given to them by mistake.
  HeroDataCenter.instance.setLineUpListByType([maze().hero_list[0].hero_id, 0, 0, 0, 0, 0], matchType);
  const guards = [...maze().mazeInfos.values()].find(({ mission_type }) => mission_type === MazeNode.common);
  game.raise(ModuleCommand.OPEN_MAZE_BOSS_INFO_DIALOG, guards!);
  expect(game.findAll(Image).filter(({ skin }) => skin.endsWith('state_2.png'))).toHaveLength(1);
});

test('a sweep is fought by the strongest who are standing, with one guest at most', () => {
  const { player } = demo.enter();
  const { guests, health } = journeyOf(player);
  guests.push(...candidates(player, 3));
  guests.forEach(({ hero }, index) => {
    // The guests get powers of 1000000000, 999999999 and so on. Sorting by power alone would take
    // several of them, so a team with just the first proves the limit of one guest. When his
    // health is 0, the second moves up.
    hero.power = 1e9 - index;
  });
  const [first, second] = guests.map(({ hero }) => hero.hero_id);
  const guestsIn = (team: readonly number[]) =>
    guests.map(({ hero }) => hero.hero_id).filter((id) => team.includes(id));
  expect([strongest(player).length, guestsIn(strongest(player))]).toEqual([6, [first]]);
  health.set(first, 0);
  expect(guestsIn(strongest(player))).toEqual([second]);
});

test('taverns offer only heroes who aren’t with the player yet', () => {
  const game = enter(standBefore(3, MazeNode.pub));
  const journey = journeyOf(game.player);
  const guests = new Set<number>();
  // More taverns than a whole maze has, the hard one included.
  for (let tavern = 1; tavern <= 6; tavern++) {
    const [best] = candidates(game.player, 3);
    journey.guests.push(best);
    // The floor runs through 2, 3, 1, 2, 3, 1. The best candidate joins the guests after each
    // round, so six different types prove that those already hired are left out, whatever the
    // floor.
    journey.floor = 1 + (tavern % 3);
    guests.add(best.hero.type_id);
  }
  expect(guests.size).toBe(6);
});

test('a defeat asks once what shall become of it, however often it is watched', () => {
  const game = enter();
  game.answer(new m_maze_fight_result_toc({ is_success: false }));
  game.stage.wait(500);
  game.tapOn('取 消');
  // Cancelling means not to give up the rewards, so `is_save` is true. The button that confirms
  // sends false.
  expect(game.server.sent(m_maze_save_fight_tos).map(({ is_save }) => is_save)).toEqual([true]);
  game.raise(ModuleCommand.FIGHT_MAZE_DATA);
  game.stage.wait(500);
  expect([game.findAll(FightFailDialog).length > 0, game.server.sent(m_maze_save_fight_tos).length]).toEqual([true, 1]);
  expect(game.texts).not.toContain('是否放弃本次战斗奖励，进行重新挑战？');
});

test('nobody is asked any more after midnight what shall become of a defeat, or whether he goes on', () => {
  const game = enter(({ player }) => {
    for (const node of journeyOf(player).nodes) node.status = MazeStatus.Done;
    Object.assign(journeyOf(player), { pos: MazeDataCenter.lastPos, isFetched: true });
  });
  game.tap((game.findAll(MazeDialog)[0].boxItem as MazeItem).clickbox);
  game.answer(new m_maze_fight_result_toc({ is_success: false }));
  game.stage.wait(500);
  const questions = () => game.texts.filter((text) => text.startsWith('是否'));
  // Both questions must be open at first, or their absence after midnight would prove nothing.
  // They have to vanish without sending an answer, as the defeat belongs to the maze of the day
  // before.
  expect(questions()).toEqual(['是否前往下一层？', '是否放弃本次战斗奖励，进行重新挑战？']);
  game.nextDay();
  expect([questions(), game.server.sent(m_maze_save_fight_tos)]).toEqual([[], []]);
});

test('who gives up a defeat on a dead line has his new try when he is back', () => {
  const game = enter();
  game.answer(new m_maze_fight_result_toc({ is_success: false }));
  game.stage.wait(500);
  // While `lost` is a list, what the client sends doesn't reach the server, so `sent` stays empty
  // after the tap. The decision has to survive this and go out once the line has been cut and is
  // back.
  game.server.lost = [];
  game.tapOn('确 认');
  game.server.lost = null;
  expect(game.server.sent(m_maze_save_fight_tos)).toEqual([]);
  game.cutLine();
  expect(game.server.sent(m_maze_save_fight_tos).map(({ is_save }) => is_save)).toEqual([false]);
});

test('the guard comes back when the result of a skipped fight has been seen, not over it', () => {
  const game = enter();
  maze().m_maze_chose_tos_req(3);
  game.answer(new m_maze_fight_result_toc({ is_success: false }));
  game.stage.wait(3000);
  expect(game.findAll(MazeFightDialog)).toEqual([]);
  // A skipped fight has no statistics to show.
  expect(game.texts).not.toContain('统 计');
  game.findAll(FightFailDialog)[0].close();
  game.stage.wait(1000);
  // The node's dialog doesn't cover the question that follows, either.
  expect(game.findAll(MazeFightDialog)).toEqual([]);
  game.tapOn('确 认');
  game.stage.wait(1000);
  expect(game.findAll(MazeFightDialog)).toHaveLength(1);
});

test('whoever leaves the guards before him stays on the board, until he has fought them', () => {
  const game = enter();
  // The wait of 3000 is longer than the one after which the guards' dialog has opened on arrival.
  // A dialog that wrongly comes back by itself would therefore be in front by then.
  const leave = () => {
    screenInFront()!.close();
    game.stage.wait(3000);
    return screenInFront();
  };
  maze().m_maze_chose_tos_req(3);
  game.stage.wait(2000);
  expect(screenInFront()).toBeInstanceOf(MazeFightDialog);
  expect(leave()).toBeInstanceOf(MazeDialog);
  game.raise(ModuleCommand.OPEN_MAZE_HERO_DIALOG, 0);
  expect(leave()).toBeInstanceOf(MazeDialog);
  game.tap(itemAt(game, 3).clickbox);
  game.tapOn('布 阵');
  expect(screenInFront()).toBeInstanceOf(LineUpMazeDialog);
  // The editor was opened from the guards' dialog, so closing it leads back there. This differs
  // from the hero dialog above, which was opened from the board and returns to it.
  expect(leave()).toBeInstanceOf(MazeFightDialog);
});

test('who has no entry is unharmed, and only those without any health are dead', () => {
  const game = enter();
  const entries = [
    [1, 0],
    [2, 1],
  ].map(([key, val]) => new p_kv({ key, val }));
  game.server.push(new m_maze_hero_toc({ hero_hp_list: entries }));
  game.stage.wait(200);
  // Hero 1 has 0 percent and is dead, hero 2 has 1 percent and is alive, and hero 3 has no entry,
  // which counts as full health.
  expect([1, 2, 3].map((heroId) => maze().isDead(heroId))).toEqual([true, false, false]);
  expect(maze().getDeadHeroNum()).toBe(1);
});

test('the gate offers one pack: today’s gift, or else the next of the series', () => {
  const game = enter();
  const banner = () => game.findAll(MazeMissionShopTipView)[0];
  const { KEY_WELFARE_MONTH } = PaymentVO;
  const gift = PaymentDataCenter.instance.getPaymentVoByID(KEY_WELFARE_MONTH)!.list[1];
  expect([banner().tehuishow.visible, banner().lianchongshow.visible]).toEqual([true, false]);
  game.tap(banner().imgEmpty);
  expect(game.findAll(WelfareGiftBuyTipDialog)).toHaveLength(1);
  // The gift is bought as often as it may be, one purchase at a time. The board is then opened
  // again, and its banner must have changed to the series.
  for (let left = gift.max_buy_num; left > 0; left--) {
    PaymentDataCenter.instance.m_payment_buy_tos(gift.key, gift.item_id);
    game.stage.wait(1000);
  }
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_MAZE_DIALOG);
  expect([banner().tehuishow.visible, banner().lianchongshow.visible]).toEqual([false, true]);
});

test('whoever comes to the potion from his line-up knows that he may drink for free', () => {
  // Enters the game without opening the board, so the number of free uses isn't known from there.
  // The hero dialog has to obtain it by itself.
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MAZE_HERO_DIALOG, 1);
  game.stage.wait(100);
  expect(game.texts).toContain('免费使用');
});

test('whoever goes from his dead hero to the potion isn’t asked about him again there', () => {
  const game = enter(({ player }) => void journeyOf(player).health.set(1, 0));
  game.raise(ModuleCommand.OPEN_LINE_UP_MULTI_TYPE_VIEW);
  game.tapOn('平定中原');
  game.tap(game.findAll(LineUpHeroSelectItem).find(({ heroItem }) => heroItem.hero?.hero_id === 1));
  game.tapOn('确 认');
  expect(screenInFront()).toBeInstanceOf(MazeHeroDialog);
});

test('nobody drinks while all are in the best of health', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MAZE_HERO_DIALOG, 1);
  game.tapOn('免费使用');
  expect([game.server.sent(m_maze_use_item_tos), game.texts.includes('武将均未受伤，无需使用')]).toEqual([[], true]);
  // One hero with 40 percent is enough to make the same button send its request, without opening
  // the dialog again.
  game.server.push(new m_maze_hero_toc({ hero_hp_list: [new p_kv({ key: 1, val: 40 })] }));
  game.tapOn('免费使用');
  expect(game.server.sent(m_maze_use_item_tos)).toHaveLength(1);
});

test('whoever is still asked when a potion has healed everybody drinks no other', () => {
  const game = demo.enter();
  // Both requests for the state stay unanswered, so the health that the client knows comes from
  // the messages pushed below, in exactly this order: first wounded, then healed while the
  // question is open.
  for (const request of [m_maze_info_tos, m_maze_hero_tos]) game.server.answer(request, () => []);
  game.server.push(gain(game.player, MazeDataCenter.POTION));
  game.raise(ModuleCommand.OPEN_MAZE_HERO_DIALOG, 1);
  game.server.push(new m_maze_hero_toc({ hero_hp_list: [new p_kv({ key: 1, val: 40 })] }));
  game.tapOn('使 用');
  // An empty list means that everybody has full health. The confirmation has to check this again,
  // as the answer was given to a question asked under the earlier state.
  game.server.push(new m_maze_hero_toc({}));
  game.stage.wait(1000);
  game.tapOn('确 认');
  expect(game.server.sent(m_item_use_tos)).toEqual([]);
});

test('who could drink for free spends no potion, even when he was asked before the server had told it', () => {
  const game = demo.enter();
  game.server.answer(m_maze_info_tos, () => []);
  game.raise(ModuleCommand.OPEN_MAZE_HERO_DIALOG, 1);
  game.server.push(new m_maze_hero_toc({ hero_hp_list: [new p_kv({ key: 1, val: 40 })] }));
  game.tapOn('使 用');
  // The question about spending a potion is already open when the free use becomes known. The
  // confirmation must go by the new number and send the request for the free use.
  game.server.push(new m_maze_info_toc({ free_use_times: 1 }));
  game.stage.wait(1000);
  game.tapOn('确 认');
  expect(game.server.sent(m_maze_use_item_tos)).toHaveLength(1);
});
