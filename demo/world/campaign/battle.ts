import { leftWeapon } from '#battle/actors';
import {
  BuffTime,
  HurtMark,
  HurtType,
  p_actor_buff,
  p_fight_hurt,
  p_fight_rnd,
  p_fight_step,
  p_rnd_event,
  p_skill_buff,
  p_step_skill,
} from '#battle/recordMessages';
import { Career } from '#core/constants/Career';
import { p_kv } from '#core/net/sharedRecords';
import { feats } from '../../content/feats.ts';
import { type Virtue, virtues, wordOfVirtue } from '../../content/virtues.ts';
import { weight } from '../blowEffects.ts';
import { attackOf, Buff, greatSkillOf, woundOf } from '../blows.ts';
import { careerOf, drivesOutFrom, firstGreatOf, greatForce } from '../fighters.ts';
import { Battlefield, type CarriedWeapon, shielded, weakness, wounds } from './Battlefield.ts';
import { boonOf, type Field } from './boons.ts';
import {
  type Fighter,
  isOnLeft,
  mostRounds,
  nameFor,
  paceOf,
  rowOf,
  shareOf,
  strikesInTurn,
  vitalityOf,
} from './combatants.ts';
import { nextBlow, strongestOf, twistOf } from './twists.ts';

export const weaponEvery = 2;
/** Only fighters with less than this share of their life are healed. */
const worthHealing = 0.9;
/** Careers that help others by their great skill. They strike instead when that ends the fight. */
const helpers: readonly number[] = [Career.Guard, Career.Supporter, Career.Healer];
/** Which share of their life the wounded lose in each round. */
const woundShare = 0.05;
/** The strength of a strategist's plain attack on each enemy, as it reaches all of them. */
const fireForce = 0.2;

/** By how much 吕布 raises his own attack before his great skill. */
const ownCourage = 0.1;

/** What passive skills do: two heal a share of life in each round, and one raises the attack after a victory. */
export const virtueForce = { recover: 0.02, tend: 0.02, rejoice: 0.15 };

/** The strength of a boss's great skill on each enemy, and from which round on he is enraged. */
const bossForce = 0.45;
const rage = { from: 6, share: 0.5, vigour: 1.1 };
/** How hard a boss strikes back after a blow that he has blocked, as a share of his attack. */
const counterForce = 0.1;
/** Which share of a blow a comrade takes for somebody. */
const coverShare = 0.3;
/** Which share of their greatest life is left to those whom a boss has struck by his great skill. */
const scarred = 0.95;

/**
 * Lets two line-ups fight and writes the record of it, as the game's server would. Whom somebody strikes follows from
 * his career and from who stands before the others; every third round he uses his great skill.
 */
export class Battle extends Battlefield {
  constructor(...sides: ConstructorParameters<typeof Battlefield>) {
    super(...sides);
    while (this.rounds.length < mostRounds && this.standing(true) && this.standing(false)) this.fightRound();
  }

  protected fightRound(): void {
    const { round } = this;
    const start_events = [...this.atWork((one, virtue) => this.beginWith(one, virtue)), ...this.suffer()];
    const announced = this.gatherStrength();
    const steps = [...this.useWeapons(), ...this.takeTurns(announced)];
    if (announced.size > 0) start_events.push(announcementOf(announced));
    this.rounds.push(
      new p_fight_rnd({
        round,
        start_events,
        steps: steps.map((step, index) => Object.assign(step, { step: index + 1 })),
        end_events: [...this.atWork((one, virtue) => this.endWith(one, virtue)), ...this.endBuffs()],
      }),
    );
    this.leads.push(this.lifeOf(true) - this.lifeOf(false));
  }

  private useWeapons(): p_fight_step[] {
    if (this.round % weaponEvery !== 0) return [];
    return this.weapons.flatMap(({ number: src_actor_sn }) => {
      const skill = this.strikeWithWeapon(src_actor_sn);
      if (!skill) return [];
      skill.add_buffs.push(...this.loseHeart(skill.skill_hurts));
      return new p_fight_step({ src_actor_sn, skills: [skill] });
    });
  }

