import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import { ArrayUtil } from '#core/util/ArrayUtil';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroShowDialog } from '#modules/heroes/hero/dialog/HeroShowDialog';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import {
  m_hero_immolate_tos,
  m_hero_inherit_toc,
  m_hero_inherit_tos,
  m_hero_recycle_toc,
  m_hero_recycle_tos,
  m_hero_set_lineup_toc,
  m_hero_update_fight_toc,
  m_hero_update_list_toc,
  m_hero_upgrade_toc,
  m_hero_upgrade_tos,
  p_hero_lineup,
} from '#modules/heroes/hero/heroMessages';
import { people, personWith } from '../../content/people.ts';
import { feature, type Player } from '../../server/World.ts';
import {
  amountCells,
  cellOf,
  holds,
  type Price,
  pay,
  payWithChips,
  refund,
  reward,
  shortage,
  summed,
} from '../costs.ts';
import { firstStarOf } from '../fighters.ts';
import { undress } from '../gear/equip.ts';
import { attack, attackIncrease, heroCauses, hp, magicDefence, physicalDefence, speed } from '../items/attributes.ts';
import { chipOf, commonChip } from '../items/chips.ts';
import type { Item } from '../items/item.ts';
import { bagOf } from '../items/items.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { numbered } from '../rows.ts';
import { serverDayOf } from '../start/serverDays.ts';
import { trainedAtOnce } from '../tasks.ts';
import { ofQuality } from './drawKinds.ts';
import {
  growthByStages,
  growthOf,
  heroOf,
  lineUpOf,
  lineUpsOf,
  mainLineUp,
  percentPerTalent,
  rosterOf,
  speedAt,
  stepsOfStage,
  strengthen,
  talents,
} from './heroes.ts';
import { lastStar } from './heroSkills.ts';
import { forgetSouls, spentOnSouls } from './heroSouls.ts';
import { whoMayCome } from './tavern.ts';

export const leastLevelToGive = 5;

const careers = [1, 2, 3, 4, 5, 6];
const stars = numbersFrom(1, lastStar);
const lastStage = 50;
/** The highest level that a hero can reach with so many stars. */
export const lastLevelOf = (star: number) => 30 + 9 * star;
/** The highest level that he can reach with a stage. */
const lastLevelAt = (stage: number) => 30 + 20 * Math.floor(stage / stepsOfStage);
const isAtLimit = ({ level, star, stage }: p_hero) => level >= Math.min(lastLevelOf(star), lastLevelAt(stage));

/** The fewest stars, and below the lowest stage, with which a hero can reach a level. */
export const leastStarFor = (level: number) => stars.find((star) => lastLevelOf(star) >= level) ?? lastStar;
export const leastStageFor = (level: number) =>
  numbersFrom(0, lastStage).find((stage) => lastLevelAt(stage) >= level) ?? lastStage;

// ---- what the step costs that follows ----

/** From this level on a level costs more, so that not each gift raises an experienced hero. */
const experienced = 60;
const levelPrice = (level: number): Price[] => [
  [ItemConst.COST_HERO_EXP, level * (level < experienced ? 60 : 180)],
  [ItemConst.COST_SILVER, level * 400],
];
const stagePrice = (stage: number): Price[] => [[ItemConst.ITEM_HERO_STAGE_SMALL, 5 + stage]];
const starPrice = (heroType: number, star: number): Price[] => [[chipOf(heroType), 20 * star]];
/** The last star for which a hero's own chips are enough. Further ones awaken him, and take more. */
const lastStarAsleep = MiscConst.hero_star_break_limit;
const awakeningPrice = (star: number): Price[] =>
  star < lastStarAsleep ? [] : [[ItemConst.ITEM_HERO_STAGE_BIG, 5 * (star + 1 - lastStarAsleep)]];
const priceOfStar = (heroType: number, star: number) => [...starPrice(heroType, star), ...awakeningPrice(star)];

/**
 * High stars also take chips that the player chooses. They are counted as chips of this star, and several of a lower
 * one stand for one of it.
 */
