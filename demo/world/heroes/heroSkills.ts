import * as tables from '#core/config/allTables';
import { Career } from '#core/constants/Career';
import { ESkillType } from '#core/constants/ESkillType';
import { p_kv } from '#core/net/sharedRecords';
import { feats } from '../../content/feats.ts';
import { horde, isNameless, type Person, people } from '../../content/people.ts';
import { signOfSkill } from '../../content/skillSigns.ts';
import { type Virtue, virtues } from '../../content/virtues.ts';
import { Buff, woundOf } from '../blows.ts';
import { virtueForce } from '../campaign/battle.ts';
import { boons } from '../campaign/boons.ts';
import { strikesInTurn } from '../campaign/combatants.ts';
import { twistOf } from '../campaign/twists.ts';
import { careerOf, drivesOutFrom, firstGreatOf, greatForce, starOfSkill } from '../fighters.ts';
import { rowsOf } from '../rows.ts';

export const lastStar = 10;

/** By career, the names of the great skill, which fights show, and of two passive ones. */
const skillNames = [
  [],
  ['铁壁', '不动', '背水'],
  ['破军', '先登', '怒涛'],
  ['惊雷', '追风', '断金'],
  ['火攻', '奇谋', '连营'],
  ['鼓舞', '号令', '霸图'],
  ['回春', '济世', '养气'],
] as const;
/** The numbers of a hero's three skills. */
export const skillsOf = ({ id }: Pick<Person, 'id'>) => [1, 2, 3].map((place) => id * 10 + place);
/** The kind of condition in the client's table by which a skill opens with a star. */
const byStar = 2;
const skillLevels = [1, 2, 3, 4, 5];
/** A level of great skills that is described already, but can't be reached yet. */
const levelToCome = 6;
const neededStar = (place: number, level: number) => Math.min(lastStar, starOfSkill(place, level));

/** The gestures with which soldiers begin their great skills, by career. */
const usualGestures = ['', '举盾', '纵马', '拉满弓弦', '画起符咒', '擂鼓助威', '取出草药'];
/** The arts of strategists, by the wound that they leave. */
const callings = {
  [Buff.Burn]: { element: '烈火', wound: '灼烧', motto: '烈火焚尽全军' },
  [Buff.Frost]: { element: '寒冰', wound: '冰冻', motto: '寒冰封住全军' },
  [Buff.Shock]: { element: '惊雷', wound: '麻痹', motto: '惊雷击遍全军' },
};

/** What great skills do, by career. The shares are percents, mostly of the hero's attack. */
const greatEffects: readonly ((share: number, person: Person, level: number) => string)[] = [
  () => '',
  (share, person) => `${twistOf(person).wards?.told ?? ''}承受的伤害减少${share}%，并趁势一击。`,
  (share, person) =>
    `越过前排，冲击后排${twistOf(person).isWide ? '三' : '两'}名敌人，造成${share}%攻击的伤害，并削弱其攻击。`,
  (share, person) =>
    strikesInTurn(person)
      ? `燃起斗志，依次攻击三名敌人，共造成${share}%攻击的伤害。`
      : `对一名敌人连击三次，共造成${share}%攻击的伤害。`,
  (share, person) => {
    const { element, wound } = callings[woundOf(person)];
    return `以${element}攻击全体敌人，造成${share}%攻击的伤害，并使其${wound}。`;
  },
  (share) => `全体队友的攻击提升${share}%。`,
  (share, person, level) =>
    `为伤势最重的${twistOf(person).isWide ? '四' : '三'}名队友恢复生命，相当于${share}%攻击${level >= drivesOutFrom ? '，并驱散其减益' : ''}。`,
];
const percentOf = (share: number) => `${Math.round(100 * share)}%`;
/** What those passive skills do that work in fights. */
const deeds: Readonly<Record<Virtue, string>> = {
  daunt: `战斗开始时，震慑一名敌人，使其首回合攻击降低${percentOf(boons.daunt.share)}。`,
  keepCalm: `首回合承受的伤害减少${percentOf(boons.keepCalm.share)}。`,
  freeComrade: '每回合开始时，为一名队友清除灼烧、冰冻或麻痹。',
  recover: `每回合结束时，恢复自身${percentOf(virtueForce.recover)}生命。`,
  tend: `每回合结束时，为伤势最重的队友恢复${percentOf(virtueForce.tend)}生命。`,
  rejoice: `击败敌人后，攻击提升${percentOf(virtueForce.rejoice)}，持续到下回合结束。`,
  surprise: `首回合攻击提升${percentOf(boons.surprise.share)}。`,
  command: `首回合，其他阵营的队友攻击提升${percentOf(boons.command.share)}。`,
  outrun: '每回合抢在所有人之前出手。',
  outlive: '首次受到致命一击时不倒，撑到本回合结束。',
  rideAlone: `同排再无队友时，攻击提升${percentOf(boons.rideAlone.share)}。`,
  holdBridge: `同排再无队友时，承受的伤害减少${percentOf(boons.holdBridge.share)}。`,
  defyWounds: `生命一旦不足一半，攻击提升${percentOf(boons.defyWounds.share)}。`,
  defyOdds: `敌众我寡时，攻击提升${percentOf(boons.defyOdds.share)}。`,
};