  /** Lets all fighters act. Those who don't use their great skill after all are taken out of `announced`. */
  private takeTurns(announced: Set<Fighter>): p_fight_step[] {
    // Of those who are equally fast, the front rows of both sides act first.
    const order = [...this.fighters].sort((a, b) => paceOf(b) - paceOf(a) || (a.number % 100) - (b.number % 100));
    return order.flatMap((one) => {
      if (!this.standing(true) || !this.standing(false) || !this.isThere(one)) return [];
      const isDue = this.isGreatNow(one);
      const isCharmed = isDue && one.buffs.delete(Buff.Charm);
      const skill = isDue && !isCharmed ? this.beGreat(one) : this.attack(one);
      if (!skill) return [];
      const step = this.stepOf(one, skill);
      if (isCharmed) step.del_buffs.push(freed(one, Buff.Charm));
      if (one.buffs.delete(poiseOf(one))) {
        if (skill.skill_id === greatSkillOf(one.person)) step.del_buffs.push(freed(one, poiseOf(one)));
        else announced.delete(one);
      }
      return step;
    });
  }

  /** What somebody does in his turn, with all that it brings about. */
  private stepOf(one: Fighter, skill: p_step_skill): p_fight_step {
    const own = [skill, ...this.strikeOn(one, skill)];
    for (const each of own) {
      this.rejoice(one, each);
      each.add_buffs.push(...this.loseHeart(each.skill_hurts));
    }
    const strikerOf = ({ src_actor_sn }: p_step_skill) =>
      this.fighters.find(({ number }) => number === src_actor_sn) ?? one;
    const skills = [...own, ...own.flatMap((each) => this.counter(strikerOf(each), each))];
    return new p_fight_step({ src_actor_sn: one.number, skills, ...this.scar(one, skill) });
  }

  /**
   * The plain blow that follows some great skills. A guard who has raised his shield strikes as well, though less hard:
   * nobody stands about in a fight.
   */
  private strikeOn(one: Fighter, { skill_id, skill_hurts }: p_step_skill): p_step_skill[] {
    if (one.monster || skill_id !== greatSkillOf(one.person)) return [];
    const { followedBy } = twistOf(one.person);
    if (followedBy === 'strongest') return this.sendForth(strongestOf(this.comradesOf(one)));
    const isGuarding = careerOf(one.person) === Career.Guard;
    const goesOn = followedBy === 'himself' && skill_hurts.some(hasFelled);
    const blow = (isGuarding || goesOn) && this.attack(one, nextBlow);
    return blow ? [blow] : [];
  }

  /** Lets somebody strike in the turn of another one. */
  private sendForth([one]: readonly Fighter[]): p_step_skill[] {
    const blow = one && this.attack(one);
    return blow ? [Object.assign(blow, { src_actor_sn: one.number, trig_skill_id: blow.skill_id, skill_id: 0 })] : [];
  }

  private isGreatNow({ number, monster, isQuick, person, arrival, drill }: Fighter): boolean {
    if (arrival) return true;
    if (monster) return this.round % 2 === 0;
    const rest = isQuick ? 2 : 3;
    // Those who aren't famous take turns, by their places.
    const usual = feats[person.id] ? firstGreatOf(person) : rest - (number % rest);
    const first = drill === 'begin' ? 1 : usual;
    return this.round >= first && (this.round - first) % rest === 0;
  }

  /**
   * Gives the fighters who will use their great skill in this round a sign, which players hope for or fear. Whoever
   * then only strikes, as nobody needs his help, is taken out of the answer again.
   */
  private gatherStrength(): Set<Fighter> {
    const ready = this.fighters.filter((one) => this.isThere(one) && this.isGreatNow(one));
    for (const one of ready) one.buffs.set(poiseOf(one), { share: 0, until: this.round });
    return new Set(ready);
  }

  // ---- what fighters do ----

