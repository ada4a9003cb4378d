import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import type { p_hero } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { courseOf } from './course.ts';
import { FightKeeper } from './FightKeeper.ts';
import { playedCourse } from './playedCourse.ts';
import { bestFighterOf, type FightSummary, rowOf, summaryOfStats } from './statistics.ts';

/** Why the last fight of a kind was lost. */
export function courseOfDefeat(matchType: number): readonly string[] {
  const { skippedFights, reports } = FightKeeper.instance;
  const stats = skippedFights.get(matchType)?.at(-1);
  if (!stats) return courseOfRecord(matchType);
  // A report of the server tells more than the sums of the statistics.
  const report = reports.get(matchType);
  reports.delete(matchType);
  return report ? [report] : balanceOf(summaryOfStats(stats));
}

/** Who has done most in a lost fight: he is worth the player's means first. */
export function bestOfDefeat(matchType: number): readonly string[] {
  const best = bestFighterOf(matchType);
  const name = ConfigManager.cfg_hero_baseCache.get(best?.heroType ?? 0)?.name;
  if (!best || !name) return [];
  return [`${name}表现最佳，伤害${StringUtil.numberToString(best.hurt, 2)}（全军${Math.floor(best.share * 100)}%）`];
}

const mostNamed = 2;

/**
 * Names strong heroes who weren't in the line-up: those above the average of the heroes who fought. Only in the campaign,
 * as other fights limit who may take part.
 */
export function heroesLeftOut(matchType: number): readonly string[] {
  if (matchType !== GameConst.MATCH_TYPE_MAIN_BATTLE) return [];
  const { instance: heroes } = HeroDataCenter;
  const lineUp = heroes.getLineUpOrMain(matchType);
  const fielded = heroes.hero_list.filter(({ hero_id }) => lineUp.includes(hero_id));
  const usual = fielded.reduce((sum, { power }) => sum + power, 0) / fielded.length;
  const mayFight = (hero: p_hero) =>
    !fielded.includes(hero) && !heroes.isCheckYuanJun(hero.hero_id) && !heroes.findOnSameStar(hero, lineUp);
  const names = heroes.hero_list
    .filter((hero) => hero.power > usual && mayFight(hero))
    .sort((a, b) => b.power - a.power)
    .slice(0, mostNamed)
    .map(({ type_id }) => ConfigManager.cfg_hero_baseCache.get(type_id)?.name);
  return names.length > 0 ? [`强将${names.join('、')}未上阵`] : [];
}

/** Tells of a lost fight that has only statistics: how long it took, and the damage of both sides. */
function balanceOf({ rounds, left, right }: FightSummary): readonly string[] {
  const [own, foes] = [left, right].map(({ weapon, fighters }) => {
    const hurt = fighters.reduce((sum, one) => sum + one.hurt, weapon?.hurt ?? 0);
    return StringUtil.numberToString(hurt);
  });
  return [`激战${rounds}回合，我军不敌`, `我军伤害${own}，敌军伤害${foes}`];
}

function courseOfRecord(matchType: number): readonly string[] {
  const course = playedCourse(matchType);
  if (!course) return [];
  return courseOf(course, {
    fighter: (fighter) => rowOf(fighter)?.name ?? '',
    skill: (id) => ConfigManager.cfg_skillCache.get(id)?.name ?? '',
  });
}
