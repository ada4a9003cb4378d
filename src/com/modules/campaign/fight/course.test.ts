/*
 * Feeds short fight records to the functions that put a fight into words or sum up its damage. No
 * game is needed, as the names come from a stub.
 */
import { expect, test } from 'vitest';
import { fightOf, hurt, round, skill } from '#battle/playback/fight.fixture';
import { courseOf, damageIn, narrowVictory } from './course.ts';

const names = { fighter: () => '张辽', skill: () => '' };

test.each([
  ['by the enemy', 0, '敌军尚有2人，兵力余75%'],
  ['by the time', 400, '2回合未分胜负，敌军尚有2人，兵力余75%'],
])('a defeat tells whether the player was beaten %s', (_, left, told) => {
  // Of the foes' 2000 hit points 101 keeps 500 and 102 all 1000, hence 75%.
  const blows = [hurt(101, 500, 500), hurt(1, 1000, 0)];
  const [turn] = fightOf([round([[1, [skill(1, blows)]]]), round([[101, [skill(1, [hurt(2, 600, left)])]]])]).turns;
  const { left_actors: own, right_actors: foes, rounds } = turn;
  expect(courseOf({ own, foes, rounds }, names)[0]).toBe(told);
  // What he has suffered doesn't count among what he has done.
  expect(damageIn(rounds)).toBe(500);
});

test.each([
  [100, '险胜！2人只剩1人，兵力只余5%'],
  [900, ''],
  [0, ''],
])('a victory says whether it was close: %i left of 2000', (left, told) => {
  // With 100 left of 2000 the share is 5%, with 900 it is 45% and no longer close; with 0 nobody
  // stands, so nothing is told.
  const blows = [hurt(1, 1000 - left, left), hurt(2, 1000, 0), hurt(101, 1000, 0), hurt(102, 1000, 0)];
  const [{ left_actors: own, right_actors: foes, rounds }] = fightOf([round([[1, [skill(1, blows)]]])]).turns;
  expect(narrowVictory({ own, foes, rounds })).toBe(told);
});
