import { HurtType } from '#battle/playback/FightState';
import { sidesOf } from '#battle/playback/sides';
import type { p_fight_actor, p_fight_hurt, p_fight_rnd } from '#battle/recordMessages';
import { StringUtil } from '#core/util/StringUtil';
import { FightKeeper } from './FightKeeper.ts';
import { wasPlayed } from './resultButtons.ts';
import { type FightSummary, rowOf, summaryOfStats } from './statistics.ts';

/** Why the last fight of a kind was lost: how near it was, and who fell first. */
export function courseOfDefeat(matchType: number): readonly string[] {
  const stats = FightKeeper.instance.skippedFights.get(matchType)?.at(-1);
  return stats ? balanceOf(summaryOfStats(stats)) : courseOfRecord(matchType);
}

/** Of a fight that nobody has seen only sums are known. */
function balanceOf({ rounds, left, right }: FightSummary): readonly string[] {
  const [own, foes] = [left, right].map(({ weapon, fighters }) => {
    const hurt = fighters.reduce((sum, one) => sum + one.hurt, weapon?.hurt ?? 0);
    return StringUtil.numberToString(hurt);
  });
  return [`激战${rounds}回合，我军不敌`, `我军伤害${own}，敌军伤害${foes}`];
}

function courseOfRecord(matchType: number): readonly string[] {
  const record = wasPlayed(matchType) ? FightKeeper.FIGHT_DATA_CACHE.get(matchType) : undefined;
  const turn = record?.turns.at(-1);
  if (!record || !turn) return [];
  const { left: own, right: foes } = sidesOf(record, turn);
  const health = new Map([...own.actors, ...foes.actors].map(({ actor_sn, hp }) => [actor_sn, hp]));
  let firstLoss = '';
  for (const [index, round] of turn.rounds.entries()) {
    for (const { dest_actor_sn: struck, dest_val } of hurtsOf(round)) {
      health.set(struck, dest_val);
      const fallen = dest_val <= 0 && !firstLoss && own.actors.find(({ actor_sn }) => actor_sn === struck);
      if (fallen) firstLoss = `我军${nameOf(fallen)}最先倒下（第${index + 1}回合）`;
    }
  }
  const healthOf = ({ actor_sn }: p_fight_actor) => health.get(actor_sn) ?? 0;
  const standing = foes.actors.filter((foe) => healthOf(foe) > 0);
  if (standing.length === 0) return [];
  const sumOf = (amount: (foe: p_fight_actor) => number) => foes.actors.reduce((sum, foe) => sum + amount(foe), 0);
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

const nameOf = (fighter: p_fight_actor) => rowOf(fighter)?.name ?? '';
