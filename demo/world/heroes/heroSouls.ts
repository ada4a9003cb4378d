/*
 * Gives heroes war souls that a player unlocks, levels, raises in star and equips with new skills,
 * for prices in chips, stones and jade. A request enters at work, which finds the hero's record,
 * has the price paid and runs the matching entry of works; unlocking goes its own way, as there is
 * no soul to work on yet. soulsOf keeps the records of a player's heroes, and drawnOf the one
 * skill awaiting his confirmation. The client's tables are filled from the same price and gain
 * functions that the requests use. At a rebirth, spentOnSouls has to be read before forgetSouls
 * deletes the record.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { Career } from '#core/constants/Career';
import { ESkillType } from '#core/constants/ESkillType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_hero_soul, p_hero_soul_slot, p_item } from '#core/net/sharedRecords';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { EHeroSoulOptionType, HeroSoulDataCenter } from '#modules/heroes/heroSoul/HeroSoulDataCenter';
import {
  m_hero_soul2_info_toc,
  m_hero_soul2_op_toc,
  m_hero_soul2_op_tos,
} from '#modules/heroes/heroSoul/heroSoulMessages';
import { signOfSkill } from '../../content/skillSigns.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, holds, type Price, pay, payWithChips, shortage } from '../costs.ts';
import { careerOf } from '../fighters.ts';
import {
  attack,
  attributeCells,
  type Gain,
  hp,
  inWords,
  magicDefence,
  physicalDefence,
  speed,
} from '../items/attributes.ts';
import { commonChip } from '../items/chips.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { numbered } from '../rows.ts';
import { heroOf, rosterOf } from './heroes.ts';
import { soulJade, soulStone } from './heroMaterials.ts';

const careers = Object.values(Career);
/**
 * Both the limit in works and the rows of the client's level table follow from this number.
 */
const lastLevel = 20;
const lastStar = 5;
/** The star of the heroes whose chips unlock places for souls. */
const chipStar = 3;

/**
 * Slots count from 1 and the array from 0, so the soul of slot n is souls[n - 1].
 */
const souls = [
  { name: '青龙战魂', unlock_lv: 30 },
  { name: '白虎战魂', unlock_lv: 45 },
  { name: '朱雀战魂', unlock_lv: 60 },
  { name: '玄武战魂', unlock_lv: 80 },
].map((soul, index) => ({ ...soul, slot: index + 1 }));

// ---- skills ----

/**
 * The skills of souls. Career 0 suits every hero. `gains` are those of the first star, and grow with the soul's stars.
 */
const skills = [
  { name: '龙吟', career: 0, gains: [attack, 250, speed, 2] },
  { name: '虎啸', career: 0, gains: [attack, 300] },
  { name: '凤鸣', career: 0, gains: [hp, 3500] },
  { name: '龟息', career: 0, gains: [physicalDefence, 200, magicDefence, 200] },
  { name: '铁骨', career: 1, gains: [hp, 3500, physicalDefence, 250] },
  { name: '破阵', career: 2, gains: [attack, 350, speed, 3] },
  { name: '追魂', career: 3, gains: [attack, 450] },
  { name: '玄机', career: 4, gains: [attack, 350, magicDefence, 200] },
  { name: '战鼓', career: 5, gains: [hp, 3500, speed, 5] },
  { name: '甘霖', career: 6, gains: [attack, 300, hp, 2500] },
].map(({ gains: [first, size, second, more = 0], ...skill }, index) => ({
  ...skill,
  skill_id: 900_001 + index,
  color: index < 4 ? 4 : 5,
  // Multiplies the gains of the first star by the star: at star 3 the first skill gives 750 attack
  // and 6 speed. A skill with one attribute has no second, and yields a list of one gain.
  gainsAt: (star: number): Gain[] => [[first!, size! * star], ...(second ? [[second, more * star] as const] : [])],
}));

