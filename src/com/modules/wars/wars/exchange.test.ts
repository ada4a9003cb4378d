/*
 * Plays the dialog that exchanges heroes between two teams, by drags, taps and messages pushed
 * from the demo server. The tests set what the dialog shows against what `WarState` holds: a drag
 * changes only the dialog, and the state follows once the server has accepted a save. Between
 * these two moments lie the cases tested here, such as a slow or refused save, closing, turning to
 * another team, or news that arrives in the meantime.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { refusal } from '#demo/world/refusal';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { DialogBackManager } from '#ui/dialogs/DialogBackManager';
import { WarExchangeDialog } from './dialog/WarExchangeDialog.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { m_wars_team_op_tos, m_wars_team_update_toc, p_war_my_team } from './warsMessages.ts';

const demo = useDemoWorld();
const war_type: number = GameConst.MATCH_TYPE_WAR;
const teams = (warType = war_type) => WarState.of(warType).teams;
/**
 * Copies the list, so that heroes noted before a save can still be compared after it.
 */
const heroesOf = (place: number, warType = war_type) => [...teams(warType).list[place].hero_list];

function open(warType = war_type) {
  const game = demo.enter();
  game.raise(ModuleCommand.WAR_EXCHANGE_DIALOG, warType);
  game.stage.wait(200);
  return game;
}

/**
 * Looks the dialog up anew on every call, so it gives undefined once the dialog has closed.
 */
const screen = (game: DemoGame) => game.findAll(WarExchangeDialog)[0];
/** The heroes in the places of the dialog, team after team. */
function shown(game: DemoGame): number[] {
  // Only heads that hang directly on the dialog stand in its places; heads deeper inside or in
  // other dialogs don't count.
  const heads = game.findAll(HeroHeadItem).filter(({ parent }) => parent === screen(game));
  // Sorted row by row and from left to right, so that an index here equals the number of a place.
  const inOrder = heads.sort((one, other) => one.y - other.y || one.x - other.x);
  return inOrder.map(({ data }) => (data as p_hero).hero_id);
}

/**
 * Places count from 0 through both teams, six for each: place 9 is the fourth of the second team,
 * `second[3]`.
 */
function drag(game: DemoGame, from: number, to: number): void {
  const [start, end] = [from, to].map((place) => {
    const node = screen(game).getChildByName(`place${place}`)!;
    // The stage drags in global coordinates, so a point inside the place is converted first.
    return node.localToGlobal(new Point(48, 48));
  });
  game.stage.drag(start.x, start.y, end.x, end.y);
}

const wars = [
  ['the national war', war_type],
  ['the trials of a legion', GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR],
] as const;

test.each(wars)('two teams of %s exchange heroes, once that is saved', (_, warType) => {
  const game = open(warType);
  const [first, second] = [heroesOf(0, warType), heroesOf(1, warType)];
  game.tapOn('保 存');
  expect(game.texts).toContain('没有改变部队');
  // The first drag swaps `first[0]` with `second[3]`, the next one swaps `first[1]` with
  // `first[2]`. That gives the order expected below.
  drag(game, 0, 9);
  drag(game, 1, 2);
  // Until the save, the state still has the old heroes.
  expect(heroesOf(0, warType)).toEqual(first);
  game.tapOn('保 存');
  expect(heroesOf(0, warType)).toEqual([second[3], first[2], first[1], ...first.slice(3)]);
  expect(heroesOf(1, warType)[3]).toBe(first[0]);

  // After saving, the dialog closes without a question.
  dialogs.clickOutside();
  expect(game.findAll(WarExchangeDialog)).toEqual([]);
});

test('whoever goes on before his teams are saved has the rest yet to save', () => {
  const game = open();
  // The answer takes 900 ms, so the second drag happens while the first save is still under way.
  game.server.delayMs = 900;
  drag(game, 0, 9);
  game.tapOn('保 存');
  drag(game, 1, 2);
  const moved = shown(game);
  // Waits longer than the delay. The answer knows only the first move, and must not set the second
  // one back.
  game.stage.wait(1000);
  expect(shown(game)).toEqual(moved);
  game.server.delayMs = 0;
  game.tapOn('保 存');
  expect([...heroesOf(0), ...heroesOf(1)]).toEqual(moved);
});

test('nobody is asked about moves that are just being saved', () => {
  const game = open();
  // Noted before the drag: the two heroes that places 0 and 9 are to swap.
  const moved = [heroesOf(1)[3], heroesOf(0)[0]];
  game.server.delayMs = 900;
  drag(game, 0, 9);
  game.tapOn('保 存');
  dialogs.clickOutside();
  // The dialog is gone before the answer comes, and yet the save takes effect afterwards.
  expect(game.findAll(WarExchangeDialog)).toEqual([]);
  game.stage.wait(1000);
  expect([heroesOf(0)[0], heroesOf(1)[3]]).toEqual(moved);
});

test('what the server refuses stays to be saved again, and is only given up on purpose', () => {
  const game = open();
  const before = heroesOf(0);
  // From here on, the server refuses every change of a team with this text.
  game.server.answer(m_wars_team_op_tos, () => refusal('布阵冷却中'));
  drag(game, 0, 6);
  game.tapOn('保 存');
  expect(game.texts).toContain('布阵冷却中');
  const moved = shown(game);
  expect(moved[6]).toBe(before[0]);
  // Closing asks twice: the first answer keeps dialog and moves, the second drops both and leaves
  // the state as it was.
  dialogs.clickOutside();
  game.tapOn('取 消');
  expect(shown(game)).toEqual(moved);
  dialogs.clickOutside();
  game.tapOn('确 认');
  expect(game.findAll(WarExchangeDialog)).toEqual([]);
  expect(heroesOf(0)).toEqual(before);
});

