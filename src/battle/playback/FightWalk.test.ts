/*
 * Walks through small made-up fights and compares what the stage was asked to show, where the walk
 * halted, and which hit points and buffs are left. A diary stands in for the real stage and never
 * waits, so each test drives the walk by calling `next` itself. The central promise is that a
 * fight resumed at a position has the same state, and shows the same rest, as one that was watched
 * throughout. Buffs are kept in statics of `BuffDataVo`, so only the walk built last can be asked
 * about them.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { provideRoleState, roleState } from '#core/roleState';
import { HurtType, p_fight_kv } from '../recordMessages.ts';
import { BuffDataVo } from './BuffDataVo.ts';
import type { FightPosition } from './decision.ts';
import { QuietStage } from './FightStage.ts';
import type { FightState } from './FightState.ts';
import { FightWalk } from './FightWalk.ts';
import { buff, event, fightOf, hurt, lostBuff, round, skill } from './fight.fixture.ts';

const shield = 11;
const burn = 12;
const weakness = 13;
const vigour = 461;

beforeEach(() => {
  // A buff without a row here would only be reported as missing and not given. The shield's row
  // makes it drive out weakness, and the burn's makes it lose a layer with each normal attack of
  // its holder.
  fillTable(ConfigManager.cfg_buff_type, [
    { type_id: shield, del_buff_types: String(weakness) },
    { type_id: burn, duration_type: BuffDataVo.BUFF_DURATION_TYPE_3 },
    { type_id: weakness },
    { type_id: vigour },
  ]);
  // Skill 1 counts as a normal attack and skill 2 doesn't: when 101 casts both in a step, his burn
  // falls from 2 layers to 1, not to 0.
  fillTable(ConfigManager.cfg_skill, [
    { skill_id: 1, type: 1 },
    { skill_id: 2, type: 2 },
  ]);
});

afterEach(() => {
  forgetRows(ConfigManager.cfg_buff_type);
  forgetRows(ConfigManager.cfg_skill);
  // The buffs are static and would still be there in the next test.
  BuffDataVo.clear();
});

/** Writes down what it is asked to show. */
class Diary extends QuietStage {
  readonly entries: string[] = [];

  override beginTurn(...[{ turn }, , isFresh]: Parameters<QuietStage['beginTurn']>): void {
    this.entries.push(`turn ${turn}${isFresh ? '' : ' again'}`);
  }

  override beginRound(_round: unknown, number: number): void {
    this.entries.push(`round ${number}`);
  }

  override endRound(damage: number): void {
    this.entries.push(`damage ${damage}`);
  }

  override cast(...[{ skill_id }, { src_actor_sn }]: Parameters<QuietStage['cast']>): void {
    this.entries.push(`${src_actor_sn} casts ${skill_id}`);
  }

  override showEvent({ skill_hurts }: Parameters<QuietStage['showEvent']>[0]): void {
    this.entries.push(`event hurts ${skill_hurts.map(({ dest_actor_sn }) => dest_actor_sn)}`);
  }
}

/**
 * Built anew for each walk, as the state writes `isDie` into the actors of the record. In a hurt
 * the numbers are the fighter, what he loses and what he has left; a negative loss is a gain. In a
 * buff they are its type, its layers, its holders and, where given, its time within the skill or
 * event.
 */
const fight = () =>
  fightOf(
    [
      round(
        [
          [1, [skill(2, [hurt(101, 300, 700), hurt(2, 50, 950)], { add_buffs: [buff(burn, 2, [101, 102])] })]],
          [101, [skill(1, [hurt(1, 100, 900)]), skill(2, [], { add_buffs: [buff(shield, 1, [101], 1)] })]],
        ],
        { start_events: [event({ add_buffs: [buff(weakness, 1, [1, 101], 1)] })] },
      ),
      round(
        [
          [102, [skill(1, [hurt(2, 950, 0)])], { del_buffs: [lostBuff(1, weakness)] }],
          [
            1,
            [skill(1, [hurt(102, 1000, 0)])],
            { update_max_hps: [new p_fight_kv({ key: 1, val1: 1500, val2: 1400 })] },
          ],
        ],
        { end_events: [event({ skill_hurts: [hurt(101, 200, 500)] })] },
      ),
    ],
    [round([[1, [skill(1, [hurt(101, 1000, 0)])]]])],
  );

/**
 * The first event only gives buffs, so nobody is named after "event hurts ". Damage counts the
 * right side alone: 300 in round 1, without the 50 and 100 lost on the left; in round 2 it is 1000
 * from the attack on 102 and 200 from the closing event.
 */
const whole = [
  'turn 1',
  ...['round 1', 'event hurts ', '1 casts 2', '101 casts 1', '101 casts 2', 'damage 300'],
  ...['round 2', '102 casts 1', '1 casts 1', 'event hurts 101', 'damage 1200'],
  'turn 2',
  ...['round 1', '1 casts 1', 'damage 1000'],
];

