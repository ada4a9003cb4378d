/*
 * Arranges, saves and abandons squads through the squad dialog in a demo world. Changes are made
 * either by tapping hero cards or by raising `UPDATE_SQUAD_LINEUP`, and `squad` then reads what
 * the data center holds. Several tests set `server.delayMs` to act between a request and its
 * answer.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpHeroSelectItem } from '#modules/heroes/lineUp/view/LineUpHeroSelectItem';
import { useDemoWorld } from '#test/demoGame';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { MatchTeamDialog } from './dialog/MatchTeamDialog.ts';
import { MatchDataCenter } from './MatchDataCenter.ts';

const demo = useDemoWorld();
type Game = ReturnType<typeof demo.enter>;

const { MATCH_TYPE_TM_BOSS_TEAM: matchType } = GameConst;
/**
 * Drops ids that are not positive, so that places without a hero don't count.
 */
const squad = () => MatchDataCenter.instance.getSquadLineup(matchType)!.map((troop) => troop.filter((id) => id > 0));

function open(): Game {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, matchType);
  return game;
}

const screen = (game: Game) => game.findAll(MatchTeamDialog)[0];
const cardOf = (game: Game, heroId: number) =>
  game.findAll(LineUpHeroSelectItem).find(({ heroItem }) => heroItem.hero?.hero_id === heroId);

test('a troop takes as many heroes as it has places, and nobody from another one', () => {
  const game = open();
  const [[first], [second]] = squad() as [number[], number[]];
  // A hero from no troop at all, so that the refusal below can only come from the lack of places.
  const { hero_id: other } = HeroDataCenter.instance.hero_list.find(
    ({ hero_id }) => !squad().flat().includes(hero_id),
  )!;
  game.tap(screen(game).btn0);
  game.tap(cardOf(game, other));
  expect(game.texts).toContain('只能上阵1个武将');
  // Tapping the hero who already stands there takes him out. The troop is then empty, which is why
  // confirming is refused at the end.
  game.tap(cardOf(game, first));
  game.tap(cardOf(game, second!));
  expect(game.texts).toContain('该武将在其它阵容里!');
  game.tapOn('确 定');
  expect(game.texts).toContain('至少上阵一个我方武将');
});

test('an arranged squad is kept once it is saved, and forgotten when the player goes back', () => {
  const game = open();
  const before = squad();
  const arrange = () => {
    // `teamIndex` counts from 0, so 1 is the troop of two heroes. Reversing it changes the order
    // but keeps the squad valid.
    game.raise(ModuleCommand.UPDATE_SQUAD_LINEUP, { matchType, teamIndex: 1, heroids: before[1].toReversed() });
  };
  arrange();
  game.tap(screen(game).backBtn);
  game.tapOn('确 认');
  expect(squad()).toEqual(before);
  game.raise(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, matchType);
  arrange();
  game.tap(screen(game).saveBtn);
  expect(squad()[1]).toEqual(before[1].toReversed());
  expect(MatchDataCenter.instance.isInSquad(before[0][0], matchType)).toBe(true);
});

test('the squad that the player has saved stands there at once', () => {
  const game = open();
  const before = game.texts;
  game.closeDialogs();
  game.server.delayMs = 1000;
  game.raise(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, matchType);
  // No time passes before this check, so the answer is still on its way and the squad must come
  // from what the client already holds.
  expect(game.texts).toEqual(before);
});

test('a troop that is arranged anew while the server still saves waits to be saved, too', () => {
  const game = open();
  const [, before] = squad();
  const arrange = (heroids: readonly number[]) => {
    game.raise(ModuleCommand.UPDATE_SQUAD_LINEUP, { matchType, teamIndex: 1, heroids });
  };
  game.server.delayMs = 700;
  game.tap(screen(game).saveBtn);
  arrange(before.toReversed());
  // The first answer arrives after 700 ms, but the dialog has to stay open, because the troop was
  // changed after that save went out. The second save then closes it.
  game.stage.wait(1500);
  game.server.delayMs = 0;
  game.tap(screen(game).saveBtn);
  expect([squad()[1], game.findAll(MatchTeamDialog)]).toEqual([before.toReversed(), []]);
});

test('whoever goes back while the line is slow isn’t asked about what is saved by then', () => {
  const game = open();
  game.raise(ModuleCommand.UPDATE_SQUAD_LINEUP, { matchType, teamIndex: 1, heroids: squad()[1].toReversed() });
  game.server.delayMs = 900;
  game.tap(screen(game).saveBtn);
  game.tap(screen(game).backBtn);
  const question = '返回将不保存本次阵容调整，是否返回?';
  expect(game.texts).toContain(question);
  // The answer comes after 900 ms, while the question is open, and has to take the question away.
  game.stage.wait(1000);
  expect(game.texts).toContain('保存成功');
  expect(game.texts).not.toContain(question);
});

test('a squad that was saved while the line broke isn’t called unsaved', () => {
  const game = open();
  const arranged = squad()[1].toReversed();
  game.raise(ModuleCommand.UPDATE_SQUAD_LINEUP, { matchType, teamIndex: 1, heroids: arranged });
  game.server.delayMs = 700;
  game.tap(screen(game).saveBtn);
  // The line breaks before the 700 ms are over, so the answer to the save can't arrive in the
  // usual way.
  game.cutLine();
  game.stage.wait(2000);
  // The dialog has closed without a question about unsaved changes.
  expect([squad()[1], game.findAll(MatchTeamDialog), game.findAll(AlertDialog)]).toEqual([arranged, [], []]);
});

test('a hero who is gone leaves his place in the squad to another one', () => {
  const game = open();
  const [[first]] = squad() as [number[]];
  game.closeDialogs();
  // The hero was the whole first troop, so saving finds that troop one hero short.
  HeroDataCenter.instance.delHero(first);
  game.raise(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, matchType);
  game.tap(screen(game).saveBtn);
  expect(game.texts).toContain('第1队需上阵1名武将');
});