  private attack(one: Fighter, force = 1): p_step_skill | null {
    const isFire = careerOf(one.person) === Career.Strategist;
    const enemies = this.enemiesOf(one);
    const skill = this.strike(
      one,
      attackOf(one.person),
      isFire ? enemies : enemies.slice(0, 1),
      isFire ? fireForce : force,
    );
    if (!skill) return null;
    skill.skill_id += this.weightOf(one, skill);
    skill.other_hurts = this.cover(skill);
    return skill;
  }

  /** Makes a plain attack look heavier if it ends the fight, is a critical one, or fells somebody. */
  private weightOf(one: Fighter, { skill_hurts }: p_step_skill): number {
    if (!this.standing(!isOnLeft(one))) return weight.last;
    const [hurt, ...others] = skill_hurts;
    const isHeavy = hurt.params.includes(HurtMark.Critical) || hurt.dest_val === 0;
    return others.length === 0 && isHeavy ? weight.critical : 0;
  }

  private beGreat(one: Fighter): p_step_skill | null {
    const career = careerOf(one.person);
    const id = greatSkillOf(one.person);
    const force = greatForce(career, one.skill);
    const friends = this.fighters.filter((other) => this.isThere(other) && isOnLeft(other) === isOnLeft(one));
    const enemies = this.enemiesOf(one);
    if (one.monster) return this.strike(one, id, enemies, bossForce);
    if (helpers.includes(career) && enemies.reduce((sum, { left }) => sum + left, 0) <= one.attack)
      return this.attack(one);
    return this.twist(one, this.actGreatly(one, friends, enemies, force));
  }

  /** What all heroes of a career do by their great skills. */
  private actGreatly(one: Fighter, friends: Fighter[], enemies: Fighter[], force: number): p_step_skill | null {
    const id = greatSkillOf(one.person);
    const { isWide, wards, aims, tears } = twistOf(one.person);
    switch (careerOf(one.person)) {
      case Career.Guard:
        return this.bless(one, id, wards?.of(this.fieldOf(one)) ?? [one], Buff.Shield, force);
      case Career.Supporter:
        // He has nobody left to lead.
        if (friends.length === 1) return this.attack(one);
        return this.bless(one, id, friends, Buff.Courage, force);
      case Career.Healer: {
        const wounded = friends
          .filter(({ left, hp }) => left < worthHealing * hp)
          .sort((a, b) => a.left / a.hp - b.left / b.hp);
        if (wounded.length === 0) return this.attack(one);
        return this.heal(one, id, wounded.slice(0, isWide ? 4 : 3), force);
      }
      case Career.Strategist:
        return this.strike(one, id, enemies, force, woundOf(one.person));
      case Career.Charger:
        return this.strike(one, id, enemies.slice(0, isWide ? 3 : 2), force, Buff.Weakness);
      default: {
        if (strikesInTurn(one.person)) return this.strikeInTurn(one, id, enemies.slice(0, 3), force);
        const [enemy] = aims && enemies.length > 0 ? [aims(enemies)] : enemies;
        const torn = enemy && tears ? this.driveOut(enemy, id, tears) : [];
        const skill = this.strikeThrice(one, id, enemy, force);
        skill?.other_hurts.push(...torn);
        return skill;
      }
    }
  }

  private fieldOf(one: Fighter): Field {
    const comrades = this.comradesOf(one);
    const neighbours = comrades.filter((other) => rowOf(other) === rowOf(one));
    return { one, comrades, neighbours, enemies: this.enemiesOf(one) };
  }

