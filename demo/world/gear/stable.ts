/*
 * Runs a stable in which a player pays to train a batch of mounts, waits or pays to shorten the
 * wait, and then collects them. Each operation looks up its handler in stableWork, which checks
 * the state, passes price and change to `work`, and is answered with the fresh state. The finish
 * time carries the phase: 0 means idle, a later time means training, and a time that has passed
 * means that the mounts wait to be collected. Only collecting returns it to 0, so batches never
 * overlap.
 */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { RideDataCenter, SpeedUpFor, StableWork } from '#modules/gear/ride/RideDataCenter';
import {
  m_ride_stable_info_toc,
  m_ride_stable_info_tos,
  m_ride_stable_op_toc,
  m_ride_stable_op_tos,
} from '#modules/gear/ride/rideMessages';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { random } from '../../art/random.ts';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, reward, stacksOf, times } from '../costs.ts';
import { mounts } from '../items/equipment.ts';
import type { Item } from '../items/item.ts';
import { whip } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { minute, now } from '../time.ts';
import { work } from './ride.ts';

/**
 * Also bounds the training time: a mount takes 6 minutes at level 1 and 1 minute at level 6, and a
 * level beyond this one would bring it to zero.
 */
const lastLevel = 6;
/** How many seconds a mount takes. They are whole minutes, as the stable shows no seconds. */
const secondsPerMount = (level: number) => minute * (lastLevel + 1 - level);
/** How many of a hundred mounts are of each quality, the best first. */
const sharesAt = (level: number) => {
  const golden = 8 + 2 * level;
  const red = 16 + 4 * level;
  // The last share is the remainder, so the three make 100 at each level: 10, 20 and 70 at level
  // 1, and 20, 40 and 40 at level 6.
  return [golden, red, 100 - golden - red] as const;
};
const upPrice = (level: number): Price[] => [
  [ItemConst.COST_RIDE_GRAIN, 100 * level],
  [ItemConst.COST_SILVER, 50_000 * level],
];
const trainingPrice: Price = [ItemConst.COST_RIDE_GRAIN, 20];
const whipPrice: Price = [whip, 1];
const goldPrice: Price = [ItemConst.COST_GOLD, 30];
const mostAtOnce = { usual: 2, vip: 10 };

/**
 * The player's stable. `trainedAt` is its level when the running training began, as a larger stable only changes the
 * next one.
 */
const stableOf = perPlayer(() => ({ level: 1, finish_time: 0, raise_num: 0, born: 0, trainedAt: 1 }));

/**
 * While a batch is in the stable, the time per mount is that of the level it started at, so an
 * upgrade meanwhile does not alter it. At the last level the upgrade cost is empty.
 */
function stableInfo(player: Player): m_ride_stable_info_toc {
  const { level, finish_time, raise_num, trainedAt } = stableOf(player);
  return new m_ride_stable_info_toc({
    level,
    finish_time,
    raise_num,
    max_level: lastLevel,
    rise_cost_time: secondsPerMount(finish_time > 0 ? trainedAt : level),
    up_cost: level < lastLevel ? stacksOf(upPrice(level)) : [],
    rise_cost: stacksOf([trainingPrice]),
    speed_cost: stacksOf([whipPrice]),
  });
}

function foal(number: number, level: number): Item {
  const [golden, red] = sharesAt(level);
  const luck = 100 * random(`foal ${number}`).next();
  // The shares are laid end to end. At level 1, luck below 10 gives the first mount, from 10 to
  // below 30 the second, and the rest the third.
  return mounts[luck < golden ? 0 : luck < golden + red ? 1 : 2];
}

const stableWork: Readonly<Record<number, (player: Player, param: number) => Message[] | m_common_error_toc>> = {
  [StableWork.Upgrade]: (player) => {
    const stable = stableOf(player);
    if (stable.level >= lastLevel) return refusal('马厩已满级');
    return work(player, upPrice(stable.level), () => stable.level++);
  },
  [StableWork.Train]: (player, count) => {
    const stable = stableOf(player);
    const most = roleOf(player).attr.vip_level >= MiscConst.ride_stable_vip_limit ? mostAtOnce.vip : mostAtOnce.usual;
    // A finished batch that is not yet collected blocks a new one too, since starting would
    // overwrite its raise_num.
    if (stable.finish_time > 0) return refusal('正在驯养中');
    if (count < 1 || count > most) return refusal('驯养数量超过上限');
    return work(player, times([trainingPrice], count), () => {
      const { level: trainedAt } = stable;
      // The time grows with the whole batch: 2 mounts at level 1 take 12 minutes. The level is
      // stored along with it, because Collect needs it for the shares.
      Object.assign(stable, { raise_num: count, trainedAt, finish_time: now() + count * secondsPerMount(trainedAt) });
    });
  },
  [StableWork.SpeedUp]: (player, means) => {
    const stable = stableOf(player);
    if (stable.finish_time <= now()) return refusal('驯养已结束');
    // The price depends on the number of mounts and not on the time left: 3 mounts take 3 whips or
    // 90 gold.
    return work(player, times([means === SpeedUpFor.Items ? whipPrice : goldPrice], stable.raise_num), () => {
      // Set to the present and not to 0, which would mean an idle stable and leave nothing to
      // collect.
      stable.finish_time = now();
    });
  },
  [StableWork.Collect]: (player) => {
    const stable = stableOf(player);
    if (stable.finish_time === 0 || stable.finish_time > now()) return refusal('驯养尚未完成');
    // The foals are drawn before the reset below clears raise_num. The counter `born` runs on
    // across batches, so each foal of a player gets its own number for the draw.
    const born = Array.from({ length: stable.raise_num }, () => foal(++stable.born, stable.trainedAt));
    Object.assign(stable, { finish_time: 0, raise_num: 0 });
    return reward(
      player,
      born.map(({ type_id }) => [type_id, 1]),
    );
  },
};

/** The stable, where new mounts come from: the larger it is, the more and the better. */
export const stable = feature()
  .system(id.RIDE_STABLE, { name: '马厩', about: '驯养良驹，助武将驰骋。', level: 40, announced: 1 })
  .table(
    tables.cfg_ride_stable_upgrade,
    numbersFrom(1, lastLevel).map((level) => {
      const [ssr_rate, sr_rate, r_rate] = sharesAt(level);
      return {
        level,
        ssr_rate,
        sr_rate,
        r_rate,
        n_rate: 0,
        total_time: secondsPerMount(level),
        rise_cost: cellOf(trainingPrice),
        speed_cost: cellOf(whipPrice),
        gold_speed_cost: cellOf(goldPrice),
      };
    }),
  )
  .answer(m_ride_stable_info_tos, (_, player) => stableInfo(player))
  .answer(m_ride_stable_op_tos, ({ op_type, param }, player) => {
    // An operation without a handler falls through to the refusal.
    const done = stableWork[op_type]?.(player, param) ?? refusal('暂未开放');
    if (done instanceof m_common_error_toc) return done;
    // The state is read after the handler has run, so it already holds the change.
    return [...done, new m_ride_stable_op_toc(), stableInfo(player)];
  })
  .opensWith(ModuleCommand.OPEN_RIDE_TRAIN_SPEED_DIALOG, (player) => {
    RideDataCenter.instance.stableinfo = stableInfo(player);
    return null;
  });
