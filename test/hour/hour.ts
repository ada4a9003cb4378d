import { Career } from '#core/constants/Career';
import { GameConst } from '#core/constants/GameConst';
import { personNamed, personWith } from '#demo/content/people';
import { assault } from '#demo/world/campaign/assaults';
import { Battle } from '#demo/world/campaign/battle';
import { rescue } from '#demo/world/campaign/chapterOne';
import { garrisonOf } from '#demo/world/campaign/garrisons';
import { matchWithin } from '#demo/world/campaign/suspense';
import { careerOf } from '#demo/world/fighters';
import { carriedBy } from '#demo/world/gear/divineWeapons';
import { ownSide, sumOf } from '#demo/world/sides';
import { Newcomer } from './Newcomer.ts';

export const chapterEnd = 24;
const mostFights = 50;
/** 华雄's pass, which everybody loses first. */
const lesson = 8;
/** The pass with the fires. 华雄 is needed there, who joins the player when he is beaten. */
const fires = 10;
const [huaXiong, zhaoYun] = ['华雄', '赵云'].map((name) => personNamed(name).id);

/** How somebody plays. */
interface Style {
  readonly name: string;
  /** The hero whom he takes after the third pass. */
  readonly choice: string;
  /** Whom he takes when he can choose once more; any other of the three if it isn't said. */
  readonly second?: string;
  /** The share of his experience that he spends. */
  readonly spends: number;
  /** Everything goes into one hero, until he has listened for the first time. */
  readonly favourite?: number;
  /** After how many defeats in a row he does what he is told. Whoever listens at once needs none, but before 华雄. */
  readonly listensAfter: number;
}

interface Fight {
  readonly pass: number;
  readonly isWon: boolean;
  readonly rounds: number;
  readonly blows: number;
  /** The levels of the role, and of the heroes who fought. */
  readonly level: number;
  readonly heroes: readonly number[];
  /** What he did before it. */
  readonly did: string;
  /** How many of a hundred such fights are won; `alone`: if nobody came to help. */
  readonly chance: number;
  readonly alone: number;
  /** How many would be won if he hadn't listened, but pressed 一键上阵; at pass 10, if he had left 华雄 in the camp. */
  readonly untold: number;
  /** The power with which he would then win every second one. */
  readonly even: number;
  /** Who has done most of the damage, and how much of it, in percents. */
  readonly best: string;
  /** Whether the hero of his choice fell before he could do anything. */
  readonly isWasted: boolean;
}

interface Hour {
  readonly style: Style;
  readonly fights: readonly Fight[];
  /** Minutes in which he could only wait. */
  readonly waited: number;
}

const minutesPerFight = 1.5;
/** How long the player waits at most for what the idle heroes bring. */
const minutesOfPatience = 10;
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

/** How many of a hundred fights against the next pass are won. */
export function chanceOf({ player, pass }: Newcomer, lineUp: readonly number[], fights = 40, isHelped = true): number {
  const alone = ownSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE, lineUp);
  const battles = Array.from({ length: fights }, (_, index) =>
    isHelped
      ? assault(player, pass + 1, lineUp, ` ${index}`)
      : new Battle(alone, garrisonOf(pass + 1), `alone ${index}`, carriedBy(player)),
  );
  return Math.round((100 * battles.filter(({ isWon }) => isWon).length) / fights);
}

/** The power with which this line-up, better or worse trained, would win half of the fights against the next pass. */
function evenPower({ player, pass }: Newcomer, lineUp: readonly number[]): number {
  const own = ownSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE, lineUp);
  const foes = garrisonOf(pass + 1);
  const match = matchWithin({ weakest: 0.5, strongest: 10 }, (strength) => {
    const armed = foes.map((one) => ({ ...one, hp: strength * one.hp, attack: strength * one.attack }));
    return (way) => new Battle(own, armed, `even ${way}`, carriedBy(player)).isWon;
  });
  return Math.round(sumOf(own, 'power') / match);
}

function bestOf({ statistics }: Battle): string {
  const own = statistics.filter(({ actor_sn }) => actor_sn < 100).sort((a, b) => b.hurt - a.hurt);
  const all = own.reduce((sum, { hurt }) => sum + hurt, 0);
  return `${personWith(own[0].type_id).name} ${Math.round((100 * own[0].hurt) / all)}%`;
}

function fellIdle({ turn, rounds }: Battle, name: string): boolean {
  const hero = turn.left_actors.find(({ hero_type_id }) => hero_type_id === personNamed(name).id);
  return !!hero && rounds.every(({ steps }) => steps.every(({ src_actor_sn }) => src_actor_sn !== hero.actor_sn));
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
  [places[from], places[to]] = [places[to], places[from]];
  return places;
}

