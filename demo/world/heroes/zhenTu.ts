import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ESkillType } from '#core/constants/ESkillType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_kv, type p_role_profile, p_zhentu_info } from '#core/net/sharedRecords';
import { ZhenTuDataCenter } from '#modules/heroes/zhenTu/ZhenTuDataCenter';
import { ZhenTuVo } from '#modules/heroes/zhenTu/ZhenTuVo';
import {
  m_zhentu_info_toc,
  m_zhentu_info_tos,
  m_zhentu_upgrade_toc,
  m_zhentu_upgrade_tos,
} from '#modules/heroes/zhenTu/zhenTuMessages';
import { nameOfAttribute } from '../../content/attributes.ts';
import { signOfSkill } from '../../content/skillSigns.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, refund, shortage, summed } from '../costs.ts';
import {
  attack,
  attackIncrease,
  attributeCells,
  type Gain,
  hp,
  magicDefence,
  physicalDefence,
  speed,
} from '../items/attributes.ts';
import { chartItems, chartPieces } from '../items/charts.ts';
import { bagOf } from '../items/items.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { rowsOf } from '../rows.ts';
import { stageOf } from '../stages.ts';
import { day, now } from '../time.ts';
import { chartSeal } from './heroMaterials.ts';

const { OP_TYPE_ACTIVE, OP_TYPE_ADD, OP_TYPE_RESET, OP_TYPE_UPDATE } = ZhenTuDataCenter;

// ---- chapters ----

const chapters = [
  { needs: 0, level: 30, entries: ['天覆', '地载', '风扬', '云垂', '龙飞', '虎翼'], skills: ['四奇', '四正'] },
  { needs: 70, level: 42, entries: ['鸟翔', '蛇蟠', '锋矢', '雁行', '鱼鳞', '鹤翼'], skills: ['合围', '穿插'] },
  { needs: 180, level: 54, entries: ['长蛇', '方圆', '偃月', '却月', '车悬', '衡轭'], skills: ['固守', '奇袭'] },
  { needs: 320, level: 60, entries: ['两仪', '四象', '五行', '七星', '九宫', '太极'], skills: ['阴阳', '变化'] },
].map((chapter, index) => ({ ...chapter, chapter: index + 1, upgradeLevel: chapter.level + 4 }));
/** The chapter from which missing items are composed by themselves when an entry is learnt. */
const selfComposing = 4;

const chapterOf = (number: number) => chapters[number - 1];

// ---- entries: learnt once, then they get stars ----

const lastLevel = 4;
const codes = [attack, hp, attackIncrease, physicalDefence, speed];
const weights = new Map([
  [hp, 14],
  [attackIncrease, 2],
  [speed, 0.06],
]);

interface Entry {
  readonly mission: number;
  readonly chapter: number;
  readonly place: number;
  readonly name: string;
}

const entries: readonly Entry[] = chapters.flatMap(({ chapter, entries: names }) =>
  names.map((name, place) => ({ mission: 100 * chapter + place + 1, chapter, place, name: `${name}阵` })),
);

/** What a level of an entry adds to the value of the charts: the first one, which learns it, counts double. */
function valueAt({ chapter }: Entry, level: number): number {
  if (level === 0) return 0;
  return (level === 1 ? 8 : 4) * chapter;
}

/** Whether an entry brings a skill: the last one of each chapter does. */
const bringsSkill = ({ place }: Entry) => place === 5;
const entrySkill = ({ mission }: Entry) => 240_000 + mission;
/** The pass of the campaign that has to be won for an entry. */
const passFor = (entry: Entry) => (bringsSkill(entry) ? 48 * entry.chapter : 0);
const entrySkillGains = (entry: Entry, level: number): Gain[] =>
  bringsSkill(entry) && level === 1 ? [[magicDefence, 100 * entry.chapter]] : [];