const commonStar = 3;
const commonPrice = (star: number) => Math.max(0, 10 * (star - 5));
const chipsPerChip = (star: number) => 2 ** (commonStar - star);
const lowerStars = numbersFrom(2, commonStar - 1).reverse();
const chipsForOne = ({ star = 0 }: Item) => (star > 0 && star <= commonStar ? chipsPerChip(star) : 0);

// ---- growing ----

export const canPayForLevel = (player: Player, { level }: p_hero, count = 1) =>
  summed(numbersFrom(level, level + count - 1).flatMap(levelPrice)).every((price) => holds(player, price));

/** Whether the hero shares the level of another one in the temple. His own rests meanwhile. */
const isSharing = ({ hero_id, temple_hero_id }: p_hero) => temple_hero_id > 0 && temple_hero_id !== hero_id;
/** Whether the player can raise the hero by a level now. */
export const canRise = (player: Player, hero: p_hero) => !isSharing(hero) && canPayForLevel(player, hero);
const sharing = () => refusal('该武将正在占星台共享等级');

/** Raises a hero by one step and takes its price. Undefined if the player can't pay. */
type Step = (player: Player, hero: p_hero, chosen: readonly number[]) => Message[] | undefined;

interface Growth {
  readonly field: 'level' | 'stage' | 'star';
  readonly step: Step;
  /** What the step costs. If something is missing, the player is shown where it comes from. */
  readonly needs: (hero: p_hero) => readonly Price[];
}

/** The ways to grow, by their numbers in the request. */
const growths: Record<number, Growth> = {
  1: {
    field: 'level',
    needs: (hero) => (isAtLimit(hero) ? [] : levelPrice(hero.level)),
    step: (player, hero) =>
      isAtLimit(hero) || isAlone(player, hero.level) ? undefined : pay(player, levelPrice(hero.level)),
  },
  2: {
    field: 'stage',
    needs: ({ stage }) => stagePrice(stage),
    step: (player, hero) =>
      hero.stage < lastStage && !reasonAgainstStage(player, hero) ? pay(player, stagePrice(hero.stage)) : undefined,
  },
  3: { field: 'star', step: riseToStar, needs: ({ type_id, star }) => priceOfStar(type_id, star) },
};

/** From level `from` on, a hero only rises if `count` heroes of the player have reached `level`. */
const companions = { from: 100, count: 5, level: 80 };
const isAlone = (player: Player, level: number) =>
  level >= companions.from &&
  rosterOf(player).filter((other) => other.level >= companions.level).length < companions.count;

const levelFor = (stage: number) => stage * 2;
export const lastStageAt = (level: number) => Math.min(lastStage, Math.floor(level / 2));
/** The last stages ask for a level of the lord, and the very last ones for a server that is old enough. */
const lordLevelFor = (stage: number) => (stage < lastStage - stepsOfStage ? 0 : 24 + stage);
const serverDayFor = (stage: number) => (stage < lastStage - 2 ? 0 : 60);

function reasonAgainstStage(player: Player, { level, stage }: p_hero): string {
  if (serverDayOf(player) < serverDayFor(stage)) return `开服${serverDayFor(stage)}天后可继续进阶`;
  if (roleOf(player).attr.level < lordLevelFor(stage)) return `主公等级需达到${lordLevelFor(stage)}级`;
  return level < levelFor(stage) ? `武将等级需达到${levelFor(stage)}级` : '';
}

function reasonAgainstLevel(player: Player, hero: p_hero): string {
  if (isAtLimit(hero))
    return lastLevelAt(hero.stage) <= lastLevelOf(hero.star) ? '进阶后可继续升级' : '升星后可继续升级';
  return isAlone(player, hero.level) ? `拥有${companions.count}个${companions.level}级的武将可继续升级` : '';
}

/** Why a hero can't grow now, whatever the player would pay; empty if he can. */
const reasonsAgainst = { level: reasonAgainstLevel, stage: reasonAgainstStage, star: () => '' };

