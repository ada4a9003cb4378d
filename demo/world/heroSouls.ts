/*
 * Defines four war souls and tells each player which of them the heroes have. The list of souls
 * feeds the tables for unlocking, levels, stars and skills, while `soulOf` builds a hero's own
 * souls from it when the player enters. Slot and skill id tie the two sides together, so both must
 * come from the same list.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { p_hero_soul, p_hero_soul_slot } from '#core/net/sharedRecords';
import { m_hero_soul2_info_toc } from '#modules/heroSoul/heroSoulMessages';
import { feature } from '../server/World.ts';
import { attack, hp } from './attributes.ts';
import { rosterOf } from './heroes.ts';
import { rowsOf } from './rows.ts';

/**
 * Each soul is repeated for every career, which makes 24 rows; they differ only in the career.
 */
const careers = [1, 2, 3, 4, 5, 6];
/**
 * Attributes grow with level times slot, but the price with the level alone: level 10 in slot 2
 * gives 800 attack and 10000 health for 100 items.
 */
const lastLevel = 20;
/**
 * Stars cost the same in each slot, 300 items for the third. Their rows carry no attributes.
 */
const lastStar = 5;

const souls = [
  { name: '青龙战魂', skill: '龙吟', unlock_lv: 30 },
  { name: '白虎战魂', skill: '虎啸', unlock_lv: 45 },
  { name: '朱雀战魂', skill: '凤鸣', unlock_lv: 60 },
  { name: '玄武战魂', skill: '龟息', unlock_lv: 80 },
].map((soul, index) => ({ ...soul, slot: index + 1, skill_id: 900_001 + index }));

/** The first hero has two souls, the second one. */
const soulOf = (hero_id: number) => {
  // Hero 1 gets 3 - 1 = 2 souls, hero 2 one, hero 3 none. Without the lower limit of 0, hero 4
  // would pass -1 to `slice` and get all souls but the last.
  const unlocked = souls.slice(0, Math.max(0, 3 - hero_id));
  // Later slots have a better skill but a lower level: slot 1 has skill level 1 and level 8, slot
  // 2 has 2 and 7.
  return new p_hero_soul({
    hero_id,
    unlock_list: unlocked.map(({ slot }) => slot),
    soul_slots: unlocked.map(
      ({ slot, skill_id }) => new p_hero_soul_slot({ slot, skill_id, skill_lv: slot, level: 9 - slot, star: 3 }),
    ),
  });
};

/** The war souls of heroes, as far as the heroes' own screens show them. */
export const heroSouls = feature()
  .table(
    tables.cfg_hero_soul2,
    rowsOf(
      tables.cfg_hero_soul2,
      souls.flatMap(({ slot, name, unlock_lv }) =>
        careers.map((career) => ({
          slot,
          career,
          name,
          unlock_lv,
          icon: String(slot),
          unlock_chip_cost_1: `5|${20 * slot}`,
        })),
      ),
    ),
  )
  .table(
    tables.cfg_hero_soul2_level,
    rowsOf(
      tables.cfg_hero_soul2_level,
      souls.flatMap(({ slot }) =>
        numbersFrom(1, lastLevel).map((level) => ({
          slot,
          level,
          cost_1: `12000103|${10 * level}`,
          attr_1: `${attack}|${40 * level * slot}`,
          attr_2: `${hp}|${500 * level * slot}`,
        })),
      ),
    ),
  )
  .table(
    tables.cfg_hero_soul2_star,
    rowsOf(
      tables.cfg_hero_soul2_star,
      souls.flatMap(({ slot }) =>
        numbersFrom(1, lastStar).map((star) => ({ slot, star, cost_1: `12000103|${100 * star}` })),
      ),
    ),
  )
  .table(
    tables.cfg_skill,
    rowsOf(
      tables.cfg_skill,
      souls.map(({ skill_id, skill }) => ({
        skill_id,
        name: skill,
        icon: String(skill_id),
        color: 5,
        skill_desc: '出手时有几率使己方全体攻击提升10%。',
      })),
    ),
  )
  .enter((player) => new m_hero_soul2_info_toc({ hero_souls: rosterOf(player).map(({ hero_id }) => soulOf(hero_id)) }));