/** What a passive skill adds to the attributes: less if it also does something in fights. */
export function passiveShare(person: Pick<Person, 'id'>, place: number, level: number): number {
  const isActive = (feats[person.id]?.virtues[place - 1] ?? '') in virtues;
  if (level === 0) return 0;
  return (isActive ? 0 : 0.05) + 0.05 * level;
}

/** The great skill of a boss in a few words, for his introduction. Each text ends with what helps against it. */
const mottos: readonly ((person: Person) => string)[] = [
  () => '',
  (person) => `以身为盾，${twistOf(person).wards ? '护住队友' : '寸步不退'}。惧谋略。`,
  (person) => `越过前排，冲击后排${twistOf(person).isWide ? '三' : '两'}人。惧防御。`,
  (person) => `${strikesInTurn(person) ? '三击连取三人' : '连出三击，只取一人'}。众将合攻可破。`,
  (person) => `${callings[woundOf(person)].motto}。惧突击。`,
  () => '振奋全军。他身在后排，宜先击破。',
  () => '救治残兵。他身在后排，宜先击破。',
];
/** Two heroes of a career do much the same, each with a gesture of his own. */
const mottoOf = (person: Person) => {
  const { gesture } = feats[person.id] ?? {};
  return `${gesture ? `${gesture}，` : ''}${mottos[careerOf(person)](person)}`;
};
const greatEffectOf = (person: Person, level: number) => {
  const career = careerOf(person);
  const effect = greatEffects[career](Math.round(100 * greatForce(career, level)), person, level);
  const { gesture = usualGestures[career] } = feats[person.id] ?? {};
  return `${gesture}，${effect}${twistOf(person).told ?? ''}`;
};
const nameOf = (person: Person, place: number) => {
  const { name, virtues = [] } = feats[person.id] ?? {};
  return [name, ...virtues][place] ?? skillNames[careerOf(person)][place];
};
const effectOf = (person: Person, place: number, level: number) =>
  place === 0
    ? greatEffectOf(person, level)
    : `${deeds[virtues[nameOf(person, place)]] ?? ''}自身${place === 1 ? '攻击' : '生命'}提升${Math.round(100 * passiveShare(person, place, level))}%。`;

function typeOfSkill(person: Person, place: number): number {
  if (place > 0) return ESkillType.passive_skill;
  // The client announces active skills, and those of soldiers shouldn't interrupt a fight.
  return isNameless(person) ? ESkillType.normal_skill : ESkillType.active_skill;
}

const skills = [...people, ...horde].flatMap((person) =>
  skillsOf(person).map((skill_id, place) => ({
    person,
    place,
    skill_id,
    name: nameOf(person, place),
    icon: place === 0 ? String(skill_id) : signOfSkill(skillNames[careerOf(person)][place]),
    color: person.quality,
    type: typeOfSkill(person, place),
    min_round: firstGreatOf(person),
    cd_rounds: 3,
    skill_seq: place + 1,
    word: place === 0 && careerOf(person) === Career.Healer ? 'word_dispel' : '',
    skill_desc: place === 0 ? mottoOf(person) : effectOf(person, place, 1),
  })),
);

/** The skills of a hero with so many stars, with their levels. */
export const learntBy = (person: Pick<Person, 'id'>, star: number) =>
  skillsOf(person).map((key, place) => {
    return new p_kv({ key, val: skillLevels.filter((level) => neededStar(place, level) <= star).length });
  });

export const skillRows = rowsOf(
  tables.cfg_skill,
  skills.map(({ person, place, ...skill }) => skill),
);

export const skillLevelRows = rowsOf(
  tables.cfg_skill_level,
  skills.flatMap(({ skill_id, person, place }) =>
    [...skillLevels, ...(place === 0 ? [levelToCome] : [])].map((level) => ({
      skill_id,
      level,
      is_close: level === levelToCome ? 1 : 0,
      skill_desc: effectOf(person, place, level),
      power: 100 * level,
      active_cond: `${byStar}|${neededStar(place, level)}`,
    })),
  ),
);
