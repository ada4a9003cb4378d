import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { SiegelordOwner } from '#modules/adventures/siegelord/SiegelordCityCfgVo';
import { m_siegelord_fetch_tos, m_siegelord_info_toc } from '#modules/adventures/siegelord/siegelordMessages';
import { siegeCityTypes, siegeRows } from '../../art/games/siegeLands.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { amountCells, type Price, refund, reward, rewardCells } from '../costs.ts';
import { refusal } from '../refusal.ts';

const { PLAYER, ENEMY, NEUTRAL } = SiegelordOwner;

const levels = numbersFrom(1, 20);

// ---- the levels ----

/** How many cities the enemy holds at a level, besides the one in the far corner. */
const enemyCities = (level: number) => Math.floor((level - 1) / 5);

/** Who holds a city at the beginning: the player the last one, the enemy the first ones. */
function ownerOf(level: number, city: number, last: number): number {
  if (city === last) return PLAYER;
  return city <= 1 + enemyCities(level) ? ENEMY : NEUTRAL;
}

/** Each level is a little harder than the one before, until the enemy begins with another city. */
const enemyPower = (level: number) => 14 + 3 * ((level - 1) % 5) + 2 * enemyCities(level);

/** A city at the beginning of a siege: who holds it, and how many people are in it. */
function cityOf(level: number, city: number, last: number) {
  const owner = ownerOf(level, city, last);
  const power = {
    [PLAYER]: 22,
    [ENEMY]: enemyPower(level),
    [NEUTRAL]: 5 + ((city * 7 + level * 5) % 9) + Math.floor(level / 3),
  }[owner]!;
  return { owner, inital_power: power, power_limit: owner === NEUTRAL ? 40 : 50 };
}

// ---- progress ----

interface Progress {
  readonly passed: number[];
  readonly fetched: number[];
}

const progressOf = perPlayer((): Progress => ({ passed: [], fetched: [] }));

const gifts = new Map(levels.map((level): [number, Price[]] => [level, [[ItemConst.COST_GOLD, 20 + 5 * level]]]));
/** Already the first victory pays for a level of an experienced hero. */
const victories = new Map(
  levels.map((level): [number, Price[]] => [
    level,
    [
      [ItemConst.COST_HERO_EXP, 14_000 + 2000 * level],
      [ItemConst.ITEM_HERO_STAGE_SMALL, 10 + level],
      [ItemConst.COST_SILVER, 34_000 + 2000 * level],
    ],
  ]),
);

function progress(player: Player): m_siegelord_info_toc {
  const { passed, fetched } = progressOf(player);
  return new m_siegelord_info_toc({ fetch_list: [...fetched], pass_fetch_list: [...passed] });
}

function takeGift(player: Player, level: number): Answers {
  const { passed, fetched } = progressOf(player);
  if (!passed.includes(level)) return refusal('请先通关该关卡');
  if (fetched.includes(level)) return refusal('已经领取过了');
  fetched.push(level);
  return [...reward(player, gifts.get(level)!), progress(player)];
}

/** Counts a victory and rewards it. If it is reported twice, as the first answer was lost, it is rewarded once. */
function pass(player: Player, level: number): Answers {
  const { passed } = progressOf(player);
  if (passed.includes(level)) return progress(player);
  if (level !== passed.length + 1 || !victories.has(level)) return refusal('请先通关上一关');
  passed.push(level);
  return [...refund(player, victories.get(level)!), progress(player)];
}

/** Twenty sieges to win. The client plays them, and the server keeps which ones the player has won. */
export const siegelord = feature()
  .system(id.SIEGELORD, { name: '攻城掠地', about: '调兵遣将，夺下全部城池。', level: 45 })
  .trial(id.SIEGELORD, '排兵布阵，连下数城', ItemConst.COST_HERO_EXP, ItemConst.COST_GOLD)
  .table(tables.cfg_siegelord_city_type, siegeCityTypes)
  .table(
    tables.cfg_siegelord_level,
    levels.flatMap((level) => {
      const rows = siegeRows(level);
      return rows.map((row) => ({ ...row, ...cityOf(level, row.city_id, rows.length) }));
    }),
  )
  .table(
    tables.cfg_siegelord_level_reward,
    levels.map((level) => ({
      id: level,
      ...amountCells('lv_reward_', gifts.get(level)!),
      ...rewardCells(victories.get(level)!),
    })),
  )
  .table(tables.cfg_siegelord_misc, [
    { key: 'enemy_action_interval', value: '6' },
    { key: 'move_speed', value: '140' },
    // Faster than the enemy reckons with: a city that the player has just left is no refuge for a beaten army.
    { key: 'player_increase_speed', value: '2|1' },
    { key: 'enemy_increase_speed', value: '1|2' },
    { key: 'loss_speed', value: '10|1' },
  ])
  // The heroes who lead the troops of the player and of the enemy.
  .sparseTable(tables.cfg_hero_base, [
    { type_id: 313101, skin: '215201' },
    { type_id: 113102, skin: '110201' },
  ])
  .answer(m_siegelord_fetch_tos, ({ id: level, op_type }, player) => {
    return op_type === 0 ? takeGift(player, level) : pass(player, level);
  })
  .enter(progress)
  .opensWith(ModuleCommand.OPEN_SIEGELORD_SCENE_DIALOG, () => 1)
  .opensWith(ModuleCommand.OPEN_SIEGELORD_RESULT_DIALOG, () => ({ type: PLAYER, gameLevel: 1 }));
