import { GameConst } from '#core/constants/GameConst';
import { Battle } from '#demo/world/campaign/battle';
import { rescue } from '#demo/world/campaign/chapterOne';
import { assault, garrisonOf } from '#demo/world/campaign/garrisons';
import { Career, careerOf } from '#demo/world/fighters';
import { carriedBy } from '#demo/world/gear/divineWeapons';
import { personOf } from '#demo/world/heroes/heroes';
import { ownSide } from '#demo/world/sides';
import { Newcomer } from './Newcomer.ts';

const chapterEnd = 24;
const mostFights = 50;
/** 华雄's pass, which everybody loses first. */
const lesson = 8;
/** There he is needed, who has joined with that victory. */
const [fires, huaXiong] = [10, 420601];

/** How somebody plays. */
export interface Style {
  readonly name: string;
  /** The hero whom he takes after the third pass. */
  readonly choice: string;
  /** The share of his experience that he spends. */
  readonly spends: number;
  /** Everything goes into one hero, until he has listened for the first time. */
  readonly favourite?: number;
  /** So many defeats in a row, and he does what he is told. Whoever listens at once needs none, but before 华雄. */
  readonly listensAfter: number;
}

export interface Fight {
  readonly pass: number;
  readonly isWon: boolean;
  readonly rounds: number;
  readonly blows: number;
  /** Of the role, and of the heroes who fought. */
  readonly level: number;
  readonly heroes: readonly number[];
  /** What he did before it. */
  readonly did: string;
  /** Of a hundred such fights, so many are won; and so many if nobody came to help. */
  readonly chance: number;
  readonly alone: number;
  /** And so many if he hadn't listened, but pressed 一键上阵; at pass 10, if he had left 华雄 in the camp. */
  readonly untold: number;
  /** Who has done most of the damage, and how much of it, in percents. */
  readonly best: string;
}

export interface Hour {
  readonly style: Style;
  readonly fights: readonly Fight[];
  /** Minutes in which he could only wait. */
  readonly waited: number;
}

const minutesPerFight = 1.5;
const begin = Date.UTC(2026, 0, 5, 9);

/** The server's clock stands still unless somebody waits. */
export function inOwnTime<Result>(play: (wait: (minutes: number) => void) => Result): Result {
  const { now } = Date;
  let time = begin;
  Date.now = () => time;
  try {
    return play((minutes) => {
      time += 60_000 * minutes;
    });
  } finally {
    Date.now = now;
  }
}

/** Of a hundred fights against the next pass, those that are won. */
export function chanceOf({ player, pass }: Newcomer, lineUp: readonly number[], fights = 40, isHelped = true): number {
  const alone = ownSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE, lineUp);
  const battles = Array.from({ length: fights }, (_, index) =>
    isHelped
      ? assault(player, pass + 1, lineUp, ` ${index}`)
      : new Battle(alone, garrisonOf(pass + 1), `alone ${index}`, carriedBy(player)),
  );
  return Math.round((100 * battles.filter(({ isWon }) => isWon).length) / fights);
}

function bestOf({ statistics }: Battle): string {
  const own = statistics.filter(({ actor_sn }) => actor_sn < 100).sort((a, b) => b.hurt - a.hurt);
  const all = own.reduce((sum, { hurt }) => sum + hurt, 0);
  return `${personOf(own[0]!.type_id).name} ${Math.round((100 * own[0]!.hurt) / all)}%`;
}

/** One hero changes his place: the weakest guard of the front row goes behind. */
export function guardedBehind(newcomer: Newcomer, lineUp: readonly number[]): number[] {
  const heroOf = (id: number) => newcomer.heroes.find(({ hero_id }) => hero_id === id);
  const isGuard = (id: number) => careerOf({ id: heroOf(id)?.type_id ?? 0 }) === Career.Guard;
  const places = Array.from({ length: 6 }, (_, place) => lineUp[place] ?? 0);
  const guards = places.slice(0, 3).filter(isGuard);
  const mover = guards.sort((a, b) => heroOf(a)!.power - heroOf(b)!.power)[0];
  if (!mover || places.slice(3).some(isGuard)) return places;
  const from = places.indexOf(mover);
  const to = places.indexOf(0, 3) < 0 ? 5 : places.indexOf(0, 3);
  [places[from], places[to]] = [places[to]!, places[from]!];
  return places;
}