function gainsAt({ chapter, place }: Entry, level: number): Gain[] {
  if (level === 0) return [];
  const wanted = [codes[place % codes.length], codes[(place + 1) % codes.length]];
  return wanted.map((code) => [code, Math.round(50 * chapter * level * (weights.get(code) ?? 1))]);
}

function pricesAt({ chapter, place }: Entry, level: number): Price[] {
  if (level >= lastLevel) return [];
  const first = (chapter + place) % chartItems.length;
  const second = (first + 3) % chartItems.length;
  return [first, second].map((item, index) => [chartItems[item].type_id, level + 1 + index]);
}

// ---- skills of the chapters ----

const lastSkillLevel = 3;
const skills = chapters.flatMap(({ chapter, skills: names }) =>
  names.map((name, place) => ({
    mission: 10 * chapter + place + 1,
    chapter,
    place,
    name,
    skill_id: 241_000 + 10 * chapter + place,
  })),
);
type Skill = (typeof skills)[number];
const skillValueFor = ({ chapter, place }: Skill, level: number) => 14 * chapter * (level + 1) + 10 * place;
const sealPrice = (level: number): Price => [chartSeal, 2 * (level + 1)];
function skillGainsAt({ chapter, place }: Skill, level: number): Gain[] {
  if (level === 0) return [];
  return place === 0 ? [[attack, 120 * chapter * level]] : [[hp, 1600 * chapter * level]];
}

// ---- the player's ----

const learntBy = perPlayer((player) => ({
  levels: new Map<number, number>(stageOf(player).level > 60 ? [[101, 1]] : []),
  skills: new Map<number, number>(),
  wishes: new Set<number>(),
  resetFrom: new Map<number, number>(),
}));

const levelOf = (player: Player, { mission }: Entry) => learntBy(player).levels.get(mission) ?? 0;
const skillLevelOf = (player: Player, { mission }: Skill) => learntBy(player).skills.get(mission) ?? 0;

/** The value of what the player has learnt in a chapter, or in all of them. */
export const chartValue = (player: Player, chapter?: number) =>
  entries
    .filter((entry) => chapter === undefined || entry.chapter === chapter)
    .flatMap((entry) => numbersFrom(1, levelOf(player, entry)).map((level) => valueAt(entry, level)))
    .reduce((sum, value) => sum + value, 0);

/** What all heroes gain by entries and skills. */
const gainsOfLearnt = (levels: ReadonlyMap<number, number>, awake: ReadonlyMap<number, number>): Gain[] => [
  ...entries.flatMap((entry) =>
    numbersFrom(1, levels.get(entry.mission) ?? 0).flatMap((level) => [
      ...gainsAt(entry, level),
      ...entrySkillGains(entry, level),
    ]),
  ),
  ...skills.flatMap((skill) => skillGainsAt(skill, awake.get(skill.mission) ?? 0)),
];

export function chartGains(player: Player): Gain[] {
  const { levels, skills: awake } = learntBy(player);
  return gainsOfLearnt(levels, awake);
}

export function gainsOfCharts(infos: readonly p_zhentu_info[]): Gain[] {
  const levelsIn = (lists: readonly (readonly p_kv[])[]) => new Map(lists.flat().map(({ key, val }) => [key, val]));
  return gainsOfLearnt(
    levelsIn(infos.map(({ upgrade_list }) => upgrade_list)),
    levelsIn(infos.map(({ skill_list }) => skill_list)),
  );
}

function isOpen(player: Player, chapter: number): boolean {
  const { needs = Number.POSITIVE_INFINITY, level = 0 } = chapterOf(chapter) ?? {};
  return roleOf(player).attr.level >= level && chartValue(player) >= needs;
}

const listOf = (levels: ReadonlyMap<number, number>, ids: readonly number[]) =>
  ids.flatMap((key) => (levels.has(key) ? [new p_kv({ key, val: levels.get(key)! })] : []));