function riseToStar(player: Player, { type_id, star }: p_hero, chosen: readonly number[]): Message[] | undefined {
  if (star >= lastStar) return undefined;
  const ownChips = pay(player, priceOfStar(type_id, star));
  if (!ownChips || commonPrice(star) === 0) return ownChips;
  const otherChips = payWithChips(player, chosen, commonPrice(star), chipsForOne);
  if (otherChips) return [...ownChips, ...otherChips];
  refund(player, priceOfStar(type_id, star));
  return undefined;
}

function upgrade(player: Player, request: m_hero_upgrade_tos): Message | Message[] {
  const { hero_id, up_type, up_val, is_auto, goods_list } = request;
  const hero = heroOf(player, hero_id);
  const growth = growths[up_type];
  if (!hero || !growth) return refusal('武将不存在');
  if (isSharing(hero) && growth.field !== 'star') return sharing();
  const { power: old_power, level: old_level } = hero;
  const paid: Message[] = [];
  for (let left = is_auto ? stepsOfStage : up_val; left > 0; left--) {
    const payment = growth.step(player, hero, goods_list);
    if (!payment) break;
    paid.push(...payment);
    hero[growth.field]++;
  }
  if (paid.length === 0) {
    const reason = reasonsAgainst[growth.field](player, hero);
    const needs = growth.needs(hero);
    const isShort = !reason && !needs.every((price) => holds(player, price));
    return isShort ? shortage(player, needs) : refusal(reason || '材料不足');
  }
  const { power: new_power, fight, skill_list } = strengthen(hero);
  const new_level = hero[growth.field];
  trainedAtOnce(player).levels = hero.level - old_level;
  return [
    ...paid,
    new m_hero_upgrade_toc({ hero_id, up_type, is_auto, new_level, old_power, new_power, skill_list }),
    new m_hero_update_fight_toc({ hero_id, power: new_power, fight, from_type: heroCauses[growth.field] }),
  ];
}

// ---- beginning anew ----

const rebirthPrice: Price[] = [[ItemConst.COST_GOLD, 100]];
/** Whether rebirth is free today. The activity for it fills this in. */
export const freeRebirths = { areOn: (_player: Player): boolean => false };

/** Tells the client the new state of heroes that it knows. */
export const changed = (...hero_list: p_hero[]) => new m_hero_update_list_toc({ update_type: 2, hero_list });
export const grownTo = (hero: p_hero, grown: Partial<p_hero>) => strengthen(Object.assign(hero, grown));

/** What has been spent on a hero. The star with which he came was free. */
function spentOn({ type_id, level, stage, star }: p_hero): Price[] {
  const stars = numbersFrom(firstStarOf(personWith(type_id)), star - 1);
  const prices = [
    ...numbersFrom(1, level - 1).flatMap(levelPrice),
    ...numbersFrom(0, stage - 1).flatMap(stagePrice),
    ...stars.flatMap((step) => priceOfStar(type_id, step)),
    ...stars.map((step): Price => [commonChip, commonPrice(step)]),
  ];
  return summed(prices).filter(([, num]) => num > 0);
}

function beReborn(player: Player, heroId: number): Message | Message[] {
  const hero = heroOf(player, heroId);
  if (!hero) return refusal('武将不存在');
  if (isSharing(hero)) return sharing();
  const price = freeRebirths.areOn(player) ? [] : rebirthPrice;
  const payment = pay(player, price);
  if (!payment) return shortage(player, price);
  return [
    ...payment,
    ...undress(player, heroId),
    ...refund(player, [...spentOn(hero), ...spentOnSouls(player, heroId)]),
    forgetSouls(player, heroId),
    changed(grownTo(hero, { level: 1, stage: 0, star: firstStarOf(personWith(hero.type_id)) })),
    new m_hero_recycle_toc(),
  ];
}

