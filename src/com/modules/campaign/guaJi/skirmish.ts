import { HurtType, p_fight_actor, p_fight_hurt, p_fight_step, p_step_skill } from '#battle/recordMessages';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActorType } from '#core/constants/ActorType';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { GuaJiDataCenter } from './GuaJiDataCenter.ts';
import { holdersOf } from './preloadPass.ts';

type EnemyGroup = ConfigManager.cfg_guaji_monster;

const hitPoints = 10_000;
/** Numbers of the fighters: the player's heroes count from 1, their enemies from 101. */
export const firstHero = 1;
export const firstEnemy = 101;
const perRow = 3;

export const actorOf = (actor_sn: number, type_id: number, skin_id = 0) =>
  new p_fight_actor({ actor_sn, type_id, skin_id, actor_type: ActorType.Hero, hp: hitPoints, max_hp: hitPoints });

/** The heroes of the player's fight line-up. */
export function ownHeroes(): p_fight_actor[] {
  const { instance: heroes } = HeroDataCenter;
  const lineUp = heroes.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT).flatMap((id) => heroes.getHero(id) ?? []);
  return lineUp.map(({ type_id, skin_id }, index) => actorOf(firstHero + index, type_id, skin_id));
}

/**
 * Draws a group of enemies by its weight. If there is a choice, none of them is among the player's own heroes, and all of
 * them hold the next pass.
 */
export function drawEnemies(heroes = ownHeroes()): EnemyGroup | null {
  const groups = [...ConfigManager.cfg_guaji_monsterCache.values()];
  const own = heroes.map(({ type_id }) => type_id);
  const { main_battle: next } = GuaJiDataCenter.instance;
  const holders = next ? holdersOf(next) : [];
  const others = preferred(groups, (group) => !hasAny(group, own));
  const drawn = preferred(others, (group) => hasAny(group, holders));
  let left = Math.random() * drawn.reduce((sum, { prob }) => sum + prob, 0);
  for (const group of drawn) {
    left -= group.prob;
    if (left < 0) return group;
  }
  return null;
}

const typesOf = ({ monster_id_1, monster_id_2, monster_id_3 }: EnemyGroup) => [
  monster_id_1,
  monster_id_2,
  monster_id_3,
];

const hasAny = (group: EnemyGroup, types: readonly number[]) => typesOf(group).some((type) => types.includes(type));

function preferred(groups: readonly EnemyGroup[], fits: (group: EnemyGroup) => boolean): readonly EnemyGroup[] {
  const fitting = groups.filter(fits);
  return fitting.length > 0 ? fitting : groups;
}

/** As many enemies as there are heroes, three at the most. */
export function enemiesOf(group: EnemyGroup, heroes: readonly p_fight_actor[]): p_fight_actor[] {
  const types = typesOf(group).slice(0, heroes.length);
  return types.flatMap((type, place) => (type > 0 ? actorOf(firstEnemy + place, type) : []));
}

/** The share of a hero's power that one of his blows shows as damage. */
const blowShare = 1 / 6;

/** The damage that a blow shows. It grows with the hero, and varies a little. */
function blowOf(heroType: number): number {
  const power = HeroDataCenter.instance.getHeroByTypeId(heroType)?.power ?? 0;
  return Math.max(1, Math.round(power * blowShare * (0.7 + 0.6 * Math.random())));
}

/**
 * One blow of each hero who has an enemy before him. These fights are only a show, without the server: each enemy falls
 * with the last blow that hits him.
 */
export function blowsOf(heroes: readonly p_fight_actor[], enemies: readonly p_fight_actor[]): p_fight_step[] {
  return heroes.flatMap(({ actor_sn, type_id }) => {
    const target = firstEnemy + ((actor_sn - 1) % perRow);
    const hero = ConfigManager.cfg_hero_baseCache.get(type_id);
    if (!hero || !enemies.some((enemy) => enemy.actor_sn === target)) return [];
    const isLethal = actor_sn > heroes.length - perRow;
    const hurt = new p_fight_hurt({
      src_actor_sn: actor_sn,
      dest_actor_sn: target,
      hurt_type: HurtType.HitPoints,
      hurt_val: -blowOf(type_id),
      dest_val: isLethal ? 0 : hitPoints,
    });
    const skill = new p_step_skill({ skill_id: hero.normal_skill, jump_actor_sn: target, skill_hurts: [hurt] });
    return new p_fight_step({ step: 1, src_actor_sn: actor_sn, skills: [skill] });
  });
}

/** The heroes in front strike first, those behind them follow. */
export const isInFront = ({ src_actor_sn }: p_fight_step) => src_actor_sn <= perRow;
