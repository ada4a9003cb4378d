import * as tables from '#core/config/allTables';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_hero, p_hero_fight, p_kv } from '#core/net/sharedRecords';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { newHeroes } from '#modules/heroes/hero/HeroRoster';
import { m_hero_list_toc, m_hero_update_list_toc, p_hero_lineup } from '#modules/heroes/hero/heroMessages';
import { powerOf } from '#modules/heroes/hero/heroPower';
import { keyOfAttribute, nations, quickness } from '../../content/attributes.ts';
import { horde, type Person, people, personWith } from '../../content/people.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { attackOf, strokeSoundOf } from '../blows.ts';
import { strikesInTurn } from '../campaign/combatants.ts';
import { Career, careerOf, firstStarOf, nationOf, rivalry, rivals, soldierOf } from '../fighters.ts';
import type { Gain } from '../items/attributes.ts';
import { cardOf, chipOf } from '../items/chips.ts';
import { callsOf } from '../sounds.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';
import { lastStar, learntBy, passiveShare, skillLevelRows, skillRows, skillsOf } from './heroSkills.ts';

/** By career, the shares of attack, life, defence against weapons and defence against strategists. */
export const talents = [
  [0, 0, 0, 0],
  [6, 14, 9, 8],
  [10, 10, 7, 6],
  [13, 7, 5, 5],
  [12, 7, 4, 8],
  [9, 9, 6, 7],
  [8, 10, 5, 8],
] as const;

/** By career, further gifts in ten-thousandths. They make heroes who have grown alike equally powerful. */
const gifts: Readonly<Record<number, Partial<p_hero_fight>>> = {
  [Career.Guard]: { block: 100, block_inc: 100 },
  [Career.Supporter]: { dodge: 800, block_dec: 200 },
  [Career.Healer]: { heal_inc: 1300 },
};

export const owned = people.filter((_, index) => index % 4 !== 3).slice(0, 20);
/** The heroes whom no player has at the beginning. */
export const lateHeroes = people.filter((_, index) => index % 4 === 3).map(({ id }) => id);
/** The heroes who can't be drawn on a young server, and the day on which the last of them appears. */
export const comingHeroes = lateHeroes.slice(0, 3);
export const lastComes = 121;

/** The heroes with whom every player begins: 黄月英, 关平 and 太史慈. */
export const companions = [260801, 215201, 310801];

/** What a hero has besides his training: growth by his lord's divine weapons, and attributes by all else. */
interface Support {
  readonly weapons: number;
  readonly gains: readonly Gain[];
}
const supportOf = new WeakMap<p_hero, Support>();
const none: Support = { weapons: 0, gains: [] };

/** How much a hero grows by his level and his stars. */
export const growthOf = (level: number, star: number) => level * (20 + 2 * (star - 1)) + 3 * (star - 1);
/** How many stages make a big one. Each big stage brings a talent, which raises the attack by some percent. */
export const stepsOfStage = 10;
/**
 * How much a hero grows by his stages. They cost more and more, and each big one makes those behind it worth more: an
 * experienced hero feels them as much as a level.
 */
export function growthByStages(stage: number): number {
  const big = Math.floor(stage / stepsOfStage);
  return 5 * (big + 1) * (stage - (stepsOfStage * big) / 2);
}
export const percentPerTalent = 1;
const talentShare = (stage: number) => (percentPerTalent / 100) * Math.floor(stage / stepsOfStage);
export const speedAt = (level: number) => 100 + level;
const trainingOf = ({ level, star, stage }: p_hero) => growthOf(level, star) + growthByStages(stage);

/** The star from which heroes use their great skill more often. */
const quickFrom = 9;
const quick = quickness.map(({ code: key }) => new p_kv({ key, val: 1 }));

/**
 * The critical chance of a nation. One that is strong against another has less of it, so that all are worth the same.
 */
function pridesOf(nation: number): Partial<p_hero_fight> {
  const rival = nations[(rivals[nation] ?? 0) - 1];
  if (!rival) return { crit: 800 };
  return { crit: 300, nat_attrs: [new p_kv({ key: rival.code, val: 10_000 * rivalry })] };
}

/**
 * The increase of the attack that every hero has. It counts for his power, but not in fights, where only what exceeds
 * it makes him stronger.
 */
export const commonIncrease = 1500;

/**
 * Sets the attributes and the power of a hero by his level, star, stage and support. The power is counted as in the
 * client's previews.
 */
