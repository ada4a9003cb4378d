import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { personNamed } from '#demo/content/people';
import { World } from '#demo/server/World';
import { climbs } from '#demo/world/adventures/trial';
import { vipBossFights } from '#demo/world/adventures/vipBoss';
import { Battle } from '#demo/world/campaign/battle';
import { assault } from '#demo/world/campaign/garrisons';
import { showLesson } from '#demo/world/campaign/lessons';
import { features } from '#demo/world/features';
import { careerOf } from '#demo/world/fighters';
import { carriedBy } from '#demo/world/gear/divineWeapons';
import { lineUpsOf, mainLineUp, personOf, rosterOf, strengthen } from '#demo/world/heroes/heroes';
import { ownSide } from '#demo/world/sides';
import { guideToChange } from '#demo/world/start/helpingHands';
import type { m_guide_hint_toc } from '#modules/start/guide/guideMessages';

/** Somebody who comes back for an evening, and has trained nobody yet. */
const world = new World(features);
const player = world.playerOf('returning');
for (const { onEnter } of world.features) onEnter?.(player);
// His heroes wear what they have.
world.lookAfter(player);

/** In front, and behind. */
const usual = '曹操 典韦 张辽 司马懿 许褚 甄姬';
const shieldsInFront = '曹操 典韦 许褚 司马懿 张辽 甄姬';
const withRider = '曹操 关羽 张辽 司马懿 许褚 甄姬';

function field(names: string, of = player): void {
  const idOf = (name: string) => rosterOf(of).find(({ type_id }) => personOf(type_id).name === name)!.hero_id;
  lineUpsOf(of).set(mainLineUp, names.split(' ').map(idOf));
}

const fights = 30;
const percentWon = (fight: (luck: number) => boolean) =>
  (100 * Array.from({ length: fights }, (_, luck) => fight(luck)).filter(Boolean).length) / fights;

test.each([
  [139, usual, shieldsInFront],
  // Whoever has just learnt to put both in front meets riders.
  [142, shieldsInFront, usual],
  [144, usual, withRider],
  [147, withRider, shieldsInFront],
  [150, shieldsInFront, withRider],
])('pass %i is lost with one line-up, and won with another one', (pass, before, after) => {
  const chance = () => percentWon((luck) => assault(player, pass, undefined, ` ${luck}`).isWon);
  field(before);
  expect(assault(player, pass).isWon).toBe(false);
  expect(chance()).toBeLessThan(45);
  field(after);
  expect(assault(player, pass).isWon).toBe(true);
  expect(chance()).toBeGreaterThan(65);
});

/** How much life they have, as the result tells it. */
function leftOfFoes(battle: Battle): number {
  const health = battle.healthOn('right');
  return battle.turn.right_actors.reduce(
    (sum, { actor_sn, max_hp }) => sum + (health.get((actor_sn % 100) - 1)! * max_hp) / 100,
    0,
  );
}

const careerOfNamed = (name: string) => careerOf(personNamed(name));

/** All line-ups that do what a guide says: two rows exchange somebody, or the strongest who rests takes a place. */
function waysToFollow(guide: number, lineUp: readonly string[]): string[] {
  const resting = rosterOf(player)
    .toSorted((a, b) => b.power - a.power)
    .map(({ type_id }) => personOf(type_id).name)
    .filter((name) => !lineUp.includes(name));
  return lineUp.flatMap((leaving, place) => {
    const from = careerOfNamed(leaving);
    const swaps = lineUp.slice(3).filter((coming) => guide === guideToChange(from, careerOfNamed(coming), false));
    const reserve = resting.find((coming) => guide === guideToChange(from, careerOfNamed(coming), true));
    return [
      ...(place < 3 ? swaps.map((coming) => lineUp.with(lineUp.indexOf(coming), leaving).with(place, coming)) : []),
      ...(reserve ? [lineUp.with(place, reserve)] : []),
    ].map((names) => names.join(' '));
  });
}

test.each([
  [139, usual],
  // Both shields are in front, as he was told before, but the wrong one has made room.
  [139, '许褚 典韦 张辽 司马懿 曹操 甄姬'],
  [142, shieldsInFront],
  [144, usual],
  [147, withRider],
  [150, shieldsInFront],
])('whoever follows the advice after a defeat at pass %i does better', (pass, lineUp) => {
  field(lineUp);
  const before = leftOfFoes(assault(player, pass));
  expect(before).toBeGreaterThan(0);
  const [{ guide_id }] = showLesson(player, pass) as [m_guide_hint_toc];
  const followed = waysToFollow(guide_id, lineUp.split(' '));
  expect(followed).not.toEqual([]);
  for (const changed of followed) {
    field(changed);
    expect(leftOfFoes(assault(player, pass)), changed).toBeLessThan(before);
  }
});

test('training never makes a fight worse', () => {
  const learner = world.playerOf('returning to learn');
  for (const { onEnter } of world.features) onEnter?.(learner);
  world.lookAfter(learner);
  field('许褚 典韦 张辽 司马懿 曹操 甄姬', learner);
  let before = leftOfFoes(assault(learner, 139));
  for (let level = 0; level < 4; level++) {
    for (const name of ['许褚', '甄姬', '张辽', '曹操']) {
      const hero = rosterOf(learner).find(({ type_id }) => personOf(type_id).name === name)!;
      hero.level++;
      strengthen(hero);
      const after = leftOfFoes(assault(learner, 139));
      expect(after, `${name} ${hero.level}`).toBeLessThanOrEqual(before);
      before = after;
    }
  }
});

test('whoever comes better trained meets a better army, and only another line-up wins', () => {
  const trained = world.playerOf('returning well trained');
  for (const { onEnter } of world.features) onEnter?.(trained);
  world.lookAfter(trained);
  for (const hero of rosterOf(trained)) {
    hero.level += 12;
    strengthen(hero);
  }
  field(usual, trained);
  expect(assault(trained, 139).isWon).toBe(false);
  field(shieldsInFront, trained);
  expect(assault(trained, 139).isWon).toBe(true);
});

test.each([138, 140, 141, 143, 145, 146, 148])('pass %i between them lets every such line-up through', (pass) => {
  for (const lineUp of [usual, shieldsInFront, withRider]) {
    field(lineUp);
    expect(assault(player, pass).isWon, lineUp).toBe(true);
  }
});

/** With three stars, in the trial. */
const hardest = { mode: climbs, choices: [3], rounds: 7 };

test.each([
  {
    name: '袁绍',
    mode: vipBossFights,
    target: 1_130_001,
    choices: [1],
    rounds: 15,
    wins: withRider,
    loses: usual,
  },
  { name: 'the last of the second floor', ...hardest, target: 6, wins: withRider, loses: usual },
  // Whoever has just let somebody ride there gives the place back to a shield.
  { name: 'the last of the third floor', ...hardest, target: 9, wins: usual, loses: withRider },
])('$name falls to $wins, not to $loses', ({ mode, target, choices, rounds, wins, loses }) => {
  const chance = () => {
    const own = mode.own?.(player, choices, []) ?? ownSide(player, GameConst.MATCH_TYPE_VIP_BOSS);
    const foes = mode.foes(player, target, choices);
    return percentWon((luck) => {
      const battle = new Battle(own, foes, `try ${luck}`, carriedBy(player));
      return battle.isWon && battle.rounds.length <= rounds;
    });
  };
  field(loses);
  expect(chance()).toBeLessThan(45);
  field(wins);
  expect(chance()).toBeGreaterThan(65);
});
