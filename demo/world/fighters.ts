import * as tables from '#core/config/allTables';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { type Person, people } from '../content/people.ts';
import { feature } from '../server/World.ts';
import { rowsOf } from './rows.ts';

/** How fighters, their skills and the places of their fights look. */

export const nationOf = ({ id }: Person) => Math.floor(id / 100_000);
export const careerOf = ({ id }: Person) => Math.floor(id / 10_000) % 10;

export const Career = { Guard: 1, Charger: 2, Striker: 3, Strategist: 4, Supporter: 5, Healer: 6 } as const;

// ---- models ----

/** Animations of files drawn for skeletons. */
const skeletonFile = 3;
const { MODEL_ACTION, MODEL_LIHUI } = ESkeletonType;

/** Spearmen, swordsmen and archers of each nation: 1201 is a spearman of the second. */
const soldiers = [1, 2, 3, 4].flatMap((nation) => [1, 2, 3].map((arm) => 1000 + 100 * nation + arm));
export const soldierOf = (person: Person) => 1000 + 100 * nationOf(person) + (careerOf(person) % 3) + 1;

const modelOf = (id: number) => `model_${id}`;
const animation = (ani_name: string, url_num: number, id: number) => ({
  ani_name,
  res_type: skeletonFile,
  url_num,
  res_name: String(id),
});

// ---- skills ----

export const Buff = { Shield: 101, Courage: 102, Burn: 103, Weakness: 104 } as const;

const fly = { not: 0, one: 1, each: 2 };
const place = { user: 1, target: 2, targetOnMap: 4, enemies: 5 };
const onTarget = { play_pos: place.target, offsetY: -60 };
const hits = { blow: 201, fire: 202, light: 203, cure: 204 };

const effects: Partial<tables.cfg_client_p6_effect>[] = [
  { effect_id: 11, effect: 'slash', ...onTarget, delay: 120, time_out: 420, hit_effect_id: hits.blow },
  { effect_id: 12, effect: 'thrust', ...onTarget, delay: 120, time_out: 400, hit_effect_id: hits.blow },
  { effect_id: 13, effect: 'fly_arrow', fly: fly.one, delay: 250, fly_speed: 1500, hit_effect_id: hits.blow },
  { effect_id: 14, effect: 'fly_fire', fly: fly.each, bezier: 120, delay: 250, hit_effect_id: hits.fire },
  { effect_id: 15, effect: 'buff', play_pos: place.user, offsetY: -60, time_out: 900, hit_effect_id: hits.cure },
  { effect_id: 16, effect: 'heal', play_pos: place.user, offsetY: -60, time_out: 900, hit_effect_id: hits.cure },
  { effect_id: 17, effect: 'lightning', play_pos: place.enemies, delay: 100, time_out: 900, hit_effect_id: hits.light },
  { effect_id: hits.blow, effect: 'hit', ...onTarget, time_out: 400, fly_type: 1 },
  { effect_id: hits.fire, effect: 'fire', ...onTarget, time_out: 700, fly_type: 1 },
  {
    effect_id: hits.light,
    effect: 'critical',
    ...onTarget,
    time_out: 900,
    delay_harm: '{100,30}|{200,30}|{200,40}',
    fly_type: 3,
  },
  { effect_id: hits.cure, effect: 'levelUp', ...onTarget, time_out: 800 },
  { effect_id: 301, effect: 'hudun', ...onTarget },
  { effect_id: 302, effect: 'debuff', ...onTarget },
];

const move = { stand: 0, run: 1, dash: 2 };

