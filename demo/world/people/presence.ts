import { type Player, perPlayer } from '../../server/World.ts';
import { everybody, others } from '../others.ts';
import { hour, midnight, minute, now, today } from '../time.ts';

/** Whether another player is in the game, and since when he has been there or away. */
interface Presence {
  readonly is_online: boolean;
  readonly login_time: number;
  readonly last_offline_time: number;
}

/** Where the other players are when this one comes: every third one is away, some since a short time. */
const presences = perPlayer(() => {
  const came = (_: unknown, place: number): Presence => ({
    is_online: place % 3 !== 2,
    login_time: now() - (place + 1) * 7 * minute,
    last_offline_time: now() - place * place * hour,
  });
  return {
    byRole: new Map(everybody.map((one, place) => [one.role_id, came(one, place % others.length)])),
    /** When the next player comes or goes. */
    nextAt: now() + 20,
    turn: 0,
  };
});

const unknown: Presence = { is_online: false, login_time: 0, last_offline_time: 0 };

/** Whether another player is in the game. Friends, the legion and the chat all go by this. */
export const presenceOf = (player: Player, roleId: number): Presence => presences(player).byRole.get(roleId) ?? unknown;

export const isOnline = (player: Player, roleId: number) => presenceOf(player, roleId).is_online;

/** Whether another player was in the game today. Otherwise he has done nothing today. */
export function wasHereToday(player: Player, roleId: number): boolean {
  const { is_online, last_offline_time } = presenceOf(player, roleId);
  return is_online || last_offline_time >= midnight(today());
}

function change(player: Player, roleId: number, presence: Partial<Presence>): void {
  presences(player).byRole.set(roleId, { ...presenceOf(player, roleId), ...presence });
}

export const leave = (player: Player, roleId: number, last_offline_time = now()) =>
  change(player, roleId, { is_online: false, last_offline_time });

const isAround = (roleId: number) => others.some(({ role_id }) => role_id === roleId);

/**
 * Lets a player come into the game now and then, or the one leave who has been there longest. The `awaited` ones come
 * first. Returns who it was.
 */
export function comeAndGo(player: Player, awaited: readonly number[]): number | undefined {
  const state = presences(player);
  if (now() < state.nextAt) return undefined;
  const isComing = state.turn++ % 2 === 0;
  state.nextAt = now() + (2 + (state.turn % 4)) * minute;
  const [next] =
    [...state.byRole]
      .filter(([role, { is_online }]) => is_online !== isComing && isAround(role))
      .sort(([, one], [, other]) =>
        isComing ? other.last_offline_time - one.last_offline_time : one.login_time - other.login_time,
      )[0] ?? [];
  const roleId = (isComing && awaited.find((one) => !isOnline(player, one))) || next;
  if (roleId && isComing) change(player, roleId, { is_online: true, login_time: now() });
  else if (roleId) leave(player, roleId);
  return roleId;
}
