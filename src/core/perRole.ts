import { engine } from '#engine/Engine';
import { DispatchManager } from './DispatchManager.ts';
import type { EventName } from './EventData.ts';
import { changesWith } from './reading.ts';

/** A class of which each role has one object. */
interface StateClass<State extends object> {
  new (): State;
  /** After these events it may answer something else: whoever has read it while drawing is drawn anew. */
  readonly news?: readonly EventName[];
}

const states = new Map<new () => object, object>();

/**
 * What the client knows of the logged-in role: one object of each class, made when it is first asked for, and forgotten
 * together when another role comes. Data centers give it out as their `instance`:
 *
 *     static readonly news = [ModuleCommand.ARENA_ROLE_LIST];
 *
 *     static get instance(): ArenaDataCenter {
 *       return perRole(ArenaDataCenter);
 *     }
 */
export function perRole<State extends object>(type: StateClass<State>): State {
  if (type.news) changesWith(...type.news);
  let state = states.get(type);
  if (!state) {
    state = new type();
    states.set(type, state);
  }
  return state as State;
}

/**
 * Everything that the client knows of the role, by the names of the classes: tests compare with it what two clients
 * know.
 */
export const knownOfRole = () => Object.fromEntries([...states].map(([type, state]) => [type.name, state]));

/**
 * Another role comes. What the former one's objects had still to do ends. Players change accounts by loading the client
 * anew, so this happens in tests and tools, which play as several.
 */
export function forgetRole(): void {
  for (const type of [...states.keys()]) forget(type);
}

/** The role has lost what one class stands for, as when he leaves his legion. */
export function forget(type: new () => object): void {
  const state = states.get(type);
  if (!state) return;
  engine.timer.clearAll(state);
  DispatchManager.removeEventListenerAllCaller(state);
  states.delete(type);
}
