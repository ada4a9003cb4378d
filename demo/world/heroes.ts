/*
 * Turns the list of people into heroes: config tables that describe them all, and a roster for
 * each player that holds some of them. Career, skills and growth are worked out by shared helpers,
 * so the ids in the roster match the rows of the tables. On entering, a player is sent the roster
 * and a line-up of its first six heroes. Other modules read the same roster through `rosterOf`.
 */
import * as tables from '#core/config/allTables';
import { p_hero, p_hero_fight, p_kv } from '#core/net/sharedRecords';
import { m_hero_list_toc, p_hero_lineup } from '#modules/hero/heroMessages';
import { type Person, people } from '../content/people.ts';
import { feature, perPlayer } from '../server/World.ts';
import { attack, hp, magicDefence, physicalDefence, speed } from './attributes.ts';
import { careerOf, nationOf, soldierOf } from './fighters.ts';
import { cardOf, chipOf } from './items.ts';
import { numbered, rowsOf } from './rows.ts';

/**
 * Careers count from 1 and index `talents` and `callings` directly, which is why both lists begin
 * with an empty entry. A new career needs an entry in each.
 */
const careers = [1, 2, 3, 4, 5, 6];
/**
 * Also decides how long the level table is: star 10 allows level 30 + 9 * 10 = 120, so prices run
 * from level 1 to 120.
 */
const lastStar = 10;
/**
 * Tens of stages form the big steps: 50 gives the limit rows 0 to 5 and the talent levels 1 to 5.
 */
const lastStage = 50;
/** Each star lets heroes rise further. */
const lastLevelOf = (star: number) => 30 + 9 * star;

/**
 * Both ends are included, so 0 to 5 gives six numbers. A last number below the first gives an
 * empty list.
 */
const rangeFrom = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** What a career is good at: attack, health, two kinds of defence. */
const talents = [[], [6, 14, 9, 8], [10, 10, 7, 6], [13, 7, 5, 5], [12, 7, 4, 8], [9, 9, 6, 7], [8, 10, 5, 8]];

/**
 * Writes the four attributes of a career as cells. Career 2 at level 10 and star 5 has a growth of
 * 10 * (1 + 5 / 5) = 20, which gives 200 attack, 2400 health and defences of 140 and 120.
 */
const attributesOf = (career: number, growth: number) => {
  // Rounding comes before health is multiplied by 12, so health is a multiple of 12: 14 * 1.2 =
  // 16.8 becomes 17 and then 204.
  const [strength = 0, health = 0, body = 0, mind = 0] = talents[career]!.map((talent) => Math.round(talent * growth));
  return numbered('attr_', [
    `${attack}|${strength}`,
    `${hp}|${health * 12}`,
    `${physicalDefence}|${body}`,
    `${magicDefence}|${mind}`,
  ]);
};

// ---- skills: three for each hero, and their levels ----

const skillNames = ['破军', '铁壁', '奇谋', '连营', '怒涛', '回春', '惊雷', '霸图'];
/**
 * Person 12 has the skills 121, 122 and 123. The tables and the roster both take the ids from
 * here; a tenth skill would run into the ids of the next person.
 */
const skillsOf = ({ id }: Person) => [1, 2, 3].map((place) => id * 10 + place);
/**
 * The roster hands out skill levels from 1 to 5, so fewer levels here would leave some of them
 * without a row.
 */
const skillLevels = 5;

/**
 * `place` counts from 0 here, though the ids end in 1 to 3. Names are taken three apart from a
 * list of eight, so a hero's skills never share one: person 5 gets entries 5, 0 and 3. Damage
 * rises from 120% to 160% and 200%.
 */
const skills = people.flatMap((person) =>
  skillsOf(person).map((skill_id, place) => ({
    skill_id,
    name: skillNames[(person.id + 3 * place) % skillNames.length]!,
    icon: String(skill_id),
    color: person.quality,
    type: place === 0 ? 2 : 3,
    skill_desc: `对敌方造成${120 + 40 * place}%攻击的伤害，并使【${person.name}】的攻击提升${10 + 5 * place}%。`,
  })),
);

// ---- the player's heroes ----

const owned = people.filter((_, index) => index % 4 !== 3).slice(0, 20);

/** The strongest first; the server counts power in its own way, the client shows what it is told. */
export const rosterOf = perPlayer(() =>
  owned.map((person, index) => {
    // Level falls by 5 with each hero, star by 1 with every third: the first has level 92 and star
    // 7, the eleventh 42 and 4. The last would reach -3 and is held at level 1. Each level stays
    // below what the star allows, as 92 does below 93.
    const [level, star] = [Math.max(1, 92 - 5 * index), Math.max(1, 7 - Math.floor(index / 3))];
    // Only the level counts here, not the star. At level 92 growth is 1840, so a hero of career 3
    // has 13 * 1840 = 23920 attack and 7 * 1840 * 12 = 154560 health.
    const growth = 20 * level;
    const [strength = 0, health = 0, body = 0, mind = 0] = talents[careerOf(person)]!;
    return new p_hero({
      hero_id: index + 1,
      type_id: person.id,
      level,
      star,
      stage: Math.floor(level / 2),
      power: growth * 180,
      skill_list: skillsOf(person).map((key, place) => new p_kv({ key, val: Math.max(0, 5 - place - (index % 3)) })),
      fight: new p_hero_fight({
        attack: strength * growth,
        hp: health * growth * 12,
        phy_defence: body * growth,
        mgc_defence: mind * growth,
        speed: 100 + level,
        attack_inc: 1500,
        crit: 800,
        hit: 400,
      }),
    });
  }),
);