export function strengthen(hero: p_hero): p_hero {
  const type = { id: hero.type_id };
  const { weapons, gains } = supportOf.get(hero) ?? none;
  const growth = trainingOf(hero) + weapons;
  const [strength, health, body, mind] = talents[careerOf(type)];
  hero.skill_list = learntBy(type, hero.star);
  const [, stronger, healthier] = hero.skill_list.map(({ val }, place) => passiveShare(type, place, val)) as [
    number,
    number,
    number,
  ];
  // The skills count as shares, so that a level brings what the client's table promises.
  hero.fight = new p_hero_fight({
    attack: strength * growth,
    hp: health * growth * 12,
    hp_inc: Math.round(10_000 * healthier),
    phy_defence: body * growth,
    mgc_defence: mind * growth,
    speed: speedAt(hero.level),
    attack_inc: commonIncrease + Math.round(10_000 * (stronger + talentShare(hero.stage))),
    hit: 400,
    ...pridesOf(nationOf(type)),
    ext_attrs: hero.star >= quickFrom ? quick : [],
    ...gifts[careerOf(type)],
  });
  for (const [code, value] of gains) {
    const field = keyOfAttribute(code) as keyof p_hero_fight;
    if (typeof hero.fight[field] === 'number') (hero.fight[field] as number) += value;
  }
  hero.power = powerOf(hero.fight);
  return hero;
}

/**
 * The most that gear and collections can add to a defence. Without a limit, an untrained hero of a rich lord would be
 * invulnerable.
 */
const mostAid = 1;

/**
 * What gear and collections add to a hero's speed and to his defences, for fights. The defences are shares of what he
 * has by his training.
 */
export function aidOf(hero: p_hero) {
  const { phy_defence, phy_defence_inc, mgc_defence, mgc_defence_inc, speed } = hero.fight;
  const [, , body, mind] = talents[careerOf({ id: hero.type_id })];
  const more = (defence: number, increase: number, talent: number) =>
    Math.min(mostAid, (defence * (1 + increase / 10_000)) / (talent * trainingOf(hero)) - 1);
  return {
    phy_defence: more(phy_defence, phy_defence_inc, body),
    mgc_defence: more(mgc_defence, mgc_defence_inc, mind),
    speed: speed - speedAt(hero.level),
  };
}

/** Sets the support of a hero. Returns whether it has changed. */
export function arm(hero: p_hero, weapons: number, gains: readonly Gain[]): boolean {
  const before = supportOf.get(hero) ?? none;
  if (before.weapons === weapons && String(before.gains) === String(gains)) return false;
  supportOf.set(hero, { weapons, gains });
  strengthen(hero);
  return true;
}

/** Gives a hero of another player some support that nobody sees in detail, so that he has this power. */
export function raiseTo(hero: p_hero, power: number): void {
  arm(hero, Math.round(trainingOf(hero) * (power / hero.power - 1)), []);
}

/** The power that a hero would have without some gains, or without the growth by his lord's weapons. */
export function powerWithout(hero: p_hero, gains: readonly Gain[], hasWeapons = true): number {
  const support = supportOf.get(hero) ?? none;
  const poorer = new p_hero({ ...hero });
  const lost = gains.map(([code, value]): Gain => [code, -value]);
  supportOf.set(poorer, { weapons: hasWeapons ? support.weapons : 0, gains: [...support.gains, ...lost] });
  return strengthen(poorer).power;
}

/** The level of somebody's strongest hero, and by how much each next one is lower. */
interface Training {
  readonly best: number;
  readonly step: number;
}

/** The hero on a place in the roster of somebody who has trained his heroes so far. */
export function trained(type_id: number, { best, step }: Training, place: number): p_hero {
  const level = Math.max(1, best - step * place);
  const star = Math.max(firstStarOf(personWith(type_id)), Math.round(best / 13) - Math.floor(place / 3));
  return strengthen(new p_hero({ hero_id: place + 1, type_id, level, star, stage: stageAt(level) }));
}
const stageAt = (level: number) => Math.max(0, Math.floor(level / 2) - 2);

const untrained = { level: 1, star: 5, stage: 0 };

/** The player's heroes, the strongest first. The last two of a returning player aren't trained. */
export const rosterOf = perPlayer((player) => {
  const { count, ...training } = stageOf(player).heroes;
  const types = player.isNewcomer ? companions : owned.slice(0, count).map(({ id }) => id);
  return types.map((type_id, place) => {
    const hero = trained(type_id, training, place);
    const isFresh = !player.isNewcomer && place >= count - 2;
    if (isFresh) return strengthen(Object.assign(hero, untrained));
    // The items for stages are left for the strongest hero, so the others have risen as far as their levels allow.
    const hasRisen = hasPlayedToday(player) && place > 0;
    return hasRisen ? strengthen(Object.assign(hero, { stage: Math.floor(hero.level / 2) + 1 })) : hero;
  });
});

