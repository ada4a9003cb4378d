/** The blows and great skills of all fighters, and the states in which they leave those whom they reach. */
import { BuffDataVo } from '#battle/playback/BuffDataVo';
import * as tables from '#core/config/allTables';
import { Career } from '#core/constants/Career';
import { ColorUtil } from '#core/util/ColorUtil';
import { feats } from '../content/feats.ts';
import { horde, type Person, people } from '../content/people.ts';
import { remembered } from '../content/remembered.ts';
import { virtueWords } from '../content/virtues.ts';
import { feature } from '../server/World.ts';
import { effects, weight } from './blowEffects.ts';
import { careerOf, nationOf } from './fighters.ts';
import { rowsOf } from './rows.ts';

export const Buff = {
  Shield: 101,
  Courage: 102,
  Burn: 103,
  Weakness: 104,
  Frost: 105,
  Shock: 106,
  Poise: 107,
  /** The same preparation of a great skill, by the leader of a side: he stands in flames. */
  LeadersPoise: 108,
  /** Whoever has it is struck first, except by chargers. */
  Taunt: 109,
  /** Whoever has it only strikes when his great skill would be due next. */
  Charm: 110,
  /** Raises the greatest life that a fighter can have. The client knows this effect by its number. */
  Vigour: 461,
} as const;

/** The word that floats up from a fighter who is struck by the career that is strong against his own. */
export const counterMark = 10_001;

// ---- skills ----

/**
 * Whoever runs stops before his target. The client could also let him dash on through it: from the back row that would
 * take him out of the picture while one wants to see who has struck.
 */
const move = { stand: 0, run: 1 };

/** How the screen shakes under a blow: hardly for light ones, sideways for a halberd, up and down for a hammer. */
const shakes = { light: '60,1,2,1,0.9,1', firm: '90,1,3,4,0.9,1', wide: '130,1,8,2,0.9,1', heavy: '200,2,2,9,0.9,1' };

/** Plain attacks, by the weapon or the art that is seen. Their order gives the numbers of the skills. */
const attacks = {
  glaive: { effect: 11, combat_type: move.run, shock: shakes.firm },
  spear: { effect: 12, combat_type: move.run, shock: shakes.firm },
  flurry: { effect: 13, combat_type: move.run, shock: shakes.light },
  sword: { effect: 14, combat_type: move.run, shock: shakes.light },
  halberd: { effect: 15, combat_type: move.run, shock: shakes.wide },
  hammer: { effect: 16, combat_type: move.run, shock: shakes.heavy },
  bow: { effect: 21, combat_type: move.stand },
  blade: { effect: 22, combat_type: move.stand },
  scroll: { effect: 23, combat_type: move.stand },
  fan: { effect: 24, combat_type: move.stand },
  flute: { effect: 25, combat_type: move.stand },
  gourd: { effect: 26, combat_type: move.stand },
  staff: { effect: 27, combat_type: move.stand },
  fire: { effect: 31, combat_type: move.stand },
  ice: { effect: 32, combat_type: move.stand },
  thunder: { effect: 33, combat_type: move.stand },
  // Of a single hero: see `ownStrokes`
  dragon: { effect: 17, combat_type: move.run, shock: shakes.firm },
  serpent: { effect: 18, combat_type: move.run, shock: shakes.firm },
  birds: { effect: 19, combat_type: move.run, shock: shakes.light },
};
type Art = keyof typeof attacks;
const arts = Object.keys(attacks) as Art[];

/** Rare weapons that strike like another one. */
const alike: Readonly<Record<string, Art>> = { twin: 'sword', banner: 'spear' };

/** What strikers make of some weapons. */
const strikersArts: Partial<Record<Art, Art>> = { spear: 'flurry', glaive: 'blade' };

/** The weapon or art with which somebody fights. */
function artOf(person: Person): Art {
  const own = person.look?.weapon ?? 'sword';
  const weapon = alike[own] ?? (own as Art);
  if (careerOf(person) === Career.Strategist) return feats[person.id]?.element ?? 'fire';
  if (careerOf(person) !== Career.Striker) return weapon;
  return strikersArts[weapon] ?? weapon;
}

type Wound = (typeof Buff)['Burn' | 'Frost' | 'Shock'];
const wounds: Partial<Record<Art, Wound>> = { ice: Buff.Frost, thunder: Buff.Shock };
/** The state in which a strategist's art leaves those whom it hits: it hurts them for some rounds more. */
export const woundOf = (person: Person): Wound => wounds[artOf(person)] ?? Buff.Burn;