const isFor = (career: number) => (skill: { career: number }) => skill.career === 0 || skill.career === career;

// ---- what the player has ----

const slotOf = (slot: number, cells: Partial<p_hero_soul_slot> = {}) =>
  new p_hero_soul_slot({ slot, skill_id: skills[slot - 1].skill_id, skill_lv: 1, level: 1, star: 1, ...cells });

/** The souls of the player's heroes. The first one begins with two, and the second one with one. */
const soulsOf = perPlayer((player) => {
  const { level } = roleOf(player).attr;
  // Below level 45, where the second soul opens, nobody begins with souls. From there on hero 1
  // gets two, hero 2 gets one, and the maximum keeps later heroes at none instead of a negative
  // count.
  const countOf = (heroId: number) => (level < souls[1].unlock_lv ? 0 : Math.max(0, 3 - heroId));
  const soulsOfHero = (hero_id: number) => {
    // Slot 1 begins at level 8 and slot 2 at level 7, both with star 3.
    const soul_slots = numbersFrom(1, countOf(hero_id)).map((slot) => slotOf(slot, { level: 9 - slot, star: 3 }));
    return new p_hero_soul({ hero_id, unlock_list: soul_slots.map(({ slot }) => slot), soul_slots });
  };
  // A hero who joins after this map is made has no entry here; soulOfHero then supplies an empty
  // record.
  return new Map(rosterOf(player).map(({ hero_id }) => [hero_id, soulsOfHero(hero_id)]));
});

/** The souls of another player's hero, as far as his lord's level allows. His first heroes have most. */
export function soulsOfOthers(hero_id: number, lordLevel: number): p_hero_soul {
  const open = souls.filter(({ unlock_lv }) => unlock_lv <= lordLevel).map(({ slot }) => slot);
  // Hero 1 may have all four slots, hero 4 just one, and heroes from 5 on none. Without the
  // maximum, hero 6 would give slice an end of -1 and get all open slots but the last.
  const unlock_list = open.slice(0, Math.max(0, 5 - hero_id));
  return new p_hero_soul({
    hero_id,
    unlock_list,
    soul_slots: unlock_list.map((slot) => slotOf(slot, { level: 8, star: 2 })),
  });
}

/**
 * The empty record for a hero without an entry isn't stored in the map. Whoever adds a soul to it
 * must store it, as unlock does, or the soul is lost.
 */
export const soulOfHero = (player: Player, hero_id: number) =>
  soulsOf(player).get(hero_id) ?? new p_hero_soul({ hero_id });

/**
 * Grows with both level and slot: slot 3 at level 10 gives 2250 attack and 27000 hp.
 */
const gainsAt = (slot: number, level: number): Gain[] => [
  [attack, 75 * level * slot],
  [hp, 900 * level * slot],
];

/** What a hero gains by his souls. */
export const gainsOfSouls = ({ soul_slots }: p_hero_soul): Gain[] =>
  soul_slots.flatMap(({ slot, level, star, skill_id }) => [
    ...gainsAt(slot, level),
    ...skills.find((skill) => skill.skill_id === skill_id)!.gainsAt(star),
  ]);
export const warSoulGains = (player: Player, heroId: number): Gain[] => gainsOfSouls(soulOfHero(player, heroId));

/** What comes back of the price of a hero's souls when he is reborn. */
export function spentOnSouls(player: Player, heroId: number): Price[] {
  // Adds up the steps already taken. A soul at level 4 and star 3 returns 2 + 4 + 6 jade for its
  // levels and 10 + 20 for its stars, besides what unlock noted in unlock_costs. The price of
  // exchanging skills isn't part of it.
  return soulOfHero(player, heroId).soul_slots.flatMap(({ level, star, unlock_costs }) => [
    ...unlock_costs.map(({ type_id, num }): Price => [type_id, num]),
    ...numbersFrom(1, level - 1).map(levelPrice),
    ...numbersFrom(1, star - 1).map(starPrice),
  ]);
}