export const heroOf = (player: Player, heroId: number) => rosterOf(player).find(({ hero_id }) => hero_id === heroId);

/** Adds a new hero to the player's. */
export function recruit(player: Player, typeId: number): m_hero_update_list_toc {
  const roster = rosterOf(player);
  const hero_id = 1 + Math.max(0, ...roster.map((hero) => hero.hero_id));
  const hero = strengthen(new p_hero({ hero_id, type_id: typeId, level: 1, star: firstStarOf(personWith(typeId)) }));
  roster.push(hero);
  return new m_hero_update_list_toc({ update_type: newHeroes, is_show_win: true, hero_list: [hero] });
}

export const mainLineUp = HeroDataCenter.LINE_UP_FIGHT;
/**
 * How many heroes stand by as reinforcement and so can't be sent out: the weakest ones, but not the last, whom the
 * temple trains.
 */
const standingBy = 3;
/** The line-ups by type: the ids of the heroes on the six places. */
export const lineUpsOf = perPlayer((player) => {
  const ids = (heroes: readonly p_hero[]) => heroes.map(({ hero_id }) => hero_id);
  const strongest = ids(rosterOf(player).slice(0, 6));
  const lineUps = new Map<number, readonly number[]>([[mainLineUp, strongest]]);
  // The line-up that defends the player's place in the arena is kept apart from the main one, with which he tries
  // things out.
  if (!player.isNewcomer) lineUps.set(GameConst.MATCH_TYPE_ARENA, strongest);
  if (hasPlayedToday(player)) {
    lineUps.set(GameConst.MATCH_TYPE_CHAOS_FB, ids(mixed(player)));
    lineUps.set(HeroDataCenter.LINE_UP_YUAN_JUN, ids(rosterOf(player).slice(-1 - standingBy, -1)));
  }
  return lineUps;
});

/** A line-up of two nations, as passes of the land of chaos admit only a few heroes of one. */
const mixed = (player: Player) =>
  [1, 2].flatMap((nation) =>
    rosterOf(player)
      .filter((hero) => nationOf(personWith(hero.type_id)) === nation)
      .slice(0, 3),
  );

/** Whether these heroes can fight together: each of them once, and only the player's own or those who are with him. */
export function canFieldTogether(
  player: Player,
  heroIds: readonly number[],
  present: readonly p_hero[] = rosterOf(player),
): boolean {
  const sent = heroIds.filter((id) => id > 0);
  return new Set(sent).size === sent.length && sent.every((id) => present.some(({ hero_id }) => hero_id === id));
}

/** The type under which a line-up is kept. The campaign uses the main one. */
export const lineUpTypeOf = (type: number) => (type === GameConst.MATCH_TYPE_MAIN_BATTLE ? mainLineUp : type);

/** The line-up for a type of fight: its own, or else the main one. */
export const lineUpOf = (player: Player, type = mainLineUp): readonly number[] =>
  lineUpsOf(player).get(type) ?? lineUpsOf(player).get(mainLineUp)!;

/** By career, what heroes are for in a fight, and what follows from it. */
const callings = [
  [],
  ['坚守阵线', '以身为盾，护住同排队友，克制突击'],
  ['冲锋陷阵', '越过前排直取后排，克制谋略'],
  ['一击制敌', '对单个目标造成高额伤害'],
  ['运筹帷幄', '以计谋伤害全体敌人，克制防御'],
  ['鼓舞士气', '提升全体队友的攻击'],
  ['妙手回春', '治疗伤势最重的队友'],
];

function wordsOn(person: Person) {
  const [feature = '', usualTask = ''] = callings[careerOf(person)];
  const task = strikesInTurn(person) ? '依次重击三名敌人' : usualTask;
  return {
    desc: task,
    featur_name: feature,
    feature_desc: `${person.name}擅长${task}。与同阵营武将一同上阵时，可激活阵营加成与国家光环，战力更上一层楼。`,
  };
}

/** From this quality on, snow or leaves fall behind a hero's picture. */
const mostFamous = 6;
/**
 * The star from which a hero's card has another frame. A few lines below, the stage from which a sun stands behind him.
 */
const firstStarAwake = MiscConst.hero_star_break_limit + 1;
const stageBeforeSun = 40;

/** The lowest quality of heroes whom players can wish for. Plainer ones only come with draws that have no wishes. */
const leastWishedQuality = 4;