test('the bar’s way back asks each time', () => {
  const game = open();
  drag(game, 0, 1);
  // Cancelling leaves the dialog open with its move, so the second way back has to ask again.
  for (const answer of ['取 消', '确 认']) {
    DialogBackManager.instance.removeOnePanel();
    game.stage.wait(1000);
    game.tapOn(answer);
  }
  expect(game.findAll(WarExchangeDialog)).toEqual([]);
});

test('whoever turns to another team is asked about what he has moved', () => {
  const game = open();
  const [first, second, third] = [heroesOf(0), heroesOf(1), heroesOf(2)];
  // Makes an unsaved move in the first team, then replaces the second team by the third: the tap
  // on the label of the team shown comes first, then the one on its successor.
  const turnTo = (answer: string) => {
    drag(game, 0, 1);
    game.tapOn('队伍二');
    game.tapOn('队伍三');
    game.stage.wait(1000);
    game.tapOn(answer);
  };
  turnTo('不保存');
  // Without saving, the swap of places 0 and 1 is undone, though only the other team was replaced.
  expect(shown(game)).toEqual([...first, ...third]);
  // Nothing is unsaved now, so the teams change without a question.
  game.tapOn('队伍三');
  game.tapOn('队伍二');
  expect(shown(game)).toEqual([...first, ...second]);
  turnTo('保 存');
  const [one, other, ...rest] = first;
  expect([heroesOf(0), shown(game)]).toEqual([
    [other, one, ...rest],
    [other, one, ...rest, ...third],
  ]);
});

test('news of a team leave unsaved moves alone, unless it has other heroes now', () => {
  const game = open();
  const [first, second] = teams().list;
  const push = (my_team: p_war_my_team) => {
    game.server.push(new m_wars_team_update_toc({ war_type, my_team }));
    game.stage.wait(50);
  };
  drag(game, 0, 1);
  const moved = shown(game);
  // Only the city differs, not the heroes, so the swap stays.
  push(new p_war_my_team({ ...first!, city_id: 5 }));
  expect(shown(game)).toEqual(moved);
  // New heroes of the second team leave the moves within the first one as they are.
  push(new p_war_my_team({ ...second!, hero_list: second.hero_list.toReversed() }));
  expect(shown(game)).toEqual([...moved.slice(0, 6), ...moved.slice(6).toReversed()]);
  // After an exchange between both teams, news must not put a hero into both of them.
  drag(game, 0, 6);
  push(new p_war_my_team({ ...first!, hero_list: first.hero_list.toReversed() }));
  // A hero standing in both teams would count once in the set and make it smaller than twelve.
  expect(new Set(shown(game)).size).toBe(12);
});

test('news of heroes take none out of the hand that holds him', () => {
  const game = open();
  const [from, to] = [0, 6].map((place) =>
    screen(game).getChildByName(`place${place}`)!.localToGlobal(new Point(48, 48)),
  );
  // The pointer is moved step by step instead of with `drag`, because the news has to arrive
  // between pressing and releasing.
  engine.pointer.down(from.x, from.y, 0, true);
  game.stage.wait(100);
  engine.pointer.move(to.x, to.y);
  game.raise(ModuleCommand.REFRESH_HERO_INFO);
  expect(screen(game).mark.visible).toBe(true);
  engine.pointer.up(to.x, to.y);
  // The drop still works after the news. Nothing is saved, so the state names the hero who now
  // stands in place 6.
  expect([shown(game)[6], screen(game).mark.visible]).toEqual([heroesOf(0)[0], false]);
  screen(game).destroy();
});

test('a team that is away keeps its heroes until it comes back to life', () => {
  const game = open();
  // Pushes a copy of the third team that differs only in its status.
  const tell = (status: number) => {
    const my_team = new p_war_my_team({ ...teams().list[2], status });
    game.server.push(new m_wars_team_update_toc({ war_type, my_team }));
    game.stage.wait(50);
  };
  tell(WarCodes.WAR_TEAM_STATUS_FIGHT);
  game.tapOn('队伍一');
  // While the team fights, its label has an addition, and choosing it shows a hint and leaves the
  // first team in place.
  game.tapOn('队伍三（出征）');
  expect(game.texts).toContain('只能调整驻守状态下的部队');
  expect(shown(game).slice(0, 6)).toEqual(heroesOf(0));
  tell(WarCodes.WAR_TEAM_STATUS_REVIV);
  game.tapOn('队伍一');
  game.tapOn('队伍三');
  expect(shown(game).slice(0, 6)).toEqual(heroesOf(2));
});

test('heroes of one star of the temple stay in different teams', () => {
  const game = open();
  const [first, second] = [heroesOf(0), heroesOf(1)];
  const hero = (id: number) => HeroDataCenter.instance.getHero(id)!;
  const kept = hero(first[1]);
  const rival = hero(second[0]);
  // The same `temple_hero_id` puts both heroes on one star. `kept` stands in place 1 and `rival`
  // in place 6.
  rival.temple_hero_id = kept.hero_id;
  kept.temple_hero_id = kept.hero_id;
  const before = shown(game);
  // Two heroes of whom one shares the other's star can't stand in the same team, whichever is dragged.
  drag(game, 6, 0);
  // Either drag would bring `rival` to place 0, next to `kept` in place 1, so both are refused.
  drag(game, 0, 6);
  expect(shown(game)).toEqual(before);
  expect(game.texts.some((text) => text.includes('同星位武将'))).toBe(true);
  // In the place of his rival, who leaves the team, the hero can stand.
  drag(game, 6, 1);
  expect(shown(game)[1]).toBe(rival.hero_id);
});
