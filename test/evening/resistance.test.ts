import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { World } from '#demo/server/World';
import { climbs } from '#demo/world/adventures/trial';
import { vipBossFights } from '#demo/world/adventures/vipBoss';
import { Battle } from '#demo/world/campaign/battle';
import { assault } from '#demo/world/campaign/garrisons';
import { showLesson } from '#demo/world/campaign/lessons';
import { features } from '#demo/world/features';
import { carriedBy } from '#demo/world/gear/divineWeapons';
import { lineUpsOf, mainLineUp, personOf, rosterOf, strengthen } from '#demo/world/heroes/heroes';
import { ownSide } from '#demo/world/sides';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';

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
])('pass %i is lost with one line-up, and won with the one that the defeat asks for', (pass, before, after) => {
  const chance = () => percentWon((luck) => assault(player, pass, undefined, ` ${luck}`).isWon);
  field(before);
  expect(assault(player, pass).isWon).toBe(false);
  expect(chance()).toBeLessThan(45);
  expect(showLesson(player, pass)).toEqual([expect.any(m_guide_hint_toc)]);
  field(after);
  expect(assault(player, pass).isWon).toBe(true);
  expect(chance()).toBeGreaterThan(65);
  expect(showLesson(player, pass)).toEqual([]);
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

test.each([
  { name: '袁绍', mode: vipBossFights, target: 1_130_001, choices: [1], rounds: 15 },
  { name: 'the last of the second floor', mode: climbs, target: 6, choices: [3], rounds: 7 },
])('$name falls to riders only', ({ mode, target, choices, rounds }) => {
  const chance = () => {
    const own = mode.own?.(player, choices, []) ?? ownSide(player, GameConst.MATCH_TYPE_VIP_BOSS);
    const foes = mode.foes(player, target, choices);
    return percentWon((luck) => {
      const battle = new Battle(own, foes, `try ${luck}`, carriedBy(player));
      return battle.isWon && battle.rounds.length <= rounds;
    });
  };
  field(usual);
  expect(chance()).toBeLessThan(45);
  field(withRider);
  expect(chance()).toBeGreaterThan(65);
});
