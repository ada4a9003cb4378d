/*
 * Fills two config tables from one list of systems, so that a system's opening level and its tip
 * share the same event id. The first table takes name, level and tab, the second the description
 * and the rewards. A system added to the list thus appears in both.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../server/World.ts';
import { numbered, rowsOf } from './rows.ts';

/**
 * `COST_GOLD` is not named by any system below: it is appended to the rewards of each, so a system
 * with one reward of its own shows two. Each reward is written as its type id and an amount of 1.
 */
const { COST_GOLD, COST_SILVER, COST_HERO_EXP, COST_JIAN_LIAN_SHI_1 } = ItemConst;
const { ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_SMALL, ITEM_HERO_STAGE_BIG, EQUIP_WAKEFUL } = ItemConst;

/**
 * Goes into the row of every system, which puts them all on the same tab.
 */
const tabOfTrials = 5;

/** Fights against the computer: when they open, and what they bring. */
const systems = [
  { eventId: id.MAZE, name: '奇门迷阵', level: 12, desc: '步步为营，寻得出路', rewards: [ITEM_HERO_STAGE_SMALL] },
  { eventId: id.DAILY_COPY, name: '日常副本', level: 8, desc: '每日挑战，积攒军资', rewards: [COST_SILVER] },
  { eventId: id.TRIAL, name: '无双试炼', level: 10, desc: '逐层登塔，挑战名将', rewards: [COST_JIAN_LIAN_SHI_1] },
  { eventId: id.TRAINING, name: '天下试炼', level: 45, desc: '四国精兵，分别操练', rewards: [ITEM_HERO_EXP_CARD] },
  { eventId: id.RANDOM_BOSS, name: '乱世首领', level: 35, desc: '首领现身，合力讨伐', rewards: [EQUIP_WAKEFUL] },
  { eventId: id.CROSS_TEAM, name: '跨服首领', level: 72, desc: '与各服主公并肩作战', rewards: [ITEM_HERO_STAGE_BIG] },
  { eventId: id.CHAOS, name: '混沌之境', level: 80, desc: '深入险境，夺取珍宝', rewards: [ITEM_HERO_STAGE_BIG] },
  { eventId: id.SIEGELORD, name: '攻城掠地', level: 75, desc: '排兵布阵，攻城略地', rewards: [COST_HERO_EXP] },
];

/** The main tab of these fights. */
export const growth = feature()
  .table(
    tables.cfg_sys_openlv,
    rowsOf(
      tables.cfg_sys_openlv,
      systems.map(({ eventId, name, level }) => ({
        eventId,
        systemName: name,
        openLevel: level,
        tabIndex: tabOfTrials,
        preview_level: '0',
      })),
    ),
  )
  .table(
    tables.cfg_grow_tips,
    systems.map(({ eventId, desc, rewards }) => ({
      sys_id: eventId,
      desc,
      ...numbered(
        'reward_',
        [...rewards, COST_GOLD].map((typeId) => `${typeId}|1`),
      ),
    })),
  );