function inherit(player: Player, { dest_hero_id, src_hero_id }: m_hero_inherit_tos): Message | Message[] {
  const heir = heroOf(player, dest_hero_id);
  const giver = heroOf(player, src_hero_id);
  const canLearn = heir && giver && heir.level === 1 && giver.level >= leastLevelToGive && giver.star <= heir.star;
  if (!canLearn) return refusal('无法继承');
  if ([heir, giver].some(isSharing)) return sharing();
  const { level, stage } = giver;
  return [
    // The giver is too weak for his gear now, and the heir needs it.
    ...undress(player, src_hero_id),
    changed(grownTo(heir, { level, stage }), grownTo(giver, { level: 1, stage: 0 })),
    ...takePlace(player, dest_hero_id, src_hero_id),
    new m_hero_inherit_toc({ dest_hero_id, src_hero_id }),
  ];
}

/**
 * Lets the heir take the place of the hero who has given him his levels, as the line-up would be weaker otherwise. If
 * the heir stood by as reinforcement, the other one does so now.
 */
function takePlace(player: Player, heir: number, giver: number): Message[] {
  if (lineUpOf(player).includes(heir) || !lineUpOf(player).includes(giver)) return [];
  const successors = new Map([
    [giver, heir],
    [heir, giver],
  ]);
  const lineup_list = [mainLineUp, HeroDataCenter.LINE_UP_YUAN_JUN, HeroDataCenter.LINE_UP_AREAN].flatMap((type) => {
    const places = lineUpsOf(player).get(type) ?? [];
    if (!places.some((heroId) => successors.has(heroId))) return [];
    const hero_id_list = places.map((heroId) => successors.get(heroId) ?? heroId);
    lineUpsOf(player).set(type, hero_id_list);
    return [new p_hero_lineup({ type, hero_id_list })];
  });
  return [new m_hero_set_lineup_toc({ lineup_list })];
}

// ---- chips for rarer chips ----

const { QUALITY_RED: red, QUALITY_GOLD: golden } = ColorUtil;
const chipsPerRareOne = 10;

function exchangeChips(player: Player, heroId: number): Message | Message[] {
  const hero = heroOf(player, heroId);
  if (!hero || hero.star < lastStar || personWith(hero.type_id).quality !== red)
    return refusal('只能选择10星红将进行献祭');
  const chip = chipOf(hero.type_id);
  const count = bagOf(player).count(chip);
  const gains = Math.floor(count / chipsPerRareOne);
  const payment = gains > 0 && pay(player, [[chip, gains * chipsPerRareOne]]);
  if (!payment) return refusal('碎片不足');
  const rareHeroes = whoMayCome(player, ofQuality(golden));
  const drawn = Array.from({ length: gains }, (): Price => [chipOf(ArrayUtil.anyOf(rareHeroes)!), 1]);
  return [...payment, ...reward(player, drawn)];
}

// ---- tables ----

const attributesOf = (career: number, growth: number, ...more: string[]) => {
  const [strength, health, body, mind] = talents[career].map((talent) => Math.round(talent * growth));
  return numbered('attr_', [
    `${attack}|${strength}`,
    `${hp}|${health * 12}`,
    `${physicalDefence}|${body}`,
    `${magicDefence}|${mind}`,
    ...more,
  ]);
};
const costs = (prices: Price[]) => amountCells('cost_', prices);

/** What a talent adds, in words. From the second one on they also tell the sum. */
const talentWords = (level: number) =>
  level > 1 ? `攻击再提升${percentPerTalent}%，共${percentPerTalent * level}%` : `攻击提升${percentPerTalent}%`;

const levelLimit = { stage: 1, star: 2, companions: 3 };