function chartInfo(player: Player, chapter: number): p_zhentu_info {
  const { levels, skills: awake, wishes, resetFrom } = learntBy(player);
  const own = entries.filter((entry) => entry.chapter === chapter).map(({ mission }) => mission);
  const ownSkills = skills.filter((skill) => skill.chapter === chapter).map(({ mission }) => mission);
  return new p_zhentu_info({
    chapter,
    reset_cd: resetFrom.get(chapter) ?? 0,
    collect_list: own.filter((mission) => wishes.has(mission)),
    upgrade_list: listOf(levels, own),
    skill_list: listOf(awake, ownSkills),
  });
}

const infoOf = (player: Player) =>
  new m_zhentu_info_toc({ list: chapters.map(({ chapter }) => chartInfo(player, chapter)) });

// ---- what is done with them ----

/**
 * Changes a price so that missing items are replaced by the materials they are composed of. Undefined if the player
 * can't pay that either.
 */
function composing(player: Player, prices: readonly Price[]): Price[] | undefined {
  const owned = (typeId: number) => bagOf(player).count(typeId);
  const paid = prices.flatMap(([typeId, num]): Price[] => {
    const missing = Math.max(0, num - owned(typeId));
    const recipe = chartPieces.find(({ target_item_id }) => target_item_id === typeId);
    if (missing === 0 || !recipe) return [[typeId, num]];
    return [...(num > missing ? [[typeId, num - missing] as const] : []), [recipe.item_id, missing * recipe.need_num]];
  });
  return summed(paid).every(([typeId, num]) => owned(typeId) >= num) ? paid : undefined;
}

function raise(player: Player, missionId: number): Answers {
  const entry = entries.find(({ mission }) => mission === missionId);
  const level = entry ? levelOf(player, entry) : lastLevel;
  if (!entry || level >= lastLevel) return refusal('阵图已满星');
  if (!isOpen(player, entry.chapter)) return refusal('章节尚未开启');
  if (level > 0 && roleOf(player).attr.level < chapterOf(entry.chapter)!.upgradeLevel) return refusal('主公等级不足');
  const prices = pricesAt(entry, level);
  const paid = pay(player, (entry.chapter === selfComposing && composing(player, prices)) || prices);
  if (!paid) return shortage(player, prices);
  learntBy(player).levels.set(missionId, level + 1);
  learntBy(player).wishes.delete(missionId);
  return paid;
}

function awaken(player: Player, skillId: number): Answers {
  const skill = skills.find(({ mission }) => mission === skillId);
  const level = skill ? skillLevelOf(player, skill) : lastSkillLevel;
  if (!skill || level >= lastSkillLevel) return refusal('技能已满级');
  if (chartValue(player, skill.chapter) < skillValueFor(skill, level)) return refusal('阵图值不足');
  const price = sealPrice(level);
  const paid = pay(player, [price]);
  if (!paid) return shortage(player, [price]);
  learntBy(player).skills.set(skillId, level + 1);
  return paid;
}

function wish(player: Player, missionId: number): Answers {
  const { wishes } = learntBy(player);
  if (!wishes.delete(missionId)) wishes.add(missionId);
  return [];
}

function refundSkill(player: Player, skill: Skill): Price[] {
  const level = skillLevelOf(player, skill);
  learntBy(player).skills.delete(skill.mission);
  return numbersFrom(0, level - 1).map(sealPrice);
}

function refundChapter(player: Player, chapter: number): Price[] {
  const own = entries.filter((entry) => entry.chapter === chapter);
  const prices = own.flatMap((entry) =>
    numbersFrom(0, levelOf(player, entry) - 1).flatMap((level) => pricesAt(entry, level)),
  );
  for (const { mission } of own) learntBy(player).levels.delete(mission);
  const ownSkills = skills.filter((skill) => skill.chapter === chapter);
  return [...prices, ...ownSkills.flatMap((skill) => refundSkill(player, skill))];
}

/**
 * Gives back the prices of chapters whose condition isn't met any more. The last one goes first, as the value of each
 * may have opened others.
 */