  /** Adds to a great skill what only this hero does by it. */
  private twist(one: Fighter, skill: p_step_skill | null): p_step_skill | null {
    if (skill?.skill_id !== greatSkillOf(one.person)) return skill;
    const { gives, heals, drinks = 0, frees } = twistOf(one.person);
    const isReached = ({ number }: Fighter) =>
      skill.skill_hurts.some((hurt) => hurt.dest_actor_sn === number && hurt.hurt_type === HurtType.HitPoints);
    const scene = { ...this.fieldOf(one), reached: this.fighters.filter(isReached) };
    const given = (gives?.to(scene) ?? []).filter((other) => other.left > 0 && !hasDodged(other, skill.skill_hurts));
    // Whoever has more of it from somebody else keeps that.
    const takers = given.filter((other) => shareOf(other, gives!.buff) <= gives!.share);
    if (takers.length > 0) {
      const until = gives!.lasts ? mostRounds : undefined;
      skill.add_buffs.push(this.giveBuff(takers, gives!.buff, gives!.share, until));
    }
    const damage = skill.skill_hurts.reduce((sum, { hurt_val }) => sum - Math.min(0, hurt_val), 0);
    const cures = (heals?.whom(scene) ?? []).map((friend) => this.mend(one, friend, heals!.force * one.attack));
    if (drinks > 0) cures.push(this.mend(one, one, drinks * damage, HurtMark.Leech));
    skill.other_hurts.push(...cures.filter(({ hurt_val }) => hurt_val > 0));
    if (frees)
      skill.other_hurts.push(...[one, ...scene.comrades].flatMap((friend) => this.driveOut(friend, skill.skill_id)));
    return skill;
  }

  /** How many times as hard a great skill strikes an enemy for what only this hero does by it. */
  private twistOn(one: Fighter, enemy: Fighter, skill_id: number): number {
    if (skill_id !== greatSkillOf(one.person)) return 1;
    const fallen = this.fighters.filter((other) => other.left === 0 && isOnLeft(other) === isOnLeft(one)).length;
    return 1 + (twistOf(one.person).harder?.(enemy, fallen) ?? 0);
  }

  private strike(one: Fighter, skill_id: number, enemies: Fighter[], force: number, buff = 0): p_step_skill | null {
    if (enemies.length === 0) return null;
    const skill_hurts = enemies.map((enemy) => this.hurt(one, enemy, force * this.twistOn(one, enemy, skill_id)));
    const struck = enemies.filter((enemy) => !hasDodged(enemy, skill_hurts));
    const share = wounds.includes(buff) ? woundShare : weakness;
    return new p_step_skill({
      skill_id,
      jump_actor_sn: enemies[0].number,
      skill_hurts,
      add_buffs: buff > 0 && struck.length > 0 ? [this.giveBuff(struck, buff, share, this.endFor(one))] : [],
    });
  }

  /**
   * Strikes one enemy three times, which shows as one hurt. Each blow has its own luck, and none falls on an enemy who
   * is down.
   */
  private strikeThrice(one: Fighter, skill_id: number, enemy: Fighter | undefined, force: number): p_step_skill | null {
    if (!enemy) return null;
    const whole = force * this.twistOn(one, enemy, skill_id);
    const all = [0.25, 0.3, 0.45].flatMap((share) => (enemy.left > 0 ? this.hurt(one, enemy, share * whole) : []));
    const last = all.findLast(({ hurt_type }) => hurt_type !== HurtType.Dodge) ?? all[0];
    last.hurt_val = all.reduce((sum, { hurt_val }) => sum + hurt_val, 0);
    const keptOff = all.flatMap(({ extras }) => extras).reduce((sum, { val1 }) => sum + val1, 0);
    if (keptOff > 0) last.extras = [shielded(keptOff, last.hurt_val)];
    return new p_step_skill({ skill_id, jump_actor_sn: enemy.number, skill_hurts: [last] });
  }

  /** The great skill of 吕布: he raises his own attack, and then strikes one enemy after the other. */
  private strikeInTurn(one: Fighter, skill_id: number, enemies: Fighter[], force: number): p_step_skill | null {
    const courage = this.giveAtOnce([one], Buff.Courage, ownCourage);
    const skill = this.strike(one, skill_id, enemies, force / enemies.length);
    return skill && Object.assign(skill, { play_cnt: enemies.length, add_buffs: [courage] });
  }

  private bless(
    one: Fighter,
    skill_id: number,
    friends: readonly Fighter[],
    buff: number,
    share: number,
  ): p_step_skill {
    const add_buffs = [this.giveBuff(friends, buff, share, this.endFor(one))];
    return new p_step_skill({ skill_id, jump_actor_sn: one.number, add_buffs });
  }

