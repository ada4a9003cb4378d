/*
 * Fights real battles of the demo world to check that certain passes and bosses resist one line-up
 * and yield to another, and that the advice given around a fight leads to the one that wins. Most
 * tests field a line-up by names, set how far the campaign has come, collect the guides that are
 * said, follow them and fight again. Many share one player, so they set the line-up or pass they
 * depend on first. Tests that train heroes for good, or need advice nobody has heard, take a
 * player of their own.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { personNamed, personWith } from '#demo/content/people';
import { type Player, World } from '#demo/server/World';
import { climbs } from '#demo/world/adventures/trialFights';
import { vipBossFights } from '#demo/world/adventures/vipBoss';
import { assault } from '#demo/world/campaign/assaults';
import { Battle } from '#demo/world/campaign/battle';
import { chapterOf } from '#demo/world/campaign/chapters';
import { showLesson, warnOfNext } from '#demo/world/campaign/lessons';
import { approveLineUp } from '#demo/world/campaign/lineUpAdvice';
import { autoEndOf, campaignOf } from '#demo/world/campaign/progress';
import { likeliest } from '#demo/world/campaign/suspense';
import { reward } from '#demo/world/costs';
import { features } from '#demo/world/features';
import { carriedBy } from '#demo/world/gear/divineWeapons';
import { lineUpOf, lineUpsOf, mainLineUp, rosterOf, strengthen } from '#demo/world/heroes/heroes';
import { ownSide, sumOf } from '#demo/world/sides';
import {
  front,
  guideToExchange,
  hasAhead,
  leadOn,
  showFront,
  toNextFight,
  trainingOf,
  wellPlaced,
} from '#demo/world/start/helpingHands';
import { GuideEnd } from '#modules/start/guide/GuideTipIns';
import { m_guide_finish_tos, m_guide_hint_toc } from '#modules/start/guide/guideMessages';

/** Somebody who comes back for an evening, and has trained nobody yet. */
const world = new World(features);
/**
 * Shared by many tests below, and changed by them: his line-up and pass are whatever the last test
 * left.
 */
const player = world.playerOf('returning');
for (const { onEnter } of world.features) onEnter?.(player);
// Lets his heroes put on what they have.
world.lookAfter(player);

/** In front, and behind. */
const usual = '曹操 典韦 张辽 司马懿 许褚 甄姬';
/**
 * Differs from the usual one only by an exchange of the third and the fifth hero.
 */
const shieldsInFront = '曹操 典韦 许褚 司马懿 张辽 甄姬';
/**
 * Here the second hero of the usual line-up gives his place to one who wasn't in it.
 */
const withRider = '曹操 关羽 张辽 司马懿 许褚 甄姬';
/** One change isn't enough. */
const upsideDown = '曹操 张辽 司马懿 典韦 许褚 甄姬';

/**
 * Sets the main line-up from names with a space between them; their order is the order of the
 * places. It throws if the player doesn't own one of the heroes.
 */
function field(names: string, of = player): void {
  const idOf = (name: string) => rosterOf(of).find(({ type_id }) => personWith(type_id).name === name)!.hero_id;
  lineUpsOf(of).set(mainLineUp, names.split(' ').map(idOf));
}

const fights = 30;
/**
 * The share of fights won, from 0 to 100, with luck running from 0 to 29. Below 45 means at most
 * 13 wins of 30 (43.3), above 65 at least 20 (66.7).
 */
const percentWon = (fight: (luck: number) => boolean) =>
  (100 * Array.from({ length: fights }, (_, luck) => fight(luck)).filter(Boolean).length) / fights;