function refundClosed(player: Player): Price[] {
  const closed = chapters.findLast(({ chapter }) => !isOpen(player, chapter) && chartValue(player, chapter) > 0);
  return closed ? [...refundChapter(player, closed.chapter), ...refundClosed(player)] : [];
}

/** Forgets a chapter or a skill and gives back its price. Chapters that were open by its value go with it. */
function reset(player: Player, skillId: number, chapter: number): Answers {
  const skill = skills.find(({ mission }) => mission === skillId);
  if (skill) return refund(player, refundSkill(player, skill));
  const { resetFrom } = learntBy(player);
  if ((resetFrom.get(chapter) ?? 0) > now()) return refusal('重置冷却中');
  const prices = refundChapter(player, chapter);
  if (prices.length === 0) return refusal('本章尚未激活阵图');
  resetFrom.set(chapter, now() + day);
  return refund(player, [...prices, ...refundClosed(player)]);
}

const works: Readonly<Record<number, (player: Player, target: number, chapter: number) => Answers>> = {
  [OP_TYPE_ACTIVE]: raise,
  [OP_TYPE_UPDATE]: awaken,
  [OP_TYPE_ADD]: wish,
  [OP_TYPE_RESET]: reset,
};

function upgrade(player: Player, { op_type, chapter, id: target }: m_zhentu_upgrade_tos): Answers {
  const done = works[op_type]?.(player, target, chapter);
  if (!Array.isArray(done)) return done;
  const update_list = chartInfo(player, chapter);
  return [...done, new m_zhentu_upgrade_toc({ op_type, chapter, id: target, update_list })];
}

/** What a level of a skill gives all heroes, in words. */
const effectOf = (skill: Skill, level: number) =>
  skillGainsAt(skill, level)
    .map(([code, value]) => `全体武将${nameOfAttribute(code)}提升${value}`)
    .join('，');

