import { BaseLook } from '#core/constants/BaseLook';
import { p_kv, p_role_ext } from '#core/net/sharedRecords';
import { m_role_attr_change_toc, p_attr_kv } from '#modules/people/role/roleMessages';
import { p_role, p_role_attr, p_role_base, p_role_login } from '#modules/start/login/loginMessages';
import { type Player, perPlayer } from '../server/World.ts';
import { homeServer } from './servers.ts';
import { hasPlayedToday, stageOf } from './stages.ts';
import { dateOf, day, now, today } from './time.ts';

/** How much experience the next level takes: as much as one won pass of the campaign brings at first, and later two. */
export const expFor = (level: number) => (level < 4 ? 6000 : 12_000);

/** How much of the way to their next level returning players have behind them. */
const wayToNextLevel = 0.4;

/** The lord of a returning player has one title for so many levels. */
const levelsPerTitle = 15;

/** The silver of a player who was here earlier today, and has spent the rest on his heroes. */
const pocketMoney = 60_000;
/** His experience for heroes: enough for one more level of the strongest one. */
const pocketExperience = 6000;

export const mostTravelScore = 20_000;

/** The frame of the head and the chat bubble of players who haven't chosen others. */
export const plainLooks = { head_frame: 2001, chat_bubble: 400_001 };

/** The player's role as the server holds it. Features change it and tell the client what they changed. */
export const roleOf = perPlayer((player) => {
  const name = `青衫客${player.id}`;
  const stage = stageOf(player);
  return new p_role({
    base: new p_role_base({
      role_id: player.id,
      sex: 1,
      role_type: 1,
      server_id: homeServer,
      head: BaseLook.HEAD_MAN,
      appearance: BaseLook.BODY_SHOW_MAN,
      ...plainLooks,
      role_name: name,
      account_name: player.account,
      create_time: now() - (player.isNewcomer ? 0 : (stage.serverDay - 2) * day),
      title: new p_kv({ key: 0, val: 0 }),
    }),
    attr: new p_role_attr({
      role_id: player.id,
      level: stage.level,
      prefix: Math.floor(stage.level / levelsPerTitle),
      exp: player.isNewcomer ? 0 : expFor(stage.level) * wayToNextLevel,
      next_level_exp: expFor(stage.level),
      gold: stage.gold,
      silver: hasPlayedToday(player) ? pocketMoney : stage.silver,
      vip_level: stage.vipLevel,
      pay_money: stage.paid,
      hero_exp: hasPlayedToday(player) ? pocketExperience : stage.heroExp,
      hero_soul: player.isNewcomer ? 0 : 2400,
      prestige: player.isNewcomer ? 0 : 5200,
      travel_score: player.isNewcomer ? 0 : 8600,
      zhan_gong: player.isNewcomer ? 0 : 1800,
      forage: player.isNewcomer ? 0 : 24_000,
    }),
    ext: new p_role_ext({ role_id: player.id, pvp_champion_times: player.isNewcomer ? 0 : 1 }),
    login: new p_role_login({ last_offline_time: now() - 1800 }),
  });
});

/** How old the role is in days. The first day is 1, as the client counts. */
export const roleAgeOf = (player: Player) => 1 + today() - dateOf(roleOf(player).base.create_time);

/** Whether the player hasn't won a fight yet: until then nothing calls him away from the story. */
export const isAtTheBeginning = (player: Player) => player.isNewcomer && roleOf(player).attr.level === 1;

/** The legion that the player is in. The legions fill this in, as they are built upon the roles. */
export const ownLegion = {
  of: (_player: Player): { family_id: number; family_name: string } | undefined => undefined,
};

/** The amounts that the client knows by a number instead of a field's name. */
type Amount = { [Name in keyof p_role_attr]: p_role_attr[Name] extends number ? Name : never }[keyof p_role_attr];

/** Changes an amount of the role and returns the push that tells it. */
export function change(player: Player, field: Amount, code: number, by: number): m_role_attr_change_toc {
  const { attr } = roleOf(player);
  attr[field] += by;
  return new m_role_attr_change_toc({ changes: [new p_attr_kv({ key: code, val: attr[field] })] });
}