/** What the player is told before some passes, and after a defeat there: a guard has to go behind, or a career is needed. */
const behind = 0;
const counsel: ReadonlyMap<number, number> = new Map([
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

/** A newcomer who plays in his own style. */
class Playthrough {
  readonly fights: Fight[] = [];
  waited = 0;
  private readonly newcomer: Newcomer;
  private readonly style: Style;
  private readonly wait: (minutes: number) => void;
  private defeats = 0;
  /** Whether he has ever trained as he was told. */
  private hasLearnt = false;

  constructor(style: Style, wait: (minutes: number) => void) {
    this.style = style;
    this.wait = wait;
    this.newcomer = new Newcomer(style.name);
    this.newcomer.recruit();
    this.newcomer.takeLetters();
  }

  get pass(): number {
    return this.newcomer.pass;
  }

  /** Does what he does before a fight, and fights. */
  goOn(): void {
    const { newcomer, isListening } = this;
    const pass = this.pass + 1;
    this.takeWhatWaits();
    const isTold = isListening && counsel.has(pass);
    const did = [isTold ? 'does as he is told' : [], this.growStronger(isTold)].flat();
    this.train(this.defeats > 0 && isListening);
    const strongest = newcomer.autoLineUp(pass === fires ? huaXiong : 0);
    const untold = chanceOf(newcomer, strongest);
    const even = evenPower(newcomer, strongest);
    this.fight(isTold ? counselled(newcomer) : newcomer.autoLineUp(), { did: did.join(', '), untold, even });
  }

  private get isListening(): boolean {
    const { listensAfter } = this.style;
    return this.defeats >= (this.pass + 1 === lesson ? Math.max(1, listensAfter) : listensAfter);
  }

  private takeWhatWaits(): void {
    const { newcomer } = this;
    newcomer.collect(this.style.choice, this.style.second);
    newcomer.recruit();
    newcomer.handOver();
    if (this.pass !== lesson - 1) newcomer.takeFreeFights();
  }

  /** After a defeat, unless he has just heard what to do: he tries that first. Returns what he has done. */
  private growStronger(isTold: boolean): string[] {
    const { newcomer, defeats, style } = this;
    const isStuck = defeats > Math.max(1, style.listensAfter) || (defeats > 0 && !isTold);
    if (!isStuck) return [];
    if (newcomer.fightQuickly()) return ['fights quickly'];
    this.wait(minutesOfPatience);
    this.waited += minutesOfPatience;
    newcomer.collect(style.choice, style.second);
    return ['waits'];
  }

  private train(asTold: boolean): void {
    const { newcomer, style } = this;
    this.hasLearnt ||= asTold;
    const lineUp = newcomer.autoLineUp();
    const chosen = newcomer.heroes.filter(({ hero_id }) => lineUp.includes(hero_id));
    const trained = chosen.filter(({ type_id }) => !style.favourite || this.hasLearnt || type_id === style.favourite);
    // The guide comes to training after the first victory.
    if (this.pass > 0) newcomer.spend(trained, asTold ? 1 : style.spends);
    if (newcomer.level >= 5) newcomer.wearBest(newcomer.heroes.find(({ type_id }) => type_id === zhaoYun)!);
  }

  private fight(lineUp: readonly number[], before: Pick<Fight, 'did' | 'untold' | 'even'>): void {
    const { newcomer } = this;
    const { level } = newcomer;
    const pass = this.pass + 1;
    const battle = assault(newcomer.player, pass, lineUp);
    const chance = chanceOf(newcomer, lineUp);
    const alone = pass === rescue.pass ? chanceOf(newcomer, lineUp, 40, false) : chance;
    const heroes = lineUp.flatMap((id) => newcomer.heroes.find(({ hero_id }) => hero_id === id)?.level ?? []);
    const rounds = battle.rounds.length;
    const blows = battle.rounds.reduce((sum, { steps }) => sum + steps.length, 0);
    const best = bestOf(battle);
    const isWasted = fellIdle(battle, this.style.choice);
    const isWon = newcomer.attack(lineUp);
    this.fights.push({ ...before, pass, isWon, rounds, blows, level, heroes, chance, alone, best, isWasted });
    this.defeats = isWon ? 0 : this.defeats + 1;
    this.wait(minutesPerFight);
  }
}

/** Plays the first chapter, or up to some pass. */
export const play = (style: Style, lastPass = chapterEnd): Hour =>
  inOwnTime((wait) => {
    const played = new Playthrough(style, wait);
    while (played.pass < lastPass && played.fights.length < mostFights) played.goOn();
    return { style, fights: played.fights, waited: played.waited };
  });

const all = 1;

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