// The line-up that wins one of these passes loses a later one: the rider wins pass 144 and fails
// at 148, the shields win 148 and fail at 152.
test.each([
  [140, usual, shieldsInFront],
  [144, usual, withRider],
  [148, withRider, shieldsInFront],
  [152, shieldsInFront, withRider],
])('pass %i is lost with one line-up, and won with another one', (pass, before, after) => {
  // Reads the line-up only when called, so the same function measures both. The last argument
  // differs from fight to fight, to tell a lasting disadvantage from one unlucky battle.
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
  // Health comes in percent, by places counted from 0, while the last two digits of `actor_sn`
  // count from 1. An actor 203 is looked up at 2; with 40 percent of 5000 he adds 2000 to the sum.
  const health = battle.healthOn('right');
  return battle.turn.right_actors.reduce(
    (sum, { actor_sn, max_hp }) => sum + (health.get((actor_sn % 100) - 1)! * max_hp) / 100,
    0,
  );
}

/** Listens to all that is said, one guide after the other. */
function heardBy(listener: Player, [hint]: readonly Message[]): number[] {
  // Only the first message of a list is followed. An empty list ends the chain.
  if (!hint) return [];
  const { guide_id } = hint as m_guide_hint_toc;
  // Reports the guide as done, as a client would, and goes on with what the server answers. So
  // hearing advice also uses it up for this listener.
  const ended = new m_guide_finish_tos({ guide_id, op_type: GuideEnd.Done });
  return [guide_id, ...heardBy(listener, leadOn(ended, listener))];
}

/** Does what the words about two heroes say. */
function follow(guides: readonly number[], by = player): void {
  // A guide is only a number, so the pair of heroes it speaks of is found by trying: each hero in
  // the line-up against those of the roster, until the numbers agree. Guides that match no pair,
  // such as one that merely leads on, change nothing.
  const heroes = rosterOf(by);
  for (const guide of guides) {
    // Read anew for each guide, because the exchange before may have moved the heroes.
    const lineUp = lineUpOf(by);
    const places = lineUp.flatMap((id) => heroes.find(({ hero_id }) => hero_id === id)!);
    for (const leaving of places) {
      const coming = heroes.find(
        ({ hero_id, type_id }) => guide === guideToExchange(leaving.type_id, type_id, !lineUp.includes(hero_id)),
      );
      if (!coming) continue;
      // If the newcomer already has a place, the two swap; otherwise he takes the place and the
      // other one drops out. From the usual line-up, putting the fifth hero in the place of the
      // third sends the third to the fifth, which gives the one with shields in front.
      const changed = lineUp.map((id) => {
        if (id === leaving.hero_id) return coming.hero_id;
        return id === coming.hero_id ? leaving.hero_id : id;
      });
      lineUpsOf(by).set(mainLineUp, changed);
      // One guide means one exchange, and `places` is out of date after it.
      break;
    }
  }
}

/** The line-up of a player who was told to replace a striker by a guard, and took a charger. */
const misunderstood = '曹操 典韦 关羽 司马懿 许褚 甄姬';

test.each([
  [140, usual],
  [140, upsideDown],
  [140, misunderstood],
  [144, usual],
  [148, withRider],
  [152, shieldsInFront],
])('whoever follows the advice around a fight with pass %i wins it', (pass, lineUp) => {
  // The warning isn't told a pass; it goes by the campaign, where the next one has to be the pass
  // in question.
  campaignOf(player).pass = pass - 1;
  // Both kinds of advice, before the fight and after a defeat, start from the same losing line-up,
  // as following the first has mended it.
  for (const advise of [() => warnOfNext(player), () => showLesson(player, pass)]) {
    field(lineUp);
    expect(assault(player, pass).isWon).toBe(false);
    const guides = heardBy(player, advise());
    expect(guides).toContain(toNextFight);
    follow(guides);
    // Nobody is told to change what is right.
    expect(heardBy(player, advise())).not.toContain(toNextFight);
    expect(assault(player, pass).isWon).toBe(true);
  }
});

test('the advice stays the same until it has been followed', () => {
  field(upsideDown);
  // The first message opens the chain of guides; the rest are texts to be read later.
  const [hint, ...reminders] = showLesson(player, 140);
  const first = heardBy(player, [hint]);
  // Where he lines up he reads each change once more.
  const changes = first.filter((guide) => guide !== toNextFight);
  // One reminder for each exchange, neither more nor fewer, and each speaks of swapping places or
  // of replacing somebody.
  expect(reminders).toMatchObject(changes.map(() => ({ content: expect.stringMatching(/换位|替下/) })));
  // Nothing was followed in between, so a second defeat has to give the same guides in the same
  // order.
  expect(heardBy(player, showLesson(player, 140))).toEqual(first);
});

test('whoever goes to war after a defeat hears the advice all the same, and not after a victory', () => {
  const warrior = world.playerOf('returning to war');
  for (const { onEnter } of world.features) onEnter?.(warrior);
  world.lookAfter(warrior);
  field(usual, warrior);
  const advice = heardBy(warrior, showLesson(warrior, 140));
  // The advice above has been heard to its end, so another defeat is needed before there is
  // something to hear at the front.
  showLesson(warrior, 140);
  expect(heardBy(warrior, showFront(warrior))).toEqual([front, ...advice]);
  showLesson(warrior, 140);
  // With pass 140 behind him, the lesson about it is out of date and must not wait for him any
  // longer.
  campaignOf(warrior).pass = 140;
  warnOfNext(warrior);
  expect(hasAhead(toNextFight, warrior)).toBe(false);
});

test('nobody whose line-up is right is stopped before a leader who resists', () => {
  field(shieldsInFront);
  campaignOf(player).pass = 139;
  // Pass 140 comes next, and this line-up wins it, as the first table of this file shows.
  expect(warnOfNext(player)).toEqual([]);
});

test('whoever has won with the line-up that he was told isn’t told to take it apart', () => {
  field(usual);
  campaignOf(player).pass = 143;
  follow(heardBy(player, warnOfNext(player)));
  expect(lineUpOf(player)).not.toEqual(lineUpOf(player, GameConst.MATCH_TYPE_ARENA));
  // Pass 144 now counts as won, and the line-up that was advised for it is still in place.
  campaignOf(player).pass = 144;
  expect(warnOfNext(player)).toEqual([]);
});

test('whoever lines up by himself as he was told isn’t sent to do so any more', () => {
  campaignOf(player).pass = 139;
  field(usual);
  const [hint] = showLesson(player, 140) as m_guide_hint_toc[];
  const ended = new m_guide_finish_tos({ guide_id: hint.guide_id, op_type: GuideEnd.Done });
  // Only the first guide is finished here, so the way to the next fight is what remains.
  expect(leadOn(ended, player)).toEqual([new m_guide_hint_toc({ guide_id: toNextFight })]);
  // The line-up is still the losing one: no approval yet. Once it is right the praise comes a
  // single time, and asking again gives nothing.
  expect(approveLineUp(player)).toEqual([]);
  field(shieldsInFront);
  expect(heardBy(player, approveLineUp(player))).toEqual([wellPlaced]);
  expect(approveLineUp(player)).toEqual([]);
});

test.each([
  ['riders where they are said to be useless', 148, '张飞 张辽 司马懿 典韦 马超 赵云', '马超'],
  ['anybody for who is far better trained', 144, '张辽 曹操 司马懿 甄姬 刘备 赵云', '曹操'],
])('the advice doesn’t send %s', (_, pass, lineUp, leaving) => {
  // The pass in the name gives each row a player of his own, who has heard no advice yet.
  const listener = world.playerOf(`returning to pass ${pass}`);
  for (const { onEnter } of world.features) onEnter?.(listener);
  world.lookAfter(listener);
  field(lineUp, listener);
  campaignOf(listener).pass = pass - 1;
  const guides = heardBy(listener, warnOfNext(listener));
  expect(guides).toContain(toNextFight);
  // The newcomer is in neither line-up, hence `true`: he would have to come in from outside.
  expect(guides).not.toContain(guideToExchange(personNamed(leaving).id, personNamed('关羽').id, true));
});

test('an untrained hero in the place of a great one loses the fight, whatever his lord has collected', () => {
  const beginner = '太史慈';
  // Makes sure that the hero is really untrained; otherwise the defeat below would prove nothing.
  expect(rosterOf(player).find(({ type_id }) => personWith(type_id).name === beginner)!.level).toBe(1);
  field(shieldsInFront);
  expect(assault(player, 140).isWon).toBe(true);
  // The beginner stands exactly where the other one stood, so the places can't be the cause of the
  // defeat.
  field(shieldsInFront.replace('典韦', beginner));
  expect(assault(player, 140).isWon).toBe(false);
});

test('where no line-up helps, the player hears whom to train, before the fight and after a defeat', () => {
  const weak = world.playerOf('returning weak');
  for (const { onEnter } of world.features) onEnter?.(weak);
  world.lookAfter(weak);
  for (const hero of rosterOf(weak)) {
    Object.assign(hero, { level: 60, star: 1, stage: 0 });
    // Called after each change of level or star in these tests, before the hero fights.
    strengthen(hero);
  }
  reward(weak, [[ItemConst.COST_HERO_EXP, 1_000_000]]);
  field(shieldsInFront, weak);
  campaignOf(weak).pass = 139;
  const trainings = rosterOf(weak).map(({ type_id }) => trainingOf(type_id));
  // The advice to train comes last. If nothing were said at all, `at(-1)` would be undefined and
  // the test would fail.
  expect(trainings).toContain(heardBy(weak, warnOfNext(weak)).at(-1));
  expect(assault(weak, 140).isWon).toBe(false);
  expect(trainings).toContain(heardBy(weak, showLesson(weak, 140)).at(-1));
});

test('training never makes a fight worse', () => {
  const learner = world.playerOf('returning to learn');
  for (const { onEnter } of world.features) onEnter?.(learner);
  world.lookAfter(learner);
  field('许褚 典韦 张辽 司马懿 曹操 甄姬', learner);
  // The measure is what the foes have left, since it shows progress even while the fight is lost.
  let before = leftOfFoes(assault(learner, 140));
  for (let level = 0; level < 4; level++) {
    for (const name of ['许褚', '甄姬', '张辽', '曹操']) {
      const hero = rosterOf(learner).find(({ type_id }) => personWith(type_id).name === name)!;
      hero.level++;
      strengthen(hero);
      const after = leftOfFoes(assault(learner, 140));
      expect(after, `${name} ${hero.level}`).toBeLessThanOrEqual(before);
      // Each of the 16 steps, four heroes by four levels, is compared with the one just before it,
      // so a single setback can't hide behind an overall gain.
      before = after;
    }
  }
});

test('a star for one of the beaten leaves fewer foes in the next try, but doesn’t win it', () => {
  const starred = world.playerOf('returning for a star');
  for (const { onEnter } of world.features) onEnter?.(starred);
  world.lookAfter(starred);
  field(usual, starred);
  const before = leftOfFoes(assault(starred, 140));
  const hero = rosterOf(starred).find(({ type_id }) => personWith(type_id).name === '张辽')!;
  hero.star++;
  strengthen(hero);
  const next = assault(starred, 140);
  expect(next.isWon).toBe(false);
  // Strictly fewer, unlike in the test before, where a level may also change nothing.
  expect(leftOfFoes(next)).toBeLessThan(before);
});

test('whoever comes better trained meets a better army, and only another line-up wins', () => {
  const trained = world.playerOf('returning well trained');
  for (const { onEnter } of world.features) onEnter?.(trained);
  world.lookAfter(trained);
  // The whole roster gains 12 levels, not only the six who fight, so a change of line-up brings in
  // nobody who lags behind.
  for (const hero of rosterOf(trained)) {
    hero.level += 12;
    strengthen(hero);
  }
  field(usual, trained);
  expect(assault(trained, 140).isWon).toBe(false);
  field(shieldsInFront, trained);
  expect(assault(trained, 140).isWon).toBe(true);
});

test.each([138, 139, 141, 143, 145, 146, 147, 149, 150, 151])(
  'pass %i between them lets every such line-up through',
  (pass) => {
    for (const lineUp of [usual, shieldsInFront, withRider]) {
      field(lineUp);
      // The line-up is given as the message, to tell which of the three has failed.
      expect(assault(player, pass).isWon, lineUp).toBe(true);
    }
  },
);

test.each([136, 140, 144, 148])(
  'heroes who fight on by themselves from pass %i may go three passes further',
  (pass) => {
    // The chapter has to fit the pass that comes next, so both are set together.
    Object.assign(campaignOf(player), { pass, chapter: chapterOf(pass + 1) });
    // From 136 they get to 139 and from 140 to 143, so they stop right before the next pass that
    // resists.
    expect(autoEndOf(player)).toBe(pass + 3);
  },
);

test('whoever follows the advice after a defeat by 袁绍 hears no more of it, and beats him', () => {
  const listener = world.playerOf('returning to a boss');
  for (const { onEnter } of world.features) onEnter?.(listener);
  world.lookAfter(listener);
  field(usual, listener);
  // Builds both sides anew on each call, so the second fight sees the line-up that was changed in
  // between.
  const fight = () => {
    const own = ownSide(listener, GameConst.MATCH_TYPE_VIP_BOSS);
    const foes = vipBossFights.foes(listener, 0, [1]);
    return likeliest((way) => new Battle(own, foes, `113 0${way}`, carriedBy(listener)));
  };
  const lost = fight();
  expect(lost.isWon).toBe(false);
  // Of all that the end of the fight sends, only the last message is passed on, as the start of
  // the chain of guides.
  const advice = heardBy(listener, vipBossFights.end(listener, 0, lost, [1], true).slice(-1));
  follow(advice, listener);
  expect(fight().isWon).toBe(true);
});

test('a boss stays as strong as the heroes whom he has found', () => {
  const strength = () => sumOf(vipBossFights.foes(player, 0, [2]), 'attack');
  const before = strength();
  const [best] = rosterOf(player);
  // This is the hero himself, not a copy, so his training is taken back below: later tests fight
  // with the same player.
  best.level += 10;
  strengthen(best);
  expect(strength()).toBe(before);
  best.level -= 10;
  strengthen(best);
});

/** With three stars, in the trial. */
const hardest = { mode: climbs, choices: [3], rounds: 7 };

// Rows differ in how a side is built and in how many rounds a victory may take. The usual line-up
// and the one with the rider change roles between the second floor and the third.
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
    // A mode may build the player's side in its own way; one that doesn't gets the side for the
    // boss fight. Sides are built when the chance is measured, so the line-up has to be fielded
    // before.
    const own = mode.own?.(player, choices, []) ?? ownSide(player, GameConst.MATCH_TYPE_VIP_BOSS);
    const foes = mode.foes(player, target, choices);
    return percentWon((luck) => {
      const battle = new Battle(own, foes, `try ${luck}`, carriedBy(player));
      // A victory that takes too long counts as a defeat: with 15 rounds allowed, one in the 16th
      // doesn't help.
      return battle.isWon && battle.rounds.length <= rounds;
    });
  };
  field(loses);
  expect(chance()).toBeLessThan(45);
  field(wins);
  expect(chance()).toBeGreaterThan(65);
});
