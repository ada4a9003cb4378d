/*
 * Keeps the news of different wars apart on the one `DispatchManager`. The table ties event names
 * to socket commands, and the types derived from it tell a listener which message it gets.
 * `hearWars` registers a listener under names that carry the war type, so it is called only for
 * the wars it asked for. Whoever dispatches such news must build the name with `warsEvent` too, or
 * nobody hears it.
 */
import { DispatchManager } from '#core/DispatchManager';
import type { CommandId } from '#core/net/codec';
import { SocketCommand } from '#modules/SocketCommand';

/** What each war hears of its own messages, by the event that brings them. */
export const warsMessages = {
  M_WARS_CITY_SM_LIST: SocketCommand.WARS_CITY_SM_LIST,
  M_WARS_UPDATE_CITY: SocketCommand.WARS_UPDATE_CITY,
  M_WARS_CITY_INFO: SocketCommand.WARS_CITY_INFO,
  M_WARS_CITY_TROOP: SocketCommand.WARS_CITY_TROOP,
  M_WARS_CITY_DEATH: SocketCommand.WARS_CITY_DEATH,
  M_WARS_FIGHT_TIPS: SocketCommand.WARS_FIGHT_TIPS,
  M_WARS_OPERATE: SocketCommand.WARS_OPERATE,

  M_WARS_FAMILY_LIST: SocketCommand.WARS_FAMILY_LIST,
  M_WARS_FAMILY_CITY: SocketCommand.WARS_FAMILY_CITY,
  M_WARS_FAMILY_CITY_FETCH: SocketCommand.WARS_FAMILY_CITY_FETCH,
  M_WARS_FAMILY_CAMP: SocketCommand.WARS_FAMILY_CAMP,
  M_WARS_CONSCRIPTION_INFO: SocketCommand.WARS_CONSCRIPTION_OP,
  M_WARS_CONSCRIPTION_SEND: SocketCommand.WARS_CONSCRIPTION_SEND,

  M_WARS_TEAM_INFO: SocketCommand.WARS_TEAM_INFO,
  M_WARS_TEAM_UPDATE: SocketCommand.WARS_TEAM_UPDATE,
  M_WARS_ROLE_AUTO_INFO: SocketCommand.WARS_ROLE_AUTO_INFO,
  M_WARS_ROLE_AUTO_OP: SocketCommand.WARS_ROLE_AUTO_OP,

  M_WARS_CAMP_INFO: SocketCommand.WARS_CAMP_INFO,
  M_WARS_CAMP_UPDATE: SocketCommand.WARS_CAMP_UPDATE,
  M_WARS_MARCH_LIST: SocketCommand.WARS_MARCH_LIST,
  M_WARS_MARCH_POS: SocketCommand.WARS_MARCH_POS,
  M_WARS_MARCH_FIGHT: SocketCommand.WARS_MARCH_FIGHT,
  M_WARS_MARCH_DOWN: SocketCommand.WARS_MARCH_DOWN,
} as const;

export type WarsEvent = keyof typeof warsMessages;
/**
 * Taken from the command's own type, so the table alone decides what a listener receives: a key
 * paired with another command changes the parameter of its listeners as well.
 */
export type WarsMessage<Name extends WarsEvent> =
  (typeof warsMessages)[Name] extends CommandId<infer Message> ? Message : never;

/** The name under which one war hears an event. */
export const warsEvent = (warType: number, event: WarsEvent): string => `WAR_${warType}${event}`;

/** Hears the messages of some wars only. */
export function hearWars<Name extends WarsEvent>(
  warTypes: readonly number[],
  event: Name,
  caller: object | null,
  method: (message: WarsMessage<Name>) => void,
): void {
  // One registration per war type: for war 3, `M_WARS_OPERATE` is heard as `WAR_3M_WARS_OPERATE`.
  // An empty list registers nothing. With several types the same method serves them all, and has
  // to tell them apart by the message's `war_type`.
  for (const warType of warTypes) DispatchManager.addEventListener(warsEvent(warType, event), caller, method);
}
