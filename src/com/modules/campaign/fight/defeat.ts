import { sidesOf } from '#battle/playback/sides';
import { ConfigManager } from '#core/config/ConfigManager';
import { StringUtil } from '#core/util/StringUtil';
import { courseOf } from './course.ts';
import { FightKeeper } from './FightKeeper.ts';
import { wasPlayed } from './resultButtons.ts';
import { type FightSummary, rowOf, summaryOfStats } from './statistics.ts';

/** Why the last fight of a kind was lost. */
export function courseOfDefeat(matchType: number): readonly string[] {
  const { skippedFights, reports } = FightKeeper.instance;
  const stats = skippedFights.get(matchType)?.at(-1);
  if (!stats) return courseOfRecord(matchType);
  // What the server has told of it tells more than sums.
  const report = reports.get(matchType);
  reports.delete(matchType);
  return report ? [report] : balanceOf(summaryOfStats(stats));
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
  const sides = { own: own.actors, foes: foes.actors, rounds: turn.rounds };
  return courseOf(sides, {
    fighter: (fighter) => rowOf(fighter)?.name ?? '',
    skill: (id) => ConfigManager.cfg_skillCache.get(id)?.name ?? '',
  });
}