/** Takes away the souls of a hero who is reborn. */
export function forgetSouls(player: Player, heroId: number): m_hero_soul2_info_toc {
  soulsOf(player).delete(heroId);
  // A drawn skill for this hero would otherwise be offered again on entry, though its soul is
  // gone.
  if (drawnOf(player).heroId === heroId) drawnOf(player).skillId = 0;
  // With the entry deleted, soulOfHero returns an empty record, which tells the client that the
  // hero has no souls.
  return new m_hero_soul2_info_toc({ hero_souls: [soulOfHero(player, heroId)] });
}

// ---- what is done with them ----

const levelPrice = (level: number): Price => [soulJade, 2 * level];
/**
 * The price of leaving a star, not of reaching it: 10 jade from star 1 to 2, and 40 from star 4 to
 * 5.
 */
const starPrice = (star: number): Price => [soulJade, 10 * star];
const washingPrices: readonly Price[] = [
  [soulStone, 2],
  [soulJade, 5],
];
/**
 * How many chips a place takes: more than a player usually has left, so that it doesn't use up those for the next star.
 */
const chipsFor = (slot: number) => 80 + 10 * slot;
/** How much jade the last places take besides. */
const jadeFor = (slot: number): Price => [soulJade, slot > 2 ? 20 * slot : 0];

/** The skill that was drawn last, until the player has taken it, and for which soul. */
const drawnOf = perPlayer(() => ({ skillId: 0, times: 0, op_type: 0, heroId: 0, slot: 0 }));

/** Offers the drawn skill again, as the first answer may have been lost with the connection. */
function openDraw(player: Player): m_hero_soul2_op_toc[] {
  // A skillId of 0 means that no draw is waiting.
  const { skillId, op_type, heroId, slot } = drawnOf(player);
  return skillId > 0 ? [new m_hero_soul2_op_toc({ op_type, hero_id: heroId, slot, temp_skill_id: skillId })] : [];
}

/**
 * Picks the next skill in turn, not by chance, and keeps it in drawnOf without touching the soul.
 * A new draw replaces one that is still waiting, whichever hero that was for.
 */
function draw(player: Player, op_type: number, heroId: number, { skill_id, slot }: p_hero_soul_slot): number {
  const career = careerOf({ id: heroOf(player, heroId)?.type_id ?? 0 });
  // Four skills suit every career, so at least three remain when the present one is left out.
  const others = skills.filter((skill) => skill.skill_id !== skill_id && isFor(career)(skill));
  const drawn = drawnOf(player);
  // The counter runs on over all of the player's heroes. With four skills to choose from and five
  // earlier draws, 5 % 4 picks the second one.
  const { skill_id: skillId } = others[drawn.times++ % others.length];
  Object.assign(drawn, { skillId, op_type, heroId, slot });
  return drawn.skillId;
}

function unlock(player: Player, record: p_hero_soul, slot: number, chips: readonly number[]): Answers {
  const soul = souls.find((one) => one.slot === slot);
  // Slots needn't be opened in order; each depends on its own level.
  if (!soul || record.unlock_list.includes(slot)) return refusal('战魂不可解锁');
  if (roleOf(player).attr.level < soul.unlock_lv) return refusal(`主公${soul.unlock_lv}级可解锁`);
  const jade = jadeFor(slot);
  // Checked before the chips are paid, so that a lack of jade costs nothing. The non-null
  // assertion on the later payment relies on this check.
  if (!holds(player, jade)) return shortage(player, [jade]);
  // A chip of a three-star hero counts as one and others count as zero. Slot 3 takes 110 of them.
  const payment = payWithChips(player, chips, chipsFor(slot), ({ star }) => Number(star === chipStar));
  if (!payment) return refusal('所选碎片不满足消耗!');
  record.unlock_list.push(slot);
  // The chips are noted under the type of the common chip, whichever heroes' chips were handed in,
  // and spentOnSouls returns them in that form.
  const unlock_costs = [new p_item({ type_id: commonChip, num: chipsFor(slot) })];
  // Slots 1 and 2 cost no jade, so no entry with a zero is noted for them; slot 3 notes 60 and
  // slot 4 notes 80.
  if (jade[1] > 0) unlock_costs.push(new p_item({ type_id: soulJade, num: jade[1] }));
  record.soul_slots.push(slotOf(slot, { unlock_costs }));
  // The record may be the fresh one from soulOfHero, which isn't in the map yet.
  soulsOf(player).set(record.hero_id, record);
  return [...payment, ...(jade[1] > 0 ? pay(player, [jade])! : [])];
}