/**
 * Fighter 101 is at index 2. Hit points come from the given state, but buffs from the statics that
 * each new `FightState` clears: read one walk before building the next.
 */
function stateOf(state: FightState) {
  return [1, 2, 101, 102].map((actor) => ({
    ...state.vitalityOf(actor),
    buffs: BuffDataVo.getActorBuff(actor).map(({ buffType, layer }) => `${buffType}×${layer}`),
  }));
}

const endOfTurn = { turnIndex: 0, roundIndex: 2, stepIndex: 2 };

/** Goes on to a position of the first turn. */
function walkTo(course: FightWalk, { roundIndex, stepIndex }: FightPosition): void {
  // A position counts only once `next` has returned a halt, since null means that the walk is
  // still on its way. At least one call is therefore made, and a position already passed would
  // never be found. The turn isn't compared.
  let isBetween = false;
  while (!isBetween || course.roundIndex !== roundIndex || course.stepIndex !== stepIndex) {
    isBetween = course.next() !== null;
  }
}

test('a fight happens in the order of its record', () => {
  const diary = new Diary();
  const course = new FightWalk(fight(), diary);
  const halts: string[] = [];
  // Calls that return null are no halts and are left out.
  while (!course.isOver) {
    const halt = course.next();
    if (halt) halts.push(`${halt.actor}:${halt.round}`);
  }
  expect(diary.entries).toEqual(whole);
  // Before each round and step, and after the last one of each turn.
  expect(halts).toEqual(['1:1', '101:1', '0:1', '102:2', '1:2', '0:100', '0:0', '1:1', '0:100']);
});

test('hurts and buffs leave their marks', () => {
  const course = new FightWalk(fight(), new QuietStage());
  // One step into round 2: 102 has struck down fighter 2, who had 950 left, and weakness has been
  // taken from fighter 1. The new maximum of 1500 belongs to the following step and must not show
  // yet.
  walkTo(course, { turnIndex: 0, roundIndex: 2, stepIndex: 1 });
  expect(stateOf(course.state)).toEqual([
    { hp: 900, maxHp: 1000, buffs: [] },
    { hp: 0, maxHp: 1000, buffs: [] },
    // The attack has taken a layer of the burn, the shield the weakness.
    { hp: 700, maxHp: 1000, buffs: [`${burn}×1`, `${shield}×1`] },
    { hp: 1000, maxHp: 1000, buffs: [`${burn}×1`] },
  ]);
  expect([1, 2].map((actor) => course.state.isDead(actor))).toEqual([false, true]);
});

test.each<[string, FightPosition]>([
  ['before the first step', { turnIndex: 0, roundIndex: 1, stepIndex: 0 }],
  ['within a round', { turnIndex: 0, roundIndex: 1, stepIndex: 1 }],
  ['between two rounds', { turnIndex: 0, roundIndex: 1, stepIndex: 2 }],
  ['at the last step', { turnIndex: 0, roundIndex: 2, stepIndex: 1 }],
])('a fight left %s goes on as if nobody had left', (_, position) => {
  const watching = new Diary();
  const watched = new FightWalk(fight(), watching);
  walkTo(watched, position);
  const shown = watching.entries.length;
  // Copied now, because going on changes the hit points and layers that this walk has at the
  // position.
  const atLeaving = stateOf(watched.state);
  walkTo(watched, endOfTurn);
  const atEnd = stateOf(watched.state);

  const returning = new Diary();
  const resumed = new FightWalk(fight(), returning, position);
  expect(stateOf(resumed.state)).toEqual(atLeaving);
  walkTo(resumed, endOfTurn);
  expect(stateOf(resumed.state)).toEqual(atEnd);
  // Catching up must add nothing but the turn itself, marked as not fresh; after that comes just
  // what the first viewer hadn't seen when he left.
  expect(returning.entries).toEqual(['turn 1 again', ...watching.entries.slice(shown)]);
});

test('nothing is left to show of a fight that is gone back to after its end', () => {
  const diary = new Diary();
  // The only step of the last turn counts as taken. Its hurt has left 101 without hit points, yet
  // neither the cast nor the damage of the round is shown again.
  const course = new FightWalk(fight(), diary, { turnIndex: 1, roundIndex: 1, stepIndex: 1 });
  expect(course.state.isDead(101)).toBe(true);
  course.next();
  expect([course.isOver, diary.entries]).toEqual([true, ['turn 2 again']]);
  // A fight without turns is over before any call of `next`.
  expect(new FightWalk(fightOf(), new Diary()).isOver).toBe(true);
});