/** Heroes whose weapon is famous, and has a plain stroke of its own. */
const ownStrokes: Readonly<Record<number, Art>> = { 220101: 'dragon', 210201: 'serpent', 230301: 'birds' };
const strokeOf = (person: Person) => ownStrokes[person.id] ?? artOf(person);

export const attackOf = (person: Person) => arts.indexOf(strokeOf(person)) + 1;
/** What is heard when he swings his weapon. */
export const strokeSoundOf = (person: Person): string =>
  effects.find(({ effect_id }) => effect_id === attacks[strokeOf(person)].effect)?.sound ?? '';
export const greatSkillOf = (person: Person) => person.id * 10 + 1;

/** Effects of the great skills of strikers and strategists, by their art. All other careers have one effect each. */
const greatArts: Partial<Record<Art, number>> = {
  flurry: 45,
  halberd: 44,
  bow: 46,
  fire: 47,
  ice: 48,
  thunder: 49,
};

/** Effects of the great skills that only one hero has, as his story tells. */
const ownGreats: Readonly<Record<number, string>> = {
  210201: '52',
  220101: '53',
  110601: '54',
  310801: '55',
  215201: '56',
  120401: '57',
  260801: '58|51',
  230301: '59',
  340901: '71',
  340201: '72',
  450201: '73',
  350601: '74',
  160701: '75',
  360501: '76',
  460301: '77',
  440501: '78',
  440801: '79',
  240401: '80',
  150101: '81',
  250501: '82',
  350101: '83',
  450701: '84',
  320301: '85',
  230701: '86',
  330701: '87',
  130301: '88',
  420601: '89',
  410401: '90',
};

function greatLookOf(person: Person): Partial<tables.cfg_client_p6_skill> {
  switch (careerOf(person)) {
    case Career.Guard:
      return { effect_id: String(410 + nationOf(person)), combat_type: move.stand, action: 'block' };
    case Career.Charger:
      return { effect_id: '42', combat_type: move.run, shock: '260,2,7,3,0.9,1' };
    case Career.Supporter:
      return { effect_id: '50', combat_type: move.stand, shock: '200,2,0,4,0.9,1' };
    case Career.Healer:
      return { effect_id: '51', combat_type: move.stand };
    case Career.Strategist:
      return { effect_id: String(greatArts[artOf(person)]), combat_type: move.stand, shock: '400,2,8,5,0.9,1' };
    default: {
      const art = artOf(person);
      const combat_type = art === 'bow' || art === 'halberd' ? move.stand : move.run;
      // The halberd strikes again and again: there is no time to leap up for each blow.
      const action = art === 'halberd' ? 'attack' : 'kill';
      return { effect_id: String(greatArts[art] ?? 43), combat_type, action, shock: '420,3,7,5,0.9,1' };
    }
  }
}

/** Lights that belong to a single hero: that of the river, of spring, of the yellow sky, of a kingdom. */
const ownFuries: Readonly<Record<number, number>> = { 160701: 7, 360501: 8, 440501: 5, 250501: 6, 350101: 3 };

/** The light behind a great skill: it has the colour of the skill's element, or of the hero's career. */
const furyOf = (person: Person) =>
  ownFuries[person.id] ?? ({ fire: 2, ice: 7 } as Partial<Record<Art, number>>)[artOf(person)] ?? careerOf(person);

/**
 * The picture that fills the screen before the great skill of a rare hero. The most famous come alive in theirs, and so
 * stay a little longer.
 */
function splashOf(person: Person): Partial<tables.cfg_client_p6_skill> | null {
  const { id, quality } = person;
  if (quality < ColorUtil.QUALITY_RED) return null;
  const isLiving = quality === ColorUtil.QUALITY_GOLD;
  return { fulleffname: isLiving ? `${id}.sk` : `${id}_battle`, short_effect: airOf(person) };
}

/** What drifts through the picture of a hero, such as leaves: it belongs to his nation. */
const airOf = (person: Person) => `hero_nation_bg_${nationOf(person)}.sk,110,-280`;