/** Formation charts: entries that are learnt, and skills that awaken with the value of these. */
export const zhenTu = feature()
  .system(id.ZhEN_TU, { name: '阵图', about: '排兵布阵，以图制胜。', level: 30 })
  .icon(id.ZhEN_TU, { at: id.MAIN_ROLE, order: 60 })
  .table(
    tables.cfg_zhentu,
    chapters.map(({ chapter, level, needs, upgradeLevel }) => ({
      chapter,
      level,
      cost_zhentu: needs,
      upgrade_level: upgradeLevel,
      isAuto: chapter === selfComposing ? 1 : 0,
      reset_time: 1,
    })),
  )
  .table(tables.cfg_zhentu_combo, [
    { comobo_type: 10_001, comobo_name: '全部' },
    { comobo_type: 10_002, comobo_name: '心愿单' },
    { comobo_type: 10_003, comobo_name: '特殊技能' },
    { comobo_type: attack, comobo_name: '攻击' },
    { comobo_type: hp, comobo_name: '生命' },
    { comobo_type: attackIncrease, comobo_name: '攻击加成' },
  ])
  .table(
    tables.cfg_zhentu_upgrade,
    entries.flatMap((entry) =>
      numbersFrom(0, lastLevel).map((level) => ({
        mission_id: entry.mission,
        level,
        chapter: entry.chapter,
        name: entry.name,
        icon_type: entry.place + 1,
        cost_item: pricesAt(entry, level)
          .map(([typeId, num]) => `{${typeId},${num}}`)
          .join('|'),
        get_zhentu: valueAt(entry, level),
        pass_limit: passFor(entry),
        skill_id: bringsSkill(entry) && level === 1 ? entrySkill(entry) : 0,
        ...attributeCells(gainsAt(entry, level)),
        ...attributeCells(entrySkillGains(entry, level), 'skill_attr_'),
      })),
    ),
  )
  .table(
    tables.cfg_zhentu_skill,
    skills.flatMap((skill) =>
      numbersFrom(0, lastSkillLevel).map((level) => ({
        mission_id: skill.mission,
        level,
        chapter: skill.chapter,
        name: skill.name,
        skill_id: skill.skill_id,
        skill_icon: signOfSkill(skill.name),
        cost_zhentu: level < lastSkillLevel ? skillValueFor(skill, level) : 0,
        cost_item: level < lastSkillLevel ? cellOf(sealPrice(level)) : '',
        ...attributeCells(skillGainsAt(skill, level)),
      })),
    ),
  )
  .table(
    tables.cfg_skill,
    rowsOf(tables.cfg_skill, [
      ...skills.map((skill) => {
        const { skill_id, name } = skill;
        return { skill_id, name, skill_desc: effectOf(skill, 1), icon: signOfSkill(name) };
      }),
      ...entries.filter(bringsSkill).map((entry) => ({
        skill_id: entrySkill(entry),
        name: entry.name,
        skill_desc: `全体武将${nameOfAttribute(magicDefence)}提升${100 * entry.chapter}`,
        icon: 'shield',
      })),
    ]).map((row) => ({ ...row, color: 5, type: ESkillType.passive_skill })),
  )
  .sparseTable(tables.cfg_skill_level, [
    ...skills.flatMap((skill) =>
      numbersFrom(1, lastSkillLevel).map((level) => ({
        skill_id: skill.skill_id,
        level,
        skill_desc: effectOf(skill, level),
        power: 400 * level,
      })),
    ),
    // These skills have a single level, and no other text for it.
    ...entries.filter(bringsSkill).map((entry) => ({ skill_id: entrySkill(entry), level: 1, power: 300 })),
  ])
  .answer(m_zhentu_info_tos, (_, player) => infoOf(player))
  .answer(m_zhentu_upgrade_tos, (request, player) => upgrade(player, request))
  .opensWith(ModuleCommand.OPEN_ZHEN_TU_UPDATE_DIALOG, (player) => new ZhenTuVo(chartInfo(player, 1)))
  .opensWith(ModuleCommand.OPEN_ZHEN_TU_ATTR_TIPS_SINGLE_DIALOG, () => [ZhenTuDataCenter.instance.getMySumAttr()])
  .opensWith(ModuleCommand.OPEN_ZHEN_TU_SKILL_SHOW_DIALOG, () => new p_kv({ key: 11, val: 1 }))
  .opensWith(ModuleCommand.OPEN_ZHEN_TU_SKILL_UPDATE_DIALOG, () => new p_kv({ key: 11, val: 0 }))
  .opensWith(ModuleCommand.OPEN_ZHEN_TU_SKILL_UPDATE_SUCCESS_DIALOG, () => new p_kv({ key: 11, val: 1 }))
  .opensWith(ModuleCommand.OPEN_ZHEN_TU_MISSION_ATTR_DIALOG, () => 101)
  .opensWith(ModuleCommand.OPEN_ZHEN_TU_PATH_DIALOG, () => ({ item: chartItems[0].type_id }))
  .opensWith(ModuleCommand.OPEN_ZHEN_TU_COMPOSE_DIALOG, () => ({ item: chartPieces[0].item_id }));

/** The charts of another player: some entries of the first chapter. */
export const chartsOf = ({ role_id, level }: Pick<p_role_profile, 'role_id' | 'level'>) =>
  chapters.slice(0, 1).flatMap(({ chapter, level: needed, upgradeLevel }) => {
    if (level < needed) return [];
    const own = entries.filter((entry) => entry.chapter === chapter).slice(0, 2 + (role_id % 3));
    const starsOf = (mission: number) => (level < upgradeLevel ? 1 : 1 + ((role_id + mission) % 2));
    const upgrade_list = own.map(({ mission }) => new p_kv({ key: mission, val: starsOf(mission) }));
    return new p_zhentu_info({ chapter, upgrade_list, skill_list: [new p_kv({ key: 10 * chapter + 1, val: 1 })] });
  });
