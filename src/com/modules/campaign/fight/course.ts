import {
  HurtType,
  type p_fight_actor,
  type p_fight_hurt,
  type p_fight_rnd,
  type p_rnd_event,
} from '#battle/recordMessages';

export interface Course {
  own: readonly p_fight_actor[];
  foes: readonly p_fight_actor[];
  rounds: readonly p_fight_rnd[];
}

interface Names {
  fighter(fighter: p_fight_actor): string;
  skill(skillId: number): string;
}

function healthAfter({ own, foes, rounds }: Course): (fighter: p_fight_actor) => number {
  const health = new Map([...own, ...foes].map(({ actor_sn, hp }) => [actor_sn, hp]));
  for (const { hurt } of rounds.flatMap(blowsIn)) health.set(hurt.dest_actor_sn, hurt.dest_val);
  return ({ actor_sn }) => health.get(actor_sn) ?? 0;
}

/** The share of their life, in percent, that some fighters have left in the end. */
function lifeLeft(side: readonly p_fight_actor[], healthOf: (fighter: p_fight_actor) => number): number {
  const sumOf = (amount: (fighter: p_fight_actor) => number) => side.reduce((sum, one) => sum + amount(one), 0);
  return Math.ceil((100 * sumOf(healthOf)) / sumOf(({ max_hp }) => max_hp));
}

/** Winners who have less than this percentage of their life left have nearly lost. */
const narrow = 25;

/** Tells of a won fight that it was nearly lost. Where only the damage counts, all may have fallen. */
export function narrowVictory(course: Course): string {
  const { own } = course;
  const healthOf = healthAfter(course);
  const left = lifeLeft(own, healthOf);
  const standing = own.filter((one) => healthOf(one) > 0).length;
  if (standing === 0 || left > narrow) return '';
  const who = standing < own.length ? `${own.length}人只剩${standing}人，` : '我军';
  return `险胜！${who}兵力只余${left}%`;
}

/** Tells of a lost fight how near it was to a victory, and which hero fell first and by what. */
export function courseOf(course: Course, names: Names): readonly string[] {
  const { own, foes, rounds } = course;
  const healthOf = healthAfter(course);
  const standing = foes.filter((foe) => healthOf(foe) > 0);
  if (standing.length === 0) return [];
  const who = standing.length === 1 ? `只剩${names.fighter(standing[0])}一人` : `尚有${standing.length}人`;
  // If heroes of the player still stand, he has lost because the rounds were over.
  const isTimeUp = own.some((one) => healthOf(one) > 0);
  return [
    `${isTimeUp ? `${rounds.length}回合未分胜负，` : ''}敌军${who}，兵力余${lifeLeft(foes, healthOf)}%`,
    tellFirstLoss(course, names),
  ];
}

function tellFirstLoss({ own, foes, rounds }: Course, names: Names): string {
  const loss = firstLossOf({ own, rounds });
  if (!loss) return '';
  const foe = foes.find(({ actor_sn }) => actor_sn === loss.striker);
  const blow = [foe && names.fighter(foe), names.skill(loss.skillId)].filter(Boolean).join('的');
  return `我军${names.fighter(loss.fallen)}最先倒下（第${loss.round}回合${blow && `，${blow}`}）`;
}

/** The first fighter of a side who has fallen, and the blow that did it. */
export function firstLossOf({ own, rounds }: Pick<Course, 'own' | 'rounds'>) {
  for (const [index, round] of rounds.entries()) {
    for (const { hurt, ...by } of blowsIn(round)) {
      const fallen = hurt.dest_val <= 0 && own.find(({ actor_sn }) => actor_sn === hurt.dest_actor_sn);
      if (fallen) return { fallen, round: index + 1, ...by };
    }
  }
  return undefined;
}

const firstOnRight = 101;

/** How much damage the right side has suffered by blows in some rounds. Results don't count its wounds, either. */
export const damageIn = (rounds: readonly p_fight_rnd[]): number =>
  rounds
    .flatMap(blowsIn)
    .filter(({ hurt, striker }) => striker > 0 && hurt.dest_actor_sn >= firstOnRight && hurt.hurt_val < 0)
    .reduce((sum, { hurt }) => sum - hurt.hurt_val, 0);

/** A change of somebody's hit points. Wounds, which go on hurting by themselves, have no striker. */
interface Blow {
  readonly hurt: p_fight_hurt;
  readonly striker: number;
  readonly skillId: number;
}

/** All changes of hit points in a round, in their order. */
function blowsIn({ start_events, steps, end_events }: p_fight_rnd): Blow[] {
  const wounds = (events: readonly p_rnd_event[]) =>
    events.flatMap(({ skill_hurts }) => skill_hurts.map((hurt) => ({ hurt, striker: 0, skillId: 0 })));
  const struck = steps.flatMap(({ src_actor_sn, skills }) =>
    skills.flatMap(({ src_actor_sn: other, skill_id: skillId, skill_hurts, other_hurts }) =>
      [...skill_hurts, ...other_hurts].map((hurt) => ({ hurt, striker: other || src_actor_sn, skillId })),
    ),
  );
  return [...wounds(start_events), ...struck, ...wounds(end_events)].filter(
    ({ hurt }) => hurt.hurt_type === HurtType.HitPoints && hurt.hurt_val !== 0,
  );
}