const plainSkills = arts.flatMap((art, index) => {
  const { effect, combat_type, shock } = { shock: '', ...attacks[art] };
  const skill = { skill_id: index + 1, action: 'attack', combat_type, effect_id: String(effect), shock };
  const heavy = (more: number, beside: number) =>
    combat_type === move.stand ? String(effect + more) : `${beside}|${effect}`;
  return [
    skill,
    {
      ...skill,
      skill_id: skill.skill_id + weight.critical,
      effect_id: heavy(weight.critical, 61),
      shock: '160,1,6,3,0.9,1',
    },
    {
      ...skill,
      skill_id: skill.skill_id + weight.last,
      effect_id: heavy(weight.last, 62),
      shock: '520,3,11,7,0.9,1',
      short_bg: 'fury0',
    },
  ];
});

/** Only heroes leap up first. */
const commonCharge = { effect_id: '41', action: 'attack' };

const skills: Partial<tables.cfg_client_p6_skill>[] = [
  ...plainSkills,
  ...horde.map((person) => ({
    skill_id: greatSkillOf(person),
    action: 'kill',
    ...greatLookOf(person),
    ...(careerOf(person) === Career.Charger && commonCharge),
  })),
  // Behind heroes shines the light of their career. The most famous stand in the place of their legend.
  ...people.map((person) => ({
    skill_id: greatSkillOf(person),
    skill_name: `${person.name}绝技`,
    action: 'kill',
    ...splashOf(person),
    // The name of a skill that only this hero has flares up as it hits.
    ...(ownGreats[person.id] && !splashOf(person) && { short_icon: String(greatSkillOf(person)) }),
    short_bg: remembered[person.id] ? `legend${person.id}` : `fury${furyOf(person)}`,
    ...greatLookOf(person),
    ...(ownGreats[person.id] && { effect_id: ownGreats[person.id] }),
  })),
];

export const plainSkillRows = rowsOf(
  tables.cfg_skill,
  plainSkills.map(({ skill_id }) => ({ skill_id, name: '普通攻击', icon: String(skill_id % 100), type: 1 })),
);

const poise = {
  name: '蓄势',
  icon: 'poised',
  desc: '本回合将施放绝技，倒下则落空',
  effect_order: 2,
  word: 'word_poised',
  gain_type: 1,
};

export const blows = feature()
  .sparseTable(tables.cfg_client_p6_effect, effects)
  .sparseTable(tables.cfg_client_p6_skill, skills)
  .table(tables.cfg_skill, plainSkillRows)
  .sparseTable(tables.cfg_buff_type, [
    {
      type_id: Buff.Shield,
      name: '护盾',
      icon: 'shield',
      desc: '受到的伤害降低，幅度视技能而定',
      effect: 301,
      word: 'word_defence_up',
      gain_type: 1,
    },
    {
      type_id: Buff.Courage,
      name: '士气',
      icon: 'courage',
      desc: '攻击提升，幅度视技能而定',
      effect: 303,
      effect_order: 1,
      scale_size: 1.15,
      word: 'word_attack_up',
      gain_type: 1,
    },
    {
      type_id: Buff.Burn,
      name: '灼烧',
      icon: 'burn',
      desc: '每回合损失【5%】生命',
      effect: 302,
      word: 'word_burn',
      // Fire melts ice.
      del_buff_types: String(Buff.Frost),
    },
    { type_id: Buff.Frost, name: '冰冻', icon: 'freeze', desc: '每回合损失【5%】生命', word: 'word_freeze' },
    { type_id: Buff.Shock, name: '麻痹', icon: 'shock', desc: '每回合损失【5%】生命', word: 'word_shock' },
    {
      type_id: Buff.Weakness,
      name: '虚弱',
      icon: 'weakness',
      desc: '攻击降低【15%】，普通攻击后层数减1',
      word: 'word_attack_down',
      duration_type: BuffDataVo.BUFF_DURATION_TYPE_3,
    },
    {
      type_id: Buff.Taunt,
      name: '嘲讽',
      icon: 'taunt',
      desc: '除突击外，敌人优先攻击他',
      word: 'word_taunt',
      gain_type: 1,
    },
    { type_id: Buff.Charm, name: '魅惑', icon: 'charm', desc: '下一次绝技落空', word: 'word_charm' },
    { ...poise, type_id: Buff.Poise, effect: 305 },
    { ...poise, type_id: Buff.LeadersPoise, effect: 304 },
    {
      type_id: Buff.Vigour,
      name: '血勇',
      icon: 'vigour',
      desc: '生命上限提升【10%】',
      word: 'word_vigour_up',
      gain_type: 1,
    },
    { type_id: counterMark, name: '克制', icon: 'slash', word: 'word_prevail' },
    ...virtueWords.map((row) => ({ ...row, icon: 'slash' })),
  ]);