/** The plain attack of each career, and what its heroes do when they are great. */
const styles = [
  { attack: { effect_id: '11', combat_type: move.run }, great: { effect_id: '15', combat_type: move.stand } },
  { attack: { effect_id: '12', combat_type: move.run }, great: { effect_id: '12', combat_type: move.dash } },
  { attack: { effect_id: '13', combat_type: move.stand }, great: { effect_id: '11', combat_type: move.run } },
  { attack: { effect_id: '14', combat_type: move.stand }, great: { effect_id: '17', combat_type: move.stand } },
  { attack: { effect_id: '13', combat_type: move.stand }, great: { effect_id: '15', combat_type: move.stand } },
  { attack: { effect_id: '13', combat_type: move.stand }, great: { effect_id: '16', combat_type: move.stand } },
];
export const attackOf = (person: Person) => careerOf(person);
export const greatSkillOf = (person: Person) => person.id * 10 + 1;
/** The divine weapon that goes to war, and what it does every third round. */
export const weapon = 900;
export const weaponSkill = 21;

/** The most famous show themselves first. */
const hasSplash = ({ quality }: Person) => quality === 6;

const skills: Partial<tables.cfg_client_p6_skill>[] = [
  ...styles.map(({ attack }, index) => ({ skill_id: index + 1, action: 'attack', ...attack })),
  ...people.map((person) => ({
    skill_id: greatSkillOf(person),
    action: 'kill',
    fulleffname: hasSplash(person) ? String(person.id) : '',
    shock: careerOf(person) === Career.Strategist ? '400,2,8,5,0.9,1' : '',
    ...styles[careerOf(person) - 1]!.great,
  })),
  { skill_id: weaponSkill, action: 'attack', effect_id: '17', fulleffname: '900001', shock: '500,2,10,6,0.9,1' },
];

/** Places and music of fights. */
export const fighters = feature()
  .table(
    tables.cfg_client_p6_skin,
    [...people.map(({ id }) => id), ...soldiers].map((skin_id) => ({
      skin_id,
      skin_url: modelOf(skin_id),
      size: 1,
      width: 60,
      height: 140,
    })),
  )
  .table(
    tables.cfg_ani_atlas_map_t8,
    rowsOf(tables.cfg_ani_atlas_map_t8, [
      ...[...people.map(({ id }) => id), ...soldiers].map((id) => animation(modelOf(id), MODEL_ACTION, id)),
      ...people.map(({ id }) => animation(String(id), MODEL_LIHUI, id)),
    ]),
  )
  .table(tables.cfg_client_p6_effect, rowsOf(tables.cfg_client_p6_effect, effects))
  .table(tables.cfg_client_p6_skill, rowsOf(tables.cfg_client_p6_skill, skills))
  .table(
    tables.cfg_skill,
    rowsOf(tables.cfg_skill, [
      ...styles.map((_, index) => ({ skill_id: index + 1, name: '普通攻击', icon: String(index + 1), type: 1 })),
      { skill_id: weaponSkill, name: '神兵天降', icon: 'weapon', type: 2 },
    ]),
  )
  .table(
    tables.cfg_buff_type,
    rowsOf(tables.cfg_buff_type, [
      {
        type_id: Buff.Shield,
        name: '护盾',
        icon: 'shield',
        desc: '受到的伤害降低【20%】',
        effect: 301,
        word: 'word_defence_up',
        gain_type: 1,
      },
      {
        type_id: Buff.Courage,
        name: '士气',
        icon: 'courage',
        desc: '攻击提升【15%】',
        word: 'word_attack_up',
        gain_type: 1,
      },
      { type_id: Buff.Burn, name: '灼烧', icon: 'burn', desc: '每回合损失【5%】生命', effect: 302, word: 'word_burn' },
      { type_id: Buff.Weakness, name: '虚弱', icon: 'weakness', desc: '攻击降低【15%】', word: 'word_attack_down' },
    ]),
  )
  .table(tables.cfg_sweapon, rowsOf(tables.cfg_sweapon, [{ type_id: weapon, min_round: 3, cd_rounds: 3 }]))
  .table(tables.cfg_scene, [
    { name: 'scene1', bg_img: 'valley', sound: 'fight' },
    { name: 'scene2', bg_img: 'meadow', sound: 'fight' },
  ]);
