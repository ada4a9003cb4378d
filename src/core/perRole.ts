import { engine } from '#engine/Engine';
import { DispatchManager } from './DispatchManager.ts';

const states = new Map<new () => object, object>();

/**
 * What the client knows of the logged-in role: one object of each class, made when it is first asked for, and forgotten
 * together when another role comes. Data centers give it out as their `instance`:
 *
 *     static get instance(): ArenaDataCenter {
 *       return perRole(ArenaDataCenter);
 *     }
 */
export function perRole<State extends object>(type: new () => State): State {
  let state = states.get(type);
  if (!state) {
    state = new type();
    states.set(type, state);
  }
  return state as State;
}

/** All of it, by the names of the classes: to compare what two clients know. */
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
