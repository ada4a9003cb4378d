import { p_fight_rnd, p_fight_step, p_step_skill } from '#battle/recordMessages';
import { personWith } from '../../content/people.ts';
import { weight } from '../blowEffects.ts';
import { attackOf, greatSkillOf } from '../blows.ts';
import { leaderId } from '../monsters.ts';
import { Battle } from './battle.ts';

interface Deed {
  readonly by: string;
  readonly on: readonly string[];
  /** Which share of their life it costs each of them. */
  readonly costs: number;
  /** Whether he uses his great skill. */
  readonly isGreat?: boolean;
}

const champion = '吕布';
const brothers = ['张飞', '关羽', '刘备'];
const everybody = [...brothers, '赵云', '马超', '黄忠'];

/**
 * The course of the fight, which players know from the story: 吕布 throws back the three brothers, and only all of them
 * together bring him down.
 */
const rounds: readonly (readonly Deed[])[] = [
  [
    { by: champion, on: brothers, costs: 0.5, isGreat: true },
    { by: '赵云', on: ['董卓'], costs: 1, isGreat: true },
    { by: '马超', on: ['华雄'], costs: 1 },
    { by: '黄忠', on: ['袁绍'], costs: 1, isGreat: true },
    { by: '张角', on: everybody, costs: 0.1 },
  ],
  [
    { by: champion, on: ['张飞'], costs: 0.25 },
    { by: '关羽', on: ['张角'], costs: 1, isGreat: true },
  ],
  [
    { by: '刘备', on: [champion], costs: 0.25 },
    { by: '关羽', on: [champion], costs: 0.35 },
    { by: '张飞', on: [champion], costs: 1 },
  ],
];

const levels = { champion: 70, own: 60, foes: 50 };

function legend(id: number, usualLevel: number) {
  const person = personWith(id);
  const isChampion = person.name === champion;
  const level = isChampion ? levels.champion : usualLevel;
  const guise = isChampion ? leaderId(person) : undefined;
  return { person, guise, level, star: 5, hp: 450 * level, attack: 260 * level };
}

/** A battle that goes as the story tells, without dice. */
class StoryFight extends Battle {
  protected override fightRound(): void {
    const steps = (rounds[this.round - 1] ?? []).map((deed, index) => this.perform(deed, index + 1));
    this.rounds.push(new p_fight_rnd({ round: this.round, steps }));
  }

  private fighter(name: string) {
    return this.fighters.find(({ person }) => person.name === name)!;
  }

  private perform({ by, on, costs, isGreat }: Deed, step: number): p_fight_step {
    const one = this.fighter(by);
    const struck = on.map((name) => this.fighter(name));
    const skill_hurts = struck.map((enemy) => {
      const amount = Math.min(enemy.left, Math.round(costs * enemy.hp));
      enemy.left -= amount;
      one.hurt += amount;
      return this.loss(enemy, amount);
    });
    const usualWeight = struck.length === 1 ? weight.critical : 0;
    const plain = attackOf(one.person) + (this.isWon ? weight.last : usualWeight);
    const skill = new p_step_skill({
      skill_id: isGreat ? greatSkillOf(one.person) : plain,
      jump_actor_sn: struck[0].number,
      // 吕布 strikes one after the other.
      ...(by === champion && { play_cnt: struck.length }),
      skill_hurts,
    });
    return new p_fight_step({ step, src_actor_sn: one.number, skills: [skill] });
  }
}

/** The fight with which the story opens. */
export const fightAtHulao = ({ own, foes }: Record<'own' | 'foes', readonly number[]>): Battle =>
  new StoryFight(
    own.map((id) => legend(id, levels.own)),
    foes.map((id) => legend(id, levels.foes)),
    'hulao',
  );
