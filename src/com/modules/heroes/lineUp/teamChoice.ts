import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { LineUpBuffUtil } from './LineUpBuffUtil.ts';
import { placeCount } from './LineUpDraft.ts';

/** Each step of the gains by nations is worth about this share of a line-up's power. */
const shareOfStep = 0.025;
/** So many heroes of one career are enough, unless they are the strongest. */
const mostOfCareer = 2;
/** The places behind the front row. */
const behind = placeCount / 2;
/** Careers up to this one belong in front. */
const lastInFront = 2;

export interface ChoiceRules {
  /** How many heroes may be fielded. */
  readonly most: number;
  /** Whether a hero may join those chosen so far. */
  readonly isAllowed: (hero: p_hero, chosen: readonly p_hero[]) => boolean;
  /** The careers that the line-up shouldn't lose. */
  readonly needed: ReadonlySet<number>;
}

const typeOf = ({ type_id }: p_hero) => ConfigManager.cfg_hero_baseCache.get(type_id);
const careerOf = (hero: p_hero) => typeOf(hero)?.career ?? 0;

/** What heroes of one nation give together: the higher, the more. */
export const bonusOf = (heroes: readonly p_hero[]) =>
  LineUpBuffUtil.getLineUpBuffID(heroes.map(({ type_id }) => type_id));

/** What a line-up is worth: the power of its heroes, and what their nations add. */
const worthOf = (heroes: readonly p_hero[]) =>
  heroes.reduce((sum, { power }) => sum + power, 0) * (1 + shareOfStep * bonusOf(heroes));

/** The first heroes of a list who may fight together. */
function firstAllowed(heroes: readonly p_hero[], { most, isAllowed }: ChoiceRules): p_hero[] {
  const chosen: p_hero[] = [];
  for (const hero of heroes) {
    if (chosen.length === most) break;
    if (isAllowed(hero, chosen)) chosen.push(hero);
  }
  return chosen;
}

/** The `fielded` heroes of a needed career that none of the strongest has. */
export function indispensableOf(
  strongestFirst: readonly p_hero[],
  fielded: readonly number[],
  rules: ChoiceRules,
): p_hero[] {
  const strongest = firstAllowed(strongestFirst, rules);
  const standing = strongestFirst.filter(({ hero_id }) => fielded.includes(hero_id));
  const missing = [...rules.needed].filter((career) => !strongest.some((hero) => careerOf(hero) === career));
  return missing.flatMap((career) => standing.find((hero) => careerOf(hero) === career) ?? []);
}

/**
 * Chooses the strongest, without giving up whom the line-up can't spare; and then others of their nations, as far as
 * these add more than the strongest would.
 */
export function chooseTeam(
  strongestFirst: readonly p_hero[],
  fielded: readonly number[],
  rules: ChoiceRules,
): p_hero[] {
  let team = firstAllowed([...indispensableOf(strongestFirst, fielded, rules), ...strongestFirst], rules);
  for (let better: p_hero[] | null = team; better; better = bestExchange(team, strongestFirst, rules)) team = better;
  return team;
}

/** The team after the one exchange that makes it worth most; null if none does. */
function bestExchange(team: readonly p_hero[], heroes: readonly p_hero[], rules: ChoiceRules): p_hero[] | null {
  let best: p_hero[] | null = null;
  let worth = worthOf(team);
  for (const leaver of team) {
    const others = team.filter((hero) => hero !== leaver);
    for (const newcomer of heroes.filter((hero) => !team.includes(hero))) {
      const next = [...others, newcomer];
      if (worthOf(next) <= worth || !isBalanced(others, leaver, newcomer, rules.needed)) continue;
      if (!rules.isAllowed(newcomer, others)) continue;
      best = next;
      worth = worthOf(next);
    }
  }
  return best;
}

/** Whether no needed career is lost, and none becomes too common: what the others can do is worth more than a nation. */
function isBalanced(others: readonly p_hero[], leaver: p_hero, newcomer: p_hero, needed: ReadonlySet<number>): boolean {
  const [lost, gained] = [careerOf(leaver), careerOf(newcomer)];
  if (lost === gained) return true;
  const countOf = (career: number) => others.filter((hero) => careerOf(hero) === career).length;
  return countOf(gained) < mostOfCareer && !(needed.has(lost) && countOf(lost) === 0);
}

/**
 * Gives the chosen heroes their places, by careers from the front to the back. Where the player has arranged his heroes
 * himself, those who stay keep theirs.
 */
export function placeTeam(team: readonly p_hero[], standing: readonly (p_hero | null)[]): number[] {
  const fielded = standing.filter((hero) => hero !== null);
  const placeOf = (hero: p_hero) => (standing.includes(hero) ? standing.indexOf(hero) : placeCount);
  const sorted = [...team].sort((a, b) => careerOf(a) - careerOf(b) || placeOf(a) - placeOf(b) || b.power - a.power);
  const isInOrder = fielded.every(
    (hero, index) => hero === standing[index] && careerOf(hero) >= careerOf(fielded[index - 1] ?? hero),
  );
  if (isInOrder) return sorted.map(({ hero_id }) => hero_id);

  const places = standing.map((hero) => (hero && team.includes(hero) ? hero.hero_id : 0));
  for (const newcomer of sorted.filter((hero) => !standing.includes(hero))) {
    const isFront = careerOf(newcomer) <= lastInFront;
    const rear = isFront ? -1 : places.indexOf(0, behind);
    places[rear < 0 ? places.indexOf(0) : rear] = newcomer.hero_id;
  }
  return places;
}
