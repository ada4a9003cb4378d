import { ItemConst } from '#core/constants/ItemConst';
import { type p_bingfu, p_kv3 } from '#core/net/sharedRecords';
import { ShiftOperation } from '#modules/gear/familySymbol/FamilySymbolDataCenter';
import { m_bingfu_shift_toc, type m_bingfu_shift_tos } from '#modules/gear/familySymbol/familySymbolMessages';
import type { Dice } from '../../art/random.ts';
import type { Answers, Player } from '../../server/World.ts';
import { type Price, pay, shortage } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { forAll, forBack, forFront, perClass } from './symbolGains.ts';
import { growing, stateOf, weaponOf } from './symbols.ts';

const { COST_SILVER } = ItemConst;

export const shiftPrice: Price = [COST_SILVER, 5000];

/** All attributes that can be rolled. */
const shifts = [forAll, forFront, forBack].flatMap((attr_class) =>
  growing.flatMap(({ code, value }) =>
    [1, 2, 3].map((stage) => ({ attr_class, attr_type: code, attr_value: value * stage, stage, color: 2 + stage })),
  ),
);
export const shiftRows = shifts.map((shift, index) => ({ uid: index + 1, ...shift }));
/** How many rolled attributes a weapon can keep. */
const mostShifts = 9;

const keyOf = ({ attr_class, attr_type }: (typeof shifts)[number]) => attr_class * perClass + attr_type;

/**
 * Rolls new attributes for a weapon. If it has no place left, only those that it has can come, as no other could be
 * kept.
 */
function rollFor({ shift_attrs }: p_bingfu, dice: Dice): number[] {
  const keys = new Set(shift_attrs.map(({ key }) => key));
  const rolled = [1, 2, 3].map(() => {
    const row = dice.pick(keys.size < mostShifts ? shiftRows : shiftRows.filter((one) => keys.has(keyOf(one))));
    keys.add(keyOf(row));
    return row.uid;
  });
  return [...new Set(rolled)];
}

/** Rolls new attributes, or keeps some of those that the last roll has proposed. */
export function shift(player: Player, { op_type, kind_id, uid_list }: m_bingfu_shift_tos): Answers {
  const weapon = weaponOf(player, kind_id);
  if (!weapon) return refusal('该兵器尚未开启');
  const { dice, proposed } = stateOf(player);
  if (op_type === ShiftOperation.Roll) {
    const paid = pay(player, [shiftPrice]);
    if (!paid) return shortage(player, [shiftPrice]);
    const rolled = rollFor(weapon, dice);
    proposed.set(kind_id, rolled);
    return [...paid, new m_bingfu_shift_toc({ op_type, uid_list: rolled, equip_info: weapon })];
  }
  const kept = shiftRows.filter(({ uid }) => uid_list.includes(uid) && proposed.get(kind_id)?.includes(uid));
  if (kept.length === 0) return refusal('请先洗炼');
  proposed.delete(kind_id);
  for (const row of kept) {
    const key = keyOf(row);
    const others = weapon.shift_attrs.filter((held) => held.key !== key);
    weapon.shift_attrs = [new p_kv3({ key, val: row.attr_value, three: row.uid }), ...others];
  }
  return new m_bingfu_shift_toc({ op_type, uid_list, equip_info: weapon });
}

/**
 * The rolls that the player has neither kept nor repeated. They are told again, as the first answer may have been lost
 * with the connection.
 */
export const openRolls = (player: Player) =>
  [...stateOf(player).proposed].map(
    ([kind, uid_list]) =>
      new m_bingfu_shift_toc({
        op_type: ShiftOperation.Roll,
        uid_list: [...uid_list],
        equip_info: weaponOf(player, kind),
      }),
  );