/** How heroes grow: levels, stages and stars; being reborn, inheriting, and chips that become others. */
export const heroGrowth = feature()
  .help(
    122,
    '选择碎片',
    '集齐碎片即可合成对应武将。',
    '多余的碎片可用于升星。',
    '碎片的星级，即武将初得时的星级。',
    `低星碎片须多枚抵1枚${commonStar}星碎片：${lowerStars.map((star) => `${star}星${chipsPerChip(star)}枚`).join('，')}。`,
    '碎片可通过酒馆、商店与各类活动获得。',
  )
  .sparseTable(
    tables.cfg_hero_level,
    numbersFrom(1, lastLevelOf(lastStar)).map((level) => ({ level, ...costs(levelPrice(level)) })),
  )
  .table(
    tables.cfg_hero_level_attr,
    careers.flatMap((career) =>
      stars.flatMap((star) =>
        // Up to the last level for each star, as heroes in the temple can have a higher level than their own star
        // allows.
        numbersFrom(1, lastLevelOf(lastStar)).map((level) => ({
          star,
          career,
          level,
          ...attributesOf(career, growthOf(level, star), `${speed}|${speedAt(level)}`),
        })),
      ),
    ),
  )
  .table(tables.cfg_hero_level_limit, [
    ...numbersFrom(0, lastStage / stepsOfStage).map((big) => ({
      type: levelLimit.stage,
      from_star: big * stepsOfStage,
      end_star: big * stepsOfStage + stepsOfStage - 1,
      max_level: lastLevelAt(big * stepsOfStage),
      need_hero_num: 0,
    })),
    ...stars.map((star) => ({
      type: levelLimit.star,
      from_star: star,
      end_star: star,
      max_level: lastLevelOf(star),
      need_hero_num: 0,
    })),
    {
      type: levelLimit.companions,
      from_star: companions.from,
      end_star: lastLevelOf(lastStar),
      max_level: companions.level,
      need_hero_num: companions.count,
    },
  ])
  .sparseTable(
    tables.cfg_hero_stage,
    careers.flatMap((career) =>
      numbersFrom(0, lastStage).map((stage) => ({
        career,
        stage,
        hero_lv_limit: levelFor(stage),
        role_lv_limit: lordLevelFor(stage),
        open_day: serverDayFor(stage),
        ...costs(stagePrice(stage)),
        ...attributesOf(career, growthByStages(stage)),
      })),
    ),
  )
  .table(
    tables.cfg_hero_stage_talent,
    careers.flatMap((career) =>
      numbersFrom(1, lastStage / stepsOfStage).map((level) => ({
        stage_talent_id: career,
        level,
        desc_1: talentWords(level),
        attr_1: `${attackIncrease}|${100 * percentPerTalent}`,
      })),
    ),
  )
  .sparseTable(
    tables.cfg_hero_star,
    people.flatMap((person) =>
      numbersFrom(firstStarOf(person), lastStar).map((star) => ({
        type_id: person.id,
        star,
        ...costs(awakeningPrice(star)),
        ...amountCells('cost_chip_', starPrice(person.id, star)),
        comm_hero_chip: commonPrice(star) > 0 ? cellOf([commonChip, commonPrice(star)]) : '',
      })),
    ),
  )
  .table(
    tables.cfg_hero_chip_star,
    lowerStars.map((star) => ({ star, target_star: commonStar, need_num: chipsPerChip(star) })),
  )
  .sparseTable(tables.cfg_item, [{ type_id: 12000122, name: '随机金将碎片', icon: 'chip_any', color: golden }])
  .table(tables.cfg_misc_config, [
    { key: 'inherit_level_limit', value: String(leastLevelToGive), comment: '继承武将的最低等级' },
  ])
  .answer(m_hero_upgrade_tos, (request, player) => upgrade(player, request))
  .answer(m_hero_recycle_tos, ({ hero_id }, player) => beReborn(player, hero_id))
  .answer(m_hero_inherit_tos, (request, player) => inherit(player, request))
  .answer(m_hero_immolate_tos, ({ hero_id }, player) => exchangeChips(player, hero_id))
  .opensWith(ModuleCommand.OPEN_HERO_DEBRIS_SELECT_DIALOG, () => ({
    heroStar: [],
    comm_hero_chip: { item: commonChip, num: 30 },
  }))
  .opensWith(ModuleCommand.OPEN_HERO_INHERIT_SUCC_DIALOG, (player) => {
    const { hero_id, type_id } = rosterOf(player)[0];
    return {
      hero_id,
      type_id,
      show_type: HeroShowDialog.TYPE_HERO_INHERIT,
      args: { heroId: hero_id, heroOldPower: 800, heroOldLevel: 1, heroOldStage: 0 },
    };
  });