/**
 * Something that can be done with a soul: its price, or null if it isn't possible, and what it does. `run` returns the
 * skill that is offered, if there is one.
 */
interface Work {
  /**
   * An empty list means possible and free, which differs from null.
   */
  readonly prices: (soul: p_hero_soul_slot) => readonly Price[] | null;
  readonly run: (player: Player, soul: p_hero_soul_slot, heroId: number) => number | undefined;
}

const works: Readonly<Record<number, Work>> = {
  [EHeroSoulOptionType.upLv]: {
    // The price depends on the level before the step: the last one, from 19 to 20, costs 38 jade.
    prices: ({ level }) => (level < lastLevel ? [levelPrice(level)] : null),
    run: (_, soul) => {
      soul.level++;
      return 0;
    },
  },
  [EHeroSoulOptionType.upStar]: {
    prices: ({ star }) => (star < lastStar ? [starPrice(star)] : null),
    run: (player, soul, heroId) => {
      soul.star++;
      // The first soul keeps its skill for good, so a new star brings it no draw.
      return soul.slot === 1 ? 0 : draw(player, EHeroSoulOptionType.upStar, heroId, soul);
    },
  },
  [EHeroSoulOptionType.xilian]: {
    prices: ({ slot }) => (slot === 1 ? null : washingPrices),
    run: (player, soul, heroId) => draw(player, EHeroSoulOptionType.xilian, heroId, soul),
  },
  [EHeroSoulOptionType.xilianConfirm]: {
    // Free, because the draw itself was paid for.
    prices: () => [],
    run: (player, soul) => {
      // When no draw is waiting, skillId is 0 and the soul keeps the skill it has.
      soul.skill_id = drawnOf(player).skillId || soul.skill_id;
      // Ends the draw, so that a repeated confirmation changes nothing and openDraw has nothing
      // left to offer.
      drawnOf(player).skillId = 0;
      return 0;
    },
  },
};

function work(player: Player, { op_type, hero_id, slot, goods_list }: m_hero_soul2_op_tos): Answers {
  const record = soulOfHero(player, hero_id);
  // Sends the payment first, then the result, then the whole record. The record is the object that
  // the operation has changed, so the message carries the new state.
  const tell = (payment: readonly Message[], temp_skill_id = 0) => [
    ...payment,
    new m_hero_soul2_op_toc({ op_type, hero_id, slot, temp_skill_id }),
    new m_hero_soul2_info_toc({ hero_souls: [record] }),
  ];
  if (op_type === EHeroSoulOptionType.unlock) {
    const payment = unlock(player, record, slot, goods_list);
    // An array is taken as the payment of a successful unlocking; other answers are passed on
    // without a result message.
    return Array.isArray(payment) ? tell(payment) : payment;
  }
  const soul = record.soul_slots.find((one) => one.slot === slot);
  // An unknown op_type finds no entry and leaves prices undefined, which is refused like a null
  // price. An empty list is truthy and passes.
  const prices = soul && works[op_type]?.prices(soul);
  if (!soul || !prices) return refusal('战魂无法继续提升');
  const payment = pay(player, prices);
  // The operation runs after the payment has succeeded, and as an argument of tell it is finished
  // before the messages are built.
  return payment ? tell(payment, works[op_type].run(player, soul, hero_id)) : shortage(player, prices);
}