/** What the player is told before some passes, and after a defeat there: a guard has to go behind, or a career is needed. */
const behind = 0;
export const counsel: ReadonlyMap<number, number> = new Map([
  [8, behind],
  [10, Career.Charger],
  [14, behind],
  [19, Career.Charger],
  [20, behind],
  [21, Career.Strategist],
  [24, Career.Charger],
]);

/** The line-up of who has read what stands there. */
function counselled(newcomer: Newcomer): number[] {
  const asked = counsel.get(newcomer.pass + 1);
  if (asked) newcomer.bringIn(asked);
  const lineUp = newcomer.autoLineUp();
  return asked === behind ? guardedBehind(newcomer, lineUp) : lineUp;
}

/** Plays the first chapter, or up to some pass. */
export const play = (style: Style, lastPass = chapterEnd): Hour =>
  inOwnTime((wait) => {
    const newcomer = new Newcomer(style.name);
    const fights: Fight[] = [];
    let [defeats, waited, hasLearnt] = [0, 0, false];
    newcomer.recruit();
    newcomer.takeLetters();
    while (newcomer.pass < lastPass && fights.length < mostFights) {
      const did: string[] = [];
      const pass = newcomer.pass + 1;
      newcomer.collect(style.choice);
      newcomer.recruit();
      newcomer.handOver();
      if (newcomer.pass !== lesson - 1) newcomer.takeFreeFights();
      const isListening = defeats >= (pass === lesson ? Math.max(1, style.listensAfter) : style.listensAfter);
      const isTold = isListening && counsel.has(pass);
      if (isTold) did.push('does as he is told');
      // Who has just heard what to do tries that first.
      if (defeats > Math.max(1, style.listensAfter) || (defeats > 0 && !isTold)) {
        if (newcomer.fightQuickly()) did.push('fights quickly');
        else {
          wait(10);
          waited += 10;
          newcomer.collect(style.choice);
          did.push('waits');
        }
      }
      const isTrained = defeats > 0 && isListening;
      hasLearnt ||= isTrained;
      const auto = newcomer.autoLineUp();
      const chosen = newcomer.heroes.filter(({ hero_id }) => auto.includes(hero_id));
      const trained = chosen.filter(({ type_id }) => !style.favourite || hasLearnt || type_id === style.favourite);
      // The guide comes to training after the first victory.
      if (newcomer.pass > 0) newcomer.spend(trained, isTrained ? 1 : style.spends);
      if (newcomer.level >= 5) newcomer.wearBest(newcomer.heroes.find(({ type_id }) => type_id === 230301)!);
      const untold = chanceOf(newcomer, newcomer.autoLineUp(pass === fires ? huaXiong : 0));
      const lineUp = isTold ? counselled(newcomer) : newcomer.autoLineUp();
      const battle = assault(newcomer.player, pass, lineUp);
      const { rounds } = battle;
      const chance = chanceOf(newcomer, lineUp);
      const alone = pass === rescue.pass ? chanceOf(newcomer, lineUp, 40, false) : chance;
      const levels = lineUp.flatMap((id) => newcomer.heroes.find(({ hero_id }) => hero_id === id)?.level ?? []);
      const { level } = newcomer;
      const isWon = newcomer.attack(lineUp);
      const blows = rounds.reduce((sum, { steps }) => sum + steps.length, 0);
      fights.push({
        pass,
        isWon,
        rounds: rounds.length,
        blows,
        level,
        heroes: levels,
        did: did.join(', '),
        chance,
        alone,
        untold,
        best: bestOf(battle),
      });
      defeats = isWon ? 0 : defeats + 1;
      wait(minutesPerFight);
    }
    return { style, fights, waited };
  });

const all = 1;
const zhaoYun = 230301;

export const styles: readonly Style[] = [
  ...['许褚', '夏侯惇', '郭嘉'].map((choice) => ({
    name: `sensible, ${choice}`,
    choice,
    spends: all,
    listensAfter: 0,
  })),
  { name: 'careless', choice: '许褚', spends: all, listensAfter: 4 },
  { name: 'never trains', choice: '许褚', spends: 0, listensAfter: 1 },
  { name: 'spends two thirds', choice: '许褚', spends: 2 / 3, listensAfter: 3 },
  { name: 'all into 赵云', choice: '许褚', spends: all, favourite: zhaoYun, listensAfter: 2 },
];
