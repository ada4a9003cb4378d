/*
 * Plays the tower battle in a simulated game world: commands open the dialogs, drags and taps move
 * the player's piece, and waits let fights and tweens run their course. The checks read the texts
 * and views on the screen, and the level kept by TowerBattleDataCenter. Several tests are built on
 * lead(), which carries the piece to one room, and on rooms(), which ranks the rooms in view by
 * their next opponent.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { middleOf } from '#engine/display/middleOf';
import { engine } from '#engine/Engine';
import { GuideGirlDialog } from '#modules/start/guide/dialog/GuideGirlDialog';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { GuideTipIns } from '#modules/start/guide/GuideTipIns';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { TowerBattleGameDialog } from './dialog/TowerBattleGameDialog.ts';
import { TowerBattleDataCenter } from './TowerBattleDataCenter.ts';
import { TowerGame } from './TowerGame.ts';
import { GuideSweep } from './view/GuideSweep.ts';
import { TowerBattleFloorItem } from './view/TowerBattleFloorItem.ts';
import { TowerBattleFloorItemModel } from './view/TowerBattleFloorItemModel.ts';

const demo = useDemoWorld();

const fightMs = 2500;

/** Leads the piece to a floor, and waits until the fight is over. */
function lead(game: DemoGame, floor: TowerBattleFloorItem): void {
  // The piece is looked up and measured at each call, since the previous fight has moved it to
  // another room.
  const piece = game.findAll(TowerBattleFloorItemModel).find(({ isPlayer }) => isPlayer)!;
  const [from, to] = [middleOf(piece), middleOf(floor)];
  game.stage.drag(from.x, from.y, to.x, to.y);
  game.stage.wait(fightMs);
}

/**
 * The last figure of a room is fought first, so its value ranks the room: figures of 9 and 4 give
 * 4. An empty room gives infinity and sorts last, which keeps rooms(game)[0] a real opponent as
 * long as one is in view.
 */
const next = ({ floor }: TowerBattleFloorItem) => floor.figures.at(-1)?.value ?? Number.POSITIVE_INFINITY;
/** The rooms on the screen, the easiest first. */
const rooms = (game: DemoGame) =>
  game
    .findAll(TowerBattleFloorItem)
    .filter((room) => middleOf(room).x < 720)
    .sort((a, b) => next(a) - next(b));

test('the first level is cleared by dragging, pays its reward and opens the next one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOWER_BATTLE_DIALOG);
  game.tapOn('1');
  // Stops at the reward text or after ten fights, so a level that is never won fails the check
  // below instead of looping forever.
  for (let fights = 0; fights < 10 && !game.texts.includes('获得奖励'); fights++) lead(game, rooms(game)[0]);
  expect(game.texts).toContain('获得奖励');
  expect(TowerBattleDataCenter.instance.cur_game_level).toBe(2);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_TOWER_BATTLE_DIALOG);
  // Winning level 1 moved the current level to 2, so the reopened tower counts one passed level of
  // 60.
  expect(game.texts).toContain('通关关卡：1/60');
});

test('a stronger one ends the game; the level can be tried again, later ones stay closed', () => {
  const game = demo.enter();
  // The command opens level 12 directly; the check for closed levels sits in the tap on a
  // TowerBattleItem, which is tried further down.
  game.raise(ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, 12);
  // The rooms are sorted upwards, so the last one with a finite value holds the strongest
  // opponent; empty rooms are passed over.
  lead(game, rooms(game).findLast((room) => next(room) < Number.POSITIVE_INFINITY)!);
  expect(game.texts).toContain('胜败乃兵家常事，重整旗鼓再来！');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_TOWER_BATTLE_DIALOG);
  game.tapOn('2');
  // The lost game left level 1 as the current one, so a tap on 2 only shows the tip and no rooms
  // appear.
  expect(game.findAll(TowerBattleFloorItem)).toEqual([]);
  expect(game.texts).toContain('请先通关前面的关卡');
});

test('whoever is about to leave as he wins the last fight keeps his victory', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, 1);
  const { closeBtn } = game.findAll(TowerBattleGameDialog)[0];
  const piece = middleOf(game.findAll(TowerBattleFloorItemModel).find(({ isPlayer }) => isPlayer)!);
  const room = middleOf(rooms(game)[0]);
  const isAsked = () => game.texts.includes('现在返回将重置本关进度。');
  // Dragged by hand instead of with lead(), which would wait until the fight is over; the close
  // button has to be tapped while it still runs.
  game.stage.drag(piece.x, piece.y, room.x, room.y);
  game.tap(closeBtn);
  expect(isAsked()).toBe(true);
  // Replaced only after the question has appeared, as the first tap must still meet a game that
  // isn't won. From here on the game counts as won, whatever figures are left.
  vi.spyOn(TowerGame.prototype, 'isWon', 'get').mockReturnValue(true);
  game.stage.wait(1200);
  expect(isAsked()).toBe(false);
  game.tap(closeBtn);
  // The second tap must bring up the reward at once, without asking again about lost progress.
  expect([isAsked(), game.texts.includes('获得奖励')]).toEqual([false, true]);
  game.stage.wait(1500);
  expect(TowerBattleDataCenter.instance.cur_game_level).toBe(2);
});