test('kinds of hurts', () => {
  const { state } = new FightWalk(fight(), new QuietStage());
  // Both the loss and what is left are 0 unless a case sets them, so the first hurt would kill 101
  // if its loss of 0 weren't ignored.
  const of = (hurt_type: number, values: object) => hurt(101, 0, 0, { hurt_type, ...values });
  state.takeHurts([
    of(HurtType.HitPoints, {}), // no change, whatever it says is left
    of(HurtType.Rage, { hurt_val: 20, dest_val: 20 }),
    of(HurtType.BuffAdded, { dest_val: shield }),
    of(HurtType.BuffAdded, { dest_val: burn }),
  ]);
  state.addBuffs([buff(weakness, 2, [101])], 0);
  // Each named type loses one layer: the shield goes from 1 to 0 and disappears, weakness from 2
  // to 1. The burn isn't named and keeps its layer.
  state.takeHurts([of(HurtType.LayersLost, { params: [shield, weakness] })]);
  expect(stateOf(state)[2]).toEqual({ hp: 1000, maxHp: 1000, buffs: [`${burn}×1`, `${weakness}×1`] });
  state.takeHurts([of(HurtType.BuffsRemoved, { params: [burn] })]);
  expect(BuffDataVo.getActorBuff(101)).toHaveLength(1);
  // No buff in particular: all of them.
  state.delBuffs([lostBuff(101, 0)]);
  expect(BuffDataVo.getActorBuff(101)).toEqual([]);
});

test('a round whose rest nobody watches has begun all the same', () => {
  const poison = { start_events: [event({ skill_hurts: [hurt(101, 1000, 0)] })] };
  // Its `after` drops whatever it is given, as if the time for it never came. The poison of the
  // round's start is thus still outstanding after `next`, and `endOn` has to make up for it.
  const isStillToCome = Object.assign(new QuietStage(), { after: () => {} });
  const course = new FightWalk(fightOf([round([[1, []]], poison)]), isStillToCome);
  course.next();
  expect(course.state.isDead(101)).toBe(false);
  expect(course.endOn(new QuietStage()).isDead(101)).toBe(true);
});

test('whoever was attacked counts what his own side has done', () => {
  const diary = new Diary();
  const record = fight();
  const role = roleState;
  // The player now bears the name of the one attacked, so the left side's losses are counted: 50 +
  // 100 in round 1, 950 in round 2 and none in the second turn. The former role state is put back
  // afterwards, as it is shared.
  provideRoleState({ ...role, myRoleName: '子龙' });
  record.common_info.targetname = '子龙';
  record.common_info.leftname = '吕布';
  const course = new FightWalk(record, diary);
  while (!course.isOver) course.next();
  provideRoleState(role);
  expect(diary.entries.filter((entry) => entry.startsWith('damage'))).toEqual(['damage 150', 'damage 950', 'damage 0']);
});

test('when a side has nobody left, nobody acts any more, unless somebody of it comes back', () => {
  type Steps = Parameters<typeof round>[0];
  const last: Steps[0] = [1, [skill(1, [hurt(101, 1000, 0), hurt(102, 1000, 0)])]];
  const healing: Steps[0] = [2, [skill(2, [hurt(1, -50, 1000)])]];
  const revival: Steps[0] = [101, [skill(3, [hurt(101, -500, 500)])]];
  // Only rounds and casts matter here. The second round is empty unless a case brings its own.
  const told = (steps: Steps, next = round([])) => {
    const diary = new Diary();
    const course = new FightWalk(fightOf([round(steps), next]), diary);
    while (!course.isOver) course.next();
    return diary.entries.filter((entry) => /casts|round/.test(entry));
  };
  // The first step kills the whole right side, so neither the healing nor round 2 takes place.
  // With a revival later in the same round, the healing before it is cast as well.
  expect(told([last, healing])).toEqual(['round 1', '1 casts 1']);
  expect(told([last, healing, revival])).toEqual([...['round 1', '1 casts 1', '2 casts 2', '101 casts 3', 'round 2']]);
  const newRound = round([revival], { start_events: [event({ skill_hurts: [hurt(102, -500, 500)] })] });
  // Here the start event of round 2 brings 102 back, which is enough for the round to be played.
  expect(told([last], newRound)).toEqual(['round 1', '1 casts 1', 'round 2', '101 casts 3']);

  // Time has passed for steps that nobody has taken any more.
  const left = { turnIndex: 0, roundIndex: 1, stepIndex: 2 };
  // The position says that both steps are past, although the healing was never cast. The walk must
  // accept this and stand before the first round of the second turn.
  const resumed = new FightWalk(fightOf([round([last, healing])], [round([healing])]), new QuietStage(), left);
  expect([resumed.turnIndex, resumed.roundIndex]).toEqual([1, 0]);
  const diary = new Diary();
  new FightWalk(fightOf([round([last, healing])]), diary, left);
  expect(diary.entries).toEqual(['turn 1 again']);
});
