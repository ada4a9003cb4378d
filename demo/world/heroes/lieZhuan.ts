import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ESkillType } from '#core/constants/ESkillType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_hero_book_info } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { BookWork, LieZhuanDataCenter } from '#modules/heroes/lieZhuan/LieZhuanDataCenter';
import { LieZhuanSkillVo } from '#modules/heroes/lieZhuan/LieZhuanVo';
import {
  m_hero_book_info_toc,
  m_hero_book_info_tos,
  m_hero_book_operate_toc,
  m_hero_book_operate_tos,
} from '#modules/heroes/lieZhuan/lieZhuanMessages';
import { nameOfAttribute } from '../../content/attributes.ts';
import { biographies } from '../../content/biographies.ts';
import { people, personNamed } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, shortage } from '../costs.ts';
import { attack, attributeCells, type Gain, hp, magicDefence, physicalDefence } from '../items/attributes.ts';
import { chipOf } from '../items/chips.ts';
import { bagOf } from '../items/items.ts';
import { pairsOf } from '../pairs.ts';
import { refusal } from '../refusal.ts';
import { numbered } from '../rows.ts';
import { stageOf } from '../stages.ts';
import { rosterOf } from './heroes.ts';
import { annals } from './heroMaterials.ts';

const lastLevel = 30;
const lastStar = 6;

// ---- heroes ----

const qualities = [3, 4, 5, 6];
const qualityOf = (heroType: number) => people.find((person) => person.id === heroType)?.quality ?? 0;

/** How many chips a level takes: more than a second draw of the hero brings, or the books would call all the time. */
const chipsFor = (level: number) => 50 + 5 * Math.max(1, level);

const levelGains = (quality: number, level: number): Gain[] =>
  level > 0
    ? [
        [attack, 4 * quality * level],
        [hp, 50 * quality * level],
        [physicalDefence, 2 * quality * level],
        ...(quality >= ColorUtil.QUALITY_RED ? [[magicDefence, 2 * quality * level] as const] : []),
      ]
    : [];

// ---- groups and their skills ----

const groups = biographies.map(({ title, heroes }, index) => {
  const group_id = index + 1;
  const types = heroes.map((name) => personNamed(name).id);
  const skills = [
    { name: `${title}·锐`, icon: 'slash', code: attack, size: 60 },
    { name: `${title}·固`, icon: 'shield', code: hp, size: 800 },
  ].map((skill, place) => ({ ...skill, id: 100 * group_id + place + 1 }));
  return { group_id, types, skills };
});

/** The picture of a skill, in the books and elsewhere. */
const pictureOf = ({ icon }: { icon: string }, group: number) => `${icon}_${group}`;

const starGains = ({ code, size }: { code: number; size: number }, star: number): Gain[] =>
  star > 0 ? [[code, size * star * (star + 1)]] : [];
const progressFor = (heroes: number, star: number) => heroes * (5 * star - 3);
const starPrice = (star: number): Price => [annals, 3 * star];
/** The number of the text for a star of a skill. */
const textOf = (skill: number, star: number) => 910_000 + 10 * skill + star;

// ---- what the player has written ----

interface Written {
  readonly levels: Map<number, number>;
  readonly stars: Map<number, number>;
}

/** The player's biographies. Returning players have begun with the first ones. */
const writtenBy = perPlayer((player) => {
  const isFar = stageOf(player).level > 60;
  return new Map(
    groups.map(({ group_id, types, skills }): [number, Written] => {
      const reached = isFar ? Math.max(0, 8 - 2 * group_id) : 0;
      return [
        group_id,
        {
          levels: new Map(types.map((type, place) => [type, Math.max(0, reached - place)])),
          stars: new Map(skills.map((skill) => [skill.id, 0])),
        },
      ];
    }),
  );
});

/** What all heroes gain by biographies. */
export const biographyGains = (player: Player): Gain[] =>
  groups.flatMap(({ group_id, types, skills }) => {
    const { levels, stars } = writtenBy(player).get(group_id)!;
    return [
      ...types.flatMap((type) => levelGains(qualityOf(type), levels.get(type)!)),
      ...skills.flatMap((skill) => starGains(skill, stars.get(skill.id)!)),
    ];
  });

const recordOf = (player: Player, group_id: number) => {
  const { levels, stars } = writtenBy(player).get(group_id)!;
  return new p_hero_book_info({ group_id, hero_list: pairsOf(levels), skill_list: pairsOf(stars) });
};

const infoOf = (player: Player) =>
  new m_hero_book_info_toc({ list: groups.map(({ group_id }) => recordOf(player, group_id)) });

/**
 * The chips of a hero that the player can spend. If he hasn't got the hero yet, those that are needed to get him are
 * kept.
 */
function freeChips(player: Player, type: number): number {
  const owned = bagOf(player).count(chipOf(type));
  const isThere = rosterOf(player).some(({ type_id }) => type_id === type);
  return isThere ? owned : owned - (tables.cfg_hero_baseCache.get(type)?.compose_chip_num ?? 0);
}

