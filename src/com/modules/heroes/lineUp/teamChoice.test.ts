/*
 * Checks who is chosen for a line-up and where each one stands, using heroes made from the demo
 * world's people. That world is entered anew before each test. One stranger's power decides the
 * choice, two ways of standing the places.
 */
import { beforeEach, expect, test } from 'vitest';
import { p_hero } from '#core/net/sharedRecords';
import { personNamed } from '#demo/content/people';
import { Career, careerOf } from '#demo/world/fighters';
import { useDemoWorld } from '#test/demoGame';
import { chooseTeam, placeTeam } from './teamChoice.ts';

const demo = useDemoWorld();
beforeEach(() => void demo.enter());

const heroNamed = (name: string, power = 1000) =>
  new p_hero({ hero_id: personNamed(name).id, type_id: personNamed(name).id, power });
const idsOf = (heroes: readonly p_hero[]) => heroes.map(({ type_id }) => type_id);
const rules = { most: 6, needed: new Set([Career.Guard, Career.Healer]), isAllowed: () => true };

const ofShu = ['赵云', '关羽', '黄忠', '马超', '张飞', '黄月英'];

test.each([
  ['a little stronger stays out, as the line-up would lose what its nation gives', 1050, false],
  ['much stronger comes in', 3000, true],
])('a hero of another nation who is %s', (_what, power, isChosen) => {
  const stranger = heroNamed('吕布', power);
  // `chooseTeam` expects the strongest first, so the stranger starts in the team and 黄月英 is left
  // out. Exchanging them lowers the raw power from 6050 to 6000, or from 8000 to 6000.
  const heroes = [stranger, ...ofShu.map((name) => heroNamed(name))];
  expect(chooseTeam(heroes, [], rules).includes(stranger)).toBe(isChosen);
});

test('heroes stand by their careers, but whom the player has placed himself stays there', () => {
  const [guard, striker, healer, newcomer] = ['关平', '赵云', '黄月英', '许褚'].map((name) => heroNamed(name));
  expect([guard, striker, healer, newcomer].map(({ type_id: id }) => careerOf({ id }))).toEqual([1, 3, 6, 1]);
  const team = [newcomer, healer, striker, guard];
  expect(placeTeam(team, [guard, striker, healer, null, null, null])).toEqual(
    idsOf([guard, newcomer, striker, healer]),
  );
  // The empty first place breaks the order, so nobody moves and the newcomer, of career 1, gets
  // that place.
  const byHand = [null, striker, null, null, guard, healer];
  expect(placeTeam(team, byHand)).toEqual(
    [newcomer, striker, null, null, guard, healer].map((hero) => hero?.hero_id ?? 0),
  );
});
