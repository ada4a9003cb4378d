/** The fights of the trial tower: how strong its enemies are, and what a won pass brings. */
import { GameConst } from '#core/constants/GameConst';
import { entryOf } from '#engine/core/entryOf';
import { m_climb_tower_fight_result_toc, m_climb_tower_power_toc } from '#modules/adventures/trial/trialMessages';
import { ForeverPrivilegeVo } from '#modules/shop/foreverPrivilege/ForeverPrivilegeVo';
import { type Player, perPlayer } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { battalionAgainst } from '../campaign/garrisons.ts';
import { matchWithin } from '../campaign/suspense.ts';
import { refund, stacksOf } from '../costs.ts';
import { attackIncrease, hpIncrease } from '../items/attributes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { attractPedlar } from '../shop/failedShop.ts';
import { withBonus } from '../shop/foreverPrivilege.ts';
import { type FightMode, firstSide, ownSide, sideLedBy, sumOf } from '../sides.ts';
import { type Climb, clear, climbOf, finishedFloor, info, rankOf } from './trialClimb.ts';
import {
  difficulties,
  experienceFor,
  hasFormation,
  passAt,
  passes,
  rewardsOf,
  strengthAt,
  suppression,
  tacticAt,
} from './trialTower.ts';

const { FOREVER_PRIVILEG_TRIAL } = ForeverPrivilegeVo;

const difficultyOf = ([type = 1]: readonly number[]) => difficulties[type - 1];
const isWon = (battle: Battle, choices: readonly number[]) =>
  battle.isWon && battle.rounds.length <= difficultyOf(choices).rounds;

/**
 * The heroes by which the enemies of a pass are measured: those with whom the player first came to it or to an earlier
 * pass, whichever were stronger. So no later pass is easier.
 */
function comersTo(player: Player, target: number): readonly Combatant[] {
  const own = ownSide(player, GameConst.MATCH_TYPE_CLIMB_TOWER);
  return passes.slice(0, target).reduce<readonly Combatant[]>((before, { pass }) => {
    const stronger = sumOf(before, 'power') > sumOf(own, 'power') ? before : own;
    return firstSide(player, GameConst.MATCH_TYPE_CLIMB_TOWER, pass, stronger);
  }, []);
}

const hardest = [difficulties.length];
/** How much weaker or stronger than the player's heroes a match for them can be. */
const bounds = { weakest: 0.5, strongest: 2 };

function holdersOf(target: number, comers: readonly Combatant[], strength: number): Combatant[] {
  const { boss } = passAt(target)!;
  const tactic = tacticAt(target);
  return tactic ? battalionAgainst(comers, tactic, boss.name, strength) : sideLedBy(boss, comers, target, strength);
}

const matches = perPlayer(() => new Map<number, number>());

function matchAt(player: Player, target: number): number {
  const match = entryOf(matches(player), target, () => {
    const comers = [...comersTo(player, target)];
    return matchWithin(bounds, (strength) => {
      const foes = holdersOf(target, comers, strength);
      return (luck) => isWon(new Battle(comers, foes, `match ${luck}`), hardest);
    });
  });
  // Enemies with a tactic beat the usual line-up, but don't become stronger against one that suits them.
  return tacticAt(target) ? Math.min(1, 1.2 * match) : match;
}

/** How many fights the player has begun in the tower: with the same heroes, the next one goes another way. */
const begun = perPlayer(() => ({ fights: 0 }));

/** The fights of the tower. */
export const climbs: FightMode = {
  begin(player, target, [type = 1]) {
    if (!difficulties[type - 1]) return refusal('请选择难度');
    const isNext = target === climbOf(player).run.length + 1 && passAt(target);
    if (!isNext) return refusal('请先通过前方关卡！');
    begun(player).fights++;
    return [];
  },
  triesOf: (player) => begun(player).fights,
  own(player) {
    const { bonuses, run } = climbOf(player);
    const next = run.length + 1;
    const isHeld = hasFormation(next) && roleOf(player).attr.level < experienceFor(next);
    const raised = (value: number, code: number, less = 0) =>
      Math.round(value * (1 + ((bonuses.get(code) ?? 0) - less) / 10_000));
    return ownSide(player, GameConst.MATCH_TYPE_CLIMB_TOWER).map((one) => ({
      ...one,
      attack: raised(one.attack, attackIncrease, isHeld ? suppression : 0),
      hp: raised(one.hp, hpIncrease),
    }));
  },
  foes(player, target, choices) {
    const strength = strengthAt(target, difficultyOf(choices)) * matchAt(player, target);
    return holdersOf(target, comersTo(player, target), strength);
  },
  nameOf: (target) => `第${target}关`,
  end(player, target, battle, choices, isWatched) {
    const [type = 1] = choices;
    const old_rank = rankOf(player);
    const is_success = isWon(battle, choices);
    const { gains, news } = withBonus(player, FOREVER_PRIVILEG_TRIAL, is_success ? rewardsOf(target, type) : []);
    if (is_success) clear(player, type);
    const result = {
      is_success,
      is_fight_pass: !isWatched,
      new_pass: target,
      type,
      old_rank,
      new_rank: rankOf(player),
    };
    return [
      ...refund(player, gains),
      ...news,
      info(player),
      new m_climb_tower_fight_result_toc({ ...result, rewards: stacksOf(gains) }),
      ...(is_success && hasMoreToShow(climbOf(player)) ? [] : attractPedlar(player, is_success)),
    ];
  },
};

/**
 * Whether something has to be shown before the next pass: the box and the bonuses of a finished floor, or a hint about
 * the next enemy.
 */
const hasMoreToShow = (climb: Climb) => finishedFloor(climb) > 0 || tacticAt(climb.run.length + 1) !== undefined;

export function powers(player: Player, new_pass: number): m_climb_tower_power_toc {
  const power = sumOf(comersTo(player, new_pass), 'power');
  return new m_climb_tower_power_toc({
    new_pass,
    pass_power: difficulties.map((difficulty) => Math.round(power * strengthAt(new_pass, difficulty))),
  });
}