  private heal(one: Fighter, skill_id: number, friends: Fighter[], force: number): p_step_skill {
    const skill_hurts = friends.map((friend) => this.mend(one, friend, one.attack * force * this.spread));
    if ((one.skill ?? 1) >= drivesOutFrom)
      skill_hurts.push(...friends.flatMap((friend) => this.driveOut(friend, skill_id)));
    return new p_step_skill({ skill_id, jump_actor_sn: one.number, skill_hurts });
  }

  /** Heals somebody, as far as he can be healed. */
  private mend(one: Fighter, friend: Fighter, most: number, mark: number = HurtMark.Critical): p_fight_hurt {
    const amount = Math.min(Math.max(0, friend.most - friend.left), Math.round(most));
    friend.left += amount;
    one.cure += amount;
    return Object.assign(this.loss(friend, -amount), { params: [mark] });
  }

  private strikeWithWeapon(number: number): p_step_skill | null {
    const isLeft = number === leftWeapon;
    const bearer = this.fighters.find((one) => isOnLeft(one) === isLeft);
    const carried = this.weapons.find((one) => one.number === number);
    if (!bearer || !carried || !this.standing(isLeft)) return null;
    const before = bearer.hurt;
    const { skill_id, force, row } = carried.weapon;
    const enemies = this.enemiesOf(bearer);
    const inRow = enemies.filter((enemy) => rowOf(enemy) === row);
    const reached = inRow.length > 0 ? inRow : enemies;
    const skill = this.strike(bearer, skill_id, reached, force);
    carried.hurt += bearer.hurt - before;
    bearer.hurt = before;
    if (skill) this.leaveMark(skill, carried.weapon, reached);
    return skill;
  }

  private leaveMark(skill: p_step_skill, { leaves, takes }: CarriedWeapon, reached: readonly Fighter[]): void {
    const struck = reached.filter((enemy) => enemy.left > 0 && !hasDodged(enemy, skill.skill_hurts));
    // Bosses keep their rage.
    const men = struck.filter(({ monster }) => !monster);
    if (takes) skill.skill_hurts.push(...men.flatMap((enemy) => this.driveOut(enemy, skill.skill_id, takes)));
    const [strongest] = struck.toSorted((a, b) => b.attack - a.attack);
    if (leaves && strongest)
      skill.add_buffs.push(this.giveBuff([strongest], leaves, leaves === Buff.Weakness ? weakness : woundShare));
  }

  // ---- what passive skills do ----

  /** Lets the passive skills of all fighters work, and shows the name of each that does something. */
  private atWork(doing: (one: Fighter, virtue: Virtue) => Partial<p_rnd_event> | null): p_rnd_event[] {
    if (!this.standing(true) || !this.standing(false)) return [];
    return this.fighters.flatMap((one) =>
      (this.isThere(one) ? one.virtues : []).flatMap((name) => {
        const done = doing(one, virtues[name]);
        return done
          ? [new p_rnd_event({ ...done, skill_hurts: [callOut(one, name), ...(done.skill_hurts ?? [])] })]
          : [];
      }),
    );
  }

  private beginWith(one: Fighter, virtue: Virtue): Partial<p_rnd_event> | null {
    if (virtue === 'freeComrade') {
      const wounded = this.comradesOf(one).filter(({ buffs }) => wounds.some((wound) => buffs.has(wound)));
      const friend = this.weakestOf(wounded);
      return friend ? { skill_hurts: this.driveOut(friend, greatSkillOf(one.person), wounds) } : null;
    }
    if (virtue === 'outrun') return this.round === 1 ? {} : null;
    const boon = boonOf(virtue);
    if (!boon || (this.round > 1 && !boon.lasts)) return null;
    const reached = boon
      .reaches(this.fieldOf(one))
      // A fighter who has the same buff from somebody else keeps that one. Once it has ended, he gets this one.
      .filter((other) => shareOf(other, boon.buff) === 0);
    if (reached.length === 0) return null;
    return { add_buffs: [this.giveAtOnce(reached, boon.buff, boon.share, boon.lasts ? mostRounds : 1)] };
  }