const typeRow = (person: Person) => ({
  type_id: person.id,
  name: person.name,
  icon: String(person.id),
  skin: String(person.id),
  skin_2d: String(person.id),
  skin_half: String(person.id),
  skin_half_scale: 100,
  soldier_skin: soldierOf(person),
  nation: nationOf(person),
  career: careerOf(person),
  rare_type: Math.max(1, person.quality - 2),
  color: person.quality,
  init_star: firstStarOf(person),
  max_star: lastStar,
  hero_chip_id: chipOf(person.id),
  hero_complete_id: cardOf(person.id),
  compose_chip_num: 50,
  stage_talent_id: careerOf(person),
  normal_skill: attackOf(person),
  active_skills: skillsOf(person).join('|'),
  sex: person.sex === 'female' ? 2 : 1,
  recommend_soul: String(1 + (careerOf(person) % 5)),
  ...(person.id === comingHeroes.at(-1) ? { open_day: lastComes, open_desc: `开服${lastComes}天开放` } : {}),
  ...wordsOn(person),
});

const skillOf = (player: Player, skill_level = 0) => {
  const [heroInfo] = rosterOf(player);
  return { skill_id: heroInfo.skill_list[0].key, skill_level, heroInfo };
};

export const heroes = feature()
  .system(id.MENU_TAB_2, { name: '武将', about: '升级、进阶，立竿见影。' })
  .system(id.HERO_INFO, { name: '武将升级', isPart: true, page: HeroDataCenter.TAB_LEVEL })
  .system(id.HERO_INFO, { name: '武将进阶', isPart: true, page: HeroDataCenter.TAB_STAGE })
  .system(id.HERO_INFO, { name: '武将升星', isPart: true, page: HeroDataCenter.TAB_STAR, level: 5 })
  .icon(id.ALL_HERO, { at: 'bottom', order: 40 })
  .sparseTable(tables.cfg_hero_base, [
    ...people.map((person) => ({
      ...typeRow(person),
      is_team: 1,
      is_hero: 1,
      is_wish: Number(person.quality >= leastWishedQuality),
      sound1: callsOf(person.id),
      sound2: strokeSoundOf(person),
      is_show_nation_eff: Number(person.quality === mostFamous),
    })),
    ...horde.map(typeRow),
  ])
  .sparseTable(
    tables.cfg_hero_card_facade,
    people.flatMap(({ id: hero_id, quality }) => [
      { hero_id, star: firstStarAwake, card_frame: `hero_${quality}_awake` },
      { hero_id, stage: stageBeforeSun, hero_info: `hero_info_${quality}_awake` },
    ]),
  )
  .table(tables.cfg_skill, skillRows)
  .table(tables.cfg_skill_level, skillLevelRows)
  .enter((player) => {
    const lineup_list = [...lineUpsOf(player)].map(
      ([type, ids]) => new p_hero_lineup({ type, hero_id_list: [...ids] }),
    );
    return new m_hero_list_toc({ hero_list: rosterOf(player), lineup_list });
  })
  .opensWith(ModuleCommand.OPEN_SKILL_DETAIL_DIALOG, (player) => skillOf(player, 2))
  .opensWith(ModuleCommand.OPEN_SKILL_DETAIL_ONLY_SIMPLE_DESC_DIALOG, (player) => skillOf(player))
  .opensWith(ModuleCommand.OPEN_SKILL_DETAIL_ONLY_SIMPLE_LEVEL_DESC_DIALOG, (player) => skillOf(player, 3))
  .opensWith(ModuleCommand.OPEN_SKILL_ACTIVE_OR_LV_UP_DIALOG, () => {
    const skill = ConfigManager.cfg_skillCache.get(skillRows[0].skill_id);
    return { isSkillLvUp: true, skillCfg1: skill, skillLv1: 1, skillCfg2: skill, skillLv2: 2 };
  })
  .opensWith(ModuleCommand.OPEN_HERO_ATTR_DIALOG, () => HeroDataCenter.instance.getHero(1)!)
  .opensWith(ModuleCommand.OPEN_HERO_SHOW_DIALOG, (player) => ({ type_id: rosterOf(player)[0].type_id }))
  .opensWith(ModuleCommand.OPEN_HERO_IFNO_DIALOG, () => ({ child_id: 1 }))
  .opensWith(ModuleCommand.OPEN_HERO_INFO_MAXLV_DIALOG, (player) => ({ type_id: rosterOf(player)[2].type_id }))
  .opensWith(ModuleCommand.OPEN_HERO_INFO_MINLV_DIALOG, (player) => ({ type_id: rosterOf(player)[2].type_id }))
  .opensWith(ModuleCommand.OPEN_LINEUP_HERO_INFO_DIALOG, (player) => rosterOf(player)[0].type_id)
  .opensWith(ModuleCommand.OPEN_EQUIP_NOT_UP_LOAD_DIALOG, (player) => rosterOf(player).at(-1));