/** Raises the biography of a hero by at most so many levels, as long as his chips last. Returns how many these were. */
function write(player: Player, levels: Map<number, number>, type: number, most: number): number {
  const free = freeChips(player, type);
  let spent = 0;
  for (let step = 0; step < most; step++) {
    const level = levels.get(type)!;
    if (level >= lastLevel || spent + chipsFor(level) > free) break;
    spent += chipsFor(level);
    levels.set(type, level + 1);
  }
  return spent;
}

function raiseHeroes(player: Player, levels: Map<number, number>, types: readonly number[], most: number): Answers {
  const prices = types
    .map((type): Price => [chipOf(type), write(player, levels, type, most)])
    .filter(([, num]) => num > 0);
  return prices.length > 0 ? pay(player, prices) : refusal('碎片数量不足');
}

function raiseSkill(player: Player, { levels, stars }: Written, id: number): Answers {
  const star = (stars.get(id) ?? lastStar) + 1;
  if (star > lastStar) return refusal('技能已满星');
  const progress = [...levels.values()].reduce((sum, level) => sum + level, 0);
  if (progress < progressFor(levels.size, star)) return refusal('列传进度不足');
  const paid = pay(player, [starPrice(star)]);
  if (!paid) return shortage(player, [starPrice(star)]);
  stars.set(id, star);
  return paid;
}

function work(player: Player, { op_type, group_id, id: wanted }: m_hero_book_operate_tos): Answers {
  const written = writtenBy(player).get(group_id);
  if (!written) return refusal('列传不存在');
  const { levels } = written;
  const isHero = op_type === BookWork.hero;
  const types = isHero ? [wanted].filter((type) => levels.has(type)) : [...levels.keys()];
  const paid =
    op_type === BookWork.skill
      ? raiseSkill(player, written, wanted)
      : raiseHeroes(player, levels, types, isHero ? 1 : lastLevel);
  if (!Array.isArray(paid)) return paid;
  const update_list = recordOf(player, group_id);
  return [...paid, new m_hero_book_operate_toc({ op_type, group_id, id: wanted, update_list })];
}

const firstGroup = () => LieZhuanDataCenter.instance.groups[0];

/** Biographies of heroes, which make all of them stronger. */
export const lieZhuan = feature()
  .system(id.LIE_ZHUAN, { name: '武将列传', about: '重温名将生平，激励全军。', level: 35 })
  .sparseTable(
    tables.cfg_hero_book,
    groups.map(({ group_id, types }) => ({
      group_id,
      bg: `book_${group_id}`,
      ...numbered(
        'hero_id_',
        numbersFrom(0, 5).map((place) => String(types[place] ?? 0)),
      ),
    })),
  )
  .sparseTable(
    tables.cfg_hero_book_level,
    qualities.flatMap((color) =>
      numbersFrom(1, lastLevel).map((level) => ({
        color,
        level,
        cost_num: chipsFor(level),
        ...attributeCells(levelGains(color, level)),
      })),
    ),
  )
  .sparseTable(
    tables.cfg_hero_book_skill,
    groups.flatMap(({ group_id, types, skills }) =>
      skills.flatMap((skill) =>
        numbersFrom(1, lastStar).map((star) => ({
          id: skill.id,
          star,
          group_id,
          name: skill.name,
          skill_icon: pictureOf(skill, group_id),
          skill_id: textOf(skill.id, star),
          need_process: progressFor(types.length, star),
          cost_item: cellOf(starPrice(star)),
          attr_type: 1,
          ...attributeCells(starGains(skill, star)),
        })),
      ),
    ),
  )
  .sparseTable(
    tables.cfg_skill,
    groups.flatMap(({ group_id, skills }) =>
      skills.flatMap((skill) =>
        numbersFrom(1, lastStar).map((star) => ({
          skill_id: textOf(skill.id, star),
          name: skill.name,
          icon: pictureOf(skill, group_id),
          color: 5,
          type: ESkillType.passive_skill,
          skill_desc: `全体武将${nameOfAttribute(skill.code)}提升${starGains(skill, star)[0][1]}。`,
        })),
      ),
    ),
  )
  .enter(infoOf)
  .answer(m_hero_book_info_tos, (_, player) => infoOf(player))
  .answer(m_hero_book_operate_tos, (request, player) => work(player, request))
  .opensWith(ModuleCommand.OPEN_LIE_ZHUAN_UPDATE_DIALOG, firstGroup)
  .opensWith(ModuleCommand.OPEN_LIE_ZHUAN_ROLE_UPDATE_DIALOG, () => firstGroup().roleList[0])
  .opensWith(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_UPDATE_DIALOG, () => firstGroup().skillList[0])
  .opensWith(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_SHOW_DIALOG, () => firstGroup().skillList[0])
  .opensWith(ModuleCommand.OPEN_LIE_ZHUAN_ROLE_SUCCESS_DIALOG, () => firstGroup().roleList.find(({ lv }) => lv > 0)!)
  .opensWith(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_SUCCESS_DIALOG, () => {
    const { group, skillId } = firstGroup().skillList[0];
    return Object.assign(new LieZhuanSkillVo(group, skillId), { lv: 2 });
  });