  private endWith(one: Fighter, virtue: Virtue): Partial<p_rnd_event> | null {
    if (virtue !== 'recover' && virtue !== 'tend') return null;
    const friend = virtue === 'recover' ? one : this.weakestOf(this.comradesOf(one));
    const amount = friend ? Math.min(friend.most - friend.left, Math.round(friend.hp * virtueForce[virtue])) : 0;
    if (!friend || amount <= 0) return null;
    friend.left += amount;
    one.cure += amount;
    return { skill_hurts: [this.loss(friend, -amount)] };
  }

  private rejoice(one: Fighter, skill: p_step_skill): void {
    const name = nameFor(one, 'rejoice');
    if (!name || !skill.skill_hurts.some(hasFelled) || shareOf(one, Buff.Courage) >= virtueForce.rejoice) return;
    skill.add_buffs.push(this.giveBuff([one], Buff.Courage, virtueForce.rejoice));
    skill.other_hurts.push(callOut(one, name));
  }

  // ---- what soldiers have been drilled for ----

  /** Weakens the comrades of a fallen soldier whose fall they were drilled to fear, such as a standard-bearer. */
  private loseHeart(hurts: readonly p_fight_hurt[]): p_skill_buff[] {
    const fallen = hurts.filter(hasFelled);
    return fallen.flatMap(({ dest_actor_sn }) => {
      const one = this.fighters.find(({ number }) => number === dest_actor_sn);
      const comrades = one?.drill === 'hearten' ? this.comradesOf(one) : [];
      return comrades.length > 0 ? [this.giveBuff(comrades, Buff.Weakness, weakness)] : [];
    });
  }

  /**
   * Lets a comrade take a part of a blow on somebody: for a boss the healthiest one after a critical blow, for others a
   * man in the row before them who was drilled for it. Nobody falls by that.
   */
  private cover(skill: p_step_skill): p_fight_hurt[] {
    const hurt = skill.skill_hurts[0];
    const struck = this.struckAlone(skill);
    if (!struck || hurt.hurt_val >= 0 || hurt.extras.length > 0) return [];
    const isBossInNeed = struck.monster && hurt.params.includes(HurtMark.Critical);
    const [comrade] = this.comradesOf(struck)
      .filter((one) => isBossInNeed || (one.drill === 'cover' && rowOf(struck) > rowOf(one)))
      .sort((a, b) => b.left - a.left);
    const taken = Math.round(-hurt.hurt_val * coverShare);
    if (!comrade || comrade.left <= taken) return [];
    struck.left += taken;
    comrade.left -= taken;
    Object.assign(hurt, { prot_actor_sn: comrade.number, hurt_val: hurt.hurt_val + taken, dest_val: struck.left });
    return [this.loss(comrade, taken)];
  }

  /** The fighter whom a blow was meant for alone, if he still stands. */
  private struckAlone({ skill_hurts: [hurt, ...others] }: p_step_skill): Fighter | undefined {
    if (!hurt || others.length > 0) return undefined;
    return this.fighters.find(({ number, left }) => number === hurt.dest_actor_sn && left > 0);
  }

  // ---- what only bosses do ----

  /** Lets a boss strike back after a blow that he has blocked. Nobody falls by that. */
  private counter(one: Fighter, skill: p_step_skill): p_step_skill[] {
    const boss = this.struckAlone(skill);
    const amount = Math.min(one.left - 1, Math.round((boss?.attack ?? 0) * counterForce));
    if (!boss?.monster || !skill.skill_hurts[0].params.includes(HurtMark.Block) || amount <= 0) return [];
    one.left -= amount;
    boss.hurt += amount;
    return [
      new p_step_skill({
        trig_skill_id: attackOf(boss.person),
        src_actor_sn: boss.number,
        jump_actor_sn: one.number,
        skill_hurts: [this.loss(one, amount)],
      }),
    ];
  }

