/*
 * Plays one run of the first chapter with a player who sets his line-up once and afterwards
 * changes it mainly on a guide's word. Each round goes through prepare, a measured chance and
 * attack, and a defeat adds obey and a second measurement. The hero ids in places are the state
 * that these steps share. The whole run happens within inOwnTime, and its result is the list of
 * defeats.
 */
import { Career } from '#core/constants/Career';
import type { p_hero } from '#core/net/sharedRecords';
import { personNamed } from '#demo/content/people';
import { careerOf } from '#demo/world/fighters';
import { lessons } from '#demo/world/start/chapterTalks';
import { chanceOf, chapterEnd, guardedBehind, inOwnTime } from './hour.ts';
import { Newcomer } from './Newcomer.ts';

const { Guard, Charger, Strategist, Healer } = Career;
const mostDefeats = 20;
const guanYu = personNamed('关羽').id;
const isOf =
  (...careers: number[]) =>
  ({ type_id: id }: p_hero) =>
    careers.includes(careerOf({ id }));

/** What the guides after a defeat ask for, by their numbers. */
const advice = {
  stronger: 420_002,
  healer: 420_003,
  guard: 420_004,
  guanPingBehind: 420_008,
  guardsInFront: 420_009,
  guardBehind: 420_014,
  guardInEachRow: 420_020,
} as const;
/** Where he is to be dragged, the guide's number begins with that one. */
const isDragging = (hint: number) => [hint, Math.floor(hint / 10)].includes(advice.guanPingBehind);

/** Somebody who leaves his heroes where they stand until a defeat tells him what to change, and does just that. */
class Obedient extends Newcomer {
  /**
   * Hero ids by place, 0 where nobody stands. Both getters below split his heroes by it anew at
   * each reading, so a change here moves a hero from one to the other at once.
   */
  places: number[] = [0, 0, 0, 0, 0, 0];

  /** The weakest first. */
  private get standing(): p_hero[] {
    return this.heroes.filter(({ hero_id }) => this.places.includes(hero_id)).sort((a, b) => a.power - b.power);
  }

  /** The strongest first. */
  private get resting(): p_hero[] {
    return this.heroes.filter(({ hero_id }) => !this.places.includes(hero_id)).sort((a, b) => b.power - a.power);
  }

  /**
   * A field with an arrow function, so that filter can call it without losing this.
   */
  private isGuardAt = (place: number) =>
    this.heroes.some((hero) => hero.hero_id === this.places[place] && isOf(Guard)(hero));

  /**
   * Does nothing if either is missing, so callers may hand over what find gave them. The newcomer
   * has to be resting, or he would stand in two places.
   */
  private exchange(old?: p_hero, other?: p_hero): void {
    if (old && other) this.places = this.places.map((id) => (id === old.hero_id ? other.hero_id : id));
  }

  begin(): void {
    this.recruit();
    this.takeLetters();
    // Zeros fill up a short line-up: four ids become those four and two zeros.
    this.places = [...this.autoLineUp(), 0, 0, 0].slice(0, 6);
  }

  prepare(choice: string): void {
    this.collect(choice);
    this.recruit();
    this.handOver();
    if (this.pass !== 7) this.takeFreeFights();
    const father = this.resting.find(({ type_id }) => type_id === guanYu);
    if (this.pass === 12) this.exchange(this.standing.find(isOf(Guard)), father);
    // Read after the exchange, when guanYu no longer rests and the guard he replaced does. An
    // earlier list could put him into a second place.
    const reserves = this.resting;
    // Only zeros are filled, the strongest first: [7, 0, 9, 0, 0, 0] with 4 and 5 in reserve
    // becomes [7, 4, 9, 5, 0, 0].
    this.places = this.places.map((id) => id || (reserves.shift()?.hero_id ?? 0));
    if (this.pass > 0) this.spend(this.standing, 1);
  }

  /** By the guide that his last defeat has brought. */
  obey(): void {
    // Dragging covers 420_008 itself and numbers one digit longer: 4_200_083 divided by ten and
    // rounded down gives 420_008 too.
    const { hint } = this;
    const fighter = this.standing.find((hero) => !isOf(Healer)(hero));
    if (hint === advice.stronger) this.exchange(fighter, this.resting[0]);
    else if (hint === advice.healer) this.exchange(fighter, this.resting.find(isOf(Healer)));
    else if (hint === advice.guard) this.exchange(fighter, this.resting.find(isOf(Guard)));
    else if (hint === advice.guardsInFront) this.guardFront();
    else if (hint === advice.guardBehind || hint === advice.guardInEachRow || isDragging(hint))
      this.places = guardedBehind(this, this.places);
    else if (lessons.some(({ guide }) => guide === hint)) this.bring(hint % 100 === 21 ? Strategist : Charger);
    else {
      // A hint that matches nothing above leaves the line-up as it is.
      this.fightQuickly();
      this.spend(this.standing, 1);
    }
  }

  private guardFront(): void {
    // The guards in places 3 to 5 are listed before the first swap, but the free place in front is
    // sought anew each time. With guards at 1, 4 and 5, the one at 4 changes with 0, then the one
    // at 5 with 2.
    for (const from of [3, 4, 5].filter(this.isGuardAt)) {
      const to = [0, 1, 2].find((place) => !this.isGuardAt(place));
      if (to === undefined) return;
      [this.places[from], this.places[to]] = [this.places[to], this.places[from]];
    }
  }

  private bring(career: number): void {
    const heir = this.resting.find(isOf(career))!;
    const guards = this.standing.filter(isOf(Guard));
    // The weakest guard goes only if another one stays. Otherwise it is the weakest who neither
    // guards nor heals.
    const giver = guards.length > 1 ? guards[0] : this.standing.find((hero) => !isOf(Guard, Healer)(hero))!;
    if (heir.level === 1) this.inherit(heir, giver);
    this.exchange(giver, heir);
    this.spend(this.standing, 1);
  }
}

/** The passes of the first chapter that he loses, and how many of a hundred such fights he wins before and after he has obeyed. */
export const defeatsOfObedient = (choice: string) =>
  inOwnTime((wait) => {
    const player = new Obedient(`obedient, ${choice}`);
    const defeats: { pass: number; before: number; after: number }[] = [];
    player.begin();
    // The limit on defeats ends a run that is stuck at a pass he can't win. Such a pass is listed
    // once for each defeat.
    while (player.pass < chapterEnd && defeats.length < mostDefeats) {
      player.prepare(choice);
      const pass = player.pass + 1;
      // Measured before the attack and before obey, which may change the places.
      const before = chanceOf(player, player.places);
      if (!player.attack(player.places)) {
        player.obey();
        defeats.push({ pass, before, after: chanceOf(player, player.places) });
      }
      wait(2);
    }
    return defeats;
  });