const soulAt = (slot: number) => HeroSoulDataCenter.instance.getMyHeroSoulVoBySlotIndex(1, slot)!;

/** War souls, which stand beside their hero, grow with him and have skills that can be exchanged. */
export const heroSouls = feature()
  .system(id.HERO_INFO, {
    name: '武将战魂',
    isPart: true,
    page: HeroDataCenter.TAB_FIGHT_SOUL,
    level: souls[0].unlock_lv,
  })
  .sparseTable(
    tables.cfg_hero_soul2,
    souls.flatMap(({ slot, name, unlock_lv }) =>
      careers.map((career) => ({
        slot,
        career,
        name,
        unlock_lv,
        icon: String(slot),
        unlock_cost_1: slot > 2 ? cellOf(jadeFor(slot)) : '',
        unlock_chip_cost_1: `${chipStar}|${chipsFor(slot)}`,
        // The skill of the first soul can't be exchanged.
        ...numbered('refresh_cost_', slot > 1 ? washingPrices.map(cellOf) : []),
      })),
    ),
  )
  .sparseTable(
    tables.cfg_hero_soul2_level,
    souls.flatMap(({ slot }) =>
      numbersFrom(1, lastLevel).map((level) => ({
        slot,
        level,
        cost_1: cellOf(levelPrice(level)),
        ...attributeCells(gainsAt(slot, level)),
      })),
    ),
  )
  .sparseTable(
    tables.cfg_hero_soul2_star,
    souls.flatMap(({ slot }) =>
      numbersFrom(1, lastStar).map((star) => ({ slot, star, cost_1: cellOf(starPrice(star)) })),
    ),
  )
  .table(
    tables.cfg_hero_soul2_refresh,
    skills.map(({ skill_id, career }) => ({ skill_id, career })),
  )
  .sparseTable(
    tables.cfg_skill,
    skills.map(({ skill_id, name, color, gainsAt }) => ({
      skill_id,
      name,
      icon: signOfSkill(name),
      color,
      type: ESkillType.hero_soul_skill,
      skill_desc: inWords(gainsAt(1)),
    })),
  )
  .sparseTable(
    tables.cfg_skill_level,
    skills.flatMap(({ skill_id, gainsAt }) =>
      numbersFrom(1, lastStar).map((level) => ({
        skill_id,
        level,
        skill_desc: inWords(gainsAt(level)),
        power: 200 * level,
      })),
    ),
  )
  .answer(m_hero_soul2_op_tos, (request, player) => work(player, request))
  .enter((player) => [
    new m_hero_soul2_info_toc({ hero_souls: rosterOf(player).map(({ hero_id }) => soulOfHero(player, hero_id)) }),
    ...openDraw(player),
  ])
  .opensWith(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, () => [soulAt(1), { isMyHeroAndShowOperateBtn: true }])
  .opensWith(ModuleCommand.OPEN_HERO_SOUL_HERO_ALL_ATTR_DIALOG, (player) => ({ hero_id: rosterOf(player)[0].hero_id }))
  .opensWith(ModuleCommand.OPEN_HERO_SOUL_SLOT_UNLOCK_DIALOG, () => soulAt(3))
  .opensWith(ModuleCommand.OPEN_HERO_SOUL_SKILL_DETAIL_DIALOG, () => soulAt(1).skillVo)
  .opensWith(ModuleCommand.OPEN_HERO_SOUL_SKILL_PREVIEW_DIALOG, () => 0)
  .opensWith(ModuleCommand.OPEN_HERO_SOUL_SKILL_XILIAN_DIALOG, () => ({
    currEquipVo: soulAt(1),
    newSkillId: skills[1].skill_id,
    type: 1,
  }));