  /**
   * What the great skill of a boss does beside its damage: those whom it has struck can't be healed as far as before,
   * and he is no longer weakened.
   */
  private scar(boss: Fighter, { skill_id, skill_hurts }: p_step_skill): Partial<p_fight_step> {
    if (!boss.monster || skill_id !== greatSkillOf(boss.person)) return {};
    const struck = new Set(skill_hurts.filter(({ hurt_val }) => hurt_val < 0).map((hurt) => hurt.dest_actor_sn));
    const others = this.fighters.filter(({ number, left }) => left > 0 && struck.has(number));
    for (const one of others) one.most = Math.max(one.left, Math.round(one.most * scarred));
    const isFreed = !boss.isWeakened && boss.buffs.delete(Buff.Weakness);
    return {
      update_max_hps: others.map(vitalityOf),
      del_buffs: isFreed ? [freed(boss, Buff.Weakness)] : [],
    };
  }

  private suffer(): p_rnd_event[] {
    const wounded = this.fighters.filter(({ left, buffs }) => left > 0 && wounds.some((wound) => buffs.has(wound)));
    // A boss has so much life that he would lose too much: nobody loses more than the strongest attack on the field.
    const most = Math.max(...this.fighters.map(({ attack }) => attack));
    const skill_hurts = wounded.map((one) => {
      const amount = Math.round(Math.min(one.left, most, one.hp * woundShare));
      one.left -= amount;
      return this.loss(one, amount);
    });
    const add_buffs = this.loseHeart(skill_hurts).map((buff) =>
      Object.assign(buff, { before_hurt: BuffTime.BeforeHit }),
    );
    return [...(skill_hurts.length > 0 ? [new p_rnd_event({ skill_hurts, add_buffs })] : []), ...this.enrage()];
  }

  private enrage(): p_rnd_event[] {
    const bosses = this.fighters.filter(({ monster, left }) => monster && left > 0);
    if (this.round !== rage.from || bosses.length === 0) return [];
    for (const boss of bosses) boss.most = Math.round(boss.most * rage.vigour);
    const add_buffs = [
      this.giveAtOnce(bosses, Buff.Courage, rage.share, mostRounds),
      Object.assign(this.giveAtOnce(bosses, Buff.Vigour, 0, mostRounds), { extras: bosses.map(vitalityOf) }),
    ];
    return [new p_rnd_event({ add_buffs })];
  }
}

/** Whether somebody has dodged a blow. Its buffs don't reach him either. */
const hasDodged = ({ number }: Fighter, hurts: readonly p_fight_hurt[] = []) =>
  hurts.some(({ dest_actor_sn, hurt_type }) => dest_actor_sn === number && hurt_type === HurtType.Dodge);

const hasFelled = ({ hurt_val, dest_val }: p_fight_hurt) => hurt_val < 0 && dest_val === 0;

const callOut = ({ number, left }: Fighter, name: string) =>
  new p_fight_hurt({
    hurt_type: HurtType.BuffWord,
    dest_actor_sn: number,
    dest_val: left,
    hurt_val: wordOfVirtue(name),
  });

const poiseOf = ({ guise, monster }: Fighter) => ((guise ?? monster) ? Buff.LeadersPoise : Buff.Poise);

/** The event at the beginning of a round that shows who is about to use his great skill. */
const announcementOf = (fighters: ReadonlySet<Fighter>) =>
  new p_rnd_event({
    add_buffs: [Buff.Poise, Buff.LeadersPoise].map((buff_type) => {
      const actor_list = [...fighters]
        .filter((one) => poiseOf(one) === buff_type)
        .map(({ number: key }) => new p_kv({ key, val: 1 }));
      return new p_skill_buff({ buff_type, before_hurt: BuffTime.BeforeHit, actor_list });
    }),
  });

const freed = ({ number: actor_sn }: Fighter, buff: number) => new p_actor_buff({ actor_sn, buff_types: [buff] });
