import { HurtType } from '#battle/playback/FightState';
import type { p_fight_actor, p_fight_hurt, p_fight_rnd } from '#battle/recordMessages';

interface Course {
  own: readonly p_fight_actor[];
  foes: readonly p_fight_actor[];
  rounds: readonly p_fight_rnd[];
}

/** How near a lost fight was to a victory, and who fell first. */
export function courseOf({ own, foes, rounds }: Course, nameOf: (fighter: p_fight_actor) => string): readonly string[] {
  const health = new Map([...own, ...foes].map(({ actor_sn, hp }) => [actor_sn, hp]));
  let firstLoss = '';
  for (const [index, round] of rounds.entries()) {
    for (const { dest_actor_sn: struck, dest_val } of hurtsOf(round)) {
      health.set(struck, dest_val);
      const fallen = dest_val <= 0 && !firstLoss && own.find(({ actor_sn }) => actor_sn === struck);
      if (fallen) firstLoss = `我军${nameOf(fallen)}最先倒下（第${index + 1}回合）`;
    }
  }
  const healthOf = ({ actor_sn }: p_fight_actor) => health.get(actor_sn) ?? 0;
  const standing = foes.filter((foe) => healthOf(foe) > 0);
  if (standing.length === 0) return [];
  const sumOf = (amount: (foe: p_fight_actor) => number) => foes.reduce((sum, foe) => sum + amount(foe), 0);
  const share = Math.ceil((100 * sumOf(healthOf)) / sumOf(({ max_hp }) => max_hp));
  const who = standing.length === 1 ? `只剩${nameOf(standing[0]!)}一人` : `尚有${standing.length}人`;
  return [`敌军${who}，兵力余${share}%`, firstLoss];
}

/** What has changed hit points, in the order of the fight. */
function hurtsOf({ start_events, steps, end_events }: p_fight_rnd): p_fight_hurt[] {
  const skills = steps.flatMap((step) => step.skills);
  return [
    ...start_events.flatMap(({ skill_hurts }) => skill_hurts),
    ...skills.flatMap(({ skill_hurts, other_hurts }) => [...skill_hurts, ...other_hurts]),
    ...end_events.flatMap(({ skill_hurts }) => skill_hurts),
  ].filter(({ hurt_type, hurt_val }) => hurt_type === HurtType.HitPoints && hurt_val !== 0);
}