const mainLineUp = 1;
/**
 * The slice is a list of its own, so heroes who join the roster later do not enter the line-up by
 * themselves. The hero records in it are the same objects as in the roster.
 */
const lineUpOf = perPlayer((player) => rosterOf(player).slice(0, 6));

/** What a career is for, and what follows from it. */
const callings = [
  [],
  ['坚守前排', '承受伤害，保护后排队友'],
  ['冲锋陷阵', '先手突击，打乱敌方阵脚'],
  ['一击制敌', '对单个目标造成高额伤害'],
  ['运筹帷幄', '以计谋伤害多个目标并施加控制'],
  ['鼓舞士气', '提升队友的攻击与速度'],
  ['妙手回春', '治疗队友并解除负面状态'],
];

function wordsOn(person: Person) {
  // Inside this function `feature` is the first of the two phrases and hides the imported function
  // of that name.
  const [feature = '', task = ''] = callings[careerOf(person)]!;
  return {
    desc: task,
    featur_name: feature,
    feature_desc: `${person.name}擅长${task}。与同阵营武将一同上阵时，可激活阵营加成与国家光环，战力更上一层楼。`,
  };
}

/**
 * The limit table holds two kinds of rows that share the star columns. Type 1 covers ten stages at
 * a time, so 10 to 19 allow level 50; type 2 covers a single star, so star 2 allows level 48.
 */
export const heroes = feature()
  .table(
    tables.cfg_hero_base,
    rowsOf(
      tables.cfg_hero_base,
      people.map((person) => ({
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
        init_star: 1,
        max_star: lastStar,
        hero_chip_id: chipOf(person.id),
        hero_complete_id: cardOf(person.id),
        compose_chip_num: 50,
        stage_talent_id: careerOf(person),
        active_skills: skillsOf(person).join('|'),
        is_team: 1,
        is_hero: 1,
        is_wish: 1,
        sex: person.sex === 'female' ? 2 : 1,
        buddy_score: 10 * person.quality,
        ...wordsOn(person),
      })),
    ),
  )
  .table(
    tables.cfg_hero_level,
    rangeFrom(1, lastLevelOf(lastStar)).map((level) => ({
      level,
      cost_1: `1004|${level * 60}`,
      cost_2: `1002|${level * 400}`,
    })),
  )
  .table(
    tables.cfg_hero_level_attr,
    careers.flatMap((career) =>
      rangeFrom(1, lastStar).flatMap((star) =>
        rangeFrom(1, lastLevelOf(star)).map((level) => ({
          star,
          career,
          level,
          ...attributesOf(career, level * (1 + star / 5)),
        })),
      ),
    ),
  )
  .table(tables.cfg_hero_level_limit, [
    ...rangeFrom(0, lastStage / 10).map((big) => ({
      type: 1,
      from_star: big * 10,
      end_star: big * 10 + 9,
      max_level: 30 + big * 20,
      need_hero_num: 0,
    })),
    ...rangeFrom(1, lastStar).map((star) => ({
      type: 2,
      from_star: star,
      end_star: star,
      max_level: lastLevelOf(star),
      need_hero_num: 0,
    })),
  ])
  .table(
    tables.cfg_hero_stage,
    rowsOf(
      tables.cfg_hero_stage,
      careers.flatMap((career) =>
        rangeFrom(0, lastStage).map((stage) => ({
          career,
          stage,
          hero_lv_limit: stage * 2,
          cost_1: `12000106|${5 + stage}`,
          ...attributesOf(career, 3 * stage),
        })),
      ),
    ),
  )
  .table(
    tables.cfg_hero_stage_talent,
    careers.flatMap((career) =>
      rangeFrom(1, lastStage / 10).map((level) => ({
        stage_talent_id: career,
        level,
        desc_1: `进阶至${level}阶，攻击提升${level * 3}%`,
        attr_1: `21|${level * 300}`,
      })),
    ),
  )
  .table(
    tables.cfg_hero_star,
    rowsOf(
      tables.cfg_hero_star,
      people.flatMap((person) =>
        rangeFrom(1, lastStar).map((star) => ({
          type_id: person.id,
          star,
          cost_chip_1: `${chipOf(person.id)}|${20 * star}`,
          attr_1: `${speed}|${5 * star}`,
        })),
      ),
    ),
  )
  .table(tables.cfg_skill, rowsOf(tables.cfg_skill, skills))
  .table(
    tables.cfg_skill_level,
    rowsOf(
      tables.cfg_skill_level,
      skills.flatMap(({ skill_id, skill_desc }) =>
        rangeFrom(1, skillLevels).map((level) => ({ skill_id, level, skill_desc, power: 100 * level })),
      ),
    ),
  )
  .enter((player) => {
    // The line-up refers to heroes by their number in the roster, not by the person they show.
    const lineUp = lineUpOf(player).map(({ hero_id }) => hero_id);
    return new m_hero_list_toc({
      hero_list: rosterOf(player),
      lineup_list: [new p_hero_lineup({ type: mainLineUp, hero_id_list: lineUp })],
    });
  });