test('a mere tap on the piece leads it nowhere, also where others wait in its room', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, 12);
  // At least two figures are needed: the first visit removes one, and another must remain for the
  // tap to spare.
  const shared = rooms(game).find(({ floor }) => floor.figures.length > 1)!;
  // Lets the piece win every fight, as this test is only about the figures that are left.
  vi.spyOn(TowerGame.prototype, 'fight').mockImplementation(function (this: TowerGame) {
    // The piece already stands in the room it was led to when this runs, so the figure removed is
    // the one next in turn there.
    this.piece.floor.figures.pop();
    return true;
  });
  lead(game, shared);
  const left = shared.floor.figures.length;
  expect(left).toBeGreaterThan(0);
  // The piece now stands in a room with an opponent. A tap without movement must not count as a
  // drop there, while the drag to the same room below must start the next fight.
  game.tap(game.findAll(TowerBattleFloorItemModel).find(({ isPlayer }) => isPlayer)!);
  game.stage.wait(fightMs);
  expect(shared.floor.figures).toHaveLength(left);
  lead(game, shared);
  expect(shared.floor.figures).toHaveLength(left - 1);
});

test('another finger neither drops the piece nor begins anew', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, 12);
  // All three places are measured before a finger goes down, because the piece leaves its place as
  // soon as it is dragged.
  const piece = middleOf(game.findAll(TowerBattleFloorItemModel).find(({ isPlayer }) => isPlayer)!);
  const hardest = middleOf(rooms(game).findLast((room) => next(room) < Number.POSITIVE_INFINITY)!);
  const restart = middleOf(game.findAll(TowerBattleGameDialog)[0].restBtn);
  // Finger 0 takes the piece and moves it by 50, so the drag is under way when finger 1 taps the
  // hardest room and then the restart button.
  engine.pointer.down(piece.x, piece.y, 0, true);
  engine.pointer.move(piece.x + 50, piece.y);
  for (const { x, y } of [hardest, restart]) {
    engine.pointer.down(x, y, 1, true);
    engine.pointer.up(x, y, 1);
  }
  // The piece is let go where it was taken, so a lost fight could only come from the second
  // finger.
  engine.pointer.up(piece.x, piece.y);
  game.stage.wait(fightMs);
  expect(game.texts).not.toContain('胜败乃兵家常事，重整旗鼓再来！');
  expect(game.findAll(TowerBattleFloorItemModel).filter(({ isPlayer }) => isPlayer)).toHaveLength(1);
});

test('whoever holds the piece at the edge of the screen comes to the houses beyond it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOWER_BATTLE_GAME_DIALOG, 37);
  const lastRoom = () => middleOf(game.findAll(TowerBattleFloorItem).at(-1)!);
  const piece = middleOf(game.findAll(TowerBattleFloorItemModel).find(({ isPlayer }) => isPlayer)!);
  // Makes sure that the last house starts beyond the right edge at 720; otherwise the check after
  // the drag would prove nothing.
  expect(lastRoom().x).toBeGreaterThan(720);
  const slowly = 20_000;
  game.stage.drag(piece.x, piece.y, 700, 100, slowly);
  expect(lastRoom().x).toBeLessThan(720);
});

test('who opens the tower first is shown how to play, wins the first level, and comes back to the tower', () => {
  const game = demo.enter();
  GuideMgr.ins.isStartGuide = true;
  // GuideMgr.ins is shared, so the flag is reset even when a check fails; a later test would
  // otherwise start inside the guide.
  onTestFinished(() => {
    GuideMgr.ins.isStartGuide = false;
  });
  game.raise(ModuleCommand.OPEN_TOWER_BATTLE_DIALOG);
  game.stage.wait(2000);
  expect(GuideConst.isTowerGuide).toBe(true);
  // Kept from before the taps, so that its destruction can be checked once it has left the screen.
  const [talk] = game.findAll(GuideGirlDialog);
  game.stage.tapAt(360, 900);
  game.stage.wait(3000);
  game.stage.tapAt(360, 900);
  // Short enough to find the hand still moving, as a GuideSweep removes itself after its last
  // round.
  game.stage.wait(1000);
  expect([talk.destroyed, game.findAll(GuideSweep).length, GuideMgr.ins.curStep]).toEqual([true, 1, 1]);
  for (let fights = 0; fights < 10 && !game.texts.includes('获得奖励'); fights++) lead(game, rooms(game)[0]);
  BaseDialog.getTopShowDialog()!.close();
  game.stage.wait(1000);
  expect([BaseDialog.getTopShowDialog()?.name, game.findAll(GuideTipIns).length]).toEqual(['TowerBattleDialog', 1]);
});

test('where the game is the idle scene, its current chapter lies behind the idle screen', () => {
  vi.stubGlobal('guaji_index', 2);
  const game = demo.enter();
  // No tower command is raised here: the rooms have to come from the idle dialog and the tap on 1
  // alone.
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.tapOn('1');
  expect(game.findAll(TowerBattleFloorItem)).not.toEqual([]);
  game.stage.wait(200);
});
