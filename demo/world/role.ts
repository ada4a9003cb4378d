import { p_family_info, p_kv } from '#core/net/sharedRecords';
import { m_login_chose_toc, p_role, p_role_attr, p_role_base, p_role_login } from '#modules/login/loginMessages';
import { m_role_attr_change_toc, p_attr_kv } from '#modules/role/roleMessages';
import { type Player, perPlayer } from '../server/World.ts';
import { legionFor } from './legions.ts';
import { now } from './time.ts';

const day = 86400;

/** The player's role as the server holds it. Features change it and tell the client what they changed. */
export const roleOf = perPlayer((player) => {
  const name = `青衫客${player.id}`;
  return new p_role({
    base: new p_role_base({
      role_id: player.id,
      sex: 1,
      role_type: 1,
      server_id: 1,
      head: 1001,
      role_name: name,
      account_name: player.account,
      title: new p_kv({ key: 0, val: 0 }),
    }),
    attr: new p_role_attr({
      role_id: player.id,
      level: 68,
      exp: 4200,
      next_level_exp: 12000,
      gold: 9860,
      silver: 1286000,
      power: 3862000,
      max_power: 3862000,
      vip_level: 8,
      pay_money: 420,
      hero_exp: 560000,
      hero_soul: 2400,
      prestige: 5200,
    }),
    login: new p_role_login({ last_offline_time: now() - 1800 }),
  });
});

/** The amounts that the client knows by a number instead of a field's name. */
type Amount = { [Name in keyof p_role_attr]: p_role_attr[Name] extends number ? Name : never }[keyof p_role_attr];

/** Changes an amount of the role and answers the push that tells it. */
export function change(player: Player, field: Amount, code: number, by: number): m_role_attr_change_toc {
  const { attr } = roleOf(player);
  attr[field] += by;
  return new m_role_attr_change_toc({ changes: [new p_attr_kv({ key: code, val: attr[field] })] });
}

/** Lets the role into the game. */
export function choseRole(player: Player, time: number, isNew: boolean): m_login_chose_toc {
  const opened = time - (time % day) - 30 * day;
  return new m_login_chose_toc({
    succ: true,
    story_status: isNew ? 0 : 1,
    server_id: 1,
    server_key: 1,
    server_time: time,
    opened_time: opened,
    earliest_opened_time: opened,
    original_opened_time: opened,
    role_details: roleOf(player),
    family: legionFor(player, roleOf(player))?.info ?? new p_family_info(),
  });
}
